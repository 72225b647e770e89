/*
 * Listens to what a lord says while the state around him changes. The helper hands out a realm
 * together with two closures over it, one that asks for his words and one that swears the oath, so
 * whatever a test does to the state shows in the next answer. Most checks compare answers with
 * each other and not with fixed texts, which leaves the wording free to change as long as the
 * situations stay distinct.
 */
import { expect, test } from 'vitest';
import { SERVICE_DUTIES } from '../../data/lords/service';
import { withChance } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import { makeKnown } from '../family/remembered';
import { frontierTargets } from '../province/armies';
import { launchCampaign } from '../province/campaigns';
import { setFactionRelation } from '../province/relations';
import type { GameState } from '../state';
import { previewCommission, requestCommission } from '../undertakings/commission-offers';
import { reportCommission } from '../undertakings/commission-work';
import { settleDuty } from './duties';
import { lordsWords } from './lords-words';
import { swearOath } from './service';

/** In the hall of a lord, and known well enough to kneel. */
function inHall(): { state: GameState; hear: () => string; swear: () => void } {
  const state = sampleRealm(1);
  const lord = state.factions[0]!;
  // This is the person's own record and not a copy, so raising it here changes both the head and
  // the skills handed to swearOath.
  const skills = state.person.baseStats;
  Object.assign(skills, { politics: 90, kenjutsu: 90 });
  // Well above the renown of 8 that an oath asks for.
  state.person.renown = 50;
  return { state, hear: () => lordsWords(state, lord), swear: () => void swearOath(state, lord.id, skills) };
}

test('a lord speaks to a stranger, to a sworn sword, and of the duty that was done last, for a while', () => {
  const { state, hear, swear } = inHall();
  const heard = [hear()];
  swear();
  heard.push(hear());
  for (const duty of SERVICE_DUTIES) {
    for (const tier of ['success', 'failure'] as const) {
      state.day += duty.days;
      withChance(state, (rng) => settleDuty(state, duty, tier, { mayHarm: false, rng }));
      heard.push(hear());
    }
  }
  expect(new Set(heard).size).toBe(2 + 2 * SERVICE_DUTIES.length);
  const last = heard.at(-1);
  state.day += 100;
  expect(hear()).not.toBe(last);
});

test('a commission is offered, asked after, and remembered once it has been reported', () => {
  const { state, hear, swear } = inHall();
  swear();
  // A fresh deed is spoken of before any commission, so the list is emptied to let the commission
  // be heard.
  state.deeds = [];
  // An offer may not be open on the first day; the calendar moves on in steps of 30 days until
  // there is one.
  while (!previewCommission(state, 'service')) state.day += 30;
  const heard = [hear()];
  withChance(state, (rng) => requestCommission(state, 'service', rng));
  const charge = state.commissions.at(-1)!;
  heard.push(hear());
  // The eve of the due day falls within the last days in which the lord presses for the work.
  state.day = charge.dueDay - 1;
  heard.push(hear());
  // The work is marked as finished by hand, so the test does not have to carry it out.
  Object.assign(charge, { fulfilled: true, status: 'ready' });
  heard.push(hear());
  // The head is put at the seat of his lord before he reports.
  Object.assign(state, { scene: 'village', currentVillageId: state.factions[0]!.seatId });
  reportCommission(state, charge);
  heard.push(hear());
  // Offered, carried, pressing, finished and remembered: a set drops repeats, so five entries mean
  // that no two answers were alike.
  expect(new Set(heard).size).toBe(5);
  // The deed bears the kind of the commission as its name, and that name is the key under which
  // the lord's words on the work are found.
  expect(state.deeds.at(-1)).toMatchObject({ kind: 'duty', name: charge.kind });
});

test('a banner on the road comes before everything else', () => {
  const { state, hear, swear } = inHall();
  swear();
  // A fresh deed would otherwise be the first thing on the lord's mind, so this shows that war
  // outranks even that.
  makeKnown(state, 'rank', 'Kachi');
  const before = hear();
  const liege = state.factions[0]!;
  // The attacker has to be a house that can reach the liege's seat from its own frontier.
  const rival = state.factions.find(({ id }) => id !== liege.id && frontierTargets(state, id).includes(liege.seatId))!;
  setFactionRelation(state, rival.id, liege.id, 'war', 'Test.');
  // Makes sure that the campaign has really set out; without it the next check would not be about
  // war.
  expect(launchCampaign(state, rival.id, liege.seatId)).toBeDefined();
  expect(hear()).not.toBe(before);
});
