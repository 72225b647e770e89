/** Copies painted layers of the ground onto the screen, in thin rows when the land is seen at a slant. */
import type { Chunk, ChunkCache } from './chunk-cache';
import { type MapView, screenX, screenY } from './view';

/** Screen pixels in one row of the slanted ground. */
const SLICE = 2;

/** The columns and rows of which something can be seen. */
function cellsInSight<Note>({ ground }: MapView, { layer }: ChunkCache<Note>) {
  const { cellWidth, cellHeight, columns, rows, left = 0, top = 0 } = layer;
  return {
    firstRow: Math.max(0, Math.floor((ground.y - top) / cellHeight)),
    lastRow: Math.min(rows - 1, Math.floor((ground.y + ground.h - top) / cellHeight)),
    firstColumn: Math.max(0, Math.floor((ground.x - left) / cellWidth)),
    lastColumn: Math.min(columns - 1, Math.floor((ground.x + ground.w - left) / cellWidth)),
  };
}

export function piecesInSight<Note>(view: MapView, cache: ChunkCache<Note>): Chunk<Note>[] {
  const { firstRow, lastRow, firstColumn, lastColumn } = cellsInSight(view, cache);
  const pieces: Chunk<Note>[] = [];
  for (let row = firstRow; row <= lastRow; row++) {
    for (let column = firstColumn; column <= lastColumn; column++) {
      const piece = cache.at(column, row);
      if (piece?.canvas) pieces.push(piece);
    }
  }
  return pieces;
}

/**
 * Draws every painted chunk in sight. Edges are rounded to whole pixels of the canvas, of which `density` make one
 * of the view, so that no seam shows between two pieces.
 */
export function layGround<Note>(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  cache: ChunkCache<Note>,
  density: number,
): void {
  if (!view.tilt.enabled) {
    for (const { canvas, x, y, w, h } of piecesInSight(view, cache)) {
      ctx.drawImage(canvas!, x - view.cam.x, y - view.cam.y, w, h);
    }
    return;
  }
  const { firstRow, lastRow, firstColumn, lastColumn } = cellsInSight(view, cache);
  const { cellHeight, top = 0 } = cache.layer;
  for (let row = firstRow; row <= lastRow; row++) {
    layRow(ctx, view, cache, density, row, top + row * cellHeight, firstColumn, lastColumn);
  }
}

function layRow<Note>(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  cache: ChunkCache<Note>,
  density: number,
  row: number,
  y0: number,
  firstColumn: number,
  lastColumn: number,
): void {
  const { cellWidth, cellHeight, left: firstX = 0 } = cache.layer;
  const snap = (v: number) => Math.round(v * density) / density;
  const top = Math.max(0, snap(screenY(view, y0)));
  const bottom = Math.min(view.h, snap(screenY(view, y0 + cellHeight)));
  for (let a = top; a < bottom; a += SLICE) {
    const b = Math.min(a + SLICE, bottom);
    const from = Math.max(y0, view.tilt.invert(0, a).y);
    const to = Math.min(y0 + cellHeight, view.tilt.invert(0, b).y);
    const middle = (from + to) / 2;
    let left = snap(screenX(view, firstX + firstColumn * cellWidth, middle));
    for (let column = firstColumn; column <= lastColumn; column++) {
      const right = snap(screenX(view, firstX + (column + 1) * cellWidth, middle));
      if (right > 0 && left < view.w) {
        const chunk: Chunk<Note> | undefined = cache.at(column, row);
        if (chunk?.canvas) {
          // Only what shows is copied: far outside the screen the browser would still do the work.
          const cutLeft = Math.max(left, 0);
          const cutRight = Math.min(right, view.w);
          const perPixel = (cellWidth * chunk.scale) / (right - left);
          ctx.drawImage(
            chunk.canvas,
            (cutLeft - left) * perPixel,
            (from - y0) * chunk.scale,
            (cutRight - cutLeft) * perPixel,
            (to - from) * chunk.scale,
            cutLeft,
            a,
            cutRight - cutLeft,
            b - a,
          );
        }
      }
      left = right;
    }
  }
}
