/** The ground of the map: grass, fields, water, shores, roads and bare earth, painted chunk by chunk. */
import type { Season, SeasonLook } from '../../data/world/world-palette';
import { SEASON_LOOKS } from '../../data/world/world-palette';
import type { MapProp, Rect, WorldNode } from '../../rules/records/world';
import { nodeEntryBox } from '../../rules/world/node-sizes';
import { overlapsAny, rectsIn } from '../../rules/world/rect-index';
import { shoreField } from '../../rules/world/shoreline';
import { type ChunkCache, makeChunkCache } from '../kit/chunk-cache';
import { drawGroundDetail } from '../kit/ground-detail';
import { loadImage } from '../kit/image-cache';
import { PATCH_SIDE, paintPatch, type Texture, textureOf } from '../kit/pixel-brush';
import { tintedImage } from '../kit/surface-tint';
import type { Land } from './land';
import { drawMeadow, drawPaddy, drawPond, drawReedBed } from './lowland';
import { drawRoadMarks } from './road-marks';
import { GROUND_TILE_SIZE, mapSwitches } from './settings';
import { castShadows } from './shadows';
import { paintWater, type SurfLines, surfLines, waterInks } from './shore';
import { drawForestFloor, drawSwells, drawTallGrass, drawWildFlowers } from './undergrowth';
import { type Clearing, paintWornEarth } from './worn-earth';

/** Wide chunks: the slanted view copies them in thin rows. */
export const CHUNK_WIDTH = 512;
export const CHUNK_HEIGHT = 128;
/**
 * At four bytes a pixel, a chunk at scale 1 takes 512 × 128 × 4 = 262,144 bytes, so about 320 fit;
 * at scale 2 only about 80 do.
 */
const GROUND_MEMORY = 84e6;
/** Between a road and the first field beside it. */
const DYKE = 4;
/** Props paint a little outside their rectangles. */
const OVERHANG = 24;

/** Beside its picture a chunk keeps the lines of surf that are drawn afresh in every frame. */
interface GroundNote {
  /**
   * Null where `shoreField` found nothing to draw for the chunk.
   */
  surf: SurfLines | null;
}

export type GroundLayer = ChunkCache<GroundNote>;

/** What changes the ground under the player: the year, and how deep the shadows are at this hour. */
export interface GroundMood {
  /**
   * Both fields are read again whenever chunks are checked or painted, so change them in this same
   * object; a new object would go unnoticed by the layer.
   */
  season: Season;
  shadows: number;
}

