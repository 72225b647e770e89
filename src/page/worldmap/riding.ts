/** Which way the player takes to a place of the map: across the fields to what is in sight and free to reach, else by the roads. */
import type { WildSite } from '../../rules/records/sites';
import type { Point, WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { nodeOf } from '../../rules/world/places';
import { headForNode, headForPoint, type WorldTravel } from '../../rules/world/travel';
import { isOpenCountry, wayByRoad } from '../../rules/world/way-by-road';
import type { OpenMap } from './open-map';

/** To a settlement this near one may go across the fields. */
const IN_SIGHT = 420;
const TOWN_GATE = 40;

export const isWithin = (a: Point, b: Point, range: number): boolean => Math.hypot(a.x - b.x, a.y - b.y) < range;

/** `map` is there once the land has been surveyed. */
export function rideTo(
  { worldPos, overworld }: GameState,
  travel: WorldTravel,
  map: OpenMap | undefined,
  { villageId, pos }: WorldNode,
  enterOnArrival = false,
): void {
  const isFree = map?.isFree;
  const isNear = isWithin(pos, worldPos, IN_SIGHT) && (!isFree || isOpenCountry(worldPos, pos, isFree));
  headForNode(travel, villageId, enterOnArrival, isNear ? [] : wayByRoad(overworld, worldPos, villageId, isFree));
}

/** Every wild place lies in open country before its settlement. */
export function rideToSite(
  state: GameState,
  travel: WorldTravel,
  map: OpenMap | undefined,
  { villageId, pos }: WildSite,
): void {
  const { worldPos, overworld } = state;
  const town = nodeOf(state, villageId)!.pos;
  const isFree = map?.isFree;
  const isNear = isWithin(town, worldPos, TOWN_GATE) || (isFree && isOpenCountry(worldPos, pos, isFree));
  headForPoint(travel, pos, isNear ? [] : [...wayByRoad(overworld, worldPos, villageId, isFree), town]);
}
