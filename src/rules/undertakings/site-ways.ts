/** Ways over the ground of a wild site: in a straight line where it is open, and round the walls where it is not. */
import { distanceBetween } from '../base/geometry';
import type { SiteMap } from '../records/sites';
import type { Point } from '../records/world';
import { isSiteFloor, isSiteWalkable } from './site-map';

/** Pixels. */
const STRIDE = 8;

function isWayClear(map: SiteMap, from: Point, to: Point): boolean {
  const steps = Math.ceil(distanceBetween(from, to) / STRIDE);
  const place = { x: 0, y: 0 };
  for (let step = 1; step <= steps; step++) {
    place.x = from.x + ((to.x - from.x) * step) / steps;
    place.y = from.y + ((to.y - from.y) * step) / steps;
    if (!isSiteWalkable(map, place)) return false;
  }
  return true;
}

/** The places where one turns on the way, the last of them where one wants to be. Empty where no way leads there. */
export function findSitePath(map: SiteMap, from: Point, to: Point): Point[] {
  if (!isSiteWalkable(map, to)) return [];
  const tiles = tilesBetween(map, from, to);
  if (!tiles) return [];
  const places = [...tiles, to];
  const turns: Point[] = [];
  let at = from;
  for (let next = 0; next < places.length; next++) {
    // Nobody walks from tile to tile who could as well cross the room.
    while (next + 1 < places.length && isWayClear(map, at, places[next + 1]!)) next++;
    at = places[next]!;
    turns.push(at);
  }
  return turns;
}

/** The middles of the tiles after the first one, by the shortest way; null where there is none. */
function tilesBetween(map: SiteMap, from: Point, to: Point): Point[] | null {
  const { w, h, tile } = map;
  const tileOf = ({ x, y }: Point) => Math.floor(y / tile) * w + Math.floor(x / tile);
  const start = tileOf(from);
  const end = tileOf(to);
  // Searched from the end, so that every tile knows the next one.
  const next = new Int16Array(w * h).fill(-1);
  next[end] = end;
  const reached = [end];
  for (const at of reached) {
    if (at === start) break;
    const x = at % w;
    for (const neighbour of [x > 0 ? at - 1 : -1, x < w - 1 ? at + 1 : -1, at - w, at + w]) {
      if (neighbour < 0 || neighbour >= w * h || next[neighbour] !== -1) continue;
      if (neighbour !== start && !isSiteFloor(map, neighbour % w, Math.floor(neighbour / w))) continue;
      next[neighbour] = at;
      reached.push(neighbour);
    }
  }
  if (next[start] === -1) return null;
  const tiles: Point[] = [];
  for (let at = start; at !== end; ) {
    at = next[at]!;
    tiles.push({ x: ((at % w) + 0.5) * tile, y: (Math.floor(at / w) + 0.5) * tile });
  }
  return tiles;
}
