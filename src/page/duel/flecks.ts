/** What flies about in a duel: sparks, dust and blood, and the stains that stay. Nothing is made while it flies. */
import type { ArenaLayout, ArenaSurface } from '../../data/combat/duel-arenas';
import { arenaDepthScale } from '../../rules/combat/arena-projection';

type Ctx = CanvasRenderingContext2D;

/**
 * The size of the whole pool: flecks alive and spare always add up to this.
 */
const MOST_FLECKS = 420;
/**
 * Stains are not removed again here, so this bounds both their list and the cost of drawing them.
 */
const MOST_STAINS = 110;
/** Drops slower than this fall through the line of the ground: they come from a body that lies on it. */
const FALLING = 40;
/**
 * Pixels per second squared, added to `vy`; y grows downwards, so an upward throw has a negative
 * speed.
 */
const GRAVITY = { spark: 420, dust: 160, blood: 560 } as const;

type Kind = keyof typeof GRAVITY;

/**
 * Flecks are used again and again. A new field must also be set in `add`, or it would carry over
 * the value of an earlier flight.
 */
interface Fleck {
  kind: Kind;
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Where the ground lies under it. */
  ground: number;
  age: number;
  life: number;
  size: number;
  colour: string;
}

interface Stain {
  x: number;
  y: number;
  size: number;
  colour: string;
}

const SPARKS = ['#c9a227', '#f2f5fa'] as const;
const FRESH = ['#e04a3a', '#c1362f', '#6e150f'] as const;
const DROPS = ['#c1362f', '#7d1913'] as const;
const DRIED = ['#6e150f', '#5a1712'] as const;
/** Flies from the clothes where no blood may. */
const CHALK = ['#e2d8c2', '#b7a988'] as const;
const AIR = ['rgba(232,224,208,0.5)', 'rgba(200,204,212,0.38)'] as const;

/** What feet throw up. */
const GROUNDS: Readonly<Record<ArenaSurface, readonly [string, string]>> = {
  polished: ['#d9c39a', '#b99a6a'],
  stone: ['#c9c5b6', '#9a978a'],
  earth: ['#d8bf92', '#a98a5c'],
  moss: ['#8fa860', '#5c7740'],
  water: ['#e6f1f2', '#a9cdd4'],
  gravel: ['#e0d4b8', '#b3a588'],
  litter: ['#b98a4c', '#7a5a34'],
  rubble: ['#b9b7b4', '#85848a'],
  wetsand: ['#e4d2a8', '#cfe2e2'],
  wetstone: ['#9fb4d8', '#5f76a6'],
};

export interface Flecks {
  /**
   * A fleck is in `alive` or in `spare`, not in both; `add` and `moveFlecks` are what carries it
   * across.
   */
  readonly alive: Fleck[];
  readonly spare: Fleck[];
  readonly stains: Stain[];
  readonly layout: ArenaLayout;
  /** A spar with wooden swords, or somebody young: dust flies instead of blood, and nothing stays on the ground. */
  readonly isBloodless: boolean;
}

export const createFlecks = (layout: ArenaLayout, isBloodless: boolean): Flecks => ({
  alive: [],
  spare: Array.from({ length: MOST_FLECKS }, () => ({
    kind: 'dust' as const,
    x: 0,
    y: 0,
    vx: 0,
    vy: 0,
    ground: 0,
    age: 0,
    life: 0,
    size: 1,
    colour: '',
  })),
  stains: [],
  layout,
  isBloodless,
});

/**
 * Takes a fleck from the pool and overwrites every field. With the pool empty the new fleck is
 * silently left out and those in flight stay. The endless default for `ground` suits sparks and
 * dust, which do not land.
 */
function add(
  { alive, spare }: Flecks,
  kind: Kind,
  x: number,
  y: number,
  vx: number,
  vy: number,
  life: number,
  size: number,
  colour: string,
  ground = Number.POSITIVE_INFINITY,
): void {
  const fleck = spare.pop();
  if (!fleck) return;
  fleck.kind = kind;
  fleck.x = x;
  fleck.y = y;
  fleck.vx = vx;
  fleck.vy = vy;
  fleck.ground = ground;
  fleck.age = 0;
  fleck.life = life;
  fleck.size = size;
  fleck.colour = colour;
  alive.push(fleck);
}

const r = Math.random;
/**
 * Spread evenly about the middle: `around(100, 26)` gives 87 up to 113.
 */
