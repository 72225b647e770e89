/*
 * Plays audiences at court with fixed dice, so that favour, regard and sway can be worked out by
 * hand. A state is created, its courtiers are overwritten with known values, and actAtCourt then
 * changes that same state in place: first the deed, then the drift of the room, then the round
 * count and the check for the end. The last tests turn a finished audience into lasting court
 * favour and pin the limits of the mood bands.
 */
import { expect, test } from 'vitest';
import { COURT_OFFICIALS } from '../../data/lords/court';
import { createRng, type Rng } from '../base/rng';
import { sampleState } from '../family/sample-house';
import {
  actAtCourt,
  type CourtAction,
  type CourtAudienceState,
  courtFavourReward,
  courtMoodBand,
  courtRoomDrift,
  courtSkillFactor,
  createCourtAudience,
  leaveAudience,
} from './audience';

/** Always the least, or the most, of what chance may give. */
const dice = (pick: 'least' | 'most'): Rng => ({
  ...createRng(1),
  // Only int is replaced; the other members still come from the seeded generator.
  int: (least, most) => (pick === 'least' ? least : most),
});

/** A factor of 1: the amounts are those of the rules themselves. */
const EVEN_SKILL = 36;

/**
 * Regards are laid on by place, so a list shorter than the court would leave the remaining
 * courtiers with rolled values. Bloc and known stay as created.
 */
function audience(regards: readonly number[], { skill = EVEN_SKILL, sway = 0.5 } = {}): CourtAudienceState {
  const state = createCourtAudience(createRng(7), skill, COURT_OFFICIALS, null);
  for (const [i, regard] of regards.entries()) Object.assign(state.courtiers[i]!, { regard, sway });
  return state;
}

const regardsOf = ({ courtiers }: CourtAudienceState): number[] => courtiers.map(({ regard }) => regard);
const act = (state: CourtAudienceState, action: CourtAction, id: string | null = null, rng = dice('least')) =>
  actAtCourt(state, action, id, rng);

// Four courtiers make the target 40 + 6 × 4 = 64, and blocs alternate by place.
test('the court gathers in two blocs and keeps its thoughts to itself, but not from old etiquette', () => {
  const state = createCourtAudience(createRng(7), 50, COURT_OFFICIALS, null);
  expect(state).toMatchObject({ favor: 0, target: 64, round: 0, maxRounds: 6, done: false });
  expect(state.courtiers.map(({ bloc }) => bloc)).toEqual([0, 1, 0, 1]);
  expect(state.courtiers.some(({ known }) => known)).toBe(false);
  const noble = { blood: { lines: { kuge: 92 }, genes: null } };
  const read = createCourtAudience(createRng(7), 50, COURT_OFFICIALS, noble);
  expect([read.favor, read.courtiers.every(({ known }) => known)]).toEqual([15, true]);
});

// With all regards at 0 the room adds nothing, so favorDelta is the address alone. At skill 0 that
// is 4 × 0.6 = 2.4, rounded to 2, up to 6 × 0.6 = 3.6, rounded to 4. Skill 120 is capped at the
// factor of 90.
test.each([
  [0, 0.6, 2, 4],
  [90, 1.6, 6, 10],
  [120, 1.6, 6, 10],
])('at politics %i the throne hears %f as much', (skill, factor, least, most) => {
  expect(courtSkillFactor(skill)).toBeCloseTo(factor);
  expect(act(audience([0, 0, 0, 0], { skill }), 'address').favorDelta).toBe(least);
  expect(act(audience([0, 0, 0, 0], { skill }), 'address', null, dice('most')).favorDelta).toBe(most);
});

test('a compliment warms one bloc and cools the other, and the room speaks after it', () => {
  const state = audience([0, 0, 0, 0], { sway: 1 });
  const { favorDelta, roomDelta } = act(state, 'flatter', 'ct-minister');
  // The amount is 14: the ally gains a quarter, 3.5 rounded to 4, and the other bloc loses 0.3 of
  // it, 4.2 rounded to 4. The drift uses these new regards: 6 × 0.10 = 0.6, rounded to 1.
  expect(regardsOf(state)).toEqual([14, -4, 4, -4]);
  expect([roomDelta, favorDelta, courtRoomDrift(state)]).toEqual([1, 1, 1]);
  expect(state.courtiers.map(({ known }) => known)).toEqual([true, false, false, false]);
});

