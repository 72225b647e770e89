/** What is written over the lift: whose purse it is, how much he suspects, and how the last touch went. */
import { type LiftGrade, PICKPOCKET_QUALITY_LABELS } from '../../../data/crime/pickpocket';
import {
  drawEdgeVignette,
  drawLabelledBar,
  drawLabelPlate,
  drawParchmentPanel,
  fitTextEllipsis,
} from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { GRADE_COLOURS } from './purse-timing';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#f2ead8';
/** From this suspicion on the mark is about to turn. */
export const ALARM = 0.7;
export const ABOUT_TO_TURN = 'They are about to turn!';
const CALM = '#8ea3c8';
const HOT = '#ec5340';

/** `k`: on a stage shown small the words grow so many times. */
export function drawLiftHud(
  ctx: Ctx,
  name: string,
  suspicion: number,
  ongoing: boolean,
  time: number,
  k: number,
): void {
  ctx.save();
  drawEdgeVignette(ctx, 960, 640, 96 * k, 0);
  ctx.scale(k, k);
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, 14, 12, 322, 64, { seal: true });
  ctx.font = taleFont(18, 800);
  ctx.textAlign = 'left';
  ctx.fillStyle = PAPER;
  ctx.fillText(fitTextEllipsis(ctx, name, 298), 26, 34);
  const colour = suspicion > ALARM ? HOT : CALM;
  drawLabelledBar(ctx, 26, 42, 296, 'SUSPICION', suspicion, colour, { danger: ALARM });
  if (suspicion > ALARM && ongoing) {
    ctx.font = textFont(14, 800);
    const [x, y] = k > 1 ? [14, 80] : [344, 50];
    drawParchmentPanel(ctx, x, y, ctx.measureText(ABOUT_TO_TURN).width + 22, 26);
    ctx.globalAlpha = 0.45 + 0.55 * (0.5 + 0.5 * Math.sin(10 * time));
    ctx.textAlign = 'left';
    ctx.fillStyle = HOT;
    ctx.fillText(ABOUT_TO_TURN, x + 11, y + 18);
  }
  ctx.restore();
}

export function drawLiftGrade(ctx: Ctx, grade: LiftGrade, line: string, k: number): void {
  const lines = [
    {
      text: PICKPOCKET_QUALITY_LABELS[grade],
      font: taleFont(22 * k, 800),
      color: GRADE_COLOURS[grade],
    },
    { text: line, font: `italic ${taleFont(15 * k)}`, color: PAPER },
  ];
  drawLabelPlate(ctx, 480, k > 1 ? 252 : 460, lines, { alpha: 0.84 });
}
