/** Where a duel is fought: the arena for a place, an hour, a task or a foe. */
import type { ArenaId } from '../../data/combat/duel-arenas';
import { clampBetween, hashString32 } from '../base/rng';
import type { GameState } from '../state';
import type { BeastKind } from '../world/actor-motion';
import { nodeOf } from '../world/places';

const DAYBREAK = 6;
const NIGHTFALL = 18;

export function isNightHour(dayFraction: number): boolean {
  const hour = Math.floor(clampBetween(dayFraction, 0, 0.99999) * 24);
  return hour < DAYBREAK || hour >= NIGHTFALL;
}

export const streetArena = (dayFraction: number): ArenaId => (isNightHour(dayFraction) ? 'night' : 'street');

export function villageArena(state: Pick<GameState, 'villages' | 'overworld'>, villageId: string): ArenaId {
  const archetype = state.villages[villageId]?.archetype ?? nodeOf(state, villageId)?.archetype;
  return archetype === 'farming-hamlet' ? 'paddy' : archetype === 'fishing-village' ? 'shore' : 'street';
}

/** The same foe always waits at the same place. */
export const roadArenaFor = (foeId: string): ArenaId => (hashString32(foeId) % 3 === 0 ? 'riverbank' : 'road');

export const BEAST_ARENAS: Readonly<Record<BeastKind, ArenaId>> = { wolf: 'pass', bear: 'forest', boar: 'grove' };

/** Of duties and jobs that are fought out; any other is met on the road. */
const JOB_ARENAS: Readonly<Record<string, ArenaId>> = {
  'duty-bandits': 'pass',
  'gig-bounty': 'pass',
  'gig-guard': 'night',
  'merc-muscle': 'street',
};

export const jobArena = (jobId: string): ArenaId => JOB_ARENAS[jobId] ?? 'road';
