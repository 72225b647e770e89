/** Settlement pictures with their painted border faded out, so that they sit in the land. */

/** Shares of the smaller side. */
const FEATHER = 0.13;
/**
 * Corner radius of the mask as a share of the smaller side: 200 pixels give corners of 24.
 */
const ROUNDING = 0.12;
/** How much the rim is darkened. */
const RIM_SHADE = 0.38;

const softened = new WeakMap<HTMLImageElement, HTMLCanvasElement>();

export function softSprite(image: HTMLImageElement): HTMLImageElement | HTMLCanvasElement {
  const known = softened.get(image);
  if (known) return known;
  const w = image.naturalWidth;
  const h = image.naturalHeight;
  const copy = document.createElement('canvas').getContext('2d');
  const mask = document.createElement('canvas').getContext('2d');
  // The plain picture is handed back without being remembered, so a later call tries again, for
  // example once the image has loaded and its width is no longer 0.
  if (!copy || !mask || w === 0 || !('filter' in mask)) return image;
  copy.canvas.width = mask.canvas.width = w;
  copy.canvas.height = mask.canvas.height = h;
  copy.drawImage(image, 0, 0);

  const side = Math.min(w, h);
  const inset = Math.max(1, Math.round(side * FEATHER));
  // A smaller side of 200 gives an inset of 26 and a blur of 13, so the white has nearly faded out
  // at the border.
  mask.filter = `blur(${Math.max(1, Math.round(side * FEATHER * 0.5))}px)`;
  mask.fillStyle = '#fff';
  mask.beginPath();
  mask.roundRect(inset, inset, w - 2 * inset, h - 2 * inset, Math.round(side * ROUNDING));
  mask.fill();
  copy.globalCompositeOperation = 'destination-in';
  copy.drawImage(mask.canvas, 0, 0);

  const reach = Math.hypot(w, h) / 2;
  const rim = copy.createRadialGradient(w / 2, h / 2, reach * 0.45, w / 2, h / 2, reach);
  rim.addColorStop(0, 'rgba(28,20,10,0)');
  rim.addColorStop(1, `rgba(28,20,10,${RIM_SHADE})`);
  // Tints what is already painted and leaves the faded border transparent; a plain fill would
  // bring the square corners back.
  copy.globalCompositeOperation = 'source-atop';
  copy.fillStyle = rim;
  copy.fillRect(0, 0, w, h);
  softened.set(image, copy.canvas);
  return copy.canvas;
}
