/** The ground of a site and what closes it in, painted once. */
import { VILLAGE_SEASONS } from '../../data/towns/village-seasons';
import type { SiteMap, SitePointId, WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { isSiteFloor } from '../../rules/undertakings/site-map';
import { hashCell, valueNoise } from '../kit/hashes';
import { loadImage } from '../kit/image-cache';
import { type Picture, pictureHeight, pictureWidth, tintedImage } from '../kit/surface-tint';
import { paintGrowth, paintMeadow } from './growth';
import { SITE_DIRT, SITE_ROCK, type SiteLook } from './looks';
import { tileShape } from './outline';
import { paintWater } from './water';

type Ctx = CanvasRenderingContext2D;

const INK = '#14110f';
/** The walls of rock rise so high over the floor. */
const FACE = 20;
const STEP = 4;
/** Soft shades are painted so many times smaller. */
const SOFT = 12;

/** Fills with a picture that repeats, or with a colour until it has arrived. */
function fillWith(ctx: Ctx, shape: Path2D, picture: Picture | undefined, colour: string): void {
  ctx.fillStyle = (picture && ctx.createPattern(picture, 'repeat')) ?? colour;
  ctx.fill(shape);
}

function raised(shape: Path2D, by: number): Path2D {
  const copy = new Path2D();
  copy.addPath(shape, new DOMMatrix([1, 0, 0, 1, 0, -by]));
  return copy;
}

/** Tiles south of the site that are seen, and the road that leads away through them. */
const BEYOND = 5;
const ROAD = 1;

/** Pixels north of the site that are seen: whoever stands at its upper end would be hidden under its name and the bar. */
export const NORTH = 156;
/** There rock fades away. */
const FADES = 30;

/** How far south the land reaches that belongs to the picture of a site. */
export const siteLandHeight = ({ h, tile }: SiteMap): number => (h + BEYOND) * tile;

/** The site with the land through which one comes to it. Nobody walks there, but it can be seen. */
function withApproach(map: SiteMap): SiteMap {
  const h = map.h + BEYOND;
  const floor = new Uint8Array(map.w * h);
  floor.set(map.floor);
  const middle = Math.floor(map.spawn.x / map.tile);
  for (let y = map.h - 2; y < h; y++) floor.fill(1, y * map.w + middle - ROAD, y * map.w + middle + ROAD + 1);
  return { ...map, h, floor };
}

/** `density` pixels of the picture stand for one of the site. */
export function paintSiteGround(site: WildSite, inside: SiteMap, look: SiteLook, density: number): HTMLCanvasElement {
  const map = withApproach(inside);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(map.w * map.tile * density);
  canvas.height = Math.round((NORTH + map.h * map.tile) * density);
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  ctx.scale(density, density);
  ctx.translate(0, NORTH);
  ctx.imageSmoothingQuality = 'high';
  const shape = tileShape(map, (x, y) => isSiteFloor(map, x, y));
  const isRock = look.edge === 'rock' || look.edge === 'crag';

  ctx.fillStyle = look.back;
  ctx.fillRect(0, -NORTH, canvas.width, canvas.height);
  if (isRock) paintRock(ctx, map, shape, look);
  if (look.edge === 'water') paintWater(ctx, map, shape, NORTH);
  paintFloor(ctx, site, map, shape, look);
  if (site.kind === 'temple') paintFootings(ctx, map);
  paintRoad(ctx, map, look);
  if (isRock) fadeNorth(ctx, map, look);
  if (look.edge === 'wood') paintThicket(ctx, map, look);
  if (look.edge === 'crag') paintThicket(ctx, withBareRock(map), look);
  if (site.kind !== 'temple') paintGrowth(ctx, map, look);
  if (site.kind === 'camp') paintCamp(ctx, map);
  paintWayOut(ctx, map);
  return canvas;
}

/** A ring where one stands to leave. */
function paintWayOut(ctx: Ctx, { points }: SiteMap): void {
  const { x, y } = points.find(({ kind }) => kind === 'exit')!.pos;
  ctx.lineWidth = 2;
  ctx.strokeStyle = '#e9cf8d';
  ctx.beginPath();
  ctx.ellipse(x, y, 23, 12, 0, 0, 2 * Math.PI);
  ctx.stroke();
}

function fadeNorth(ctx: Ctx, { w, tile }: SiteMap, { back }: SiteLook): void {
  const fade = ctx.createLinearGradient(0, 0, 0, FADES);
  fade.addColorStop(0, back);
  fade.addColorStop(1, `${back}00`);
  ctx.fillStyle = fade;
  ctx.fillRect(0, 0, w * tile, FADES);
}

/** Cliffs: lit along their upper edge, darker downwards, lost in the dark away from the floor. */
function paintRock(ctx: Ctx, map: SiteMap, shape: Path2D, { edge, back }: SiteLook): void {
  const isOpen = edge === 'crag';
  const all = new Path2D();
  all.rect(0, 0, map.w * map.tile, map.h * map.tile);
  const rock = tintedImage(loadImage(SITE_ROCK), isOpen ? '#6d7458' : '#343b36', isOpen ? 0.45 : 0.12);
  const brow = raised(shape, FACE);
  fillWith(ctx, all, rock, '#3b3d45');
  ctx.fillStyle = `rgba(0, 0, 0, ${isOpen ? 0.1 : 0.28})`;
  ctx.fill(all);
  // Only the rim is near enough to be seen.
  const rim = document.createElement('canvas');
  rim.width = Math.ceil((map.w * map.tile) / SOFT);
  rim.height = Math.ceil((map.h * map.tile) / SOFT);
  const shade = rim.getContext('2d')!;
  shade.scale(1 / SOFT, 1 / SOFT);
  shade.fillStyle = back;
  shade.fillRect(0, 0, map.w * map.tile, map.h * map.tile);
  shade.globalCompositeOperation = 'destination-out';
  shade.lineJoin = 'round';
  for (const [width, alpha] of [
    [170, 0.14],
    [130, 0.18],
    [94, 0.22],
    [62, 0.28],
    [30, 0.36],
  ] as const) {
    shade.strokeStyle = `rgba(0, 0, 0, ${alpha})`;
    shade.lineWidth = width;
    shade.stroke(brow);
  }
  ctx.drawImage(rim, 0, 0, rim.width * SOFT, rim.height * SOFT);

  ctx.lineJoin = 'round';
  ctx.lineWidth = 9;
  ctx.strokeStyle = isOpen ? 'rgba(214, 208, 170, 0.2)' : 'rgba(190, 190, 205, 0.14)';
  ctx.stroke(brow);
  ctx.lineWidth = 4;
  ctx.strokeStyle = INK;
  ctx.stroke(brow);
  for (let up = FACE; up > 0; up -= STEP) {
    const band = raised(shape, up);
    fillWith(ctx, band, rock, '#3b3d45');
    ctx.fillStyle = up === FACE ? 'rgba(226, 218, 196, 0.3)' : `rgba(8, 8, 12, ${(0.62 * (FACE - up)) / FACE})`;
    ctx.fill(band);
  }
}

/** Feet and hooves have worn the grass away between the clearing and the road. */
function paintRoad(ctx: Ctx, map: SiteMap, look: SiteLook): void {
  if (look.edge === 'rock') return;
  const { x, y } = map.spawn;
  const dirt = tintedImage(loadImage(SITE_DIRT), '#807151', 0.25);
  ctx.lineCap = 'round';
  for (const [width, alpha] of [
    [74, 0.16],
    [56, 0.22],
    [40, 0.3],
  ] as const) {
    ctx.globalAlpha = alpha;
    ctx.lineWidth = width;
    ctx.strokeStyle = (dirt && ctx.createPattern(dirt, 'repeat')) ?? look.tint;
    ctx.beginPath();
    ctx.moveTo(x + 6, y - 84);
    ctx.bezierCurveTo(x - 16, y - 20, x + 14, y + 60, x, map.h * map.tile + 60);
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

function paintFloor(ctx: Ctx, site: WildSite, map: SiteMap, shape: Path2D, look: SiteLook): void {
  ctx.save();
  fillWith(ctx, shape, tintedImage(loadImage(look.floor), look.tint, look.strength), look.tint);
  ctx.clip(shape);
  const dirt = tintedImage(loadImage(SITE_DIRT), '#807151', 0.25);
  const isDeep = look.edge === 'rock' || look.edge === 'crag';
  if (look.edge === 'rock') {
    // Earth has covered most of the stone, and dried in large cakes.
    ctx.globalAlpha = 0.86;
    fillWith(ctx, shape, dirt, look.tint);
    ctx.globalAlpha = 0.2;
    ctx.globalCompositeOperation = 'multiply';
    const cracks = loadImage(SITE_ROCK);
    const pattern = cracks && ctx.createPattern(cracks, 'repeat');
    pattern?.setTransform(new DOMMatrix([2.3, 0, 0, 1.7, 0, 0]));
    if (pattern) ctx.fillStyle = pattern;
    if (pattern) ctx.fill(shape);
    ctx.globalCompositeOperation = 'source-over';
  }
  if (isGreen(look) && site.kind !== 'temple') paintMeadow(ctx, map, look);
  if (!look.snow) paintBareEarth(ctx, site, map, dirt, look);
  ctx.globalAlpha = 1;
  paintSpecks(ctx, map, look);

  // Under the walls the floor is darker, most of all to the north.
  ctx.lineJoin = 'round';
  ctx.strokeStyle = `rgba(6, 7, 6, ${isDeep ? 0.2 : 0.11})`;
  ctx.translate(0, isDeep ? 6 : 3);
  for (const width of [36, 26, 17, 9]) {
    ctx.lineWidth = width;
    ctx.stroke(shape);
  }
  ctx.restore();
  if (look.edge === 'water') return;
  ctx.lineWidth = 2;
  ctx.strokeStyle = isDeep ? INK : 'rgba(20, 26, 14, 0.75)';
  ctx.stroke(shape);
}

const isGreen = ({ edge }: SiteLook): boolean => edge === 'wood' || edge === 'crag';

/** Where nothing grows: a few spots that run into each other. */
function paintBareEarth(ctx: Ctx, { seed }: WildSite, map: SiteMap, dirt: Picture | undefined, look: SiteLook): void {
  const { tile } = map;
  ctx.fillStyle = (dirt && ctx.createPattern(dirt, 'repeat')) ?? look.tint;
  for (let y = 0; y < map.h; y++) {
    for (let x = 0; x < map.w; x++) {
      if (!isSiteFloor(map, x, y) || (17 * x + 23 * y + seed) % 11 >= 3 || valueNoise(95 * x, 95 * y) < -0.1) continue;
      for (let spot = 0; spot < 4; spot++) {
        const hash = hashCell(x * 7 + spot, y * 5 + spot);
        const [px, py] = [x * tile + (hash % 58) - 9, y * tile + ((hash >>> 7) % 52) - 6];
        const across = 12 + ((hash >>> 13) % 24);
        for (const size of [1.4, 1, 0.7]) {
          ctx.globalAlpha = 0.075;
          ctx.beginPath();
          ctx.ellipse(px, py, size * across, size * across * 0.56, 0, 0, 2 * Math.PI);
          ctx.fill();
        }
      }
    }
  }
}

/** Pebbles in caves, tufts in the open. */
function paintSpecks(ctx: Ctx, map: SiteMap, look: SiteLook): void {
  const { tuft, tuftLit } = VILLAGE_SEASONS[look.season];
  const grows = isGreen(look);
  for (let i = 0; i < 1700; i++) {
    const [a, b] = [hashCell(i, 71), hashCell(i, 113)];
    const [x, y] = [a % (map.w * map.tile), b % (map.h * map.tile)];
    if (!isSiteFloor(map, Math.floor(x / map.tile), Math.floor(y / map.tile)) || valueNoise(x, y) < -0.25) continue;
    if (grows) {
      const tall = 3 + (a % 5);
      ctx.strokeStyle = i % 3 ? tuftLit : tuft;
      ctx.lineWidth = 1;
      ctx.beginPath();
      for (const lean of [-2, 0, 2]) {
        ctx.moveTo(x + lean / 2, y);
        ctx.lineTo(x + 1.5 * lean, y - tall);
      }
      ctx.stroke();
    } else if (i % 4 === 0) {
      const w = 3 + (b % 5);
      ctx.fillStyle = 'rgba(10, 10, 12, 0.45)';
      ctx.fillRect(x - 1, y + 1, w + 2, 3);
      ctx.fillStyle = look.edge === 'water' ? '#8d8564' : '#74726b';
      ctx.fillRect(x, y, w, 3);
      ctx.fillStyle = 'rgba(255, 250, 230, 0.25)';
      ctx.fillRect(x, y, w - 1, 1);
    }
  }
}

/** The leafy part of a tree's picture. */
const LEAVES = 0.66;

/** Trees where there is room for them, and bushes up to the edge of the clearing. */
const WIDTHS = [88, 52, 32, 20] as const;

/** Large crowns cover much, so few of them are enough: of twelve places. */
const ROOM = [3, 8, 12, 12];

/** Trees have found no hold on the cliffs over the pass: as if the floor reached so many tiles further. */
function withBareRock(map: SiteMap): SiteMap {
  const { w, h } = map;
  const floor = Uint8Array.from(map.floor, (_, i) => {
    const [x, y] = [i % w, Math.floor(i / w)];
    return [-1, 0, 1].some((dx) => [-1, 0, 1].some((dy) => isSiteFloor(map, x + dx, y + dy))) ? 1 : 0;
  });
  return { ...map, w, h, floor };
}

/** Nothing but leaves around a clearing: row before row, nowhere over the floor. */
function paintThicket(ctx: Ctx, map: SiteMap, { trees, snow, shade }: SiteLook): void {
  const { tile } = map;
  const isFloor = (x: number, y: number) => isSiteFloor(map, Math.floor(x / tile), Math.floor(y / tile));
  for (let row = -10 - NORTH; row < map.h * tile + 70; row += 12) {
    for (let column = -30; column < map.w * tile + 40; column += 19) {
      const hash = hashCell(column, row);
      const x = column + (hash % 15) - 7;
      const y = row + ((hash >>> 5) % 7);
      const picture = tintedImage(loadImage(trees[(hash >>> 3) % trees.length]!), shade, snow ? 0.14 : 0.28);
      if (!picture) return;
      const [w, h] = [pictureWidth(picture), pictureHeight(picture)];
      const shape = (LEAVES * h) / w;
      const touches = (wide: number) =>
        [-0.36, 0, 0.36].some((dx) => [-0.06, 0.45, 0.86].some((dy) => isFloor(x + dx * wide, y - dy * wide * shape)));
      const wide = WIDTHS.find((width) => !touches(width));
      if (!wide || (hash >>> 11) % 12 >= ROOM[WIDTHS.indexOf(wide)]!) continue;
      const tall = wide * shape;
      ctx.drawImage(picture, 0, 0, w, h * LEAVES, Math.round(x - wide / 2), Math.round(y - tall), wide, tall);
    }
  }
}

/** What time leaves of a hall: the edge of its terrace and the stones that bore its pillars. */
function paintFootings(ctx: Ctx, map: SiteMap): void {
  for (const { id, pos } of map.points) {
    if (id !== 'shrine' && id !== 'survey' && id !== 'person') continue;
    const [left, top, w, h] = [pos.x - 104, pos.y - 62, 208, 132];
    ctx.fillStyle = 'rgba(206, 200, 176, 0.16)';
    ctx.fillRect(left, top, w, h);
    for (let along = 0; along < 2 * (w + h); along += 18) {
      const hash = hashCell(along + left, top);
      if (hash % 5 < 2) continue;
      const isLevel = along < 2 * w;
      const at = isLevel ? along % w : (along - 2 * w) % h;
      const isFar = isLevel ? along >= w : along - 2 * w >= h;
      const [x, y] = isLevel ? [left + at, isFar ? top + h : top] : [isFar ? left + w : left, top + at];
      slab(ctx, x, y, isLevel ? 16 : 9, isLevel ? 8 : 16);
    }
    for (let column = 0; column < 4; column++) {
      for (let row = 0; row < 3; row++) {
        const [x, y] = [left + 26 + 52 * column, top + 22 + 44 * row];
        if (hashCell(x, y) % 7 === 0) continue;
        for (const [rx, ry, dy, colour] of [
          [11, 7, 2, 'rgba(16, 18, 12, 0.5)'],
          [10, 6.5, 0, INK],
          [8.5, 5, 0, '#8b887a'],
          [6, 3, -1, '#a7a392'],
        ] as const) {
          ctx.fillStyle = colour;
          ctx.beginPath();
          ctx.ellipse(x, y + dy, rx, ry, 0, 0, 2 * Math.PI);
          ctx.fill();
        }
      }
    }
  }
}

function slab(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = INK;
  ctx.fillRect(x, y, w + 2, h + 3);
  ctx.fillStyle = '#6f6c60';
  ctx.fillRect(x + 1, y + 1, w, h + 1);
  ctx.fillStyle = '#98947f';
  ctx.fillRect(x + 1, y + 1, w, h - 3);
}

/** Where those who keep watch in a camp warm themselves. */
export const hearthBeside = (id: SitePointId, { x, y }: Point): Point | null =>
  id === 'enemy' || id === 'survey' ? { x: x - 62, y: y + 66 } : null;

/** A palisade of pointed stakes to the north, and cold hearths between the tents that were. */
function paintCamp(ctx: Ctx, map: SiteMap): void {
  const { tile } = map;
  for (let y = 1; y < map.h; y++) {
    for (let x = 0; x < map.w; x++) {
      if (isSiteFloor(map, x, y - 1) || !isSiteFloor(map, x, y)) continue;
      const foot = y * tile + 3;
      ctx.fillStyle = 'rgba(14, 16, 8, 0.35)';
      ctx.fillRect(x * tile, foot, tile, 7);
      for (let i = 0; i < 4; i++) {
        const left = x * tile + 10 * i;
        const top = foot - 30 - (hashCell(left, y) % 6);
        stake(ctx, left, top, foot);
      }
      ctx.fillStyle = INK;
      ctx.fillRect(x * tile, foot - 15, tile, 5);
      ctx.fillStyle = '#8b6a44';
      ctx.fillRect(x * tile, foot - 14, tile, 3);
    }
  }
  for (const { id, pos } of map.points) {
    const hearth = hearthBeside(id, pos);
    if (hearth) paintHearth(ctx, hearth.x, hearth.y);
  }
}

function stake(ctx: Ctx, left: number, top: number, foot: number): void {
  const cut = (inset: number, colour: string) => {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(left + inset, foot);
    ctx.lineTo(left + inset, top + 8);
    ctx.lineTo(left + 5, top + 1.6 * inset);
    ctx.lineTo(left + 10 - inset, top + 8);
    ctx.lineTo(left + 10 - inset, foot);
    ctx.fill();
  };
  cut(0, INK);
  cut(1.2, '#6d5033');
  ctx.fillStyle = '#96744c';
  ctx.fillRect(left + 2, top + 9, 2, foot - top - 10);
}

function paintHearth(ctx: Ctx, x: number, y: number): void {
  for (const [rx, ry, colour] of [
    [40, 23, 'rgba(30, 24, 16, 0.3)'],
    [27, 15, 'rgba(24, 20, 16, 0.55)'],
    [18, 10, '#1d1917'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  for (let i = 0; i < 11; i++) {
    const turn = (2 * Math.PI * i) / 11;
    const [sx, sy] = [Math.round(x + 22 * Math.cos(turn)), Math.round(y + 12 * Math.sin(turn))];
    ctx.fillStyle = INK;
    ctx.fillRect(sx - 5, sy - 4, 10, 8);
    ctx.fillStyle = i % 3 ? '#7d7a70' : '#66645d';
    ctx.fillRect(sx - 4, sy - 3, 8, 6);
    ctx.fillStyle = '#a5a193';
    ctx.fillRect(sx - 4, sy - 3, 7, 2);
  }
  for (const [dx, dy, colour] of [
    [-9, -1, '#3b2b20'],
    [2, 2, '#4a3526'],
    [-3, -4, '#d8642c'],
    [4, -1, '#8c3c1e'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.fillRect(x + dx, y + dy, colour === '#d8642c' ? 3 : 9, 3);
  }
}
