/** What faces are painted in: complexions, hair, eyes, undyed cloth, and the ground behind each line of blood. */

export type Rgb = readonly [red: number, green: number, blue: number];

/** The colours in which all skin is drawn, dark to light. Every other complexion has one colour for each of them. */
export const BASE_SKIN_RAMP: readonly Rgb[] = [
  [97, 44, 40],
  [111, 61, 47],
  [128, 72, 64],
  [145, 90, 76],
  [166, 106, 83],
  [185, 122, 98],
  [196, 137, 114],
  [215, 154, 121],
  [231, 173, 135],
  [239, 197, 144],
  [244, 202, 163],
  [243, 228, 196],
];

/** Of those born without colour. */
export const PALE_SKIN_RAMP: readonly Rgb[] = [
  [188, 150, 148],
  [201, 164, 161],
  [212, 176, 172],
  [221, 187, 183],
  [229, 197, 193],
  [236, 208, 203],
  [241, 216, 212],
  [245, 224, 220],
  [248, 231, 227],
  [250, 237, 234],
  [252, 242, 239],
  [254, 248, 246],
];

export const SICKLY_SKIN_RAMP: readonly Rgb[] = [
  [75, 61, 53],
  [90, 77, 64],
  [105, 89, 80],
  [122, 107, 94],
  [140, 123, 106],
  [158, 140, 122],
  [171, 154, 137],
  [188, 171, 149],
  [205, 189, 165],
  [218, 209, 179],
  [224, 215, 191],
  [233, 237, 216],
];

/** Undyed hemp and silk, dark to light. */
export const CLOTH_TONES: readonly Rgb[] = [
  [94, 86, 67],
  [133, 118, 89],
  [164, 149, 122],
  [203, 186, 156],
];

/** By the value of `hairColor`: blue-black, dark brown, chestnut, white, red, grey. */
export const HAIR_COLOURS: readonly Rgb[] = [
  [62, 61, 78],
  [74, 56, 44],
  [116, 71, 44],
  [226, 220, 212],
  [150, 74, 38],
  [175, 168, 157],
];
export const BLACK_HAIR = 0;
export const WHITE_HAIR = 3;
export const GREY_HAIR = 5;

export const SHIRAKO_IRIS: Rgb = [192, 70, 92];
export const WEAK_EYED_IRIS: Rgb = [172, 184, 194];
export const GOLD_IRIS: Rgb = [198, 158, 61];
export const SILVER_IRIS: Rgb = [186, 192, 200];

/** The light behind people of each line; `shomin` is common stock. */
export const LINE_GROUND_COLOURS: Readonly<Record<string, Rgb>> = {
  kuge: [79, 74, 123],
  buke: [74, 83, 55],
  kenkaku: [33, 83, 125],
  chonin: [110, 66, 91],
  yamabito: [39, 90, 59],
  nomin: [94, 78, 34],
  miya: [110, 62, 115],
  tojin: [0, 90, 85],
  emishi: [12, 87, 106],
  tengusuji: [126, 60, 63],
  shomin: [64, 84, 81],
};
