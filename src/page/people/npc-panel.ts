/** Meeting somebody: their face, who they are, and what they are doing. */
import { html, nothing } from 'lit-html';
import { daySlotOfFraction } from '../../rules/base/calendar';
import { householdRelation } from '../../rules/family/household';
import { memberBehind } from '../../rules/game/indoors';
import { relationshipLabel } from '../../rules/people/bonds';
import { genderSymbol, npcFullName } from '../../rules/people/npc-stats';
import type { Gender, HouseholdRelation, Npc } from '../../rules/records/people';
import { doingIndoors } from '../../rules/towns/doings';
import { openVillageLedger } from '../realm/war-council';
import { live } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { isGamePaused } from '../shell/pause';
import { serviceOf } from '../shell/venues';
import { memberFaceUrl, npcPortraitUrl } from './faces';

/** What the members of the house are to its head. */
const KIN: Partial<Record<HouseholdRelation, Record<Gender, string>>> = {
  spouse: { female: 'Your wife', male: 'Your husband' },
  child: { female: 'Your daughter', male: 'Your son' },
  retainer: { female: 'Your retainer', male: 'Your retainer' },
};

/** `doing` is what the scene saw them do; indoors it follows from the place. */
export function openNpcPanel(npc: Npc, doing?: string): void {
  const state = live.gameState;
  if (!state || isGamePaused()) return;
  const slot = daySlotOfFraction(live.dayFraction);
  const member = memberBehind(state, npc);
  const kin = member && KIN[householdRelation(state, member)]?.[member.gender];
  const face = member ? memberFaceUrl(state, member) : npcPortraitUrl(npc);
  const service = serviceOf(npc);
  const useService = (): void => {
    closeModals();
    service?.open();
  };
  openModal(
    npcFullName(npc, state),
    html`<div class="meeting">
        ${face ? html`<div class="face"><img src=${face} alt="" /></div>` : nothing}
        <div>
          <p class="doing">${doing ?? doingIndoors(npc, state.inside ?? 'home', state.day, slot)}.</p>
          <dl class="facts">
            <div><dt>Age</dt><dd>${npc.age} yrs ${genderSymbol(npc.gender)}</dd></div>
            ${kin ? nothing : html`<div><dt>To you</dt><dd>${relationshipLabel(npc)}</dd></div>`}
          </dl>
        </div>
      </div>
      <p class="buttons after">
        ${service ? html`<button class="primary" @click=${useService}>${service.deed}</button>` : nothing}
        ${
          state.scene === 'village'
            ? html`<button class="ghost" @click=${openVillageLedger}>Ask about village conditions</button>`
            : nothing
        }
      </p>`,
    { seal: '人', subtitle: npc.title || (kin ?? '') },
  );
}
