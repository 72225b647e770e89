/** The square at the crossing, and the trodden ground before the buildings. */
import { VILLAGE_PALETTE as INK } from '../../../data/village-palette';
import type { MapProp, Rect, Structure } from '../../../rules/records/world';
import { rectsOverlap } from '../../../rules/world/geometry';
import { loadImage } from '../../kit/image-cache';
import { type Picture, tintedImage } from '../../kit/surface-tint';
import { tileFill } from './ground';
import { hashCell } from './hashes';
import { paintSlabs, paintSnowCover, seenPart } from './paving';
import { paintRoadEdge } from './road-edges';
import { plazaRect, roadsOf } from './streets';
import { isFortified, isInView, type TownPicture } from './target';

/**
 * Paints the trodden or paved ground of a town: one rounded plaza, and a court below the front of
 * buildings that lie at a street. Each surface is laid inside a clip, first the tile, then wear or
 * slabs, then snow in winter; the road edges follow once the clip is lifted. Fortified towns ask
 * for stone, the others for dirt. Seeds and hashes come from world positions, so a repaint asks
 * for the same marks in the same places.
 */
const COURT = 64;
const STRIP = 22;
/** A courtyard this near to a street belongs to it. */
const AT_THE_STREET = 4;
const PLAZA_ROUNDING = 14;

export interface Forecourt {
  /** Along the whole front. */
  strip: Rect;
  /** Before the door. */
  square: Rect;
}

/**
 * Both parts start at the building's foot, y + h, and overlap there. A building at x 100 that is
 * 96 wide gets a strip from 100 to 196 and a square from 116 to 180. If it is narrower than 64,
 * the square sticks out on both sides.
 */
export function forecourtOf({ x, y, w, h }: Rect): Forecourt {
  return {
    strip: { x, y: y + h, w, h: STRIP },
    square: { x: x + w / 2 - COURT / 2, y: y + h, w: COURT, h: COURT },
  };
}

/**
 * Replaces the current path and draws nothing; the caller clips or strokes it afterwards. The
 * radius is capped at half the shorter side, so 20 by 60 with radius 14 is rounded by 10.
 */
export function roundedRectPath(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  w: number,
  h: number,
  radius: number,
): void {
  ctx.beginPath();
  ctx.roundRect(x, y, w, h, Math.min(radius, w / 2, h / 2));
}

/** Ground painter. */
export function paintPlaza(town: TownPicture): void {
  const plaza = plazaRect(town);
  if (!plaza || !isInView(town, plaza)) return;
  const { ctx } = town;
  const { x, y, w, h } = plaza;
  ctx.save();
  roundedRectPath(ctx, x, y, w, h, PLAZA_ROUNDING);
  ctx.clip();
  if (isFortified(town)) paveSquare(town, plaza);
  else treadSquare(town, plaza);
  ctx.restore();
  const edge = { line: 'rgba(0,0,0,0.16)', seed: (x * 5) ^ (y * 11) };
  // The edges stop one rounding short of the corners, because a straight edge run to the end would
  // cross the curve. The seed offsets keep the four sides from sharing one seed.
  const level = { ...edge, isLevel: true, from: x + PLAZA_ROUNDING, to: x + w - PLAZA_ROUNDING };
  const upright = { ...edge, isLevel: false, from: y + PLAZA_ROUNDING, to: y + h - PLAZA_ROUNDING };
  paintRoadEdge(town, { ...level, at: y, inward: 1, seed: edge.seed + 1 });
  paintRoadEdge(town, { ...level, at: y + h, inward: -1, seed: edge.seed + 3 });
  paintRoadEdge(town, { ...upright, at: x, inward: 1, seed: edge.seed + 5 });
  paintRoadEdge(town, { ...upright, at: x + w, inward: -1, seed: edge.seed + 7 });
}

function treadSquare(town: TownPicture, { x, y, w, h }: Rect): void {
  const { ctx, season } = town;
  ctx.fillStyle = tileFill(ctx, loadImage('tiles/dirt-v2.png') ?? loadImage('tiles/dirt.png')) ?? INK.road;
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = 'rgba(58,44,28,0.28)';
  ctx.fillRect(x, y, w, h);
  for (let py = y; py < y + h; py += 12) {
    for (let px = x; px < x + w; px += 12) {
      const hash = hashCell(px, py);
      // The dark test comes first, so a hash of 35, divisible by 5 and by 7, gives a dark mark.
      const isDark = hash % 5 === 0;
      if (!isDark && hash % 7 !== 0) continue;
      ctx.fillStyle = isDark ? 'rgba(0,0,0,0.13)' : 'rgba(255,246,224,0.05)';
      // The shift is at most 4 across and 5 down, so even a dark mark of 8 by 6 ends within its
      // own step of 12.
      ctx.fillRect(px + ((hash >>> 5) % 5), py + ((hash >>> 9) % 6), isDark ? 8 : 6, isDark ? 6 : 5);
    }
  }
  if (season === 'Winter') paintSnowCover(town, { x, y, w, h });
  ctx.strokeStyle = 'rgba(0,0,0,0.18)';
  ctx.lineWidth = 2;
  // Half of a stroke falls outside its path. Moving the path in by 1 keeps the full width of 2
  // inside the caller's clip.
  roundedRectPath(ctx, x + 1, y + 1, w - 2, h - 2, PLAZA_ROUNDING);
  ctx.stroke();
}

