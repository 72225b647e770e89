/** Kitchen gardens, yards and flower gardens between the houses: their ground, their fences and what stands in them. */
import { SALT_WORKS, type YardUse } from '../../../data/towns/yards';
import type { Season } from '../../../data/world/world-palette';
import type { Point, Rect } from '../../../rules/records/world';
import type { Yard } from '../../../rules/towns/free-ground';
import { box } from '../../kit/brush';
import { loadImage } from '../../kit/image-cache';
import { tintedImage } from '../../kit/surface-tint';
import type { FortPiece } from './forts';
import { groundTile, tileFill } from './ground';
import { seasonPath, seasonPicture } from './season-pictures';
import { pool } from './shadows';
import { isFortified, isInView, type TownPicture } from './town-picture';

/** Pictures of yards have two pixels for each one of the world. */
const DENSITY = 2;

/**
 * A fitting stands up from its `foot`, so pictures are drawn upwards from that row.
 */
interface Fitting {
  /** The left end and the row on which it stands. */
  x: number;
  foot: number;
  w: number;
  /** A picture for each season, or one for all of them; '' leaves the place empty. */
  name: string | Readonly<Record<Season, string>>;
  /** Rows and fences are as long as they are wanted. */
  isRun?: boolean;
}

/**
 * The four names go in the order of the seasons, beginning with spring.
 */
const crop = (Spring: string, Summer: string, Autumn: string, Winter: string): Readonly<Record<Season, string>> => ({
  Spring: `props/row-${Spring}`,
  Summer: `props/row-${Summer}`,
  Autumn: `props/row-${Autumn}`,
  Winter: `props/row-${Winter}`,
});
const CROPS = [
  crop('sprouts', 'cabbages', 'daikon', 'stubble'),
  crop('leeks', 'beans', 'pumpkins', 'stubble'),
  crop('cabbages', 'leeks', 'cabbages', 'leeks'),
  crop('sprouts', 'pumpkins', 'daikon', 'stubble'),
  crop('tea', 'tea', 'tea', 'tea'),
] as const;
/**
 * Shared by the plants and by the painted soil; if the two used different gaps, the furrows would
 * no longer lie under the rows.
 */
const ROW_GAP = 21;
/** The width of a pole with cloth on it. */
const CLOTH = 106;

/** Things that stand about in yards, with their widths. */
type Choice = readonly (readonly [name: Fitting['name'], w: number])[];

const WORKS: Choice = [
  ['props/firewood', 55],
  ['props/jars', 58],
  ['props/timber', 72],
  ['props/barrels', 36],
  ['props/strawbags', 48],
  ['props/crates', 27],
  ['props/handcart', 60],
];
/** Nothing dries on the ground in the snow. */
const mat = (name: string): Readonly<Record<Season, string>> => ({
  Spring: name,
  Summer: name,
  Autumn: name,
  Winter: 'props/strawbags',
});
const DRYING: Choice = [
  [mat('props/mat-beans'), 48],
  [mat('props/mat-chillies'), 48],
];
const SHORE: Choice = [
  ['props/nets', 88],
  ['props/crabpots', 50],
  ['props/netpoles', 118],
  ['props/mat-fish', 48],
  ['props/netpole', 35],
  ['props/oars', 38],
  ['props/buoys', 38],
];
const CATCH: Choice = [
  ['props/fishlines', 97],
  ['props/catch', 61],
  ['props/kelp', 68],
  ['props/fishrack', 65],
  ['props/barrels', 36],
  ['props/mat-fish', 48],
];
const BOATS: Choice = [
  ['props/hauled-boat-0', 118],
  ['props/upturned-boat', 94],
  ['props/hauled-boat-1', 118],
  ['props/oars', 38],
  ['props/catch', 61],
  ['props/crates', 27],
  ['props/crabpots', 50],
];
const PANS: Choice = [
  ['props/saltpan', 98],
  ['props/saltbales', 55],
];
/** From row to row, and the room for one. */
const ROWS_OF_PANS = [42, 36] as const;
const SALT_HEARTH = 'props/salthearth';
const FLOWERS: Choice = [
  ['props/azalea', 48],
  ['props/flowerbed', 56],
  ['props/ajisai', 56],
  ['props/topiary', 40],
  ['props/azalea', 48],
];
const STONES: Choice = [
  ['props/gardenstone', 46],
  ['props/azalea', 48],
  ['props/topiary', 40],
];

