/** Brings a save of any age up to date: every field has its value, and the player stands on walkable ground. */
import { STARTING_COIN } from '../../data/family/founding';
import { TOWN_ARCHETYPES } from '../../data/towns/settlements';
import { TILE } from '../base/geometry';
import { keepYearlyOrder } from '../days/yearly-order';
import { rebuildFamilyTree } from '../family/family-tree';
import { createHouse } from '../family/house';
import { callChildrenHome } from '../family/schooling';
import { clampEnergy, MAX_ENERGY } from '../holdings/energy';
import { emptyService } from '../lords/service';
import { npcAgeFromId } from '../people/npc-factory';
import { assignNpcBlood, familyNameOf } from '../people/npc-stats';
import { assignNpcTraits } from '../people/npc-traits';
import { emptyRareBlood } from '../people/rare-blood';
import { markFactionAsPlayers } from '../province/domain';
import { ownedDomain } from '../province/domain-record';
import type { DaySlot, Npc, Person } from '../records/people';
import type { Archetype, Overworld, Point, Village } from '../records/world';
import type { GameState } from '../state';
import { keepStoriesTogether } from '../stories/cast';
import { clampToMap, isWalkable } from '../world/collision';
import { buildEstateMap } from '../world/estate';
import { generateWorld } from '../world/generate';
import { nodeOf } from '../world/places';
import { restoreTerrain } from '../world/terrain';
import {
  emptyCareer,
  emptyCrimeRecord,
  emptyDuelRecord,
  emptyFarm,
  emptyHouse,
  emptyNakodoState,
  emptyTournamentRecord,
  normalizeFarm,
} from './empty-records';
import { normalizePerson, originBlood } from './saved-person';
import { soundUndertakings } from './saved-undertakings';
import { soundFields } from './sound-state';

/** Settlements laid out before this version no longer fit the game. */
const OLDEST_MAP = 17;
/** Tiles around an unwalkable place in which the player may be set down. */
const NEARBY = 6;

/** An older save lacks what later versions brought. */
type Saved = Partial<GameState> & { person: Person };

