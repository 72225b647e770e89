/*
 * Runs field assignments and expeditions on a generated world, with the real rule functions and no
 * mocks. Each test starts from the state that beforeEach builds, finds a patron, and then changes
 * the day, the people or the site records by hand to reach its case. Offering, briefing, reporting
 * and lapsing all write to that one state, so the order of calls inside a test is part of what it
 * checks. Work at a wild place is written straight into the site's record.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import type { Npc, NpcRole } from '../records/people';
import type { SiteObjective } from '../records/sites';
import type { FieldAssignment } from '../records/undertakings';
import type { GameState } from '../state';
import { generateWorld } from '../world/generate';
import { questContacts, sitesAwaiting } from './contacts';
import { offerExpeditions } from './expeditions';
import {
  assignmentReportCheck,
  completeFieldAssignment,
  draftFieldAssignment,
  lapseFieldAssignments,
  offerFieldAssignment,
  receiveContactBriefings,
} from './field-assignments';
import { acceptQuest, canCompleteQuest, completeQuest } from './quests';
import { findWildSite, listWildSites } from './site-list';
import { ensureSiteState, syncExpeditionStages } from './site-points';

/**
 * One map serves all the tests by reference, so a change made to it in one test would reach the
 * next.
 */
const { overworld } = generateWorld(7);
let state: GameState;

beforeEach(() => {
  // The position is copied, so moving the head leaves the shared map's spawn point as it was.
  state = { ...sampleRealm(7, 8), overworld, worldPos: { ...overworld.spawn } };
  state.scene = 'village';
});

/**
 * Makes the village of the first match the current one. state.npcs becomes the village's own
 * array, because isPresent looks for the very object there while the lapse rules read the
 * village's list.
 */
function meet(role: NpcRole): Npc {
  for (const village of Object.values(state.villages)) {
    const npc = village.npcs.find((other) => other.role === role && other.alive && other.age >= 18);
    if (!npc) continue;
    state.currentVillageId = village.id;
    state.npcs = village.npcs;
    return npc;
  }
  throw new Error(`no ${role} anywhere`);
}

/**
 * Expeditions keep a stage that has to be synced after the record changes; field assignments count
 * from the record whenever they are asked.
 */
const finish = (siteId: string, ...objectives: SiteObjective[]) => {
  ensureSiteState(state, { id: siteId }).done.push(...objectives);
  syncExpeditionStages(state, { id: siteId });
};

describe('a field assignment', () => {
  test('leads from the patron by somebody who knows the way to the site, and back for the pay', () => {
    const smith = meet('blacksmith');
    const offer = draftFieldAssignment(state, smith, 'blacksmith')!;
    expect(draftFieldAssignment(state, smith, 'blacksmith')).toEqual(offer);
    expect(findWildSite(state, offer.siteId)?.kind).toBe('mine');
    const task = offerFieldAssignment(state, smith, 'blacksmith')!;
    // The patron now has an open task with this head, which blocks another draft.
    expect(draftFieldAssignment(state, smith, 'blacksmith')).toBeNull();

    // All the work is done before the briefing, yet the report is refused, because the stage is
    // checked ahead of the objectives.
    finish(task.siteId, ...task.objectives);
    const contact = state.npcs.find(({ id }) => id === task.contactId)!;
    expect(questContacts(state)).toContain(contact.id);
    expect(assignmentReportCheck(state, task, smith).reason).toBe(
      `Speak with ${task.contactName} before taking the field.`,
    );
    expect(receiveContactBriefings(state, smith)).toEqual([]);
    expect(receiveContactBriefings(state, contact)[0]).toContain(`gives you the route to ${task.siteName}.`);
    expect(questContacts(state)).toContain(smith.id);

    // The due day itself still counts; only the day after it is late.
    state.day = task.due;
    expect(lapseFieldAssignments(state)).toEqual([]);
    const { coin } = state;
    expect(completeFieldAssignment(state, task, smith).ok).toBe(true);
    // A first task pays 260 + 70 × 0 = 260, and one finished task adds 2 to the patron's trust.
    expect([state.coin, state.employerReputation?.[smith.id], task.status]).toEqual([coin + 260, 2, 'done']);
    // With one task finished the next pays 260 + 70 × 1 = 330.
    expect(draftFieldAssignment(state, smith, 'blacksmith')?.reward).toBe(330);
  });

  test('is explained by the patron when nobody else is left who knows the way', () => {
    const smith = meet('blacksmith');
    const task = offerFieldAssignment(state, smith)!;
    state.npcs.find(({ id }) => id === task.contactId)!.alive = false;
    expect(lapseFieldAssignments(state)).toHaveLength(1);
    // The first run made the patron the contact, so the second has nothing left to change or to
    // tell.
    expect([lapseFieldAssignments(state), questContacts(state)]).toEqual([[], [smith.id]]);
    expect(receiveContactBriefings(state, smith)).toHaveLength(1);
  });

  test('of a lord is one at a time, and lapses with its day, its lord or its head', () => {
    const officer = meet('officer');
    const factionId = state.villages[state.currentVillageId]!.lordId;
    expect(draftFieldAssignment(state, officer)).toBeNull();
    state.service = { factionId, rank: 1, favor: 20 };
    const task = offerFieldAssignment(state, officer)!;
    // At rank 1 the pay is 300 + 180 = 480 and the favor 8 + 2 = 10.
    expect(task).toMatchObject({ track: 'service', reward: 480, favor: 10, due: state.day + 35 });
    const lord: Npc = { ...officer, id: 'lord', role: 'lord' };
    state.npcs.push(lord);
    // Another patron of the same lord is refused too, since one open service task blocks the whole
    // track.
    expect(draftFieldAssignment(state, lord)).toBeNull();

    // Each case works on a deep copy, so that all of them start from the same open task and a
    // favor of 20.
    const lapse = (change: Partial<GameState>, own: Partial<FieldAssignment> = {}) => {
      const later = { ...structuredClone(state), ...change };
      Object.assign(later.fieldAssignments![0]!, own);
      return [lapseFieldAssignments(later), later.service.favor];
    };
    const line = `${task.title}: the assignment has lapsed.`;
    expect(lapse({})).toEqual([[], 20]);
    expect(lapse({ day: task.due + 1 })).toEqual([[line], 16]);
    // Leaving the lord's service ends the task without the loss of 4 favor that lateness costs.
    expect(lapse({ service: { factionId: null, rank: 0, favor: 20 } })).toEqual([[line], 20]);
    expect(lapse({}, { ownerId: 'late head' })).toEqual([[], 20]);
  });
});