/** Sets things side by side along a row, as many as there is room for, the rest of it shared out between them. */
function* inARow(choice: Choice, { x, w }: Rect, foot: number, hash: number, gap: number): Generator<Fitting> {
  // Twelve tries pick from the list by bits of the hash, and a thing too wide for the remaining
  // room is passed over. Taking WORKS with hash 0, w 150 and gap 6: room 142 takes firewood (55)
  // and jars (58), leaving 17, in which nothing more fits. If nothing fits at all, nothing is
  // yielded.
  const chosen: Choice[number][] = [];
  let room = w - 8;
  for (let i = 0; i < 12; i++) {
    // The unsigned shift keeps the index from going negative, and adding `i` moves the choice on
    // even when the hash bits are all zero.
    const next = choice[((hash >>> (2 * (i % 12))) + i) % choice.length]!;
    if (next[1] > room) continue;
    chosen.push(next);
    room -= next[1] + gap;
  }
  // A gap was also taken off after the last thing, so it is given back here. In the example (17 +
  // 6) / 3 is about 7.67 for each of the three spaces, which puts the things at x + 12 and x + 80.
  const spare = Math.max(0, room + gap) / (chosen.length + 1);
  let left = x + 4 + spare;
  for (const [i, [name, wide]] of chosen.entries()) {
    // Up to 3 pixels of lift keep the row from looking ruled.
    yield { x: Math.round(left), foot: foot - ((hash >>> (i + 5)) % 4), w: wide, name };
    left += wide + gap + spare;
  }
}

/** As many rows as there is room for, the last one near the front; a low yard has one. */
function* rowsOf({ y, h }: Rect, gap: number, tall: number): Generator<number> {
  // Rows come from back to front. With h 100, gap 40 and tall 36 there are floor(64 / 40) + 1 = 2
  // of them, at y + 53 and y + 93.
  const front = y + h - 7;
  const count = Math.max(1, Math.floor((h - tall) / gap) + 1);
  for (let i = count - 1; i >= 0; i--) yield front - i * gap;
}

const CHOICES = {
  work: WORKS,
  drying: DRYING,
  nets: SHORE,
  catch: CATCH,
  boats: BOATS,
  flowers: FLOWERS,
  stones: STONES,
} as const;
/** From row to row, the room for the tallest thing, and the room between two of them. */
const ORDER = {
  work: [40, 36, 6],
  drying: [27, 20, 8],
  nets: [40, 20, 8],
  catch: [38, 20, 8],
  boats: [44, 26, 8],
  flowers: [34, 30, 8],
  stones: [46, 40, 34],
} as const;

/**
 * Everything is derived from the yard's size, use and hash, with no random numbers, so the same
 * yard is always furnished alike. `i` counts the rows.
 */
