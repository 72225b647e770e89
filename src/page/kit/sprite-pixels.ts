/** The pixel work behind the character sheets: which frame a step shows, and shrinking without blur. */
import type { WalkTiming } from '../../data/looks/sprite-models';
import { clampBetween } from '../../rules/base/rng';

/** Fainter pixels are neither outline nor feet. */
export const LEAST_VISIBLE_ALPHA = 8;

/** Both results of `walkFrame`, reused for every figure of a frame. */
export interface FramePick {
  frame: number;
  bob: number;
}

export function walkFrame(timing: WalkTiming | undefined, phase: number, frames: number, out: FramePick): FramePick {
  const count = Math.max(1, Math.floor(frames));
  const steps = Number.isFinite(phase) && phase >= 0 ? phase : 0;
  out.bob = 0;
  if (!timing) {
    out.frame = Math.floor(steps) % count;
    return out;
  }
  const places = timing.order?.length ?? count;
  const durationAt = (place: number) => clampBetween(timing.durations?.[place] ?? 1, 0.1, 10);
  let total = 0;
  for (let place = 0; place < places; place++) total += durationAt(place);
  let rest = (steps * clampBetween(timing.rate ?? 1, 0.1, 8)) % total;
  let place = 0;
  while (place < places - 1 && rest >= durationAt(place)) {
    rest -= durationAt(place);
    place++;
  }
  out.frame = clampBetween(timing.order?.[place] ?? place, 0, 7);
  out.bob = clampBetween(Math.round(timing.bob?.[place] ?? 0), -32, 32);
  return out;
}

interface PixelBlock {
  width: number;
  height: number;
  data: Uint8ClampedArray;
}

/**
 * Shrinks a block by letting the commonest colour under each new pixel win, so that edges stay hard.
 * The result is written into `into`, whose size is the size wanted.
 */
export function modeDownscale(block: PixelBlock, into: PixelBlock): void {
  const counts = new Map<number, number>();
  for (let y = 0; y < into.height; y++) {
    const top = Math.floor((y * block.height) / into.height);
    const bottom = Math.max(top + 1, Math.floor(((y + 1) * block.height) / into.height));
    for (let x = 0; x < into.width; x++) {
      const left = Math.floor((x * block.width) / into.width);
      const right = Math.max(left + 1, Math.floor(((x + 1) * block.width) / into.width));
      counts.clear();
      let alphaSum = 0;
      let most = 0;
      let winner = -1;
      for (let sy = top; sy < bottom; sy++) {
        for (let sx = left; sx < right; sx++) {
          const at = (sy * block.width + sx) * 4;
          const alpha = block.data[at + 3]!;
          alphaSum += alpha;
          if (alpha <= LEAST_VISIBLE_ALPHA) continue;
          const colour =
            ((block.data[at]! >> 2) << 12) | ((block.data[at + 1]! >> 2) << 6) | (block.data[at + 2]! >> 2);
          const count = (counts.get(colour) ?? 0) + 1;
          counts.set(colour, count);
          if (count > most) {
            most = count;
            winner = at;
          }
        }
      }
      const alpha = Math.round(alphaSum / ((bottom - top) * (right - left)));
      const to = (y * into.width + x) * 4;
      const seen = winner >= 0 && alpha > LEAST_VISIBLE_ALPHA;
      for (let c = 0; c < 3; c++) into.data[to + c] = seen ? block.data[winner + c]! : 0;
      into.data[to + 3] = seen ? alpha : 0;
    }
  }
}
