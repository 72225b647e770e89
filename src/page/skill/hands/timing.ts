/** Five movements that wait for one moment: ring, hawk, drum, breath, step. Each meets its gold mark half-way. */
import { lay, oval, type Thing } from '../../kit/cut-out';
import { DARK, drawGoldRing, drawPlace, type Loaded, PALE } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

export type TimingKind = 'target' | 'hawk' | 'rhythm' | 'breath' | 'escape';

export interface Movement {
  /** Where the mover is, from 0 to 1. */
  p: number;
  /** Seconds since the movement began. */
  phase: number;
  /** What acting now would score. */
  near: number;
  /**
   * Kept apart from phase: the falling water runs by this one, so its streaks do not depend on how
   * far the movement has come.
   */
  clock: number;
}

/**
 * Handed to drawPlace together with the background. The Record type asks for one entry per kind,
 * so a kind added to TimingKind does not compile until it has a number here.
 */
const PLACE_TOP: Readonly<Record<TimingKind, number>> = { target: 110, hawk: 0, rhythm: 110, breath: 190, escape: 196 };

const STRAW = '#cfa65c';

/** A disc of coiled straw on two legs of bamboo, as at a fair. */
const stallTarget: Thing = {
  w: 150,
  h: 276,
  // Painted from back to front, since later shapes cover earlier ones. The disc is centred on 75,
  // 71 with a radius of 65; drawTimingScene names the same point as `at` and gives its gold ring
  // the same radius, so these numbers have to change together.
  cut(c) {
    for (const [x, foot] of [
      [44, 14],
      [106, 136],
    ] as const) {
      c.line('#7c8a4a', 9, `M${x} 100L${foot} 268`);
      c.line('#a9b46a', 3, `M${x - 2} 100L${foot - 2} 266`);
    }
    c.line('#7c8a4a', 7, 'M32 204h86');
    c.fill(STRAW, oval(75, 71, 65));
    // Two outlines joined into one path string, so that a single stroke draws both coils.
    c.line('#a67c3a', 2, `${oval(75, 71, 58)}${oval(75, 71, 50)}`);
    c.fill('#3a2a20', oval(75, 71, 43));
    c.fill('#efe6d2', oval(75, 71, 40));
    c.line('#c9b98e', 2, oval(75, 71, 31));
    c.fill('#b23c27', oval(75, 71, 22));
    c.fill('#d9604a', oval(70, 65, 9, 7));
  },
};

/** A ring of twisted rope. */
const ropeRing: Thing = {
  w: 116,
  h: 116,
  cut(c) {
    // The dark stroke is 4 pixels wider than the pale one above it, which leaves an edge of 2
    // pixels on either side of the rope.
    c.line('#1b1512', 17, oval(58, 58, 49));
    c.line('#efe0b6', 13, oval(58, 58, 49));
    // Steps of π/11 bring 22 strands once round the circle. A strand crosses the rope from radius
    // 43 to radius 55 and ends 0.17 radians further on, which makes it slant like a twist.
    for (let i = 0; i < 22; i++) {
      const [a, b] = [(i * Math.PI) / 11, (i * Math.PI) / 11 + 0.17];
      const at = (angle: number, r: number) => `${58 + Math.cos(angle) * r} ${58 + Math.sin(angle) * r}`;
      c.line('#a3814a', 2.6, `M${at(a, 43)}L${at(b, 55)}`);
    }
    c.line('#b23c27', 13, 'M50 9.6a49 49 0 0 1 16 0');
  },
};

/**
 * Body, tail and head are the same in the three positions of HAWK; the wing and its bars are
 * handed in and painted last, so that they lie over the body. The beak points to the right, so
 * flying left needs a flip.
 */
