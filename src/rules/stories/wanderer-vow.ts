/** The vow of a travelling swordsman who once left a convoy on the road: a camp, a temple, and a decision. */
import { WANDERER_VOW_PASSAGES } from '../../data/stories/wanderer-vow';
import { distanceBetween } from '../base/geometry';
import { isPromisedToHouse, PROMISED_TEXT } from '../family/betrothals';
import { addHousePrestige } from '../family/house';
import { swearIn } from '../family/retainers';
import { ADULT_AGE } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Npc, NpcRole, Person, SkillKey } from '../records/people';
import type { SiteKind, SiteObjective, WildSite } from '../records/sites';
import type { WandererQuest } from '../records/stories';
import type { GameState } from '../state';
import { listWildSites } from '../undertakings/site-list';
import { doneAt } from '../undertakings/site-points';
import { isInVillage, nodeOf } from '../world/places';
import { byId } from './cast';
import { isMarried } from './engagements';

/**
 * Guests of other roles, a physician for instance, have no vow to offer.
 */
const SWORN_TO_ARMS: readonly NpcRole[] = ['talvo', 'samurai', 'officer'];
/**
 * All of these must be among what is done at the site, in whatever order; further entries there do
 * no harm.
 */
const AT_THE_CAMP: readonly SiteObjective[] = ['tracks', 'enemy', 'guardian', 'escort'];
const AT_THE_TEMPLE: readonly SiteObjective[] = ['shrine', 'guardian', 'cache'];
/**
 * The closing texts in decide spell out these three amounts as words of their own, so a change
 * here has to be made there too.
 */
const PRESTIGE = 10;
const XP = 650;
const RELEASE_MON = 2000;
/** What the veteran can do at the least. */
const VETERAN: readonly (readonly [SkillKey, number])[] = [
  ['kenjutsu', 78],
  ['strategy', 75],
  ['learning', 65],
];

/** Whether somebody has it on their mind. Looking for the places comes later, and takes longer. */
const mayVow = ({ wandererQuest, travelers, currentVillageId }: GameState, npc: Npc): boolean =>
  !wandererQuest &&
  SWORN_TO_ARMS.includes(npc.role) &&
  npc.alive &&
  npc.age >= ADULT_AGE &&
  !isMarried(npc) &&
  travelers?.visits.some(({ npcId, destination }) => npcId === npc.id && destination === currentVillageId) === true;

/** Not stored. */
export function wandererVowOffer(state: GameState, npc: Npc): WandererQuest | null {
  if (!mayVow(state, npc)) return null;
  // Both places are settled at the start, and without either there is no vow. The names are kept
  // beside the ids, so that later texts need no search.
  const camp = untouchedSite(state, 'camp');
  const temple = untouchedSite(state, 'temple');
  if (!camp || !temple) return null;
  return {
    ownerId: state.person.id,
    giverId: npc.id,
    giverName: npc.name,
    origin: state.currentVillageId,
    stage: 0,
    status: 'active',
    campId: camp.id,
    campName: camp.name,
    templeId: temple.id,
    templeName: temple.name,
    history: [],
  };
}

/**
 * The nearest site of the kind where nothing has been done yet; a site already worked on could
 * bring the vow forward unearned. With camps at distances 40, 25 and 25, byId decides between the
 * last two, so an offer worked out anew names the same place while nothing has changed.
 */
function untouchedSite(state: GameState, kind: SiteKind): WildSite | undefined {
  const from = nodeOf(state, state.currentVillageId)?.pos ?? state.worldPos;
  return listWildSites(state)
    .filter((site) => site.kind === kind && doneAt(state, site.id).length === 0)
    .sort((a, b) => distanceBetween(a.pos, from) - distanceBetween(b.pos, from) || byId(a, b))[0];
}

/**
 * Fills in the names and records the page in one step, so it is for real progress only; refusals
 * are returned without it.
 */
function turnPage(vow: WandererQuest, page: keyof typeof WANDERER_VOW_PASSAGES): string {
  const text = WANDERER_VOW_PASSAGES[page]
    .replaceAll('{giver}', vow.giverName)
    .replaceAll('{camp}', vow.campName)
    .replaceAll('{temple}', vow.templeName);
  vow.history.push(text);
  return text;
}

export function startWandererVow(state: GameState, npc: Npc): boolean {
  // The offer is worked out again here, so one that no longer holds is turned down and the state
  // stays untouched.
  const vow = state.scene === 'village' && state.npcs.includes(npc) ? wandererVowOffer(state, npc) : null;
  if (!vow) return false;
  turnPage(vow, 'start');
  // The record is not cleared in this module once it is done or lapsed, and mayVow accepts nobody
  // while there is one: it stays a single vow.
  state.wandererQuest = vow;
  return true;
}

export type VowAnswer = 'continue' | 'oath' | 'release';

/**
 * The origin is where the giver is to be met, and it changes when inviteTravelerHome moves them.
 */
export const isWithVowGiver = (state: GameState, { giverId, origin }: WandererQuest, npc?: Npc): boolean =>
  npc?.id === giverId && state.scene === 'village' && isInVillage(state, origin);

