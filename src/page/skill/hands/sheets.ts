/** The sheets on which the quiet activities lie: title, picture, one line that tells how it stands, and the hands. */
import { html, nothing } from 'lit-html';
import { typeset } from '../../kit/typeset';
import { hintHere } from '../../stage/thumb-hint';
import { HANDS_HEIGHT, HANDS_WIDTH } from './picture-frame';

/**
 * Builds the markup for the activities as lit-html templates: whole sheets with a heading, a
 * canvas and a status line, and the sets of buttons that go into them. The templates hold no
 * state; callers pass in the current values and callbacks and render again after a change. Buttons
 * come in three sorts. Plain ones act on click, those where timing counts act on pointer down, and
 * held ones report both the press and its end through `holding`.
 */
interface ActivitySheet {
  /** The character of its seal. */
  sign: string;
  title: string;
  /** What the canvas shows, for those who do not see it. */
  label: string;
  status: string;
  hint: string;
  controls: unknown;
  paused: boolean;
  ended: boolean;
  pause(): void;
}

/**
 * The drawing area has a fixed size in its own pixels, whatever size it is shown at. Drawing code
 * relies on these two constants.
 */
const canvas = (label: string) =>
  html`<div class="activity-stage"><canvas width=${HANDS_WIDTH} height=${HANDS_HEIGHT} aria-label=${label}></canvas></div>`;

/**
 * Hidden from screen readers, since the heading beside it already names the activity.
 */
const seal = (sign: string) => html`<i class="activity-seal" aria-hidden="true">${sign}</i>`;

/**
 * The pause button is hidden, not removed, once the activity has ended. The status is a polite
 * live region, so a changed text is read out without breaking into speech.
 */
export const activitySheet = ({ sign, title, label, status, hint, controls, paused, ended, pause }: ActivitySheet) =>
  html`<section class="activity-frame" tabindex="-1">
    <header class="panel-head">
      ${seal(sign)}
      <h2>${title}</h2>
      <button class="ghost" data-pause ?hidden=${ended} @click=${pause}>${paused ? 'Resume' : 'Pause'}</button>
    </header>
    ${canvas(label)}
    <p class="activity-status" aria-live="polite">${typeset(status)}</p>
    <p class="hint">${hintHere(hint)}</p>
    <div class="activity-controls">${controls}</div>
  </section>`;

/** Three ways to go on; or, once answered, the way on. */
export const quizControls = (options: readonly string[], choose: (index: number) => void) =>
  options.map(
    (option, i) =>
      html`<button class="event-choice" data-answer=${i} @click=${() => choose(i)}>${i + 1}. ${typeset(option)}</button>`,
  );

export const nextControl = (next: () => void) =>
  html`<button class="primary" data-next @click=${next}>Continue</button>`;

/** The moment is when it is pressed, not when it is let go. */
export const actControl = (label: string, act: () => void) =>
  html`<button
    class="primary"
    data-act
    @pointerdown=${act}
    @click=${({ detail }: MouseEvent) => {
      // Pressed by keyboard.
      if (detail === 0) act();
    }}
  >
    ${label}
  </button>`;

/** Calls `press` when a button is pressed and `letGo` when it no longer is, wherever the finger has gone. */
const holding = (press: () => void) => (event: PointerEvent) => {
  // With the pointer captured, the button hears of the release even when the finger has slid off
  // it. Without this `lostpointercapture` would not fire and a held action could stay on.
  (event.currentTarget as Element).setPointerCapture(event.pointerId);
  press();
};

/**
 * The end of the hold hangs on the lost capture, which also follows a cancelled pointer, so
 * `letGo` is not tied to a proper release.
 */
export const guideControl = (press: () => void, letGo: () => void) =>
  html`<button class="primary" data-act @pointerdown=${holding(press)} @lostpointercapture=${letGo}>
    Guide brush (hold)
  </button>`;

