/** What is written over the castle: the deed, how near the watch is to an alarm, and what to do now. */
import { drawHaloText, drawLabelPlate, drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { wordScale } from '../../stage/size';
import { wrapLines } from '../../stage/words';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#e8e0d0';
const TITLE_FONT = taleFont(19, 800);
const LABEL_FONT = textFont(12, 800);
const PLATE_FONT = textFont(16, 800);
const SUBTITLE_FONT = taleFont(17);
/** From one of its lines to the next. */
const SUBTITLE_LINE = 25;
const COUNT_FONT = taleFont(76, 900);
const TOP = 12;
/** What it covers at the top of the screen. */
const ROOM = 126;
/** Beside the longest title. */
const MARGIN = 28;

interface InfiltrationHud {
  title: string;
  /** What is to be done here, until it begins. */
  subtitle?: string | undefined;
  suspicion: number;
  /** Seconds until the start; 0 in play. */
  countdown: number;
  objective: 'none' | 'ahead' | 'taken';
  seen: boolean;
  moving: boolean;
  /** Seconds since the player was caught. */
  caughtFor: number;
}

const suspicionColour = (suspicion: number): string =>
  suspicion < 0.5 ? '#7fa35b' : suspicion < 0.85 ? '#e0a94a' : '#e2442f';

function notice({ objective, seen, moving }: InfiltrationHud): [text: string, colour: string] | null {
  if (seen) return [moving ? 'SEEN — BREAK THEIR GAZE' : 'in their sight — get behind a wall', '#ff8a74'];
  if (objective === 'none') return null;
  return [objective === 'taken' ? 'Return to the entry gate' : 'Reach the marked objective', PAPER];
}

/** So much is kept free above the castle, that nobody stands behind the words. */
export const roomForWords = (shown: number): number => Math.round(ROOM * wordScale(shown));

/** Where the castle is shown smaller than it is, the words keep their size on the screen: `shown` is that scale. */
export function drawInfiltrationHud(ctx: Ctx, viewW: number, viewH: number, shown: number, hud: InfiltrationHud): void {
  const k = wordScale(shown);
  const [w, h] = [viewW / k, viewH / k];
  ctx.save();
  if (hud.caughtFor > 0) {
    ctx.fillStyle = `rgba(178, 36, 26, ${Math.min(0.4, hud.caughtFor)})`;
    ctx.fillRect(0, 0, viewW, viewH);
  }
  ctx.scale(k, k);
  ctx.textBaseline = 'alphabetic';
  ctx.font = TITLE_FONT;
  const inner = Math.min(w - 2 * MARGIN, Math.max(Math.min(0.44 * w, 420), ctx.measureText(hud.title).width));
  const left = (w - inner) / 2;
  drawParchmentPanel(ctx, left - 16, TOP, inner + 32, 60, { seal: true });
  ctx.textAlign = 'center';
  ctx.fillStyle = PAPER;
  ctx.fillText(fitTextEllipsis(ctx, hud.title, inner), w / 2, TOP + 24);
  ctx.font = LABEL_FONT;
  ctx.textAlign = 'left';
  ctx.fillStyle = suspicionColour(hud.suspicion);
  ctx.fillText('suspicion', left, TOP + 46);
  const label = ctx.measureText('suspicion').width + 10;
  drawRaggedBar(ctx, left + label, TOP + 39, inner - label, hud.suspicion, suspicionColour(hud.suspicion), false, {
    h: 8,
    track: 'rgba(232, 224, 208, 0.16)',
    tip: false,
  });

  // On a low screen the count stands below what is to be done, not behind it.
  let countAt = h / 2 - 44;
  if (hud.subtitle) {
    ctx.font = SUBTITLE_FONT;
    const rows = Math.ceil(ctx.measureText(hud.subtitle).width / (w - 3 * MARGIN));
    const lines = wrapLines(ctx, hud.subtitle, ctx.measureText(hud.subtitle).width / rows + MARGIN);
    drawLabelPlate(
      ctx,
      w / 2,
      TOP + 92,
      lines.map((text) => ({ text, font: SUBTITLE_FONT, color: PAPER })),
    );
    countAt = Math.max(countAt, TOP + 138 + SUBTITLE_LINE * lines.length);
  } else if (hud.countdown === 0 && hud.caughtFor === 0) {
    const told = notice(hud);
    if (told)
      drawLabelPlate(ctx, w / 2, TOP + 94, [{ text: told[0], font: PLATE_FONT, color: told[1] }], { alpha: 0.88 });
  }
  if (hud.countdown > 0) drawHaloText(ctx, w / 2, countAt, String(Math.ceil(hud.countdown)), PAPER, COUNT_FONT);
  ctx.restore();
}
