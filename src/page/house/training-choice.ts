/** Choosing what a member of the house learns, and how far they have come with it. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { IDLE_ACTIVITY_ID, type TrainingActivity } from '../../data/people/training';
import { formatMon } from '../../rules/base/money';
import { assignedMethodId, effectiveTrainingMethod, isOpenTo } from '../../rules/family/schooling';
import { MAX_SKILL, SKILL_KEYS } from '../../rules/people/person';
import { activitiesForStat, checkTutor, defaultActivityFor, skillXpCost } from '../../rules/people/training';
import type { Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';

/**
 * Marks what was assigned, not what is trained in effect: somebody left idle shows the idle entry
 * here, while renderTrainingProgress shows the activity that idling leads to.
 */
export function renderTrainingSelect(
  state: GameState,
  member: Person,
  choose: (methodId: string) => void,
): TemplateResult {
  const own = defaultActivityFor(member);
  const chosen = assignedMethodId(state, member.id);
  const option = (activity: TrainingActivity): TemplateResult => {
    const { id, name, costPerSeason } = activity;
    // Two separate conditions: the tutor check must pass against the present npcs, and the
    // activity must be open to this member. An activity that fails either stays in the list,
    // disabled and without its price.
    const isOffered = checkTutor(activity, state.npcs).ok && isOpenTo(activity, member);
    const price = costPerSeason ? ` · ${formatMon(costPerSeason)}/season` : '';
    // The browser changes `selected` by itself when somebody picks. live() compares with the
    // element as it stands, not with the last rendered value; without it a refused pick would stay
    // on show.
    return html`<option value=${id} .selected=${live(id === chosen)} ?disabled=${!isOffered}>
      ${name}${isOffered ? price : ' — locked'}
    </option>`;
  };
  return html`<select
    data-training=${member.id}
    aria-label="Training of ${member.name}"
    @change=${({ target }: Event) => choose((target as HTMLSelectElement).value)}
  >
    <option value=${IDLE_ACTIVITY_ID} .selected=${live(chosen === IDLE_ACTIVITY_ID)}>
      ${own.kind === 'idle' ? 'Idle — rest (all stats mastered)' : `Idle — trains best stat (${STAT_LABELS[own.stat]})`}
    </option>
    ${SKILL_KEYS.map(
      (skill) => html`<optgroup label=${STAT_LABELS[skill]}>${activitiesForStat(skill).map(option)}</optgroup>`,
    )}
  </select>`;
}

export function renderTrainingProgress(state: GameState, member: Person): TemplateResult {
  const activity = effectiveTrainingMethod(state, member);
  if (activity.kind === 'idle') {
    return html`<div class="progress"><span>Resting — every stat is mastered.</span></div>`;
  }
  // Past the idle return the activity has a stat, on which the xp, the cost and the label below
  // all depend.
  const { stat, name, blurb } = activity;
  const value = member.baseStats[stat];
  const isMastered = value >= MAX_SKILL;
  const cost = skillXpCost(value);
  const tutor = checkTutor(activity, state.npcs);
  // With 45 xp of 120 this gives 37.5, rounded to 38. Xp beyond the cost stops at 100, and a
  // mastered stat shows a full bar whatever its xp.
  const percent = isMastered ? 100 : Math.min(100, Math.round((100 * member.statXp[stat]) / cost));
  const isOwnBent = assignedMethodId(state, member.id) === IDLE_ACTIVITY_ID;
  // Null means that the tutor check passed; a failed check without a reason of its own reads
  // 'lapsed'.
  const lapse = tutor.ok ? null : tutor.reason || 'lapsed';
  // Mastery goes before a lapse, and a lapse before the count of xp. The xp is rounded down, so
  // 119.6 of 120 reads 119 and never looks paid in full.
  const reached = isMastered ? 'Mastered' : (lapse ?? `${Math.floor(member.statXp[stat])} / ${cost} xp`);
  return html`<div class="progress ${tutor.ok ? '' : 'lapsed'}" title=${blurb}>
    <div class="vr">
      <span>${isOwnBent ? 'Auto — ' : nothing}${name} → ${STAT_LABELS[stat]}</span>
      <span class=${lapse ? '' : 'coin'}>${reached}</span>
    </div>
    <div class="mtr xp"><i style="width:${percent}%"></i></div>
  </div>`;
}
