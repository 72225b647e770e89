/** A ladder of ranks: which have been climbed, and how far it is to the next. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import type { StatGates } from '../../data/lords/service';
import { statsWithGear } from '../../rules/holdings/stat-bonus';
import type { GameState } from '../../rules/state';

interface RankLadder {
  ranks: readonly string[];
  /** The place of the present rank in the list; below 0 without any. */
  reached: number;
  favor: number;
  next: { favor: number; statGates: StatGates } | undefined;
}

export function rankLadder(state: GameState, { ranks, reached, favor, next }: RankLadder): TemplateResult {
  return html`<ol class="bm-pips ladder">
      ${ranks.map(
        (name, place) =>
          html`<li
            class="bm-pip ${place <= reached ? 'lit' : ''} ${place === reached ? 'sig' : ''}"
            aria-current=${place === reached ? 'step' : nothing}
          >
            ${name}
          </li>`,
      )}
    </ol>
    ${next ? whatNextAsks(state, next, favor) : nothing}`;
}

/** Favour and every skill as a bar of its own: what is still wanting is seen at a glance. A good meal does not count. */
function whatNextAsks(
  state: GameState,
  { favor: needed, statGates }: NonNullable<RankLadder['next']>,
  favor: number,
): TemplateResult {
  const stats = statsWithGear(state);
  const asked = [
    { label: 'Favor', has: favor, needs: needed },
    ...statGates.map(([skill, needs]) => ({ label: STAT_LABELS[skill], has: stats[skill], needs })),
  ];
  return html`<div class="asked">
      ${asked.map(
        ({ label, has, needs }) => html`<div class="vi">
          <div class="vr">
            <span class="v-lbl">${label}</span><span class="v-num ${has >= needs ? 'gain' : ''}">${has}/${needs}</span>
          </div>
          <div class="mtr talent"><i style="width:${Math.min(100, Math.floor((100 * has) / needs))}%"></i></div>
        </div>`,
      )}
    </div>`;
}
