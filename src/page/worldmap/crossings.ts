/** Bridges over the rivers and the rocky islets off the coast. */
import { cellHash } from '../../rules/base/hash';
import type { MapProp } from '../../rules/records/world';
import { hasCastle } from '../../rules/world/node-sizes';
import { loadImage } from '../kit/image-cache';
import type { Land } from './land';

/** Near a castle the bridges are lacquered red. */
const LORDLY_RANGE = 900;
const BRIDGE_LENGTH = 148;
const ISLET_PATH = 'worldmap/islet.png';

/**
 * Holds each path that bridgePath can build: three styles, lying and upright. A new style there
 * needs its two pictures here as well.
 */
export const CROSSING_PATHS = [
  ISLET_PATH,
  ...['wood', 'stone', 'red'].flatMap((style) => [`worldmap/bridge-${style}.png`, `worldmap/bridge-${style}-v.png`]),
];

/**
 * Remembers the path of each bridge, so the search through the nodes runs once for it. A castle
 * that comes later no longer changes the picture.
 */
const pictures = new WeakMap<MapProp, string>();

function bridgePath(bridge: MapProp, land: Land): string {
  const known = pictures.get(bridge);
  if (known) return known;
  const cx = bridge.x + bridge.w / 2;
  const cy = bridge.y + bridge.h / 2;
  const isLordly = land.overworld.nodes.some(
    (node) => hasCastle(node) && Math.hypot(node.pos.x - cx, node.pos.y - cy) <= LORDLY_RANGE,
  );
  // A castle in range wins. Otherwise the hash of the bridge's place decides: a last digit of 0, 1
  // or 2 gives stone, 3 to 9 wood.
  const style = isLordly ? 'red' : cellHash(bridge.x, bridge.y) % 10 < 3 ? 'stone' : 'wood';
  const path = `worldmap/bridge-${style}${bridge.variant ? '-v' : ''}.png`;
  pictures.set(bridge, path);
  return path;
}

/** In world coordinates, like everything below. */
export function drawBridge(ctx: CanvasRenderingContext2D, bridge: MapProp, land: Land): void {
  const cx = bridge.x + bridge.w / 2;
  const cy = bridge.y + bridge.h / 2;
  const isUpright = Boolean(bridge.variant);
  const picture = loadImage(bridgePath(bridge, land));
  if (!picture) {
    drawPlankBridge(ctx, cx, cy, isUpright);
    return;
  }
  // Fits the long side to 148: a lying picture of 296 by 80 gets the scale 0.5 and becomes 148 by
  // 40.
  const scale = BRIDGE_LENGTH / (isUpright ? picture.naturalHeight : picture.naturalWidth);
  const w = picture.naturalWidth * scale;
  const h = picture.naturalHeight * scale;
  ctx.fillStyle = 'rgba(8,14,26,0.28)';
  // The picture covers most of this shadow. What sticks out is 6 wide to the right of an upright
  // bridge and 3 high below a lying one.
  if (isUpright) ctx.fillRect(cx + w / 2 - 2, cy - h / 2 + 12, 8, h - 20);
  else ctx.fillRect(cx - w / 2 + 12, cy + h / 2 - 6, w - 20, 9);
  ctx.drawImage(picture, cx - w / 2, cy - h / 2, w, h);
}

function drawPlankBridge(ctx: CanvasRenderingContext2D, cx: number, cy: number, isUpright: boolean): void {
  ctx.save();
  ctx.translate(cx, cy);
  // The planks are laid out lying, and an upright bridge is the same drawing turned a quarter.
  if (isUpright) ctx.rotate(Math.PI / 2);
  ctx.fillStyle = '#6d5233';
  ctx.fillRect(-58, -16, 116, 32);
  ctx.fillStyle = 'rgba(0,0,0,0.18)';
  for (let x = -52; x < 56; x += 9) ctx.fillRect(x, -13, 1, 26);
  ctx.fillStyle = '#4a3722';
  ctx.fillRect(-62, -19, 124, 4);
  ctx.fillRect(-62, 14, 124, 4);
  ctx.restore();
}

export function drawIslet(ctx: CanvasRenderingContext2D, { x, y, w, h }: MapProp): void {
  const cx = x + w / 2;
  const picture = loadImage(ISLET_PATH);
  ctx.fillStyle = 'rgba(159,196,208,0.45)';
  ctx.beginPath();
  ctx.ellipse(cx, y + h - 5, w / 2 + 12, 9, 0, 0, Math.PI * 2);
  ctx.fill();
  if (!picture) {
    ctx.fillStyle = '#5a5450';
    ctx.beginPath();
    ctx.moveTo(x, y + h);
    ctx.lineTo(cx - 4, y - 6);
    ctx.lineTo(x + w, y + h);
    ctx.fill();
    return;
  }
  // At least 44 high: an h of 6 gives 44, an h of 30 gives 64. The foot stays on y + h, so the
  // rock grows upward.
  const height = Math.max(44, h + 34);
  const width = (picture.naturalWidth * height) / picture.naturalHeight;
  ctx.drawImage(picture, Math.round(cx - width / 2), y + h - height, width, height);
}
