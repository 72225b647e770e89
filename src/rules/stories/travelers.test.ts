/*
 * Walks guests and the vow through whole stays on a real state, with days passed one by one
 * through the daily tick. Every test gets its own copy of a world made once, so what it pushes
 * into lists or sets on people does not reach the next. The order of calls matters: a tick has to
 * bring a guest before there is anybody to talk to, and the head has to go to the guest's village
 * before a vow can begin.
 */
import { beforeEach, expect, it } from 'vitest';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { canSwearRetainer } from '../family/retainers';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { ensureSiteState } from '../undertakings/site-points';
import { storyOffers } from './offers';
import { storyContacts } from './rooms';
import { beginTale, goTo, sampleTeller } from './sample-telling';
import { taleById } from './tales';
import { inviteTravelerHome, tickTravelerVisits } from './travelers';
import { advanceWandererVow, startWandererVow, vowSite } from './wanderer-vow';

const fresh = sampleTeller(3);
let state: GameState;

beforeEach(() => {
  // The overworld is left out of the deep copy and shared by all tests, so nothing here may change
  // it.
  state = { ...structuredClone({ ...fresh, overworld: null }), overworld: fresh.overworld } as unknown as GameState;
  // Residents are moved by changing a village's list in place, so the current list has to be the
  // very same array as the village's, not an equal one.
  state.npcs = state.villages[state.currentVillageId]!.npcs;
});

/**
 * Ticks after each single day, since a tick looks only at the day it is called on; a jump of
 * several days could pass over an arrival. The notes of all days come back as one list.
 */
const live = (days: number): string[] =>
  Array.from({ length: days }, () => {
    state.day += 1;
    return tickTravelerVisits(state);
  }).flat();

/**
 * New visits are pushed at the end, so the last one is the latest guest.
 */
const guestNow = (): Npc | undefined => findNpcAnywhere(state, state.travelers?.visits.at(-1)?.npcId ?? '');

it('somebody comes with every season and leaves after nine days, unless the head has begun something with them', () => {
  const [first] = tickTravelerVisits(state);
  const veteran = guestNow()!;
  expect(first).toMatch(new RegExp(`^${veteran.name}, a traveler, is staying at the inn in .* for nine days.$`));
  expect([veteran.role, veteran.age >= 24]).toEqual(['talvo', true]);
  expect(live(8)).toEqual([]);
  expect(guestNow()).toBe(veteran);
  // The stay ends on the day that equals its limit: eight days on, the guest is still there; on
  // the ninth they are removed, having been created for this visit.
  live(1);
  expect(findNpcAnywhere(state, veteran.id)).toBeUndefined();
  // One guest is looked for in each season: 8 + 1 + 20 days bring nobody else, and the thirtieth
  // opens the next period.
  expect(live(20)).toEqual([]);
  expect(live(1)).toHaveLength(1);

  const physician = guestNow()!;
  goTo(state, state.travelers!.visits[0]!.destination);
  expect(storyOffers(state, physician).some(({ taleId }) => taleId?.startsWith('traveler'))).toBe(true);
  // The quest alone has to hold the guest: after 15 days the nine are long over. Once it is
  // deleted, the affair takes its place as the reason to stay.
  state.wandererQuest = {
    status: 'active',
    giverId: physician.id,
    ownerId: state.person.id,
  } as GameState['wandererQuest'];
  live(15);
  expect(findNpcAnywhere(state, physician.id)).toBe(physician);
  delete state.wandererQuest;
  state.affair = { npcId: physician.id, conceivedDay: state.day };
  live(1);
  expect(findNpcAnywhere(state, physician.id), 'a child of the head’s is on its way').toBe(physician);
  state.affair = null;
  live(1);
  expect(findNpcAnywhere(state, physician.id)).toBeUndefined();
});

it('carriers of a rare line take to the road, and find their own bed again', () => {
  const carrier = state.npcs.find(({ age, spouseId, alive }) => alive && age >= 18 && age < 50 && !spouseId)!;
  // Read before the tick, which overwrites both with those of the inn.
  const { homeId, schedule } = carrier;
  state.rareBlood.carriers[carrier.id] = { line: Object.keys(BLOOD_LINES)[0] as never, purity: 60 };
  const list = state.npcs;
  tickTravelerVisits(state);
  expect([guestNow(), carrier.homeId]).toEqual([carrier, 'inn']);
  live(9);
  expect([carrier.homeId, carrier.schedule]).toEqual([homeId, schedule]);
  expect(state.npcs).toBe(list);
  // The way home is a removal from one list and a push onto another, so the carrier comes back as
  // the last resident.
  expect(list.at(-1)).toBe(carrier);
});

