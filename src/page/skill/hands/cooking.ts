/** The hearth: flames as high as the fire is fed, a pot that steams as it warms, rice that follows the ladle. */
import { textFont } from '../../kit/lettering';
import { lay, oval, type Thing } from './cut-out';
import { DARK, drawWisp, GOLD, HANDS_HEIGHT, HANDS_WIDTH, type Loaded, PALE, readableSize } from './picture-frame';

/**
 * Paints one frame of the hearth from the numbers handed in and keeps no state between frames.
 * Order carries the depth: wall, logs and flames first, then the pot over the flame tips, broth
 * and grains in its mouth, ladle and steam above them. The hearth picture goes over all that, and
 * the heat gauge and progress bar come last so that it can't cover them. Clock moves what moves by
 * itself, while stirred moves the ladle and hurries the grains.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * Heat is drawn as it comes, with 0 to 1 spanning the gauge, while progress above 1 is cut off at
 * the full bar.
 */
interface CookingView {
  heat: number;
  progress: number;
  clock: number;
  /** 0 to 1, as the slider stands. */
  fire: number;
  /** Seconds of stirring: ladle and grains go on from where they are. */
  stirred: number;
}

/** The colour of the broth, by recipe. */
const BROTHS: Readonly<Record<string, string>> = {
  'miso-fish': '#b98148',
  'herb-fish': '#a9ad62',
  'spicy-fish': '#a84f2c',
  greens: '#8fa65a',
  roots: '#c0a264',
  'tea-rice': '#9fa35e',
  pilgrim: '#b39a5c',
};
/**
 * Stands in for a recipe that BROTHS doesn't list.
 */
const PALE_BROTH = '#d9c9a0';

const pot: Thing = {
  w: 300,
  h: 150,
  cut(c) {
    c.fill('#2b2b34', 'M14 36Q14 118 78 138h144Q286 118 286 36Z');
    c.fill('#41414d', 'M22 50Q26 108 74 128l10 -4Q44 104 40 50Z');
    c.fill('#1c1c23', 'M222 138Q286 118 286 36h-14Q266 108 200 138Z');
    c.fill('#4b4b58', oval(150, 36, 146, 32));
    c.fill('#23232b', oval(150, 36, 134, 26));
    c.line('#6d6e7c', 2, 'M60 92h180M66 100h168');
  },
};

const ladle: Thing = {
  w: 40,
  h: 190,
  cut(c) {
    c.fill('#b48a45', 'M16 4h8v140h-8Z');
    c.fill('#d8b36c', 'M17 4h3v140h-3Z');
    c.fill('#8c6230', 'M6 140h28q2 26 -14 30q-16 -4 -14 -30Z');
  },
};

const logs: Thing = {
  w: 330,
  h: 34,
  cut(c) {
    c.fill('#5a3a26', 'M10 12h150v16h-150ZM170 10h150v16h-150Z');
    c.fill('#7a5236', 'M10 12h150v5h-150ZM170 10h150v5h-150Z');
    c.fill('#d66a2c', 'M90 14h60v6h-60ZM176 12h64v6h-64Z');
    c.fill('#f2b04c', 'M112 14h30v3h-30ZM184 12h34v3h-34Z');
    c.fill('#c9a077', `${oval(12, 20, 6, 8)}${oval(318, 18, 6, 8)}`);
  },
};

/** A tongue of fire, thinner in each inner colour. */
function drawFlame(ctx: Ctx, x: number, foot: number, height: number, lean: number): void {
  // The colours go from outer to inner, as each smaller tongue must lie on the one before it. At a
  // height of 50 they reach 50, 37 and 21.
  for (const [colour, share] of [
    ['#b8402a', 1],
    ['#e8823a', 0.74],
    ['#f8d27a', 0.42],
  ] as const) {
    const [h, half] = [height * share, 17 * share];
    ctx.fillStyle = colour;
    for (let up = 0; up < h; up += 4) {
      // The root closes the flame to a point at the top, and the sine swells its middle.
      const width = half * Math.sqrt(1 - up / h) * (0.72 + 0.28 * Math.sin((up / h) * Math.PI));
      // Lean is the sideways shift at 40 above the foot. Halving, rounding and doubling keeps the
      // edges on even pixels.
      ctx.fillRect(Math.round((x + (lean * up) / 40 - width) / 2) * 2, foot - up - 4, Math.ceil(width) * 2, 4);
    }
  }
}

