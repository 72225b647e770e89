import { type Head, outline } from './head';
import { MIDDLE, SIZE } from './plate';

/** A soft place of the face that is lighter or darker than the skin about it; `x` counts from the middle column. */
export interface Patch {
  x: number;
  y: number;
  /** Spread across and down, in pixels. */
  across: number;
  down: number;
  by: number;
  /** Turns the patch clockwise on the right half, and mirrored on the left, in radians. */
  turn?: number;
  /** Drawn once instead of on both halves. */
  single?: boolean;
}

/** The brightness of plain skin, on the scale of the skin colours. */
const PLAIN = 201;

const smooth = (from: number, to: number, value: number) => {
  const t = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return t * t * (3 - 2 * t);
};

/** A head as a woodblock cutter sees it: one even light from the upper left, one shade that follows the far cheek. */
export function lightOn(head: Head, patches: readonly Patch[]): Float32Array {
  const luma = new Float32Array(SIZE * SIZE);
  const half = outline(head);
  for (let y = 0, at = 0; y < SIZE; y++) {
    const wide = half(y + 0.5);
    const under = 24 * smooth(head.foot - 7, head.foot + 1, y + 0.5);
    for (let x = 0; x < SIZE; x++, at++) {
      const side = wide > 0 ? (x + 0.5 - MIDDLE) / wide : 0;
      luma[at] = PLAIN - 50 * smooth(0.53, 0.94, side) - 16 * smooth(0.84, 1.04, -side) - under * (0.6 + 0.4 * side);
    }
  }
  for (const patch of patches) {
    for (const side of patch.single ? [1] : [1, -1]) lay(luma, patch, side);
  }
  return luma;
}

function lay(luma: Float32Array, { x: off, y: cy, across, down, by, turn = 0 }: Patch, side: number): void {
  const cx = MIDDLE + off * side;
  const reach = 2.6 * Math.max(across, down);
  const [cos, sin] = [Math.cos(turn * side), Math.sin(turn * side)];
  for (let y = Math.max(0, Math.floor(cy - reach)); y < Math.min(SIZE, cy + reach); y++) {
    for (let x = Math.max(0, Math.floor(cx - reach)); x < Math.min(SIZE, cx + reach); x++) {
      const [dx, dy] = [x + 0.5 - cx, y + 0.5 - cy];
      const u = (dx * cos + dy * sin) / across;
      const v = (dy * cos - dx * sin) / down;
      luma[y * SIZE + x]! += by * Math.exp(-(u * u + v * v) / 2);
    }
  }
}
