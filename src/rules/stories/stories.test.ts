/*
 * Checks the stories from offer to ending, mostly by playing them. Each test starts from a copy of
 * one sample house; a story is begun with its teller, and readyForChapter clears the way before a
 * chapter is answered. Tales and fixed stories are played to the end with different choices, and
 * the texts read on the way are searched for holes. Later groups step in halfway with deaths,
 * marriages, heirs and saves, and look at what gate, offers and cast say then.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { FIXED_STORIES } from '../../data/stories/fixed-stories';
import { STORY_PLANS } from '../../data/stories/story-kinds';
import { welcomeSpouse } from '../family/marriage';
import { swearIn } from '../family/retainers';
import { ensureVillage } from '../game/whereabouts';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { StoryQuest } from '../records/stories';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import { beginStory } from './begin';
import { keepStoriesTogether } from './cast';
import { householdMemberById, storyContact } from './company';
import { storyGateMessage } from './gate';
import { storyOffers } from './offers';
import { chooseStoryOption, commitStoryActivity } from './play';
import { beginTale, findTeller, goTo, hearOut, holesIn, readyForChapter, sampleTeller } from './sample-telling';
import { TALES, taleById } from './tales';
import { isAwaitedAtHome, storyPlaces, storySites } from './ways';

const fresh = sampleTeller(3);
let state: GameState;

beforeEach(() => {
  // The copy leaves out the overworld and shares it among all tests, so a test that changed it
  // would affect the next ones. `npcs` is then tied to the array of the copied settlement, because
  // offers.ts looks for tellers there by identity.
  state = { ...structuredClone({ ...fresh, overworld: null }), overworld: fresh.overworld } as unknown as GameState;
  state.npcs = state.villages[state.currentVillageId]!.npcs;
});

const begin = (kind: 'granary' | 'letters' | 'child-path' | 'water'): StoryQuest => {
  // The tale ids serve only to find a lord or a peasant through findTeller. The other two kinds
  // have no entry, so the head goes home and asks without an npc.
  const teller = { granary: taleById('lord-1'), water: taleById('peasant-1') }[kind as 'granary'];
  const npc = teller && findTeller(state, teller);
  if (!npc) goTo(state, 'home');
  const offer = storyOffers(state, npc).find((story) => story.kind === kind)!;
  expect(beginStory(state, offer.id, npc)).toBe(true);
  return state.storyQuests!.at(-1)!;
};

describe('every tale', () => {
  it.each(['a', 'b'])('is told to its end when the head decides for %s, and draws nothing', (decision) => {
    const { rngState } = state;
    // All tales run one after the other in the same state, which works because each is finished,
    // and its teller free again, before the next begins. The decision is taken where a chapter
    // offers it, else the first choice.
    const holes = TALES.flatMap((tale) => {
      const story = beginTale(state, tale);
      return holesIn(hearOut(state, story, (ids) => (ids.includes(decision) ? decision : ids[0]!)));
    });
    expect(holes).toEqual([]);
    expect(state.rngState).toBe(rngState);
    // readyForChapter laid in one of each thing asked for, so empty stocks show that
    // consumeLifeWork took exactly that.
    expect([state.pantry, state.life!.meals, state.life!.fish], 'all that was handed over is gone').toEqual([
      {},
      {},
      [],
    ]);
  });

  it('is offered only once to a house, two at a time, and each to one child', () => {
    // Two children with two tales each make the 4 below; without the shared `told` set both could
    // be given the same ones.
    state.children.push({ ...structuredClone(state.children[0]!), id: 'gchild-2' });
    goTo(state, 'home');
    const offered = storyOffers(state).flatMap(({ taleId }) => taleId ?? []);
    expect(new Set(offered).size).toBe(offered.length);
    expect(offered.filter((id) => id.startsWith('child')).length).toBe(4);
    const [first] = storyOffers(state).filter(({ taleId }) => taleId);
    beginStory(state, first!.id);
    // With the stored story gone, just the ledger can still keep the tale from being offered.
    state.storyQuests = [];
    expect(storyOffers(state).map(({ taleId }) => taleId)).not.toContain(first!.taleId);
  });
});

it('is told by nobody under 18, and a guest with whom a friendship may go further is no exception', () => {
  for (const role of ['peasant', 'merchant', 'monk', 'traveler'] as const) {
    const teller = findTeller(state, taleById(`${role}-1`)!)!;
    for (const npc of state.npcs) npc.bond = 0;
    // With a bond of 100 in both calls, age is the one thing that differs: at 17
    // isGrownAndFriendly refuses everything, the fixed story included.
    const offersAt = (age: number) => storyOffers(state, Object.assign(teller, { age, bond: 100 })).length;
    expect([offersAt(17), offersAt(18) > 0], role).toEqual([0, true]);
  }
});

it('a guest has nothing to tell a head under 18', () => {
  const guest = findTeller(state, taleById('traveler-1')!)!;
  const offersTo = (ageYears: number): number => {
    state.person.ageYears = ageYears;
    return storyOffers(state, guest).filter(({ kind }) => kind === 'chronicle').length;
  };
  expect([offersTo(17), offersTo(18) > 0]).toEqual([0, true]);
});

describe('the fixed stories', () => {
  it.each(['granary', 'letters', 'child-path', 'water'] as const)('are told to the end: %s', (kind) => {
    expect(FIXED_STORIES[kind]).toHaveLength(STORY_PLANS[kind].chapters);
    // 0 takes the first choice each time and 1 the second; a chapter with a single choice falls
    // back to it, as min(1, 0) is 0.
    for (const last of [0, 1]) {
      const story = begin(kind);
      expect(holesIn(hearOut(state, story, (ids) => ids[Math.min(last, ids.length - 1)]!))).toEqual([]);
      // A finished story stays in the list and blocks its id. The list is emptied next so that the
      // second round can begin the same story.
      expect(storyOffers(state).some(({ id }) => id === story.id)).toBe(false);
      state.storyQuests = [];
    }
  });

  it('pay what they promise, and half for what is owned', () => {
    state.inventory.push('gunbai');
    const story = begin('granary');
    const lord = findNpcAnywhere(state, story.subjectId)!;
    hearOut(state, story, (ids) => ids[0]!);
    // The listener comes to every chapter with 5000 mon.
    expect(state.coin).toBe(5000 + 500 + 200);
    expect(state.crime.standing[story.factionId!]).toBe(3);
    // 60 from findTeller and 8 from finalRewards.
    expect(lord.bond).toBe(68);
    expect(story.ending).toContain('500 mon, 180 experience, Gunbai War-Fan (half value if already owned).');
  });
});

describe('a chapter', () => {
  it('tells what stands in its way, one thing after the other', () => {
    const story = begin('granary');
    hearOutUntil(story, 2);
    const { id, name, villageId } = storyContact(state, story);
    goTo(state, story.origin);
    // Several hindrances stand at once, and removing the reported one brings up the next, so the
    // order of the checks is tested too: place, then day, then the person to speak with.
    story.readyDay = state.day + 2;
    state.energy = 1;
    const gate = (npcId?: string) => storyGateMessage(state, story, npcId);
    expect(gate(id)).toMatch(/^Continue in /);
    goTo(state, villageId);
    expect(gate(id)).toBe('Return in 2 day(s).');
    state.day += 2;
    expect(gate()).toBe(`Find and speak with ${name}.`);
    const captain = findNpcAnywhere(state, id)!;
    captain.grudge = true;
    expect(gate(id)).toBe(`${name} is unavailable for this conversation.`);
    captain.grudge = false;
    expect(gate(id)).toMatch(/^Investigate .* before continuing: /);
    readyForChapter(state, story);
    state.energy = 1;
    expect(gate(id)).toBe('Rest first: this chapter needs 2 energy.');
    state.energy = 2;
    expect(gate(id)).toBeNull();
    state.person.alive = false;
    expect(gate(id)).toBe('This undertaking belongs to the previous head of the house.');
  });

  it('calls the late head’s spouse nobody else’s, but an heir’s own child his', () => {
    const [letters, tale] = [begin('letters'), beginTale(state, taleById('child-1')!)];
    expect(storyContact(state, letters).role).toBe('your spouse');
    // The heir has another id and no spouse, but the children stay in the state, so the tale still
    // finds a child of the house.
    Object.assign(state, { person: { ...state.person, id: 'heir' }, spouse: null });
    expect(storyContact(state, letters).role).toBe('spouse of an earlier head');
    expect(storyContact(state, tale).role).toBe('your child');
  });

  it('takes its energy once, also when the work is broken off, and keeps the other ways closed until it is done', () => {
    const story = begin('water');
    hearOutUntil(story, 1);
    readyForChapter(state, story);
    const { id } = storyContact(state, story);
    state.energy = 2;
    expect(commitStoryActivity(state, story, 'records', id)).toBe(true);
    expect(state.energy).toBe(0);
    expect(commitStoryActivity(state, story, 'people', id)).toBe(false);
    expect(chooseStoryOption(state, story.id, 'people', id).ok).toBe(false);
    // Taken up again at energy 0, because the pending choice has been paid for.
    expect(commitStoryActivity(state, story, 'records', id)).toBe(true);
    expect(chooseStoryOption(state, story.id, 'records', id).ok).toBe(true);
    expect([state.energy, story.pendingChoice, story.readyDay]).toEqual([0, undefined, state.day + 1]);
  });

  it('is not played by whoever cannot pay for it', () => {
    const story = begin('granary');
    hearOutUntil(story, 3);
    readyForChapter(state, story);
    // Has to follow readyForChapter, which sets 5000. One mon below the price of 150 is enough to
    // be refused.
    state.coin = 149;
    const before = structuredClone(story);
    expect(chooseStoryOption(state, story.id, 'relief', story.subjectId)).toEqual({
      ok: false,
      note: 'Requires 150 mon.',
    });
    expect([story, state.coin, state.energy]).toEqual([before, 149, 20]);
  });
});

/**
 * For fixed stories only, since it reads FIXED_STORIES. Tests above can use this const because
 * their bodies run after the whole module has been evaluated. It answers without
 * commitStoryActivity, so chooseStoryOption takes the energy.
 */
