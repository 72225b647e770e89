/** Where the head of the house is, and each step from one place to the next. The page shows what it has led to. */
import { distanceBetween } from '../base/geometry';
import { arrivedIn, ensureVenueKeepers } from '../people/population';
import type { InteriorLayout } from '../records/interior';
import type { Point, Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { findWildSite } from '../undertakings/site-list';
import { buildSiteMap } from '../undertakings/site-map';
import { ensureSiteState } from '../undertakings/site-points';
import { isWalkable, sceneHeight, sceneWidth } from '../world/collision';
import { buildEstateMap, findEstateSite } from '../world/estate';
import { nodeOf } from '../world/places';
import { buildVillage } from '../world/village';
import { doorPosition, interiorLayoutFor } from './indoors';

/** The yard before the house of the estate. */
const ESTATE_DOOR: Point = { x: 512, y: 375 };

/** A settlement is built when somebody first needs it. Null where the map shows none of that id. */
export function ensureVillage(state: GameState, villageId: string): Village | null {
  const node = nodeOf(state, villageId);
  if (!state.villages[villageId] && node) {
    state.villages[villageId] = buildVillage(state.seed, node, state.factions);
  }
  return state.villages[villageId] ?? null;
}

export const currentVillage = (state: GameState): Village | null => state.villages[state.currentVillageId] ?? null;

/** Into "homestead", a house or a structure; false when there is no such building. */
export function stepInto(state: GameState, key: string): boolean {
  const village = currentVillage(state);
  if (village && !key.startsWith('house-')) {
    const venues = village.structures.map(({ id }) => id);
    ensureVenueKeepers(state.npcs, village.id, venues, arrivedIn(state.day));
  }
  const layout = interiorLayoutFor(state, key);
  if (!layout) return false;
  state.inside = key;
  state.pos = { ...layout.spawn };
  return true;
}

/** Out of the building, before its door. */
export function stepOut(state: GameState): void {
  if (!state.inside) return;
  const isEstate = state.inside === 'homestead' && state.homestead !== null;
  const village = currentVillage(state);
  const door = village && doorPosition(village, state.inside);
  state.inside = null;
  state.scene = isEstate ? 'estate' : 'village';
  state.pos = { ...(isEstate ? ESTATE_DOOR : (door ?? village?.spawn ?? state.pos)) };
}

/** From wherever the head is to that place on the map. */
export function takeToTheRoad(state: GameState): void {
  stepOut(state);
  if (state.scene === 'worldmap') return;
  state.worldPos = { ...placeOnMap(state) };
  state.scene = 'worldmap';
  delete state.exploration?.active;
}

/** At the gates of a settlement, after days on the road. */
export function arriveByRoad(state: GameState, { pos }: WorldNode): void {
  state.worldPos = { ...pos };
}

/** Where the head is, as the map has it. */
export function placeOnMap(state: GameState): Point {
  return placeOfScene(state) ?? state.worldPos;
}

function placeOfScene(state: GameState): Point | null | undefined {
  if (state.scene === 'worldmap') return state.worldPos;
  if (state.scene === 'estate') return findEstateSite(state);
  if (state.scene === 'exploration') return findWildSite(state, state.exploration?.active?.siteId ?? '')?.pos;
  return nodeOf(state, state.currentVillageId)?.pos;
}

/** Pixels of the map from which the way into a wild site is found. */
const SITE_REACH = 75;

/** From the map into a wild site that lies before the player; false when none does. */
export function enterSite(state: GameState, siteId: string): boolean {
  const site = findWildSite(state, siteId);
  if (state.scene !== 'worldmap' || !site || distanceBetween(site.pos, state.worldPos) > SITE_REACH) return false;
  ensureSiteState(state, site);
  state.exploration!.active = { siteId, pos: { ...buildSiteMap(site).spawn } };
  state.scene = 'exploration';
  state.inside = null;
  return true;
}

/** Back to the road with what life is left. */
export function escapeFromSite(state: GameState): void {
  takeToTheRoad(state);
  state.person.health = 1;
}

/** One step outwards: out of the building, or out of the settlement or the estate. */
export function leavePlace(state: GameState): void {
  if (state.inside) stepOut(state);
  else takeToTheRoad(state);
}

/** From the map onto the player's own land; false when there is none. */
export function enterEstate(state: GameState): boolean {
  const village = state.homestead && ensureVillage(state, state.homestead.villageId);
  if (!village) return false;
  state.currentVillageId = village.id;
  state.npcs = village.npcs;
  state.scene = 'estate';
  state.inside = null;
  state.pos = { ...(buildEstateMap(state)?.spawn ?? state.pos) };
  return true;
}

/** In the yard of the estate, from where a house that has just been built is seen whole; its old rooms are gone. */
export function standBeforeHouse(state: GameState): void {
  state.inside = null;
  state.pos = { x: ESTATE_DOOR.x, y: ESTATE_DOOR.y + 60 };
}

/** Into the streets, for whoever was in a place that is no more. */
export function returnToSettlement(state: GameState): void {
  state.inside = null;
  state.scene = 'village';
  state.pos = { ...(currentVillage(state)?.spawn ?? state.pos) };
}

/** A room may have been laid out anew since the game was saved: nobody stands in a wall. */
export function findFooting(state: GameState, layout: InteriorLayout): void {
  const { x, y } = state.pos;
  const within = x > 0 && y > 0 && x < sceneWidth(layout) && y < sceneHeight(layout);
  if (!within || !isWalkable(state.pos, layout)) state.pos = { ...layout.spawn };
}
