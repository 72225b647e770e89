/** The council at which levies are raised and led against other houses, and the ledger of the settlement that the player is in. */
import { html, nothing } from 'lit-html';
import { isInfant } from '../../rules/people/npc-stats';
import { isOwnVillage } from '../../rules/province/domain-record';
import type { Npc } from '../../rules/records/people';
import { conclude } from '../shell/conclude';
import type { Section } from '../shell/installed';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { leadsOwnArmy, marchOn, ownArmy, ownDomain } from './army';
import { realmPanel } from './realm-panel';
import { townCard } from './town-card';

/** What an order or a treaty led to is kept, saved and told. */
function announce(text: string): void {
  conclude({ journal: [text], toast: text });
}

export function openWarCouncil(): void {
  const state = live.gameState;
  if (!state) return;
  const modal = openModal('War Council', '', { seal: '軍', subtitle: 'Muster, command, and conquer', wide: true });
  const answer = (text: string): void => {
    announce(text);
    show();
  };
  const show = (outcome: unknown = nothing): void =>
    redrawModal(
      modal,
      html`${realmPanel(state, answer)}
        ${leadsOwnArmy(state) ? html`${ownArmy(state, show)} ${ownDomain(state)} ${marchOn(state)}` : nothing}
        <div class="outcome-slot" role="status">${outcome}</div>`,
    );
  show();
}

/** Everybody in a settlement who can speak knows how it fares. */
export const askAboutVillage: Section<[npc: Npc]> = ({ scene }, _redraw, npc) =>
  scene === 'village' && !isInfant(npc)
    ? html`<button class="plainlink" data-deed="village" @click=${openVillageLedger}>Ask about village conditions</button>`
    : nothing;

function openVillageLedger(): void {
  const state = live.gameState;
  if (!state) return;
  const here = state.currentVillageId;
  const modal = openModal('The village ledger', '', { seal: '帳', subtitle: 'Food, people, troops and trade' });
  const order = (text: string): void => {
    announce(text);
    show();
  };
  const show = (): void => redrawModal(modal, townCard(state, here, isOwnVillage(state, here) ? order : undefined));
  show();
}
