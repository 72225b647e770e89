/** A press means what lay there when it began, not what it has brought: guards against quick and double presses. */
import { numberOf } from './page-keys';

/** So long does it take to see that something else lies there now. */
export const TAP_GUARD_MS = 350;

/** A finger or the button of the mouse is down. */
let isHeld = false;

export function watchPresses(): void {
  const hold = (now: boolean) => (): void => {
    isHeld = now;
  };
  addEventListener('pointerdown', hold(true), true);
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, hold(false), true);
}

function refuse(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** For what comes unasked: a tap or a key that was meant for the scene must not choose anything. Enter still sends off a name. */
export function holdTaps(choices: HTMLElement): void {
  const ignore = (event: Event): void => event.stopPropagation();
  choices.style.pointerEvents = 'none';
  choices.addEventListener('click', ignore, true);
  setTimeout(() => {
    choices.style.pointerEvents = '';
    choices.removeEventListener('click', ignore, true);
  }, TAP_GUARD_MS);
}

/** The tap that opened a dialog ends on it, and presses nothing there. */
export function heedNewPresses(modal: HTMLElement): void {
  if (!isHeld) return;
  // The keyboard presses without a finger.
  const heed = (event: MouseEvent): void => void (event.detail > 0 && refuse(event));
  modal.addEventListener('click', heed, true);
  modal.addEventListener('pointerdown', () => modal.removeEventListener('click', heed, true), true);
}

/** What a button does, whatever it costs by now. */
const deedOf = ({ dataset, textContent }: HTMLElement): string =>
  JSON.stringify(dataset) + `${textContent}`.replace(/[\d気\s]/g, '');

/**
 * A double click presses once: what the first half has brought under the pointer - the next step of a house, another
 * treaty, a dialog - is not pressed by the second. Whoever buys the same thing over and over may be as quick as they like.
 */
export function pressOnce(layer: HTMLElement): void {
  let pressed = '';
  const look = (event: MouseEvent): void => {
    const button = (event.target as Element).closest('button');
    if (!button) return;
    const before = pressed;
    pressed = deedOf(button);
    if (event.detail > 1 && pressed !== before) refuse(event);
    // Not every browser counts the taps of a finger.
    else if (event.detail > 0 && (event as PointerEvent).pointerType !== 'mouse') holdNext(event, pressed);
  };
  layer.addEventListener('click', look, true);
}

/** Once a button has done its work: if another one lies under the finger then, it does not answer for a moment. */
function holdNext({ clientX, clientY }: MouseEvent, pressed: string): void {
  setTimeout(() => {
    const next = document.elementFromPoint(clientX, clientY)?.closest('button');
    if (next && deedOf(next) !== pressed) holdTaps(next);
  });
}

let lastChosen = 0;

/** The choices are numbered; their keys are, too. What one of them has led to is read before another one counts. */
export function chooseByNumber(modal: HTMLElement): void {
  modal.addEventListener('keydown', (event) => {
    const choice = modal.querySelectorAll<HTMLElement>('.event-choice')[numberOf(event) - 1];
    if (!choice || event.repeat || performance.now() - lastChosen < TAP_GUARD_MS) return;
    lastChosen = performance.now();
    choice.click();
  });
}
