/**
 * True for a key that belongs to a field or a button of the page and not to the scene under it: letters
 * typed into a name, Enter on a choice. Every scene asks this before it acts on a key.
 */
export function isPageKey(event: KeyboardEvent): boolean {
  const { target } = event;
  if (!(target instanceof Element)) return false;
  if (target.closest('input, textarea, select, [contenteditable]')) return true;
  return (event.key === 'Enter' || event.key === ' ') && target.closest('button, a, summary') !== null;
}

/** What a key is called that cannot be chosen, also where the keyboard writes other letters than ours. */
export const letterOf = ({ key, code }: KeyboardEvent): string =>
  /^[a-z]$/i.test(key) ? key.toLowerCase() : code.replace(/^Key/, '').toLowerCase();

/** The number of a choice that is made by key, also where the keyboard writes numbers with Shift; 0 for every other key. */
export function numberOf({ key, code, ctrlKey, metaKey, altKey }: KeyboardEvent): number {
  // These call another tab of the browser.
  if (ctrlKey || metaKey || altKey) return 0;
  return Number(/^\d$/.test(key) ? key : (/^Digit(\d)$/.exec(code)?.[1] ?? 0));
}

/** The next Space is meant for the scene, not for the button that was clicked last. */
export function leaveAfterClick(controls: HTMLElement): void {
  controls.addEventListener('click', ({ detail, target }) => {
    if (detail > 0) (target as Element).closest('button')?.blur();
  });
}

/** Between two presses of somebody who means each of them. */
const CALM_PRESS_MS = 600;

/** Enter and Space go on from the sheet itself; whoever still hammers a key from the play does not skip what is to be read. */
export function readOnWithKeys(sheet: HTMLElement, goOn: () => void): void {
  let last = performance.now();
  sheet.addEventListener('keydown', (event) => {
    const { key, target } = event;
    if (key !== 'Enter' && key !== ' ') return;
    const since = performance.now() - last;
    last = performance.now();
    if (target !== sheet || since <= CALM_PRESS_MS) return;
    // The place beneath is awake again before the key has passed: it would act there, too.
    event.stopPropagation();
    goOn();
  });
}

/** Which way each arrow key points. */
export const ARROWS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
