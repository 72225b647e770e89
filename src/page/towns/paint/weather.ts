/** What is in the air: petals, fireflies, leaves and snow. */
import type { Season } from '../../../data/world/world-palette';
import { type Fading, softSpot } from '../../kit/soft-spot';
import type { MapView } from '../../kit/view';
import type { TownPicture } from './town-picture';

/**
 * One set of flakes serves both kinds of weather: drawDrift turns the ellipse by `spin`, while
 * drawFireflies reads the same angle as the phase of its flicker. `sway` and `spin` are radians
 * that grow with time.
 */
interface Flake {
  x: number;
  y: number;
  /** 0 far away, 1 near. */
  depth: number;
  sway: number;
  swaySpeed: number;
  spin: number;
  speed: number;
  size: number;
  tone: number;
}

export interface Air {
  flakes: Flake[];
  /** The picture over which they are spread. */
  w: number;
  h: number;
  glow: HTMLCanvasElement;
}

interface Drift {
  colours: readonly [string, string, string];
  fall: number;
  sway: number;
  spin: number;
  alpha: number;
  /** Half-axes against the size. */
  rx: number;
  ry: number;
  hasVein?: boolean;
}

const FLAKES = 90;
/**
 * At this much night or less a summer picture gets nothing in the air, and its flakes stand still.
 */
const FIREFLY_DARKNESS = 0.35;

const DRIFTS: Partial<Record<Season, Drift>> = {
  Spring: {
    colours: ['#f7d0e2', '#efb9d2', '#e59ab8'],
    fall: 1,
    sway: 16,
    spin: 2.2,
    alpha: 0.9,
    rx: 0.7,
    ry: 0.4,
  },
  Autumn: {
    colours: ['#c8621f', '#a8461a', '#d9a441'],
    fall: 0.8,
    sway: 20,
    spin: 2.6,
    alpha: 0.9,
    rx: 0.95,
    ry: 0.4,
    hasVein: true,
  },
  Winter: {
    colours: ['#ffffff', '#e8eef4', '#cfe0ec'],
    fall: 0.6,
    sway: 8,
    spin: 0.6,
    alpha: 0.85,
    rx: 0.5,
    ry: 0.5,
  },
};

const FIREFLY: Fading = [
  [0, 'rgba(200,240,120,0.7)'],
  [1, 'rgba(200,240,120,0)'],
];

/**
 * Nearness sets speed and size together: a far flake has speed 10 and size 2, a near one almost 56
 * and up to 5. The season plays no part here, so the same flakes go on when it changes; `tone` is
 * 0 to 2, an index into the three colours of a Drift.
 */
export function fillAir({ view }: TownPicture): Air {
  const flakes = Array.from({ length: FLAKES }, (): Flake => {
    const depth = Math.random();
    return {
      x: Math.random() * view.w,
      y: Math.random() * view.h,
      depth,
      sway: Math.random() * 2 * Math.PI,
      swaySpeed: 1.4 + Math.random() * 1.6,
      spin: Math.random() * 2 * Math.PI,
      speed: 10 + 46 * depth,
      size: 2 + Math.round(3 * depth),
      tone: Math.floor(Math.random() * 3),
    };
  });
  return { flakes, w: view.w, h: view.h, glow: softSpot(FIREFLY) };
}

/** On the screen; `dt` is 0 while the game is paused. */
export function drawWeather(town: TownPicture, air: Air, dt: number): void {
  // This has to come first, since the drawing below wraps positions against the current view.
  fillPicture(air, town.view);
  if (town.season === 'Summer') {
    if (town.night > FIREFLY_DARKNESS) drawFireflies(town, air, dt);
    return;
  }
  const drift = DRIFTS[town.season];
  if (drift) drawDrift(town, air, drift, dt);
}

