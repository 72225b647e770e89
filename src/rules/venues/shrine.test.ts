/*
 * Checks what prayer and the monk's blessing do to coin, piety and honor, together with the text
 * that is told. The prayer rows vary the outcome tier, the wish to offer and the purse. The
 * blessing case walks one state through refusal, grant and expiry, so its steps depend on their
 * order.
 */
import { expect, test } from 'vitest';
import { sampleState } from '../family/sample-house';
import { blessingRefusal, receiveBlessing, settlePrayer } from './shrine';

// The second row asks for an offering with 9 mon, one short of the price: nothing is taken, piety
// stays at 5 and the prayer counts as a plain one.
test.each([
  [
    'success',
    true,
    10,
    { coin: 0, piety: 6, honor: 52 },
    'The offering is laid — the kami mark it (Piety +1). Honor rises by 2.',
  ],
  ['mixed', true, 9, { coin: 9, piety: 5, honor: 50 }, 'The kami are silent.'],
  ['critical-success', false, 50, { coin: 50, piety: 5, honor: 54 }, 'Honor rises by 4.'],
  ['disaster', false, 0, { coin: 0, piety: 5, honor: 47 }, 'Hollow words. Honor falls by 3.'],
] as const)('a prayer that is a %s, with an offering: %s, from a purse of %i', (tier, asked, coin, left, told) => {
  const state = sampleState({ coin, piety: 5 });
  state.person.honor = 50;
  expect(settlePrayer(state, tier, asked).told).toBe(told);
  expect({ coin: state.coin, piety: state.piety, honor: state.person.honor }).toEqual(left);
});

// The text takes its number from PRAYER_HONOR, not from the measured change, so it says 3 where
// only 2 could be lost.
test('honor never falls below nothing, though the words weigh as much', () => {
  const state = sampleState({});
  state.person.honor = 2;
  expect(settlePrayer(state, 'disaster', false).told).toBe('Hollow words. Honor falls by 3.');
  expect(state.person.honor).toBe(0);
});

test('the monk blesses the devout, one blessing at a time', () => {
  const state = sampleState({ coin: 40, piety: 39, day: 7 });
  // Piety 39 is one short. That this refusal cost nothing shows later, when 40 coin less one
  // offering of 20 leaves 20.
  expect(receiveBlessing(state).ok).toBe(false);
  state.piety = 40;
  expect(receiveBlessing(state)).toMatchObject({
    ok: true,
    note: expect.stringMatching(/\(\+4 to your rolls, 20 days\)\. Mon −20\.$/),
  });
  // Granted on day 7 for 20 days, so it expires on day 27.
  expect(state).toMatchObject({ coin: 20, boon: { id: 'monks-blessing', modifier: 4, expiresDay: 27 } });
  expect(blessingRefusal(state)).toBe("The monk's blessing already rides with you.");
  // Day 28 lies past the expiry, so the boon no longer refuses and the purse, one mon short, is
  // the next reason.
  Object.assign(state, { day: 28, coin: 19 });
  expect(blessingRefusal(state)).toBe('Not enough mon for the offering.');
});
