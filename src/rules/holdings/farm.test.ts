/*
 * Plays through sowing, reaping, clearing, eating and the adding up of skill bonuses on small
 * hand-made estates. Each test builds its own state and moves state.day forward by hand, because
 * ripeness and the length of a food's effect are worked out from the day. The results are read
 * both from the told lines and from the changed state.
 */
import { describe, expect, it } from 'vitest';
import { createPerson, zeroSkillBlock } from '../people/person';
import type { GameState } from '../state';
import { clearField, eatFromPantry, findCrop, harvestField, harvestRipeFields, sowField } from './farm';
import { statBonus } from './stat-bonus';

/**
 * Starts on day 10 with two fallow fields. The changes are spread last and replace whole top-level
 * fields, so a given pantry or farm is not merged with the default one.
 */
function estate(changes: Partial<GameState> = {}): GameState {
  const person = createPerson({
    id: 'h',
    name: 'Ota Sen',
    gender: 'female',
    ageYears: 20,
    baseStats: zeroSkillBlock(),
  });
  const held = { day: 10, coin: 1000, energy: 17, farm: { fields: 2, plots: [null, null] }, pantry: {}, buffs: [] };
  const worn = { equipped: {}, mount: null, boon: null };
  return { ...held, ...worn, person, homestead: { name: 'Mikura' }, ...changes } as never;
}

const rice = findCrop('rice')!;

describe('the fields', () => {
  it('bear on the day they are ripe and not a day sooner', () => {
    const state = estate();
    expect(sowField(state, rice, 1)!.outcome).toBe('Rice sown. It will ripen in 8 days.');
    expect(state.farm.plots[0]).toBeNull();
    // Day 17 gives a growth of 7/8; day 18 gives 8/8, which is the first ripe day.
    state.day += 7;
    expect(harvestField(state, 1)).toBeNull();
    state.day += 1;
    expect(harvestField(state, 1)!.outcome).toBe('Rice: 3 added to the pantry.');
    expect(state.pantry).toEqual({ rice: 3 });
    expect(state.life!.deeds).toEqual({ 'harvested:rice': 3 });
  });

  it('bear more when they are watered, and are reaped together', () => {
    const state = estate({ life: { levels: { irrigation: 2 } } as never });
    sowField(state, rice);
    sowField(state, findCrop('daikon')!);
    expect(sowField(state, rice)).toBeNull();
    state.day += 8;
    // Two levels of irrigation add two portions to each field: rice 3 + 2 and daikon 2 + 2 make 9.
    expect(harvestRipeFields(state)!.journal).toBe('Harvested 9 from your fields (Rice, Daikon).');
    expect(state.farm.plots).toEqual([null, null]);
  });

  it('cost more the further out they lie, and are eight at most', () => {
    const state = estate({ coin: 100_000 });
    const costs: number[] = [];
    // The loop's update runs after each clearing, so coin still holds the balance from before it,
    // and the difference is the price paid. The first is 300 + 150 * 2 = 600, and the null at
    // eight fields ends the loop.
    for (let coin = state.coin; clearField(state); coin = state.coin) costs.push(coin - state.coin);
    expect(costs).toEqual([600, 750, 900, 1050, 1200, 1350]);
    expect(state.farm.plots).toHaveLength(8);
  });
});

describe('the pantry', () => {
  it('restores no more than a full measure, and one portion at a time', () => {
    const state = estate({ pantry: { rice: 2, herb: 1 } });
    state.person.health = 95;
    expect(eatFromPantry(state, 'rice')!.journal).toBe('Ate Rice: +6 energy.');
    expect(eatFromPantry(state, 'herb')!.journal).toBe('Ate Medicinal herb: +14 health.');
    // 17 + 6 stops at 20 and 95 + 14 at 100, though the journal tells the full amounts.
    expect([state.energy, state.person.health, state.pantry]).toEqual([20, 100, { rice: 1 }]);
    expect(eatFromPantry(state, 'herb')).toBeNull();
  });

  it('lifts a skill for some days; a second cup starts them anew', () => {
    const state = estate({ pantry: { tea: 2 } });
    eatFromPantry(state, 'tea');
    state.day += 5;
    eatFromPantry(state, 'tea');
    // The bonus is 8 and not 16, as the second cup replaces the first. Drunk on day 15, it still
    // counts on day 26 and is gone on day 27.
    expect(statBonus(state, 'charisma')).toBe(8);
    state.day += 11;
    expect(statBonus(state, 'charisma')).toBe(8);
    state.day += 1;
    expect(statBonus(state, 'charisma')).toBe(0);
  });
});

it('adds up gear, horse and boon for every skill', () => {
  // The boon expires on day 10, which is also the current day, so its last day still counts.
  const boon = { id: 'b', label: 'b', modifier: 5, expiresDay: 10 };
  const state = estate({ equipped: { armor: 'lamellar' }, mount: 'warhorse', boon });
  expect(statBonus(state, 'constitution')).toBe(8 + 4 + 5);
  expect(statBonus(state, 'charisma')).toBe(-2 + 5);
});
