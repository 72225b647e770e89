/*
 * Checks how recurring news is worded: the order in which tellAfresh works through a list, the
 * share it gives to wordings tied to a fact, the conditions behind some facts, and the length of
 * the event tables. The telling record sits in the state, so calls in a row must share one state
 * for the order to show. Nothing is mocked; the sample house supplies what a case leaves out.
 */
import { expect, it } from 'vitest';
import { MORE_FESTIVAL_TEXTS } from '../../data/events/more-festival-texts';
import { MORE_ROAD_TEXTS } from '../../data/events/more-road-texts';
import { MORE_VILLAGE_TEXTS } from '../../data/events/more-village-texts';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Fact, MoreEventTexts, Wording } from '../records/events';
import type { GameState } from '../state';
import { factHolds, tellAfresh } from './telling';

it('tells everything once before it repeats itself, and begins elsewhere in another world', () => {
  // Plain strings are open whatever the state, so the order rests on the seed and the record
  // alone. The last one also checks that braces are filled in.
  const wordings = ['a', 'b', 'c', 'd', 'e {count}'];
  const hear = (seed: number): string[] => {
    const state = sampleState({ seed });
    return Array.from({ length: 10 }, () => tellAfresh(state, 'news', wordings, { count: 3 }));
  };
  const worlds = [1, 2, 3, 4, 5, 6].map(hear);
  for (const heard of worlds) {
    expect(heard.slice(0, 5).sort()).toEqual(['a', 'b', 'c', 'd', 'e 3']);
    // The second round repeats the order of the first, and a new state with the same seed begins
    // the same way.
    expect(heard.slice(5)).toEqual(hear(worlds.indexOf(heard) + 1).slice(0, 5));
  }
  expect(new Set(worlds.map(([first]) => first)).size).toBeGreaterThan(1);
});

it('speaks of this house as often as not where there is something to say', () => {
  const state = sampleState({ person: samplePerson({ ageYears: 70 }) });
  const wordings: Wording[] = [
    'a',
    'b',
    'c',
    { when: 'old', text: 'old' },
    { when: 'old', text: 'grey' },
    { when: 'young', text: 'young' },
  ];
  const heard: string[] = [];
  for (state.day = 0; state.day < 200; state.day++) heard.push(tellAfresh(state, 'news', wordings));
  // Plain wordings have one letter here, so a longer text is one with a fact.
  const ofThisHouse = heard.filter((text) => text.length > 1).length;
  expect(heard).not.toContain('young');
  expect(heard.every((text, i) => text !== heard[i - 1])).toBe(true);
  // Strict turns among the five open wordings would give the two old ones 80 of 200 days.
  expect(ofThisHouse).toBeGreaterThan(80);
  expect(ofThisHouse).toBeLessThan(160);
});

it.each<[Fact, Partial<GameState>, Partial<GameState>]>([
  ['winter', { day: 100 }, { day: 10 }],
  ['castle-town', {}, { currentVillageId: 'ise' }],
  ['unmarried', {}, { spouse: samplePerson({ id: 'spouse' }) }],
  ['mourning', { ancestors: [{ diedDay: 5 } as never] }, { ancestors: [{ diedDay: 5 } as never], day: 126 }],
  ['sworn', { service: { factionId: 'hojo', rank: 0, favor: 0 } as never }, {}],
  ['masterless', {}, { service: { factionId: 'hojo', rank: 0, favor: 0 } as never }],
  ['mounted', { mount: 'horse' }, {}],
])('knows when it is %s', (fact, yes, no) => {
  expect([factHolds(sampleState(yes), fact), factHolds(sampleState(no), fact)]).toEqual([true, false]);
});

it('has few enough wordings of each thing for one digit', () => {
  const tables: MoreEventTexts[] = [MORE_FESTIVAL_TEXTS, MORE_VILLAGE_TEXTS, MORE_ROAD_TEXTS].flatMap((table) =>
    Object.values(table),
  );
  const lists = tables.flatMap(({ prompt, choices }) => [
    prompt,
    ...Object.values(choices).flatMap((ends) => Object.values(ends)),
  ]);
  // The index is written in base 36 as one character: 35 is "z", but 36 would be "10" and break
  // the search in the record.
  expect(Math.max(...lists.map(({ length }) => length))).toBeLessThanOrEqual(30);
});
