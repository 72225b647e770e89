/** The council over the map of the realm, and the ledger of the settlement that the player is in. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { nearestLordId } from '../../rules/crime/crime-record';
import { isInfant } from '../../rules/people/npc-stats';
import { callToArms } from '../../rules/province/campaign-battle';
import { factionName, playerFactionId } from '../../rules/province/relations';
import { isOwnTown } from '../../rules/province/town-record';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { nodeOf } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import type { Section } from '../shell/installed';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { leadsOwnArmy, marchOn, ownArmy, ownDomain } from './army';
import { joinBattle } from './call-to-arms';
import { bannerHint, campaigns, holdings, realmNews, relations } from './realm-panel';
import { drawRealmMap, paintTerritories, settlementPressed } from './territory-map';
import { townCard } from './town-card';

/** What an order or a treaty led to is kept, saved and told. */
function announce(text: string): void {
  conclude({ journal: [text], toast: text });
}

export function openWarCouncil(): void {
  const state = live.gameState;
  if (!state) return;
  const territories = paintTerritories(state);
  let town = state.currentVillageId;
  const modal = openModal('War Council', '', { seal: '軍', subtitle: 'Muster, command, and conquer', wide: true });

  const chooseTown = (villageId: string): void => {
    town = villageId;
    show();
  };
  const answer = (text: string): void => {
    announce(text);
    show();
  };
  const show = (): void => {
    const banner = playerFactionId(state);
    const ruler = nodeOf(state, town)?.lordId ?? nearestLordId(state) ?? '';
    const house = banner ?? ruler;
    // Whoever is called to arms here sees the call first.
    const isAwaited = callToArms(state) !== null;
    redrawModal(
      modal,
      html`<h3 class="shop-group">The changing realm</h3>
        ${bannerHint(state, banner)}
        ${isAwaited ? campaigns(state, joinBattle) : nothing} ${leadsOwnArmy(state) ? ownArmy(state, show) : nothing}
        <div class="realm">
          <div>
            <canvas
              class="realm-map"
              role="img"
              aria-label="Map of the realm"
              @pointerup=${(event: PointerEvent) => chooseTown(settlementPressed(event.target as HTMLCanvasElement, state, event))}
            ></canvas>
            <section>
              ${isAwaited ? nothing : campaigns(state, joinBattle)}
              ${leadsOwnArmy(state) ? html`${marchOn(state)} ${ownDomain(state)}` : nothing}
              <h3 class="shop-group">Whose land it is</h3>
              ${holdings(state, ruler, ({ seatId }) => chooseTown(seatId))} ${realmNews(state.politics?.reports ?? [])}
            </section>
          </div>
          <div>
            <section class="chosen-town">
              ${settlementField(state, town, chooseTown)}
              ${townCard(state, town, isOwnTown(state, town) ? answer : undefined)}
            </section>
            <section>
              <h3 class="shop-group">${banner ? 'Relations with your banner' : `How ${factionName(state, house)} stands`}</h3>
              ${relations(state, house, answer)}
            </section>
          </div>
        </div>`,
    );
    drawRealmMap(modal.querySelector('canvas')!, territories, state, town);
  };
  show();
}

/** For those who do not point at the map. */
function settlementField({ overworld }: GameState, town: string, choose: (villageId: string) => void): TemplateResult {
  const nodes = [...overworld.nodes].sort((a, b) => a.name.localeCompare(b.name));
  return html`<select
    class="settlement-field"
    aria-label="Settlement"
    @change=${(event: Event) => choose((event.target as HTMLSelectElement).value)}
  >
    ${nodes.map(({ villageId, name }) => html`<option value=${villageId} .selected=${villageId === town}>${name}</option>`)}
  </select>`;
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
  const order = (text: string): void => {
    announce(text);
    openVillageLedger();
  };
  openModal('The village ledger', townCard(state, here, isOwnTown(state, here) ? order : undefined), {
    seal: '帳',
    subtitle: 'Food, people, troops and trade',
  });
}