/** A window that grew and a phone that was turned are filled at once. */
function fillPicture(air: Air, { w, h }: MapView): void {
  // Positions are stretched in proportion: from 400 to 800 wide, a flake at 100 moves to 200. The
  // old size is needed for the ratio, so it is replaced only after the loop.
  if (air.w === w && air.h === h) return;
  for (const flake of air.flakes) {
    flake.x *= w / air.w;
    flake.y *= h / air.h;
  }
  air.w = w;
  air.h = h;
}

/** Out at one side, in at the other. */
function wrap(value: number, size: number, margin: number): number {
  // With size 100 and margin 6, -7 becomes 105 and 107 becomes -5. It shifts once only, which is
  // enough for steps shorter than the picture.
  if (value < -margin) return value + size + 2 * margin;
  return value > size + margin ? value - size - 2 * margin : value;
}

function drawDrift({ ctx, view }: TownPicture, { flakes }: Air, drift: Drift, dt: number): void {
  ctx.globalAlpha = drift.alpha;
  for (const flake of flakes) {
    flake.y += flake.speed * drift.fall * dt;
    flake.sway += flake.swaySpeed * dt;
    flake.spin += drift.spin * dt;
    // The sine is a sideways speed, not an offset, and near flakes swing wider: the factor runs
    // from 0.4 far away to 1.4 near.
    flake.x += Math.sin(flake.sway) * drift.sway * (0.4 + flake.depth) * dt;
    flake.x = wrap(flake.x, view.w, 6);
    // The margin of 6 is more than the largest half-axis, 0.95 * 5 = 4.75, so a flake leaves and
    // returns out of sight. A new random x keeps it from falling down the same column again.
    if (flake.y > view.h + 6) {
      flake.y = -6;
      flake.x = Math.random() * view.w;
    }
    const { x, y, size, spin } = flake;
    ctx.fillStyle = drift.colours[flake.tone]!;
    ctx.beginPath();
    ctx.ellipse(x, y, drift.rx * size, drift.ry * size, spin, 0, 2 * Math.PI);
    ctx.fill();
    if (!drift.hasVein) continue;
    const half = 0.4 * size;
    ctx.strokeStyle = 'rgba(60,30,10,0.5)';
    ctx.lineWidth = 1;
    ctx.beginPath();
    ctx.moveTo(x + Math.sin(spin) * half, y - Math.cos(spin) * half);
    ctx.lineTo(x - Math.sin(spin) * half, y + Math.cos(spin) * half);
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

function drawFireflies({ ctx, view, night }: TownPicture, { flakes, glow }: Air, dt: number): void {
  // Light is added to what is already painted. Both this mode and the alpha are put back at the
  // end, because the context is shared.
  ctx.globalCompositeOperation = 'lighter';
  // Every second flake is enough: 45 fireflies out of 90.
  for (let i = 0; i < flakes.length; i += 2) {
    const flake = flakes[i]!;
    const { depth } = flake;
    flake.sway += flake.swaySpeed * dt;
    flake.spin += 1.3 * dt;
    flake.x = wrap(flake.x + Math.sin(flake.sway) * 10 * dt, view.w, 6);
    flake.y = wrap(flake.y + Math.cos(0.7 * flake.sway + 3 * depth) * 8 * dt, view.h, 6);
    // A firefly never drops below 0.3 of its light, and the night counts in full from 0.5 on. At
    // night 0.4 it swings between 0.3 * 0.8 = 0.24 and 0.8.
    const brightness = (0.3 + 0.7 * Math.max(0, Math.sin(flake.spin + 6 * depth))) * Math.min(1, 2 * night);
    const radius = 4 + 3 * depth;
    ctx.globalAlpha = brightness;
    ctx.drawImage(glow, flake.x - radius, flake.y - radius, 2 * radius, 2 * radius);
    ctx.globalAlpha = 0.9 * brightness;
    ctx.fillStyle = '#e8ffaa';
    ctx.fillRect(flake.x - 1, flake.y - 1, 2, 2);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
