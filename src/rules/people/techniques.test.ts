/*
 * Pins the numbers that pure blood yields: the techniques, the marks on a face, the forecast for a
 * match and the omen on a house. One table drives the technique checks, each row tried just below
 * and at both purity steps, with foreign blood and with the features switched off. The other tests
 * call the prospect and mark functions directly on small made-up bloods and houses.
 */
import { afterEach, expect, test } from 'vitest';
import { loadFeatureOverrides } from '../base/flags';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Blood, BloodLineId } from '../records/people';
import { hashedGenes } from './genes';
import { childPurityRange, expectedChildLines, inbreedingRisk, isOmenedHouse, prospectTraits } from './prospects';
import * as technique from './techniques';

// The technique table switches the features off through a module-wide override; without this reset
// the tests that follow would run with them off, too.
afterEach(() => loadFeatureOverrides(() => null));

const pure = (line: BloodLineId, purity: number): Blood => ({ lines: { [line]: purity }, genes: null });

/**
 * Columns: the line, the effect, then its value without the technique, with it, and in the purest
 * blood. The last follows from a potency of 1.5: a buying multiplier of 0.9 becomes 1 - 0.1 × 1.5
 * = 0.85, so 120 costs 102. A price of 1 stays 1, as a changed price is rounded and never drops
 * below 1.
 */
const EFFECTS: [BloodLineId, (person: { blood: Blood }) => unknown, unknown, unknown, unknown][] = [
  ['kenkaku', (p) => technique.firstStrikeBonus(p, true)?.damage, undefined, 1.5, 1.75],
  ['kenkaku', (p) => technique.firstStrikeBonus(p, false), null, null, null],
  ['buke', technique.armyStrengthMult, 1, 1.15, 1.225],
  ['kuge', (p) => technique.courtStartBonus(p).favor, 0, 10, 15],
  ['chonin', (p) => technique.buyPriceFor(p, 120), 120, 108, 102],
  ['chonin', (p) => technique.buyPriceFor(p, 1), 1, 1, 1],
  ['chonin', (p) => technique.sellPriceFor(p, 100), 100, 110, 115],
  ['yamabito', technique.overworldSpeedMult, 1, 1.15, 1.225],
  ['yamabito', technique.beastEncounterMult, 1, 0.5, 0.25],
  ['nomin', technique.healRateMult, 1, 2, 2.5],
  ['nomin', technique.duelStaminaMult, 1, 1.2, 1.3],
  ['miya', technique.hasImperialRegard, false, true, true],
  ['miya', technique.courtFavorMult, 1, 1.25, 1.375],
  ['tojin', technique.studyMult, 1, 1.3, 1.45],
  ['emishi', (p) => technique.beastHuntBonus(p)?.reachBonus, undefined, 2, 3],
  ['tengusuji', technique.hasTenguLeap, false, true, true],
];

test.each(EFFECTS)('%s blood: %s', (line, effect, without, withIt, purest) => {
  const at = (purity: number) => effect({ blood: pure(line, purity) });
  // Numbers are compared loosely because the multipliers are floating-point sums; null, undefined
  // and booleans must match as they are.
  const expected = [without, withIt, withIt, purest].map((v) => (typeof v === 'number' ? expect.closeTo(v) : v));
  expect([74, 75, 89, 90].map(at)).toEqual(expected);
  // Any line but the row's own will do here, so the kuge row borrows buke.
  expect(effect({ blood: pure(line === 'kuge' ? 'buke' : 'kuge', 100) })).toEqual(without);
  loadFeatureOverrides(() => '0');
  expect(at(90)).toEqual(without);
});

test('marks appear one by one, in the order that the face was born with', () => {
  const genes = { ...hashedGenes('x'), marks: 4 };
  const words = (purity: number) => technique.signatureMarks(pure('kenkaku', purity), genes).map(({ word }) => word);
  // Purity 74 reaches none of the steps in MARK_PURITIES and 87 reaches two, so two marks are cut
  // from the order that marks: 4 selects.
  expect([words(74), words(87)]).toEqual([[], ['the flat stare', 'the thin line']]);
});

test('a match is weighed by what its children would carry', () => {
  // These points fit 1.5 for each point of purity above 79: 90 gives 11 × 1.5 = 16.5.
  expect([79, 80, 90, 100].map(inbreedingRisk)).toEqual([0, 1.5, 16.5, 31.5]);
  // Each parent gives half: 61 / 2 = 30.5 rounds up to 31.
  expect(expectedChildLines(pure('kuge', 61), pure('buke', 40))).toEqual({ kuge: 31, buke: 20 });
  // Half of 60 is 30, give or take 4; in the next case 100 + 4 is held at 100.
  expect(childPurityRange(pure('kuge', 60), pure('buke', 40), 'kuge')).toEqual({ lo: 26, hi: 34 });
  expect(childPurityRange(pure('kuge', 100), pure('kuge', 100), 'kuge')).toEqual({ lo: 96, hi: 100 });
  expect(prospectTraits(['stoic', 'barren', 'comely']).map(({ heritable, flaw }) => [heritable, flaw])).toEqual([
    [true, false],
    [true, true],
    [false, false],
  ]);
});

test('dishonour or godlessness stains a house, unless a boon was ever laid on it', () => {
  const omened = (honor: number, piety: number, modifier?: number) => {
    const boon = modifier === undefined ? null : { id: 'b', label: 'b', modifier, expiresDay: 0 };
    return isOmenedHouse(sampleState({ person: samplePerson({ honor }), piety, boon }));
  };
  // Honour 25 with piety 6 just passes, and one point less of either stains. A modifier of 3
  // spares even 0 and 0, while -1 does not.
  expect([omened(25, 6), omened(24, 6), omened(25, 5), omened(0, 0, 3), omened(0, 0, -1)]).toEqual([
    false,
    true,
    true,
    false,
    true,
  ]);
});
