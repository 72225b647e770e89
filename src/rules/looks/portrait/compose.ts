/** Draws a face from its recipe: head, features, complexion, robe, hair, what traits leave, and the ground behind. */
import { GOLD_IRIS, SILVER_IRIS } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
import { paintGroundBackdrop } from './backdrop';
import { dyeGarment, lineClothColour, maskedMedianLuma, nearestClothTone } from './cloth';
import { recolourHair } from './hair';
import {
  type Crown,
  closeScalp,
  fitScaleWarp,
  hairCrowns,
  pinchStretch,
  removeHangingStrands,
  retargetBeardWidth,
  trimHairCrown,
} from './hair-fit';
import { paintIris, paintPocks } from './marks';
import { garmentMask, neckSkinMask } from './masks';
import { emptyMask, type Mask, type Pixels, type Plate, type PlateSource, plateOf, type Rect, SIZE } from './pixels';
import type { PortraitLayer, PortraitRecipe } from './record';
import { applySkinTone, blendRgb, faceSkinLuma, gainFor, partSkinLuma, type Relight, relightPart } from './skin';

/**
 * Boxes in the part's own coordinates; a layer's dx and dy must be added before they are used on
 * the head or the canvas.
 */
const EYE_RECTS = {
  eyeL: { x: 42, y: 46, w: 21, h: 12 },
  eyeR: { x: 66, y: 46, w: 21, h: 12 },
} satisfies Partial<Record<PortraitLayer['slot'], Rect>>;

const RELIGHT_SETTINGS: Partial<Record<PortraitLayer['slot'], Relight>> = {
  eyeL: { rect: EYE_RECTS.eyeL, floor: 110, deepShade: false },
  eyeR: { rect: EYE_RECTS.eyeR, floor: 110, deepShade: false },
  browL: { rect: { x: 41, y: 40, w: 23, h: 9 }, floor: 64, deepShade: true },
  browR: { rect: { x: 65, y: 40, w: 23, h: 9 }, floor: 64, deepShade: true },
  nose: { rect: { x: 55, y: 60, w: 18, h: 16 }, floor: 40, deepShade: true },
};
/** Smaller differences between a part's skin and the head's are not seen. */
const RELIGHT_TOLERANCE = 0.08;

/**
 * Measurements of the unpainted head. The pixels are the plate's own data and not a copy, so
 * nothing may write to them.
 */
interface BareHead {
  pixels: Pixels;
  gain: number;
  garment: Mask;
  neck: Mask;
  /** The robe's middle brightness. */
  cloth: number | null;
}

/**
 * Keyed by the pixel array itself: a plate changed in place would keep its old measurements.
 */
const heads = new WeakMap<Pixels, BareHead>();

/** Measured once for each picture of the set. */
function bareHead(pixels: Pixels): BareHead {
  const known = heads.get(pixels);
  if (known) return known;
  const garment = garmentMask(pixels);
  const neck = neckSkinMask(pixels).map((on, i) => (garment[i] ? 0 : on));
  const gain = gainFor(faceSkinLuma(pixels));
  const head = { pixels, gain, garment, neck, cloth: maskedMedianLuma(pixels, garment) };
  heads.set(pixels, head);
  return head;
}

/** A working copy of a part, its own skin shaded like the head under it. */
function preparedPart(source: Pixels, { slot, dx, dy }: PortraitLayer, head: BareHead): Pixels {
  const copy = source.slice();
  const relight = RELIGHT_SETTINGS[slot];
  if (!relight) return copy;
  const partMed = partSkinLuma(copy, relight.rect);
  // The head is measured where the part will come to lie. A missing or zero median on either side
  // leaves the part as painted, which also keeps the division below sound.
  const baseMed = partMed && partSkinLuma(head.pixels, shifted(relight.rect, dx, dy));
  if (!partMed || !baseMed) return copy;
  // A part at 120 over a head at 90 gives 0.75 and is brought to 90; 100 over 95 gives 0.95,
  // within the tolerance, and stays. At 50 over 150 the ratio stops at 1.9, so the part only
  // reaches 95.
  const ratio = clampBetween(baseMed / partMed, 0.55, 1.9);
  if (Math.abs(ratio - 1) > RELIGHT_TOLERANCE) relightPart(copy, relight, partMed, partMed * ratio);
  return copy;
}

const shifted = ({ x, y, w, h }: Rect, dx: number, dy: number): Rect => ({ x: x + dx, y: y + dy, w, h });

/** Lays a part on the canvas, and marks in `owned` where its hair covers the face. */
function blendOver(canvas: Pixels, part: Pixels, { dx, dy }: PortraitLayer, feature?: Mask, owned?: Mask): void {
  for (let i = 0, at = 0; at < part.length; i++, at += 4) {
    if (part[at + 3] === 0) continue;
    const alpha = part[at + 3]! / 255;
    const x = (i % SIZE) + dx;
    const y = Math.floor(i / SIZE) + dy;
    // Without the test on x, a shifted pixel would wrap round into the neighbouring row.
    if (x < 0 || y < 0 || x >= SIZE || y >= SIZE) continue;
    const to = (y * SIZE + x) * 4;
    // The feature mask is indexed by the part's pixel and the owned mask by the canvas pixel; they
    // differ as soon as the layer is shifted. Faint fringes claim nothing.
    if (owned && feature?.[i] && alpha > 0.125) owned[to / 4] = 1;
    if (alpha === 1) {
      for (let c = 0; c < 4; c++) canvas[to + c] = part[at + c]!;
      continue;
    }
    // Colours are not premultiplied, hence the division by the sum. At alpha 0.6, 200 over an
    // opaque 100 gives 160; over a clear pixel it stays 200 and only the alpha is 0.6.
    const under = (canvas[to + 3]! / 255) * (1 - alpha);
    const sum = alpha + under;
    for (let c = 0; c < 3; c++) canvas[to + c] = Math.round((part[at + c]! * alpha + canvas[to + c]! * under) / sum);
    canvas[to + 3] = Math.round(sum * 255);
  }
}

