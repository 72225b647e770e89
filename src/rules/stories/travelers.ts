/** Strangers who stay for a while at an inn and have something to tell. */
import { WAYFARERS } from '../../data/stories/travelers';
import { seasonSerial } from '../base/calendar';
import { makeSeededRng } from '../base/rng';
import { householdMembers } from '../family/household';
import { isAtEstate } from '../holdings/life-record';
import { ADULT_AGE } from '../people/bonds';
import { assignHomes, ensureNightShelter, houseIdsOfVillage } from '../people/homes';
import { callApart } from '../people/namesakes';
import { createAdultNpc } from '../people/npc-factory';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import { makeSchedule } from '../people/schedules';
import type { Npc } from '../records/people';
import type { TravelerVisit, TravelerVisits } from '../records/stories';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { byId, keepStoriesTogether } from './cast';
import { isHeldByHeart, isInvitedFriend, isMarried, isNpcEngaged } from './engagements';

const STAY_DAYS = 9;
const YOUNGEST_WAYFARER = 24;
const WAYFARER_SEED_MIX = 2654435761;

/** Daily and on every arrival: guests come and go, and the people of every story are looked after. */
export function tickTravelerVisits(state: GameState): string[] {
  state.travelers ??= { period: -1, visits: [] };
  const { travelers } = state;
  travelers.visits = travelers.visits.filter((visit) => !hasLeft(state, visit));
  const period = seasonSerial(state.day);
  const note = period === travelers.period ? null : welcomeTraveler(state, travelers, period);
  keepStoriesTogether(state);
  return note ? [note] : [];
}

/** Lists of residents are changed in place: the current one is known to others. */
function moveTo(npc: Npc, from: Village, to: Village | undefined): void {
  from.npcs.splice(from.npcs.indexOf(npc), 1);
  to?.npcs.push(npc);
}

/** Whoever has married or died here stays here. */
function hasLeft(state: GameState, visit: TravelerVisit): boolean {
  const { npcId, until, homeId, schedule, created, origin, destination } = visit;
  if (state.day < until || isNpcEngaged(state, npcId)) return false;
  const inn = state.villages[destination];
  const guest = inn?.npcs.find(({ id }) => id === npcId);
  if (!inn || !guest?.alive) return true;
  if (isHeldByHeart(state, guest)) return false;
  if (isMarried(guest)) {
    settle(guest, inn, schedule);
    return true;
  }
  const home = state.villages[origin];
  if (created) moveTo(guest, inn, undefined);
  else if (home) {
    Object.assign(guest, { homeId, schedule });
    moveTo(guest, inn, home);
  }
  return true;
}

/** A room at the inn was for a guest. */
function settle(guest: Npc, village: Village, schedule: Npc['schedule']): void {
  for (const npc of village.npcs) if (npc.houseId === guest.houseId && npc.homeId === 'inn') npc.homeId = null;
  guest.schedule = schedule;
  assignHomes(village.npcs, houseIdsOfVillage(village));
  ensureNightShelter(village.npcs);
}

/** One is looked for in each period; when nobody is found, that was it. */
function welcomeTraveler(state: GameState, travelers: TravelerVisits, period: number): string | null {
  travelers.period = period;
  const inns = Object.values(state.villages)
    .filter(({ structures }) => structures.some(({ id }) => id === 'inn'))
    .sort(byId);
  const inn = inns[(period + state.seed) % inns.length];
  if (!inn) return null;
  const carrier = carrierOnTheRoad(state);
  const guest = carrier ?? callApart(makeWayfarer(state.seed, period, inn), [...inn.npcs, ...ownPeople(state)]);
  const home = carrier ? villageOfNpc(state, guest.id) : inn;
  if (!home) return null;
  travelers.visits.push({
    npcId: guest.id,
    origin: home.id,
    destination: inn.id,
    until: state.day + STAY_DAYS,
    homeId: guest.homeId,
    schedule: guest.schedule,
    ...(!carrier && { created: true }),
  });
  guest.homeId = 'inn';
  guest.schedule = makeSchedule('inn', 'roam', 'inn', 'inn');
  if (carrier) moveTo(guest, home, inn);
  else inn.npcs.push(guest);
  return `${guest.name}, a traveler, is staying at the inn in ${inn.name} for nine days.`;
}

function carrierOnTheRoad(state: GameState): Npc | undefined {
  const away = new Set(state.travelers?.visits.map(({ npcId }) => npcId));
  return Object.keys(state.rareBlood.carriers)
    .sort()
    .map((id) => findNpcAnywhere(state, id))
    .find(
      (npc) =>
        npc?.alive &&
        npc.age >= ADULT_AGE &&
        !isMarried(npc) &&
        npc.role !== 'lord' &&
        npc.role !== 'emperor' &&
        !away.has(npc.id) &&
        !isNpcEngaged(state, npc.id) &&
        !isHeldByHeart(state, npc),
    );
}

/** Of whom the head would think first when such a name is heard: the house, its followers and those wed into it. */
function ownPeople(state: GameState): Pick<Npc, 'id' | 'name' | 'alive'>[] {
  const matches = state.betrothals.flatMap(({ npcId }) => findNpcAnywhere(state, npcId) ?? []);
  return [...householdMembers(state), ...state.retainers, ...matches];
}

function makeWayfarer(seed: number, period: number, { archetype, id }: Village): Npc {
  const rng = makeSeededRng((seed ^ Math.imul(period, WAYFARER_SEED_MIX)) >>> 0);
  const npc = createAdultNpc(rng, archetype, id, `wayfarer-${period}`, WAYFARERS[period % WAYFARERS.length]!);
  npc.age = Math.max(YOUNGEST_WAYFARER, npc.age);
  return npc;
}

/** A friend from the road comes to live near the head's own house; returns the answer to the invitation. */
export function inviteTravelerHome(state: GameState, npcId: string): string {
  const { homestead, life, travelers, villages } = state;
  const rooms = life?.levels.guesthouse ?? 0;
  if (!homestead || !isAtEstate(state) || rooms < 1) return 'Invite guests from your estate guest quarters.';
  const visits = travelers?.visits ?? [];
  const visit = visits.find((each) => each.npcId === npcId);
  if (!visit || !isInvitedFriend(state, npcId)) {
    return 'Complete this traveler’s story and offer friendship first.';
  }
  const from = villages[visit.destination];
  const home = villages[homestead.villageId];
  const guest = from?.npcs.find(({ id }) => id === npcId);
  const name = findNpcAnywhere(state, npcId)!.name;
  if (visit.destination === homestead.villageId) return `${name} is already staying in your home settlement.`;
  const hosted = visits.filter(
    ({ destination, npcId: id }) => destination === homestead.villageId && life?.invited.includes(id),
  );
  if (hosted.length >= rooms) {
    return 'The guest quarters are full. Expand them before extending another invitation.';
  }
  if (!from || !home) return 'The road home is unavailable.';
  if (!guest) return 'The traveler is no longer here.';
  moveTo(guest, from, home);
  visit.destination = home.id;
  // What the two have begun goes on where the friend lives now.
  keepStoriesTogether(state);
  const { wandererQuest: vow } = state;
  if (vow?.status === 'active' && vow.giverId === npcId) vow.origin = home.id;
  return `${name} accepts your hospitality. Meet them in ${nodeNameOrId(state, home.id)}; friendship and courtship remain yours to explore.`;
}
