/** The robes in which people have their portraits painted. */
import type { BloodLineId } from '../../rules/records/people';
import type { Rgb } from './portrait-colours';

/** What people of each line like to wear; few robes are new, so all of them are a little faded. */
export const LINE_DYES: Readonly<Record<BloodLineId, readonly Rgb[]>> = {
  kuge: [
    [118, 74, 138],
    [178, 92, 104],
    [96, 138, 120],
    [190, 152, 72],
  ],
  buke: [
    [48, 66, 112],
    [74, 76, 88],
    [48, 92, 82],
    [138, 54, 50],
  ],
  kenkaku: [
    [58, 84, 128],
    [88, 102, 122],
    [70, 70, 80],
    [126, 88, 64],
  ],
  chonin: [
    [176, 128, 62],
    [140, 72, 88],
    [62, 82, 126],
    [104, 112, 66],
  ],
  yamabito: [
    [96, 104, 64],
    [118, 90, 66],
    [62, 92, 88],
    [140, 116, 82],
  ],
  nomin: [
    [62, 86, 130],
    [146, 126, 94],
    [108, 84, 70],
    [92, 110, 112],
  ],
  miya: [
    [132, 70, 130],
    [184, 108, 122],
    [196, 160, 84],
    [92, 88, 150],
  ],
  tojin: [
    [36, 116, 112],
    [160, 62, 60],
    [178, 134, 58],
    [70, 92, 140],
  ],
  emishi: [
    [44, 82, 108],
    [146, 82, 56],
    [140, 122, 96],
    [68, 76, 104],
  ],
  tengusuji: [
    [148, 66, 54],
    [72, 72, 82],
    [176, 118, 56],
    [80, 74, 116],
  ],
};
