/*
 * Follows a plot from purchase through building and renaming to its sale. Each refusal must leave
 * coin and land as they were, and the sums are chosen so that the purse ends at exactly 0, which
 * would expose a wrong price at any step.
 */
import { expect, it } from 'vitest';
import { sampleState } from '../family/sample-house';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { buildNextTier, buyPlot, renameEstate, sellEstate } from './land-deeds';

/**
 * Only these three fields are given; the cast lets them stand for a whole faction.
 */
const lord = { id: 'mori', name: 'House Mori', lordName: 'Lord Mori' } as Faction;

/**
 * Coin and favour sit exactly on the limits, 2400 and 8, so one less of either is refused.
 */
function retainer(changes: Partial<GameState> = {}): GameState {
  const service = { factionId: 'mori', rank: 1, favor: 8 };
  return sampleState({ coin: 2400, homestead: null, service, ...changes });
}

// Each case breaks a single condition. The last shows that even a favour of 20 counts for nothing
// when it was earned with another lord.
it('sells a plot to whoever has the favour and the money, and to nobody else', () => {
  const refused: [changes: Partial<GameState>, why: string][] = [
    [{ coin: 2399 }, 'The plot costs 2,400 文 — you cannot cover it.'],
    [
      { service: { factionId: 'mori', rank: 1, favor: 7 } },
      'Lord Mori grants land only to a proven retainer (favor 8+ in his service).',
    ],
    [
      { service: { factionId: 'date', rank: 1, favor: 20 } },
      'Lord Mori grants land only to a proven retainer (favor 8+ in his service).',
    ],
  ];
  for (const [changes, why] of refused) {
    const state = retainer(changes);
    expect(buyPlot(state, lord)).toEqual({ journal: null, outcome: why });
    expect([state.homestead, state.coin]).toEqual([null, changes.coin ?? 2400]);
  }

  const state = retainer();
  buyPlot(state, lord);
  expect([state.coin, state.service.favor, state.homestead?.tier]).toEqual([0, 0, 0]);
  state.coin = 5000;
  // Favour is 0 by now and would be refused too, but the check for an existing plot comes first
  // and decides the answer.
  expect(buyPlot(state, lord).outcome).toBe('You already hold a plot — a house has one seat.');
});

it('builds step by step, and pays back a little more than half of it', () => {
  const state = retainer({ coin: 2400 + 3000 + 6500 + 15000 });
  buyPlot(state, lord);
  // The copy is shallow and shares its homestead with `state`, so a wrongly allowed step would
  // raise the tier here as well.
  expect(buildNextTier({ ...state, scene: 'battlefield' })).toBeNull();
  expect([buildNextTier(state), buildNextTier(state), buildNextTier(state)].map((deed) => deed?.built.days)).toEqual([
    18, 26, 40,
  ]);
  expect(buildNextTier(state)).toBeNull();
  expect(state.coin).toBe(0);

  expect(renameEstate(state, '   ')).toBeNull();
  // Spaces are trimmed before the cut; otherwise the two leading ones would use up part of the 40
  // characters.
  renameEstate(state, `  ${'x'.repeat(50)}`);
  expect(state.homestead!.name).toBe('x'.repeat(40));

  // Holds just the fields that a sale clears. The line is dropped because its spot begins with
  // `pond-`.
  state.life = { levels: { pond: 1 }, project: { kind: 'garden', due: 9 }, cast: { spot: 'pond-a' } } as never;
  sellEstate(state);
  // Plot and steps cost 26,900 together, and 55% of that is 14,795.
  expect([state.coin, state.homestead, state.life]).toEqual([14795, null, { levels: {} }]);
});