/** While the head who swore to follow it can still report to whoever asked. */
export function vowInHand(state: GameState): WandererQuest | undefined {
  // Worked out on each call instead of being stored: a new head, or the death of the head or the
  // giver, ends it without anything having to be updated.
  const { wandererQuest: vow, person } = state;
  const isOpen = vow?.status === 'active' && vow.ownerId === person.id && person.alive;
  return isOpen && findNpcAnywhere(state, vow.giverId)?.alive ? vow : undefined;
}

/** What is to be found out at present, and where. */
function vowSearch(state: GameState) {
  // Stage 0 is the search at the camp, 1 the temple, 2 the decision and 3 the end. From 2 on there
  // is nothing to look for, so the giver waits for an answer.
  const vow = vowInHand(state);
  if (!vow || vow.stage > 1) return undefined;
  return vow.stage === 0
    ? { siteId: vow.campId, objectives: AT_THE_CAMP }
    : { siteId: vow.templeId, objectives: AT_THE_TEMPLE };
}

/** The place where something is still to be found out. */
export function vowSite(state: GameState): string | undefined {
  const search = vowSearch(state);
  // With tracks, enemy and guardian done, the camp is still the answer; once escort is added there
  // is none. Without a search the test yields undefined, and so does the result.
  return search?.objectives.every((objective) => doneAt(state, search.siteId).includes(objective))
    ? undefined
    : search?.siteId;
}

/** While whoever asked for it waits to be told what was found, or for the decision. */
export const vowToReport = (state: GameState): WandererQuest | undefined =>
  vowSite(state) ? undefined : vowInHand(state);

/** What has to be done before there is anything to report; null when all of it is. */
export function vowTask(state: GameState, { stage, campName, templeName }: WandererQuest): string | null {
  // Null also comes back for a vow that is no longer in hand, so it proves nothing by itself;
  // advanceWandererVow checks the head and the giver first.
  if (!vowSite(state)) return null;
  return stage === 0
    ? `Read the orders, defeat both captors and escort the survivor out of ${campName}.`
    : `Recover the guarded register and copy the memorial at ${templeName}.`;
}

export const LAPSED_VOW = 'This undertaking is no longer yours to finish.';

/** Returns what is told, a refusal too; only what has happened enters the history. */
export function advanceWandererVow(state: GameState, npc: Npc, choice: VowAnswer): string {
  const { wandererQuest: vow, person } = state;
  // A finished vow is turned away here as well, so the rewards cannot be collected twice.
  if (vow?.status !== 'active' || vow.ownerId !== person.id || !person.alive) {
    return LAPSED_VOW;
  }
  if (!isWithVowGiver(state, vow, npc) || !npc.alive || !state.npcs.includes(npc)) {
    return 'Return to the traveler and speak in person.';
  }
  // Has to come before the stages are turned, since the stage alone does not tell whether the
  // search is over.
  const task = vowTask(state, vow);
  if (task) return task;
  // One call moves one stage at most, and the choice is not looked at before stage 2: an oath
  // given here merely turns the page.
  if (vow.stage === 0) {
    vow.stage = 1;
    return turnPage(vow, 'camp');
  }
  if (vow.stage === 1) {
    vow.stage = 2;
    return turnPage(vow, 'temple');
  }
  // This answer and the two refusals below leave the vow at stage 2, so the head can come back, or
  // release a giver who can no longer swear.
  if (choice === 'continue') return 'Choose whether to accept the oath or release the traveler.';
  if (choice === 'oath' && isMarried(npc)) {
    return 'The traveler has married since making the promise and cannot enter your service under these terms.';
  }
  if (choice === 'oath' && isPromisedToHouse(state, npc.id)) return PROMISED_TEXT;
  return decide(state, vow, npc, choice === 'oath');
}

/**
 * Makes no checks of its own; whoever calls it must have ruled out a marriage or a betrothal
 * before an oath. Prestige and experience come either way, the coin only with a release.
 */
function decide(state: GameState, vow: WandererQuest, npc: Npc, isSworn: boolean): string {
  vow.stage = 3;
  vow.status = 'done';
  addHousePrestige(state, PRESTIGE);
  addLevelXp(state.person, XP);
  // The minimums go to the retainer that swearIn returns, not to the villager passed in.
  if (isSworn) seasoned(swearIn(state, npc));
  else state.coin += RELEASE_MON;
  const told = isSworn
    ? `${vow.giverName} swears the oath without a recruitment fee: an exceptional veteran joins your retainers. Their inherited blood and identity are preserved. You earn 650 experience and 10 house prestige.`
    : `You release ${vow.giverName} to care for the memorial. The convoy’s surviving families send 2,000 mon; your house earns 650 experience and 10 prestige.`;
  // These endings are not among the passages, so turnPage cannot record them.
  vow.history.push(told);
  return told;
}

/**
 * Raises what is too low and takes nothing away: a strategy of 60 becomes 75, a kenjutsu of 82
 * stays 82.
 */
function seasoned(retainer: Person): void {
  for (const [skill, least] of VETERAN) {
    retainer.baseStats[skill] = Math.max(least, retainer.baseStats[skill]);
  }
}
