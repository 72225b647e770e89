/** The one button of a drill, its key, and what it asks of the player. */
import { html, type TemplateResult } from 'lit-html';
import { ref } from 'lit-html/directives/ref.js';

export interface OneKey {
  /** Names the button: `data-task-tap`. */
  name: 'task' | 'hb' | 'bamboo';
  glyph: string;
  label: string;
  hint: string;
  tap(): void;
}

export const tapButton = ({ name, glyph, label, hint, tap }: OneKey, isReady: boolean): TemplateResult =>
  html`<button
      class="cutpurse-tap-btn"
      ?disabled=${!isReady}
      @click=${tap}
      ${ref((made) => made?.toggleAttribute(`data-${name}-tap`, true))}
    >
      <span class="cutpurse-tap-glyph" aria-hidden="true">${glyph}</span>
      <span class="cutpurse-tap-label">${label}</span>
    </button>
    <p class="hint cutpurse-hint">${hint}</p>`;

/** A key that is held down counts once. */
export const tapKey =
  (tap: () => void) =>
  ({ key, repeat }: KeyboardEvent): boolean => {
    if (key !== ' ' && key !== 'Enter') return false;
    if (!repeat) tap();
    return true;
  };
