/** The shadow that a standing body casts on the field. It is painted once for each picture, so that an army costs little. */
import type { Rect } from '../../rules/records/world';
import { type Picture, tintedImage } from '../kit/surface-tint';

/** The sun stands before the field and to the left: shadows fall away from the viewer. */
const SLANT = 0.62;
const FLAT = 0.3;
const DARKNESS = 0.26;

interface Cast {
  picture: HTMLCanvasElement;
  /** From between the feet, and how large it is drawn. */
  place: Rect;
}

const casts = new WeakMap<Picture, Map<string, Cast>>();

/** `box` is where the body is drawn around the point between its feet. */
export function castShadow(body: Picture, { x, y, w, h }: Rect, isMirrored: boolean, density: number): Cast {
  const known = casts.get(body) ?? new Map<string, Cast>();
  casts.set(body, known);
  const key = `${Math.round(h)} ${density} ${isMirrored}`;
  const cast = known.get(key);
  if (cast) return cast;
  const left = isMirrored ? -x - w : x;
  const place = { x: left, y: FLAT * y, w: w - SLANT * y, h: FLAT * h };
  const picture = document.createElement('canvas');
  picture.width = Math.ceil(place.w * density);
  picture.height = Math.ceil(place.h * density);
  const ctx = picture.getContext('2d');
  if (ctx) {
    ctx.scale(density, density);
    ctx.translate(-place.x, -place.y);
    ctx.transform(1, 0, -SLANT, FLAT, 0, 0);
    if (isMirrored) ctx.scale(-1, 1);
    ctx.globalAlpha = DARKNESS;
    ctx.drawImage(tintedImage(body, '#12180e', 1)!, x, y, w, h);
  }
  const made = { picture, place };
  known.set(key, made);
  return made;
}
