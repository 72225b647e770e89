/** Castles by night, from a toll-house to the palace. */
import { html, render } from 'lit-html';
import type { InfiltrationObjective } from '../../rules/undertakings/castle-run';
import { showToast } from '../shell/notices';
import { openInfiltrationScene } from '../skill/stealth/castle-scene';
import { PREVIEW_PLAYER } from './mock-people';

/**
 * The third place is the objective and may be left out; the button is then marked 'lord' and the
 * scene receives undefined.
 */
const NIGHTS: readonly (readonly [title: string, ward: number, objective?: InfiltrationObjective])[] = [
  ['The toll-house ledger', 32, 'documents'],
  ['The signal stores', 60, 'sabotage'],
  ['A captive courier', 45, 'rescue'],
  ['The palace escape', 95, 'escape'],
];
/**
 * Shared by all the nights, so that a night opens from the same seed each time unless the address
 * names another.
 */
const SEED = 20260728;

/**
 * Draws the buttons into root; each one opens the night of its own row.
 */
export function mountCastles(root: HTMLElement): void {
  const begin = ([title, ward, objective]: (typeof NIGHTS)[number]) => {
    // Read at each click. A ward or seed in the address replaces the one of whichever night is
    // chosen: with ?ward=70 the toll-house is opened at 70 in place of 32. An empty value still
    // counts as given and becomes 0.
    const asked = new URLSearchParams(location.search);
    document.body.classList.add('ingame');
    openInfiltrationScene({
      title,
      subtitle: 'Past the watch',
      objective,
      ward: Number(asked.get('ward') ?? ward),
      seed: Number(asked.get('seed') ?? SEED),
      figure: PREVIEW_PLAYER,
      // The tier is only shown in a toast.
      onDone: (tier) => showToast(`${tier} · scene preview, nothing saved.`),
    });
  };
  render(
    html`<h2>Castles by night</h2>
      <div class="launchers">
        ${NIGHTS.map(
          (night) =>
            html`<button class="ghost" data-castle=${night[2] ?? 'lord'} @click=${() => begin(night)}>${night[0]}</button>`,
        )}
      </div>`,
    root,
  );
}
