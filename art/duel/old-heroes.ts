/** The player's bodies when their hair has gone grey, with the same steel. */
import { fewColours } from '../figures/colours';
import { inOldAge, OLD_HEROES } from '../figures/people/old-age';
import type { Picture } from '../kit/picture';
import { dead, kneel, standing } from './draw';
import { FIGHTERS, type Fighter } from './models';
import { STANDING } from './stances';

/**
 * The number 1 is left out, and the ending of the family comes after the number: 1 of 'hero' gives
 * `hero`, 2 of 'hero-f' gives `hero2-f`.
 */
const modelOf = (family: 'hero' | 'hero-f', number: number): string =>
  `hero${number > 1 ? number : ''}${family === 'hero-f' ? '-f' : ''}`;

export const OLD_FIGHTERS = new Map<string, Fighter>(
  OLD_HEROES.map(({ family, body, number }) => {
    // `body` counts from 0 and the models from 1, hence the added one: body 0 of 'hero' fetches
    // `hero`. FIGHTERS must hold a model for each body in OLD_HEROES, or loading this module
    // throws at `fighter.person`.
    const fighter = FIGHTERS.get(modelOf(family, body + 1))!;
    return [modelOf(family, number), { ...fighter, person: inOldAge(fighter.person) }];
  }),
);

export function pictures(): Picture[] {
  const picture = (name: string, draw: Picture['draw']): Picture => ({
    path: `duel/${name}.png`,
    draw: () => fewColours(draw()),
  });
  return [...OLD_FIGHTERS].flatMap(([model, fighter]) => [
    ...STANDING.map((pose) => picture(`${model}-${pose}`, () => standing(fighter, pose))),
    picture(`${model}-kneel`, () => kneel(fighter)),
    picture(`${model}-dead`, () => dead(fighter)),
  ]);
}
