/** What a school of the sword makes of whoever learns there. */
import { LICENCE_RANKS, SWORD_SCHOOLS, type SwordSchool } from '../../data/combat/sword-schools';
import { clampBetween, round } from '../base/rng';
import type { FighterSpec, FighterStats } from '../records/duel';

export const TOP_LICENCE_RANK = LICENCE_RANKS.length - 1;

const WHOLE_STATS: ReadonlySet<string> = new Set(['maxHealth', 'maxStamina', 'damage', 'reach', 'moveSpeed']);
const SUREST_PARRY = 0.98;

export const findSchool = (id: string): SwordSchool | undefined => SWORD_SCHOOLS.find((school) => school.id === id);

/** The share of its school's style that a licence gives. */
export const licenceFactor = (rank: number): number =>
  (clampBetween(rank, 0, TOP_LICENCE_RANK) + 1) / (TOP_LICENCE_RANK + 1);

export function schoolStyleMultipliers(schoolId: string, rank: number): Partial<FighterStats> {
  const style = Object.entries(findSchool(schoolId)?.style ?? {});
  return Object.fromEntries(style.map(([stat, full]) => [stat, 1 + (full - 1) * licenceFactor(rank)]));
}

export function applySchoolStyle(stats: FighterStats, style: FighterSpec['style']): FighterStats {
  if (!style) return stats;
  const styled = { ...stats };
  for (const [stat, factor] of Object.entries(schoolStyleMultipliers(style.id, style.rank))) {
    const key = stat as keyof FighterStats;
    styled[key] = WHOLE_STATS.has(key) ? round(stats[key] * factor) : stats[key] * factor;
  }
  styled.parry = clampBetween(styled.parry, 0, SUREST_PARRY);
  return styled;
}
