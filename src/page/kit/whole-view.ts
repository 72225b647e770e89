/** Soft light over a whole scene, painted once in its full size: to stretch a small picture in every frame takes ten times as long. */

/** The returned function lays what `paint` has painted over a view of w × h, and paints anew for another look or size. */
export function wholeView<Look>(
  paint: (ctx: CanvasRenderingContext2D, w: number, h: number, look: Look) => void,
): typeof paint {
  let layer: HTMLCanvasElement | undefined;
  let painted: Look | undefined;
  return (ctx, w, h, look) => {
    const { width, height } = ctx.canvas;
    if (!layer || painted !== look || layer.width !== width || layer.height !== height) {
      layer ??= document.createElement('canvas');
      // Also empties it.
      layer.width = width;
      layer.height = height;
      painted = look;
      const own = layer.getContext('2d')!;
      own.scale(width / w, height / h);
      paint(own, w, h, look);
    }
    ctx.drawImage(layer, 0, 0, w, h);
  };
}
