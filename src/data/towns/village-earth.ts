/** The trodden earth of settlements without paving: each kind of place has soil, wear and litter of its own. */
import type { Archetype } from '../../rules/records/world';
import type { Rgb } from '../world/world-palette';

export interface Earth {
  tint: Rgb;
  /** How much of the tint goes over the soil, 0 to 1. */
  strength: number;
  /** Of a thousand spots, those with a pebble. */
  pebbles: number;
  /** Carts leave their tracks this deep, 0 to 1. */
  ruts: number;
  /** Grass grows between the wheels. */
  hasGreenMiddle?: boolean;
  /** Of a thousand spots, those with a wisp of this colour: straw, pine needles, bits of shell. */
  litter: number;
  litterColour: Rgb;
}

const MEADOW_TRACK: Earth = {
  tint: [122, 96, 62],
  strength: 0.24,
  pebbles: 5,
  ruts: 1,
  hasGreenMiddle: true,
  litter: 5,
  litterColour: [196, 164, 92],
};

export const VILLAGE_EARTH: Readonly<Record<Archetype, Earth>> = {
  'farming-hamlet': MEADOW_TRACK,
  'castle-town': MEADOW_TRACK,
  'market-town': {
    tint: [156, 126, 86],
    strength: 0.34,
    pebbles: 3,
    ruts: 0.7,
    litter: 12,
    litterColour: [214, 182, 108],
  },
  'post-town': {
    tint: [128, 118, 104],
    strength: 0.42,
    pebbles: 22,
    ruts: 1,
    litter: 5,
    litterColour: [190, 160, 96],
  },
  'shrine-town': {
    tint: [176, 164, 138],
    strength: 0.5,
    pebbles: 14,
    ruts: 0.25,
    litter: 4,
    litterColour: [122, 84, 46],
  },
  'fishing-village': {
    tint: [196, 174, 128],
    strength: 0.58,
    pebbles: 6,
    ruts: 0.35,
    litter: 6,
    litterColour: [238, 230, 212],
  },
};

/** The yards behind the paved streets. */
export const TOWN_EARTH: Readonly<Record<'castle-seat' | 'capital', Earth>> = {
  'castle-seat': {
    tint: [180, 157, 116],
    strength: 0.55,
    pebbles: 12,
    ruts: 0,
    litter: 3,
    litterColour: [150, 130, 88],
  },
  capital: { tint: [188, 178, 152], strength: 0.62, pebbles: 26, ruts: 0, litter: 2, litterColour: [150, 130, 88] },
};
