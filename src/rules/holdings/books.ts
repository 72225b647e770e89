/** The shelf of the house: whoever studies at home reads from it. */
import { BOOKS } from '../../data/people/training';
import { type GateResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { findBook } from '../people/training';
import { bookTraits } from '../people/trait-growth';
import type { GameState } from '../state';

type Reader = Pick<GameState, 'coin' | 'books' | 'person'>;

/** `lines` tell what a full shelf makes of the head. */
export function buyBook(state: Reader, id: string): GateResult & { lines?: string[] } {
  const book = findBook(id);
  if (!book) return refuse('No such book.');
  if (state.books.includes(id)) return refuse('You already own that.');
  const paid = spendCoin(state, book.price);
  if (!paid.ok) return paid;
  state.books.push(id);
  return { ok: true, lines: bookTraits(state, BOOKS.length) };
}
