/** The front of the building is left open but for a low sill, with the doorway in it. */
import { INTERIOR_PALETTE as INK } from '../../../data/towns/interior-looks';
import type { Room } from '../room';

/**
 * Draws the low front wall as dark wooden beams on both sides of the doorway, then a third beam
 * across its outer edge, with a shaded strip down each side of the opening. Rows and columns are
 * in world units, and the room's projection turns them into pixels, so thickness and shadow shrink
 * with the scale of their row.
 */
type Ctx = CanvasRenderingContext2D;

const SILL_HEIGHT = 9;
const JOINT_EVERY = 10;

export function drawFrontWall(ctx: Ctx, room: Room): void {
  const { door } = room.layout;
  const outside = door.y + door.h;
  drawBeam(ctx, room, 0, door.x, room.front);
  drawBeam(ctx, room, door.x + door.w, room.width, room.front);
  // The offsets point away from the opening, 2 pixels left here and 2 right below, so neither
  // strip narrows the doorway.
  drawJamb(ctx, room, door.x, -2, 0.42);
  drawJamb(ctx, room, door.x + door.w, 2, 0.55);
  drawBeam(ctx, room, door.x, door.x + door.w, outside);
}

function drawBeam(ctx: Ctx, { view }: Room, from: number, to: number, row: number): void {
  const scale = view.s(row);
  const left = Math.round(view.X(from, row));
  // Both ends are rounded before the width is taken, so a beam ends on the same pixel where its
  // neighbour's rounding begins.
  const w = Math.round(view.X(to, row)) - left;
  const y = Math.round(view.Y(row));
  const h = Math.max(2, Math.round(SILL_HEIGHT * scale));
  const box = (colour: string | CanvasGradient, x: number, top: number, bw: number, bh: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, top, bw, bh);
  };
  const fall = Math.round(14 * scale);
  const shadow = ctx.createLinearGradient(0, y + h, 0, y + h + fall);
  shadow.addColorStop(0, 'rgba(0, 0, 0, 0.45)');
  shadow.addColorStop(1, 'rgba(0, 0, 0, 0)');
  box(shadow, left, y + h, w, fall);
  box(INK.woodDark, left, y, w, h);
  // Joints count from the beam's own start and stop short of its end: from 0 to 35 they fall at
  // 10, 20 and 30.
  for (let joint = from + JOINT_EVERY; joint < to; joint += JOINT_EVERY) {
    const x = Math.round(view.X(joint, row));
    box('rgba(0, 0, 0, 0.34)', x, y, 1, h);
    box('rgba(255, 236, 206, 0.10)', x + 1, y, 1, h);
  }
  const lip = Math.max(1, Math.round(scale));
  box(INK.woodLit, left, y, w, lip);
  box('rgba(255, 244, 222, 0.30)', left, y, w, 1);
  const foot = Math.max(1, Math.round(2 * scale));
  box('rgba(0, 0, 0, 0.26)', left, y + h - foot, w, foot);
}

/** The edge of the wall beside the door, running out toward the viewer. */
function drawJamb(ctx: Ctx, { view, front, layout }: Room, x: number, outward: number, alpha: number): void {
  const end = layout.door.y + layout.door.h;
  const [topX, topY] = [view.X(x, front), view.Y(front)];
  const [footX, footY] = [view.X(x, end), view.Y(end) + Math.round(SILL_HEIGHT * view.s(end))];
  ctx.fillStyle = `rgba(0, 0, 0, ${alpha})`;
  ctx.beginPath();
  ctx.moveTo(topX, topY);
  ctx.lineTo(topX + outward, topY);
  ctx.lineTo(footX + outward, footY);
  ctx.lineTo(footX, footY);
  ctx.fill();
}
