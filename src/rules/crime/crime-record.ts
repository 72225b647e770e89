/** The head's name with the law: infamy, bounties, and the guards and strangers who act on them. */
import { GUARD_ROLES } from '../../data/crime/crimes';
import { type ActResult, refuse } from '../base/answers';
import { DAYS_PER_WEEK } from '../base/calendar';
import { distanceBetween } from '../base/geometry';
import { formatMon } from '../base/money';
import { clampBetween, type Rng } from '../base/rng';
import { isChildAge, npcEffectiveStats } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import type { Npc } from '../records/people';
import type { GameState } from '../state';

type Wanted = Pick<GameState, 'crime'>;

const ATONED_INFAMY = 10;
/** From this infamy on, people who are no friends keep away. */
const SHUNNED_INFAMY = 50;
const FRIENDS_BOND = 60;
const BOUNTY_PER_WEEK = 100;
const LONGEST_SENTENCE = 364;

export function addInfamy(state: Wanted, delta: number): number {
  state.crime.infamy = clampBetween(state.crime.infamy + delta, 0, 100);
  return state.crime.infamy;
}

/** What people make of how a shady deed was done; returns what the player hears of it. */
export function applyNoiseApproach(state: Wanted, approachId: string): string {
  if (approachId === 'loud') {
    addInfamy(state, 2);
    return ' Word of the loud work spreads. Infamy +2.';
  }
  if (approachId !== 'quiet' || state.crime.infamy <= 0) return '';
  addInfamy(state, -1);
  return ' Done quietly; the tale shrinks in the telling. Infamy −1.';
}

export function loseHonor(state: Pick<GameState, 'person'>, amount: number): void {
  adjustClamped(state.person, 'honor', -amount);
}

/** Mon. */
export function bountyIn(state: Wanted, factionId: string | null): number {
  return factionId === null ? 0 : (state.crime.bounties[factionId] ?? 0);
}

export function isWantedIn(state: Wanted, factionId: string | null): boolean {
  return bountyIn(state, factionId) > 0;
}

export function totalBounty(state: Wanted): number {
  return Object.values(state.crime.bounties).reduce((sum, bounty) => sum + bounty, 0);
}

/** Whose law holds where the head is. */
export function currentLordId(state: Pick<GameState, 'villages' | 'currentVillageId'>): string | null {
  return state.villages[state.currentVillageId]?.lordId ?? null;
}

/** Whose law holds on the road. */
export function nearestLordId(state: Pick<GameState, 'overworld' | 'worldPos'>): string | null {
  let nearest: string | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const { pos, lordId } of state.overworld.nodes) {
    const distance = distanceBetween(pos, state.worldPos);
    if (distance >= least) continue;
    least = distance;
    nearest = lordId;
  }
  return nearest;
}

/** A week for every started hundred mon, and never more than a year of weeks. */
export function jailSentenceDays(bounty: number): number {
  return bounty <= 0 ? 0 : Math.min(LONGEST_SENTENCE, Math.ceil(bounty / BOUNTY_PER_WEEK) * DAYS_PER_WEEK);
}

export function clearBounty(state: Wanted & Pick<GameState, 'coin'>, factionId: string | null): ActResult {
  const bounty = bountyIn(state, factionId);
  if (factionId === null || bounty <= 0) return refuse('No bounty stands against you here.');
  if (state.coin < bounty) return refuse('Not enough mon to clear the bounty.');
  state.coin -= bounty;
  delete state.crime.bounties[factionId];
  addInfamy(state, -ATONED_INFAMY);
  return {
    ok: true,
    note: `You count out ${formatMon(bounty)} and the magistrate strikes your name from the rolls. Infamy −10.`,
  };
}

/** Masterless swordsmen have seen worse. */
export function shunsInfamousPlayer(npc: Npc, infamy: number): boolean {
  return infamy >= SHUNNED_INFAMY && !npc.spouse && npc.bond < FRIENDS_BOND && npc.role !== 'talvo';
}

export function isGuardNpc(npc: Pick<Npc, 'role'>): boolean {
  return GUARD_ROLES.includes(npc.role);
}

function aliveGuards(npcs: readonly Npc[]): Npc[] {
  return npcs.filter((npc) => npc.alive && isGuardNpc(npc) && !isChildAge(npc));
}

/** What a pickpocket's hand is measured against. */
export function npcVigilance(npc: Npc): number {
  return 30 + Math.floor(npcEffectiveStats(npc).kenjutsu / 2) + (isGuardNpc(npc) ? 10 : 0);
}

/** A day's chance that a guard acts on a bounty. */
export function reprisalChance(bounty: number): number {
  return clampBetween(0.12 + bounty / 2000, 0.12, 0.5);
}

/** Nobody takes a draw where the player is not wanted or no guard is left. */
export function pickReprisalGuard(state: GameState, rng: Rng): Npc | null {
  const bounty = bountyIn(state, currentLordId(state));
  const guards = bounty > 0 ? aliveGuards(state.npcs).filter((npc) => !npc.spouse) : [];
  return guards.length > 0 && rng.chance(reprisalChance(bounty)) ? rng.pick(guards) : null;
}
