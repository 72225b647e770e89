/** A broken bowl of celadon. Its painting runs over all four pieces, so the eye finds their places. */
import { taleFont } from '../../kit/lettering';
import { DARK, drawPlace, GOLD, HANDS_WIDTH, type Loaded, PALE, readableSize, SEAL } from './picture-frame';

/**
 * Draws one frame of the mending: mat, pale outlines of the places to fill, the pieces as they
 * lie, and at last the gold in the joints. A piece carries its own part of one painting that is
 * fixed to the finished bowl, so the parts meet when the pieces are home. Outlines, painting and
 * seam are separate sets of numbers that have to agree. The state comes from the caller and is
 * only read.
 */
type Ctx = CanvasRenderingContext2D;

/** What of the mending is seen. */
interface Mending {
  /**
   * The order matters: a piece's index picks its outline and gives the number written on it. There
   * can be no more pieces than outlines.
   */
  pieces: readonly { x: number; y: number; homeX: number; homeY: number; joined: boolean }[];
  /** 0 to 1. */
  sealed: number;
}

/**
 * Corners in order around the piece, the first not repeated at the end. Neighbours share their
 * broken edge: the first piece's corner at 25, 40 is the second's at -65, 40, because their homes
 * lie 90 apart. Change one and the other must follow.
 */
type Outline = readonly (readonly [number, number])[];

/** Offsets from where a piece lies; also what can be taken hold of. */
export const FRAGMENT_OUTLINES: readonly Outline[] = [
  [
    [-100, -45],
    [45, -45],
    [45, 25],
    [25, 40],
    [45, 45],
    [-75, 45],
  ],
  [
    [-45, -45],
    [100, -45],
    [75, 45],
    [-45, 45],
    [-65, 40],
    [-45, 25],
  ],
  [
    [-75, -45],
    [45, -45],
    [25, -25],
    [45, -5],
    [45, 65],
    [-30, 65],
    [-55, 25],
  ],
  [
    [-45, -45],
    [75, -45],
    [55, 25],
    [30, 65],
    [-45, 65],
    [-45, -5],
    [-65, -25],
  ],
];

/**
 * Leaves the closed outline as the current path for the caller to fill, stroke or clip. On an
 * empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
 */
function trace(ctx: Ctx, outline: Outline, x: number, y: number): void {
  ctx.beginPath();
  for (const [dx, dy] of outline) ctx.lineTo(x + dx, y + dy);
  ctx.closePath();
}

/** A branch of plum over water, painted where the whole bowl stands. */
function paintBowl(ctx: Ctx): void {
  ctx.strokeStyle = '#3d5f74';
  ctx.lineCap = 'round';
  ctx.lineWidth = 5;
  ctx.beginPath();
  ctx.moveTo(300, 139);
  ctx.lineTo(590, 139);
  ctx.stroke();
  ctx.lineWidth = 2;
  for (let row = 0; row < 3; row++) {
    ctx.beginPath();
    for (let x = 330; x <= 560; x += 4) ctx.lineTo(x, 290 + 11 * row + 4 * Math.sin(x / 11 + row * 1.6));
    ctx.stroke();
  }
  ctx.strokeStyle = '#4a3c30';
  ctx.lineWidth = 6;
  ctx.beginPath();
  ctx.moveTo(334, 262);
  ctx.quadraticCurveTo(390, 256, 430, 222);
  ctx.quadraticCurveTo(476, 182, 548, 172);
  ctx.stroke();
  ctx.lineWidth = 3;
  ctx.beginPath();
  ctx.moveTo(392, 247);
  ctx.lineTo(372, 196);
  ctx.moveTo(470, 194);
  ctx.lineTo(520, 236);
  ctx.stroke();
  for (const [x, y, size] of [
    [372, 192, 7],
    [398, 240, 5],
    [350, 258, 5],
    [486, 186, 7],
    [524, 238, 7],
    [546, 170, 6],
    [424, 224, 5],
    [500, 220, 4],
  ] as const) {
    ctx.fillStyle = '#b8503c';
    for (let i = 0; i < 5; i++) {
      // Five petals 72 degrees apart, the first pointing almost straight up.
      const a = (i * 2 * Math.PI) / 5 - 1.57;
      ctx.beginPath();
      ctx.arc(x + Math.cos(a) * size, y + Math.sin(a) * size, size * 0.75, 0, 2 * Math.PI);
      ctx.fill();
    }
    ctx.fillStyle = '#f3ead6';
    ctx.fillRect(x - 2, y - 2, 4, 4);
  }
}

function drawMat(ctx: Ctx): void {
  ctx.fillStyle = DARK;
  ctx.fillRect(26, 56, 848, 358);
  ctx.fillStyle = '#a8935c';
  ctx.fillRect(30, 60, 840, 350);
  ctx.fillStyle = '#97824e';
  for (let y = 60; y < 410; y += 7) ctx.fillRect(30, y, 840, 2);
  ctx.fillStyle = 'rgba(74,60,48,0.32)';
  for (const x of [170, 310, 450, 590, 730]) ctx.fillRect(x, 60, 2, 350);
  ctx.fillStyle = '#24304a';
  ctx.fillRect(30, 60, 18, 350);
  ctx.fillRect(852, 60, 18, 350);
  // The cloth on which the bowl is put together.
  ctx.fillStyle = 'rgba(27,21,18,0.3)';
  ctx.fillRect(278, 98, 344, 262);
  ctx.fillStyle = '#3d4560';
  ctx.fillRect(274, 92, 344, 262);
  ctx.fillStyle = 'rgba(243,234,214,0.12)';
  ctx.fillRect(280, 98, 332, 2);
  ctx.fillRect(280, 346, 332, 2);
}

