/*
 * Walks quests from offer to pay on small generated provinces: the notice board first, then each
 * kind of quest, then the requests of single persons. Each test builds its own state and changes
 * it in place, so the order of steps within a test matters. Quests are taken with acceptQuest,
 * moved on by arriving somewhere or by setting fields by hand, and settled with completeQuest.
 * Travel, fights and the passing of days are not played out; the tests write their results
 * straight into the state.
 */
import { describe, expect, it } from 'vitest';
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { sampleProvince } from '../days/sample-province';
import { sampleNpc } from '../family/sample-house';
import { cargoCapacity } from '../holdings/cargo';
import { grantMaterials } from '../holdings/materials';
import { findGood } from '../holdings/prices';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { questContacts } from './contacts';
import { npcRequestOffers } from './personal-requests';
import { villageQuestOffers } from './quest-board';
import { questFoeEncounter } from './quest-foes';
import {
  acceptQuest,
  activeFoeQuest,
  advanceArrivalQuests,
  canCompleteQuest,
  completeQuest,
  foeQuestInVillage,
  questGiverNpc,
  questReportVillage,
} from './quests';
import { beginForging, smithQuestOffer } from './smith-quest';

/**
 * Puts the head in a village without a journey. state.npcs becomes the village's own array, not a
 * copy, so somebody pushed onto one is found in the other. The lines returned are those of
 * advanceArrivalQuests.
 */
function comeTo(state: GameState, villageId: string): string[] {
  state.currentVillageId = villageId;
  state.npcs = state.villages[villageId]!.npcs;
  return advanceArrivalQuests(state, villageId);
}

/** The first board with such a request, season after season. */
function boardOffer(kind: Quest['kind']): { state: GameState; quest: Quest } {
  // The loop ends only when an offer is found, so a kind that no board ever shows would hang the
  // test. The state comes back with its day already moved on by a multiple of 30.
  const state = sampleProvince(3, 12);
  for (; ; state.day += 30) {
    const quest = villageQuestOffers(state).find((offer) => offer.kind === kind);
    if (quest) return { state, quest };
  }
}

describe('the notice board', () => {
  // Days 29 and 30 stand on either side of the season's edge. A request taken leaves a gap until
  // then: two offers, one after acceptQuest, and two again on day 30.
  it('shows the same two requests all season, without those that were taken', () => {
    const state = sampleProvince(7, 12);
    const [first, second] = villageQuestOffers(state);
    state.day = 29;
    expect(villageQuestOffers(state).map(({ id }) => id)).toEqual([first!.id, second!.id]);
    acceptQuest(state, first!);
    expect(villageQuestOffers(state).map(({ title }) => title)).toEqual([second!.title]);
    state.day = 30;
    expect(villageQuestOffers(state)).toHaveLength(2);
  });

  // Twenty villages over 25 seasons make the 500 boards counted at the end. No quest is taken
  // here, so each board is read with an empty list of quests behind it.
  it('asks for nothing impossible on five hundred boards', () => {
    const state = sampleProvince(11, 20);
    let boards = 0;
    for (let season = 0; season < 25; season++) {
      state.day = 30 * season;
      for (const villageId of Object.keys(state.villages)) {
        comeTo(state, villageId);
        boards++;
        for (const quest of villageQuestOffers(state)) {
          // A null target passes as well; what is barred is an errand that leads back to the board
          // it hangs on.
          expect(quest.targetVillageId).not.toBe(villageId);
          if (quest.kind === 'gather-goods') {
            // The load has to fit a head without a mount, since nobody is sure to own a horse.
            expect(findGood(quest.goodId!)!.bulk * quest.goodQty).toBeLessThanOrEqual(cargoCapacity({ mount: null }));
          } else expect(nodeOf(state, quest.targetVillageId!)).toBeDefined();
          // Where nobody can take the report the age is undefined and the check fails too, so this
          // also proves that there is somebody to report to.
          expect(questGiverNpc(state, quest)?.age).toBeGreaterThanOrEqual(16);
          expect(quest.rewardMon).toBeGreaterThan(0);
        }
      }
    }
    expect(boards).toBe(500);
  });

  // Each bounty is accepted at once, which puts the foe's name among the quests. A later board has
  // to pass over the names found there, and fifteen bounties must give fifteen different names.
  it('wants no outlaw whom the head has taken', () => {
    const state = sampleProvince(11, 12);
    const wanted: (string | null)[] = [];
    for (let season = 0; wanted.length < 15; season++) {
      state.day = 30 * season;
      for (const quest of villageQuestOffers(state)) {
        if (quest.kind !== 'bounty-outlaw') continue;
        wanted.push(quest.foeName);
        acceptQuest(state, quest);
      }
    }
    expect(new Set(wanted).size).toBe(15);
  });
});

