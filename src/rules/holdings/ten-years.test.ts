/*
 * Plays a farm day by day through the real daily simulation and keeps its own books beside it.
 * Each day passes first, then ripe fields are harvested, empty ones sown, works bought on set days
 * and one portion of rice eaten. Purse, fields and pantry must agree with those tallies at the
 * end. Now and then the state goes through a save and play continues from the loaded copy, so a
 * loss there would also upset the final sums.
 */
import { expect, it } from 'vitest';
import { FARM_CROPS } from '../../data/holdings/crops';
import { HOMESTEAD_TIERS } from '../../data/holdings/homestead-tiers';
import { DAYS_PER_YEAR } from '../base/calendar';
import { withChance } from '../base/rng';
import { simulateDays } from '../days/day-loop';
import { sampleRealm } from '../days/sample-realm';
import { getTrait } from '../people/traits';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import { finishEstateImprovement, startEstateImprovement } from './estate-works';
import { clearField, eatFromPantry, fieldClearCost, harvestRipeFields, sowField } from './farm';
import { buildNextTier } from './land-deeds';

const YEARS = 10;

it('a farm lives for ten years: every mon is accounted for, and no field or harvest is lost', () => {
  let state: GameState = sampleRealm(5);
  state.coin = 100_000;
  state.scene = 'estate';
  state.homestead = { name: 'Mikura', tier: 0, villageId: state.currentVillageId, factionId: 'hojo' };
  let spent = 0;
  let given = 0;
  let eaten = 0;
  let sown = 0;
  let reaped = 0;
  /** What the deed took from the purse. It may never fill it. */
  const paid = (deed: () => unknown): number => {
    // The purse is read from the variable `state` at each call, so this still works after a loaded
    // copy has replaced it.
    const before = state.coin;
    deed();
    expect(state.coin).toBeLessThanOrEqual(before);
    spent += before - state.coin;
    return before - state.coin;
  };
  const start = state.coin;

  for (let day = 1; day <= YEARS * DAYS_PER_YEAR; day++) {
    const before = state.coin;
    const growing = JSON.stringify(state.farm);
    withChance(state, (rng) => simulateDays(state, 1, { rng, catalogue: [], traitLookup: getTrait }));
    // This is the net change of the day, which may also be negative.
    given += state.coin - before;
    // Passing days must not write to the farm; ripeness has to follow from the date alone.
    expect(JSON.stringify(state.farm)).toBe(growing);

    // Counts all occupied plots, ripe or not. With 8 occupied before the harvest and 3 after it, 5
    // were reaped.
    const ripe = state.farm.plots.length - state.farm.plots.filter((plot) => plot === null).length;
    if (harvestRipeFields(state)) reaped += ripe - state.farm.plots.filter((plot) => plot !== null).length;
    if (day % 90 === 0) {
      const { fields } = state.farm;
      // At eight fields there is nothing left to clear, and the attempt must be free.
      expect(paid(() => clearField(state))).toBe(fields < 8 ? fieldClearCost(fields) : 0);
    }
    while (state.farm.plots.includes(null)) {
      const crop = FARM_CROPS[sown % FARM_CROPS.length]!;
      expect(paid(() => sowField(state, crop))).toBe(crop.seedCost);
      sown += 1;
    }
    if (day % DAYS_PER_YEAR === 40) paid(() => buildNextTier(state));
    if (day % DAYS_PER_YEAR === 50) paid(() => startEstateImprovement(state, day < 500 ? 'garden' : 'irrigation'));
    if (day % DAYS_PER_YEAR === 60) finishEstateImprovement(state, 0.9);
    if (eatFromPantry(state, 'rice')) eaten += 1;
    // Whoever comes back on another day finds it as it was.
    if (day % 200 === 0) {
      // The round trip through JSON cuts every shared reference, as a stored save would.
      const kept = JSON.parse(JSON.stringify(state)) as GameState;
      const loaded = normalizeLoadedState(kept)!;
      expect([loaded.farm, loaded.pantry, loaded.life]).toEqual([state.farm, state.pantry, state.life]);
      state = loaded;
    }
  }

  // Harvesting, finishing works and eating run outside both tallies, so this fails if one of them
  // touches the purse.
  expect(state.coin).toBe(start + given - spent);
  expect(state.farm.fields).toBe(8);
  expect(state.homestead!.tier).toBe(HOMESTEAD_TIERS.length);
  expect(state.life!.levels).toEqual({ garden: 3, irrigation: 3 });
  // The sowing loop leaves no plot empty, so what was sown is either reaped or still standing.
  expect(sown).toBe(reaped + state.farm.plots.length);
  const harvested = Object.values(state.life!.deeds!).reduce((sum, portions) => sum + portions, 0);
  const stored = Object.values(state.pantry).reduce((sum, portions) => sum + portions, 0);
  expect(stored).toBe(harvested - eaten);
});
