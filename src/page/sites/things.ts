/** What stands in a site: things to search, people to free, rocks and trees along the walls. */
import type { SiteKind, SiteMap, SitePoint, SitePointId, WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { isCaveLike, isSiteFloor } from '../../rules/undertakings/site-map';
import { oval } from '../kit/brush';
import { hashCell } from '../kit/hashes';
import { loadImage } from '../kit/image-cache';
import { textFont } from '../kit/lettering';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';
import { pictureHeight, pictureWidth } from '../kit/surface-tint';
import { type Box, type Prop, pictureAt, type SiteLook } from './looks';

type Ctx = CanvasRenderingContext2D;

const MONUMENT: Prop = { path: 'props/monument', box: [55, 65] };
const CHEST: Prop = { path: 'interior/chest-3q', box: [42, 38] };
const TRACKS: Prop = { path: 'wilds/tracks', box: [58, 32] };
const FLOWERS: Prop = { path: 'props/wildflowers', box: [42, 38] };
const ROOTS: Prop = { path: 'wilds/roots', box: [46, 36] };
const MILESTONE: Prop = { path: 'props/milestone', box: [30, 44] };
const STONES: Prop = { path: 'wilds/boundary', box: [52, 44] };

type Things = Readonly<Partial<Record<SitePointId, Prop>>>;

const IN_THE_OPEN: Things = {
  exit: MILESTONE,
  tracks: TRACKS,
  herbs: FLOWERS,
  herbs2: ROOTS,
  survey: STONES,
  cache: CHEST,
  shrine: MONUMENT,
};
const IN_A_CAMP: Things = {
  ...IN_THE_OPEN,
  tracks: { path: 'wilds/orders', box: [48, 30] },
  survey: { path: 'props/guardpost', box: [48, 70] },
};
/** No flower blooms below ground. */
const BELOW_GROUND: Things = {
  ...IN_THE_OPEN,
  herbs: { path: 'props/cavemoss', box: [42, 38] },
  herbs2: { path: 'wilds/ore', box: [52, 30] },
  survey: { path: 'wilds/spring', box: [64, 36] },
};
const CRATES: Prop = { path: 'props/crates', box: [46, 42] };
const FIREWOOD: Prop = { path: 'props/firewood', box: [46, 42] };

const thingsAt = (site: SiteKind): Things =>
  isCaveLike(site) ? BELOW_GROUND : site === 'camp' ? IN_A_CAMP : IN_THE_OPEN;

/** What lies on the ground hides nobody. */
export const isFlat = ({ kind }: SitePoint): boolean => kind === 'tracks';

/** Every picture that the points of a site can need. */
export const pointPictures = (site: SiteKind, look: SiteLook): string[] =>
  [...Object.values(thingsAt(site)), CRATES, FIREWOOD].map(({ path }) => thingPath(path, look));

/** A chest of the house has no picture under snow. */
const thingPath = (path: string, look: SiteLook): string =>
  path === CHEST.path ? `${path}.png` : pictureAt(look, path);

const PAPER_FLAG = '#e9cf8d';
/** Pixels from the middle of the road to the stone that stands beside it. */
const ROADSIDE = 44;
const NAME_FONT = textFont(14, 700);

/** As large as fits in the box, its foot in the middle of the box's lower edge. Answers with its height. */
export function drawFitted(ctx: Ctx, path: string, x: number, foot: number, [w, h]: Box): number {
  const image = loadImage(path);
  if (!image) return 0;
  const scale = Math.min(w / pictureWidth(image), h / pictureHeight(image));
  const [width, height] = [Math.round(pictureWidth(image) * scale), Math.round(pictureHeight(image) * scale)];
  const left = Math.round(x - width / 2);
  ctx.drawImage(reducedPicture(image, width, height, sceneDensity()), left, Math.round(foot - height), width, height);
  return height;
}

interface PointLook {
  done: boolean;
  /** The one that the action would use. */
  inReach: boolean;
  time: number;
}

export function drawSitePoint(
  ctx: Ctx,
  { id, kind, pos }: SitePoint,
  site: SiteKind,
  look: SiteLook,
  shown: PointLook,
): void {
  const { y } = pos;
  const x = kind === 'exit' ? pos.x + ROADSIDE : pos.x;
  const thing = thingsAt(site)[id];
  if (!thing) return;
  ctx.save();
  if (shown.done) ctx.globalAlpha = 0.45;
  const { path, box } = thing;
  const foot = y + 12;
  if (site === 'camp' && (kind === 'survey' || kind === 'cache')) {
    for (const [prop, dx] of [
      [CRATES, -60],
      [FIREWOOD, 60],
    ] as const) {
      oval(ctx, 'rgba(10, 12, 8, 0.34)', x + dx + 3, foot - 1, 22, 6);
      drawFitted(ctx, thingPath(prop.path, look), x + dx, foot, prop.box);
    }
  }
  if (kind !== 'tracks') oval(ctx, 'rgba(10, 12, 8, 0.4)', x + 3, foot - 1, 0.48 * box[0], 7);
  const height = drawFitted(ctx, thingPath(path, look), x, foot, box);
  ctx.restore();
  if (shown.inReach) drawPointer(ctx, x, foot - height - 8, shown.time);
}

/** The thing that the hand would take: a small paper flag that points at it. */
function drawPointer(ctx: Ctx, x: number, y: number, time: number): void {
  const top = Math.round(y - 11 + 1.5 * Math.sin(4 * time));
  for (const [grow, colour] of [
    [2, '#14110f'],
    [0, PAPER_FLAG],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(x - 7 - 1.4 * grow, top - grow);
    ctx.lineTo(x + 7 + 1.4 * grow, top - grow);
    ctx.lineTo(x, top + 9 + 1.6 * grow);
    ctx.fill();
  }
}

const TONGUES = [
  [-7, 13, 0],
  [5, 18, 1.7],
  [-1, 24, 3.1],
] as const;

/** Over the embers of a hearth; `x` and `y` are their middle. */
export function drawFire(ctx: Ctx, { x, y }: Point, time: number): void {
  for (const [grow, colour] of [
    [1, '#8f2f1c'],
    [0.78, '#d8642c'],
    [0.5, '#f2b84a'],
    [0.24, '#fdeeb4'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    for (const [dx, tall, phase] of TONGUES) {
      const height = grow * tall * (1 + 0.16 * Math.sin(9 * time + phase));
      const sway = 2.4 * grow * Math.sin(6 * time + 2 * phase);
      const half = 6 * grow;
      ctx.moveTo(x + dx - half, y);
      ctx.quadraticCurveTo(x + dx - half, y - 0.5 * height, x + dx + sway, y - height);
      ctx.quadraticCurveTo(x + dx + half, y - 0.5 * height, x + dx + half, y);
    }
    ctx.fill();
  }
}

/** Where the light plays on the water round a landing. */
export function ripplePlaces(map: SiteMap): Point[] {
  const places: Point[] = [];
  for (let y = 0; y < map.h; y++) {
    for (let x = 0; x < map.w; x++) {
      const hash = hashCell(x, y);
      const isOpen = [-1, 0, 1].every((dx) => !isSiteFloor(map, x + dx, y) && !isSiteFloor(map, x, y + dx));
      if (isOpen && hash % 3 === 0)
        places.push({ x: x * map.tile + (hash % 37), y: y * map.tile + ((hash >>> 6) % 37) });
    }
  }
  return places;
}

/** Each line of light swells, drifts with the current and is gone again. */
export function drawRipples(ctx: Ctx, places: readonly Point[], time: number): void {
  ctx.fillStyle = '#b8d4cc';
  for (const { x, y } of places) {
    const phase = (0.22 * time + 0.013 * x + 0.037 * y) % 1;
    const swell = Math.sin(Math.PI * phase);
    const wide = 6 + 16 * swell;
    ctx.globalAlpha = 0.34 * swell;
    ctx.fillRect(Math.round(x + 26 * phase - wide / 2), y, wide, 2);
    ctx.fillRect(Math.round(x + 26 * phase - wide / 4 + 5), y + 5, wide / 2, 1);
  }
  ctx.globalAlpha = 1;
}

/** Names of what is near; inked around, to be read on any ground. */
export function drawPointName(ctx: Ctx, name: string, x: number, y: number): void {
  ctx.font = NAME_FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 4;
  ctx.strokeStyle = 'rgba(14, 11, 9, 0.88)';
  ctx.strokeText(name, x, y);
  ctx.fillStyle = '#f8f2e2';
  ctx.fillText(name, x, y);
}

interface WallThing extends Point, Prop {}

/** Along northern walls: rocks, trees or boats, and whatever was left there. */
export function wallThings({ seed }: WildSite, map: SiteMap, { along }: SiteLook): WallThing[] {
  const things: WallThing[] = [];
  for (let y = 1; y < map.h - 1; y++) {
    for (let x = 1; x < map.w - 1; x++) {
      if (isSiteFloor(map, x, y) || !isSiteFloor(map, x, y + 1) || (13 * x + 7 * y + seed) % 3 !== 0) continue;
      const prop = along[hashCell(31 * x + (seed % 997), y) % along.length]!;
      things.push({ x: (x + 0.5) * map.tile, y: (y + 1) * map.tile, ...prop });
    }
  }
  return things;
}

export function drawWallThing(ctx: Ctx, { x, y, path, box, timber }: WallThing): void {
  oval(ctx, 'rgba(10, 12, 8, 0.42)', x + 4, y + 1, 0.46 * box[0], 6);
  drawFitted(ctx, path, x, y + 4, box);
  if (timber) drawPitFrame(ctx, x, y + 6);
}

/** Two posts and a lintel, wedged against the rock. */
function drawPitFrame(ctx: Ctx, x: number, foot: number): void {
  const beam = (left: number, top: number, w: number, h: number) => {
    ctx.fillStyle = '#14110f';
    ctx.fillRect(left - 2, top, w + 4, h);
    ctx.fillRect(left, top - 2, w, h + 4);
    ctx.fillStyle = '#6b4d31';
    ctx.fillRect(left, top, w, h);
    ctx.fillStyle = '#8d6a45';
    if (w > h) ctx.fillRect(left, top, w, 2);
    else ctx.fillRect(left, top, 2, h);
    ctx.fillStyle = 'rgba(20, 12, 6, 0.4)';
    if (w > h) ctx.fillRect(left + 4, top + h - 3, w - 10, 1);
    else ctx.fillRect(left + w - 3, top + 6, 1, h - 12);
  };
  beam(x - 25, foot - 60, 9, 60);
  beam(x + 16, foot - 60, 9, 60);
  beam(x - 29, foot - 71, 58, 11);
}