function* fittingsOf(yard: Yard): Generator<Fitting> {
  const { x, w, h, hash, use } = yard;
  if (use === 'meadow') return;
  let i = 0;
  if (use === 'vegetables') {
    for (const foot of rowsOf(yard, ROW_GAP, 16)) {
      // Halving the row number gives two neighbouring rows the same crop: if the hash part is 4,
      // rows 0 and 1 take the last entry and rows 2 and 3 wrap round to the first.
      yield { x: x + 7, foot, w: w - 14, name: CROPS[((hash >>> 3) + (i++ >> 1)) % CROPS.length]!, isRun: true };
    }
  } else if (use === 'dyeing' && w >= CLOTH && h >= 64) {
    for (const foot of rowsOf(yard, 40, 58)) {
      // Poles stand a little left and right of the middle by turns, and the cloths alternate with
      // them.
      const left = x + (w - CLOTH) / 2 + (i % 2 ? 8 : -6);
      yield { x: left, foot, w: CLOTH, name: `props/dyed-cloth-${(hash + i++) % 2}` };
    }
    // Only a yard with more than 30 free on either side of the cloth also gets working things, in
    // one row at its left front.
    if (w - CLOTH > 60) yield* inARow(WORKS, { ...yard, w: (w - CLOTH) / 2 + 16 }, yard.y + h - 6, hash, 6);
  } else if (use === 'salt') {
    // The hearth takes the left end of the rearmost row, so the pans of that row start beside it;
    // the rows in front use the full width.
    const beside = { ...yard, x: x + SALT_WORKS.w, w: w - SALT_WORKS.w };
    for (const foot of rowsOf(yard, ...ROWS_OF_PANS)) {
      if (i === 0) yield { x, foot, w: SALT_WORKS.w, name: SALT_HEARTH };
      // Arguments are evaluated from left to right, so the test for the first row still sees `i`
      // before it is raised. Keep that order.
      yield* inARow(PANS, i === 0 ? beside : yard, foot, hash >>> (3 * i++), 8);
    }
  } else {
    // Dyeing yards too small for a cloth end up here and are filled like work yards.
    const kind = use === 'dyeing' ? 'work' : use;
    const [gap, tall, between] = ORDER[kind];
    // Each row shifts the hash by three more bits, so that rows of one yard differ.
    for (const foot of rowsOf(yard, gap, tall)) yield* inARow(CHOICES[kind], yard, foot, hash >>> (3 * i++), between);
  }
}

const HEDGE = 'props/hedge';
const BAMBOO = 'props/bamboo-fence';
const GATE_GAP = 30;
const SMALLEST_FENCED = 80;

/** Gardens are enclosed, yards are open. */
function borderOf({ use, w, h, hash }: Yard, { stature }: Pick<TownPicture, 'stature'>): string | undefined {
  // The least width also protects bordersOf, whose gate and front piece can take up to 78.
  if (w < SMALLEST_FENCED || h < SMALLEST_FENCED / 2) return undefined;
  if (use === 'stones') return HEDGE;
  // One bit of the hash chooses between the two kinds. The answer must stay the same from call to
  // call, since the fences and the painted sides both ask for it separately.
  if (use === 'flowers') return hash & 64 ? HEDGE : BAMBOO;
  // About a third of the vegetable gardens are left open.
  if (use !== 'vegetables' || hash % 3 === 0) return undefined;
  return stature === 'capital' && hash & 64 ? HEDGE : BAMBOO;
}

function* bordersOf(yard: Yard, name: string): Generator<Fitting> {
  const { x, y, w, h, hash } = yard;
  yield { x, foot: y, w, name, isRun: true };
  // The part before the gate is 16, 32 or 48 long. In the narrowest fenced yard, 80 wide, the
  // longest one leaves 80 - 48 - 30 = 2 for the other side, so no run gets a negative length.
  const before = 16 + ((hash >>> 7) % 3) * 16;
  yield { x, foot: y + h, w: before, name, isRun: true };
  yield { x: x + before + GATE_GAP, foot: y + h, w: w - before - GATE_GAP, name, isRun: true };
}

/**
 * The season is looked up when a thing is drawn or its path is asked for, which lets one cached
 * list serve the whole year.
 */
const nameIn = ({ name }: Fitting, season: Season): string => (typeof name === 'string' ? name : name[season]);

/**
 * Keyed by the identity of the yards array, and dropped along with it. A change inside the array,
 * or to the trees, is not noticed; a new array is what brings a new list.
 */
const everything = new WeakMap<readonly Yard[], readonly Fitting[]>();

