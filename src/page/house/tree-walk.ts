/**
 * Moving about the drawn family tree: drag or scroll to pan, pinch or two buttons to change its size, arrows to walk
 * from person to person. The browser pans by itself under a finger; only the pinch is ours.
 */
import { ARROWS } from '../kit/page-keys';
import { prefersReducedMotion } from '../shell/page-mode';

const SIZES = ['quarter', 'half', 'full'];
/** The mouse may tremble this far, in pixels, and still choose somebody. */
const TREMOR = 5;
/** Fingers that came this much farther apart, or together, ask for the next size. */
const PINCH = 1.4;

const placeOf = ({ style }: HTMLElement) => ({
  x: Number(style.getPropertyValue('--x')),
  y: Number(style.getPropertyValue('--y')),
});

/** Marks somebody as chosen and brings them to the middle. */
type TurnToKin = (person: HTMLElement, behavior?: ScrollBehavior) => void;

/**
 * `tree` scrolls over the one element in it, which holds everybody as a `.kin`; `zooms` are buttons with
 * `data-zoom` 1 and -1. Whoever is pressed is told to `choose`. Ends with the signal.
 */
export function walkFamilyTree(
  tree: HTMLElement,
  zooms: readonly HTMLButtonElement[],
  choose: (person: HTMLElement) => void,
  signal: AbortSignal,
): TurnToKin {
  const ground = tree.firstElementChild!;
  const kin = () => [...tree.querySelectorAll<HTMLElement>('.kin')];
  const chosen = () => tree.querySelector<HTMLElement>('.kin[aria-current]');
  const kinAt = ({ target }: Event) => (target as Element).closest<HTMLElement>('.kin');
  const on = <K extends keyof HTMLElementEventMap>(type: K, act: (event: HTMLElementEventMap[K]) => void) =>
    tree.addEventListener(type, act, { signal, passive: false });

  /** The spot under `x`, `y` of the window stays where it is. */
  const resize = (by: number, x: number, y: number) => {
    const size = SIZES.indexOf(tree.dataset.size ?? '') + by;
    if (!SIZES[size]) return;
    const before = ground.getBoundingClientRect();
    const [across, down] = [(x - before.left) / before.width, (y - before.top) / before.height];
    tree.dataset.size = SIZES[size];
    const after = ground.getBoundingClientRect();
    tree.scrollBy(after.left + across * after.width - x, after.top + down * after.height - y);
    const pressed = zooms.find((button) => button === document.activeElement);
    for (const button of zooms) button.disabled = !SIZES[size + Number(button.dataset.zoom)];
    // A button that can do no more would drop the keyboard.
    if (pressed?.disabled) zooms.find(({ disabled }) => !disabled)?.focus({ preventScroll: true });
  };

  const seek: TurnToKin = (person, behavior = prefersReducedMotion() ? 'auto' : 'smooth') => {
    const [box, frame] = [person.getBoundingClientRect(), tree.getBoundingClientRect()];
    const left = box.left - frame.left - (frame.width - box.width) / 2;
    tree.scrollBy({ left, top: box.top - frame.top - (frame.height - box.height) / 2, behavior });
  };

  for (const button of zooms) {
    const zoom = () => {
      const [frame, person] = [tree.getBoundingClientRect(), chosen()?.getBoundingClientRect()];
      const isSeen =
        person &&
        person.left > frame.left &&
        person.right < frame.right &&
        person.top > frame.top &&
        person.bottom < frame.bottom;
      const at = isSeen ? person : frame;
      resize(Number(button.dataset.zoom), at.left + at.width / 2, at.top + at.height / 2);
    };
    button.addEventListener('click', zoom, { signal });
  }

  // The mouse takes hold of the paper; a press that did not move is a choice.
  let held: { x: number; y: number } | null = null;
  let isMoved = false;
  on('pointerdown', ({ pointerType, button, clientX: x, clientY: y }) => {
    isMoved = false;
    if (pointerType === 'mouse' && button === 0) held = { x, y };
  });
  const drag = ({ clientX: x, clientY: y }: PointerEvent) => {
    if (!held || (!isMoved && Math.hypot(held.x - x, held.y - y) < TREMOR)) return;
    isMoved = true;
    tree.classList.add('held');
    tree.scrollBy(held.x - x, held.y - y);
    held = { x, y };
  };
  const letGo = () => {
    held = null;
    tree.classList.remove('held');
  };
  addEventListener('pointermove', drag, { signal });
  addEventListener('pointerup', letGo, { signal });
  on('click', (event) => {
    const person = kinAt(event);
    if (person && !isMoved) choose(person);
  });
  on('wheel', (event) => {
    if (!event.ctrlKey) return;
    event.preventDefault();
    resize(event.deltaY < 0 ? 1 : -1, event.clientX, event.clientY);
  });

  let span = 0;
  const fingers = ({ touches: [a, b] }: TouchEvent) =>
    a && b && { x: (a.clientX + b.clientX) / 2, y: (a.clientY + b.clientY) / 2, span: spread(a, b) };
  const spread = (a: Touch, b: Touch) => Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY);
  on('touchstart', (event) => {
    const pinch = fingers(event);
    if (!pinch) return;
    event.preventDefault();
    span = pinch.span;
  });
  on('touchmove', (event) => {
    const pinch = fingers(event);
    if (!pinch) return;
    event.preventDefault();
    const by = pinch.span > span * PINCH ? 1 : pinch.span < span / PINCH ? -1 : 0;
    if (!by) return;
    span = pinch.span;
    resize(by, pinch.x, pinch.y);
  });

  // Up to a parent, down to a child, sideways to the neighbour.
  on('keydown', (event) => {
    const [walk, from] = [ARROWS[event.key], kinAt(event)];
    if (!walk || !from) return;
    event.preventDefault();
    const [dx, dy] = walk;
    const { x, y } = placeOf(from);
    const away = (person: HTMLElement) => Math.abs(placeOf(person).x - x);
    const [next] = kin()
      .filter((person) => placeOf(person).y === y + dy && (dy !== 0 || (placeOf(person).x - x) * dx > 0))
      .sort((a, b) => away(a) - away(b));
    if (!next) return;
    from.tabIndex = -1;
    next.tabIndex = 0;
    next.focus({ preventScroll: true });
    seek(next);
  });

  return (person, behavior) => {
    for (const one of kin()) {
      one.tabIndex = one === person ? 0 : -1;
      one.toggleAttribute('aria-current', one === person);
    }
    seek(person, behavior);
  };
}
