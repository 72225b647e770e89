/** The audience hall: who presides, who stands before the dais, what they seem to think, and the favour won. */
import type { Gender } from '../../../rules/records/people';
import { drawParchmentPanel, drawRaggedBar } from '../../kit/canvas-hud';
import { TALK } from '../../kit/character-sprites';
import { sealFont, taleFont, textFont, washi } from '../../kit/lettering';
import { softSpot } from '../../kit/soft-spot';
import {
  drawGroundShadow,
  drawReflection,
  drawStageFigure,
  type StageFigure,
  type StagePerson,
} from '../../stage/people';
import { STAGE, wordScale, wordsOnPaper } from '../../stage/size';
import { drawNarration, growFrom } from '../../stage/words';

type Ctx = CanvasRenderingContext2D;

const THRONE = { x: 480, y: 508, height: 129 };
/**
 * Where the feet of the first four stand, in the order of the list. The places mirror each other
 * about x = 480, and y alternates so that neighbours do not stand in one row.
 */
const PLACES = [
  [230.4, 545],
  [364.8, 571],
  [595.2, 545],
  [729.6, 571],
] as const;
/**
 * Whoever comes after the fourth stands here, in the middle before the throne.
 */
const LATECOMER = [480, 545] as const;
const COURTIER_HEIGHT = 140;
const BLOC_COLOURS = ['#6d93cc', '#cc7f74'] as const;
const LAMPS = [
  [340, 175],
  [385, 225],
  [575, 225],
  [620, 175],
] as const;
const LAMPLIGHT = softSpotOf('240,190,110');

/**
 * Both stops share one colour and differ in opacity alone, so the light keeps its hue as it fades
 * out.
 */
function softSpotOf(rgb: string) {
  return [
    [0, `rgb(${rgb})`],
    [1, `rgba(${rgb},0)`],
  ] as const;
}

/** How somebody takes the last word. */
export type Manner = 'rests' | 'speaks' | 'isPutOff';

export const SITTING: Readonly<Record<Manner, number>> = {
  rests: TALK.sits,
  speaks: TALK.sitsAndSpeaks,
  isPutOff: TALK.sitsPutOff,
};

export interface SeenCourtier {
  body: StagePerson;
  manner: Manner;
  name: string;
  bloc: 0 | 1;
  /** Null while nobody has read them. */
  mood: { glyph: string; colour: string } | null;
}

/** The plate of a name, its lower edge at `y`. */
function drawNamePlate(ctx: Ctx, text: string, x: number, y: number, size: number, colour: string): void {
  // The font has to be set before the text is measured, or the plate would get the width of
  // another lettering. The 12 added leaves 6 pixels on either side.
  ctx.font = textFont(size, 800);
  const width = ctx.measureText(text).width + 12;
  ctx.fillStyle = 'rgba(10,8,7,0.7)';
  ctx.fillRect(Math.round(x - width / 2), y - size - 6, Math.round(width), size + 6);
  ctx.textAlign = 'center';
  ctx.fillStyle = colour;
  ctx.fillText(text, x, y - 5);
}

/**
 * Opacity swings between 0.055 and 0.145, and the x in the phase keeps the lamps from flickering
 * in step. It is put back to 1 at the end because the figures are drawn on the same context
 * afterwards.
 */
export function drawLampGlow(ctx: Ctx, clock: number): void {
  const spot = softSpot(LAMPLIGHT);
  for (const [x, y] of LAMPS) {
    ctx.globalAlpha = 0.1 + 0.045 * Math.sin(2.1 * clock + 0.13 * x);
    ctx.drawImage(spot, x - 64, y - 64, 128, 128);
  }
  ctx.globalAlpha = 1;
}

