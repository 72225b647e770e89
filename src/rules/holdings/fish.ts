/** What bites when, how a hooked fish pulls, and how long a catch keeps. */
import type { FishSpecies } from '../../data/holdings/fish';
import { seasonIndex } from '../base/calendar';
import type { BaitKind, FishCatch, FishingCast, FishingDepth, WaterKind } from '../records/province';
import type { GameState } from '../state';
import { ensureLife } from './life-record';

/** Days that a fish can be used, smoked and not. */
const SMOKED_DAYS = 14;
const FRESH_DAYS = 3;

export const freshDaysLeft = (state: Pick<GameState, 'day'>, { day, preserved }: FishCatch): number =>
  Math.max(0, (preserved ? SMOKED_DAYS : FRESH_DAYS) - (state.day - day));

export function freshFish(state: Pick<GameState, 'life' | 'day'>): FishCatch[] {
  return ensureLife(state).fish.filter((fish) => freshDaysLeft(state, fish) > 0);
}

/** Whoever looks after the household throws away what has spoiled. */
export function discardSpoiledFish(state: Pick<GameState, 'life' | 'day'>): void {
  ensureLife(state).fish = freshFish(state);
}

/** Both ends count; a window may run past midnight. */
export function inHourWindow(hour: number, from: number, to: number): boolean {
  return from <= to ? hour >= from && hour <= to : hour >= from || hour <= to;
}

/** 0 in the wrong water; elsewhere even the wrong bait at the wrong hour may find a fool. */
export function biteWeight(
  species: FishSpecies,
  water: WaterKind,
  day: number,
  hour: number,
  bait: BaitKind,
  depth: FishingDepth,
): number {
  if (!species.waters.includes(water)) return 0;
  return (
    (species.seasons.includes(seasonIndex(day)) ? 3 : 0.2) *
    (inHourWindow(hour, ...species.hours) ? 2 : 0.35) *
    (species.bait === bait ? 2.5 : 0.5) *
    (species.depth === depth ? 2 : 0.4)
  );
}

/** Above 0 the fish pulls to the right. */
export function fishTugWave({ clock, seed }: Pick<FishingCast, 'clock' | 'seed'>): number {
  return Math.sin(1.3 * clock + seed) * 0.65 + Math.sin(0.43 * clock + seed) * 0.3;
}
