/*
 * Sample states go through wordsOfDeeds and residentOnDeeds to check which deeds are spoken of, by
 * whom and after how long. The tests move state.day by hand to age a deed from news to story. Only
 * residentOnDeeds calls hear for what it says, so the order of its calls matters within a test.
 */
import { expect, it, test } from 'vitest';
import { WORDS_OF_DEEDS } from '../../data/people/words-of-deeds';
import { recordAncestor } from '../family/ancestors';
import { makeKnown } from '../family/remembered';
import { sampleNpc, samplePerson, sampleState } from '../family/sample-house';
import type { DeedKind } from '../records/house';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { residentOnDeeds, wordsOfDeeds } from './talk-of-deeds';

const YEAR = 120;
const KINDS = Object.keys(WORDS_OF_DEEDS) as DeedKind[];

/** Somebody of whom all of it is still true. */
function known(kind: DeedKind): GameState {
  // An oath, a rank or a duty is spoken of only while the head serves a faction; the broken oath
  // is set up without one.
  const isOath = kind !== 'oath-broken';
  const state = sampleState({
    spouse: samplePerson({ id: 'spouse-1', name: 'Sato Ume', gender: 'female' }),
    children: [samplePerson({ id: 'child-1', ageYears: 9 })],
    service: { factionId: isOath ? 'hojo' : null, rank: 1, favor: 0 },
  });
  // A birth is matched by the child's id, a wedding by the spouse's name.
  makeKnown(state, kind, kind === 'birth' ? 'child-1' : 'Sato Ume');
  return state;
}

it.each(KINDS)('speaks of a %s the next day and ten years later, and not before anybody can have heard', (kind) => {
  const state = known(kind);
  const from = state.day;
  // Behind the bier of the old head everybody has walked.
  expect(wordsOfDeeds(state)).toHaveLength(kind === 'headship' ? 1 : 0);
  for (const after of [1, 30, 10 * YEAR]) {
    state.day = from + after;
    expect(wordsOfDeeds(state)).toEqual([expect.stringMatching(/^“[^{}]+”$/)]);
  }
  // A year is past the 40 days of news and short of the three years that make a story.
  state.day = from + YEAR;
  expect(wordsOfDeeds(state)).toEqual([]);
});

test('what is no longer so is not spoken of, and elsewhere old stories are not known', () => {
  const cases: [DeedKind, Partial<GameState>][] = [
    ['wedding', { spouse: null }],
    ['birth', { children: [] }],
    ['birth', { children: [samplePerson({ id: 'child-1', ageYears: 30 })] }],
    ['oath', { service: { factionId: null, rank: 0, favor: 0 } }],
    ['duel', { currentVillageId: 'ise' }],
  ];
  for (const [kind, change] of cases) {
    // Ten years on only the story wording is left, and that is told just where the deed happened,
    // so a change of village silences the duel.
    const state = Object.assign(known(kind), { day: 10 * YEAR }, change);
    expect(wordsOfDeeds(state), kind).toEqual([]);
  }
});

test('an heir is told of the one before, but not of a marriage that was not his', () => {
  const state = known('duel');
  makeKnown(state, 'wedding', 'Sato Ume');
  const late = state.person.name;
  state.lineage[state.person.id] = { name: late } as never;
  state.person = samplePerson({ id: 'heir' });
  // One saying a day makes 30; the wedding would add more if it still counted for the heir.
  const heard = Array.from({ length: 30 }, (_, day) => wordsOfDeeds({ ...state, day: 5 * YEAR + day })).flat();
  expect(heard).toHaveLength(30);
  expect(heard.some((words) => words.includes(late))).toBe(true);
});

test('each way to tell it is heard once in a year, and of whoever told it all day long', () => {
  const state = known('fire');
  // Only about half the residents have news on their mind on a given day, so a crowd is needed for
  // every wording to come up.
  const street = Array.from({ length: 60 }, (_, i) => sampleNpc({ id: `n${i}`, age: 30 }));
  const listen = (): string[] => street.flatMap((npc) => residentOnDeeds(state, npc) ?? []);
  state.day += 2;
  const first = listen();
  expect(first.toSorted()).toEqual(WORDS_OF_DEEDS.fire.near.toSorted());
  expect(listen()).toEqual(first);
  state.day += 1;
  expect(listen()).toEqual([]);

  // The same jokes about the next fire can wait.
  makeKnown(state, 'fire');
  // The new fire is fresh, but its wordings were all heard within the year.
  state.day += 2;
  expect(listen()).toEqual([]);
  state.day += YEAR;
  makeKnown(state, 'fire');
  state.day += 2;
  expect(listen()).toHaveLength(3);
});

test('children, and kin who hate the head, do not speak of it; a friend speaks of a gift', () => {
  const state = known('fire');
  const listen = (npc: Partial<Npc>): number => {
    const people = Array.from({ length: 60 }, (_, i) => sampleNpc({ id: `n${i}`, age: 30, ...npc }));
    return people.filter((each) => residentOnDeeds(state, each) !== null).length;
  };
  state.day += 2;
  // Both groups are turned away before anything is heard, so neither count affects the other.
  expect([listen({ age: 9 }), listen({ grudge: true })]).toEqual([0, 0]);
  state.deeds = [];
  // With no deeds left only the gift can be spoken of, and each wording told is used up for the
  // next speaker, so 3 of the 60 speak.
  expect([listen({ bond: 60 }), listen({ bond: 60, lastGiftDay: state.day - 1 })]).toEqual([0, 3]);
});

test('whoever killed the last head does not greet the heir like a stranger', () => {
  const state = sampleState();
  recordAncestor(state, samplePerson({ id: 'late', name: 'Iwasugi Tetsu' }), 'combat', 'Sato Yohei');
  // Only an ancestor whose relation is head counts here. The slayer's words wait for no turn, so
  // any day will do.
  Object.assign(state.ancestors[0]!, { relation: 'head' });
  expect(residentOnDeeds(state, sampleNpc({ id: 'master', name: 'Sato Yohei', age: 40 }))).toMatch(/^“/);
  expect(residentOnDeeds(state, sampleNpc({ id: 'other', name: 'Mori Ume', age: 40 }))).toBeNull();
});
