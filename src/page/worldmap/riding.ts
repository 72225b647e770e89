/** Which way the player takes to a place chosen from a list: straight across open country, else by the roads. */
import { distanceBetween } from '../../rules/base/geometry';
import type { WildSite } from '../../rules/records/sites';
import type { WorldNode } from '../../rules/records/world';
import { nodeOf } from '../../rules/world/places';
import { headForNode, headForPoint } from '../../rules/world/travel';
import { isOpenCountry, wayAcross, wayByRoad } from '../../rules/world/way-by-road';
import type { OpenMap } from './open-map';

const TOWN_GATE = 40;

export function rideTo({ picture, isFree }: OpenMap, { villageId, pos }: WorldNode, enterOnArrival: boolean): void {
  const { worldPos, overworld } = picture.state;
  const way = isOpenCountry(worldPos, pos, isFree) ? [] : wayByRoad(overworld, worldPos, villageId, isFree);
  headForNode(picture.travel, villageId, enterOnArrival, way);
}

/** Every wild place lies in the country before its settlement. */
export function rideToSite({ picture, isFree }: OpenMap, { villageId, pos }: WildSite): void {
  const { worldPos, overworld } = picture.state;
  const town = nodeOf(picture.state, villageId)!.pos;
  const isNear = distanceBetween(town, worldPos) < TOWN_GATE || isOpenCountry(worldPos, pos, isFree);
  const way = isNear ? [] : [...wayByRoad(overworld, worldPos, villageId, isFree), town];
  // Where mountains lie between the two, the road passes nearer by.
  const across =
    wayAcross(way.at(-1) ?? worldPos, pos, isFree) ?? wayByRoad(overworld, pos, villageId, isFree).reverse();
  headForPoint(picture.travel, pos, [...way, ...across]);
}
