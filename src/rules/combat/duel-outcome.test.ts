/*
 * Checks how a finished bout turns into health, life and verdicts. Small builders make a fighter,
 * a foe, a result and a standing, each case naming only what differs from the defaults, and a
 * fixed roll stands in for chance. The formulas for mercy and hurt are tested alone first, then
 * applyDuelOutcome is run on fresh people, because it changes those it is given.
 */
import { expect, test } from 'vitest';
import { createRng, type Rng } from '../base/rng';
import { makeStandInNpc } from '../people/npc-factory';
import { createPerson, zeroSkillBlock } from '../people/person';
import type { BoutResult, DuelContext } from '../records/duel';
import type { Person } from '../records/people';
import { applyDuelOutcome, hurtAmount, mercyChance } from './duel-outcome';

const head = (health = 100): Person => ({
  ...createPerson({ id: 'p', name: 'Jūrō', gender: 'male', ageYears: 30, baseStats: zeroSkillBlock() }),
  health,
});
const foe = () => makeStandInNpc('f', 'Genba', 'samurai', 40, 30);
const bout = (given: Partial<BoutResult>): BoutResult => ({
  winner: 'foe',
  reason: 'yielded',
  overkill: 1,
  winnerHurtFrac: 0,
  loserHurtFrac: 0,
  riposte: false,
  ...given,
});
const standing = (given: Partial<DuelContext>): DuelContext => ({
  temper: 'honorable',
  honor: 0,
  renown: 0,
  infamy: 0,
  ...given,
});
/** Every chance is taken, or none. */
const luck = (rolls: number): Rng => ({ ...createRng(1), next: () => rolls, chance: (p) => rolls < p });

test.each([
  ['honorable', 100, 200, 0, 0.95],
  ['honorable', 0, 0, 100, 0.35],
  ['outlaw', 0, 0, 100, 0.73],
  ['outlaw', 100, 0, 0, 0.05],
  ['common', 50, 0, 0, 0.76],
] as const)('a foe who is %s spares by honour %i, renown %i, infamy %i', (temper, honor, renown, infamy, chance) => {
  expect(mercyChance({ temper, honor, renown, infamy })).toBeCloseTo(chance);
});

test('what is lost in a bout never kills by itself', () => {
  // The last two show the cap of health less one: at 1 nothing can be lost, and at 2 the loss of
  // 1.6 ends as 1.
  expect([hurtAmount(100, 1), hurtAmount(100, 0.35), hurtAmount(1, 1), hurtAmount(2, 1)]).toEqual([80, 28, 0, 1]);
});

// The first row loses 28 instead of 16, as a hurt of 0.2 is raised to the least of 0.35.
test.each<[string, Partial<BoutResult>, DuelContext | undefined, number, object]>([
  ['a light defeat in a safe bout still hurts', { loserHurtFrac: 0.2 }, undefined, 72, { playerBlow: 'wounded' }],
  ['a safe bout lost to the end', { loserHurtFrac: 1 }, undefined, 20, { playerBlow: 'wounded' }],
  ['a clean flight', { reason: 'fled' }, undefined, 100, { playerBlow: 'unhurt' }],
  [
    'a flight with a blow in the back',
    { reason: 'fled', loserHurtFrac: 0.5 },
    undefined,
    50,
    { playerBlow: 'wounded' },
  ],
  [
    'an honoured name gives up',
    { reason: 'conceded' },
    standing({ honor: 70, temper: 'outlaw' }),
    50,
    { foeVerdict: 'spared' },
  ],
  ['a feared name gives up', { reason: 'conceded' }, standing({ temper: 'outlaw' }), 0, { foeVerdict: 'beheaded' }],
  [
    'the law takes its man',
    { reason: 'conceded' },
    standing({ lawman: true, bounty: 5 }),
    30,
    { foeVerdict: 'jailed' },
  ],
  [
    'the law strikes him down',
    { reason: 'struck-down' },
    standing({ lawman: true, bounty: 5 }),
    20,
    { foeVerdict: 'jailed' },
  ],
  ['no bounty, no cell', { reason: 'struck-down' }, standing({ lawman: true }), 0, { foeVerdict: 'beheaded' }],
  ['nobody to judge', { reason: 'struck-down', overkill: 4 }, undefined, 0, { playerBlow: 'slain' }],
])('%s', (_, result, context, health, told) => {
  const player = head();
  // A roll of 0.999 fails even the surest mercy of 0.99, so the honoured name is spared by its
  // honor of 70 alone.
  expect(applyDuelOutcome(player, foe(), bout(result), luck(0.999), context)).toMatchObject(told);
  expect(player.health).toBe(health);
  expect(player.alive).toBe(health > 0);
});

test('the winner pays as well, after the loser', () => {
  const [player, beaten] = [head(50), foe()];
  const result = bout({ winner: 'player', reason: 'struck-down', winnerHurtFrac: 0.5, loserHurtFrac: 1 });
  expect(applyDuelOutcome(player, beaten, result, luck(0))).toEqual({ playerBlow: 'wounded', foeBlow: 'grievous' });
  // The winner pays out of his present health: 0.5 × 0.8 × 50 = 20, which leaves 30.
  expect([player.health, beaten.health]).toEqual([30, 1]);
});
