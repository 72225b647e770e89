/** A press means what lay there when it began, not what it has brought: guards against quick and double presses. */
import { numberOf } from './page-keys';

/** So long does it take to see that something else lies there now. */
export const TAP_GUARD_MS = 350;

/** The last press of a finger or of the mouse. */
const last = { isHeld: false, isFresh: false, x: 0, y: 0 };
/** What opens later was not brought by it. A deed that keeps the page busy for longer keeps this timer waiting, too. */
const FRESH_MS = 1000;
let ageing = 0;

export function watchPresses(): void {
  const press = ({ clientX, clientY }: PointerEvent): void => {
    Object.assign(last, { isHeld: true, isFresh: true, x: clientX, y: clientY });
    clearTimeout(ageing);
    ageing = window.setTimeout(() => {
      last.isFresh = false;
    }, FRESH_MS);
  };
  const lift = (): void => {
    last.isHeld = false;
  };
  addEventListener('pointerdown', press, true);
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, lift, true);
}

/**
 * Lays an unseen shield for a moment where was pressed just now. It takes the second half of a double press, which would
 * meet what the first has brought there: a dialog, the next row, the land. Everything beside it answers at once.
 */
export function shieldPress(): void {
  if (!last.isFresh) return;
  const shield = document.createElement('div');
  shield.className = 'press-shield';
  shield.style.translate = `${last.x}px ${last.y}px`;
  // The keyboard stays where it is.
  shield.addEventListener('mousedown', refuse);
  document.body.append(shield);
  // A busy page hears the second half late, but before it shows the next picture.
  setTimeout(() => requestAnimationFrame(() => shield.remove()), TAP_GUARD_MS);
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
  if (!last.isHeld) return;
  // The keyboard presses without a finger.
  const heed = (event: MouseEvent): void => void (event.detail > 0 && refuse(event));
  modal.addEventListener('click', heed, true);
  modal.addEventListener('pointerdown', () => modal.removeEventListener('click', heed, true), true);
}

/** What a button does, whatever it costs by now. */
const deedOf = ({ dataset, textContent }: HTMLElement): string =>
  JSON.stringify(dataset) + `${textContent}`.replace(/[\d気\s]/g, '');

/** A double press presses once. Whoever buys the same thing over and over may be as quick as they like. */
export function pressOnce(layer: HTMLElement): void {
  let pressed: string | null = null;
  const begin = ({ target, detail }: MouseEvent): void => {
    const button = (target as Element).closest('button');
    pressed = button && detail > 0 ? deedOf(button) : null;
  };
  const end = ({ clientX, clientY }: MouseEvent): void => {
    if (pressed === null) return;
    const next = document.elementFromPoint(clientX, clientY)?.closest('button');
    if (!next || deedOf(next) !== pressed) shieldPress();
  };
  layer.addEventListener('click', begin, true);
  // Once the button has done its work.
  layer.addEventListener('click', end);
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
