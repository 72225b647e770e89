/** What the smith lays on the bench, and the blades that have names. */
import { edge, fill, line, oval, type Point, piece, polygon, rect, type Trace, within } from '../interiors/ink';
import { METAL } from '../interiors/materials';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { aslant, type WarePainter, ware } from './ware';

/**
 * Whatever is left out is simply not drawn, except steel, which falls back to METAL.steel.
 */
interface Sword {
  wrap: string;
  guard: string;
  /** The steel, and the line of the temper along its edge. */
  steel?: string;
  temper?: string;
  sheath?: string;
  /** Chipped by hard use. */
  isNicked?: boolean;
  tassel?: string;
}

/**
 * Distances along the slanted axis, not across the picture. The diagonal of a 44 square is about
 * 62, which is how a blade can run to 57.
 */
const BLADE = { from: 16, to: 57 };

/** A bare blade over its sheath. */
const sword =
  ({ wrap, guard, steel = METAL.steel, temper, sheath, isNicked, tassel }: Sword): WarePainter =>
  (pen) => {
    // The sheath goes down first so that the sword lies over it. Its turn is positive, so it runs
    // from the upper left to the lower right and crosses the blade.
    if (sheath) {
      aslant(
        pen,
        [4, 6],
        () => {
          line(pen, '#1b1512', 6, [0, 0], [26, 2], [50, 0]);
          line(pen, sheath, 4, [0, 0], [26, 2], [50, 0]);
          line(pen, light(sheath, 0.4), 1, [2, -1], [26, 1], [48, -1]);
          rect(pen, 12, -2, 3, 6, wrap);
          rect(pen, 18, -2, 2, 6, wrap);
        },
        Math.PI / 4,
      );
    }
    aslant(pen, [2, 42], () => {
      // In the turned frame x runs along the blade and y across it. The blade is five wide at the
      // guard, bends towards negative y and narrows to its point.
      const blade: Trace = (p) => {
        p.moveTo(BLADE.from, -2.6);
        p.quadraticCurveTo(40, -1.6, BLADE.to, -6);
        p.lineTo(BLADE.to - 3, -1);
        p.quadraticCurveTo(40, 3.2, BLADE.from, 2.4);
        p.closePath();
      };
      piece(pen, blade, steel, '#2b2a33', 1.6);
      within(pen, blade, () => {
        line(pen, shadow(steel, 0.32), 1.4, [BLADE.from, -1.8], [40, -1], [BLADE.to, -5]);
        if (temper) {
          // Ten overlapping blots, from x 16 to 52, make a wavy line. They climb by 0.045 per unit
          // to follow the curve, from y 1.6 at the guard to about 0 near the point.
          for (let x = BLADE.from; x < BLADE.to - 3; x += 4)
            fill(pen, oval(x + 2, 1.6 - (x - 16) * 0.045, 2.4, 1.7), temper);
        }
        // The nicks have the colour of the blade's outline and sit on its lower edge, so they look
        // like bites out of the steel.
        if (isNicked) for (const x of [27, 38, 45]) fill(pen, oval(x, 2.4, 1.6, 1.4), '#2b2a33');
      });
      rect(pen, 0, -2.6, 14, 5.2, PAPER.warm);
      // Three slanted bands, at 1, 5 and 9, with the pale grip left showing between them.
      for (let x = 1; x < 13; x += 4) {
        fill(pen, polygon([x, -2.6], [x + 2.4, -2.6], [x + 3.4, 2.6], [x + 1, 2.6]), wrap);
      }
      edge(pen, (p) => p.rect(0, -2.6, 14, 5.2), '#1b1512', 1.2);
      rect(pen, -1, -3, 2.4, 6, guard);
      // The grip ends at 14 and the blade starts at 16; the guard spans 13.1 to 16.9 and must come
      // after both to close that gap.
      piece(pen, oval(15, 0, 1.9, 5.6), guard, '#1b1512', 1.2);
    });
    if (tassel) {
      // Drawn after aslant has restored the pen, so these are plain picture coordinates, close to
      // the end of the grip at [2, 42].
      line(pen, tassel, 2, [5, 40], [9, 36], [13, 42]);
      line(pen, tassel, 3, [13, 39], [14, 43]);
    }
  };

/**
 * Lies flat on the x axis and does no turning itself, so callers run it inside aslant. Three
 * strokes of falling width make the outline, the wood and the gleam.
 */
function shaft(pen: Pen, from: number, to: number, colour: string): void {
  line(pen, '#1b1512', 4.6, [from, 0], [to, 0]);
  line(pen, colour, 2.8, [from, 0], [to, 0]);
  line(pen, light(colour, 0.4), 1, [from + 1, -0.8], [to - 1, -0.8]);
}

const naginata: WarePainter = (pen) =>
  aslant(pen, [2, 42], () => {
    shaft(pen, 0, 37, '#8c3b2e');
    for (const x of [26, 30, 34]) rect(pen, x, -2, 2, 4, METAL.gold);
    // The blade starts at 36 and the shaft ends at 37, so the two overlap and show no gap.
    piece(
      pen,
      (p) => {
        p.moveTo(36, -2.4);
        p.quadraticCurveTo(49, -1, 58, -9);
        p.quadraticCurveTo(56, 2, 46, 4);
        p.lineTo(36, 2.4);
        p.closePath();
      },
      METAL.steel,
      '#2b2a33',
      1.6,
    );
    line(pen, '#f2efe4', 1.2, [40, 2], [48, 2.4], [55, -3]);
  });

