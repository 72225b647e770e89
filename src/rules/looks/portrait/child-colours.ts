/** Children's portraits are painted once; each child is given its own complexion and hair. */
import { recolourHair } from './hair';
import { AREA, emptyMask, type Plate, plateOf } from './pixels';
import type { ChildPortraitTint } from './record';
import { applySkinTone, gainFor, maskedSkinMedian } from './skin';

/** Any age at which hair does not grey. */
const CHILD_AGE = 8;

/** The mask is red where there is skin, and green where there is hair. */
export function recolourChildPortrait(portrait: Plate, mask: Plate, { skin, hairColor }: ChildPortraitTint): Plate {
  const pixels = portrait.data.slice();
  const [bare, covered, hair] = [emptyMask(), emptyMask(), emptyMask()];
  for (let i = 0; i < AREA; i++) {
    bare[i] = mask.data[i * 4]! >= 128 ? 1 : 0;
    covered[i] = 1 - bare[i]!;
    hair[i] = mask.data[i * 4 + 1]! >= 128 ? 1 : 0;
  }
  applySkinTone(pixels, { skin, gain: gainFor(maskedSkinMedian(pixels, bare)) }, covered);
  recolourHair(pixels, { hairColor, ageYears: CHILD_AGE }, emptyMask(), hair);
  return plateOf(pixels);
}
