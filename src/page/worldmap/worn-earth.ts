/** Roads of trodden earth, and the bare ground that settlements stand on. */
import type { SeasonLook } from '../../data/world/world-palette';
import { detailCellHash, shoreNoise } from '../../rules/base/hash';
import type { Point } from '../../rules/records/world';
import { PATCH_SIDE, type Patch, rgbOf, type Texture } from '../kit/pixel-brush';
import type { Road } from './road-lines';

/**
 * World pixels from the middle of a road to its edge, before the edge is made to wander.
 */
const HALF_ROAD = 16;
/** How far the edge of a road wanders, and how far clods lie outside it. */
const EDGE_SWAY = 3.5;
const SCATTER = 6;
/**
 * 16 + 3.5 + 6 = 25.5. It is the margin for every search around roads and clearings, and also the
 * starting value that marks a pixel as untouched in both buffers.
 */
const REACH = HALF_ROAD + EDGE_SWAY + SCATTER;
/** Wheels leave their tracks this far from the middle. */
const RUT = 5;

export interface Clearing {
  x: number;
  y: number;
  rx: number;
  ry: number;
}

/** Pixels inside the worn ground, negative outside, for each pixel of a patch. */
const depth = new Float32Array(PATCH_SIDE * PATCH_SIDE);
/** Distance from the middle of the nearest road. */
const fromMiddle = new Float32Array(PATCH_SIDE * PATCH_SIDE);

/** Colours one patch; false when no road and no settlement touches it. */
export function paintWornEarth(
  patch: Patch,
  roads: readonly Road[],
  clearings: readonly Clearing[],
  look: SeasonLook,
  dirt: Texture | undefined,
): boolean {
  // Both buffers are shared by all calls and still hold the last patch. They must be refilled
  // first, and one patch has to be finished before the next begins.
  depth.fill(-REACH);
  fromMiddle.fill(REACH);
  let touched = false;
  for (const road of roads) {
    const isNear =
      road.x - REACH < patch.x + PATCH_SIDE &&
      road.x + road.w + REACH > patch.x &&
      road.y - REACH < patch.y + PATCH_SIDE &&
      road.y + road.h + REACH > patch.y;
    if (!isNear) continue;
    for (let i = 1; i < road.points.length; i++) {
      if (treadSegment(patch, road.points[i - 1]!, road.points[i]!)) touched = true;
    }
  }
  // Clearings raise the depth but leave the distance to the road alone, so wheel tracks run on
  // through a settlement.
  for (const clearing of clearings) if (treadClearing(patch, clearing)) touched = true;
  if (!touched) return false;

  const inks = earthInks(look);
  for (let y = 0; y < PATCH_SIDE; y++) {
    for (let x = 0; x < PATCH_SIDE; x++) {
      const at = y * PATCH_SIDE + x;
      // Pixels still at the starting depth were reached by nothing and keep what the patch held.
      if (depth[at]! > -REACH) colourEarth(patch, x, y, depth[at]!, fromMiddle[at]!, inks, dirt);
    }
  }
  return true;
}

function treadSegment(patch: Patch, from: Point, to: Point): boolean {
  const ax = from.x - patch.x;
  const ay = from.y - patch.y;
  const bx = to.x - patch.x;
  const by = to.y - patch.y;
  const left = Math.max(0, Math.floor(Math.min(ax, bx) - REACH));
  const right = Math.min(PATCH_SIDE - 1, Math.ceil(Math.max(ax, bx) + REACH));
  const top = Math.max(0, Math.floor(Math.min(ay, by) - REACH));
  const bottom = Math.min(PATCH_SIDE - 1, Math.ceil(Math.max(ay, by) + REACH));
  // True means that the boxes meet, not that a pixel was surely changed.
  if (left > right || top > bottom) return false;
  const dx = bx - ax;
  const dy = by - ay;
  // Two equal points have length 0; the 1 avoids a division by zero, and the segment becomes a
  // round spot.
  const lengthSquared = dx * dx + dy * dy || 1;
  for (let y = top; y <= bottom; y++) {
    for (let x = left; x <= right; x++) {
      // The nearest place on the segment, held between its ends, which rounds them off. From 0,0
      // to 10,0 the pixel 14,3 gets along = 1, so its distance is 5 and its depth 16 - 5 = 11.
      const along = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / lengthSquared));
      const px = x - ax - dx * along;
      const py = y - ay - dy * along;
      const distance = Math.sqrt(px * px + py * py);
      const at = y * PATCH_SIDE + x;
      // The nearest segment wins, so crossings and bends join without a seam, whatever the order
      // of the roads.
      if (distance < fromMiddle[at]!) {
        fromMiddle[at] = distance;
        depth[at] = Math.max(depth[at]!, HALF_ROAD - distance);
      }
    }
  }
  return true;
}

