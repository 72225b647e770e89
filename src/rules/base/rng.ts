/** Seeded chance: one small generator for everything the game keeps, and text hashes for what must stay stable. */

const STEP = 0x6d2b79f5;
const RANGE = 4294967296;

/** Every draw advances the state by exactly one step, whatever its result. */
export interface Rng {
  /** In [0, 1). */
  next(): number;
  /** A whole number from lo to hi, both included. */
  int(lo: number, hi: number): number;
  d100(): number;
  pick<T>(list: readonly T[]): T;
  chance(p: number): boolean;
  getState(): number;
}

export function createRng(seed: number): Rng {
  let state = seed >>> 0;
  const next = (): number => {
    state = (state + STEP) >>> 0;
    let z = state;
    z = Math.imul(z ^ (z >>> 15), z | 1);
    z ^= z + Math.imul(z ^ (z >>> 7), z | 61);
    return ((z ^ (z >>> 14)) >>> 0) / RANGE;
  };
  const int = (lo: number, hi: number): number => lo + Math.floor(next() * (hi - lo + 1));
  return {
    next,
    int,
    d100: () => int(1, 100),
    pick: (list) => {
      if (list.length === 0) throw new Error('Rng.pick called on empty array');
      return list[int(0, list.length - 1)]!;
    },
    chance: (p) => next() < p,
    getState: () => state,
  };
}

/** For streams whose seed comes from the world seed or a hash; thrown away after use. */
export const makeSeededRng = createRng;

/** For going on with the running stream kept in `GameState.rngState`. */
export const rngFromState = createRng;

/** Runs a rule with the game's own chance, and keeps what is left of it. */
export function withChance<T>(state: { rngState: number }, rule: (rng: Rng) => T): T {
  const rng = rngFromState(state.rngState);
  const result = rule(rng);
  state.rngState = rng.getState();
  return result;
}

/** A seed of its own for each named thing of a world. */
export function seedForText(worldSeed: number, text: string): number {
  let seed = worldSeed;
  for (let i = 0; i < text.length; i++) seed = Math.imul(seed ^ text.charCodeAt(i), 2654435761);
  return seed >>> 0;
}

/** FNV-1a over the 16-bit code units of a text. */
export function hashString32(text: string): number {
  return hashWithSeed(text, 0);
}

/** `hashString32` for what must stay the same within one world and differ between worlds. */
export function hashWithSeed(text: string, seed: number): number {
  let h = 2166136261 ^ seed;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  return h >>> 0;
}

/** `hashString32` with its bits mixed once more, so that similar keys give unrelated values. */
export function hashMixed32(text: string): number {
  let h = hashString32(text);
  h = Math.imul(h ^ (h >>> 16), 2246822507);
  h = Math.imul(h ^ (h >>> 13), 3266489909);
  return (h ^ (h >>> 16)) >>> 0;
}

/** A stable fraction in [0, 1) for a text. */
export function hashUnit(text: string): number {
  return hashMixed32(text) / RANGE;
}

/** One item chosen by weight with a hash in place of a draw; none when no weight is above 0. */
export function pickWeightedByHash<T>(items: readonly T[], weightOf: (item: T) => number, key: string): T | undefined {
  const total = items.reduce((sum, item) => sum + Math.max(0, weightOf(item)), 0);
  if (total <= 0) return undefined;
  let rest = hashMixed32(key) % total;
  for (const item of items) {
    rest -= Math.max(0, weightOf(item));
    if (rest < 0) return item;
  }
  return items[items.length - 1];
}

export function clampBetween(x: number, lo: number, hi: number): number {
  return Math.min(Math.max(x, lo), hi);
}

/** To the nearest whole number, halves upwards, and never to a negative zero. */
export function round(x: number): number {
  return Math.round(x) + 0;
}
