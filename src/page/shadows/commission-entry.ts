/** “The Chrysanthemum Without a Shadow”, as it is offered on the shadow board, and as it stands with its people and in the journal. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { IMPERIAL_TITLE } from '../../data/undertakings/imperial-commission';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { imperialClosedReason, imperialStartGate, ofSovereign } from '../../rules/undertakings/imperial-commission';
import type { Section } from '../shell/installed';
import { commissionTask } from './commission-task';

/**
 * The window and all it needs are loaded only on the first click, so the board and the journal do
 * not carry them. Without `npc` the id stays undefined, which the window takes as being read with
 * nobody present.
 */
async function open(npc?: Npc): Promise<void> {
  (await import('./commission-window')).openConspiracyWindow(npc?.id);
}

export function commissionEntry(state: GameState, npc?: Npc): TemplateResult | typeof nothing {
  const { imperialConspiracy: commission } = state;
  // Null from the gate means that the commission may begin; anything else is the reason why not.
  // The gate matters only before the start: a commission that exists is shown whatever the gate
  // says.
  if (!commission && imperialStartGate(state) !== null) return nothing;
  // What is over can still be read, but calls nobody.
  const isOver = commission !== undefined && imperialClosedReason(state) !== null;
  return html`<section class="stories">
    <h3 class="shop-group" data-way="Commission">${IMPERIAL_TITLE}</h3>
    <div class="shop-item wordy">
      <div class="shop-item-info">
        <div class="shop-desc">
          ${
            commission
              ? 'A once-in-a-dynasty commission. Evidence and consequences remain in the world.'
              : ofSovereign(
                  state,
                  'A sealed commission reaches the network: the emperor’s life. Hear the courier, uncover the sponsor, and choose what your house will become.',
                )
          }
        </div>
        ${commission && !isOver && !npc ? html`<div class="why">${commissionTask(state, commission)}</div>` : nothing}
      </div>
      <button class=${isOver ? 'buy' : 'primary'} data-imperial @click=${() => open(npc)}>
        ${commission ? 'Follow the story' : 'Hear the commission'}
      </button>
    </div>
  </section>`;
}

export const commissionWith: Section<[npc: Npc]> = (state, _, npc) => {
  // Without a commission all three ids are undefined and match nobody, so the section stays empty
  // for everyone.
  const { handlerId, witnessId, emperorId } = state.imperialConspiracy ?? {};
  return [handlerId, witnessId, emperorId].includes(npc.id) ? commissionEntry(state, npc) : nothing;
};

/**
 * Called without a person, so the entry also shows the current task, which is left out beside
 * somebody's portrait or talk.
 */
export const commissionInJournal: Section = (state) => commissionEntry(state);
