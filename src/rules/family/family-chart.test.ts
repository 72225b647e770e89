/*
 * Builds a small lineage through the recording functions, lays it out with `familyChart`, and
 * checks the geometry: nobody is missing, doubled or overlapping, and each kind of descent line
 * starts at the right spot.
 */
import { expect, it } from 'vitest';
import type { LineageRecord } from '../records/people';
import { familyChart } from './family-chart';
import { recordAdoption, recordBirth, recordLineageMember } from './lineage';
import { samplePerson, sampleState } from './sample-house';

/** A head married twice, with children of both, an adopted one, and a grandchild. */
function twiceMarried(): Record<string, LineageRecord> {
  const state = sampleState();
  const member = (id: string) => samplePerson({ id });
  recordLineageMember(state, state.person, 'head');
  for (const wife of ['first', 'second']) {
    recordLineageMember(state, member(wife), 'spouse', { spouseOfId: 'head' });
    for (const child of ['a', 'b']) recordBirth(state, member(`${wife}-${child}`), state.person, member(wife));
  }
  recordAdoption(state, member('adopted'), [state.person]);
  // The husband has no parents in the book, but his wife has, so he is no root of his own and must
  // be drawn beside her.
  recordLineageMember(state, member('husband'), 'in-law', { spouseOfId: 'first-b' });
  recordBirth(state, member('grandchild'), member('first-b'), member('husband'));
  return state.lineage;
}

it('gives everybody one place of their own, below those from whom they come', () => {
  const store = twiceMarried();
  const { places, lines } = familyChart(store, new Set(['head']));
  // Comparing sorted lists also catches a person placed twice, which a set would hide.
  expect(places.map(({ record }) => record.id).sort()).toEqual(Object.keys(store).sort());
  for (const one of places) {
    // A place is one wide, so left edges less than 1 apart in the same generation overlap.
    const near = places.filter((other) => other !== one && other.y === one.y && Math.abs(other.x - one.x) < 1);
    expect(near, one.record.id).toEqual([]);
  }
  const middleOf = (id: string): number => places.find(({ record }) => record.id === id)!.x + 0.5;
  const from = Object.fromEntries(lines.map((line) => [line.childId, line.from]));
  // With the head at x, the couple's middles are x + 0.5, x + 1.5 and x + 2.5; a line starts half
  // a place left of the later parent, here x + 1.
  expect(from['first-a']).toBe(middleOf('head') + 0.5);
  expect(from['second-a']).toBe(middleOf('second') - 0.5);
  // Only one parent is in the couple, so the line drops from the head's own middle.
  expect(from.adopted).toBe(middleOf('head'));
  expect(lines.find(({ childId }) => childId === 'grandchild')?.y).toBe(1);
});
