/** The settlements that the head knows the way to, under the houses that hold them. */
import { ARCHETYPE_LABELS } from '../../data/towns/settlements';
import { mountSpeed } from '../holdings/horses';
import type { Point, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { isKnownVillage, nodeOf, tileDistance, travelDays } from '../world/places';
import { placeOnMap } from './whereabouts';

/** Tiles around a settlement in which one is there already. */
const HERE = 1.5;

export interface Destination {
  villageId: string;
  name: string;
  kind: string;
  isHere: boolean;
  /** Tiles, at least 1. */
  ri: number;
  days: number;
}

interface KnownDomain {
  name: string;
  lordName: string;
  destinations: Destination[];
}

export const daysOnTheRoad = (state: GameState, to: Point): number =>
  travelDays(tileDistance(placeOnMap(state), to), mountSpeed(state.mount));

/** As the province lists them; a house of whose places the head knows none is left out. */
export function knownDomains(state: GameState): KnownDomain[] {
  return state.factions
    .map(({ name, lordName, settlementIds }) => ({
      name,
      lordName,
      destinations: settlementIds
        .filter((id) => isKnownVillage(state, id))
        .map((id) => destination(state, nodeOf(state, id)!)),
    }))
    .filter(({ destinations }) => destinations.length > 0);
}

function destination(state: GameState, node: WorldNode): Destination {
  const tiles = tileDistance(placeOnMap(state), node.pos);
  return {
    villageId: node.villageId,
    name: node.name,
    kind: kindOf(node) + (state.pilgrimage?.siteId === node.villageId ? ' · your pilgrimage' : ''),
    isHere: tiles < HERE,
    ri: Math.max(1, Math.round(tiles)),
    days: daysOnTheRoad(state, node.pos),
  };
}

function kindOf({ archetype, isCapital, isCastleSeat }: WorldNode): string {
  if (isCapital) return 'Imperial capital';
  return (ARCHETYPE_LABELS[archetype] ?? archetype) + (isCastleSeat ? ' · seat' : '');
}
