/** The coast of a fishing village: ground that is painted once, and the sea that moves on it. */
import { rectsOverlap } from '../../../rules/base/geometry';
import type { Point, Rect, Village } from '../../../rules/records/world';
import { box } from '../../kit/brush';
import { hashCell, valueNoise } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { drawSpot, type Fading, glow, softSpot, stretchSoftly } from '../../kit/soft-spot';
import { scaleAt, screenX, screenY } from '../../kit/view';
import {
  COAST_CELL,
  type CoastField,
  coastFieldOf,
  DRY_ABOVE_GRAINS,
  DRY_FROM,
  isGrain,
  LAST_GRAINS,
  SURF_FROM,
  sampled,
  WET_FROM,
} from './coast-field';
import { boatPicture, seasonPicture } from './season-pictures';
import { holds } from './streets';
import { isInView, type TownPicture } from './town-picture';

/** From the shallows to the deep. */
const SEA_COLOURS = ['#56a096', '#368082', '#246670', '#184e64', '#103854', '#0a2640', '#06162c'];
const SURF_COLOURS = ['#e8f4f2', '#dceceb', '#f1f8f6'];
const WET_SAND_COLOURS = ['#9c8a63', '#928057', '#a6936d', '#8a7a52', '#7f6e50'];
const DRY_SAND_COLOURS = ['#c6b284', '#bfa97b', '#ccba8e', '#b8a273', '#dccc9f'];
const PEBBLE_COLOURS = ['#8a8177', '#736b61', '#b6ad9e'];
const SHELL_COLOUR = '#efe6d4';
const DRIFTWOOD_COLOUR = '#6d5334';

/** Thresholds that blur the border between two depths into a weave, row by row. */
const WEAVE = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5].map((step) => (step + 0.5) / 16);

/** One place of the coast in 0xRRGGBB, or -1 where the grass is left open. */
function colourAt(field: CoastField, inks: CoastInks, x: number, y: number): number {
  const grain = hashCell(x >> 1, y >> 1);
  const level = sampled(field, field.level, x, y) + ((grain & 15) - 7.5) / 600;
  if (level > LAST_GRAINS) return -1;
  if (level > DRY_ABOVE_GRAINS && !isGrain(level, x >> 1, y >> 1)) return -1;
  if (level > WET_FROM) {
    const sand = level > DRY_FROM ? inks.dry : inks.wet;
    if (grain % 53 === 0) return sand[4]!;
    const tone = 0.78 * (0.5 + 0.5 * valueNoise(Math.round(1.6 * x), Math.round(2.4 * y))) + 0.0022 * (grain % 100);
    return sand[Math.min(3, Math.floor(4 * tone))]!;
  }
  if (level > SURF_FROM && (level < 0.015 || grain % 3 > 0)) return inks.surf[grain % 3]!;
  const weave = WEAVE[((x >> 1) & 3) + 4 * ((y >> 1) & 3)]!;
  const depth = -sampled(field, field.open, x, y) * 5 + 0.7 * valueNoise(x + 4000, 2 * y) + weave - 0.4;
  return inks.sea[Math.min(6, Math.max(0, Math.floor(depth)))]!;
}

type CoastInks = Record<'sea' | 'surf' | 'wet' | 'dry', readonly number[]>;

const numbersOf = (colours: readonly string[]): number[] => colours.map((hex) => Number.parseInt(hex.slice(1), 16));
let coastInks: CoastInks | undefined;

const PATCH_SIDE = 128;
/** Painted pieces of each coast: the same in every season, and shared by the pieces of ground around them. */
const patches = new WeakMap<Village, Map<string, HTMLCanvasElement>>();

