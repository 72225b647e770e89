/*
 * Compares plain texts with their printed form: quotes curl, an article within a sentence turns
 * small, sums get unbreakable spaces, and a hyphen before a number becomes a minus.
 */
import { expect, it } from 'vitest';
import { typeset } from './typeset';

it.each([
  [`"Who let the dog in?" he asks. "No master."`, '“Who let the dog in?” he asks. “No master.”'],
  [`You rhyme 'blossom' with the monk's 'blossom'`, 'You rhyme ‘blossom’ with the monk’s ‘blossom’'],
  ['The Sato Domain takes the land of The Imperial Court.', 'The Sato Domain takes the land of the Imperial Court.'],
  ['pays 1 両 60 文 now', 'pays 1\u00a0両 60\u00a0文 now'],
  ['d100 4 · total -17', 'd100 4 · total −17'],
])('%s', (plain, printed) => {
  expect(typeset(plain)).toBe(printed);
});
