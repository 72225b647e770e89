/** Dialogs over the scene. At most one is open; the smaller questions lie on top of it. */
import { html, nothing, render } from 'lit-html';
import { hearPage } from '../audio/page-sounds';
import { stopVoice } from '../audio/voices';
import { chooseByNumber, heedNewPresses, pressOnce, shieldPress, TAP_GUARD_MS } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { installed } from './installed';
import { isBattleTest } from './page-mode';

interface ModalOptions {
  /** One character, carved into the head of the sheet. */
  seal?: string;
  subtitle?: string;
  /** Small, behind the title. */
  mark?: unknown;
  wide?: boolean;
  /** Only its own buttons end it. */
  required?: boolean;
  /** However it ends, also when another one takes its place. */
  onClosed?(): void;
}

const closings = new WeakMap<Element, () => void>();

/** `body` is a template or a text; `redrawModal` shows another in its place. */
export function openModal(title: string, body: unknown, options: ModalOptions = {}): HTMLElement {
  closeModals();
  const modal = layModal(title, body, options);
  endBy(modal, dismissModal);
  return modal;
}

/** A question on the way to something: the open dialog waits beneath, and is there again when this one is closed. */
export function openOver(title: string, body: unknown, options: ModalOptions = {}): HTMLElement {
  const modal = layModal(title, body, options);
  endBy(modal, () => removeModal(modal));
  return modal;
}

/** The ways in which a player leaves a dialog. */
function endBy(modal: HTMLElement, end: () => void): void {
  const opened = performance.now();
  let pressedBackdrop = false;
  modal.addEventListener('pointerdown', (event) => {
    pressedBackdrop = event.target === modal;
  });
  modal.addEventListener('click', (event) => {
    const target = event.target as Element;
    if (target.closest('[data-practice-menu]')) installed.openTestGrounds?.();
    else if (target.closest('[data-close]')) end();
    else if (target === modal && pressedBackdrop && performance.now() - opened > TAP_GUARD_MS) end();
  });
  modal.addEventListener('keydown', (event) => {
    if (event.key === 'Escape') end();
    // Whoever holds the key means one purchase, not thirty.
    if (event.key === 'Enter' && event.repeat) event.preventDefault();
  });
}

/** The keyboard goes on from where it was, also when its button has done its work and is gone. */
export function redrawModal(modal: HTMLElement, body: unknown): void {
  const place = modal.querySelector<HTMLElement>('.modal-body');
  if (!place) return;
  const pressed = place.contains(document.activeElement) ? document.activeElement : null;
  const around: HTMLElement[] = [];
  for (let part = pressed?.parentElement; part && part !== modal; part = part.parentElement) around.push(part);
  render(body, place, { renderBefore: place.querySelector<HTMLElement>(':scope > .sheet-end') });
  if (!pressed || (pressed.isConnected && !pressed.matches(':disabled'))) return;
  // Not the next button: a key that is still held would press that, too.
  const row = around.find((part) => part.isConnected)!;
  row.tabIndex = -1;
  row.focus({ preventScroll: true });
}

/** As long as the end of the sheet is out of sight, its lower edge says that there is more. */
function watchEnd(modal: HTMLElement): void {
  const end = modal.querySelector('.sheet-end')!;
  const card = modal.querySelector('.modal-card')!;
  const watch = new IntersectionObserver(([last]) => card.classList.toggle('has-more', !last!.isIntersecting), {
    root: end.parentElement,
  });
  watch.observe(end);
}

/** Ends every dialog and layer, required or not. */
export function closeModals(): void {
  stopVoice();
  for (const modal of document.querySelectorAll('.modal')) removeModal(modal);
}

export function removeModal(modal: Element): void {
  const closed = closings.get(modal);
  closings.delete(modal);
  modal.remove();
  if (!document.querySelector('.modal')) holdShade();
  shieldPress();
  closed?.();
}

/** Closes everything; the returned function lays the lowest dialog on the page again, as it was. */
export function putAside(): () => void {
  const modal = document.querySelector<HTMLElement>('.modal');
  closeModals();
  return () => modal && holdFocus(modal);
}

/** What waits opens in the next frames: until then the scene stays in the shade, so that it does not flash up between two dialogs. */
function holdShade(): void {
  const shade = document.createElement('div');
  shade.className = 'shade';
  document.body.append(shade);
  requestAnimationFrame(() => requestAnimationFrame(() => shade.remove()));
}

/** The way a player closes a dialog. */
export function dismissModal(): void {
  if (document.querySelector('.modal[data-required="true"]')) return;
  closeModals();
}

/**
 * Lays a scene of its own over whatever is open, which waits beneath it. `onRemoved` is called once, however the layer
 * goes: there its frames, its keys and its music end.
 */
export function openLayer(layer: HTMLElement, onRemoved: () => void): void {
  layer.classList.add('modal');
  holdFocus(layer, onRemoved);
}

function closeControl(required: boolean | undefined): unknown {
  if (!required) return html`<button class="panel-x" data-close aria-label="Close">✕</button>`;
  return isBattleTest() ? html`<button class="ghost" data-practice-menu>Battle Test menu</button>` : nothing;
}

