/*
 * Picks a robe for a registered face and paints it with a canvas pen, counting positions from the
 * middle column. A table pairs three-tone cloths with a lining and a weave, and a face's place
 * among those of its gender and age chooses the row. The painter takes such a robe, or one built
 * elsewhere in the same tones, and lays down two shoulder halves with their clipped weave, then
 * the collars. The order of painting decides which side lies on top.
 */
import { FACE_REGISTRY, type FaceGender, type HeritageBaseFace } from '../../src/data/looks/face-registry';
import type { Pen } from '../kit/picture';
import type { Head } from './head';
import { MIDDLE, polygon } from './plate';

/**
 * 'plain' and 'coat' leave the cloth bare of pattern: weaveOver has no branch for them, and 'coat'
 * instead gains a pair of outer bands in drawRobe.
 */
type Weave = 'plain' | 'stripes' | 'crosses' | 'dots' | 'crest' | 'coat' | 'brocade';

export interface Robe {
  /** Body, shaded side, lit collar. */
  cloth: readonly [string, string, string];
  /**
   * The first tone goes to the collar on the left of the picture, the second to the one on the
   * right.
   */
  lining: readonly [string, string];
  weave: Weave;
}

/** Cool colours only for the bare heads: the game would take warm cloth for skin. */
export const PAPER = ['#d8dae2', '#a6aab8'] as const;
const ASH = ['#8e94a6', '#6c7286'] as const;
/** Cool like the cloth itself. */
const CLOTH_INK = '#191a22';

const INDIGO = ['#3f4f84', '#2f3a64', '#5a6ca0'] as const;
const SLATE = ['#56667e', '#414e68', '#76889e'] as const;
const PLUM = ['#64487a', '#4a3660', '#82669c'] as const;
const PINE = ['#34646a', '#264a52', '#4e858a'] as const;
const SOOT = ['#383b4e', '#282a3c', '#4f5470'] as const;
const MIST = ['#868ea2', '#69708a', '#a4acbe'] as const;

/** In the order of the nine faces of each age: comely 1 to 6, fine, heavy, middling. */
const ROBES: Record<FaceGender, readonly Robe[]> = {
  f: [
    { cloth: PLUM, lining: PAPER, weave: 'dots' },
    { cloth: INDIGO, lining: PAPER, weave: 'crosses' },
    { cloth: MIST, lining: PAPER, weave: 'plain' },
    { cloth: PINE, lining: PAPER, weave: 'dots' },
    { cloth: SLATE, lining: PAPER, weave: 'stripes' },
    { cloth: PLUM, lining: ASH, weave: 'coat' },
    { cloth: PINE, lining: PAPER, weave: 'plain' },
    { cloth: INDIGO, lining: ASH, weave: 'crosses' },
    { cloth: PLUM, lining: PAPER, weave: 'stripes' },
  ],
  m: [
    { cloth: SOOT, lining: PAPER, weave: 'crest' },
    { cloth: INDIGO, lining: PAPER, weave: 'coat' },
    { cloth: SLATE, lining: PAPER, weave: 'plain' },
    { cloth: PINE, lining: PAPER, weave: 'crest' },
    { cloth: MIST, lining: ASH, weave: 'stripes' },
    { cloth: PLUM, lining: PAPER, weave: 'plain' },
    { cloth: INDIGO, lining: PAPER, weave: 'stripes' },
    { cloth: SLATE, lining: ASH, weave: 'crosses' },
    { cloth: PINE, lining: PAPER, weave: 'coat' },
  ],
};

/** Each age moves on by two robes, so that nobody wears one robe for life. */
export function robeOf(base: HeritageBaseFace): Robe {
  // The face must be the registry's own object, because indexOf compares by identity; a copy would
  // give -1 and so a wrong robe or none.
  const peers = FACE_REGISTRY.bases.filter(({ gender, band }) => gender === base.gender && band === base.band);
  const age = { youth: 0, middle: 2, elder: 4 }[base.band];
  // The eighth face (index 7) of nine wears robe 7 in youth, (7 + 2) % 9 = 0 in middle age and (7
  // + 4) % 9 = 2 as an elder.
  return ROBES[base.gender][(peers.indexOf(base) + age) % peers.length]!;
}

/**
 * Draws across the whole breadth of the robe at each call, so it relies on the clip that drawRobe
 * has set to keep the pattern on one shoulder.
 */
