/** What the player does in a fight in the open: with keys, mouse or pen, the buttons over the field, and two thumbs. */
import { html, nothing, render } from 'lit-html';
import type { FieldInput } from '../../rules/combat/field-step';
import type { FieldBattle } from '../../rules/records/combat';
import type { Point } from '../../rules/records/world';
import { actionForKey, type HeldWays } from '../../rules/view/key-bindings';
import { releaseKeys } from '../../rules/world/travel';
import { bindHoldButton } from '../kit/hold-button';
import { icon } from '../kit/icons';
import { isPageKey, leaveAfterClick, letterOf } from '../kit/page-keys';
import { listenToPad } from '../kit/touch-pad';

type Order = FieldBattle['order'];

const ORDER_NAMES: Readonly<Record<Order, string>> = { advance: 'Advance', hold: 'Hold', follow: 'Follow' };
const WAYS = ['up', 'down', 'left', 'right'] as const;
const RIGHT_BUTTON = 2;
/** How each button of a mouse is told among those that are held. */
const HELD_AS = [1, 4, 2, 8, 16];

interface FieldCommands {
  /** Then whatever is pressed belongs to somebody else. */
  isPaused(): boolean;
  /** Null where nobody is to be commanded. */
  order: (() => void) | null;
  withdraw(): void;
}

interface FieldHands {
  /** What is held now, and what was tapped since this was asked last. `player` and `pointer` are places of the field. */
  read(player: Point, toField: (pointer: Point) => Point): FieldInput;
  /** Lets go of everything, and forgets the taps. */
  release(): void;
  showOrder(order: Order): void;
  /** Pixels of the page above the lower edge of the canvas that an upright phone gives to the thumbs. */
  roomTaken(): number;
  stop(): void;
}

