/** The card of somebody whom the house can teach. */
import { html, type TemplateResult } from 'lit-html';
import { assignedMethodId, effectiveTrainingMethod, setAssignedMethod } from '../../rules/family/schooling';
import type { Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { renderMemberCard } from '../people/member-card';
import { conclude } from '../shell/conclude';
import { renderTrainingProgress, renderTrainingSelect } from './training-choice';

/** `more` stands below what they learn. */
export function memberInTraining(
  state: GameState,
  person: Person,
  relation: string,
  redraw: () => void,
  more: unknown,
): TemplateResult {
  const choose = (methodId: string): void => {
    // A pick counts only if it differs from the present assignment and setAssignedMethod accepts
    // it. Choosing the same method again, or one that is refused, concludes nothing.
    if (methodId !== assignedMethodId(state, person.id) && setAssignedMethod(state, person.id, methodId)) conclude();
    // Redrawn after a refusal too, so that the select goes back from what was clicked to what the
    // state holds.
    redraw();
  };
  const { kind, stat } = effectiveTrainingMethod(state, person);
  // While the member idles the `trained` key is left out altogether, so no stat is handed over as
  // being trained.
  return renderMemberCard(state, person, relation, {
    ...(kind !== 'idle' && { trained: stat }),
    foot: html`${renderTrainingSelect(state, person, choose)} ${renderTrainingProgress(state, person)} ${more}`,
  });
}