function hawk(wing: string, bars: string): Thing {
  return {
    w: 132,
    h: 120,
    cut(c) {
      c.fill('#8a6242', 'M40 60L6 54L2 66L8 78L44 74Z');
      c.line('#f0dcb4', 3, 'M10 58L12 76M20 60L22 75');
      c.fill('#b98556', 'M36 58Q66 46 98 54L108 62L96 74Q60 84 38 74Z');
      c.fill('#f8ecd2', 'M46 74Q76 84 98 72L106 64Q84 66 56 66Z');
      c.line('#b98556', 2, 'M62 72l6 3M74 70l6 4M86 69l5 3');
      c.fill('#8a6242', 'M92 52Q106 46 114 54L116 62L104 68L92 64Z');
      c.fill('#e2bd62', 'M114 55L127 63L121 69L112 64Z');
      c.fill('#f8f2e2', oval(107, 57, 3.4));
      c.fill('#1b1512', oval(108, 57, 1.8));
      c.fill('#a06e46', wing);
      c.line('#f0dcb4', 3, bars);
    },
  };
}

/** The wing beaten up, held, beaten down. */
const HAWK = [
  hawk('M52 60Q40 26 12 4Q52 10 66 20Q84 36 86 60Z', 'M18 8Q50 24 62 58M34 10Q62 26 74 58'),
  hawk('M50 58Q34 40 2 34Q40 26 62 34Q82 44 88 60Z', 'M10 34Q44 40 62 58M26 32Q58 38 76 58'),
  hawk('M50 60Q36 84 22 114Q58 104 70 92Q86 76 88 60Z', 'M27 108Q50 84 60 62M40 106Q66 84 74 62'),
] as const;

const drum: Thing = {
  w: 176,
  h: 172,
  cut(c) {
    c.fill('#5d3a26', 'M22 106L40 100L60 168H40ZM154 106L136 100L116 168H136Z');
    c.fill('#7a2c1e', oval(88, 74, 72));
    c.fill('#a5422c', oval(86, 70, 68));
    c.fill('#e9dcc0', oval(88, 74, 58));
    c.fill('#f6eedb', oval(84, 68, 50));
    // Eighteen studs, 20 degrees apart. Radius 65 puts them midway between the edge of the skin at
    // 58 and the rim at 72.
    for (let i = 0; i < 18; i++) {
      const a = (i * Math.PI) / 9;
      c.fill('#e2bd62', oval(88 + Math.cos(a) * 65, 74 + Math.sin(a) * 65, 3.4));
    }
    // Three commas chasing each other.
    for (let i = 0; i < 3; i++) {
      const a = (i * 2 * Math.PI) / 3 - 1.2;
      // A point at `turn` radians beyond the head of this comma and `r` pixels from the middle of
      // the drum. The tail runs from 0.3 to 1.7 radians ahead of the head, so the three bend the
      // same way round.
      const at = (turn: number, r: number) => `${88 + Math.cos(a + turn) * r} ${74 + Math.sin(a + turn) * r}`;
      c.fill('#24304a', oval(88 + Math.cos(a) * 15, 74 + Math.sin(a) * 15, 10));
      c.line('#24304a', 6, `M${at(0.3, 20)}Q${at(0.9, 30)} ${at(1.7, 27)}`);
    }
  },
};

const stick: Thing = {
  w: 96,
  h: 14,
  cut(c) {
    c.fill('#d6b274', 'M4 2h84l6 5l-6 5h-84Z');
    c.fill('#8c6a38', 'M4 9h86l-4 3h-82Z');
  },
};

const pulse: Thing = {
  w: 52,
  h: 52,
  cut(c) {
    c.fill('#efe6d2', oval(26, 26, 24));
    c.fill('#b23c27', oval(26, 26, 15));
    c.fill('#d9604a', oval(22, 21, 6));
  },
};

/** A sole of woven straw, its toes to the right. */
const sole: Thing = {
  w: 44,
  h: 26,
  cut(c) {
    c.fill('#f3ead6', 'M4 13Q4 3 15 4Q28 0 38 5Q44 13 38 21Q28 26 15 22Q4 23 4 13Z');
    c.line('#a3814a', 2, 'M12 6v14M20 4v18M28 4v18M35 13L22 7M35 13L22 19');
  },
};

