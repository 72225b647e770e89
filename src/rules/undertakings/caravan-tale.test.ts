/*
 * Checks the sentences that a caravan's state and results are turned into, mostly word for word.
 * `train` makes a state from a real new caravan with a few fields changed, and the tellers get
 * that state or a hand-made result. Results are cast because they carry just the fields that
 * matter to the case. A change of wording in the tale therefore has to be made here too.
 */
import { expect, it } from 'vitest';
import type { CaravanDayResult, CaravanState, CaravanStrikeResult } from './caravan';
import { createCaravan } from './caravan';
import { alarmNews, bandLine, clashNews, orderChoices, tellDay, tellJourney, tellStrike } from './caravan-tale';

/**
 * Gives 0 at every call, so wording that hangs on it is the same in each run.
 */
const first = () => 0;
/**
 * `band` is merged field by field into the new caravan's band, while `more` replaces whole fields.
 * The band is written last, so one passed in `more` would be lost.
 */
const train = (band: Partial<CaravanState['band']> = {}, more: Partial<CaravanState> = {}): CaravanState => {
  const state = createCaravan('guard', { skill: 50, difficulty: 66, days: 4 });
  return { ...state, terrain: 'road', ...more, band: { ...state.band, ...band } };
};

it('offers real sleep only behind walls, and says why something cannot be done', () => {
  const hintOf = (state: CaravanState, order: string) =>
    orderChoices(state).find(({ value }) => value === `order:${order}`)!.hint;
  // An order that is not offered makes `find` give undefined, and reading its hint throws instead
  // of comparing quietly.
  expect(hintOf(train(), 'camp')).toBe('Spend a day — rest the men');
  expect(hintOf(train({}, { terrain: 'waystation' }), 'camp')).toBe('Spend a day — real sleep behind walls');
  // Having no day in hand goes before the walls: the same waystation now gives the refusal.
  expect(hintOf(train({}, { slack: 0, terrain: 'waystation' }), 'camp')).toBe('No days in hand to spend');
});

it.each([
  [{}, 'Their numbers: unknown'],
  [{ counted: true, intelDays: 1 }, 'a score of brigands — counted at their fires (fresh)'],
  [{ counted: true, strength: 1 }, 'a last straggler — counted at their fires'],
  [{ counted: true, broken: true }, 'Scattered — the road behind is clear'],
])('knows of the band %j: %s', (band, line) => {
  // The rows build on each other: nothing is known until the band is counted, a day of intel adds
  // "(fresh)", and a broken band hides the count altogether.
  expect(bandLine(train(band))).toBe(line);
});

it.each([
  [
    { order: 'march', bold: 6 },
    {},
    'The column keeps its blades loose and its eyes out. Riders shadow the column, just out of bowshot.',
  ],
  [
    { order: 'camp', bold: 0 },
    { broken: true },
    'A day at the fires — the men come back to themselves. The road behind is clear — the band is scattered.',
  ],
  [
    { order: 'sortie', sortie: { result: 'rout', recovered: 6, brokenNow: true } },
    { broken: true },
    'You come out of the dark among their fires — they break and scatter. 6 bales retaken. The band is broken.',
  ],
] as const)('tells the day of %j', (day, band, told) => {
  // `sortie: null` comes before the row's own fields, so the last row can put its sortie in place.
  // What the order brought is told first, news of the band after it.
  expect(tellDay(train(band), { sortie: null, ...day } as CaravanDayResult, first)).toBe(told);
});

it('tells an attack before and after', () => {
  const strike = { dir: 'flank', strength: 4, probe: false, strungOut: true, watchful: false } as const;
  // The same strike is told twice: without intel the direction is held back, with a day of it
  // `flank` becomes the cover beside.
  expect(alarmNews(train({}, { strike })).line).toBe('No fresh intel — read the ground and stand somewhere.');
  expect(alarmNews(train({ intelDays: 1 }, { strike })).line).toBe(
    'Your scouts read them — they come from the cover beside.',
  );
  const met = (more: Partial<CaravanStrikeResult>) => ({ ...strike, coverHeld: 0, ...more }) as CaravanStrikeResult;
  expect(clashNews(met({ band: 'overrun' })).heading).toBe('Overrun — a score of brigands at the treeline');
  // The pattern starts with a space and is tied to the end, so it checks the closing sentence and
  // leaves the opening free. For an overrun, a strung-out column is named as the cause before the
  // empty cover is.
  expect(tellStrike(met({ band: 'overrun' }), first)).toMatch(/ Pushing left the column strung out\.$/);
  expect(tellStrike(met({ band: 'overrun', strungOut: false }), first)).toMatch(/ No one stood where they came\.$/);
  expect(tellStrike(met({ band: 'clean', brokenNow: true }), first)).toMatch(
    / What is left of them scatters for good\.$/,
  );
});

it.each([
  { cargo: 86, slack: 1, bandBroken: true, told: 'The train comes in with 86 of 100 cargo and 1 day in hand.' },
  { cargo: 100, slack: 2, bandBroken: false, told: 'The train comes in with 100 of 100 cargo and 2 days in hand.' },
  { cargo: 40, slack: 0, bandBroken: false, told: 'The train comes in with 40 of 100 cargo, not a day to spare.' },
])('sums up: $told', ({ told, ...end }) => {
  // `told` is taken out first, as it is the expected line and the test's title, not part of the
  // journey's end. The slack decides the wording: 1 is "1 day", 2 is "2 days", 0 is "not a day to
  // spare". A broken band adds a second line.
  const lines = tellJourney({ arrived: true, quality: 1, ...end });
  expect([lines[0], lines.length]).toEqual([told, end.bandBroken ? 2 : 1]);
});
