/** The province on a small sheet of paper in the corner: where the player is, whose land it is, who is on the roads. */
import type { Point, WorldNode } from '../../rules/records/world';
import { drawPennant, pennantReach } from '../kit/pennant';
import { hiddenSides, MINIMAP_TOP } from '../kit/scene-density';
import type { MapView } from '../kit/view';
import { reservePlate } from './labels';
import type { Land } from './land';
import { bannerColour } from './settlements';

const FULL_WIDTH = 180;
/** On a phone the sheet is smaller, or it would hide a third of the land. */
const PHONE_VIEW = 700;
const PHONE_WIDTH = 132;
const MARGIN = 10;

const minimapWidth = (view: MapView): number => (view.w < PHONE_VIEW ? PHONE_WIDTH : FULL_WIDTH);
const FRAME = 3;
/** Against those over names. */
const PENNANT = 0.7;

const PAPER = '#e4d7ba';
const INK = '#1b1512';
const SEA = '#8ba6ad';
const SEAL = '#b23c27';
const GOLD = '#d9b55f';
/** Painted in this order. */
const WASHES: readonly (readonly [kind: string, colour: string])[] = [
  ['forest', 'rgba(142,152,104,0.22)'],
  ['paddy', 'rgba(110,150,130,0.7)'],
  ['mountain', '#b9a681'],
  ['pond', SEA],
  ['rock', '#7d705a'],
];

export type Minimap = (
  ctx: CanvasRenderingContext2D,
  view: MapView,
  player: Point,
  traffic: readonly Point[],
  questFoe: Point | null,
) => void;

function paintSheet(land: Land, height: number, density: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = FULL_WIDTH * density;
  canvas.height = height * density;
  const ctx = canvas.getContext('2d')!;
  const scale = canvas.width / land.width;
  const pixel = 1 / scale;
  ctx.fillStyle = PAPER;
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  ctx.scale(scale, scale);
  const wash = (kind: string, colour: string, isWanted = (_flow?: number) => true) => {
    ctx.fillStyle = colour;
    for (const prop of land.props.items) {
      if (prop.kind === kind && isWanted(prop.flow)) {
        ctx.fillRect(prop.x, prop.y, Math.max(prop.w, pixel), Math.max(prop.h, pixel));
      }
    }
  };
  for (const [kind, colour] of WASHES) wash(kind, colour);
  drawRidges(ctx, land, pixel);
  wash('water', SEA, (flow) => flow === undefined);
  wash('water', '#6d8f9b', (flow) => flow !== undefined);
  ctx.strokeStyle = '#8c4a2f';
  ctx.lineWidth = pixel * Math.max(1, density * 0.75);
  ctx.lineJoin = 'round';
  for (const road of land.roads) {
    ctx.beginPath();
    for (const point of road.points) ctx.lineTo(point.x, point.y);
    ctx.stroke();
  }
  return canvas;
}

/** A dark stroke on the shaded side of some peaks makes the brown wash read as mountains. */
function drawRidges(ctx: CanvasRenderingContext2D, land: Land, pixel: number): void {
  ctx.strokeStyle = 'rgba(84,66,44,0.75)';
  ctx.lineWidth = 1.4 * pixel;
  ctx.beginPath();
  for (let i = 0; i < land.ranges.peaks.length; i += 26) {
    const { cx, feetY, h } = land.ranges.peaks[i]!;
    // Drawn larger than they are, or nobody could see them.
    ctx.moveTo(cx - 1.6 * h, feetY);
    ctx.lineTo(cx, feetY - 2.2 * h);
    ctx.lineTo(cx + 1.6 * h, feetY);
  }
  ctx.stroke();
}

const leftEdge = (view: MapView): number => view.w - minimapWidth(view) - MARGIN - hiddenSides.right;

/** Where a name `w` wide ends beside the sheet. */
export const besideMinimap = (view: MapView, w: number): number => leftEdge(view) - MARGIN - w;

