/** The house's memory: a record of everybody who ever belonged to it, closed once with what they had become. */
import { titlesOf } from '../lords/service';
import { bloodOf, copyBlood } from '../people/blood';
import { createPerson, getAttributes, zeroSkillBlock } from '../people/person';
import { ownedDomain } from '../province/domain-record';
import type { LineageRecord, LineageRelation, LineageSnapshot, Person } from '../records/people';
import type { GameState } from '../state';
import { residentIdOf } from './kinship';
import { lineOfHeads } from './line-of-heads';

/** The cause written for those whom a new head leaves behind. */
export const RETIRED_CAUSE = 'retired from the story';
const LINEAGE_PRUNE_LIMIT = 400;
/** Generations above the head from which childless kin are forgotten. */
const FORGOTTEN_GENERATIONS = 6;
const MAX_DEEDS = 3;

function lineageStore(state: GameState): Record<string, LineageRecord> {
  state.lineage ??= {};
  return state.lineage;
}

export function getLineageRecord(state: GameState, id: string): LineageRecord | undefined {
  return lineageStore(state)[id];
}

function ensureLineageRecord(state: GameState, person: Person): LineageRecord {
  const store = lineageStore(state);
  const { id, name, gender, illegitimate, adopted } = person;
  store[id] ??= {
    id,
    name,
    gender,
    parentIds: null,
    adoptiveParentIds: null,
    spouseIds: [],
    bornDay: null,
    diedDay: null,
    retiredDay: null,
    cause: null,
    status: 'living',
    relation: 'kin',
    illegitimate,
    adopted,
    snapshot: null,
  };
  return Object.assign(store[id], { name, gender, illegitimate, adopted });
}

interface MembershipOptions {
  /** For somebody who belongs to the story only by a child. */
  status?: 'retired';
  spouseOfId?: string;
}

/** Whoever has borne or begotten a child of the head before joining the house stands in the book once. */
function joinEarlierRecord(state: GameState, id: string): void {
  const store = lineageStore(state);
  const earlier = `affair-${residentIdOf(id)}`;
  if (earlier === id || !store[earlier]) return;
  for (const record of Object.values(store)) {
    const place = record.parentIds?.indexOf(earlier) ?? -1;
    if (place >= 0) record.parentIds![place] = id;
  }
  delete store[earlier];
}

/** Somebody who had left the house and marries into it again takes up the old record. */
export function recordLineageMember(
  state: GameState,
  person: Person,
  relation: LineageRelation,
  { status, spouseOfId }: MembershipOptions = {},
): LineageRecord {
  joinEarlierRecord(state, person.id);
  const record = ensureLineageRecord(state, person);
  record.relation = relation;
  if (status === 'retired') {
    if (record.status === 'living') Object.assign(record, { status, retiredDay: state.day });
  } else if (record.status === 'retired' && person.alive) {
    Object.assign(record, { status: 'living', retiredDay: null, cause: null, snapshot: null });
  }
  if (spouseOfId !== undefined) linkSpouses(state, person.id, spouseOfId);
  return record;
}

/** Retainers are not written down, but for those who have a child of the head's. */
export function recordOath(state: GameState, retainer: Person): void {
  if (getLineageRecord(state, `affair-${residentIdOf(retainer.id)}`)) recordLineageMember(state, retainer, 'kin');
}

export function recordBirth(state: GameState, child: Person, parentA: Person, parentB: Person): LineageRecord {
  const record = ensureLineageRecord(state, child);
  return Object.assign(record, { parentIds: [parentA.id, parentB.id], bornDay: state.day, relation: 'child' });
}

export function recordAdoption(
  state: GameState,
  person: Person,
  [first, second]: readonly [Person, Person?],
): LineageRecord {
  const record = ensureLineageRecord(state, person);
  return Object.assign(record, {
    adoptiveParentIds: [first.id, second?.id ?? ''],
    parentIds: null,
    adopted: true,
    relation: 'child',
  });
}

export function linkSpouses(state: GameState, idA: string, idB: string): void {
  for (const [id, spouseId] of [
    [idA, idB],
    [idB, idA],
  ] as const) {
    const record = getLineageRecord(state, id);
    if (record && !record.spouseIds.includes(spouseId)) record.spouseIds.push(spouseId);
  }
}

interface Closing {
  status: 'dead' | 'retired';
  cause?: string;
}

