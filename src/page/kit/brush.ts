/** The few strokes from which things without a picture are built. World pixels. */

export function box(ctx: CanvasRenderingContext2D, colour: string, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = colour;
  ctx.fillRect(x, y, w, h);
}

/** The same on whole pixels, for things that move. */
export const pixelBox = (
  ctx: CanvasRenderingContext2D,
  colour: string,
  x: number,
  y: number,
  w: number,
  h: number,
): void => box(ctx, colour, Math.round(x), Math.round(y), w, h);

/** Corners as x, y, x, y and so on. */
export function shape(ctx: CanvasRenderingContext2D, colour: string, ...corners: readonly number[]): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  for (let i = 0; i < corners.length; i += 2) ctx.lineTo(corners[i]!, corners[i + 1]!);
  ctx.fill();
}

export function oval(
  ctx: CanvasRenderingContext2D,
  colour: string,
  x: number,
  y: number,
  rx: number,
  ry: number,
): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
  ctx.fill();
}

/** `draw` at the given strength; what it paints is as faint as that. */
export function faintly(ctx: CanvasRenderingContext2D, strength: number, draw: () => void): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * strength;
  draw();
  ctx.globalAlpha = before;
}

/** A swing to and fro of so many whole pixels. */
export const sway = (reach: number, phase: number): number => Math.round(reach * Math.sin(phase));
