/** Who is inside a building, who keeps it, and where each of them stands. */
import { VENUE_KEEPER_ROLES } from '../../../data/people/npc-roles';
import { hashString32 } from '../../base/rng';
import { isFixedVenueNpc, npcLocations, venueOccupants } from '../../people/schedules';
import type { HouseTier, InteriorKind, InteriorLayout } from '../../records/interior';
import type { DaySlot, Npc, NpcRole } from '../../records/people';
import type { Point } from '../../records/world';
import { walkedFloor } from './reach';

/** From the poorest to the richest. */
const HOUSE_TIERS: readonly HouseTier[] = ['hut', 'modest', 'fine'];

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

/** Pixels that people keep between them where they stand about. */
const ELBOW_ROOM = 32;
/** Up to this age children lie in a crib. */
const INFANT_AGE = 2;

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
  const own = occupants.filter((npc) => isFixedVenueNpc(npc) && npc.schedule.morning === kind);
  for (const people of [own, occupants]) {
    for (const role of VENUE_KEEPER_ROLES[kind]) {
      const keeper = people.find((npc) => npc.role === role);
      if (keeper) return keeper;
    }
  }
  return undefined;
}

const floors = new WeakMap<InteriorLayout, Point[]>();

/** Free floor for whoever finds every place taken: the nearest to the place that would have been theirs. */
function freeFloor(layout: InteriorLayout, wanted: Point, taken: readonly Point[]): Point | undefined {
  let floor = floors.get(layout);
  if (!floor) {
    floor = walkedFloor(layout);
    floors.set(layout, floor);
  }
  const away = (from: Point, to: Point): number => Math.hypot(to.x - from.x, to.y - from.y);
  let nearest: Point | undefined;
  for (const point of floor) {
    if (nearest && away(wanted, point) >= away(wanted, nearest)) continue;
    if (away(layout.spawn, point) < 2 * ELBOW_ROOM || taken.some((other) => away(other, point) < ELBOW_ROOM)) continue;
    nearest = point;
  }
  return nearest;
}

/** The keeper at his place, infants in the cribs, everybody else on a place of their own that stays theirs from visit to visit. */
export function placeInteriorOccupants(layout: InteriorLayout, occupants: readonly Npc[]): Map<string, Point> {
  const places = new Map<string, Point>();
  const keeperPlace = layout.anchors.find((anchor) => anchor.role === 'keeper')?.pos;
  const keeper = keeperPlace && pickInteriorKeeper(layout.kind, occupants);
  const cribs = layout.props.filter((prop) => prop.kind === 'crib').sort((a, b) => a.y - b.y || a.x - b.x);
  const waiting: string[] = [];
  for (const npc of occupants) {
    if (npc === keeper) {
      places.set(npc.id, { ...keeperPlace! });
      continue;
    }
    const crib = npc.age <= INFANT_AGE ? cribs.shift() : undefined;
    if (crib) places.set(npc.id, { x: crib.x + crib.w / 2, y: crib.y + crib.h / 2 });
    else waiting.push(npc.id);
  }

  const spots = layout.anchors.filter((anchor) => anchor.role === 'spot').map((anchor) => anchor.pos);
  const isTaken = spots.map(() => false);
  for (const id of waiting.sort()) {
    const first = hashString32(id) % Math.max(1, spots.length);
    const chosen = spots.map((_, i) => (first + i) % spots.length).find((spot) => !isTaken[spot]);
    if (chosen !== undefined) isTaken[chosen] = true;
    const wanted = spots[chosen ?? first] ?? layout.spawn;
    const place = chosen === undefined && freeFloor(layout, wanted, [...spots, ...places.values()]);
    places.set(id, { ...(place || wanted) });
  }
  return places;
}
