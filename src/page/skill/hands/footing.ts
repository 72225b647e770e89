/** Away through wet streets: sure steps leave the lanterns behind, a slip brings them nearer. */
import { loadImage } from '../../kit/image-cache';
import { lay, type Thing } from './cut-out';
import { type Deed, ease, FAIR, type Movement, type MovementLook } from './movement';
import { drawGoldRing } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

/** A sole of woven straw, its toes to the right. */
const sole: Thing = {
  w: 44,
  h: 26,
  cut(c) {
    c.fill('#f3ead6', 'M4 13Q4 3 15 4Q28 0 38 5Q44 13 38 21Q28 26 15 22Q4 23 4 13Z');
    c.line('#a3814a', 2, 'M12 6v14M20 4v18M28 4v18M35 13L22 7M35 13L22 19');
  },
};

/** The ruts of many carts, and between them where people walk. */
function drawPath(ctx: Ctx): void {
  for (const rut of [-44, 38])
    for (let x = 100; x < 800; x += 10) {
      const y = 280 + rut + Math.round(2 * Math.sin(x / 60 + rut)) * 2;
      ctx.fillStyle = 'rgba(27,21,18,0.45)';
      ctx.fillRect(x, y, 10, 6);
      ctx.fillStyle = 'rgba(222,190,146,0.4)';
      ctx.fillRect(x, y + 6, 10, 2);
    }
  ctx.fillStyle = 'rgba(243,226,196,0.7)';
  for (let x = 140; x <= 756; x += 22) ctx.fillRect(x, 279 + ((x * 7) % 3) * 2, 8, 2);
}

/** A paper lantern on a pole, and the hand that carries it is never seen. */
const lantern: Thing = {
  w: 44,
  h: 96,
  cut(c) {
    c.line('#5a4630', 4, 'M8 4L8 92');
    c.line('#5a4630', 3, 'M8 8H28V18');
    c.fill('#3a2a20', 'M18 18h20v5h-20ZM18 60h20v5h-20Z');
    c.fill('#f2b65a', 'M16 23h24q5 18 0 37h-24q-5 -18 0 -37Z');
    c.fill('#fbe3a4', 'M22 28h10q3 13 0 27h-10q-3 -13 0 -27Z');
    c.line('#b8702c', 2, 'M15 32h26M14 41h28M15 50h26');
  },
};

/** How near those behind have come, from 0 to 1. */
const nearness = (deeds: readonly Deed[]): number =>
  deeds.reduce((near, { score, age }) => near + (score > FAIR ? -0.16 * score : 0.12) * ease(age, 0.8), 0.55);

function drawPursuit(ctx: Ctx, deeds: readonly Deed[], clock: number): void {
  const near = nearness(deeds);
  for (const [i, behind] of [0, 74, 132].entries()) {
    const x = 30 + 230 * near - behind;
    const y = 208 + 8 * Math.sin(clock * 7 + i * 2) + 14 * i;
    if (x < -40) continue;
    const glow = ctx.createRadialGradient(x + 6, y, 4, x + 6, y, 110);
    glow.addColorStop(0, 'rgba(255,196,104,0.5)');
    glow.addColorStop(1, 'rgba(255,170,80,0)');
    ctx.fillStyle = glow;
    ctx.fillRect(x - 110, y - 110, 230, 220);
    lay(ctx, lantern, x, y, { turn: 0.08 * Math.sin(clock * 7 + i) });
  }
}

/** The way, the mark on it, and each foot as it comes down. */
function drawSteps(ctx: Ctx, { p, phase, near, deeds }: Movement): void {
  drawGoldRing(ctx, 450, 280, 44, near);
  const along = 140 + 620 * p;
  const back = phase > 1.5;
  // The last steps stay in the dust for a while, left and right of the way.
  const strides = Math.floor(along / 52);
  for (let i = 1; i <= 4; i++) {
    const step = strides + (back ? i : 1 - i);
    const x = step * 52;
    if (x < 140 || x > 760 || Math.abs(x - along) < 30) continue;
    ctx.globalAlpha = 0.6 - 0.13 * i;
    lay(ctx, sole, x, 280 + (step % 2 ? 15 : -15), { flip: back });
  }
  ctx.globalAlpha = 1;
  lay(ctx, sole, along, 280, { flip: back });
  const last = deeds.at(-1);
  if (!last || last.age > 0.6) return;
  // Water from the puddles, far when the foot came down beside the mark.
  const splash = ease(last.age, 0.6);
  ctx.fillStyle = `rgba(190,214,236,${0.9 * (1 - splash)})`;
  for (let i = 0; i < 14; i++) {
    const way = (i / 13) * Math.PI;
    const far = (last.score > FAIR ? 40 : 90) * splash;
    const x = 140 + 620 * last.p + Math.cos(way) * far;
    ctx.fillRect(Math.round(x), Math.round(284 - Math.sin(way) * far * 0.7), 4, 4);
  }
}

export const FOOTING: MovementLook = {
  sign: '歩',
  place: 'duel-bg/night.png',
  top: 196,
  deed: 'Step',
  gesture: 'press',
  opening: 'Lanterns behind you. On the picture, set each foot down with a tap.',
  sounds: ['footfall', 'splash'],
  draw(ctx, movement) {
    drawPath(ctx);
    drawPursuit(ctx, movement.deeds, movement.clock);
    drawSteps(ctx, movement);
  },
};

const HUNTERS = ['bandit', 'bandit2', 'bandit3'] as const;
/** Of a running man, in pixels, and the strides of a second. */
const HUNTER_HEIGHT = 132;
const PACE = 6;

/** By day, with nothing around but stones. */
function drawHunters(ctx: Ctx, deeds: readonly Deed[], clock: number): void {
  const near = nearness(deeds);
  for (const [i, who] of HUNTERS.entries()) {
    const stride = Math.floor(PACE * clock + 0.4 * i) % 2 ? 'a' : 'b';
    const picture = loadImage(`duel/${who}-walk-${stride}.png`);
    if (!picture) continue;
    const w = (HUNTER_HEIGHT * picture.naturalWidth) / picture.naturalHeight;
    ctx.drawImage(picture, 20 + 230 * near - 84 * i - w / 2, 262 - HUNTER_HEIGHT + 10 * i, w, HUNTER_HEIGHT);
  }
}

/** The ground of the mountain pass begins so much lower than that of a street. */
const BELOW_HILLS = 60;

/** The same from those who bar a road. */
export const FLIGHT: MovementLook = {
  ...FOOTING,
  place: 'duel-bg/pass.png',
  top: 200,
  opening: 'They are behind you. On the picture, set each foot down with a tap.',
  sounds: ['footfall', 'footfall'],
  draw(ctx, movement) {
    ctx.save();
    ctx.translate(0, BELOW_HILLS);
    drawPath(ctx);
    drawHunters(ctx, movement.deeds, movement.clock);
    drawSteps(ctx, movement);
    ctx.restore();
  },
};
