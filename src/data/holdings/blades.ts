/** Four blades with a name of their own: won or forged, never bought. Their price is what a sale is reckoned from. */
import { SMITH_NAME } from '../undertakings/undertaking-texts';
import type { Item } from './items';

/**
 * These stand apart from ITEMS, so a search by id through ITEMS alone does not find them; the
 * 'blade-' prefix keeps the ids from colliding with the ones there. All four set questOnly, which
 * marks them as not for shops although they carry a price: at the half that a sale brings,
 * Kumokiri's 5000 comes to 2500 mon. Kenjutsu rises with the price, from 12 at 2400 to 18 at 5000,
 * and a new blade should keep its place in that row. SMITH_NAME is put into Kumokiri's texts once,
 * when the module loads, so they hold finished strings and need no replacing later.
 */
export const UNIQUE_BLADES: readonly Item[] = [
  {
    id: 'blade-oborozuki',
    name: 'Oborozuki',
    slot: 'weapon',
    price: 2400,
    statMods: { kenjutsu: 12 },
    description: "The Hazed Moon — a duelist's blade, passed hand to hand by right of the circle.",
    questOnly: true,
    reachBonus: 6,
    history:
      'In the circle it is staked blade against blade, and nobody has come by it in any other way. Each owner ties one ' +
      'knot in the scabbard cord before the next challenge. The cord is nearly all knots.',
  },
  {
    id: 'blade-shirasagi',
    name: 'Shirasagi',
    slot: 'weapon',
    price: 3000,
    statMods: { kenjutsu: 14 },
    description: 'The White Heron — a grand-tournament prize, polished like still water.',
    questOnly: true,
    reachBonus: 8,
    history:
      'The White Heron is awarded, never sold; an abbot who offered a rice field for it was shown the way to the lists. ' +
      'It is polished by lamplight on the night before the last bout, and the polisher is not told who will fight.',
  },
  {
    id: 'blade-yamakaze',
    name: 'Yamakaze',
    slot: 'weapon',
    price: 2600,
    statMods: { kenjutsu: 13 },
    description: 'The Mountain Wind — a tournament prize with a storm-grain temper line.',
    questOnly: true,
    reachBonus: 6,
    history:
      'It is given in the years when the Heron rests. The smith quenched it in a storm with half his roof gone, and said ' +
      'ever after that the weather had made the grain and he had only held the tongs.',
  },
  {
    id: 'blade-kumokiri',
    name: 'Kumokiri',
    slot: 'weapon',
    price: 5000,
    statMods: { kenjutsu: 18 },
    description: `The Cloud-Cutter — the last masterpiece of the hermit smith ${SMITH_NAME}. After this, he says, only hoes.`,
    questOnly: true,
    reachBonus: 10,
    history:
      `Your house carried the steel to ${SMITH_NAME}, and he worked it behind a closed door. There is one Cloud-Cutter ` +
      'and no signature on the tang: anyone who needed to read it, he said, was holding the wrong sword.',
  },
];
