/** Keys and buttons of a duel, bound to the player's hands. */
import type { CutLine } from '../../data/combat/cut-lines';
import type { DuelBout } from '../../rules/combat/duel-bout';
import { askForCut, emptyHands, type HeldHands, holdGuard, holdMove, pressKey, releaseKey } from './hands';

interface Controls {
  readonly hands: HeldHands;
  /** Shows on the buttons what is held and armed, and what is spent. */
  follow(bout: DuelBout): void;
  /** Lets go of everything. */
  release(): void;
}

interface Binding {
  signal: AbortSignal;
  /** Whether a button counts now. */
  mayPress(): boolean;
  /** A key for the sheets over the fight: true when used, false when it is nobody's, null when the hands may have it. */
  onKey(event: KeyboardEvent): boolean | null;
}

export function bindControls(layer: HTMLElement, { signal, mayPress, onKey }: Binding): Controls {
  const hands = emptyHands();
  const releases: (() => void)[] = [];
  const button = (selector: string) => layer.querySelector<HTMLButtonElement>(selector);

  /** Several fingers may hold one button; it is let go with the last of them. */
  const bind = (key: HTMLButtonElement | null, press: () => void, release?: () => void) => {
    if (!key) return;
    const pointers = new Set<number>();
    const letGo = () => {
      pointers.clear();
      key.classList.remove('pressed');
      release?.();
    };
    const lift = ({ pointerId }: PointerEvent) => {
      if (pointers.delete(pointerId) && pointers.size === 0) letGo();
    };
    key.addEventListener(
      'pointerdown',
      (event) => {
        if (event.button !== 0 || key.disabled || !mayPress()) return;
        event.preventDefault();
        key.setPointerCapture(event.pointerId);
        pointers.add(event.pointerId);
        key.classList.add('pressed');
        press();
      },
      { signal },
    );
    for (const end of ['pointerup', 'pointercancel', 'lostpointercapture'] as const) {
      key.addEventListener(end, lift, { signal });
    }
    releases.push(letGo);
  };

  const act = (name: string) => button(`[data-act="${name}"]`);
  const heavy = act('heavy')!;
  const leap = act('leap');
  const guards = [...layer.querySelectorAll<HTMLButtonElement>('.duel-key.guard')];
  bind(act('flee'), () => hands.deeds.push({ kind: 'flee' }));
  bind(act('yield'), () => hands.deeds.push({ kind: 'concede' }));
  bind(leap, () => hands.deeds.push({ kind: 'leap' }));
  bind(act('step'), () => hands.deeds.push({ kind: 'step', around: 0 }));
  bind(heavy, () => {
    hands.isArmed = !hands.isArmed;
  });
  bind(
    act('back'),
    () => holdMove(hands, 'retreat', true),
    () => holdMove(hands, 'retreat', false),
  );
  bind(
    act('close'),
    () => holdMove(hands, 'advance', true),
    () => holdMove(hands, 'advance', false),
  );
  for (const key of guards) {
    const line = key.dataset.line as CutLine;
    bind(
      key,
      () => holdGuard(hands, line, true),
      () => holdGuard(hands, line, false),
    );
  }
  for (const key of layer.querySelectorAll<HTMLButtonElement>('.duel-key.strike')) {
    bind(key, () => askForCut(hands, key.dataset.line as CutLine));
  }

  const showHands = () => {
    heavy.classList.toggle('armed', hands.isArmed);
    for (const key of guards) key.classList.toggle('held', key.dataset.line === hands.guard);
  };

  // A button that was pressed last must not be pressed again by the same key.
  const taken = new Set<string>();
  window.addEventListener(
    'keydown',
    (event) => {
      if (event.ctrlKey || event.metaKey || event.altKey) return;
      if (!(onKey(event) ?? pressKey(hands, event))) return;
      taken.add(event.code);
      event.preventDefault();
    },
    { signal },
  );
  window.addEventListener(
    'keyup',
    (event) => {
      releaseKey(hands, event);
      if (taken.delete(event.code)) event.preventDefault();
    },
    { signal },
  );
  layer.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });

  return {
    hands,
    follow({ events, player, leapUsed }) {
      if (events.some((event) => event.kind === 'windup' && event.by === player)) hands.isArmed = false;
      if (leap) leap.disabled = leapUsed;
      showHands();
    },
    release() {
      for (const letGo of releases) letGo();
      Object.assign(hands, emptyHands());
      showHands();
    },
  };
}
