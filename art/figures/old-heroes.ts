/** The player's bodies when their hair has gone grey. A series of its own: nobody else is drawn anew for them. */
import type { Picture } from '../kit/picture';
import { fewColours } from './colours';
import { playing } from './moments';
import { HEROES } from './people/heroes';
import { inOldAge, OLD_HEROES } from './people/old-age';
import { sheetsOf } from './sheets';
import { talker } from './talkers';

export function pictures(): Picture[] {
  return OLD_HEROES.flatMap(({ family, body, number }) => {
    const person = inOldAge(HEROES[family][body]!);
    const key = `${family}${number}`;
    const sheets = sheetsOf(key, person, ['', '-back', '-sit', '-mount'], body);
    return [
      ...sheets.map(({ path, draw }) => ({ path, draw: () => fewColours(draw()) })),
      ...playing(key, person),
      talker(key, person),
    ];
  });
}
