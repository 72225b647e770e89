/** The country along a road, inked on paper, with the way that the head took through it. */
import { html, svg, type TemplateResult } from 'lit-html';
import { ref } from 'lit-html/directives/ref.js';
import { distanceBetween } from '../../rules/base/geometry';
import { cellHash } from '../../rules/base/hash';
import type { MapProp, Overworld, Point, WorldNode } from '../../rules/records/world';
import { isSea } from '../../rules/world/coast';
import { sceneHeight, sceneWidth } from '../../rules/world/collision';
import type { RoadTale } from '../../rules/world/road-tale';

const PAPER = '#e4d7ba';
const INK = '#1b1512';
const SEA = '#8ba6ad';
const SEAL = '#b23c27';
const HILL = '#b9a681';

/** In pixels of the page; a phone has less room for it. */
const LARGE = { w: 640, h: 230 };
const SMALL = { w: 360, h: 230 };
const DENSITY = 2;
/** World pixels that are shown at least from side to side. */
const LEAST_SIGHT = 2600;
/** Whoever sets out this near to a settlement comes from there. */
const AT_HOME = 200;
/** Around the way, so that names have room. */
const MARGIN = { x: 52, y: 40 };

/** The part of the world that the picture shows, and how many of its pixels a world pixel takes. */
interface Sheet {
  overworld: Overworld;
  w: number;
  h: number;
  scale: number;
  left: number;
  top: number;
}

/** Centred on the way, but no further out to sea than it must be; a land that is smaller than the sheet lies in its middle. */
function beginSheet(middle: number, sight: number, land: number): number {
  const most = land - sight;
  return most < 0 ? most / 2 : Math.min(most, Math.max(0, middle - sight / 2));
}

function sheetFor(overworld: Overworld, way: readonly Point[], size: { w: number; h: number }): Sheet {
  const xs = way.map(({ x }) => x);
  const ys = way.map(({ y }) => y);
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  const scale = Math.min(
    (size.w - 2 * MARGIN.x) / Math.max(1, right - left),
    (size.h - 2 * MARGIN.y) / Math.max(1, bottom - top),
    size.w / LEAST_SIGHT,
  );
  return {
    overworld,
    ...size,
    scale,
    left: beginSheet((left + right) / 2, size.w / scale, sceneWidth(overworld)),
    top: beginSheet((top + bottom) / 2, size.h / scale, sceneHeight(overworld)),
  };
}

const onSheet = ({ left, top, scale }: Sheet, { x, y }: Point): Point => ({
  x: (x - left) * scale,
  y: (y - top) * scale,
});

/** `goal` is where the way ends; the line is drawn while one looks. */
export function journeyPicture(overworld: Overworld, { way, stations }: RoadTale, goal: WorldNode): TemplateResult {
  const sheet = sheetFor(overworld, way, innerWidth < 700 ? SMALL : LARGE);
  const line = way.map((point) => {
    const { x, y } = onSheet(sheet, point);
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  });
  const paint = (canvas?: Element): void => {
    if (canvas) paintSheet(canvas as HTMLCanvasElement, sheet, goal);
  };
  const path = `M${line.join('L')}`;
  return html`<div class="journey-picture" aria-hidden="true">
    <canvas ${ref(paint)}></canvas>
    <svg viewBox="0 0 ${sheet.w} ${sheet.h}">
      ${svg`<path class="halo" pathLength="1" d=${path} /><path pathLength="1" d=${path} />`}
      ${namesOn(sheet, stations, goal, way[0]!).map(({ name, x, y }) => svg`<text x=${x} y=${y}>${name}</text>`)}
    </svg>
  </div>`;
}

function paintSheet(canvas: HTMLCanvasElement, sheet: Sheet, goal: WorldNode): void {
  const { w, h, scale, left, top, overworld } = sheet;
  canvas.width = w * DENSITY;
  canvas.height = h * DENSITY;
  const ctx = canvas.getContext('2d')!;
  ctx.scale(DENSITY, DENSITY);
  ctx.fillStyle = PAPER;
  ctx.fillRect(0, 0, w, h);
  const props = overworld.props.filter(
    (prop) =>
      prop.x + prop.w > left - 200 &&
      prop.x < left + w / scale + 200 &&
      prop.y + prop.h > top &&
      prop.y < top + h / scale + 200,
  );
  const fill = (colour: string, wanted: (prop: MapProp) => boolean, margin = 0): void => {
    ctx.fillStyle = colour;
    for (const prop of props) {
      if (!wanted(prop)) continue;
      const { x, y } = onSheet(sheet, prop);
      ctx.fillRect(x - margin, y - margin, prop.w * scale + 2 * margin, prop.h * scale + 2 * margin);
    }
  };
  fill('rgb(125 140 88 / 16%)', ({ kind }) => kind === 'forest', 2);
  fill('rgb(150 126 86 / 34%)', ({ kind }) => kind === 'mountain', 2);
  fill(SEA, ({ kind, flow }) => kind === 'water' && flow !== undefined);
  growWoods(ctx, sheet, props);
  fill(INK, isSea, 1.6);
  fill(SEA, isSea, 0.6);
  floodBeyondMap(ctx, sheet);
  drawRoads(ctx, sheet);
  raiseHills(ctx, sheet, props);
  markSettlements(ctx, sheet, goal);
}

function floodBeyondMap(ctx: CanvasRenderingContext2D, sheet: Sheet): void {
  const { overworld, w, h } = sheet;
  const from = onSheet(sheet, { x: 0, y: 0 });
  const to = onSheet(sheet, { x: sceneWidth(overworld), y: sceneHeight(overworld) });
  const sea = new Path2D();
  sea.rect(-w, -h, 3 * w, 3 * h);
  sea.rect(from.x + 3, from.y + 3, to.x - from.x - 6, to.y - from.y - 6);
  ctx.fillStyle = SEA;
  ctx.fill(sea, 'evenodd');
}

