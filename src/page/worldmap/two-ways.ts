/** A contest between two ways of drawing the same picture, decided by what their first frames cost. */
type Way = 'card' | 'canvas';

export interface Contest {
  /** Whose turn it is; once there is a winner, always the winner's. */
  next(): Way;
  note(way: Way, ms: number, seconds: number): void;
  winner(): Way | undefined;
}

/** Frames that count for each; before them come some in which caches fill. */
const COUNTED = 45;
const FIRST = 10;
/** A longer pause is a hidden page. */
const LONGEST_GAP_S = 0.5;
/** The card has to be this much cheaper, and may not make frames later than this. */
const CHEAPER = 0.9;
const LATER = 1.05;

export function startContest(): Contest {
  const costs = { card: { frames: 0, ms: 0, seconds: 0 }, canvas: { frames: 0, ms: 0, seconds: 0 } };
  let winner: Way | undefined;
  const isDone = (way: Way) => costs[way].frames === FIRST + COUNTED;
  /** The canvas goes first, so that a slow card is stopped as soon as it has used up the same time. */
  const isBeaten = () =>
    costs.card.ms >= CHEAPER * costs.canvas.ms || costs.card.seconds > LATER * costs.canvas.seconds;
  return {
    next: () => winner ?? (isDone('canvas') ? 'card' : 'canvas'),
    note(way, ms, seconds) {
      if (winner || isDone(way) || seconds > LONGEST_GAP_S) return;
      const cost = costs[way];
      cost.frames++;
      if (cost.frames > FIRST) {
        cost.ms += ms;
        cost.seconds += seconds;
      }
      if (!isDone('canvas')) return;
      if (isBeaten()) winner = 'canvas';
      else if (isDone('card')) winner = 'card';
    },
    winner: () => winner,
  };
}
