/** The land: the world map, its settlements and what stands on any walkable map. Types only. */
import type { Npc } from './people';

export interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  w: number;
  h: number;
}

export type Archetype =
  'castle-town' | 'market-town' | 'post-town' | 'shrine-town' | 'fishing-village' | 'farming-hamlet';

/** A placed thing on any walkable map: world, settlement, estate or interior. Pixels, top-left corner. */
export interface MapProp extends Rect {
  kind: string;
  variant?: number;
  /** Octant 0..7 of the current; only river water and bridges have one. */
  flow?: number;
}

export interface WorldNode {
  villageId: string;
  name: string;
  archetype: Archetype;
  lordId: string;
  isCapital: boolean;
  isCastleSeat: boolean;
  pos: Point;
}

/** A road from node `a` to node `b` (indices in `Overworld.nodes`). */
export interface WorldRoute {
  a: number;
  b: number;
  points: Point[];
}

/** What movement and cameras need of a map. */
export interface WalkableMap {
  tilesX: number;
  tilesY: number;
  structures: Rect[];
  props: MapProp[];
  roads: Rect[];
  walls?: Rect[];
}

export interface Overworld extends WalkableMap {
  nodes: WorldNode[];
  spawn: Point;
  routes: WorldRoute[];
}

export type StructureId =
  'manor' | 'inn' | 'dojo' | 'tavern' | 'shrine' | 'store' | 'stable' | 'blacksmith' | 'bookshop';

export interface Structure extends Rect {
  id: StructureId;
  name: string;
  verb: string;
}

export interface Village extends WalkableMap {
  id: string;
  name: string;
  archetype: Archetype;
  structures: Structure[];
  spawn: Point;
  lordId: string;
  npcs: Npc[];
  /** Absent on the estate, which is never stored. */
  mapVersion?: number;
}

export interface Faction {
  id: string;
  kind: 'house' | 'court';
  name: string;
  lordName: string;
  lordNpcId: string;
  lordNpcName: string;
  seatId: string;
  color: string;
  settlementIds: string[];
  /** True on the domain that the player rules. */
  isPlayer?: boolean;
}

/** Somebody met on the roads or in the wilds of the world map. */
export interface RoadActor {
  id: string;
  kind: 'traveler' | 'caravan' | 'wolf' | 'bear' | 'boar' | 'bandit';
  /** The two ends of the patrol. */
  a: Point;
  b: Point;
  /** Seconds of one walk there and back. */
  period: number;
  phase: number;
  pos: Point;
  /** 1 looks right, -1 left. */
  face: 1 | -1;
  guards: number;
  packs: number;
  menace: number;
  /** Of somebody who is on the way from one settlement to another, by their places among the nodes. */
  journey?: { kind: 'samurai' | 'monk' | 'peasant' | 'caravan'; origin: number; dest: number };
}
