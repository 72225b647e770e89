/**
 * Streets, the square and the yards of settlements without paving: one trodden surface, coloured pixel by pixel, whose
 * edge wanders into the grass.
 */
import { type Earth, TOWN_EARTH, VILLAGE_EARTH } from '../../../data/towns/village-earth';
import { VILLAGE_SEASONS } from '../../../data/towns/village-seasons';
import { isOpenCountry } from '../../../data/towns/yards';
import type { Rgb, Season } from '../../../data/world/world-palette';
import { rectsOverlap } from '../../../rules/base/geometry';
import type { Rect } from '../../../rules/records/world';
import { hashCell } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { PATCH_SIDE, type Patch, paintPatch, rgbOf, type Texture, textureOf } from '../../kit/pixel-brush';
import { approachOf, forecourtsOf, plazaRect, roadsOf } from './streets';
import { GROUND_MARGIN, isFortified, isOwnLand, type TownPicture } from './town-picture';

/** How far the edge wanders, and how far clods lie outside of it. */
const EDGE_SWAY = 7;
const SCATTER = 6;
/**
 * The two noises shift the edge by at most 7 pixels and clods lie up to 6 beyond it, so nothing is
 * coloured where the joined depth is -13 or less.
 */
const REACH = EDGE_SWAY + SCATTER;
/** Where two streets meet, the inner corner is cut this much by everybody who turns. */
const CORNER = 14;
const ROAD_ROUNDING = 10;
const YARD_ROUNDING = 16;
const PLAZA_ROUNDING = 26;
/** The row of the northern wall. */
const WALLED_TOP = 84;
/** From the middle of a street to each wheel track. */
const RUT = 8;

interface Worn extends Rect {
  rounding: number;
  /** Streets have tracks along their middle. */
  isStreet: boolean;
}

const wornPlaces = new WeakMap<TownPicture['village'], Worn[]>();

/** People stand before these, and the ground shows it. */
const GATHERING: ReadonlySet<string> = new Set([
  'stall',
  'well',
  'noticeboard',
  'hitching',
  'hasa',
  'fishrack',
  'netframe',
]);

/**
 * The list is kept for as long as the village object lives, so roads, yards and props count as
 * they stood at the first call.
 */
function wornPlacesOf(town: TownPicture): Worn[] {
  let places = wornPlaces.get(town.village);
  if (places) return places;
  places = [];
  const { props } = town.village;
  // `aside` widens a place to the left, to the right and at the top, `below` only at the bottom. A
  // prop of 20 by 10 added with 8 and 18 wears a place of 36 by 36, most of it in front.
  const add = ({ x, y, w, h }: Rect, aside: number, below: number, rounding: number, isStreet = false) =>
    places!.push({ x: x - aside, y: y - aside, w: w + 2 * aside, h: h + aside + below, rounding, isStreet });
  if (isFortified(town)) {
    // Within walls so many people live that no meadow is left.
    if (!isOwnLand(town)) add({ x: 0, y: WALLED_TOP, w: town.width, h: town.height - WALLED_TOP }, 0, 0, 24);
    // Not marked as streets: within walls `trackAt` finds nothing to follow, so there are neither
    // ruts nor a green middle.
    for (const road of roadsOf(town)) add(road, 15, 15, 12);
  } else {
    for (const road of roadsOf(town)) add(road, 0, 0, ROAD_ROUNDING, true);
    const plaza = plazaRect(town);
    if (plaza) add(plaza, 0, 0, PLAZA_ROUNDING);
    for (const { strip, square } of forecourtsOf(town)) {
      add(strip, 0, 0, 8);
      add(square, 0, 0, YARD_ROUNDING);
    }
  }
  // In open country a yard wears little more than its own ground, and flower beds wear none.
  // Elsewhere the trodden rim is 14 pixels wide on every side.
  const isOpen = isOpenCountry(town.village.archetype, town.stature);
  for (const yard of isFortified(town) ? [] : town.yards) {
    if (!isOpen) add(yard, 14, 14, 14);
    else if (yard.use !== 'flowers') add(yard, 2, 4, 16);
  }
  for (const prop of props) if (GATHERING.has(prop.kind)) add(prop, 8, 18, 16);
  wornPlaces.set(town.village, places);
  return places;
}

const textures = new Map<string, Texture>();

/**
 * Only a finished texture is remembered. While there is none, each call tries again and
 * `colourEarth` makes do with a plain brown.
 */
