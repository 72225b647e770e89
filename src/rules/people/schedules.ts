/**
 * Where the residents of a settlement are in each part of each day. Nothing of it is stored: the same
 * resident, day and slot always give the same place, in the streets and inside the buildings alike.
 */
import { CAPITAL_VENUE_CAPS, SHOP_VENUES, STREET_CAP, VENUE_CAPS } from '../../data/people/capacities';
import { DAY_SLOTS } from '../base/calendar';
import { hashString32 } from '../base/rng';
import type { DaySlot, Npc, Schedule } from '../records/people';
import { isInfant } from './npc-stats';

const CAPITAL_ID = 'capital';

export function makeSchedule(morning: string, midday: string, evening: string, night: string): Schedule {
  return { morning, midday, evening, night };
}

function isVenue(place: string): boolean {
  return place !== 'home' && place !== 'roam';
}

/** Keepers and rulers, who never leave their venue. */
export function isFixedVenueNpc({ schedule }: Npc): boolean {
  const place = schedule.morning;
  return isVenue(place) && schedule.midday === place && schedule.evening === place && schedule.night === place;
}

/** Whoever has a room at the inn is there all day, too, and keeps nothing. */
export const keepsVenue = (npc: Npc, venue: string): boolean =>
  isFixedVenueNpc(npc) && npc.schedule.morning === venue && npc.homeId !== venue;

function firstScheduledVenue({ schedule }: Npc): string | null {
  const slot = DAY_SLOTS.find((name) => isVenue(schedule[name]));
  return slot ? schedule[slot] : null;
}

/** A shop is its keeper's place of work; others who live by it are at home or about. */
function afterShopRule(npc: Npc, place: string): string {
  if (!(SHOP_VENUES as readonly string[]).includes(place)) return place;
  return npc.homeId ? 'home' : 'roam';
}

/** Where the resident means to be, before anybody finds the place full. */
export function npcScheduledPlace(npc: Npc, slot: DaySlot, day: number): string {
  if (isInfant(npc) && npc.homeId) return 'home';
  const planned = npc.schedule[slot];
  if (isFixedVenueNpc(npc)) return planned;
  if (slot === 'night') return afterShopRule(npc, planned);
  // Two or three days out of every five to eight are spent another way.
  const habit = hashString32(npc.id);
  const period = 5 + (habit % 4);
  const count = Math.max(0, day) + ((habit >>> 4) % period);
  const whim = hashString32(`${npc.id}#${Math.floor(count / period)}`);
  if (count % period >= 2 + (whim % 2)) return afterShopRule(npc, planned);
  const outings = ['shrine', 'tavern'];
  const venue = firstScheduledVenue(npc);
  if (venue) outings.unshift(venue);
  if (npc.homeId) outings.unshift('home');
  return outings[(whim >>> 3) % outings.length]!;
}

function locationOf(npc: Npc, place: string): string | null {
  if (place === 'roam') return null;
  return place === 'home' ? npc.homeId : place;
}

function venueCap(venue: string, villageId: string): number {
  const caps: Readonly<Record<string, number>> = VENUE_CAPS;
  const capitalCaps: Readonly<Record<string, number>> = CAPITAL_VENUE_CAPS;
  return (villageId === CAPITAL_ID ? capitalCaps[venue] : undefined) ?? caps[venue] ?? Number.POSITIVE_INFINITY;
}

/** The keeper, and whoever has no other bed, always find room and take none from others. */
function isCapExempt(npc: Npc, venue: string): boolean {
  if (isFixedVenueNpc(npc)) return npc.schedule.morning === venue;
  return !npc.homeId && npc.schedule.night === venue;
}

/** The ids of the first few in an order that a hashed key settles; equal hashes go by id. */
function firstByHash(npcs: readonly Npc[], keyOf: (npc: Npc) => string, count: number): Set<string> {
  const order = npcs.map((npc) => ({ id: npc.id, hash: hashString32(keyOf(npc)) }));
  order.sort((a, b) => a.hash - b.hash || (a.id < b.id ? -1 : 1));
  return new Set(order.slice(0, count).map(({ id }) => id));
}

function pickByVenueHash(npcs: readonly Npc[], venue: string, day: number, count: number): Set<string> {
  return firstByHash(npcs, (npc) => `${npc.id}@${venue}#${day}`, count);
}

/** Who got in where more people wanted to be than there is room for. */
interface SlotRoom {
  slot: DaySlot;
  day: number;
  /** By venue; a venue that holds everybody who comes is absent. */
  admitted: Map<string, Set<string>>;
  /** Null while the streets hold everybody. */
  strollers: Set<string> | null;
}