function coastPatch(village: Village, field: CoastField, column: number, row: number): HTMLCanvasElement {
  let known = patches.get(village);
  if (!known) {
    known = new Map();
    patches.set(village, known);
  }
  const key = `${column},${row}`;
  let canvas = known.get(key);
  if (canvas) return canvas;
  canvas = document.createElement('canvas');
  canvas.width = PATCH_SIDE;
  canvas.height = PATCH_SIDE;
  known.set(key, canvas);
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  coastInks ??= {
    sea: numbersOf(SEA_COLOURS),
    surf: numbersOf(SURF_COLOURS),
    wet: numbersOf(WET_SAND_COLOURS),
    dry: numbersOf(DRY_SAND_COLOURS),
  };
  const image = ctx.createImageData(PATCH_SIDE, PATCH_SIDE);
  const { data } = image;
  for (let y = 0, at = 0; y < PATCH_SIDE; y++) {
    for (let x = 0; x < PATCH_SIDE; x++, at += 4) {
      const colour = colourAt(field, coastInks, column * PATCH_SIDE + x, row * PATCH_SIDE + y);
      if (colour < 0) continue;
      data[at] = colour >> 16;
      data[at + 1] = (colour >> 8) & 255;
      data[at + 2] = colour & 255;
      data[at + 3] = 255;
    }
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}

/** Ground painter: sea, surf and sand, with what the tide leaves behind and the piers. */
export function paintShore(town: TownPicture): void {
  const { ctx, village, sight } = town;
  const field = coastFieldOf(village);
  if (!field || !rectsOverlap(sight, field.bounds)) return;
  const { bounds } = field;
  const left = Math.max(sight.x, bounds.x);
  const top = Math.max(sight.y, bounds.y);
  const right = Math.min(sight.x + sight.w, bounds.x + bounds.w);
  const bottom = Math.min(sight.y + sight.h, bounds.y + bounds.h);
  for (let row = Math.floor(top / PATCH_SIDE); row * PATCH_SIDE < bottom; row++) {
    for (let column = Math.floor(left / PATCH_SIDE); column * PATCH_SIDE < right; column++) {
      ctx.drawImage(coastPatch(village, field, column, row), column * PATCH_SIDE, row * PATCH_SIDE);
    }
  }
  paintSeaLight(ctx, field, sight);
  for (let row = Math.floor(top / COAST_CELL); row * COAST_CELL < bottom; row++) {
    for (let column = Math.floor(left / COAST_CELL); column * COAST_CELL < right; column++) {
      const h = hashCell(column, row);
      if ((h >>> 16) % 40 === 0) leaveOnSand(ctx, field, column * COAST_CELL, row * COAST_CELL, h >>> 22);
    }
  }
  for (const prop of village.props) if (prop.kind === 'pier' && isInView(town, prop)) paintPier(ctx, field, prop);
}

const DEEP: Fading = [
  [0, 'rgba(6,26,46,1)'],
  [1, 'rgba(6,26,46,0)'],
];
const PALE: Fading = [
  [0, 'rgba(150,190,190,1)'],
  [1, 'rgba(150,190,190,0)'],
];
const LIGHT_CELL = 96;
/** A patch reaches this far out of its cell. */
const LIGHT_REACH = 135;
/** How far the surf that is painted on the ground reaches into the water. */
const SURF_WIDTH = 9;

/** Wide soft patches, so that the open sea is not of one colour. */
function paintSeaLight(ctx: CanvasRenderingContext2D, field: CoastField, sight: Rect): void {
  const right = sight.x + sight.w + LIGHT_REACH;
  const bottom = sight.y + sight.h + LIGHT_REACH;
  const firstColumn = Math.floor((sight.x - LIGHT_REACH) / LIGHT_CELL) - 1;
  const firstRow = Math.floor((sight.y - LIGHT_REACH) / LIGHT_CELL) - 1;
  ctx.save();
  clipToSea(ctx, field, sight);
  stretchSoftly(ctx);
  for (let row = firstRow; row * LIGHT_CELL < bottom; row++) {
    for (let column = firstColumn; column * LIGHT_CELL < right; column++) {
      const h = hashCell(5 * column + 1, 7 * row + 3);
      const x = column * LIGHT_CELL + (h % LIGHT_CELL);
      const y = row * LIGHT_CELL + ((h >>> 9) % LIGHT_CELL);
      drawSpot(ctx, softSpot(h & 32 ? DEEP : PALE), x, y, 46 + ((h >>> 17) % 90), 0.05 + ((h >>> 21) % 8) / 100);
    }
  }
  ctx.restore();
}

/** Everything beyond the surf. */
function clipToSea(ctx: CanvasRenderingContext2D, { side, x, y, shoreline }: CoastField, sight: Rect): void {
  const isSouth = side === 'south';
  const origin = isSouth ? x : y;
  const from = Math.max(0, Math.floor(((isSouth ? sight.x : sight.y) - origin) / COAST_CELL));
  const to = Math.min(shoreline.length - 1, from + Math.ceil((isSouth ? sight.w : sight.h) / COAST_CELL) + 1);
  const far = isSouth ? sight.y + sight.h : sight.x + sight.w;
  const turn = (cell: number, across: number) => {
    const along = origin + cell * COAST_CELL;
    if (isSouth) ctx.lineTo(along, across);
    else ctx.lineTo(across, along);
  };
  ctx.beginPath();
  turn(from, far);
  for (let cell = from; cell <= to; cell++) {
    const surf = shoreline[cell]!;
    turn(cell, surf === -1 ? far : Math.min(far, surf + SURF_WIDTH));
  }
  turn(to, far);
  ctx.clip();
}

/** Pebbles, shells and driftwood. */
function leaveOnSand(ctx: CanvasRenderingContext2D, field: CoastField, x: number, y: number, find: number): void {
  const level = sampled(field, field.level, x, y);
  if (level < WET_FROM || level > DRY_ABOVE_GRAINS) return;
  const kind = find % 8;
  if (kind < 5) {
    box(ctx, PEBBLE_COLOURS[find % 3]!, x + 1, y + 2, 3, 2);
    box(ctx, 'rgba(255, 255, 255, 0.35)', x + 1, y + 2, 2, 1);
  } else if (level < DRY_FROM) return;
  else if (kind < 7) {
    box(ctx, SHELL_COLOUR, x + 2, y + 1, 1, 3);
    ctx.fillRect(x + 1, y + 2, 3, 1);
  } else box(ctx, DRIFTWOOD_COLOUR, x, y + 2, 7, 2);
}

const PIER = 'props/pier.png';
export const SHORE_PATHS = [PIER] as const;

/** The picture runs out to sea downwards; on an eastern coast it is laid on its side. */
function paintPier(ctx: CanvasRenderingContext2D, { side }: CoastField, { x, y, w, h }: Rect): void {
  const deck = loadImage(PIER);
  if (deck) {
    ctx.save();
    ctx.translate(x, y);
    if (side === 'east') {
      ctx.transform(0, 1, 1, 0, 0, 0);
      ctx.drawImage(deck, 0, 0, h, w);
    } else ctx.drawImage(deck, 0, 0, w, h);
    ctx.restore();
    return;
  }
  box(ctx, '#6a4f33', x, y, w, h);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.28)';
  if (side === 'south') for (let plank = y + 8; plank < y + h; plank += 8) ctx.fillRect(x, plank, w, 1);
  else for (let plank = x + 8; plank < x + w; plank += 8) ctx.fillRect(plank, y, 1, h);
  box(ctx, 'rgba(255, 240, 214, 0.10)', x, y, w, 2);
}

