/** What is seen above the words when something happens: a painted place, and who and what stands in it. */

export interface Standing {
  /** A picture without its ending, or the player's own figure. */
  readonly show:
    | 'the head'
    | `characters/${string}`
    /** With a drawn blade, or beaten; these look to the right. */
    | `duel/${string}`
    | `props/${string}`
    | `tidings/${string}`
    | `interior/${string}`
    | `worldmap/${string}`;
  /** Pixels from the middle of the picture to the middle of the thing. A phone shows 195 to each side. */
  readonly x: number;
  /** Pixels of its feet above the lower edge. */
  readonly y?: number;
  /** People are drawn looking to the left. */
  readonly turned?: true;
}

/**
 * Two measures meet at the middle of the lower edge. `at` says which point of the painting lies
 * there, and the x and y of everything standing are counted from that same spot. Changing `at`
 * therefore slides the ground under the figures and leaves the figures where they were, so their
 * footing has to be looked at again. One painting can serve many events in this way: 'windfall'
 * and 'road-caravan' both use the road, one around 400 and the other around 620. The list of those
 * standing may be empty, as it is for the auspicious dream.
 */
export interface EventPicture {
  /**
   * The type checks the folder and not the name after it, so a misspelled painting still compiles.
   * From the menu only the one picture is allowed. `at` is measured in the pixels of this
   * painting, so a new place nearly always needs a new `at`.
   */
  readonly place: `duel-bg/${string}` | `scene-bg/${string}` | 'menu/bg';
  /** The point of the place, in its own pixels, that lies in the middle of the lower edge. */
  readonly at: readonly [x: number, y: number];
  /**
   * Separate from the place, so that one painting can serve several hours and weathers:
   * 'parley-street' is plain for the insult and takes 'fire' when the village burns. The light
   * 'night' is not the place 'duel-bg/night'. The omen uses that painting and names no light,
   * while the fever lays the light 'night' over 'parley-court'.
   */
  readonly light?: 'night' | 'fire' | 'storm' | 'snow' | 'cell';
  /** Those further back first. */
  readonly standing: readonly Standing[];
}

/**
 * The usual place of the player: left of the middle and turned to the right, towards whoever is
 * met. At -110 the middle of the figure is still 85 pixels inside the left edge of a phone. The
 * same object stands in nearly every picture, so a change here moves the player in all of those at
 * once. An event that wants the player elsewhere writes its own entry, as 'road-weather' does with
 * x: 0. The fever and the dream leave the player out.
 */
const HEAD: Standing = { show: 'the head', x: -110, turned: true };

/**
 * Keyed by the id of the event, but the key type is plain string, so the compiler does not notice
 * a misspelled or forgotten one. Order in `standing` is depth: in 'rivals-insult' the two
 * onlookers come first, at y 16, then the player, and the samurai last and nearest. The seated
 * figures have a negative y, from -22 to -40, which sets them partly below the lower edge. An x
 * close to 195 leaves a thing cut by the edge of a phone: the tree at 196 in 'festival-hanami'
 * shows a little less than half of itself there.
 */
