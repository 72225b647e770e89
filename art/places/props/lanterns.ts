import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { ball, beam, box, inked, line, oval } from '../brush';
import { type Things, thing } from './thing';

/**
 * Street lamps, in the manner of each kind of settlement. All have their light about a third down, where the game
 * lets it shine.
 */
const FLAME = '#e9a84c';
const GLOW = '#fbe29a';

function paperBox(pen: Pen, half: number, top: number, foot: number, frame: string): void {
  box(pen, INK, -half - 2, top - 1, half * 2 + 4, foot - top + 2);
  box(pen, frame, -half - 1, top, half * 2 + 2, foot - top);
  box(pen, FLAME, -half + 1, top + 2, half * 2 - 2, foot - top - 4);
  box(pen, GLOW, -half + 3, top + 4, half * 2 - 6, (foot - top) * 0.5);
  box(pen, frame, -1, top, 2, foot - top);
}

/** A crooked post under a handful of straw. */
function farmLamp(pen: Pen): void {
  inked(pen, '#7c5f45', '-4,0 -3,-50 3,-50 5,0');
  line(pen, light('#7c5f45', 0.3), 2, '-2,-4 -1,-48');
  inked(pen, '#98938a', '-11,0 -7,-7 8,-6 12,0');
  paperBox(pen, 8, -70, -50, '#6b5038');
  inked(pen, '#b29660', '-18,-66 -11,-78 0,-90 11,-78 18,-66');
  for (const x of [-11, -5, 1, 7]) line(pen, shadow('#b29660', 0.3), 1.6, `${x * 0.4},-84 ${x * 1.2},-68`);
  beam(pen, '#6b5340', -5, -91, 10, 4);
}

/** An iron basket of burning pine, as fishermen hang over the water at night. */
function shoreLamp(pen: Pen): void {
  for (const x of [-15, 0, 15]) {
    line(pen, INK, 6, `${x},0 ${x * 0.2},-56`);
    line(pen, '#8d8676', 3.4, `${x},0 ${x * 0.2},-56`);
  }
  line(pen, '#cdae6a', 3, '-6,-34 7,-34');
  inked(pen, '#d9702c', '-9,-66 -11,-76 -5,-73 -1,-90 4,-75 10,-79 9,-66');
  inked(pen, FLAME, '-5,-66 -6,-72 -1,-80 3,-71 6,-73 5,-66', 0.6);
  oval(pen, GLOW, 0, -68, 3.4, 4);
  inked(pen, '#3a3638', '-13,-68 13,-68 9,-54 -9,-54');
  for (const x of [-7, -2, 3, 8]) box(pen, FLAME, x - 1, -66, 2, 9);
}

/** A red paper lantern that hangs from a painted arm. */
function marketLamp(pen: Pen): void {
  inked(pen, '#98938a', '-12,0 -9,-8 9,-8 12,0');
  beam(pen, '#5c4636', -3, -88, 6, 80);
  beam(pen, '#5c4636', -17, -88, 34, 5);
  inked(pen, '#5a667c', '-22,-86 -17,-93 17,-93 22,-86');
  ball(pen, '#c8452f', 0, -64, 13, 15);
  for (const y of [-72, -66, -60, -54]) line(pen, '#93301f', 1.4, `-11,${y} 11,${y}`);
  oval(pen, FLAME, -1, -64, 6, 8);
  oval(pen, GLOW, -1.5, -65, 3.4, 5);
  for (const y of [-82, -51]) beam(pen, '#2c2320', -6, y, 12, 3);
}

/** The tall lamp of a highroad, that travellers see from afar. */
function postLamp(pen: Pen): void {
  inked(pen, '#8c867a', '-16,0 -13,-9 13,-9 16,0');
  inked(pen, '#6a4f3c', '-8,-9 -5,-46 5,-46 8,-9');
  line(pen, light('#6a4f3c', 0.3), 2, '-5,-11 -3,-44');
  beam(pen, '#6a4f3c', -13, -50, 26, 5);
  paperBox(pen, 11, -74, -50, '#4a382c');
  for (const y of [-66, -58]) box(pen, '#4a382c', -11, y, 22, 1.6);
  inked(pen, '#77655a', '-21,-73 -14,-84 14,-84 21,-73');
  beam(pen, '#77655a', -10, -89, 20, 5);
}

/** A vermilion post lantern of the kind that lines the way to a shrine. */
function templeLamp(pen: Pen): void {
  const red = '#b1402f';
  inked(pen, '#98938a', '-12,0 -10,-9 10,-9 12,0');
  beam(pen, red, -4, -50, 8, 42);
  beam(pen, red, -11, -54, 22, 5);
  paperBox(pen, 9, -72, -54, red);
  inked(pen, '#5c7a6e', '-22,-69 -15,-76 -5,-84 5,-84 15,-76 22,-69 18,-67 -18,-67');
  line(pen, light('#5c7a6e', 0.35), 2, '-14,-75 -4,-82 3,-82');
  ball(pen, '#c9a24b', 0, -87, 3.6, 4);
}

export const LANTERNS: Things = {
  'lantern-farm': thing(42, 96, farmLamp),
  'lantern-shore': thing(42, 96, shoreLamp),
  'lantern-market': thing(50, 98, marketLamp),
  'lantern-post': thing(48, 94, postLamp),
  'lantern-temple': thing(50, 96, templeLamp),
};
