/** What a day can bring that asks for an answer. Types only. */
import type { Rng } from '../base/rng';
import type { GameState } from '../state';
import type { CrimeEncounter } from './combat';
import type { CheckResult } from './house';
import type { OutcomeTier, SkillKey, Trait } from './people';

export interface ChoiceContext {
  /** Changed in place by the choice. */
  state: GameState;
  rng: Rng;
  traitLookup: (id: string) => Trait | undefined;
  /** Present only when a scene of skill stood in for the roll. */
  performanceTier?: OutcomeTier;
}

/**
 * What must be true for a wording, and the fields that say so. `here` is the current settlement's node on the world
 * map, and `home` is true where the house lives: a living `spouse` among `npcs`, a `homestead` with a roof whose
 * `villageId` is this place, or a hall of the own domain.
 */
export type Fact =
  /** `seasonName(day)` */
  | 'spring'
  | 'summer'
  | 'autumn'
  | 'winter'
  /** `here.isCapital` */
  | 'capital'
  /** `here.archetype`, and not the capital */
  | 'castle-town'
  | 'market-town'
  | 'post-town'
  | 'fishing-village'
  | 'farming-hamlet'
  /** `person.ageYears` below 22 */
  | 'young'
  /** `person.ageYears` of 60 or more */
  | 'old'
  /** `home`, and one of `children` is alive with `ageYears` from 4 to 11 */
  | 'child'
  /** `home`, and one of `children` is alive with `ageYears` of 1 or less */
  | 'baby'
  /** One of `npcs` is alive and has `spouse` set */
  | 'spouse'
  /** `spouse` is null and `person.ageYears` from 18 to 39 */
  | 'unmarried'
  /** One of `ancestors` has a `diedDay` less than a year ago */
  | 'mourning'
  /** In `politics.relations` the house of `here.lordId` is one side of a `war` */
  | 'war'
  /** In `economy.towns` this settlement has `hunger` above 0, or `disasterUntil` after today */
  | 'lean'
  /** `service.factionId` is not null */
  | 'sworn'
  /** `service.factionId` is null */
  | 'masterless'
  /** `mount` is not null */
  | 'mounted';

/** A wording with a fact is open only while that holds. */
export type Wording = string | { readonly when: Fact; readonly text: string };

/** Ways to tell the same thing, so that an event that comes back reads afresh. */
type Wordings = readonly [string, ...string[]];

/**
 * How a choice can end: the five tiers of a check; `done` where nothing is put to the test; `win` and `loss` at the
 * festival stalls; and `steel` for the lump that sometimes lies under the iron-sand.
 */
export type ChoiceEnd = OutcomeTier | 'done' | 'win' | 'loss' | 'steel';

/**
 * Any wording of an ending fits any wording of the prompt. Names in braces are filled in: {amount} mon that change hands,
 * {sum} paid for a whole cargo, {prize} won at a stall, and {name} of the person being courted.
 */
export interface EventTexts {
  readonly prompt: Wordings;
  readonly choices: { readonly [choiceId: string]: { readonly [end in ChoiceEnd]?: Wordings } };
}

/** They join the wordings that the event has already: same choice, same ending. */
export interface MoreEventTexts {
  readonly prompt: readonly Wording[];
  readonly choices: { readonly [choiceId: string]: { readonly [end in ChoiceEnd]?: readonly Wording[] } };
}

export interface SkillCheck {
  readonly stat: SkillKey;
  readonly difficulty: number;
}

/** Points of the head, and mon. */
export interface Changes {
  readonly mon?: number;
  readonly honor?: number;
  readonly renown?: number;
  readonly health?: number;
  readonly infamy?: number;
  /** What is told of them. {honor}, {renown} and {health} stand for what these have really changed by. */
  readonly told?: string;
}

export interface Turn extends ChoiceContext {
  event: GameEvent;
  /** Null where nothing was put to a check. */
  tier: OutcomeTier | null;
}

/** What a choice led to, after it was applied. */
export interface Ending {
  /** The tier, or `done`, when absent. */
  end?: ChoiceEnd;
  /** What the braces of the wording stand for. */
  values?: Readonly<Record<string, string | number>>;
  /** Goes on after the wording. */
  story?: string;
  /** What changed, in words and numbers. */
  effects?: string;
}

export type Consequence = Changes | ((turn: Turn) => Ending);

export interface EventChoice {
  readonly id: string;
  readonly label: string;
  readonly detail?: string;
  /** Mon that the purse must hold; the consequence takes them. */
  readonly price?: number;
  /** A choice without conditions is always open. */
  available?(state: GameState): boolean;
  readonly unavailableReason?: string;
  /** Without one there is a single consequence. */
  readonly check?: SkillCheck;
  /** A tier that is not listed goes as its milder neighbour does: a critical success as a success, a disaster as a failure. */
  readonly consequences: { readonly [tier in OutcomeTier | 'done']?: Consequence };
}

export interface GameEvent {
  /** Unique over all tables of events. */
  readonly id: string;
  readonly title: string;
  readonly texts: EventTexts;
  eligible?(state: GameState): boolean;
  readonly weight: number;
  /** What the head dies of when it was too much; wounds when absent. */
  readonly kills?: 'illness';
  readonly choices: readonly EventChoice[];
}

export interface ChoiceOutcome {
  /** What happened, and then what it changed; the second may be empty. */
  narration: string;
  effects: string;
  /** There when the choice was put to a check. */
  check?: CheckResult;
}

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
