/** Small things bought over a counter: gifts carried to people, and food eaten on the spot. */

export interface GiftGood {
  /**
   * Gifts begin with 'gift-' and foods with 'eat-', so an id from one list cannot be taken for one
   * from the other.
   */
  id: string;
  name: string;
  /** Mon. */
  price: number;
  /** What people's likes and dislikes are held against. */
  tag: string;
  blurb: string;
}

/**
 * The tag is not always the word in the id: 'gift-sweets' is tagged 'kindness' and 'gift-incense'
 * is tagged 'offerings'. Compare tastes with the tag, therefore, never with the id or the name. No
 * two gifts share a tag, so a liking for one tag points to exactly one of these goods.
 */
export const GIFT_GOODS: readonly GiftGood[] = [
  {
    id: 'gift-sake',
    name: 'Cask of Sake',
    price: 180,
    tag: 'sake',
    blurb: 'Clear rice wine from a well-thought-of brewery.',
  },
  { id: 'gift-tea', name: 'Fine Tea', price: 120, tag: 'tea', blurb: 'Uji leaves, wrapped in paper and string.' },
  {
    id: 'gift-silk',
    name: 'Bolt of Silk',
    price: 600,
    tag: 'silk',
    blurb: 'A shimmering length that catches every eye.',
  },
  {
    id: 'gift-poems',
    name: 'Poem Slips',
    price: 90,
    tag: 'poetry',
    blurb: 'Fine tanzaku paper for verses worth keeping.',
  },
  {
    id: 'gift-incense',
    name: 'Temple Incense',
    price: 200,
    tag: 'offerings',
    blurb: 'Sandalwood coils for the family altar.',
  },
  {
    id: 'gift-sweets',
    name: 'Sugared Sweets',
    price: 60,
    tag: 'kindness',
    blurb: 'Wagashi in a lacquered box, almost too pretty to eat.',
  },
];

/**
 * Food has no tag, because it is eaten by the buyer and no one's taste is asked; its whole effect
 * is the heal number.
 */
export interface FoodGood {
  id: string;
  name: string;
  /** Mon. */
  price: number;
  /** Health it restores. */
  heal: number;
  /**
   * Wording only. It speaks of little or proper healing without giving the figure, so look it over
   * when heal changes.
   */
  blurb: string;
}

/**
 * The tonic costs more for each point but restores more at once: 150 mon for 25 is 6 mon a point,
 * while rice balls at 30 mon for 8 come to 3.75. Three helpings of rice balls give 24 for 90 mon.
 * A change to one price or heal value shifts this balance.
 */
export const FOOD_GOODS: readonly FoodGood[] = [
  {
    id: 'eat-riceball',
    name: 'Rice Balls',
    price: 30,
    heal: 8,
    blurb: 'Two onigiri, still warm. Restores a little health.',
  },
  {
    id: 'eat-tonic',
    name: 'Herbal Tonic',
    price: 150,
    heal: 25,
    blurb: "The physician's bitter brew. Restores health properly.",
  },
];
