/** What trade goods cost where: nothing is stored, the same day always shows the same prices. */
import { ARCHETYPE_PRICE_FACTORS, HUNT_GOODS, TRADE_GOODS, type TradeGood } from '../../data/holdings/trade-goods';
import { hashWithSeed, makeSeededRng, round } from '../base/rng';
import { buyPriceFor, sellPriceFor } from '../people/techniques';
import type { Person } from '../records/people';
import type { Village } from '../records/world';

type Market = Pick<Village, 'id' | 'archetype'>;
export type PriceLevel = 'cheap' | 'fair' | 'dear';

export interface MarketQuote {
  good: TradeGood;
  /** What the store asks, and what it pays. */
  buy: number;
  sell: number;
  level: PriceLevel;
}

/** How far a settlement's own taste, and the passing of time, move a price to each side. */
const PRICE_FLAVOUR_SPREAD = 0.08;
const PRICE_DRIFT_SPREAD = 0.1;
const DRIFT_DAYS = 15;
/** What the store asks and pays, against what the good is worth here. */
const ASKING = 1.08;
const PAYING = 0.92;
const CHEAP = 0.9;
const DEAR = 1.1;

export function findTradeGood(id: string): TradeGood | undefined {
  return TRADE_GOODS.find((good) => good.id === id);
}

export function findGood(id: string): TradeGood | undefined {
  return findTradeGood(id) ?? HUNT_GOODS.find((good) => good.id === id);
}

/** In [0, 1), always the same for the same text and world. */
export function seededUnit(text: string, seed: number): number {
  return makeSeededRng(hashWithSeed(text, seed)).next();
}

/** Prices glide from one fortnight's level to the next. */
export function priceDrift(village: Market, goodId: string, day: number, seed: number): number {
  const step = Math.floor(day / DRIFT_DAYS);
  const level = (at: number): number => seededUnit(`drift:${village.id}:${goodId}:${at}`, seed);
  const from = level(step);
  const drift = from + (level(step + 1) - from) * ((day - DRIFT_DAYS * step) / DRIFT_DAYS);
  return 1 + (drift - 0.5) * 2 * PRICE_DRIFT_SPREAD;
}

/** Mon. */
export function localPrice(good: TradeGood, village: Market, day: number, seed: number): number {
  const factor = ARCHETYPE_PRICE_FACTORS[village.archetype][good.id] ?? 1;
  const flavour = 1 + (seededUnit(`flavour:${village.id}:${good.id}`, seed) - 0.5) * 2 * PRICE_FLAVOUR_SPREAD;
  return Math.max(1, round(good.basePrice * factor * flavour * priceDrift(village, good.id, day, seed)));
}

export function buyPriceAt(good: TradeGood, village: Market, day: number, seed: number, person: Person): number {
  const asked = Math.ceil(localPrice(good, village, day, seed) * ASKING);
  return buyPriceFor(person, Math.max(1, asked));
}

/** No store pays as much as it asks, whoever sells. */
export function sellPriceAt(good: TradeGood, village: Market, day: number, seed: number, person: Person): number {
  const paid = Math.floor(localPrice(good, village, day, seed) * PAYING);
  const price = sellPriceFor(person, Math.max(1, paid));
  return Math.max(1, Math.min(price, buyPriceAt(good, village, day, seed, person) - 1));
}

function priceLevel(good: TradeGood, village: Market, day: number, seed: number): PriceLevel {
  const ratio = localPrice(good, village, day, seed) / good.basePrice;
  if (ratio <= CHEAP) return 'cheap';
  return ratio >= DEAR ? 'dear' : 'fair';
}

export function marketQuotes(village: Market, day: number, seed: number, person: Person): MarketQuote[] {
  return TRADE_GOODS.map((good) => ({
    good,
    buy: buyPriceAt(good, village, day, seed, person),
    sell: sellPriceAt(good, village, day, seed, person),
    level: priceLevel(good, village, day, seed),
  }));
}
