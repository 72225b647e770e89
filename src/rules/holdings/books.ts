/** The shelf of the house: whoever studies at home reads from it. */
import { BOOKS, type Book } from '../../data/people/training';
import { type GateResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { buyPriceFor } from '../people/techniques';
import { findBook } from '../people/training';
import { bookTraits } from '../people/trait-growth';
import type { GameState } from '../state';

type Reader = Pick<GameState, 'coin' | 'books' | 'person'>;

export const bookPrice = ({ person }: Pick<Reader, 'person'>, { price }: Book): number => buyPriceFor(person, price);

/** `lines` tell what a full shelf makes of the head. */
export function buyBook(state: Reader, id: string): GateResult & { lines?: string[] } {
  const book = findBook(id);
  if (!book) return refuse('No such book.');
  if (state.books.includes(id)) return refuse('You already own that.');
  const paid = spendCoin(state, bookPrice(state, book));
  if (!paid.ok) return paid;
  state.books.push(id);
  return { ok: true, lines: bookTraits(state, BOOKS.length) };
}