/** Null for something that is no game. A damaged save may also throw. */
export function normalizeLoadedState(parsed: object): GameState | null {
  const saved = soundFields(parsed);
  // The person is the one thing that cannot be made up; other missing fields get a value below.
  if (!saved.person) return null;
  const seed = saved.seed ?? 0;
  const fresh = isStale(saved) ? regenerated(saved, seed) : null;
  // The saved parts can be taken as present here, because `isStale` answers true when one of them
  // is missing.
  const world = fresh ?? {
    villages: saved.villages!,
    overworld: saved.overworld!,
    factions: saved.factions!,
    currentVillageId: saved.currentVillageId!,
  };
  const village = world.villages[world.currentVillageId]!;
  const spouse = saved.spouse ? normalizePerson(saved.spouse) : null;
  // Comes after the choice of world, since a new one may have taken over neighbours from an old
  // save who still lack fields.
  for (const each of Object.values(world.villages)) completeResidents(each);
  // Lays out the land in place. It has to happen before `groundNear` asks what is walkable, as a
  // save leaves props and routes out.
  restoreTerrain(seed, world.overworld);

  // The blood of the origin counts only if the person has none written down. As head, a person
  // without a level gets one from renown: 30 gives 1 + floor(30 / 12) = 3, and never more than 10.
  const person = normalizePerson(saved.person, { head: true, blood: originBlood(saved.origin ?? null) });
  // Later entries win: empty records, then the save, then the world, then the single fields. In
  // the spreads a saved null replaces the default, while `??` below puts the default in place of
  // null too. `soundUndertakings` stands after the save so that its `undefined` covers a damaged
  // entry. `npcs` is the village's own list, not a copy.
  const state: GameState = {
    ...emptyCareer(),
    ...emptyHouse(),
    // Records that their owners make on first use pass through as they are.
    ...(saved as Saved),
    ...world,
    scene: saved.scene ?? 'village',
    inside: (saved.inside === 'market' ? 'store' : saved.inside) ?? null,
    pos: (fresh ? null : saved.pos) ?? { ...village.spawn },
    worldPos: groundNear(world.overworld, saved.worldPos ?? nodePosition(world.overworld, village.id)),
    seed,
    rngState: saved.rngState ?? 0,
    day: saved.day ?? 0,
    speed: 1,
    npcs: village.npcs,
    visitedIds: [...new Set([...(saved.visitedIds ?? []), world.currentVillageId])],

    person,
    spouse,
    children: (saved.children ?? []).map((child) => normalizePerson(child)),
    retainers: (saved.retainers ?? []).map((retainer) => normalizePerson(retainer)),
    house: saved.house ?? createHouse(familyNameOf(saved.person), 0),
    betrothals: (saved.betrothals ?? []).map((betrothal) => ({
      ...betrothal,
      inLaw: betrothal.inLaw ? normalizePerson(betrothal.inLaw) : null,
    })),
    pendingBastard: saved.pendingBastard
      ? { ...saved.pendingBastard, child: normalizePerson(saved.pendingBastard.child) }
      : null,
    pendingBirths: saved.pendingBirths ?? [],
    nakodo: normalizeNakodo(saved.nakodo),
    rareBlood: saved.rareBlood ?? emptyRareBlood(),

    coin: saved.coin ?? STARTING_COIN,
    energy: clampEnergy(saved.energy ?? MAX_ENERGY),
    farm: normalizeFarm(saved.farm ?? emptyFarm()),
    consumedJourneys: saved.consumedJourneys ?? [],

    journal: saved.journal ?? [],
    service: { ...emptyService(), ...saved.service },
    crime: { ...emptyCrimeRecord(), ...saved.crime },
    duelRecord: { ...emptyDuelRecord(), ...saved.duelRecord },
    tournaments: { ...emptyTournamentRecord(), ...saved.tournaments },

    ...soundUndertakings(saved),
    employerReputation: saved.employerReputation ?? {},
    serviceRewards: saved.serviceRewards ?? {},
    ownedFaction: saved.ownedFaction ?? null,
    levies: saved.levies ?? 0,
    conquest: { ...saved.conquest, serial: saved.conquest?.serial ?? 0, history: saved.conquest?.history ?? [] },
  };
  // Came in with the spread of the save; the time of day belongs to the written form and not to
  // the running state.
  delete (state as { dayFraction?: number }).dayFraction;
  // Rooms see to it themselves that nobody stands in a wall.
  const map = state.inside ? null : state.scene === 'estate' ? buildEstateMap(state) : village;
  // Only the bounds are asked here. The spawn is copied, or walking would move the map's own spawn
  // point.
  if (map && !isOnMap(state.pos, map)) state.pos = { ...map.spawn };

  const domain = ownedDomain(state);
  // Factions from a new world may lack the player's mark, so it is set wherever it is not there
  // yet.
  if (domain && !domain.isPlayer) markFactionAsPlayers(domain, state.villages[domain.seatId], person);
  rebuildFamilyTree(state);
  // The noted year belongs to the land that was replaced, so it has to go before `keepYearlyOrder`
  // looks at the state.
  if (fresh) delete state.orderedYear;
  keepYearlyOrder(state);
  keepStoriesTogether(state);
  callChildrenHome(state);
  // A birth still waiting is kept only while its child is in the house and alive.
  state.pendingBirths = state.pendingBirths?.filter(({ childId }) =>
    state.children.some((child) => child.id === childId && child.alive),
  );
  return state;
}

/** The world of this save was made by an older generator, or part of it is missing. */
function isStale({ villages, currentVillageId, overworld, factions }: Partial<GameState>): boolean {
  // Stands first because the checks below read the nodes and the villages without asking again.
  if (!villages || !currentVillageId || !villages[currentVillageId] || !overworld || !factions) return true;
  // Only a missing mark counts as old; `false` is a proper answer.
  if (overworld.nodes.some((node) => node.isCastleSeat === undefined)) return true;
  // One settlement that no longer fits is enough to have the whole world made anew. A missing
  // `mapVersion` counts as 1 and is too old, while 17 itself is kept. A tavern or inn is missed
  // only where the kind of settlement calls for one.
  return Object.values(villages).some((village) => {
    const has = (id: string): boolean => village.structures.some((structure) => structure.id === id);
    const wants = (id: 'tavern' | 'inn'): boolean => structuresOf(village.archetype).includes(id);
    return (
      has('market') ||
      (wants('tavern') && !has('tavern')) ||
      (wants('inn') && !has('inn')) ||
      (village.mapVersion ?? 1) < OLDEST_MAP
    );
  });
}

function structuresOf(archetype: Archetype): readonly string[] {
  const row = TOWN_ARCHETYPES[archetype];
  // Ends the load with a clear message, where reading `structures` of nothing would fail with an
  // obscure one.
  if (!row) throw new Error(`unknown kind of settlement: ${archetype}`);
  return row.structures;
}