function layModal(title: string, body: unknown, options: ModalOptions): HTMLElement {
  const modal = document.createElement('div');
  modal.className = 'modal';
  if (options.required) modal.dataset.required = 'true';
  render(
    html`<div
      class="modal-card panel ${options.wide ? 'wide' : ''}"
      role="dialog"
      aria-modal="true"
      aria-label=${title}
      tabindex="-1"
    >
      <div class="panel-head">
        ${options.seal ? html`<span class="panel-seal" aria-hidden="true">${options.seal}</span>` : nothing}
        <div class="panel-titles">
          <h2>${typeset(title)}${options.mark ?? nothing}</h2>
          ${options.subtitle ? html`<div class="panel-sub">${typeset(options.subtitle)}</div>` : nothing}
        </div>
        ${closeControl(options.required)}
      </div>
      <div class="modal-body" tabindex="-1"><i class="sheet-end"></i></div>
    </div>`,
    modal,
  );
  redrawModal(modal, body);
  heedNewPresses(modal);
  watchEnd(modal);
  pressOnce(modal);
  // A press beside the sheet does not take the keyboard from it.
  modal.addEventListener('mousedown', (event) => event.target === modal && event.preventDefault());
  chooseByNumber(modal);
  holdFocus(modal, options.onClosed);
  hearPage('sheet');
  return modal;
}

/** Where the keyboard rests: the arrow keys turn the sheet from there. */
const restOf = (modal: HTMLElement): HTMLElement | null =>
  modal.querySelector('.modal-body') ?? modal.querySelector('[tabindex]');

/**
 * Keeps the keyboard in the dialog while it lies on the page. Whoever came by keyboard finds the focus where
 * it was; after a tap the button is let go, or the next Enter meant for the scene would press it again.
 */
function holdFocus(modal: HTMLElement, onClosed?: () => void): void {
  document.querySelector('.shade')?.remove();
  const from = document.activeElement instanceof HTMLElement ? document.activeElement : null;
  const byKeyboard = from?.matches(':focus-visible') ?? false;
  const beneath = [...document.body.children].filter(
    (part): part is HTMLElement => part instanceof HTMLElement && !part.inert && !part.matches('[role="status"]'),
  );
  for (const part of beneath) part.inert = true;
  document.body.append(modal);
  shieldPress();
  (modal.querySelector<HTMLElement>('[autofocus]') ?? restOf(modal))?.focus({ preventScroll: true });
  closings.set(modal, () => {
    for (const part of beneath) part.inert = false;
    // A dialog that waited beneath hears the keys again, Escape among them.
    const next = byKeyboard && from?.isConnected ? from : beneath.findLast((part) => part.matches('.modal'));
    (next?.matches('.modal') ? restOf(next) : next)?.focus({ preventScroll: true });
    onClosed?.();
  });
}

interface Question {
  seal?: string;
  /** What it is about. */
  subtitle?: string;
  yes?: string;
  no?: string;
  /** The yes cannot be taken back. */
  danger?: boolean;
}

/** Asks over whatever is open. False when it is refused or the dialog ends in another way. */
export function askPlayer(
  question: string,
  { seal = '問', subtitle, yes = 'Yes', no = 'No', danger }: Question,
): Promise<boolean> {
  return new Promise((resolve) => {
    let answer = false;
    const [, title = question, rest = ''] = question.match(/^(.*?\?)\s*(.*)$/) ?? [];
    const modal = layModal(
      title,
      html`${rest ? html`<p class="event-prompt">${rest}</p>` : nothing}
        <div class="answers">
        <button class="ghost" data-answer="no" autofocus>${no}</button>
        <button class=${danger ? 'ghost danger' : 'primary'} data-answer="yes">${yes}</button>
      </div>`,
      { seal, ...(subtitle && { subtitle }), onClosed: () => resolve(answer) },
    );
    answerWith(modal, (given) => {
      answer = given;
    });
  });
}

/** What must not pass unread. It lies over whatever is open. */
export function tellPlayer(title: string, words: string, seal: string): void {
  const modal = layModal(
    title,
    html`<p class="event-prompt">${words}</p>
      <div class="answers"><button class="primary" data-answer="yes" autofocus>So be it</button></div>`,
    { seal },
  );
  answerWith(modal, () => {});
}

/** Asks for a line of writing. Null when the player thinks better of it. */
export function askText(
  question: string,
  { value, maxLength }: { value: string; maxLength: number },
): Promise<string | null> {
  return new Promise((resolve) => {
    let text: string | null = null;
    const modal = layModal(
      question,
      html`<form class="answers" data-answer-form>
        <input autofocus autocomplete="off" maxlength=${maxLength} .value=${value} aria-label=${question} />
        <button type="button" class="ghost" data-answer="no">Leave it</button>
        <button class="primary" data-answer="yes">Write it</button>
      </form>`,
      { seal: '筆', onClosed: () => resolve(text) },
    );
    const field = modal.querySelector('input')!;
    field.select();
    answerWith(modal, (given) => {
      text = given ? field.value.trim() : null;
    });
  });
}

function answerWith(modal: HTMLElement, keep: (given: boolean) => void): void {
  modal.classList.add('ask');
  const end = (given: boolean): void => {
    keep(given);
    removeModal(modal);
  };
  modal.addEventListener('submit', (event) => {
    event.preventDefault();
    end(true);
  });
  modal.addEventListener('click', (event) => {
    const button = (event.target as Element).closest<HTMLElement>('[data-answer], [data-close]');
    if (!button || (button.dataset.answer === 'yes' && modal.querySelector('form'))) return;
    end(button.dataset.answer === 'yes');
  });
  modal.addEventListener('keydown', (event) => {
    if (event.key === 'Escape') end(false);
  });
}
