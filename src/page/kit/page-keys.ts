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

/** The next Space is meant for the scene, not for the button that was clicked last. */
export function leaveAfterClick(controls: HTMLElement): void {
  controls.addEventListener('click', ({ detail, target }) => {
    if (detail > 0) (target as Element).closest('button')?.blur();
  });
}

/** Which way each arrow key points. */
export const ARROWS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