/** Freezes what the person had become. A record is closed once; people without one are not of the house. */
export function closeLineageRecord(state: GameState, person: Person, { status, cause }: Closing): void {
  const record = getLineageRecord(state, person.id);
  if (!record || record.snapshot) return;
  record.status = status;
  record[status === 'dead' ? 'diedDay' : 'retiredDay'] = state.day;
  record.cause = cause ?? null;
  record.snapshot = snapshotOf(state, person);
}

function snapshotOf(state: GameState, person: Person): LineageSnapshot {
  return {
    attributes: { ...getAttributes(person) },
    skills: { ...person.baseStats },
    traitIds: [...person.traitIds],
    blood: copyBlood(bloodOf(person)),
    level: person.level ?? 1,
    titles: titlesOf(state, person),
    deeds: lineageDeeds(state, person),
    ageAtExit: person.ageYears,
    ...(person.trade && { trade: person.trade }),
  };
}

/** What the house book says of a head. */
function lineageDeeds(state: GameState, person: Person): string[] {
  if (person.id !== state.person.id) return [];
  const deeds: string[] = [];
  const { wins, losses, kills } = state.duelRecord;
  const { titles } = state.tournaments;
  const domain = ownedDomain(state);
  if (wins + losses + kills > 0) deeds.push(`Formal duels: ${wins} won, ${losses} lost, ${kills} slain.`);
  if (titles === 1) deeds.push('Champion of the grand tournament.');
  if (titles > 1) deeds.push(`Champion of the grand tournament, ${titles} times.`);
  if (domain) deeds.push(`Ruled ${domain.name} — ${domain.settlementIds.length} settlement(s) held.`);
  return deeds.slice(0, MAX_DEEDS);
}

function parentIdsOf(record: LineageRecord): readonly string[] {
  return record.parentIds ?? record.adoptiveParentIds ?? [];
}

/** By birth and by adoption, the eldest first. */
export function lineageChildrenOf(state: GameState, id: string): LineageRecord[] {
  const bornDay = (record: LineageRecord): number => record.bornDay ?? Number.MAX_SAFE_INTEGER;
  return Object.values(lineageStore(state))
    .filter((record) => record.parentIds?.includes(id) || record.adoptiveParentIds?.includes(id))
    .sort((a, b) => bornDay(a) - bornDay(b) || (a.id < b.id ? -1 : 1));
}

/** Somebody long gone, as the house book shows them. */
export function personFromLineageRecord(record: LineageRecord): Person {
  const { id, name, gender, illegitimate, adopted, snapshot } = record;
  const person = createPerson({
    id,
    name,
    gender,
    illegitimate,
    adopted,
    ageYears: snapshot?.ageAtExit ?? 0,
    baseStats: snapshot?.skills ?? zeroSkillBlock(),
    ...(snapshot && {
      traitIds: snapshot.traitIds,
      blood: copyBlood(snapshot.blood),
      attributes: snapshot.attributes,
      level: snapshot.level,
      ...(snapshot.trade && { trade: snapshot.trade }),
    }),
  });
  person.alive = record.status === 'living';
  return person;
}

/** Forgets distant kin without children once the book has grown long; the line of heads and their spouses stay. */
export function pruneLineage(state: GameState): number {
  const store = lineageStore(state);
  const records = Object.values(store);
  if (records.length <= LINEAGE_PRUNE_LIMIT) return 0;

  const childIds = new Map<string, string[]>();
  for (const record of records) {
    for (const parentId of parentIdsOf(record)) {
      childIds.set(parentId, [...(childIds.get(parentId) ?? []), record.id]);
    }
  }
  const protectedIds = new Set(lineOfHeads(state).flatMap((head) => [head.id, ...head.spouseIds]));
  const generations = generationsFrom(store, childIds, state.person.id);
  const forgotten = records.filter(
    ({ id }) => !protectedIds.has(id) && !childIds.has(id) && (generations.get(id) ?? 0) >= FORGOTTEN_GENERATIONS,
  );
  for (const { id } of forgotten) delete store[id];
  return forgotten.length;
}

/** How many generations above the head everybody related to him stands. */
function generationsFrom(
  store: Record<string, LineageRecord>,
  childIds: ReadonlyMap<string, readonly string[]>,
  headId: string,
): Map<string, number> {
  const generations = new Map([[headId, 0]]);
  // A map visits entries added during the walk, so this goes on breadth first until nobody new is found.
  for (const [id, generation] of generations) {
    const record = store[id];
    for (const parentId of record ? parentIdsOf(record) : []) {
      if (store[parentId] && !generations.has(parentId)) generations.set(parentId, generation + 1);
    }
    for (const childId of childIds.get(id) ?? []) {
      if (!generations.has(childId)) generations.set(childId, generation - 1);
    }
  }
  return generations;
}
