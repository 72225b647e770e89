/** A resident's regard for the player: how it grows, how it is named, and what it opens. */
import { SOCIAL_RANKS } from '../../data/people/npc-roles';
import { type GateResult, refuse } from '../base/answers';
import { clampBetween, round } from '../base/rng';
import type { Gender, Npc, Person } from '../records/people';
import type { GameState } from '../state';

export const FRIEND_BOND = 60;
const WON_HEART_BOND = 75;
const DEVOTED_BOND = 85;
/** Outings that make a courtship. */
export const OUTINGS_TO_PROPOSE = 3;

export const ADULT_AGE = 18;
export const LAST_COURTING_AGE = 45;
export const WIDEST_AGE_GAP = 14;
/**
 * The least standing of a resident who rules a faction, whatever their trade.
 */
const LORD_RANK = 8;

const SMALL_TALK_TOPICS: readonly string[] = ['the weather', 'the province'];

/** Every change of a bond goes through here. */
export function adjustBond(npc: Pick<Npc, 'bond'>, delta: number): number {
  // Whatever goes past either end is lost: 98 + 10 gives 100, and a later −6 starts from there.
  npc.bond = clampBetween(npc.bond + delta, 0, 100);
  return npc.bond;
}

/**
 * Marriage and courtship outrank the number, so a low bond does not change those labels; below
 * them the thresholds must be tested from the highest down.
 */
export function relationshipLabel(npc: Npc): string {
  if (npc.spouse) return 'Wed';
  if (npc.courting) return npc.courtStage >= OUTINGS_TO_PROPOSE ? 'Betrothed' : 'Courting';
  if (npc.bond >= WON_HEART_BOND) return 'Close';
  if (npc.bond >= FRIEND_BOND) return 'Friend';
  if (npc.bond >= 40) return 'Cordial';
  return npc.bond >= 20 ? 'Acquaintance' : 'Stranger';
}

export const isFriend = (npc: Npc): boolean => npc.spouse || npc.courting || npc.bond >= FRIEND_BOND;

export type TopicReaction = 'like' | 'dislike' | 'neutral';

export function topicReaction(npc: Pick<Npc, 'likes' | 'dislikes'>, topic: string): TopicReaction {
  if (npc.likes.includes(topic)) return 'like';
  return npc.dislikes.includes(topic) ? 'dislike' : 'neutral';
}

/** Sorted, so that the order does not tell what is welcome. */
export function talkTopics(npc: Pick<Npc, 'likes' | 'dislikes'>): string[] {
  // Spreading into a new array matters, as sort works in place and would otherwise reorder the
  // resident's own likes.
  return [...npc.likes, ...SMALL_TALK_TOPICS, ...npc.dislikes].sort();
}

/** What a gift does to the bond; a second one on the same day does half. */
export function giftBondGain(npc: Npc, tag: string, day: number): number {
  // A tag in both lists counts as disliked. Nothing is written here, neither the bond nor
  // lastGiftDay, so the gain has to be worked out before the day is recorded, or a first gift
  // would already be halved: 10 to 5, −6 to −3.
  const gain = npc.dislikes.includes(tag) ? -6 : npc.likes.includes(tag) ? 10 : 4;
  return npc.lastGiftDay === day ? round(gain / 2) : gain;
}

/**
 * Without a state no rulership can be known, and the trade alone decides. A ruler is raised to the
 * lord's rank but never lowered to it.
 */
function npcSocialRank(npc: Pick<Npc, 'id' | 'role'>, state?: Pick<GameState, 'factions'>): number {
  const rank = SOCIAL_RANKS[npc.role];
  const isRuler = state?.factions.some((faction) => faction.lordNpcId === npc.id);
  return isRuler ? Math.max(LORD_RANK, rank) : rank;
}

/**
 * A service rank counts only while the player belongs to a faction. Service rank 5 and court rank
 * 2 give 2 + 5 + 2 = 9; with 8 and 3 the sum of 13 is capped at 10.
 */
function playerSocialRank({ service, court }: Pick<GameState, 'service' | 'court'>): number {
  const serviceRank = service.factionId === null ? 0 : service.rank;
  return Math.min(10, 2 + serviceRank + clampBetween(court.rank, 0, 3));
}

/** Positive when the resident stands above the player. */
export function socialRankGap(npc: Npc, state: Pick<GameState, 'factions' | 'service' | 'court'>): number {
  return npcSocialRank(npc, state) - playerSocialRank(state);
}

/**
 * The upper limit binds the resident only: a player of 59 may still court someone of 45, the gap
 * being exactly 14.
 */
