/** A choice from the moment it is made until its story can be told, and whether the head lives to hear it. */
import { tierFromScore } from '../base/outcomes';
import { type Rng, withChance } from '../base/rng';
import { isChoiceOpen, resolveChoice } from '../days/events/choices';
import { woundPlayer } from '../family/deaths';
import { type DeathCause, GRIEVOUS_WOUND_TEXT } from '../people/mortality';
import { getTrait } from '../people/traits';
import type { ChoiceOutcome, EventChoice, GameEvent } from '../records/events';
import type { GameState } from '../state';

export interface ChoiceSettlement {
  outcome: ChoiceOutcome;
  /** Oldest first. */
  journal: string[];
}

/** `score`, from 0 to 1, is what a scene of skill made of the choice. Null when the choice is no longer open. */
export function settleChoice(
  state: GameState,
  event: GameEvent,
  choice: EventChoice,
  score?: number,
): ChoiceSettlement | null {
  if (!isChoiceOpen(state, choice)) return null;
  const performance = score === undefined ? {} : { performanceTier: tierFromScore(score) };
  return withChance(state, (rng) => {
    const outcome = resolveChoice({ state, rng, traitLookup: getTrait, ...performance }, event, choice);
    const journal = surviveOrDie(state, event.kills ?? 'combat', rng);
    journal.push(`${event.title} — ${[outcome.narration, outcome.effects].filter(Boolean).join(' ')}`);
    return { outcome, journal };
  });
}

/** Whoever has no health left may still cling to the last point of it. */
function surviveOrDie(state: GameState, cause: DeathCause, rng: Rng): string[] {
  const { person } = state;
  if (!person.alive || person.health > 0) return [];
  person.health = 1;
  const { grievous, lastWords } = woundPlayer(state, 1, rng, cause);
  return grievous ? [GRIEVOUS_WOUND_TEXT] : lastWords;
}
