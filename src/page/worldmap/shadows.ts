/** The soft shadows of trees, mountains and settlements on the ground. */
import type { MapProp, Rect } from '../../rules/records/world';
import { type Peak, peaksIn } from '../../rules/world/massifs';
import { NODE_BASE, nodePictureWidth } from '../../rules/world/node-sizes';
import { rectsIn } from '../../rules/world/rect-index';
import { CAST_SHADE, softSpot, stretchSoftly } from '../kit/soft-spot';
import type { Land } from './land';
import { treesIn } from './standing-land';

/** How far a shadow reaches from the foot that casts it. */
const REACH = 110;
const TREES_AT_A_TIME = 60;

/** Strengths against that of the deepest shadow. */
const CANOPY = 0.8;
const TRUNK = 0.66;
const PEAK_FOOT = 0.8;
const SETTLEMENT = 0.5;

const peaks: Peak[] = [];
const rocks: MapProp[] = [];

/** Paints the shadows that fall into an area; `strength` is the opacity of the deepest. */
export function* castShadows(
  ctx: CanvasRenderingContext2D,
  land: Land,
  forestDensity: number,
  area: Rect,
  strength: number,
): Generator<void, void> {
  if (strength <= 0) return;
  const sources = [area.x - REACH, area.y - REACH, area.w + 2 * REACH, area.h + 2 * REACH] as const;
  const pool = (x: number, y: number, rx: number, ry: number, share: number) => {
    if (x + rx < area.x || x - rx > area.x + area.w || y + ry < area.y || y - ry > area.y + area.h) return;
    ctx.globalAlpha = Math.min(1, share * strength);
    ctx.drawImage(softSpot(CAST_SHADE), x - rx, y - ry, 2 * rx, 2 * ry);
  };
  const begin = () => {
    ctx.save();
    stretchSoftly(ctx);
  };

  begin();
  let count = 0;
  for (const { cx, fy, h } of treesIn(land, forestDensity, ...sources)) {
    const spread = 0.45 * h;
    pool(cx + 0.4 * spread, fy + 0.16 * spread, spread, 0.42 * spread, CANOPY);
    pool(cx, fy, 10, 4, TRUNK);
    if (++count % TREES_AT_A_TIME === 0) {
      ctx.restore();
      yield;
      begin();
    }
  }
  for (const { cx, feetY, w } of peaksIn(land.ranges, ...sources, peaks)) {
    pool(cx + 12, feetY + 5, 0.52 * w, 15, PEAK_FOOT);
  }
  for (const { kind, x, y, w, h } of rectsIn(land.props, ...sources, rocks)) {
    if (kind === 'rock') pool(x + w / 2 + 10, y + h, w, h / 3, CANOPY);
  }
  for (const node of land.overworld.nodes) {
    const w = nodePictureWidth(node);
    pool(node.pos.x + 0.08 * w, node.pos.y + NODE_BASE - 12, 0.56 * w, 0.2 * w, SETTLEMENT);
  }
  ctx.restore();
}
