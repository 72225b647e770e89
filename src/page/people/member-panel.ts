/** Meeting somebody of one's own house, who has something to say. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { childRelationLabel } from '../../rules/family/house-summary';
import { householdRelation, livingSpouse, spouseResentment } from '../../rules/family/household';
import { householdTalkLine } from '../../rules/family/household-talk';
import { reconcileSpouse } from '../../rules/family/marriage-terms';
import type { Gender, HouseholdRelation, Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { installed, type Redraw } from '../shell/installed';
import { openModal, redrawModal } from '../shell/modals';
import { deedRow } from './deed-rows';
import { faceOf } from './person-sheet';

/** What the members of the house are to its head. */
const KIN: Partial<Record<HouseholdRelation, Record<Gender, string>>> = {
  spouse: { female: 'Your wife', male: 'Your husband' },
  child: { female: 'Your daughter', male: 'Your son' },
  retainer: { female: 'Your retainer', male: 'Your retainer' },
};

const GRANDCHILD: Record<Gender, string> = { female: 'Your granddaughter', male: 'Your grandson' };

/**
 * The household relation calls grandchildren 'child' too, so the label from childRelationLabel has
 * to tell them apart: a male 'child' labelled 'Grandchild' becomes "Your grandson". A relation
 * that KIN does not hold gives an empty string.
 */
function kinName(state: GameState, member: Person): string {
  const relation = householdRelation(state, member);
  const isGrandchild = relation === 'child' && childRelationLabel(state, member) === 'Grandchild';
  return (isGrandchild ? GRANDCHILD : KIN[relation])?.[member.gender] ?? '';
}

export function openMemberPanel(state: GameState, npc: Npc, member: Person): void {
  // Worked out once, on opening; `show` does not renew it.
  const subtitle = `${kinName(state, member)}, ${member.ageYears}`;
  const modal = openModal(member.name, '', { seal: '家', subtitle });
  // Passes itself on as the redraw of every part below, so each deed can bring the panel up to
  // date and leave its outcome in it. Estrangement is read anew each time: once resentment is down
  // to 0, the talk line takes the place of the warning and the button.
  const show: Redraw = (outcome) => {
    // Without a living spouse the left side is compared with undefined, so nobody counts as
    // estranged.
    const isEstranged = member.id === livingSpouse(state)?.id && spouseResentment(state) > 0;
    redrawModal(
      modal,
      html`<div class="meeting">
          ${faceOf(state, npc)}
          <div>
            ${
              isEstranged
                ? html`<p>Your spouse keeps their distance. Resentment ${spouseResentment(state)}/100.</p>`
                : html`<p class="said">${householdTalkLine(state, member)}</p>`
            }
            ${isEstranged ? listenButton(state, show) : nothing} ${outcome ?? nothing}
          </div>
        </div>
        ${installed.person.sections.stories?.(state, show, npc) ?? nothing}
        <div class="deeds one">
          ${installed.person.household.map((deedWith, place) => {
            const deed = deedWith(state, show, npc);
            return deed ? deedRow(state, deed, `household-${place}`, '', () => deed.run?.()) : nothing;
          })}
        </div>`,
    );
  };
  // The modal was opened with an empty body; this first call fills it, with no outcome to show.
  show();
}

/** For a spouse who was not asked. */
export function listenButton(state: GameState, redraw: Redraw): TemplateResult {
  // The spouse is reconciled before the redraw, because the panel reads the resentment again while
  // drawing. The one answer serves as both journal entry and result.
  const listen = (): void => {
    const answer = reconcileSpouse(state);
    conclude({ journal: [answer] });
    redraw(html`<div class="result"><p>${typeset(answer)}</p></div>`);
  };
  return html`<button class="primary" data-deed="listen" @click=${listen}>Listen and respect their space</button>`;
}