it('a friend from the road moves into the guest quarters, and what was begun goes on there', () => {
  const story = beginTale(state, taleById('traveler-1')!);
  const [elsewhere] = Object.keys(state.villages).filter((id) => id !== 'home');
  // The homestead is put in another village than the guest's; otherwise the first answer would be
  // that they already stay there.
  state.homestead = { ...state.homestead!, villageId: elsewhere! };
  Object.assign(state, { scene: 'estate', currentVillageId: elsewhere, npcs: state.villages[elsewhere!]!.npcs });
  expect(inviteTravelerHome(state, story.subjectId)).toContain('offer friendship first');
  state.life!.invited.push(story.subjectId);
  expect(inviteTravelerHome(state, story.subjectId)).toContain('accepts your hospitality');
  expect(state.npcs.some(({ id }) => id === story.subjectId)).toBe(true);
  // The story has to follow its teller, or the head would be sent back to a village the friend has
  // left.
  expect(story.origin).toBe(elsewhere);
  expect(inviteTravelerHome(state, story.subjectId)).toContain('already staying');
});

it('a vow is followed from the camp to the temple, and binds or frees whoever swore it', () => {
  tickTravelerVisits(state);
  const giver = guestNow()!;
  goTo(state, state.travelers!.visits[0]!.destination);
  expect(startWandererVow(state, giver)).toBe(true);
  expect(startWandererVow(state, giver)).toBe(false);
  const vow = state.wandererQuest!;
  giver.bond = 100;
  expect(canSwearRetainer(state, giver).ok, 'an oath in between would end it').toBe(false);
  // Everything but the escort is done, so this one gap has to keep the vow at the camp. The
  // refusal must not enter the history, which holds just the opening page.
  ensureSiteState(state, { id: vow.campId }).done.push('tracks', 'enemy', 'guardian', 'person');
  expect(advanceWandererVow(state, giver, 'continue')).toContain('escort the survivor out of');
  expect(vow.history).toHaveLength(1);
  expect(storyContacts(state)).toEqual([]);
  ensureSiteState(state, { id: vow.campId }).done.push('escort');
  expect(storyContacts(state), 'whoever waits for word is marked in the street').toEqual([giver.id]);
  expect(advanceWandererVow(state, giver, 'continue')).toContain(vow.templeName);
  ensureSiteState(state, { id: vow.templeId }).done.push('shrine', 'guardian', 'cache');
  advanceWandererVow(state, giver, 'continue');
  expect(advanceWandererVow(state, giver, 'continue')).toContain('Choose whether');
  // A marriage bars the oath but leaves the stage as it was, so the same choice goes through once
  // the spouse is gone again.
  giver.spouseId = 'somebody';
  expect(advanceWandererVow(state, giver, 'oath')).toContain('has married');
  giver.spouseId = null;

  const { coin } = state;
  const [retainers, prestige] = [state.retainers.length, state.house.prestige];
  expect(advanceWandererVow(state, giver, 'oath')).toContain('joins your retainers');
  // The oath pays no coin; the 2,000 mon belong to the release.
  expect([state.coin, state.house.prestige, state.retainers.length]).toEqual([coin, prestige + 10, retainers + 1]);
  const { kenjutsu, strategy, learning } = state.retainers.at(-1)!.baseStats;
  expect([kenjutsu >= 78, strategy >= 75, learning >= 65]).toEqual([true, true, true]);
  expect(state.npcs).not.toContain(giver);
});

it('a vow that its head did not live to keep is nobody else’s, and no other is sworn', () => {
  tickTravelerVisits(state);
  const giver = guestNow()!;
  goTo(state, state.travelers!.visits[0]!.destination);
  expect(startWandererVow(state, giver)).toBe(true);
  expect(vowSite(state)).toBe(state.wandererQuest!.campId);
  state.person.id = 'heir';
  expect(advanceWandererVow(state, giver, 'continue')).toBe('This undertaking is no longer yours to finish.');
  // The old record stays in the state, and that is enough to keep the heir from starting another.
  expect([vowSite(state), startWandererVow(state, giver)]).toEqual([undefined, false]);
});