export function takeUpArms(canvas: HTMLCanvasElement, order: Order, commands: FieldCommands): FieldHands {
  const stage = canvas.parentElement!;
  const field = canvas.closest('.field-skirmish') ?? canvas.closest('.game') ?? stage;
  const pad = field.querySelector<HTMLElement>('.touch');
  const leaving = new AbortController();
  const { signal } = leaving;

  const held: HeldWays = { up: false, down: false, left: false, right: false };
  const strike = { key: false, pointer: false, button: false, tapped: false };
  const guard = { key: false, pointer: false, button: false };
  let dodges = false;
  /** On the canvas, in pixels of the page. Gone when the keyboard leads the blade: then it turns to the foe. */
  let pointer: Point | null = null;

  const release = () => {
    releaseKeys(held);
    Object.assign(strike, { key: false, pointer: false, button: false, tapped: false });
    Object.assign(guard, { key: false, pointer: false, button: false });
    dodges = false;
  };

  const controls = document.createElement('div');
  controls.className = 'field-controls';
  const askDodge = () => {
    dodges ||= !commands.isPaused();
  };
  const showOrder = (given: Order) => {
    render(
      html`<button data-act="block">Guard<kbd>K</kbd></button>
        <button data-act="dodge" @click=${askDodge}>Dodge<kbd>Space</kbd></button>
        ${
          commands.order
            ? html`<button data-act="order" title="F" @click=${commands.order}>
                ${ORDER_NAMES[given]}<small>Troop orders</small>
              </button>`
            : nothing
        }
        <button data-act="retreat" @click=${commands.withdraw}>Withdraw</button>`,
      controls,
    );
  };
  showOrder(order);
  stage.classList.add('field-stage');
  stage.append(controls);
  leaveAfterClick(controls);
  const letGo = [
    bindHoldButton(controls.querySelector('[data-act="block"]')!, (isHeld) => {
      guard.button = isHeld && !commands.isPaused();
    }),
  ];

  const guide = document.createElement('p');
  guide.className = 'field-input-guide';
  guide.textContent = 'Hold the arrows to move\u00a0· Hold Strike to attack';
  if (pad) {
    pad.before(guide);
    pad.classList.add('field-pad');
    for (const way of WAYS) pad.querySelector(`[data-pad="${way}"]`)?.setAttribute('aria-label', `Move ${way}`);
    listenToPad(held, commands.isPaused, signal, pad.querySelector<HTMLElement>('.pad'));
    const action = pad.querySelector<HTMLElement>('[data-pad="action"]');
    if (action) letGo.push(nameStrike(action));
  }

  function nameStrike(action: HTMLElement): () => void {
    action.replaceChildren();
    render(html`${icon('arms')}<span>Strike</span>`, action);
    action.classList.remove('is-idle');
    action.setAttribute('aria-label', 'Hold to strike');
    action.addEventListener('click', ({ detail }) => detail === 0 && tapStrike(), { signal });
    return bindHoldButton(action, (isHeld) => {
      if (isHeld) tapStrike();
      strike.button = isHeld && !commands.isPaused();
    });
  }

  const tapStrike = () => {
    strike.tapped ||= !commands.isPaused();
  };

  const onKey = (event: KeyboardEvent, pressed: boolean) => {
    const letter = letterOf(event);
    const way = actionForKey(event.key);
    const mayPress = pressed && !commands.isPaused() && !isPageKey(event) && !event.ctrlKey && !event.metaKey;
    if (pressed && !mayPress) return;
    if (way) held[way] = pressed;
    else if (letter === 'j' || letter === 'e') {
      strike.key = pressed;
      if (pressed && !event.repeat) tapStrike();
      if (pressed) pointer = null;
    } else if (letter === 'k') {
      guard.key = pressed;
      // A mouse that is moved after that leads it again.
      if (pressed && !event.repeat) pointer = null;
    } else if (event.key === ' ') dodges ||= pressed && !event.repeat;
    else if (letter === 'f' && pressed && !event.repeat) commands.order?.();
    else return;
    if (pressed) event.preventDefault();
  };
  window.addEventListener('keydown', (event) => onKey(event, true), { signal });
  window.addEventListener('keyup', (event) => onKey(event, false), { signal });
  window.addEventListener('blur', release, { signal });

  const point = ({ pointerType, button, buttons, offsetX, offsetY }: PointerEvent) => {
    if (pointerType === 'touch') return;
    pointer = { x: offsetX, y: offsetY };
    if (button < 0) return;
    // Whoever lets go of one button lets go of both.
    if (!(buttons & HELD_AS[button]!)) strike.pointer = guard.pointer = false;
    else if (commands.isPaused()) return;
    else if (button === RIGHT_BUTTON) guard.pointer = true;
    else {
      strike.pointer = true;
      tapStrike();
    }
  };
  canvas.addEventListener('pointerdown', point, { signal });
  // A second button that is pressed or let go beside the first is told as a movement.
  canvas.addEventListener('pointermove', point, { signal });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    window.addEventListener(
      end,
      ({ pointerType }) => {
        if (pointerType !== 'touch') strike.pointer = guard.pointer = false;
      },
      { signal },
    );
  }
  canvas.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });

  return {
    read(player, toField) {
      const at = pointer && toField(pointer);
      const input: FieldInput = {
        x: Number(held.right) - Number(held.left),
        y: Number(held.down) - Number(held.up),
        attack: strike.tapped || strike.key || strike.pointer || strike.button,
        block: guard.key || guard.pointer || guard.button,
        dodge: dodges,
        ...(at && { aim: Math.atan2(at.y - player.y, at.x - player.x) }),
      };
      strike.tapped = false;
      dodges = false;
      return input;
    },
    release,
    showOrder,
    roomTaken() {
      const land = canvas.getBoundingClientRect();
      const thumbs = pad?.getBoundingClientRect();
      return thumbs?.height && land.height > land.width ? Math.max(0, land.bottom - thumbs.top) : 0;
    },
    stop() {
      leaving.abort();
      for (const end of letGo) end();
      release();
      controls.remove();
      guide.remove();
      pad?.classList.remove('field-pad');
      stage.classList.remove('field-stage');
    },
  };
}