function drawSeam(ctx: Ctx, sealed: number): void {
  ctx.save();
  ctx.beginPath();
  // The clip grows downwards from 120 and uncovers a seam that is drawn whole each time. At 0.4 it
  // ends at 210, just above the level joint at 215, which therefore appears along its whole length
  // soon after.
  ctx.rect(330, 120, 240, 225 * sealed);
  ctx.clip();
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  for (const [colour, width] of [
    ['#6f4d14', 9],
    [GOLD, 6],
    ['#fbeab8', 2],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    // These points are the broken edges with the pieces at home, which fits homes at 400 or 490
    // across and 170 or 260 down. Move the homes and the gold misses the cracks.
    ctx.moveTo(445, 125);
    for (const [x, y] of [
      [445, 195],
      [425, 210],
      [445, 215],
      [425, 235],
      [445, 255],
      [445, 325],
    ] as const)
      ctx.lineTo(x, y);
    ctx.moveTo(325, 215);
    ctx.lineTo(565, 215);
    ctx.stroke();
  }
  ctx.restore();
}

export function drawBowlScene(
  ctx: Ctx,
  place: Loaded,
  { pieces, sealed }: Mending,
  selected: number,
  shownWidth: number,
): void {
  drawPlace(ctx, place, 110, 0.7);
  drawMat(ctx);
  ctx.lineJoin = 'round';
  ctx.setLineDash([6, 6]);
  ctx.strokeStyle = PALE;
  ctx.lineWidth = 2;
  for (const [i, { homeX, homeY }] of pieces.entries()) {
    trace(ctx, FRAGMENT_OUTLINES[i]!, homeX, homeY);
    ctx.stroke();
  }
  // Back to solid lines, or the painting and the edges of the pieces would be dashed too.
  ctx.setLineDash([]);

  const size = readableSize(24, shownWidth);
  // Pieces are painted in index order, so a later one covers an earlier one where they overlap,
  // even when the earlier is held.
  for (const [i, { x, y, homeX, homeY, joined }] of pieces.entries()) {
    const outline = FRAGMENT_OUTLINES[i]!;
    // A joined piece is not shown as held, though it may still be the selected one.
    const held = i === selected && !joined;
    const glaze = ctx.createLinearGradient(0, y - 45, 0, y + 65);
    glaze.addColorStop(0, '#b5cdb4');
    glaze.addColorStop(0.5, '#93b5a0');
    glaze.addColorStop(1, '#6c9384');
    // Keeps the shadow to this one fill; the painting and the edges after it must not cast any.
    ctx.save();
    ctx.shadowColor = 'rgba(20,17,15,0.6)';
    ctx.shadowBlur = joined ? 3 : 10;
    ctx.shadowOffsetY = joined ? 3 : 8;
    ctx.fillStyle = glaze;
    trace(ctx, outline, x, y);
    ctx.fill();
    ctx.restore();

    ctx.save();
    trace(ctx, outline, x, y);
    ctx.clip();
    // Shifts the painting by as far as the piece is from home: a piece at 100 with its home at 400
    // gets it 300 further left. The clip is set before this and stays with the piece.
    ctx.translate(x - homeX, y - homeY);
    paintBowl(ctx);
    // Light on the rim.
    ctx.strokeStyle = 'rgba(248,242,226,0.75)';
    ctx.lineWidth = 5;
    ctx.beginPath();
    ctx.moveTo(300, 128);
    ctx.lineTo(590, 128);
    ctx.stroke();
    ctx.restore();

    // Traced anew, because the painting has replaced the path and `restore` does not bring a path
    // back.
    trace(ctx, outline, x, y);
    ctx.strokeStyle = joined || held ? DARK : PALE;
    ctx.lineWidth = held ? 8 : joined ? 2 : 3;
    ctx.stroke();
    if (held) {
      // Half as wide as the dark stroke on the same path, so the gold keeps a dark border of 2 on
      // each side.
      ctx.strokeStyle = GOLD;
      ctx.lineWidth = 4;
      ctx.stroke();
    }
    // Only loose pieces carry a number; on a joined one it would hide the painting.
    if (joined) continue;
    ctx.fillStyle = held ? SEAL : DARK;
    ctx.fillRect(x - size * 0.62, y - size * 0.62, size * 1.24, size * 1.24);
    ctx.font = taleFont(size, 800);
    ctx.textAlign = 'center';
    ctx.fillStyle = PALE;
    ctx.fillText(String(i + 1), x, y + size * 0.34);
  }
  if (sealed > 0) drawSeam(ctx, sealed);

  ctx.font = taleFont(size, 800);
  ctx.textAlign = 'center';
  ctx.fillStyle = PALE;
  const title =
    sealed > 0 ? `Sealing the joints · ${Math.round(100 * sealed)}%` : 'Fit the fragments to the pale outline';
  ctx.fillText(title, HANDS_WIDTH / 2, 37);
}
