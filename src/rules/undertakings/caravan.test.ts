/*
 * Checks the caravan rules from the building of the route to the final score. Most cases start
 * from `train`, a fixed mid-journey state, and feed `draws`, a scripted generator, so that each
 * outcome follows from known numbers. A script that is too short throws, which also pins down how
 * many draws a rule takes and in what order. Route building and the closing play-through use
 * seeded generators instead and check what must hold whatever is drawn.
 */
import { describe, expect, it } from 'vitest';
import { CARAVAN_COVERS, type CaravanOrder, type CaravanRole } from '../../data/undertakings/caravan';
import type { CaravanGroundId } from '../../data/undertakings/caravan-road';
import { createRng, type Rng } from '../base/rng';
import {
  buildCaravanRoute,
  type CaravanBand,
  type CaravanState,
  type CaravanStrike,
  caravanDayOrders,
  caravanGroundOptions,
  caravanScoutedDirection,
  caravanSummary,
  chooseCaravanGround,
  createCaravan,
  giveCaravanOrder,
  resolveCaravanStrike,
} from './caravan';

/**
 * `band` is taken out and made partial so that a case can change one field of it, such as `bold`,
 * without spelling out the rest.
 */
interface Change extends Partial<Omit<CaravanState, 'band'>> {
  band?: Partial<CaravanBand>;
}

/** On the second of four days, on the open highway unless told otherwise. */
function train({ band, ...changes }: Change = {}): CaravanState {
  // Even skill and difficulty make the skill edge 0, so the chances in the cases below are the
  // base ones. The band starts with strength 3 and boldness 2, the train with slack 2 and vigor 4.
  const state = createCaravan('guard', { skill: 50, difficulty: 50, days: 4 });
  state.stages = (['road', 'road', 'road', 'road'] as const).map((ground) => ({ options: [ground] }));
  // The band is merged last and on its own; spreading it with the other changes would replace the
  // whole object.
  return { ...state, stage: 1, terrain: 'road', ...changes, band: { ...state.band, ...band } };
}

/** Draws that are written down, then none that matter: a draw too many is told. */
function draws(luck: number[]): Rng {
  // Takes numbers off the caller's own array, so a case can look at `luck` afterwards to see
  // whether all of it was used.
  const next = () => {
    const drawn = luck.shift();
    if (drawn === undefined) throw new Error('one draw too many');
    return drawn;
  };
  const int = (lo: number, hi: number) => lo + Math.floor(next() * (hi - lo + 1));
  // The overrides come after the spread, so `int`, `pick` and `chance` each use up exactly one
  // scripted number.
  return { ...createRng(1), next, int, pick: (list) => list[int(0, list.length - 1)]!, chance: (p) => next() < p };
}

it.each([
  { days: 1, stages: 4 },
  { days: 5, stages: 4 },
  { days: 6, stages: 5 },
  { days: 7, stages: 5 },
  { days: 8, stages: 6 },
  { days: 20, stages: 6 },
])('a road of $days days has $stages stages and one post-station', ({ days, stages }) => {
  for (let seed = 0; seed < 60; seed++) {
    const state = createCaravan('guard', { skill: 40, difficulty: 40, days });
    buildCaravanRoute(state, createRng(seed));
    const offered = state.stages.map(({ options }) => options);
    expect(offered).toHaveLength(stages);
    expect([offered[0], offered.at(-1)]).toEqual([['road'], ['road']]);
    // The post-station replaces one of two ways, so even on its day the two must still differ.
    for (const ways of offered.slice(1, -1)) expect(new Set(ways).size).toBe(2);
    expect(offered.flat().filter((ground) => ground === 'waystation')).toHaveLength(1);
  }
});

// 45 and 46 lie on either side of a rounding step: 5/12 rounds to 0 and leaves 2, while 6/12
// rounds to 1 and gives 3. The first and last rows meet the limits of 2 and 6.
it.each([
  [30, 2],
  [45, 2],
  [46, 3],
  [56, 3],
  [62, 4],
  [82, 6],
  [200, 6],
])('a road as hard as %i is haunted by a band of %i', (difficulty, strength) => {
  expect(createCaravan('command', { skill: 40, difficulty, days: 4 }).band.strength).toBe(strength);
});

it.each([
  { state: {}, refused: { sortie: 'They keep too far off to find their fires' } },
  { state: { slack: 0 }, refused: { camp: 'No days in hand to spend' } },
  {
    state: { vigor: 1, band: { bold: 5 } },
    refused: { push: 'The men are too worn to push', sortie: 'The men are too worn for a night raid' },
  },
  {
    state: { vigor: 0, band: { broken: true, bold: 0 } },
    refused: {
      push: 'The men are too worn to push',
      scout: 'No one fit to ride out',
      sortie: 'The band is already scattered',
    },
  },
])('refuses what cannot be done with $state', ({ state, refused }) => {
  // At the default boldness of 2 a sortie is refused in each case; a case that expects another
  // reason overrides this one by being spread later.
  const known = Object.entries({ sortie: 'They keep too far off to find their fires', ...refused });
  const why = caravanDayOrders(train(state)).filter(({ ok }) => !ok);
  expect(why.map(({ id, why }) => [id, why]).sort()).toEqual(known.sort());
});

