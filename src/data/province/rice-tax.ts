/** What was seen when the rice tax of the player's domain was gathered. */
import type { Wording } from '../../rules/records/events';

export const RICE_TAX_DAYS: readonly Wording[] = [
  'The clerk has counted it twice, once with his mouth open.',
  'One headman paid in the smallest coin there is, and stayed to see it counted.',
  'In the last sack there was a hen. She has been sent home with a receipt.',
  'Three people asked what it is spent on. The collector has written the question down.',
  'A cart went into the ford, and a whole village came to pull it out, tax and all.',
  'An old man brought his share himself, in his hat.',
  'There was a poem on the back of one tally. The sum was right, and the poem was better.',
  'Two brothers each paid the whole, so as to be first. One of them is still owed it, and neither will say which.',
  'A child has asked whether the rice comes back. Nobody in the yard looked up.',
  { when: 'spring', text: 'Half of it smells of last year’s mice.' },
  { when: 'summer', text: 'The collectors went by night, because of the heat, and were barked at in every lane.' },
  { when: 'autumn', text: 'It is new rice, and the storehouse smells of straw as far as the gate.' },
  { when: 'autumn', text: 'For once the measures were heaped without anybody leaning on them.' },
  { when: 'winter', text: 'It came on sledges, and the accounts are wet.' },
];
