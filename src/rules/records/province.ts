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
  cropId: string;
  plantedDay: number;
}

export interface Scar {
  id: string;
  /** As it is spoken of: "a thin white line along the forearm". */
  label: string;
  day: number;
  permanent: boolean;
  /** Null when it never fades. */
  healDay: number | null;
  /** The points of constitution it cost. */
  conPenalty: number;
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

/** The everyday side of the house: fishing, cooking, gathering and the works on the estate. */
export interface HouseholdLife {
  /** The last catch id handed out. */
  serial: number;
  fish: FishCatch[];
  /** The longest ever landed, in cm, by species. */
  records: Record<string, number>;
  released: number;
  bait: { worm: number; rice: number; fly: number };
  /** The day on which each gathering patch was last used. */
  foraged: Record<string, number>;
  /** Built improvements of the estate, by id. */
  levels: Record<string, number>;
  /** Meals in store: a recipe id, a colon, and "fine" or "plain". */
  meals: Record<string, number>;
  /** -1 for never. */
  sharedDay: number;
  /** Tales already taken up. */
  storyLedger: string[];
  /** Travellers who accepted the friendship of the house. */
  invited: string[];
  deeds?: Record<string, number>;
  project?: EstateProject;
  cast?: FishingCast;
}

export interface FishCatch {
  id: number;
  species: string;
  cm: number;
  day: number;
  /** 3 when landed cleanly, else 2. */
  quality: number;
  preserved?: boolean;
}

export interface EstateProject {
  [detail: string]: unknown;
}

export interface FishingCast {
  [detail: string]: unknown;
}