function weaveOver(pen: Pen, { weave, cloth }: Robe): void {
  pen.strokeStyle = pen.fillStyle = cloth[2];
  pen.lineWidth = 1.1;
  // Rows lie half a step apart and odd rows start half a step in, which staggers the marks: with
  // step 8, row 106 begins at x 0 and row 110 at x 4.
  const grid = (step: number, draw: (x: number, y: number) => void) => {
    for (let y = 106, row = 0; y < 130; y += step / 2, row++) {
      for (let x = (row % 2) * (step / 2); x < 128; x += step) draw(x, y);
    }
  };
  if (weave === 'stripes') {
    for (let x = -64; x <= 64; x += 6) {
      pen.beginPath();
      pen.moveTo(MIDDLE + x * 0.8, 100);
      pen.lineTo(MIDDLE + x, 130);
      pen.stroke();
    }
  } else if (weave === 'dots') {
    grid(8, (x, y) => pen.fillRect(x, y, 2, 2));
  } else if (weave === 'crosses') {
    grid(12, (x, y) => {
      pen.fillRect(x - 2, y, 5, 1);
      pen.fillRect(x, y - 2, 1, 5);
    });
  } else if (weave === 'brocade') {
    grid(14, (x, y) => {
      for (let i = 0; i < 4; i++) {
        pen.beginPath();
        pen.ellipse(x + 2.2 * Math.cos(i * 1.571), y + 2.2 * Math.sin(i * 1.571), 1.5, 1.5, 0, 0, 7);
        pen.fill();
      }
    });
  } else if (weave === 'crest') {
    for (const x of [-40, 40]) {
      pen.beginPath();
      pen.arc(MIDDLE + x, 123, 3.7, 0, 7);
      pen.fillStyle = PAPER[0];
      pen.fill();
      pen.fillStyle = cloth[1];
      // Three small dots about a third of a turn apart (2.1 radians), the first straight above the
      // centre of the disc.
      for (let i = 0; i < 3; i++) {
        pen.beginPath();
        pen.arc(MIDDLE + x + 1.7 * Math.sin(i * 2.1), 123 - 1.7 * Math.cos(i * 2.1), 1.05, 0, 7);
        pen.fill();
      }
    }
  }
}

export interface Wearer {
  head: Head;
  man: boolean;
  robe: Robe;
  /** Breadth of the shoulders, and how many rows higher they stand; 1 and 0 for grown people. */
  spread?: number;
  rise?: number;
}

/** Shoulders and collars; the wearer's left side lies over the right. */
export function drawRobe(pen: Pen, { head, man, robe, spread = 1, rise = 0 }: Wearer): void {
  const { cloth, lining } = robe;
  const neck = head.neck + 1.5;
  const back = (man ? 103 : 106) - rise;
  const slope = (man ? 113 : 117) - rise;
  const path = (points: readonly (readonly [number, number])[]) => {
    pen.beginPath();
    for (const [x, y] of points) pen.lineTo(MIDDLE + x, y);
    pen.closePath();
  };
  // The right half of the picture comes second, so it covers the left one at the middle; it also
  // takes the shaded cloth.
  for (const side of [-1, 1]) {
    const shoulder = [
      [side * neck, back + 1],
      [side * (neck + 8 * spread), back + 5.5],
      [side * 40 * spread, slope - 0.5],
      [side * 52 * spread, slope + 4],
      [side * 60 * spread, slope + 12],
      [side * 62 * spread, 131],
      [0, 131],
    ] as const;
    polygon(pen, shoulder, cloth[side < 0 ? 0 : 1], 0);
    pen.save();
    path(shoulder);
    pen.clip();
    weaveOver(pen, robe);
    // The fold where the sleeve is set in.
    pen.beginPath();
    pen.moveTo(MIDDLE + side * 45 * spread, slope + 3);
    pen.quadraticCurveTo(MIDDLE + side * 42 * spread, slope + 9, MIDDLE + side * 43 * spread, 131);
    pen.strokeStyle = cloth[1];
    pen.lineWidth = 1.6;
    pen.stroke();
    pen.restore();
    // The path is built anew because the weave and the fold have replaced it, and it is stroked
    // after the restore so that the clip does not cut off the outer half of the line.
    path(shoulder);
    pen.strokeStyle = CLOTH_INK;
    pen.lineWidth = 1.5;
    pen.stroke();
  }
  // One band from neck to hem, `from` and `width` counting outwards from the neck. The -4 moves
  // both feet to the left, so the two sides cross left of the middle: with `from` 0 both inner
  // edges end at -4.
  const collar = (side: number, from: number, width: number, fill: string) =>
    polygon(
      pen,
      [
        [side * (neck + from), back + from * 0.3],
        [side * (neck + from + width), back + (from + width) * 0.45],
        [side * (from + width) * 0.9 - 4, 131],
        [side * from * 0.9 - 4, 131],
      ],
      fill,
      1.3,
      CLOTH_INK,
    );
  collar(-1, 0, 4.5, lining[0]);
  collar(1, 0, 4.5, lining[1]);
  // Starts at 4.5, just where the lining ends, so the bands join without a gap.
  collar(-1, 4.5, 7, cloth[2]);
  collar(1, 4.5, 7, cloth[0]);
  if (robe.weave === 'coat') {
    collar(-1, 13, 8, cloth[1]);
    collar(1, 13, 8, cloth[1]);
  }
}
