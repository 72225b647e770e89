/** Streets and lanes: earth in villages, slabs in lords' towns, raked gravel before a great shrine. */
import { VILLAGE_PALETTE as INK } from '../../../data/village-palette';
import { VILLAGE_SEASONS } from '../../../data/village-seasons';
import type { Rect } from '../../../rules/records/world';
import { rectsOverlap } from '../../../rules/world/geometry';
import { loadImage } from '../../kit/image-cache';
import { tintedImage } from '../../kit/surface-tint';
import { forecourtOf } from './forecourts';
import { tileFill } from './ground';
import { hashCell } from './hashes';
import { paintSlabs, paintSnowCover, seenPart } from './paving';
import { paintRoadEdge } from './road-edges';
import { roadsOf } from './streets';
import { isFortified, isInView, type TownPicture } from './target';

const CURB = 16;
/** Only the larger streets are worth a curb. */
const CURBED_ROADS = 6;
/**
 * Rut points lie on multiples of this step in the coordinates of the town, so a rut keeps its
 * shape while the sight moves.
 */
const RUT_STEP = 64;

/**
 * A square counts as running across; paintBorders makes the same choice with w >= h.
 */
const isAcross = ({ w, h }: Rect): boolean => w >= h;

/** Ground painter: the surfaces. */
export function paintRoads(town: TownPicture): void {
  const { ctx, village } = town;
  // Without a shrine both this and the approach are falsy, and no road gets gravel.
  const shrine = village.archetype === 'shrine-town' && village.structures.find(({ id }) => id === 'shrine');
  const approach = shrine && forecourtOf(shrine).square;
  for (const road of roadsOf(town)) {
    if (!isInView(town, road)) continue;
    // One overlap with the forecourt is enough to rake the whole road. When no fill comes back,
    // the road falls through to slabs or earth.
    const gravel = approach && rectsOverlap(approach, road) ? tileFill(ctx, loadImage('tiles/gravel.png')) : null;
    if (gravel) fill(town, road, gravel);
    else if (isFortified(town)) paintPavedRoad(town, road);
    else paintDirtRoad(town, road);
  }
}

/**
 * Scratch rectangle shared by fill and paintPuddles. Its values hold only until the next call of
 * seenPart, so use or copy them at once.
 */
const seen: Rect = { x: 0, y: 0, w: 0, h: 0 };

function fill(town: TownPicture, rect: Rect, style: string | CanvasPattern): boolean {
  if (!seenPart(town, rect, seen)) return false;
  town.ctx.fillStyle = style;
  town.ctx.fillRect(seen.x, seen.y, seen.w, seen.h);
  return true;
}

function paintPavedRoad(town: TownPicture, road: Rect): void {
  const stone = tileFill(town.ctx, tintedImage(loadImage('tiles/stone.png'), '#8a8069', 0.32));
  fill(town, road, stone ?? INK.pave);
  // The tile carries the whole surface; slabs and borders are drawn only over the plain colour
  // that stands in for it.
  if (stone) return;
  paintSlabs(town, road);
  paintBorders(town, road, INK.paveEdge, 2);
}

function paintDirtRoad(town: TownPicture, road: Rect): void {
  const dirt = tileFill(town.ctx, tintedImage(loadImage('tiles/dirt.png'), '#88734f', 0.18));
  fill(town, road, dirt ?? INK.road);
  if (dirt) return;
  // A worn strip 14 wide along the centre line: a road at y 100 with height 40 gets it from 113 to
  // 127.
  const middle = isAcross(road)
    ? { x: road.x, y: road.y + road.h / 2 - 7, w: road.w, h: 14 }
    : { x: road.x + road.w / 2 - 7, y: road.y, w: 14, h: road.h };
  fill(town, middle, INK.roadWorn);
  paintBorders(town, road, INK.roadEdge, 3);
}

