/** The edges on the ground of a site: no straight line in rock or wood, and always the same ones. */
import type { SiteMap } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { valueNoise } from '../kit/hashes';

type TileTest = (x: number, y: number) => boolean;

/** Closed lines along the borders of the tiles that pass the test, which lie on the right hand. */
function borders({ w, h }: SiteMap, isIn: TileTest): Point[][] {
  const key = (x: number, y: number) => y * (w + 1) + x;
  const ways = new Map<number, Point[]>();
  const add = (x: number, y: number, toX: number, toY: number) => {
    const from = ways.get(key(x, y));
    if (from) from.push({ x: toX, y: toY });
    else ways.set(key(x, y), [{ x: toX, y: toY }]);
  };
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      if (!isIn(x, y)) continue;
      if (!isIn(x, y - 1)) add(x, y, x + 1, y);
      if (!isIn(x + 1, y)) add(x + 1, y, x + 1, y + 1);
      if (!isIn(x, y + 1)) add(x + 1, y + 1, x, y + 1);
      if (!isIn(x - 1, y)) add(x, y + 1, x, y);
    }
  }
  const lines: Point[][] = [];
  for (const [start, next] of ways) {
    while (next.length > 0) {
      const line: Point[] = [{ x: start % (w + 1), y: Math.floor(start / (w + 1)) }];
      for (let at = next.pop(); at; at = ways.get(key(at.x, at.y))?.pop()) {
        if (key(at.x, at.y) === start) break;
        line.push(at);
      }
      lines.push(line);
    }
  }
  return lines;
}

/** Every corner is cut off twice, which leaves a round one. */
function rounded(line: readonly Point[]): Point[] {
  return line.flatMap((a, i) => {
    const b = line[(i + 1) % line.length]!;
    return [
      { x: 0.75 * a.x + 0.25 * b.x, y: 0.75 * a.y + 0.25 * b.y },
      { x: 0.25 * a.x + 0.75 * b.x, y: 0.25 * a.y + 0.75 * b.y },
    ];
  });
}

/** Pixels that the edge of a shape wanders, so that nobody sees the tiles in it. */
const STRAY = 7;

/** The tiles that pass the test as one shape, a little wider than they are. */
export function tileShape(map: SiteMap, isIn: TileTest): Path2D {
  const shape = new Path2D();
  for (const border of borders(map, isIn)) {
    const line = rounded(rounded(border)).map(({ x, y }) => ({ x: x * map.tile, y: y * map.tile }));
    for (const [i, { x, y }] of line.entries()) {
      const before = line[(i + line.length - 1) % line.length]!;
      const after = line[(i + 1) % line.length]!;
      const [dx, dy] = [after.x - before.x, after.y - before.y];
      const length = Math.hypot(dx, dy) || 1;
      const away = 3 + STRAY * (0.5 + 0.5 * valueNoise(9 * x, 9 * y));
      const [px, py] = [Math.round(x + (dy / length) * away), Math.round(y - (dx / length) * away)];
      if (i === 0) shape.moveTo(px, py);
      else shape.lineTo(px, py);
    }
    shape.closePath();
  }
  return shape;
}