const hearOutUntil = (story: StoryQuest, stage: number): void => {
  while (story.stage < stage) {
    readyForChapter(state, story);
    const { id } = storyContact(state, story);
    const first = FIXED_STORIES[story.kind as 'granary'][story.stage]!.choices[0]!.id;
    expect(chooseStoryOption(state, story.id, first, id).ok).toBe(true);
  }
};

describe('the people of a story', () => {
  it('are grown, of their trade, and never of the head’s own house', () => {
    // A resident with the id 'far' stands for the spouse of the sample house, whose id is
    // 'spouse-far'. She is put first in the list with a fitting role and age, so a cast that took
    // the first match would pick her.
    const wife = { ...state.npcs.find(({ role, gender }) => role !== 'lady' && gender === 'female')!, id: 'far' };
    goTo(state, 'home');
    state.npcs.unshift({ ...wife, role: 'lady', age: 30, alive: true, spouse: true });
    const story = beginTale(state, taleById('spouse-1')!);
    const witness = findNpcAnywhere(state, story.cast!.witness!.id)!;
    expect(witness.id).not.toBe('far');
    expect([witness.role, witness.age >= 18]).toEqual(['lady', true]);
    state.npcs[0]!.role = 'samurai';
    expect(beginTale(state, taleById('retainer-1')!).cast!.witness!.id).not.toBe('far');
  });

  it('are replaced when they die, by somebody with a face of their own, and met where they live', () => {
    const story = begin('letters');
    const village = ensureVillage(state, story.destination)!;
    const first = village.npcs.find(({ id }) => id === story.cast!.relative!.id)!;
    first.alive = false;
    keepStoriesTogether(state);
    const next = village.npcs.find(({ id }) => id === story.cast!.relative!.id)!;
    // The search went by the id that is now in the cast, so a cast left as it was would find the
    // dead relative again and fail on both counts.
    expect([next.alive, next.id === first.id]).toEqual([true, false]);

    const tale = beginTale(state, taleById('merchant-2')!);
    const merchant = findNpcAnywhere(state, tale.subjectId)!;
    const from = state.villages[tale.origin]!.npcs;
    // Moves the merchant by hand from one settlement's list to the other; the contact must follow.
    from.splice(from.indexOf(merchant), 1);
    state.villages[tale.destination]!.npcs.push(merchant);
    keepStoriesTogether(state);
    expect(storyContact(state, tale).villageId).toBe(tale.destination);
  });

  it('go on with it when they enter the service of the house', () => {
    const story = begin('water');
    goTo(state, story.origin);
    swearIn(state, findNpcAnywhere(state, story.subjectId)!);
    hearOut(state, story, ([first]) => first!);
    expect(story.status).toBe('done');
  });

  it('begin no second tale when the head marries them in the midst of one', () => {
    const teller = findNpcAnywhere(state, beginTale(state, taleById('peasant-1')!).subjectId)!;
    // beginTale counted all other tales as told. With the ledger emptied, just the open story
    // keeps the new spouse from telling one. 'letters' is still offered, as fixed stories do not
    // look at who is busy.
    state.life!.storyLedger = [];
    welcomeSpouse(state, teller);
    expect(storyOffers(state, teller).map(({ kind }) => kind)).toEqual(['letters']);
  });

  it('are found again by a game that is loaded', () => {
    const story = begin('water');
    // Saves a single settlement, so the story's destination has to be there again after loading,
    // with the cast alive in it.
    const text = JSON.stringify({ ...state, villages: { home: state.villages.home }, currentVillageId: 'home' });
    const loaded = normalizeLoadedState(JSON.parse(text))!;
    const { cast = {} } = loaded.storyQuests!.find(({ id }) => id === story.id)!;
    const residents = loaded.villages[story.destination]!.npcs;
    expect(Object.values(cast).every(({ id }) => residents.some((npc) => npc.id === id && npc.alive))).toBe(true);
    expect(Object.keys(cast)).toEqual(['headman', 'witness']);
  });

  it('are found anew where a save has lost them, and a story of no known kind is forgotten', () => {
    const story = begin('water');
    // One damaged entry, with no headman, an empty investigation and a number as its work, stands
    // next to one of an unknown kind. The first is repaired, the second dropped.
    const torn = { ...story, cast: { headman: null }, investigation: {}, lifeWork: 3 };
    const text = JSON.stringify({ ...state, storyQuests: [torn, { ...story, kind: 'saga' }] });
    const [found, ...others] = normalizeLoadedState(JSON.parse(text))!.storyQuests!;
    expect(others).toEqual([]);
    expect(Object.keys(found!.cast!)).toEqual(['headman', 'witness']);
    expect([found!.investigation, found!.lifeWork]).toEqual([undefined, undefined]);
  });

  it('follow the house to its next head in a tale, but not in what was promised to the last one', () => {
    const tale = beginTale(state, taleById('retainer-1')!);
    const promise = begin('letters');
    // A new id makes the head an heir: the tale is a chronicle and passes on, while the letters
    // belong to the old head.
    state.person = { ...state.person, id: 'heir' };
    readyForChapter(state, tale);
    expect(storyGateMessage(state, tale, tale.subjectId)).toBeNull();
    expect(storyGateMessage(state, promise, promise.subjectId)).toContain('previous head');
    // With an empty ledger the spouse can tell a tale: the letters are still active but closed to
    // the heir, so they no longer count as keeping her busy.
    state.life!.storyLedger = [];
    const told = storyOffers(state).filter(({ subjectId }) => subjectId === promise.subjectId);
    expect(told.map(({ kind }) => kind)).toContain('chronicle');
    householdMemberById(state, tale.subjectId)!.alive = false;
    expect(storyGateMessage(state, tale, tale.subjectId)).toContain('no longer alive');
  });
});

it('what nobody can finish any more stays in the book and leads nowhere', () => {
  const [granary, letters] = [begin('granary'), begin('letters')];
  findNpcAnywhere(state, granary.subjectId)!.alive = false;
  // The dead lord's story names no place, and the letters wait at home instead of in a settlement.
  expect([storyPlaces(state), isAwaitedAtHome(state)]).toEqual([[], true]);
  state.homestead = null;
  expect([storyPlaces(state), isAwaitedAtHome(state)]).toEqual([[storyContact(state, letters).villageId], false]);
  state.person = { ...state.person, id: 'heir' };
  expect([storyPlaces(state), storySites(state)]).toEqual([[], []]);
  // layAsideStories is not called here, so both are still active, and the lookups above have to
  // pass over them by themselves.
  expect([granary.status, letters.status]).toEqual(['active', 'active']);
});
