/**
 * What every painter of a settlement is handed first. Painters draw in world pixels onto `town.ctx`, skip what
 * `isInView` refuses, keep no state of their own and allocate nothing they could keep.
 *
 * Ground painters run once for each piece of ground and season, through `paintInto`: they use only positions, the
 * season and the settlement, never the time, or the pieces would not join. Standing things are drawn in every frame,
 * far rows first, each at the scale of the row under its feet.
 */
import type { Stature } from '../../../data/towns/settlements';
import type { Season } from '../../../data/world/world-palette';
import { rectsOverlap } from '../../../rules/base/geometry';
import type { MapProp, Rect, Village } from '../../../rules/records/world';
import type { Yard } from '../../../rules/towns/free-ground';
import type { MapView } from '../../kit/view';
import type { OwnFields } from '../../shell/contract';
import type { TownSwitches } from '../settings';

export interface TownPicture {
  ctx: CanvasRenderingContext2D;
  /** The part of the world that is wanted, with a margin for things that stand just outside. */
  sight: Rect;
  readonly view: MapView;
  readonly village: Village;
  /** What is drawn of the settlement's things: fewer trees than there are. */
  readonly props: readonly MapProp[];
  readonly yards: readonly Yard[];
  /** World pixels. */
  readonly width: number;
  readonly height: number;
  readonly stature: Stature;
  /** The colour of the house that rules here. */
  lordColour: string;
  /** In place of the rice of a settlement. */
  readonly fields: OwnFields | undefined;
  readonly switches: TownSwitches;
  /** A picture without names, marks and prompts. */
  readonly isCinematic: boolean;
  season: Season;
  /** The time of day, 0 to 0.999 from midnight, and how dark it is, 0 to 1. */
  day: number;
  night: number;
  /** Seconds since the scene began; they run on while the game is paused. */
  time: number;
  /** The strength of the breeze, 0.5 to 1.5 and 1 on average: everything that sways or drifts follows it. */
  wind: number;
}

/** How a kind is drawn for as long as its picture is missing. */
export type Form = (town: TownPicture, prop: MapProp) => void;

/** While ground is painted, `sight` reaches this far beyond the piece: whatever stands near may still paint into it. */
export const GROUND_MARGIN = 64;

export const isFortified = ({ stature }: TownPicture): boolean => stature !== 'town';

/** The player's estate is the only land that was not laid out as a settlement. */
export const isOwnLand = ({ village }: Pick<TownPicture, 'village'>): boolean => village.mapVersion === undefined;

export const isInView = (town: TownPicture, rect: Rect): boolean => rectsOverlap(town.sight, rect);

/** Lets painters draw onto another canvas, whose transform puts world pixels in their place. */
export function paintInto(town: TownPicture, ctx: CanvasRenderingContext2D, sight: Rect, paint: () => void): void {
  const screen = town.ctx;
  const seen = town.sight;
  town.ctx = ctx;
  town.sight = sight;
  try {
    paint();
  } finally {
    town.ctx = screen;
    town.sight = seen;
  }
}
