/** Short words that pass by themselves. */

const SHOWN_MS = 1600;
/** Long lines stay until they can be read. */
const READ_AT_ONCE = 40;
const MS_PER_LETTER_MORE = 40;

export function showToast(text: string): void {
  const toast = document.createElement('div');
  toast.className = 'toast';
  toast.textContent = text;
  noticePlace('toasts').append(toast);
  setTimeout(() => toast.remove(), SHOWN_MS + Math.max(0, text.length - READ_AT_ONCE) * MS_PER_LETTER_MORE);
}

/** Where notices of one kind stand under each other; made anew when the page was emptied. */
export function noticePlace(kind: 'toasts' | 'xp-toasts'): HTMLElement {
  let place = document.querySelector<HTMLElement>(`.${kind}`);
  if (!place) {
    place = document.createElement('div');
    place.className = kind;
    place.setAttribute('role', 'status');
    document.body.append(place);
  }
  return place;
}