function paveSquare(town: TownPicture, { x, y, w, h }: Rect): void {
  const { ctx, season, stature } = town;
  const isCapital = stature === 'capital';
  ctx.fillStyle = tileFill(ctx, tintedImage(loadImage('tiles/stone.png'), '#8a8069', 0.32)) ?? INK.pave;
  ctx.fillRect(x, y, w, h);
  paintSlabs(town, { x, y, w, h });
  if (isCapital) {
    ctx.fillStyle = 'rgba(255,246,224,0.04)';
    ctx.fillRect(x, y, w, h);
  }
  // Snow goes down before the borders and rings, which therefore stay visible on top of it.
  if (season === 'Winter') paintSnowCover(town, { x, y, w, h });
  ctx.strokeStyle = INK.roadStone;
  ctx.lineWidth = isCapital ? 4 : 3;
  roundedRectPath(ctx, x + 2, y + 2, w - 4, h - 4, PLAZA_ROUNDING);
  ctx.stroke();
  if (!isCapital) return;
  ctx.strokeStyle = INK.paveEdge;
  ctx.lineWidth = 3;
  // With width 3 this line covers 3.5 to 6.5 from the rim and so joins the outer border, which
  // covers 0 to 4.
  roundedRectPath(ctx, x + 5, y + 5, w - 10, h - 10, 11);
  ctx.stroke();
  ctx.lineWidth = 2;
  for (const [radius, colour] of [
    [10, INK.paveEdge],
    [17, INK.paveJoint],
    [24, INK.paveEdge],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.beginPath();
    ctx.arc(x + w / 2, y + h / 2, radius, 0, 2 * Math.PI);
    ctx.stroke();
  }
  ctx.fillStyle = 'rgba(230,198,90,0.12)';
  ctx.beginPath();
  ctx.arc(x + w / 2, y + h / 2, 5, 0, 2 * Math.PI);
  ctx.fill();
}

/** Ground painter: before every building that faces a street. */
export function paintForecourts(town: TownPicture): void {
  const { structures, props } = town.village;
  for (const structure of structures) paintForecourt(town, structure, 1);
  // Outside fortified towns the ground before houses is laid at 0.7, fainter than before the
  // structures.
  const houseStrength = isFortified(town) ? 1 : 0.7;
  for (const prop of props) if (prop.kind === 'house') paintForecourt(town, prop, houseStrength);
}

/**
 * Scratch rectangle shared by the calls of paintForecourt. Its values count only right after
 * seenPart has reported a visible part.
 */
const seen: Rect = { x: 0, y: 0, w: 0, h: 0 };

function paintForecourt(town: TownPicture, building: Structure | MapProp, strength: number): void {
  const { strip, square } = forecourtOf(building);
  // The bounding box of both parts; the strip is less deep than the square, so COURT is the full
  // height. It serves the view test, but the street test uses the square alone, so a road that
  // touches just the strip's end gives no court.
  const extent = { x: Math.min(strip.x, square.x), y: strip.y, w: Math.max(strip.w, COURT), h: COURT };
  if (!isInView(town, extent) || !roadsOf(town).some((road) => rectsOverlap(square, road, AT_THE_STREET))) return;
  const { ctx, season } = town;
  // Stays undefined when neither stone picture is at hand. The court then falls back to dirt, and
  // the slabs further down are left out too.
  const stone = isFortified(town) ? (loadImage('tiles/stone.png') ?? loadImage('tiles/cobble.png')) : undefined;
  const tile: Picture | undefined = stone ?? loadImage('tiles/dirt-v2.png') ?? loadImage('tiles/dirt.png');
  const surface = tileFill(ctx, tile);
  // Unlike the plaza there is no plain colour to fall back on: without a tile the open ground
  // stays as it is, with no edges either.
  if (!surface) return;
  ctx.save();
  // Both rectangles form one clip and are filled in one go. Filled separately at 0.7, their
  // overlap would come out at 0.91.
  ctx.beginPath();
  ctx.rect(strip.x, strip.y, strip.w, strip.h);
  ctx.rect(square.x, square.y, square.w, square.h);
  ctx.clip();
  ctx.globalAlpha = strength;
  ctx.fillStyle = surface;
  if (seenPart(town, extent, seen)) ctx.fillRect(seen.x, seen.y, seen.w, seen.h);
  ctx.globalAlpha = 1;
  if (stone) paintSlabs(town, extent);
  if (season === 'Winter') paintSnowCover(town, extent);
  ctx.restore();

  const edge = { line: 'rgba(0,0,0,0.18)' };
  const seed = (building.x * 7) ^ (building.y * 13);
  const level = { ...edge, isLevel: true, inward: -1 as const };
  // The square's sides are edged only below the strip; higher up, a line would cut through the
  // ground of a wide front.
  const upright = { ...edge, isLevel: false, from: strip.y + STRIP, to: square.y + COURT };
  const stripFoot = strip.y + STRIP;
  // True only for buildings wider than 64. At 96 wide, 16 of the strip's foot is left on each side
  // of the square, and the stretch between stays open.
  if (strip.x < square.x) {
    paintRoadEdge(town, { ...level, at: stripFoot, from: strip.x, to: square.x, seed: seed + 3 });
    paintRoadEdge(town, {
      ...level,
      at: stripFoot,
      from: square.x + COURT,
      to: strip.x + strip.w,
      seed: seed + 5,
    });
  }
  paintRoadEdge(town, { ...level, at: square.y + COURT, from: square.x, to: square.x + COURT, seed: seed + 7 });
  paintRoadEdge(town, { ...upright, at: square.x, inward: 1, seed: seed + 9 });
  paintRoadEdge(town, { ...upright, at: square.x + COURT, inward: -1, seed: seed + 11 });
}
