import { expect, test } from 'vitest';
import { heroSpriteKey, modelVariantIndex, roleSpriteKeys, spriteKeyCandidates, spriteKeysForNpc } from './sprite-keys';

test('the player wears the chosen body, held to the bodies that exist', () => {
  expect(heroSpriteKey('female', 2, 'player')).toBe('hero-f3');
  expect(heroSpriteKey('female', 9, 'player')).toBe('hero-f6');
  expect(heroSpriteKey('male', null, 'player')).toBe(heroSpriteKey('male', undefined, 'player'));
});

test('a kind with one body gives everybody that body', () => {
  expect(modelVariantIndex('bandit-f', 'anyone')).toBe(0);
});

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
  const guest = { id: 'n', role: 'lady', gender: 'female', spriteKey: 'lady-f4' } as const;
  expect(spriteKeysForNpc(guest, '-sit')).toEqual(['lady-f4-sit', 'lady-f-sit', 'lady-f4', 'lady-f']);
});
