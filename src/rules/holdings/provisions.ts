/** What is gathered where it grows, and what the store sells to anglers and cooks. */
import { distanceToRect } from '../base/geometry';
import { hashWithSeed } from '../base/rng';
import type { BaitKind } from '../records/province';
import type { GameState } from '../state';
import { ESTATE_GARDEN } from '../world/estate';
import { hasEnergy, spendEnergy } from './energy';
import { levelOf } from './estate-works';
import { isInStore } from './fishing';
import { addDeed, ensureLife, isAtEstate } from './life-record';
import { addToPantry } from './pantry';

export const FORAGE_ENERGY = 2;
const GARDEN_REACH = 100;
const WILD_PORTIONS = 2;
const GARDEN_GROWS = ['greens', 'ginger', 'herb'];
/** By the end of a wild place's id. */
const WILD_GROWS: Readonly<Record<string, readonly string[]>> = {
  grove: ['mushroom', 'greens', 'herb'],
  pass: ['ginger', 'herb'],
  river: ['greens', 'herb'],
  temple: ['greens', 'herb'],
};

/**
 * The `id` is also the key under which the day of the last gathering is kept, so two places never
 * block each other.
 */
interface Patch {
  id: string;
  grows: readonly string[];
  portions: number;
}

/** The patch within the head's reach, or why there is none. */
function patchHere(state: GameState): Patch | string {
  const { homestead, inside, pos, scene, exploration } = state;
  // Away from the estate, or on it without a garden, the level is 0 and the search goes on to wild
  // places. With a garden, the estate branch always answers, be it with a patch or a refusal.
  const garden = isAtEstate(state) ? levelOf(state, 'garden') : 0;
  if (garden > 0) {
    if (inside || distanceToRect(pos, ESTATE_GARDEN) > GARDEN_REACH) {
      return 'Walk outside to the kitchen garden beside the estate steward before gathering.';
    }
    // A garden of level 3 yields 4 portions. The homestead must exist whenever `isAtEstate` holds.
    return { id: `garden-${homestead!.villageId}`, grows: GARDEN_GROWS, portions: 1 + garden };
  }
  const siteId = (scene === 'exploration' && exploration?.active?.siteId) || '';
  // Only the part after the last hyphen counts, so an id ending in `-river` grows greens and herb.
  const grows = WILD_GROWS[siteId.split('-').at(-1)!];
  if (!grows) return 'Gather in a grove, river landing, temple garden, mountain pass, or your kitchen garden.';
  return { id: siteId, grows, portions: WILD_PORTIONS };
}

/** Returns what to tell the player, also when it is refused. */
export function forage(state: GameState): string {
  // A string is a refusal and goes straight to the player. All refusals come before energy is
  // spent or the day is noted, so they cost nothing.
  const patch = patchHere(state);
  if (typeof patch === 'string') return patch;
  const { foraged } = ensureLife(state);
  const { id, grows, portions } = patch;
  if (foraged[id] === state.day) return 'Leave this patch to recover until tomorrow.';
  if (!hasEnergy(state, FORAGE_ENERGY)) return 'Rest before gathering.';
  spendEnergy(state, FORAGE_ENERGY);
  foraged[id] = state.day;
  // Place, seed and day settle the find, so trying again from the same state brings the same
  // plant. In the garden a hash of 5 gives 5 % 3 = 2, the herb.
  const found = grows[hashWithSeed(id, state.seed + state.day) % grows.length]!;
  addToPantry(state, found, portions);
  addDeed(state, `gathered:${found}`, portions);
  return `You gather ${portions} portions of ${found}, taking only what you recognize and leaving the roots undisturbed.`;
}

export type Supply = BaitKind | 'salt';
export const SUPPLY_PRICES: Readonly<Record<Supply, number>> = { worm: 24, rice: 24, fly: 24, salt: 12 };
const BAIT_IN_A_POUCH = 12;

export function buySupply(state: GameState, item: Supply): string {
  if (!isInStore(state)) return 'Visit a town store for supplies.';
  const price = SUPPLY_PRICES[item];
  // The type rules this out, but an unknown item at run time would slip past the comparison with
  // the purse and turn the coin into NaN.
  if (price === undefined) return 'Choose a stocked supply.';
  if (state.coin < price) return `You need ${price} mon.`;
  state.coin -= price;
  if (item === 'salt') {
    addToPantry(state, 'salt', 1);
    return 'Salt added to the pantry.';
  }
  // Salt has returned above, which leaves only bait kinds here. One purchase adds 12, so bait at
  // 24 mon costs 2 mon apiece, while salt comes by the single portion.
  ensureLife(state).bait[item] += BAIT_IN_A_POUCH;
  return 'Tackle pouch restocked.';
}