const isHairy = ({ slot }: PortraitLayer) =>
  slot === 'hair' || slot === 'beard' || slot === 'browL' || slot === 'browR';

/**
 * A fit takes precedence over a donor. The donor only lends its row widths, and without its plate
 * the part keeps its drawn shape.
 */
function fittedPart(pixels: Pixels, { fit, fitDonorFile }: PortraitLayer, head: BareHead, plates: PlateSource): Pixels {
  if (fit) return fitScaleWarp(pixels, fit);
  const donor = fitDonorFile && plates(fitDonorFile);
  return donor ? retargetBeardWidth(pixels, donor.data, head.pixels) : pixels;
}

/** Null without the head itself: features must not float. */
export function composePortrait(recipe: PortraitRecipe, plates: PlateSource): Plate | null {
  const base = plates(recipe.baseFile);
  if (!base) return null;
  const head = bareHead(base.data);
  const { effects } = recipe;
  const tone = { skin: recipe.skin, gain: head.gain, neck: head.neck, garment: head.garment };
  const canvas = base.data.slice();

  // Bare features go on first, so that one pass of skin tone covers them together with the head;
  // hairy parts wait for the second loop.
  for (const layer of recipe.layers) {
    const part = isHairy(layer) ? null : plates(layer.file);
    if (part) blendOver(canvas, preparedPart(part.data, layer, head), layer);
  }
  applySkinTone(canvas, tone);
  paintCloth(canvas, recipe, head);

  const owned = emptyMask();
  let crowns: (Crown | null)[] = [];
  for (const layer of recipe.layers) {
    const picture = isHairy(layer) ? plates(layer.file) : null;
    if (!picture) continue;
    // This is always a copy, even when nothing was fitted, so the steps below may change it in
    // place without touching the plate.
    const part = preparedPart(fittedPart(picture.data, layer, head, plates), layer, head);
    const feature = emptyMask();
    const isHair = layer.slot === 'hair';
    const streak = isHair && effects.greyStreak;
    const pepper = isHair && effects.saltPepper;
    recolourHair(part, { hairColor: recipe.hairColor, ageYears: recipe.ageYears, streak, pepper }, feature);
    if (isHair) {
      // Both cuts also clear the feature mask, so the crowns must be measured after them. Strands
      // are judged against the canvas while this hair is not yet on it.
      trimHairCrown(part, feature, head.pixels);
      removeHangingStrands(part, feature, canvas);
      crowns = hairCrowns(part, feature);
    }
    applySkinTone(part, tone, feature);
    blendOver(canvas, part, layer, feature, owned);
  }
  // Needs all hair in place, since it fills only what still shows as skin. Hair from row 20 over a
  // skull from row 12 is closed; from row 27 the gap of 15 stays bare.
  closeScalp(canvas, head.pixels, crowns, owned);

  if (effects.pocks !== undefined) paintPocks(canvas, owned, effects.pocks);
  tintEyes(canvas, recipe);
  // Eyes and pocks are placed by fixed coordinates, so the warp follows them. The ground comes
  // last: it makes every pixel opaque, and would otherwise be warped along.
  const { pinchX = 1, stretchY = 1 } = effects;
  const figure = pinchX === 1 && stretchY === 1 ? canvas : pinchStretch(canvas, pinchX, stretchY);
  if (recipe.ground) paintGroundBackdrop(figure, recipe.ground);
  return plateOf(figure);
}

/** What years of wear and washing take from a dyed robe. */
const FADED = 0.25;

function paintCloth(
  canvas: Pixels,
  { dye, cloth, collarRaw }: PortraitRecipe,
  { garment, cloth: med }: BareHead,
): void {
  if (med === null || (collarRaw && !cloth)) return;
  const undyed = nearestClothTone(med);
  // A line's colour goes before a dye and does not fade; with neither, the robe takes the undyed
  // tone nearest to its own brightness.
  const colour = cloth ? lineClothColour(cloth) : dye ? blendRgb(dye, undyed, FADED) : undyed;
  dyeGarment(canvas, colour, med, garment);
}

function tintEyes(canvas: Pixels, { layers, oddEyes, effects }: PortraitRecipe): void {
  for (const slot of ['eyeL', 'eyeR'] as const) {
    const odd = slot === 'eyeL' ? SILVER_IRIS : GOLD_IRIS;
    // Odd eyes override the irises that a trait gives; with neither, the painted eye stays.
    const tint = oddEyes ? odd : effects.irises;
    const layer = layers.find((part) => part.slot === slot);
    if (tint) paintIris(canvas, shifted(EYE_RECTS[slot], layer?.dx ?? 0, layer?.dy ?? 0), tint);
  }
}
