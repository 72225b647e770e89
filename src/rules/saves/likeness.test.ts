/*
 * Holds `isLike` to its rule against one fresh record: further fields and nulls are let through,
 * while a missing field, a list for a record or a word for a number is refused.
 */
import { expect, it } from 'vitest';
import { isLike } from './likeness';

const fresh = { round: 0, mood: 'calm', strike: null, marks: [], you: { progress: 0 } };

it.each<[string, unknown, boolean]>([
  ['one that has been played on', { ...fresh, round: 3, strike: { dir: 'van' }, marks: [0.4], more: 1 }, true],
  ['one in which nothing waits any more', { ...fresh, mood: null }, true],
  ['one of an older kind', { round: 2, marks: [] }, false],
  ['one with a list in place of a record', { ...fresh, you: [] }, false],
  ['one with words in place of a number', { ...fresh, round: 'two' }, false],
  ['a word', 'torn', false],
])('takes up %s or not', (_, saved, isTaken) => {
  expect(isLike(saved, fresh)).toBe(isTaken);
});
