/** The streets of a settlement: the crossing, the side lanes, and the shore that cuts them short. */
import { rectsOverlap, tileRect } from '../base/geometry';
import { clampBetween } from '../base/rng';
import type { Rect } from '../records/world';
import { eachRun, midpointProfile } from './coast';
import { addProp, doorApron, type Ground } from './ground';

/** Tiles between two lanes, so that a row of buildings fits in. */
const LANE_SPACING = 6;

export interface Shore {
  edge: 'south' | 'east';
  /** Tiles of water, one number for each column (south) or row (east). */
  band: number[];
  /** The water with one tile of strand. */
  avoid: Rect[];
}

interface Lanes {
  lanes: Rect[];
  /** Tile rows of the lanes that run from west to east. */
  rows: number[];
}

export function layMainStreets(ground: Ground): void {
  const { tilesX, tilesY, midX, midY, rank } = ground;
  ground.roads.push(tileRect(0, midY, tilesX, 2), tileRect(midX, 0, 2, tilesY));
  const plazaWidth = 7 + rank.reserveW;
  const plazaHeight = 6 + rank.reserveH;
  ground.blockers.push(
    tileRect(midX - (Math.ceil(plazaWidth / 2) - 1), midY - (Math.ceil(plazaHeight / 2) - 1), plazaWidth, plazaHeight),
  );
}

export function buildShore(ground: Ground): Shore {
  const { rng, tilesX, tilesY } = ground;
  const edge = rng.pick(['south', 'east'] as const);
  const isSouth = edge === 'south';
  const band = midpointProfile(rng, isSouth ? tilesX : tilesY, 3, 6, 0.6);
  const shore: Shore = { edge, band, avoid: [] };
  eachRun(band, (start, length, depth) => {
    addProp(
      ground,
      'water',
      isSouth ? tileRect(start, tilesY - depth, length, depth) : tileRect(tilesX - depth, start, depth, length),
    );
    shore.avoid.push(
      isSouth
        ? tileRect(start, tilesY - depth - 1, length, depth + 1)
        : tileRect(tilesX - depth - 1, start, depth + 1, length),
    );
  });
  endStreetAtShore(ground, shore);
  return shore;
}

/** The street that runs toward the water stops one tile short of it. */
function endStreetAtShore(ground: Ground, { edge, band }: Shore): void {
  const middle = edge === 'south' ? ground.midX : ground.midY;
  const depth = Math.max(band[middle] ?? 0, band[middle + 1] ?? 0);
  const [mainStreet, crossStreet] = ground.roads as [Rect, Rect];
  if (edge === 'south') {
    crossStreet.h = Math.min(crossStreet.h, tileRect(0, 0, 1, Math.max(1, ground.tilesY - depth - 1)).h);
  } else {
    mainStreet.w = Math.min(mainStreet.w, tileRect(0, 0, Math.max(1, ground.tilesX - depth - 1), 1).w);
  }
}

export function buildLanes(ground: Ground, shore?: Shore): Lanes {
  const { rng, stature, tilesX, tilesY, midX, midY } = ground;
  const isSeat = stature !== 'town';
  const count = 2 + (isSeat ? 2 : 0) + (tilesY >= 44 ? 1 : 0);
  const lanes: Rect[] = [];
  const rows: number[] = [];

  const tryLane = (row: number): boolean => {
    let end = tilesX - 2;
    if (shore?.edge === 'east') {
      end = Math.min(end, tilesX - Math.max(shore.band[row] ?? 0, shore.band[row + 1] ?? 0)) - 2;
    }
    if (rows.some((other) => Math.abs(other - row) < LANE_SPACING) || end - 2 < 6 || end <= midX + 2) return false;
    lanes.push(tileRect(2, row, end - 2, 2));
    rows.push(row);
    return true;
  };

  const layBand = (lo: number, hi: number, wanted: number): void => {
    if (hi < lo) return;
    for (let i = 0; i < wanted; i++) {
      const share = (i + 1) / (wanted + 1);
      const target = clampBetween(Math.round(lo + share * (hi - lo)) + rng.int(-1, 1), lo, hi);
      for (const offset of outwardOffsets(2 * (hi - lo) + 1)) {
        const row = target + offset;
        if (row >= lo && row <= hi && tryLane(row)) break;
      }
    }
  };

  layBand(11, midY - 6, Math.ceil(count / 2));
  let southEnd = tilesY - 5;
  if (shore?.edge === 'south') {
    southEnd = Math.min(southEnd, tilesY - Math.max(...shore.band.slice(2, tilesX - 2)) - 3);
  }
  layBand(midY + 6, southEnd, Math.floor(count / 2));

  const top = Math.min(...rows);
  const bottom = Math.max(...rows);
  if (top < midY && bottom > midY) {
    const single = tilesX >= 56 ? [0.5] : [];
    for (const share of isSeat ? [0.28, 0.72] : single) {
      let column = Math.round(share * tilesX);
      if (Math.abs(column - midX) < 4) column = midX + 5;
      lanes.push(tileRect(Math.min(column, tilesX - 4), top, 2, bottom - top + 2));
    }
  }
  return { lanes, rows };
}

/** 0, +1, -1, +2, -2 and so on, as many as asked for. */
export function* outwardOffsets(count: number): Generator<number> {
  for (let i = 0; i < count; i++) yield i % 2 === 1 ? (i + 1) / 2 : -i / 2 + 0;
}

/** The two streets, the way to the shrine, the lanes that some door opens to, and the cross lanes that join two of them. */
export function roadsInUse(ground: Ground, approach?: Rect): Rect[] {
  const [mainStreet, crossStreet, ...others] = ground.roads as [Rect, Rect, ...Rect[]];
  const doorsteps = [...ground.structures, ...ground.props.filter((prop) => prop.kind === 'house')].map(doorApron);
  if (approach) doorsteps.push(approach);
  const served = others.filter(
    (road) => road === approach || (road.w > road.h && doorsteps.some((doorstep) => rectsOverlap(doorstep, road, 4))),
  );
  const horizontal = [mainStreet, ...served.filter((road) => road.w > road.h)];
  const joining = others.filter(
    (road) =>
      road.h > road.w &&
      road.w === crossStreet.w &&
      horizontal.filter((other) => rectsOverlap(road, other)).length >= 2,
  );
  return [mainStreet, crossStreet, ...served, ...joining];
}
