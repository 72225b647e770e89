/** What the head learns from an event. */
import { STAT_LABELS } from '../../../data/events/outcome-labels';
import { statsWithTraits } from '../../people/person';
import { addSkillXp } from '../../people/training';
import { getTrait } from '../../people/traits';
import type { Turn } from '../../records/events';
import type { SkillKey } from '../../records/people';

/** "Kenjutsu rises to 51.", or nothing when the lesson was not enough for a point. */
export function learn({ state }: Turn, skill: SkillKey, xp: number): string | undefined {
  const { person } = state;
  if (addSkillXp(person, skill, xp) === 0) return undefined;
  return `${STAT_LABELS[skill]} rises to ${statsWithTraits(person, getTrait)[skill]}.`;
}
