import type { Canvas } from '@napi-rs/canvas';
import { DYE, INK, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { beam, box, cutOut, fill, inked, line, oval } from '../places/brush';

/** What the events of a life tell of and no street shows: drawn upwards from (0, 0), at half the size at which it is seen. */
interface Tiding {
  size: readonly [width: number, height: number];
  paint: (pen: Pen) => void;
}

/** A fat purse of brocade, its cord come undone. */
function purse(pen: Pen): void {
  const cloth = DYE.plum;
  pen.scale(0.64, 0.64);
  inked(pen, cloth, '-12,0 -16,-6 -13,-14 -6,-18 6,-18 13,-14 16,-6 12,0', 1.4);
  fill(pen, shadow(cloth, 0.3), '4,-1 12,-1 15,-6 12,-13 8,-8');
  for (const [x, y] of [
    [-8, -6],
    [-2, -11],
    [1, -4],
    [7, -10],
  ] as const) {
    oval(pen, DYE.gold, x, y, 1.8, 1.8);
  }
  inked(pen, light(cloth, 0.2), '-6,-18 -9,-24 -3,-22 1,-25 4,-22 9,-24 6,-18', 1.4);
  line(pen, DYE.vermilion, 2, '-7,-18 7,-18 12,-14 18,-12 20,-3');
  oval(pen, DYE.gold, 22, -2, 3.4, 1.8);
}

/** The star with a tail: a red head, and hair blown to the right. */
function broomStar(pen: Pen): void {
  fill(pen, '#7d2f3a', '-26,-10 40,-34 44,-27 34,-24 46,-19 30,-17 42,-11 20,-11 -24,-5');
  fill(pen, '#c5523c', '-26,-10 26,-26 22,-20 32,-18 14,-14 -24,-6');
  fill(pen, '#eda65c', '-27,-10 6,-18 2,-13 -25,-5');
  oval(pen, '#eda65c', -27, -8, 6, 6);
  oval(pen, '#fbe9bd', -28, -9, 3.4, 3.4);
}

/** It looks to the left, at the door. */
function crow(pen: Pen): void {
  const post = '#6a513e';
  beam(pen, post, -9, -52, 18, 52);
  for (const [x, y, h] of [
    [-3, -44, 18],
    [3, -30, 22],
  ] as const) {
    box(pen, shadow(post, 0.4), x, y, 1.4, h);
  }
  inked(pen, light(post, 0.1), '-13,-52 -11,-57 11,-57 13,-52', 1.4);
  const black = '#2b2c3a';
  line(pen, INK, 1.8, '-2,-57 -2,-62');
  line(pen, INK, 1.8, '4,-57 4,-62');
  fill(pen, black, '8,-66 24,-56 22,-61 27,-60 12,-74');
  fill(pen, black, '-10,-74 -6,-64 2,-60 10,-64 14,-72 6,-80 -4,-82');
  oval(pen, black, -8, -82, 6.4, 6);
  fill(pen, '#4a4b5c', '-20,-80 -13,-84 -12,-79');
  fill(pen, '#4d5474', '-1,-76 12,-72 18,-63 6,-66');
  line(pen, '#6d769c', 1, '0,-74 12,-68');
  oval(pen, '#e9c267', -9.5, -83.5, 1.5, 1.5);
}

/** Up to its knees in the ford. */
function crane(pen: Pen): void {
  const white = PAPER.pale;
  line(pen, INK, 2, '-2,0 -1,-30');
  line(pen, INK, 2, '6,0 7,-14 4,-30');
  fill(pen, white, '-16,-42 -8,-31 6,-28 20,-33 28,-40 14,-48 -4,-50');
  fill(pen, shadow(white, 0.18), '-10,-34 6,-28 20,-33 8,-34');
  fill(pen, '#2d3040', '14,-42 34,-34 30,-31 34,-27 22,-27 10,-33');
  line(pen, white, 5, '-11,-44 -15,-56 -10,-68 -12,-80');
  line(pen, '#2d3040', 4.6, '-13,-52 -13,-60 -9,-68 -11,-76');
  oval(pen, white, -13, -82, 4.6, 4);
  fill(pen, '#c23b2c', '-17,-85 -12,-88 -9,-85');
  fill(pen, '#8a7a4d', '-17,-83 -30,-79 -16,-80');
  oval(pen, INK, -14, -82.4, 1, 1);
  line(pen, '#d9e2de', 1.6, '-12,0 -5,-1 3,0');
  line(pen, '#d9e2de', 1.6, '1,-2 10,-3 17,-1');
}

/** Bamboo at the gate, bowed over with paper wishes. */
function wishes(pen: Pen): void {
  const green = '#6c8c52';
  line(pen, INK, 7, '12,0 10,-50 4,-92 -14,-118 -34,-122');
  line(pen, green, 4.6, '12,0 10,-50 4,-92 -14,-118 -34,-122');
  for (const [x, y] of [
    [10, -30],
    [8, -62],
    [1, -96],
  ] as const) {
    box(pen, shadow(green, 0.4), x - 3, y, 6, 1.6);
  }
  const leaf = (x: number, y: number, way: number) => {
    const at = (dx: number, dy: number) => [x + dx * way, y + dy] as const;
    inked(pen, light(green, 0.12), [at(0, 0), at(8, -4), at(20, 2), at(8, 4)], 1);
  };
  for (const [x, y, way] of [
    [8, -60, 1],
    [6, -78, -1],
    [2, -98, 1],
    [-4, -108, -1],
    [-12, -118, 1],
    [-22, -121, -1],
    [-30, -122, -1],
    [8, -44, -1],
  ] as const) {
    leaf(x, y, way);
  }
  const papers = [DYE.vermilion, PAPER.pale, '#d9b55f', '#6f9aa8', '#c88aa0', PAPER.pale, '#7fa070'];
  papers.forEach((colour, i) => {
    const x = -36 + i * 8.4;
    const y = -112 + i * 5 + (i % 2) * 9;
    line(pen, INK, 1, [
      [x + 2.5, y - 9],
      [x + 2.5, y],
    ]);
    beam(pen, colour, x, y, 5.4, 17);
    box(pen, shadow(colour, 0.55), x + 2.2, y + 4, 1, 9);
  });
}

const TIDINGS: Record<string, Tiding> = {
  purse: { size: [34, 22], paint: purse },
  'broom-star': { size: [90, 44], paint: broomStar },
  crow: { size: [60, 96], paint: crow },
  crane: { size: [74, 96], paint: crane },
  wishes: { size: [100, 134], paint: wishes },
};

function drawTiding({ size: [width, height], paint }: Tiding): Canvas {
  return cutOut(
    width + 8,
    height + 8,
    (pen) => {
      pen.translate(width / 2 + 4, height + 4);
      paint(pen);
    },
    { outline: 1 },
  );
}

export function pictures(): Picture[] {
  return Object.entries(TIDINGS).map(([name, tiding]) => ({
    path: `tidings/${name}.png`,
    draw: () => drawTiding(tiding),
  }));
}
