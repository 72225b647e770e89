/** What the wilds will hold once there is something to do there. Each leaves this file when it gets its own. */
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';

export interface WildSite {
  id: string;
  name: string;
  kind: string;
  pos: Point;
}

export const listWildSites = (_state: GameState): readonly WildSite[] => [];

export const activeFoeQuest = (_state: GameState): { id: string; targetVillageId: string; foeName?: string } | null =>
  null;