const kunai: WarePainter = (pen) => {
  aslant(pen, [5, 39], () => {
    edge(pen, oval(2, 0, 3, 3), '#1b1512', 4);
    edge(pen, oval(2, 0, 3, 3), METAL.iron, 2);
    rect(pen, 6, -2, 12, 4, '#2a1d1a');
    for (let x = 7; x < 17; x += 3) rect(pen, x, -2, 1, 4, '#8a7358');
    piece(pen, polygon([18, -2], [25, -6], [43, 0], [25, 6], [18, 2]), '#7d7d88', '#1b1512', 1.6);
    fill(pen, polygon([18, -1], [25, -5], [42, 0]), '#b4b5bc');
  });
  for (const [x, y, r] of [
    [12, 12, 9],
    [33, 33, 9],
  ] as const) {
    // Eight corners, 45 degrees apart, take turns between the full radius and 0.36 of it, which
    // gives four points. With r 9 the inner corners lie 3.24 from the centre; the added 0.3 tilts
    // the star.
    const star: Point[] = Array.from({ length: 8 }, (_, i) => {
      const [turn, far] = [(i * Math.PI) / 4 + 0.3, i % 2 ? r * 0.36 : r];
      return [x + Math.cos(turn) * far, y + Math.sin(turn) * far];
    });
    piece(pen, polygon(...star), '#6a6a76', '#1b1512', 1.4);
    fill(pen, oval(x, y, 2, 2), '#1b1512');
    line(pen, '#c3c5cc', 1, [x - 2, y - 2], [x - r * 0.6, y - r * 0.2]);
  }
};

const kusarigama: WarePainter = (pen) => {
  const chain: Point[] = [
    [15, 40],
    [25, 42],
    [34, 37],
    [38, 28],
    [36, 20],
  ];
  line(pen, '#1b1512', 4, ...chain);
  for (const [i, [x, y]] of chain.entries()) {
    // The last point has no successor, so the loop stops there; the weight drawn next covers that
    // end of the chain.
    const next = chain[i + 1];
    if (!next) break;
    // Stops at 0.75 because the next stretch begins with its own link at 0. Links at 0 and 0.5
    // leave no remainder and get the lighter grey, so the shades alternate.
    for (const t of [0, 0.25, 0.5, 0.75]) {
      fill(pen, oval(x + (next[0] - x) * t, y + (next[1] - y) * t, 1.5, 1.5), t % 0.5 ? '#8a8a96' : '#c0c2c8');
    }
  }
  piece(pen, oval(36, 17, 5, 5), '#5b5b67', '#1b1512', 1.4);
  fill(pen, oval(34.6, 15.6, 1.6, 1.6), '#a5a6b0');
  aslant(
    pen,
    [14, 42],
    () => {
      shaft(pen, 0, 36, '#9a6238');
      rect(pen, 4, -2, 8, 4, DYE.charcoal);
    },
    -Math.PI * 0.46,
  );
  // Given in plain picture coordinates, not along the shaft. The shaft's upper end comes out near
  // [18.5, 6.3], so a change to its start, length or turn means moving this hook as well.
  const hook: Trace = (p) => {
    p.moveTo(17, 4);
    p.quadraticCurveTo(4, 2, 1, 18);
    p.quadraticCurveTo(8, 9, 17, 11);
    p.closePath();
  };
  piece(pen, hook, METAL.steel, '#2b2a33', 1.6);
  line(pen, '#f2efe4', 1, [14, 9], [8, 9], [3, 14]);
};

/**
 * The worn sword has neither temper nor sheath, so its steel lies bare; the others made by sword
 * have both.
 */
export function pictures(): Picture[] {
  return [
    ware('worn-katana', sword({ wrap: DYE.tea, guard: METAL.iron, steel: '#98999c', isNicked: true })),
    ware('fine-katana', sword({ wrap: DYE.indigo, guard: METAL.bronze, temper: '#e8e9e4', sheath: '#2f2b36' })),
    ware(
      'masterwork-katana',
      sword({ wrap: DYE.charcoal, guard: METAL.gold, temper: '#fbf8ec', sheath: '#8c2f28', tassel: DYE.vermilion }),
    ),
    ware(
      'night-heron',
      sword({
        wrap: '#5b6c8c',
        guard: '#d8d4c4',
        steel: '#5d6478',
        temper: '#dfe6ee',
        sheath: '#1f2233',
        tassel: '#cfd6de',
      }),
    ),
    ware(
      'blade-oborozuki',
      sword({ wrap: '#4b5568', guard: '#8f8aa0', steel: '#a9aebb', temper: '#eef0ea', sheath: '#3a3550' }),
    ),
    ware(
      'blade-shirasagi',
      sword({ wrap: '#e6dfcc', guard: METAL.gold, steel: '#cfd6d8', temper: '#ffffff', sheath: '#d9d0ba' }),
    ),
    ware(
      'blade-yamakaze',
      sword({ wrap: DYE.pine, guard: METAL.iron, steel: '#9fb0ad', temper: '#e2ece4', sheath: '#31443a' }),
    ),
    ware(
      'blade-kumokiri',
      sword({
        wrap: '#2f2b36',
        guard: '#b8452f',
        steel: '#c4c2b8',
        temper: '#fff4d6',
        sheath: '#1b1a20',
        tassel: DYE.gold,
      }),
    ),
    ware('naginata', naginata),
    ware('kunai', kunai),
    ware('kusarigama', kusarigama),
  ];
}
