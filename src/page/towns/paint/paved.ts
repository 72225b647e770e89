/** The streets, squares and yards of lords' towns, laid with stone. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { rectsOverlap } from '../../../rules/base/geometry';
import type { Rect } from '../../../rules/records/world';
import { loadImage } from '../../kit/image-cache';
import { tintedImage } from '../../kit/surface-tint';
import { tileFill } from './ground';
import { paintSlabs, paintSnowCover, seenPart } from './paving';
import { paintRoadEdge } from './road-edges';
import { type Forecourt, forecourtsOf, plazaRect, roadsOf } from './streets';
import { isInView, type TownPicture } from './town-picture';

const CURB = 16;
const PLAZA_ROUNDING = 14;
const seen: Rect = { x: 0, y: 0, w: 0, h: 0 };

const stoneFill = ({ ctx }: TownPicture) => tileFill(ctx, tintedImage(loadImage('tiles/stone.png'), '#8a8069', 0.32));

/** Stone tiles, or slabs drawn by hand while there are none. */
function lay(town: TownPicture, rect: Rect): void {
  if (!seenPart(town, rect, seen)) return;
  const { ctx } = town;
  const stone = stoneFill(town);
  ctx.fillStyle = stone ?? INK.pave;
  ctx.fillRect(seen.x, seen.y, seen.w, seen.h);
  if (!stone) paintSlabs(town, rect);
  if (town.season === 'Winter') paintSnowCover(town, rect);
}

/** Ground painter. */
export function paintPavedStreets(town: TownPicture): void {
  const roads = roadsOf(town).filter((road) => isInView(town, road));
  for (const road of roads) lay(town, road);
  for (const road of roads) paintCurbs(town, road);
  roadsOf(town).forEach((road, index) => {
    if (isInView(town, road)) paintVerges(town, road, index);
  });
}

function paintVerges(town: TownPicture, { x, y, w, h }: Rect, index: number): void {
  const isLevel = w >= h;
  const [from, to] = isLevel ? [x, x + w] : [y, y + h];
  const near = isLevel ? y : x;
  const far = near + (isLevel ? h : w);
  paintRoadEdge(town, { isLevel, at: near, from, to, inward: 1, seed: index * 31 + 1 });
  paintRoadEdge(town, { isLevel, at: far, from, to, inward: -1, seed: index * 31 + 2 });
}

/** Curb stones along both sides, which stop where another street joins. */
function paintCurbs(town: TownPicture, road: Rect): void {
  const { ctx, sight } = town;
  const isLevel = road.w >= road.h;
  const roads = roadsOf(town);
  const plaza = plazaRect(town);
  const probe: Rect = { x: 0, y: 0, w: 8, h: 8 };
  const start = Math.max(isLevel ? road.x : road.y, isLevel ? sight.x : sight.y);
  const end = Math.min(isLevel ? road.x + road.w : road.y + road.h, isLevel ? sight.x + sight.w : sight.y + sight.h);
  for (const side of [0, 1]) {
    const at = isLevel ? road.y + side * (road.h - 3) : road.x + side * (road.w - 3);
    for (let piece = Math.floor(start / CURB); piece * CURB < end; piece++) {
      const along = piece * CURB;
      probe.x = isLevel ? along : at - 2;
      probe.y = isLevel ? at - 2 : along;
      if (
        (plaza && rectsOverlap(probe, plaza)) ||
        roads.some((other) => other !== road && rectsOverlap(probe, other, 1))
      ) {
        continue;
      }
      const stone = (colour: string, depth: number, length: number, thickness: number) => {
        ctx.fillStyle = colour;
        if (isLevel) ctx.fillRect(along, at + depth, length, thickness);
        else ctx.fillRect(at + depth, along, thickness, length);
      };
      stone('#5d5a4c', 0, CURB - 1, 3);
      stone('rgba(190,180,150,0.5)', 0, CURB - 1, 1);
      stone('rgba(20,18,14,0.4)', side === 0 ? 3 : -1, CURB, 1);
      if (piece % 4 === 0) stone('rgba(96,118,74,0.5)', 1, CURB - 4, 1);
    }
  }
}

