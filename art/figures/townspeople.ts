/*
 * Gathers the sheets of each person in PEOPLE, with the views listed for the family, and wraps
 * each drawing so that its colours are reduced when it is drawn.
 */
import type { Picture } from '../kit/picture';
import { fewColours } from './colours';
import { type Family, PEOPLE } from './people/index';
import { type Sheet, sheetsOf } from './sheets';

const RESIDENT: readonly Sheet[] = ['', '-back', '-sit', '-sit-back'];

/** Which views the game shows of each family; residents have them all but the saddle. */
const VIEWS_OF: Partial<Record<Family, readonly Sheet[]>> = {
  hero: ['', '-back', '-sit', '-mount'],
  'hero-f': ['', '-back', '-sit', '-mount'],
  'bandit-m': [''],
  'child-m': ['', '-back'],
  'child-f': ['', '-back'],
};

function people(): Picture[] {
  return Object.entries(PEOPLE).flatMap(([family, members]) =>
    members.flatMap((person, i) => {
      // The first member keeps the bare family name and later ones count from 2: hero, then hero2.
      const key = i ? `${family}${i + 1}` : family;
      return sheetsOf(key, person, VIEWS_OF[family as Family] ?? RESIDENT, i);
    }),
  );
}

export function pictures(): Picture[] {
  return people().map(({ path, draw }) => ({ path, draw: () => fewColours(draw()) }));
}
