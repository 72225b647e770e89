/** A button that works for as long as it is held: by one finger or several, a mouse or a pen. */

/**
 * `onChange` is told after every press and every lift whether anybody still holds it. The returned function lets go and
 * takes the button out of use; then it has been told false.
 */
export function bindHoldButton(button: HTMLElement, onChange: (held: boolean) => void): () => void {
  const holding = new Set<number>();
  const using = new AbortController();
  const { signal } = using;

  const tell = () => {
    const held = holding.size > 0;
    button.classList.toggle('is-held', held);
    button.setAttribute('aria-pressed', String(held));
    onChange(held);
  };
  const letGo = () => {
    holding.clear();
    tell();
  };

  button.addEventListener(
    'pointerdown',
    (event) => {
      if (event.pointerType === 'mouse' && event.button !== 0) return;
      event.preventDefault();
      holding.add(event.pointerId);
      button.setPointerCapture(event.pointerId);
      tell();
    },
    { signal },
  );
  for (const end of ['pointerup', 'pointercancel', 'lostpointercapture'] as const) {
    button.addEventListener(end, ({ pointerId }) => holding.delete(pointerId) && tell(), { signal });
  }
  window.addEventListener('blur', letGo, { signal });
  return () => {
    using.abort();
    letGo();
  };
}
