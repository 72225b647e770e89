/** After dark grown people carry a paper lantern, and light the street around them. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Point } from '../../../rules/records/world';
import { box, glow } from './brush';
import type { TownLight } from './light';
import type { TownPicture } from './town-picture';

/** As dark as it has to be before somebody lights one. */
const DUSK = 0.3;
const REACH = 62;
const FEET = 12;
/** From the middle of the body to the hand, and from the ground to the flame. */
const HAND = 9;
const FLAME = 17;

export const needsLantern = ({ night }: TownPicture): boolean => night > DUSK;

/** In world pixels, over whoever holds it; `x` is the middle of the body. */
export function drawHandLantern(town: TownPicture, x: number, feet: number, isRight: boolean): void {
  const { ctx, time, night } = town;
  const left = x + (isRight ? HAND : -HAND) - 2.5;
  const top = feet - FLAME - 4 + 0.5 * Math.sin(2.3 * time + x / 40);
  box(ctx, INK.timber, left + 2, top - 4, 1, 4);
  box(ctx, INK.door, left + 0.5, top, 4, 8);
  box(ctx, INK.lanternLit, left, top + 1, 5, 6);
  box(ctx, '#ffe9b0', left + 1.5, top + 2, 2, 4);
  glow(ctx, left + 2.5, top + 4, 13, 0.4 * night);
}

/** Puts the lanterns of `people` in the place of those that were carried in the last frame. */
export function carryLamps({ lamps, carried, fixed }: TownLight, people: readonly Point[]): void {
  lamps.length = fixed;
  for (const [i, { x, y }] of people.entries()) {
    carried[i] ??= { x, row: y, rise: FLAME, radius: REACH, flame: 'chochin', bedtime: 2 };
    const lamp = carried[i];
    lamp.x = x;
    lamp.row = y + FEET;
    lamps.push(lamp);
  }
}
