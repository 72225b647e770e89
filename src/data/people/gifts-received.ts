/** How gifts are taken. */

/** Other words by which people know a gift, under its own. */
export const OTHER_WORDS_FOR_GIFTS: Readonly<Record<string, readonly string[]>> = {
  sake: ['rice wine'],
  kindness: ['sweets'],
};

export interface GiftWords {
  readonly loved: readonly string[];
  readonly taken: readonly string[];
  readonly scorned: readonly string[];
}

/** What is done with it, by the gift's id. */
export const GIFTS_RECEIVED: Readonly<Record<string, GiftWords>> = {
  'gift-sake': {
    loved: [
      'They knock on the cask, listen to it, and send somebody for cups.',
      'They read the brewer’s mark, and then read it out to the neighbours.',
      'It goes to the cool end of the house, carried like a sleeping child.',
    ],
    taken: [
      'It will do for when the uncles come.',
      'They roll it into the shade, and thank you once for each hand that it took.',
    ],
    scorned: ['You have carried it a long way, and will be asked to carry it back.'],
  },
  'gift-tea': {
    loved: [
      'They open one corner of the paper, breathe in, and close it again at once, so that nothing gets out.',
      'The water is on before you have sat down.',
      'They ask what month it was picked. You do not know; they do, by the second sniff.',
    ],
    taken: [
      'It is put on the shelf with the others, label to the front.',
      'They say that you should not have, and mean only half of it.',
    ],
    scorned: ['They say that it gives them dreams.'],
  },
  'gift-silk': {
    loved: [
      'They hold it against the light, against a sleeve, and finally against the cheek.',
      'It is unrolled right across the room. Everybody has to stand along the walls.',
      'They know at once what it will be, and who will have to see it.',
    ],
    taken: [
      'They have nowhere to wear it, they say. They look down the lane as if there might be somewhere.',
      'It is folded away in the chest between two sprigs of something, for a wedding.',
    ],
    scorned: ['They ask what it cost, and then tell you how much rice that is.'],
  },
  'gift-poems': {
    loved: [
      'They have written on the first one before the ink can have been ready.',
      'They choose the slip with the fewest gold flecks, because it leaves the most room.',
      'You will get one of them back, they say. With something on it.',
    ],
    taken: [
      'They are handsome. They will also keep the sliding door from rattling.',
      'They turn one over, to see whether something is written on it yet.',
    ],
    scorned: ['They ask whether it burns well.'],
  },
  'gift-incense': {
    loved: [
      'One coil is lit at once, and a name is said that you had not heard before.',
      'They hold it in both hands, a little above their eyes, before they say thank you.',
      'They break off an end and give it back to you, for your own dead.',
    ],
    taken: ['The grandparents will be surprised, they say.', 'It is laid by the altar, next to a tangerine.'],
    scorned: ['They wave a hand before their nose, though nothing is burning.'],
  },
  'gift-sweets': {
    loved: [
      'They count them, work out who must have one, and count again, hoping for another number.',
      'The one like a plum blossom is to be kept for ever. It is gone by the time you have tied your sandals.',
      'They offer you the first. You take the smallest, and it is noticed.',
    ],
    taken: ['They admire the box. They really do admire the box.', 'They take one, to please you, and then one more.'],
    scorned: ['They have a tooth, they tell you, and point to it.'],
  },
};

/** Children of 3 and more, with what was no gift for a child. */
export const TAKEN_BY_CHILDREN: readonly string[] = [
  'They look underneath, in case there is something else.',
  'They bow the way they have been taught to, and nearly go over.',
  'They run home with it. A moment later you hear a grown voice ask what you paid.',
  'They ask what it does.',
];

export const TAKEN_BY_INFANTS: readonly string[] = [
  'It goes into the mouth and comes out again, and is carried off to safety with many thanks.',
  'They keep the string. The rest is put away for them until they are older.',
  'They give it back to you, and hold out both hands for it, and give it back to you.',
];
