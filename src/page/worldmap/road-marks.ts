/** What lies on the roads and grows beside them: stones, tufts, the puddles of spring and the frozen ruts of winter. */
import type { Season, SeasonLook } from '../../data/world/world-palette';
import { cellHash } from '../../rules/base/hash';
import type { Rect } from '../../rules/records/world';
import { isNearRect, type RectIndex } from '../../rules/world/rect-index';

const CELL = 6;
/** Nothing lies nearer to the edge of a road. */
const FROM_EDGE = 12;
/** Tufts grow no farther than this from a road. */
const VERGE = 5;

/**
 * Whether and where a mark lies follows from the hash of its cell's world position, so painting an
 * area again gives the same marks.
 */
export function drawRoadMarks(
  ctx: CanvasRenderingContext2D,
  area: Rect,
  paths: RectIndex,
  season: Season,
  look: SeasonLook,
): void {
  // Starts on a multiple of the cell size, at or before the area's edge: an area from 100 begins
  // at 96. Neighbouring areas thus share one grid.
  for (let y = Math.floor(area.y / CELL) * CELL; y < area.y + area.h; y += CELL) {
    for (let x = Math.floor(area.x / CELL) * CELL; x < area.x + area.w; x += CELL) {
      const hash = cellHash(x, y);
      const hasStone = hash % 23 === 0;
      const isWet = hash % 29 === 0 && (season === 'Spring' || season === 'Winter');
      if (hash % 7 === 1 && season !== 'Winter' && isOnVerge(paths, x, y)) {
        drawTuft(ctx, x, y, hash & 512 ? look.forest.mid : look.tuft);
      }
      // The hash is tested first, which spares most cells the four look-ups of isInner. A hash of
      // 667 divides by both 23 and 29, so in spring or winter one cell can hold a stone with a wet
      // mark painted after it.
      if ((!hasStone && !isWet) || !isInner(paths, x, y)) continue;
      if (hasStone) {
        ctx.fillStyle = look.path.stone;
        ctx.fillRect(x + (hash % 3), y, 3, 2);
      }
      if (!isWet) continue;
      const px = x + (hash % 4);
      const py = y + ((hash >>> 6) % 4);
      if (season === 'Spring') drawPuddle(ctx, px, py, 5 + ((hash >>> 10) % 3));
      else {
        ctx.fillStyle = 'rgba(232,238,242,0.42)';
        ctx.fillRect(px - 3, py, 6, 2);
      }
    }
  }
}

/**
 * All four points around the place must lie on a road, though not on the same rectangle, so the
 * seam between two joined pieces still counts as inside.
 */
const isInner = (paths: RectIndex, x: number, y: number): boolean =>
  isNearRect(paths, x - FROM_EDGE, y, 0) &&
  isNearRect(paths, x + FROM_EDGE, y, 0) &&
  isNearRect(paths, x, y - FROM_EDGE, 0) &&
  isNearRect(paths, x, y + FROM_EDGE, 0);

/**
 * Close to a road but not on it.
 */
const isOnVerge = (paths: RectIndex, x: number, y: number): boolean =>
  isNearRect(paths, x, y, VERGE) && !isNearRect(paths, x, y, 0);

function drawTuft(ctx: CanvasRenderingContext2D, x: number, y: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.fillRect(x, y - 3, 1, 4);
  ctx.fillRect(x + 2, y - 4, 1, 5);
  ctx.fillRect(x + 4, y - 2, 1, 3);
}

function drawPuddle(ctx: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  ctx.fillStyle = 'rgba(110,140,170,0.30)';
  ctx.beginPath();
  ctx.ellipse(x, y, radius, radius / 2, 0, 0, 2 * Math.PI);
  ctx.fill();
  ctx.fillStyle = 'rgba(220,235,245,0.5)';
  ctx.fillRect(x - 2, y - 1, 1, 1);
}
