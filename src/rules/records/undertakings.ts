/** What the head has taken up: quests, stories, commissions, assignments, encounters. Types only. */

export interface Quest {
  id: string;
  giverNpcId: string | null;
  status: string;
  [detail: string]: unknown;
}

export interface StoryQuest {
  id: string;
  [detail: string]: unknown;
}

export interface Commission {
  id: string;
  status: string;
  /** The hunt that goes with it, if any. */
  questId: string | null;
  [detail: string]: unknown;
}

export interface FieldAssignment {
  id: string;
  ownerId: string;
  [detail: string]: unknown;
}

/** Membership of the shadow network. */
export interface ShinobiRecord {
  /** 1..3, never lowered. */
  rank: number;
  kills: number;
  /** Contracts completed; absent on a new record. */
  completed?: number;
  /** Ids of completed contracts, oldest first. */
  done: string[];
  /** How closely the network is watched, 0..100. */
  heat?: number;
}

export interface ImperialConspiracy {
  ownerId: string;
  [detail: string]: unknown;
}

export interface TravelerVisits {
  [detail: string]: unknown;
}

export interface WandererQuest {
  [detail: string]: unknown;
}

export interface CombatEncounter {
  [detail: string]: unknown;
}

export interface ExplorationState {
  sites: Record<string, unknown>;
  active?: unknown;
}
