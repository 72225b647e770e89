/** How the people and beasts met on the world map pace their stretch of road or patch of wild. */
import { distanceBetween } from '../base/geometry';
import { clampBetween } from '../base/rng';
import { counted } from '../base/words';
import type { Point, RoadActor } from '../records/world';
import { beastFoeStats } from './hunting';

export type BeastKind = 'wolf' | 'bear' | 'boar';

export const BEAST_KINDS: readonly BeastKind[] = ['wolf', 'bear', 'boar'];

/** The side of the squares of the world map that hold at most one actor each. */
export const ACTOR_CELL_SIZE = 340;

export function isBeastKind(kind: string): kind is BeastKind {
  return (BEAST_KINDS as readonly string[]).includes(kind);
}

export function isHostileActorKind(kind: string): boolean {
  return kind === 'bandit' || isBeastKind(kind);
}

/** The square of the map that holds a point; also the key under which `clearedSpots` remembers it. */
export function actorCellKey(p: Point): string {
  return `${Math.floor(p.x / ACTOR_CELL_SIZE)},${Math.floor(p.y / ACTOR_CELL_SIZE)}`;
}

export function distanceToNearestNode(p: Point, positions: readonly Point[]): number {
  let least = Infinity;
  for (const node of positions) least = Math.min(least, distanceBetween(p, node));
  return least;
}

/** From 0 up to 1 and back to 0 as x grows by 1. */
export function pingPongPhase(x: number): number {
  const t = x - Math.floor(x);
  return t < 0.5 ? 2 * t : 2 - 2 * t;
}

/** Where an actor is after some seconds, and whether it looks right (1) or left (-1). */
export function actorPositionAt(actor: RoadActor, seconds: number): { pos: Point; face: 1 | -1 } {
  const { a, b } = actor;
  const turn = seconds / actor.period + actor.phase;
  const u = pingPongPhase(turn);
  const isOutward = pingPongPhase(turn + 0.001) >= u;
  const dx = isOutward ? b.x - a.x : a.x - b.x;
  return {
    pos: { x: a.x + (b.x - a.x) * u, y: a.y + (b.y - a.y) * u },
    face: dx === 0 ? actor.face : dx > 0 ? 1 : -1,
  };
}

/** The swordsmanship of a bandit, measured against the head of the house. */
export function banditStrength(kenjutsu: number, menace: number): number {
  const factor = 0.8 + 0.45 * clampBetween(menace, 0, 1);
  return clampBetween(Math.round(Math.max(0, kenjutsu) * factor), 10, 60);
}

export function roadActorLabel(actor: RoadActor): string {
  switch (actor.kind) {
    case 'traveler':
      return 'a lone traveller on the road';
    case 'caravan':
      return `a trade caravan — a merchant, ${counted(actor.guards, 'guard')}, ${counted(actor.packs, 'pack horse')}`;
    case 'bandit':
      return 'a road bandit';
    default:
      return beastFoeStats(actor.kind, actor.menace).label;
  }
}
