/** What is written over the land for the player: heads that are marked, entrances to the wilds, what can be done here. */
import type { WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import type { Anchor } from '../../rules/view/tilt';
import { promptTop } from '../kit/prompt';
import { anchorAt, type MapView } from '../kit/view';
import { reservePlate } from './labels';

const PAPER = '#f8f2e2';
const INK = '#1b1512';
export const PLAYER_MARK = '#e5482d';
export const FOE_MARK = '#8c2b1a';
export const PEACEFUL_MARK = '#d9b55f';

const HEAD = 46;
const MOUNTED_HEAD = 66;
const FEET = 12;
const SMALL_FONT = "500 13px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** A small wedge that points down at somebody's head. */
export function drawHeadMark(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  pos: Point,
  colour: string,
  size: number,
  isMounted = false,
): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc === 0) return;
  const y = sy - (isMounted ? MOUNTED_HEAD : HEAD) * sc;
  ctx.beginPath();
  ctx.moveTo(sx, y);
  ctx.lineTo(sx - size, y - 1.4 * size);
  ctx.lineTo(sx + size, y - 1.4 * size);
  ctx.closePath();
  ctx.fillStyle = colour;
  ctx.fill();
  ctx.strokeStyle = INK;
  ctx.lineWidth = 1.5;
  ctx.stroke();
}

/** Whoever the player was sent to fight. */
export function drawChallenge(ctx: CanvasRenderingContext2D, view: MapView, pos: Point): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc === 0) return;
  ctx.font = "800 24px 'Alegreya', serif";
  ctx.textAlign = 'center';
  ctx.strokeStyle = PAPER;
  ctx.lineWidth = 4;
  ctx.lineJoin = 'round';
  ctx.strokeText('!', sx, sy - HEAD * sc);
  ctx.fillStyle = FOE_MARK;
  ctx.fillText('!', sx, sy - HEAD * sc);
}

function writeOnPlate(ctx: CanvasRenderingContext2D, text: string, cx: number, top: number, ink: string): void {
  ctx.font = SMALL_FONT;
  ctx.textAlign = 'center';
  const w = Math.ceil(ctx.measureText(text).width) + 14;
  const left = Math.round(cx - w / 2);
  ctx.fillStyle = 'rgba(27,21,18,0.84)';
  ctx.fillRect(left, top, w, 20);
  ctx.fillStyle = ink;
  ctx.fillText(text, left + w / 2, top + 14);
  reservePlate(left, top, w);
}

const SITE_SIGNS: Partial<Record<string, string>> = { cave: '⌂', mine: '⌂', camp: '⚑', river: '≈' };
/** From this near the name of a site can be read. */
const SITE_NAME_RANGE = 520;

export function drawSites(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  sites: readonly WildSite[],
  player: Point,
): void {
  for (const site of sites) {
    const { sx, sy } = anchorAt(view, site.pos.x, site.pos.y, place);
    if (sx < -90 || sx > view.w + 90 || sy < -40 || sy > view.h + 50) continue;
    ctx.beginPath();
    ctx.arc(sx, sy, 14, 0, Math.PI * 2);
    ctx.fillStyle = site.kind === 'camp' ? '#703b30' : '#333d32';
    ctx.fill();
    ctx.strokeStyle = '#d5c59c';
    ctx.lineWidth = 2;
    ctx.stroke();
    ctx.font = "700 16px 'Yuji Syuku', serif";
    ctx.textAlign = 'center';
    ctx.fillStyle = '#eee1bd';
    ctx.fillText(SITE_SIGNS[site.kind] ?? '◇', sx, sy + 5);
    if (Math.hypot(site.pos.x - player.x, site.pos.y - player.y) < SITE_NAME_RANGE) {
      writeOnPlate(ctx, site.name, sx, Math.round(sy - 38), '#eee1bd');
    }
  }
}

export function drawEstateName(ctx: CanvasRenderingContext2D, view: MapView, pos: Point, name: string): void {
  const { sx, sy, sc } = anchorAt(view, pos.x, pos.y, place);
  if (sc > 0 && sx > -100 && sx < view.w + 100) writeOnPlate(ctx, name, sx, Math.round(sy + 8), '#f0d7a1');
}

/** Keeps the names of places away from the prompt and from the player's own figure. */
export function reservePrompt(view: MapView, player: Point): void {
  const { sx, sy, sc } = anchorAt(view, player.x, player.y, place);
  reservePlate(sx - 100, promptTop(sy + FEET * sc, view.h), 200);
  reservePlate(sx - 16, sy - HEAD * sc, 32);
  reservePlate(sx - 16, sy - 10 * sc, 32);
}