function drawGauge(ctx: Ctx, heat: number, shownWidth: number): void {
  const size = readableSize(18, shownWidth);
  ctx.fillStyle = 'rgba(20,17,15,0.82)';
  // Panel and baseline both grow with size, so larger lettering still has 8 below it: at 18 the
  // text stands at 78 and the panel ends at 86.
  ctx.fillRect(30, 20, 840, 48 + size);
  ctx.fillStyle = '#46586a';
  ctx.fillRect(40, 30, 820, 25);
  ctx.fillStyle = '#6f8f4c';
  // The stretches follow 40 + 820 * heat: this one starts at 0.4 (368), the next at 0.7 (614), and
  // the red at about 0.78 (680), where the marker turns red too.
  ctx.fillRect(368, 30, 246, 25);
  ctx.fillStyle = '#b98a3e';
  ctx.fillRect(614, 30, 66, 25);
  ctx.fillStyle = '#93341f';
  ctx.fillRect(680, 30, 180, 25);
  ctx.fillStyle = PALE;
  ctx.fillRect(366, 26, 3, 33);
  ctx.fillRect(613, 26, 3, 33);
  ctx.font = textFont(size, 800);
  const foot = 60 + size;
  for (const [text, x, align] of [
    ['Cool', 42, 'left'],
    ['Gentle heat', 491, 'center'],
    ['Scorching', 858, 'right'],
  ] as const) {
    ctx.textAlign = align;
    ctx.fillText(text, x, foot);
  }
  const x = 40 + 816 * heat;
  ctx.fillStyle = DARK;
  ctx.fillRect(x - 8, 21, 20, 40);
  ctx.fillStyle = heat > 0.78 ? '#f0553a' : PALE;
  ctx.fillRect(x - 5, 24, 14, 34);
}

export function drawCookingScene(
  ctx: Ctx,
  hearth: Loaded,
  recipe: string,
  { heat, progress, clock, fire, stirred }: CookingView,
  shownWidth: number,
): void {
  ctx.fillStyle = '#211814';
  ctx.fillRect(0, 0, HANDS_WIDTH, HANDS_HEIGHT);
  // Soot above, firelight below.
  const wall = ctx.createLinearGradient(0, 80, 0, 400);
  wall.addColorStop(0, '#1a1310');
  // A fire of 0.5 gives rgb(104,57,30) at the foot of the wall.
  wall.addColorStop(1, `rgb(${Math.round(74 + 60 * fire)},${Math.round(44 + 26 * fire)},30)`);
  ctx.fillStyle = wall;
  ctx.fillRect(200, 70, 500, 340);
  ctx.fillStyle = 'rgba(20,17,15,0.4)';
  for (let y = 100; y < 390; y += 30) ctx.fillRect(200, y, 500, 2);
  ctx.fillStyle = DARK;
  ctx.fillRect(444, 70, 12, 120);
  ctx.fillStyle = '#6b4a30';
  ctx.fillRect(446, 70, 5, 120);

  lay(ctx, logs, 450, 384);
  for (let i = 0; i < 9; i++)
    drawFlame(ctx, 330 + 30 * i, 384, 12 + 35 * fire + 6 * Math.sin(5 * clock + i), 12 * Math.sin(3 * clock + i * 2));

  // The bow by which the pot hangs.
  for (const [colour, width] of [
    [DARK, 11],
    ['#55555f', 6],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.ellipse(450, 236, 136, 62, 0, Math.PI, 2 * Math.PI);
    ctx.stroke();
  }
  // The middle of the pot's rim is the point hung here, so the broth ellipse around 450, 238 falls
  // inside its mouth.
  lay(ctx, pot, 450, 236, { at: [150, 36] });
  ctx.fillStyle = BROTHS[recipe] ?? PALE_BROTH;
  ctx.beginPath();
  ctx.ellipse(450, 238, 126, 21, 0, 0, 2 * Math.PI);
  ctx.fill();
  // The grains drift slowly with the clock, and stirring adds to the same angle, so they don't
  // jump when the ladle stops.
  const turn = 0.35 * clock + 2.25 * stirred;
  for (let i = 0; i < 26; i++) {
    // Five speeds, from 1.2 down to 0.8 of the turn, keep the grains from going round as one stiff
    // plate.
    const angle = turn * (1.2 - (i % 5) * 0.1) + i * 2.4;
    // At most 0.95 of 118 by 18, which stays within the broth.
    const out = 0.25 + 0.14 * (i % 6);
    ctx.fillStyle = i % 4 ? '#fbf6e6' : '#7c9a52';
    ctx.fillRect(
      Math.round((450 + 118 * out * Math.cos(angle)) / 2) * 2,
      Math.round((238 + 18 * out * Math.sin(angle)) / 2) * 2,
      6,
      4,
    );
  }
  // Taken from stirred alone, so the ladle stands still when nobody stirs; at zero it leans to the
  // right, about 62 from the middle.
  const swing = Math.sin(1.1 + 5 * stirred);
  lay(ctx, ladle, 450 + 70 * swing, 246, { turn: 0.5 * swing, at: [20, 168] });
  for (let i = 0; i < 5; i++) drawWisp(ctx, 370 + 40 * i, 222, 130 - 45 * heat, clock + i, 0.2 + 0.5 * heat);

  if (hearth) ctx.drawImage(hearth, 0, 0, HANDS_WIDTH, HANDS_HEIGHT);
  drawGauge(ctx, heat, shownWidth);
  ctx.fillStyle = DARK;
  ctx.fillRect(97, 414, 706, 18);
  ctx.fillStyle = '#4a3c30';
  ctx.fillRect(100, 417, 700, 12);
  ctx.fillStyle = GOLD;
  ctx.fillRect(100, 417, 700 * Math.min(1, progress), 12);
  ctx.fillStyle = DARK;
  // Cut after the gold is laid, or the filled part would hide the tenths.
  for (let i = 1; i < 10; i++) ctx.fillRect(100 + 70 * i, 417, 2, 12);
}
