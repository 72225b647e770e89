/** Small things cut from flat colours: hard edges, pixels of two, a line of ink round them, like the game's pictures. */
import { hardenPixels, PIXEL } from '../../kit/hard-pixels';

type Ctx = CanvasRenderingContext2D;

/** Lays colours, in the order of their laying; paths are written as in an SVG. */
export interface Cutter {
  fill(colour: string, path: string): void;
  line(colour: string, width: number, path: string): void;
}

/** A thing of w by h, drawn once and kept as long as its record lives. */
export interface Thing {
  w: number;
  h: number;
  /** Cut larger or smaller than its paths say, with pixels of the same size. */
  grow?: number;
  cut: (cutter: Cutter) => void;
}

export const oval = (x: number, y: number, rx: number, ry = rx): string =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

const INK = '#1b1512';
const kept = new WeakMap<Thing, HTMLCanvasElement>();

function cutOut(thing: Thing): HTMLCanvasElement {
  let canvas = kept.get(thing);
  if (canvas) return canvas;
  canvas = document.createElement('canvas');
  const scale = (thing.grow ?? 1) / PIXEL;
  canvas.width = Math.ceil(thing.w * scale) + 2;
  canvas.height = Math.ceil(thing.h * scale) + 2;
  kept.set(thing, canvas);
  const ctx = canvas.getContext('2d', { willReadFrequently: true })!;
  const colours = new Set<string>();
  ctx.translate(1, 1);
  ctx.scale(scale, scale);
  ctx.lineCap = ctx.lineJoin = 'round';
  thing.cut({
    fill(colour, path) {
      colours.add(colour);
      ctx.fillStyle = colour;
      ctx.fill(new Path2D(path));
    },
    line(colour, width, path) {
      colours.add(colour);
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(new Path2D(path));
    },
  });
  const pixels = ctx.getImageData(0, 0, canvas.width, canvas.height);
  hardenPixels(pixels, [...colours], INK, true);
  ctx.putImageData(pixels, 0, 0);
  return canvas;
}

interface Laying {
  /** Radians, about the point `at` of the thing. */
  turn?: number;
  flip?: boolean;
  /** The point of the thing that comes to lie at x, y; its middle unless told. */
  at?: readonly [number, number];
}

export function lay(ctx: Ctx, thing: Thing, x: number, y: number, { turn = 0, flip = false, at }: Laying = {}): void {
  const grow = thing.grow ?? 1;
  const [ax, ay] = at ?? [thing.w / 2, thing.h / 2];
  const picture = cutOut(thing);
  const smooth = ctx.imageSmoothingEnabled;
  ctx.save();
  ctx.imageSmoothingEnabled = false;
  ctx.translate(Math.round(x), Math.round(y));
  if (turn) ctx.rotate(turn);
  if (flip) ctx.scale(-1, 1);
  ctx.drawImage(picture, -ax * grow - PIXEL, -ay * grow - PIXEL, picture.width * PIXEL, picture.height * PIXEL);
  ctx.restore();
  ctx.imageSmoothingEnabled = smooth;
}