export function isFittingAgeMatch(playerAge: number, npcAge: number): boolean {
  if (playerAge < ADULT_AGE || npcAge < ADULT_AGE || npcAge > LAST_COURTING_AGE) return false;
  return Math.abs(playerAge - npcAge) <= WIDEST_AGE_GAP;
}

/**
 * The first failing check supplies the reason shown, so the order is part of the behaviour. A
 * resident's spouse flag means wed to the player, while spouseId points to another partner.
 */
export function canCourt(npc: Npc, playerGender: Gender, playerAge: number, playerMarried: boolean): GateResult {
  if (!npc.alive) return refuse('They are gone.');
  if (npc.spouse) return refuse('You are already wed to them.');
  if (playerMarried) return refuse('You are already wed.');
  if (npc.gender === playerGender) return refuse('They are not a match for you.');
  if (npc.spouseId) return refuse(`${npc.name} is already married.`);
  if (!isFittingAgeMatch(playerAge, npc.age)) return refuse(`Not a fitting match in age (they are ${npc.age}).`);
  if (npc.bond < FRIEND_BOND) return refuse('You must be true friends first (bond 60+).');
  return { ok: true };
}

export function canPropose(npc: Npc, playerGender: Gender, playerAge: number, playerMarried: boolean): GateResult {
  // Every courting condition is tested again, so a bond that has since fallen below 60, or a
  // birthday past the age limit, stops the proposal too.
  const courting = canCourt(npc, playerGender, playerAge, playerMarried);
  if (!courting.ok) return courting;
  if (!npc.courting || npc.courtStage < OUTINGS_TO_PROPOSE) {
    return refuse(`Court them properly first (${npc.courtStage}/${OUTINGS_TO_PROPOSE} outings).`);
  }
  return npc.bond < WON_HEART_BOND ? refuse('Their heart is not yet won (bond 75+).') : { ok: true };
}

/** Marriage is no bar to an affair; age is. */
export function canHaveAffair(npc: Npc, playerGender: Gender, playerAge: number): GateResult {
  if (!npc.alive) return refuse('They are gone.');
  if (npc.spouse) return refuse('They are your spouse — hardly an affair.');
  if (npc.gender === playerGender) return refuse('They are not a match for you.');
  // Neither the age gap nor the upper age limit of courting applies here.
  if (playerAge < ADULT_AGE || npc.age < ADULT_AGE) return refuse('Adults only.');
  if (npc.bond < DEVOTED_BOND) return refuse('Only the deepest devotion opens that door (bond 85+).');
  return { ok: true };
}

interface NpcFamily {
  /** Living or not. */
  spouse: Npc | null;
  children: Npc[];
  parents: Npc[];
}

/**
 * A dead spouse is still returned, so callers must look at alive themselves, as familyLine does.
 * Children and parents are filtered to the living and keep the order of their ids.
 */
export function npcFamily(npcs: readonly Npc[], npc: Npc): NpcFamily {
  const living = (ids: readonly string[]): Npc[] =>
    ids.flatMap((id) => npcs.find((other) => other.id === id && other.alive) ?? []);
  return {
    spouse: npcs.find((other) => other.id === npc.spouseId) ?? null,
    children: living(npc.childIds),
    parents: living(npc.parentIds),
  };
}

/** The living among spouse, children, parents, brothers and sisters. */
export function npcRelatives(npcs: readonly Npc[], npc: Npc): Npc[] {
  // The map holds the dead as well, so that brothers and sisters are found through a parent who
  // has died; the living are picked out only at the end.
  const byId = new Map(npcs.map((other) => [other.id, other]));
  const siblings = npc.parentIds.flatMap((id) => byId.get(id)?.childIds ?? []);
  // The set merges siblings listed by both parents and fixes the order: spouse, children, parents,
  // siblings. The resident, being among their own parents' children, is then taken out.
  const ids = new Set([npc.spouseId ?? '', ...npc.childIds, ...npc.parentIds, ...siblings]);
  ids.delete(npc.id);
  return [...ids].flatMap((id) => byId.get(id) ?? []).filter((other) => other.alive);
}

/** The village figure of the spouse shows the traits of the person it stands for. */
export function copyTraitsToSpouseNpc(npcs: readonly Npc[], spousePerson: Person | null): void {
  for (const npc of npcs) {
    if (!npc.spouse) continue;
    // Fresh arrays keep the figure from sharing its lists with the person. With no person given,
    // the spouse's traits are emptied.
    npc.traitIds = [...(spousePerson?.traitIds ?? [])];
    npc.latentTraitIds = [...(spousePerson?.latentTraitIds ?? [])];
  }
}
