/** Where names stand over a crowd: beside one another as long as each is over its own head, else in rows. */
import { clampBetween } from '../../rules/base/rng';

/** In pixels of the page; the records are used again in every frame. */
export interface NamePlace {
  name: string;
  isSpouse: boolean;
  w: number;
  /** The middle of the head, and the lowest line for the name. */
  headX: number;
  headY: number;
  /** The middle of the name, how far it may go to each side, and its line. */
  x: number;
  least: number;
  most: number;
  y: number;
}

const LINE_HEIGHT = 15;
/** What still lies over the middle of the head when a name has moved aside as far as it can. */
const OVER_HEAD = 8;
const ROUNDS = 24;
/** A touch by less than this is none: so nothing jumps when the view moves by parts of a pixel. */
const TOUCH = 0.5;
/** Of the room around a name, what another one may take before it must go to a row of its own. */
const NEAR = 4;

/** How far one name runs into the other. */
function overlap(a: NamePlace, b: NamePlace): number {
  if (Math.abs(a.y - b.y) > LINE_HEIGHT - TOUCH) return 0;
  const shared = (a.w + b.w) / 2 - Math.abs(a.x - b.x);
  return shared > TOUCH ? shared : 0;
}

/** The first `count` places, from the back of the crowd to its front; the names stay between `left` and `right`. */
export function arrangeNames(places: readonly NamePlace[], count: number, left: number, right: number): void {
  for (let i = 0; i < count; i++) {
    const place = places[i]!;
    const { w, headX } = place;
    const aside = Math.max(0, w / 2 - OVER_HEAD);
    place.least = clampBetween(headX - aside, left + w / 2, right - w / 2);
    place.most = clampBetween(headX + aside, left + w / 2, right - w / 2);
    place.x = clampBetween(headX, place.least, place.most);
    place.y = place.headY;
  }
  for (let round = 0; round < ROUNDS && partNames(places, count); round++);
  // Whoever stands farther back is named higher up.
  for (let i = count - 2; i >= 0; i--) {
    const place = places[i]!;
    for (let k = i + 1; k < count; k++) {
      if (overlap(place, places[k]!) < NEAR) continue;
      place.y = places[k]!.y - LINE_HEIGHT;
      place.x = clampBetween(place.headX, place.least, place.most);
      k = i;
    }
  }
}

/** Moves names that touch away from one another, where there is room for both; false when none did. */
function partNames(places: readonly NamePlace[], count: number): boolean {
  let hasMoved = false;
  for (let i = 1; i < count; i++) {
    for (let k = 0; k < i; k++) {
      const isLeft = places[k]!.headX <= places[i]!.headX;
      const a = places[isLeft ? k : i]!;
      const b = places[isLeft ? i : k]!;
      const shared = overlap(a, b);
      if (shared === 0 || b.most - a.least < (a.w + b.w) / 2) continue;
      const toLeft = clampBetween(shared / 2, shared - (b.most - b.x), a.x - a.least);
      a.x -= toLeft;
      b.x = Math.min(b.x + shared - toLeft, b.most);
      hasMoved = true;
    }
  }
  return hasMoved;
}
