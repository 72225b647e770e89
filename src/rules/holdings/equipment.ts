/** What the head owns and wears: buying, selling, putting on, and what it adds to the skills. */
import { UNIQUE_BLADES } from '../../data/holdings/blades';
import { ITEMS, type Item } from '../../data/holdings/items';
import { type GateResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { SKILL_KEYS, zeroSkillBlock } from '../people/person';
import type { Equipment } from '../records/house';
import type { SkillBlock } from '../records/people';
import type { GameState } from '../state';

/**
 * The part of the game state that trading touches, so callers can pass the whole state or a small
 * stand-alone record.
 */
type Owner = Pick<GameState, 'inventory' | 'equipped' | 'coin'>;

/**
 * equipmentStatMods walks this list, so a slot left out of it would add nothing to the skills. The
 * type does not demand completeness here, unlike the Record of SLOT_LABELS.
 */
export const EQUIP_SLOTS: readonly (keyof Equipment)[] = ['weapon', 'armor', 'charm'];
export const SLOT_LABELS: Readonly<Record<keyof Equipment, string>> = {
  weapon: 'Weapon',
  armor: 'Armor',
  charm: 'Charm',
};

export function findUniqueBlade(id: string): Item | undefined {
  return UNIQUE_BLADES.find((blade) => blade.id === id);
}

export function findItem(id: string): Item | undefined {
  // The shop list wins when both lists hold the same id.
  return ITEMS.find((item) => item.id === id) ?? findUniqueBlade(id);
}

export function shopItemsForSlot(slot: keyof Equipment): Item[] {
  return ITEMS.filter((item) => item.slot === slot && !item.questOnly);
}

export function ownsItem(owner: Pick<Owner, 'inventory'>, id: string): boolean {
  return owner.inventory.includes(id);
}

/** Mon that the smith pays for it. */
export const resalePrice = ({ price }: Item): number => Math.floor(price / 2);

export function buyItem(owner: Owner, id: string): GateResult {
  const item = findItem(id);
  if (!item) return refuse('No such item.');
  // findItem also finds the unique blades, so this check must come before any coin is spent.
  if (item.questOnly) return refuse('This unique item must be earned through its story.');
  if (ownsItem(owner, id)) return refuse('You already own that.');
  // Payment comes last, after every other refusal, and the item is added only when it succeeds. A
  // refusal from spendCoin goes back to the caller unchanged.
  const paid = spendCoin(owner, item.price);
  if (paid.ok) owner.inventory.push(id);
  return paid;
}

export function sellItem(owner: Owner, id: string): GateResult {
  const item = findItem(id);
  if (!item || !ownsItem(owner, id)) return refuse('Not yours to sell.');
  // The slot is emptied along with the sale because equipmentStatMods reads only what is worn and
  // never checks the inventory. Otherwise a sold item would go on lifting skills.
  if (owner.equipped[item.slot] === id) delete owner.equipped[item.slot];
  owner.inventory = owner.inventory.filter((owned) => owned !== id);
  owner.coin += resalePrice(item);
  return { ok: true };
}

/** Puts the item on in place of what its slot held. */
export function equipItem(owner: Pick<Owner, 'inventory' | 'equipped'>, id: string): boolean {
  const item = findItem(id);
  if (!item || !ownsItem(owner, id)) return false;
  owner.equipped[item.slot] = id;
  return true;
}

export function unequipSlot(owner: Pick<Owner, 'equipped'>, slot: keyof Equipment): void {
  delete owner.equipped[slot];
}

export function equipmentStatMods(equipped: Equipment): SkillBlock {
  const sum = zeroSkillBlock();
  for (const slot of EQUIP_SLOTS) {
    // A slot whose id finds no item adds nothing.
    const mods = findItem(equipped[slot] ?? '')?.statMods;
    if (mods) for (const skill of SKILL_KEYS) sum[skill] += mods[skill] ?? 0;
  }
  return sum;
}

/** "cha -2 · con +8" */
export function statModsText(mods: Partial<SkillBlock>): string {
  // Only missing skills are dropped. A modifier of 0 is still shown, without a plus, and negative
  // numbers bring their own minus.
  return SKILL_KEYS.filter((skill) => mods[skill] !== undefined)
    .map((skill) => `${skill.slice(0, 3)} ${mods[skill]! > 0 ? '+' : ''}${mods[skill]}`)
    .join(' · ');
}
