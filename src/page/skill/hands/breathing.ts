/** Sitting under the falls: with every breath that is let go in time, one more of the thoughts goes with it. */
import { type Deed, ease, FAIR, type MovementLook } from './movement';
import { DARK, drawGoldRing, PALE } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

const CENTRE = [450, 215] as const;
const THOUGHTS = 30;

/** A circle of breath: bristles that part where the brush left the paper. */
function drawBreath(ctx: Ctx, x: number, y: number, radius: number, turn: number): void {
  ctx.lineCap = 'round';
  for (let i = -2; i <= 2; i++) {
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
    const y = ((i * 97 + clock * (210 + 40 * (i % 4))) % 430) - 50;
    ctx.fillRect(356 + ((i * 53) % 180), Math.round(y / 2) * 2, 2, 26 + 8 * (i % 3));
  }
}

/** Each circles the head on a way of its own, and is gone with the breath that has settled it. */
function drawThoughts(ctx: Ctx, settled: number, clock: number): void {
  const [x, y] = CENTRE;
  const left = THOUGHTS * (1 - settled);
  ctx.lineWidth = 3;
  for (let i = 0; i < left; i++) {
    const way = i * 2.4 + clock * (0.5 + (i % 5) / 6) * (i % 2 ? 1 : -1);
    const far = 190 + 34 * (i % 7) + 18 * Math.sin(clock * 3 + i);
    const [tx, ty] = [x + Math.cos(way) * far, y + Math.sin(way) * far * 0.52];
    const turn = clock * 5 + i;
    ctx.strokeStyle = i % 4 ? 'rgba(243,234,214,0.75)' : 'rgba(217,96,74,0.9)';
    ctx.beginPath();
    ctx.moveTo(tx, ty);
    ctx.quadraticCurveTo(tx + 12 * Math.cos(turn), ty + 12 * Math.sin(turn), tx + 16, ty + 6 * Math.sin(turn * 1.3));
    ctx.stroke();
  }
}

/** It goes out from the middle, far when it was let go in time. */
function drawMist(ctx: Ctx, { score, age }: Deed): void {
  if (age > 2) return;
  const [x, y] = CENTRE;
  const spread = ease(age, 2);
  const reach = 60 + (score > FAIR ? 300 : 60) * spread;
  for (let i = 0; i < 22; i++) {
    const way = i * 2.4;
    const far = reach * (0.55 + (i % 5) / 10);
    const size = 10 + 30 * spread + 4 * (i % 3);
    ctx.fillStyle = `rgba(226,234,236,${(0.2 * (1 - spread)).toFixed(3)})`;
    ctx.beginPath();
    ctx.ellipse(x + Math.cos(way) * far, y + Math.sin(way) * far * 0.6, size * 1.6, size, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
}

export const BREATHING: MovementLook = {
  sign: '息',
  place: 'scene-bg/waterfall-gorge.png',
  top: 190,
  deed: 'Exhale',
  gesture: 'release',
  opening: 'The mind is full of gnats. On the picture, hold the breath and let it go.',
  sounds: ['breath', 'gasp'],
  draw(ctx, { p, near, clock, isHeld, deeds }) {
    const [x, y] = CENTRE;
    drawFallingWater(ctx, clock);
    drawThoughts(ctx, deeds.reduce((sum, { score }) => sum + score, 0) / 6, clock);
    for (const deed of deeds) drawMist(ctx, deed);
    drawGoldRing(ctx, x, y, 100, near);
    drawBreath(ctx, x, y, 45 + 110 * p, -1.1);
    const half = isHeld ? 13 : 9;
    ctx.fillStyle = DARK;
    ctx.fillRect(x - half - 2, y - half, 2 * half + 4, 2 * half);
    ctx.fillRect(x - half, y - half - 2, 2 * half, 2 * half + 4);
    ctx.fillStyle = near > 0.8 ? '#f7dc92' : PALE;
    ctx.fillRect(x - half, y - half, 2 * half, 2 * half);
  },
};
