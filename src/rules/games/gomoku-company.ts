/** Who somebody is at the board: how well they play, what is said of it, and what they say themselves. */
import { GOMOKU_WORDS, type GomokuMoment, type GomokuTemper, ROLE_TEMPERS } from '../../data/venues/gomoku-words';
import { GOMOKU_REPUTATIONS, ROLE_AT_THE_BOARD } from '../../data/venues/tavern';
import { clampBetween, hashString32 } from '../base/rng';
import { isChildAge, npcEffectiveStats } from '../people/npc-stats';
import type { GomokuBoard } from '../records/games';
import type { Npc } from '../records/people';
import { GOMOKU_DIRECTIONS, stonesFrom } from './gomoku';

/** So much politics is worth the whole strength of the board. */
const WITS = 300;

export const gomokuStrength = (npc: Npc): number =>
  clampBetween(ROLE_AT_THE_BOARD[npc.role] + npcEffectiveStats(npc).politics / WITS, 0.35, 0.95);

export const gomokuReputation = (strength: number): string =>
  GOMOKU_REPUTATIONS.find(([least]) => strength >= least)![1];

const gomokuTemper = (npc: Pick<Npc, 'id' | 'role' | 'age'>): GomokuTemper =>
  isChildAge(npc) ? 'young' : ROLE_TEMPERS[npc.role][hashString32(`${npc.id}#board`) % 2]!;

/** Between these many stones of their own they say something of no consequence. */
const SMALL_TALK = 4;

/** What a white stone on a cell is about; null when nothing is said to it. */
export function momentOf({ board, size, moves }: GomokuBoard, cell: number): GomokuMoment | null {
  const inRow = (colour: number): number =>
    Math.max(
      ...GOMOKU_DIRECTIONS.map(
        ([dx, dy]) =>
          stonesFrom(board, size, cell, [dx, dy], colour).length +
          stonesFrom(board, size, cell, [-dx, -dy], colour).length,
      ),
    );
  if (inRow(1) >= 4) return 'stops';
  if (inRow(2) >= 3) return 'attacks';
  return moves % (2 * SMALL_TALK) === 0 ? 'ponders' : null;
}

/** Another line each time, and each of them once before any comes again. */
export function beginGomokuTalk(npc: Pick<Npc, 'id' | 'role' | 'age'>, day: number): (moment: GomokuMoment) => string {
  const words = GOMOKU_WORDS[gomokuTemper(npc)];
  const told: Partial<Record<GomokuMoment, number>> = {};
  return (moment) => {
    const turn = told[moment] ?? hashString32(`${npc.id}#${moment}${day}`);
    told[moment] = turn + 1;
    return words[moment][turn % words[moment].length]!;
  };
}
