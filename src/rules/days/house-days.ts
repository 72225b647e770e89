/** The daily life of the house, its healing and training and what its tutors cost, and the years that pass for all. */
import { IDLE_ACTIVITY_ID } from '../../data/people/training';
import { round } from '../base/rng';
import { livingHousehold, livingRetainers } from '../family/household';
import { effectiveTrainingMethod } from '../family/schooling';
import { takeUpTrade } from '../people/npc-families';
import { allNpcLists } from '../people/npc-lookup';
import { adjustClamped, statsWithTraits, type TraitLookup } from '../people/person';
import { healRateMult } from '../people/techniques';
import { addSkillXp, checkTutor, dailyTrainingXp, findActivity } from '../people/training';
import type { GameState } from '../state';

const COMING_OF_AGE = 16;
const DAILY_HEALING = 1;

/** Daily. */
export function healHousehold(state: GameState): void {
  for (const member of [...livingHousehold(state), ...livingRetainers(state)]) {
    adjustClamped(member, 'health', round(DAILY_HEALING * healRateMult(member)));
  }
}

/** Daily. */
export function trainHousehold(state: GameState, traitLookup: TraitLookup, notes: string[]): void {
  for (const member of [...livingHousehold(state), ...livingRetainers(state)]) {
    const activity = effectiveTrainingMethod(state, member);
    if (activity.baseXpPerDay <= 0 || !checkTutor(activity, state.npcs).ok) continue;
    const { learning } = statsWithTraits(member, traitLookup);
    const ownsBook = activity.book !== undefined && state.books.includes(activity.book);
    const xp = dailyTrainingXp(activity, learning, ownsBook, member, state.homestead !== null);
    if (addSkillXp(member, activity.stat, xp) > 0) {
      notes.push(`${member.name}'s ${activity.stat} rises to ${statsWithTraits(member, traitLookup)[activity.stat]}.`);
    }
  }
}

/** At each season start: a tutor who is not paid, or not here, teaches no longer. */
export function collectTutorFees(state: GameState, notes: string[]): void {
  const members = [...livingHousehold(state), ...livingRetainers(state)];
  for (const assignment of state.assignments) {
    const activity = findActivity(assignment.methodId);
    const member = members.find(({ id }) => id === assignment.memberId);
    if (!activity?.tutorRoles || !member) continue;
    const tutor = checkTutor(activity, state.npcs);
    const { costPerSeason = 0 } = activity;
    if (tutor.ok && state.coin >= costPerSeason) {
      state.coin -= costPerSeason;
      continue;
    }
    assignment.methodId = IDLE_ACTIVITY_ID;
    notes.push(
      tutor.ok
        ? `The house cannot pay for ${member.name}'s ${activity.name}; the tutor departs.`
        : `${member.name}'s ${activity.name} lapses — ${tutor.reason || 'the arrangement ended'}`,
    );
  }
}

/** At each year start, before `ageVillagers`. */
export function ageHousehold(state: GameState, notes: string[]): void {
  for (const member of [...livingHousehold(state), ...livingRetainers(state)]) {
    member.ageYears += 1;
    if (member !== state.person && member.ageYears === COMING_OF_AGE) notes.push(`${member.name} comes of age.`);
  }
  const { name, ageYears } = state.person;
  notes.push(`${name} turns ${ageYears}.`);
}

/** At each year start. Those wed to a child of the house live among the villagers and age with them. */
export function ageVillagers(state: GameState, notes: string[]): void {
  for (const npcs of allNpcLists(state)) {
    for (const npc of npcs) {
      if (!npc.alive) continue;
      npc.age += 1;
      if (npc.age < COMING_OF_AGE) continue;
      takeUpTrade(npc);
      if (npc.age === COMING_OF_AGE && npcs === state.npcs) notes.push(`${npc.name} comes of age.`);
    }
  }
  for (const { inLaw } of state.betrothals) if (inLaw?.alive) inLaw.ageYears += 1;
  // Whoever waits for the head's answer does not stay young over it.
  const introduced = state.nakodo.pending?.person;
  if (introduced) introduced.ageYears += 1;
}
