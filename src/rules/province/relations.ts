/** How the ruling houses stand to each other, and the news that travels between them. */
import { clampBetween, hashWithSeed } from '../base/rng';
import type { Campaign, FactionRelation, PoliticsState, RelationStatus } from '../records/province';
import type { GameState } from '../state';
import { ruledDomain } from './domain-record';

const KEPT_REPORTS = 40;

const STATUS_NEWS: Readonly<Record<RelationStatus, string>> = {
  trade: 'trade partners',
  alliance: 'allied',
  war: 'at war',
  neutral: 'at peace',
};

/**
 * Returns the object stored in the state, so what callers change on it stays changed. The first
 * call creates it with lastDay one day behind, so the current day does not yet count as the last
 * one.
 */
export function ensurePolitics(state: Pick<GameState, 'politics' | 'day'>): PoliticsState {
  state.politics ??= {
    lastDay: state.day - 1,
    serial: 0,
    relations: {},
    campaigns: [],
    reports: [],
    cooldowns: {},
  };
  return state.politics;
}

/** The same for both orders of a pair. */
export function relationKey(a: string, b: string): string {
  // Orders the two ids by string comparison: both ("b", "a") and ("a", "b") give "a|b". An id must
  // not contain the bar, because forgetDomain splits embargo keys on it.
  return a < b ? `${a}|${b}` : `${b}|${a}`;
}

export function clampAttitude(value: number): number {
  return clampBetween(value, -100, 100);
}

/** Houses that never dealt with each other carry on what their fathers felt. */
function inheritedRelation({ seed, day }: Pick<GameState, 'seed' | 'day'>, a: string, b: string): FactionRelation {
  // Both ids are stored in the same order as in the key. For a non-negative hash the remainder is
  // 0 to 100, so the attitude runs from -50 to 50: a hash of 230 leaves 28 and gives -22. It rests
  // on the seed and the pair alone, so asking again on another day changes nothing but since.
  return {
    a: a < b ? a : b,
    b: a < b ? b : a,
    attitude: (hashWithSeed(relationKey(a, b), seed) % 101) - 50,
    status: 'neutral',
    since: day,
    truceUntil: 0,
    reason: 'Inherited relations between the houses.',
  };
}

/**
 * Stores the inherited relation at the first request and hands out the stored record itself;
 * setFactionRelation relies on this when it writes into the result.
 */
export function relationBetween(state: GameState, a: string, b: string): FactionRelation {
  const { relations } = ensurePolitics(state);
  const key = relationKey(a, b);
  relations[key] ??= inheritedRelation(state, a, b);
  return relations[key];
}

/** For whoever only looks: treaties are reckoned from the day on which a relation begins. */
export function relationSeen(
  state: Pick<GameState, 'politics' | 'seed' | 'day'>,
  a: string,
  b: string,
): FactionRelation {
  // An inherited relation made here is not stored, so changes to it are lost and its since moves
  // along with the current day.
  return state.politics?.relations[relationKey(a, b)] ?? inheritedRelation(state, a, b);
}

/**
 * A pair without a stored relation is not at war, which agrees with the neutral status that an
 * inherited relation starts with.
 */
export function factionsAtWar(state: Pick<GameState, 'politics'>, a: string, b: string): boolean {
  return a !== b && state.politics?.relations[relationKey(a, b)]?.status === 'war';
}

export function factionName(state: Pick<GameState, 'factions'>, id: string): string {
  return state.factions.find((faction) => faction.id === id)?.name ?? id;
}

export function addPoliticsReport(state: GameState, text: string): string {
  const politics = ensurePolitics(state);
  politics.reports.unshift({ day: state.day, text });
  // Reports are added at the front, so shortening the array drops the oldest. Math.min keeps a
  // short list from being stretched with empty slots.
  politics.reports.length = Math.min(politics.reports.length, KEPT_REPORTS);
  return text;
}

export function setFactionRelation(
  state: GameState,
  a: string,
  b: string,
  status: RelationStatus,
  reason: string,
): void {
  // Attitude and truceUntil are left as they were; whoever needs them changed has to do so
  // separately.
  Object.assign(relationBetween(state, a, b), { status, since: state.day, reason });
  addPoliticsReport(state, `${factionName(state, a)} and ${factionName(state, b)}: ${STATUS_NEWS[status]}. ${reason}`);
}

type Allegiance = Pick<GameState, 'factions' | 'ownedFaction' | 'service'>;

/** The banner that the player rules or serves. */
export function playerFactionId(state: Allegiance): string | null {
  return ruledDomain(state)?.id ?? state.service.factionId;
}

export function playerWarSide(
  state: Allegiance,
  { attacker, defender, attack, defense }: Campaign,
): 'attack' | 'defense' | null {
  const banner = playerFactionId(state);
  if (banner === null) return null;
  // Attack is tested first, so a banner found on both sides counts as attacking.
  if (attacker === banner || attack.some(({ factionId }) => factionId === banner)) return 'attack';
  return defender === banner || defense.some(({ factionId }) => factionId === banner) ? 'defense' : null;
}
