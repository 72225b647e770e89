/** Lets a picture run out into what lies behind it. */

/** Shares of the width and height over which it fades. */
interface FadedEdges {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

export function fadeImageEdges(
  canvas: HTMLCanvasElement,
  { left = 0, right = 0, top = 0, bottom = 0 }: FadedEdges,
): void {
  const ctx = canvas.getContext('2d');
  if (!ctx) return;
  const { width, height } = canvas;
  const rub = (fromX: number, fromY: number, toX: number, toY: number) => {
    if (fromX === toX && fromY === toY) return;
    const fade = ctx.createLinearGradient(fromX, fromY, toX, toY);
    fade.addColorStop(0, '#000');
    fade.addColorStop(1, 'rgba(0,0,0,0)');
    ctx.fillStyle = fade;
    ctx.fillRect(0, 0, width, height);
  };
  ctx.save();
  ctx.globalCompositeOperation = 'destination-out';
  rub(0, 0, left * width, 0);
  rub(width, 0, (1 - right) * width, 0);
  rub(0, 0, 0, top * height);
  rub(0, height, 0, (1 - bottom) * height);
  ctx.restore();
}
