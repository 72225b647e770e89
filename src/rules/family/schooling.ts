/** What each member of the house is learning, from whom, and what the teachers cost. */
import { IDLE_ACTIVITY_ID, type TrainingActivity } from '../../data/people/training';
import { ADULT_AGE } from '../people/bonds';
import { checkTutor, defaultActivityFor, findActivity } from '../people/training';
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { livingHousehold, livingRetainers } from './household';

type Assigned = Pick<GameState, 'assignments'>;

export function assignedMethodId({ assignments }: Assigned, memberId: string): string {
  return assignments.find((assignment) => assignment.memberId === memberId)?.methodId ?? IDLE_ACTIVITY_ID;
}

/** The salons of the quarter are for grown people. */
export function isOpenTo({ tutorRoles }: TrainingActivity, { ageYears }: Pick<Person, 'ageYears'>): boolean {
  return ageYears >= ADULT_AGE || !tutorRoles?.includes('courtesan');
}

/** For older games, in which children could be sent there, too. */
export function callChildrenHome(state: GameState): void {
  const members = livingHousehold(state);
  state.assignments = state.assignments.filter(({ memberId, methodId }) => {
    const activity = findActivity(methodId);
    const member = members.find(({ id }) => id === memberId);
    return !activity || !member || isOpenTo(activity, member);
  });
}

/** False, and nothing is changed, when nobody here would teach it to them. */
export function setAssignedMethod(state: GameState, memberId: string, methodId: string): boolean {
  const activity = findActivity(methodId);
  const member = [...livingHousehold(state), ...livingRetainers(state)].find(({ id }) => id === memberId);
  if (!activity || !member || !isOpenTo(activity, member) || !checkTutor(activity, state.npcs).ok) return false;
  const assignment = state.assignments.find((one) => one.memberId === memberId);
  if (assignment) assignment.methodId = methodId;
  else state.assignments.push({ memberId, methodId });
  return true;
}

/** Whoever has no task follows their own bent. */
export function effectiveTrainingMethod(state: Assigned, member: Person): TrainingActivity {
  const activity = findActivity(assignedMethodId(state, member.id));
  return activity && activity.kind !== 'idle' ? activity : defaultActivityFor(member);
}

/** In mon, for the teachers who are here and have somebody to teach. */
export function tutorCostPerSeason(state: GameState): number {
  return [...livingHousehold(state), ...livingRetainers(state)]
    .map(({ id }) => findActivity(assignedMethodId(state, id)))
    .filter((activity) => activity?.tutorRoles && checkTutor(activity, state.npcs).ok)
    .reduce((sum, activity) => sum + (activity?.costPerSeason ?? 0), 0);
}
