/** People drawn from their sheets, with their visible feet exactly on the line they stand on. */
import { readSetting } from '../../rules/base/settings-store';
import { arrivedImage, isImageSettled, loadImage } from './image-cache';
import { readPixels } from './read-pixels';
import { FULL_DENSITY, sceneDensity } from './scene-density';
import { LEAST_VISIBLE_ALPHA, modeDownscale } from './sprite-pixels';
import { type Picture, pictureHeight, pictureWidth } from './surface-tint';

/** World pixels from head to foot. */
export const CHARACTER_HEIGHT = 48;
/** Of a child, as a part of that. */
export const CHILD_SCALE = 0.66;
/** World pixels from somebody's position down to their feet. */
export const FEET = 12;
const WALK_FRAMES = 8;
const FEET_ROWS = 12;

/** People in talk, on their feet and on the mat: one strip of moments for each body. */
export const TALK = { speaks: 0, isPutOff: 1, sits: 2, sitsAndSpeaks: 3, sitsPutOff: 4 } as const;
const TALK_MOMENTS = 5;

interface Sheet {
  key: string;
  stillPath: string;
  walkPath: string;
  talkPath: string;
}

const sheets = new Map<string, Sheet>();
const feetRows = new WeakMap<Picture, number>();
const shrunk = new Map<string, HTMLCanvasElement[] | null>();
/** The density for which figures were made smaller. */
let shrunkFor = 0;
let crispAlways: boolean | undefined;

function sheetOf(key: string): Sheet {
  let sheet = sheets.get(key);
  if (!sheet) {
    sheet = {
      key,
      stillPath: `characters/${key}.png`,
      walkPath: `characters/${key}-walk.png`,
      talkPath: `characters/${key}-talk.png`,
    };
    sheets.set(key, sheet);
  }
  return sheet;
}

/** A player may ask for crisp small figures; without the full density they are always needed. */
function smoothCharactersOn(): boolean {
  crispAlways ??= readSetting('talvo.smoothchars') === '1';
  return crispAlways;
}

/** Transparent rows under the lowest visible pixel of the picture, over all its frames. */
export function feetPadding(picture: Picture): number {
  const known = feetRows.get(picture);
  if (known !== undefined) return known;
  if (pictureWidth(picture) === 0 || pictureHeight(picture) === 0) return 0;
  const height = pictureHeight(picture);
  let looked = 0;
  let rows = 0;
  // Nearly everybody stands in the lowest rows; the few others are worth a second look.
  do {
    looked = Math.min(height, Math.max(FEET_ROWS, 4 * looked));
    rows = emptyRowsBelow(readPixels(picture, looked));
  } while (rows === looked && looked < height);
  if (rows === height) rows = 0;
  feetRows.set(picture, rows);
  return rows;
}

function emptyRowsBelow(pixels: ImageData | null): number {
  if (!pixels) return 0;
  const { data, width, height } = pixels;
  for (let at = data.length - 1; at > 0; at -= 4) {
    if (data[at]! > LEAST_VISIBLE_ALPHA) return height - 1 - Math.floor((at >> 2) / width);
  }
  return height;
}

/** Every frame of a sheet shrunk to the height in canvas pixels; null where pixels cannot be read. */
function downscaleFrames(picture: Picture, frames: number, height: number, name: string): HTMLCanvasElement[] | null {
  const key = `${name}:${height}`;
  const known = shrunk.get(key);
  if (known !== undefined) return known;
  const frameWidth = pictureWidth(picture) / frames;
  const sourceHeight = pictureHeight(picture);
  if (frameWidth === 0 || sourceHeight === 0) return null;
  const pixels = readPixels(picture);
  const made = pixels && shrinkFrames(pixels, frames, height);
  shrunk.set(key, made);
  return made;
}

function shrinkFrames(pixels: ImageData, frames: number, height: number): HTMLCanvasElement[] | null {
  const frameWidth = Math.round(pixels.width / frames);
  const block = {
    width: frameWidth,
    height: pixels.height,
    data: new Uint8ClampedArray(frameWidth * pixels.height * 4),
  };
  const result: HTMLCanvasElement[] = [];
  for (let frame = 0; frame < frames; frame++) {
    const left = Math.round((frame * pixels.width) / frames);
    for (let y = 0; y < pixels.height; y++) {
      const from = (y * pixels.width + left) * 4;
      block.data.set(pixels.data.subarray(from, from + frameWidth * 4), y * frameWidth * 4);
    }
    const canvas = document.createElement('canvas');
    canvas.height = Math.max(1, Math.round(height));
    canvas.width = Math.max(1, Math.round((height / pixels.height) * frameWidth));
    const ctx = canvas.getContext('2d');
    if (!ctx) return null;
    const into = ctx.createImageData(canvas.width, canvas.height);
    modeDownscale(block, into);
    ctx.putImageData(into, 0, 0);
    result.push(canvas);
  }
  return result;
}

