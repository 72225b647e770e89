/** Skills grow by experience: what a day of training yields, what a point costs, and who can teach. */
import {
  BOOKS,
  type Book,
  IDLE_ACTIVITY_ID,
  TRAINING_ACTIVITIES,
  type TrainingActivity,
} from '../../data/people/training';
import { type GateResult, refuse } from '../base/answers';
import type { Npc, Person, SkillKey } from '../records/people';
import { addSkillPoints, bloodTrainingRate, MAX_SKILL, SKILL_KEYS } from './person';
import { studyMult } from './techniques';

const OWN_BOOK_RATE = 1.25;
/** A house with a homestead of its own has the room and the quiet. */
const HOMESTEAD_RATE = 1.1;

export function findActivity(id: string): TrainingActivity | undefined {
  return TRAINING_ACTIVITIES.find((activity) => activity.id === id);
}

export function activitiesForStat(skill: SkillKey): TrainingActivity[] {
  return TRAINING_ACTIVITIES.filter((activity) => activity.stat === skill && activity.kind !== 'idle');
}

/** What a member of the house does when nobody tells them: they follow their strongest skill. */
export function defaultActivityFor(person: Pick<Person, 'baseStats'>): TrainingActivity {
  const stats = person.baseStats;
  const best = SKILL_KEYS.filter((skill) => stats[skill] < MAX_SKILL).sort((a, b) => stats[b] - stats[a])[0];
  return (best && activitiesForStat(best).find(({ kind }) => kind !== 'tutor')) ?? findActivity(IDLE_ACTIVITY_ID)!;
}

export function findBook(id: string): Book | undefined {
  return BOOKS.find((book) => book.id === id);
}

/** Experience from a skill's value to the next point. */
export function skillXpCost(value: number): number {
  return 40 + 9 * Math.max(0, value);
}

/** Not rounded: experience is a real number. `learning` is the learner's effective skill. */
export function dailyTrainingXp(
  activity: TrainingActivity,
  learning: number,
  ownsBook: boolean,
  person?: Person,
  boosted = false,
): number {
  let xp = activity.baseXpPerDay * (1 + Math.max(0, learning) / 200);
  if (activity.book && ownsBook) xp *= OWN_BOOK_RATE;
  if (person) {
    xp *= bloodTrainingRate(person, activity.stat);
    if (activity.kind === 'study') xp *= studyMult(person);
  }
  return boosted ? xp * HOMESTEAD_RATE : xp;
}

/** The points gained. */
export function addSkillXp(person: Person, skill: SkillKey, xp: number): number {
  if (xp <= 0 || person.baseStats[skill] >= MAX_SKILL) return 0;
  let gained = 0;
  person.statXp[skill] += xp;
  while (person.baseStats[skill] < MAX_SKILL && person.statXp[skill] >= skillXpCost(person.baseStats[skill])) {
    person.statXp[skill] -= skillXpCost(person.baseStats[skill]);
    gained += addSkillPoints(person, skill, 1);
  }
  if (person.baseStats[skill] >= MAX_SKILL) person.statXp[skill] = 0;
  return gained;
}

/** The best disposed of those who could teach it. */
function tutorFor(activity: TrainingActivity, residents: readonly Npc[]): Npc | undefined {
  return residents
    .filter((npc) => npc.alive && activity.tutorRoles?.includes(npc.role))
    .sort((a, b) => b.bond - a.bond)[0];
}

export function checkTutor(activity: TrainingActivity, residents: readonly Npc[]): GateResult {
  if (!activity.tutorRoles) return { ok: true };
  const tutor = tutorFor(activity, residents);
  if (!tutor) return refuse('No such tutor in this town.');
  const { minBond = 0 } = activity;
  if (tutor.bond >= minBond) return { ok: true };
  return refuse(`Needs bond ${minBond} with ${tutor.name} (now ${tutor.bond}).`);
}
