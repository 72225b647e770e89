/** The ground of a wild site: seven chambers in the rock or in the wood, and what is to be found in them. */
import { SITE_ANCHORS, SITE_POINTS } from '../../data/undertakings/wild-sites';
import { makeSeededRng } from '../base/rng';
import { createAdultNpc } from '../people/npc-factory';
import type { SiteKind, SiteMap, SitePoint, WildSite } from '../records/sites';
import type { Point } from '../records/world';

/**
 * Width and height are in tiles, the tile in site units: the ground measures 1480 by 1160.
 */
const [W, H, TILE] = [37, 29, 40];

/** Below ground, where nothing is seen without a light. */
export const isCaveLike = (kind: SiteKind): boolean => kind === 'cave' || kind === 'mine';

/**
 * Without the bounds, x = w would read the first tile of the next row.
 */
export function isSiteFloor({ w, h, floor }: SiteMap, x: number, y: number): boolean {
  return x >= 0 && y >= 0 && x < w && y < h && floor[y * w + x] === 1;
}

export function isSiteWalkable(map: SiteMap, { x, y }: Point): boolean {
  const on = (dx: number, dy: number) =>
    isSiteFloor(map, Math.floor((x + dx) / map.tile), Math.floor((y + dy) / map.tile));
  // Four corners of an 18 by 14 box are enough, since the box is smaller than a tile and cannot
  // span one unseen.
  return on(-9, -7) && on(9, -7) && on(-9, 7) && on(9, 7);
}

export function buildSiteMap(site: WildSite): SiteMap {
  const rng = makeSeededRng(site.seed);
  const dark = isCaveLike(site.kind);
  const camp = site.kind === 'camp';
  // The first chamber stays put because the spawn is fixed; the others shift by at most one tile
  // each way.
  const anchors = SITE_ANCHORS.map(([x, y], i) => {
    if (i === 0) return { x, y };
    const dx = rng.int(-1, 1);
    return { x: x + dx, y: y + rng.int(-1, 1) };
  });

  const floor = new Uint8Array(W * H);
  const carve = (cx: number, cy: number, r: number) => {
    // The clamping keeps the outermost ring of tiles closed, whatever the radius.
    for (let y = Math.max(1, cy - r); y <= Math.min(H - 2, cy + r); y++) {
      for (let x = Math.max(1, cx - r); x <= Math.min(W - 2, cx + r); x++) {
        // The extra 0.7 rounds the edge: radius 1 still fills a full 3 by 3 block (1.41 < 1.7),
        // while radius 3 loses its corners (4.24 > 3.7).
        if (camp || Math.hypot(x - cx, y - cy) < r + 0.7) floor[y * W + x] = 1;
      }
    }
  };
  anchors.forEach((anchor, i) => {
    carve(anchor.x, anchor.y, dark ? 3 : 4);
    if (i === 0) return;
    // Each chamber is joined to one carved before it, so all of them hang together with the first.
    let { x, y } = anchors[rng.int(0, i - 1)]!;
    while (x !== anchor.x) {
      carve(x, y, 1);
      x += Math.sign(anchor.x - x);
    }
    while (y !== anchor.y) {
      carve(x, y, 1);
      y += Math.sign(anchor.y - y);
    }
    carve(x, y, 1);
  });

  const title = camp ? 'Captive traveler' : site.kind === 'cave' ? 'Lost prospector' : 'Forest keeper';
  const role = site.kind === 'grove' ? 'monk' : 'peasant';
  // Drawn from the same generator after the ground, so an added or dropped draw above would change
  // who is found here.
  const resident = createAdultNpc(rng, 'farming-hamlet', site.id, `${site.id}-resident`, { role, title });

  const points = SITE_POINTS.map(({ id, kind, anchor, offset, names }): SitePoint => {
    const { x, y } = anchors[anchor]!;
    const pos = { x: (x + offset[0] + 0.5) * TILE, y: (y + offset[1] + 0.5) * TILE };
    const name = names[dark ? 0 : camp ? 1 : 2];
    if (kind === 'person') return { id, kind, name: resident.name, pos, npc: resident };
    if (kind !== 'enemy' || camp) return { id, kind, name, pos };
    return { id, kind, name, pos, beast: id === 'guardian' ? 'wolf' : dark ? 'bear' : 'boar' };
  });
  // The middle of tile 18, 26.
  return { w: W, h: H, tile: TILE, floor, points, spawn: { x: 740, y: 1060 } };
}
