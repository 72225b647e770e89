/** The buildings that the player can enter: how they are laid out, and who is there besides those who live or work in them. */
import { homesteadQuality } from '../holdings/homestead';
import { spriteKeysForNpc } from '../looks/sprite-keys';
import { newNpc } from '../people/npc-factory';
import { findNpcAnywhere } from '../people/npc-lookup';
import { familyNameOf, isInfant } from '../people/npc-stats';
import { makeSchedule } from '../people/schedules';
import { hasOwnHall, isRetainerAway } from '../province/domain-record';
import type { InteriorLayout, InteriorStation } from '../records/interior';
import type { Gender, Npc, NpcRole, Person } from '../records/people';
import type { MapProp, Point, Village } from '../records/world';
import type { GameState } from '../state';
import { DOORSTEP, housesOf } from '../towns/doors';
import { buildInteriorLayout } from '../towns/interior/layout';
import { atTable, houseTierForResidents } from '../towns/interior/occupants';
import { isInReach, walkedFloor } from '../towns/interior/reach';

const GROWN = 15;

/** Which house of the settlement a key names; null for other buildings, -1 for no house at all. */
function houseIndex(key: string): number | null {
  if (!key.startsWith('house-')) return null;
  const index = Number(key.slice('house-'.length));
  return Number.isInteger(index) ? index : -1;
}

/** The inside of "homestead", of a house or of a structure; null for one that is not there. */
export function interiorLayoutFor(state: GameState, key: string): InteriorLayout | null {
  const { seed, homestead } = state;
  if (key === 'homestead') {
    if (!homestead) return null;
    const cribs = state.children.filter(({ ageYears }) => isInfant({ age: ageYears })).length;
    const options = { name: homestead.name, tier: homesteadQuality(homestead), cribs };
    return addHomeStations(buildInteriorLayout(seed, homestead.villageId, key, 'house', options));
  }
  const village = state.villages[state.currentVillageId];
  if (!village) return null;
  const house = houseIndex(key);
  if (house !== null) return housesOf(village)[house] ? houseLayout(state, village, key) : null;
  const structure = village.structures.find(({ id }) => id === key);
  if (!structure) return null;
  const { id, name, verb } = structure;
  const isCapital = state.overworld.nodes.some((node) => node.villageId === village.id && node.isCapital);
  const grand = id === 'manor' && isCapital;
  // Whoever is inside has entered.
  const deed = id === 'tavern' ? 'Order' : verb;
  const layout = buildInteriorLayout(seed, village.id, key, id, { name, verb: deed, grand });
  return id === 'manor' && hasOwnHall(state) ? addHomeStations(layout) : layout;
}

function houseLayout(state: GameState, village: Village, key: string): InteriorLayout {
  const residents = state.npcs.filter(({ alive, homeId }) => alive && homeId === key);
  const name = residents[0] ? `The ${familyNameOf(residents[0])} home` : 'An empty house';
  const cribs = residents.filter(isInfant).length;
  const tier = houseTierForResidents(residents);
  return buildInteriorLayout(state.seed, village.id, key, 'house', { name, tier, cribs });
}

/** Where the player can rest and look into the books of the house. */
function addHomeStations(layout: InteriorLayout): InteriorLayout {
  // A futon may lie rolled up behind other things.
  const walked = walkedFloor(layout);
  const reached = (kind: string) => layout.props.filter((prop) => prop.kind === kind && isInReach(walked, prop));
  const add = ({ x, y, w, h }: MapProp, station: Pick<InteriorStation, 'id' | 'verb' | 'label'>) =>
    layout.stations.push({ x, y, w, h, ...station });
  const bed = reached('futon')[0] ?? reached('bed')[0];
  if (bed) add(bed, { id: 'home-rest', verb: 'Rest until tomorrow', label: 'Your residence' });
  const table = layout.key === 'homestead' && reached('lowtable')[0];
  if (table) add(table, { id: 'home-ledger', verb: 'Review the estate', label: 'Household ledger' });
  return layout;
}

/** The ground before a building's door; null for one that the settlement does not have. */
export function doorPosition(village: Village, key: string): Point | null {
  const house = houseIndex(key);
  const building = house === null ? village.structures.find(({ id }) => id === key) : housesOf(village)[house];
  return building ? { x: building.x + building.w / 2, y: building.y + building.h + DOORSTEP } : null;
}

