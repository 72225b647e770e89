/*
 * Follows members of the shadow network through the counting of contracts, their pay, their heat
 * and their promotion. The first two tests work on a bare record; the others use a practice state
 * and go through beginning and settling, with a killing passing through the duel rules on its way.
 * Heat and finished contracts carry over from step to step within a test, so the expected sums
 * build on one another.
 */
import { expect, it } from 'vitest';
import { SHADOW_CONTRACTS } from '../../data/undertakings/shadow-contracts';
import { createRng } from '../base/rng';
import { duelTerms, settleDuel } from '../combat/duels';
import { practiceShadows } from '../game/practice';
import type { BoutResult } from '../records/duel';
import { availableShadowContracts, completeShadowContract, newShinobiRecord } from './shadow-contracts';
import { beginKilling, beginShadowContract, settleObjectiveContract } from './shadow-network';

const contract = (id: string) => SHADOW_CONTRACTS.find((row) => row.id === id)!;

// The second ledger counts for nothing, and the orders are refused because they ask for a higher
// rank. That leaves ledger and clerk as two, and the signal as the third, which raises the rank to
// 2 and opens the orders.
it('promotes a member of the network with the third contract, and pays no contract twice', () => {
  const record = newShinobiRecord();
  expect(completeShadowContract(record, contract('sh-ledger'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-ledger'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-orders'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-clerk'))).toBeNull();
  expect(record).toMatchObject({ rank: 1, kills: 1, completed: 2, done: ['sh-ledger', 'sh-clerk'] });
  expect(completeShadowContract(record, contract('sh-signal'))).toBe(2);
  expect(availableShadowContracts(record).map(({ id }) => id)).toContain('sh-orders');
  expect(availableShadowContracts(record).map(({ id }) => id)).not.toContain('sh-ledger');
});

// Without a completed field the count starts from the larger of kills and done: 7 against 0, and
// this contract makes 8, enough for rank 3.
it('counts on from the killings of a member who joined before contracts were counted', () => {
  const record = { rank: 2, kills: 7, done: [] };
  expect(completeShadowContract(record, contract('sh-signal'))).toBe(3);
});

it('pays for papers once, keeps a failure on the board, and stays at home when it is too hot', () => {
  const state = practiceShadows();
  const network = state.shinobi!;
  const { coin } = state;
  const ledger = contract('sh-ledger');
  // One below the limit of 80, so a contract may still begin. A fifth of 79 adds 15.8 to the ward
  // of 32.
  network.heat = 79;
  expect(beginShadowContract(state, ledger)!.ward).toBeCloseTo(32 + 15.8);
  expect(settleObjectiveContract(state, ledger, 'failure')).toContain('The operation failed.');
  // The failure adds 24 to 79, which is cut to 100. Nothing is paid and the ledger stays open, but
  // the heat now bars a new beginning.
  expect([network.heat, network.done, state.coin]).toEqual([100, [], coin]);
  expect(beginShadowContract(state, ledger)).toBeNull();

  network.heat = 0;
  expect(settleObjectiveContract(state, ledger, 'mixed')).toBe(
    'The toll-house ledger: operation complete. 450 mon earned.',
  );
  // The contract is already among those done, so neither heat nor coin moves a second time.
  expect(settleObjectiveContract(state, ledger, 'mixed')).toBeNull();
  expect([network.heat, network.done, state.coin]).toEqual([14, ['sh-ledger'], coin + 450]);
});

it('leaves a mark alive who wins, and pays for one who does not', () => {
  const state = practiceShadows();
  const clerk = contract('sh-clerk');
  const fight = (winner: 'player' | 'foe') => {
    // A success finds the mark asleep, which gives the 28 health expected below.
    beginKilling(state, clerk, 'success');
    const terms = duelTerms(state, state.duel!, 0)!;
    expect([terms.foe.health, terms.mode]).toEqual([28, 'steel']);
    const result = { winner, reason: 'yielded', overkill: 1, winnerHurtFrac: 0, loserHurtFrac: 0.4, riposte: false };
    return settleDuel(state, state.duel!, terms, result as BoutResult, createRng(3))!;
  };
  expect(fight('foe').heading).toBe('The mark lives');
  // A lost fight adds 25 heat and leaves the contract open. The won one adds 18, which makes 43.
  expect([state.shinobi!.heat, state.shinobi!.done]).toEqual([25, []]);
  expect(fight('player').heading).toBe('A corrupt toll-clerk is silenced');
  expect([state.shinobi!.heat, state.shinobi!.kills, state.shinobi!.done]).toEqual([43, 4, ['sh-clerk']]);
  // A settled contract opens no new duel, and the one just fought has been cleared away.
  beginKilling(state, clerk, 'success');
  expect(state.duel).toBeUndefined();
});