function drawTrack(ctx: Ctx): void {
  ctx.fillStyle = DARK;
  // The dark bar stands out 2 pixels on each side of the pale one. The pale one reaches from 140
  // to 760, exactly the span that `along` covers in drawTimingScene.
  ctx.fillRect(138, 275, 624, 10);
  ctx.fillStyle = '#cdb98c';
  ctx.fillRect(140, 277, 620, 6);
  ctx.fillStyle = '#8d7548';
  for (let x = 146; x < 756; x += 12) ctx.fillRect(x, 277, 4, 6);
}

/** The ruts of many carts, and between them where people walk. */
function drawPath(ctx: Ctx): void {
  for (const rut of [-44, 38])
    for (let x = 100; x < 800; x += 10) {
      // The wave is rounded before it is doubled, so the rut shifts in steps of 2 pixels, by at
      // most 4. With x = 100 and rut = -44 the sine is about 1, the shift is 4 and y is 240.
      const y = 280 + rut + Math.round(2 * Math.sin(x / 60 + rut)) * 2;
      ctx.fillStyle = 'rgba(27,21,18,0.45)';
      ctx.fillRect(x, y, 10, 6);
      ctx.fillStyle = 'rgba(222,190,146,0.4)';
      ctx.fillRect(x, y + 6, 10, 2);
    }
  ctx.fillStyle = 'rgba(243,226,196,0.7)';
  // The remainder is 0, 1 or 2, so the dashes stand at 279, 281 or 283 and look trodden rather
  // than ruled: x = 140 gives 283, x = 162 gives 279, x = 184 gives 281.
  for (let x = 140; x <= 756; x += 22) ctx.fillRect(x, 279 + ((x * 7) % 3) * 2, 8, 2);
}

/** A circle of breath: bristles that part where the brush left the paper. */
function drawBreath(ctx: Ctx, x: number, y: number, radius: number, turn: number): void {
  ctx.lineCap = 'round';
  for (let i = -2; i <= 2; i++) {
    // Five arcs, 3 pixels apart, share one gap around the angle `turn`. The middle one starts
    // nearest to it, the outer ones later, and the far end draws back by 0.05 radians more from
    // one arc to the next, which frays the gap.
    const open = 0.14 + 0.07 * Math.abs(i);
    ctx.strokeStyle = i === 2 ? 'rgba(185,198,211,0.9)' : PALE;
    ctx.lineWidth = 3.4;
    ctx.beginPath();
    ctx.arc(x, y, radius + 3 * i, turn + open, turn + 2 * Math.PI - 0.05 * (i + 3));
    ctx.stroke();
  }
}

function drawFallingWater(ctx: Ctx, clock: number): void {
  ctx.fillStyle = 'rgba(235,242,244,0.4)';
  for (let i = 0; i < 26; i++) {
    // A streak falls at 210, 250, 290 or 330 pixels a second and starts again after 430. It starts
    // at -50, and as the longest is 42 pixels, it is still wholly above y = 0 when it jumps back.
    // With i = 1 and clock = 1: 97 + 250 - 50 = 297, drawn at 298.
    const y = ((i * 97 + clock * (210 + 40 * (i % 4))) % 430) - 50;
    ctx.fillRect(356 + ((i * 53) % 180), Math.round(y / 2) * 2, 2, 26 + 8 * (i % 3));
  }
}

/**
 * Paints one frame from back to front: the place, the scenery, the gold ring with `near`, then in
 * most kinds the mover on top. The places agree at p = 0.5: `along` is 140 + 310 = 450, the hawk
 * is at 150 + 300 = 450, and the breath has a radius of 45 + 55 = 100, each time where its gold
 * ring is. The last branch takes whatever kind the others did not, which is now `escape`.
 */
