/** The games of the tavern, and what has been laid on them. Types only. */

export interface GomokuBoard {
  /** Lines to each side. */
  size: number;
  /** Row by row: 0 is empty, 1 a black stone of the player, 2 a white one. */
  board: number[];
  turn: 1 | 2;
  /** 0 while the game runs, -1 for a full board without five. */
  winner: -1 | 0 | 1 | 2;
  /** From one end to the other. */
  winLine: number[] | null;
  /** Of whoever plays white, 0 to 1. */
  strength: number;
  /** Stones placed so far. */
  moves: number;
}

export interface GomokuOutcome {
  won: boolean;
  draw: boolean;
}

interface Thirst {
  /** Share of the cups that is drained. */
  progress: number;
  /** 1 at each gulp, then falling to 0. */
  pulse: number;
}

export interface DrinkingContest {
  phase: 'countdown' | 'go' | 'done';
  countdown: number;
  you: Thirst;
  them: Thirst;
  /** Of the cups in a second. */
  rivalRate: number;
  sinceRivalGulp: number;
  won: boolean;
  /** Seconds since one of them was through. */
  over: number;
}

/** A game that has been sat down to and is not over: the money on it changes hands once, at its end. */
export type OpenWager =
  | {
      game: 'gomoku';
      /** As the player knows them. */
      name: string;
      /** Null for the regular of the tavern. */
      npcId: string | null;
      stake: number;
      board: GomokuBoard;
    }
  | { game: 'drinking'; stake: number; contest?: DrinkingContest };
