/*
 * Checks the queue of newborns waiting for a name and the ranking of heirs. Names are given
 * through the notice at the head of the queue, and the tests read the result from the children,
 * the lineage and the next notice.
 */
import { describe, expect, it } from 'vitest';
import type { PendingBirth } from '../records/people';
import { recordLineageMember } from './lineage';
import { heirRankLabel, nameNewborn, nextUnnamed } from './naming';
import { samplePerson, sampleState } from './sample-house';

const birthOf = (childId: string): PendingBirth => ({ childId, kind: 'born', parentNames: ['a', 'b'], lineage: [] });

function houseWithTwins() {
  const children = ['one', 'two'].map((id) => samplePerson({ id, name: `Sato ${id}`, ageYears: 0 }));
  // `gone` has no child in the house, so the queue must drop it before it reaches the first twin.
  const state = sampleState({ children, pendingBirths: ['gone', 'one', 'two'].map(birthOf) });
  recordLineageMember(state, children[0]!, 'child');
  return state;
}

describe('naming', () => {
  it('names one newborn after another, in the book of the house too, and forgets those who are gone', () => {
    const state = houseWithTwins();
    const first = nextUnnamed(state)!;
    expect(first.child.id).toBe('one');
    // Twelve characters once trimmed, exactly the limit.
    expect(nameNewborn(state, first.notice, '  Abcdefghijkl ')?.name).toBe('Sato Abcdefghijkl');
    expect(state.lineage.one?.name).toBe('Sato Abcdefghijkl');
    expect(nextUnnamed(state)?.child.id).toBe('two');
    // This notice has left the queue, so it cannot rename the first twin or name the second.
    expect(nameNewborn(state, first.notice, 'Again')).toBeNull();
    expect(state.children.map(({ name }) => name)).toEqual(['Sato Abcdefghijkl', 'Sato two']);
  });

  it.each(['', '   ', 'Abcdefghijklm'])('refuses "%s"', (name) => {
    const state = houseWithTwins();
    expect(nameNewborn(state, nextUnnamed(state)!.notice, name)).toBeNull();
    expect(nextUnnamed(state)?.child.name).toBe('Sato one');
  });
});

it('counts only the living among the heirs, the eldest first', () => {
  const children = [5, 9, 12, 20].map((ageYears) => samplePerson({ id: `${ageYears}`, ageYears }));
  // The eldest, at 20, is dead, which makes the twelve-year-old heir apparent.
  children[3]!.alive = false;
  const state = sampleState({ children });
  expect(children.slice(0, 3).map((child) => heirRankLabel(state, child))).toEqual([
    'A sword of the house',
    'Second of the line',
    'Heir apparent',
  ]);
});
