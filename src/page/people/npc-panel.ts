/** Meeting somebody: their face, who they are, and what they are doing. */
import { html, nothing } from 'lit-html';
import { relationshipLabel } from '../../rules/core/bonds';
import { daySlotOfFraction } from '../../rules/core/calendar';
import { genderSymbol, npcFullName } from '../../rules/core/npc-stats';
import type { Npc } from '../../rules/records/people';
import { doingIndoors } from '../../rules/towns/doings';
import { openVillageLedger } from '../realm/war-council';
import { isGamePaused } from '../shell/clock';
import { live } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { serviceOf } from '../shell/venues';
import { npcPortraitUrl } from './faces';

/** `doing` is what the scene saw them do; indoors it follows from the place. */
export function openNpcPanel(npc: Npc, doing?: string): void {
  const state = live.gameState;
  if (!state || isGamePaused()) return;
  const slot = daySlotOfFraction(live.dayFraction);
  const face = npcPortraitUrl(npc);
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
          <div><dt>To you</dt><dd>${relationshipLabel(npc)}</dd></div>
        </dl>
        ${service ? html`<p class="buttons"><button class="primary" @click=${useService}>${service.deed}</button></p>` : nothing}
        ${
          state.scene === 'village'
            ? html`<p class="buttons">
                <button class="ghost" @click=${openVillageLedger}>Ask about village conditions</button>
              </p>`
            : nothing
        }
      </div>
    </div>`,
    { seal: '人', subtitle: npc.title },
  );
}