const GLINT_CELL = 44;
/** Glints and swell keep this far from the surf. */
const OFFING = 56;
const SWELLS = 6;
const SWELL_SPACING = 40;
/** Pixels a second. */
const SWELL_SPEED = 6;
const SURF_PIECE = 5;

/** In every frame over the ground: glints, swell and the breathing surf by day, boats and leaping fish at any hour. */
export function drawSeaMotion(town: TownPicture): void {
  const field = coastFieldOf(town.village);
  const daylight = 1 - town.night;
  if (!field || !rectsOverlap(town.sight, field.bounds)) return;
  const { ctx } = town;
  const before = ctx.globalAlpha;
  if (daylight > 0.05) {
    findStretch(town, field);
    drawGlints(town, field, daylight);
    drawSwell(town, field, daylight);
    drawSurf(town, field, daylight);
  }
  ctx.globalAlpha = before;
  drawLeapingFish(town, field);
  drawBoatsAtSea(town, field);
}

/** Writes the place on the water at so many pixels along the coast and off the surf. */
function placeAtSea({ side, x, y, shoreline }: CoastField, along: number, offing: number): boolean {
  const surf = shoreline[Math.floor((along - (side === 'south' ? x : y)) / COAST_CELL)] ?? -1;
  atSea.x = side === 'south' ? along : surf + offing;
  atSea.y = side === 'south' ? surf + offing : along;
  return surf !== -1;
}

const atSea = { x: 0, y: 0 };

const LEAP_EVERY_S = 6;
const LEAP_S = 0.9;

/** Now and then a fish leaps, and rings run out where it fell back. */
function drawLeapingFish({ ctx, view, time, sight }: TownPicture, field: CoastField): void {
  const turn = Math.floor(time / LEAP_EVERY_S);
  const since = time - turn * LEAP_EVERY_S;
  if (since > 3 * LEAP_S) return;
  const isSouth = field.side === 'south';
  const luck = hashCell(turn, 77);
  const along = isSouth ? sight.x + (luck % Math.round(sight.w)) : sight.y + (luck % Math.round(sight.h));
  if (!placeAtSea(field, along, 50 + ((luck >>> 12) % 70))) return;
  const scale = scaleAt(view, atSea.y);
  const x = screenX(view, atSea.x, atSea.y);
  const y = screenY(view, atSea.y);
  if (since < LEAP_S) {
    const t = since / LEAP_S;
    ctx.fillStyle = '#c9d8de';
    ctx.beginPath();
    ctx.ellipse(
      x + (24 * t - 12) * scale,
      y - 44 * t * (1 - t) * scale,
      5 * scale,
      1.8 * scale,
      2 * t - 1,
      0,
      2 * Math.PI,
    );
    ctx.fill();
    return;
  }
  const t = (since - LEAP_S) / (2 * LEAP_S);
  ctx.strokeStyle = `rgba(226, 244, 250, ${(0.5 * (1 - t)).toFixed(2)})`;
  ctx.lineWidth = scale;
  ctx.beginPath();
  ctx.ellipse(x + 12 * scale, y, (3 + 15 * t) * scale, (1 + 5 * t) * scale, 0, 0, 2 * Math.PI);
  ctx.stroke();
}

