/** Meeting somebody: their face, who they are, and what they are doing. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daySlotOfFraction } from '../../rules/base/calendar';
import { householdRelation } from '../../rules/family/household';
import { memberBehind } from '../../rules/game/indoors';
import { relationshipLabel } from '../../rules/people/bonds';
import { genderSymbol, npcFullName } from '../../rules/people/npc-stats';
import type { Gender, HouseholdRelation, Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { doingIndoors } from '../../rules/towns/doings';
import { type Deed, installed } from '../shell/installed';
import { live } from '../shell/live';
import { closeModals, openModal, redrawModal } from '../shell/modals';
import { isGamePaused } from '../shell/pause';
import { serviceOf } from '../shell/venues';
import { metFaceUrl } from './faces';

/** What the members of the house are to its head. */
const KIN: Partial<Record<HouseholdRelation, Record<Gender, string>>> = {
  spouse: { female: 'Your wife', male: 'Your husband' },
  child: { female: 'Your daughter', male: 'Your son' },
  retainer: { female: 'Your retainer', male: 'Your retainer' },
};

/** `doing` is what the scene saw them do; indoors it follows from the place. */
export function openNpcPanel(npc: Npc, doing?: string): void {
  const state = live.gameState;
  if (!state || isGamePaused() || installed.person.meetings.some((meet) => meet(state, npc))) return;
  const kin = kinshipOf(state, npc);
  const modal = openModal(npcFullName(npc, state), '', { seal: '人', subtitle: npc.title || kin });
  const show = (outcome?: unknown): void => {
    const { sections, deeds } = installed.person;
    redrawModal(
      modal,
      html`${introduction(state, npc, kin, doing)} ${outcome ?? nothing}
        ${sections.map((section) => section(state, show, npc))}
        <p class="buttons after">
          ${serviceButton(npc)} ${deeds.map((deedOf) => deedButton(deedOf(state, show, npc)))}
        </p>`,
    );
  };
  show();
}

/** What they are to the head; empty for everybody who is not of the house. */
function kinshipOf(state: GameState, npc: Npc): string {
  const member = memberBehind(state, npc);
  return (member && KIN[householdRelation(state, member)]?.[member.gender]) ?? '';
}

function introduction(state: GameState, npc: Npc, kin: string, doing?: string): TemplateResult {
  const slot = daySlotOfFraction(live.dayFraction);
  const face = metFaceUrl(state, npc);
  return html`<div class="meeting">
    ${face ? html`<div class="face"><img src=${face} alt="" /></div>` : nothing}
    <div>
      <p class="doing">${doing ?? doingIndoors(npc, state.inside ?? 'home', state.day, slot)}.</p>
      <dl class="facts">
        <div><dt>Age</dt><dd>${npc.age} yrs ${genderSymbol(npc.gender)}</dd></div>
        ${kin ? nothing : html`<div><dt>To you</dt><dd>${relationshipLabel(npc)}</dd></div>`}
      </dl>
    </div>
  </div>`;
}

function serviceButton(npc: Npc): TemplateResult | typeof nothing {
  const service = serviceOf(npc);
  if (!service) return nothing;
  const use = (): void => {
    closeModals();
    service.open();
  };
  return html`<button class="primary" @click=${use}>${service.deed}</button>`;
}

function deedButton(deed: Deed | null): TemplateResult | typeof nothing {
  if (!deed) return nothing;
  const { label, refusal, run } = deed;
  return html`<button class="ghost" ?disabled=${!!refusal} title=${refusal ?? nothing} @click=${run}>${label}</button>`;
}
