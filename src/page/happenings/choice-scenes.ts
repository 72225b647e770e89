/** Where choices of events are played out instead of rolled. */
import type { LiveChoice } from '../../data/events/live-choices';

export interface Challenge extends LiveChoice {
  title: string;
  /** The choice, as the player made it. */
  label: string;
  eventId: string;
  /** Settles the choice by how well the scene went, from 0 to 1, and returns what the scene shows of it. */
  report(score: number): { heading: string; lines: string[] };
  /** For when the scene is left, reported or not. */
  close(): void;
}

/** A choice whose kind of scene is not in this table is rolled. */
export const CHOICE_SCENES: { readonly [kind in LiveChoice['kind']]?: (challenge: Challenge) => void } = {};
