/*
 * Checks the two cell hashes against an exact BigInt model, and the two noises for their range and
 * smoothness.
 */
import { describe, expect, it } from 'vitest';
import { cellHash, detailCellHash, ridgeNoise, shoreNoise } from './hash';

/** The definition of both hashes once more, in whole numbers without any limit, cut to 32 bits at every step. */
function exactHash(x: number, y: number, factors: [bigint, bigint, bigint]): number {
  // Negative products wrap as two's complement: -1 becomes 4294967295. As the word is unsigned,
  // `>>` on it brings in zeros, just as `>>>` does in the hashes.
  const word = (n: bigint) => BigInt.asUintN(32, n);
  let n = word(BigInt(x) * factors[0]) ^ word(BigInt(y) * factors[1]);
  n = word((n ^ (n >> 13n)) * factors[2]);
  return Number(n ^ (n >> 16n));
}

describe('cell hashes', () => {
  it('wrap to 32 bits for all coordinates, also left of and above the map', () => {
    const cells = [-70000, -3, -1, 0, 1, 7, 479, 15360, 2 ** 30];
    for (const x of cells) {
      for (const y of cells) {
        expect(cellHash(x, y)).toBe(exactHash(x, y, [73856093n, 19349663n, 2654435761n]));
        expect(detailCellHash(x, y)).toBe(exactHash(x, y, [374761393n, 668265263n, 1274126177n]));
      }
    }
    expect(cellHash(0, 0)).toBe(0);
  });
});

describe('noise', () => {
  it('stays in range and never jumps from one pixel to the next', () => {
    for (let x = -400; x < 2000; x++) {
      const ridge = ridgeNoise(x);
      const shore = shoreNoise(x, x * 0.7 - 90);
      expect(ridge).toBeGreaterThanOrEqual(0);
      expect(ridge).toBeLessThanOrEqual(1);
      expect(Math.abs(shore)).toBeLessThanOrEqual(1);
      // `smooth` rises by at most 1.5 per lattice cell, so the three octaves together change by
      // about 0.07 a pixel at the steepest; for the shore below it is about 0.03.
      expect(Math.abs(ridgeNoise(x + 1) - ridge)).toBeLessThan(0.15);
      expect(Math.abs(shoreNoise(x + 1, x * 0.7 - 90) - shore)).toBeLessThan(0.06);
    }
  });
});
