/** What people care for besides what their place in life has taught them. */

/** Every grown person has one of these. */
export const OWN_LIKES: readonly string[] = [
  'tea',
  'sweets',
  'horses',
  'quiet',
  'poetry',
  'kindness',
  'wit',
  'learning',
  'offerings',
  'honesty',
  'sake',
  'silk',
];

/** Children have no more than these, until their parents' tastes come out in them. */
export const CHILD_LIKES: readonly string[] = [
  'sweets',
  'kites',
  'spinning tops',
  'frogs',
  'ghost stories',
  'horses',
  'duels',
  'festivals',
];

export const CHILD_DISLIKES: readonly string[] = [
  'thunder',
  'lessons',
  'rice gruel',
  'going to bed',
  'haircuts',
  'waiting',
];
