/** The bar on which the marker is stopped: bright where the hand stays unfelt, dull where it is nearly felt. */
import { type LiftGrade, PICKPOCKET_STAGES } from '../../../data/crime/pickpocket';
import { drawParchmentPanel, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { STAGE, type StageFit, wordScale, wordsOnPaper } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#f2ead8';
const GOLD = '#c9a227';
const GOLD_BRIGHT = '#f0cf62';
export const GRADE_COLOURS: Readonly<Record<LiftGrade, string>> = { clean: GOLD_BRIGHT, graze: GOLD, miss: '#ec5340' };

/** Where the words of the picture have to grow to be read. */
export const isShownSmall = (scale: number): boolean => wordScale(scale) > 1.4;

interface TimingView {
  stageIndex: number;
  /** Half-widths of both zones, as shares of the bar. */
  windows: { clean: number; graze: number };
  position: number;
  /** How the marker was stopped; null while it runs. */
  grade: LiftGrade | null;
}

interface TimingLayout {
  panel: readonly [x: number, y: number, w: number, h: number];
  bar: readonly [x: number, y: number, w: number, h: number];
  /** How large the words are, and the marker. */
  text: number;
  isBare?: boolean;
}
const WIDE: TimingLayout = { panel: [186, 502, 588, 102], bar: [200, 560, 560, 16], text: 1 };
/** On a small screen the bar takes the whole width, and its words grow. */
const SMALL: TimingLayout = { panel: [14, 450, 932, 176], bar: [44, 560, 872, 36], text: 1.9 };

function layoutFor({ scale, seen }: StageFit): TimingLayout {
  if (!wordsOnPaper()) return isShownSmall(scale) ? SMALL : WIDE;
  const edge = (STAGE.width - seen) / 2;
  return { panel: [edge + 10, 524, seen - 20, 92], bar: [edge + 34, 552, seen - 68, 36], text: 1.6, isBare: true };
}

/** What is to be done now, over the bar. */
function drawStageWords(ctx: Ctx, stageIndex: number, top: number, [x, , w]: TimingLayout['bar'], text: number): void {
  const stage = PICKPOCKET_STAGES[Math.min(3, stageIndex)]!;
  ctx.textBaseline = 'alphabetic';
  ctx.textAlign = 'left';
  ctx.font = `${Math.round(30 * text)}px 'Yuji Syuku', serif`;
  ctx.fillStyle = '#0a0807';
  ctx.fillText(stage.glyph, x + 2, top + 36 * text + 2);
  ctx.fillStyle = GOLD_BRIGHT;
  ctx.fillText(stage.glyph, x, top + 36 * text);
  const left = x + 42 * text;
  const room = x + w - left;
  ctx.font = taleFont(17 * text, 800);
  ctx.fillStyle = PAPER;
  const number = `${Math.min(3, stageIndex) + 1}/4`;
  ctx.fillText(fitTextEllipsis(ctx, `${stage.label} — ${number}`, room), left, top + 22 * text);
  ctx.font = textFont(14 * text);
  ctx.fillStyle = '#d8c9a4';
  ctx.fillText(fitTextEllipsis(ctx, stage.prompt, room), left, top + 40 * text);
}

export function drawTimingBar(ctx: Ctx, view: TimingView, fit: StageFit): void {
  const { panel, bar, text, isBare } = layoutFor(fit);
  const { windows, position, grade } = view;
  const [x, y, w, h] = bar;
  const middle = x + w / 2;
  drawParchmentPanel(ctx, ...panel, { alpha: 0.86 });

  if (!isBare) drawStageWords(ctx, view.stageIndex, panel[1], bar, text);

  ctx.fillStyle = '#0d0b0a';
  ctx.fillRect(x - 3, y - 3, w + 6, h + 6);
  ctx.fillStyle = '#3a332c';
  ctx.fillRect(x, y, w, h);
  const zone = (half: number, colour: string) => {
    const reach = Math.min(w / 2, half * w);
    ctx.fillStyle = colour;
    ctx.fillRect(Math.round(middle - reach), y, Math.round(2 * reach), h);
  };
  zone(windows.graze, 'rgba(201, 162, 39, 0.42)');
  zone(windows.clean, GOLD_BRIGHT);
  ctx.fillStyle = 'rgba(255, 250, 230, 0.5)';
  ctx.fillRect(Math.round(middle - windows.clean * w), y, Math.round(2 * windows.clean * w), Math.round(h / 5));
  ctx.fillStyle = 'rgba(13, 11, 10, 0.5)';
  for (let i = 1; i < 20; i++) ctx.fillRect(Math.round(x + (i * w) / 20), y, 1, h);

  const at = Math.round(x + position * w);
  const [wide, tall] = [8 * text, h + 14 * text];
  const pinTop = y + h / 2 - tall / 2;
  ctx.fillStyle = '#0d0b0a';
  ctx.fillRect(at - wide / 2 - 2, pinTop - 2, wide + 4, tall + 4);
  ctx.fillStyle = grade ? GRADE_COLOURS[grade] : PAPER;
  ctx.fillRect(at - wide / 2, pinTop, wide, tall);
  ctx.fillStyle = '#c1362f';
  ctx.fillRect(at - wide / 2, pinTop, wide, 4 * text);
  ctx.fillRect(at - wide / 2, pinTop + tall - 4 * text, wide, 4 * text);
}
