/** The province as it lives on by itself: economy, politics, war, crime, the player's domain. Types only. */
import type { BloodLineId } from './people';

export interface CrimeState {
  infamy: number;
  /** Mon by faction id; "court" for the capital. */
  bounties: Record<string, number>;
  standing: Record<string, number>;
  lastCrimeDay: number;
}

export interface RareBloodState {
  /** The carriers in the province, by resident id. */
  carriers: Record<string, { line: BloodLineId; purity: number }>;
  cooldownUntil: Partial<Record<BloodLineId, number>>;
  /** The carrier the go-between last spoke of, by line. */
  rumors: Partial<Record<BloodLineId, string>>;
  discovered: BloodLineId[];
}

export interface Farm {
  fields: number;
  plots: (FarmPlot | null)[];
}

export interface FarmPlot {
  [detail: string]: unknown;
}

export interface Scar {
  [detail: string]: unknown;
}

export interface EconomyState {
  [detail: string]: unknown;
}

export interface PoliticsState {
  [detail: string]: unknown;
}

export interface ConquestState {
  serial: number;
  history: unknown[];
  [detail: string]: unknown;
}

export interface DomainLife {
  [detail: string]: unknown;
}

export interface HouseholdLife {
  [detail: string]: unknown;
}
