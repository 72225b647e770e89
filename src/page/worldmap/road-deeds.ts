/** What the player does on the map: with the key for whatever is in reach, or with a tap for what is farther off. */
import type { WildSite } from '../../rules/records/sites';
import { removeFoe, returnFoe } from '../../rules/world/road-life';
import { headForNode, headForPoint, nodeInReach } from '../../rules/world/travel';
import { worldAt } from '../kit/view';
import type { WorldMapSceneOptions } from '../shell/contract';
import { deedHere, isAtSite } from './deeds';
import { isOnMinimap } from './minimap';
import type { OpenMap } from './open-map';
import { isOnSettlement } from './settlements';
import { isOnEntrance } from './site-marks';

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
      // The fight is saved as it begins, and whoever comes back to it must not meet the same beast again.
      removeFoe(roads, roadScene(time), deed.actor);
      if (!options.onBeastEncounter?.(deed.actor, true)) returnFoe(roads, state, deed.actor);
      return;
    default: {
      const node = nodeInReach(state.overworld.nodes, state.worldPos);
      if (node) options.onEnterVillage(node.villageId);
    }
  }
}

/** `u` and `v` are shares of the canvas. */
export function tapOnMap(
  { picture }: OpenMap,
  sites: readonly WildSite[],
  options: WorldMapSceneOptions,
  u: number,
  v: number,
): void {
  const { view, state, travel, land } = picture;
  if (isOnMinimap(view, land, u * view.w, v * view.h)) return;
  const place = worldAt(view, u * view.w, v * view.h);
  if (!Number.isFinite(place.x) || !Number.isFinite(place.y)) return;
  const site = sites.find((each) => isOnEntrance(view, each, u * view.w, v * view.h));
  if (site) {
    if (isAtSite(picture, site)) options.onEnterSite?.(site.id);
    else headForPoint(travel, site.pos);
    return;
  }
  // Two settlements are never so near to each other that a tap could mean both.
  const node = state.overworld.nodes.find((each) => isOnSettlement(view, each, u * view.w, v * view.h));
  if (node) headForNode(travel, node.villageId, false);
  else headForPoint(travel, place);
}