/** Nobody means the land that lies hidden there. */
export function isOnMinimap(view: MapView, { width, height }: Pick<Land, 'width' | 'height'>, x: number, y: number) {
  const w = minimapWidth(view);
  const isBeside = x < leftEdge(view) - FRAME || x > leftEdge(view) + w + FRAME;
  return !isBeside && y < MINIMAP_TOP + (w * height) / width + FRAME;
}

/** Keeps names from being written over the sheet. */
export function reserveMinimap(view: MapView): void {
  for (const y of [30, 80, 130]) reservePlate(leftEdge(view) - MARGIN, y, minimapWidth(view));
}

export function makeMinimap(
  land: Land,
  colours: ReadonlyMap<string, string>,
  density: number,
  /** Where somebody or something waits for the head. */
  awaiting: readonly { pos: Point }[],
): Minimap {
  const sheet = paintSheet(land, Math.round((FULL_WIDTH * land.height) / land.width), density);

  const markSeat = (ctx: CanvasRenderingContext2D, node: WorldNode, left: number, top: number, scale: number) => {
    const half = node.isCapital ? 4 : node.isCastleSeat ? 3 : 1.5;
    const x = left + node.pos.x * scale;
    const y = top + node.pos.y * scale;
    ctx.fillStyle = INK;
    ctx.fillRect(x - half - 0.5, y - half - 0.5, 2 * half + 1, 2 * half + 1);
    ctx.fillStyle = bannerColour(node, colours);
    ctx.fillRect(x - half, y - half, 2 * half, 2 * half);
    if (!node.isCastleSeat) return;
    ctx.fillStyle = INK;
    ctx.fillRect(x - 2, y - half - 4, 4, 4);
    ctx.fillStyle = GOLD;
    ctx.fillRect(x - 1, y - half - 3, 2, 2);
    if (!node.isCapital) return;
    ctx.strokeStyle = GOLD;
    ctx.lineWidth = 1;
    ctx.strokeRect(x - half - 1, y - half - 1, 2 * half + 2, 2 * half + 2);
  };

  return (ctx, view, player, traffic, questFoe) => {
    const width = minimapWidth(view);
    const scale = width / land.width;
    const height = Math.round(land.height * scale);
    const left = leftEdge(view);
    const top = MINIMAP_TOP;
    ctx.fillStyle = INK;
    ctx.fillRect(left - FRAME + 1, top - FRAME, width + 2 * FRAME - 2, height + 2 * FRAME);
    ctx.fillRect(left - FRAME, top - FRAME + 1, width + 2 * FRAME, height + 2 * FRAME - 2);
    ctx.drawImage(sheet, left, top, width, height);
    for (const node of land.overworld.nodes) markSeat(ctx, node, left, top, scale);
    ctx.fillStyle = INK;
    for (const { x, y } of traffic) ctx.fillRect(left + x * scale - 1, top + y * scale - 1, 2, 2);
    ctx.strokeStyle = 'rgba(27,21,18,0.55)';
    ctx.lineWidth = 1;
    const { ground } = view;
    ctx.strokeRect(left + ground.x * scale, top + ground.y * scale, ground.w * scale, ground.h * scale);
    const size = (PENNANT * width) / FULL_WIDTH;
    for (const { pos } of awaiting) {
      const x = Math.round(left + pos.x * scale);
      ctx.save();
      ctx.translate(x, 0);
      // At the eastern rim the cloth would hang off the sheet, and off the page.
      if (x + pennantReach(size) > left + width) ctx.scale(-1, 1);
      drawPennant(ctx, 0, top + pos.y * scale, 0, size);
      ctx.restore();
    }
    ctx.fillStyle = SEAL;
    if (questFoe) ctx.fillRect(left + questFoe.x * scale - 2, top + questFoe.y * scale - 2, 4, 4);
    ctx.beginPath();
    ctx.arc(left + player.x * scale, top + player.y * scale, 3.2, 0, Math.PI * 2);
    ctx.fillStyle = '#fff';
    ctx.fill();
    ctx.lineWidth = 1.5;
    ctx.strokeStyle = INK;
    ctx.stroke();
  };
}
