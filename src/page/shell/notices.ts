/** Short words that pass by themselves. */
import { typeset } from '../kit/typeset';

const SHOWN_MS = 1600;
const LEAVING_MS = 200;
/** Long lines stay until they can be read. */
const READ_AT_ONCE = 40;
const MS_PER_LETTER_MORE = 40;

export function showToast(text: string): void {
  const toast = document.createElement('div');
  toast.className = 'toast';
  toast.textContent = typeset(text);
  noticePlace('toasts').append(toast);
  const shown = SHOWN_MS + Math.max(0, text.length - READ_AT_ONCE) * MS_PER_LETTER_MORE;
  setTimeout(() => toast.classList.add('toast-out'), shown - LEAVING_MS);
  setTimeout(() => toast.remove(), shown);
}

/** Where notices of one kind stand under each other. Both kinds share the top of the page and make room for each other. */
export function noticePlace(kind: 'toasts' | 'xp-toasts'): HTMLElement {
  const there = document.querySelector<HTMLElement>(`.${kind}`);
  if (there) return there;
  const notices = document.createElement('div');
  notices.className = 'notices';
  notices.setAttribute('role', 'status');
  notices.innerHTML = '<div class="xp-toasts"></div><div class="toasts"></div>';
  document.body.append(notices);
  return notices.querySelector<HTMLElement>(`.${kind}`)!;
}
