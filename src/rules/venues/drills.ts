/** A week of training at a venue: how well the drill was played becomes skill. */
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { clampBetween, round } from '../base/rng';
import { wordsOf } from '../lords/ruler-words';
import { addSkillPoints, bloodTrainingRate, MAX_SKILL } from '../people/person';
import type { Gender, Person, SkillKey } from '../records/people';
import type { ParleySummary, SceneResultText } from '../records/scenes';

/** Points by score; a lord's own instruction is never quite wasted. */
export function trainingPoints(score: number, isLordTeaching = false): number {
  const points = score >= 0.85 ? 3 : score >= 0.6 ? 2 : score >= 0.3 ? 1 : 0;
  return isLordTeaching ? Math.max(1, points) + 1 : points;
}

const STALKS_PER_POINT = 10;
const MOST_CUT_POINTS = 6;
/** So many stalks are a perfect drill. */
const FULL_CUT = 30;

export const cuttingPoints = (felled: number): number =>
  clampBetween(Math.floor(felled / STALKS_PER_POINT), 0, MOST_CUT_POINTS);

export const cuttingScore = (felled: number): number => clampBetween(felled / FULL_CUT, 0, 1);

export const studyScore = ({ won, degree }: Pick<ParleySummary, 'won' | 'degree'>): number =>
  won ? 0.5 + 0.5 * degree : 0.4 * degree;

/** Whoever teaches stays ahead of the pupil, but within reach. */
export const teachersCharisma = (skill: number): number => clampBetween(30 + Math.floor(skill / 2), 30, 85);

const KENJUTSU_PER_CUT = 40;
const THICKEST = 3;

/** Cuts that the bamboo takes: the better the sword, the thicker the stalk. */
export const stalkToughness = (kenjutsu: number): number =>
  Math.min(THICKEST, 1 + Math.floor(kenjutsu / KENJUTSU_PER_CUT));

interface Trained extends SceneResultText {
  gained: number;
}

export function train(person: Person, stat: SkillKey, points: number, teachingLord?: Gender): Trained {
  const label = STAT_LABELS[stat];
  const offered = points > 0 ? Math.max(1, round(points * bloodTrainingRate(person, stat))) : 0;
  const gained = addSkillPoints(person, stat, clampBetween(offered, 0, MAX_SKILL - person.baseStats[stat]));
  if (gained === 0) {
    const line = `${label} holds — the session exposed more than it taught. Come back sharper.`;
    return { gained, heading: 'Little gained', lines: [line] };
  }
  const peak = person.baseStats[stat] >= MAX_SKILL ? ' — the cultivated peak' : '';
  const lines = [`${label} rises by ${gained}${peak}.`];
  if (teachingLord) {
    lines.push(wordsOf(teachingLord, 'The lord’s own instruction is worth a season of common drills.'));
  }
  return { gained, heading: gained >= 3 ? 'Mastery deepens' : 'A good session', lines };
}