describe('a day', () => {
  // Makes `int(0, 1)` give 1, the larger daily growth of boldness.
  const high = 0.999;
  // The numbers in `luck` are used in this order: growth, the chance of a probe, the direction.
  // With boldness 7 the chance is 0.15 × 3 = 0.45, so 0.44 brings a probe and 0.46 does not. At 8
  // or more the chance is not drawn, and a broken band draws nothing.
  it.each<{ order: CaravanOrder; ground: CaravanGroundId; change: Change; luck: number[]; after: object }>([
    { order: 'march', ground: 'road', change: {}, luck: [high], after: { bold: 3, vigor: 4, slack: 2, strike: false } },
    { order: 'push', ground: 'pass', change: {}, luck: [0], after: { bold: 4, vigor: 2, slack: 4, strike: false } },
    { order: 'camp', ground: 'road', change: { vigor: 5 }, luck: [0], after: { bold: 4, vigor: 6, slack: 1 } },
    { order: 'camp', ground: 'waystation', change: { vigor: 1 }, luck: [0], after: { bold: 1, vigor: 4 } },
    { order: 'scout', ground: 'ford', change: { band: { bold: 0 } }, luck: [0], after: { bold: 3, vigor: 2 } },
    // Growth is capped before the watchful march takes two off.
    {
      order: 'march',
      ground: 'forest',
      change: { band: { bold: 9 } },
      luck: [high, 0],
      after: { bold: 8, strike: true, probe: false },
    },
    {
      order: 'march',
      ground: 'road',
      change: { band: { bold: 6 } },
      luck: [high, 0.44, 0],
      after: { bold: 7, strike: true, probe: true },
    },
    {
      order: 'march',
      ground: 'road',
      change: { band: { bold: 6 } },
      luck: [high, 0.46],
      after: { bold: 7, strike: false },
    },
    { order: 'scout', ground: 'waystation', change: { band: { bold: 10 } }, luck: [high], after: { strike: false } },
    { order: 'push', ground: 'forest', change: { band: { broken: true, bold: 0 } }, luck: [], after: { bold: 0 } },
  ])('of $order on the $ground with $change', ({ order, ground, change, luck, after }) => {
    const state = train({ ...change, terrain: ground });
    expect(giveCaravanOrder(state, order, draws(luck))).toMatchObject(after);
    // A leftover number would mean that a draw the case counts on did not happen.
    expect(luck).toEqual([]);
    // An open strike holds the day; the stage moves on once the strike is resolved.
    expect(state.stage).toBe(state.strike ? 1 : 2);
  });

  it('ends the scouts’ knowledge after the next one', () => {
    const state = train({ terrain: 'forest', band: { bold: 9 } });
    giveCaravanOrder(state, 'scout', draws([0, 0]));
    expect(caravanScoutedDirection(state)).toBe('van');
    resolveCaravanStrike(state, 'range', draws([0.5, 0]));
    for (const isKnown of [true, false]) {
      // Restores the band before each day so that a full strike is certain again, whatever the
      // last one did to it. `intelDays` is left alone, since its running down is what the loop
      // observes.
      state.band = { ...state.band, bold: 10, broken: false, strength: 3 };
      chooseCaravanGround(state, 'road');
      giveCaravanOrder(state, 'march', draws([0, 0]));
      expect(caravanScoutedDirection(state) !== null).toBe(isKnown);
      // Holds more numbers than a strike can use; here just the passing of the day matters.
      resolveCaravanStrike(state, 'van', draws([0, 0, 0]));
    }
  });
});

// The first number picks the outcome, the second the bales. 0.999 would bring back 12, but at
// cargo 95 there is room for 5. At full cargo no second number is given, which shows that none is
// drawn.
it.each([
  // At even skill with rested men, 38 in a hundred raids are a rout, and 32 more cost the band blood.
  { luck: [0.37, 0], cargo: 80, after: { result: 'rout', recovered: 6, brokenNow: false }, band: [2, 1] },
  { luck: [0.37, 0.999], cargo: 95, after: { result: 'rout', recovered: 5 }, band: [2, 1] },
  { luck: [0.37], cargo: 100, after: { result: 'rout', recovered: 0 }, band: [2, 1] },
  { luck: [0.39], cargo: 80, after: { result: 'bloodied', recovered: 0 }, band: [3, 2] },
  { luck: [0.71], cargo: 80, after: { result: 'repulsed', recovered: 0 }, band: [4, 7] },
])('a raid on $luck: $after.result', ({ luck, cargo, after, band }) => {
  const state = train({ cargo, band: { strength: 4, bold: 5 } });
  const { sortie, strike, vigor } = giveCaravanOrder(state, 'sortie', draws(luck));
  expect(sortie).toMatchObject(after);
  expect([state.band.strength, state.band.bold]).toEqual(band);
  // A raid costs 2 of the 4 vigor and a repulse 1 more. No strike follows on the same day, even
  // though a repulse leaves the band at boldness 7.
  expect([strike, vigor]).toEqual([false, after.result === 'repulsed' ? 1 : 2]);
});

