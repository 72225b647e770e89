/** What is written over the road: the load and the men, the days ahead, the band, and an attack. */
import { CARAVAN_GROUND_GLYPHS, CARAVAN_PALETTE, type CaravanGroundId } from '../../../data/undertakings/caravan-road';
import type { CaravanNews } from '../../../rules/undertakings/caravan-tale';
import {
  drawEdgeVignette,
  drawLabelledBar,
  drawLabelPlate,
  drawParchmentPanel,
  drawRaggedBar,
  fitTextEllipsis,
} from '../../kit/canvas-hud';
import { sealFont, taleFont, textFont, washi } from '../../kit/lettering';
import { STAGE, wordScale } from '../../stage/size';
import { growFrom, writeFitted } from '../../stage/words';

type Ctx = CanvasRenderingContext2D;

/** Three panels stand side by side: more than this and they meet. */
const roadScale = (displayScale: number) => wordScale(displayScale, 1.5);
/**
 * Right edge shared by the band's panel and the day label. The panel's fixed 634 + 304 = 938
 * matches it on a stage 960 wide, so change them together.
 */
const EDGE = STAGE.width - 22;

interface TrainStanding {
  title: string;
  /** Shares of a full load, of the most days in hand, of the men's full strength. */
  cargo: number;
  slack: number;
  vigor: number;
  isOngoing: boolean;
}

export function drawTrainPanel(ctx: Ctx, standing: TrainStanding, clock: number, displayScale: number): void {
  const { title, cargo, slack, vigor, isOngoing } = standing;
  drawEdgeVignette(ctx, STAGE.width, STAGE.height);
  // Grows from the panel's own upper left corner, so its distance from the stage's edges is the
  // same at each scale.
  growFrom(ctx, 12, 12, roadScale(displayScale), () => {
    drawParchmentPanel(ctx, 12, 12, 288, 132, { seal: true });
    ctx.textAlign = 'left';
    ctx.fillStyle = washi(1);
    ctx.font = taleFont(17, 800);
    ctx.fillText(fitTextEllipsis(ctx, title, 260), 26, 33);
    const { warm, cool, green } = CARAVAN_PALETTE;
    drawLabelledBar(ctx, 26, 44, 260, 'CARGO', cargo, warm, { danger: 0.35 });
    drawLabelledBar(ctx, 26, 76, 260, 'DAYS IN HAND', slack, cool, { labelColor: '#9fb0d0' });
    drawLabelledBar(ctx, 26, 108, 260, 'THE MEN', vigor, green, { labelColor: '#9dc07a' });
  });
  // The warning shares its limit of 0.35 with the cargo bar's `danger`. The sine hides it for
  // about two fifths of each blink, which lasts 2π / 7, some 0.9 seconds.
  if (!isOngoing || cargo >= 0.35 || Math.sin(7 * clock) < -0.3) return;
  const despair = { text: 'The merchant despairs for his carts!', font: textFont(15, 800), color: '#ff8a76' };
  // At k = 1.5 the label goes to x 12 + 216 = 228, the middle of the grown panel, and y 26 + 210 =
  // 236, below its lower edge at 12 + 132 * 1.5 = 210.
  const k = roadScale(displayScale);
  // In the middle while the panels leave it room, then below the train's own.
  const [x, y] = k < 1.2 ? [480, 30] : [12 + 144 * k, 26 + 140 * k];
  growFrom(ctx, x, y, k, () => drawLabelPlate(ctx, x, y, [despair]));
}

/**
 * Without `taken` no option counts as passed over, be it a day still open or one whose ground is
 * not known.
 */
interface RouteDay {
  options: readonly CaravanGroundId[];
  /** The ground crossed or chosen. */
  taken?: CaravanGroundId;
}

const TILE = 36;
const TILE_RIMS: Readonly<Record<CaravanGroundId, string>> = {
  road: washi(0.4),
  ford: washi(0.4),
  forest: CARAVAN_PALETTE.vermillionBright,
  pass: '#e6c14e',
  waystation: '#9fb0d0',
};

