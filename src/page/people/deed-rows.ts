/** The rows of somebody's panel: what can be done with them, what it takes, and why it cannot be done now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { formatMon } from '../../rules/base/money';
import { hasEnergy, MAX_ENERGY } from '../../rules/holdings/energy';
import type { GameState } from '../../rules/state';
import type { Deed } from '../shell/installed';

export function refusalOf(state: GameState, { refusal, price = 0, energy = 0 }: Deed): string | null {
  if (refusal) return refusal;
  if (state.coin < price) return 'Not enough mon.';
  return hasEnergy(state, energy) ? null : TOO_WEARY_TEXT;
}

const energyBadge = (cost = 0): unknown =>
  cost > 0 ? html`<span class="en-cost" title="Costs ${cost} energy">気${cost}</span>` : nothing;

function stepMarks({ done, of }: NonNullable<Deed['steps']>): TemplateResult {
  return html`<span class="steps" aria-hidden="true"
    >${Array.from({ length: of }, (_, step) => html`<i class=${step < done ? 'won' : ''}></i>`)}</span
  >`;
}

/** `look` is a class of the row; `name` tells it from the others. */
export function deedRow(state: GameState, deed: Deed, name: string, look: string, act: () => void): TemplateResult {
  const refusal = refusalOf(state, deed);
  const { label, detail, price, energy, steps, welcome = '' } = deed;
  const note = refusal ?? detail;
  return html`<button
    class=${look.includes('primary') ? look : `deed ${look} ${welcome}`}
    data-deed=${name}
    ?disabled=${refusal !== null}
    @click=${act}
  >
    <span>${label}${note ? html`<small>${note}</small>` : nothing}</span>
    ${steps ? stepMarks(steps) : nothing}
    ${price && !detail ? html`<span class="coin">${formatMon(price)}</span>` : nothing} ${energyBadge(energy)}
  </button>`;
}

/** What deeds are paid with, for panels that lie over the margin of the game. */
export const purse = ({ energy, coin }: GameState): TemplateResult =>
  html`<p class="purse"><b title="Energy">気 ${energy}/${MAX_ENERGY}</b><b title="Mon">${formatMon(coin)}</b></p>`;
