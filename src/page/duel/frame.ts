/** The frame of a duel on the page: the stage between two margins of keys, and the sheets laid over it. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { CUT_LINES, type CutLine, DUEL_LINE_GLYPHS } from '../../data/combat/cut-lines';
import { capital } from '../../rules/base/words';
import type { SceneResultText } from '../../rules/records/scenes';
import { typeset } from '../kit/typeset';
import { STAGE } from '../stage/size';

/**
 * All that the templates below depend on. They only read it; a change on the page comes from
 * changing this record and rendering `duelFrame` again.
 */
export interface DuelSheets {
  title: string;
  foeName: string;
  mayFlee: boolean;
  mayLeap: boolean;
  isPaused: boolean;
  showsRules: boolean;
  /** Hands can do no more. */
  isOver: boolean;
  /** Kill or mercy. */
  isAsked: boolean;
  /**
   * Null until the bout has been settled; setting it is what brings up the result sheet.
   */
  told: SceneResultText | null;
}

/**
 * What the sheets can ask of the scene. The templates call these and change no state of their own.
 */
export interface SheetDeeds {
  toggleRules(): void;
  resume(): void;
  finish(choice: 'kill' | 'spare'): void;
  leave(): void;
}

/**
 * Letters to print and labels to read out, nothing more: no key is bound from this table. The hint
 * in `rulesSheet` spells the same letters out again, so both have to be changed together.
 */
const GUARDS: Readonly<Record<CutLine, readonly [key: string, label: string]>> = {
  high: ['A', 'Guard high'],
  mid: ['S', 'Guard middle'],
  low: ['D', 'Guard low'],
};
const STRIKES: Readonly<Record<CutLine, readonly [key: string, label: string]>> = {
  high: ['Q', 'Strike high'],
  mid: ['W', 'Strike middle'],
  low: ['E', 'Strike low'],
};

/** Triangles as letters, not as pictures. */
const BACK = '◀\uFE0E';
const CLOSE = '▶\uFE0E';

/**
 * A button that carries only its `data-act`; there is no click handler on it, so whoever listens
 * on the layer has to go by that attribute. The `tabindex` of -1 keeps it out of the Tab order.
 * The heavy cut alone gets a class of its own.
 */
const actKey = (act: string, glyph: string, name: string, label: string, key: string) => html`
  <button class="duel-key ${act === 'heavy' ? 'heavy' : ''}" data-act=${act} aria-label=${label} tabindex="-1">
    <i>${glyph}</i><b>${name}</b><kbd>${key}</kbd>
  </button>
`;

/**
 * Guard and strike buttons of one line share the same `data-line`, and the class tells them apart.
 * For `guard` and `mid` this gives the class `guard`, the line `mid`, the label 'Guard middle' and
 * the letter S.
 */
const lineKey = (kind: 'guard' | 'strike', line: CutLine) => {
  const [key, label] = (kind === 'guard' ? GUARDS : STRIKES)[line];
  return html`
    <button class="duel-key ${kind}" data-line=${line} aria-label=${label} tabindex="-1">
      <i>${DUEL_LINE_GLYPHS[line]}</i><b>${line.toUpperCase()}</b><kbd>${key}</kbd>
    </button>
  `;
};

/**
 * Fleeing and leaping are left out altogether where the bout or the fighter does not allow them;
 * yielding is offered in every bout. The rules button is the only one here with a click handler of
 * its own. The scene finds the gauge canvas by its `data-track`, so that name must stay the same
 * in both places.
 */
const footwork = ({ mayFlee, mayLeap }: DuelSheets, { toggleRules }: SheetDeeds) => html`
  <section class="duel-rail left" aria-label="Footwork">
    <header class="duel-stamp" aria-hidden="true">歩</header>
    <button class="duel-key" data-act="rules" aria-label="Kuden: the rules of the bout" @click=${toggleRules}>
      <i>伝</i><b>RULES</b>
    </button>
    <canvas class="duel-gauge" data-track="maai" aria-hidden="true"></canvas>
    <div class="duel-escape">
      ${mayFlee ? actKey('flee', '逃', 'FLEE', 'Flee the bout', 'F') : nothing}
      ${mayLeap ? actKey('leap', '飛', 'LEAP', 'Tengu Leap', 'V') : nothing}
      ${actKey('yield', '降', 'YIELD', 'Concede the bout', 'C')}
    </div>
    <div class="duel-move">
      ${actKey('back', BACK, 'BACK', 'Give ground', '←')}
      ${actKey('close', CLOSE, 'CLOSE', 'Close the measure', '→')}
      ${actKey('step', '退', 'STEP', 'Step: backstep, or with up/down step around them', 'SPACE')}
    </div>
  </section>
`;

/**
 * Depends on no state, so it is one constant template and not a function. Each cut line yields its
 * guard key and then its strike key, in the same order as the two headings above them.
 */
const blade = html`
  <section class="duel-rail right" aria-label="Blade">
    <header class="duel-stamp" aria-hidden="true">刀</header>
    <canvas class="duel-gauge" data-track="tachisuji" aria-hidden="true"></canvas>
    <div class="duel-blade">
      <h3 class="guard"><i aria-hidden="true">守</i>Guard<small>late = parry</small></h3>
      <h3 class="strike"><i aria-hidden="true">斬</i>Strike</h3>
      ${CUT_LINES.map((line) => [lineKey('guard', line), lineKey('strike', line)])}
      ${actKey('heavy', '剛', 'HEAVY', 'Arm the heavy unblockable cut', 'SHIFT')}
    </div>
  </section>
`;

