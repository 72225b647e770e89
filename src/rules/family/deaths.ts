/** Deaths in the house, and the yearly and seasonal rolls by which age and illness take people everywhere. */
import type { Rng } from '../base/rng';
import { counted } from '../base/words';
import { isFriend } from '../people/bonds';
import {
  DEATH_CAUSE_TEXT,
  type DeathCause,
  damageNpcHealth,
  damagePersonHealth,
  GRIEVOUS_WOUND_TEXT,
  illnessChance,
  killNpc,
  npcConstitution,
  oldAgeDeathChance,
  woundPerson,
} from '../people/mortality';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import { statsWithTraits, type TraitLookup } from '../people/person';
import { survivalTraits, widowTraits } from '../people/trait-growth';
import { ownedDomain } from '../province/domain-record';
import { factionLedBy } from '../province/faction-succession';
import { rulerDeathUnrest } from '../province/town-events';
import type { Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { recordAncestor } from './ancestors';
import { isPromisedToHouse } from './betrothals';
import { livingHousehold, livingRetainers } from './household';
import { areCloseKin, residentIdOf } from './kinship';
import { closeLineageRecord } from './lineage';

/** The share of the levies that go home when their ruler falls in battle. */
const DESERTING_SHARE = 0.1;
const LIGHTEST_ILLNESS = 8;
const GRAVEST_ILLNESS = 22;

interface DeathRoll {
  notes: string[];
  headDied: boolean;
}

export function killHouseholdMember(state: GameState, person: Person, cause: DeathCause, rng: Rng): string[] {
  person.alive = false;
  person.health = 0;
  recordAncestor(state, person, cause);
  closeLineageRecord(state, person, { status: 'dead', cause });
  const notes = [`${person.name} ${DEATH_CAUSE_TEXT[cause]}, aged ${person.ageYears}.`];
  if (person === state.person) notes.push(...shakeDomain(state, cause === 'combat'));
  if (person === state.spouse) notes.push(...leaveWidowed(state, person, cause, rng));
  return notes;
}

/** What became of the head of the house who was struck. */
export interface PlayerWound {
  died: boolean;
  grievous: boolean;
  /** What the death has to tell the journal, if it came to that. */
  lastWords: string[];
}

export const UNHURT: Readonly<PlayerWound> = { died: false, grievous: false, lastWords: [] };

/** The way to wound the head: a wound that kills is mourned at once. */
export function woundPlayer(state: GameState, amount: number, rng: Rng, cause: DeathCause = 'combat'): PlayerWound {
  const outcome = woundPerson(state.person, amount, rng);
  return {
    died: outcome === 'slain',
    grievous: outcome === 'grievous',
    lastWords: mournHead(state, cause, rng),
  };
}

/** Appended to the story of the fight. */
export function playerWoundNote({ died, grievous }: Pick<PlayerWound, 'died' | 'grievous'>): string {
  if (died) return ' Your own wound is mortal.';
  return grievous ? ` ${GRIEVOUS_WOUND_TEXT}` : '';
}

/** For a head who is dead, however it came: told and mourned once, by whoever is first to ask. */
export function mournHead(state: GameState, cause: DeathCause, rng: Rng): string[] {
  const { person, ancestors } = state;
  if (person.alive || ancestors.some(({ id }) => id === person.id)) return [];
  return killHouseholdMember(state, person, cause, rng);
}

/** The domain mourns its ruler, and after a death in battle some of the levies go home. */
function shakeDomain(state: GameState, violent: boolean): string[] {
  const domain = ownedDomain(state);
  if (!domain) return [];
  const notes = rulerDeathUnrest(state, domain.id, state.person.id, violent, domain.kind === 'court');
  const deserters = notes.length > 0 && violent ? Math.floor(state.levies * DESERTING_SHARE) : 0;
  if (deserters === 0) return notes;
  state.levies -= deserters;
  return [
    ...notes,
    `${counted(deserters, 'soldier')} ${deserters === 1 ? 'leaves' : 'leave'} the standing army while the house mourns its fallen ruler.`,
  ];
}

/** The village figure dies with the person it stands for; the death has been told already. */
function leaveWidowed(state: GameState, spouse: Person, cause: DeathCause, rng: Rng): string[] {
  const notes = widowTraits(state.person);
  // Nor does a widow bear a child that would be taken for her next husband's.
  state.pregnancy = null;
  const npc = findNpcAnywhere(state, residentIdOf(spouse.id));
  if (!npc) return notes;
  npc.spouse = false;
  return npc.alive ? [...notes, ...killNpc(state, npc, cause, rng).slice(1)] : notes;
}

/** Copies, so that a new lord who joins a list during the walk is not rolled for. */
function* residentsToRoll(state: GameState): Generator<Npc> {
  for (const npcs of allNpcLists(state).map((list) => [...list])) {
    for (const npc of npcs) if (npc.alive && !npc.spouse) yield npc;
  }
}

/** Whether the player would hear of this death: of a neighbour, a friend, a match, a ruler or somebody of the family. */
function concernsPlayer(state: GameState, npc: Npc): boolean {
  return (
    state.npcs.includes(npc) ||
    isFriend(npc) ||
    isPromisedToHouse(state, npc.id) ||
    factionLedBy(state, npc.id) !== undefined ||
    [state.person, state.spouse].some((member) => member && areCloseKin(state, member.id, npc.id))
  );
}

/** The death of a resident somewhere in the province. What it leads to is always told; `strangers` are only counted. */
export function buryResident(
  state: GameState,
  npc: Npc,
  cause: DeathCause,
  rng: Rng,
  strangers: string[] = [],
): string[] {
  const isTold = concernsPlayer(state, npc);
  const notes = killNpc(state, npc, cause, rng);
  if (isTold) return notes;
  strangers.push(npc.id);
  return notes.slice(1);
}

/** At each year start. Everybody takes a draw, also where the chance is 0. */
export function rollOldAgeDeaths(
  state: GameState,
  rng: Rng,
  traitLookup: TraitLookup,
  strangers: string[] = [],
): DeathRoll {
  const notes: string[] = [];
  for (const person of [...livingHousehold(state), ...livingRetainers(state)]) {
    const { constitution } = statsWithTraits(person, traitLookup);
    if (rng.chance(oldAgeDeathChance(person.ageYears, constitution))) {
      notes.push(...killHouseholdMember(state, person, 'old age', rng));
    }
  }
  for (const npc of residentsToRoll(state)) {
    if (rng.chance(oldAgeDeathChance(npc.age, npcConstitution(npc)))) {
      notes.push(...buryResident(state, npc, 'old age', rng, strangers));
    }
  }
  return { notes, headDied: !state.person.alive };
}

/** At each season start. */
export function rollIllness(state: GameState, rng: Rng, traitLookup: TraitLookup, strangers: string[] = []): DeathRoll {
  const notes: string[] = [];
  for (const person of [...livingHousehold(state), ...livingRetainers(state)]) {
    const { constitution } = statsWithTraits(person, traitLookup);
    if (!rng.chance(illnessChance(person.ageYears, constitution))) continue;
    const damage = rng.int(LIGHTEST_ILLNESS, GRAVEST_ILLNESS);
    if (damagePersonHealth(person, damage)) notes.push(...killHouseholdMember(state, person, 'illness', rng));
    else notes.push(`${person.name} falls ill — health −${damage}.`, ...survivalTraits(person));
  }
  for (const npc of residentsToRoll(state)) {
    if (!rng.chance(illnessChance(npc.age, npcConstitution(npc)))) continue;
    const damage = rng.int(LIGHTEST_ILLNESS, GRAVEST_ILLNESS);
    if (damageNpcHealth(npc, damage)) notes.push(...buryResident(state, npc, 'illness', rng, strangers));
  }
  return { notes, headDied: !state.person.alive };
}
