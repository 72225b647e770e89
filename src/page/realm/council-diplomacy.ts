/** The leaf of the council on the other houses: embassies to them, and the trade across their borders. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { RETAINER_MISSIONS } from '../../data/province/domain-works';
import { daysText } from '../../rules/base/calendar';
import { standingWith } from '../../rules/lords/service';
import { truceDaysLeft } from '../../rules/province/domain-record';
import { assignRetainerMission, freeRetainers } from '../../rules/province/domain-rule';
import { relationKey } from '../../rules/province/relations';
import { setEmbargo } from '../../rules/province/town-works';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { shieldPress } from '../kit/presses';
import type { Order } from './town-card';

/**
 * Lists the other houses that still hold land, with one card for each, and lets the player send an
 * embassy or open and close the trade. Whether an envoy can go is decided once for all cards, from
 * the free retainers and the coin. The retainer is chosen in a single list above the cards and
 * read when a card's button is pressed. Both deeds change the state first and pass their result to
 * `order`.
 */
export function diplomacyLeaf(state: GameState, order: Order): TemplateResult {
  const envoys = freeRetainers(state);
  // The head's own house is left out, and so is a house that has lost its last town.
  const houses = state.factions.filter(
    ({ id, settlementIds }) => id !== state.ownedFaction && settlementIds.length > 0,
  );
  if (houses.length === 0) return html`<p class="hint">No other house holds land any more.</p>`;
  const { cost } = RETAINER_MISSIONS.envoy;
  // The first reason that fits is shown, so without a free retainer the lack of coin goes
  // unmentioned. Null means that an embassy can be sent.
  const why =
    envoys.length === 0 ? 'No retainer is free and fit to travel.' : state.coin < cost ? 'Not enough mon.' : null;
  const send = (factionId: string) => (event: Event) => {
    // A double press would send the next retainer after the first.
    shieldPress();
    // The choice is read from the page and not kept anywhere. The leaf draws no `section` itself,
    // so it has to be placed inside one that holds both the list and the cards; otherwise the
    // search finds nothing and the press fails.
    const envoy = (event.target as Element)
      .closest('section')!
      .querySelector<HTMLSelectElement>('[data-envoy-choice]')!.value;
    // An empty list has an empty value, and then no order goes out.
    if (envoy) order(assignRetainerMission(state, envoy, 'envoy', factionId));
  };
  return html`<p class="hint">
      An embassy improves standing. At 30 standing or higher, its host signs a 30-day truce. You cannot attack while that
      truce holds.
    </p>
    <label class="bound"
      >Envoy
      <select data-envoy-choice ?disabled=${envoys.length === 0}>
        ${envoys.map(({ id, name }) => html`<option value=${id}>${name}</option>`)}
      </select></label
    >
    ${why ? html`<p class="why">${why}</p>` : nothing}
    <div class="card-grid after">${houses.map((house) => houseCard(state, house, order, why === null, send(house.id)))}</div>`;
}

/**
 * One house with its standing, truce and trade. `canSend` closes just the embassy; the embargo
 * needs neither coin nor envoy and can be changed regardless.
 */
function houseCard(
  state: GameState,
  { id, name }: Faction,
  order: Order,
  canSend: boolean,
  send: (event: Event) => void,
): TemplateResult {
  const standing = standingWith(state, id);
  const truce = truceDaysLeft(state, id);
  // An embargo is stored under the key of the pair of houses, so the head must own a house for it
  // to make sense. A state without an economy counts as open trade.
  const isClosed = state.economy?.embargoes.includes(relationKey(state.ownedFaction!, id)) === true;
  const { cost, days } = RETAINER_MISSIONS.envoy;
  // The bar grows from the middle, at 50%, by half a percent for each point. A standing of −40
  // gives a width of 20 and starts at 30%; +40 starts at 50% and ends at 70%. The limit of 50
  // keeps it inside its frame beyond 100 points.
  const width = Math.min(50, Math.abs(standing) / 2);
  return html`<article class="council-card">
    <h4>${name}</h4>
    <div class="attitude" aria-hidden="true">
      <i class=${standing < 0 ? 'dislike' : nothing} style="left:${standing < 0 ? 50 - width : 50}%;width:${width}%"></i>
    </div>
    <p class="hint">
      Standing ${standing < 0 ? `−${-standing}` : standing}${truce > 0 ? ` · Truce: ${daysText(truce)}` : nothing}
    </p>
    <div class="buttons">
      <button class="buy" data-envoy=${id} ?disabled=${!canSend} @click=${send}>
        Send embassy <small>${cost} mon · ${days} days</small>
      </button>
      <button class="ghost" data-embargo=${id} @click=${() => order(setEmbargo(state, id, !isClosed))}>
        ${isClosed ? 'Lift trade embargo' : 'Suspend cross-border trade'}
      </button>
    </div>
  </article>`;
}
