/** Where paving meets the grass: overgrown in places, with earth in the joints. */
import { VILLAGE_SEASONS } from '../../../data/towns/village-seasons';
import { hashCell } from '../../kit/hashes';
import { groundTile, tileFill } from './ground';
import { isTrodden } from './streets';
import type { TownPicture } from './town-picture';

interface RoadEdge {
  /** True for the upper or lower side of a road, false for its left or right side. */
  isLevel: boolean;
  /** The row of a level edge, the column of an upright one. */
  at: number;
  from: number;
  to: number;
  /** 1 when the road lies toward larger coordinates, else -1. */
  inward: 1 | -1;
  seed: number;
}

/** Lays a small rectangle `along` the edge, `depth` pixels into the road or, when negative, into the grass. */
type Lay = (along: number, depth: number, length: number, thickness: number) => void;

const CRUMBS = ['rgba(84,72,54,0.55)', 'rgba(104,94,80,0.45)', 'rgba(126,118,104,0.34)'] as const;

export function paintRoadEdge(town: TownPicture, edge: RoadEdge): void {
  const { ctx, sight } = town;
  const { isLevel, at, inward, seed } = edge;
  const start = isLevel ? sight.x : sight.y;
  const extent = isLevel ? sight.w : sight.h;
  const across = isLevel ? sight.y : sight.x;
  const acrossExtent = isLevel ? sight.h : sight.w;
  if (at < across - 12 || at > across + acrossExtent + 12) return;
  const from = Math.max(edge.from, start - 16);
  const to = Math.min(edge.to, start + extent + 16);
  if (from >= to) return;

  const lay: Lay = (along, depth, length, thickness) => {
    const near = inward > 0 ? at + depth : at - depth - thickness;
    if (isLevel) ctx.fillRect(along, near, length, thickness);
    else ctx.fillRect(near, along, thickness, length);
  };
  const hash = (along: number, what: number) => hashCell(along, seed * 8 + what);
  /** Positions stand on one grid for the whole edge, so that pieces of ground join. */
  const each = (step: number, what: number, visit: (along: number, h: number) => void) => {
    for (let along = Math.ceil(from / step) * step; along < to; along += step) visit(along, hash(along, what));
  };

  growTongues(town, edge, lay, each, hash);
  each(2, 1, (along, h) => {
    if (h % 4 === 0) return;
    ctx.fillStyle = CRUMBS[(h >>> 4) % 3]!;
    lay(along, (h >>> 8) % 4 === 0 ? -4 - ((h >>> 11) % 6) : -1 - ((h >>> 11) % 3), 2, 2);
  });
  ctx.fillStyle = 'rgba(118,108,94,0.26)';
  each(2, 2, (along, h) => {
    if (h % 3 === 0) return;
    const reach = 2 + ((h >>> 5) % 4);
    lay(along, -reach, 2, reach);
  });
  const [tuft, tuftLit] = VILLAGE_SEASONS[town.season].verge;
  each(16, 3, (along, h) => {
    ctx.fillStyle = h & 64 ? tuft : tuftLit;
    const count = 2 + ((h >>> 8) % 3);
    if (h % 3 === 0) {
      for (let i = 0; i < count; i++) {
        const depth = 2 + ((h >>> (10 + i)) % 5);
        lay(along + 4 * i, depth, 2, 3);
        lay(along + 4 * i + 2, depth, 2, 2);
      }
    } else if (h % 3 === 1) {
      ctx.fillStyle = 'rgba(70,56,38,0.42)';
      const length = 7 + ((h >>> 10) % 8);
      const depth = 4 + ((h >>> 14) % 4);
      lay(along, -depth, length, depth);
      lay(along + 2, -depth - 2, length - 4, 2);
    } else for (let i = 0; i < count; i++) lay(along + 5 * i, 1 + ((h >>> (10 + i)) % 3), 1, 2);
  });
  ctx.fillStyle = town.season === 'Winter' ? 'rgba(232,238,242,0.42)' : 'rgba(0,0,0,0.16)';
  each(12, 4, (along, h) => lay(along + (h % 5), 0, 8, 1));
  each(5, 5, (along, h) => {
    if (h % 4 !== 0) return;
    ctx.fillStyle = h & 256 ? tuft : tuftLit;
    lay(along, (h >>> 4) % 3, 2 + ((h >>> 6) % 3), 2);
  });
}

/** Grass grows into the road, in some places hardly and in others far. */
function growTongues(
  town: TownPicture,
  { isLevel, at, inward }: RoadEdge,
  lay: Lay,
  each: (step: number, what: number, visit: (along: number, h: number) => void) => void,
  hash: (along: number, what: number) => number,
): void {
  const { ctx } = town;
  const grass = tileFill(ctx, groundTile(town));
  if (!grass) return;
  const verge = at - 3 * inward;
  const pass = (fill: string | CanvasPattern) => {
    ctx.fillStyle = fill;
    each(3, 0, (along, h) => {
      if (isLevel ? isTrodden(town, along, verge) : isTrodden(town, verge, along)) return;
      const band = hash(Math.floor(along / 24) * 24, 6) % 3;
      const depth = band === 0 ? h % 2 : band === 1 ? h % 4 : 2 + (h % 5);
      if (depth > 0) lay(along, 0, 3 + ((h >>> 6) % 3), depth);
    });
  };
  pass(grass);
  pass('rgba(0,0,0,0.1)');
}
