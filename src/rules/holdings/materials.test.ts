/*
 * Checks how forging materials are gathered and spent, how loot draws on the random generator, and
 * how a unique blade passes through the equipment rules. State is a bare object in each test, so
 * whole results can be compared, including keys that must be gone.
 */
import { expect, it } from 'vitest';
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { createRng } from '../base/rng';
import { samplePerson } from '../family/sample-house';
import { buyItem, equipItem, findItem, sellItem, statModsText } from './equipment';
import { addMaterial, consumeMaterials, materialsText, missingMaterials, rollMaterialDrops } from './materials';

// The list asks for three tamahagane and one shard. The refused attempt must leave all four
// tamahagane in place, or the last line could not find one left over.
it('takes all materials of a list or none', () => {
  const state = { materials: {} };
  addMaterial(state, 'mat-tamahagane', 4);
  expect(consumeMaterials(state, SMITH_QUEST_MATERIALS)).toBe(false);
  expect(materialsText(missingMaterials(state, SMITH_QUEST_MATERIALS))).toBe('1× Shard of a Named Blade');
  addMaterial(state, 'mat-blade-shard', 1);
  expect(consumeMaterials(state, SMITH_QUEST_MATERIALS)).toBe(true);
  expect(state.materials).toEqual({ 'mat-tamahagane': 1 });
});

it('draws the amount of a drop only when it falls', () => {
  for (let seed = 0; seed < 50; seed++) {
    const rng = createRng(seed);
    const drops = rollMaterialDrops({ rank: 'chief', kenjutsu: 50 }, rng);
    const expected = createRng(seed);
    // A chief's table costs three draws for the chances, plus one for the amount of each drop that
    // falls. Equal generator states prove that no other draw was made.
    for (let draws = 3 + drops.length; draws > 0; draws--) expected.next();
    expect(rng.getState()).toBe(expected.getState());
  }
});

it('keeps named blades out of trade but lets them be worn and sold', () => {
  const person = samplePerson();
  const owner = { coin: 9000, inventory: [] as string[], equipped: {}, person };
  expect(buyItem(owner, 'blade-kumokiri').reason).toBe('This unique item must be earned through its story.');
  owner.inventory.push('blade-kumokiri');
  expect(equipItem(owner, 'blade-kumokiri')).toBe(true);
  expect(sellItem(owner, 'blade-kumokiri').ok).toBe(true);
  // The sale brings 2500 and also takes off the blade that was being worn, so nothing equipped
  // points to an item no longer owned.
  expect(owner).toEqual({ coin: 11500, inventory: [], equipped: {}, person });
  expect(statModsText(findItem('lamellar')!.statMods)).toBe('cha -2 · con +8');
});
