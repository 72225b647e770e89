import { afterEach, expect, it, vi } from 'vitest';
import { bindHoldButton } from './hold-button';

afterEach(() => vi.unstubAllGlobals());

/** What a page element needs to be held. */
function button() {
  const classes = new Set<string>();
  return Object.assign(new EventTarget(), {
    classList: { toggle: (name: string, on: boolean) => (on ? classes.add(name) : classes.delete(name)) },
    setAttribute: vi.fn(),
    setPointerCapture: vi.fn(),
    classes,
  });
}

it('is held until the last finger lifts, the window is left or it goes out of use', () => {
  const page = new EventTarget();
  // Must come before the binding, which adds its blur listener to `window` at once.
  vi.stubGlobal('window', page);
  const held = button();
  const told: boolean[] = [];
  const unbind = bindHoldButton(held as unknown as HTMLElement, (is) => told.push(is));
  const send = (type: string, pointerId: number, more = {}) =>
    held.dispatchEvent(Object.assign(new Event(type, { cancelable: true }), { pointerId, ...more }));

  send('pointerdown', 1, { pointerType: 'mouse', button: 2 });
  expect(told).toEqual([]);
  send('pointerdown', 1, { pointerType: 'touch', button: 0 });
  send('pointerdown', 2, { pointerType: 'touch', button: 0 });
  send('pointerup', 1);
  // Finger 1 is already gone, so this tells nothing: the three answers are two presses and one
  // lift with finger 2 still down.
  send('lostpointercapture', 1);
  expect(told.splice(0)).toEqual([true, true, true]);
  expect(held.classes).toContain('is-held');
  send('pointercancel', 2);
  expect(told.splice(0)).toEqual([false]);

  send('pointerdown', 3, { pointerType: 'pen', button: 0 });
  page.dispatchEvent(new Event('blur'));
  expect(told.splice(0)).toEqual([true, false]);
  send('pointerdown', 4, { pointerType: 'mouse', button: 0 });
  unbind();
  send('pointerdown', 5, { pointerType: 'mouse', button: 0 });
  // The false comes from unbinding; the press after it goes unheard.
  expect(told).toEqual([true, false]);
  expect(held.classes).not.toContain('is-held');
});
