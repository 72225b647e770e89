/*
 * Pins down the rules and numbers of a parley, from the opening stakes through single approaches
 * to the final summary. Most tests build a state with fixed mood and hint, resolve one approach
 * with a rigged generator and compare the outcome. The generators return the lowest or the highest
 * draw, so ranges can be checked at both ends. Resolving changes the state it is given, so a test
 * that needs an untouched one builds it anew.
 */
import { describe, expect, it } from 'vitest';
import { PARLEY_MODES, type ParleyModeId } from '../../data/people/parley';
import { createRng, type Rng } from '../base/rng';
import { sampleState } from '../family/sample-house';
import type { Npc } from '../records/people';
import { createFounderNpc, makeStandInNpc } from './npc-factory';
import {
  createParley,
  type ParleyState,
  parleyStance,
  parleySummary,
  resolveParleyApproach,
  tellTruthChance,
} from './parley';

const MODES = Object.keys(PARLEY_MODES) as ParleyModeId[];

/** Ranks: the head of a young house stands at 2. */
const someone = (role: Npc['role'], changes: Partial<Npc> = {}): Npc => ({
  ...createFounderNpc('n', role, 'female', 'Ota Sen', 25, 'n', 'house-0'),
  traitIds: [],
  stats: { kenjutsu: 20, charisma: 40, politics: 20 },
  ...changes,
});

/**
 * Mood and hint are set by hand, so a test need not draw them. Both skills are 40 unless a test
 * changes them, which makes the sides even.
 */
const parley = (changes: Partial<ParleyState> = {}): ParleyState => ({
  ...createParley('talk', sampleState(), makeStandInNpc('x', 'X', 'merchant', 40, 40), { skill: 40 }),
  stance: 'weary',
  hint: 'weary',
  ...changes,
});

/** Every draw is its lowest. */
const least: Rng = { ...createRng(1), int: (lo) => lo, pick: (list) => list[0]!, chance: () => true };
/**
 * Only the whole-number draws change; picks still take the first entry and chances still succeed.
 */
const most: Rng = { ...least, int: (_, hi) => hi };

// Comparing sorted lists proves a one-to-one match: an approach that answered two moods would
// leave another answering none. The last check keeps a mood's answer from being its mistake too.
it.each(MODES)('has one answer and one mistake for every mood: %s', (mode) => {
  const { approaches, stances } = PARLEY_MODES[mode];
  const all = approaches.map(({ id }) => id).sort();
  expect(stances.map(({ counter }) => counter).sort()).toEqual(all);
  expect(stances.map(({ punish }) => punish).sort()).toEqual(all);
  expect(stances.every(({ counter, punish }) => counter !== punish)).toBe(true);
});

// The triples are threshold, guard and guard rise. The rest pattern gathers them under the name of
// their mode, which then serves as the key.
describe('the stakes', () => {
  it.each([
    { role: 'peasant', courted: 0, talk: [27, 22, 7], court: [49, 25, 6] },
    { role: 'merchant', courted: 0, talk: [33, 28, 8], court: [61, 35, 7] },
    { role: 'lord', courted: 3, talk: [48, 43, 10], court: [103, 60, 12] },
    { role: 'emperor', courted: 0, talk: [54, 49, 11], court: [103, 70, 12] },
  ] as const)('rise with the station of a $role', ({ role, courted, ...stakes }) => {
    for (const mode of ['talk', 'court'] as const) {
      const made = createParley(mode, sampleState(), someone(role, { courtStage: courted }));
      expect([made.threshold, made.guard, made.guardRise]).toEqual(stakes[mode]);
    }
  });

  // A good bias becomes warmth up to 12, so 40 gives no more than 12. A bad one leaves warmth at 0
  // and raises the guard instead, by 12 for -20. The last check makes sure that no bias wins at
  // the start.
  it('lean before the first word, but never decide it', () => {
    const even = parley();
    for (const [bias, warmth, guard] of [
      [8, 8, even.guard],
      [40, 12, even.guard],
      [-20, 0, even.guard + 12],
    ] as const) {
      const made = createParley('talk', sampleState(), makeStandInNpc('x', 'X', 'merchant', 40, 40), { bias });
      expect([made.warmth, made.guard]).toEqual([warmth, guard]);
      expect(made.warmth).toBeLessThan(made.threshold);
    }
  });

  // The same age passes for talk, so it is courting that is refused, not the person.
  it('let nobody below 18 be wooed', () => {
    expect(() => createParley('court', sampleState(), someone('merchant', { age: 17 }))).toThrow();
    expect(createParley('talk', sampleState(), someone('merchant', { age: 17 })).status).toBe('ongoing');
  });
});

