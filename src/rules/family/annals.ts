/** The annals of the house, head after head: who was born, wed and died under each, and what is still told of them. */
import { capital } from '../base/words';
import { givenNameOf } from '../people/npc-stats';
import type { Ancestor, LineageRecord } from '../records/people';
import type { GameState } from '../state';
import { UNACKNOWLEDGED_CAUSE } from './birth-notices';
import { ANCESTOR_RELATIONS } from './house-summary';
import { deathInWords } from './obituary';

interface AnnalsEntry {
  day: number;
  text: string;
}

/**
 * Reigns join without a gap: the day one head dies is both the end of that reign and the start of
 * the next.
 */
export interface Reign {
  head: string;
  from: number;
  /** Null while the head lives. */
  to: number | null;
  /** The latest first. */
  entries: AnnalsEntry[];
}

const ORDINALS = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth', 'seventh', 'eighth', 'ninth', 'tenth'];

/** The newest head first. Only what happened before that day; heads of whom nothing is told by then are left out. */
export function annalsOfHouse(state: GameState, before = Number.POSITIVE_INFINITY): Reign[] {
  const { house, ancestors, person } = state;
  const entries = allEntries(state).filter(({ day }) => day < before);
  // Kept newest first, so findLast below searches from the oldest reign and stops at the first
  // that had not ended before the entry's day. With a death on day 2700, an entry of day 2700 goes
  // to the dead head and one of day 2701 to the heir.
  const reigns: Reign[] = [];
  let from = house.foundedDay;
  const heads = ancestors.filter(({ relation }) => relation === 'head');
  for (const { name, diedDay: to } of heads) {
    reigns.unshift({ head: name, from, to, entries: [] });
    from = to;
  }
  // With the head dead there is no open reign, and an entry later than the last death finds no
  // place and is left out.
  if (person.alive) reigns.unshift({ head: person.name, from, to: null, entries: [] });
  // A death belongs to the life that it ended.
  for (const entry of entries) reigns.findLast(({ to }) => to === null || entry.day <= to)?.entries.push(entry);
  return reigns.filter((reign) => reign.entries.length > 0);
}

function allEntries(state: GameState): AnnalsEntry[] {
  const records = Object.values(state.lineage);
  const entries = [
    ...records.flatMap((record) => birthOf(state, record, records)),
    ...records.flatMap(({ name, remembered = [] }) =>
      remembered.map(({ day, deed }) => ({ day, text: `${name} ${deed}.` })),
    ),
    ...state.ancestors.map(deathOf),
  ];
  // The sort is stable, so entries of one day stay in the order they were gathered: births, deeds,
  // deaths.
  return entries.sort((a, b) => b.day - a.day);
}

function birthOf(state: GameState, child: LineageRecord, records: readonly LineageRecord[]): AnnalsEntry[] {
  const { bornDay, parentIds, name, illegitimate, cause } = child;
  const parents = parentIds?.flatMap((id) => state.lineage[id] ?? []) ?? [];
  // A parent without a lineage record has dropped out above, and the sentence needs two names.
  if (bornDay === null || parents.length < 2) return [];
  // "female" sorts before "male", which puts the mother first.
  const [mother, father] = parents.toSorted((a, b) => a.gender.localeCompare(b.gender));
  // Counts children born on an earlier day whose recorded parents are all among this child's.
  // Twins do not count each other and so share one ordinal.
  const siblings = records.filter(
    (other) =>
      other.bornDay !== null && other.bornDay < bornDay && other.parentIds?.every((id) => parentIds!.includes(id)),
  );
  // Two older siblings give index 2, "third"; from ten on the list has run out and the word is
  // "youngest".
  const place = ORDINALS[siblings.length] ?? 'youngest';
  const text = illegitimate
    ? `${name} was born outside marriage, and ${cause === UNACKNOWLEDGED_CAUSE ? 'never owned by' : 'taken into'} the house.`
    : `${name} was born, the ${place} child of ${givenNameOf(father!)} and ${givenNameOf(mother!)}.`;
  return [{ day: bornDay, text }];
}

function deathOf(death: Ancestor): AnnalsEntry {
  const { name, gender, relation, diedDay, ageAtDeath } = death;
  const partner = gender === 'female' ? 'wife of the house' : 'husband of the house';
  // A child or other kin goes by the bare name. The rest get their place in the house between
  // commas, and the closing comma leads into the verb: "Sato Ren, head of the house, died of
  // wounds".
  const who =
    relation === 'child' || relation === 'kin'
      ? name
      : `${name}, ${relation === 'spouse' ? partner : ANCESTOR_RELATIONS[relation].toLowerCase()},`;
  const age = ageAtDeath === undefined ? '' : `, aged ${ageAtDeath}`;
  return { day: diedDay, text: `${capital(who)} ${deathInWords(death)}${age}.` };
}
