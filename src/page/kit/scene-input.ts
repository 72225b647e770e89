/** Keys, the touch pad, the action button and taps on the map. */
import { actionForKey, type HeldWays, isInteractKey } from '../../rules/view/key-bindings';
import { releaseKeys } from '../../rules/world/travel';
import { isPageKey } from './page-keys';
import { listenToPad } from './touch-pad';

/** On the action button where it says no more than that. */
export const NO_DEED = 'Use';

export interface MapInput {
  /** Writes on the action button what it does here, and for whoever cannot see it, where. It rests while nothing is in reach. */
  nameAction(text: string, label: string, isIdle?: boolean): void;
  release(): void;
}

interface MapCommands {
  isLocked(): boolean;
  act(): void;
  /** A tap at a place of the canvas, as shares of its width and height. */
  tap(u: number, v: number): void;
}

export function listenToPlayer(canvas: HTMLCanvasElement, held: HeldWays, commands: MapCommands): MapInput {
  const leaving = new AbortController();
  const { signal } = leaving;

  const onKey = (event: KeyboardEvent, pressed: boolean) => {
    const way = actionForKey(event.key);
    if (way && !pressed) held[way] = false;
    // Whoever writes or answers a question needs the keys.
    if (commands.isLocked() || isPageKey(event) || event.ctrlKey || event.metaKey || event.altKey) return;
    if (way) {
      held[way] = pressed;
      event.preventDefault();
    } else if (pressed && !event.repeat && isInteractKey(event.key)) {
      event.preventDefault();
      commands.act();
    }
  };
  window.addEventListener('keydown', (event) => onKey(event, true), { signal });
  window.addEventListener('keyup', (event) => onKey(event, false), { signal });
  window.addEventListener('blur', () => releaseKeys(held), { signal });
  document.addEventListener('visibilitychange', () => releaseKeys(held), { signal });

  listenToPad(held, commands.isLocked, signal);

  const actionButton = document.querySelector<HTMLElement>('[data-pad="action"]');
  actionButton?.addEventListener(
    'click',
    (event) => {
      event.preventDefault();
      commands.act();
    },
    { signal },
  );
  canvas.addEventListener(
    'pointerdown',
    (event) => {
      const box = canvas.getBoundingClientRect();
      if (box.width === 0 || box.height === 0) return;
      commands.tap((event.clientX - box.left) / box.width, (event.clientY - box.top) / box.height);
    },
    { signal },
  );

  let written = '';
  return {
    nameAction(text, label, isIdle = text === NO_DEED) {
      const words = `${label} ${isIdle}`;
      if (!actionButton || written === words) return;
      written = words;
      actionButton.textContent = text;
      actionButton.classList.toggle('is-idle', isIdle);
      actionButton.setAttribute('aria-label', label);
    },
    release: () => leaving.abort(),
  };
}