// The weary want to be listened to, and take praise badly; the closed-off want a jest, the boastful praise.
it.each([
  { stance: 'weary', hint: 'weary', approach: 'listen', matchup: 'countered' },
  { stance: 'weary', hint: 'boastful', approach: 'listen', matchup: 'countered' },
  { stance: 'weary', hint: 'weary', approach: 'jest', matchup: 'neutral' },
  { stance: 'weary', hint: 'weary', approach: 'praise', matchup: 'punished' },
  { stance: 'weary', hint: 'closed', approach: 'praise', matchup: 'punished' },
  { stance: 'weary', hint: 'boastful', approach: 'praise', matchup: 'neutral' },
])('$approach to somebody $stance who seems $hint is $matchup', ({ stance, hint, approach, matchup }) => {
  // Praise is the mistake with the weary, but it counts as neutral when the hint was boastful,
  // since the player followed a false sign. A false hint of closed does not excuse it, as that one
  // calls for a jest. The right answer counts whatever the hint.
  const round = resolveParleyApproach(parley({ stance, hint }), approach, least);
  expect(round).toMatchObject({ matchup, hintWasTrue: stance === hint });
});

it.each([
  { skill: 60, listen: [15, 25], jest: [5, 11], honest: 0.9 },
  { skill: 5, listen: [2, 11], jest: [1, 2], honest: 0.6 },
  { skill: 38, listen: [10, 20], jest: [2, 8], honest: 0.768 },
  { skill: 255, listen: [19, 29], jest: [8, 14], honest: 0.97 },
])('a skill of $skill against 40 decides how fast they warm', ({ skill, honest, ...gains }) => {
  // A threshold of 200 is out of reach of one approach, so no gain here ends the parley.
  const fresh = () => parley({ skill, threshold: 200 });
  for (const approach of ['listen', 'jest'] as const) {
    expect([least, most].map((rng) => resolveParleyApproach(fresh(), approach, rng).warmthDelta)).toEqual(
      gains[approach],
    );
  }
  expect(tellTruthChance(fresh())).toBeCloseTo(honest);
});

// In the first case one jest fills warmth and guard together, and the win takes precedence. In the
// second, warmth stops at 0 and guard at 100. That state is then settled, so the last call must
// throw.
it('is won when both meters fill at once, and lost without a step back below nothing', () => {
  const both = parley({ warmth: 29, threshold: 30, guard: 99 });
  expect(resolveParleyApproach(both, 'jest', least).status).toBe('won');
  const spent = parley({ warmth: 2, guard: 90 });
  expect(resolveParleyApproach(spent, 'praise', least)).toMatchObject({ status: 'lost', warmth: 0, guard: 100 });
  expect(() => resolveParleyApproach(spent, 'listen', least)).toThrow('parley already settled');
});

// A win is graded by the guard left: 40 of 100 gives 0.6. A loss is graded by how far warmth came:
// 15 of 30 gives 0.5.
it.each([
  { status: 'won', guard: 40, warmth: 30, degree: 0.6 },
  { status: 'won', guard: 41, warmth: 30, degree: 0.59 },
  { status: 'lost', guard: 100, warmth: 15, degree: 0.5 },
  { status: 'lost', guard: 100, warmth: 11, degree: 11 / 30 },
] as const)('$status at $warmth and $guard ends to the degree $degree', ({ degree, ...how }) => {
  const summary = parleySummary(parley({ ...how, threshold: 30 }));
  expect(summary).toMatchObject({ won: how.status === 'won', alarmed: how.status === 'lost' });
  expect(summary.degree).toBeCloseTo(degree);
});

// A poor speaker faces a lord with random approaches, drawn from a fixed seed so that a failure
// can be repeated. The loop itself has no limit, so a parley that could not settle would hang here
// before the round count is checked.
it('ends for whoever answers anything, in every mode', () => {
  const rng = createRng(3);
  for (const mode of MODES) {
    const talk = createParley(mode, sampleState(), someone('lord'), { skill: 5 });
    parleyStance(talk, rng);
    while (talk.status === 'ongoing') resolveParleyApproach(talk, rng.pick(PARLEY_MODES[mode].approaches).id, rng);
    expect(talk.round).toBeLessThan(60);
  }
});
