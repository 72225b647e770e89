/** What people do in the streets, at the things that stand there. */
import type { NpcRole } from '../../rules/records/people';
import type { YardUse } from './yards';

/** What moves in somebody's hands. */
export type Tool = 'broom' | 'mallet' | 'pail';

/**
 * Shared by the things in the street, the yards and the sweeping. ERRANDS is keyed by plain
 * strings, so a misspelled kind compiles and is simply not found, while YARD_ERRANDS accepts only
 * a YardUse. Both are partial, and a lookup may give undefined, which means there is nothing to do
 * there. The distance may be zero, as for sweeping, or negative, as for the bench, so it must not
 * be tested for truth or taken as positive. Times run from 5 seconds at the komainu to 20 on the
 * bench.
 */
export interface ErrandWay {
  /** Pixels before the thing. */
  before: number;
  /** How long it takes, more or less. */
  seconds: number;
  /**
   * Set for the bench alone, which also has the only negative distance: -10 instead of the 6 to 14
   * of the other things in the street. The two belong together, since a sitter placed 14 pixels
   * before the bench would sit beside it in the air. The type would allow sitting and kneeling at
   * once; no entry sets both.
   */
  sits?: boolean;
  /** On the ground, over the work. */
  kneels?: boolean;
  /**
   * Absent means nothing is held. The tool belongs to the entire entry and not to one line, so at
   * the well the pail is in hand whichever of the three lines is said, and a line added to an
   * entry should go with its tool.
   */
  tool?: Tool;
  /** Everybody when absent. */
  roles?: readonly NpcRole[];
  /** Said of whoever is at it. */
  doing: readonly string[];
}

/**
 * Nine entries point to this one list, four among the things in the street and five among the
 * yards, so adding a role here opens all nine to it. The boat and the net frame spell out a
 * shorter list without the blacksmith and do not follow a change made here. Both lists of roles
 * must stand above the tables, which read them while the module loads.
 */
const FIELD_HANDS: readonly NpcRole[] = ['peasant', 'merchant', 'blacksmith'];
/**
 * Used by the guard post only. It opens that post to these three and takes nothing else from them:
 * a samurai may also go to the well or the stall, which name no roles, but not to the vegetable
 * patch, which is for field hands.
 */
const FIGHTERS: readonly NpcRole[] = ['samurai', 'officer', 'talvo'];

