/** How the ruler of a domain hears what has befallen one of the towns. */
import type { Wording } from '../../rules/records/events';
import type { TownPlight } from '../../rules/records/province';

interface TownTidings {
  readonly title: string;
  /** When the head is there himself. */
  readonly seen: readonly Wording[];
  /** From somebody who has come from {town} for it. */
  readonly words: readonly Wording[];
}

export const TOWN_TIDINGS: Readonly<Record<TownPlight, TownTidings>> = {
  flood: {
    title: 'Water in {town}',
    seen: [
      'The river is in this lane, and then in the next. The headman wades up to you with a carp in his sleeve, and asks what you want saved first.',
      'You wake because it is quiet: the water has reached the frogs. By noon {town} keeps house on its roofs, and calls across to you.',
    ],
    words: [
      'A man from {town} stands before you, wet to the chest and quite calm. The river is in the rice store. He has brought you a carp that was in there, too.',
      'The river has moved into {town}. They have tied the boats to the bell tower, and the headman writes to you from a roof, with charcoal.',
      'In {town} the water came at night and was polite as far as the second step. Fields and sacks are under it. They ask what you want saved first.',
    ],
  },
  fire: {
    title: 'Fire in {town}',
    seen: [
      'The bell rings as it never does. By morning the workshops are a black row, and half of {town} stands before you with buckets in its hands.',
      'You have carried water all night, next to a man who called you by your given name. Now he has seen your crest, and cannot get up from his knees.',
    ],
    words: [
      'You smell the messenger before you hear him. In {town} the workshops have burned, and the store beside them. Everybody has been counted, and everybody was there; the cat came back at noon.',
      'A lamp fell over in {town}, next to the oil. The row is gone as far as the well. They have saved the ledgers, and forgotten the chest.',
      'There is a black line through {town}, with people standing on both sides of it, holding buckets. A boy has run all the way to tell you, and has to be told to sit down.',
    ],
  },
  'poor-harvest': {
    title: 'A thin season in {town}',
    seen: [
      'The headman comes across the yard, and speaks of his knee for some time. Then he says it: there will be little.',
      'You walk through the fields of {town}, and nobody comes out to explain them. One can see quite far between the stalks.',
    ],
    words: [
      'The headman of {town} has come to speak of the fields, and speaks of his knee for some time. Then he says it: there will be little.',
      'In {town} they have changed the big baskets for small ones, so that they look full. The headman tells you this himself, since you would have seen it.',
      '{town} sends you a sack, as it does every season. One can see the string where it used to be tied.',
      {
        when: 'autumn',
        text: 'The headman of {town} lays three ears of rice before you. They ought to bend, and they stand up straight. He says that it is all like that.',
      },
    ],
  },
  'harvest-boon': {
    title: 'Full stores in {town}',
    seen: [
      'They have run out of sacks here, and are using trousers. Somebody asks whether you could spare a pair.',
      'The stores of {town} are full, and what is left over stands in your yard, in tubs. The hens have stopped walking.',
    ],
    words: [
      '{town} has sent you one pumpkin, on a cart. There was no room on the cart for anything else.',
      'They have run out of sacks in {town}, and are using trousers. The headman asks you to come and see it, but not today; today he has none on.',
      'The mice of {town} sleep on their backs, the headman writes. The stores are full to the roof, and he has had the roof looked at.',
    ],
  },
  famine: {
    title: 'Hunger in {town}',
    seen: [
      'In the morning they sit at your gate, quite quiet, each with an empty bowl. The store of {town} has been swept, and the sweepings have been eaten.',
      'Somebody has peeled the bark off the plum trees in {town}, neatly, as far up as an arm can reach. There is nothing else left to buy, and nobody to sell it.',
    ],
    words: [
      'They carried two people out of {town} this morning, and nobody had the strength to ring the bell. The store is empty. Rice can be bought from a neighbour, if somebody pays for it.',
      'A girl has walked here from {town} by night. She bows, and says that they have eaten the seed. Then she asks whether there is gruel, and for how many.',
    ],
  },
};
