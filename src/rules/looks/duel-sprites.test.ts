/*
 * Checks how a fighter is turned into a picture in a duel: first the body, from the fighter's
 * spec, then the pose, from the current act, and last the sprite key that joins them. The builders
 * `known` and `fighter` fill in only the fields that these choices need.
 */
import { expect, it } from 'vitest';
import type { DuelFighter } from '../combat/duel-bout';
import type { FighterSpec } from '../records/duel';
import {
  beheadCutFor,
  chooseDuelSpriteKey,
  duelModelCandidates,
  duelPoseKey,
  duelSpriteModelKey,
} from './duel-sprites';
import { modelVariantIndex } from './sprite-keys';

const known = (spec: Partial<FighterSpec>, isPlayer = false) => ({
  isPlayer,
  spec: { gender: 'male', role: 'talvo', ...spec } as FighterSpec,
});

it('gives everybody the body in which the street knows them', () => {
  // The index counts from zero, so 2 gives the third hero. The bandit below keeps its plain body
  // despite the same index.
  expect(duelSpriteModelKey(known({ gender: 'female', modelIndex: 2 }, true))).toBe('hero3-f');
  expect(duelSpriteModelKey(known({ archetype: 'bandit', gender: 'female', modelIndex: 2 }))).toBe('bandit-f');
  const samurai = modelVariantIndex('samurai-m', 'genba');
  // Variant 0 has no number in its key, and variant 1 is `samurai2`.
  expect(duelSpriteModelKey(known({ role: 'samurai', charId: 'genba' }))).toBe(`samurai${samurai ? samurai + 1 : ''}`);
  expect(duelSpriteModelKey(known({ role: 'lord', charId: 'genba' }))).toBe('samurai3');
});

it('lets a body stand in for one that was never drawn', () => {
  const nun = known({ role: 'monk', gender: 'female' });
  expect(duelModelCandidates(nun)).toEqual(['monk-f', 'monk']);
  expect(beheadCutFor(nun)).toBe(beheadCutFor(known({ role: 'monk' })));
});

const fighter = (state: Partial<DuelFighter>) =>
  ({ act: 'idle', actT: 0, actDuration: 1, line: null, guard: null, moving: false, walk: 0, ...state }) as DuelFighter;

// The two `recover` rows fix the switch: with a duration of 1, the swing still shows at 0.5 and
// the guard at 0.4. Walking goes before the guard.
it.each([
  [{ act: 'windup', line: 'low' }, 'windup-low'],
  [{ act: 'recover', actT: 0.5, line: 'high', guard: 'mid' }, 'swing-high'],
  [{ act: 'recover', actT: 0.4, line: 'high', guard: 'mid' }, 'guard-mid'],
  [{ act: 'idle', moving: true, walk: 1, guard: 'mid' }, 'walk-a'],
  [{ act: 'step', actT: 0.1 }, 'walk-a'],
  [{ act: 'parried', line: 'mid' }, 'swing-mid'],
  [{ act: 'yield' }, 'kneel'],
] as const)('shows %o as %s', (state, pose) => {
  expect(duelPoseKey(fighter(state))).toBe(pose);
});

it('keeps the last picture of whoever is hit', () => {
  // The object itself is the key to the remembered picture, so the same one must be passed each
  // time.
  const owner = {};
  expect(chooseDuelSpriteKey(owner, 'hero', 'hit')).toBe('hero-idle');
  chooseDuelSpriteKey(owner, 'hero', 'guard-low');
  expect(chooseDuelSpriteKey(owner, 'hero', 'hit')).toBe('hero-guard-low');
  // A picture remembered for another body is not reused, so the new one falls back to idle. The
  // bear shows a `hit` picture of its own.
  expect(chooseDuelSpriteKey(owner, 'talvo', 'hit')).toBe('talvo-idle');
  expect(chooseDuelSpriteKey({}, 'beast-bear', 'hit')).toBe('beast-bear-hit');
});
