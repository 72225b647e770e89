/** What people in the street carry on their backs and shoulders, and what they hold over their heads. */
import type { Burden } from '../../../data/towns/passers-by';
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Villager } from '../../../rules/towns/villagers';
import { box, oval, shape } from '../../kit/brush';
import { EDGE, LINE, type Load, lay, outlined } from '../../kit/held-things';

type Ctx = CanvasRenderingContext2D;
type Paint = (ctx: Ctx) => void;

/**
 * Shared by baskets and bales. The cords start 2.5 in and stand 4 apart, so a basket 12 wide gets
 * three of them.
 */
function straw(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  outlined(ctx, INK.thatch, x, y, w, h);
  box(ctx, INK.thatchLit, x, y, w, 1);
  box(ctx, INK.thatchDark, x, y + h - 1.5, w, 1.5);
  for (let at = x + 2.5; at < x + w - 1; at += 4) box(ctx, INK.thatchEave, at, y, 0.8, h);
}

/** Hung from the end of a pole by two cords. */
const basket = (fill: Paint): Load => ({
  w: 16,
  h: 18,
  // Both cords run from the rim to the middle of the top edge, where the load meets the pole.
  paint(ctx) {
    ctx.strokeStyle = LINE;
    ctx.lineWidth = 0.7;
    ctx.beginPath();
    ctx.moveTo(2.5, 11);
    ctx.lineTo(8, 0);
    ctx.lineTo(13.5, 11);
    ctx.stroke();
    // The goods go in before the straw, which then hides their lower part and makes them seem to
    // lie inside.
    fill(ctx);
    straw(ctx, 2, 11.5, 12, 5);
  },
});

const GREENS = basket((ctx) => {
  for (const x of [4, 7.5, 11.5]) {
    // The dark oval is 0.8 larger all round than the green one over it, which leaves an outline.
    // Its lower edge at 13.3 is below the rim at 11.5 and gets covered.
    oval(ctx, LINE, x, 10, 2.9, 3.3);
    oval(ctx, INK.leafLit, x, 10, 2.1, 2.5);
    box(ctx, INK.rice, x - 0.5, 8, 1, 2);
  }
});

const FISH = basket((ctx) => {
  for (const x of [4.5, 8, 11.5]) {
    shape(ctx, LINE, x - 2, 12, x - 0.4, 5.6, x + 2.2, 12);
    shape(ctx, INK.kawaraLit, x - 1.2, 12, x - 0.2, 7, x + 1.3, 12);
    box(ctx, INK.blade, x - 0.5, 9, 0.8, 3);
  }
});

/** One end of a kitchen on a pole: drawers, and a lamp to be found by. */
const KITCHEN: Load = {
  w: 16,
  h: 24,
  // The two posts reach from the crossbar down to the drawers at 10, and the lamp hangs in the gap
  // between them.
  paint(ctx) {
    outlined(ctx, INK.timberLit, 3, 2, 1.2, 8);
    outlined(ctx, INK.timberLit, 11.8, 2, 1.2, 8);
    outlined(ctx, INK.woodWall, 1.5, 1, 13, 1.6);
    outlined(ctx, INK.woodWallLit, 2, 10, 12, 12);
    box(ctx, INK.woodDark, 2, 15.5, 12, 0.9);
    box(ctx, INK.woodDark, 7.5, 16, 0.9, 6);
    outlined(ctx, INK.lanternLit, 5.5, 4, 5, 5);
    box(ctx, INK.sash, 7.5, 5, 1, 3);
  },
};

const CHEST: Load = {
  w: 16,
  h: 24,
  paint(ctx) {
    outlined(ctx, INK.thatch, 2, 1.5, 12, 3.5);
    outlined(ctx, INK.woodWall, 2.5, 5.5, 11, 17);
    box(ctx, INK.woodWallLit, 2.5, 5.5, 11, 1.4);
    // Each line opens a drawer, with its pull 1.6 below the line.
    for (const y of [10, 14, 18]) {
      box(ctx, INK.woodDark, 2.5, y, 11, 0.8);
      box(ctx, INK.gold, 7.4, y + 1.6, 1.3, 0.9);
    }
  },
};

