/** Eight cups each, and a counter to fall under. */
import { COUNTDOWN_S } from '../../../rules/games/drinking';
import type { DrinkingContest } from '../../../rules/records/games';
import { drawHaloText, drawLabelPlate, drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont } from '../../kit/lettering';
import { pixelStamp } from '../../kit/pixel-stamp';
import { readPixels } from '../../kit/read-pixels';
import type { Picture } from '../../kit/surface-tint';
import { drawCloud, drawCorners, drawLamplight } from '../../stage/light';
import { drawDeed, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { paintTavern } from './plain-rooms';

type Ctx = CanvasRenderingContext2D;

interface DrinkingView {
  title: string;
  contest: DrinkingContest;
  you: StagePerson;
  them: StagePerson;
  /** The rival's name. */
  rival: string;
  clock: number;
}

/**
 * The scene counts with the same number, so the sound of an emptied cup and the row on the counter
 * share one scale.
 */
export const CUPS = 8;
/**
 * The feet stand 22 below the counter's upper edge, and the counter is painted later, so it hides
 * them.
 */
const FEET = 452;
const HEIGHT = 165;
const COUNTER = 430;
const LANTERNS = [
  [120, 50],
  [395, 98],
  [655, 72],
  [918, 55],
] as const;
/**
 * Mirror images about the middle of the stage: the two add up to 960.
 */
const PLACES = { you: 326.4, them: 633.6 } as const;

/**
 * Room for a figure 165 high with 10 left under the feet and 45 over the head, where a raised cup
 * may go.
 */
const EASEL = { wide: 260, high: 220 } as const;
/**
 * One pair serves both drinkers. What flushed returns is overwritten by its next call, so it has
 * to be painted on the stage before the other drinker is prepared.
 */
let easels: readonly [sober: HTMLCanvasElement, flushed: HTMLCanvasElement] | undefined;

/**
 * Setting the width wipes a canvas and resets its context. Without that, the compositing mode left
 * by the last drinker would spoil the next.
 */
function emptied(canvas: HTMLCanvasElement): CanvasRenderingContext2D | null {
  canvas.width = EASEL.wide;
  canvas.height = EASEL.high;
  return canvas.getContext('2d');
}

interface Flushed {
  figure: HTMLCanvasElement;
  hasCup: boolean;
}

/**
 * Keyed by person, moment and direction. A null is kept too, so a picture whose pixels could not
 * be read is not tried again each frame; undefined means not tried yet.
 */
const greens = new Map<string, HTMLCanvasElement | null>();

/** Of somebody with a cup, what is greener than skin: the cup at the mouth does not blush. */
function greenOf(name: string, drinker: HTMLCanvasElement): HTMLCanvasElement | null {
  const known = greens.get(name);
  if (known !== undefined) return known;
  const pixels = readPixels(drinker);
  const green = document.createElement('canvas');
  const pen = pixels && emptied(green);
  if (pen) {
    const { data } = pixels;
    // Four bytes a pixel: red, green, blue, alpha. Where red is at least as strong as green the
    // pixel turns transparent: skin of 217, 168 goes, a glaze of 79, 138 stays.
    for (let at = 0; at < data.length; at += 4) if (data[at]! >= data[at + 1]!) data[at + 3] = 0;
    pen.putImageData(pixels, 0, 0);
  }
  greens.set(name, pen ? green : null);
  return greens.get(name)!;
}

/** The drink goes to the face first. */
function flushed(
  person: StagePerson,
  { progress, pulse }: DrinkingContest['you'],
  facesRight: boolean,
): Flushed | undefined {
  easels ??= [document.createElement('canvas'), document.createElement('canvas')];
  const [sober, red] = easels;
  const [model, pen] = [emptied(sober), emptied(red)];
  if (!model || !pen) return undefined;
  const [x, feet] = [EASEL.wide / 2, EASEL.high - 10];
  // A pulse of 0.8 shows moment 2, 0.4 shows moment 1, and 0.2 or less moment 0.
  const moment = pulse > 0.6 ? 2 : pulse > 0.2 ? 1 : 0;
  const hasCup = drawDeed(model, person, 'drink', moment, x, feet, HEIGHT, facesRight);
  // Without a drinking picture the ordinary figure takes its place, and hasCup tells drawDrinker
  // to add a cup by hand.
  if (!hasCup) drawStagePerson(model, person, x, feet, HEIGHT, facesRight);
  // The middle of the face: 42 below the crown and 8 towards the side the drinker looks to. The
  // blush fades out 26 from there.
  const [cx, cy] = [x + (facesRight ? 8 : -8), feet - HEIGHT + 42];
  const heat = pen.createRadialGradient(cx, cy, 8, cx, cy, 26);
  heat.addColorStop(0, `rgba(255,112,88,${progress.toFixed(2)})`);
  heat.addColorStop(1, 'rgba(255,112,88,0)');
  // Multiplied, the red takes to skin and leaves black hair black; then what spilled over is cut away.
  pen.drawImage(sober, 0, 0);
  pen.globalCompositeOperation = 'multiply';
  pen.fillStyle = heat;
  pen.fillRect(0, 0, EASEL.wide, EASEL.high);
  pen.globalCompositeOperation = 'destination-in';
  pen.drawImage(sober, 0, 0);
  // The mask has to match sober pixel for pixel, so whatever changes the pose belongs in this key.
  const green = hasCup && greenOf(`${person.keys[0]} ${moment} ${facesRight}`, sober);
  if (green) {
    pen.globalCompositeOperation = 'source-over';
    // Laid over the blush, the green parts get their own colour back.
    pen.drawImage(green, 0, 0);
  }
  return { figure: red, hasCup };
}

function cupStamp(isDrained: boolean): HTMLCanvasElement {
  const tones = isDrained ? ['#8b857a', '#a8a296', '#66615a'] : ['#4f8a6a', '#7fb592', '#2f5a46', '#f2ead0'];
  return pixelStamp(
    isDrained ? 'drained cup' : 'full cup',
    [22, 18],
    tones,
    (pen) => {
      pen.fillStyle = tones[0]!;
      pen.beginPath();
      // On an empty path the first lineTo only sets the starting point. A drained cup is turned
      // over by 19 - y: the rim goes from 2 to 17, the foot from 17 to 2.
      for (const [x, y] of [
        [1, 2],
        [21, 2],
        [17, 13],
        [15, 17],
        [7, 17],
        [5, 13],
      ] as const)
        pen.lineTo(x, isDrained ? 19 - y : y);
      pen.fill();
      pen.fillStyle = tones[1]!;
      pen.fillRect(4, isDrained ? 4 : 6, 4, 8);
      pen.fillStyle = tones[2]!;
      pen.fillRect(14, 6, 4, 6);
      // Only the full cup has a fourth tone, for the drink inside the rim.
      if (isDrained) return;
      pen.fillStyle = tones[3]!;
      pen.fillRect(3, 2, 16, 2);
    },
    '#1b1512',
  );
}

function drawDrinker(ctx: Ctx, view: DrinkingView, side: 'you' | 'them'): void {
  const { contest } = view;
  const { progress, pulse } = contest[side];
  const isYou = side === 'you';
  const inward = isYou ? 1 : -1;
  // won speaks for the player: when it is true the rival has lost, when false the player has.
  const hasLost = contest.phase === 'done' && contest.won !== isYou;
  // Squared, the fall starts slowly and gathers speed: a quarter of the way after 0.225 s, all of
  // it after 0.45 s.
  const slump = hasLost ? Math.min(1, contest.over / 0.45) ** 2 : 0;
  // Squared as well: half the cups give only a quarter of the full sway.
  const swim = progress * progress;
  const x = PLACES[side];
  // Nothing up to a pulse of 0.5, then rising in a straight line to 9.6 at 1; 0.75 gives 4.8.
  const hop = pulse > 0.5 ? (pulse - 0.5) * 2 * 9.6 : 0;
  ctx.save();
  // The origin moves to the feet, so the body sways and topples about them. The hop and the
  // sinking come after the turn and follow the tilted body.
  ctx.translate(x, FEET);
  ctx.rotate(0.075 * swim * Math.sin(2.3 * view.clock + (isYou ? 0 : 2)) + 0.42 * slump * inward);
  ctx.translate(0, -hop + 82 * slump);
  const drinker = flushed(view[side], contest[side], isYou);
  // Brings the point between the feet on the easel, 130 across and 210 down, onto the origin.
  if (drinker) ctx.drawImage(drinker.figure, -EASEL.wide / 2, 10 - EASEL.high);
  // Still inside the tilted frame, so the cup leans with its drinker.
  if (!drinker?.hasCup) drawLooseCup(ctx, pulse, inward);
  ctx.restore();
  // Half of HICCUP_EVERY_S lies between the two, so they hiccup by turns. Drawn after restore, the
  // word does not sway along.
  if (progress > TIPSY && !hasLost) drawHiccup(ctx, x, inward, view.clock + (isYou ? 0 : 0.7));
  if (hasLost && slump > 0.6) drawDizzy(ctx, x + 20 * inward, COUNTER - 58, view.clock);
}

/** From this share of the cups on. */
const TIPSY = 0.45;
const HICCUP_EVERY_S = 1.4;

function drawHiccup(ctx: Ctx, x: number, inward: 1 | -1, clock: number): void {
  // Each round of 1.4 s shows the word for its first half second: fully for 0.25 s, then fading,
  // while it climbs 18. At a clock of 3 the remainder is 0.2, so it is seen.
  const since = clock % HICCUP_EVERY_S;
  if (since > 0.5) return;
  ctx.save();
  ctx.globalAlpha = Math.min(1, 4 * (0.5 - since));
  ctx.translate(x - 46 * inward, FEET - HEIGHT + 26 - 36 * since);
  ctx.rotate(-0.16 * inward);
  drawHaloText(ctx, 0, 0, 'hic!', '#f2ead0', taleFont(20, 700));
  ctx.restore();
}

/** For whom no picture holds one: a big cup for a big thirst, on the side of the rival. */
function drawLooseCup(ctx: Ctx, pulse: number, inward: 1 | -1): void {
  ctx.save();
  // At pulse 0 the cup is held 69 above the feet, at 1 it is 138 above them and 9 closer to the
  // body.
  ctx.translate(31 * inward - 9 * inward * pulse, 383 - 69 * pulse - FEET);
  ctx.rotate(-0.9 * inward * pulse);
  ctx.fillStyle = '#c08d60';
  ctx.fillRect(-5 - 8 * inward, 4, 12, 10);
  ctx.drawImage(cupStamp(false), -15, -10, 30, 25);
  ctx.restore();
}

/** What goes round above a head that has had enough. */
function drawDizzy(ctx: Ctx, x: number, y: number, clock: number): void {
  for (let n = 0; n < 5; n++) {
    const turn = 3.4 * clock + (2 * Math.PI * n) / 5;
    // A positive sine is the lower, nearer half of the ring, where the sparks are bigger.
    const size = Math.sin(turn) > 0 ? 8 : 5;
    const [sx, sy] = [Math.round(x + 40 * Math.cos(turn)), Math.round(y + 10 * Math.sin(turn))];
    // The dark cross goes first and is 2 wider on every side, which leaves an outline round the
    // gold one.
    ctx.fillStyle = '#1b1512';
    ctx.fillRect(sx - size - 1, sy - 3, 2 * size + 2, 6);
    ctx.fillRect(sx - 3, sy - size - 1, 6, 2 * size + 2);
    ctx.fillStyle = '#f0cf7e';
    ctx.fillRect(sx - size + 1, sy - 1, 2 * size - 2, 2);
    ctx.fillRect(sx - 1, sy - size + 1, 2, 2 * size - 2);
  }
}

function counterStamp(): HTMLCanvasElement {
  const tones = ['#6b4429', '#7d5233', '#5a3822', '#94663f', '#3c2416', '#2c1a12', '#b5824f'];
  return pixelStamp('tavern counter', [STAGE.width, STAGE.height - COUNTER], tones, (pen) => {
    pen.fillStyle = '#6b4429';
    pen.fillRect(0, 0, 960, 210);
    // Remainders scatter the grain without chance, so it comes out the same each time: stroke 1
    // starts at 211, 35 and is 143 long.
    for (let n = 0; n < 46; n++) {
      pen.fillStyle = ['#7d5233', '#5a3822', '#7d5233'][n % 3]!;
      pen.fillRect((n * 211) % 960, 6 + ((n * 29) % 94), 90 + ((n * 53) % 170), 2);
    }
    pen.fillStyle = '#b5824f';
    pen.fillRect(0, 0, 960, 4);
    pen.fillStyle = '#94663f';
    pen.fillRect(0, 104, 960, 8);
    pen.fillStyle = '#2c1a12';
    pen.fillRect(0, 112, 960, 6);
    pen.fillStyle = '#3c2416';
    pen.fillRect(0, 118, 960, 92);
    for (let x = 0; x < 960; x += 60) {
      pen.fillStyle = '#2c1a12';
      pen.fillRect(x, 118, 4, 92);
      pen.fillStyle = '#5a3822';
      pen.fillRect(x + 4, 118, 2, 92);
    }
  });
}

/** What stands between them: a flask each, and the wager. */
function drawCounterThings(ctx: Ctx): void {
  const flask = pixelStamp(
    'sake flask',
    [30, 58],
    ['#d8cfb4', '#f2ead0', '#a89c7c', '#3f5069'],
    (pen) => {
      pen.fillStyle = '#d8cfb4';
      pen.beginPath();
      pen.ellipse(15, 40, 14, 17, 0, 0, 2 * Math.PI);
      pen.rect(10, 8, 10, 20);
      pen.rect(7, 2, 16, 6);
      pen.fill();
      pen.fillStyle = '#f2ead0';
      pen.fillRect(5, 32, 4, 12);
      pen.fillStyle = '#a89c7c';
      pen.fillRect(21, 30, 6, 20);
      pen.fillStyle = '#3f5069';
      pen.fillRect(1, 36, 28, 4);
    },
    '#1b1512',
  );
  for (const x of [188, 742]) {
    ctx.fillStyle = 'rgba(20,12,8,0.4)';
    ctx.fillRect(x + 6, 506, 32, 6);
    ctx.drawImage(flask, x, 454);
  }
  const coin = pixelStamp(
    'coin of the wager',
    [26, 12],
    ['#c9a24b', '#f0cf7e', '#7d5a1e'],
    (pen) => {
      pen.fillStyle = '#c9a24b';
      pen.beginPath();
      pen.ellipse(13, 6, 12, 5.4, 0, 0, 2 * Math.PI);
      pen.fill();
      pen.fillStyle = '#f0cf7e';
      pen.fillRect(6, 2, 10, 2);
      pen.fillStyle = '#7d5a1e';
      pen.fillRect(10, 4, 6, 4);
    },
    '#1b1512',
  );
  // Four piles side by side. Each coin lies 4 above the one below it, and every second pile stands
  // 6 nearer to the viewer.
  for (const [pile, high] of [3, 6, 4, 1].entries()) {
    for (let n = 0; n < high; n++) ctx.drawImage(coin, 428 + 27 * pile, 496 - 4 * n + (pile % 2) * 6);
  }
}

function drawCounter(ctx: Ctx, { you, them }: DrinkingContest): void {
  ctx.drawImage(counterStamp(), 0, COUNTER);
  for (const x of [PLACES.you, PLACES.them]) {
    ctx.save();
    ctx.translate(x, 470);
    // Squashed to about a quarter, the round glow lies flat on the wood.
    ctx.scale(1, 0.26);
    drawLamplight(ctx, 0, 0, 190, 0.5);
    ctx.restore();
  }
  drawCounterThings(ctx);
  for (const [drinker, x] of [
    [you, PLACES.you],
    [them, PLACES.them],
  ] as const) {
    // Rounded, so a cup is turned over once half of it is gone: a progress of 0.19 makes 1.52, and
    // two cups lie drained.
    const drained = Math.round(drinker.progress * CUPS);
    if (drinker.pulse > 0.6) {
      ctx.strokeStyle = `rgba(242,234,208,${(2 * (drinker.pulse - 0.6)).toFixed(2)})`;
      ctx.lineWidth = 2;
      ctx.beginPath();
      // The ring widens as the pulse falls, from 6 at 1 to 22 at 0.6, where its colour has faded
      // to nothing.
      const ring = (1 - drinker.pulse) * 40 + 6;
      ctx.ellipse(x, 452, ring * 1.6, ring * 0.5, 0, 0, 2 * Math.PI);
      ctx.stroke();
    }
    for (let n = 0; n < CUPS; n++) {
      // Each cup has 26 to itself and is 22 wide, so the row is centred on x with 2 to spare on
      // either side.
      const left = Math.round(x - 13 * CUPS + 26 * n + 2);
      ctx.fillStyle = 'rgba(20,12,8,0.4)';
      ctx.fillRect(left + 3, 457, 20, 4);
      ctx.drawImage(cupStamp(n < drained), left, 442);
    }
  }
}

function drawAir(ctx: Ctx, clock: number): void {
  for (const [n, [x, y]] of LANTERNS.entries()) {
    // Two sines of different speed make the flicker, between 0.19 and 0.41, and n keeps the
    // lanterns out of step.
    drawLamplight(ctx, x, y + 10, 130, 0.3 + 0.07 * Math.sin(5.3 * clock + 2 * n) + 0.04 * Math.sin(13 * clock + n));
  }
  for (let n = 0; n < 5; n++) {
    // The smoke wraps from 1110 back to -150, both beyond the edges of the stage.
    const x = ((230 * n + 12 * clock) % 1260) - 150;
    drawCloud(ctx, 'smoke', x, 130 + 38 * n + 6 * Math.sin(0.5 * clock + n), 150, 0.2, 0.22);
  }
}

function drawBars(ctx: Ctx, { contest: { you, them }, rival }: DrinkingView, fit: StageFit): void {
  const k = wordScaleIn(fit, 1.5);
  const font = taleFont(15 * k, 700);
  for (const [label, progress, colour, x] of [
    ['You', you.progress, '#c1362f', PLACES.you],
    [rival, them.progress, '#7a8db0', PLACES.them],
  ] as const) {
    // The panel grows upwards with the lettering; its lower edge stays at 174, below the bar.
    const top = 150 - 15 * k - 8;
    drawParchmentPanel(ctx, x - 140, top, 280, 15 * k + 32);
    ctx.font = font;
    ctx.textAlign = 'center';
    ctx.fillStyle = '#e8e0d0';
    ctx.fillText(fitTextEllipsis(ctx, label, 256), x, 145);
    drawRaggedBar(ctx, x - 130, 154, 260, progress, colour, false, { h: 12, track: 'rgba(232,224,208,0.14)' });
  }
}

/**
 * Painted from back to front: the counter has to follow the drinkers to cover their legs and a
 * loser who sinks, and the bars and title follow the darkened corners so that they stay readable.
 */
export function drawDrinking(ctx: Ctx, view: DrinkingView, tavern: Picture | undefined, fit: StageFit): void {
  const {
    title,
    contest: { phase, countdown },
    clock,
  } = view;
  if (tavern) ctx.drawImage(tavern, 0, 0, STAGE.width, STAGE.height);
  else paintTavern(ctx, clock);
  drawAir(ctx, clock);
  drawDrinker(ctx, view, 'you');
  drawDrinker(ctx, view, 'them');
  drawCounter(ctx, view.contest);
  drawCorners(ctx, 0.62);
  drawBars(ctx, view, fit);
  const font = taleFont(22 * wordScaleIn(fit, 1.4), 700);
  // fitTextEllipsis is given no font, only ctx, so the font must be set before it.
  ctx.font = font;
  const text = fitTextEllipsis(ctx, title, fit.seen - 56);
  drawLabelPlate(ctx, 480, 18 + 22 * wordScaleIn(fit, 1.4), [{ text, font, color: '#e8e0d0' }]);
  if (phase === 'countdown') {
    // Rounded up: with 1.2 s left it reads 2, with 0.3 s left 1.
    drawHaloText(ctx, 480, 340, `${Math.ceil(COUNTDOWN_S - countdown)}`, '#c9a227', taleFont(80, 700));
  }
}