test('a rebuff silences whoever meant harm and offends whoever did not', () => {
  const barbed = audience([-1, 0, 0, 0], { sway: 0.2 });
  expect(act(barbed, 'rebuff', 'ct-minister')).toMatchObject({ favorDelta: 3, roomDelta: 0 });
  // 0.2 - 0.15 would be 0.05, but sway stops at 0.1.
  expect(barbed.courtiers[0]!.sway).toBe(0.1);
  const kind = audience([0, 0, 0, 0]);
  expect(act(kind, 'rebuff', 'ct-minister').note).toContain('The hall stiffens. Favour -3.');
  // A regard of exactly 0 counts as no harm meant. Favour would fall to -3 but is held at 0.
  expect([kind.favor, kind.courtiers[0]!.regard]).toEqual([0, -16]);
});

test('a display wins the well disposed and loses the others', () => {
  const state = audience([-12, -13, 99, 0]);
  act(state, 'display');
  // -12 is just enough to admire and gains 8; -13 loses 0.4 × 8, rounded to 3; 99 stops at 100.
  expect(regardsOf(state)).toEqual([-4, -16, 100, 8]);
  expect(state.courtiers.every(({ known }) => known)).toBe(true);
});

test('a cold room takes half a point less than it might', () => {
  // 6 × -0.5 × 0.5 = -1.5, and the half is rounded upwards to -1.
  expect(courtRoomDrift(audience([-50, 0, 0, 0]))).toBe(-1);
});

test('six rounds, and hesitation is one of them', () => {
  const state = audience([0, 0, 0, 0]);
  // Flattery without a courtier's id finds nobody, yet the round is spent. Five addresses at 4
  // each then make 20.
  expect(act(state, 'flatter').note).toBe('You hesitate, and the moment passes.');
  for (let round = 0; round < 5; round++) act(state, 'address');
  expect(state).toMatchObject({ round: 6, done: true, won: false, favor: 20 });
  expect(act(state, 'address')).toEqual({ note: 'The audience is over.', favorDelta: 0, roomDelta: 0 });
  expect([state.round, state.favor]).toEqual([6, 20]);
});

test('the room itself can carry the guest over the line', () => {
  const state = audience([100, 100, 100, 100], { sway: 1 });
  state.favor = 45;
  // The compliment itself brings no favour. Two regards stay capped at 100 and two drop to 96, so
  // the room gives 6 × 3.92, rounded to 24, and 45 + 24 passes 64.
  expect(act(state, 'flatter', 'ct-lady').roomDelta).toBeGreaterThan(20);
  expect(state).toMatchObject({ done: true, won: true, round: 1 });
});

// Won audiences earn 4 + 5 × (ratio - 0.4), with the bracket capped at 1.2: 64 of 64 gives 7 and
// 120 gives 10. Lost ones go by steps at ratios 0.6, 0.3 and 0.1.
test.each([
  [64, true, 7],
  [120, true, 10],
  [40, false, 2],
  [20, false, 1],
  [10, false, 0],
  [6, false, -2],
])('an audience that ends at %i of 64 is worth %3$i', (favor, won, reward) => {
  expect(courtFavourReward({ favor, target: 64, won })).toBe(reward);
});

test('a cold audience costs no more favour than there is', () => {
  const court = { ...sampleState().court, favor: 1 };
  // The high regards do not matter here: the reward reads only favour, target and won. A ratio of
  // 0 costs 2, and 1 - 2 is held at 0.
  leaveAudience({ court }, { ...audience([100, 100, 100, 100]), favor: 0 });
  expect(court.favor).toBe(0);
});

// -45 is still hostile; the other values are the lowest whole regards of their bands.
test.each([
  [-45, 'hostile'],
  [-44, 'cool'],
  [-12, 'neutral'],
  [15, 'warm'],
  [50, 'ally'],
])('a regard of %i is %s', (regard, band) => {
  expect(courtMoodBand(regard)).toBe(band);
});
