import { HEROES } from './heroes';
import { GREY, type Person } from './person';

export const inOldAge = (one: Person): Person => ({ ...one, head: { ...one.head, hair: GREY, lined: true } });

export interface OldHero {
  family: 'hero' | 'hero-f';
  /** Among the bodies that a player can choose. */
  body: number;
  /** The old ones are counted on behind those: the old age of the first of six is the seventh. */
  number: number;
}

export const OLD_HEROES: OldHero[] = (['hero', 'hero-f'] as const).flatMap((family) =>
  HEROES[family].map((_, body) => ({ family, body, number: HEROES[family].length + body + 1 })),
);
