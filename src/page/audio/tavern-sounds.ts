/** What is heard over the games of a tavern: stones on a board, dice in a cup, and what follows too many cups. */
import { later, noise, type Strand, tone } from './strands';

/** Bone on bamboo, nine times in a little over a second, never at the same distance. */
const rattle = Array.from({ length: 9 }, (_, n) =>
  later(
    0.02 + 0.115 * n + 0.025 * Math.sin(5 * n),
    noise(2600 + 500 * (n % 3), 1700, 0.9, 0.002, 0.05),
    tone(1150 + 190 * (n % 4), 900, 0.14, 0.001, 0.06),
  ),
).flat();

/** One's own, which is louder than the room. */
const heart = [0.05, 0.3, 0.95, 1.2].flatMap((at, n) => later(at, tone(74, 46, n % 2 ? 0.5 : 0.8, 0.012, 0.16)));

export const TAVERN_SOUNDS = {
  /** The board is hollow beneath. */
  stone: [tone(1240, 1130, 0.34, 0.001, 0.07), tone(410, 330, 0.5, 0.001, 0.16), noise(3200, 2000, 0.6, 0.001, 0.025)],
  rattle: [...rattle, ...heart],
  cupDown: [tone(150, 78, 0.9, 0.002, 0.16), noise(900, 420, 1.8, 0.001, 0.07), noise(2600, 1800, 0.5, 0.02, 0.07)],
  /** A whole room lets its breath go, one way or the other. */
  joy: [noise(700, 1250, 1.1, 0.18, 0.9), noise(1500, 2100, 0.4, 0.25, 0.8), tone(392, 523, 0.1, 0.12, 0.5)],
  groan: [noise(620, 330, 1.2, 0.16, 0.9), noise(300, 210, 0.8, 0.2, 0.8), tone(233, 175, 0.14, 0.14, 0.6)],
  gulp: [
    tone(170, 330, 0.7, 0.03, 0.09),
    ...later(0.08, tone(330, 150, 0.4, 0.01, 0.09)),
    noise(500, 900, 0.5, 0.02, 0.1),
  ],
  emptied: [tone(1900, 1860, 0.14, 0.001, 0.16), noise(1500, 800, 0.9, 0.001, 0.05), tone(220, 160, 0.4, 0.001, 0.08)],
  hiccup: [tone(300, 720, 0.5, 0.02, 0.07), ...later(0.06, tone(720, 260, 0.2, 0.01, 0.06))],
  /** A forehead, a counter, and eight cups that jump. */
  slump: [
    tone(96, 44, 1.2, 0.002, 0.34),
    noise(420, 200, 2.2, 0.002, 0.18),
    ...[0.06, 0.11, 0.14, 0.23].flatMap((at, n) => later(at, tone(1700 + 260 * n, 1660 + 260 * n, 0.1, 0.001, 0.14))),
  ],
} as const satisfies Record<string, readonly Strand[]>;