const around = (middle: number, width: number): number => middle + width * (r() - 0.5);
/**
 * 1, 2 or 3, equally likely.
 */
const dropSize = (): number => 1 + Math.floor(3 * r());

/**
 * Thirty sparks in all directions at 90 to 390 pixels a second; the 60 taken from `vy` lifts the
 * whole burst a little.
 */
export function emitSparks(flecks: Flecks, x: number, y: number): void {
  for (let n = 0; n < 30; n++) {
    const angle = 2 * Math.PI * r();
    const speed = 90 + 300 * r();
    const colour = SPARKS[r() < 0.5 ? 0 : 1];
    const size = r() < 0.45 ? 2 : 1;
    add(flecks, 'spark', x, y, Math.cos(angle) * speed, Math.sin(angle) * speed - 60, 0.3 + 0.28 * r(), size, colour);
  }
}

/** The air that a blade has cut, blown in `direction`. */
export function emitDust(flecks: Flecks, x: number, y: number, direction: number): void {
  for (let n = 0; n < 10; n++) {
    const vx = direction * (120 + 220 * r());
    // Of the kind `spark`, so that it is drawn as a streak; dust would be a fading square.
    add(flecks, 'spark', x, around(y, 26), vx, around(0, 60), 0.16 + 0.16 * r(), 1, AIR[r() < 0.5 ? 0 : 1]);
  }
}

/** What a foot or a falling body throws up from this ground. */
export function emitGround(flecks: Flecks, x: number, y: number, direction: number, count: number): void {
  const colours = GROUNDS[flecks.layout.surface];
  for (let n = 0; n < count; n++) {
    const vx = direction * (20 + 120 * r()) + around(0, 60);
    const size = r() < 0.5 ? 2 : 1;
    // The two ground colours take turns, while place, speed and life are drawn by lot.
    add(flecks, 'dust', around(x, 34), y + 2 - 4 * r(), vx, -20 - 70 * r(), 0.3 + 0.4 * r(), size, colours[n % 2]!);
  }
}

/** Thrown from somebody who faces in `direction`, away from whoever struck. */
export function emitBloodDrops(
  flecks: Flecks,
  x: number,
  y: number,
  direction: number,
  ground: number,
  count = 16,
): void {
  const { isBloodless } = flecks;
  const colours = isBloodless ? CHALK : DROPS;
  // Bloodless bouts throw half as many: 8 chalk flecks for the usual 16.
  for (let n = isBloodless ? Math.round(count / 2) : count; n > 0; n--) {
    const vx = -direction * (30 + 175 * r());
    const colour = colours[r() < 0.6 ? 0 : 1];
    add(flecks, 'blood', around(x, 6), around(y, 12), vx, -40 - 135 * r(), 0.6 + 0.6 * r(), dropSize(), colour, ground);
  }
}

/**
 * The second draw is made only if the first fails, so the three colours come at 50, 27.5 and 22.5
 * percent.
 */
const freshBlood = (): string => (r() < 0.5 ? FRESH[0] : r() < 0.55 ? FRESH[1] : FRESH[2]);

/**
 * Heavier than `emitBloodDrops`. About half the drops keep only 0.35 of their speed, 100 becoming
 * 35, so the cloud has a near and a far part. A bloodless bout changes the colours here but not
 * the count.
 */
export function emitBloodBurst(
  flecks: Flecks,
  x: number,
  y: number,
  direction: number,
  ground: number,
  count: number,
): void {
  for (let n = 0; n < count; n++) {
    const vx = -direction * (40 + 270 * r()) * (r() < 0.5 ? 1 : 0.35);
    const colour = flecks.isBloodless ? CHALK[r() < 0.6 ? 0 : 1] : freshBlood();
    add(
      flecks,
      'blood',
      around(x, 12),
      around(y, 18),
      vx,
      -70 - 210 * r(),
      0.7 + 0.9 * r(),
      dropSize(),
      colour,
      ground,
    );
  }
}

