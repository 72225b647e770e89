/*
 * Checks what practice and won bouts teach, on a swordsman who is made afresh wherever one is
 * needed, since gains are written into the person. The same won bout is fought once with levels in
 * force and once with them switched off, so both paths through duelXpGains are covered.
 */
import { expect, test } from 'vitest';
import { loadFeatureOverrides } from '../base/flags';
import { createPerson, statsWithTraits, zeroSkillBlock } from '../people/person';
import { getTrait } from '../people/traits';
import { duelXp, duelXpGains, gainLevelXp, gainStatXp } from './experience';

const swordsman = () =>
  createPerson({
    id: 'player',
    name: 'Hayata',
    gender: 'male',
    ageYears: 20,
    baseStats: { ...zeroSkillBlock(), kenjutsu: 40, constitution: 20 },
    blood: { lines: { kenkaku: 40 }, genes: null },
  });

// The sum is 18 * (0.6 + 0.8 * unhurt), rounded: 10.8 gives 11, 18 stays, 25.2 gives 25.
test.each([
  [0, 11],
  [0.5, 18],
  [1, 25],
])('a winner with %d of the strength left learns %i', (unhurt, xp) => {
  expect(duelXp(unhurt)).toBe(xp);
});

test('a point gained is told, and a mastered skill learns no more', () => {
  const person = swordsman();
  const gain = gainStatXp(person, 'kenjutsu', 1300)!;
  expect(gain.after.level).toBeGreaterThan(gain.before.level);
  expect(gain.lines).toEqual([`Hayata's kenjutsu rises to ${gain.after.level}.`]);
  person.traitIds = ['brash'];
  const hotter = gainStatXp(person, 'kenjutsu', 1300)!;
  // The journal tells the skill with traits counted in, while after.level is the bare one, so a
  // trait that shifts kenjutsu makes the two differ.
  expect(hotter.lines).toEqual([`Hayata's kenjutsu rises to ${statsWithTraits(person, getTrait).kenjutsu}.`]);
  expect(hotter.lines[0]).not.toContain(` ${hotter.after.level}.`);
  person.baseStats.kenjutsu = 255;
  // A gain at the top is still returned, not null, but its bar is full beforehand and it has no
  // lines.
  expect(gainStatXp(person, 'kenjutsu', 500)).toMatchObject({ before: { frac: 1 }, after: { level: 255 }, lines: [] });
});

test('a won bout teaches levels, or skills where levels are switched off; a lost one nothing', () => {
  const won = { winner: 'player', winnerHurtFrac: 0, riposte: true } as const;
  const levelled = swordsman();
  duelXpGains(levelled, won);
  // 25, 8 and 9 of skill make 9, 3 and 3 of level.
  expect(levelled.levelXp).toBe(15);
  expect(duelXpGains(swordsman(), { winner: 'foe', winnerHurtFrac: 0 })).toEqual([]);

  loadFeatureOverrides((key) => (key === 'talvo.level' ? '0' : null));
  try {
    const schooled = swordsman();
    duelXpGains(schooled, won);
    expect(schooled.statXp).toMatchObject({ kenjutsu: 25, constitution: 8, strategy: 9 });
    expect(gainLevelXp(schooled, 50)).toBeNull();
  } finally {
    // The override outlasts the test that loads it, so it is taken back even when an expectation
    // fails.
    loadFeatureOverrides(() => null);
  }
});
