/** What presses in the head's own domain, in the journal, and the way to where it is settled. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { type Counsel, counselFor } from '../../rules/province/counsel';
import { isOwnVillage } from '../../rules/province/domain-record';
import type { GameState } from '../../rules/state';
import type { Section } from '../shell/installed';
import { wayButton } from '../undertakings/promises';
import { taskRow } from '../undertakings/task-row';
import { openDomainCouncil } from './domain-council';
import { openWarCouncil } from './war-council';

export const domainMatters: Section = (state) => {
  const matters = counselFor(state);
  if (matters.length === 0) return nothing;
  return html`<h3 class="shop-group" data-way="Domain">Your domain</h3>
    ${matters.map((matter) => taskRow({ title: matter.title, task: matter.words, action: settle(state, matter) }))}`;
};

/** The houses at war with the domain stand first among them. */
function openTreaties(): void {
  openWarCouncil();
  document.querySelector('.modal .relation')?.scrollIntoView({ block: 'center' });
}

/** The council sits in any place of the domain, and nowhere else. */
function settle(state: GameState, { kind, villageId }: Counsel): TemplateResult | typeof nothing {
  const button = (words: string, open: () => void): TemplateResult =>
    html`<button class="buy" data-matter=${kind} @click=${open}>${words} ›</button>`;
  if (kind === 'heir') return nothing;
  if (kind === 'war') return button('Speak of peace', openTreaties);
  if (kind === 'beyond' || !isOwnVillage(state, state.currentVillageId)) return wayButton(state, villageId);
  return button('Hold council', () => openDomainCouncil(kind === 'retainer' ? 'retainers' : 'villages'));
}
