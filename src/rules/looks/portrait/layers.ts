/** Finding a part of the face set, and laying it on a head: where it moves, and how it is stretched. */
import {
  FACE_REGISTRY,
  FACE_TEMPLATE,
  type FaceGender,
  type FaceShape,
  type HeritageBaseFace,
  type HeritageFacePart,
  type PartSlot,
  SLOT_ANCHOR,
  youthOfShape,
} from '../../../data/looks/face-registry';
import { clampBetween } from '../../base/rng';
import type { PortraitLayer } from './record';

/**
 * A head much wider or taller than the donor's is matched only this far: a width of 90 against a
 * drawn 60 asks for 1.5 and gets 1.3.
 */
const HAIR_FIT_SCALE_MIN = 0.85;
const HAIR_FIT_SCALE_MAX = 1.3;
/** Smaller differences would only blur the strands. */
const HAIR_FIT_TOLERANCE = 0.03;
const EYE_ROW = FACE_TEMPLATE.eyeL[1];

/**
 * Undefined for a key that the registry does not hold; both callers then treat the part as having
 * no donor.
 */
const baseNamed = (key: string) => FACE_REGISTRY.bases.find((base) => base.key === key);

/**
 * Compares the dome of the head the hair was drawn on with that of the head it goes to. Null means
 * the hair is laid on unscaled.
 */
function hairFitScale(part: HeritageFacePart, base: HeritageBaseFace): readonly [number, number] | null {
  const donor = part.fitDonor && part.fitDonor !== base.key ? baseNamed(part.fitDonor) : undefined;
  if (!donor) return null;
  const [drawnCrown, drawnWidth] = donor.dome;
  const [crown, width] = base.dome;
  const scale = (ratio: number) => clampBetween(ratio, HAIR_FIT_SCALE_MIN, HAIR_FIT_SCALE_MAX);
  const sx = scale(width / drawnWidth);
  // Height is measured from the crown down to the template's eye row, not over the whole head.
  const sy = scale((EYE_ROW - crown) / (EYE_ROW - drawnCrown));
  // One axis beyond the tolerance is enough to return both scales: 1.1 and 1.01 are both kept,
  // while 1.02 and 1.01 give null.
  return Math.max(Math.abs(sx - 1), Math.abs(sy - 1)) < HAIR_FIT_TOLERANCE ? null : [sx, sy];
}

/** Null when the beard was drawn on this very head. */
function beardDonorFile({ fitDonor, shape }: HeritageFacePart, base: HeritageBaseFace): string | null {
  // A beard that names no donor but has a shape counts as drawn on the youth's head of that shape.
  // With neither there is no key, and the result is null.
  const key = fitDonor ?? (shape && youthOfShape(base.gender, shape));
  return key && key !== base.key ? (baseNamed(key)?.file ?? null) : null;
}

/**
 * Moves the part by the distance between this head's anchor and the template's; a slot without an
 * anchor stays where it was drawn.
 */
export function layPart(part: HeritageFacePart, base: HeritageBaseFace): PortraitLayer {
  const { slot, partId, file } = part;
  const anchor = SLOT_ANCHOR[slot];
  const layer: PortraitLayer = {
    slot,
    partId,
    file,
    dx: anchor ? base[anchor][0] - FACE_TEMPLATE[anchor][0] : 0,
    dy: anchor ? base[anchor][1] - FACE_TEMPLATE[anchor][1] : 0,
  };
  // False for other slots and null for hair that needs no scaling. In both cases the field stays
  // absent, and so out of the recipe's key.
  const fit = slot === 'hair' && hairFitScale(part, base);
  if (fit) layer.fit = fit;
  const donor = slot === 'beard' && beardDonorFile(part, base);
  if (donor) layer.fitDonorFile = donor;
  return layer;
}

/**
 * Compares the plain strings without regard to locale. The order matters because choosePart takes
 * parts by their index: another order would give people other faces.
 */
const comparePartId = (a: HeritageFacePart, b: HeritageFacePart) => (a.partId < b.partId ? -1 : 1);

export function partsForSlot(slot: PartSlot, gender: FaceGender, shape: FaceShape): HeritageFacePart[] {
  // A part without a gender or shape suits everyone. The filter makes a new array, so the sort
  // leaves the registry's own order alone.
  const fits = (part: HeritageFacePart) =>
    part.slot === slot && (part.gender ?? gender) === gender && (part.shape ?? shape) === shape;
  return FACE_REGISTRY.parts.filter(fits).sort(comparePartId);
}

/**
 * Signature parts are left out so that no gene can land on them; choosePart looks them up among
 * all candidates when a mark calls for one.
 */
export function plainPartsOfLine(parts: readonly HeritageFacePart[], line: string): HeritageFacePart[] {
  return parts.filter((part) => !part.signature && part.line === line);
}