/** `slant` is that of the cut, in radians. */
export function emitNeckSpray(
  flecks: Flecks,
  x: number,
  y: number,
  direction: number,
  strength: number,
  ground: number,
  slant: number,
): void {
  if (flecks.isBloodless) return;
  // From 15 drops at strength 0 to 45 at strength 1.
  const count = Math.round(30 * (0.5 + strength));
  // A unit vector along the spray. Slant 0 gives (0, -1), straight up; a positive slant leans it
  // towards `direction`.
  const [bx, by] = [Math.sin(slant) * direction, -Math.cos(slant)];
  for (let n = 0; n < count; n++) {
    // Up to half a radian to either side; the two lines below rotate the vector by it and then add
    // some scatter.
    const turn = r() - 0.5;
    const speed = (240 + 320 * r()) * (0.55 + 0.7 * strength);
    const vx = (bx * Math.cos(turn) - by * Math.sin(turn)) * speed + around(0, 46);
    const vy = (bx * Math.sin(turn) + by * Math.cos(turn)) * speed - 30 - 40 * r();
    // The first 55 percent share one colour: 25 drops of 45. The others are split between the two
    // darker ones.
    const colour = n < 0.55 * count ? FRESH[0] : FRESH[r() < 0.5 ? 1 : 2];
    add(flecks, 'blood', around(x, 8), around(y, 6), vx, vy, 0.8 + r(), dropSize(), colour, ground);
  }
}

/** A drop that reaches the ground may stay there. */
function land({ stains, layout, isBloodless }: Flecks, { x, ground, size }: Fleck): void {
  if (isBloodless || stains.length >= MOST_STAINS || r() >= 0.75) return;
  const scale = arenaDepthScale(layout, ground);
  stains.push({
    x: Math.round(x),
    y: Math.round(ground + 2 + around(0, 5 * scale)),
    size: Math.max(1, Math.round((size + (r() < 0.3 ? 1 : 0)) * scale)),
    colour: DRIED[r() < 0.5 ? 0 : 1],
  });
}

/**
 * Moves every fleck one step and takes out those that have landed or outlived their time. A `dt`
 * of 0, as in a pause, leaves all of it standing.
 */
export function moveFlecks(flecks: Flecks, dt: number): void {
  if (dt <= 0) return;
  const { alive, spare } = flecks;
  // Runs backwards because a removed fleck is replaced by the last one. That one has had its step
  // already, so none is skipped or moved twice.
  for (let i = alive.length - 1; i >= 0; i--) {
    const fleck = alive[i]!;
    fleck.age += dt;
    fleck.x += fleck.vx * dt;
    fleck.y += fleck.vy * dt;
    fleck.vy += GRAVITY[fleck.kind] * dt;
    const landed = fleck.kind === 'blood' && fleck.vy > FALLING && fleck.y >= fleck.ground + 2;
    // Has to come before the fleck goes back to the pool, since the stain is made from its fields.
    if (landed) land(flecks, fleck);
    if (!landed && fleck.age < fleck.life) continue;
    alive[i] = alive[alive.length - 1]!;
    alive.pop();
    spare.push(fleck);
  }
}

/**
 * Wider than high, as if lying flat: size 3 is painted 4 by 2, size 1 as 2 by 1.
 */
export function drawStains(ctx: Ctx, { stains }: Flecks): void {
  for (const { x, y, size, colour } of stains) {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, size + 1, Math.max(1, size - 1));
  }
}

/** Seconds of flight that are seen at once, as a short streak. */
const STREAK_S = 0.022;

export function drawFlecks(ctx: Ctx, { alive }: Flecks): void {
  for (const { kind, x, y, vx, vy, size, colour, age, life } of alive) {
    ctx.fillStyle = colour;
    if (kind === 'dust') {
      // Fades evenly to nothing over its life. The alpha is set back to 1 at once, because the
      // other kinds and later drawing count on it.
      ctx.globalAlpha = 1 - age / life;
      ctx.fillRect(Math.round(x), Math.round(y), size, size);
      ctx.globalAlpha = 1;
      continue;
    }
    // As many squares as the streak needs to look closed, from 1 to 6. At 100 pixels a second and
    // size 2 that is 2.2 / 2, rounded up to 2; at 390 and size 1 it would be 9, cut to 6.
    const marks = Math.max(1, Math.min(6, Math.ceil((Math.hypot(vx, vy) * STREAK_S) / size)));
    for (let mark = 0; mark < marks; mark++) {
      // The first mark sits on the fleck itself, the others trail behind along its speed: with two
      // marks, 0 and 0.011 s back.
      const back = (mark / marks) * STREAK_S;
      ctx.fillRect(Math.round(x - vx * back), Math.round(y - vy * back), size, size);
    }
  }
}
