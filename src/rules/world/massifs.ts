/** Mountain ranges as they stand on the map: which peaks rise where, and what of them bars the way. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import { rectsOverlap } from '../base/geometry';
import { cellHash } from '../base/hash';
import type { MapProp, Point } from '../records/world';

/** Ranges closer than this belong together. */
const MASSIF_GAP = 32;
/** Pixels around a mountain in which nobody can walk. */
const CLEARANCE = 8;
const PEAK_STEP_X = 40;
const PEAK_STEP_Y = 34;
const PEAK_PICTURES = 3;

/** What the ranges need to know of a painted peak. */
export interface PeakShape {
  /** Width for each unit of height. */
  aspect: number;
  /** Half the solid width at 0, 25, 50 and 75 % of the height, in widths; absent while the picture is. */
  profile?: readonly [number, number, number, number];
}

export interface Peak {
  picture: number;
  cx: number;
  feetY: number;
  w: number;
  h: number;
  /** 0 at the far edge of its range, 1 at the near edge. */
  t: number;
}

/** The peaks of the whole map by the cell that their foot stands in. */
export interface MountainRanges {
  peaks: Peak[];
  cells: Map<number, Peak[]>;
  shapes: readonly PeakShape[];
}

const CELL = 128;
const TALLEST_PEAK = 180;
const WIDEST_HALF = 130;
const cellKey = (column: number, row: number) => row * 4096 + column;

/** Connected groups of mountain rectangles, each in list order. */
function groupMassifs(mountains: readonly MapProp[]): MapProp[][] {
  const leader = mountains.map((_, i) => i);
  const find = (i: number): number => {
    while (leader[i] !== i) {
      leader[i] = leader[leader[i]!]!;
      i = leader[i]!;
    }
    return i;
  };
  for (let i = 0; i < mountains.length; i++) {
    for (let j = i + 1; j < mountains.length; j++) {
      if (rectsOverlap(mountains[i]!, mountains[j]!, MASSIF_GAP)) {
        const a = find(i);
        const b = find(j);
        leader[Math.max(a, b)] = Math.min(a, b);
      }
    }
  }
  const groups = new Map<number, MapProp[]>();
  mountains.forEach((mountain, i) => {
    const head = find(i);
    const group = groups.get(head);
    if (group) group.push(mountain);
    else groups.set(head, [mountain]);
  });
  return [...groups.values()];
}

/** `isOpen` keeps valleys for roads and settlements: a peak that it refuses does not rise. */
export function raiseRanges(
  mountains: readonly MapProp[],
  shapes: readonly PeakShape[],
  isOpen: (peak: Peak) => boolean = () => true,
): MountainRanges {
  const ranges: MountainRanges = { peaks: [], cells: new Map(), shapes };
  for (const massif of groupMassifs(mountains)) raiseMassif(massif, ranges, isOpen);
  for (const peak of ranges.peaks) {
    const key = cellKey(Math.floor(peak.cx / CELL), Math.floor(peak.feetY / CELL));
    const cell = ranges.cells.get(key);
    if (cell) cell.push(peak);
    else ranges.cells.set(key, [peak]);
  }
  return ranges;
}

function raiseMassif(massif: readonly MapProp[], ranges: MountainRanges, isOpen: (peak: Peak) => boolean): void {
  const left = Math.min(...massif.map((m) => m.x));
  const right = Math.max(...massif.map((m) => m.x + m.w));
  const top = Math.min(...massif.map((m) => m.y));
  const bottom = Math.max(...massif.map((m) => m.y + m.h));
  const inside = (x: number, y: number) => massif.some((m) => x >= m.x && x < m.x + m.w && y >= m.y && y < m.y + m.h);
  for (let gy = Math.floor(top / PEAK_STEP_Y) * PEAK_STEP_Y; gy <= bottom + PEAK_STEP_Y; gy += PEAK_STEP_Y) {
    for (let gx = Math.floor(left / PEAK_STEP_X) * PEAK_STEP_X; gx <= right + PEAK_STEP_X; gx += PEAK_STEP_X) {
      const hash = cellHash(gx, gy);
      const x = gx + ((hash >>> 3) % 40) - 20;
      const y = gy + ((hash >>> 11) % 34) - 17;
      if (!inside(x, y)) continue;
      const t = Math.min(1, Math.max(0, (y - top) / Math.max(1, bottom - top)));
      const h = (86 + 74 * t) * (0.9 + ((hash >>> 17) % 22) / 100);
      const picture = hash % PEAK_PICTURES;
      const peak = { picture, cx: x, feetY: y + 8, w: h * ranges.shapes[picture]!.aspect, h, t };
      if (isOpen(peak)) ranges.peaks.push(peak);
    }
  }
}

