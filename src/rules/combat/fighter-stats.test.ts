/*
 * Pins down the numbers that skill, constitution, health and weapon give a fighter, then lets
 * `applySchoolStyle` reshape the finished stats by school and rank.
 */
import { expect, test } from 'vitest';
import { deriveFighterStats, weaponReachBonus } from './fighter-stats';
import { applySchoolStyle } from './sword-schools';

// Constitution 40 gives 77 at full health. A share of 0.1 is raised to 0.3, so 77 * (0.4 + 0.18) =
// 44.66 becomes 45; at 0.5 it is 53.9, hence 54. At skill 100 the windup formula gives 0.22 and is
// held at 0.24.
test.each([
  [0, 0, 1, { maxHealth: 55, maxStamina: 50, damage: 16, windup: 0.42, recover: 0.34, reach: 84, moveSpeed: 190 }],
  [50, 50, 1, { maxHealth: 83, maxStamina: 75, damage: 28, windup: 0.32, recover: 0.26, reach: 104, moveSpeed: 250 }],
  [100, 100, 1, { maxHealth: 110, maxStamina: 100, damage: 40, windup: 0.24, recover: 0.18, reach: 124, parry: 0.9 }],
  [40, 40, 0.1, { maxHealth: 45 }],
  [40, 40, 0.5, { maxHealth: 54 }],
])('kenjutsu %i, constitution %i and health %f make a fighter', (kenjutsu, constitution, health, expected) => {
  const stats = deriveFighterStats(kenjutsu, constitution, health);
  for (const [stat, value] of Object.entries(expected)) expect(stats, stat).toHaveProperty(stat, expect.closeTo(value));
});

test('skill beyond all measure helps no further', () => {
  expect(deriveFighterStats(300, 300)).toEqual(deriveFighterStats(255, 255));
});

test('a longer weapon reaches farther', () => {
  expect(['naginata', 'katana', 'blade-oborozuki', undefined].map(weaponReachBonus)).toEqual([30, 0, 6, 0]);
});

test('a school shapes its fighters more with every licence', () => {
  // Kenjutsu 100 means damage 40, speed 310 and a parry of 0.9, the figures to compare with below.
  const base = deriveFighterStats(100, 50);
  const styled = (id: string, rank: number) => applySchoolStyle(base, { id, rank });
  expect(styled('itto-ryu', 0)).toMatchObject({ damage: 41, moveSpeed: 315, parry: expect.closeTo(0.8928) });
  expect(styled('itto-ryu', 4)).toMatchObject({ damage: 46, moveSpeed: 335, parry: expect.closeTo(0.864) });
  expect(styled('shinkage-ryu', 0).parry).toBeCloseTo(0.9216);
  expect(styled('shinkage-ryu', 3).parry, 'nobody parries everything').toBe(0.98);
  expect(styled('a school long gone', 4)).toEqual(base);
  // Without a school the very same object comes back, not a copy.
  expect(applySchoolStyle(base, null)).toBe(base);
});
