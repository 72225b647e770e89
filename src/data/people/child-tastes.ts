/** What children care for before their parents' tastes come out in them. */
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
