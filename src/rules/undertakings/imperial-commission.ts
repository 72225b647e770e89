/** The contract on an emperor's life, from the sealed offer to the evidence: a house hears of it once. */
import { IMPERIAL_CONTACTS, IMPERIAL_HISTORY } from '../../data/undertakings/imperial-commission';
import { distanceBetween } from '../base/geometry';
import { ensureVillage } from '../game/whereabouts';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { ADULT_AGE } from '../people/bonds';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { SiteObjective, WildSite } from '../records/sites';
import type { ImperialConspiracy } from '../records/undertakings';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { isInVillage, nodeOf } from '../world/places';
import { betrayalOf, ensureInnContact, imperialContact } from './imperial-contacts';
import { listWildSites } from './site-list';
import { doneAt } from './site-points';

const JONIN = 3;
const LETTERS: readonly SiteObjective[] = ['tracks', 'guardian', 'cache'];

const courtOf = ({ factions }: Pick<GameState, 'factions'>): Faction | undefined =>
  factions.find(({ kind }) => kind === 'court');

/** Words about whoever the contract is for, or who would be meant by a new one. */
export function ofSovereign(state: GameState, words: string): string {
  const court = courtOf(state);
  const sovereign = findNpcAnywhere(state, state.imperialConspiracy?.emperorId ?? court?.lordNpcId ?? '');
  return wordsOf(sovereign?.gender ?? genderOfRuler(court), words);
}

/** Why it is not offered; null when it is. */
export function imperialStartGate(state: GameState): string | null {
  if (state.imperialConspiracy) return 'Your house has already undertaken this story.';
  if (!state.person.alive || (state.shinobi?.rank ?? 0) < JONIN) {
    return 'Only a jōnin is trusted with this commission.';
  }
  if (state.scene !== 'village') return 'Meet the network in a settlement.';
  if (!courtOf(state)) return 'The imperial court is no longer reachable.';
  return null;
}

/** False when somebody or something that it needs is missing. */
export function startImperialCommission(state: GameState): boolean {
  const court = courtOf(state);
  const capital = court && nodeOf(state, court.seatId);
  if (imperialStartGate(state) !== null || !capital || !ensureVillage(state, capital.villageId)) return false;
  const emperor = findNpcAnywhere(state, court.lordNpcId);
  // Nobody sends for the death of a child.
  if (!emperor?.alive || emperor.age < ADULT_AGE) return false;
  const sponsor = state.factions
    .filter(({ kind, id, settlementIds }) => kind === 'house' && id !== state.ownedFaction && settlementIds.length > 0)
    .sort((a, b) => a.id.localeCompare(b.id, 'en'))[0];
  const site = nearestCamp(state, capital.pos);
  if (!sponsor || !site) return false;
  const origin = state.currentVillageId;
  const handler = ensureInnContact(state, origin, IMPERIAL_CONTACTS.handler);
  const witness = ensureInnContact(state, capital.villageId, IMPERIAL_CONTACTS.witness);
  if (!handler || !witness) return false;
  state.imperialConspiracy = {
    ownerId: state.person.id,
    stage: 'briefing',
    origin,
    capital: capital.villageId,
    courtId: court.id,
    emperorId: emperor.id,
    emperorName: emperor.name,
    handlerId: handler.id,
    witnessId: witness.id,
    sponsorId: sponsor.id,
    sponsorName: sponsor.name,
    siteId: site.id,
    siteName: site.name,
    history: [],
  };
  return true;
}

function nearestCamp(state: GameState, from: WildSite['pos']): WildSite | undefined {
  return listWildSites(state)
    .filter(({ id, kind }) => kind === 'camp' && !doneAt(state, id).includes('cache'))
    .sort((a, b) => distanceBetween(a.pos, from) - distanceBetween(b.pos, from))[0];
}

/** Why it cannot be followed any more; null while it can. */
export function imperialClosedReason(state: GameState): string | null {
  const { imperialConspiracy: commission, person } = state;
  if (!commission) return 'No commission has been accepted.';
  const { stage, ownerId, emperorId } = commission;
  if (stage === 'done') return 'This story has ended.';
  if (ownerId !== person.id || !person.alive) return 'The commission ended with the head who accepted it.';
  if (stage !== 'escape' && !findNpcAnywhere(state, emperorId)?.alive) {
    return ofSovereign(state, 'The intended emperor has died; this commission cannot be transferred to a successor.');
  }
  return betrayalOf(state, commission);
}

export const hasLetters = (state: GameState, { siteId }: ImperialConspiracy): boolean =>
  LETTERS.every((objective) => doneAt(state, siteId).includes(objective));

/** Writes the next step down, and returns it. */
export function tellStep(
  state: GameState,
  commission: ImperialConspiracy,
  step: keyof typeof IMPERIAL_HISTORY,
): string {
  const { sponsorName, siteName, emperorName, history } = commission;
  const told = ofSovereign(state, IMPERIAL_HISTORY[step])
    .replace('{sponsor}', sponsorName)
    .replace('{site}', siteName)
    .replace('{emperor}', emperorName);
  history.push(told);
  return told;
}

/** What has come of an attempt that may be made again; of several alike, the latest. */
export function tellAttempt(commission: ImperialConspiracy, told: string): string {
  commission.history = [...commission.history.filter((earlier) => earlier !== told), told];
  return told;
}

/** Whether the head stands before that person. */
export function isBefore(state: GameState, npcId: string | undefined, villageId: string): boolean {
  return isInVillage(state, villageId) && state.npcs.some(({ id, alive }) => id === npcId && alive);
}

const NEXT = { briefing: 'witness', witness: 'evidence', evidence: 'palace' } as const;

/** With the contact of the stage. Returns a refusal, or null when the story has gone on. */
export function discussCommission(state: GameState, npcId: string): string | null {
  const closed = imperialClosedReason(state);
  if (closed) return closed;
  const commission = state.imperialConspiracy!;
  const contact = imperialContact(state);
  if (contact?.id !== npcId || !isBefore(state, npcId, contact.villageId)) {
    return 'Find this person and speak with them in their settlement.';
  }
  const { stage, siteName } = commission;
  if (stage !== 'briefing' && stage !== 'witness' && stage !== 'evidence')
    return ofSovereign(state, 'The emperor awaits your decision.');
  if (stage === 'evidence' && !hasLetters(state, commission)) {
    return `Recover the patrol orders and guarded chest at ${siteName}.`;
  }
  tellStep(state, commission, stage);
  commission.stage = NEXT[stage];
  return null;
}