function texture(path: string): Texture | undefined {
  const known = textures.get(path);
  if (known) return known;
  const made = textureOf(loadImage(path));
  if (made) textures.set(path, made);
  return made;
}

/** Ground painter. */
export function paintTroddenEarth(town: TownPicture): void {
  const { ctx, sight } = town;
  const look = earthLook(town);
  const places = wornPlacesOf(town);
  const patch = { x: 0, y: 0, w: PATCH_SIDE, h: PATCH_SIDE };
  const right = sight.x + sight.w - GROUND_MARGIN;
  const bottom = sight.y + sight.h - GROUND_MARGIN;
  for (patch.y = sight.y + GROUND_MARGIN; patch.y < bottom; patch.y += PATCH_SIDE) {
    for (patch.x = sight.x + GROUND_MARGIN; patch.x < right; patch.x += PATCH_SIDE) {
      // The same `patch` object moves along the grid, and places are looked for with `REACH`
      // around them, since the swaying edge and the clods can spill into a patch that the place
      // itself does not touch.
      const near = places.filter((place) => rectsOverlap(place, patch, REACH));
      if (near.length > 0) paintPatch(ctx, patch.x, patch.y, (pixels) => colourPatch(pixels, near, look));
    }
  }
}

interface EarthLook {
  earth: Earth;
  /** Raked gravel on the way to a great shrine. */
  approach: Rect | null;
  gravel: Texture | undefined;
  soil: Texture | undefined;
  season: Season;
  tuft: Rgb;
  litter: Rgb;
  leaf: Rgb;
}

function earthLook(town: TownPicture): EarthLook {
  const { village, season } = town;
  const earth = isFortified(town)
    ? TOWN_EARTH[town.stature === 'capital' ? 'capital' : 'castle-seat']
    : VILLAGE_EARTH[village.archetype];
  const { litter: leaves, verge } = VILLAGE_SEASONS[season];
  return {
    earth,
    approach: approachOf(town),
    gravel: texture('tiles/gravel.png'),
    soil: texture('tiles/dirt.png'),
    season,
    tuft: rgbOf(verge[0]),
    litter: earth.litterColour,
    leaf: rgbOf(leaves[1]),
  };
}

/** Pixels inside the worn ground, negative outside, for each pixel of the patch. */
const depth = new Float32Array(PATCH_SIDE * PATCH_SIDE);
/**
 * Working space shared by all patches. `colourPatch` fills it anew before any pixel is coloured,
 * and `colourEarth` reads it again for light, snow and puddles, so its values hold only for the
 * patch in hand.
 */
const wide = new Float32Array(PATCH_SIDE * PATCH_SIDE);
const fine = new Float32Array(PATCH_SIDE * PATCH_SIDE);

/** Soft noise in [-1, 1] on a grid of the world; `period` divides the side of a patch. */
function fillNoise(out: Float32Array, x: number, y: number, period: number): void {
  // The value depends on the corner's place in the world and on the period alone. Adjoining
  // patches therefore agree along their common edge, and the two noises do not copy each other.
  // The low 16 bits, 0 to 65535, are mapped to -1 to 1.
  const corner = (column: number, row: number) =>
    (hashCell(column * 3 + period, row * 5 + period) & 65535) / 32767.5 - 1;
  const cells = PATCH_SIDE / period;
  for (let row = 0; row < cells; row++) {
    for (let column = 0; column < cells; column++) {
      const gx = x / period + column;
      const gy = y / period + row;
      const a = corner(gx, gy);
      const b = corner(gx + 1, gy);
      const c = corner(gx, gy + 1);
      const d = corner(gx + 1, gy + 1);
      for (let j = 0; j < period; j++) {
        // Eased as t²(3 - 2t), which is flat at both ends, so the cells of the grid do not show as
        // creases: a quarter of the way gives 0.16, half of it 0.5.
        const fy = (j / period) ** 2 * (3 - (2 * j) / period);
        const west = a + (c - a) * fy;
        const east = b + (d - b) * fy;
        let at = (row * period + j) * PATCH_SIDE + column * period;
        for (let i = 0; i < period; i++)
          out[at++] = west + (east - west) * ((i / period) ** 2 * (3 - (2 * i) / period));
      }
    }
  }
}

/** The larger of two depths, with the corner between them filled. */
function joined(a: number, b: number): number {
  // Two equal depths gain 14 / 4 = 3.5 pixels. The gain shrinks as they part and is gone once they
  // differ by `CORNER`, where the larger one stands unchanged.
  const blend = Math.max(0, 1 - Math.abs(a - b) / CORNER);
  return Math.max(a, b) + (blend * blend * CORNER) / 4;
}