describe('a strike', () => {
  // In the cases below luck under 0.22 adds one, from there to under 0.44 takes one off, and
  // anything higher changes nothing. A second number sets the cargo lost, so a clean result needs
  // just one.
  const strike: CaravanStrike = { dir: 'van', strength: 3, probe: false, strungOut: false, watchful: false };
  // Two men where they come and rested hands make 3 against 3; luck moves it by one.
  it.each([
    { held: 'van', luck: [0.1], how: {}, after: { band: 'clean', cargo: 100, bold: 2 }, left: 2 },
    { held: 'van', luck: [0.9, 0], how: {}, after: { band: 'driven', cargo: 97, bold: 3 }, left: 2 },
    { held: 'van', luck: [0.3, 0], how: {}, after: { band: 'scrap', cargo: 90, bold: 5 }, left: 3 },
    { held: 'van', luck: [0.9], how: { watchful: true }, after: { band: 'clean' }, left: 2 },
    { held: 'van', luck: [0.9, 0.999], how: { strungOut: true }, after: { band: 'scrap', cargo: 84 }, left: 3 },
    {
      held: 'rear',
      luck: [0.9, 0],
      how: {},
      after: { band: 'overrun', cargo: 82, slack: 1, bold: 1 },
      left: 4,
    },
  ])('met at the $held with luck $luck: $after', ({ held, luck, how, after, left }) => {
    const state = train({ strike: { ...strike, ...how }, band: { strength: 3, bold: 9 } });
    expect(resolveCaravanStrike(state, held, draws(luck))).toMatchObject({ ...after, status: 'ongoing' });
    expect(state).toMatchObject({ strike: null, stage: 2, terrain: null, band: { strength: left } });
  });

  it('scatters the last of a band for good', () => {
    // The strike is weaker than the band, as a probe is. Losing one man leaves a strength of 1,
    // which counts as spent, so boldness ends at 0 and not at the 2 of a clean result.
    const state = train({ strike: { ...strike, strength: 1 }, band: { strength: 2, bold: 9 } });
    expect(resolveCaravanStrike(state, 'van', draws([0.9]))).toMatchObject({ band: 'clean', brokenNow: true, bold: 0 });
  });

  it('may take the last bale, and ends the journey there', () => {
    const state = train({ strike, cargo: 15, band: { strength: 3, bold: 9 } });
    // The overrun would take 18, but 15 are left, so the change reported is what was really lost.
    // The stage stays at 1 because a lost train does not move on.
    const { cargoDelta, status } = resolveCaravanStrike(state, 'rear', draws([0.9, 0]));
    expect([cargoDelta, status, state.stage]).toEqual([-15, 'lost', 1]);
    expect(caravanSummary(state)).toMatchObject({ arrived: false, quality: 0.05 });
  });
});

// Full cargo is worth 0.65, full slack 0.2 and a broken band 0.15. The last row is 0.65 × 0.4 =
// 0.26.
it.each([
  { cargo: 100, slack: 4, broken: true, quality: 1 },
  { cargo: 100, slack: 2, broken: false, quality: 0.75 },
  { cargo: 40, slack: 0, broken: false, quality: 0.26 },
])('arriving with $cargo and $slack days in hand is worth $quality', ({ quality, broken, ...brought }) => {
  const summary = caravanSummary(train({ ...brought, status: 'arrived', band: { broken } }));
  expect(summary.quality).toBeCloseTo(quality);
});

it('comes to an end for whoever orders anything', () => {
  const ends = new Set<string>();
  for (let seed = 0; seed < 400; seed++) {
    const rng = createRng(seed);
    const role: CaravanRole = seed % 2 ? 'guard' : 'command';
    const state = createCaravan(role, { skill: 20, difficulty: 80, days: 4 + (seed % 5) });
    // Every third seed starts with 20 cargo, which one overrun of 18 to 26 can wipe out, so that
    // losses turn up among the endings.
    state.cargo = seed % 3 ? 100 : 20;
    buildCaravanRoute(state, rng);
    while (state.status === 'ongoing') {
      chooseCaravanGround(state, rng.pick(caravanGroundOptions(state)));
      // `march` is never refused, so there is an order to pick on every day.
      giveCaravanOrder(state, rng.pick(caravanDayOrders(state).filter(({ ok }) => ok)).id, rng);
      if (state.strike) resolveCaravanStrike(state, rng.pick(CARAVAN_COVERS[role]).id, rng);
      const { band, cargo, slack, vigor } = state;
      // Checked after every round, since the orders subtract without a floor of their own and rely
      // on the refusals to keep these values from going negative.
      expect(Math.min(band.bold, band.strength, cargo, slack, vigor)).toBeGreaterThanOrEqual(0);
      expect([band.bold <= 10, band.strength <= 6, cargo <= 100, slack <= 4, vigor <= 6]).not.toContain(false);
    }
    ends.add(state.status);
  }
  // Both endings must occur, otherwise the loop would have left one of them untried.
  expect([...ends].sort()).toEqual(['arrived', 'lost']);
});
