/** The gardens and yards of the player's own land: they grow with the house, season after season. */
import { rectsOverlap } from '../base/geometry';
import type { Homestead } from '../records/house';
import type { Village } from '../records/world';
import type { Yard } from './free-ground';

/** `from` and `to` are the tiers of the house during which a yard is there. */
interface Plot extends Yard {
  from: Homestead['tier'];
  to?: Homestead['tier'];
}

const PLOTS: readonly Plot[] = [
  // Timber and sacks, where there will be a house.
  { from: 0, to: 0, use: 'work', x: 560, y: 288, w: 128, h: 48, hash: 2 },
  { from: 0, to: 1, use: 'work', x: 600, y: 696, w: 144, h: 48, hash: 37 },
  { from: 1, to: 1, use: 'work', x: 592, y: 288, w: 96, h: 48, hash: 9 },
  { from: 1, to: 1, use: 'flowers', x: 352, y: 296, w: 72, h: 36, hash: 1 },
  { from: 1, use: 'drying', x: 40, y: 684, w: 112, h: 64, hash: 6 },
  { from: 1, use: 'flowers', x: 352, y: 612, w: 80, h: 56, hash: 3 },
  { from: 2, use: 'flowers', x: 304, y: 248, w: 96, h: 80, hash: 64 + 5 },
  { from: 2, to: 2, use: 'work', x: 624, y: 280, w: 96, h: 48, hash: 4 },
  { from: 2, use: 'flowers', x: 592, y: 380, w: 128, h: 64, hash: 64 + 2 },
  { from: 2, use: 'flowers', x: 824, y: 560, w: 104, h: 64, hash: 11 },
  { from: 3, use: 'stones', x: 624, y: 216, w: 112, h: 112, hash: 64 + 9 },
];

/** Whatever has been built on the land since takes their place. */
export const estateYards = ({ tier }: Pick<Homestead, 'tier'>, { props }: Village): Yard[] =>
  PLOTS.filter(
    (plot) =>
      tier >= plot.from &&
      tier <= (plot.to ?? tier) &&
      !props.some((prop) => prop.kind === 'pond' && rectsOverlap(prop, plot)),
  );