/**
 * Distance to the edge of a rectangle with round corners, positive inside. In one of 100 by 40 the
 * middle yields 20, any point on a straight side 0. With a rounding of 10 the sharp corner itself
 * lies outside, at 10 - 14.1 = -4.1.
 */
function insideOf({ x, y, w, h, rounding }: Worn, px: number, py: number): number {
  const qx = Math.abs(px - x - w / 2) - w / 2 + rounding;
  const qy = Math.abs(py - y - h / 2) - h / 2 + rounding;
  const out = qx > 0 && qy > 0 ? Math.hypot(qx, qy) : Math.max(qx, qy);
  return rounding - out;
}

function colourPatch(patch: Patch, places: readonly Worn[], look: EarthLook): boolean {
  fillNoise(wide, patch.x, patch.y, 32);
  fillNoise(fine, patch.x, patch.y, 8);
  // Far below any depth that is joined to it, so the first place to reach a pixel passes through
  // `joined` without a gain.
  depth.fill(-99);
  for (const place of places) {
    // The box is larger by `CORNER` than the edge and its clods need, because a place can still
    // help to fill a corner where it would colour nothing by itself.
    const left = Math.max(0, Math.floor(place.x - REACH - CORNER - patch.x));
    const right = Math.min(PATCH_SIDE, Math.ceil(place.x + place.w + REACH + CORNER - patch.x));
    const top = Math.max(0, Math.floor(place.y - REACH - CORNER - patch.y));
    const bottom = Math.min(PATCH_SIDE, Math.ceil(place.y + place.h + REACH + CORNER - patch.y));
    for (let y = top; y < bottom; y++) {
      for (let x = left; x < right; x++) {
        const at = y * PATCH_SIDE + x;
        depth[at] = joined(depth[at]!, insideOf(place, patch.x + x + 0.5, patch.y + y + 0.5));
      }
    }
  }
  const streets = places.filter(({ isStreet }) => isStreet);
  const others = places.filter(({ isStreet }) => !isStreet);
  for (let y = 0; y < PATCH_SIDE; y++) {
    for (let x = 0; x < PATCH_SIDE; x++) {
      const at = y * PATCH_SIDE + x;
      const inside = depth[at]! + 0.6 * EDGE_SWAY * wide[at]! + 0.4 * EDGE_SWAY * fine[at]!;
      if (inside <= -SCATTER) continue;
      // Near the rim there is no track, so ruts and the green middle end before the edge does.
      const track = inside > 6 ? trackAt(patch.x + x, patch.y + y, streets, others) : 99;
      colourEarth(patch, x, y, inside, track, look);
    }
  }
  return true;
}

/** Pixels from the middle of the street, or 99 where nobody drives straight on. */
function trackAt(x: number, y: number, streets: readonly Worn[], others: readonly Worn[]): number {
  let found = 99;
  for (const street of streets) {
    if (x < street.x || x >= street.x + street.w || y < street.y || y >= street.y + street.h) continue;
    // A pixel in two streets belongs to a crossing, where tracks would cut through each other.
    if (found !== 99) return 99;
    const isLevel = street.w >= street.h;
    const along = isLevel ? x : y;
    // The tracks swing by up to 5.5 pixels along the street. The street's own position shifts the
    // longer wave, so that streets do not all bend alike.
    const wander = 3.5 * Math.sin(along / 71 + street.x + street.y) + 2 * Math.sin(along / 23);
    found = (isLevel ? y - street.y - street.h / 2 : x - street.x - street.w / 2) + wander;
  }
  // Tracks also stop 10 pixels before a square, a yard or any other worn place.
  if (found !== 99) for (const other of others) if (insideOf(other, x, y) > -10) return 99;
  return found;
}

