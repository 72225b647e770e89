/** How many pixels of the screen's canvas stand for one pixel of the world. */
import { measureThumbRoom } from './thumb-room';

/** The pictures are painted with two pixels to one of the world, so at 2 none of them is lost. */
export const FULL_DENSITY = 2;
/** Densities go in steps: every step means painting all that was painted ahead anew. */
const STEP = 0.25;

/** A machine that draws fewer than 20 pictures a second for this long gets simpler ones. */
const SLOW_FRAME_S = 1 / 20;
const PATIENCE_S = 7.5;

let density = 1;
let words = 1;
let ceiling = FULL_DENSITY;
let frames = 0;
let seconds = 0;

export function sceneDensity(): number {
  return density;
}

/** Pixels of the picture for one of the page, where the picture is shown smaller than it is: words are written so much larger. */
export const wordScale = (): number => words;

/** Pixels of the picture at its sides that a notch or a round corner may hide: land runs on there, but nothing is written. */
export const hiddenSides = { left: 0, right: 0 };

/** Where the small map begins: the bar over the picture thins out into it above. */
export const MINIMAP_TOP = 26;

/** The density at which a view `w` world pixels wide fills a canvas of the page without losing detail. */
export function densityFor(canvas: HTMLCanvasElement, w: number): number {
  const shown = ((canvas.clientWidth || w) * (globalThis.devicePixelRatio || 1)) / w;
  return Math.min(ceiling, Math.max(1, Math.ceil(shown / STEP - 0.2) * STEP));
}

/**
 * Told the time from one frame of a scene to the next, while it runs freely. True when the machine is too slow for
 * this density: then `densityFor` has a lower answer from now on.
 */
export function isTooDense(frameSeconds: number): boolean {
  // A single long gap is a hidden page or a new scene.
  if (frameSeconds > 0.5) return false;
  frames++;
  seconds += frameSeconds;
  if (seconds < PATIENCE_S) return false;
  const isSlow = seconds / frames > SLOW_FRAME_S && density > 1;
  frames = 0;
  seconds = 0;
  if (isSlow) ceiling = Math.max(1, density - 2 * STEP);
  return isSlow;
}

/** For a scene that lies over another one: the returned function gives the density back to the one beneath. */
export function lendDensity(): () => void {
  const before = [density, words] as const;
  return () => {
    [density, words] = before;
  };
}

/**
 * Gives the canvas room for a view of w × h world pixels and lets everybody go on drawing in world pixels.
 * Changing the size empties the canvas, so nothing is touched while it fits.
 */
export function fitSceneCanvas(ctx: CanvasRenderingContext2D, w: number, h: number, newDensity: number): void {
  density = newDensity;
  const { canvas } = ctx;
  words = Math.max(1, w / (canvas.clientWidth || w));
  const edges = getComputedStyle(canvas);
  const hiddenAt = (edge: string) => (Number.parseFloat(edges.getPropertyValue(edge)) || 0) * words;
  hiddenSides.left = hiddenAt('--safe-left');
  hiddenSides.right = hiddenAt('--safe-right');
  measureThumbRoom(canvas);
  const width = Math.round(w * density);
  const height = Math.round(h * density);
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  ctx.setTransform(density, 0, 0, density, 0, 0);
  ctx.imageSmoothingEnabled = false;
}
