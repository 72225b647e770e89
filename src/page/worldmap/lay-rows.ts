/** Which rows of trees and mountains are seen, and where on the screen their pictures stand. */
import { isAnchorScale } from '../../rules/view/tilt';
import type { Chunk } from '../kit/chunk-cache';
import { type MapView, scaleAt, screenX, screenY } from '../kit/view';
import { ROW_HEIGHT, ROW_WIDTH, type StandingLayer, type StandingNote } from './standing-land';

/** Standing land reaches this far up into the view, and this far in from its sides. */
export const TALLEST = 180;
export const WIDEST = 130;

export const middleOf = (row: number): number => (row + 0.5) * ROW_HEIGHT;

interface RowInSight {
  row: number;
  pieces: readonly Chunk<StandingNote>[];
}

/** From far to near; rows without a picture are there too. */
export function rowsInSight({ ground }: MapView, standing: StandingLayer): RowInSight[] {
  const { x, y, w, h } = ground;
  const rows: RowInSight[] = [];
  for (let row = Math.max(0, Math.floor(y / ROW_HEIGHT)); row <= Math.floor((y + h + TALLEST) / ROW_HEIGHT); row++) {
    const pieces: Chunk<StandingNote>[] = [];
    for (
      let column = Math.max(0, Math.floor((x - WIDEST) / ROW_WIDTH));
      column <= Math.floor((x + w + WIDEST) / ROW_WIDTH);
      column++
    ) {
      const piece = standing.at(column, row);
      if (piece?.canvas) pieces.push(piece);
    }
    rows.push({ row, pieces });
  }
  return rows;
}

/** From the world to whole pixels of the canvas, at the scale of one row; null for a row behind the eye. */
export function placeOnRow(
  view: MapView,
  middle: number,
  density: number,
): { x(worldX: number): number; y(worldY: number): number } | null {
  const scale = scaleAt(view, middle);
  if (!isAnchorScale(scale)) return null;
  const originX = screenX(view, 0, middle);
  const originY = screenY(view, middle) - middle * scale;
  return {
    x: (worldX) => Math.round((originX + worldX * scale) * density),
    y: (worldY) => Math.round((originY + worldY * scale) * density),
  };
}

/** Copies the pieces of a row, only where something stands in them. */
export function layRow(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  density: number,
  { row, pieces }: RowInSight,
): void {
  const at = placeOnRow(view, middleOf(row), density);
  if (!at) return;
  for (const { canvas, x, y, scale, note } of pieces) {
    for (const strip of note.strips) {
      const left = at.x(strip.x) / density;
      const right = at.x(strip.x + strip.w) / density;
      const top = at.y(strip.y) / density;
      const bottom = at.y(strip.y + strip.h) / density;
      if (right <= 0 || left >= view.w || bottom <= 0 || top >= view.h) continue;
      ctx.drawImage(
        canvas!,
        (strip.x - x) * scale,
        (strip.y - y) * scale,
        strip.w * scale,
        strip.h * scale,
        left,
        top,
        right - left,
        bottom - top,
      );
    }
  }
}
