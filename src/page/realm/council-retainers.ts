/** The leaf of the council on the ruler's retainers: their offices, and where they are sent. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { RETAINER_MISSIONS } from '../../data/province/domain-works';
import { daysText } from '../../rules/base/calendar';
import { capital } from '../../rules/base/words';
import { livingRetainers } from '../../rules/family/household';
import { ownVillages } from '../../rules/province/domain-record';
import {
  appointmentCost,
  appointRetainer,
  assignRetainerMission,
  canTravel,
  HIGHEST_OFFICE,
  OFFICES,
} from '../../rules/province/domain-rule';
import type { Person } from '../../rules/records/people';
import type { MissionKind } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { memberFaceUrl } from '../shell/faces';
import type { Order } from './town-card';

/**
 * Each kind is a key into RETAINER_MISSIONS, which supplies the label, cost, days and description;
 * the order here is the order of the buttons on a card.
 */
const MISSIONS: readonly MissionKind[] = ['patrol', 'trade', 'drill'];

/**
 * With `only` set, the list narrows to that one id, so a retainer who is no longer among the
 * living gives the empty hint even when others remain. The same `order` goes down to each card,
 * and its buttons hand it what the rules answer.
 */
export function retainersLeaf(state: GameState, order: Order, only?: string): TemplateResult {
  const shown = livingRetainers(state).filter(({ id }) => only === undefined || id === only);
  return shown.length === 0
    ? html`<p class="hint">No sworn retainers are available. Recruit people to your house to build your council.</p>`
    : html`<div class="card-grid">${shown.map((retainer) => retainerCard(state, retainer, order))}</div>`;
}

function retainerCard(state: GameState, retainer: Person, order: Order): TemplateResult {
  const { id, name, health } = retainer;
  // Without a domain record, or without a rank in it, a retainer counts as office 0, the first
  // title in OFFICES.
  const office = state.domainLife?.ranks[id] ?? 0;
  // Someone on a mission gets the line about their return in place of the buttons, so neither a
  // promotion nor a second mission can be ordered from this card meanwhile.
  const mission = state.domainLife?.missions.find(({ retainerId }) => retainerId === id);
  const face = memberFaceUrl(state, retainer);
  const title = OFFICES[office]!;
  return html`<article class="council-card retainer" data-retainer=${id}>
    ${face ? html`<span class="face"><img src=${face} alt="" /></span>` : nothing}
    <div>
      <h4>${name}</h4>
      <p class="hint">${capital(title)} · ${health} health</p>
    </div>
    <div class="orders">
      ${
        mission
          ? html`<p class="event-prompt">
              ${RETAINER_MISSIONS[mission.kind].label}: returns in ${daysText(Math.max(0, mission.due - state.day))}.
            </p>`
          : orders(state, retainer, office, order)
      }
    </div>
  </article>`;
}

function orders(state: GameState, retainer: Person, office: number, order: Order): TemplateResult {
  const { id } = retainer;
  const villages = ownVillages(state);
  const isFit = canTravel(retainer);
  // The destination is read from the page at the moment of the click and is held nowhere else.
  // Searching from the nearest `.orders` finds the select of this retainer's own card, since each
  // card has one. With no villages to choose from the value is empty, and nothing is ordered.
  const send = (kind: MissionKind) => (event: Event) => {
    const card = (event.target as Element).closest('.orders')!;
    const target = card.querySelector('select')?.value;
    if (target) order(assignRetainerMission(state, id, kind, target));
  };
  // Asked for at the highest office too: the button is disabled there but still shows a price.
  const price = appointmentCost(office);
  return html`<button
      class="buy"
      data-promote=${id}
      data-office=${office}
      ?disabled=${office >= HIGHEST_OFFICE || state.coin < price}
      @click=${() => order(appointRetainer(state, id))}
    >
      Promote <small>${price} mon</small>
    </button>
    <label class="bound"
      >Assignment destination
      <select data-destination=${id}>
        ${villages.map(({ villageId, name }) => html`<option value=${villageId}>${name}</option>`)}
      </select></label
    >
    <div class="missions">
      ${MISSIONS.map((kind) => {
        const { label, cost, days, description } = RETAINER_MISSIONS[kind];
        return html`<button
          class="buy"
          data-mission=${kind}
          title=${description}
          ?disabled=${!isFit || state.coin < cost}
          @click=${send(kind)}
        >
          <span>${label}</span> <small>${cost} mon · ${days} days</small>
        </button>`;
      })}
    </div>
    ${isFit ? nothing : html`<p class="why">A living, healthy adult retainer is needed.</p>`}`;
}
