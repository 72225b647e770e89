/** The ground of a settlement and the land around it, painted once for each season and then only copied. */
import type { Rect } from '../../rules/records/world';
import { type ChunkCache, makeChunkCache } from '../worldmap/chunk-cache';
import { paintForecourts, paintPlaza } from './paint/forecourts';
import { paintWallFootings } from './paint/forts';
import { paintColourWashes, paintOpenGround, paintTreeLitter } from './paint/ground';
import { paintFieldsAndPonds } from './paint/pond';
import { paintRoadDetails, paintRoads } from './paint/roads';
import { paintCastShadows, paintContactShadows } from './paint/shadows';
import { paintShore } from './paint/shore';
import { OUTSKIRTS } from './paint/streets';
import { paintInto, type TownPicture } from './paint/target';

/** Wide cells: the slanted view copies them in thin rows. */
const CELL_WIDTH = 512;
const CELL_HEIGHT = 128;
/** Whatever stands this near to a cell may still paint into it. */
const MARGIN = 64;
const MEMORY = 96e6;

/** One painter at a time, so that the work can be spread over frames. */
const LAYERS: readonly ((town: TownPicture) => void)[] = [
  paintOpenGround,
  paintColourWashes,
  paintRoads,
  paintTreeLitter,
  paintRoadDetails,
  paintPlaza,
  paintForecourts,
  paintShore,
  paintFieldsAndPonds,
  paintWallFootings,
  paintCastShadows,
  paintContactShadows,
];

export type GroundLayer = ChunkCache<null>;

export function makeGroundLayer(town: TownPicture, scale: number): GroundLayer {
  const columns = Math.ceil((town.width + 2 * OUTSKIRTS) / CELL_WIDTH);
  const rows = Math.ceil((town.height + 2 * OUTSKIRTS) / CELL_HEIGHT);

  function* paint(ctx: CanvasRenderingContext2D, x: number, y: number): Generator<void, null> {
    const sight: Rect = { x: x - MARGIN, y: y - MARGIN, w: CELL_WIDTH + 2 * MARGIN, h: CELL_HEIGHT + 2 * MARGIN };
    for (const layer of LAYERS) {
      paintInto(town, ctx, sight, () => layer(town));
      yield;
    }
    return null;
  }

  return makeChunkCache<null>({
    cellWidth: CELL_WIDTH,
    cellHeight: CELL_HEIGHT,
    columns,
    rows,
    left: -OUTSKIRTS,
    top: -OUTSKIRTS,
    scale,
    memoryBytes: MEMORY,
    paint(column, row, open) {
      const x = column * CELL_WIDTH - OUTSKIRTS;
      const y = row * CELL_HEIGHT - OUTSKIRTS;
      return paint(open(x, y, CELL_WIDTH, CELL_HEIGHT), x, y);
    },
  });
}
