/** The leaf of the council on the standing army, and on the villages that can send more soldiers. */
import { html, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { round } from '../../rules/base/rng';
import { counted } from '../../rules/base/words';
import { ownVillages } from '../../rules/province/domain-record';
import {
  draftDaysLeft,
  draftLevies,
  draftOf,
  draftRefusal,
  FULL_ARMY_TRAINING,
} from '../../rules/province/domain-rule';
import { MAX_LEVIES } from '../../rules/province/muster';
import { ensureTownEconomy } from '../../rules/province/town-record';
import type { WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import type { Order } from './town-card';

/**
 * Without a domain record the training counts as 0. The cards are built from the state on each
 * call, so a draft shows its effect once the caller draws the leaf again.
 */
export function troopsLeaf(state: GameState, order: Order): TemplateResult {
  const training = state.domainLife?.training ?? 0;
  // The figure is rounded for reading while the bar keeps the exact share: 30 of 120 fills 25%.
  const gauge = (value: number, full: number, label: string, tone: string): TemplateResult => html`<div>
    <b>${round(value)}/${full}</b> ${label}
    <div class="mtr ${tone}"><i style="width:${(100 * value) / full}%"></i></div>
  </div>`;
  return html`<div class="slip economy-stats">
      ${gauge(state.levies, MAX_LEVIES, 'standing soldiers', '')}
      ${gauge(training, FULL_ARMY_TRAINING, 'army training', 'talent')}
    </div>
    <p class="hint">Retainers away on missions cannot join a battle.</p>
    <div class="card-grid after">${ownVillages(state).map((village) => draftCard(state, village, order))}</div>
    <p class="hint">
      Assign a retainer to drill the army from the Retainers tab. Training takes five days and improves battlefield
      command.
    </p>`;
}

function draftCard(state: GameState, { villageId, name }: WorldNode, order: Order): TemplateResult {
  // Kept ahead of the draft rules below, which read the same village. Merely drawing the card
  // therefore calls this on the state.
  ensureTownEconomy(state, villageId);
  // While days remain, the countdown stands in place of the number of soldiers and the price of
  // their equipment.
  const wait = draftDaysLeft(state, villageId);
  const { soldiers, cost } = draftOf(state, villageId);
  // Null alone enables the button; any text disables it. That text is shown only when no days are
  // left to wait, because the countdown already gives the reason otherwise.
  const refusal = draftRefusal(state, villageId);
  return html`<article class="council-card draft">
    <div>
      <h4>${name}</h4>
      <p class="hint">
        ${wait > 0 ? `Next draft in ${daysText(wait)}.` : `${counted(soldiers, 'soldier')} available; ${cost} mon for equipment.`}
      </p>
      ${refusal && wait === 0 ? html`<p class="why">${refusal}</p>` : ''}
    </div>
    <button
      class="buy"
      data-draft=${villageId}
      ?disabled=${refusal !== null}
      @click=${() => order(draftLevies(state, villageId))}
    >
      Draft soldiers
    </button>
  </article>`;
}
