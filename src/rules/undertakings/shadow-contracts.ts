/** Contracts of the shadow network, and the rank they earn. */
import { SHADOW_CONTRACTS, SHINOBI_RANKS, type ShadowContract } from '../../data/undertakings/shadow-contracts';
import type { ShinobiRecord } from '../records/undertakings';

export const newShinobiRecord = (): ShinobiRecord => ({ rank: 1, kills: 0, done: [] });

function shinobiRankForCount(completed: number): number {
  return SHINOBI_RANKS.findLastIndex((rank) => rank.threshold <= completed);
}

export function availableShadowContracts(record: ShinobiRecord): ShadowContract[] {
  return SHADOW_CONTRACTS.filter(({ id, minRank }) => minRank <= record.rank && !record.done.includes(id));
}

/** Each contract counts once. Returns the new rank when it brings a promotion. */
export function completeShadowContract(record: ShinobiRecord, contract: ShadowContract): number | null {
  if (record.done.includes(contract.id) || contract.minRank > record.rank) return null;
  record.completed = (record.completed ?? Math.max(record.kills, record.done.length)) + 1;
  record.done.push(contract.id);
  if (!contract.objective) record.kills++;
  const rank = shinobiRankForCount(record.completed);
  if (rank <= record.rank) return null;
  record.rank = rank;
  return rank;
}
