/** Who somebody is at the board: how well they play, and what is said of it. */
import { GOMOKU_REPUTATIONS, ROLE_AT_THE_BOARD } from '../../data/venues/tavern';
import { clampBetween } from '../base/rng';
import { npcEffectiveStats } from '../people/npc-stats';
import type { Npc } from '../records/people';

/** So much politics is worth the whole strength of the board. */
const WITS = 300;

export const gomokuStrength = (npc: Npc): number =>
  clampBetween(ROLE_AT_THE_BOARD[npc.role] + npcEffectiveStats(npc).politics / WITS, 0.35, 0.95);

export const gomokuReputation = (strength: number): string =>
  GOMOKU_REPUTATIONS.find(([least]) => strength >= least)![1];
