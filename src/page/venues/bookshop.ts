/** The bookshop stocks the shelf of the house. */
import { html, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { BOOKS, type Book } from '../../data/people/training';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { buyBook } from '../../rules/holdings/books';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { purseLine, settled, shopRow } from './rows';
import { trainButtons } from './training';
import { openVenue } from './venue';

export function openBookshop(): void {
  openVenue('bookshop', {
    title: 'The Bookshop',
    subtitle: 'Study under the scholar; stock the shelf',
    seal: '書',
    // Lessons and books share one `show`, so either kind of deal can have the purse line and all
    // the rows drawn again.
    body: (state, show) => html`<p class="hint">Ink, paper, and borrowed wisdom. ${purseLine(state)}</p>
      <h3 class="shop-group">Study with the scholar</h3>
      <p class="hint">The old scholar takes pupils — letters and the ordering of armies, a week at a time.</p>
      ${trainButtons(state, ['learning', 'strategy'], show)}
      <h3 class="shop-group">Books for the house shelf</h3>
      ${BOOKS.map((book) => bookRow(state, book, show))}`,
  });
}

function bookRow(state: GameState, book: Book, show: Redraw): TemplateResult {
  const { id, name, stat, price, blurb } = book;
  // Shared by both forms of the row, so a book keeps its name and description once it is owned and
  // only the action changes.
  const about = { ware: id, name, mods: `Speeds ${STAT_LABELS[stat]} study`, desc: blurb };
  // An owned book returns early with neither price nor button, so this row offers no second copy.
  if (state.books.includes(id)) return shopRow({ ...about, action: settled('Owned'), owned: true });
  // One value does two jobs: a reason is shown in the row and disables the button, while `null`
  // means that the purse is long enough.
  const why = purseShortReason(state, price);
  const buy = (): void => {
    const bought = buyBook(state, id);
    // A refusal leaves the journal and the page as they were.
    if (!bought.ok) return;
    // Buying may bring lines of its own. They follow the purchase in the journal, and the empty
    // list stands in when there are none.
    conclude({ journal: [`Bought ${name} at the bookshop.`, ...(bought.lines ?? [])] });
    show();
  };
  return shopRow({
    ...about,
    why,
    action: html`<button class="buy" data-buybook=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(price)}</button>`,
  });
}