describe('from a word given to a word kept', () => {
  // Both kinds report at the target and not at home, so completion is refused until the head gets
  // there.
  it.each(['deliver-letter', 'escort-pilgrim'] as const)('%s: is handed over where it was going', (kind) => {
    const { state, quest } = boardOffer(kind);
    expect(acceptQuest(state, quest)).toBe(`Undertaken: ${quest.title} — ${quest.steps[0]}.`);
    expect(canCompleteQuest(state, quest).reason).toContain('Report in');
    expect(comeTo(state, quest.targetVillageId!)).toEqual([`${quest.title}: ${quest.steps[1]}.`]);
    // Arrival counts only at stage 0. The first visit raised the stage to 1, so a second one tells
    // nothing and moves nothing.
    expect(comeTo(state, quest.targetVillageId!)).toEqual([]);
    expect(questContacts(state)).toEqual([questGiverNpc(state, quest)!.id]);

    // The coin and the honor are copied as numbers before the pay, while person stays the living
    // object that completeQuest changes.
    const { coin, person } = state;
    const { honor } = person;
    expect(completeQuest(state, quest)).toMatchObject({ ok: true });
    expect([state.coin - coin, person.honor - honor]).toEqual([quest.rewardMon, quest.rewardHonor]);
    // The status is tested before anything is handed over or paid, so a second call leaves the
    // purse as it was.
    expect(completeQuest(state, quest)).toEqual({ ok: false, reason: 'Already settled.' });
    expect(state.coin - coin).toBe(quest.rewardMon);
  });

  // The head never leaves the village of the board, because goods are reported where they were
  // asked for. One too few is refused, and one too many leaves exactly 1 in the cargo.
  it('goods: are taken out of the cargo, and no more of them than were asked for', () => {
    const { state, quest } = boardOffer('gather-goods');
    acceptQuest(state, quest);
    const good = quest.goodId!;
    state.cargo = { [good]: quest.goodQty - 1 };
    expect(completeQuest(state, quest)).toMatchObject({ ok: false });
    state.cargo = { [good]: quest.goodQty + 1 };
    expect(completeQuest(state, quest)).toMatchObject({ ok: true });
    expect(state.cargo).toEqual({ [good]: 1 });
  });

  it('an outlaw: is tracked down, beaten, and paid for at home', () => {
    const { state, quest } = boardOffer('bounty-outlaw');
    acceptQuest(state, quest);
    // The quest is active from the moment it is taken, but the foe is met only at stage 1 and in
    // the target village. That is why the next line still finds nobody.
    expect(activeFoeQuest(state)).toBe(quest);
    expect(foeQuestInVillage(state)).toBeNull();
    comeTo(state, quest.targetVillageId!);
    expect(foeQuestInVillage(state)).toBe(quest);
    expect(questFoeEncounter(quest)).toMatchObject({
      purse: Math.floor(quest.rewardMon / 5),
      foe: { name: quest.foeName, health: 80, alive: true },
    });
    // Going home with the outlaw alive earns nothing: the refusal is the step still open,
    // steps[1].
    comeTo(state, quest.originVillageId);
    expect(canCompleteQuest(state, quest).reason).toBe(quest.steps[1]);
    // Stands in for the won fight. Both fields are needed: health 0 removes the standing foe, and
    // the stage has to reach the last step before the report is taken.
    Object.assign(quest, { foeHealth: 0, stage: 2 });
    const renown = state.person.renown;
    expect(completeQuest(state, quest)).toMatchObject({ ok: true });
    expect(state.person.renown).toBe(renown + 3);
    expect(state.crime.standing[quest.factionId!]).toBe(1);
  });

  // The refusals come in the order in which a player meets them: wrong place, missing materials,
  // unfinished work. The smith's offer is gone as soon as the quest is known, long before it is
  // done.
  it('the smith: wants his steel, thirty days, and to be asked once in a world', () => {
    const state = sampleProvince(5, 12);
    const quest = smithQuestOffer(state)!;
    acceptQuest(state, quest);
    expect(smithQuestOffer(state)).toBeNull();
    expect(beginForging(state, quest).reason).toContain('Follow the rumor');
    comeTo(state, quest.targetVillageId!);
    expect(beginForging(state, quest).reason).toContain('you are short 3× Tamahagane');
    grantMaterials(state, SMITH_QUEST_MATERIALS);
    expect(questContacts(state)).toHaveLength(1);
    expect(beginForging(state, quest).ok).toBe(true);
    // Beginning the work uses up the materials, so they are gone thirty days before the blade is
    // there.
    expect(state.materials).toEqual({});
    // The forge is ready on the day of beginning plus 30. After 29 days one is left and the smith
    // refuses; on the thirtieth the difference is 0 and he hands the blade over.
    state.day += 29;
    expect(canCompleteQuest(state, quest).reason).toContain('— 1 days yet.');
    state.day += 1;
    expect(completeQuest(state, quest)).toMatchObject({ ok: true });
    expect(state.inventory).toContain('blade-kumokiri');
  });

  // The girl stands before the farmer in the list, so only her age of 4, below the limit of 16,
  // keeps her from being chosen.
  it('is told to whoever fits where the one who asked has died or gone, and to no child', () => {
    const state = sampleProvince(3, 4);
    const quest = villageQuestOffers(state)[0]!;
    const village = state.villages[questReportVillage(quest)]!;
    village.npcs = [
      sampleNpc({ id: 'dead', alive: false }),
      sampleNpc({ id: 'girl', age: 4 }),
      sampleNpc({ id: 'farmer', role: 'peasant' }),
    ];
    // The copy names a dead giver, who is sifted out before the search by id; the search then
    // falls to grown people who live there.
    expect(questGiverNpc(state, { ...quest, giverNpcId: 'dead' })?.id).toBe('farmer');
    village.npcs = [];
    expect(questGiverNpc(state, quest)).toBeNull();
  });
});

