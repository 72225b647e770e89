/** Signs that the gods have taken notice. */
import { OMEN_EVENT_TEXTS as TEXTS } from '../../../data/events/omen-texts';
import { addPiety, grantBoon, pietyTier } from '../../people/pursuits';
import type { GameEvent } from '../../records/events';
import { applyChanges } from './choices';

/**
 * No choice here rolls a check: each has a single done outcome. The dream and the crane wait for
 * enough piety, while the crow can come to anyone.
 */
export const OMEN_EVENTS: readonly GameEvent[] = [
  {
    id: 'omen-auspicious-dream',
    title: 'An Auspicious Dream',
    texts: TEXTS['omen-auspicious-dream'],
    // Piety of exactly 15 is enough.
    eligible: ({ piety }) => piety >= 15,
    weight: 1,
    choices: [
      {
        id: 'heed-dream',
        label: 'Carry the dream into the season',
        detail: 'A favorable wind at your back for a while.',
        consequences: {
          done: ({ state }) => {
            // The last two arguments are the roll modifier and its length in days. The story below
            // repeats both by hand, so they must be changed together.
            grantBoon(state, 'dream-favor', "The dream's favor", 4, 20);
            return { story: '(+4 to your rolls, 20 days).' };
          },
        },
      },
      { id: 'dismiss-dream', label: 'Dreams are dreams', consequences: { done: {} } },
    ],
  },
  {
    id: 'omen-crow-at-gate',
    title: 'A Crow at the Gate',
    texts: TEXTS['omen-crow-at-gate'],
    weight: 1,
    choices: [
      {
        id: 'crow-offering',
        label: 'Set out an offering',
        detail: '10 mon of rice and a bow to whatever sent it.',
        price: 10,
        unavailableReason: 'You cannot spare even the rice.',
        consequences: {
          // The outcome takes the 10 mon itself, matching the price above. addPiety both raises
          // piety and returns the figure shown as the new total.
          done: ({ state }) => {
            state.coin -= 10;
            return { effects: `Mon −10, Piety +1 (now ${addPiety(state, 1)}).` };
          },
        },
      },
      {
        id: 'crow-ignore',
        label: 'It is a bird',
        detail: 'Unease follows the unheeded warning.',
        consequences: {
          done: ({ state }) => {
            // A burden uses the same mechanism as a blessing, only with a negative modifier.
            grantBoon(state, 'crow-shadow', "The crow's shadow", -2, 10);
            return { story: '(-2 to your rolls, 10 days).' };
          },
        },
      },
    ],
  },
  {
    id: 'omen-white-crane',
    title: 'A White Crane on the Water',
    texts: TEXTS['omen-white-crane'],
    // A much higher bar than the dream's 15, in keeping with a choice that has no drawback.
    eligible: ({ piety }) => piety >= 40,
    weight: 1,
    choices: [
      {
        id: 'crane-bow',
        label: 'Bow to it',
        detail: 'The devout are seen. A blessing rides with you.',
        consequences: {
          done: ({ state }) => {
            grantBoon(state, 'crane-blessing', "The crane's regard", 4, 15);
            // The piety rank is read at the moment of bowing, and bowing adds honor but no piety.
            // The effects text also reports the boon granted just above, so its 4 and 15 must
            // match that call.
            return {
              story: `You walk on lighter — ${pietyTier(state.piety)} as you are, the kami keep accounts.`,
              effects: applyChanges(state, { honor: 1, told: 'Honor +1, +4 to your rolls for 15 days.' }),
            };
          },
        },
      },
    ],
  },
];
