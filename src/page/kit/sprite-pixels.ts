/** The pixel work behind the character sheets: shrinking without blur. */

/** Fainter pixels are neither outline nor feet. */
export const LEAST_VISIBLE_ALPHA = 8;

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
