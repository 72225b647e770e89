/*
 * Checks the arithmetic of the drills at the edges of their steps, then lets train raise a real
 * person's skill up to MAX_SKILL.
 */
import { expect, test } from 'vitest';
import { samplePerson } from '../family/sample-house';
import { MAX_SKILL } from '../people/person';
import { cuttingPoints, stalkToughness, studyScore, train, trainingPoints } from './drills';

test('what a drill is worth', () => {
  // Wrapped in an arrow because map also passes the index, which trainingPoints would read as
  // isLordTeaching from the second score on.
  expect([0.85, 0.6, 0.3, 0.29].map((score) => trainingPoints(score))).toEqual([3, 2, 1, 0]);
  // With a lord, 0.85 gives 3 + 1, and 0.2 is lifted from 0 to 1 before the extra point.
  expect([0.85, 0.2].map((score) => trainingPoints(score, true))).toEqual([4, 2]);
  expect([9, 29, 60, 900].map(cuttingPoints)).toEqual([0, 2, 6, 6]);
  expect([0, 39, 40, 250].map(stalkToughness)).toEqual([1, 1, 2, 3]);
  expect(studyScore({ won: false, degree: 1 })).toBeLessThan(studyScore({ won: true, degree: 0 }));
});

test('points become skill, up to the peak and not beyond', () => {
  const head = samplePerson();
  const before = head.baseStats.strategy;
  const { gained, lines } = train(head, 'strategy', 3);
  expect(gained).toBeGreaterThan(0);
  expect(head.baseStats.strategy).toBe(before + gained);
  expect(lines).toEqual([`Strategy rises by ${gained}.`]);

  // Room for one point only: whatever six are worth, the gain is clamped to 1, and the next
  // session gains nothing.
  head.baseStats.strategy = MAX_SKILL - 1;
  expect(train(head, 'strategy', 6, 'male')).toMatchObject({
    gained: 1,
    heading: 'A good session',
    lines: ['Strategy rises by 1 — the cultivated peak.', expect.stringContaining('The lord’s own instruction')],
  });
  expect(train(head, 'strategy', 6).heading).toBe('Little gained');
  expect(head.baseStats.strategy).toBe(MAX_SKILL);
});