describe('personal requests', () => {
  // The bond of 39 is one short of what the second request needs. The smith must be in the state's
  // own list, since acceptQuest looks him up there, and later changes to npc are felt for the same
  // reason.
  it('are made by grown people without a grudge, one at a time, and trusted ones to friends only', () => {
    const state = sampleProvince(3, 8);
    const npc = sampleNpc({ id: 'smith', role: 'blacksmith', bond: 39 });
    state.npcs.push(npc);
    const offers = npcRequestOffers(state, npc);
    const [iron, steel] = offers;
    expect(offers).toHaveLength(2);
    expect(npcRequestOffers(state, npc)).toEqual(offers);
    expect(npcRequestOffers(state, { ...npc, age: 15 })).toEqual([]);
    expect(acceptQuest(state, steel!)).toBe(`Requires bond 40 with ${npc.name}.`);
    expect(state.quests).toEqual([]);
    acceptQuest(state, iron!);
    expect(npcRequestOffers(state, npc)).toEqual([]);
    // With the bond now sufficient, the open request is what stands in the way. The grudge set
    // afterwards is tested before both, so its answer replaces theirs.
    npc.bond = 40;
    expect(acceptQuest(state, steel!)).toBe('Finish their current request first.');
    npc.grudge = true;
    expect(acceptQuest(state, steel!)).toBe('Speak to the requester in their village.');
  });

  it('pay in trust, and leave the cargo alone where steel was asked for', () => {
    const state = sampleProvince(3, 8);
    const npc = sampleNpc({ id: 'smith', role: 'blacksmith', bond: 50 });
    state.npcs.push(npc);
    // The second offer is the one that asks for steel, which is counted among the materials and
    // not in the cargo.
    const quest = npcRequestOffers(state, npc)[1]!;
    acceptQuest(state, quest);
    expect(completeQuest(state, quest)).toEqual({ ok: false, reason: 'Still needed: 1× Tamahagane.' });
    state.materials = { 'mat-tamahagane': 1 };
    // Owning the reward beforehand forces the other way of paying: half its price in coin in place
    // of a second sword.
    state.inventory.push('fine-katana');
    const result = completeQuest(state, quest);
    expect(result).toMatchObject({ ok: true, note: expect.stringContaining('instead of duplicate') });
    // The bond grows from 50 by the 8 of the reward, and the one piece of steel is used up.
    expect([npc.bond, state.cargo, state.materials]).toEqual([58, {}, {}]);
    // A price that is no number would turn the whole purse into NaN, and the checks above would
    // not notice.
    expect(Number.isFinite(state.coin)).toBe(true);
  });

  // Nine different givers are needed, as one person has only one request in hand at a time. An
  // acceptance refused would add no name and leave the set short of nine.
  it('lead to another outlaw each time', () => {
    const state = sampleProvince(3, 8);
    for (let asked = 0; asked < 9; asked++) {
      const npc = sampleNpc({ id: `guard-${asked}`, role: 'samurai', bond: 50 });
      state.npcs.push(npc);
      acceptQuest(state, npcRequestOffers(state, npc)[1]!);
    }
    expect(new Set(state.quests.map(({ foeName }) => foeName)).size).toBe(9);
  });

  // The finished request is kept back even on day 30. Four finished ones with another requestKey,
  // all from the same giver, let it come round again.
  it('are not repeated before four others were asked', () => {
    const state = sampleProvince(3, 8);
    const npc = sampleNpc({ id: 'farmer', role: 'peasant' });
    state.npcs.push(npc);
    const [seed] = npcRequestOffers(state, npc);
    state.quests.push({ ...seed!, status: 'done' });
    state.day = 30;
    // A function and not a list, because the offers have to be read anew after the quests have
    // grown.
    const titles = () => npcRequestOffers(state, npc).map(({ title }) => title);
    expect(titles()).not.toContain(seed!.title);
    for (let i = 0; i < 4; i++) {
      state.quests.push({ ...seed!, id: `other-${i}`, title: 'Another', requestKey: 'Another', status: 'done' });
    }
    expect(titles()).toContain(seed!.title);
  });
});