export function drawTimingScene(ctx: Ctx, kind: TimingKind, place: Loaded, { p, phase, near, clock }: Movement): void {
  drawPlace(ctx, place, PLACE_TOP[kind]);
  const along = 140 + 620 * p;
  if (kind === 'target') {
    lay(ctx, stallTarget, 450, 215, { at: [75, 71] });
    drawGoldRing(ctx, 450, 215, 65, near);
    lay(ctx, ropeRing, along, 215);
  } else if (kind === 'hawk') {
    drawGoldRing(ctx, 450, 180, 58, near);
    // Six positions a second in the order up, held, down, held. At phase 0.5 the count is 3, which
    // picks the held wing again. A negative phase would find no picture.
    const beat = HAWK[[0, 1, 2, 1][Math.floor(phase * 6) % 4]!]!;
    lay(ctx, beat, 150 + 600 * p, 180 + 15 * Math.sin(3 * phase), { flip: phase > 1.5, at: [68, 62] });
  } else if (kind === 'breath') {
    drawFallingWater(ctx, clock);
    drawGoldRing(ctx, 450, 215, 100, near);
    drawBreath(ctx, 450, 215, 45 + 110 * p, -1.1);
    ctx.fillStyle = DARK;
    // Two crossed dark bars make a square with its corners notched; the lighter square on top
    // leaves an edge of 2 pixels. It lights up once `near` passes 0.8.
    ctx.fillRect(439, 206, 22, 18);
    ctx.fillRect(441, 204, 18, 22);
    ctx.fillStyle = near > 0.8 ? '#f7dc92' : PALE;
    ctx.fillRect(441, 206, 18, 18);
  } else if (kind === 'rhythm') {
    lay(ctx, drum, 450, 170, { at: [88, 74] });
    // The sticks come down as the beat comes near.
    lay(ctx, stick, 548, 130 + 18 * near, { turn: 2.4 + 0.5 * (1 - near), at: [4, 7] });
    // The mirror of the other stick: both stand 98 pixels from the middle, and 0.74 is about π -
    // 2.4. From near 0 to near 1 each sinks by 18 pixels and turns by half a radian.
    lay(ctx, stick, 352, 130 + 18 * near, { turn: 0.74 - 0.5 * (1 - near), at: [4, 7] });
    drawTrack(ctx);
    drawGoldRing(ctx, 450, 280, 44, near);
    lay(ctx, pulse, along, 280);
  } else {
    drawPath(ctx);
    drawGoldRing(ctx, 450, 280, 44, near);
    // After 1.5 seconds the walker faces left, and the footprints are laid to the right of the
    // walker instead of the left.
    const back = phase > 1.5;
    // The last steps stay in the dust for a while, left and right of the way.
    const strides = Math.floor(along / 52);
    for (let i = 1; i <= 4; i++) {
      // Prints belong to fixed places 52 pixels apart, so they stay put while the walker moves on.
      // At along = 450 strides is 8: on the way out the prints are 8, 7, 6 and 5, at 416 down to
      // 260; on the way back they are 9 to 12, at 468 up to 624.
      const step = strides + (back ? i : 1 - i);
      const x = step * 52;
      // Leaves out prints beyond the ends of the path and those the walker would stand on, such as
      // 468 when along is 450.
      if (x < 140 || x > 760 || Math.abs(x - along) < 30) continue;
      // From 0.47 for the nearest print down to 0.08 for the fourth.
      ctx.globalAlpha = 0.6 - 0.13 * i;
      lay(ctx, sole, x, 280 + (step % 2 ? 15 : -15), { flip: back });
    }
    // Without this the walker, and whatever is painted next on this context, would be as faint as
    // the last print.
    ctx.globalAlpha = 1;
    lay(ctx, sole, along, 280, { flip: back });
  }
}

/** The characters on the stamps. */
export const TIMING_SIGNS: Readonly<Record<TimingKind, string>> = {
  target: '輪',
  hawk: '鷹',
  rhythm: '鼓',
  breath: '息',
  escape: '歩',
};
