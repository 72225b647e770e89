/** The head's marriage outside courtship: a match arranged by the liege, or one commanded by a ruler's decree. */
import { adjustBond } from '../people/bonds';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import { adjustClamped } from '../people/person';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { addHousePrestige } from './house';
import { spouseResentment } from './household';
import { marriageBlocker, welcomeSpouse } from './marriage';

/** The service rank at which a lord offers his own children. */
const MATCHMAKING_RANK = 5;
/**
 * Inclusive: a child with a bond of 10 is offered, one with 9 is not.
 */
const OFFER_BOND = 10;
/**
 * A floor, not a fixed value: in an arranged match a bond of 10 rises to 35, while one of 50 stays
 * at 50.
 */
const COURTESY_BOND = 35;
const DECREE_RESENTMENT = 80;
const DECREE_HONOR = 20;
const DECREE_PRESTIGE = 5;
/** What a parent's regard for the player loses when a child is taken by decree. */
const DECREE_PARENT_BOND = 35;
const ALLIANCE_PRESTIGE = 8;
const ALLIANCE_RENOWN = 10;
const RECONCILE_DAYS = 7;
const RECONCILE_STEP = 5;
const RECONCILED_BOND = 40;

/**
 * Passes on any refusal from `marriageBlocker` first, so a decree overrides neither age, kinship
 * nor an existing marriage. Only then does it ask about authority and, last, about rank.
 */
export function commandMarriageBlocker(state: GameState, npc: Npc): string | null {
  const refusal = marriageBlocker(state, npc);
  if (refusal) return refusal;
  const village = state.villages[state.currentVillageId];
  // A head without a faction rules nowhere, whatever `lordId` holds. A missing village yields
  // undefined, which cannot equal a faction, so a true result also guarantees that `village`
  // exists on the next line.
  const rulesHere = state.ownedFaction !== null && village?.lordId === state.ownedFaction;
  // `includes` compares object identity: the caller must pass the very object held in the
  // village's list, not a copy.
  if (!rulesHere || !village.npcs.includes(npc)) return 'Your authority does not extend to this person here.';
  if (npc.role === 'lord' || npc.role === 'emperor') {
    return 'A sovereign cannot be compelled by your household decree.';
  }
  return null;
}

/** The liege's unmarried children who would have the head. */
export function arrangedMatchOffers(state: GameState, lordNpc: Npc): Npc[] {
  const { factionId, rank } = state.service;
  const liege = state.factions.find((faction) => faction.id === factionId);
  // An unknown faction leaves `liege` undefined, and the comparison then fails into an empty list.
  if (liege?.lordNpcId !== lordNpc.id || rank < MATCHMAKING_RANK || !lordNpc.alive) return [];
  // A link recorded on either side, parent or child, is enough to count as the lord's child.
  return allNpcLists(state)
    .flat()
    .filter((npc) => lordNpc.childIds.includes(npc.id) || npc.parentIds.includes(lordNpc.id))
    .filter((npc) => !npc.grudge && npc.bond >= OFFER_BOND && marriageBlocker(state, npc) === null);
}

/** The text to show: a refusal, after which nothing has changed, or how the marriage begins. */
export function marryHead(state: GameState, npc: Npc, mode: 'arranged' | 'command', lordNpc?: Npc): string {
  const refusal = mode === 'command' ? commandMarriageBlocker(state, npc) : marriageBlocker(state, npc);
  if (refusal) return refusal;
  // The offers are worked out anew here, because a grudge, a lost bond or a change of rank may
  // have ended one since it was shown. A missing lord counts as no offer.
  if (mode === 'arranged' && !(lordNpc && arrangedMatchOffers(state, lordNpc).includes(npc))) {
    return 'This marriage offer is no longer available.';
  }
  npc.bond = mode === 'command' ? 0 : Math.max(COURTESY_BOND, npc.bond);
  welcomeSpouse(state, npc);
  // `lastReconcile` is left unset, so the first talk needs no waiting.
  state.marriageTerms = {
    headId: state.person.id,
    spouseNpcId: npc.id,
    mode,
    resentment: mode === 'command' ? DECREE_RESENTMENT : 0,
    since: state.day,
  };
  return mode === 'command' ? payForDecree(state, npc) : joinHouses(state, npc);
}

function payForDecree(state: GameState, npc: Npc): string {
  adjustClamped(state.person, 'honor', -DECREE_HONOR);
  addHousePrestige(state, -DECREE_PRESTIGE);
  for (const parentId of npc.parentIds) {
    const parent = findNpcAnywhere(state, parentId);
    if (parent) adjustBond(parent, -DECREE_PARENT_BOND);
  }
  // The figures are written out in the text, so they must be changed together with the DECREE
  // constants.
  return `${npc.name} enters your household under protest. Bond 0, resentment 80; honor −20 and house prestige −5. Marriage has not earned their affection.`;
}

function joinHouses(state: GameState, npc: Npc): string {
  addHousePrestige(state, ALLIANCE_PRESTIGE);
  state.person.renown += ALLIANCE_RENOWN;
  return `${npc.name} accepts the household alliance. You are married, with mutual courtesy rather than assumed love. House prestige +8; renown +10.`;
}

/** One talk with a spouse married by decree, at most one a week. */
export function reconcileSpouse(state: GameState): string {
  const terms = state.marriageTerms;
  if (!terms || spouseResentment(state) === 0) return 'There is no unresolved household demand.';
  // After a talk on day 10, day 16 is refused and day 17 allowed.
  if (terms.lastReconcile !== undefined && state.day - terms.lastReconcile < RECONCILE_DAYS) {
    return 'Give them a full week before raising this conversation again.';
  }
  terms.lastReconcile = state.day;
  // From 80 in steps of 5, sixteen talks reach zero; the bond gains 2 each time, so 0 becomes 32,
  // still under its ceiling of 40.
  terms.resentment = Math.max(0, terms.resentment - RECONCILE_STEP);
  const npc = findNpcAnywhere(state, terms.spouseNpcId);
  if (npc) npc.bond = Math.min(RECONCILED_BOND, npc.bond + 2);
  return `You listen without asking for affection and respect their separate space. Resentment ${terms.resentment}/100. Trust, if it comes, will take time.`;
}
