/** A caravan's days on the road: the grounds, what can be ordered, where men can stand, and how it is told. */
import type { CaravanGroundId, CaravanSide } from './caravan-road';

/**
 * Picks the row of CARAVAN_COVERS. A guard places 2 or 3 men in all, a commander 3 in each of his
 * orders.
 */
export type CaravanRole = 'guard' | 'command';
/**
 * Each order needs a label and a hint in CARAVAN_ORDER_LABELS. CARAVAN_ORDER_LINES is partial and
 * leaves out the sortie, whose text hangs on a SortieOutcome instead.
 */
export type CaravanOrder = 'march' | 'push' | 'camp' | 'scout' | 'sortie';
/** Men at each side of the train. */
export type CaravanCover = Readonly<Record<CaravanSide, number>>;

/**
 * The numbers of a ground pull against each other: close feeds the boldness that
 * CARAVAN_SHADOW_LINES is read by, weights say where the blow is likely, and slackBonus and
 * vigorCost settle what the day gains or costs.
 */
interface CaravanGround {
  /**
   * Starts small and with its article, so that it can stand inside a sentence; the blurb is a
   * sentence of its own.
   */
  label: string;
  blurb: string;
  /** What it adds to the band's boldness in a day. */
  close: number;
  /** How often a blow falls at each side here. */
  weights: CaravanCover;
  /** Days in hand that it wins. */
  slackBonus: number;
  /**
   * A cost, written as a positive number that is to be taken away. The ford alone has one.
   */
  vigorCost: number;
  /** Nobody attacks here. */
  sheltered: boolean;
}

/**
 * Weights count only against their own sum. In the forest they add up to 5, so the flank is struck
 * 3 times in 5 and van and rear once in 5 each; on the open road each side has 1 in 3. A day in
 * the forest adds 3 to boldness, enough to go from 0 to the fresh tracks of CARAVAN_SHADOW_LINES.
 * The post-station takes 2 away, and as the last threshold of those lines is 0, boldness has to be
 * kept from falling below it. Its even weights are there because the type asks for them, since
 * nobody attacks behind its walls.
 */
export const CARAVAN_GROUNDS: Readonly<Record<CaravanGroundId, CaravanGround>> = {
  road: {
    label: 'the open highway',
    blurb: 'Long sight lines between the paddy fields — they must hang back.',
    close: 1,
    weights: { van: 1, flank: 1, rear: 1 },
    slackBonus: 0,
    vigorCost: 0,
    sheltered: false,
  },
  forest: {
    label: 'the cedar forest',
    blurb: 'The treeline walks beside the carts — cover for them the whole way.',
    close: 3,
    weights: { van: 1, flank: 3, rear: 1 },
    slackBonus: 0,
    vigorCost: 0,
    sheltered: false,
  },
  ford: {
    label: 'the river ford',
    blurb: 'A slow strung-out crossing that tires the men — the tail last and slowest.',
    close: 2,
    weights: { van: 1, flank: 1, rear: 3 },
    slackBonus: 0,
    vigorCost: 1,
    sheltered: false,
  },
  pass: {
    label: 'the mountain pass',
    blurb: 'A day saved through the rocks — and high ground over the road ahead.',
    close: 3,
    weights: { van: 3, flank: 1, rear: 1 },
    slackBonus: 1,
    vigorCost: 0,
    sheltered: false,
  },
  waystation: {
    label: 'the post-station',
    blurb: 'Palisade walls and lantern light — no band will near the town road.',
    close: -2,
    weights: { van: 1, flank: 1, rear: 1 },
    slackBonus: 0,
    vigorCost: 0,
    sheltered: true,
  },
};

/** All but the post-station, which every road has once. */
export const CARAVAN_INNER_GROUNDS: readonly CaravanGroundId[] = ['road', 'forest', 'ford', 'pass'];

/**
 * One way to place the men. The choices of a role differ in their cover, while label and hint only
 * tell the player about it.
 */
interface CaravanCoverOrder {
  /**
   * Unique across both roles. Three of the guard's ids are spelt like a CaravanSide, but range and
   * all of the commander's are not, so an id cannot serve as a side.
   */
  id: string;
  label: string;
  hint: string;
  /**
   * Has the same shape as the weights of a ground but another meaning: men who stand there, not
   * the chance of a blow. The compiler would not notice if the two were swapped.
   */
  cover: CaravanCover;
}

/**
 * Strength at one side is paid for with a gap elsewhere. A guard who watches the treeline in the
 * forest has 2 men where 3 blows in 5 fall and nobody for the other 2; ranging the column puts 1
 * man at each side and leaves no gap. A commander's three weighted orders each leave exactly one
 * side bare, and his hints name that side, so a change to a cover needs its hint changed with it.
 */
