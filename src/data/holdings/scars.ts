/** How a scar is spoken of. */

export const GRIEVOUS_SCAR_TEXTS: readonly string[] = [
  'a saber-line from brow to jaw that never fully closed',
  'a puckered thrust-mark below the ribs that aches in rain',
  'a shoulder rebuilt crooked around an old cut to the bone',
  'a pale seam across the throat, a finger-width from the end',
  'three fingers of the off hand that no longer straighten',
];

/**
 * Worded like the grievous ones, in lower case and without a full stop, to fit inside a sentence.
 * There are six here and five there, so index 5 is valid only in this list.
 */
export const MINOR_SCAR_TEXTS: readonly string[] = [
  'a thin white line along the forearm',
  'a nick through the eyebrow',
  'a shallow crescent across the knuckles',
  'a short seam over the collarbone',
  'a graze-mark on the cheekbone',
  'a faded cut across the calf',
];
