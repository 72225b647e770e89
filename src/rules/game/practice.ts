/** Lives that exist only to be tried out: a commander before a town or a seat, and the head of a house with land. All live in one world. */
import { PRACTICE_FAMILY_NAME, PRACTICE_NAMES } from '../../data/people/names';
import { MAX_ENERGY } from '../holdings/energy';
import { createPerson } from '../people/person';
import { claimDomainTown } from '../province/domain';
import type { Gender, Person, SkillBlock } from '../records/people';
import type { Faction } from '../records/world';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import { tickTravelerVisits } from '../stories/travelers';
import { nodeOf } from '../world/places';
import { ensureVillage } from './whereabouts';

const WORLD = 9252026;

const COMMANDER = { kenjutsu: 75, strategy: 70, politics: 50, charisma: 60, constitution: 75, learning: 50 };
const COMMANDERS_PURSE = 5000;
const LEVIES = { town: 80, capital: 140 };
const HEAD = { kenjutsu: 85, strategy: 85, politics: 75, charisma: 70, constitution: 80, learning: 75 };
const HEADS_PURSE = 30000;
const GUARD_OF_THE_HOUSE = 60;

const person = (id: keyof typeof PRACTICE_NAMES, gender: Gender, ageYears: number, baseStats: SkillBlock): Person =>
  createPerson({ id, name: PRACTICE_NAMES[id], gender, ageYears, baseStats });

function newLife(head: Person): GameState {
  return normalizeLoadedState({ seed: WORLD, person: head })!;
}

function standIn(state: GameState, villageId: string): void {
  const village = ensureVillage(state, villageId)!;
  Object.assign(state, {
    scene: 'village',
    inside: null,
    currentVillageId: villageId,
    npcs: village.npcs,
    pos: { ...village.spawn },
    worldPos: { ...nodeOf(state, villageId)!.pos },
  });
}

const someHouse = ({ factions }: GameState): Faction =>
  factions.find(({ kind, settlementIds }) => kind === 'house' && settlementIds.length > 1)!;

function claimForPractice(state: GameState, villageId: string): void {
  ensureVillage(state, villageId);
  claimDomainTown(state, villageId, PRACTICE_FAMILY_NAME, state.person.name);
}

/** With an army before a town, or before the seat of a house that has lost everything else. */
export function practiceWar(kind: 'town' | 'capital'): GameState {
  const state = newLife(person('practice-commander', 'male', 34, COMMANDER));
  const { settlementIds, seatId } = someHouse(state);
  const towns = settlementIds.filter((id) => id !== seatId);
  if (kind === 'capital') for (const town of towns) claimForPractice(state, town);
  standIn(state, kind === 'capital' ? seatId : towns[0]!);
  state.levies = LEVIES[kind];
  state.coin = COMMANDERS_PURSE;
  state.heroModel = 0;
  state.retainers = [
    person('practice-retainer-1', 'male', 38, COMMANDER),
    person('practice-retainer-2', 'female', 29, COMMANDER),
  ];
  return state;
}

/** The head of a house at the seat of a lord. */
function practiceHead(): GameState {
  const state = newLife(person('practice-head', 'female', 32, HEAD));
  standIn(state, state.factions.find(({ kind }) => kind === 'house')!.seatId);
  const retainers = [person('practice-retainer', 'male', 38, HEAD)];
  return Object.assign(state, { coin: HEADS_PURSE, energy: MAX_ENERGY, retainers });
}

/** She rules the seat, and has an estate, a husband and a guard. */
export function practiceHouse(): GameState {
  const state = practiceHead();
  const { currentVillageId: villageId } = state;
  claimForPractice(state, villageId);
  return Object.assign(state, {
    levies: GUARD_OF_THE_HOUSE,
    spouse: person('practice-spouse', 'male', 33, HEAD),
    homestead: { name: `${PRACTICE_FAMILY_NAME} estate`, tier: 3, villageId, factionId: state.ownedFaction! },
  });
}

/** Where a stranger with a tale stays at the inn. */
export function practiceJourney(): GameState {
  const state = practiceHead();
  tickTravelerVisits(state);
  const visit = state.travelers?.visits[0];
  if (visit) standIn(state, visit.destination);
  return state;
}

/** One whom the shadow network trusts with anything. */
export function practiceShadows(): GameState {
  return Object.assign(practiceHead(), { shinobi: { rank: 3, kills: 3, completed: 8, done: [] } });
}
