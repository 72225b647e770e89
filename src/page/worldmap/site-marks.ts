/** The round mark over every way into the wilds: it tells from afar what lies there. */
import type { SiteKind, WildSite } from '../../rules/records/sites';
import type { Anchor } from '../../rules/view/tilt';
import { wordScale } from '../kit/scene-density';
import { anchorAt, type MapView } from '../kit/view';

/** Pixels of the page. */
const MARK_RADIUS = 14;
/** World pixels from the foot of an entrance to its mark. */
const OVER_ENTRANCE = 62;
/** Pixels of the screen beside and below the foot of an entrance. */
const TAP_REACH = 30;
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

/** The upper edge of the mark over an entrance that stands there on the screen. */
export const markTop = ({ sy, sc }: Anchor): number =>
  Math.round(sy - OVER_ENTRANCE * sc - 2 * MARK_RADIUS * wordScale());

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** A tap on the entrance or on its mark. */
export function isOnEntrance(view: MapView, { pos }: WildSite, x: number, y: number): boolean {
  const at = anchorAt(view, pos.x, pos.y, place);
  return at.sc > 0 && Math.abs(x - at.sx) < TAP_REACH && y < at.sy + TAP_REACH && y > markTop(at);
}

export function drawSiteMark(ctx: CanvasRenderingContext2D, at: Anchor, kind: SiteKind): void {
  const size = wordScale();
  ctx.save();
  ctx.translate(at.sx, markTop(at) + MARK_RADIUS * size);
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
