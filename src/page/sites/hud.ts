/** What is written over a site: where one is and how strong, what lies in reach, and the ground as far as it is walkable. */
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import type { SiteMap, SitePoint, WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import { isSiteFloor } from '../../rules/undertakings/site-map';
import { drawParchmentPanel, fitTextEllipsis } from '../kit/canvas-hud';
import { taleFont, textFont } from '../kit/lettering';
import { NO_DEED } from '../kit/scene-input';

/**
 * Paints the overlay of a site straight onto the canvas in screen pixels and keeps nothing between
 * calls. The caller passes in the size of the view, the standing of the player and the point in
 * reach. The words for a point follow from its kind, with one common fallback, both on the sheet
 * and on the touch button. Fonts, colours and alignment are set without being restored, so
 * whatever is drawn afterwards must set its own.
 */
type Ctx = CanvasRenderingContext2D;

const PAPER = '#e8e0d0';
const NAME_FONT = taleFont(19, 800);
const LINE_FONT = textFont(15, 700);
const OFFER_FONT = textFont(16, 700);
const EDGE = 14;

interface SiteStanding {
  hp: number;
  stamina: number;
  escort: boolean;
}

/**
 * Health is rounded up and stamina down: 0.4 health still reads 1, so nobody alive is shown with
 * 0, while 14.9 stamina reads 14.
 */
function siteStatus(site: WildSite, { hp, stamina, escort }: SiteStanding): string {
  const strength = `Health ${Math.ceil(hp)} · Stamina ${Math.floor(stamina)}`;
  return `${SITE_KIND_NAMES[site.kind]} · ${strength}${escort ? ' · Escort' : ''}`;
}

export function drawSiteStatus(ctx: Ctx, width: number, site: WildSite, standing: SiteStanding): void {
  const w = Math.min(370, width - 2 * EDGE);
  drawParchmentPanel(ctx, EDGE, EDGE, w, 55, { seal: true });
  ctx.textAlign = 'left';
  ctx.textBaseline = 'alphabetic';
  ctx.font = NAME_FONT;
  ctx.fillStyle = PAPER;
  ctx.fillText(fitTextEllipsis(ctx, site.name, w - 28), EDGE + 15, EDGE + 23);
  ctx.font = LINE_FONT;
  // Compares the unrounded health, so 24.6 is already red although the line reads 25.
  ctx.fillStyle = standing.hp < 25 ? '#f08a72' : '#d8c9a4';
  ctx.fillText(fitTextEllipsis(ctx, siteStatus(site, standing), w - 28), EDGE + 15, EDGE + 44);
}

const VERBS: Readonly<Partial<Record<SitePoint['kind'], string>>> = { exit: 'Leave', person: 'Speak to' };
const BUTTONS: Readonly<Partial<Record<SitePoint['kind'], string>>> = { exit: 'Leave', person: 'Speak' };

/** For the action button of the touch pad. */
export const pointButton = (point: SitePoint | null): string => (point ? (BUTTONS[point.kind] ?? 'Inspect') : NO_DEED);

/** Above the touch pad of an upright phone, between its two halves on a wide one, and elsewhere above the hint. */
const offerRise = (width: number, isTouch: boolean): number => (isTouch ? (width < 600 ? 236 : 72) : 60);

/** A sheet of paper over the lower edge. Two thumbs have a button that says the rest. */
export function drawOffer(ctx: Ctx, width: number, height: number, { kind, name }: SitePoint, isTouch: boolean): void {
  // Set before the text is measured, since measureText goes by the current font.
  ctx.font = OFFER_FONT;
  const text = fitTextEllipsis(
    ctx,
    `${VERBS[kind] ?? 'Inspect'}: ${name}${isTouch ? '' : ' · E / action'}`,
    width - 60,
  );
  const w = Math.ceil(ctx.measureText(text).width) + 32;
  // On a touch screen 400 wide and 800 high the rise is 236, so the top lies at 800 - 236 - 36 =
  // 528.
  const [left, top] = [Math.round((width - w) / 2), Math.round(height - offerRise(width, isTouch) - 36)];
  ctx.fillStyle = '#1b1512';
  // Two crossed rectangles leave a dark rim of 2 pixels with the corners notched.
  ctx.fillRect(left - 2, top, w + 4, 32);
  ctx.fillRect(left, top - 2, w, 36);
  ctx.fillStyle = '#f8f2e2';
  ctx.fillRect(left, top, w, 32);
  ctx.fillStyle = '#1b1512';
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.fillText(text, Math.round(width / 2), top + 21);
}

const MAP = { w: 100, h: 78, top: 78 };

export function drawSiteMap(ctx: Ctx, width: number, map: SiteMap, player: Point): void {
  const left = width - EDGE - MAP.w;
  drawParchmentPanel(ctx, left, MAP.top, MAP.w, MAP.h, { alpha: 0.72 });
  // One scale for both axes keeps the shape, with 4 pixels or more free on each side: 46 by 28
  // tiles give min(2, 2.5) = 2, a plan of 92 by 56 centred in the panel.
  const cell = Math.min((MAP.w - 8) / map.w, (MAP.h - 8) / map.h);
  const [x0, y0] = [left + (MAP.w - cell * map.w) / 2, MAP.top + (MAP.h - cell * map.h) / 2];
  ctx.fillStyle = 'rgba(216, 201, 164, 0.72)';
  for (let y = 0; y < map.h; y++) {
    for (let x = 0; x < map.w; x++) {
      if (!isSiteFloor(map, x, y)) continue;
      const [px, py] = [Math.round(x0 + x * cell), Math.round(y0 + y * cell)];
      // Sizes are taken between rounded edges, so neighbours meet without gaps or overlaps, which
      // would show in the translucent colour. Cells of 2.5 from 0 have edges at 0, 3, 5 and 8.
      ctx.fillRect(px, py, Math.round(x0 + (x + 1) * cell) - px, Math.round(y0 + (y + 1) * cell) - py);
    }
  }
  // Site pixels become fractions of a tile, so the mark glides within a cell.
  const [px, py] = [x0 + (player.x / map.tile) * cell, y0 + (player.y / map.tile) * cell];
  ctx.fillStyle = '#14110f';
  ctx.fillRect(Math.round(px) - 3, Math.round(py) - 3, 6, 6);
  ctx.fillStyle = '#c1362f';
  ctx.fillRect(Math.round(px) - 2, Math.round(py) - 2, 4, 4);
}
