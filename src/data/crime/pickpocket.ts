/** The four moments of a cutpurse's lift, and how their ends are called. */
export type LiftGrade = 'clean' | 'graze' | 'miss';

/**
 * The order is the order of the lift, and it also pairs each moment with its speed by position in
 * the list below. 'lift-purse' stands at index 2 and takes 0.74, a full run there and back in
 * about 1.35 seconds, while 'approach' at 0.5 leaves two whole seconds. Nothing in the types ties
 * the two lengths together, so a moment added, dropped or moved here needs the same done to the
 * speeds. The `as const` keeps each id as a literal, and the keys of the beats are drawn from
 * those.
 */
export const PICKPOCKET_STAGES = [
  { id: 'approach', glyph: '近', label: 'Approach', prompt: 'Fall into their stride, unseen' },
  { id: 'cut-cord', glyph: '断', label: 'Cut the Cord', prompt: 'Slip the blade under the purse-string' },
  { id: 'lift-purse', glyph: '奪', label: 'Lift the Purse', prompt: 'Draw it free, weight and all' },
  { id: 'slip-away', glyph: '去', label: 'Slip Away', prompt: 'Peel off into the crowd' },
] as const;

/** How often in a second the marker runs to the right end and back, by the moment. */
export const PICKPOCKET_MARKER_SPEEDS = [0.5, 0.62, 0.74, 0.88] as const;

/**
 * The keys are what the code knows, the values are only what is read on the screen: 'graze' is
 * shown as "Near miss". A label can be reworded freely. A new grade in LiftGrade will not compile
 * until it has a label here and lines in every moment of the beats.
 */
export const PICKPOCKET_QUALITY_LABELS: Readonly<Record<LiftGrade, string>> = {
  clean: 'Clean',
  graze: 'Near miss',
  miss: 'Fumble',
};

/**
 * Indexing by number gives the union of the four entries, and ['id'] narrows that to their ids.
 * Without `as const` on the stages this would widen to string, and the beats would then accept any
 * key and miss none. As it stands, a renamed or added moment stops the build until its lines are
 * written: three grades for each moment and exactly two lines for each grade, 24 in all. {mark}
 * may be left out of a line, and many do without it.
 */
type StageId = (typeof PICKPOCKET_STAGES)[number]['id'];

/** What is told after each touch; {mark} is the name of whoever is robbed. */
export const PICKPOCKET_BEATS: Readonly<Record<StageId, Readonly<Record<LiftGrade, readonly [string, string]>>>> = {
  approach: {
    clean: [
      'Your sandals fall when theirs fall; there is one walker to be heard.',
      'You come up on the side away from the light, with your eyes on something farther off.',
    ],
    graze: [
      'A pebble rolls from under your sandal, and {mark} slows for two steps.',
      'You close too quickly and must stop to tie a sandal that was tied.',
    ],
    miss: [
      'You tread on a heel and beg pardon of {mark} from much too near.',
      'A dog takes against you and will not be talked out of it.',
    ],
  },
  'cut-cord': {
    clean: [
      'One pull of the blade, and the purse hangs there out of habit.',
      'The cord parts as quietly as a thread bitten off at the sewing.',
    ],
    graze: [
      'The last strand holds and has to be asked again.',
      'The blade ticks against the toggle before it finds the cord.',
    ],
    miss: [
      'The knife finds the sash first; a hand comes down to see what itches.',
      'You worry at the cord until {mark} feels the tug.',
    ],
  },
  'lift-purse': {
    clean: ['It comes into your palm still warm from the sash.', 'Two fingers take the weight, and nothing swings.'],
    graze: [
      'Two coins speak to each other before your fist closes on them.',
      'It snags in a fold, and {mark} hitches up the sash without looking.',
    ],
    miss: ['The purse swings out and knocks {mark} on the hip.', 'One coin gets away, finds a stone, and rings.'],
  },
  'slip-away': {
    clean: [
      'You fall back a pace, then another, and are somebody looking at the sky.',
      'A handcart comes between you; you leave with the handcart.',
    ],
    graze: [
      'You turn aside a little soon, and {mark} half turns to see who did.',
      'You leave at the pace of someone who has decided not to run.',
    ],
    miss: [
      'You walk into a porter, who has opinions about it.',
      'You look back at the one moment when {mark} does the same.',
    ],
  },
};
