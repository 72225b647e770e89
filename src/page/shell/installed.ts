/** What the areas of the game have brought to the shell. `contents.ts` puts it together; the shell itself knows no area. */
import type { nothing, TemplateResult } from 'lit-html';
import type { LiveChoice } from '../../data/events/live-choices';
import type { DeedWithPeople } from '../../rules/people/dealings';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import type { SittingKind, SittingTerms } from '../../rules/records/sittings';
import type { StructureId } from '../../rules/records/world';
import type { GameState, SceneName } from '../../rules/state';
import type { IconName } from '../kit/icons';
import type { RoadOptions } from './contract';

/** One button of the top bar. */
export interface Command {
  act: string;
  label: string;
  icon: IconName;
  /** Everywhere when absent. */
  scenes?: readonly SceneName[];
  /** Only under the open sky. */
  outdoors?: boolean;
  /** Only while this holds. */
  offered?(state: GameState): boolean;
  /** Said instead of the label to whoever cannot see the icon. */
  hint?: string;
  run(): void;
}

/** What a building does for those who come in. */
export interface Service {
  /** How its keeper offers it. */
  deed: string;
  open(): void;
  /** Takes the place of `open` for whoever comes up to a ruler on his seat. */
  approach?(ruler: Npc, kind: InteriorKind): void;
}

/** Opens what asks the player for an answer, if there is any, and tells whether there was. */
type Matter = (state: GameState) => boolean;

/** Shows a dialog anew, and in it what came of a deed. */
export type Redraw = (outcome?: unknown) => void;

/** What an area brings to a dialog of another one: a template, or `nothing` where it has nothing to say. */
export type Section<About extends readonly unknown[] = []> = (
  state: GameState,
  redraw: Redraw,
  ...about: About
) => TemplateResult | typeof nothing;

/** What somebody's panel tells besides who they are, in this order. */
const PERSON_SECTIONS = ['village', 'vow', 'conspiracy', 'stories', 'assignments', 'family', 'business'] as const;

export interface Deed {
  label: string;
  /** Why it cannot be done now. It takes the place of the detail. */
  refusal?: string | null;
  detail?: string;
  /** Who has less than this is refused. */
  energy?: number;
  /** In mon. */
  price?: number;
  /** How far one has come towards something greater. */
  steps?: { done: number; of: number };
  /** How somebody takes to it. */
  welcome?: 'liked' | 'disliked';
  /** Runs, or opens a leaf of the panel; one that shows `nothing` is closed again. */
  run?(): void;
  leaf?: Section<[npc: Npc]>;
}

/** Null where the deed is not offered. */
export type DeedWith = (state: GameState, redraw: Redraw, npc: Npc) => Deed | null;

/** The panel of somebody who is met. */
interface PersonContents {
  /** For those who do not stop to talk: the first that returns true has taken their place. */
  meetings: readonly ((state: GameState, npc: Npc) => boolean)[];
  sections: { readonly [place in (typeof PERSON_SECTIONS)[number]]?: Section<[npc: Npc]> };
  deeds: { readonly [place in DeedWithPeople]?: DeedWith };
  /** What one can be invited to. */
  invitations: readonly DeedWith[];
  /** How people of the head's own towns greet their ruler; null for everybody else. */
  greetRuler?(state: GameState, npc: Npc): string | null;
  /** What can be settled with a member of the house who is met at home, below what they say. */
  household: readonly DeedWith[];
}

/** At once, or taken up after a reload; opens nothing when whoever it needs is gone. `onDone` comes when its days have passed. */
export type PlaySitting<Kind extends SittingKind> = (
  state: GameState,
  terms: SittingTerms[Kind],
  onDone: () => void,
) => void;

/** A choice of an event that is played out instead of rolled. */
export interface Challenge extends LiveChoice {
  title: string;
  /** The choice, as the player made it. */
  label: string;
  eventId: string;
  /** Settles the choice by how well the scene went, from 0 to 1, and returns what the scene shows of it. */
  report(score: number): SceneResultText;
  /** For when the scene is left, reported or not. */
  close(): void;
}

/** All that can be opened. What is not built is not in here, and is not offered. */
export interface Contents {
  /** Begins the scene in which the state says that the player is. */
  scenes: { readonly [scene in SceneName | 'interior']?: (state: GameState) => Promise<void> };
  /** The top bar, in its order. */
  commands: readonly Command[];
  /** The most urgent first. */
  matters: readonly Matter[];
  services: { readonly [kind in InteriorKind]?: Service };
  /** What others bring to a building's own screen: boards, wagers, a go-between. */
  boards: { readonly [kind in InteriorKind]?: readonly Section[] };
  /** What can be done at other places of a building, by the station's id. */
  stations: { readonly [id: string]: () => void };
  /** How deeds that are paid for are played out. */
  sittings: { readonly [Kind in SittingKind]?: PlaySitting<Kind> };
  /** What the buildings on the player's own land are for. */
  estate: { readonly [id in StructureId]?: () => void };
  /** Wherever fish are caught beside a settlement or on the player's own land. */
  fish?(): void;
  /** Held from the lord's place of the player's own manor. */
  holdCouncil?(): void;
  road: RoadOptions;
  person: PersonContents;
  /** What concerns the whole house, below its people. */
  house: readonly Section[];
  /** The house's own land, whether it has any yet or not. */
  openEstate?(): void;
  /** Brings a befriended traveller to live near the estate. Returns what to tell the player, also when it is refused. */
  hostTraveler?(state: GameState, npcId: string): string;
  /** What has been taken up, above the chronicle. */
  journal: readonly Section[];
  /** A choice whose kind of scene is missing is rolled. */
  challenges: { readonly [kind in LiveChoice['kind']]?: (challenge: Challenge) => void };
  /** Lets a choice of an event, named with the event before a slash, lead to a duel. Without it the die decides. */
  acceptChallenge?(state: GameState, choice: string): boolean;
  /** Each names those in the settlement whom the head should see now, by their ids. */
  contacts: readonly ((state: GameState) => readonly string[])[];
  openTestGrounds?(): void;
}

export const installed: Contents = {
  scenes: {},
  commands: [],
  matters: [],
  services: {},
  boards: {},
  stations: {},
  sittings: {},
  estate: {},
  road: {},
  person: { meetings: [], sections: {}, deeds: {}, invitations: [], household: [] },
  house: [],
  journal: [],
  challenges: {},
  contacts: [],
};

/** What stands above the deeds, and above the work that somebody has to give. */
export const personSections = (state: GameState, redraw: Redraw, npc: Npc): unknown[] =>
  PERSON_SECTIONS.map((place) => installed.person.sections[place]?.(state, redraw, npc));

export const contactsIn = (state: GameState): string[] => installed.contacts.flatMap((contactsOf) => contactsOf(state));

export function install(contents: Contents): void {
  Object.assign(installed, contents);
}

let fetchContents: (() => Promise<Contents>) | null = null;
let coming: Promise<void> | null = null;

/** Whoever founds a house needs none of the areas yet: they are fetched meanwhile, or with the first scene. */
export function installLater(fetch: () => Promise<Contents>): void {
  fetchContents = fetch;
}

/** Null once everything stands. */
export function areasToCome(): Promise<void> | null {
  if (!fetchContents) return null;
  coming ??= fetchContents().then(
    (contents) => {
      install(contents);
      fetchContents = null;
    },
    (fault) => {
      coming = null;
      throw fault;
    },
  );
  return coming;
}
