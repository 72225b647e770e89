/** What stands in a site: things to search, people to free, rocks and trees along the walls. */
import type { SiteKind, SiteMap, SitePoint, WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { isCaveLike, isSiteFloor } from '../../rules/undertakings/site-map';
import { loadImage } from '../kit/image-cache';
import { textFont } from '../kit/lettering';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';
import { pictureHeight, pictureWidth } from '../kit/surface-tint';
import { oval } from '../towns/paint/brush';
import { SITE_LOOKS } from './looks';

type Ctx = CanvasRenderingContext2D;
type Box = readonly [w: number, h: number];

const THINGS: Readonly<Partial<Record<SitePoint['kind'], readonly [path: string, box: Box]>>> = {
  shrine: ['props/monument.png', [55, 65]],
  cache: ['interior/chest-3q.png', [42, 38]],
  herbs: ['props/wildflowers.png', [42, 38]],
  tracks: ['props/firewood.png', [42, 38]],
  survey: ['props/lantern.png', [42, 38]],
};
const WAY_OUT = '#e9cf8d';
/** No flower blooms below ground. */
const CAVE_MOSS = 'props/cavemoss.png';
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

export interface PointLook {
  done: boolean;
  /** The one that the action would use. */
  inReach: boolean;
  time: number;
}

export function drawSitePoint(ctx: Ctx, { kind, pos }: SitePoint, site: SiteKind, look: PointLook): void {
  const { x, y } = pos;
  if (kind === 'exit') {
    ctx.lineWidth = look.inReach ? 3 : 2;
    ctx.strokeStyle = WAY_OUT;
    ctx.beginPath();
    ctx.ellipse(x, y, 23, 12, 0, 0, 2 * Math.PI);
    ctx.stroke();
  }
  const thing = THINGS[kind];
  if (!thing) return;
  ctx.save();
  if (look.done) ctx.globalAlpha = 0.45;
  const [path, box] = thing;
  const foot = y + 12;
  if (site === 'camp' && (kind === 'survey' || kind === 'cache')) {
    for (const [prop, dx] of [
      ['props/crates.png', -60],
      ['props/firewood.png', 60],
    ] as const) {
      oval(ctx, 'rgba(10, 12, 8, 0.34)', x + dx + 3, foot - 1, 22, 6);
      drawFitted(ctx, prop, x + dx, foot, [46, 42]);
    }
  }
  oval(ctx, 'rgba(10, 12, 8, 0.4)', x + 3, foot - 1, 0.48 * box[0], 7);
  const height = drawFitted(ctx, kind === 'herbs' && isCaveLike(site) ? CAVE_MOSS : path, x, foot, box);
  ctx.restore();
  if (look.inReach) drawPointer(ctx, x, foot - height - 8, look.time);
}

/** The thing that the hand would take: a small paper flag that points at it. */
export function drawPointer(ctx: Ctx, x: number, y: number, time: number): void {
  const top = Math.round(y - 11 + 1.5 * Math.sin(4 * time));
  for (const [grow, colour] of [
    [2, '#14110f'],
    [0, WAY_OUT],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(x - 7 - 1.4 * grow, top - grow);
    ctx.lineTo(x + 7 + 1.4 * grow, top - grow);
    ctx.lineTo(x, top + 9 + 1.6 * grow);
    ctx.fill();
  }
}

/** Names of what is near; inked around, to be read on any ground. */
export function drawPointName(ctx: Ctx, name: string, x: number, y: number, colour = '#f8f2e2'): void {
  ctx.font = NAME_FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 4;
  ctx.strokeStyle = 'rgba(14, 11, 9, 0.88)';
  ctx.strokeText(name, x, y);
  ctx.fillStyle = colour;
  ctx.fillText(name, x, y);
}

export interface WallThing extends Point {
  path: string;
  box: Box;
  timber: boolean;
}

/** Along northern walls: rocks, trees or boats, and the pit props of a mine. */
export function wallThings(site: WildSite, map: SiteMap): WallThing[] {
  const { wallProp, wallBox } = SITE_LOOKS[site.kind];
  const things: WallThing[] = [];
  for (let y = 1; y < map.h - 1; y++) {
    for (let x = 1; x < map.w - 1; x++) {
      if (isSiteFloor(map, x, y) || !isSiteFloor(map, x, y + 1) || (13 * x + 7 * y + site.seed) % 3 !== 0) continue;
      const foot = (y + 1) * map.tile;
      things.push({ x: (x + 0.5) * map.tile, y: foot, path: wallProp, box: wallBox, timber: site.kind === 'mine' });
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
