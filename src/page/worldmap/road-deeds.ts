/** What the player does on the map: with the key for whatever is in reach, or with a tap for what is farther off. */
import { distanceBetween } from '../../rules/base/geometry';
import type { WildSite } from '../../rules/records/sites';
import type { Point, WorldNode } from '../../rules/records/world';
import { NODE_BASE, nodePictureWidth } from '../../rules/world/node-sizes';
import { removeFoe } from '../../rules/world/road-life';
import { headForPoint, nodeInReach } from '../../rules/world/travel';
import { scaleAt, worldAt } from '../kit/view';
import type { WorldMapSceneOptions } from '../shell/contract';
import { deedHere, isAtEstate, isAtSite } from './deeds';
import { placeOnMinimap } from './minimap';
import type { OpenMap } from './open-map';
import { isWithin, rideTo } from './riding';
import { settlementHeight } from './settlements';

const TAP_ON_SITE = 30;
/** A homestead is small and stands among trees; its name counts too. */
const TAP_ON_ESTATE = 64;

export function actOnRoad(
  { picture, roadScene }: OpenMap,
  sites: readonly WildSite[],
  options: WorldMapSceneOptions,
): void {
  const { state, roads, time } = picture;
  const deed = deedHere(picture, sites);
  switch (deed.kind) {
    case 'estate':
      options.onEnterEstate();
      return;
    case 'site':
      options.onEnterSite?.(deed.site.id);
      return;
    case 'actor':
      options.onActorInteract?.(deed.actor);
      return;
    case 'questbandit':
      options.onQuestBandit?.(deed.questId);
      return;
    case 'pan':
      options.onPan?.();
      return;
    case 'beast':
      if (options.onBeastEncounter?.(deed.actor, true)) removeFoe(roads, roadScene(time), deed.actor);
      return;
    default: {
      const node = nodeInReach(state.overworld.nodes, state.worldPos);
      if (node) options.onEnterVillage(node.villageId);
    }
  }
}

/** `u` and `v` are shares of the canvas. */
export function tapOnMap(
  map: OpenMap,
  sites: readonly WildSite[],
  options: WorldMapSceneOptions,
  u: number,
  v: number,
): void {
  const { land, picture } = map;
  const { view, state, travel, estate } = picture;
  const { nodes } = state.overworld;
  const far = placeOnMinimap(view, land, u * view.w, v * view.h);
  if (far) {
    rideTo(state, travel, map, nearestNode(nodes, far));
    return;
  }
  const place = worldAt(view, u * view.w, v * view.h);
  if (!Number.isFinite(place.x) || !Number.isFinite(place.y)) return;
  const reach = (pos: Point, radius: number) => isWithin(pos, place, radius / Math.max(0.2, scaleAt(view, pos.y)));
  const site = sites.find(({ pos }) => reach(pos, TAP_ON_SITE));
  if (site) {
    if (isAtSite(picture, site)) options.onEnterSite?.(site.id);
    else headForPoint(travel, site.pos);
    return;
  }
  if (estate && reach(estate, TAP_ON_ESTATE)) {
    if (isAtEstate(picture)) options.onEnterEstate();
    else headForPoint(travel, estate);
    return;
  }
  const node = nodes.find((each) => isOnSettlement(each, place));
  if (!node) headForPoint(travel, place);
  else if (nodeInReach(nodes, state.worldPos) === node) options.onEnterVillage(node.villageId);
  else rideTo(state, travel, map, node);
}

const nearestNode = (nodes: readonly WorldNode[], place: Point): WorldNode =>
  nodes.reduce((one, other) => (distanceBetween(other.pos, place) < distanceBetween(one.pos, place) ? other : one));

/** A tap anywhere on its picture means the settlement. */
function isOnSettlement(node: WorldNode, { x, y }: Point): boolean {
  const foot = node.pos.y + NODE_BASE;
  return (
    Math.abs(x - node.pos.x) < 0.42 * nodePictureWidth(node) && y < foot && y > foot - 0.8 * settlementHeight(node)
  );
}