const BALES: Load = {
  w: 18,
  h: 26,
  paint(ctx) {
    // Steps of 8 with bales 7 high leave a narrow gap between them.
    for (const y of [1, 9, 17]) straw(ctx, 1.5, y, 15, 7);
  },
};

const LETTERS: Load = {
  w: 12,
  h: 10,
  paint(ctx) {
    outlined(ctx, INK.tileDark, 1.5, 2, 9, 6);
    box(ctx, INK.sash, 1.5, 4.2, 9, 1.4);
    box(ctx, INK.gold, 5.2, 3.4, 1.6, 3);
  },
};

const KITE: Load = {
  w: 18,
  h: 22,
  paint(ctx) {
    outlined(ctx, INK.text, 2, 2, 14, 18);
    oval(ctx, INK.sash, 9, 9, 4.2, 4.2);
    box(ctx, INK.slate, 2, 16, 14, 2);
    box(ctx, LINE, 8.7, 2, 0.6, 18);
  },
};

/** Pixels from the feet. */
const SHOULDER = 33;
/**
 * Half the length of the pole: a load hangs this far to each side of the body, and the pole sticks
 * out 1 pixel more.
 */
const POLE = 19;

/**
 * The swing moves both ends and their loads by the full amount, but the middle of the curve by
 * only half of it, so the pole seems to spring on the shoulder.
 */
function drawPole(ctx: Ctx, x: number, feet: number, load: Load, swing: number): void {
  const y = feet - SHOULDER;
  ctx.strokeStyle = LINE;
  ctx.lineWidth = 2.4;
  ctx.beginPath();
  ctx.moveTo(x - POLE - 1, y + 1.5 + swing);
  ctx.quadraticCurveTo(x, y - 3, x + POLE + 1, y + 1.5 + swing);
  ctx.stroke();
  ctx.strokeStyle = INK.rope;
  ctx.lineWidth = 1.1;
  // Strokes the same path again, thinner: 1.1 over 2.4 leaves a dark edge of 0.65 on each side.
  ctx.stroke();
  lay(ctx, load, x - POLE, y + 1 + swing);
  lay(ctx, load, x + POLE, y + 1 + swing);
}

/** Only whoever runs has it high in the air. */
function drawKite(ctx: Ctx, x: number, feet: number, side: number, moving: boolean, time: number): void {
  // In flight it wavers between 22 and 28 pixels aside and 74 and 82 above the feet. The two sines
  // run at different paces, so it does not swing along one line.
  const away = moving ? 25 + 3 * Math.sin(1.7 * time) : 11;
  const height = moving ? 78 + 4 * Math.sin(2.3 * time) : 25;
  const kiteX = x + side * away;
  const top = feet - height;
  ctx.strokeStyle = 'rgba(232, 224, 208, 0.75)';
  ctx.lineWidth = 0.6;
  ctx.beginPath();
  ctx.moveTo(x + side * 6, feet - 14);
  // The string ends at half the height of the kite, which is 22. Its control point lies at 0.8 of
  // the way out but only half of the way up, and that makes it sag.
  ctx.quadraticCurveTo(x + side * 0.8 * away, feet - 0.5 * height, kiteX, top + 11);
  ctx.stroke();
  if (moving) {
    ctx.strokeStyle = INK.sash;
    ctx.lineWidth = 1.2;
    ctx.beginPath();
    ctx.moveTo(kiteX, top + 20);
    // Four pieces of tail, each 4 lower. Taking i off the time lets the wave run down the tail.
    for (let i = 1; i < 5; i++) ctx.lineTo(kiteX + side * i + 2 * Math.sin(5 * time - i), top + 20 + 4 * i);
    ctx.stroke();
  }
  // Laid last, to cover the end of the string and the start of the tail.
  lay(ctx, KITE, kiteX, top);
}

/**
 * Whatever is in neither this table nor ON_BACKS is drawn as a kite by drawBurden, so a new burden
 * needs an entry in one of them.
 */
