/** The names of places, written so that none covers another. */
import { WORLD_PALETTE as INK } from '../../data/world/world-palette';
import { clampBetween } from '../../rules/base/rng';
import type { WorldNode } from '../../rules/records/world';
import { NODE_BASE } from '../../rules/world/node-sizes';
import { drawPennant } from '../kit/pennant';
import { type MapView, scaleAt, screenX, screenY } from '../kit/view';
import { settlementHeight } from './settlements';

const FONT = "700 17px 'Alegreya', 'Yuji Syuku', serif";
const PLATE_HEIGHT = 23;
const PADDING = 9;
/** Between two names, and between a name and the edge of the screen. */
const CLEARANCE = 4;
/** The band over the picture thins out into its first rows. */
const BELOW_BAND = 15;

export interface PlaceName {
  node: WorldNode;
  text: string;
  colour: string;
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
      colour: node.isCapital ? INK.gold : colourOf(node),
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

const plates: Plate[] = [];
let used = 0;

function isFree(x: number, y: number, w: number): boolean {
  for (let i = 0; i < used; i++) {
    const plate = plates[i]!;
    const isApart =
      x > plate.x + plate.w + CLEARANCE ||
      x + w < plate.x - CLEARANCE ||
      Math.abs(y - plate.y) > PLATE_HEIGHT + CLEARANCE;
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
  for (const name of names) {
    const { pos } = name.node;
    const base = pos.y + NODE_BASE;
    const scale = scaleAt(view, base);
    const cx = screenX(view, pos.x, base);
    const foot = screenY(view, base);
    const over = Math.max(BELOW_BAND, foot - LOFT * settlementHeight(name.node) * scale - PLATE_HEIGHT);
    if (scale <= 0 || foot < BELOW_BAND + PLATE_HEIGHT || over > view.h) continue;
    if (name.width === 0) name.width = Math.ceil(ctx.measureText(name.text).width) + 2 * PADDING;
    if (cx < -40 || cx > view.w + 40) continue;
    const left = Math.round(clampBetween(cx - name.width / 2, CLEARANCE, view.w - name.width - CLEARANCE));
    const top = [over, foot - 6].find((y) => isFree(left, y, name.width));
    if (top === undefined) continue;
    reservePlate(left, top, name.width);
    drawPlate(ctx, name, left, Math.round(top));
  }
}

function drawPlate(ctx: CanvasRenderingContext2D, name: PlaceName, x: number, y: number): void {
  const { width } = name;
  ctx.fillStyle = 'rgba(27,21,18,0.84)';
  // The corner pixels are left out, as on every frame of the game.
  ctx.fillRect(x + 1, y, width - 2, PLATE_HEIGHT);
  ctx.fillRect(x, y + 1, width, PLATE_HEIGHT - 2);
  ctx.fillStyle = name.colour;
  ctx.fillRect(x + 1, y, width - 2, 2);
  ctx.fillStyle = INK.text;
  ctx.fillText(name.text, x + width / 2, y + 17);
  if (name.awaited) drawPennant(ctx, x + width - 8, y + 1, 0);
  if (!name.marked) return;
  const cx = x - 9;
  const cy = y + PLATE_HEIGHT / 2;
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
