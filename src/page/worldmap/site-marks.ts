/** The round mark over every way into the wilds: it tells from afar what lies there. */
import type { SiteKind } from '../../rules/records/sites';

/** Pixels of the page. */
export const MARK_RADIUS = 14;
const CAMP = '#703b30';
const WILD = '#333d32';
const RIM = '#d5c59c';
const SIGN = '#eee1bd';

type Line = readonly (readonly [x: number, y: number])[];

const SHELTER: readonly Line[] = [
  [
    [-6, 6],
    [-6, -1],
    [0, -7],
    [6, -1],
    [6, 6],
    [-6, 6],
  ],
];
const BANNER: readonly Line[] = [
  [
    [-4, 7],
    [-4, -7],
    [6, -3],
    [-4, 1],
  ],
];
const STREAM: readonly Line[] = [-3, 3].map((y) => [
  [-7, y + 1],
  [-3, y - 2],
  [3, y + 1],
  [7, y - 2],
]);
const PLACE: readonly Line[] = [
  [
    [0, -7],
    [6, 0],
    [0, 7],
    [-6, 0],
    [0, -7],
  ],
];
const SIGNS: Partial<Record<SiteKind, readonly Line[]>> = { cave: SHELTER, mine: SHELTER, camp: BANNER, river: STREAM };

/** `x` and `y` are its middle on the screen; `size` grows with the words beside it. */
export function drawSiteMark(ctx: CanvasRenderingContext2D, x: number, y: number, kind: SiteKind, size: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size, size);
  ctx.beginPath();
  ctx.arc(0, 0, MARK_RADIUS, 0, 2 * Math.PI);
  ctx.fillStyle = kind === 'camp' ? CAMP : WILD;
  ctx.fill();
  ctx.lineWidth = 2;
  ctx.strokeStyle = RIM;
  ctx.stroke();
  ctx.beginPath();
  for (const line of SIGNS[kind] ?? PLACE) {
    for (const [i, [px, py]] of line.entries()) i === 0 ? ctx.moveTo(px, py) : ctx.lineTo(px, py);
  }
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  ctx.strokeStyle = SIGN;
  ctx.stroke();
  ctx.restore();
}
