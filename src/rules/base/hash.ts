/** Hashes and soft noise of map coordinates: the same place always looks and behaves the same. */

/** A whole number in 0..2^32-1 for a cell of the map. */
export function cellHash(x: number, y: number): number {
  let n = Math.imul(x, 73856093) ^ Math.imul(y, 19349663);
  n = Math.imul(n ^ (n >>> 13), 2654435761);
  return (n ^ (n >>> 16)) >>> 0;
}

/** A second hash, unrelated to `cellHash`, for the small things that lie on the ground. */
export function detailCellHash(x: number, y: number): number {
  let n = Math.imul(x, 374761393) ^ Math.imul(y, 668265263);
  n = Math.imul(n ^ (n >>> 13), 1274126177);
  return (n ^ (n >>> 16)) >>> 0;
}

function lattice(x: number, y: number): number {
  return (cellHash(x, y) & 65535) / 65535;
}

function smooth(f: number): number {
  return f * f * (3 - 2 * f);
}

function ridgeOctave(x: number, period: number): number {
  const i = Math.floor(x / period);
  const from = lattice(i, period);
  return from + (lattice(i + 1, period) - from) * smooth(x / period - i);
}

/** The rise and fall of a skyline along x, in [0, 1]. */
export function ridgeNoise(x: number): number {
  return (ridgeOctave(x, 41) + ridgeOctave(x, 19) * 0.5 + ridgeOctave(x, 8) * 0.25) / 1.75;
}

function shoreOctave(x: number, y: number, size: number): number {
  const ix = Math.floor(x / size);
  const iy = Math.floor(y / size);
  const fx = smooth(x / size - ix);
  const northWest = lattice(ix, iy);
  const southWest = lattice(ix, iy + 1);
  const north = northWest + (lattice(ix + 1, iy) - northWest) * fx;
  const south = southWest + (lattice(ix + 1, iy + 1) - southWest) * fx;
  return north + (south - north) * smooth(y / size - iy);
}

/** How far the waterline swells at a point of the world (pixels), in [-1, 1]. */
export function shoreNoise(x: number, y: number): number {
  return (2 * (shoreOctave(x, y, 150) + shoreOctave(x, y, 66) * 0.5)) / 1.5 - 1;
}
