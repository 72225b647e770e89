/** Water, float, rod and line. The fish is seen as a shadow that leans the way it pulls. */
import { lay, oval, type Thing } from './cut-out';
import { DARK, GOLD, HANDS_HEIGHT, HANDS_WIDTH, type Loaded, PALE, SEAL } from './picture-frame';

/**
 * Paints the fishing picture for one moment, with the phase choosing what is shown. Water and bank
 * lie at the back, then the fish's shadow, rings and splashes, the rod, and either the landed fish
 * or the line with its float; the two bars come last, over everything. Tug moves float and shadow,
 * rod moves the tip, and tension sets both the sag of the line and the upper bar. Only the landed
 * fish are kept between frames.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * Tension is drawn unclipped, so it should come as 0 to 1; progress is cut at 1. Species and cm
 * matter only once the phase is caught.
 */
interface FishingView {
  phase: 'waiting' | 'bite' | 'fight' | 'caught' | 'escaped';
  clock: number;
  tension: number;
  progress: number;
  /** The pull of the fish; above zero it goes right. */
  tug: number;
  /**
   * Sideways lean of the rod: one unit moves its tip by 100, and zero leaves it in the middle.
   */
  rod: number;
  species: string;
  cm: number;
}

/** Where the line is neither slack nor about to break, so that the fish comes in. */
const SOUND: readonly [number, number] = [0.15, 0.85];

const fish: Thing = {
  w: 150,
  h: 56,
  cut(c) {
    c.fill(
      '#16303f',
      'M4 8Q24 18 40 26Q74 2 118 12Q140 18 148 28Q138 40 116 45Q74 52 40 32Q22 42 6 52Q16 30 4 8ZM80 10L98 2L106 14Z',
    );
  },
};

/** Back, flank, belly and fins of each fish; the last are its spots. */
const COATS: Readonly<Record<string, readonly [string, string, string, string, string]>> = {
  ayu: ['#5f6b3a', '#a3ad6a', '#f2ecd0', '#d9b55f', '#e2bd62'],
  yamame: ['#4d6a5c', '#a9b8a2', '#f6e3d6', '#c98a74', '#4a5a66'],
  iwana: ['#4a4434', '#857a58', '#e6b878', '#c0703c', '#efe6d2'],
  ugui: ['#55635a', '#b3b9a4', '#f3eedd', '#b9603c', '#c8764a'],
  koi: ['#8a4a20', '#d98a3a', '#f4dcae', '#b0562a', '#f6ead0'],
  funa: ['#54502e', '#a08f4e', '#e9d9a6', '#6f6434', '#7f7440'],
  wakasagi: ['#7f8f92', '#ced8d4', '#f8f6ea', '#a9b9ba', '#b9c6c4'],
  aji: ['#3f6a70', '#a3bdb8', '#f2efe0', '#c2a452', '#d8bd6a'],
  saba: ['#2c5a78', '#86aeb8', '#eef0e6', '#47707f', '#1f3f58'],
  tai: ['#a83a30', '#dd7a62', '#f8dccb', '#b8463a', '#7fb4c8'],
  suzuki: ['#5a6468', '#aab4b2', '#f0eee2', '#6d777a', '#7a8486'],
};

/**
 * Builds a new record at each call, so landedFish must keep what it gets. The eel has a shape of
 * its own, made of thick lines; the others share one body and differ by coat, and an unlisted
 * species wears that of ugui.
 */
function fishOf(species: string, grow: number): Thing {
  if (species === 'unagi')
    return {
      w: 250,
      h: 74,
      grow,
      cut(c) {
        c.line('#3d3a2a', 22, 'M14 52Q52 66 88 44T160 32T226 34');
        c.line('#6f6a44', 8, 'M14 55Q52 70 88 50T160 38T222 40');
        c.line('#d8c890', 3, 'M150 43Q186 38 228 43');
        c.fill('#f8f2e2', oval(226, 30, 4));
        c.fill('#1b1512', oval(227, 30, 2));
      },
    };
  const [back, flank, belly, fin, spots] = COATS[species] ?? COATS.ugui!;
  return {
    w: 210,
    h: 84,
    grow,
    cut(c) {
      c.fill(
        fin,
        'M6 8Q34 24 58 36V48Q30 62 8 78Q24 46 6 8ZM92 18L128 2L150 20ZM108 66L124 81L138 66ZM66 54L70 66L86 60Z',
      );
      c.fill(flank, 'M50 38Q102 6 164 18Q196 26 206 42Q192 60 162 68Q102 78 50 48Z');
      c.fill(back, 'M50 39Q102 6 164 18Q194 26 204 38Q160 30 112 32Q80 34 50 42Z');
      c.fill(belly, 'M62 51Q104 74 160 66Q188 60 203 45Q172 56 130 56Q90 56 62 51Z');
      // Strokes one unit long become round dots, because the cutter draws with round caps.
      c.line(spots, 4, 'M78 42h1M96 39h1M114 44h1M130 38h1M146 43h1M88 48h1M106 50h1');
      c.line(back, 3, 'M170 27Q161 42 169 60M18 22L42 39M20 64L42 48');
      c.fill(fin, 'M150 48L128 58L152 57Z');
      c.fill('#f8f2e2', oval(185, 37, 6));
      c.fill('#1b1512', oval(186, 37, 3));
    },
  };
}

