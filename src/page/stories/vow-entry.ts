/** “The Bell That Never Rang”, as it is offered by whoever swore it, and as it stands in the journal. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { WANDERER_VOW_TITLE } from '../../data/stories/wanderer-vow';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { LAPSED_VOW, vowInHand, wandererVowOffer } from '../../rules/stories/wanderer-vow';
import type { Section } from '../shell/installed';

/**
 * The window's module is loaded at the first click and not with the entry. Without `npc` it can
 * show a vow already sworn but cannot start one.
 */
async function open(npc?: Npc): Promise<void> {
  (await import('./vow-window')).openVowWindow(npc);
}

function entry(state: GameState, npc?: Npc): TemplateResult {
  const { wandererQuest: vow } = state;
  // A finished vow is not called lapsed: the reason appears just for one that is still active but
  // no longer in hand.
  const isLapsed = vow?.status === 'active' && !vowInHand(state);
  return html`<section class="stories">
    <h3 class="shop-group" data-way="Vow">${WANDERER_VOW_TITLE}</h3>
    <div class="shop-item">
      <div class="shop-item-info">
        <div class="shop-desc">
          A veteran’s unfinished vow. Follow the witnesses, recover the names of the dead, and decide whether to offer a
          place in your house.
        </div>
        ${isLapsed ? html`<div class="why">${LAPSED_VOW}</div>` : nothing}
      </div>
      <button class="primary" data-wanderer @click=${() => open(npc)}>${vow ? 'Follow the vow' : 'Hear their story'}</button>
    </div>
  </section>`;
}

/**
 * An existing vow settles the matter before any offer is looked for, so nobody but its giver shows
 * the entry, even after it is done.
 */
export const vowOf: Section<[npc: Npc]> = (state, _, npc) => {
  const { wandererQuest: vow } = state;
  if (vow) return vow.giverId === npc.id ? entry(state, npc) : nothing;
  return wandererVowOffer(state, npc) ? entry(state, npc) : nothing;
};

/**
 * Passes no `npc`, which is why a vow must exist already.
 */
export const vowInJournal: Section = (state) => (state.wandererQuest ? entry(state) : nothing);