/**
 * A click closes the sheet only if it hits the dark surround itself: a click inside the panel
 * bubbles up here too, but its target is then another element. The panel has a `tabindex` of -1 so
 * that `fitRules` can focus it, and that function also looks for the `modal-body` and the `dl` by
 * name. The texts on fleeing and leaping follow the same two flags as the buttons.
 */
const rulesSheet = ({ mayFlee, mayLeap }: DuelSheets, { toggleRules }: SheetDeeds) => html`
  <div class="duel-rules" @click=${(event: Event) => event.target === event.currentTarget && toggleRules()}>
    <section class="panel modal-card" role="dialog" aria-label="口伝 · The Bout" tabindex="-1">
      <header class="panel-head">
        <span class="panel-seal" aria-hidden="true">伝</span>
        <div class="panel-titles"><h2>口伝 · The Bout</h2></div>
      </header>
      <div class="modal-body">
        <dl>
          <dt>上 中 下</dt>
          <dd>Strike high, middle or low. A cut that <b>lands</b> opens a follow-up.</dd>
          <dt>守</dt>
          <dd>Guard the same three lines. Read their blade and the attack-line display in the controls.</dd>
          <dt class="word">Parry</dt>
          <dd>Snap your guard onto that line <b>late</b> and you parry. Hold it <b>early</b> and you merely block.</dd>
          <dt>剛</dt>
          <dd>Arm the heavy cut — no guard answers it, but it is slow and it costs breath.</dd>
          <dt>退</dt>
          <dd>
            Backstep through a cut.
            <span class="duel-by-keys">With up or down held, step <b>around</b> them and leave them turning.</span>
          </dd>
          <dt>${BACK} ${CLOSE}</dt>
          <dd>Give ground, or close the measure.</dd>
          <dt>命 息</dt>
          <dd>Life and breath. Spend breath and your guard fails you.</dd>
          <dt>降${mayFlee ? ' 逃' : ''}</dt>
          <dd>
            Yield${mayFlee ? ', or flee the field' : ''}.${mayLeap ? ' 飛 is the Tengu Leap.' : ''}
          </dd>
        </dl>
        <p class="hint duel-by-keys">
          Keys — Q/W/E strike · A/S/D guard · ←/→ move · SPACE step · SHIFT heavy · C
          concede${mayFlee ? ' · F flee' : ''}${mayLeap ? ' · V leap' : ''}
        </p>
        <p class="hint">
          Touch — tap 斬 to cut · hold 守 to guard (the held line is stamped on your plaque) · tap 剛 to arm the heavy
          cut
        </p>
      </div>
      <footer><button class="ghost" data-act="close-rules" @click=${toggleRules}>Close</button></footer>
    </section>
  </div>
`;

/**
 * The buttons go straight to `finish`; the letters K and M printed on them are answered by the
 * scene's `onKey`, which takes small and capital letters alike. `foeName` opens the sentence,
 * hence the capital.
 */
const finisher = (foeName: string, { finish }: SheetDeeds) => html`
  <section class="duel-finisher panel" role="group" aria-labelledby="finisher-words">
    <p id="finisher-words">${capital(foeName)} lies beaten. Their life is yours.</p>
    <button class="duel-verdict kill" @click=${() => finish('kill')}><i>斬</i><b>KILL</b><kbd>K</kbd></button>
    <button class="duel-verdict mercy" @click=${() => finish('spare')}><i>赦</i><b>MERCY</b><kbd>M</kbd></button>
  </section>
`;

/**
 * Its `tabindex` of -1 lets the scene put the focus on the sheet as soon as it is shown. With no
 * lines, as after a failed settling, the heading and the Continue button still stand, so there is
 * a way out.
 */
const resultSheet = ({ heading, lines }: SceneResultText, title: string, { leave }: SheetDeeds) => html`
  <section class="duel-result panel modal-card" role="dialog" aria-labelledby="result-words" tabindex="-1">
    <header class="panel-head">
      <span class="panel-seal" aria-hidden="true">決</span>
      <div class="panel-titles">
        <h2 id="result-words">${typeset(heading)}</h2>
        <p class="panel-sub">${typeset(title)}</p>
      </div>
    </header>
    <div class="modal-body">
      <div class="duel-lines">${lines.map((line) => html`<p>${typeset(line)}</p>`)}</div>
      <button class="primary" data-duel-close @click=${leave}>Continue</button>
    </div>
  </section>
`;

/**
 * The root of every render. lit-html keeps the elements between renders and touches only values
 * that have changed. The scene relies on this: it looks up the canvases once and holds on to them,
 * and the width and height of the stage canvas, being the same each time, are not written again,
 * which would wipe the picture and undo its fitted size. For the same reason the stage and both
 * gauges stand outside any condition, while the sheets come and go.
 */
export const duelFrame = (sheets: DuelSheets, deeds: SheetDeeds): TemplateResult => html`
  <div class="duel-frame ${sheets.isOver ? 'over' : ''}" tabindex="-1">
    ${footwork(sheets, deeds)}
    <div class="duel-stage">
      <canvas width=${STAGE.width} height=${STAGE.height} aria-label=${sheets.title}></canvas>
      ${sheets.isPaused ? html`<button class="duel-resume" @click=${deeds.resume}>Bout paused · Resume</button>` : nothing}
    </div>
    ${blade}${sheets.showsRules ? rulesSheet(sheets, deeds) : nothing}
    ${sheets.isAsked ? finisher(sheets.foeName, deeds) : nothing}
    ${sheets.told ? resultSheet(sheets.told, sheets.title, deeds) : nothing}
  </div>
`;
