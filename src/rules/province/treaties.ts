/** What a ruling player can agree with another house. */
import type { RelationStatus } from '../records/province';
import type { GameState } from '../state';
import { isOpen } from './campaigns';
import { ruledDomain, truceDaysLeft } from './domain-record';
import { ensurePolitics, relationBetween, setFactionRelation } from './relations';

const TRUCE_DAYS = 30;
/** Nobody makes peace in worse blood than this. */
const PEACE_ATTITUDE = -20;
export const ALLIANCE_ATTITUDE = 40;
const TRADE_ATTITUDE = 10;
const DECLARED_WAR_ATTITUDE = -65;
const YOUNG_WAR_DAYS = 14;

/** Two houses facing each other in a campaign that is not over. */
export function areEngaged(state: Pick<GameState, 'politics' | 'day'>, a: string, b: string): boolean {
  return ensurePolitics(state).campaigns.some(
    (campaign) =>
      isOpen(campaign) &&
      ((campaign.attacker === a && campaign.defender === b) || (campaign.attacker === b && campaign.defender === a)),
  );
}

/** The head is on the field against them, and asks over the drums. */
function isFoughtNow({ conquest }: Pick<GameState, 'conquest'>, factionId: string): boolean {
  const battle = conquest?.battle;
  return battle !== undefined && !battle.settled && battle.factionId === factionId;
}

export function makePeace(state: GameState, a: string, b: string, reason: string): void {
  const relation = relationBetween(state, a, b);
  relation.truceUntil = state.day + TRUCE_DAYS;
  relation.attitude = Math.max(PEACE_ATTITUDE, relation.attitude);
  setFactionRelation(state, a, b, 'neutral', reason);
}

/** What to tell the player, also when it is refused. */
export function negotiateTreaty(state: GameState, factionId: string, wanted: RelationStatus): string {
  const own = ruledDomain(state)?.id;
  const { day } = state;
  const rules = state.factions.some(({ id, settlementIds }) => id === factionId && settlementIds.length > 0);
  if (own === undefined || factionId === own || !rules) return 'Only a ruling lord can negotiate this treaty.';
  const relation = relationBetween(state, own, factionId);
  const { status, attitude, since, truceUntil } = relation;
  if (status === wanted) return 'This agreement is already in effect.';

  if (wanted === 'war') {
    if (state.service.factionId === factionId)
      return 'You are sworn to this house. Lay down your oath before declaring war.';
    if (truceUntil > day || truceDaysLeft(state, factionId) > 0)
      return 'Honor the existing truce before declaring war.';
    if (status !== 'neutral') return 'End the treaty before declaring war.';
    relation.attitude = DECLARED_WAR_ATTITUDE;
    setFactionRelation(state, own, factionId, 'war', 'A formal declaration of war.');
  } else if (wanted === 'neutral') {
    if (areEngaged(state, own, factionId) || isFoughtNow(state, factionId))
      return 'An active campaign must end before peace can be agreed.';
    if (status === 'war' && day - since < YOUNG_WAR_DAYS)
      return 'The rival refuses peace while the war is still young.';
    makePeace(state, own, factionId, 'A thirty-day non-aggression truce.');
  } else {
    const needed = wanted === 'trade' ? TRADE_ATTITUDE : ALLIANCE_ATTITUDE;
    if (status === 'war' || attitude < needed) return 'Relations are not warm enough for that treaty.';
    setFactionRelation(state, own, factionId, wanted, 'The rulers agree to mutual cooperation.');
  }
  return ensurePolitics(state).reports[0]!.text;
}
