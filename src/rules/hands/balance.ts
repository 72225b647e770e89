/** A merchant's balance with a false bias: set with its screw, then three parcels are weighed. */
import { clampBetween } from '../base/rng';

export const REFERENCE_WEIGHTS: readonly number[] = [1, 2, 4, 8, 16, 32];

/** Weighed in this order; in units. */
export const WEIGH_PARCELS = [
  { name: 'Rice wrapped in cloth', mass: 13 },
  { name: 'A bundle of tea', mass: 7 },
  { name: 'A parcel of salt', mass: 21 },
] as const;

/** Both certified weights weigh this much. */
const CERTIFIED = 10;
/** What somebody has filed off the parcel side. */
const FALSE_BIAS = 3;
const LAST_TURN = 6;
const LEVEL = 0.001;

interface WeighState {
  /** 0 while the balance is set, then the number of the parcel. */
  stage: number;
  /** Of the screw. */
  zero: number;
  /** On the reference pan, in the order in which they were placed. */
  weights: number[];
  /** What the parcels were found to weigh. */
  measures: number[];
  done: boolean;
}

export const newWeighState = (): WeighState => ({ stage: 0, zero: 0, weights: [], measures: [], done: false });

export function referencePanTotal({ stage, weights }: WeighState): number {
  return stage === 0 ? CERTIFIED : weights.reduce((sum, weight) => sum + weight, 0);
}

/** Above 0 the parcel side is heavier. */
export function balanceOffset(weigh: WeighState): number {
  const load = weigh.stage === 0 ? CERTIFIED : (WEIGH_PARCELS[weigh.stage - 1]?.mass ?? 0);
  return load - referencePanTotal(weigh) - FALSE_BIAS + weigh.zero;
}

export const isLevel = (weigh: WeighState): boolean => Math.abs(balanceOffset(weigh)) < LEVEL;

export function turnZeroScrew(weigh: WeighState, step: number): void {
  if (weigh.done || weigh.stage !== 0 || Math.abs(step) !== 1) return;
  weigh.zero = clampBetween(weigh.zero + step, -LAST_TURN, LAST_TURN);
}

/** Lays a weight on the pan, or takes it off again. */
export function toggleReferenceWeight(weigh: WeighState, units: number): void {
  if (weigh.done || weigh.stage === 0 || !REFERENCE_WEIGHTS.includes(units)) return;
  const without = weigh.weights.filter((weight) => weight !== units);
  weigh.weights = without.length < weigh.weights.length ? without : [...without, units];
}

/** False, and nothing written down, while the beam is not level. */
export function recordBalance(weigh: WeighState): boolean {
  if (weigh.done || !isLevel(weigh)) return false;
  if (weigh.stage > 0) weigh.measures.push(referencePanTotal(weigh));
  weigh.stage++;
  weigh.weights = [];
  weigh.done = weigh.stage > WEIGH_PARCELS.length;
  return true;
}