function drawSheet(
  ctx: CanvasRenderingContext2D,
  picture: Picture,
  name: string,
  frames: number,
  frame: number,
  x: number,
  feetY: number,
  flip: boolean,
  height: number,
): void {
  const drawHeight = Math.max(1, Math.round(height));
  const sourceHeight = pictureHeight(picture);
  const scale = drawHeight / sourceHeight;
  const foot = feetY + Math.round(feetPadding(picture) * scale);

  const density = sceneDensity();
  if (density !== shrunkFor) shrunk.clear();
  shrunkFor = density;
  // A scene that lets the browser blend pixels needs no pictures of its own for small figures.
  const small =
    !ctx.imageSmoothingEnabled &&
    (smoothCharactersOn() || (density < FULL_DENSITY && drawHeight * density < sourceHeight))
      ? downscaleFrames(picture, frames, Math.round(drawHeight * density), name)
      : null;
  const frameWidth = pictureWidth(picture) / frames;
  const width = small ? small[frame]!.width / density : Math.round(frameWidth * scale);
  const left = Math.round(x - width / 2);
  const top = Math.round(foot - drawHeight);
  if (flip) {
    ctx.save();
    ctx.translate(left + width, top);
    ctx.scale(-1, 1);
  }
  const atX = flip ? 0 : left;
  const atY = flip ? 0 : top;
  if (small) ctx.drawImage(small[frame]!, atX, atY, width, drawHeight);
  else ctx.drawImage(picture, frame * frameWidth, 0, frameWidth, sourceHeight, atX, atY, width, drawHeight);
  if (flip) ctx.restore();
}

/**
 * Draws the first of the candidates that has arrived, standing on `feetY`. Sheets face left; `flip` turns
 * them. False when none is there yet: then the caller draws a figure by hand.
 */
export function drawCharacterStill(
  ctx: CanvasRenderingContext2D,
  candidates: readonly string[],
  x: number,
  feetY: number,
  flip: boolean,
  height = CHARACTER_HEIGHT,
): boolean {
  // A stand-in is asked for only when the better picture will never come.
  let ask = loadImage;
  for (const key of candidates) {
    const sheet = sheetOf(key);
    const still = ask(sheet.stillPath);
    if (!still) {
      if (!isImageSettled(sheet.stillPath)) ask = arrivedImage;
      continue;
    }
    drawSheet(ctx, still, sheet.key, 1, 0, x, feetY, flip, height);
    return true;
  }
  return false;
}

/** As `drawCharacterStill`, walking: `phase` counts frames of the step, of which there are eight. */
export function drawCharacterWalk(
  ctx: CanvasRenderingContext2D,
  candidates: readonly string[],
  x: number,
  feetY: number,
  flip: boolean,
  moving: boolean,
  phase: number,
  height = CHARACTER_HEIGHT,
): boolean {
  let ask = loadImage;
  for (const key of candidates) {
    const sheet = sheetOf(key);
    const strip = ask(sheet.walkPath);
    const still = ask(sheet.stillPath);
    const walks = strip !== undefined && (moving || !still);
    const picture = walks ? strip : still;
    if (!picture) {
      if (!isImageSettled(sheet.stillPath)) ask = arrivedImage;
      continue;
    }
    const name = walks ? sheet.walkPath : sheet.key;
    const frame = walks && moving ? Math.floor(Math.max(0, phase)) % WALK_FRAMES : 0;
    drawSheet(ctx, picture, name, walks ? WALK_FRAMES : 1, frame, x, feetY, flip, height);
    return true;
  }
  return false;
}

/** One moment of a talk; false while or where there is no picture of it. */
export function drawCharacterTalk(
  ctx: CanvasRenderingContext2D,
  key: string,
  moment: number,
  x: number,
  feetY: number,
  flip: boolean,
  height = CHARACTER_HEIGHT,
): boolean {
  const { talkPath } = sheetOf(key);
  const picture = loadImage(talkPath);
  if (!picture) return false;
  drawSheet(ctx, picture, talkPath, TALK_MOMENTS, moment, x, feetY, flip, height);
  return true;
}
