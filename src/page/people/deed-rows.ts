/** The rows of somebody's panel: what can be done with them, what it takes, and why it cannot be done now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { MAX_ENERGY } from '../../rules/holdings/energy';
import type { GameState } from '../../rules/state';
import type { Deed } from '../shell/installed';
import { energyCostBadge, energyShortReason } from '../venues/rows';

export function refusalOf(state: GameState, { refusal, price = 0, energy = 0 }: Deed): string | null {
  if (refusal) return refusal;
  if (state.coin < price) return 'Not enough mon.';
  return energyShortReason(state, energy);
}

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
    ${price && !detail ? html`<span class="coin">${formatMon(price)}</span>` : nothing} ${energy ? energyCostBadge(energy) : nothing}
  </button>`;
}

/** What deeds are paid with, for panels that lie over the margin of the game. */
export const purse = ({ energy, coin }: GameState): TemplateResult =>
  html`<p class="purse"><b title="Energy">気 ${energy}/${MAX_ENERGY}</b><b title="Mon">${formatMon(coin)}</b></p>`;
