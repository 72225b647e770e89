/** Empties a canvas and puts its pen back as it was at first; older browsers have no command for it. */
export function cleanCanvas(ctx: CanvasRenderingContext2D): void {
  if (typeof ctx.reset === 'function') ctx.reset();
  else ctx.canvas.setAttribute('width', String(ctx.canvas.width));
}
