/** The dice den: smoke, lamplight, a dealer, his cup, and a mat that asks one question. */
import type { ChohanSide } from '../../../rules/games/wagers';
import { drawLabelPlate, fitTextEllipsis } from '../../kit/canvas-hud';
import { loadImage } from '../../kit/image-cache';
import { sealFont, taleFont, textFont } from '../../kit/lettering';
import { pixelStamp } from '../../kit/pixel-stamp';
import { type Picture, pictureHeight, pictureWidth, tintedImage } from '../../kit/surface-tint';
import { drawCloud, drawCorners, drawLamplight } from '../../stage/light';
import { drawGroundShadow, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { paintDen } from './plain-rooms';

type Ctx = CanvasRenderingContext2D;

/**
 * All that one frame needs. Nothing in the drawing is remembered between frames: motion comes from
 * clock, lift and hush, and the phase decides which pieces appear.
 */
export interface DenView {
  title: string;
  /** Beside the title, where there is room for it. */
  /** Both as they are shown. */
  purse: string;
  stake: string;
  /**
   * Compared with each stake: a chip worth more than this is drawn faint.
   */
  coin: number;
  stakes: readonly number[];
  /**
   * Index into stakes, not an amount.
   */
  chosen: number;
  phase: 'bet' | 'shake' | 'settle' | 'reveal';
  /**
   * Has no effect on the picture while the phase is 'bet'.
   */
  called: ChohanSide;
  /**
   * Each from 1 to 6; another number would give a die without pips.
   */
  dice: readonly [number, number];
  won: boolean;
  /**
   * Null or an empty string draws no plate.
   */
  refusal: string | null;
  /** Of the cup, 0 to 1. */
  lift: number;
  /** How still the room is, 0 to 1: then the dark comes nearer. */
  hush: number;
  clock: number;
}

interface DenPeople {
  dealer: StagePerson;
  talvo: StagePerson;
  merchant: StagePerson;
  peasant: StagePerson;
}

const GOLD = '#c9a227';
const WASHI = '#e8e0d0';
const VERMILION = '#c1362f';
/**
 * The x is the cup's middle. Its foot stands 12 below base when at rest, as drawCup adds that
 * much.
 */
const CUP = { x: 480, base: 409.2, wide: 120, high: 88 } as const;

/**
 * The keys are compared with the called side in drawMat, so they must stay equal to the values of
 * ChohanSide.
 */
export const CHOHAN_AREAS = {
  cho: { x: 220, y: 340, side: 150, glyph: '丁', words: 'Chō — even' },
  han: { x: 590, y: 340, side: 150, glyph: '半', words: 'Han — odd' },
} as const;

/**
 * Reach is wider than radius, 30 against 26 at normal size, which forgives a near miss. Chips
 * stand 74 apart and all three grow together, so the reaches of two neighbours never overlap.
 */
interface StakeChips {
  radius: number;
  reach: number;
  y: number;
  /** Middle of each chip. */
  x: readonly number[];
}

/** On a small stage the chips grow, so that a finger finds them; drawing and touch both ask here. */
export function stakeChips(count: number, fit: StageFit): StakeChips {
  const k = wordScaleIn(fit, 1.3);
  const pitch = 74 * k;
  // Centred on 480 for any count: three chips at normal size lie at 406, 480 and 554, and a count
  // of 0 gives an empty list.
  const x = Array.from({ length: count }, (_, n) => 480 - (pitch / 2) * (count - 1) + pitch * n);
  return { radius: 26 * k, reach: 30 * k, y: 476 + 30 * (k - 1), x };
}

/** Whoever has lost already stays to watch: where, how tall, how deep in the dark, and whether turned to the right. */
const CROWD = [
  ['talvo-m2', 176, 292, 146, 0.78, true],
  ['merchant-m3', 268, 288, 142, 0.66, true],
  ['monk-m2', 322, 288, 146, 0.5, true],
  ['physician-m2', 436, 288, 144, 0.52, false],
  ['peasant-m3', 540, 288, 142, 0.6, false],
  ['merchant-m2', 590, 290, 148, 0.66, false],
  ['monk-m3', 640, 288, 144, 0.72, false],
  ['peasant-m2', 690, 290, 140, 0.76, false],
  ['merchant-m', 790, 292, 148, 0.8, false],
  ['peasant-m2-sit', 30, 434, 216, 0.74, true],
  ['merchant-m2-sit', 934, 434, 212, 0.78, false],
] as const;

/**
 * Built from the same keys and path as drawCrowd uses, so the two paths must change together.
 */
export const CROWD_PICTURES = CROWD.map(([key]) => `characters/${key}.png`);

function drawCrowd(ctx: Ctx): void {
  // The crowd is scaled smoothly; the earlier setting is put back at the end so that later drawing
  // isn't affected.
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = true;
  ctx.imageSmoothingQuality = 'high';
  for (const [key, x, feet, high, dark, facesRight] of CROWD) {
    const picture = tintedImage(loadImage(`characters/${key}.png`), '#1a1014', dark);
    // A picture that isn't there is passed over, and the rest of the crowd is still drawn.
    if (!picture) continue;
    const wide = (high * pictureWidth(picture)) / pictureHeight(picture);
    ctx.save();
    // The origin moves to the top middle of the figure first, so the mirroring below turns it in
    // place instead of throwing it across the stage.
    ctx.translate(x, feet - high);
    if (facesRight) ctx.scale(-1, 1);
    ctx.drawImage(picture, -wide / 2, 0, wide, high);
    ctx.restore();
  }
  ctx.imageSmoothingEnabled = smoothing;
}

/** They kneel, and a kneeling picture is a sixth higher than whoever kneels in it: seen are 90 pixels. */
const ONLOOKER = 108;

function drawOnlookers(ctx: Ctx, { talvo, merchant, peasant }: DenPeople): void {
  ctx.globalAlpha = 0.9;
  // Listed from the back of the room to the front, by rising y, so a nearer figure would cover a
  // farther one.
  for (const [person, x, y, facesRight] of [
    [peasant, 330, 295, true],
    [talvo, 230, 309, true],
    [merchant, 730, 313, false],
  ] as const) {
    drawGroundShadow(ctx, x, y, 24, 5);
    drawStagePerson(ctx, person, x, y, ONLOOKER, facesRight);
  }
  ctx.globalAlpha = 1;
}

function matStamp(): HTMLCanvasElement {
  const tones = ['#a08a52', '#8d7845', '#b39c62', '#3a2a20', '#5a2a26', '#7a3f38'];
  // Every colour the pen uses must also stand in tones.
  return pixelStamp('dice mat', [656, 226], tones, (pen) => {
    pen.fillStyle = '#3a2a20';
    pen.fillRect(0, 0, 656, 226);
    pen.fillStyle = '#5a2a26';
    pen.fillRect(2, 2, 652, 222);
    pen.fillStyle = '#7a3f38';
    for (let x = 6; x < 650; x += 14) {
      pen.fillRect(x, 4, 6, 2);
      pen.fillRect(x, 220, 6, 2);
    }
    for (let y = 8; y < 218; y += 2) {
      for (let x = 8; x < 648; x += 8) {
        // The straw looks uneven, but is worked out from the position alone, so each painting of
        // the mat is the same. At x 8, y 8 it is (56 + 104 + 9) % 9 = 7, which gives the plain
        // tone; only 0 and 1 give the light one.
        const rush = (x * 7 + y * 13 + ((x * y) % 11)) % 9;
        // Both quotients are whole here, since x steps by 8 and y by 2. The dark cell moves one
        // place left with each row, which makes slanting lines.
        pen.fillStyle = (x / 8 + y / 2) % 6 === 0 ? '#8d7845' : rush < 2 ? '#b39c62' : '#a08a52';
        pen.fillRect(x, y, 8, 2);
      }
    }
  });
}

function drawMat(ctx: Ctx, { phase, called, clock }: DenView, fit: StageFit): void {
  const k = wordScaleIn(fit, 1.3);
  ctx.fillStyle = 'rgba(10,8,7,0.4)';
  // Lies 8 right of the mat and 10 below it, so only a strip of shadow shows along two edges.
  ctx.fillRect(160, 302, 656, 226);
  ctx.drawImage(matStamp(), 152, 292);
  // The two circles have different middles, so the glow sits toward the upper left, on the side of
  // the lamplight in drawAir.
  const light = ctx.createRadialGradient(400, 300, 30, 440, 400, 420);
  light.addColorStop(0, 'rgba(255,196,110,0.36)');
  light.addColorStop(0.5, 'rgba(120,70,30,0.12)');
  light.addColorStop(1, 'rgba(20,10,16,0.62)');
  ctx.fillStyle = light;
  ctx.fillRect(152, 292, 656, 226);
  ctx.textAlign = 'center';
  for (const [name, { x, y, side, glyph, words }] of Object.entries(CHOHAN_AREAS)) {
    // Neither square is marked while bets are open, whatever called holds.
    const isCalled = phase !== 'bet' && name === called;
    ctx.fillStyle = isCalled ? 'rgba(140,43,26,0.86)' : 'rgba(36,24,22,0.72)';
    ctx.fillRect(x, y, side, side);
    ctx.strokeStyle = isCalled ? GOLD : 'rgba(232,224,208,0.5)';
    // The gold frame pulses between 0.5 and 1. The alpha goes back to 1 before the lettering,
    // which would otherwise pulse with it.
    ctx.globalAlpha = isCalled ? 0.75 + 0.25 * Math.sin(6 * clock) : 1;
    ctx.lineWidth = isCalled ? 5 : 2;
    ctx.strokeRect(x, y, side, side);
    ctx.globalAlpha = 1;
    ctx.fillStyle = WASHI;
    ctx.font = `700 ${sealFont(64)}`;
    ctx.fillText(glyph, x + side / 2, y + 82);
    ctx.font = textFont(17 * k, 700);
    ctx.fillText(words, x + side / 2, y + 112 + 6 * k);
  }
}

/** Where the pips lie, in thirds of the face from its middle. */
const PIPS: readonly (readonly (readonly [number, number])[])[] = [
  [[0, 0]],
  [
    [-1, -1],
    [1, 1],
  ],
  [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [0, 0],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [-1, 0],
    [-1, 1],
    [1, -1],
    [1, 0],
    [1, 1],
  ],
];

function drawDie(ctx: Ctx, x: number, y: number, value: number): void {
  // The value is part of the name, so each face has a stamp of its own.
  const die = pixelStamp(
    `die ${value}`,
    [44, 50],
    ['#f4ecd6', '#d8cba8', '#b3a37c', '#fffaf0', '#20181a', VERMILION],
    (pen) => {
      pen.fillStyle = '#b3a37c';
      // The shaded body reaches down to 50 and the pale face only to 42, which leaves the visible
      // front edge of the die.
      pen.fillRect(2, 6, 40, 42);
      pen.fillRect(4, 4, 36, 46);
      pen.fillStyle = '#f4ecd6';
      pen.fillRect(2, 2, 40, 38);
      pen.fillRect(4, 0, 36, 42);
      pen.fillStyle = '#fffaf0';
      pen.fillRect(4, 2, 34, 2);
      // One and four are red, as is usual on Japanese dice, and the lone pip of the one is larger.
      pen.fillStyle = value === 1 || value === 4 ? VERMILION : '#20181a';
      const radius = value === 1 ? 7 : 4;
      for (const [dx, dy] of PIPS[value - 1] ?? []) {
        pen.beginPath();
        // The middle of the face is 22, 21, so pips fall at 11, 22 or 33 across.
        pen.arc(22 + 11 * dx, 21 + 11 * dy, radius, 0, 2 * Math.PI);
        pen.fill();
      }
    },
    '#1b1512',
  );
  drawGroundShadow(ctx, x + 4, y + 22, 26, 8, 0.45);
  ctx.drawImage(die, Math.round(x - 22), Math.round(y - 22));
}

function cupStamp(): HTMLCanvasElement {
  const tones = ['#4a2f1e', '#6b452a', '#8f6238', '#b98a50', '#2c1a12', '#a03a28', '#d9a060'];
  return pixelStamp(
    'dice cup',
    [CUP.wide, CUP.high],
    tones,
    (pen) => {
      const { wide, high } = CUP;
      // Inset of the wall at a given height: 24 at the top and 6 at the foot, so the cup stands
      // mouth down, 72 wide above and 108 below.
      const side = (y: number) => 24 - (18 * y) / high;
      for (let y = 6; y < high - 4; y += 2) {
        const [left, span] = [side(y), wide - 2 * side(y)];
        for (let n = 0; n < 12; n++) {
          // Neighbouring strips swap tones every 8 pixels, which gives the look of weaving. The
          // tones themselves are brightest in strips 2 to 4 and darkest on the right, which rounds
          // the cup.
          const isOver = (n + Math.floor(y / 8)) % 2 === 0;
          const tone =
            n < 2
              ? isOver
                ? '#8f6238'
                : '#6b452a'
              : n < 5
                ? isOver
                  ? '#b98a50'
                  : '#8f6238'
                : n < 9
                  ? isOver
                    ? '#8f6238'
                    : '#6b452a'
                  : isOver
                    ? '#6b452a'
                    : '#4a2f1e';
          pen.fillStyle = y % 8 === 6 ? '#4a2f1e' : tone;
          // One pixel wider than its share, so that no gap shows between strips at fractional
          // positions.
          pen.fillRect(left + (span * n) / 12, y, span / 12 + 1, 2);
        }
      }
      pen.fillStyle = '#8f6238';
      pen.beginPath();
      pen.ellipse(wide / 2, 10, wide / 2 - 24, 9, 0, 0, 2 * Math.PI);
      pen.fill();
      pen.fillStyle = '#b98a50';
      pen.beginPath();
      pen.ellipse(wide / 2 - 5, 8, wide / 2 - 36, 5, 0, 0, 2 * Math.PI);
      pen.fill();
      // Two bands, each reaching a pixel past the wall on both sides so that they seem to wrap
      // around it.
      for (const y of [34, high - 14]) {
        pen.fillStyle = '#a03a28';
        pen.fillRect(side(y) - 1, y, wide - 2 * side(y) + 2, 8);
        pen.fillStyle = '#d9a060';
        pen.fillRect(side(y) + 14, y, 22, 2);
      }
    },
    '#160e0b',
  );
}

interface CupPlace {
  dx: number;
  /** Off the mat. */
  up: number;
  tilt: number;
}

/** Lifted, it is carried aside, so that the dealer's face is seen over his dice. */
function cupPlace({ phase, lift, clock }: DenView): CupPlace {
  // While shaken the cup sways 10 to either side and hangs 40 to 64 above the mat; settling, it
  // rattles within 6.
  if (phase === 'shake')
    return { dx: 10 * Math.sin(40 * clock), up: 40 + 24 * Math.abs(Math.sin(24 * clock)), tilt: 0 };
  if (phase === 'settle') return { dx: 0, up: 6 * Math.abs(Math.sin(10 * clock)), tilt: 0 };
  // A reveal starts with the cup already 70 up, its foot at about 351 and clear of the dice, whose
  // tops are at 393. Full lift carries it 78 aside and 110 up, tilted by half a radian.
  return phase === 'reveal' ? { dx: 78 * lift, up: 70 + 40 * lift, tilt: 0.5 * lift } : { dx: 0, up: 0, tilt: 0 };
}

function drawCupShadow(ctx: Ctx, { dx, up }: CupPlace): void {
  // The higher the cup, the smaller and fainter its shadow: at 110 up it is 42.6 by 8.7 with
  // strength 0.17, so the sizes stay above zero over the whole range of cupPlace.
  drawGroundShadow(ctx, CUP.x + 6 + dx, CUP.base + 8, 58 - 0.14 * up, 12 - 0.03 * up, 0.5 - 0.003 * up);
}

function drawCup(ctx: Ctx, { phase }: DenView, { dx, up, tilt }: CupPlace): void {
  const { wide, high } = CUP;
  ctx.save();
  // The origin is the middle of the cup, so the tilt turns it about itself and the stamp is drawn
  // from minus half its size.
  ctx.translate(Math.round(CUP.x + dx), Math.round(CUP.base - up + 12 - high / 2));
  ctx.rotate(tilt);
  if (phase === 'shake') {
    // Too fast for the eye: the cup is in three places at once.
    ctx.globalAlpha = 0.28;
    ctx.drawImage(cupStamp(), -wide / 2 - 2 * dx - 6, -high / 2 - 10);
    ctx.drawImage(cupStamp(), -wide / 2 + dx, -high / 2 + 10);
    ctx.globalAlpha = 1;
  }
  ctx.drawImage(cupStamp(), -wide / 2, -high / 2);
  // Drawn in the cup's own coordinates, so this shade near its top moves along with it.
  if (phase === 'shake' || phase === 'settle') drawGroundShadow(ctx, 0, 10 - high / 2, 30, 6, 0.5);
  ctx.restore();
}

function drawStakes(ctx: Ctx, { stakes, chosen, coin }: DenView, fit: StageFit): void {
  const { radius, y, x: places } = stakeChips(stakes.length, fit);
  // Always an even whole number, so half of it is whole too: a radius of 33.8 gives 68.
  const side = 2 * Math.round(radius);
  for (const [n, stake] of stakes.entries()) {
    const isChosen = n === chosen;
    const [face, lit, dim] = isChosen ? ['#e0b848', '#f6dc8c', '#a87f1c'] : ['#6a4c34', '#8a6748', '#432c1e'];
    const chip = pixelStamp(
      `stake ${isChosen} ${side}`,
      [side, side],
      [face!, lit!, dim!],
      (pen) => {
        const half = side / 2;
        // Three discs, each smaller than the last. The lit one is shifted up and left, which
        // leaves a bright rim there and a dark one at the lower right.
        for (const [tone, shift, inset] of [
          [dim, 0, 1],
          [lit, -1.5, 3],
          [face, 0, 5],
        ] as const) {
          pen.fillStyle = tone!;
          pen.beginPath();
          pen.arc(half + shift, half + shift, half - inset, 0, 2 * Math.PI);
          pen.fill();
        }
      },
      '#1b1512',
    );
    const x = places[n]!;
    // Too dear for the purse: the faintness covers chip, shadow and number alike, and is undone at
    // the end of each turn of the loop.
    ctx.globalAlpha = stake > coin ? 0.4 : 1;
    drawGroundShadow(ctx, x + 3, y + 5, radius, radius, 0.4);
    ctx.drawImage(chip, Math.round(x - side / 2), Math.round(y - side / 2));
    ctx.textAlign = 'center';
    ctx.fillStyle = isChosen ? '#20140c' : WASHI;
    // Scaled from 14 at a radius of 26, so the number keeps its proportion when chips grow.
    ctx.font = textFont((14 * radius) / 26, 800);
    ctx.fillText(`${stake}`, x, y + (5 * radius) / 26);
    if (isChosen) {
      ctx.fillStyle = WASHI;
      ctx.fillText('stake', x, y + 1.55 * radius);
    }
    ctx.globalAlpha = 1;
  }
}

function drawAir(ctx: Ctx, clock: number): void {
  for (let n = 0; n < 7; n++) {
    const wide = 150 + 30 * (n % 3);
    // The path is longer than the stage by a cloud's width on either side, so a cloud starts and
    // ends out of sight and the jump back isn't seen. Higher n drifts faster, from 6 to 18 for
    // each unit of clock.
    const x = ((170 * n + (6 + 2 * n) * clock) % (STAGE.width + 2 * wide)) - wide;
    drawCloud(ctx, 'smoke', x, 96 + 27 * n + 5 * Math.sin(0.4 * clock + n), wide, 0.2, 0.2);
  }
  drawLamplight(ctx, 335, 315, 110, 0.14 + 0.05 * Math.sin(2.6 * clock));
  // The added 1 puts this light out of step with the other, so the two don't flicker as one.
  drawLamplight(ctx, 386, 250, 230, 0.17 + 0.04 * Math.sin(2.6 * clock + 1));
}

function drawWords(ctx: Ctx, view: DenView, fit: StageFit): void {
  const { title, purse, stake, phase, dice, won, refusal } = view;
  const k = wordScaleIn(fit, 1.35);
  const [big, small] = [taleFont(22 * k, 700), textFont(15 * k, 500)];
  // Set before the title is shortened, because canvas text is measured in the current font.
  ctx.font = big;
  const head = fitTextEllipsis(ctx, title, fit.seen - 56);
  drawLabelPlate(ctx, 480, 18 + 22 * k, [
    { text: head, font: big, color: WASHI },
    { text: `Purse: ${purse}   ·   Stake: ${stake}`, font: small, color: 'rgba(232,224,208,0.8)' },
  ]);
  const doing = { shake: 'The dealer shakes the cup…', settle: 'Cup down. Your call stands.' } as const;
  if (phase === 'shake' || phase === 'settle') {
    const font = taleFont(20 * k, 700);
    drawLabelPlate(ctx, 480, 106 + 30 * (k - 1), [{ text: doing[phase], font, color: GOLD }]);
  }
  const low = 564 + 44 * (k - 1);
  if (phase === 'reveal') {
    // An odd sum is Han: 3 + 4 = 7. Whether the player won is not worked out here but taken from
    // the view.
    const sum = dice[0] + dice[1];
    const parity = sum % 2 ? '半 Han' : '丁 Chō';
    drawLabelPlate(ctx, 480, low, [
      {
        text: `${dice[0]} + ${dice[1]} = ${sum} · ${parity} — ${won ? 'you win' : 'you lose'} ${stake}`,
        font: taleFont(26 * Math.min(k, 1.15), 700),
        color: won ? '#9ccf86' : '#e8604e',
      },
      { text: 'Tap the mat to play again.', font: small, color: 'rgba(232,224,208,0.8)' },
    ]);
  }
  // Shares its height with the result and is painted last, so it would lie on top of it.
  if (refusal) drawLabelPlate(ctx, 480, low, [{ text: refusal, font: taleFont(18 * k, 700), color: '#e8604e' }]);
}

/**
 * Paints from back to front. The smoke comes before the mat, so it veils the room but not the
 * table, and the darkened corners come before the words, so the lettering keeps its brightness.
 */
export function drawDiceDen(ctx: Ctx, view: DenView, den: Picture | undefined, people: DenPeople, fit: StageFit): void {
  if (den) ctx.drawImage(den, 0, 0, STAGE.width, STAGE.height);
  else paintDen(ctx, view.clock);
  drawCrowd(ctx);
  drawOnlookers(ctx, people);
  drawStagePerson(ctx, people.dealer, 480, 330, 150);
  drawAir(ctx, view.clock);
  drawMat(ctx, view, fit);
  // Worked out once for the frame, so the cup and its shadow can't disagree.
  const cup = cupPlace(view);
  if (view.hush > 0) drawLamplight(ctx, CUP.x, CUP.base - 50, 190, 0.3 * view.hush);
  drawCupShadow(ctx, cup);
  // The dice are drawn in the reveal alone, and before the cup, so that it passes over them as it
  // is carried aside.
  if (view.phase === 'reveal') for (const n of [0, 1] as const) drawDie(ctx, 450 + 60 * n, 415.2, view.dice[n]);
  drawCup(ctx, view, cup);
  drawStakes(ctx, view, fit);
  drawCorners(ctx, 0.55 + 0.45 * view.hush);
  drawWords(ctx, view, fit);
}
