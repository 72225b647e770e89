/** A stall at a fair: rings of rope fly at a target of straw, and hang there or lie in the dust. */
import { lay, oval, type Thing } from './cut-out';
import { type Deed, ease, FAIR, type MovementLook } from './movement';
import { drawGoldRing } from './picture-frame';

/**
 * Draws the ring toss: a target, the ring about to be thrown and every ring thrown so far. Nothing
 * about a flight is stored; each thrown ring is placed afresh in every frame from its position,
 * score and age. A score above `FAIR` ends on the target, any other on the ground.
 */
type Ctx = CanvasRenderingContext2D;

const STRAW = '#cfa65c';

/** A disc of coiled straw on two legs of bamboo, as at a fair. */
const stallTarget: Thing = {
  w: 150,
  h: 276,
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
    // The wider dark stroke below leaves an edge of 2 on both sides of the rope.
    c.line('#1b1512', 17, oval(58, 58, 49));
    c.line('#efe0b6', 13, oval(58, 58, 49));
    // Twenty-two strands spaced evenly round the circle; each ends 0.17 radians further on than it
    // began, which makes the twist.
    for (let i = 0; i < 22; i++) {
      const [a, b] = [(i * Math.PI) / 11, (i * Math.PI) / 11 + 0.17];
      const at = (angle: number, r: number) => `${58 + Math.cos(angle) * r} ${58 + Math.sin(angle) * r}`;
      c.line('#a3814a', 2.6, `M${at(a, 43)}L${at(b, 55)}`);
    }
    c.line('#b23c27', 13, 'M50 9.6a49 49 0 0 1 16 0');
  },
};

/** As it is seen at the stall, some paces away. */
const farRing: Thing = { ...ropeRing, grow: 0.62 };

const HEIGHT = 215;
const GROUND = 402;
const FLIGHT_S = 0.42;
/**
 * Maps 0 to 1 onto 140 to 760, so 0.5 is 450, the middle of the target.
 */
const along = (p: number): number => 140 + 620 * p;

function drawTossed(ctx: Ctx, { p, score, age }: Deed, index: number): void {
  const from = along(p);
  const hangs = score > FAIR;
  const flown = Math.min(1, age / FLIGHT_S);
  // A hanging ring keeps 35% of its distance from the middle: thrown at 512, it ends near 472. A
  // miss drifts 46 outwards, away from the target.
  const x = hangs ? from + (450 + (from - 450) * 0.35 - from) * flown : from + (from < 450 ? -46 : 46) * flown;
  // The index spreads the rings so that they do not cover one another: the first hangs at 199, the
  // sixth at 239.
  const end = hangs ? HEIGHT + 8 * (index - 2) : GROUND - 7 * (index % 3);
  // The sine lifts the path by 90 halfway and is nil at both ends, so the ring starts at `HEIGHT`
  // and arrives at `end`.
  const y = HEIGHT + (end - HEIGHT) * flown ** 2 - 90 * Math.sin(Math.PI * flown);
  const lies = !hangs && flown === 1;
  // The swing shrinks to nothing at 1.6 seconds, so it stops without a jump.
  const swing = hangs && age < 1.6 ? 0.4 * Math.sin(age * 14) * (1.6 - age) : 0;
  ctx.save();
  ctx.translate(x, y);
  if (lies) ctx.scale(1, 0.36);
  lay(ctx, flown < 0.5 ? ropeRing : farRing, 0, 0, { turn: hangs ? swing : 2 * ease(age, FLIGHT_S) });
  ctx.restore();
}

export const RING_TOSS: MovementLook = {
  sign: '輪',
  place: 'scene-bg/festival-lane.png',
  top: 110,
  deed: 'Toss',
  gesture: 'flick',
  opening: 'Six rings, and a target that stands still. On the picture, a flick of the finger throws them.',
  sounds: ['straw', 'clatter'],
  draw(ctx, { p, near, deeds, isHeld }) {
    // The anchor is the centre of the disc, not of the whole stand, so the gold ring of radius 65
    // falls on its rim.
    lay(ctx, stallTarget, 450, HEIGHT, { at: [75, 71] });
    drawGoldRing(ctx, 450, HEIGHT, 65, near);
    for (const [i, deed] of deeds.entries()) drawTossed(ctx, deed, i);
    lay(ctx, ropeRing, along(p), HEIGHT + (isHeld ? 12 : 0));
  },
};
