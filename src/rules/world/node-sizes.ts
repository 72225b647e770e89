/** How large a settlement is on the map, and the ground from which it can be entered. */
import { TOWN_ARCHETYPES } from '../../data/towns/settlements';
import type { Point, Rect, WorldNode } from '../records/world';

/** The lower edge of a settlement's picture below the settlement's position. */
export const NODE_BASE = 40;

/** A castle stays standing when nobody rules from it any more. */
export const hasCastle = ({ isCastleSeat, archetype }: Pick<WorldNode, 'isCastleSeat' | 'archetype'>): boolean =>
  isCastleSeat || archetype === 'castle-town';

/** How many great houses a settlement has, from which its size follows. */
export function nodeHubs(node: WorldNode): number {
  return TOWN_ARCHETYPES[node.archetype]?.structures.length ?? 2;
}

/** Half the width of a settlement's walls. */
export function nodeHalfSize(node: WorldNode): number {
  if (node.isCapital) return 44;
  return hasCastle(node) ? 38 : Math.min(34, 15 + 3 * nodeHubs(node));
}

export function nodePictureWidth(node: WorldNode): number {
  const outskirts = node.isCapital ? 44 : hasCastle(node) ? 30 : nodeHubs(node) >= 4 ? 20 : 12;
  return 4 * nodeHalfSize(node) + 2 * outskirts;
}

export function nodeEntryBox(node: WorldNode): Rect {
  const w = 0.72 * nodePictureWidth(node);
  return { x: node.pos.x - w / 2, y: node.pos.y - 8, w, h: 48 };
}

export function distanceToNode(node: WorldNode, point: Point): number {
  const box = nodeEntryBox(node);
  return Math.hypot(
    Math.max(box.x - point.x, 0, point.x - box.x - box.w),
    Math.max(box.y - point.y, 0, point.y - box.y - box.h),
  );
}