test.each([{ alive: false }, { grudge: true }])(
  'somebody else of the trade hears the report when the patron is %o',
  (fate) => {
    const merchant = meet('merchant');
    const task = offerFieldAssignment(state, merchant)!;
    // The way is told before the patron is lost, so the lapse has only the change of patron to
    // report.
    receiveContactBriefings(state, state.npcs.find(({ id }) => id === task.contactId)!);
    finish(task.siteId, ...task.objectives);
    Object.assign(merchant, fate);
    expect(lapseFieldAssignments(state)).toEqual([expect.stringContaining(task.giverName)]);
    expect(lapseFieldAssignments(state)).toEqual([]);
    // The task names the successor by now, so the patron is looked up again by its giverId.
    expect(completeFieldAssignment(state, task, state.npcs.find(({ id }) => id === task.giverId)!).ok).toBe(true);
  },
);

test('a lord who has moved away before the way was told tells it himself, where he lives now', () => {
  const lord = meet('lord');
  const home = state.currentVillageId;
  state.service = { factionId: state.villages[home]!.lordId, rank: 1, favor: 20 };
  const task = offerFieldAssignment(state, lord)!;
  const refuge = Object.values(state.villages).find(({ id }) => id !== home)!;
  // With no lord or officer left at home nobody can take over the report, which makes the task
  // follow the lord.
  state.villages[home]!.npcs = state.npcs.filter(({ role }) => role !== 'lord' && role !== 'officer');
  refuge.npcs.push(lord);
  // One line moves the report to the refuge; the other makes the lord the contact, since the old
  // one does not live there.
  expect(lapseFieldAssignments(state)).toHaveLength(2);
  expect(task).toMatchObject({ origin: refuge.id, contactId: lord.id });
});

test('an expedition counts what is done in its order, and sends nobody twice to the same place', () => {
  const monk = meet('monk');
  const offers = offerExpeditions(state, monk);
  expect(offerExpeditions(state, monk)).toEqual(offers);
  expect(offers).toHaveLength(2);
  expect(new Set(offers.map(({ expedition }) => expedition!.siteId)).size).toBe(2);

  monk.bond = 100;
  const quest = offers[0]!;
  acceptQuest(state, quest);
  const { siteId, objectives, templateId } = quest.expedition!;
  expect(sitesAwaiting(state)).toEqual([siteId]);
  // Everything but the first objective is done, so the stage stays at 0. Once the first is added,
  // it jumps over all of them.
  finish(siteId, ...objectives.slice(1));
  expect([quest.stage, canCompleteQuest(state, quest).ok]).toEqual([0, false]);
  finish(siteId, objectives[0]!);
  expect([quest.stage, sitesAwaiting(state)]).toEqual([objectives.length, []]);
  const { coin } = state;
  expect(completeQuest(state, quest).ok).toBe(true);
  const { danger } = findWildSite(state, siteId)!;
  expect(state.coin).toBeGreaterThanOrEqual(coin + 120 + 65 * objectives.length + 30 * danger);

  for (const { expedition } of offerExpeditions(state, monk)) {
    expect(expedition!.siteId).not.toBe(siteId);
    expect(expedition!.templateId).not.toBe(templateId);
  }
  // One thing done at a place is enough to close it to expeditions, so no place is left to offer.
  for (const site of listWildSites(state)) finish(site.id, 'tracks');
  expect(offerExpeditions(state, monk)).toEqual([]);
});