const BOAT_EVERY = 460;
const BOAT_OFFING = 118;
/** No boat lies this near to the pier. */
const PIER_ROOM = 110;

/** Moored in the shallows, so far along the coast from the pier and off the surf. */
const MOORINGS = [
  [-150, 34],
  [-84, 52],
  [92, 40],
  [176, 58],
  [318, 36],
  [-330, 44],
] as const;

/** Fishermen lie off the village with their nets out; the other boats wait near the pier. */
function drawBoatsAtSea(town: TownPicture, field: CoastField): void {
  const { sight, time, night } = town;
  const isSouth = field.side === 'south';
  const from = isSouth ? sight.x : sight.y;
  const to = from + (isSouth ? sight.w : sight.h);
  for (let berth = Math.floor(from / BOAT_EVERY); berth * BOAT_EVERY < to; berth++) {
    const luck = hashCell(berth, 31);
    const along = berth * BOAT_EVERY + (luck % 300) + 14 * Math.sin(0.05 * time + berth);
    if (Math.abs(along - field.pierAt) < PIER_ROOM || !placeAtSea(field, along, BOAT_OFFING)) continue;
    // By night they lure the fish with fire.
    drawAfloat(town, berth, (luck >>> 9) % 2, night);
  }
  for (const [i, [aside, offing]] of MOORINGS.entries()) {
    const along = field.pierAt + aside;
    if (along > from && along < to && placeAtSea(field, along, offing)) drawAfloat(town, i, 0, 0);
  }
}

/** At the place that was written last. */
function drawAfloat(town: TownPicture, berth: number, variant: number, fire: number): void {
  const { ctx, view, time } = town;
  const picture = seasonPicture(town, boatPicture(variant));
  if (!picture) return;
  const scale = scaleAt(view, atSea.y);
  const w = (picture.naturalWidth / 2) * scale;
  const h = (picture.naturalHeight / 2) * scale;
  ctx.save();
  ctx.translate(screenX(view, atSea.x, atSea.y), screenY(view, atSea.y) + 1.2 * scale * Math.sin(1.3 * time + berth));
  ctx.rotate(0.03 * Math.sin(0.9 * time + 2 * berth));
  if (berth % 2) ctx.scale(-1, 1);
  ctx.drawImage(picture, -w / 2, -h, w, h);
  // The hull lies in the water, not on it.
  ctx.fillStyle = 'rgba(24, 78, 100, 0.75)';
  ctx.fillRect(-0.42 * w, -3 * scale, 0.84 * w, 4 * scale);
  if (fire > 0.1) glow(ctx, 0.36 * w, -0.7 * h, 26 * scale, fire * (0.85 + 0.15 * Math.sin(9 * time + berth)));
  ctx.restore();
}

/** How far out at sea a point lies, in pixels from the surf. */
function offingOf({ side, x, y, shoreline }: CoastField, wx: number, wy: number): number {
  const place = Math.floor((side === 'south' ? wx - x : wy - y) / COAST_CELL);
  return (side === 'south' ? wy : wx) - (shoreline[place] ?? Number.POSITIVE_INFINITY);
}

function drawGlints({ ctx, view, sight, time }: TownPicture, field: CoastField, daylight: number): void {
  const { bounds } = field;
  ctx.fillStyle = 'rgb(226, 244, 250)';
  const bottom = Math.min(sight.y + sight.h, bounds.y + bounds.h);
  const right = Math.min(sight.x + sight.w, bounds.x + bounds.w);
  for (let row = Math.floor(Math.max(sight.y, bounds.y) / GLINT_CELL); row * GLINT_CELL < bottom; row++) {
    for (let column = Math.floor(Math.max(sight.x, bounds.x) / GLINT_CELL); column * GLINT_CELL < right; column++) {
      const h = hashCell(column, row);
      const phase = (h % 100) / 12;
      const twinkle = 0.5 + 0.5 * Math.sin(1.6 * time + phase);
      if (twinkle < 0.45) continue;
      const x = column * GLINT_CELL + 10 + (h % 26) + 4 * Math.sin(time + phase);
      const y = row * GLINT_CELL + 10 + ((h >>> 4) % 26);
      if (offingOf(field, x, y) < OFFING || (field.pier && holds(field.pier, x, y))) continue;
      const scale = scaleAt(view, y);
      ctx.globalAlpha = (twinkle - 0.45) * 0.6 * daylight;
      const tall = (h >>> 8) % 5 === 0 ? 2 : 1;
      ctx.fillRect(screenX(view, x, y), screenY(view, y), (3 + (h % 4)) * scale, tall * scale);
    }
  }
}

