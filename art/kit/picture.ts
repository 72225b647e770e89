import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';

export type Pen = SKRSContext2D;

/** One picture file of the game: where it is served from, and how it is drawn. */
export interface Picture {
  path: string;
  draw: () => Canvas;
}

export interface PixelOptions {
  /** Side of one picture pixel in file pixels; 2 gives chunky pixels on a sheet twice as large. */
  grid?: number;
  /** A pixel shows when more than this share of it is covered. */
  cover?: number;
}

const SAMPLES = 4;
/** Colours are told apart by so many bits a channel; fewer give flatter, more print-like areas. */
const BITS = 5;

/**
 * Draws with ordinary paths and reduces the result to hard-edged pixels: every pixel takes the
 * colour that covers most of it, and is either opaque or empty. Outlines survive, blur does not.
 */
export function pixelPicture(
  width: number,
  height: number,
  paint: (pen: Pen) => void,
  { grid = 1, cover = 0.5 }: PixelOptions = {},
): Canvas {
  const big = createCanvas(width * SAMPLES, height * SAMPLES);
  const pen = big.getContext('2d');
  pen.scale(SAMPLES, SAMPLES);
  pen.lineJoin = 'round';
  pen.lineCap = 'round';
  paint(pen);

  const source = pen.getImageData(0, 0, big.width, big.height).data;
  const picture = createCanvas(width, height);
  const target = picture.getContext('2d');
  const image = target.createImageData(width, height);
  // Read once: asking a canvas or an image for these costs far more than the arithmetic around them.
  const row = big.width;
  const pixels = image.data;
  const cell = SAMPLES * grid;
  const counts = new Map<number, number>();
  const shift = 8 - BITS;

  for (let y = 0; y < height / grid; y++) {
    for (let x = 0; x < width / grid; x++) {
      counts.clear();
      let covered = 0;
      let best = -1;
      let most = 0;
      for (let j = 0; j < cell; j++) {
        let at = ((y * cell + j) * row + x * cell) * 4;
        for (let i = 0; i < cell; i++, at += 4) {
          if (source[at + 3]! < 128) continue;
          covered++;
          const key = ((source[at]! >> shift) << 16) | ((source[at + 1]! >> shift) << 8) | (source[at + 2]! >> shift);
          const count = (counts.get(key) ?? 0) + 1;
          counts.set(key, count);
          if (count > most) {
            most = count;
            best = at;
          }
        }
      }
      if (covered <= cell * cell * cover) continue;
      for (let j = 0; j < grid; j++) {
        for (let i = 0; i < grid; i++) {
          const to = ((y * grid + j) * width + x * grid + i) * 4;
          pixels[to] = source[best]!;
          pixels[to + 1] = source[best + 1]!;
          pixels[to + 2] = source[best + 2]!;
          pixels[to + 3] = 255;
        }
      }
    }
  }
  target.putImageData(image, 0, 0);
  return picture;
}

/** Lays frames of one size side by side, as the game's walk strips want them. */
export function strip(frames: Canvas[]): Canvas {
  const [first] = frames;
  if (!first) throw new Error('a strip needs at least one frame');
  const sheet = createCanvas(first.width * frames.length, first.height);
  const pen = sheet.getContext('2d');
  for (const [i, frame] of frames.entries()) pen.drawImage(frame, i * first.width, 0);
  return sheet;
}