/**
 * Holds the records, and through them their finished pictures, which would otherwise be cut again
 * in each frame.
 */
const landed = new Map<string, Thing>();

/** As large as it is long, within what the picture holds. */
function landedFish(species: string, cm: number): Thing {
  // Rounded to fifths so that nearby lengths share one picture. 20 cm gives 0.8, 31 cm gives 1,
  // and 80 cm comes to 1.8 and is held at 1.7.
  const grow = Math.min(1.7, Math.max(0.6, Math.round((0.5 + cm / 62) * 5) / 5));
  const key = `${species} ${grow}`;
  const known = landed.get(key) ?? fishOf(species, grow);
  landed.set(key, known);
  return known;
}

function drawRipples(ctx: Ctx, clock: number, from: number, to: number, alpha: number): void {
  ctx.fillStyle = `rgba(185,214,224,${alpha})`;
  for (let y = from; y <= to; y += 22) {
    // The row's own y goes into the sine, so the rows don't sway together.
    const shift = 10 * Math.sin(0.6 * clock + y);
    for (let x = -40; x < HANDS_WIDTH; x += 85) ctx.fillRect(Math.round(x + shift), y, 42, 2);
  }
}

/**
 * The plain scene beneath the bank picture, and all there is to see when that picture isn't there.
 */
function drawWater(ctx: Ctx, clock: number): void {
  ctx.fillStyle = '#2c5468';
  ctx.fillRect(0, 0, HANDS_WIDTH, HANDS_HEIGHT);
  drawRipples(ctx, clock, 30, 430, 0.4);
  ctx.fillStyle = '#5d6f3c';
  ctx.fillRect(0, 372, HANDS_WIDTH, 68);
  ctx.fillStyle = '#c2a878';
  ctx.fillRect(0, 372, HANDS_WIDTH, 12);
}

/** Rings that run out from the float; the stronger the fish, the wider. */
function drawRings(ctx: Ctx, x: number, y: number, clock: number, reach: number, strength: number): void {
  ctx.lineWidth = 3;
  for (let i = 0; i < 3; i++) {
    // Three rings a third of a cycle apart. Each fades to nothing as it reaches full width, so its
    // jump back to the float isn't seen.
    const out = (clock * 0.7 + i / 3) % 1;
    ctx.strokeStyle = `rgba(243,248,246,${(strength * (1 - out)).toFixed(2)})`;
    ctx.beginPath();
    ctx.ellipse(x, y, 10 + reach * out, 3 + reach * 0.28 * out, 0, 0, 2 * Math.PI);
    ctx.stroke();
  }
}