function drawRoads(ctx: CanvasRenderingContext2D, sheet: Sheet): void {
  ctx.strokeStyle = 'rgb(92 66 42 / 55%)';
  ctx.lineWidth = 1.2;
  ctx.setLineDash([5, 3]);
  for (const { points } of sheet.overworld.routes) {
    ctx.beginPath();
    for (const point of points) {
      const { x, y } = onSheet(sheet, point);
      ctx.lineTo(x, y);
    }
    ctx.stroke();
  }
  ctx.setLineDash([]);
}

/** The cells of the sheet in which something lies, from far to near, each with a place of its own. */
function cellsOf({ left, top, scale }: Sheet, props: readonly MapProp[], kind: string, w: number, h: number): Point[] {
  const cells = new Map<string, Point>();
  for (const prop of props) {
    if (prop.kind !== kind) continue;
    const column = Math.floor(((prop.x + prop.w / 2 - left) * scale) / w);
    const row = Math.floor(((prop.y + prop.h / 2 - top) * scale) / h);
    const hash = cellHash(column * 97 + 13, row * 61 + 7);
    if (hash % 7 === 0) continue;
    cells.set(`${column},${row}`, {
      x: (column + 0.2 + ((hash >>> 5) % 60) / 100) * w,
      y: (row + 0.2 + ((hash >>> 13) % 60) / 100) * h,
    });
  }
  return [...cells.values()].sort((a, b) => a.y - b.y);
}

function growWoods(ctx: CanvasRenderingContext2D, sheet: Sheet, props: readonly MapProp[]): void {
  for (const { x, y } of cellsOf(sheet, props, 'forest', 11, 9)) {
    ctx.fillStyle = 'rgb(84 98 58 / 62%)';
    ctx.beginPath();
    ctx.ellipse(x, y, 2.6, 2.9, 0, 0, 2 * Math.PI);
    ctx.fill();
    ctx.fillStyle = 'rgb(72 54 36 / 70%)';
    ctx.fillRect(x - 0.4, y + 2.4, 0.9, 2.2);
  }
}

/** A light and a shaded side, as a brush would do it in two strokes. */
function raiseHills(ctx: CanvasRenderingContext2D, sheet: Sheet, props: readonly MapProp[]): void {
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  for (const { x, y } of cellsOf(sheet, props, 'mountain', 17, 10)) {
    const h = 10 + (cellHash(Math.round(x), Math.round(y)) % 6);
    ctx.fillStyle = HILL;
    ctx.beginPath();
    ctx.moveTo(x - 9, y + 4);
    ctx.quadraticCurveTo(x - 3, y + 2 - h / 2, x, y + 4 - h);
    ctx.quadraticCurveTo(x + 3, y + 2 - h / 2, x + 9, y + 4);
    ctx.fill();
    ctx.strokeStyle = 'rgb(58 42 28 / 85%)';
    ctx.lineWidth = 1;
    ctx.stroke();
    ctx.lineWidth = 2;
    ctx.strokeStyle = 'rgb(58 42 28 / 40%)';
    ctx.beginPath();
    ctx.moveTo(x + 1, y + 6 - h);
    ctx.quadraticCurveTo(x + 2.5, y + 2 - h / 3, x + 5, y + 3);
    ctx.stroke();
  }
}

function markSettlements(ctx: CanvasRenderingContext2D, sheet: Sheet, goal: WorldNode): void {
  for (const node of sheet.overworld.nodes) {
    const { x, y } = onSheet(sheet, node.pos);
    const half = node === goal ? 5 : node.isCapital || node.isCastleSeat ? 3.5 : 2.5;
    ctx.fillStyle = INK;
    ctx.fillRect(x - half - 1, y - half - 1, 2 * half + 2, 2 * half + 2);
    ctx.fillStyle = node === goal ? SEAL : PAPER;
    ctx.fillRect(x - half, y - half, 2 * half, 2 * half);
  }
}

const NAME_HEIGHT = 16;
const LETTER_WIDTH = 7.6;
const MOST_NAMES = 6;

/** Names stand where nothing is written yet: first those of the two ends, then those of castles. */
function namesOn(
  sheet: Sheet,
  stations: readonly WorldNode[],
  goal: WorldNode,
  start: Point,
): { name: string; x: number; y: number; w: number }[] {
  const origin = sheet.overworld.nodes.find(({ pos }) => distanceBetween(pos, start) < AT_HOME);
  const great = stations.filter(({ isCapital, isCastleSeat }) => isCapital || isCastleSeat);
  const names: { name: string; x: number; y: number; w: number }[] = [];
  for (const { name, pos } of new Set([goal, ...(origin ? [origin] : []), ...great, ...stations])) {
    const at = onSheet(sheet, pos);
    const w = name.length * LETTER_WIDTH;
    const x = Math.min(sheet.w - w / 2 - 6, Math.max(w / 2 + 6, at.x));
    const isFree = (y: number): boolean =>
      y > NAME_HEIGHT + 8 &&
      y < sheet.h - 6 &&
      names.every((other) => Math.abs(other.x - x) > (other.w + w) / 2 + 6 || Math.abs(other.y - y) > NAME_HEIGHT);
    const y = [at.y - 11, at.y + 21].find(isFree);
    if (y !== undefined && names.length < MOST_NAMES) names.push({ name, x, y, w });
  }
  return names;
}