export function drawCourt(
  ctx: Ctx,
  throne: Pick<SeenCourtier, 'body' | 'name' | 'manner'>,
  courtiers: readonly SeenCourtier[],
  dais: HTMLImageElement | undefined,
  clock: number,
  displayScale: number,
): void {
  // On a small stage `called` shortens names: "Minister of the Left" becomes "Minister", and a
  // name without " of " keeps its last word. It relies on a name that is not empty and does not
  // end in a space.
  const small = displayScale < 0.6;
  const k = wordScale(displayScale, small ? 2 : 1.15);
  if (dais) {
    const { naturalWidth: w, naturalHeight: h } = dais;
    drawGroundShadow(ctx, 480, 468 + h, 0.46 * w, 6);
    // Drawn at its natural size, centred on 480 with its top at 468. Without the picture the
    // people still stand in the same places.
    ctx.drawImage(dais, Math.round(480 - w / 2), 468);
  }
  // Reflection and ground shadow go down first so that the figure covers them; `shadow: 0` is
  // passed because the shadow has been drawn here.
  const stand = (figure: StageFigure) => {
    drawReflection(ctx, figure, 120, 34, 0.12);
    drawGroundShadow(ctx, figure.x, figure.y, 22, 5);
    drawStageFigure(ctx, { ...figure, shadow: 0 });
  };
  // `THRONE` is spread after the body, so its place and height win over any the body brings.
  stand({ ...throne.body, ...THRONE, talk: SITTING[throne.manner], bob: 0.6 * Math.sin(1.4 * clock) });
  // Full names are on the cards; on a small stage the last word of name or title must do.
  const called = (name: string) => (small ? /(\S+)(?= of |$)/.exec(name)![0] : name);
  growFrom(ctx, THRONE.x, 369, k, () =>
    drawNamePlate(ctx, called(throne.name), THRONE.x, small ? 362 : 374, 13, '#e6c14e'),
  );

  for (const [i, { body, name, bloc, mood, manner }] of courtiers.entries()) {
    const [x, y] = PLACES[i] ?? LATECOMER;
    // The step of 1.7 per courtier sets them swaying out of time with one another.
    const bob = 0.7 * Math.sin(1.6 * clock + 1.7 * i);
    ctx.fillStyle = BLOC_COLOURS[bloc];
    ctx.fillRect(Math.round(x - 14), y + 5, 28, 3);
    stand({ ...body, x, y, height: COURTIER_HEIGHT, turned: x < 480, bob, talk: SITTING[manner] });
    // 8 pixels above the head, as the figure is 140 tall. The name plate hangs from here and the
    // glyph of the mood sits above it; both grow together from this point.
    const top = y - 148;
    growFrom(ctx, x, top, k, () => {
      drawNamePlate(ctx, called(name), x, top + 5, 12, mood?.colour ?? washi(0.75));
      ctx.font = sealFont(mood ? 22 : 18);
      ctx.textAlign = 'center';
      ctx.fillStyle = 'rgba(10,8,7,0.8)';
      const glyph = mood?.glyph ?? '?';
      // A dark copy, one pixel right and down, goes first, so that the coloured glyph stands out
      // from the hall.
      ctx.fillText(glyph, x + 1, top - 17);
      ctx.fillStyle = mood?.colour ?? washi(0.75);
      ctx.fillText(glyph, x, top - 18);
    });
  }
}

export const throneFavour = (gender: Gender): string => `the ${gender === 'female' ? 'empress' : 'emperor'}’s favour`;

interface Audience {
  /** Whose favour it is. */
  name: string;
  favour: number;
  /** Runs after `favour`. */
  shownFavour: number;
  target: number;
  /**
   * Counted from 0; one is added where it is written.
   */
  round: number;
  maxRounds: number;
  isDone: boolean;
}

export function drawFavour(ctx: Ctx, audience: Audience, displayScale: number): void {
  const { name, favour, shownFavour, target, round, maxRounds, isDone } = audience;
  growFrom(ctx, 480, 12, wordScale(displayScale, 1.7), () => {
    drawParchmentPanel(ctx, 210, 12, 540, 54, { seal: true });
    ctx.textAlign = 'center';
    ctx.font = taleFont(17, 800);
    ctx.fillStyle = washi(1);
    ctx.fillText(`${name}  ${Math.round(favour)} / ${target}`, 480, 31);
    ctx.textAlign = 'right';
    ctx.font = textFont(13, 800);
    ctx.fillStyle = washi(0.84);
    ctx.fillText(isDone ? 'the audience concludes' : `round ${round + 1} of ${maxRounds}`, 736, 61);
    // The bar follows `shownFavour` while the words give the rounded `favour`, so the number jumps
    // at once and the bar catches up. `Math.max` keeps a target of 0 from dividing by zero.
    drawRaggedBar(ctx, 226, 38, 508, shownFavour / Math.max(1, target), '#e6c14e');
  });
}

/** What the last action did; `flash` fades from 1. */
export function drawCourtNote(ctx: Ctx, note: string, flash: number, displayScale: number): void {
  // The tint lies over whatever has been drawn so far, so this belongs after the hall and its
  // people. Below 0.02 it is too faint to be worth a fill.
  if (flash > 0.02) {
    ctx.fillStyle = `rgba(224,169,74,${0.12 * flash})`;
    ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  }
  if (!wordsOnPaper()) drawNarration(ctx, note, 626, wordScale(displayScale, 1.7), textFont(15));
}
