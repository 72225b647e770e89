/** The inside of a building as it is built on every visit. Pixels from its top-left corner. Types only. */
import type { MapProp, Point, Rect, StructureId, WalkableMap } from './world';

export type InteriorKind = StructureId | 'house';
/** The other kinds always have several rooms; a house has one or more. */
export type SingleRoomKind = Exclude<InteriorKind, 'manor' | 'inn'>;

export type HouseTier = 'hut' | 'modest' | 'fine';

/** 0 plain, 1 fine, 2 grand. */
export type Opulence = 0 | 1 | 2;

/** A place to stand: the keeper's, or one for anybody else. */
export interface InteriorAnchor {
  pos: Point;
  role: 'spot' | 'keeper';
}

/** The thing with which the player calls on the building's service. */
export interface InteriorFixture extends Rect {
  verb: string;
  label: string;
}

/** Something else to do here. */
export interface InteriorStation extends Rect {
  id: string;
  verb: string;
  label: string;
}

/** A room with a doorway of its own, and the points half a tile to both sides of it. */
export interface RoomDoorway {
  rect: Rect;
  inside: Point;
  outside: Point;
}

interface InteriorPaths {
  rooms: RoomDoorway[];
  hall?: Rect;
  exit: Point;
}

export interface InteriorLayout extends Omit<WalkableMap, 'roads'> {
  /** "house-" and an index, "homestead", or a structure id. */
  key: string;
  kind: InteriorKind;
  name: string;
  opulence: Opulence;
  /** Outer walls, inner walls, furniture, cribs. */
  props: MapProp[];
  door: Rect;
  /** Where people come in and go out. */
  spawn: Point;
  fixture?: InteriorFixture;
  stations: InteriorStation[];
  anchors: InteriorAnchor[];
  paths: InteriorPaths;
  /** The doorways in inner walls. */
  gaps: Rect[];
  rooms: Rect[];
  /** The ruler's place is the player's own: nobody else sits there. */
  isPlayersHall?: boolean;
}
