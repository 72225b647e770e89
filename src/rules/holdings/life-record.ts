/** The record of household life, made on first use. */
import type { HouseholdLife } from '../records/province';
import type { GameState } from '../state';

const STARTING_BAIT = 6;

export function ensureLife(state: Pick<GameState, 'life'>): HouseholdLife {
  state.life ??= {
    serial: 0,
    fish: [],
    records: {},
    released: 0,
    bait: { worm: STARTING_BAIT, rice: STARTING_BAIT, fly: STARTING_BAIT },
    foraged: {},
    levels: {},
    meals: {},
    sharedDay: -1,
    storyLedger: [],
    invited: [],
  };
  return state.life;
}

export function addDeed(state: Pick<GameState, 'life'>, deed: string, amount = 1): void {
  const life = ensureLife(state);
  life.deeds ??= {};
  life.deeds[deed] = (life.deeds[deed] ?? 0) + amount;
}

export function isAtEstate(state: Pick<GameState, 'homestead' | 'scene' | 'inside' | 'currentVillageId'>): boolean {
  const isHome = state.scene === 'estate' || state.inside === 'homestead';
  return isHome && state.homestead?.villageId === state.currentVillageId;
}

/** The beginning of the id of a line that lies in the pond of the estate. */
export const POND_SPOT = 'pond-';

/** When the estate is lost. What the house knows and holds goes with it. */
export function resetEstateLife(state: Pick<GameState, 'life'>): void {
  const life = ensureLife(state);
  life.levels = {};
  delete life.project;
  if (life.cast?.spot.startsWith(POND_SPOT)) delete life.cast;
}