function treadClearing(patch: Patch, { x: cx, y: cy, rx, ry }: Clearing): boolean {
  const left = Math.max(0, Math.floor(cx - rx - REACH - patch.x));
  const right = Math.min(PATCH_SIDE - 1, Math.ceil(cx + rx + REACH - patch.x));
  const top = Math.max(0, Math.floor(cy - ry - REACH - patch.y));
  const bottom = Math.min(PATCH_SIDE - 1, Math.ceil(cy + ry + REACH - patch.y));
  if (left > right || top > bottom) return false;
  for (let y = top; y <= bottom; y++) {
    for (let x = left; x <= right; x++) {
      // 1 on the rim of the ellipse, less inside. With ry = 40, out = 0.9 gives a depth of 2, and
      // from 0.8 inwards the cap of 4 holds.
      const out = Math.hypot((patch.x + x - cx) / rx, (patch.y + y - cy) / ry);
      const at = y * PATCH_SIDE + x;
      // Village ground is less bare than a road: its edge is wide and soft.
      depth[at] = Math.max(depth[at]!, Math.min((1 - out) * ry * 0.5, 4));
    }
  }
  return true;
}

interface EarthInks {
  tint: [number, number, number];
  clod: [number, number, number];
  snow: boolean;
}

function earthInks(look: SeasonLook): EarthInks {
  return { tint: rgbOf(look.path.edge), clod: rgbOf(look.path.rut), snow: look.snowAll };
}

function colourEarth(
  patch: Patch,
  x: number,
  y: number,
  inside: number,
  middle: number,
  inks: EarthInks,
  dirt: Texture | undefined,
): void {
  const wx = patch.x + x;
  const wy = patch.y + y;
  const grain = detailCellHash(wx, wy);
  const isEdge = inside < EDGE_SWAY + 2;
  // The noise is reckoned near the edge alone. Deeper pixels keep d at 4.75 or more even after the
  // grain, beyond both dark edge bands, so they would not show it.
  const sway = isEdge ? EDGE_SWAY * shoreNoise(wx * 7, wy * 7) : 0;
  const d = inside + sway + ((grain & 255) / 255 - 0.5) * 1.5;
  const at = (y * PATCH_SIDE + x) * 4;
  const { data } = patch;
  if (d < 0) {
    // Clods and bare patches beside the road, fewer with every step away.
    const lump = detailCellHash(wx >> 1, wy >> 1) & 255;
    // Blocks of 2 by 2 pixels share a lump, which makes clods and not dust. At d = -3 the limit is
    // 70 × 0.5 = 35, so about one block in seven is filled.
    if (d < -SCATTER || lump > 70 * (1 + d / SCATTER)) return;
    data[at] = inks.clod[0];
    data[at + 1] = inks.clod[1];
    data[at + 2] = inks.clod[2];
    data[at + 3] = 120;
    return;
  }
  let r = inks.tint[0];
  let g = inks.tint[1];
  let b = inks.tint[2];
  if (dirt) {
    // The mask wraps world coordinates around the texture, so it runs on across patches. That
    // needs a side that is a power of two.
    const texel = ((wy & (dirt.side - 1)) * dirt.side + (wx & (dirt.side - 1))) * 4;
    r = dirt.data[texel]!;
    g = dirt.data[texel + 1]!;
    b = dirt.data[texel + 2]!;
  }
  let light = 1;
  // The order of the cases counts: the dark rim comes before the tracks, and these before the
  // bright middle. Tracks lie 3.8 to 6.2 pixels from the middle and are broken off in about a
  // quarter of the 8 by 8 blocks.
  if (d < 1.5) light = 0.66;
  else if (d < 3.5) light = 0.84;
  else if (Math.abs(middle - RUT) < 1.2 && (detailCellHash(wx >> 3, wy >> 3) & 7) > 1) light = 0.86;
  else if (middle < 2) light = 1.07;
  if (inks.snow) {
    // Trodden snow: white between the tracks, brown where wheels broke through.
    const cover = light < 0.9 ? 0.25 : 0.62;
    // Each channel moves towards the snow colour by the cover: a red of 100 becomes 100 + 128 ×
    // 0.62, about 179, between the tracks, and 132 in them.
    r += (228 - r) * cover;
    g += (234 - g) * cover;
    b += (240 - b) * cover;
  }
  data[at] = r * light;
  data[at + 1] = g * light;
  data[at + 2] = b * light;
  data[at + 3] = 255;
}
