/** The pieces of a room, and the small things that make it lived in: along its edges and on its back wall. */
import { HANGING_SIZES } from '../../../../data/towns/interior-furnishings';
import { rectsOverlap } from '../../../base/geometry';
import type { Rng } from '../../../base/rng';
import type { InteriorAnchor, InteriorFixture, InteriorStation } from '../../../records/interior';
import type { MapProp, Point, Rect } from '../../../records/world';

/** What furnishing a room or a building gives. */
export interface Furnishing {
  props: MapProp[];
  anchors: InteriorAnchor[];
  fixture?: InteriorFixture;
  stations?: InteriorStation[];
}

export function piece(kind: string, x: number, y: number, w: number, h: number, variant?: number): MapProp {
  return variant === undefined ? { kind, x, y, w, h } : { kind, x, y, w, h, variant };
}

export const spotsAt = (...points: Point[]): InteriorAnchor[] =>
  points.map((pos) => ({ pos: { ...pos }, role: 'spot' }));
export const keeperAt = (x: number, y: number): InteriorAnchor => ({ pos: { x, y }, role: 'keeper' });

export const isFree = (rect: Rect, taken: readonly Rect[]): boolean =>
  !taken.some((other) => rectsOverlap(rect, other));

const CLUTTER = { w: 24, h: 20 };
const CLUTTER_STEP = 30;
/** Percent. */
const CLUTTER_CHANCE = 75;
const HANGING_CHANCE = 70;
/** Where things hang, as shares of the wall's width. */
const HANGING_PLACES = [0.16, 0.34, 0.66, 0.84];

/** At most one of each kind, wherever there is room along the edges. */
export function placeClutter(
  rng: Rng,
  area: Rect,
  props: MapProp[],
  keepouts: readonly Rect[],
  kinds: readonly string[],
): void {
  const slots = edgeSlots(area);
  if (slots.length === 0) return;
  for (const kind of kinds) {
    const start = rng.int(0, slots.length - 1);
    const roll = rng.int(0, 99);
    const slot = [...slots.slice(start), ...slots.slice(0, start)].find(
      (place) => isFree(place, keepouts) && isFree(place, props),
    );
    if (!slot || roll >= CLUTTER_CHANCE) continue;
    props.push(piece(kind, slot.x, slot.y, slot.w, slot.h));
  }
}

function edgeSlots({ x: left, y: top, w, h }: Rect): Rect[] {
  const slots: Rect[] = [];
  const bottomRow = top + h - 24;
  for (let x = left + 4; x + CLUTTER.w <= left + w - 4; x += CLUTTER_STEP) {
    slots.push({ x, y: top + 4, ...CLUTTER }, { x, y: bottomRow, ...CLUTTER });
  }
  for (let y = top + 24; y + CLUTTER.h <= bottomRow; y += CLUTTER_STEP) {
    slots.push({ x: left + 4, y, ...CLUTTER }, { x: left + w - 28, y, ...CLUTTER });
  }
  return slots;
}

/** Scrolls, prints and masks; none hangs over another, or over the shelf on a tavern's wall. */
export function placeWallHangings(rng: Rng, area: Rect, props: MapProp[], kinds: readonly string[]): void {
  for (const kind of kinds) {
    const start = rng.int(0, HANGING_PLACES.length - 1);
    const roll = rng.int(0, 99);
    const size = HANGING_SIZES[kind];
    if (!size || roll >= HANGING_CHANCE) continue;
    const onWall = props.filter((prop) => prop.kind === 'sakeshelf' || HANGING_SIZES[prop.kind]);
    for (let i = 0; i < HANGING_PLACES.length; i++) {
      const centre = Math.round(area.x + area.w * HANGING_PLACES[(start + i) % HANGING_PLACES.length]!);
      const x = Math.round(centre - size.w / 2);
      if (onWall.some((other) => x < other.x + other.w && x + size.w > other.x)) continue;
      props.push(piece(kind, x, area.y, size.w, size.h));
      break;
    }
  }
}