const ON_POLES: Partial<Record<Burden, Load>> = { greens: GREENS, fish: FISH, noodles: KITCHEN };

/** `rise` is the top above the feet, `aside` the distance from the middle of the body. */
const ON_BACKS: Partial<Record<Burden, { load: Load; rise: number; aside: number }>> = {
  chest: { load: CHEST, rise: 41, aside: 7 },
  bales: { load: BALES, rise: 44, aside: 7 },
  letters: { load: LETTERS, rise: 36, aside: 9 },
};

export const isOnBack = (burden: Burden): boolean => burden in ON_BACKS;

/** Drawn before whoever carries it, or after them when it hides their back. */
export function drawBurden(
  ctx: Ctx,
  burden: Burden,
  x: number,
  feet: number,
  { looksRight, looksAway, moving }: Villager,
  phase: number,
  time: number,
): void {
  // The side of the back, which is left for somebody who looks right. A kite trails on this side
  // too.
  const behind = looksRight ? -1 : 1;
  // Over phases 0, 1, 2 and 3 this gives 0, 1, 0 and -1; whoever stands still carries the load
  // level.
  const swing = moving ? Math.sin((phase * Math.PI) / 2) : 0;
  const onPole = ON_POLES[burden];
  const onBack = ON_BACKS[burden];
  if (onPole) drawPole(ctx, x, feet, onPole, swing);
  else if (onBack) lay(ctx, onBack.load, x + (looksAway ? 0 : onBack.aside * behind), feet - onBack.rise + 0.5 * swing);
  else drawKite(ctx, x, feet, behind, moving, time);
}

/**
 * Three domes, each smaller than the last, leave a dark outline and a coloured rim around the
 * paper. All of it is drawn about the middle at 19, half the width.
 */
const umbrella = (paper: string, rim: string): Load => ({
  w: 38,
  h: 18,
  paint(ctx) {
    const dome = (colour: string, edge: number) => {
      ctx.fillStyle = colour;
      ctx.beginPath();
      ctx.moveTo(1 + edge, 14 - edge);
      ctx.quadraticCurveTo(8, 4 + edge, 19, 1.5 + edge);
      ctx.quadraticCurveTo(30, 4 + edge, 37 - edge, 14 - edge);
      ctx.quadraticCurveTo(19, 18.5 - edge, 1 + edge, 14 - edge);
      ctx.fill();
    };
    dome(LINE, 0);
    dome(rim, EDGE);
    dome(paper, 2);
    ctx.strokeStyle = 'rgba(29, 23, 18, 0.5)';
    ctx.lineWidth = 0.5;
    ctx.beginPath();
    for (const x of [6, 12, 19, 26, 32]) {
      ctx.moveTo(19, 3);
      // The ribs end a little higher towards the sides, as the rim does: 15 in the middle, about
      // 13.9 at x = 6.
      ctx.lineTo(x, 15 - Math.abs(x - 19) / 12);
    }
    ctx.stroke();
    box(ctx, LINE, 18, 0, 2, 3);
  },
});

const UMBRELLAS = [
  umbrella(INK.torii, INK.text),
  umbrella(INK.noren, INK.text),
  umbrella(INK.rope, INK.cloth1),
  umbrella(INK.jadeAwning, INK.text),
] as const;

/**
 * Gives the index that drawUmbrella takes as which: a whim of 6 picks the third. The whim must be
 * a whole number and not negative, or there is no such umbrella.
 */
export const umbrellaOf = (whim: number): number => whim % UMBRELLAS.length;

/** `top` is the top of the head. */
export function drawUmbrella(ctx: Ctx, which: number, x: number, top: number, looksRight: boolean): void {
  // The stick is held on the side away from where the person looks, 4 pixels from the middle of
  // the paper.
  const hand = x + (looksRight ? -6 : 6);
  box(ctx, LINE, hand - 0.8, top, 1.6, 25);
  box(ctx, INK.rope, hand - 0.3, top, 0.6, 24);
  // Comes after the stick, so the paper hides its upper end.
  lay(ctx, UMBRELLAS[which]!, x + (looksRight ? -2 : 2), top - 8);
}
