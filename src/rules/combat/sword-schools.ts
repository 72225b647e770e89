/** What a school of the sword makes of whoever learns there, and the way from its door to the full licence. */
import { LICENCE_RANKS, SCHOOL_XP_BY_TIER, SWORD_SCHOOLS, type SwordSchool } from '../../data/combat/sword-schools';
import { XP_AWARDS } from '../../data/people/training';
import { clampBetween, round } from '../base/rng';
import { addLevelXp } from '../people/levels';
import type { FighterSpec, FighterStats } from '../records/duel';
import type { SchoolMembership } from '../records/house';
import type { OutcomeTier, Person } from '../records/people';
import type { GameState } from '../state';

export const TOP_LICENCE_RANK = LICENCE_RANKS.length - 1;

const WHOLE_STATS: ReadonlySet<string> = new Set(['maxHealth', 'maxStamina', 'damage', 'reach', 'moveSpeed']);
const SUREST_PARRY = 0.98;

export const findSchool = (id: string): SwordSchool | undefined => SWORD_SCHOOLS.find((school) => school.id === id);

/** The share of its school's style that a licence gives. */
const licenceFactor = (rank: number): number => (clampBetween(rank, 0, TOP_LICENCE_RANK) + 1) / (TOP_LICENCE_RANK + 1);

function schoolStyleMultipliers(schoolId: string, rank: number): Partial<FighterStats> {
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

export const licenceRankName = (rank: number): string => LICENCE_RANKS[clampBetween(rank, 0, TOP_LICENCE_RANK)]!;

/** Experience from a licence to the next. */
export const licenceXpNeeded = (rank: number): number => 60 + 45 * rank;

/** A change of school costs all that was earned in the old one. Null when there is nothing to enter. */
export function enrollInSchool(state: Pick<GameState, 'school'>, schoolId: string): string | null {
  const school = findSchool(schoolId);
  if (!school || state.school?.id === schoolId) return null;
  const left = state.school && findSchool(state.school.id);
  state.school = { id: schoolId, rank: 0, xp: 0 };
  return left
    ? `You leave the ${left.name} and enter the ${school.name} as a beginner — the old licence stays behind.`
    : `You enter the ${school.name}. ${school.blurb}`;
}

/** How well so many stalks, cut in a row, show a school's forms. */
function tierFromForms(felled: number): OutcomeTier {
  if (felled >= 35) return 'critical-success';
  if (felled >= 24) return 'success';
  if (felled >= 14) return 'mixed';
  return felled >= 6 ? 'failure' : 'disaster';
}

/** Cuts that the bamboo takes of whoever shows the forms at that licence. */
export const formsToughness = (rank: number): number => Math.min(3, 1 + Math.floor(rank / 2));

/** The licences gained. What they teach besides goes to the notes. */
export function addSchoolXp(school: SchoolMembership, xp: number, person?: Person, notes: string[] = []): number {
  if (school.rank >= TOP_LICENCE_RANK) return 0;
  const before = school.rank;
  school.xp += Math.max(0, xp);
  while (school.rank < TOP_LICENCE_RANK && school.xp >= licenceXpNeeded(school.rank)) {
    school.xp -= licenceXpNeeded(school.rank);
    school.rank++;
  }
  if (school.rank >= TOP_LICENCE_RANK) school.xp = 0;
  const gained = school.rank - before;
  if (person && gained > 0) notes.push(...addLevelXp(person, gained * XP_AWARDS['school-rank']));
  return gained;
}

interface FormsShown {
  /** What is read of it. */
  lines: string[];
  journal: string[];
}

/** The forms have been shown before the master of the school, as well as so many felled stalks tell. */
export function showForms(state: Pick<GameState, 'school' | 'person'>, felled: number): FormsShown {
  const { school: membership, person } = state;
  const school = membership && findSchool(membership.id);
  if (!school) return { lines: [], journal: [] };
  const xp = SCHOOL_XP_BY_TIER[tierFromForms(felled)];
  const levels: string[] = [];
  const gained = addSchoolXp(membership, xp, person, levels);
  const licence = licenceRankName(membership.rank);
  const lines = [
    xp > 0
      ? `You fell ${felled} stalks — the forms sink a little deeper (+${xp} toward the next licence).`
      : `Only ${felled} ${felled === 1 ? 'stalk' : 'stalks'}; the forms refuse you today. Nothing sticks.`,
  ];
  const journal: string[] = [];
  if (gained > 0) {
    lines.push(`The master watches the last cut and nods — you are advanced to ${licence}.`);
    journal.push(`${school.name}: advanced to ${licence}.`);
    if (membership.rank >= TOP_LICENCE_RANK) {
      lines.push('Menkyo kaiden — the full licence. There is nothing left to teach you.');
    }
  }
  journal.push(...levels, `Trained the ${school.name} forms: ${felled} cuts (+${xp} xp)`);
  return { lines: [...lines, ...levels], journal };
}
