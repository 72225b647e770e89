/** Who is inside a building, who keeps it, and where each of them stands. */
import { VENUE_KEEPER_ROLES } from '../../../data/people/npc-roles';
import { hashString32 } from '../../base/rng';
import { isInfant } from '../../people/npc-stats';
import { keepsVenue, npcLocations, venueOccupants } from '../../people/schedules';
import type { HouseTier, InteriorKind, InteriorLayout } from '../../records/interior';
import type { DaySlot, Npc, NpcRole } from '../../records/people';
import type { Point } from '../../records/world';

/** From the poorest to the richest. */
export const HOUSE_TIERS: readonly HouseTier[] = ['hut', 'modest', 'fine'];

/** How people of each role live. */
const ROLE_HOUSE_TIER: Readonly<Record<NpcRole, HouseTier>> = {
  peasant: 'hut',
  talvo: 'modest',
  merchant: 'modest',
  blacksmith: 'modest',
  courtesan: 'modest',
  lady: 'modest',
  monk: 'modest',
  officer: 'fine',
  samurai: 'fine',
  physician: 'fine',
  lord: 'fine',
  emperor: 'fine',
};

/** A household lives as well as its best-placed member; an empty house is a modest one. */
export function houseTierForResidents(residents: readonly Pick<Npc, 'role'>[]): HouseTier {
  if (residents.length === 0) return 'modest';
  const ranks = residents.map(({ role }) => HOUSE_TIERS.indexOf(ROLE_HOUSE_TIER[role]));
  return HOUSE_TIERS[Math.max(0, ...ranks)]!;
}

export function listInteriorOccupants(
  npcs: readonly Npc[],
  key: string,
  slot: DaySlot,
  day: number,
  villageId: string,
): Npc[] {
  const locations = npcLocations(npcs, slot, day, villageId);
  const inside = npcs.filter((npc) => npc.alive && locations.get(npc.id) === key);
  return venueOccupants(inside, key, day, villageId);
}

/** The building's own people come before a guest of the same trade. */
export function pickInteriorKeeper(kind: InteriorKind, occupants: readonly Npc[]): Npc | undefined {
  if (kind === 'house') return undefined;
  const own = occupants.filter((npc) => keepsVenue(npc, kind));
  for (const people of [own, occupants]) {
    for (const role of VENUE_KEEPER_ROLES[kind]) {
      const keeper = people.find((npc) => npc.role === role);
      if (keeper) return keeper;
    }
  }
  return undefined;
}

/** Whoever is always to be found at a table has its name at the end of their id. */
export const atTable = (key: string, table: string): string => `${key}@${table}`;

/** The place behind the table that is theirs; -1 for everybody else. */
function placeAtTable({ stations }: InteriorLayout, spots: readonly Point[], id: string): number {
  const table = stations.find((station) => id.endsWith(atTable('', station.id)));
  return table ? spots.findIndex(({ x, y }) => x >= table.x && x <= table.x + table.w && y <= table.y) : -1;
}

/** The keeper at his place, infants in the cribs, everybody else on a spot that stays theirs from visit to visit. */
export function placeInteriorOccupants(layout: InteriorLayout, occupants: readonly Npc[]): Map<string, Point> {
  const places = new Map<string, Point>();
  const keeperPlace = layout.anchors.find((anchor) => anchor.role === 'keeper')?.pos;
  const keeper = keeperPlace && !layout.isPlayersHall ? pickInteriorKeeper(layout.kind, occupants) : undefined;
  const cribs = layout.props.filter((prop) => prop.kind === 'crib').sort((a, b) => a.y - b.y || a.x - b.x);
  const waiting: string[] = [];
  for (const npc of occupants) {
    if (npc === keeper) {
      places.set(npc.id, { ...keeperPlace! });
      continue;
    }
    const crib = isInfant(npc) ? cribs.shift() : undefined;
    if (crib) places.set(npc.id, { x: crib.x + crib.w / 2, y: crib.y + crib.h / 2 });
    else waiting.push(npc.id);
  }

  const spots = layout.anchors.filter((anchor) => anchor.role === 'spot').map((anchor) => anchor.pos);
  const standing = new Array<number>(spots.length).fill(0);
  for (const id of waiting.sort()) {
    if (spots.length === 0) {
      places.set(id, { ...layout.spawn });
      continue;
    }
    const own = placeAtTable(layout, spots, id);
    const first = own < 0 ? hashString32(id) % spots.length : own;
    const probes = spots.map((_, i) => (first + i) % spots.length);
    const chosen = probes.find((spot) => standing[spot] === 0) ?? first;
    const sharing = standing[chosen]!++;
    const { x, y } = spots[chosen]!;
    places.set(id, { x: x + 16 * sharing, y: y + (sharing % 2 === 1 ? 8 : 0) });
  }
  return places;
}
