/** What a day can bring that asks for an answer. Types only. */
import type { Rng } from '../core/rng';
import type { GameState } from '../state';
import type { Npc, OutcomeTier, Trait } from './people';

export interface ChoiceContext {
  /** Changed in place by the choice. */
  state: GameState;
  rng: Rng;
  traitLookup: (id: string) => Trait | undefined;
  /** Present only when a scene of skill stood in for the roll. */
  performanceTier?: OutcomeTier;
}

export interface ChoiceOutcome {
  narration: string;
  /** The rest is there when the choice was put to a check. */
  tier?: OutcomeTier;
  margin?: number;
  total?: number;
  roll?: number;
}

export interface EventChoice {
  id: string;
  label: string;
  detail?: string;
  /** A choice without a condition is always open. */
  available?(context: ChoiceContext): boolean;
  unavailableReason?: string;
  resolve(context: ChoiceContext): ChoiceOutcome;
}

export interface GameEvent {
  /** Unique over all tables of events. */
  id: string;
  title: string;
  prompt: string;
  eligible?(context: ChoiceContext): boolean;
  weight: number;
  choices: readonly EventChoice[];
}

/** Somebody who stops the head on the road. */
export interface RoadEncounter {
  kind: 'traveler' | 'bandits' | 'hunter';
  foe: Npc;
  factionId: string | null;
  /** What the foe carries, in mon. */
  purse: number;
  /** What bandits ask, in mon. */
  toll: number;
}

export type CrimeEncounter = { kind: 'reprisal'; guard: Npc } | { kind: 'road'; encounter: RoadEncounter };

export interface DayAdvanceResult {
  day: number;
  /** Days that went by; fewer than asked when one of them brought something. */
  elapsed: number;
  /** Lines for the journal, oldest first. */
  notes: string[];
  event: GameEvent | null;
  headDied: boolean;
  crimeEncounter: CrimeEncounter | null;
  patronNotices: string[];
}
