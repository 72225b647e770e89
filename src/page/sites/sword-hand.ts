/** The blade at a wild site: three buttons and three keys beside those that walk and search. */
import { html, render } from 'lit-html';
import { bindHoldButton } from '../kit/hold-button';
import { isPageKey, leaveAfterClick, letterOf } from '../kit/page-keys';

interface SwordHand {
  /** What is held now, and what was asked for since the last time. */
  read(): { attack: boolean; block: boolean; dodge: boolean };
  /** As if the key was held for so many seconds. */
  strike(seconds: number): void;
  /** Lets go of everything. */
  release(): void;
  stop(): void;
}

/**
 * Keys, buttons and taps on the canvas end in one answer, which the scene fetches with `read`. The
 * canvas must already have a parent, which takes the buttons.
 */
export function drawSword(canvas: HTMLCanvasElement, isLocked: () => boolean): SwordHand {
  const stage = canvas.parentElement!;
  const leaving = new AbortController();
  const { signal } = leaving;
  // Key and button are kept apart, so letting go of one does not end what the other still holds.
  const held = { strikeKey: false, strikeButton: false, guardKey: false, guardButton: false };
  // Remembers a press until the next `read`; one that begins and ends between two frames would
  // otherwise be lost.
  let strikes = false;
  let strikesUntil = 0;
  let dodges = false;

  const release = () => {
    Object.assign(held, {
      strikeKey: false,
      strikeButton: false,
      guardKey: false,
      guardButton: false,
    });
    strikes = dodges = false;
    strikesUntil = 0;
  };
  const askStrike = () => {
    strikes ||= !isLocked();
  };
  const askDodge = () => {
    dodges ||= !isLocked();
  };

  const controls = document.createElement('div');
  controls.className = 'field-controls exploration-combat-controls';
  // A click with a `detail` of 0 comes from the keyboard, not a pointer. Pointer presses already
  // strike through the hold button and would count twice.
  render(
    html`<button data-act="strike" @click=${({ detail }: MouseEvent) => detail === 0 && askStrike()}>Strike<kbd>J</kbd></button>
      <button data-act="block">Guard<kbd>K</kbd></button>
      <button data-act="dodge" @click=${askDodge}>Dodge<kbd>Space</kbd></button>`,
    controls,
  );
  stage.classList.add('field-stage');
  const pad = stage.parentElement?.querySelector('.touch');
  pad?.classList.add('field-pad');
  stage.append(controls);
  leaveAfterClick(controls);
  const letGo = [
    bindHoldButton(controls.querySelector('[data-act="strike"]')!, (isHeld) => {
      if (isHeld) askStrike();
      // A press under lock is not held, but letting go always gets through.
      held.strikeButton = isHeld && !isLocked();
    }),
    bindHoldButton(controls.querySelector('[data-act="block"]')!, (isHeld) => {
      held.guardButton = isHeld && !isLocked();
    }),
  ];

  const onKey = (event: KeyboardEvent, pressed: boolean) => {
    const letter = letterOf(event);
    // Only presses are turned away. A key let go during a pause or with Ctrl down must still clear
    // its flag, or it would stay held.
    if (pressed && (isLocked() || isPageKey(event) || event.ctrlKey || event.metaKey || event.altKey)) return;
    if (letter === 'j') {
      held.strikeKey = pressed;
      if (pressed && !event.repeat) askStrike();
    } else if (letter === 'k') held.guardKey = pressed;
    else if (event.key === ' ') dodges ||= pressed && !event.repeat;
    else return;
    // Keeps the space bar from scrolling the page; keys that mean nothing here have returned
    // before this.
    if (pressed) event.preventDefault();
  };
  window.addEventListener('keydown', (event) => onKey(event, true), { signal });
  window.addEventListener('keyup', (event) => onKey(event, false), { signal });
  // A window without focus gets no `keyup`, so everything is let go at once.
  window.addEventListener('blur', release, { signal });

  return {
    read() {
      const hand = {
        attack: strikes || held.strikeKey || held.strikeButton || performance.now() < strikesUntil,
        block: held.guardKey || held.guardButton,
        dodge: dodges,
      };
      // Single presses are used up here, while held keys and the time of `strike` last on.
      strikes = dodges = false;
      return hand;
    },
    strike(seconds) {
      // By the clock, not by frames: 0.18 asked at 1000 ms strikes until 1180 ms.
      strikesUntil = performance.now() + 1000 * seconds;
    },
    release,
    stop() {
      // Takes all three window listeners away through their shared signal.
      leaving.abort();
      for (const end of letGo) end();
      controls.remove();
      stage.classList.remove('field-stage');
      pad?.classList.remove('field-pad');
    },
  };
}
