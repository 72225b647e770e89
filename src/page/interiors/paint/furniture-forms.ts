/** Furniture built from a few rectangles, for whatever has no picture. Nothing that stands in the way is invisible. */
import { INTERIOR_PALETTE as INK } from '../../../data/towns/interior-looks';
import type { MapProp } from '../../../rules/records/world';

/**
 * Draws a piece of furniture as a stack of filled rectangles, chosen by the kind of the prop. The
 * exported function looks up a form in a table and hands it a pen, which carries the size,
 * variant, place and time of the piece and a box function that measures from its top-left corner.
 * A form paints from back to front, so the order of its calls decides what stays visible. Nothing
 * is remembered between frames: movement comes from the time alone.
 */
interface Pen {
  w: number;
  h: number;
  variant: number;
  /** Of the piece's place, so that fires do not flicker together. */
  x: number;
  y: number;
  time: number;
  /** From the piece's top-left corner. */
  box(colour: string, x: number, y: number, w: number, h: number): void;
}

type Form = (pen: Pen) => void;

const glow = (rgb: string, alpha: number) => `rgba(${rgb}, ${alpha.toFixed(3)})`;

/** A body with a lighter top. */
const block =
  (body: string, top: string, rim = 3): Form =>
  ({ box, w, h }) => {
    box(body, 0, 0, w, h);
    box(top, 0, 0, w, rim);
  };

/** Upright things on a wide shelf, lying ones on a narrow one. */
const shelf =
  (...colours: string[]): Form =>
  ({ box, w, h }) => {
    box(INK.woodDark, 0, 0, w, h);
    box(INK.woodLit, 0, 0, w, 2);
    // The longer side decides. In a shelf 40 wide and 20 high, upright things 5 wide stand at 4,
    // 12, 20 and 28; the limit of w - 5 keeps the last one inside. The colours repeat in turn, so
    // a shelf needs at least one.
    if (w >= h) {
      for (let x = 4, i = 0; x < w - 5; x += 8, i++) box(colours[i % colours.length]!, x, 5, 5, h - 10);
    } else for (let y = 4, i = 0; y < h - 8; y += 9, i++) box(colours[i % colours.length]!, 3, y, w - 6, 6);
  };

/** A round vessel with a rim and something in it. */
const vessel =
  (body: string, rim: string, inside: string): Form =>
  ({ box, w, h }) => {
    box(body, 3, 4, w - 6, h - 4);
    box(body, 1, 7, w - 2, h - 10);
    box(rim, 2, 2, w - 4, 3);
    box(inside, 5, 3, w - 10, 2);
  };

/** Something hung over or leaning in a frame. */
const rackOf =
  (colour: string, lit: string): Form =>
  ({ box, w, h }) => {
    box(INK.woodDark, 0, 0, 3, h);
    box(INK.woodDark, w - 3, 0, 3, h);
    box(INK.woodLit, 0, 0, w, 3);
    box(colour, 4, 3, w - 8, h - 8);
    box(lit, 4, 3, w - 8, 2);
  };

/**
 * The four numbers are insets from the edges of the piece, not a position and a size.
 */
const fire = ({ box, w, h, x, y, time }: Pen, left: number, top: number, right: number, bottom: number): void => {
  // Swings between 0.27 and 0.83, about once in each unit of time. The place shifts the phase, and
  // the inner flame below uses 0.82 of the same value, so both layers swell together.
  const f = 0.55 + 0.28 * Math.sin(6 * time + 0.1 * (x + y));
  box(glow('224, 120, 40', f), left, top, w - left - right, h - top - bottom);
  box(glow('255, 200, 90', 0.82 * f), left + 4, top + 3, w - left - right - 8, h - top - bottom - 6);
};

/**
 * The streak jumps between three places twice in each unit of time: from x = 5 with a step of 4 it
 * lies at 5, 9, 13 and then at 5 again.
 */
const glint = ({ box, time }: Pen, x: number, y: number, step: number): void =>
  box('rgba(120, 160, 190, 0.5)', x + step * (Math.floor(2 * time) % 3), y, 6, 1);

/**
 * The keys are the kinds of props. A kind without an entry still gets drawn, as the wooden block
 * chosen in drawFurnitureForm.
 */
