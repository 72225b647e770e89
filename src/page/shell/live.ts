/** The game that is being played. Everything reads it here and changes it in place. */
import { writeJournal } from '../../rules/game/journal';
import type { GameState } from '../../rules/state';

/** Six in the morning, as a part of the day. */
export const MORNING = 6 / 24;

export const live: {
  /** Null at the main menu and while a founder is made. */
  gameState: GameState | null;
  /** The time of day, 0 to 1. */
  dayFraction: number;
} = { gameState: null, dayFraction: MORNING };

export function runningGame(): GameState {
  if (!live.gameState) throw new Error('no state');
  return live.gameState;
}

/** For what the player has done; the news of the days is told by `tellNews`. */
export function addJournal(line: string): void {
  if (live.gameState) writeJournal(live.gameState, line);
}