/** By the kind of thing. */
export const ERRANDS: Readonly<Partial<Record<string, ErrandWay>>> = {
  stall: {
    before: 14,
    seconds: 9,
    doing: [
      'Turning over greens at a stall, in no hurry to pay',
      'Beating down the price of a bolt of hemp',
      'Smelling the pickles before buying any',
      'Counting out copper for a handful of dried fish',
    ],
  },
  well: {
    before: 14,
    tool: 'pail',
    seconds: 8,
    doing: [
      'Drawing water and catching up on the gossip',
      'Letting the bucket down into the well',
      'Rinsing dust from the hands at the well',
    ],
  },
  bench: {
    before: -10,
    seconds: 20,
    sits: true,
    doing: [
      'Resting on a bench, watching who goes by',
      'Sitting down for as long as a pipe lasts',
      'Easing sore feet on a bench',
    ],
  },
  noticeboard: {
    before: 14,
    seconds: 8,
    doing: ["Reading the lord's notices under the breath", 'Looking for a familiar name on the notice board'],
  },
  vegpatch: {
    before: 6,
    kneels: true,
    seconds: 14,
    roles: FIELD_HANDS,
    doing: ['Weeding between the radishes', 'Asking the greens how they are'],
  },
  hasa: {
    before: 14,
    seconds: 12,
    roles: FIELD_HANDS,
    doing: ['Turning the sheaves on the drying rack', 'Feeling whether the rice is dry yet'],
  },
  haystack: { before: 12, seconds: 10, roles: FIELD_HANDS, doing: ['Pulling straw for new sandals'] },
  watertrough: { before: 12, tool: 'pail', seconds: 7, doing: ['Filling the trough for the pack horses'] },
  hitching: { before: 12, seconds: 8, doing: ['Looking over a horse that is not for sale'] },
  boat: {
    before: 14,
    tool: 'mallet',
    seconds: 12,
    roles: ['peasant', 'merchant'],
    doing: ['Caulking the seams of a boat', 'Bailing out last night’s rain'],
  },
  netframe: {
    before: 14,
    kneels: true,
    seconds: 14,
    roles: ['peasant', 'merchant'],
    doing: ['Mending a torn net, knot by knot'],
  },
  fishrack: {
    before: 14,
    seconds: 9,
    doing: ['Turning the fish on the rack', 'Chasing the gulls off the drying fish'],
  },
  ema: { before: 14, seconds: 8, doing: ['Hanging up a wish at the shrine', 'Reading what others have wished for'] },
  temizuya: { before: 14, seconds: 7, doing: ['Rinsing mouth and hands before the shrine'] },
  offeringbox: { before: 14, seconds: 6, doing: ['Tossing in a copper and clapping twice'] },
  komainu: { before: 12, seconds: 5, doing: ['Patting the stone dog for luck'] },
  monument: { before: 12, seconds: 8, doing: ['Standing with bowed head before the stone'] },
  guardpost: { before: 14, seconds: 16, roles: FIGHTERS, doing: ['Asking the watch for news from the road'] },
  firewood: {
    before: 12,
    tool: 'mallet',
    seconds: 9,
    roles: FIELD_HANDS,
    doing: ['Splitting kindling for the evening'],
  },
  kiku: { before: 12, kneels: true, seconds: 7, doing: ['Comparing chrysanthemums with last year’s'] },
  ajisai: { before: 12, seconds: 7, doing: ['Stopping for a moment by the hydrangeas'] },
  flowerbed: { before: 12, kneels: true, seconds: 6, doing: ['Pinching off the dead blooms'] },
};

/** What is done at the front of a yard. */
export const YARD_ERRANDS: Readonly<Partial<Record<YardUse, ErrandWay>>> = {
  boats: {
    before: 8,
    tool: 'mallet',
    seconds: 16,
    roles: FIELD_HANDS,
    doing: ['Scraping barnacles off a hull', 'Working hot pitch into a seam', 'Coiling a wet line, hand over elbow'],
  },
  salt: {
    before: 8,
    seconds: 18,
    roles: FIELD_HANDS,
    doing: ['Feeding the fire under the brine', 'Raking the salt sand once more', 'Skimming the scum off the salt pan'],
  },
  catch: {
    before: 8,
    kneels: true,
    seconds: 13,
    roles: FIELD_HANDS,
    doing: [
      'Splitting fish with two strokes each',
      'Hanging squid on the line by the dozen',
      'Sorting the catch by size',
    ],
  },
  nets: {
    before: 8,
    kneels: true,
    seconds: 15,
    roles: FIELD_HANDS,
    doing: ['Picking weed out of the meshes', 'Tying new corks to an old net'],
  },
  vegetables: {
    before: 8,
    kneels: true,
    seconds: 11,
    roles: FIELD_HANDS,
    doing: ['Looking along the rows for whoever has been at them', 'Pulling weeds from the edge of the bed'],
  },
  dyeing: { before: 8, seconds: 10, doing: ['Feeling whether the dyed cloth is dry'] },
};

/** Before the houses where people come and go. */
export const SWEEPING: ErrandWay = {
  before: 0,
  seconds: 14,
  tool: 'broom',
  roles: ['peasant', 'merchant', 'monk', 'blacksmith', 'physician'],
  doing: [
    'Sweeping yesterday off the step',
    'Sweeping toward the neighbour’s side, a little',
    'Sweeping round somebody who will not lift his feet',
    'Chasing one leaf in particular',
  ],
};