function fittings(town: TownPicture): readonly Fitting[] {
  let all = everything.get(town.yards);
  if (!all) {
    all = town.yards.flatMap((yard) => {
      const border = borderOf(yard, town);
      if (border) return [...fittingsOf(yard), ...bordersOf(yard, border)];
      const { x, y: foot, w, use, hash } = yard;
      // In a fortified town some open yards still get a fence along the back, decided by a hash
      // bit other than the one that picks hedge or bamboo.
      const hasBack = use !== 'vegetables' && w > SMALLEST_FENCED && hash & 16 && isFortified(town);
      return [...fittingsOf(yard), ...(hasBack ? [{ x, foot, w, name: BAMBOO, isRun: true }] : [])];
    });
    const trunks = town.props.filter(({ kind }) => kind === 'tree');
    // A thing is dropped if it overlaps the first 16 pixels of a tree's width and its foot is less
    // than 14 rows from the tree's. Runs stay, since dropping one would take away a whole row or
    // fence for a single trunk.
    const isAtTrunk = ({ x, foot, w, isRun }: Fitting) =>
      !isRun && trunks.some((tree) => tree.x + 16 > x && tree.x < x + w && Math.abs(tree.y + tree.h - foot) < 14);
    all = all.filter((fitting) => !isAtTrunk(fitting));
    everything.set(town.yards, all);
  }
  return all;
}

/** Where salt is boiled, by the middle of the hearth. */
export const saltHearths = (town: TownPicture): Point[] =>
  fittings(town)
    .filter(({ name }) => name === SALT_HEARTH)
    .map(({ x, foot, w }) => ({ x: x + w / 2, y: foot }));

/**
 * One height for all boxes, because the real one is known only from the loaded picture.
 */
const TALLEST = 84;

export const yardThings = (town: TownPicture): FortPiece[] =>
  fittings(town).map((fitting) => ({
    row: fitting.foot,
    box: { x: fitting.x, y: fitting.foot - TALLEST, w: fitting.w, h: TALLEST },
    draw: (picture) => drawFitting(picture, fitting),
  }));

function drawFitting(town: TownPicture, fitting: Fitting): void {
  const picture = seasonPicture(town, nameIn(fitting, town.season));
  // Without a picture the thing is simply left out of this drawing.
  if (!picture) return;
  const { ctx } = town;
  const { x, foot, w, isRun } = fitting;
  const { naturalWidth, naturalHeight } = picture;
  const tall = naturalHeight / DENSITY;
  if (!isRun) {
    // Single things are drawn at the picture's own size; their `w` counts only for spacing,
    // shadows and overlaps.
    ctx.drawImage(picture, x, foot - tall, naturalWidth / DENSITY, tall);
    return;
  }
  // A run repeats its picture and cuts the last piece. A picture of 80 pixels covers 40, so a run
  // of 100 is laid as 40, 40 and 20, the last reading only 40 pixels of the source.
  for (let at = 0; at < w; at += naturalWidth / DENSITY) {
    const length = Math.min(naturalWidth / DENSITY, w - at);
    ctx.drawImage(picture, 0, 0, length * DENSITY, naturalHeight, x + at, foot - tall, length, tall);
  }
}

/** Pictures for the loading cover. */
export const yardPaths = (town: TownPicture): string[] => [
  ...new Set(fittings(town).map((fitting) => seasonPath(town, nameIn(fitting, town.season)))),
];

const SOIL = '#5d4630';
const FURROW = 'rgba(38, 26, 20, 0.45)';
const RIDGE = 'rgba(214, 180, 130, 0.16)';
const RAKED = 'rgba(90, 84, 74, 0.34)';
const SNOW = 'rgba(232, 238, 242, 0.72)';

/** Ground painter. */
export function paintYards(town: TownPicture): void {
  for (const yard of town.yards) {
    if (!isInView(town, yard)) continue;
    const border = borderOf(yard, town);
    // Where a tree has kept the only flower bed away, no lawn was laid for it.
    if (!border && yard.use === 'flowers' && !holdsSomething(town, yard)) continue;
    // Uses without an entry in FLOORS keep the ground that is already there.
    FLOORS[yard.use]?.(town, yard);
    if (border) paintSides(town, yard, border);
  }
  // Shadows wait until all floors are laid, or a later floor could cover them. Runs cast none
  // here.
  for (const { x, foot, w, isRun } of fittings(town)) {
    if (!isRun && isInView(town, { x, y: foot - 8, w, h: 16 })) pool(town.ctx, x + w / 2, foot - 1, 0.56 * w, 6, 0.26);
  }
}

