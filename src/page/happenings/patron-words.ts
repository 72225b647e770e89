/** What the patrons have to say is heard all at once. */
import { html } from 'lit-html';
import { pending } from '../shell/matters';
import { openModal } from '../shell/modals';

/**
 * Shows every waiting patron notice in one dialog and reports whether there was anything to show.
 * The queue is replaced before the dialog opens, so no notice is told twice, while the local
 * reference keeps the texts for drawing.
 */
export function showPatronNotices(): boolean {
  const notices = pending.patronNotices;
  if (notices.length === 0) return false;
  pending.patronNotices = [];
  openModal(
    'Word from Your Patron',
    html`${notices.map((notice) => html`<p class="event-prompt">${notice}</p>`)}
      <div class="event-choices">
        <button class="event-choice" data-close><span class="choice-label">So be it</span></button>
      </div>`,
    { seal: '命', subtitle: 'Rank and duty are the lord’s to bestow', blockMovement: true },
  );
  return true;
}
