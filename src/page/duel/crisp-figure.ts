/**
 * Fighters a little smaller than they were painted, pixel for pixel. Left to itself, the browser drops every seventh
 * row and column, and with it an eye or an outline. Here those go that are most like their neighbours.
 */
import { readPixels } from '../kit/read-pixels';
import { type Picture, pictureHeight, pictureWidth } from '../kit/surface-tint';

/** Which lines stay when only `size` of them do: from each stretch the one goes that costs least. */
export function keptLines(costs: readonly number[], size: number): number[] {
  const spare = costs.length - size;
  const gone = new Set<number>();
  for (let i = 0; i < spare; i++) {
    const [from, to] = [i, i + 1].map((part) => Math.floor((part * costs.length) / spare)) as [number, number];
    let least = from;
    for (let at = from; at < to; at++) if (costs[at]! < costs[least]! && !gone.has(at - 1)) least = at;
    gone.add(least);
  }
  return costs.flatMap((_, at) => (gone.has(at) ? [] : [at]));
}

/** How much of the picture would be missed with each line: its difference from the neighbour that it is more like. */
function lineCosts({ data }: ImageData, lines: number, length: number, step: number, along: number): number[] {
  const apart = (a: number, b: number) => {
    let sum = 0;
    for (let c = 0; c < 4; c++) sum += Math.abs(data[a + c]! - data[b + c]!);
    return sum;
  };
  return Array.from({ length: lines }, (_, line) => {
    if (line === 0 || line === lines - 1) return 0;
    let cost = 0;
    for (let i = 0, at = line * step; i < length; i++, at += along) {
      cost += Math.min(apart(at, at - step), apart(at, at + step));
    }
    return cost;
  });
}

interface Studied {
  pixels: Uint32Array;
  width: number;
  rows: number[];
  columns: number[];
  /** Those made last, by their size. */
  reduced: Map<string, HTMLCanvasElement>;
}

const studied = new WeakMap<Picture, Studied | null>();
/** Who steps back and forth needs a few sizes in turn. */
const MOST_SIZES = 4;

function study(picture: Picture): Studied | null {
  const known = studied.get(picture);
  if (known !== undefined) return known;
  const read = readPixels(picture);
  const made = read && {
    pixels: new Uint32Array(read.data.buffer),
    width: read.width,
    rows: lineCosts(read, read.height, read.width, 4 * read.width, 4),
    columns: lineCosts(read, read.width, read.height, 4, 4 * read.width),
    reduced: new Map<string, HTMLCanvasElement>(),
  };
  studied.set(picture, made);
  return made;
}

/** The picture at a size in canvas pixels; the picture itself when it need not become smaller. */
export function crispFigure(picture: Picture, width: number, height: number): Picture {
  const [w, h] = [Math.round(width), Math.round(height)];
  if (w < 1 || h < 1 || w >= pictureWidth(picture) || h >= pictureHeight(picture)) return picture;
  const figure = study(picture);
  if (!figure) return picture;
  const key = `${w} ${h}`;
  const known = figure.reduced.get(key);
  if (known) return known;
  const canvas = document.createElement('canvas');
  canvas.width = w;
  canvas.height = h;
  const ctx = canvas.getContext('2d');
  if (!ctx) return picture;
  const image = ctx.createImageData(w, h);
  const to = new Uint32Array(image.data.buffer);
  const columns = keptLines(figure.columns, w);
  let at = 0;
  for (const y of keptLines(figure.rows, h)) for (const x of columns) to[at++] = figure.pixels[y * figure.width + x]!;
  ctx.putImageData(image, 0, 0);
  if (figure.reduced.size === MOST_SIZES) figure.reduced.clear();
  figure.reduced.set(key, canvas);
  return canvas;
}