export function drawRouteStrip(
  ctx: Ctx,
  days: readonly RouteDay[],
  today: number,
  clock: number,
  displayScale: number,
): void {
  const pulse = 0.5 + 0.5 * Math.sin(4 * clock);
  growFrom(ctx, 936, 12, roadScale(displayScale), () => {
    // Counted back from the right so that the last tile ends at 936 however many days there are.
    // Five days give 936 - 192 - 36 = 708, and the fifth tile starts at 900.
    const left = 936 - 48 * (days.length - 1) - TILE;
    drawParchmentPanel(ctx, left - 7, 13, 936 - left + 14, 99, { alpha: 0.6 });
    ctx.textAlign = 'center';
    for (const [i, { options, taken }] of days.entries()) {
      const x = left + 48 * i;
      for (const [row, ground] of options.entries()) {
        // A lone option sits midway, two stand one above the other. The layout holds two at most:
        // a third row would land on the second.
        const y = options.length === 1 ? 40 : row === 0 ? 20 : 62;
        const isLeft = taken !== undefined && taken !== ground;
        const isOpen = i === today && taken === undefined;
        // An option passed over is faint on whatever day; otherwise days gone by are half dim, and
        // today and those to come are at full strength.
        ctx.globalAlpha = i < today ? (isLeft ? 0.25 : 0.45) : isLeft ? 0.25 : 1;
        ctx.fillStyle = CARAVAN_PALETTE.ink;
        ctx.fillRect(x, y, TILE, TILE);
        ctx.lineWidth = 2;
        // Today's gold rim pulses between 0.4 and 1 while the choice is open and is steady once it
        // is made. Other tiles keep the rim of their ground.
        const isGold = i === today && !isLeft;
        ctx.strokeStyle = isGold ? `rgba(230,193,78,${isOpen ? 0.4 + 0.6 * pulse : 1})` : TILE_RIMS[ground];
        ctx.strokeRect(x + 1, y + 1, TILE - 2, TILE - 2);
        ctx.font = sealFont(23);
        ctx.fillStyle = washi(1);
        ctx.fillText(CARAVAN_GROUND_GLYPHS[ground], x + TILE / 2, y + 26);
      }
      // Must come before the `continue` and the marker: if the last tile drawn was passed over,
      // its 0.25 would carry on to what follows.
      ctx.globalAlpha = 1;
      if (i !== today) continue;
      ctx.fillStyle = '#e6c14e';
      // An upright triangle under today's tiles, in rows 2, 4, 6, 8 and 10 pixels wide, each
      // starting one pixel further left to stay centred.
      for (let n = 0; n < 5; n++) ctx.fillRect(x + TILE / 2 - 1 - n, 101 + n, 2 + 2 * n, 1);
    }
  });
}

interface BandStanding {
  /** What is known of them, in words. */
  line: string;
  /** Runs after the true boldness; 0 to 1. */
  shownBold: number;
  isNear: boolean;
  isBroken: boolean;
}

export function drawBandPanel(ctx: Ctx, band: BandStanding, displayScale: number): void {
  // Anchored at the stage's corner rather than the panel's own, as is the day label. Both thus
  // move down together, and the gap of 5 between 182 and 187 grows with them instead of closing.
  growFrom(ctx, EDGE, 12, roadScale(displayScale), () => {
    const [x, y] = [634, 116];
    drawParchmentPanel(ctx, x, y, 304, 66);
    if (band.isNear) {
      // Laid over the parchment before any words, so that it reddens the panel and not the text.
      ctx.fillStyle = 'rgba(193,54,47,0.3)';
      ctx.fillRect(x, y, 304, 66);
    }
    ctx.textAlign = 'left';
    ctx.font = textFont(11, 800);
    ctx.fillStyle = band.isNear ? '#ff8a76' : washi(0.75);
    ctx.fillText('THE SHADOW', x + 12, y + 15);
    ctx.fillStyle = band.isBroken ? '#9dc07a' : washi(1);
    writeFitted(ctx, band.line, x + 12, y + 34, 280, taleFont(15));
    const { vermillion, vermillionBright } = CARAVAN_PALETTE;
    const colour = band.isNear ? vermillionBright : vermillion;
    // A broken band shows an empty bar at once, without waiting for the eased boldness to run
    // down.
    drawRaggedBar(ctx, x + 12, y + 45, 280, band.isBroken ? 0 : band.shownBold, colour);
  });
}

export function drawDayLabel(ctx: Ctx, text: string, displayScale: number): void {
  growFrom(ctx, EDGE, 12, roadScale(displayScale), () => {
    // The font has to be set before measureText, which measures in the current one. The 24 added
    // to the width leave 12 on either side of the text.
    ctx.font = taleFont(16, 800);
    const width = ctx.measureText(text).width + 24;
    drawParchmentPanel(ctx, EDGE - width, 187, width, 26);
    ctx.textAlign = 'right';
    ctx.fillStyle = washi(1);
    ctx.fillText(text, EDGE - 12, 205);
  });
}

/** On a small stage it takes the place of the band's panel and the day. */
export const bannerHidesBand = (displayScale: number): boolean => roadScale(displayScale) > 1.1;

export function drawStrikeBanner(ctx: Ctx, news: CaravanNews, displayScale: number): void {
  // 480 is the middle of the banner, 263 + 434 / 2, so it widens evenly to both sides and
  // otherwise grows downwards from its top.
  growFrom(ctx, 480, 222, roadScale(displayScale), () => {
    const [x, y, width, height] = [263, 224, 434, 70];
    drawParchmentPanel(ctx, x, y, width, height, { alpha: 0.9 });
    if (news.isRed) {
      ctx.fillStyle = 'rgba(160,38,30,0.72)';
      ctx.fillRect(x, y, width, height);
    }
    ctx.textAlign = 'center';
    ctx.font = sealFont(42);
    ctx.fillStyle = news.isRed ? washi(1) : '#e6c14e';
    ctx.fillText(news.glyph, x + 36, y + 50);
    ctx.textAlign = 'left';
    ctx.fillStyle = washi(1);
    // Words begin 70 in, clear of the glyph centred at 36, and may take 434 - 82 = 352, which
    // leaves 12 free at the right.
    writeFitted(ctx, news.heading, x + 70, y + 30, width - 82, taleFont(19, 800));
    ctx.fillStyle = washi(0.9);
    writeFitted(ctx, news.line, x + 70, y + 52, width - 82, textFont(15));
  });
}