export function makeGroundLayer(land: Land, mood: GroundMood, forestDensity: number, scale: number): GroundLayer {
  // Worked out once for the whole layer, unlike the props, which are looked up for each chunk.
  const clearings = [...land.overworld.nodes.map(clearingOf), ...land.props.items.flatMap(bridgeheads)];
  // Scratch list handed to each `rectsIn` call. `propsOf` filters it into a new array, so a result
  // outlives the next lookup.
  const near: MapProp[] = [];
  // Shared by all chunks. While a texture is still undefined, the next chunk to be painted asks
  // for it again.
  let sand: Texture | undefined;
  let dirt: Texture | undefined;

  // Paddies keep the dyke's distance from paths, but may come right up to an entrance or the
  // estate's clearing.
  const isTaken = ({ x, y, w, h }: Rect): boolean =>
    overlapsAny(land.paths, x, y, w, h, DYKE) || overlapsAny(land.entrances, x, y, w, h);

  // Paints from the bottom up, each layer covering the last, so the order of the calls is the
  // order on the ground. Every `yield` is a place where the work can pause; season and look are
  // taken once at the start, so one chunk never mixes two.
  function* paint(ctx: CanvasRenderingContext2D, x: number, y: number): Generator<void, GroundNote> {
    const now = mood.season;
    const look = SEASON_LOOKS[now];
    const area = { x, y, w: CHUNK_WIDTH, h: CHUNK_HEIGHT };
    const { groundDetail, nodeDressing } = mapSwitches();
    // Looks past the chunk's edges, so a prop next door still paints its overhang here: the chunk
    // at x = 512 searches from 488 to 1048.
    const propsOf = (...kinds: string[]) =>
      rectsIn(land.props, x - OVERHANG, y - OVERHANG, area.w + 2 * OVERHANG, area.h + 2 * OVERHANG, near).filter(
        (prop) => kinds.includes(prop.kind),
      );
    sand ??= textureOf(loadImage('tiles/sand.png'));
    dirt ??= textureOf(loadImage('tiles/dirt-v2.png'));

    paintGrass(ctx, x, y, now, look);
    yield;
    if (groundDetail) drawSwells(ctx, area, now);
    drawGroundDetail(ctx, x, y, area.w, area.h, now);
    yield;
    for (const prop of propsOf('meadow')) drawMeadow(ctx, prop, look);
    if (groundDetail) {
      yield;
      for (const prop of propsOf('forest')) drawForestFloor(ctx, prop, area, land, look);
      yield;
      drawTallGrass(ctx, area, land.waters, look);
      drawWildFlowers(ctx, area, land.waters, look);
    }
    for (const prop of propsOf('paddy')) drawPaddy(ctx, prop, look, isTaken);
    const field = shoreField(land.waters, area, land);
    // Steps only sideways, so one patch has to cover the full height of a chunk.
    for (let left = x; left < x + CHUNK_WIDTH; left += PATCH_SIDE) {
      if (field) {
        yield;
        paintPatch(ctx, left, y, (patch) => paintWater(patch, field, waterInks(look), sand));
      }
      yield;
      // Comes after the water, so worn earth lies over it. Without node dressing the roads are
      // still worn, only the clearings are left out.
      paintPatch(ctx, left, y, (patch) => paintWornEarth(patch, land.roads, nodeDressing ? clearings : [], look, dirt));
    }
    if (groundDetail) drawRoadMarks(ctx, area, land.paths, now, look);
    for (const prop of propsOf('pond')) drawPond(ctx, prop, look);
    for (const prop of propsOf('reeds')) drawReedBed(ctx, prop, look);
    if (groundDetail) yield* castShadows(ctx, land, forestDensity, area, mood.shadows);
    return { surf: field ? surfLines(field, x, y, area.w, area.h) : null };
  }

  return makeChunkCache<GroundNote>({
    cellWidth: CHUNK_WIDTH,
    cellHeight: CHUNK_HEIGHT,
    columns: Math.ceil(land.width / CHUNK_WIDTH),
    rows: Math.ceil(land.height / CHUNK_HEIGHT),
    scale,
    memoryBytes: GROUND_MEMORY,
    // Whatever alters the painted picture is listed here; a new input to `paint` belongs in this
    // list too.
    shows: () => [land, mood.season, mood.shadows, forestDensity, ...Object.values(mapSwitches())],
    paint(column, row, open) {
      const x = column * CHUNK_WIDTH;
      const y = row * CHUNK_HEIGHT;
      return paint(open(x, y, CHUNK_WIDTH, CHUNK_HEIGHT), x, y);
    },
  });
}

/** What the year does to the green of the grass, and how much. */
const GRASS_TINTS: Readonly<Record<Season, readonly [colour: string, strength: number]>> = {
  Spring: ['#5f7a3c', 0.24],
  Summer: ['#586141', 0.2],
  Autumn: ['#8a7434', 0.42],
  Winter: ['#8f9a94', 0.5],
};

function paintGrass(ctx: CanvasRenderingContext2D, x: number, y: number, season: Season, look: SeasonLook): void {
  const snow = season === 'Winter' ? loadImage('tiles/snow-0.png') : undefined;
  const [colour, strength] = GRASS_TINTS[season];
  // Until the snow picture is there, winter falls back to tinted grass, and without that to a flat
  // colour.
  const tile = snow ?? tintedImage(loadImage('tiles/grass-0.png'), colour, strength);
  if (!tile) {
    ctx.fillStyle = look.plains[0]!;
    ctx.fillRect(x, y, CHUNK_WIDTH, CHUNK_HEIGHT);
    return;
  }
  // Tiles start at the chunk's own corner, so they meet across chunks only if their size divides
  // both 512 and 128.
  for (let ty = y; ty < y + CHUNK_HEIGHT; ty += GROUND_TILE_SIZE) {
    for (let tx = x; tx < x + CHUNK_WIDTH; tx += GROUND_TILE_SIZE) {
      ctx.drawImage(tile, tx, ty, GROUND_TILE_SIZE, GROUND_TILE_SIZE);
    }
  }
}

function clearingOf(node: WorldNode): Clearing {
  const box = nodeEntryBox(node);
  // Both radii come from the width: a box 100 wide gives 66 by 30.
  return { x: node.pos.x, y: node.pos.y + 22, rx: box.w * 0.66, ry: box.w * 0.3 };
}

/** Trodden earth at both ends of a bridge, also of one to which no road leads any more. */
function bridgeheads({ kind, x, y, w, h, variant }: MapProp): Clearing[] {
  if (kind !== 'bridge') return [];
  const end = { x: x + w / 2, y: y + h / 2 };
  // `end` is the middle of the bridge. From (500, 300) a variant gets patches at y 200 and 400,
  // any other at x 392 and 608.
  return [-1, 1].map((side) =>
    variant
      ? { x: end.x, y: end.y + side * 100, rx: 19, ry: 42 }
      : { x: end.x + side * 108, y: end.y + 4, rx: 52, ry: 17 },
  );
}
