/** What grows and lies about in a site: painted into its ground, in nobody's way. */
import { VILLAGE_SEASONS } from '../../data/towns/village-seasons';
import type { SiteMap } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { isSiteFloor } from '../../rules/undertakings/site-map';
import { paintPlumes } from '../battlefield/open-ground';
import { drawGroundDetail } from '../kit/ground-detail';
import { hashCell, valueNoise } from '../kit/hashes';
import type { SiteLook } from './looks';

type Ctx = CanvasRenderingContext2D;

/** Pixels around what can be searched, and beside the road, that stay bare. */
const CLEAR = 64;
const ROADSIDE = 52;

/** Light and shade lie on a meadow in wide patches, and it is never all of one height. */
export function paintMeadow(ctx: Ctx, map: SiteMap, { season }: SiteLook): void {
  const { warm, cool } = VILLAGE_SEASONS[season];
  const [w, h] = [map.w * map.tile, map.h * map.tile];
  for (let i = 0; i < 90; i++) {
    const [a, b] = [hashCell(i, 29), hashCell(i, 53)];
    ctx.fillStyle = `rgba(${(i % 2 ? warm : cool).join()},0.1)`;
    ctx.beginPath();
    ctx.ellipse(a % w, b % h, 50 + ((a >>> 9) % 120), 24 + ((b >>> 9) % 62), 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  drawGroundDetail(ctx, 0, 0, w, h, season);
}

const EDGE_GRASS: Readonly<Record<SiteLook['edge'], readonly [along: number, high: number, low: number]>> = {
  wood: [52, 15, 1],
  crag: [52, 15, 1],
  water: [34, 3, 1],
  rock: [0, 0, 0],
};

/** Grass stands high along the edges, and here and there between them; stones lie where nobody walks. */
export function paintGrowth(ctx: Ctx, map: SiteMap, { edge, season }: SiteLook): void {
  const { tile } = map;
  const isOpen = (x: number, y: number): boolean => isSiteFloor(map, Math.floor(x / tile), Math.floor(y / tile));
  const isKeptClear = ({ x, y }: Point): boolean =>
    Math.abs(x - map.spawn.x) < ROADSIDE ||
    map.points.some(({ pos }) => Math.abs(pos.x - x) < CLEAR && Math.abs(pos.y - y) < CLEAR);
  // Of a hundred places along the edge, in a high meadow, and anywhere else.
  const [along, high, low] = EDGE_GRASS[edge];
  const share = season === 'Winter' ? 0.5 : 1;
  for (let row = 0; row < map.h * tile; row += 17) {
    for (let column = 0; column < map.w * tile; column += 23) {
      const hash = hashCell(column + 5, row + 9);
      const at = { x: column + (hash % 19), y: row + ((hash >>> 6) % 13) };
      if (!isOpen(at.x, at.y) || isKeptClear(at)) continue;
      const isAtEdge = ![-30, 30].every((away) => isOpen(at.x + away, at.y) && isOpen(at.x, at.y + away));
      const chance = share * (isAtEdge ? along : valueNoise(at.x + 400, at.y) > 0.22 ? high : low);
      const draw = (hash >>> 11) % 100;
      if (draw < chance) {
        paintPlumes(ctx, { ...at, size: 0.5 + ((hash >>> 18) % 60) / 100, turn: ((hash >>> 20) % 100) / 100 }, season);
      } else if (draw > 97) paintStone(ctx, at, 5 + ((hash >>> 15) % 8), season === 'Winter');
    }
  }
}

function paintStone(ctx: Ctx, { x, y }: Point, across: number, snow: boolean): void {
  for (const [dx, dy, share, colour] of [
    [2, 2, 1.2, 'rgba(14, 16, 10, 0.35)'],
    [0, 0, 1.1, '#14110f'],
    [0, -0.5, 0.92, '#6d6a60'],
    [-0.15 * across, -0.22 * across, 0.6, snow ? '#eef3f5' : '#97937f'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.ellipse(x + dx, y + dy, share * across, 0.66 * share * across, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
}