/**
 * The foot decides whether a thing stands in the yard: the upper edge is excluded and the lower
 * one included, while sideways any overlap counts.
 */
const holdsSomething = (town: TownPicture, { x, y, w, h }: Rect): boolean =>
  fittings(town).some((thing) => thing.x < x + w && thing.x + thing.w > x && thing.foot > y && thing.foot <= y + h);

type Floor = (town: TownPicture, yard: Yard) => void;

const FLOORS: Readonly<Partial<Record<YardUse, Floor>>> = {
  vegetables(town, yard) {
    const { ctx, season } = town;
    const { x, y, w, h } = yard;
    ctx.globalAlpha = 0.82;
    // Slightly transparent, so the ground shows through the soil.
    lay(ctx, SOIL, x + 2, y + 2, w - 4, h - 4, 7);
    ctx.globalAlpha = 1;
    // These arguments must match those in fittingsOf, as each furrow is placed just below the foot
    // of a row of plants.
    for (const foot of rowsOf(yard, ROW_GAP, 16)) {
      box(ctx, FURROW, x + 6, foot + 2, w - 12, 4);
      box(ctx, RIDGE, x + 6, foot + 7, w - 12, 3);
    }
    if (season !== 'Winter') return;
    // Strips of snow 14 high leave 7 of bare soil between them.
    for (let foot = y + 2; foot < y + h - 4; foot += ROW_GAP) lay(ctx, SNOW, x + 4, foot, w - 8, ROW_GAP - 7, 5);
  },
  flowers(town, { x, y, w, h }) {
    const { ctx, season } = town;
    // The plain colour stands in whenever there is no pattern to fill with.
    lay(ctx, tileFill(ctx, groundTile(town)) ?? '#56703a', x + 1, y + 1, w - 2, h - 2, 9);
    if (season !== 'Winter') lay(ctx, 'rgba(70, 96, 48, 0.28)', x + 1, y + 1, w - 2, h - 2, 9);
  },
  stones(town, { x, y, w, h }) {
    const { ctx, season } = town;
    lay(
      ctx,
      tileFill(ctx, tintedImage(loadImage('tiles/gravel.png'), '#d8d2c2', 0.5)) ?? '#c8c2b2',
      x + 1,
      y + 1,
      w - 2,
      h - 2,
      4,
    );
    for (let line = y + 8; line < y + h - 3; line += 5) box(ctx, RAKED, x + 5, line, w - 10, 1);
    if (season === 'Winter') lay(ctx, SNOW, x + 1, y + 1, w - 2, h - 2, 4);
  },
};

function lay(
  ctx: CanvasRenderingContext2D,
  colour: string | CanvasPattern,
  x: number,
  y: number,
  w: number,
  h: number,
  rounding: number,
): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.roundRect(x, y, w, h, rounding);
  ctx.fill();
}

/** From the front the sides of an enclosure are hardly more than a line. */
function paintSides({ ctx, season }: TownPicture, { x, y, w, h }: Rect, border: string): void {
  const isHedge = border === HEDGE;
  const thick = isHedge ? 9 : 4;
  const [body, lit] = isHedge ? ['#3e5a36', '#6c8a54'] : ['#8f7a48', '#c2ab70'];
  // Each side is built up in order: shade, dark outline, body, lit edge. The outline is one pixel
  // wider on both sides, and painting it later would hide the body.
  for (const left of [x, x + w - thick]) {
    box(ctx, 'rgba(16, 20, 38, 0.25)', left + thick, y - 6, 4, h);
    box(ctx, '#1b1512', left - 1, y - 12, thick + 2, h);
    box(ctx, body, left, y - 12, thick, h);
    box(ctx, season === 'Winter' ? '#e9eef2' : lit, left, y - 12, isHedge ? 4 : 2, h);
  }
}
