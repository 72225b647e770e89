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