export const tiltControls = (tilt: (way: number) => void) =>
  (
    [
      [-1, '◀\uFE0E Tilt left'],
      [1, 'Tilt right ▶\uFE0E'],
    ] as const
  ).map(
    ([way, label]) =>
      html`<button
        class="primary"
        data-dir=${way}
        @pointerdown=${holding(() => tilt(way))}
        @lostpointercapture=${() => tilt(0)}
      >
        ${label}
      </button>`,
  );

/**
 * Each click is one step of -1 or 1, so holding the button does not keep turning.
 */
export const screwControls = (turn: (step: number) => void, record: () => void) =>
  html`<button class="ghost" data-turn="-1" @click=${() => turn(-1)}>← Turn screw</button>
    <button class="ghost" data-turn="1" @click=${() => turn(1)}>Turn screw →</button>
    <button class="primary" data-record @click=${record}>Check calibration</button>`;

/**
 * Weights are known by their value, not by their place in the row: `toggle` gets the value, and
 * `onPan` is searched for it. The values in `all` should therefore differ, or equal ones would
 * light up together. The number before the colon is the place, counted from 1.
 */
export const weightControls = (
  all: readonly number[],
  onPan: readonly number[],
  toggle: (weight: number) => void,
  record: () => void,
) =>
  html`${all.map((weight, i) => {
    const lies = onPan.includes(weight);
    return html`<button
        class=${lies ? 'primary' : 'ghost'}
        data-weight=${weight}
        aria-pressed=${lies}
        @click=${() => toggle(weight)}
      >
        ${i + 1}: ${weight} units${lies ? ' ✓' : nothing}
      </button>`;
  })}
    <button class="primary" data-record @click=${record}>Record this weight</button>`;

/**
 * While `isReady` is false the button is disabled and a hold cannot begin.
 */
export const sealControl = (isReady: boolean, press: () => void, letGo: () => void) =>
  html`<button
    class="primary"
    data-seal
    ?disabled=${!isReady}
    @pointerdown=${holding(press)}
    @lostpointercapture=${letGo}
  >
    Hold to seal joints
  </button>`;

/**
 * The lines can be read at once, but the way on stays disabled until `isReady`.
 */
export const resultControls = (lines: readonly string[], isReady: boolean, leave: () => void) =>
  html`<div class="activity-result">
    ${lines.map((line) => html`<p>${typeset(line)}</p>`)}
    <button class="primary" data-finish ?disabled=${!isReady} @click=${leave}>Continue</button>
  </div>`;

interface FishingSheet {
  status: string;
  paused: boolean;
  /** What to do with the fish, or with the empty line. */
  actions: unknown;
  /**
   * Called at the moment of the press, or by a keyboard click, which has a `detail` of 0. A
   * pointer's own click has a higher count and is passed over, so one tap hooks once.
   */
  hook(): void;
  /**
   * Gets true on press and false when the capture ends.
   */
  reel(isHeld: boolean): void;
  /** -1 to the left, 1 to the right, 0 when let go. */
  lean(way: number): void;
  /**
   * One callback both pauses and resumes; `paused` only picks the word on the button.
   */
  pause(): void;
  close(): void;
}

