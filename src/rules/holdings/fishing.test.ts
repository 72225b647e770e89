/*
 * Follows a line from the choice of water through cast, bite and fight to landing, smoking and
 * selling. The helpers place the head at the estate's pond, cast there and run the fight in small
 * frames. Since castLine keeps the line in the state and the fight changes that same object, the
 * tests can step the line directly and then land it through the state.
 */
import { expect, it } from 'vitest';
import { withChance } from '../base/rng';
import type { BaitKind, FishingCast, FishingDepth } from '../records/province';
import type { GameState } from '../state';
import { ESTATE_POND } from '../world/estate';
import { fishTugWave } from './fish';
import { castLine, findFishingSpot, landCatch, sellFish, smokeFish, stepFishFight } from './fishing';
import { ensureLife } from './life-record';
import { sampleEstate } from './sample-estate';

/** At the pond of the estate. */
function atPond(changes: Partial<GameState> = {}): GameState {
  // 100 pixels from the pond's edge, just within the reach of 105.
  const pos = { x: ESTATE_POND.x, y: ESTATE_POND.y - 100 };
  return sampleEstate({ pond: 1, smokehouse: 1 }, { pos, energy: 20, coin: 0, ...changes });
}

const cast = (state: GameState, bait: BaitKind = 'worm', depth: FishingDepth = 1): FishingCast | null =>
  withChance(state, (rng) => castLine(state, bait, depth, 9, rng));

const step = (
  line: FishingCast,
  seconds: number,
  hands: Partial<{ reel: boolean; hook: boolean; rod: number }> = {},
) => {
  // Frames of 0.02 seconds stay under the 0.05 that stepFishFight accepts at most, so the line's
  // clock keeps pace with the seconds asked for.
  for (let left = seconds; left > 0; left -= 0.02) {
    // Unless a rod is given, it leans against any pull above 0.4. A weaker pull needs no lean,
    // since a resting rod counts as steered below 0.65.
    const rod = hands.rod ?? -Math.sign(fishTugWave(line)) * Number(Math.abs(fishTugWave(line)) > 0.4);
    stepFishFight(line, 0.02, hands.reel ?? false, rod, hands.hook);
  }
};

it('finds water where there is some', () => {
  const river = { sites: {}, active: { siteId: 'wild-ise-river', pos: { x: 0, y: 0 } } };
  // The second case stands 106 pixels away, one too far.
  const cases: [Partial<GameState>, string | undefined][] = [
    [{}, 'pond-ise'],
    [{ pos: { x: ESTATE_POND.x, y: ESTATE_POND.y - 106 } }, undefined],
    [{ inside: 'homestead' }, undefined],
    [{ scene: 'exploration', exploration: river }, 'wild-ise-river'],
    [{ scene: 'village' }, undefined],
    [{ scene: 'worldmap' }, undefined],
  ];
  for (const [changes, spot] of cases) expect(findFishingSpot(atPond(changes))?.id).toBe(spot);
  const bank = atPond({ scene: 'village' });
  // A pier counts as water, and the archetype turns it from river to coast.
  Object.assign(bank.villages.ise!, { props: [{ kind: 'pier', ...ESTATE_POND }], archetype: 'fishing-village' });
  expect(findFishingSpot(bank)).toEqual({ id: 'ise', water: 'coast' });
});

it('spends strength and bait once, and goes on where the line was left', () => {
  const state = atPond();
  const line = cast(state)!;
  step(line, 1);
  expect([state.energy, state.life!.bait.worm]).toEqual([18, 5]);
  // Casting again at the same spot returns the very same line.
  expect(cast(state)).toBe(line);

  const chance = state.rngState;
  // The line remembers the pond at Ise, so from another place it can neither be resumed nor
  // replaced.
  state.homestead!.villageId = 'capital';
  state.currentVillageId = 'capital';
  expect(cast(state)).toBeNull();
  // An escaped line no longer blocks a new one, so the next refusals come from the lack of energy
  // and then of worms.
  line.phase = 'escaped';
  expect(cast(Object.assign(state, { energy: 1 }))).toBeNull();
  state.energy = 20;
  state.life!.bait.worm = 0;
  expect(cast(state)).toBeNull();
  // The unchanged rngState shows that refused casts draw no chance.
  expect([state.energy, state.rngState]).toEqual([20, chance]);
});

it('loses the fish to a late hand, a slack line and a broken one, and brings it in with patience', () => {
  const late = cast(atPond())!;
  // Striking before the bite does nothing; the line goes on waiting.
  step(late, late.biteAt - 0.5, { hook: true });
  expect(late.phase).toBe('waiting');
  step(late, 0.6);
  expect(late.phase).toBe('bite');
  // Together with the 0.1 seconds already passed, this outlasts the 1.7 in which the fish can be
  // hooked.
  step(late, 1.8);
  expect(late.phase).toBe('escaped');

  for (const [reel, end] of [
    [true, 1],
    [false, 0],
  ] as const) {
    const line = cast(atPond())!;
    step(line, line.biteAt + 0.1);
    step(line, 0.02, { hook: true });
    // Without reeling, tension falls from 0.4 by 0.23 a second and is below 0.08 after about 1.4
    // seconds. Some 1.8 seconds later the fish is gone, with the tension at 0.
    step(line, 20, { reel, rod: 0 });
    expect([line.phase, line.tension]).toEqual(['escaped', end]);
  }

  const state = atPond();
  const line = cast(state)!;
  step(line, line.biteAt + 0.1);
  step(line, 0.02, { hook: true });
  // Reeling only below 0.6 keeps the tension clear of both danger zones. The limit of 90 seconds
  // ends the loop even if the fish is never caught.
  for (let s = 0; s < 90 && line.phase === 'fight'; s++) step(line, 1, { reel: line.tension < 0.6 });
  expect(line.phase).toBe('caught');
  expect(landCatch(state)).toMatch(/^Landed an? \d+ cm .+ within three days\.$/);
  // The first landing marks the cast as paid, so the same fish cannot be landed twice.
  expect(landCatch(state)).toBe('No catch is ready.');
  expect(state.life!.fish).toMatchObject([{ id: 1, species: line.species, cm: line.cm, quality: 3 }]);
});

it('keeps smoked fish longer, and sells by length and care', () => {
  const state = atPond({ pantry: { salt: 1 } });
  const fish = { species: 'ayu', cm: 24, day: 10 };
  ensureLife(state).fish = [1, 2, 3].map((id) => ({ ...fish, id, quality: id === 2 ? 2 : 3 }));
  expect(sellFish(state, 1)).toBe('Bring your catch to a town store.');
  // Uses up the only measure of salt, so the second fish is refused.
  smokeFish(state, 1);
  expect(smokeFish(state, 2)).toBe('One measure of salt is needed.');
  Object.assign(state, { scene: 'village', inside: 'store', day: 12 });
  // On day 12 the fish is in its last fresh day. Once sold it has left the list, and the second
  // try gets the same answer as a spoiled one.
  expect([sellFish(state, 2), sellFish(state, 2)]).toEqual([
    'Sweetfish sold for 45 mon.',
    'That catch is no longer fresh.',
  ]);
  state.day = 13;
  // On day 13 the unsmoked fish has spoiled while the smoked one still sells. Its quality of 3
  // gives a factor of 1.2 instead of 1, so 54 instead of 45.
  expect([sellFish(state, 3), sellFish(state, 1)]).toEqual([
    'That catch is no longer fresh.',
    'Sweetfish sold for 54 mon.',
  ]);
  expect(state.coin).toBe(99);
});
