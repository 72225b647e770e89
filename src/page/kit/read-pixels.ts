import { type Picture, pictureHeight, pictureWidth } from './surface-tint';

/** The lowest rows of a picture, those from `top` on, or all of it; null where the browser does not let pictures be read. */
export function readPixels(
  picture: Picture,
  rows = pictureHeight(picture),
  top = pictureHeight(picture) - rows,
): ImageData | null {
  try {
    const canvas = document.createElement('canvas');
    canvas.width = pictureWidth(picture);
    canvas.height = rows;
    const ctx = canvas.getContext('2d', { willReadFrequently: true });
    if (!ctx) return null;
    ctx.drawImage(picture, 0, -top);
    return ctx.getImageData(0, 0, canvas.width, canvas.height);
  } catch {
    return null;
  }
}