/** The same seed in today's land. The head wakes in the home settlement, among the neighbours known from there. */
function regenerated(
  saved: Partial<GameState>,
  seed: number,
): Pick<GameState, 'villages' | 'overworld' | 'factions' | 'currentVillageId'> {
  const world = generateWorld(seed);
  // Saves write `npcs` empty, so an empty list sends us to the home settlement's own residents.
  const neighbours = saved.npcs?.length ? saved.npcs : saved.villages?.home?.npcs;
  // Neighbours from elsewhere must not be moved into the home settlement, so they are carried over
  // only if the player was at home. A save without a current settlement counts as at home.
  if (neighbours && (saved.currentVillageId ?? 'home') === 'home') {
    world.villages.home!.npcs = neighbours;
    for (const { schedule } of neighbours) {
      // The new land has a store where old schedules say market, so those hours are pointed there.
      for (const slot of Object.keys(schedule) as DaySlot[]) if (schedule[slot] === 'market') schedule[slot] = 'store';
    }
  }
  return { ...world, currentVillageId: 'home' };
}

function normalizeNakodo(saved: GameState['nakodo'] | undefined): GameState['nakodo'] {
  if (!saved) return emptyNakodoState();
  const { pending } = saved;
  // The proposed match is a whole person and needs the same completion as the members of the
  // house.
  return { ...saved, pending: pending ? { ...pending, person: normalizePerson(pending.person) } : null };
}

/**
 * Plain values only. Lists are made for each resident in `completeResidents`, since one list here
 * would be shared by all of them.
 */
const NPC_DEFAULTS = {
  health: 100,
  homeId: null,
  spouseId: null,
  courting: false,
  courtStage: 0,
  lastGiftDay: -1,
  lastTalkDay: -1,
  pregnantSince: null,
} satisfies Partial<Npc>;

function completeResidents({ npcs }: Village): void {
  for (const npc of npcs) {
    npc.age ??= npcAgeFromId(npc);
    // A resident without a house becomes the first of their own.
    npc.houseId ??= npc.id;
    npc.childIds ??= [];
    npc.parentIds ??= [];
    // What the resident already has wins over the defaults, even when it is null. Writing back
    // into the same object keeps references to it good.
    Object.assign(npc, { ...NPC_DEFAULTS, ...npc });
  }
  // Blood and traits are given to the list as a whole, once every resident in it has age, house
  // and kin lists.
  assignNpcBlood(npcs);
  assignNpcTraits(npcs);
}

function nodePosition(overworld: Overworld, villageId: string): Point {
  // A settlement that has no node on the map leaves the player at the spawn of the land.
  return nodeOf({ overworld }, villageId)?.pos ?? overworld.spawn;
}

/**
 * A point is on the map if clamping leaves it where it is. A coordinate that is NaN equals
 * nothing, so it counts as off the map.
 */
const isOnMap = (point: Point, map: Pick<Village, 'tilesX' | 'tilesY'>): boolean => {
  const { x, y } = clampToMap(point, map);
  return x === point.x && y === point.y;
};

/** The place itself, or walkable ground around it, or the nearest settlement. */
function groundNear(overworld: Overworld, wanted: Point): Point {
  // Brought onto the map first, so that the search starts from a real place even when the saved
  // one is far outside.
  const from = clampToMap(wanted, overworld);
  if (isWalkable(from, overworld)) return from;
  // Rings of growing size, so a place close by is found before one further off. Within a ring the
  // upper rows come first.
  for (let radius = 1; radius <= NEARBY; radius++) {
    for (let dy = -radius; dy <= radius; dy++) {
      for (let dx = -radius; dx <= radius; dx++) {
        // Inner points were tried with a smaller radius. At radius 2 this leaves 16 of the 25
        // points.
        if (Math.max(Math.abs(dx), Math.abs(dy)) !== radius) continue;
        const point = { x: from.x + TILE * dx, y: from.y + TILE * dy };
        if (isOnMap(point, overworld) && isWalkable(point, overworld)) return point;
      }
    }
  }
  const distance = ({ pos }: { pos: Point }): number => Math.hypot(pos.x - from.x, pos.y - from.y);
  // Of two settlements equally far away the earlier one stays. Without any nodes the result is
  // undefined and the spawn is used.
  const nearest = overworld.nodes.reduce<Overworld['nodes'][number] | undefined>(
    (best, node) => (best && distance(best) <= distance(node) ? best : node),
    undefined,
  );
  // A copy, so that the player's steps do not move the settlement itself.
  return { ...(nearest?.pos ?? overworld.spawn) };
}
