/** The one button of a drill, its key, and what it asks of the player. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { ref } from 'lit-html/directives/ref.js';
import { hintHere } from '../../stage/thumb-hint';

export interface OneKey {
  /** Names the button: `data-task-tap`. */
  name: 'task' | 'hb' | 'bamboo' | 'drink';
  glyph: string;
  label: string;
  hint: string;
  /** For a race of taps: every finger counts, and as it comes down. */
  isHammered?: boolean;
  tap(): void;
}

export const tapButton = ({ name, glyph, label, hint, isHammered, tap }: OneKey, isReady: boolean): TemplateResult =>
  html`<button
      class="cutpurse-tap-btn"
      ?disabled=${!isReady}
      @pointerdown=${isHammered ? tap : nothing}
      @click=${(event: MouseEvent) => (isHammered && event.detail > 0) || tap()}
      ${ref((made) => made?.toggleAttribute(`data-${name}-tap`, true))}
    >
      <span class="cutpurse-tap-glyph" aria-hidden="true">${glyph}</span>
      <span class="cutpurse-tap-label">${label}</span>
    </button>
    <p class="hint cutpurse-hint">${hintHere(hint)}</p>`;

/** A key that is held down counts once. */
export const tapKey =
  (tap: () => void) =>
  ({ key, repeat }: KeyboardEvent): boolean => {
    if (key !== ' ' && key !== 'Enter') return false;
    if (!repeat) tap();
    return true;
  };
