/** Numbers that belong to a place: the same spot always looks the same, whoever paints it and when. */

/** Well mixed, for the small things that lie side by side on the ground. */
export function hashCell(x: number, y: number): number {
  let h = (Math.imul(x, 374761393) + Math.imul(y, 668265263)) | 0;
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  return (h ^ (h >>> 16)) >>> 0;
}

/** Chooses the looks of a thing from where it stands. */
export const hashPair = (x: number, y: number): number => (Math.imul(x, 374761393) ^ Math.imul(y, 668265263)) >>> 0;

/** The same number for the same two whole numbers, without much mixing. */
export const spatialHash = (x: number, y: number): number => (Math.imul(x, 73856093) ^ Math.imul(y, 19349663)) >>> 0;

const corner = (x: number, y: number): number => (hashCell(x, y) & 65535) / 65535;
const smooth = (f: number): number => f * f * (3 - 2 * f);

function octave(x: number, y: number, size: number): number {
  const column = Math.floor(x / size);
  const row = Math.floor(y / size);
  const fx = smooth(x / size - column);
  const north = corner(column, row) + (corner(column + 1, row) - corner(column, row)) * fx;
  const south = corner(column, row + 1) + (corner(column + 1, row + 1) - corner(column, row + 1)) * fx;
  return north + (south - north) * smooth(y / size - row);
}

/** Soft hills and hollows in [-1, 1], some 66 to 150 pixels wide. */
export const valueNoise = (x: number, y: number): number => ((octave(x, y, 150) + octave(x, y, 66) / 2) / 1.5) * 2 - 1;
