/*
 * Checks how a person becomes an ordered list of sprite keys. Heads go from a chosen or dealt body
 * to an index and then a key, while other people start from role, gender, age and id. Where bodies
 * are dealt by hash, sixty made-up ids are run through and the set of results is compared, so the
 * expected lists depend on the model tables as well as on the code.
 */
import { expect, test } from 'vitest';
import type { Gender } from '../records/people';
import { heroSpriteKey, modelVariantIndex, roleSpriteKeys, spriteKeyCandidates, spriteKeysForNpc } from './sprite-keys';

const head = (id: string, gender: Gender, ageYears = 20) => ({ id, gender, ageYears });

// Choices count from zero and keys from one, so 2 gives hero-f3; 9 is clamped to the last index,
// 5, giving hero-f6.
test('the player wears the chosen body, held to the bodies that exist', () => {
  const woman = head('player', 'female');
  expect(heroSpriteKey(woman, 2)).toBe('hero-f3');
  expect(heroSpriteKey(woman, 9)).toBe('hero-f6');
  expect(heroSpriteKey(head('player', 'male'), null)).toBe(heroSpriteKey(head('player', 'male'), undefined));
});

// From 60 on the index moves up by the six bodies to choose from: 2 + 6 = 8, which is written
// hero-f9.
test('the head grows old in the same body', () => {
  expect(heroSpriteKey(head('player', 'female', 59), 2)).toBe('hero-f3');
  expect(heroSpriteKey(head('player', 'female', 60), 2)).toBe('hero-f9');
});

test('no heir is dealt a body with a beard or white hair', () => {
  const dealt = Array.from({ length: 60 }, (_, n) => [
    heroSpriteKey(head(`child-${n}`, 'male'), null),
    heroSpriteKey(head(`child-${n}`, 'female'), null),
  ]).flat();
  // Equality also demands that each listed body is dealt at least once. The hyphen sorts before
  // digits, hence hero-f ahead of hero2.
  expect([...new Set(dealt)].sort()).toEqual([
    'hero',
    'hero-f',
    'hero-f2',
    'hero-f3',
    'hero-f4',
    'hero-f5',
    'hero2',
    'hero4',
  ]);
});

test('a kind with one body gives everybody that body', () => {
  expect(modelVariantIndex('bandit-f', 'anyone')).toBe(0);
});

// An empty id skips the numbered body. A missing seated picture may fall back to the standing one,
// but roleSpriteKeys adds no plain view for '-back'.
test('keys fall back from the person to the kind to the plain view', () => {
  expect(roleSpriteKeys('peasant', 'male', '', '-sit')).toEqual([
    'peasant-m-sit',
    'peasant-sit',
    'peasant-m',
    'peasant',
  ]);
  expect(roleSpriteKeys('peasant', 'male', '', '-back')).toEqual(['peasant-m-back', 'peasant-back']);
  expect(spriteKeyCandidates('hero3', true)).toEqual(['hero3-back', 'hero-back', 'hero3', 'hero']);
  expect(spriteKeyCandidates('hero', true)).toEqual(['hero-back', 'hero']);
  // A stored spriteKey overrides role and age, so no bare 'lady' key follows.
  const guest = { id: 'n', age: 24, role: 'lady', gender: 'female', spriteKey: 'lady-f4' } as const;
  expect(spriteKeysForNpc(guest, '-sit')).toEqual(['lady-f4-sit', 'lady-f-sit', 'lady-f4', 'lady-f']);
});

test('nobody young is drawn with white hair, and nobody old without it', () => {
  const bodiesAt = (age: number) =>
    new Set(
      Array.from({ length: 60 }, (_, i) => {
        return spriteKeysForNpc({ id: `n${i}`, role: 'lady', gender: 'female', age }, '-back')[0];
      }),
    );
  expect([...bodiesAt(24)].sort()).toEqual([
    'lady-f-back',
    'lady-f2-back',
    'lady-f3-back',
    'lady-f4-back',
    'lady-f6-back',
  ]);
  // Only index 4 counts as aged here, so every hash modulo 1 lands on it.
  expect([...bodiesAt(70)]).toEqual(['lady-f5-back']);
});
