/** The hooded figure in the corner of a tavern: an offer for those who might accept it, and the way to the board. */
import { html, nothing } from 'lit-html';
import { joinShadowNetwork, mayJoinShadows, shadowRank } from '../../rules/undertakings/shadow-network';
import { conclude } from '../shell/conclude';
import type { Section } from '../shell/installed';

/**
 * Draws the network's corner of the tavern from the current state: the way to the board for a
 * member, an offer for someone who may join, or nothing at all.
 */
async function openBoard(): Promise<void> {
  // The board's module is loaded on the click, not when the corner is drawn.
  (await import('./board')).openShadowBoard();
}

export const shadowCorner: Section = (state, redraw) => {
  const { shinobi } = state;
  if (shinobi) {
    return html`<h3 class="shop-group">The shadow board</h3>
      <p class="hint">A hooded figure in the corner has work for the ${shadowRank(shinobi)}.</p>
      <p class="after"><button class="buy" data-shadowboard @click=${openBoard}>The shadow board ›</button></p>`;
  }
  if (!mayJoinShadows(state)) return nothing;
  // conclude journals and saves the joining before the section is drawn again with the words that
  // were told.
  const join = (): void => {
    const { told, journal } = joinShadowNetwork(state);
    conclude({ journal });
    redraw(told);
  };
  return html`<h3 class="shop-group">A figure in the shadows</h3>
    <p class="hint">
      A hooded figure has watched you all evening. As you rise, a low voice offers work of a quieter kind — coin for a
      killing, and a name in a network that does not exist.
    </p>
    <p class="after"><button class="buy" data-recruitshinobi @click=${join}>Hear the shadow out</button></p>`;
};
