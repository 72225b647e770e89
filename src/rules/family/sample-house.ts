/** A masterless founder between two lords and the court, for tests. */
import { createFounderNpc } from '../people/npc-factory';
import { createPerson, type PersonFields } from '../people/person';
import type { Npc, Person } from '../records/people';
import type { Faction, Village, WorldNode } from '../records/world';
import { emptyCareer, emptyHouse } from '../saves/empty-records';
import type { GameState } from '../state';
import { createHouse } from './house';

/**
 * The given fields are spread last and replace the defaults whole: a test that passes `baseStats`
 * has to give all six, since nothing is merged inside it.
 */
export function samplePerson(fields: Partial<PersonFields> = {}): Person {
  const baseStats = { kenjutsu: 50, strategy: 40, politics: 30, charisma: 40, constitution: 50, learning: 30 };
  return createPerson({ id: 'head', name: 'Sato Ichiro', gender: 'male', ageYears: 20, baseStats, ...fields });
}

/** A cloth-seller of 25 whom everybody trusts. */
export function sampleNpc(fields: Partial<Npc> = {}): Npc {
  // These five go through the factory, so what it builds from them fits the overrides. The whole
  // of `fields` is laid over the result again, which lets a test set anything else, such as
  // `spouse` or a bond below 100.
  const { id = 'sen', role = 'merchant', gender = 'female', name = 'Ota Sen', age = 25 } = fields;
  return { ...createFounderNpc(id, role, gender, name, age, id, 'house-0'), bond: 100, ...fields };
}

/** Seats lie on a line: Hojo in the west, Asano near it, the shrine town and the capital in the east. */
const SEATS = [
  { villageId: 'hojo-seat', name: 'Odawara', archetype: 'castle-town', x: 0 },
  { villageId: 'asano-seat', name: 'Ako', archetype: 'castle-town', x: 100 },
  { villageId: 'ise', name: 'Ise', archetype: 'shrine-town', x: 400 },
  { villageId: 'capital', name: 'Miyako', archetype: 'capital', x: 900 },
] as const;

function sampleFaction(id: string, family: string, seatId: string): Faction {
  // The ids follow from the faction's own: 'hojo' is led by 'hojo-lord', called Hojo Naga. No such
  // resident is placed in a village, so a test that needs the lord in person has to add him.
  const lord = { lordName: `Lord ${family}`, lordNpcId: `${id}-lord`, lordNpcName: `${family} Naga` };
  return { id, kind: 'house', name: `House ${family}`, ...lord, seatId, color: '#000', settlementIds: [seatId] };
}

/**
 * `changes` is laid over the finished defaults without merging, so a list or record given there
 * replaces the default one. The parts are not fitted to each other: another `person` still heads a
 * house called Sato unless `house` is given, too.
 */
export function sampleState(changes: Partial<GameState> = {}): GameState {
  const nodes = SEATS.map(({ x, ...seat }) => ({ ...seat, pos: { x, y: 0 }, lordId: '' }) as unknown as WorldNode);
  const villages = SEATS.map(({ villageId, name, archetype }): [string, Village] => {
    return [villageId, { id: villageId, name, archetype, structures: [], props: [], npcs: [] } as unknown as Village];
  });
  // The spread comes first so that the three fields after it win. The seat, the colour and the
  // lord's ids stay as `sampleFaction` made them.
  const court: Faction = {
    ...sampleFaction('court', 'Yamato', 'capital'),
    kind: 'court',
    name: 'The Imperial Court',
    lordName: 'Emperor Yamato',
  };
  const state: Partial<GameState> = {
    ...emptyCareer(),
    ...emptyHouse(),
    scene: 'village',
    inside: null,
    seed: 1,
    rngState: 1,
    day: 10,
    person: samplePerson(),
    house: createHouse('Sato', 0),
    rareBlood: { carriers: {}, cooldownUntil: {}, rumors: {}, discovered: [] },
    coin: 0,
    energy: 20,
    villages: Object.fromEntries(villages),
    npcs: [],
    currentVillageId: 'hojo-seat',
    visitedIds: [],
    overworld: { nodes } as unknown as GameState['overworld'],
    factions: [sampleFaction('hojo', 'Hojo', 'hojo-seat'), sampleFaction('asano', 'Asano', 'asano-seat'), court],
    journal: [],
    piety: 10,
    quests: [],
    commissions: [],
    levies: 0,
    ownedFaction: null,
    ...changes,
  };
  // Without a list of its own, the state shares the array of the current village, so a resident
  // added to one is in both. A list from `changes` is not put into the village, and the two then
  // differ.
  state.npcs = changes.npcs ?? state.villages![state.currentVillageId!]!.npcs;
  return state as GameState;
}