function colourEarth(patch: Patch, x: number, y: number, inside: number, track: number, look: EarthLook): void {
  const { data } = patch;
  const { earth, season, approach } = look;
  const wx = patch.x + x;
  const wy = patch.y + y;
  const isApproach =
    approach !== null &&
    wx >= approach.x + 4 &&
    wx < approach.x + approach.w - 4 &&
    wy >= approach.y &&
    wy < approach.y + approach.h;
  const soil = (isApproach && look.gravel) || look.soil;
  const at = (y * PATCH_SIDE + x) * 4;
  // One number for each block of two by two pixels, so clods, pebbles and leaves come in grains of
  // that size. It decides everything below: low values are pebbles, high ones litter.
  const chance = hashCell(wx >> 1, wy >> 1) % 1000;
  const swell = wide[y * PATCH_SIDE + x]!;

  if (inside < 0) {
    // Clods and bare spots that thin out into the grass.
    if (chance > 420 * (1 + inside / SCATTER) ** 2) return;
  } else if (earth.hasGreenMiddle && Math.abs(track) < 4.5 + 2 * swell && chance < 780) return;

  // The texture repeats across the world by masking, which needs a side that is a power of two.
  // The shift by 2 turns the pixel's number into the index of its first of four bytes; -1 stands
  // for no texture.
  const grain = soil ? ((wy & (soil.side - 1)) * soil.side + (wx & (soil.side - 1))) << 2 : -1;
  let r = grain < 0 ? 122 : soil!.data[grain]!;
  let g = grain < 0 ? 100 : soil!.data[grain + 1]!;
  let b = grain < 0 ? 72 : soil!.data[grain + 2]!;
  const [tr, tg, tb] = earth.tint;
  // The gravel of the approach keeps its own colour.
  const tinted = isApproach ? 0 : earth.strength;
  r += (tr - r) * tinted;
  g += (tg - g) * tinted;
  b += (tb - b) * tinted;

  // Feet polish the middle; the rim stays damp and dark.
  let light = 0.93 + 0.05 * swell + Math.min(0.09, Math.max(0, inside) * 0.005);
  if (inside < 2.5) light *= 0.8;
  // Distance from the nearer wheel track, whichever side of the middle it is on. A track of 99
  // gives 91, which is outside both bands: the dark rut and the raised, lighter rim beside it.
  const rut = Math.abs(Math.abs(track) - RUT);
  if (rut < 2.2) light *= 1 - earth.ruts * (rut < 1 ? 0.17 : 0.08);
  else if (rut < 3.4) light *= 1 + 0.05 * earth.ruts;
  r *= light;
  g *= light;
  b *= light;

  const blend = (colour: Rgb, share: number) => {
    r += (colour[0] - r) * share;
    g += (colour[1] - g) * share;
    b += (colour[2] - b) * share;
  };
  // The even row of a block is light and the odd one dark, which gives each pebble a lit top and a
  // shadow.
  if (chance < earth.pebbles) blend(wy & 1 ? [78, 72, 64] : [196, 188, 172], 0.7);
  else if (chance > 1000 - earth.litter) blend(look.litter, 0.75);
  else if (season === 'Autumn' && chance > 500 && chance < 505) blend(look.leaf, 0.9);
  if (inside > 0 && inside < 5 && chance % 9 === 0) blend(look.tuft, 0.8);
  if (season === 'Winter') {
    // Snow lies where nobody treads.
    const trodden = rut < 2.2 ? 1 : 0.68;
    // Where `swell` is 0, snow covers 0.78 at the rim. From 22 pixels inward it covers 0.44, and
    // 0.28 in a rut.
    const bare = Math.min(1, Math.max(0, inside) / 22) * trodden;
    blend(SNOW, 0.78 - 0.5 * bare + 0.16 * swell);
  } else if (season === 'Spring' && inside > 9) {
    // Rain stands in the hollows; their banks are dark mud.
    const wet = swell + 0.22 * fine[y * PATCH_SIDE + x]! - 0.87;
    // A swell of 0.9 with a fine noise of 0.1 leaves 0.052 and makes a puddle. Slightly lower
    // ground is a bank of solid mud, which fades out as `wet` falls to -0.12.
    if (wet > 0.045) {
      blend(PUDDLE, 0.66);
      if ((wy & 3) === 1 && hashCell(wx >> 3, wy) % 5 === 0) blend(GLINT, 0.55);
    } else if (wet > -0.12) blend(MUD, wet > 0 ? 0.6 : 0.36 * (1 + wet / 0.12));
  }
  data[at] = r;
  data[at + 1] = g;
  data[at + 2] = b;
  // Clods outside the edge let a little of the ground beneath show through.
  data[at + 3] = inside < 0 ? 190 : 255;
}

const SNOW: Rgb = [226, 232, 237];
const PUDDLE: Rgb = [98, 128, 146];
const GLINT: Rgb = [196, 214, 224];
const MUD: Rgb = [74, 60, 44];
