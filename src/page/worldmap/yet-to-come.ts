/** What the wilds will hold once there is something to do there. Each leaves this file when it gets its own. */
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import type { RoadDeeds } from '../../rules/world/road-life';

/** Whom one meets on the road, and what can be done there: nothing is offered that leads nowhere. */
export const ROAD_DEEDS: RoadDeeds = { talk: false, fight: false, pan: false };

export interface WildSite {
  id: string;
  name: string;
  kind: string;
  pos: Point;
}

export const listWildSites = (_state: GameState): readonly WildSite[] => [];

export const activeFoeQuest = (_state: GameState): { id: string; targetVillageId: string; foeName?: string } | null =>
  null;
