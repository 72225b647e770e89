/** Which settlements lie near each other. They never move, so their order is worked out once for each world. */
import { distanceBetween } from '../base/geometry';
import type { Overworld, WorldNode } from '../records/world';

const known = new WeakMap<WorldNode, readonly WorldNode[]>();

/** All others, the nearest first. */
export function neighboursOf({ nodes }: Pick<Overworld, 'nodes'>, node: WorldNode): readonly WorldNode[] {
  const found = known.get(node);
  if (found) return found;
  const distances = new Map(nodes.map((other) => [other, distanceBetween(node.pos, other.pos)]));
  const neighbours = nodes.filter((other) => other !== node).sort((a, b) => distances.get(a)! - distances.get(b)!);
  known.set(node, neighbours);
  return neighbours;
}
