/** What deeds teach. The head's learning gathers in levels where those are in force; everybody else learns skill by skill. */
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { clampBetween, round } from '../base/rng';
import { addLevelXp, levelsEnabled, levelXpCost, MAX_LEVEL, skillXpToLevelXp } from '../people/levels';
import { MAX_SKILL, statsWithTraits } from '../people/person';
import { addSkillXp, skillXpCost } from '../people/training';
import { getTrait } from '../people/traits';
import type { Person, SkillKey } from '../records/people';

/** What an ordinary deed teaches; lesser ones give a half or a third of it. */
export const BASE_STAT_XP = 18;

/** Where somebody stands on the way to the next point or level. */
interface Progress {
  level: number;
  /** 0 to 1 */
  frac: number;
}

function statProgress(person: Person, skill: SkillKey): Progress {
  const level = person.baseStats[skill];
  return { level, frac: level >= MAX_SKILL ? 1 : Math.min(1, person.statXp[skill] / skillXpCost(level)) };
}

export function levelProgress(person: Person): Progress {
  const level = person.level ?? 1;
  return { level, frac: level >= MAX_LEVEL ? 1 : Math.min(1, (person.levelXp ?? 0) / levelXpCost(level)) };
}

/** One step on the way, for a notice that shows it. */
export interface Gain {
  label: string;
  amount: number;
  /** The mark behind the amount: breath for a skill, merit for a level. */
  unit: '気' | '功';
  before: Progress;
  after: Progress;
  /** Lines for the journal. */
  lines: string[];
}

export function gainStatXp(person: Person, skill: SkillKey, amount: number): Gain | null {
  if (amount <= 0) return null;
  const before = statProgress(person, skill);
  const points = addSkillXp(person, skill, amount);
  const after = statProgress(person, skill);
  const lines = points > 0 ? [`${person.name}'s ${skill} rises to ${statsWithTraits(person, getTrait)[skill]}.`] : [];
  return { label: STAT_LABELS[skill], amount, unit: '気', before, after, lines };
}

export function gainLevelXp(person: Person, amount: number): Gain | null {
  if (amount <= 0 || !levelsEnabled()) return null;
  const before = levelProgress(person);
  const lines = addLevelXp(person, amount);
  return { label: 'Level', amount, unit: '功', before, after: levelProgress(person), lines };
}

/** Untouched winners learn most. */
export function duelXp(unhurtFraction: number): number {
  return Math.max(4, round(BASE_STAT_XP * (0.6 + clampBetween(unhurtFraction, 0, 1) * 0.8)));
}

interface WonBout {
  winner: 'player' | 'foe';
  winnerHurtFrac: number;
  /** The bout ended in an answer to the foe's own blow. */
  riposte?: boolean;
}

/** What a won bout teaches; returns lines for the journal. */
export function duelXpGains(person: Person, bout: WonBout): string[] {
  if (bout.winner !== 'player') return [];
  const sword = duelXp(Math.max(0, 1 - bout.winnerHurtFrac));
  const lessons: [SkillKey, number][] = [
    ['kenjutsu', sword],
    ['constitution', round(sword / 3)],
  ];
  if (bout.riposte) lessons.push(['strategy', round(BASE_STAT_XP / 2)]);
  return lessons.flatMap(([skill, amount]) => {
    const gain = levelsEnabled() ? gainLevelXp(person, skillXpToLevelXp(amount)) : gainStatXp(person, skill, amount);
    return gain?.lines ?? [];
  });
}
