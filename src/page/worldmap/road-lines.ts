/** The lines along which roads are painted: those of the province, led over the middle of every bridge. */
import type { MapProp, Point, Rect, WorldRoute } from '../../rules/records/world';

export interface Road extends Rect {
  points: readonly Point[];
}

/** Points closer than this to the last one are left out of a road's line. */
const ROAD_POINT_STEP = 6;
/** A road that crosses no farther than this from the middle of a bridge was meant to cross on it. */
const BESIDE_BRIDGE = 24;
/** Pixels from the middle of a bridge: on its planks the road runs straight, from there it swings back to its own line. */
const PLANKS = 80;
const SWING_END = 200;

export function roadOf(route: WorldRoute, bridges: readonly MapProp[]): Road {
  const line = bridges.reduce(ledOver, route.points);
  const points: Point[] = [];
  let last: Point | undefined;
  for (const point of line) {
    if (last && Math.hypot(point.x - last.x, point.y - last.y) < ROAD_POINT_STEP) continue;
    points.push(point);
    last = point;
  }
  const end = line[line.length - 1]!;
  if (last !== end) points.push(end);
  const xs = points.map((point) => point.x);
  const ys = points.map((point) => point.y);
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return { points, x, y, w: Math.max(...xs) - x, h: Math.max(...ys) - y };
}

function ledOver(line: readonly Point[], { x, y, w, h, variant }: MapProp): readonly Point[] {
  const [along, aside] = variant ? (['y', 'x'] as const) : (['x', 'y'] as const);
  const middle = { x: x + w / 2, y: y + h / 2 };
  const offset = crossing(line, middle, along, aside);
  if (offset === undefined) return line;
  return line.map((point) => {
    const way = Math.abs(point[along] - middle[along]);
    if (way >= SWING_END || Math.abs(point[aside] - middle[aside]) > SWING_END / 2) return point;
    const t = Math.min(1, (SWING_END - way) / (SWING_END - PLANKS));
    return { ...point, [aside]: point[aside] - offset * t * t * (3 - 2 * t) };
  });
}

/** How far beside the middle of a bridge a road passes it; nothing when it does not cross there. */
function crossing(line: readonly Point[], middle: Point, along: 'x' | 'y', aside: 'x' | 'y'): number | undefined {
  for (let i = 1; i < line.length; i++) {
    const from = line[i - 1]![along] - middle[along];
    const to = line[i]![along] - middle[along];
    if (from === to || from * to > 0) continue;
    const before = line[i - 1]![aside];
    const offset = before + ((line[i]![aside] - before) * from) / (from - to) - middle[aside];
    if (Math.abs(offset) <= BESIDE_BRIDGE) return offset;
  }
  return undefined;
}
