/** What a scene of talk or travel has on paper: answers, the state of things for small screens, the result. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { ref } from 'lit-html/directives/ref.js';
import { typeset } from '../kit/typeset';

/**
 * One choice on offer; its place in the list, not a field of its own, gives the number on its
 * button.
 */
interface Answer {
  /** `data-approach` in a parley, `data-caravan` on the road. */
  value: string;
  label: string;
  hint: string;
  disabled?: boolean;
}

/**
 * Only one of the two data attributes is written, since lit-html leaves out an attribute bound to
 * `nothing`. Numbers follow the position in the list, so a disabled answer keeps its own: with the
 * second of three disabled, the last still shows 3.
 */
export const answerButtons = (scene: 'parley' | 'caravan', answers: readonly Answer[]): TemplateResult[] =>
  answers.map(
    ({ value, label, hint, disabled = false }, i) => html`
      <button
        class="parley-btn"
        data-approach=${scene === 'parley' ? value : nothing}
        data-caravan=${scene === 'caravan' ? value : nothing}
        ?disabled=${disabled}
      >
        <span class="parley-btn-key">${i + 1}</span>
        <span class="parley-btn-label">${label}</span>
        <span class="parley-btn-hint">${hint}</span>
      </button>
    `,
  );

export interface Meter {
  name: string;
  /**
   * A fraction from 0 to 1, not clamped here. It is rounded to whole percent for both the bar and
   * its spoken label: 0.256 gives 26.
   */
  share: number;
  /**
   * Becomes a class of the bar as it stands.
   */
  tone: 'warm' | 'cool' | 'green' | 'danger';
}

export interface BoardNews {
  /** The portrait of whoever speaks. */
  face?: string | null;
  /**
   * Stands in when `face` is null, missing or empty; hidden from screen readers.
   */
  glyph: string;
  heading: string;
  line: string;
  isRed?: boolean;
  meters: readonly Meter[];
  /** Written below the meters. */
  standing?: unknown;
  /**
   * An empty string leaves its paragraph out.
   */
  told: string;
}

/**
 * The words of the picture once more: an upright phone shows them under it, everybody else's screen reader
 * speaks them.
 */
export const stageBoard = ({
  face,
  glyph,
  heading,
  line,
  isRed,
  meters,
  standing,
  told,
}: BoardNews): TemplateResult => html`
  <div class="stage-board">
    <div class="stage-meters">
      ${meters.map(
        ({ name, share, tone }) => html`
          <div class="vi">
            <span class="v-lbl">${name}</span>
            <div class="mtr ${tone}" role="img" aria-label="${Math.round(100 * share)} of 100">
              <i style="width:${Math.round(100 * share)}%"></i>
            </div>
          </div>
        `,
      )}
      ${standing ? html`<p class="stage-standing">${standing}</p>` : nothing}
    </div>
    <div class="stage-news ${isRed ? 'red' : ''}" role="status">
      ${face ? html`<img src=${face} alt="" width="128" height="128" />` : html`<i aria-hidden="true">${glyph}</i>`}
      <div>
        <b>${heading}</b>
        <p>${line}</p>
        ${told ? html`<p class="stage-told">${told}</p>` : nothing}
      </div>
    </div>
  </div>
`;

export interface ResultCard {
  seal: string;
  heading: string;
  title: string;
  /**
   * Strings go through `typeset`; anything else, such as a template, is put in untouched.
   */
  lines: readonly unknown[];
  /** Names its button: `data-parley-close`. */
  scene: 'parley' | 'caravan' | 'gomoku' | 'hb' | 'bamboo' | 'task' | 'drink' | 'inf' | 'cutpurse';
  button?: string;
}

/**
 * `showResult` in the frame focuses `.modal-card`, which needs the `tabindex`, and closes on the
 * first button inside it, so a button among `lines` would be taken instead of this one. The
 * closing attribute is set through `ref` because lit-html cannot bind part of an attribute's name;
 * `made` is undefined when the element is let go, hence the `?.`.
 */
export const resultCard = ({
  seal,
  heading,
  title,
  lines,
  scene,
  button = 'Continue',
}: ResultCard): TemplateResult => html`
  <div class=${scene === 'parley' || scene === 'caravan' ? 'parley-result' : 'cutpurse-result'}>
    <section class="modal-card panel" role="dialog" aria-label=${heading} tabindex="-1">
      <header class="panel-head">
        <span class="panel-seal" aria-hidden="true">${seal}</span>
        <div class="panel-titles">
          <h2>${typeset(heading)}</h2>
          <p class="panel-sub">${typeset(title)}</p>
        </div>
      </header>
      <div class="modal-body">
        <div class="result">
          <div class="flavor">${lines.map((line) => html`<p>${typeof line === 'string' ? typeset(line) : line}</p>`)}</div>
        </div>
        <div class="event-choices">
          <button
            class="event-choice ceremony-continue"
            ${ref((made) => made?.toggleAttribute(`data-${scene}-close`, true))}
          >
            ${button}
          </button>
        </div>
      </div>
    </section>
  </div>
`;
