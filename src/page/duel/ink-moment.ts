/** The blow that decides, as a print: two shapes of ink before a great sun, and the stroke between them. */
import { atFeet, type Body, drawBodyPicture, facing, heightInLeap } from './body';
import { lineY } from './tells';
import { type Garb, shapeOf } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

/** Seconds for which nothing else is seen, and until the land is back. */
const HOLD_S = 0.46;
const GONE_S = 0.72;

const INKS = {
  /** A foe struck down or beaten. */
  blow: { paper: '#e7dcc3', sun: '#c1362f', ground: '#cfc1a2', shape: '#17120e', stroke: '#fffaf0' },
  /** The player himself. */
  fall: { paper: '#1b1512', sun: '#a8231f', ground: '#0e0b09', shape: '#e7dcc3', stroke: '#e04a3a' },
  /** A life taken from somebody who knelt. */
  death: { paper: '#a8231f', sun: '#e7dcc3', ground: '#8a1a18', shape: '#17120e', stroke: '#fffaf0' },
} as const;

export interface InkMoment {
  kind: keyof typeof INKS;
  /** True seconds since the blow; past `GONE_S` there is none. */
  age: number;
  /** Height of the stroke. */
  y: number;
  x: number;
  dir: 1 | -1;
  /** Who is struck, still as he stood. */
  struck: Body | undefined;
  garb: Garb | undefined;
}

export const createInkMoment = (): InkMoment => ({
  kind: 'blow',
  age: GONE_S,
  y: 0,
  x: 0,
  dir: 1,
  struck: undefined,
  garb: undefined,
});

export function beginInkMoment(moment: InkMoment, kind: InkMoment['kind'], by: Body, of: Body): void {
  // Whoever is drawn by hand has no shape of his own.
  if (!by.garb || !of.garb) return;
  moment.kind = kind;
  moment.age = 0;
  moment.x = of.feet.x;
  moment.y = lineY(of, by.fighter.line);
  moment.dir = by.fighter.dir;
  moment.struck = of;
  moment.garb = of.garb;
}

export const isInkMoment = ({ age }: InkMoment): boolean => age < GONE_S;
/** The words over the picture wait until it is gone. */
export const isInkWhole = ({ age }: InkMoment): boolean => age < HOLD_S;

const SUN_RADIUS = 168;
/** Wider than anything that can be seen. */
const FAR = 3000;

/** Over the finished scene, in its own pixels. `paintCut` draws a foe that is no longer whole. */
export function drawInkMoment(
  ctx: Ctx,
  moment: InkMoment,
  far: Body,
  near: Body,
  clock: number,
  paintCut: ((colour: string) => void) | undefined,
): void {
  const { kind, age, x, y, dir } = moment;
  const inks = INKS[kind];
  const alpha = Math.min(1, (GONE_S - age) / (GONE_S - HOLD_S));
  const ground = Math.max(far.feet.y, near.feet.y);
  const middle = (far.feet.x + near.feet.x) / 2;

  ctx.globalAlpha = alpha;
  ctx.fillStyle = inks.paper;
  ctx.fillRect(middle - FAR, ground - FAR, 2 * FAR, 2 * FAR);
  ctx.fillStyle = inks.sun;
  ctx.beginPath();
  ctx.arc(middle + 30 * dir, ground - 190, SUN_RADIUS, 0, 2 * Math.PI);
  ctx.fill();
  ctx.fillStyle = inks.ground;
  ctx.fillRect(middle - FAR, ground - 16, 2 * FAR, FAR);

  for (let n = 0; n < 2; n++) {
    const body = n ? near : far;
    const { fighter, feet } = body;
    atFeet(ctx, feet, facing(body), heightInLeap(body), () => {
      if (paintCut && !fighter.isPlayer) paintCut(inks.shape);
      else if (body === moment.struck && moment.garb) {
        const { garb } = moment;
        ctx.transform(1, 0, 0.12, 1, 0, 0);
        ctx.drawImage(shapeOf(garb, inks.shape), garb.x, garb.y, garb.w, garb.h);
      } else drawBodyPicture(ctx, body, clock, inks.shape);
    });
  }

  // The stroke is there at once and runs dry from behind.
  const drawn = Math.min(1, age / 0.07);
  const dried = Math.min(1, Math.max(0, (age - 0.12) / 0.3));
  const from = x - dir * (330 - 560 * dried);
  const to = x - dir * (330 - 660 * drawn);
  if ((to - from) * dir > 4) {
    ctx.fillStyle = inks.stroke;
    ctx.beginPath();
    ctx.moveTo(from, y - 0.16 * (from - x) * dir);
    ctx.quadraticCurveTo(x, y - 8, to, y - 0.16 * (to - x) * dir);
    ctx.quadraticCurveTo(x, y + 8, from, y - 0.16 * (from - x) * dir);
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}
