/*
 * Checks the way from dealt skills to a finished founder. Fate is rolled from fixed seeds, so its
 * limits can be tried over 200 deals, while the founder tests replace parts of one draft and look
 * at what createFounder makes of them.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { SKILL_KEYS } from '../people/person';
import { createFounder, emptyCreationDraft, originById, rollFateDraft, validateFounderName } from './fate-draft';

/**
 * The name in an empty draft comes from Math.random, not from the seed, so a test that compares
 * faces must set its own.
 */
const draftOf = (change: Partial<ReturnType<typeof emptyCreationDraft>>) => ({
  ...emptyCreationDraft(rollFateDraft(createRng(5))),
  ...change,
});

test('fate deals 45 points over 15 in each skill, none above 60, and two traits', () => {
  for (let seed = 0; seed < 200; seed++) {
    const { stats, traitIds } = rollFateDraft(createRng(seed));
    const dealt = SKILL_KEYS.map((skill) => stats[skill]);
    // Six skills at the floor of 15 make 90, and the 45 dealt points bring that to 135.
    expect(dealt.reduce((sum, value) => sum + value)).toBe(135);
    expect(Math.min(...dealt)).toBeGreaterThanOrEqual(15);
    expect(Math.max(...dealt)).toBeLessThanOrEqual(60);
    expect(new Set(traitIds).size).toBe(2);
  }
});

describe('the founder', () => {
  it('bears what the origin brings, within bounds', () => {
    const stats = { kenjutsu: 88, strategy: 20, politics: 8, charisma: 20, constitution: 20, learning: 20 };
    const founder = createFounder(draftOf({ stats, traitIds: ['haunted', 'stoic'], originId: 'disgraced-samurai' }));
    expect(founder).toMatchObject({ id: 'player', honor: 35, renown: 5, traitIds: ['haunted', 'stoic'] });
    // Origin shifts are held between 5 and 90, and kenjutsu and politics end on those bounds.
    expect(founder.baseStats).toMatchObject({ kenjutsu: 90, strategy: 24, politics: 5 });
    expect(founder.blood?.lines).toEqual({ buke: 45 });
    expect(originById('no such card').id).toBe('nameless');
  });

  it('keeps the face while the player writes another name', () => {
    const genes = (change: Parameters<typeof draftOf>[0]) => createFounder(draftOf(change)).blood!.genes;
    const seen = genes({ name: 'Iwasugi Hayata', portraitIdx: 1 });
    // Genes are hashed from faceName before name, and from portraitIdx modulo 12, so 13 and 1 are
    // one face.
    expect(genes({ name: 'My Own', faceName: 'Iwasugi Hayata', portraitIdx: 13 })).toEqual(seen);
    expect(genes({ name: 'My Own', portraitIdx: 1 })).not.toEqual(seen);
  });
});

// The name is trimmed before it is measured, so 24 letters between spaces pass.
test.each([
  ['   ', 'Your name, talvo.'],
  [`  ${'a'.repeat(24)} `, null],
  ['a'.repeat(25), 'That name is too long.'],
])('the name %j', (name, refusal) => {
  expect(validateFounderName({ name })).toBe(refusal);
});
