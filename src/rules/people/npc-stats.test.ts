/*
 * Checks how residents inherit blood, how their skills move with training and age, and how they
 * are addressed. Founders come from the real maker, which settles blood, constitution and skills
 * from role and id without a draw; only children need a seeded generator. Each case builds its own
 * people, so none depends on another.
 */
import { describe, expect, it } from 'vitest';
import { ROLE_BASE_STATS } from '../../data/people/npc-roles';
import { createRng } from '../base/rng';
import type { Blood, Npc, NpcRole } from '../records/people';
import { createFounderNpc } from './npc-factory';
import { createChildNpc, marryNpcs } from './npc-families';
import {
  assignNpcBlood,
  driftNpcStatsMonthly,
  mixBloodLines,
  NPC_STAT_KEYS,
  npcAgeFactor,
  npcBloodOrDefault,
  npcHonorific,
  npcStatCap,
} from './npc-stats';

const resident = (id: string, role: NpcRole, age: number, gender: 'male' | 'female' = 'male'): Npc =>
  createFounderNpc(id, role, gender, 'Ota Goro', age, id, 'house-0');

describe('mixing blood', () => {
  // The jitter is added to the mean of each line: buke 4 against none gives 2, and less 4 it falls
  // below zero and drops out. In the last case 53, 28 and 28 make 109 and are brought back to a
  // total of 100.
  it.each<{ a: Blood['lines']; b: Blood['lines']; jitter: number; mixed: Blood['lines'] }>([
    { a: { buke: 55 }, b: { nomin: 70 }, jitter: 0, mixed: { buke: 28, nomin: 35 } },
    { a: { buke: 4 }, b: { nomin: 70 }, jitter: -4, mixed: { nomin: 31 } },
    {
      a: { kuge: 50, buke: 25, nomin: 25 },
      b: { kuge: 50, buke: 25, nomin: 25 },
      jitter: 3,
      mixed: { kuge: 48, buke: 26, nomin: 26 },
    },
  ])('$a and $b', ({ a, b, jitter, mixed }) => {
    expect(mixBloodLines({ lines: a, genes: null }, { lines: b, genes: null }, () => jitter)).toEqual(mixed);
  });

  it('reaches grandchildren in whatever order a list is given its blood', () => {
    const rng = createRng(5);
    const family = [resident('a', 'samurai', 60), resident('b', 'lady', 58, 'female')] as [Npc, Npc];
    const child = createChildNpc(rng, ...family, 'c', 30);
    // The gender was drawn, but this child must be husband and father below.
    child.gender = 'male';
    const wife = resident('d', 'merchant', 28, 'female');
    marryNpcs(child, wife);
    const grandchild = createChildNpc(rng, child, wife, 'e', 4);
    // Youngest first, so the grandchild comes up before the parents its blood derives from.
    const all = [grandchild, wife, child, ...family];
    const given = all.map(({ blood, con }) => ({ blood, con }));
    for (const npc of all) {
      delete npc.blood;
      delete npc.con;
    }
    assignNpcBlood(all);
    expect(all.map(({ blood, con }) => ({ blood, con }))).toEqual(given);
  });
});

it('rises with training to the limit of the blood, and falls in old age', () => {
  const roles = Object.keys(ROLE_BASE_STATS) as NpcRole[];
  const people = roles.map((role) => resident(`r-${role}`, role, 20));
  const young = people.map((npc) => ({ ...npc.stats }));
  for (let season = 1; season <= 80; season++) driftNpcStatsMonthly([people], season * 30);
  people.forEach((npc, index) => {
    // A skill may start above the limit of the blood; then it must stay where it was.
    for (const stat of NPC_STAT_KEYS) {
      expect(npc.stats[stat]).toBeGreaterThanOrEqual(young[index]![stat]);
      expect(npc.stats[stat]).toBeLessThanOrEqual(
        Math.max(young[index]![stat], npcStatCap(npcBloodOrDefault(npc), stat)),
      );
    }
  });
  // The bounds above would hold even if nothing moved, so this demands a real rise.
  const swordsman = people[roles.indexOf('samurai')]!;
  expect(swordsman.stats.kenjutsu).toBeGreaterThan(young[roles.indexOf('samurai')]!.kenjutsu);
  const prime = swordsman.stats.kenjutsu;
  // Age is set by hand; 40 calls then cost 10 points, one in four on average.
  swordsman.age = 80;
  for (let season = 1; season <= 40; season++) driftNpcStatsMonthly([people], season * 30);
  expect(swordsman.stats.kenjutsu).toBe(prime - 10);
});

it.each([
  [10, 0.6],
  [15, 0.6],
  [25.5, 0.8],
  [36, 1],
  [50, 1],
  [65, 0.89],
  [90, 0.78],
])('at %d years a skill stands at %d of its strength', (age, factor) => {
  expect(npcAgeFactor(age)).toBeCloseTo(factor);
});

it('addresses rulers, their wives and gentle women', () => {
  // The head of the player's house has the ruler's id, so the spouse flag alone makes a peasant a
  // Lady.
  const factions = [{ lordNpcId: 'l', kind: 'house' }] as never;
  const title = (npc: Npc) => npcHonorific(npc, { factions, person: { id: 'l' } } as never);
  expect(title(resident('l', 'samurai', 40))).toBe('Lord');
  expect(title({ ...resident('w', 'peasant', 40, 'female'), spouseId: 'l' })).toBe('Lady');
  expect(title({ ...resident('w', 'peasant', 40, 'female'), spouse: true }), 'the wife of a head who rules').toBe(
    'Lady',
  );
  expect(title(resident('e', 'emperor', 40, 'female'))).toBe('Empress');
  expect(title(resident('p', 'peasant', 40, 'female'))).toBeNull();
});