export const EVENT_PICTURES: Readonly<Record<string, EventPicture>> = {
  'province-fever': {
    place: 'scene-bg/parley-court',
    at: [480, 470],
    light: 'night',
    standing: [
      { show: 'interior/andon-3q', x: 26, y: 30 },
      { show: 'interior/bed-3q-house', x: -86, y: -6 },
      { show: 'characters/physician-m2', x: 112 },
    ],
  },
  'rivals-insult': {
    place: 'scene-bg/parley-street',
    at: [500, 500],
    standing: [
      { show: 'characters/merchant-m2', x: 30, y: 16, turned: true },
      { show: 'characters/peasant-m3', x: 190, y: 16 },
      HEAD,
      { show: 'characters/samurai-m2', x: 112 },
    ],
  },
  'duel-of-honour': {
    place: 'duel-bg/shrine',
    at: [540, 616],
    standing: [HEAD, { show: 'characters/samurai-m2', x: 110 }],
  },
  'wandering-teacher': {
    place: 'scene-bg/yard-dusk',
    at: [440, 484],
    standing: [HEAD, { show: 'characters/peasant-m3', x: 106 }],
  },
  'family-matter': {
    place: 'scene-bg/parley-teahouse',
    at: [480, 480],
    standing: [
      HEAD,
      { show: 'characters/peasant-f2-sit', x: 60, y: -22 },
      { show: 'characters/peasant-m2-sit', x: 142, y: -34 },
    ],
  },
  windfall: {
    place: 'duel-bg/road',
    at: [400, 560],
    standing: [{ show: 'props/offeringbox', x: 150, y: 20 }, { show: 'tidings/purse', x: 36, y: 8 }, HEAD],
  },
  'night-robbery': {
    place: 'scene-bg/parley-court',
    at: [480, 470],
    light: 'night',
    standing: [
      { show: 'interior/chest-3q', x: 8, y: 22 },
      { show: 'characters/bandit-m', x: 84, y: 10 },
      { show: 'characters/bandit-m3', x: 158 },
      HEAD,
    ],
  },
  'village-fire': {
    place: 'scene-bg/parley-street',
    at: [400, 520],
    light: 'fire',
    standing: [
      { show: 'props/well', x: 10, y: 26 },
      { show: 'characters/peasant-f', x: 86, y: 16 },
      HEAD,
      { show: 'characters/peasant-m', x: 156 },
    ],
  },
  'winter-famine': {
    place: 'duel-bg/street',
    at: [540, 590],
    light: 'snow',
    standing: [{ show: 'props/handcart-snow', x: 150, y: 28 }, HEAD, { show: 'characters/peasant-m3', x: 70 }],
  },
  omen: {
    place: 'duel-bg/night',
    at: [540, 440],
    standing: [{ show: 'tidings/broom-star', x: 6, y: 110 }, HEAD, { show: 'characters/monk-m', x: 130 }],
  },

  'wandering-swordsman': {
    place: 'duel-bg/road',
    at: [540, 560],
    standing: [HEAD, { show: 'characters/talvo-m2', x: 110 }],
  },
  'road-caravan': {
    place: 'duel-bg/road',
    at: [620, 560],
    standing: [
      { show: 'worldmap/packhorse', x: 176, y: 14, turned: true },
      HEAD,
      { show: 'characters/merchant-m', x: 40 },
    ],
  },
  'road-stranded': {
    place: 'duel-bg/riverbank',
    at: [560, 560],
    standing: [{ show: 'props/oxcart', x: 120, y: 60 }, HEAD, { show: 'characters/peasant-m3', x: 40, y: 20 }],
  },
  'road-shrine': {
    place: 'duel-bg/pass',
    at: [740, 540],
    standing: [{ show: 'props/komainu', x: 50 }, { show: 'props/offeringbox', x: 150, y: -10 }, HEAD],
  },
  'road-wounded-talvo': {
    place: 'duel-bg/road',
    at: [340, 560],
    standing: [{ show: 'props/milestone', x: 140, y: 24 }, HEAD, { show: 'characters/talvo-m-sit', x: 108, y: -30 }],
  },
  'road-weather': {
    place: 'duel-bg/pass',
    at: [540, 560],
    light: 'storm',
    standing: [{ show: 'the head', x: 0, turned: true }],
  },
  'road-streambed': {
    place: 'scene-bg/waterfall-gorge',
    at: [480, 630],
    standing: [HEAD],
  },
  'road-beggar': {
    place: 'duel-bg/road',
    at: [740, 560],
    standing: [{ show: 'props/noticeboard', x: 130, y: 24 }, HEAD, { show: 'characters/peasant-m-sit', x: 70, y: -34 }],
  },

  'festival-new-year': {
    place: 'duel-bg/shrine',
    at: [540, 600],
    standing: [
      { show: 'characters/peasant-f3', x: 24, y: 24, turned: true },
      { show: 'characters/merchant-m3', x: 96, y: 20 },
      HEAD,
      { show: 'characters/lady-f3', x: 160 },
    ],
  },
  'festival-hanami': {
    place: 'scene-bg/parley-riverbank',
    at: [560, 560],
    standing: [
      { show: 'props/tree-spring-0', x: -190, y: 20 },
      { show: 'props/tree-spring-4', x: 196, y: 30 },
      { show: 'props/tree-spring-0', x: 84, y: 24, turned: true },
      HEAD,
      { show: 'characters/merchant-f-sit', x: 40, y: -30 },
      { show: 'characters/lady-f2-sit', x: 134, y: -40 },
    ],
  },
  'festival-tanabata': {
    place: 'duel-bg/night',
    at: [540, 580],
    standing: [{ show: 'tidings/wishes', x: 150 }, HEAD, { show: 'characters/lady-f4', x: 60 }],
  },
  'festival-harvest': {
    place: 'scene-bg/street-dusk',
    at: [480, 500],
    standing: [
      { show: 'props/hasa', x: 170, y: 16 },
      { show: 'characters/peasant-f2', x: 40, y: 14 },
      HEAD,
      { show: 'characters/peasant-m2', x: 120 },
    ],
  },

  'omen-auspicious-dream': { place: 'menu/bg', at: [1160, 410], standing: [] },
  'omen-crow-at-gate': {
    place: 'scene-bg/yard-dusk',
    at: [480, 484],
    standing: [{ show: 'tidings/crow', x: 96, y: -20 }, HEAD],
  },
  'omen-white-crane': {
    place: 'duel-bg/riverbank',
    at: [700, 520],
    standing: [HEAD, { show: 'tidings/crane', x: 96, y: -4 }],
  },
};