export const CARAVAN_COVERS: Readonly<Record<CaravanRole, readonly CaravanCoverOrder[]>> = {
  guard: [
    {
      id: 'van',
      label: 'Ride the van',
      hint: 'Lead the column — meet what waits ahead',
      cover: { van: 2, flank: 0, rear: 0 },
    },
    {
      id: 'flank',
      label: 'Watch the treeline',
      hint: 'Pace the carts — eyes on the cover beside',
      cover: { van: 0, flank: 2, rear: 0 },
    },
    {
      id: 'rear',
      label: 'Take the rear',
      hint: 'Trail the last cart — nothing creeps up',
      cover: { van: 0, flank: 0, rear: 2 },
    },
    {
      id: 'range',
      label: 'Range the column',
      hint: 'Everywhere at once — but thinly',
      cover: { van: 1, flank: 1, rear: 1 },
    },
  ],
  command: [
    {
      id: 'spearhead',
      label: 'Spearhead',
      hint: 'Weight the van — the rear goes bare',
      cover: { van: 2, flank: 1, rear: 0 },
    },
    { id: 'wings', label: 'Wings', hint: 'Line the flanks — the van goes bare', cover: { van: 0, flank: 2, rear: 1 } },
    {
      id: 'rearguard',
      label: 'Rearguard',
      hint: 'Mass on the carts — the treeline goes bare',
      cover: { van: 1, flank: 0, rear: 2 },
    },
    {
      id: 'screen',
      label: 'Screen',
      hint: 'A man on every quarter, none strong',
      cover: { van: 1, flank: 1, rear: 1 },
    },
  ],
};

/** As the player reads them; the hint of a camp is another one behind walls. */
export const CARAVAN_ORDER_LABELS: Readonly<Record<CaravanOrder, { label: string; hint: string }>> = {
  march: { label: 'March watchful', hint: 'Hold them off — ready if they come' },
  push: { label: 'Push the pace', hint: 'Win a day — worn, and strung out if they come' },
  camp: { label: 'Make camp', hint: 'Spend a day — rest the men' },
  scout: { label: 'Send scouts', hint: 'Count their fires — read their strike while fresh' },
  sortie: { label: 'Night sortie', hint: 'Raid their camp in the dark — break them, or bleed' },
};
/**
 * Takes the place of the hint only; the label stays Make camp. It stands apart because
 * CARAVAN_ORDER_LABELS has room for one hint to an order.
 */
export const SHELTERED_CAMP_HINT = 'Spend a day — real sleep behind walls';

/** By the strength that it reaches; the first that fits. */
export const BAND_SIZE_WORDS: readonly (readonly [least: number, words: string])[] = [
  [6, 'a small army'],
  [5, 'a war band two-score strong'],
  [4, 'a score of brigands'],
  [3, 'a dozen blades'],
  [2, 'a handful of brigands'],
  [0, 'a last straggler'],
];

/** What is seen of the band behind the train, by its boldness. */
export const CARAVAN_SHADOW_LINES: readonly (readonly [least: number, lines: readonly string[]])[] = [
  [8, ['They ride in the open now, pacing the train.', 'No more hiding — you can count their spears.']],
  [5, ['Riders shadow the column, just out of bowshot.', 'Their fires burned closer last night.']],
  [3, ['Fresh tracks cross the road behind the train.', 'Smoke stands off the ridge you passed at noon.']],
  [0, ['Nothing behind but crows and dust.', 'The road lies empty at your back.']],
];

/** A raid is told by how it went. */
export const CARAVAN_ORDER_LINES: Readonly<Partial<Record<CaravanOrder, string>>> = {
  march: 'The column keeps its blades loose and its eyes out.',
  push: 'You press the pace; the drivers curse, but the miles fall behind.',
  camp: 'A day at the fires — the men come back to themselves.',
  scout: 'Your outriders circle wide and come back counting.',
};

/**
 * Shares no word with StrikeOutcome: a sortie is the player's own raid, a strike is the band's,
 * and each has its own table of lines.
 */
export type SortieOutcome = 'rout' | 'bloodied' | 'repulsed';
/**
 * One string for each outcome, where CARAVAN_COVER_LINES has a list. Picking from it by index
 * would give a single letter.
 */
export const CARAVAN_SORTIE_LINES: Readonly<Record<SortieOutcome, string>> = {
  rout: 'You come out of the dark among their fires — they break and scatter.',
  bloodied: 'Steel in the firelight; you leave men of theirs on the ground.',
  repulsed: 'They were waiting. You are driven back into the dark.',
};

/** Met cleanly, driven off, a bloody scrap at the carts, or overrun. */
export type StrikeOutcome = 'clean' | 'driven' | 'scrap' | 'overrun';
/**
 * The outcomes run from best to worst. Each has two lines to choose from, and a third can be added
 * as long as the choice goes by the length of the list.
 */
export const CARAVAN_COVER_LINES: Readonly<Record<StrikeOutcome, readonly string[]>> = {
  clean: [
    'You stood exactly where they came — they break off with nothing.',
    'Met at the first shout, they melt back into the country.',
  ],
  driven: [
    'They come on and are driven off — a bale slashed in the scuffle.',
    'A sharp exchange; the train keeps most of its load.',
  ],
  scrap: [
    'A bloody scrap around the carts — the cargo pays for it.',
    'They reach the wagons before they break. It costs.',
  ],
  overrun: [
    'They sweep over the guard in strength and take what they came for.',
    'Too few stood where they came. The carts are ransacked.',
  ],
};

/**
 * Pieces of a sentence, without capital or full stop, that need words around them. They are told
 * from the train's point of view, so the side struck is the key and the phrase says where the band
 * comes from.
 */
export const CARAVAN_DIRECTION_PHRASES: Readonly<Record<CaravanSide, string>> = {
  van: 'ahead of the van',
  flank: 'from the cover beside',
  rear: 'behind the train',
};
