/** Where else a good is wanted, among the markets that the head has seen. */
import type { TradeGood } from '../../data/holdings/trade-goods';
import type { Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { isKnownVillage, nodeOf, tileDistance, travelDays } from '../world/places';
import { cargoCapacity } from './cargo';
import { findHorse, mountSpeed } from './horses';
import { buyPriceAt, sellPriceAt } from './prices';

interface Outlet {
  market: WorldNode;
  days: number;
  /** Mon: what one is sold for there today, and what that is above the price here. */
  pays: number;
  gain: number;
}

/** Days on the road from which a store still has news of prices. */
const NEWS_REACHES = 3;

type Trader = Pick<GameState, 'overworld' | 'currentVillageId' | 'visitedIds' | 'mount' | 'day' | 'seed' | 'person'>;

/** The market that earns the most for each day of the way, or null when none near pays more than this one asks. */
export function bestOutlet(state: Trader, village: Village, good: TradeGood): Outlet | null {
  const { overworld, day, seed, person } = state;
  const here = nodeOf(state, village.id);
  if (!here) return null;
  const asked = buyPriceAt(good, village, day, seed, person);
  let best: Outlet | null = null;
  for (const market of overworld.nodes) {
    if (market === here || !isKnownVillage(state, market.villageId)) continue;
    const days = travelDays(tileDistance(here.pos, market.pos), mountSpeed(state.mount));
    if (days > NEWS_REACHES) continue;
    const pays = sellPriceAt(good, { id: market.villageId, archetype: market.archetype }, day, seed, person);
    const gain = pays - asked;
    if (gain > 0 && (!best || gain / days > best.gain / best.days)) best = { market, days, pays, gain };
  }
  return best;
}

/** How many of a good can be carried at once, by the head as they travel now or with another horse. */
export const fullLoad = ({ bulk }: TradeGood, mount: string | null): number =>
  Math.floor(cargoCapacity({ mount }) / bulk);

/** The horse that carries the most. */
export const PACKHORSE = findHorse('packhorse')!;