/** The cells of the coast between two edges of the picture; used again in every frame. */
const stretch = { from: 0, to: 0 };

function findStretch({ sight }: TownPicture, { side, x, y, shoreline }: CoastField): void {
  const [start, length] = side === 'south' ? [sight.x - x, sight.w] : [sight.y - y, sight.h];
  const first = Math.max(0, Math.floor(start / COAST_CELL));
  stretch.from = first - (first % SURF_PIECE);
  stretch.to = Math.min(shoreline.length, (start + length) / COAST_CELL);
}

const offCoast: Point = { x: 0, y: 0 };

/** Writes the point of the screen so far off the surf at a cell of the coast; false where a pier lies over the water. */
function findOffCoast({ view }: TownPicture, field: CoastField, cell: number, offing: number): boolean {
  const { side, x, y, shoreline, pier } = field;
  const isSouth = side === 'south';
  const along = (isSouth ? x : y) + cell * COAST_CELL;
  const across = shoreline[cell]! + offing;
  offCoast.x = isSouth ? along : across;
  offCoast.y = isSouth ? across : along;
  if (shoreline[cell] === -1 || (pier && holds(pier, offCoast.x, offCoast.y))) return false;
  const sx = screenX(view, offCoast.x, offCoast.y);
  offCoast.y = screenY(view, offCoast.y);
  offCoast.x = sx;
  return true;
}

/** Long low waves that roll toward the land and fade before they reach it. */
function drawSwell(town: TownPicture, field: CoastField, daylight: number): void {
  const { ctx, view, time } = town;
  const reach = SWELLS * SWELL_SPACING;
  ctx.lineWidth = 2 * scaleAt(view, town.sight.y + town.sight.h / 2);
  for (let k = 0; k < SWELLS; k++) {
    const offing = reach - ((k * SWELL_SPACING + SWELL_SPEED * time) % reach);
    ctx.strokeStyle = k % 2 ? 'rgb(150, 200, 205)' : 'rgb(8, 30, 52)';
    ctx.globalAlpha = (k % 2 ? 0.11 : 0.1) * daylight * Math.min(1, offing / 60, (reach - offing) / 40);
    ctx.beginPath();
    let isOpen = false;
    for (let cell = stretch.from; cell < stretch.to; cell += SURF_PIECE) {
      // Far out the waves no longer know every bay.
      const sway = 3 * Math.sin(0.21 * cell + 0.05 * offing);
      const wasOpen = isOpen;
      isOpen = findOffCoast(town, field, cell, OFFING / 2 + offing + sway);
      if (isOpen && wasOpen) ctx.lineTo(offCoast.x, offCoast.y);
      else if (isOpen) ctx.moveTo(offCoast.x, offCoast.y);
    }
    ctx.stroke();
  }
}

/** Two lines of foam that run up the sand and sink back in turn, at one place sooner than at the next. */
function drawSurf(town: TownPicture, field: CoastField, daylight: number): void {
  const { ctx, view, time } = town;
  ctx.strokeStyle = 'rgb(233, 246, 250)';
  for (const turn of [0, Math.PI]) {
    ctx.lineWidth = (turn ? 2 : 3) * scaleAt(view, town.sight.y + town.sight.h / 2);
    let isOpen = false;
    for (let cell = stretch.from; cell < stretch.to; cell += SURF_PIECE) {
      const breath = Math.sin(1.4 * time + 0.12 * cell + turn);
      const { x, y } = offCoast;
      const wasOpen = isOpen;
      isOpen = findOffCoast(town, field, cell, 5 - 5 * breath + (turn ? 9 : 0));
      if (!isOpen || !wasOpen) continue;
      ctx.globalAlpha = (0.3 + 0.32 * Math.max(0, breath)) * daylight;
      ctx.beginPath();
      ctx.moveTo(x, y);
      ctx.lineTo(offCoast.x, offCoast.y);
      ctx.stroke();
    }
  }
}