const FORMS: Readonly<Record<string, Form>> = {
  mat({ box, w, h }) {
    box('#7a6a45', 0, 0, w, h);
    box('#8d7c52', 1, 1, w - 2, 2);
    for (let x = 4; x < w - 2; x += 4) box('rgba(0, 0, 0, 0.15)', x, 2, 1, h - 4);
  },
  screen({ box, w, h, variant }) {
    box(INK.woodDark, -1, -1, w + 2, h + 2);
    // About one panel for every 20 pixels, but at least two. A width of 60 gives three panels 20
    // apart and 18 wide, and the dark backing shows through the gaps of 2.
    const panels = Math.max(2, Math.round(w / 20));
    const paper = variant === 2 ? INK.goldLit : variant === 1 ? INK.paper : '#c9ae6a';
    for (let i = 0; i < panels; i++) {
      box(paper, (i * w) / panels, 0, w / panels - 2, h);
      const stroke = variant === 2 ? 'rgba(120, 60, 30, 0.6)' : 'rgba(20, 17, 15, 0.5)';
      // The remainder moves each stroke one pixel lower than the last, at 4, 5, 6 and so on, and
      // starts over after six panels.
      box(stroke, (i * w) / panels + 2, 4 + ((7 * i) % 6), w / panels - 6, 1);
    }
  },
  counter({ box, w, h }) {
    box(INK.wood, 0, 0, w, h);
    box(INK.woodLit, 0, 0, w, 4);
    box('rgba(0, 0, 0, 0.2)', 0, h - 4, w, 4);
    // Four goods spread over the width, but never closer than 24. At 190 wide they start at 12,
    // 52, 92 and 132; at the least spacing the last one ends at 94, so a counter must be at least
    // that wide to hold them.
    const step = Math.max(24, (w - 30) / 4);
    ['#a85f4a', INK.cloth, INK.gold, '#5f7a3a'].forEach((colour, i) => {
      box(colour, 12 + i * step, 5, 10, 6);
    });
  },
  shelf: shelf('#8d7c52', '#a85f4a'),
  goods: shelf('#a85f4a', INK.cloth, INK.gold, '#5f7a3a'),
  bookshelf: shelf('#7a5a2a', INK.cloth, '#a83a30', INK.washi),
  sakeshelf: shelf(INK.washi, '#5f7a3a', '#8d7c52'),
  bed({ box, w, h, variant }) {
    box('#5a4a35', -2, -2, w + 4, h + 4);
    box(INK.washi, 0, 0, w, h);
    // The cover takes the lower 60 percent: on a bed 50 high it runs from 20 to 50, with a thin
    // shadow along its upper edge.
    box(variant === 1 ? '#7a5a2a' : INK.cloth, 0, 0.4 * h, w, 0.6 * h);
    box('rgba(0, 0, 0, 0.15)', 0, 0.4 * h, w, 2);
    box('#d8cdb8', w / 2 - 4, 2, 8, 5);
  },
  lowtable({ box, w, h, variant }) {
    box(INK.wood, 0, 0, w, h);
    box(INK.woodLit, 0, 0, w, 3);
    // Variant 1 has a pale sheet with an ink line down its middle; any other number gets the dark
    // vessel between two small pale ones.
    if (variant === 1) {
      box(INK.washi, w / 2 - 8, 5, 16, 9);
      box(INK.ink, w / 2, 5, 1, 9);
      box(INK.ink, w - 10, 6, 6, 1);
    } else {
      box(INK.ink, w / 2 - 3, 6, 7, 6);
      for (const x of [6, w - 10]) box(INK.washi, x, 8, 4, 3);
    }
  },
  // Forms that build on another form or on fire take the whole pen, because they have to pass it
  // on.
  writingdesk(pen) {
    const { box, w } = pen;
    block(INK.lacquer, INK.woodDark)(pen);
    box(INK.washi, 8, 5, 16, 9);
    box(INK.ink, w - 12, 6, 6, 5);
  },
  stool: block(INK.wood, INK.woodLit, 2),
  chest({ box, w, h, variant }) {
    box(variant === 1 ? '#4f4436' : '#5a4632', 0, 0, w, h);
    for (const y of [4, h - 5]) box(INK.woodDark, 0, y, w, 2);
    box(INK.gold, w / 2 - 2, 3, 4, 5);
  },
  hearth(pen) {
    const { box, w, h } = pen;
    box('#57504a', -3, -3, w + 6, h + 6);
    box(INK.ink, 0, 0, w, h);
    fire(pen, 5, 6, 5, 5);
    // Painted after the fire so that it stands dark in front of the flames. The thin line below it
    // begins 6 pixels above the piece, outside its ground.
    box(INK.ink, w / 2 - 4, 1, 8, 6);
    box('rgba(20, 17, 15, 0.8)', w / 2, -6, 1, 7);
  },
  forge(pen) {
    const { box, w, h } = pen;
    block(INK.stoneA, '#494952', 4)(pen);
    // Measured from the lower edge, so a deeper forge gains stone above its mouth. The fire then
    // keeps 2 pixels of dark on every side: the mouth runs from h - 24 to h - 4, the glow from h -
    // 22 to h - 6.
    box(INK.ink, 6, h - 24, w - 12, 20);
    fire(pen, 8, h - 22, 8, 6);
  },
  hibachi(pen) {
    vessel('#7a5a2a', '#9a7538', INK.ink)(pen);
    // With 2 above and h - 8 below, the glow is always 6 pixels high and stays at the mouth of the
    // vessel, however tall that is.
    fire(pen, 4, 2, 4, pen.h - 8);
  },
  brazier(pen) {
    vessel('#7a5a2a', '#9a7538', INK.ink)(pen);
    fire(pen, 3, 2, 3, pen.h - 8);
  },
  censer(pen) {
    vessel(INK.gold, INK.goldLit, INK.ink)(pen);
    pen.box(INK.goldLit, pen.w / 2 - 1, 0, 2, 3);
  },
  altar({ box, w, h, variant }) {
    // A plain wooden altar, which must return here, or the red one would be painted over it.
    if (variant === 1) {
      box(INK.wood, 0, 4, w, h - 4);
      box(INK.woodLit, -2, 2, w + 4, 3);
      box(INK.washi, w / 2 - 2, 7, 4, 5);
      return;
    }
    box('#a83a30', 0, 0, w, h);
    box('#c74a3d', 0, 0, w, 3);
    box(INK.gold, 4, h - 5, w - 8, 2);
    for (const x of [6, w - 10]) box(INK.washi, x, 5, 4, 9);
    box(INK.blade, w / 2 - 4, 5, 8, 8);
    box('rgba(255, 255, 255, 0.35)', w / 2 - 3, 6, 3, 3);
  },
  offering({ box, w, h }) {
    box(INK.woodDark, 0, 0, w, h);
    box(INK.wood, 2, 2, w - 4, h - 4);
    for (let x = 6; x < w - 3; x += 6) box(INK.ink, x, 4, 2, h - 8);
  },
  anvil({ box, w, h }) {
    box(INK.wood, 3, h - 5, w - 6, 5);
    box('#4c4c55', 0, 4, w, h - 8);
    box('#4c4c55', 4, 0, w - 8, 6);
    box('#6a6a75', 4, 0, w - 8, 2);
  },
  trough(pen) {
    const { box, w, h } = pen;
    box(INK.wood, 0, 0, w, h);
    box('#1d2f3d', 3, 3, w - 6, h - 6);
    glint(pen, 5, 4, 4);
  },
  tub(pen) {
    const { box, w, h } = pen;
    box(INK.woodDark, 0, 0, w, h);
    box(INK.wood, 2, 2, w - 4, h - 4);
    // The water comes next and covers the middle of this band, leaving 4 pixels of it at either
    // side.
    box('#2a1f16', 2, h / 2, w - 4, 2);
    box('#1d2f3d', 6, 6, w - 12, h - 12);
    glint(pen, 9, 9, 6);
  },
  basin: vessel(INK.wood, INK.woodLit, '#1d2f3d'),
  rack({ box, w, h }) {
    box(INK.woodDark, 0, 0, w, 3);
    box(INK.woodDark, 0, h - 3, w, 3);
    for (const x of [0, w - 3]) box(INK.woodDark, x, 0, 3, h);
    // One blade for every 26 pixels, but at least two, which also keeps the divisor below from
    // being zero. At 80 wide there are three, at 10, 40 and 70: the first and last stay 10 from
    // the edges.
    const blades = Math.max(2, Math.floor(w / 26));
    for (let i = 0; i < blades; i++) {
      const x = 10 + (i * (w - 20)) / Math.max(1, blades - 1);
      box(INK.blade, x, 3, 2, h - 6);
      box(INK.gold, x - 1, 4, 4, 2);
    }
  },
  spearrack({ box, w, h }) {
    for (let x = 5; x < w - 4; x += 7) {
      box(INK.woodLit, x, 8, 2, h - 8);
      box(INK.blade, x, 0, 2, 9);
    }
    // The rails come after the spears, so they cross in front of the shafts and seem to hold them.
    for (const y of [h / 3, h - 8]) box(INK.woodDark, 0, y, w, 4);
  },
  armorstand({ box, w, h }) {
    box(INK.lacquer, w / 2 - 10, h - 14, 20, 14);
    // Only the height of the body follows the piece; the other parts keep their size and are
    // placed from the middle or the edges. It needs h above 34 to have any height at all.
    box(INK.cushion, w / 2 - 11, 18, 22, h - 34);
    for (let y = 22; y < h - 18; y += 5) box(INK.lacquer, w / 2 - 11, y, 22, 1);
    box(INK.cloth, 3, 20, 7, 16);
    box(INK.cloth, w - 10, 20, 7, 16);
    box(INK.lacquer, w / 2 - 7, 5, 14, 12);
    box(INK.goldLit, w / 2 - 6, 2, 2, 5);
    box(INK.goldLit, w / 2 + 4, 2, 2, 5);
  },
  stallrail({ box, w, h }) {
    box(INK.woodDark, 0, 0, w, h);
    for (let y = 6; y < h; y += 14) box(INK.woodLit, -2, y, w + 4, 3);
  },
  hay({ box, w, h }) {
    box(INK.hay, 0, 4, w, h - 4);
    box(INK.hayLit, 4, 0, w - 8, 6);
    // The remainder alternates between 3 and 1 for x = 3, 9, 15, so the stalks start at 10, 8, 10
    // and do not form a straight row.
    for (let x = 3; x < w - 1; x += 6) box('rgba(0, 0, 0, 0.14)', x, 7 + (x % 4), 1, 5);
  },
  horse({ box, w, h, x, variant, time }) {
    // Rounded to -1, 0 or 1, so the head moves by whole pixels. Only neck, head and mane use it,
    // while body and legs stand still; the place in the phase keeps neighbours from nodding
    // together.
    const bob = Math.round(Math.sin(1.1 * time + 0.05 * x));
    const hide = variant === 1 ? '#4a3a30' : INK.hide;
    for (const leg of [3, w - 20]) box(hide, leg, h - 8, 3, 8);
    box(hide, 0, 6, w - 12, h - 12);
    box(INK.hideLit, 0, 6, w - 12, 3);
    box(hide, w - 16, bob, 6, 10);
    box(hide, w - 14, bob - 4, 10, 7);
    box('#2a1f16', w - 17, bob - 2, 2, 10);
    box('#2a1f16', -2, 8, 2, 8);
  },
  feast({ box, w, h }) {
    box(INK.lacquer, 0, 0, w, h);
    for (const y of [0, h - 2]) box(INK.gold, 0, y, w, 2);
    // Three settings take turns, 22 pixels apart. A table 100 wide has them at 8, 30, 52 and 74,
    // and the fourth repeats the first.
    for (let x = 8, i = 0; x < w - 12; x += 22, i++) {
      if (i % 3 === 0) {
        box(INK.washi, x, 5, 10, 6);
        box('#5f7a3a', x + 2, 5, 6, 3);
      } else if (i % 3 === 1) box(INK.cushion, x, 6, 8, 5);
      else {
        box(INK.washi, x, 3, 4, 8);
        box(INK.goldLit, x + 6, 8, 3, 3);
      }
    }
  },
  crib({ box, w, h }) {
    box('#6a4f30', -2, -2, w + 4, h + 4);
    box(INK.washi, 2, 2, w - 4, h - 4);
    box(INK.cloth, 2, h / 2, w - 4, h / 2 - 2);
    for (let x = 2; x < w - 2; x += 6) box('#7a5a34', x, h - 6, 2, 6);
    box('#8a6a3e', 0, 0, w, 3);
  },
  banner({ box, w, h }) {
    box(INK.woodDark, -3, 0, w + 6, 2);
    box(INK.sash, 0, 2, w, h - 6);
    box('rgba(0, 0, 0, 0.2)', w - 3, 2, 3, h - 6);
    box(INK.goldLit, w / 2 - 3, h / 2 - 3, 6, 6);
    // Two tails below the cloth leave a notch between them: at a width of 20 each is 6 wide and
    // the gap is 8.
    for (const x of [0, w - Math.floor(w / 3)]) box(INK.sash, x, h - 4, Math.floor(w / 3), 4);
  },
  lantern({ box, w }) {
    box(INK.woodDark, w / 2 - 1, -8, 2, 8);
    // The height is fixed at 12 whatever the piece says, and the cord above reaches 8 pixels over
    // its top edge.
    box('#b8763a', 0, 0, w, 12);
    box(INK.ember, 1, 0, w - 2, 4);
    box(INK.ink, w / 2 - 1, 5, 2, 4);
  },
  andon({ box, w, h }) {
    box(INK.woodDark, w / 2 - 6, 0, 12, h);
    box(INK.ember, w / 2 - 5, 2, 10, h - 6);
    box(INK.washi, w / 2 - 3, 4, 6, h - 10);
  },
  takamikura({ box, w, h }) {
    box(INK.lacquer, 0, h - 8, w, 8);
    box(INK.gold, 0, h - 8, w, 1);
    for (const x of [3, w - 6]) box(INK.cushion, x, 14, 3, h - 22);
    box(INK.goldLit, 6, 18, w - 12, h - 26);
    // The roof comes after the posts and the golden back, so it covers the tops of the posts,
    // which start at 14.
    box(INK.lacquer, 0, 6, w, 9);
    box(INK.gold, 0, 14, w, 2);
    box(INK.goldLit, w / 2 - 2, 0, 4, 6);
  },
  kimonorack: rackOf(INK.cushion, INK.washi),
  katanakake: rackOf(INK.blade, INK.gold),
  tsuitate: rackOf(INK.paper, INK.washi),
  futon: block(INK.cloth, INK.washi, 6),
  luggage: block('#8d7c52', INK.hayLit, 4),
  sandals: block(INK.hay, INK.hayLit, 2),
  trays: block(INK.cushion, INK.lacquer, 4),
  tea: block(INK.lacquer, INK.washi, 3),
  cask: vessel(INK.hay, INK.hayLit, INK.woodDark),
  ricetub: vessel(INK.wood, INK.woodLit, INK.washi),
  waterjar: vessel('#5b4a3c', '#7a6552', '#1d2f3d'),
  bonsai({ box, w, h }) {
    box('#5f7d78', 4, h - 6, w - 8, 6);
    box(INK.wood, w / 2 - 1, 8, 3, h - 14);
    box('#3f5a3a', 3, 0, w - 6, 9);
    box('#5f7a4a', 6, 0, w - 12, 3);
  },
  broom({ box, w, h }) {
    // The handle rises 18 pixels above the ground of the piece, so it is drawn outside the prop's
    // rectangle.
    box(INK.woodLit, w / 2 - 1, -18, 2, h + 4);
    box(INK.hay, w / 2 - 5, h - 12, 10, 12);
  },
  kakemono({ box, w, h }) {
    box(INK.washi, 0, 2, w, h - 4);
    for (const y of [0, h - 2]) box(INK.woodDark, -1, y, w + 2, 2);
    box(INK.ink, w / 2 - 1, 8, 2, h - 20);
    box(INK.cushion, w - 5, h - 9, 3, 3);
  },
  print: block(INK.cloth, INK.paper, 6),
  mask: block(INK.cushion, INK.woodDark, 4),
  signboard: block(INK.lacquer, INK.gold, 2),
  kamidana: block(INK.woodLit, INK.washi, 5),
};

/** Painted onto the ground that the piece covers. */
export function drawFurnitureForm(ctx: CanvasRenderingContext2D, prop: MapProp, time: number): void {
  const form = FORMS[prop.kind] ?? block(INK.wood, INK.woodLit);
  // A prop without a variant counts as 0, which selects the plain branch in every form that asks
  // for one.
  const { x, y, w, h, variant = 0 } = prop;
  form({
    x,
    y,
    w,
    h,
    variant,
    time,
    // Takes everything from the enclosing function and nothing from `this`, because the forms pull
    // box out of the pen and call it on its own.
    box(colour, dx, dy, bw, bh) {
      ctx.fillStyle = colour;
      // Many forms divide by two or by a count, so position and size are each rounded. At x = 100,
      // a screen 50 wide has its second panel at 116.67, which lands on 117. These are the prop's
      // own pixels, before any scaling already set on the canvas.
      ctx.fillRect(Math.round(x + dx), Math.round(y + dy), Math.round(bw), Math.round(bh));
    },
  });
}
