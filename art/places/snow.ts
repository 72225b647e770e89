/*
 * Whitens the upper edge of a picture in place and hands back the same canvas. It finds the first
 * solid pixel of each column, then lays snow downwards from there, so whatever lies beneath an
 * overhang stays bare.
 */
import type { Canvas } from '@napi-rs/canvas';
import { chance } from '../kit/chance';
import { toRgb } from '../kit/palette';
import { SNOW } from './roofs';

const SHADE = '#9fb0c2';

/** Lays snow on every part of a finished picture that lies open to the sky; steep edges keep little of it. */
export function snowedOver(picture: Canvas, name: string): Canvas {
  const { width, height } = picture;
  const pen = picture.getContext('2d');
  const image = pen.getImageData(0, 0, width, height);
  const isSolid = (x: number, y: number) => image.data[(y * width + x) * 4 + 3]! > 0;
  const tops = Array.from({ length: width }, (_, x) => {
    // An empty column ends at height, and the limit below then keeps snow out of it.
    let y = 0;
    while (y < height && !isSolid(x, y)) y++;
    return y;
  });
  const next = chance(`${name} snow`);
  let deep = 4;
  for (let x = 0; x < width; x++) {
    const top = tops[x]!;
    const fall = Math.max(Math.abs(top - (tops[x - 1] ?? top)), Math.abs(top - (tops[x + 1] ?? top)));
    if (next() < 0.3) deep = 3 + Math.floor(next() * 4);
    const depth = fall > 5 ? 1 : fall > 2 ? Math.min(deep, 3) : deep;
    // With a depth of 4 this colours up to five pixels, the last in SHADE. The topmost solid pixel
    // keeps its colour, and a gap ends the run.
    for (let i = 0; i <= depth; i++) {
      const y = top + 1 + i;
      if (y >= height - 2 || !isSolid(x, y)) break;
      image.data.set(toRgb(i === depth ? SHADE : SNOW), (y * width + x) * 4);
    }
  }
  pen.putImageData(image, 0, 0);
  return picture;
}
