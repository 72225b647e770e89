/** The ground of a settlement and the land around it, painted once for each season and then only copied. */
import type { Rect } from '../../rules/records/world';
import { type ChunkCache, makeChunkCache } from '../kit/chunk-cache';
import { getGfxSettings } from '../kit/gfx-settings';
import { PATCH_SIDE } from '../kit/pixel-brush';
import { paintTroddenEarth } from './paint/earth';
import { paintWallFootings } from './paint/forts';
import { paintColourWashes, paintOpenGround, paintTreeLitter } from './paint/ground';
import { paintPavedSquare, paintPavedStreets, paintPavedYards } from './paint/paved';
import { paintFieldsAndPonds } from './paint/pond';
import { paintCastShadows, paintContactShadows } from './paint/shadows';
import { paintShore } from './paint/shore';
import { OUTSKIRTS } from './paint/streets';
import { GROUND_MARGIN, isFortified, paintInto, type TownPicture } from './paint/town-picture';
import { paintYards } from './paint/yards';

/** Wide cells: the slanted view copies them in thin rows. */
const CELL_WIDTH = 512;
const CELL_HEIGHT = 128;
const MEMORY = 96e6;

type Painter = (town: TownPicture) => void;

const PAVED: readonly Painter[] = [paintPavedStreets, paintPavedSquare, paintPavedYards];

/** One painter at a time, so that the work can be spread over frames. */
const layersOf = (town: TownPicture): readonly Painter[] => [
  paintOpenGround,
  paintColourWashes,
  paintTroddenEarth,
  ...(isFortified(town) ? PAVED : []),
  paintYards,
  paintTreeLitter,
  paintShore,
  paintFieldsAndPonds,
  paintWallFootings,
  paintCastShadows,
  paintContactShadows,
];

export type GroundLayer = ChunkCache<null>;

export function makeGroundLayer(town: TownPicture, scale: number): GroundLayer {
  const layers = layersOf(town);
  const finished = document.createElement('canvas').getContext('2d')!;
  const columns = Math.ceil((town.width + 2 * OUTSKIRTS) / CELL_WIDTH);
  const rows = Math.ceil((town.height + 2 * OUTSKIRTS) / CELL_HEIGHT);

  function* paint(ctx: CanvasRenderingContext2D, x: number, y: number): Generator<void, null> {
    const sight: Rect = {
      x: x - GROUND_MARGIN,
      y: y - GROUND_MARGIN,
      w: CELL_WIDTH + 2 * GROUND_MARGIN,
      h: CELL_HEIGHT + 2 * GROUND_MARGIN,
    };
    for (const layer of layers) {
      // The trodden earth is coloured pixel by pixel and takes a step for each of its patches.
      const width = layer === paintTroddenEarth ? PATCH_SIDE : CELL_WIDTH;
      sight.w = width + 2 * GROUND_MARGIN;
      for (let aside = 0; aside < CELL_WIDTH; aside += width) {
        sight.x = x + aside - GROUND_MARGIN;
        paintInto(town, ctx, sight, () => layer(town));
        // Browsers put painting off until a picture is used; here it counts as part of this step.
        finished.drawImage(ctx.canvas, 0, 0, 1, 1);
        yield;
      }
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
    shows: () => [
      town.village,
      town.season,
      town.stature,
      getGfxSettings().shadowStrength,
      ...Object.values(town.switches),
    ],
    paint(column, row, open) {
      const x = column * CELL_WIDTH - OUTSKIRTS;
      const y = row * CELL_HEIGHT - OUTSKIRTS;
      return paint(open(x, y, CELL_WIDTH, CELL_HEIGHT), x, y);
    },
  });
}
