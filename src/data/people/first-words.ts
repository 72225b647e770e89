/** How the journal of a new house begins, by the founder's origin. */
export const FIRST_LINES: Readonly<Record<string, string>> = {
  nameless:
    'You came in with the carts at first light. The guard asked who you were, and you had until the end of his yawn to think of something.',
  'fallen-retainer': 'Nobody here has heard of the house you served. One walks faster without it.',
  'wandering-duelist':
    'You have looked at every hand in this street, and at where each one rests. Nobody has looked at yours yet.',
  'peasant-born': 'You left before the hoeing. Your brothers have the field; you have the road, and both sandals.',
  'merchants-son':
    'You have counted your money twice since the gate. It is more than most people here carry, and it shows in how you walk.',
  'temple-novice': 'You woke before the bell, out of habit. Then there was no bell.',
  'disgraced-samurai':
    'You gave your own name at the gate, and waited. The clerk only wanted to know how it is written.',
};