function halfWidthAt(profile: NonNullable<PeakShape['profile']>, height: number): number {
  if (height <= 0) return profile[0];
  if (height >= 1) return 0;
  if (height >= 0.75) return profile[3] * (1 - (height - 0.75) / 0.25);
  const below = Math.floor(height * 4);
  return profile[below]! + (profile[below + 1]! - profile[below]!) * (height * 4 - below);
}

function peakBlocks(peak: Peak, shape: PeakShape, x: number, y: number): boolean {
  const aside = Math.abs(x - peak.cx);
  const height = (peak.feetY - y) / peak.h;
  if (!shape.profile) {
    const half = 0.58 * peak.w;
    if (y > peak.feetY + 6 || y < peak.feetY - 0.92 * peak.h - CLEARANCE) return false;
    return aside <= half * (1 - 0.55 * Math.min(1, Math.max(0, height / 0.92))) + CLEARANCE;
  }
  if (y > peak.feetY + 2 || y < peak.feetY - peak.h - CLEARANCE) return false;
  return aside <= halfWidthAt(shape.profile, height) * peak.w + CLEARANCE;
}

/** True when the point is inside a mountain. A road is never blocked. */
export function mountainBlocks(
  ranges: MountainRanges,
  isOnPath: (point: Point) => boolean,
  x: number,
  y: number,
): boolean {
  const firstColumn = Math.floor((x - WIDEST_HALF - CLEARANCE) / CELL);
  const lastColumn = Math.floor((x + WIDEST_HALF + CLEARANCE) / CELL);
  const lastRow = Math.floor((y + TALLEST_PEAK + CLEARANCE) / CELL);
  for (let row = Math.floor((y - 6) / CELL); row <= lastRow; row++) {
    for (let column = firstColumn; column <= lastColumn; column++) {
      const cell = ranges.cells.get(cellKey(column, row));
      if (!cell) continue;
      for (const peak of cell) {
        if (peakBlocks(peak, ranges.shapes[peak.picture]!, x, y)) return !isOnPath({ x, y });
      }
    }
  }
  return false;
}

/**
 * What can bar the way besides peaks. The rectangles of a range only say where peaks may rise: where none does, the
 * land is open, and a road may run along their edge.
 */
export const obstaclesBesidePeaks = (props: readonly MapProp[]): MapProp[] =>
  props.filter(({ kind }) => (PROP_BLOCKS.has(kind) && kind !== 'mountain') || kind === 'bridge');

/** Empties `out` and fills it with the peaks whose feet stand in the rectangle. */
export function peaksIn(ranges: MountainRanges, x: number, y: number, w: number, h: number, out: Peak[]): Peak[] {
  out.length = 0;
  for (let row = Math.floor(y / CELL); row <= Math.floor((y + h) / CELL); row++) {
    for (let column = Math.floor(x / CELL); column <= Math.floor((x + w) / CELL); column++) {
      const cell = ranges.cells.get(cellKey(column, row));
      if (!cell) continue;
      for (const peak of cell) {
        if (peak.cx >= x && peak.cx < x + w && peak.feetY >= y && peak.feetY < y + h) out.push(peak);
      }
    }
  }
  return out;
}
