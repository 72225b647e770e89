/** “The Bell That Never Rang”, as it is offered by whoever swore it, and as it stands in the journal. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { WANDERER_VOW_TITLE } from '../../data/stories/wanderer-vow';
import type { Npc } from '../../rules/records/people';
import { wandererVowOffer } from '../../rules/stories/wanderer-vow';
import type { Section } from '../shell/installed';

async function open(npc?: Npc): Promise<void> {
  (await import('./vow-window')).openVowWindow(npc);
}

const entry = (isSworn: boolean, npc?: Npc): TemplateResult =>
  html`<section class="stories">
    <h3 class="shop-group" data-way="Vow">${WANDERER_VOW_TITLE}</h3>
    <div class="shop-item">
      <div class="shop-item-info">
        <div class="shop-desc">
          A veteran’s unfinished vow. Follow the witnesses, recover the names of the dead, and decide whether to offer a
          place in your house.
        </div>
      </div>
      <button class="primary" data-wanderer @click=${() => open(npc)}>${isSworn ? 'Follow the vow' : 'Hear their story'}</button>
    </div>
  </section>`;

export const vowOf: Section<[npc: Npc]> = (state, _, npc) => {
  const { wandererQuest: vow } = state;
  if (vow) return vow.giverId === npc.id ? entry(true, npc) : nothing;
  return wandererVowOffer(state, npc) ? entry(false, npc) : nothing;
};

export const vowInJournal: Section = ({ wandererQuest }) => (wandererQuest ? entry(true) : nothing);