/**
 * Borders lie inside the rectangle and only along the two long sides, so the ends stay open where
 * streets meet.
 */
function paintBorders(town: TownPicture, { x, y, w, h }: Rect, colour: string, thickness: number): void {
  if (w >= h) {
    fill(town, { x, y, w, h: thickness }, colour);
    fill(town, { x, y: y + h - thickness, w, h: thickness }, colour);
  } else {
    fill(town, { x, y, w: thickness, h }, colour);
    fill(town, { x: x + w - thickness, y, w: thickness, h }, colour);
  }
}

/** Ground painter: what use and weather have done to the streets. */
export function paintRoadDetails(town: TownPicture): void {
  const { tuft, tuftLit } = VILLAGE_SEASONS[town.season];
  const isWinter = town.season === 'Winter';
  const roads = roadsOf(town);
  // Curbs come before the loop, so winter snow is painted over them, and edges, ruts and puddles
  // go on top of that.
  if (isFortified(town)) paintCurbs(town, roads);
  roads.forEach((road, index) => {
    if (!isInView(town, road)) return;
    if (isWinter) paintSnowCover(town, road);
    const isLevel = isAcross(road);
    const line = isWinter ? INK.snowSoft : 'rgba(0,0,0,0.16)';
    // From and to run along the road, near and far across it. A level road at y 100 with height 40
    // has its edges at 100 and 140, and inward points from each to the middle.
    const [from, to] = isLevel ? [road.x, road.x + road.w] : [road.y, road.y + road.h];
    const near = isLevel ? road.y : road.x;
    const far = near + (isLevel ? road.h : road.w);
    paintRoadEdge(town, { isLevel, at: near, from, to, inward: 1, line, seed: index * 31 + 1 });
    paintRoadEdge(town, { isLevel, at: far, from, to, inward: -1, line, seed: index * 31 + 2 });
    if (index < 2) paintRuts(town, road, index);
    if (isWinter || town.season === 'Spring') paintPuddles(town, road, index, isWinter ? tuftLit : tuft);
  });
}

function paintCurbs(town: TownPicture, roads: readonly Rect[]): void {
  const { ctx, sight } = town;
  const probe: Rect = { x: 0, y: 0, w: 8, h: 8 };
  for (const [index, road] of roads.slice(0, CURBED_ROADS).entries()) {
    if (!isInView(town, road)) continue;
    const isLevel = isAcross(road);
    const start = Math.max(isLevel ? road.x : road.y, isLevel ? sight.x : sight.y);
    const end = Math.min(isLevel ? road.x + road.w : road.y + road.h, isLevel ? sight.x + sight.w : sight.y + sight.h);
    for (const side of [0, 1]) {
      // The curb is 3 thick and stays inside the road: with y 100 and height 40 it starts at 100
      // on one side and at 137 on the other.
      const at = isLevel ? road.y + side * (road.h - 3) : road.x + side * (road.w - 3);
      // Pieces are counted from the origin of the town, not from the sight, so stones do not
      // shift. A start of 100 gives piece 6, laid from 96.
      for (let piece = Math.floor(start / CURB); piece * CURB < end; piece++) {
        const along = piece * CURB;
        probe.x = isLevel ? along : at - 2;
        probe.y = isLevel ? at - 2 : along;
        // The curb is left out where another road touches the probe, which keeps crossings open.
        // All roads are tested, not only the curbed ones.
        if (roads.some((other) => other !== road && rectsOverlap(probe, other, 1))) continue;
        const lay = (colour: string, depth: number, length: number, thickness: number) => {
          ctx.fillStyle = colour;
          if (isLevel) ctx.fillRect(along, at + depth, length, thickness);
          else ctx.fillRect(at + depth, along, thickness, length);
        };
        // One pixel less than the step leaves a joint between neighbouring stones.
        lay('#3c3d2b', 0, CURB - 1, 3);
        lay('rgba(169,155,115,0.55)', 0, CURB - 1, 1);
        // Every fourth stone gets a tinted line; the road index shifts the pattern, so road 1 has
        // it on pieces 3, 7 and 11.
        if ((piece + index) % 4 === 0) lay('rgba(125,148,132,0.32)', 1, CURB - 4, 1);
      }
    }
  }
}