/** Ground painter. */
export function paintPavedSquare(town: TownPicture): void {
  const plaza = plazaRect(town);
  if (!plaza || !isInView(town, plaza)) return;
  const { ctx, season, stature } = town;
  const isCapital = stature === 'capital';
  const { x, y, w, h } = plaza;
  ctx.save();
  ctx.beginPath();
  ctx.roundRect(x, y, w, h, PLAZA_ROUNDING);
  ctx.clip();
  ctx.fillStyle = isCapital ? '#a39a82' : '#968d77';
  ctx.fillRect(x, y, w, h);
  paintSlabs(town, plaza);
  if (season === 'Winter') paintSnowCover(town, plaza);
  ctx.restore();
  const ring = (inset: number, width: number, colour: string) => {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.roundRect(x + inset, y + inset, w - 2 * inset, h - 2 * inset, PLAZA_ROUNDING - inset / 2);
    ctx.stroke();
  };
  ring(2, 4, INK.roadStone);
  ring(4.5, 1, 'rgba(214,204,180,0.4)');
  if (isCapital) {
    ring(9, 3, INK.paveEdge);
    paintRose(ctx, x + w / 2, y + h / 2);
  }
  const level = { isLevel: true, from: x + PLAZA_ROUNDING, to: x + w - PLAZA_ROUNDING };
  const upright = { isLevel: false, from: y + PLAZA_ROUNDING, to: y + h - PLAZA_ROUNDING };
  paintRoadEdge(town, { ...level, at: y, inward: 1, seed: 501 });
  paintRoadEdge(town, { ...level, at: y + h, inward: -1, seed: 503 });
  paintRoadEdge(town, { ...upright, at: x, inward: 1, seed: 505 });
  paintRoadEdge(town, { ...upright, at: x + w, inward: -1, seed: 507 });
}

/** The heart of the capital: sixteen petals in stone. */
function paintRose(ctx: CanvasRenderingContext2D, x: number, y: number): void {
  const ring = (radius: number, width: number, colour: string) => {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.arc(x, y, radius, 0, 2 * Math.PI);
    ctx.stroke();
  };
  ctx.fillStyle = '#6e675a';
  ctx.beginPath();
  ctx.arc(x, y, 46, 0, 2 * Math.PI);
  ctx.fill();
  for (let petal = 0; petal < 16; petal++) {
    ctx.save();
    ctx.translate(x, y);
    ctx.rotate((petal * Math.PI) / 8);
    ctx.fillStyle = '#b7a67c';
    ctx.beginPath();
    ctx.moveTo(0, -9);
    ctx.lineTo(5.4, -33);
    ctx.arc(0, -33, 5.4, 0, Math.PI, true);
    ctx.closePath();
    ctx.fill();
    ctx.restore();
  }
  ctx.fillStyle = '#c9a227';
  ctx.beginPath();
  ctx.arc(x, y, 7, 0, 2 * Math.PI);
  ctx.fill();
  ring(46, 2, INK.paveEdge);
  ring(50, 1, INK.paveJoint);
}

/** Ground painter. */
export function paintPavedYards(town: TownPicture): void {
  for (const [index, court] of forecourtsOf(town).entries()) paintYard(town, court, index);
}

function paintYard(town: TownPicture, { strip, square }: Forecourt, index: number): void {
  const { ctx } = town;
  const extent = {
    x: Math.min(strip.x, square.x),
    y: strip.y,
    w: Math.max(strip.w, square.w),
    h: square.h,
  };
  if (!isInView(town, extent)) return;
  for (const part of [strip, square]) {
    if (!seenPart(town, part, seen)) continue;
    ctx.fillStyle = stoneFill(town) ?? INK.pave;
    ctx.fillRect(seen.x, seen.y, seen.w, seen.h);
    if (town.season === 'Winter') paintSnowCover(town, part);
  }
  const seed = 601 + index * 13;
  const foot = strip.y + strip.h;
  const end = square.y + square.h;
  if (strip.x < square.x) {
    const level = { isLevel: true, at: foot, inward: -1 as const };
    paintRoadEdge(town, { ...level, from: strip.x, to: square.x, seed });
    paintRoadEdge(town, { ...level, from: square.x + square.w, to: strip.x + strip.w, seed: seed + 2 });
  }
  paintRoadEdge(town, { isLevel: false, at: square.x, from: foot, to: end, inward: 1, seed: seed + 4 });
  paintRoadEdge(town, { isLevel: false, at: square.x + square.w, from: foot, to: end, inward: -1, seed: seed + 6 });
}
