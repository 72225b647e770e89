/*
 * These tests follow commissions from the offer to their end: reported and paid, lapsed, broken
 * with the oath, or cleared for an heir. Most start from charged, which searches sample provinces
 * for one whose season offers the wanted kind and accepts it there. They then move the head, the
 * day or the hunt by writing to the state directly, and call the rules in the order the game
 * needs: work, then the daily tick where a hunt is concerned, then the report at the patron's
 * seat.
 */
import { describe, expect, it } from 'vitest';
import { SERVICE_RANKS } from '../../data/lords/service';
import { withChance } from '../base/rng';
import { sampleProvince } from '../days/sample-province';
import { transferSettlement } from '../province/territory';
import type { Commission } from '../records/undertakings';
import type { GameState } from '../state';
import { clearCommissions, commissionTick } from './commission-ledger';
import { previewCommission, requestCommission } from './commission-offers';
import {
  canCollectDebt,
  canReportCommission,
  deliverDispatches,
  reportCommission,
  resolveDebtCollection,
} from './commission-work';
import { canCompleteQuest, completeQuest, foeQuestInVillage } from './quests';

/**
 * Where lord-1 rules in the sample province at the start; his commissions are given out and
 * reported here.
 */
const SEAT = 'v6';

/** A sworn sword of the second house, in its hall, with a charge of that kind. */
function charged(kind: Commission['kind'], track: Commission['track'] = 'service') {
  // There is no upper limit: the search ends only when a seed offers the kind asked for. A change
  // to the chances or to the seeded key may lead to another seed, so tests should read names and
  // sums from the commission instead of fixing them.
  for (let seed = 1; ; seed++) {
    const state = sampleProvince(seed, 18);
    if (track === 'service') state.service = { factionId: 'lord-1', rank: 0, favor: 0 };
    else state.court = { rank: 1, favor: 40 };
    state.currentVillageId = track === 'service' ? SEAT : 'v0';
    const preview = previewCommission(state, track);
    if (preview?.kind !== kind) continue;
    const answer = ask(state, track);
    const commission = state.commissions[0]!;
    // What was previewed must be what is given, though the two calls roll separately.
    expect(answer).toMatchObject({ ok: true, note: expect.stringContaining(preview.task) });
    // The day of the deadline equals the length of the term because the sample starts on day 0.
    expect(commission).toMatchObject({ title: preview.title, dueDay: preview.dueDays });
    return { state, commission };
  }
}

const ask = (state: GameState, track: Commission['track'] = 'service') =>
  withChance(state, (rng) => requestCommission(state, track, rng));

