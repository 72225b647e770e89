/** The head's vigour, spent on effortful actions and back in full with every season. */
import { ENERGY_COSTS, type EnergyKind } from '../../data/holdings/energy-costs';
import { clampBetween } from '../base/rng';
import type { GameState } from '../state';

type Tired = Pick<GameState, 'energy'>;

export const MAX_ENERGY = 20;
/** Told at the turn of every season. */
export const VIGOR_RETURNS = 'A new month — your vigor returns.';

/** In mon; a job that pays this much is hard work. */
const LUCRATIVE_PAY = 250;

export function clampEnergy(value: number): number {
  return clampBetween(Math.floor(value), 0, MAX_ENERGY);
}

export function energyCost(kind: EnergyKind): number {
  return ENERGY_COSTS[kind];
}

export function jobEnergyCost(pay: number): number {
  return energyCost(pay >= LUCRATIVE_PAY ? 'job-lucrative' : 'job-modest');
}

export function hasEnergy(state: Tired, cost: number): boolean {
  return state.energy >= cost;
}

export function spendEnergy(state: Tired, cost: number): boolean {
  if (!hasEnergy(state, cost)) return false;
  state.energy = clampEnergy(state.energy - cost);
  return true;
}

export function refillEnergy(state: Tired): void {
  state.energy = MAX_ENERGY;
}