function placeAfterVenueCaps(npc: Npc, room: SlotRoom): string {
  const place = npcScheduledPlace(npc, room.slot, room.day);
  const admitted = room.admitted.get(place);
  if (!admitted || admitted.has(npc.id) || isCapExempt(npc, place)) return place;
  if (npc.homeId) return 'home';
  const venue = firstScheduledVenue(npc);
  return venue && venue !== place ? venue : 'roam';
}

function placeAfterStreetCap(npc: Npc, room: SlotRoom): string {
  const place = placeAfterVenueCaps(npc, room);
  if (place !== 'roam' || !room.strollers || room.strollers.has(npc.id)) return place;
  if (npc.homeId) return 'home';
  return firstScheduledVenue(npc) ?? (hashString32(`${npc.id}@overflow`) % 2 === 1 ? 'inn' : 'shrine');
}

function shareOutRoom(npcs: readonly Npc[], slot: DaySlot, day: number, villageId: string): SlotRoom {
  const room: SlotRoom = { slot, day, admitted: new Map(), strollers: null };
  const living = npcs.filter((npc) => npc.alive);
  const comers = new Map<string, Npc[]>();
  for (const npc of living) {
    const place = npcScheduledPlace(npc, slot, day);
    if (venueCap(place, villageId) === Number.POSITIVE_INFINITY || isCapExempt(npc, place)) continue;
    const others = comers.get(place);
    if (others) others.push(npc);
    else comers.set(place, [npc]);
  }
  for (const [venue, contenders] of comers) {
    const cap = venueCap(venue, villageId);
    if (contenders.length > cap) room.admitted.set(venue, pickByVenueHash(contenders, venue, day, cap));
  }
  const roamers = living.filter((npc) => placeAfterVenueCaps(npc, room) === 'roam');
  if (roamers.length > STREET_CAP) {
    room.strollers = firstByHash(roamers, (npc) => `${npc.id}@street#${day}:${slot}`, STREET_CAP);
  }
  return room;
}

/** Where everybody in the list is, by id: a structure id, the id of a house, or null out in the streets. */
export function npcLocations(
  npcs: readonly Npc[],
  slot: DaySlot,
  day: number,
  villageId: string,
): Map<string, string | null> {
  const room = shareOutRoom(npcs, slot, day, villageId);
  return new Map(npcs.map((npc) => [npc.id, locationOf(npc, placeAfterStreetCap(npc, room))]));
}

type LocationBoard = typeof npcLocations;

/**
 * `npcLocations` for a scene that asks in every frame: the answer is worked out anew only when the slot or
 * the day has changed, or somebody came, died or found a home.
 */
export function createLocationBoard(): LocationBoard {
  let stamp: readonly unknown[] = [];
  let housed = -1;
  let living = -1;
  let locations = new Map<string, string | null>();
  return (npcs, slot, day, villageId) => {
    let nowHoused = 0;
    let nowLiving = 0;
    for (const npc of npcs) {
      if (npc.homeId) nowHoused++;
      if (npc.alive) nowLiving++;
    }
    const isSame =
      stamp[0] === npcs &&
      stamp[1] === npcs.length &&
      stamp[2] === slot &&
      stamp[3] === day &&
      stamp[4] === villageId &&
      housed === nowHoused &&
      living === nowLiving;
    if (!isSame) {
      stamp = [npcs, npcs.length, slot, day, villageId];
      housed = nowHoused;
      living = nowLiving;
      locations = npcLocations(npcs, slot, day, villageId);
    }
    return locations;
  };
}

/** The people who found room in a venue, out of those who are there, in the order given. */
export function venueOccupants(npcs: readonly Npc[], venue: string, day: number, villageId: string): Npc[] {
  const cap = venueCap(venue, villageId);
  const contenders = npcs.filter((npc) => !isCapExempt(npc, venue));
  if (contenders.length <= cap) return [...npcs];
  const admitted = pickByVenueHash(contenders, venue, day, cap);
  return npcs.filter((npc) => admitted.has(npc.id) || isCapExempt(npc, venue));
}

/** The last resident sets out so many seconds after a change of slot. */
const RELEASE_SPAN_S = 18;

/** Seconds after a change of slot until a resident sets out, so that they do not all leave together. */
export function npcReleaseTime(npc: Pick<Npc, 'id'>, day: number, slot: DaySlot): number {
  return (hashString32(`${npc.id}@release#${day}:${slot}`) % (10 * RELEASE_SPAN_S)) / 10;
}