describe('a commission', () => {
  it('is against another band when the chief of this one has been taken', () => {
    const { state } = charged('clear-bandits');
    const hunt = state.quests[0]!;
    // Emptying the list also forgets that the season's task was given, so the same seeded offer
    // comes up again. Only the quest left behind keeps its chief from being named, and removing it
    // brings him back.
    state.commissions = [];
    expect(previewCommission(state, 'service')!.task).not.toContain(hunt.foeName);
    state.quests = [];
    expect(previewCommission(state, 'service')!.task).toContain(hunt.foeName);
  });

  it.each(['service', 'court'] as const)('carries a letter for the %s and is paid once', (track) => {
    const { state, commission } = charged('deliver-dispatch', track);
    expect(ask(state, track).reason).toBe('You already carry a commission on that ledger.');
    const seat = state.currentVillageId;
    state.currentVillageId = commission.targetVillageId;
    expect(deliverDispatches(state, commission.targetVillageId)).toHaveLength(1);
    expect(deliverDispatches(state, commission.targetVillageId)).toEqual([]);
    // The letter is delivered, but the head still stands at the target and not at the seat.
    expect(canReportCommission(state, commission).reason).toContain('Report to');
    state.currentVillageId = seat;
    const { coin } = state;
    reportCommission(state, commission);
    expect(reportCommission(state, commission)).toEqual(['Already settled.']);
    expect(state.coin - coin).toBe(commission.rewardMon);
    // A dispatch brings 10 favor: 0 becomes 10 with the lord, and the 40 that charged sets at
    // court become 50.
    expect(state[track].favor).toBe(track === 'service' ? 10 : 50);
    // However fast it was done, the season has no second one.
    expect(previewCommission(state, track)).toBeNull();
    expect(ask(state, track).reason).toBe('Nothing is on offer this season.');
  });

  it('collects a debt where the debtor lives, and can fail at it', () => {
    const { state, commission } = charged('collect-debt');
    expect(canCollectDebt(state, commission).reason).toContain(commission.debtorName);
    state.currentVillageId = commission.targetVillageId;
    // A disaster leaves the commission active, which is what allows the second attempt below.
    expect(resolveDebtCollection(state, commission, 'disaster').done).toBe(false);
    expect(state.crime.standing['lord-1']).toBe(-1);
    expect(canCollectDebt(state, commission).ok).toBe(true);
    const { coin } = state;
    expect(resolveDebtCollection(state, commission, 'mixed').done).toBe(true);
    // The purse is unchanged after collecting, since the sum belongs to the patron; the head's
    // share comes with the report.
    expect([state.coin, commission.status]).toEqual([coin, 'ready']);
    expect(canCollectDebt(state, commission).reason).toBe('The sum is already in hand.');
  });

  it('hunts bandits: first the hunt is reported, then the charge', () => {
    const { state, commission } = charged('clear-bandits');
    const hunt = state.quests.find(({ id }) => id === commission.questId)!;
    expect(canCompleteQuest(state, hunt).ok).toBe(false);
    // Puts the hunt on the last of its three steps with the chief beaten, without playing out the
    // journey and the fight.
    Object.assign(hunt, { stage: 2, foeHealth: 0 });
    expect(completeQuest(state, hunt)).toMatchObject({ ok: true });
    // The finished quest does not touch the commission. It becomes ready only when the tick finds
    // the quest done.
    expect(canReportCommission(state, commission).ok).toBe(false);
    expect(commissionTick(state).notes[0]).toContain('the work is done');
    expect(canReportCommission(state, commission).ok).toBe(true);
  });

  it('is told to the patron where he rules from, not to whoever has taken his seat', () => {
    const { state, commission } = charged('clear-bandits');
    const hunt = state.quests.find(({ id }) => id === commission.questId)!;
    Object.assign(hunt, { stage: 2, foeHealth: 0 });
    // The head still stands in the old seat, which now belongs to lord-0. The tick moves the
    // hunt's place of report to the seat lord-1 has left to him, so completing it here must fail.
    transferSettlement(state, SEAT, 'lord-0');
    commissionTick(state);
    expect(completeQuest(state, hunt).ok).toBe(false);
    state.currentVillageId = state.factions.find(({ id }) => id === commission.factionId)!.seatId;
    expect(completeQuest(state, hunt).ok).toBe(true);
  });

  it('has begun where it is given out in the very place to which it leads', () => {
    for (const kind of ['clear-bandits', 'deliver-dispatch'] as const) {
      const { state, commission } = charged(kind);
      // Clears the first charge and asks again from its target. The seed and season are the same,
      // so the same place is drawn, and the work has to begin without any arrival.
      Object.assign(state, { commissions: [], quests: [], currentVillageId: commission.targetVillageId });
      expect(ask(state).ok).toBe(true);
      if (kind === 'deliver-dispatch') expect(state.commissions[0]!.status).toBe('ready');
      else expect(foeQuestInVillage(state)).toBe(state.quests[0]);
    }
  });

  it('reminds once, lapses the day after, and can cost a rank', () => {
    const { state, commission } = charged('clear-bandits');
    // The favor is exactly what rank 2 requires, so the penalty of 12 for a hunt is enough to cost
    // the rank.
    state.service = { factionId: 'lord-1', rank: 2, favor: SERVICE_RANKS[2]!.favor };
    state.day = commission.dueDay - 5;
    expect(commissionTick(state).notes).toHaveLength(1);
    // On the due day itself no days are left, which is neither the reminder at five nor past due;
    // the commission lapses at −1.
    state.day = commission.dueDay;
    expect(commissionTick(state)).toEqual({ notes: [], notices: [] });
    state.day += 1;
    const { notes, notices } = commissionTick(state);
    expect(notices).toEqual(notes);
    expect(notes[0]).toContain(`reduces you to ${SERVICE_RANKS[1]!.name}`);
    expect([commission.status, state.quests, state.service.rank]).toEqual(['forfeited', [], 1]);
    // A forfeited commission is no longer open, so the next tick does not punish it again.
    expect(commissionTick(state).notes).toEqual([]);
  });

  it('dies with the oath, and binds no heir', () => {
    const broken = charged('deliver-dispatch').state;
    // The term has not run out here; the missing oath alone ends the commission.
    broken.service = { factionId: null, rank: 0, favor: 0 };
    expect(commissionTick(broken).notes[0]).toContain('dies with your oath');

    const { state } = charged('clear-bandits');
    clearCommissions(state);
    expect([state.commissions, state.quests]).toEqual([[], []]);
  });
});
