/** The wild places beside the settlements. All but the player's progress there follows from the seed of the world. Types only. */
import type { FieldBattle } from './combat';
import type { Npc } from './people';
import type { Point } from './world';

export type SiteKind = 'cave' | 'grove' | 'camp' | 'temple' | 'mine' | 'pass' | 'river';

/** Never stored. */
export interface WildSite {
  /** "wild-", the settlement's id, a hyphen and the kind. */
  id: string;
  name: string;
  kind: SiteKind;
  villageId: string;
  /** Pixels on the map of the province. */
  pos: Point;
  /** Of its map. */
  seed: number;
  danger: 1 | 2 | 3;
}

export type SitePointId =
  'exit' | 'tracks' | 'herbs' | 'survey' | 'enemy' | 'cache' | 'shrine' | 'person' | 'guardian' | 'herbs2';

/** What can be asked of whoever goes there: to finish with a point, or to lead its captive out. */
export type SiteObjective = Exclude<SitePointId, 'exit'> | 'escort';

export interface SitePoint {
  id: SitePointId;
  kind: Exclude<SitePointId, 'guardian' | 'herbs2'>;
  name: string;
  /** Pixels on the map of the site. */
  pos: Point;
  /** Who is found here. */
  npc?: Npc;
  beast?: 'bear' | 'wolf' | 'boar';
}

/** Laid out anew on every visit. */
export interface SiteMap {
  /** Tiles. */
  w: number;
  h: number;
  /** Pixels of a tile. */
  tile: number;
  /** Row by row: 1 is floor, 0 is rock. */
  floor: Uint8Array;
  points: SitePoint[];
  spawn: Point;
}

/** What has been done at one site; made on the first visit and kept for good. */
export interface SiteState {
  /** In the order in which it was done. */
  done: SiteObjective[];
  /** Points that the player has come near to: in the dark they stay visible. */
  seen: SitePointId[];
  /** What the foes have left, by their points. */
  foeHealth: Partial<Record<SitePointId, number>>;
  /** Somebody who was freed follows the player. */
  companion?: boolean;
}

export interface ExplorationState {
  sites: Record<string, SiteState>;
  /** Only while the player is at a site; `pos` in pixels of its map. */
  active?: { siteId: string; pos: Point; combat?: FieldBattle };
}
