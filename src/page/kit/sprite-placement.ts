/** Where a fighter's picture stands on the ground, and what a finishing cut takes from it. */
import { type BeheadCut, DUEL_SPRITE_FRAMES, DUEL_SPRITE_SCALES } from '../../data/combat/duel-sprites';
import type { Rect } from '../../rules/records/world';
import { type Picture, pictureHeight, pictureWidth } from './surface-tint';

const MUSCLE = '#7d1913';
const VERMILLION = '#c1362f';

/** The picture around the point between its feet, so that the figure is `height` tall from crown to sole. */
export function placeDuelSprite(key: string, width: number, height: number, targetHeight: number): Rect {
  const row = DUEL_SPRITE_FRAMES[key];
  const [, , top, anchorX, foot] = row?.[0] === width && row[1] === height ? row : [0, 0, 0, 0.5, 1];
  const factor = row?.[0] === width && row[1] === height ? (DUEL_SPRITE_SCALES[key] ?? 1) : 1;
  const scale = (targetHeight * factor) / Math.max(1, height * (foot - top));
  return { x: -width * anchorX * scale, y: -height * foot * scale, w: width * scale, h: height * scale };
}

/** The part above the cut, around the origin; `height` is that of the whole picture where it is drawn. */
export function drawSeveredHead(
  ctx: CanvasRenderingContext2D,
  picture: Picture,
  { cut, w, cx, ang, hw, hcx }: BeheadCut,
  height: number,
): void {
  const [W, H] = [pictureWidth(picture), pictureHeight(picture)];
  if (W === 0 || H === 0) return;
  const k = height / H;
  const fall = Math.tan((ang * Math.PI) / 180);
  const left = Math.max(0, Math.round((hcx - hw) * W));
  const right = Math.min(W, Math.round((hcx + hw) * W));
  const lineAt = (x: number): number => cut * H + fall * (x - cx * W);
  const depth = Math.min(H, Math.ceil(Math.max(lineAt(left), lineAt(right))) + 1);
  if (depth <= 0 || right <= left) return;
  const drawnW = Math.round((right - left) * k);
  const drawnH = Math.round(depth * k);
  const edge = (x: number): number => (lineAt(x) * drawnH) / depth - drawnH / 2;

  ctx.save();
  ctx.beginPath();
  ctx.moveTo(-drawnW / 2, edge(left));
  ctx.lineTo(drawnW / 2, edge(right));
  ctx.lineTo(drawnW / 2, -drawnH / 2 - 4);
  ctx.lineTo(-drawnW / 2, -drawnH / 2 - 4);
  ctx.clip();
  ctx.drawImage(
    picture,
    left,
    0,
    right - left,
    depth,
    Math.round(-drawnW / 2),
    Math.round(-drawnH / 2),
    drawnW,
    drawnH,
  );
  ctx.restore();

  ctx.save();
  ctx.translate((cx * W - left) * k - drawnW / 2, cut * H * k - drawnH / 2);
  ctx.rotate(Math.atan(fall));
  const wound = Math.max(4, w * W * k);
  ctx.fillStyle = MUSCLE;
  ctx.fillRect(Math.round(-wound / 2), -1, Math.round(wound), 3);
  ctx.fillStyle = VERMILLION;
  ctx.fillRect(Math.round(-0.3 * wound), 0, Math.round(0.6 * wound), 2);
  ctx.restore();
}
