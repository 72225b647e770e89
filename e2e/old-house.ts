/** Houses that have been lived in, for tests which begin late in their story. */
import { createRng } from '../src/rules/base/rng';
import { createChildOfHouse } from '../src/rules/family/births';
import { personFromNpc } from '../src/rules/family/house-person';
import { closeLineageRecord, recordBirth, recordLineageMember } from '../src/rules/family/lineage';
import { makeStandInNpc } from '../src/rules/people/npc-factory';
import type { Gender, Person } from '../src/rules/records/people';
import type { GameState } from '../src/rules/state';

/**
 * Ages a household by whole generations directly on the game state, so that a test can open on a
 * long lineage. Each round marries the head, adds children and cousins, closes the records of
 * those who leave the story and hands the house to the eldest. The random generator and the
 * counter for ids are shared by the whole module, so what a call yields depends on the calls
 * before it.
 */
const DAYS_PER_GENERATION = 2400;
const rng = createRng(11);
let born = 0;

export function childOf(state: GameState, father: Person, mother: Person, ageYears: number): Person {
  // Children and strangers draw on one counter, so numbers are never reused: child-1 may be
  // followed by stranger-2.
  const child = createChildOfHouse(father, mother, rng, `child-${++born}`, { siblings: state.children });
  child.ageYears = ageYears;
  recordBirth(state, child, father, mother);
  return child;
}

/** A stranger who marries into the house. */
export function spouseFor(state: GameState, { id, gender }: Person, ageYears: number): Person {
  const other: Gender = gender === 'male' ? 'female' : 'male';
  const npc = makeStandInNpc(
    `stranger-${++born}`,
    `Mori ${other === 'male' ? 'Heita' : 'Nami'}`,
    'peasant',
    40,
    ageYears,
  );
  const spouse = personFromNpc({ ...npc, gender: other }, `spouse-${npc.id}`);
  recordLineageMember(state, spouse, 'spouse', { spouseOfId: id });
  return spouse;
}

/** Every head has four children: the eldest carries the house on, two marry and have two of their own, one dies young. */
export function growLine(state: GameState, generations: number): void {
  // A round adds eleven people: a spouse, four children, two in-laws and four cousins. Three
  // rounds make 33 people and 7200 days.
  for (let generation = 0; generation < generations; generation++) {
    const head = state.person;
    const spouse = spouseFor(state, head, 60);
    const children = [1, 2, 3, 4].map(() => childOf(state, head, spouse, 30));
    const [heir, ...others] = children;
    // The day moves on between the births of the children and those of the cousins, which are thus
    // recorded 2400 days apart.
    state.day += DAYS_PER_GENERATION;
    for (const other of others.slice(0, 2)) {
      const inLaw = spouseFor(state, other, 30);
      const cousins = [1, 2].map(() => childOf(state, other, inLaw, 20));
      for (const one of [other, inLaw, ...cousins]) closeLineageRecord(state, one, { status: 'retired' });
    }
    // Made at 30 like the others, this child is set back to 9 before the record is closed.
    others[2]!.ageYears = 9;
    closeLineageRecord(state, others[2]!, { status: 'dead', cause: 'a fever' });
    for (const one of [head, spouse]) closeLineageRecord(state, one, { status: 'dead', cause: 'old age' });
    state.person = heir!;
    recordLineageMember(state, heir!, 'head');
  }
}
