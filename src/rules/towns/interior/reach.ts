/** What the player can get at inside a building, walking in from the door. */
import { PROP_BLOCKS } from '../../../data/towns/prop-blocks';
import type { InteriorLayout } from '../../records/interior';
import type { Point, Rect } from '../../records/world';
import { isWalkable, REACH, reachTo, sceneWidth } from '../../world/collision';

/** Pixels between the points that are tried. */
const STEP = 8;

export function walkedFloor(layout: InteriorLayout): Point[] {
  const solid = { ...layout, props: layout.props.filter((prop) => PROP_BLOCKS.has(prop.kind)) };
  const columns = sceneWidth(layout) / STEP;
  // The door leads out, not on.
  const rows = layout.spawn.y / STEP + 3;
  const seen = new Uint8Array(columns * rows);
  const walked: Point[] = [];
  const open = [(layout.spawn.y / STEP) * columns + layout.spawn.x / STEP];
  while (open.length > 0) {
    const spot = open.pop()!;
    if (seen[spot] !== 0) continue;
    seen[spot] = 1;
    const point = { x: (spot % columns) * STEP, y: Math.floor(spot / columns) * STEP };
    if (!isWalkable(point, solid)) continue;
    walked.push(point);
    open.push(spot - 1, spot + 1, spot - columns, spot + columns);
  }
  return walked;
}

/** The ground that a standing person takes; within reach of it the player can speak to them. */
export const personBox = ({ x, y }: Point): Rect => ({ x: x - 9, y: y - 11, w: 18, h: 22 });

export const isInReach = (walked: readonly Point[], target: Rect): boolean =>
  walked.some((point) => reachTo(point, target) <= REACH);