export const fishingSheet = ({ status, paused, actions, hook, reel, lean, pause, close }: FishingSheet) => {
  // Both rod buttons report 0 when let go, whichever side was pressed.
  const rod = (way: number, label: string) =>
    html`<button class="ghost" data-rod=${way} @pointerdown=${holding(() => lean(way))} @lostpointercapture=${() => lean(0)}>
      ${label}
    </button>`;
  return html`<section class="activity-frame" tabindex="-1">
    <header class="panel-head">
      ${seal('釣')}
      <h2>Read the water</h2>
      <button class="ghost" data-fish-close @click=${close}>Keep your place &amp; close</button>
    </header>
    ${canvas('Fishing water, float and rod tension')}
    <p class="hint">Top bar: line tension · Lower bar: landing progress</p>
    <p class="activity-status" data-fish-status aria-live="polite">${typeset(status)}</p>
    <p class="hint">
      ${hintHere(
        'Tap Hook when the float dips. Hold Reel to bring the fish in; release to ease tension. Steer against its pull. Keyboard: Space hooks/reels, arrows steer.',
      )}
    </p>
    <div class="activity-controls fishing-controls">
      ${rod(-1, 'Rod left')}
      <button
        class="ghost"
        data-hook
        @pointerdown=${hook}
        @click=${({ detail }: MouseEvent) => {
          // Pressed by keyboard.
          if (detail === 0) hook();
        }}
      >
        Hook
      </button>
      <button
        class="ghost"
        data-reel
        @pointerdown=${holding(() => reel(true))}
        @lostpointercapture=${() => reel(false)}
      >
        Hold Reel
      </button>
      ${rod(1, 'Rod right')}
      <button class="ghost" data-fish-pause @click=${pause}>${paused ? 'Resume' : 'Pause'}</button>
    </div>
    <div class="activity-controls" data-catch-actions>${actions}</div>
  </section>`;
};

/**
 * These go into the `actions` of the fishing sheet, as does the single button for an empty line.
 */
export const caughtActions = (keep: () => void, release: () => void) =>
  html`<button class="primary" data-keep @click=${keep}>Keep for food or market</button>
    <button class="ghost" data-release @click=${release}>Release and record</button>`;

export const bankAction = (leave: () => void) =>
  html`<button class="ghost" data-again @click=${leave}>Return to the bank</button>`;

interface CookingSheet {
  name: string;
  method: string;
  status: string;
  /** 0 to 100. */
  fire: number;
  paused: boolean;
  /**
   * Serving stays disabled until this is true.
   */
  done: boolean;
  /**
   * Called on every movement of the slider, not only when it is let go, with the text of the input
   * turned into a number.
   */
  feed(fire: number): void;
  stir(isHeld: boolean): void;
  pause(): void;
  serve(): void;
  leave(): void;
}

/**
 * The fire is bound as a property, not an attribute, because the attribute no longer moves a
 * slider once the player has touched it. This lets a change from elsewhere, such as the keys, show
 * on it. Stirring is a hold like reeling: true on press, false when the capture ends.
 */
export const cookingSheet = (sheet: CookingSheet) => {
  const { name, method, status, fire, paused, done, feed, stir, pause, serve, leave } = sheet;
  return html`<section class="activity-frame" tabindex="-1">
    <header class="panel-head">
      ${seal('炊')}
      <h2>${name}</h2>
      <button class="ghost" data-close @click=${leave}>Leave the hearth</button>
    </header>
    ${canvas('Cooking hearth and heat gauge')}
    <p class="cooking-method">${method}</p>
    <p class="hint">Heat: cool → green cooking band → scorching</p>
    <p class="hint">
      ${hintHere(
        'Adjust the fire to keep the heat in the green band. Hold Stir to tend the dish. Ingredients are used when you serve it. Keyboard: hold Space to stir; Up/Down adjust the fire.',
      )}
    </p>
    <p class="activity-status" data-status aria-live="polite">${typeset(status)}</p>
    <div class="activity-controls cooking-controls">
      <label
        >Fire
        <input
          type="range"
          min="0"
          max="100"
          .value=${String(fire)}
          aria-label="Fire strength"
          @input=${({ target }: Event) => feed(Number((target as HTMLInputElement).value))}
      /></label>
      <button
        class="ghost"
        data-stir
        @pointerdown=${holding(() => stir(true))}
        @lostpointercapture=${() => stir(false)}
      >
        Hold Stir
      </button>
      <button class="ghost" data-pause @click=${pause}>${paused ? 'Resume' : 'Pause'}</button>
      <button class="ghost" data-serve ?disabled=${!done} @click=${serve}>Serve the dish</button>
    </div>
  </section>`;
};