/** Somebody for the eye and for a word, who belongs to no settlement and is never stored. */
function walker(look: Pick<Npc, 'id' | 'name' | 'gender' | 'role' | 'stats' | 'bond' | 'age' | 'health'>): Npc {
  return newNpc({
    ...look,
    title: '',
    likes: [],
    dislikes: [],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    houseId: 'ambient',
  });
}

function makeFamilyWalker(person: Person, role: NpcRole): Npc {
  const { id, name, gender, baseStats, health, ageYears } = person;
  const { kenjutsu, charisma, politics } = baseStats;
  const stats = { kenjutsu, charisma, politics };
  return {
    ...walker({ id: `family-${id}`, name, gender, role, stats, bond: 100, age: ageYears, health }),
    houseId: 'homestead',
    homeId: 'homestead',
  };
}

function makeAmbientWalker(key: string, name: string, role: NpcRole, gender: Gender): Npc {
  const stats = { kenjutsu: 30, charisma: 30, politics: 20 };
  return walker({ id: `ambient-${key}`, name, gender, role, stats, bond: 30, age: 34, health: 100 });
}

const grownRole = ({ gender }: Person): NpcRole => (gender === 'female' ? 'lady' : 'samurai');

/** Somebody of the house as they walk about. Whoever has wed into it, or sworn to it, looks as the street knew them. */
export function houseWalker(state: GameState, person: Person): Npc {
  const { gender, ageYears: age, trade } = person;
  if (age < GROWN) return makeFamilyWalker(person, 'peasant');
  const id = person.id.replace(/^(?:spouse|retainer)-/, '');
  const resident = findNpcAnywhere(state, id);
  const known = resident ?? (trade && { id, gender, age, role: trade });
  const spriteKey = known && spriteKeysForNpc(known)[0];
  return { ...makeFamilyWalker(person, resident?.role ?? grownRole(person)), ...(spriteKey && { spriteKey }) };
}

function familyWalkers(state: GameState): Npc[] {
  const { spouse, children } = state;
  const family = spouse?.alive ? [spouse, ...children] : children;
  return family.filter(({ alive }) => alive).map((person) => houseWalker(state, person));
}

/** The retainers who are not on the road for the domain. */
export function retainerWalkers(state: GameState): Npc[] {
  return state.retainers
    .filter((retainer) => retainer.alive && !isRetainerAway(state, retainer.id))
    .map((retainer) => ({ ...houseWalker(state, retainer), id: `retainer-${retainer.id}` }));
}

/** The member of the house who walks about as this figure; null for everybody else. */
export function memberBehind({ spouse, children, retainers }: GameState, { id }: Pick<Npc, 'id'>): Person | null {
  const family = spouse ? [spouse, ...children] : children;
  return (
    family.find((person) => id === `family-${person.id}`) ??
    retainers.find((person) => id === `retainer-${person.id}`) ??
    null
  );
}

/** In every town somebody sits at the board and waits for a second player. */
export const boardRegular = ({ currentVillageId }: Pick<GameState, 'currentVillageId'>): Npc => ({
  ...makeAmbientWalker(atTable(currentVillageId, 'gomoku'), 'a tavern regular', 'peasant', 'male'),
  age: 62,
});

const tavernWalkers = (state: GameState): Npc[] => [
  boardRegular(state),
  makeAmbientWalker(atTable('dealer', 'chohan'), 'a dealer with quick hands', 'peasant', 'male'),
  makeAmbientWalker('tav-talvo', 'a travelling talvo', 'talvo', 'male'),
  makeAmbientWalker('tav-samurai', 'an off-duty samurai', 'samurai', 'male'),
  makeAmbientWalker('tav-lady', 'a merchant’s widow', 'lady', 'female'),
  makeAmbientWalker('tav-courtesan', 'a courtesan at her ease', 'courtesan', 'female'),
];

/** Whether the building is where the player's house lives. */
const isPlayerHome = (state: GameState, { key, kind }: Pick<InteriorLayout, 'key' | 'kind'>): boolean =>
  key === 'homestead' || (kind === 'manor' && hasOwnHall(state));

/** Who is there besides the people of the settlement. */
export function extraOccupants(state: GameState, layout: Pick<InteriorLayout, 'key' | 'kind'>): Npc[] {
  if (isPlayerHome(state, layout)) return [...familyWalkers(state), ...retainerWalkers(state)];
  return layout.key === 'tavern' ? tavernWalkers(state) : [];
}
