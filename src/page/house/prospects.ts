/** Somebody who may come into the house, as a row of a list: face, price, and the way to them. */
import { html, type TemplateResult } from 'lit-html';
import type { GateResult } from '../../rules/base/answers';
import { isAmongPeople } from '../../rules/family/house-talks';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { genderMark } from '../people/marks';
import { faceFrame } from '../people/member-card';
import { metFaceUrl } from '../shell/faces';
import type { TurnTo } from './views';

/** Everybody who may be asked here, or why there is nobody. */
export function prospectList(state: GameState, rows: readonly TemplateResult[], none: string): TemplateResult {
  if (!isAmongPeople(state))
    return html`<p>You are on the road. Whoever you look for lives in a town or a village.</p>`;
  return rows.length === 0 ? html`<p>${none}</p>` : html`<div class="prospects">${rows}</div>`;
}

interface ProspectRow {
  /** Age, house, bond: what is told in one line. */
  about: string;
  price: unknown;
  gate: GateResult;
  /** What the button of the row says, and does. */
  act: string;
  run(): void;
  /** Pages that tell more. */
  links: readonly TemplateResult[];
}

export function prospectRow(state: GameState, npc: Npc, row: ProspectRow): TemplateResult {
  const { about, price, gate, act, run, links } = row;
  return html`<article class="prospect" data-prospect=${npc.id}>
    ${faceFrame(metFaceUrl(state, npc))}
    <div>
      <h4>${npc.name} ${genderMark(npc.gender)}</h4>
      <p class="hint">${typeset(about)}</p>
    </div>
    <p class="price">${price}</p>
    ${gate.ok ? html`<button class="buy" data-act=${act} @click=${run}>${act}</button>` : html`<p class="refusal">${gate.reason}</p>`}
    <p class="links">${links}</p>
  </article>`;
}

export function linkButton(words: string, turn: () => void): TemplateResult {
  return html`<button class="plainlink" @click=${turn}>${words}</button>`;
}

export function backButton(words: string, turn: () => void): TemplateResult {
  return html`<button class="plainlink back" data-back @click=${turn}>‹ ${words}</button>`;
}

export const backToHouse = (turnTo: TurnTo): TemplateResult =>
  backButton('Back to the house', () => turnTo({ mode: 'main' }));
