/** The names of places, written so that none covers another. */
import { WORLD_PALETTE as INK } from '../../data/world/world-palette';
import { clampBetween } from '../../rules/base/rng';
import type { WorldNode } from '../../rules/records/world';
import { NODE_BASE } from '../../rules/world/node-sizes';
import { drawPennant } from '../kit/pennant';
import { hiddenSides, wordScale } from '../kit/scene-density';
import { clearOfThumbs } from '../kit/thumb-room';
import { type MapView, scaleAt, screenX, screenY } from '../kit/view';
import { settlementHeight } from './settlements';

const FONT = "700 17px 'Alegreya', 'Yuji Syuku', serif";
const PLATE_HEIGHT = 23;
const PADDING = 9;
/** Smaller than this share of their size on the page names are hard to read: then they are written larger. */
const LEAST_SHOWN = 0.8;
/** Between two names, and between a name and the edge of the screen. */
const CLEARANCE = 4;
/** The band over the picture thins out into its first rows. */
export const BELOW_BAND = 15;

export interface PlaceName {
  node: WorldNode;
  text: string;
  /** Of whoever holds it now: nights may go by on the map. */
  colour(): string;
  /** Marks a settlement where somebody of rare blood lives. */
  marked: boolean;
  /** The head is awaited there. */
  awaited: boolean;
  width: number;
  /** Seats of power are named first when there is no room for all. */
  rank: number;
}

export function placeNames(
  nodes: readonly WorldNode[],
  colourOf: (node: WorldNode) => string,
  isMarked: (node: WorldNode) => boolean,
  isAwaited: (node: WorldNode) => boolean,
): PlaceName[] {
  return nodes
    .map((node) => ({
      node,
      text: node.isCapital ? `${node.name} — Imperial Capital` : node.name,
      colour: () => (node.isCapital ? INK.gold : colourOf(node)),
      marked: isMarked(node),
      awaited: isAwaited(node),
      width: 0,
      rank: node.isCapital ? 0 : node.isCastleSeat ? 1 : 2,
    }))
    .sort((a, b) => a.rank - b.rank);
}

/** The share of a settlement's picture that is filled with roofs; above it is air. */
const LOFT = 0.82;

interface Plate {
  x: number;
  y: number;
  w: number;
}

/** How much larger than usual names and their plates are written, for a picture that is shown smaller than it is. */
const plateScale = (): number => Math.max(1, LEAST_SHOWN * wordScale());

const plates: Plate[] = [];
let used = 0;

/** Whether nothing is written yet on a strip of the screen. */
export function isFree(x: number, y: number, w: number): boolean {
  const height = PLATE_HEIGHT * plateScale();
  for (let i = 0; i < used; i++) {
    const plate = plates[i]!;
    const isApart =
      x > plate.x + plate.w + CLEARANCE || x + w < plate.x - CLEARANCE || Math.abs(y - plate.y) > height + CLEARANCE;
    if (!isApart) return false;
  }
  return true;
}

/** Keeps a piece of the screen free of names; call it after `beginLabels`. */
export function reservePlate(x: number, y: number, w: number): void {
  plates[used] ??= { x: 0, y: 0, w: 0 };
  const plate = plates[used]!;
  plate.x = x;
  plate.y = y;
  plate.w = w;
  used++;
}

export function beginLabels(): void {
  used = 0;
}

/** In screen coordinates. A name stands over its settlement, or under it when something else is written there. */
export function drawPlaceNames(ctx: CanvasRenderingContext2D, view: MapView, names: readonly PlaceName[]): void {
  ctx.font = FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  const size = plateScale();
  const height = PLATE_HEIGHT * size;
  for (const name of names) {
    const { pos } = name.node;
    const base = pos.y + NODE_BASE;
    const scale = scaleAt(view, base);
    const cx = screenX(view, pos.x, base);
    const foot = screenY(view, base);
    const over = Math.max(BELOW_BAND, foot - LOFT * settlementHeight(name.node) * scale - height);
    if (scale <= 0 || foot < BELOW_BAND + height || over > view.h) continue;
    if (name.width === 0) name.width = Math.ceil(ctx.measureText(name.text).width) + 2 * PADDING;
    if (cx < -40 || cx > view.w + 40) continue;
    const width = name.width * size;
    const most = view.w - width - CLEARANCE - hiddenSides.right;
    const least = CLEARANCE + hiddenSides.left;
    const wanted = clampBetween(cx - width / 2, least, most);
    const place = [over, foot - 6]
      .map((y) => clearOfThumbs({ x: Math.round(wanted), y, w: width, h: height }, least, most, wordScale()))
      .find(({ x, y }) => isFree(x, y, width));
    if (!place) continue;
    const { x: left, y: top } = place;
    reservePlate(left, top, width);
    ctx.save();
    ctx.translate(left, Math.round(top));
    ctx.scale(size, size);
    drawPlate(ctx, name, 1 / size);
    ctx.restore();
  }
}

/** At the origin; `pennant` is the size of one, which grows by itself with the words. */
function drawPlate(ctx: CanvasRenderingContext2D, name: PlaceName, pennant: number): void {
  const { width } = name;
  ctx.fillStyle = 'rgba(27,21,18,0.84)';
  // The corner pixels are left out, as on every frame of the game.
  ctx.fillRect(1, 0, width - 2, PLATE_HEIGHT);
  ctx.fillRect(0, 1, width, PLATE_HEIGHT - 2);
  ctx.fillStyle = name.colour();
  ctx.fillRect(1, 0, width - 2, 2);
  ctx.fillStyle = INK.text;
  ctx.fillText(name.text, width / 2, 17);
  if (name.awaited) drawPennant(ctx, width - 8, 1, 0, pennant);
  if (!name.marked) return;
  const cx = -9;
  const cy = PLATE_HEIGHT / 2;
  ctx.beginPath();
  ctx.moveTo(cx, cy - 5);
  ctx.lineTo(cx + 5, cy);
  ctx.lineTo(cx, cy + 5);
  ctx.lineTo(cx - 5, cy);
  ctx.closePath();
  ctx.fillStyle = '#e6cf8a';
  ctx.fill();
  ctx.strokeStyle = 'rgba(0,0,0,0.85)';
  ctx.lineWidth = 1.5;
  ctx.stroke();
}
