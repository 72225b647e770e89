/** A house in a real province that can hear every story, and a listener who goes wherever one leads; for tests. */
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { createRng } from '../base/rng';
import { samplePerson } from '../family/sample-house';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../game/fate-draft';
import { newGameState } from '../game/new-game';
import { ensureVillage } from '../game/whereabouts';
import { ensureLife } from '../holdings/life-record';
import { createAdultNpc } from '../people/npc-factory';
import type { Npc } from '../records/people';
import type { StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { ensureSiteState } from '../undertakings/site-points';
import { beginStory } from './begin';
import { householdMemberById, storyContact } from './company';
import { pendingInvestigation, storyGateMessage } from './gate';
import { storyOffers } from './offers';
import { chapterNow, chooseStoryOption, commitStoryActivity, storyActivityKind } from './play';
import { TALES, type Tale } from './tales';

/** Married, with a growing child, a retainer, fields and every improvement. */
export function sampleTeller(seed: number): GameState {
  // One generator draws the fate first, and its state after those draws is what the new game is
  // given.
  const fate = createRng(seed);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  const state = newGameState(seed, fate.getState(), createFounder(draft), draft);
  state.spouse = samplePerson({ id: 'spouse-far', name: 'Iwasugi Ume', gender: 'female', ageYears: 30 });
  // 12 lies between 8 and 17, the ages at which a child has tales to tell.
  state.children = [samplePerson({ id: 'gchild-1', name: 'Iwasugi Sen', gender: 'female', ageYears: 12 })];
  state.retainers = [samplePerson({ id: 'retainer-far', name: 'Numata Goro', ageYears: 40 })];
  // Homestead, fields and levels open the tales that lifeWorkAvailable would hold back otherwise.
  state.homestead = { name: 'Iwasugi estate', tier: 2, villageId: 'home', factionId: '' };
  state.farm.fields = 2;
  ensureLife(state).levels = { kitchen: 1, smokehouse: 1, garden: 1, guesthouse: 1 };
  return state;
}

export function goTo(state: GameState, villageId: string, inside: string | null = null): void {
  const village = ensureVillage(state, villageId)!;
  // `npcs` becomes the settlement's own array, not a copy, so whoever is pushed to `state.npcs`
  // lives in the settlement too. The scene is 'village' even with a room given; readyForChapter
  // changes it for the homestead.
  Object.assign(state, { currentVillageId: village.id, npcs: village.npcs, scene: 'village', inside });
}

/** Somebody who can tell the tale, in the settlement where they live; the head is there, too. */
export function findTeller(state: GameState, { id, role }: Tale): Npc | undefined {
  // Those of the house need no npc: storyOffers without one goes through the whole household.
  if (role === 'spouse' || role === 'child' || role === 'retainer') {
    goTo(state, 'home');
    return undefined;
  }
  if (role === 'traveler') return welcomeGuest(state, id);
  for (const { villageId } of state.overworld.nodes) {
    const found = ensureVillage(state, villageId)!.npcs.find((npc) => npc.role === role && npc.age >= 18 && npc.alive);
    if (!found) continue;
    goTo(state, villageId);
    // 60 is above every threshold in offers.ts, the highest being 35.
    return Object.assign(found, { bond: 60 });
  }
  throw new Error(`Nobody tells ${id}.`);
}

const TRADES: Readonly<Record<string, Npc['role']>> = {
  'traveler-2': 'courtesan',
  'traveler-3': 'physician',
  'traveler-5': 'blacksmith',
  'traveler-6': 'courtesan',
};

function welcomeGuest(state: GameState, taleId: string): Npc {
  goTo(state, 'home');
  const role = TRADES[taleId] ?? 'talvo';
  // The guest comes from a separate generator with a fixed seed, so the random state of the game
  // is not used for it.
  const npc = createAdultNpc(createRng(7), 'post-town', 'home', `guest-${taleId}`, { role });
  state.npcs.push(npc);
  state.rareBlood.carriers[npc.id] = { line: Object.keys(BLOOD_LINES)[0] as never, purity: 50 };
  const { homeId, schedule, id: npcId } = npc;
  state.travelers ??= { period: 0, visits: [] };
  // This visit makes taleRoleOf see a traveler; its destination must be the settlement where the
  // head is, here 'home'.
  state.travelers.visits.push({ npcId, origin: 'home', destination: 'home', until: 9, homeId, schedule });
  return npc;
}

/** Every other tale counts as told, so that this one is offered. */
export function beginTale(state: GameState, tale: Tale): StoryQuest {
  // This comes first because it moves the head, and offers depend on the place. The ledger is then
  // replaced as a whole; with all other tales told, the limit of two cannot push this one out. A
  // teller who is busy with another open story still makes this throw.
  const npc = findTeller(state, tale);
  ensureLife(state).storyLedger = TALES.map(({ id }) => id).filter((id) => id !== tale.id);
  const offer = storyOffers(state, npc).find(({ taleId }) => taleId === tale.id);
  if (!offer || !beginStory(state, offer.id, npc)) throw new Error(`${tale.id} is not told.`);
  return state.storyQuests!.at(-1)!;
}

/** Goes to whoever is to be met, rested, with everything done that was asked for. */
export function readyForChapter(state: GameState, story: StoryQuest): void {
  const { villageId, meeting } = storyContact(state, story);
  goTo(state, villageId, meeting ?? null);
  // goTo has set the village scene, but the homestead belongs to the estate.
  if (meeting === 'homestead') state.scene = 'estate';
  state.day = Math.max(state.day, story.readyDay);
  state.energy = 20;
  // Set anew before each chapter, so after hearOut just the last chapter's price and the rewards
  // show in the coin.
  state.coin = 5000;
  const search = pendingInvestigation(state, story);
  if (search) ensureSiteState(state, { id: search.siteId }).done.push(...search.objectives);
  const { lifeWork: work } = story;
  // Goods are laid in for this one chapter, a single piece of each kind asked for, so none of them
  // is left once they are handed over.
  if (!work || story.stage !== 2) return;
  const life = ensureLife(state);
  // One above the baseline is the least that lifeWorkRequirement accepts.
  life.deeds = { ...life.deeds, [work.key]: work.baseline + 1 };
  if (work.meal) life.meals[`${work.meal}:plain`] = 1;
  if (work.pantry) state.pantry[work.pantry] = 1;
  if (work.fish) {
    life.fish.push({ id: 1, species: 'carp', cm: 30, day: state.day, quality: 2, preserved: work.fish === 'smoked' });
  }
}

/** What is read on the way, down to the last word. `pick` chooses among the choices of each chapter. */
export function hearOut(state: GameState, story: StoryQuest, pick: (ids: string[]) => string): string[] {
  const read: string[] = [];
  // Every round either raises the stage through an answer or throws, so the loop ends with the
  // last chapter.
  while (story.status === 'active') {
    readyForChapter(state, story);
    const contact = storyContact(state, story);
    // The contact must be a living resident here, or a member of the house with a room to be met
    // in.
    const isThere = state.npcs.some(({ id, alive }) => id === contact.id && alive);
    if (!isThere && !(contact.meeting && householdMemberById(state, contact.id))) throw new Error(`${contact.name}?`);
    const refusal = storyGateMessage(state, story, contact.id);
    if (refusal) throw new Error(`${story.id}, chapter ${story.stage}: ${refusal}`);
    // Taken before the answer, which moves the stage on to the next chapter.
    const { title, text, choices } = chapterNow(story)!;
    const choice = pick(choices.map(({ id }) => id));
    if (storyActivityKind(story)) commitStoryActivity(state, story, choice, contact.id);
    const answer = chooseStoryOption(state, story.id, choice, contact.id);
    if (!answer.ok) throw new Error(`${story.id}, chapter ${story.stage}: ${answer.note}`);
    // The texts of the choices that were not taken are read as well.
    read.push(title, text, ...choices.flatMap((each) => [each.label, each.consequence, each.text]), answer.note);
  }
  return read;
}

/** What a reader would stumble over. */
export const holesIn = (texts: readonly string[]): string[] =>
  texts.filter((text) => !text || /[{}|<>]|undefined|null|NaN|\[object|\s{2}|\s[.,]|\.\.|^\s|\s$/.test(text));