/** Carts keep to the middle of the main streets and wander a little. */
function paintRuts(town: TownPicture, road: Rect, index: number): void {
  const { ctx, sight } = town;
  const isLevel = isAcross(road);
  const middle = isLevel ? road.y + road.h / 2 : road.x + road.w / 2;
  // Two steps beyond the sight are traced, so that the round ends of a rut cut off there stay out
  // of view.
  const from = Math.max(isLevel ? road.x : road.y, (isLevel ? sight.x : sight.y) - 2 * RUT_STEP);
  const to = Math.min(
    isLevel ? road.x + road.w : road.y + road.h,
    (isLevel ? sight.x + sight.w : sight.y + sight.h) + 2 * RUT_STEP,
  );
  const trace = (aside: number) => {
    ctx.beginPath();
    for (let mark = Math.floor(from / RUT_STEP); mark * RUT_STEP <= to; mark++) {
      const along = mark * RUT_STEP;
      // Remainders 0 to 8 become a sway of -4 to 4. Both ruts use the same hash, so they wander
      // together and stay 14 apart.
      const across = middle + (hashCell(mark, index) % 9) - 4 + aside;
      // The first lineTo of an empty path only sets its starting point, so no moveTo is needed.
      if (isLevel) ctx.lineTo(along, across);
      else ctx.lineTo(across, along);
    }
    ctx.stroke();
  };
  ctx.lineCap = 'round';
  ctx.lineJoin = 'round';
  // The broad pale band goes down first; the thin dark rut is then traced over the same points.
  ctx.strokeStyle = 'rgba(255,240,210,0.06)';
  ctx.lineWidth = 10;
  trace(-7);
  trace(7);
  ctx.strokeStyle = 'rgba(0,0,0,0.1)';
  ctx.lineWidth = 2;
  trace(-7);
  trace(7);
}

/** Rain in the ruts of spring, old snow in winter. */
function paintPuddles(town: TownPicture, road: Rect, index: number, snow: string): void {
  if (!seenPart(town, road, seen)) return;
  const { ctx, season } = town;
  const { x: left, y: top, w, h } = seen;
  // Cells snap to multiples of 16, so the same puddles appear whichever part of the road is seen.
  for (let y = Math.floor(top / 16) * 16; y < top + h; y += 16) {
    for (let x = Math.floor(left / 16) * 16; x < left + w; x += 16) {
      const hash = hashCell(x, y + index);
      if (hash % 23 !== 0) continue;
      // Different bits of one hash give place and size: 2300 passes the test for 23, moves the
      // puddle by 8 and 5, and makes its radius 8.
      const px = x + (hash % 12);
      const py = y + ((hash >>> 6) % 10);
      // Measured from the whole road, not its seen part. The largest puddle reaches 9 sideways and
      // 4.5 up or down, so these margins keep it off the edges.
      if (px < road.x + 10 || py < road.y + 6 || px > road.x + road.w - 10 || py > road.y + road.h - 6) continue;
      if (season === 'Winter') {
        ctx.fillStyle = snow;
        ctx.fillRect(px, py, 6, 2);
        continue;
      }
      const radius = 6 + ((hash >>> 10) % 4);
      ctx.fillStyle = 'rgba(110,140,170,0.3)';
      ctx.beginPath();
      ctx.ellipse(px, py, radius, radius / 2, 0, 0, 2 * Math.PI);
      ctx.fill();
      ctx.fillStyle = 'rgba(220,235,245,0.5)';
      ctx.fillRect(px - radius / 2, py - 2, 3, 1);
    }
  }
}