function drawRod(ctx: Ctx, tipX: number): void {
  const bend = 450 + (tipX - 450) * 0.3;
  // The whole dark rod is drawn before the bamboo; done piece by piece, the round dark end of the
  // next piece would cover the last one.
  for (const [grow, colour] of [
    [4, DARK],
    [0, '#b48a45'],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineCap = 'round';
    // Bamboo thins towards the tip.
    for (let i = 0; i < 8; i++) {
      // A point on a curve from the grip at 430, 442 to the tip at a height of 310. Bend follows
      // the tip by only 0.3, so the upper part does most of the leaning.
      const at = (t: number) =>
        [(1 - t) ** 2 * 430 + 2 * t * (1 - t) * bend + t * t * tipX, 442 + (310 - 442) * t] as const;
      ctx.lineWidth = 11 - i + grow;
      ctx.beginPath();
      ctx.moveTo(...at(i / 8));
      ctx.lineTo(...at((i + 1) / 8));
      ctx.stroke();
    }
  }
}

function drawBars(ctx: Ctx, tension: number, progress: number): void {
  ctx.fillStyle = DARK;
  ctx.fillRect(33, 28, 834, 56);
  ctx.fillStyle = '#3b332b';
  ctx.fillRect(35, 30, 830, 52);
  ctx.fillStyle = '#211b17';
  ctx.fillRect(40, 36, 820, 16);
  ctx.fillRect(40, 60, 820, 12);
  // The paler stretch is where a line wants to be.
  ctx.fillStyle = '#5b5244';
  // With SOUND at 0.15 and 0.85 the pale stretch runs from 163 to 737.
  ctx.fillRect(40 + 820 * SOUND[0], 36, 820 * (SOUND[1] - SOUND[0]), 16);
  // Red above the sound stretch, grey-blue below it, gold within it, both limits included.
  ctx.fillStyle = tension > SOUND[1] ? '#d0452e' : tension < SOUND[0] ? '#8fa3b4' : GOLD;
  ctx.fillRect(40, 36, 820 * tension, 16);
  ctx.fillStyle = '#9fbf7a';
  ctx.fillRect(40, 60, 820 * Math.min(1, progress), 12);
  ctx.fillStyle = PALE;
  for (const at of SOUND) ctx.fillRect(39 + 820 * at, 32, 3, 24);
  ctx.fillStyle = '#211b17';
  for (let i = 1; i < 10; i++) ctx.fillRect(40 + 82 * i, 60, 2, 12);
}

export function drawFishingScene(ctx: Ctx, bank: Loaded, view: FishingView): void {
  const { phase, clock, tension, tug, rod } = view;
  drawWater(ctx, clock);
  if (bank) {
    ctx.drawImage(bank, 0, 0, HANDS_WIDTH, HANDS_HEIGHT);
    // The painted water moves as well, between the reeds.
    ctx.save();
    // Ripples are held to the open water by the clip, which restore takes off again before the
    // rest is drawn.
    ctx.beginPath();
    ctx.rect(160, 140, 560, 214);
    ctx.clip();
    drawRipples(ctx, clock, 162, 350, 0.22);
    ctx.restore();
  }
  // A tug of 0.5 puts the float at 555.
  const x = Math.round(450 + 210 * tug);
  const bite = phase === 'bite';
  const y = bite ? 245 : 220;
  const tipX = 450 + 100 * rod;

  if (phase === 'fight') {
    ctx.globalAlpha = 0.5;
    // The shadow runs 30 ahead of the float on the side it pulls to, and is flipped to face that
    // way.
    lay(ctx, fish, x + (tug > 0 ? 30 : -30), 262 + 4 * Math.sin(clock * 6), {
      flip: tug < 0,
      turn: tug > 0 ? 0.12 : -0.12,
    });
    // Must go back to 1, or all that follows would be half transparent.
    ctx.globalAlpha = 1;
  }
  if (phase !== 'caught')
    drawRings(ctx, x, y + 8, clock * (bite ? 2 : 1), bite ? 130 : phase === 'fight' ? 64 : 34, bite ? 1 : 0.7);
  if (bite) {
    ctx.fillStyle = '#f3f8f6';
    for (let i = 0; i < 14; i++) {
      const up = Math.abs(Math.sin(clock * 5 + i * 1.3));
      // Drops spread up to 42 to either side of the float, and leap as much as 34 in steps of two.
      ctx.fillRect(x + (((i * 37) % 84) - 42), y - 6 - Math.round(up * 17) * 2, 4, 8 - 4 * (i % 2));
    }
  }
  drawRod(ctx, tipX);

  if (phase === 'caught') {
    const fishNow = landedFish(view.species, view.cm);
    const grow = fishNow.grow!;
    drawRings(ctx, 450, 262, clock, 130 * grow, 0.8);
    ctx.strokeStyle = PALE;
    ctx.lineWidth = 2;
    ctx.beginPath();
    ctx.moveTo(tipX, 310);
    // Ends near the mouth: the heads lie roughly 100 to the right of the fish's middle, and that
    // distance grows with the fish.
    ctx.quadraticCurveTo(tipX + 130 * grow, 300, 450 + 100 * grow, 200);
    ctx.stroke();
    lay(ctx, fishNow, 450, 200, { turn: -0.08 });
    ctx.fillStyle = '#dcebec';
    for (let i = 0; i < 9; i++) ctx.fillRect(450 + (((i * 61) % 200) - 100) * grow, 244 + ((i * 23) % 26), 4, 6);
  } else if (phase !== 'escaped') {
    // Pushes the middle of the curve down: 76 on a loose line, 6 at full tension, so a taut line
    // is nearly straight.
    const slack = 70 * (1 - tension) + 6;
    ctx.strokeStyle = tension > SOUND[1] ? '#f0a08c' : PALE;
    ctx.lineWidth = 2;
    ctx.beginPath();
    ctx.moveTo(tipX, 310);
    ctx.quadraticCurveTo((tipX + x) / 2, (310 + y) / 2 + slack, x, y);
    ctx.stroke();
    ctx.fillStyle = DARK;
    // On a bite the float sits 25 lower and shows half its length, as if drawn under, and its red
    // cap is left out.
    ctx.fillRect(x - 6, y - 2, 12, bite ? 12 : 24);
    ctx.fillStyle = bite ? '#f08a3c' : PALE;
    ctx.fillRect(x - 4, y, 8, bite ? 8 : 20);
    if (!bite) {
      ctx.fillStyle = SEAL;
      ctx.fillRect(x - 4, y, 8, 9);
    }
  }
  drawBars(ctx, tension, view.progress);
}
