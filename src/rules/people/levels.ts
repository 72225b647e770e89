/** Levels: what deeds teach a person in all, and how the blood turns the years into skill. */
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { isFeatureOn } from '../base/flags';
import { round } from '../base/rng';
import type { AttributeKey, Person, SkillKey } from '../records/people';
import { bloodOf, primaryLine } from './blood';
import {
  addAttributePoints,
  addSkillPoints,
  attributeCeiling,
  getAttributes,
  levelGainRate,
  MAX_SKILL,
} from './person';
import { skillXpCost } from './training';

export const MAX_LEVEL = 20;
/** Every third level the blood lifts an attribute. */
const ATTRIBUTE_LEVELS = 3;

/** From a level to the next. */
export function levelXpCost(level: number): number {
  // Levels below 1 count as 1. The step from 1 costs 80, from 2 it costs 120, from 5 it costs 240.
  return 80 + 40 * (Math.max(1, level) - 1);
}

/** All that deeds have ever taught. */
export function totalLevelXp({ level = 1, levelXp = 0 }: Pick<Person, 'level' | 'levelXp'>): number {
  // Adds the price of each level already climbed to the unspent rest: level 3 with 50 stored gives
  // 50 + 80 + 120 = 250.
  let total = levelXp;
  for (let reached = 1; reached < level; reached++) total += levelXpCost(reached);
  return total;
}

export function levelsEnabled(): boolean {
  return isFeatureOn('talvo.level');
}

export function skillXpToLevelXp(xp: number): number {
  // Rounding up means that even 1 point of skill experience teaches something; 4 points give 2.
  return xp <= 0 ? 0 : Math.ceil(xp / 3);
}

export function addLevelXp(person: Person, xp: number): string[] {
  const notes: string[] = [];
  if (!levelsEnabled() || xp <= 0) return notes;
  let level = person.level ?? 1;
  let stored = (person.levelXp ?? 0) + xp;
  // One grant can carry a person over several levels: 200 at level 1 pays 80, then 120, and ends
  // at level 3 with nothing stored. `person.level` is written after the loop, so the gains take
  // the new level as an argument.
  while (level < MAX_LEVEL && stored >= levelXpCost(level)) {
    stored -= levelXpCost(level);
    level += 1;
    notes.push(`${person.name} rises to level ${level}.`, ...levelUpGains(person, level));
  }
  person.level = Math.min(level, MAX_LEVEL);
  // At the top level any surplus is dropped, not stored.
  person.levelXp = level >= MAX_LEVEL ? 0 : stored;
  return notes;
}

/** Three steps through the line's cycle of skills; what is left of a slow step becomes experience. */
export function levelUpGains(person: Person, level: number): string[] {
  const notes: string[] = [];
  const { name, levelCycle, favoredAttrs } = BLOOD_LINES[primaryLine(bloodOf(person))];
  // Each level starts one place further along the cycle, level 2 at index 1, and wraps round at
  // its end.
  const start = (Math.max(1, level) - 1) % levelCycle.length;
  const gains = new Map<SkillKey, number>();
  const fractions = new Map<SkillKey, number>();
  const raise = (skill: SkillKey, points: number) => {
    if (points > 0 && person.baseStats[skill] < MAX_SKILL) {
      const gained = addSkillPoints(person, skill, Math.min(points, MAX_SKILL - person.baseStats[skill]));
      gains.set(skill, (gains.get(skill) ?? 0) + gained);
    }
  };
  for (let step = 0; step < levelCycle.length; step++) {
    const skill = levelCycle[(start + step) % levelCycle.length]!;
    // A skill that stands in the cycle more than once carries its fraction on: at a rate of 1.5,
    // two steps give 1 and then 2 points, with nothing left.
    const due = (fractions.get(skill) ?? 0) + levelGainRate(person, skill);
    fractions.set(skill, due - Math.floor(due));
    raise(skill, Math.floor(due));
  }
  // When no step yielded a whole point, the first skill gets one if it is below its maximum. Its
  // fraction is then deleted, or it would be paid again as experience.
  if (gains.size === 0) {
    const first = levelCycle[start]!;
    raise(first, 1);
    fractions.delete(first);
  }
  for (const [skill, fraction] of fractions) {
    const value = person.baseStats[skill];
    // Priced at the value after the raises: a fraction of 0.5 is worth half of `skillXpCost`
    // there.
    if (fraction > 0 && value < MAX_SKILL) person.statXp[skill] += round(fraction * skillXpCost(value));
  }
  if (gains.size > 0) {
    const list = [...gains].map(([skill, points]) => `${skill} +${points}`).join(', ');
    notes.push(`The years of ${name.toLowerCase()} tell: ${list}.`);
  }
  if (level % ATTRIBUTE_LEVELS === 0) notes.push(liftFavoredAttribute(person, level, favoredAttrs));
  return notes;
}

/** The two favoured attributes take turns; one at its limit leaves its turn to the other. */
function liftFavoredAttribute(person: Person, level: number, favored: readonly [AttributeKey, AttributeKey]): string {
  // Level 3 gives 0 and favours the first attribute, level 6 gives 1 and favours the second.
  const firstsTurn = (level / ATTRIBUTE_LEVELS - 1) % 2 === 0;
  const [target, other] = firstsTurn ? favored : [favored[1], favored[0]];
  // Raises the attribute as well as answering, so the other one may be tried only after the first
  // has failed.
  const lift = (attribute: AttributeKey): boolean =>
    getAttributes(person)[attribute] < attributeCeiling(person, attribute) &&
    addAttributePoints(person, attribute, 1, 'bump') > 0;
  const now = (attribute: AttributeKey) => getAttributes(person)[attribute];
  if (lift(target)) return `The blood tells: ${target} rises to ${now(target)}.`;
  if (lift(other)) {
    return `${target} is already all the blood can give — the strength goes to ${other} instead (${now(other)}).`;
  }
  return `The blood has nothing left to give — ${target} and ${other} are both at their limit.`;
}
