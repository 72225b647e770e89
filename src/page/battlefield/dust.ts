/** What feet and falling bodies raise from a field: dust, or snow in winter. */
import { type Fading, softSpot } from '../kit/soft-spot';

interface Puff {
  x: number;
  y: number;
  /** Seconds. */
  age: number;
  /** Pixels, when it has spread. */
  size: number;
  drift: number;
}

const LASTS = 1.1;
/** A fight in full swing raises no more. */
const THICKEST = 90;

const DUST: Fading = [
  [0, 'rgba(222,200,152,0.6)'],
  [0.5, 'rgba(208,184,138,0.3)'],
  [1, 'rgba(200,176,130,0)'],
];
const SNOW: Fading = [
  [0, 'rgba(248,250,252,0.75)'],
  [0.5, 'rgba(236,242,246,0.36)'],
  [1, 'rgba(230,238,244,0)'],
];

export function raiseDust(puffs: Puff[], x: number, y: number, size: number): void {
  if (puffs.length >= THICKEST) return;
  puffs.push({ x: x + 14 * (Math.random() - 0.5), y, age: 0, size, drift: 16 * Math.random() });
}

export function drawDust(ctx: CanvasRenderingContext2D, puffs: Puff[], dt: number, isSnow: boolean): Puff[] {
  const spot = softSpot(isSnow ? SNOW : DUST);
  for (const puff of puffs) {
    puff.age += dt;
    const spent = puff.age / LASTS;
    if (spent >= 1) continue;
    const radius = puff.size * (0.45 + 0.55 * spent);
    ctx.globalAlpha = 0.8 * (1 - spent);
    const [x, y] = [puff.x + puff.drift * spent, puff.y - 9 * spent];
    ctx.drawImage(spot, x - radius, y - 0.5 * radius, 2 * radius, radius);
  }
  ctx.globalAlpha = 1;
  return puffs.filter(({ age }) => age < LASTS);
}

export type Dust = Puff[];
