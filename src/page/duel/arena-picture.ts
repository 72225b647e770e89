/** The painted arena: its land in the light of the hour, and how fighters stand on it. */
import { type ArenaId, type ArenaLayout, DUEL_ARENAS } from '../../data/combat/duel-arenas';
import { DAY_TINT_STOPS } from '../../data/world/world-palette';
import type { SeasonName } from '../../rules/base/calendar';
import { type Footing, isReflectiveSurface } from '../../rules/combat/arena-projection';
import { sampleColorStops } from '../kit/ground-detail';
import { nightFactor } from '../kit/night';
import { type Fading, softSpot } from '../kit/soft-spot';
import { STAGE } from '../stage/size';
import { enlarged, type Lighting } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

/** The land is wider than the stage. */
export const BACKDROP_WIDTH = 1080;

/** A wash over the picture where its light would swallow the fighters. */
const TINTS: Readonly<Partial<Record<ArenaId, readonly [rgb: string, alpha: number]>>> = {
  night: ['150,170,205', 0.2],
  forest: ['170,190,150', 0.17],
};

/** What the air of a place leaves of the colours people wear. */
const AIRS: Readonly<Partial<Record<ArenaId, readonly [colour: string, alpha: number]>>> = {
  night: ['#31406e', 0.3],
  forest: ['#4d6238', 0.14],
  grove: ['#6d8a3c', 0.1],
  dojo: ['#8a5a2c', 0.1],
  shrine: ['#54705c', 0.08],
};

const wash = (ctx: Ctx, colour: string | CanvasGradient, alpha: number, width: number, height: number): void => {
  ctx.globalAlpha = alpha;
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, width, height);
  ctx.globalAlpha = 1;
};

/** The hour is seen where there is a sky; the night street has its own. */
const hasSky = (arena: ArenaId): boolean => arena !== 'dojo' && arena !== 'night';

const SEASON_AIRS: Readonly<Partial<Record<SeasonName, readonly [colour: string, alpha: number]>>> = {
  Autumn: ['#c98a4a', 0.08],
  Winter: ['#c6d6e6', 0.2],
};

/** How much of a land without lamps the dark takes. */
const NIGHT = 0.34;

function layAir(ctx: Ctx, season: SeasonName, dayFraction: number, width: number, height: number): void {
  const air = SEASON_AIRS[season];
  if (air) wash(ctx, air[0], air[1], width, height);
  const { r, g, b, a } = sampleColorStops(DAY_TINT_STOPS, dayFraction);
  wash(ctx, `rgb(${r},${g},${b})`, a, width, height);
  wash(ctx, '#0d1636', NIGHT * nightFactor(dayFraction), width, height);
}

/** People stay a little clearer than the land behind them. */
const CLEARNESS = 0.7;

/** How people look in that place at an hour, given as a part of the day. */
export function lightOn(arena: ArenaId, dayFraction: number): Lighting {
  return (ctx, width, height) => {
    const air = AIRS[arena];
    if (air) wash(ctx, air[0], air[1], width, height);
    if (!hasSky(arena)) return;
    const { r, g, b, a } = sampleColorStops(DAY_TINT_STOPS, dayFraction);
    wash(ctx, `rgb(${r},${g},${b})`, CLEARNESS * a, width, height);
  };
}

/** A thin cover that lets the ground show through; water stays open. */
function laySnow(ctx: Ctx, { horizonY, surface }: ArenaLayout, width: number, height: number): void {
  if (surface === 'water' || surface === 'wetsand') return;
  const [from, to] = [(horizonY / STAGE.height) * height, height];
  const snow = ctx.createLinearGradient(0, from, 0, to);
  snow.addColorStop(0, 'rgba(236,242,247,0)');
  snow.addColorStop(0.25, 'rgba(236,242,247,0.5)');
  snow.addColorStop(1, 'rgba(236,242,247,0.62)');
  wash(ctx, snow, 1, width, height);
}

/** The land with all that lies over it, made once. */
export function paintLand(
  arena: ArenaId,
  picture: HTMLImageElement,
  season: SeasonName,
  dayFraction: number,
): HTMLCanvasElement {
  return enlarged(picture, 2, (ctx, width, height) => {
    const tint = TINTS[arena];
    if (tint) {
      const [rgb, alpha] = tint;
      const fading = ctx.createLinearGradient(0, (200 / STAGE.height) * height, 0, height);
      fading.addColorStop(0, `rgba(${rgb},${alpha})`);
      fading.addColorStop(1, `rgba(${rgb},${0.35 * alpha})`);
      wash(ctx, fading, 1, width, height);
    }
    if (season === 'Winter' && hasSky(arena)) laySnow(ctx, DUEL_ARENAS[arena], width, height);
    if (hasSky(arena)) layAir(ctx, season, dayFraction, width, height);
  });
}

const SHADOW_ON_EARTH: Fading = [
  [0, '#000'],
  [0.56, 'rgba(0,0,0,0.74)'],
  [1, 'rgba(0,0,0,0)'],
];
const SHADOW_ON_GLOSS: Fading = [
  [0, '#000'],
  [0.34, 'rgba(0,0,0,0.45)'],
  [1, 'rgba(0,0,0,0)'],
];

function blob(ctx: Ctx, spot: HTMLCanvasElement, x: number, y: number, rx: number, ry: number, alpha: number): void {
  ctx.globalAlpha = Math.min(1, alpha);
  ctx.drawImage(spot, x - rx, y - ry, 2 * rx, 2 * ry);
}

/** One shadow leans with the light, a smaller and darker one holds the feet to the ground. */
export function drawFighterShadow(
  ctx: Ctx,
  { surface, shadowA, shadowDX }: ArenaLayout,
  { x, y, scale }: Footing,
  radius: number,
): void {
  const gloss = isReflectiveSurface(surface);
  const spot = softSpot(gloss ? SHADOW_ON_GLOSS : SHADOW_ON_EARTH);
  const r = radius * scale;
  const ry = 0.3 * r;
  blob(ctx, spot, x + shadowDX * r * 1.35, y + scale, r * (1 + 0.45 * Math.abs(shadowDX)), ry, 1.15 * shadowA);
  blob(ctx, spot, x, y, 0.58 * r, 0.74 * ry, shadowA * (gloss ? 1 : 1.65));
  ctx.globalAlpha = 1;
}
