/** Where people stand and sit in a building so that the player sees them. */
import { TILE } from '../../base/geometry';
import type { InteriorLayout } from '../../records/interior';
import type { Point } from '../../records/world';
import { sceneHeight } from '../../world/collision';

/** Pixels of floor behind a wall between rooms that it hides from the front. */
const HIDDEN = 70;
/** Half of a person. */
const SHOULDER = 10;

function isBehindWall(layout: InteriorLayout, { x, y }: Point): boolean {
  // The front of the building is open.
  const front = sceneHeight(layout) - TILE;
  return layout.props.some((wall) => {
    if (wall.kind !== 'wall' || wall.h >= wall.w || wall.y >= front) return false;
    const gap = wall.y + wall.h - y;
    return gap > 0 && gap < HIDDEN && x > wall.x - SHOULDER && x < wall.x + wall.w + SHOULDER;
  });
}

/** Guests who stand at a counter keep this close to it. */
const AT_COUNTER = 40;

/** In a tavern every stool is somebody's, and nobody stands at the counter while there is one to sit on. */
export function withStools(layout: InteriorLayout): InteriorLayout {
  const stools = layout.props.filter(({ kind }) => kind === 'stool');
  if (layout.kind !== 'tavern' || stools.length === 0) return layout;
  const counters = layout.props.filter(({ kind }) => kind === 'counter');
  const others = layout.anchors.filter(
    ({ role, pos }) => role !== 'spot' || !counters.some(({ y, h }) => pos.y > y && pos.y < y + h + AT_COUNTER),
  );
  const seats = stools.map(({ x, y, w, h }) => ({ role: 'spot' as const, pos: { x: x + w / 2, y: y + h + 8 } }));
  return { ...layout, anchors: [...others, ...seats] };
}

const known = new WeakMap<InteriorLayout, InteriorLayout>();

/** The same building without the places behind its inner walls, as long as others are left. */
export function withSeenPlaces(layout: InteriorLayout): InteriorLayout {
  let seen = known.get(layout);
  if (!seen) {
    const anchors = layout.anchors.filter(({ role, pos }) => role !== 'spot' || !isBehindWall(layout, pos));
    seen = anchors.some(({ role }) => role === 'spot') ? { ...layout, anchors } : layout;
    known.set(layout, seen);
  }
  return seen;
}
