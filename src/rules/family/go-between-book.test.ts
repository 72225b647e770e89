/*
 * Pins down the go-between's fee steps, the edges of match quality and weighted picks, and the
 * looks that common blood gives.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { uniqueNpcId } from '../people/npc-lookup';
import { nakodoCandidateGenes, nakodoFee, nakodoQuality, weightedPick } from './go-between-book';

test('each introduction of a season costs more, and a new season forgets them', () => {
  const fee = (day: number, seasonCount: number) =>
    nakodoFee({ day, nakodo: { pending: null, seasonStamp: 0, seasonCount } });
  // The third fee is 500 * 1.5 * 1.5 = 1125, which whole tens turn into 1130. Day 30 lies in
  // another season than stamp 0, so its count of 3 is ignored.
  expect([fee(5, 0), fee(5, 1), fee(5, 2), fee(5, 3), fee(30, 3)]).toEqual([500, 750, 1130, 1690, 500]);
});

test('quality, picks and ids at their edges', () => {
  expect([84, 85, 100, 101].map(nakodoQuality)).toEqual(['plain', 'fine', 'fine', 'exceptional']);
  expect(weightedPick(['a', 'b'], () => 0, createRng(1))).toBeUndefined();
  // A weight of 0 takes nothing off the draw, so 'b' comes out whatever the seed.
  expect(weightedPick(['a', 'b'], (item) => (item === 'b' ? 3 : 0), createRng(1))).toBe('b');
  expect(uniqueNpcId([{ id: 'nakodo-12' }, { id: 'nakodo-12-2' }], 'nakodo-12')).toBe('nakodo-12-3');
});

test('only noble blood gives the fine build and the fair skin', () => {
  const common = { lines: {}, genes: null };
  for (let n = 0; n < 50; n++) {
    const { shape, skin } = nakodoCandidateGenes(`nakodo-${n}`, common);
    expect(Math.min(shape, skin)).toBeGreaterThan(0);
  }
});
