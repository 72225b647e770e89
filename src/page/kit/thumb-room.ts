/** The pieces of the picture on which the controls for the thumbs lie: whatever is written there could not be read. */
import type { Point, Rect } from '../../rules/records/world';

/** Between a control and what is written beside it. */
const GAP = 8;
/** A sheet that would have to be moved further than this aside of whom it speaks of is raised instead. */
const FARTHEST_ASIDE = 150;

/** In pixels of the page, from the upper left corner of the picture. */
let controls: Rect[] = [];

/** Looks where the controls lie on the picture; call it whenever its size has changed. */
export function measureThumbRoom(canvas: HTMLCanvasElement): void {
  const picture = canvas.getBoundingClientRect();
  const shown = canvas.closest('.game')?.querySelectorAll('.pad, .touch > button') ?? [];
  controls = [...shown]
    .map((control) => control.getBoundingClientRect())
    .filter(({ width, top }) => width > 0 && top < picture.bottom)
    .map(({ left, top, width, height }) => ({ x: left - picture.left, y: top - picture.top, w: width, h: height }));
}

const isOver = (box: Rect, { x, y, w, h }: Rect): boolean =>
  x < box.x + box.w + GAP && x + w > box.x - GAP && y < box.y + box.h && y + h > box.y - GAP;

export const isFree = (sheet: Rect): boolean => !controls.some((box) => isOver(box, sheet));

/**
 * Where the upper left corner of a sheet belongs so that it can be read: where it is, a little aside, or above the
 * control in its way. Its left edge may go from `least` to `most`; `scale` pixels of its picture are one of the page.
 */
export function clearOfThumbs(sheet: Rect, least: number, most: number, scale = 1): Point {
  if (controls.length === 0) return sheet;
  const shown = { x: sheet.x / scale, y: sheet.y / scale, w: sheet.w / scale, h: sheet.h / scale };
  if (isFree(shown)) return sheet;
  const { y, w, h } = shown;
  const far = (x: number): number => Math.abs(x - shown.x);
  const aside = controls
    .flatMap((box) => [box.x + box.w + GAP, box.x - GAP - w])
    .filter((x) => x * scale >= least && x * scale <= most && far(x) <= FARTHEST_ASIDE && isFree({ x, y, w, h }))
    .sort((a, b) => far(a) - far(b))[0];
  if (aside !== undefined) return { x: Math.round(aside * scale), y: sheet.y };
  const top = Math.min(...controls.filter((box) => isOver(box, shown)).map((box) => box.y));
  return { x: sheet.x, y: Math.round((top - GAP - h) * scale) };
}
