/**
 * Layers of the land that are painted once, piece by piece, and then only copied. Painting a piece is spread
 * over as many frames as it takes; pieces far behind the player are given up when the memory is full.
 */
import { rectsOverlap } from '../../rules/base/geometry';
import type { Rect } from '../../rules/records/world';
import { cleanCanvas } from './clean-canvas';
import { FULL_DENSITY } from './scene-density';

export interface Chunk<Note = unknown> {
  /** Null where there is nothing to draw. */
  canvas: HTMLCanvasElement | null;
  /** The world rectangle that the canvas covers. */
  x: number;
  y: number;
  w: number;
  h: number;
  /** Canvas pixels for each world pixel. */
  scale: number;
  /** What the painter noted for whoever draws on top. */
  note: Note;
}

/** Gives the painter a clean canvas for a rectangle of the world, in world coordinates. */
type OpenCanvas = (x: number, y: number, w: number, h: number) => CanvasRenderingContext2D;

/** Paints one cell; wherever it yields it can be interrupted. Without a canvas the cell is empty. */
type ChunkPainter<Note> = (column: number, row: number, open: OpenCanvas) => Generator<void, Note>;

interface ChunkLayer<Note> {
  cellWidth: number;
  cellHeight: number;
  columns: number;
  rows: number;
  /** Where the first cell begins; without it at the corner of the map. */
  left?: number;
  top?: number;
  /** Canvas pixels for each world pixel; after a change everything has to be painted anew. */
  scale: number;
  /** Where the layer starts to forget; what is in sight is always kept. */
  memoryBytes: number;
  paint: ChunkPainter<Note>;
  /** Everything that the pictures depend on. With it they outlast the scene, and are there when the player returns. */
  shows?(): readonly unknown[];
}

export interface ChunkCache<Note> {
  /** Says what is in sight; pieces a little beyond it are painted ahead. */
  lookAt(x: number, y: number, w: number, h: number): void;
  at(column: number, row: number): Chunk<Note> | undefined;
  /** Paints until the deadline (ms); false when nothing near is missing. */
  work(deadline: number): boolean;
  /** How many pieces in sight or near it are still missing. */
  missing(): number;
  /** True when the player can see a place that has not been painted at all. */
  isMissingInSight(): boolean;
  /** Everything, or what touches the place, is to be painted anew; until then the old pieces go on being shown. */
  repaint(place?: Rect): void;
  release(): void;
  readonly layer: ChunkLayer<Note>;
}

interface Entry<Note> extends Chunk<Note> {
  generation: number;
}

interface Job<Note> {
  column: number;
  row: number;
  entry: Entry<Note>;
  steps: Generator<void, Note>;
}

/** World pixels beyond the view that are painted ahead: about a second's walk. */
const AHEAD = 160;
/** The generation of a piece that shows what is no more. */
const OUTDATED = -1;
const BYTES_PER_PIXEL = 4;
const sizeOf = (canvas: HTMLCanvasElement) => canvas.width * canvas.height * BYTES_PER_PIXEL;
/** Kept for the next pieces of the same size: a new canvas costs more than the painting on it. */
const SPARE_CANVASES = 12;

/** What is kept of a layer that is left, if there is more of it than what lies around the player. */
const LEFT_BEHIND_BYTES = 32e6;
/** A settlement on either side of the map, and the two layers of the map itself. */
const MOST_LEFT_BEHIND = 4;

interface LeftBehind {
  shows: readonly unknown[];
  scale: number;
  entries: ReadonlyMap<number, Entry<unknown>>;
}

/** Layers of the scenes that the player was in last. */
const leftBehind: LeftBehind[] = [];

function takeUp<Note>({ scale, shows }: ChunkLayer<Note>): ReadonlyMap<number, Entry<Note>> | undefined {
  const now = shows?.();
  const found = leftBehind.findIndex(
    (old) => old.scale === scale && now?.length === old.shows.length && now.every((it, i) => it === old.shows[i]),
  );
  return found < 0 ? undefined : (leftBehind.splice(found, 1)[0]!.entries as ReadonlyMap<number, Entry<Note>>);
}

function leaveBehind(layer: LeftBehind): void {
  leftBehind.push(layer);
  if (leftBehind.length <= MOST_LEFT_BEHIND) return;
  for (const { canvas } of leftBehind.shift()!.entries.values()) if (canvas) canvas.width = 0;
}

export function makeChunkCache<Note>(layer: ChunkLayer<Note>): ChunkCache<Note> {
  const { cellWidth, cellHeight, columns, rows, left = 0, top = 0 } = layer;
  const entries = new Map(takeUp(layer));
  const spare: HTMLCanvasElement[] = [];
  let generation = 0;
  let bytes = 0;
  for (const { canvas } of entries.values()) if (canvas) bytes += sizeOf(canvas);
  let job: Job<Note> | null = null;
  const seen = { left: 0, top: 0, right: -1, bottom: -1 };
  const near = { left: 0, top: 0, right: -1, bottom: -1 };

  const keyOf = (column: number, row: number) => row * 4096 + column;
  const isFresh = (column: number, row: number) => entries.get(keyOf(column, row))?.generation === generation;
  const isNear = (column: number, row: number) =>
    column >= near.left && column <= near.right && row >= near.top && row <= near.bottom;

  const letGo = (canvas: HTMLCanvasElement | null) => {
    if (!canvas) return;
    bytes -= sizeOf(canvas);
    spare.push(canvas);
    if (spare.length > SPARE_CANVASES) spare.shift()!.width = 0;
  };

  const forgetFarPieces = (most: number) => {
    for (const [key, entry] of entries) {
      if (bytes <= most) return;
      if (isNear(key % 4096, Math.floor(key / 4096))) continue;
      entries.delete(key);
      letGo(entry.canvas);
    }
  };

  const begin = (column: number, row: number): Job<Note> => {
    const { scale } = layer;
    const entry = { canvas: null, x: 0, y: 0, w: 0, h: 0, scale, generation } as unknown as Entry<Note>;
    const open: OpenCanvas = (x, y, w, h) => {
      const width = Math.max(1, Math.round(w * scale));
      const height = Math.max(1, Math.round(h * scale));
      const fitting = spare.findIndex((old) => old.width === width && old.height === height);
      const canvas = fitting < 0 ? document.createElement('canvas') : spare.splice(fitting, 1)[0]!;
      if (fitting < 0) {
        canvas.width = width;
        canvas.height = height;
      }
      const ctx = canvas.getContext('2d')!;
      if (fitting >= 0) cleanCanvas(ctx);
      entry.canvas = canvas;
      entry.x = x;
      entry.y = y;
      entry.w = w;
      entry.h = h;
      // At full density every pixel of a picture has its place; below it they are blended.
      ctx.imageSmoothingEnabled = scale < FULL_DENSITY;
      ctx.imageSmoothingQuality = 'high';
      ctx.setTransform(scale, 0, 0, scale, -x * scale, -y * scale);
      return ctx;
    };
    return { column, row, entry, steps: layer.paint(column, row, open) };
  };

  const finish = ({ column, row, entry }: Job<Note>, note: Note) => {
    entry.note = note;
    const key = keyOf(column, row);
    const old = entries.get(key);
    entries.delete(key);
    if (entry.canvas) bytes += sizeOf(entry.canvas);
    entries.set(key, entry);
    if (old) letGo(old.canvas);
    forgetFarPieces(layer.memoryBytes);
  };

  const firstMissing = (area: typeof seen): { column: number; row: number } | null => {
    for (let row = area.top; row <= area.bottom; row++) {
      for (let column = area.left; column <= area.right; column++) if (!isFresh(column, row)) return { column, row };
    }
    return null;
  };

  const reach = (area: typeof seen, x: number, y: number, w: number, h: number) => {
    area.left = Math.max(0, Math.floor((x - left) / cellWidth));
    area.right = Math.min(columns - 1, Math.floor((x + w - left) / cellWidth));
    area.top = Math.max(0, Math.floor((y - top) / cellHeight));
    area.bottom = Math.min(rows - 1, Math.floor((y + h - top) / cellHeight));
  };

  return {
    layer,
    lookAt(x, y, w, h) {
      reach(seen, x, y, w, h);
      reach(near, x - AHEAD, y - AHEAD, w + 2 * AHEAD, h + 2 * AHEAD);
    },
    at: (column, row) => entries.get(keyOf(column, row)),
    work(deadline) {
      do {
        if (job && !isNear(job.column, job.row)) job = null;
        if (!job) {
          const next = firstMissing(seen) ?? firstMissing(near);
          if (!next) return false;
          job = begin(next.column, next.row);
        }
        const step = job.steps.next();
        if (step.done) {
          finish(job, step.value);
          job = null;
        }
      } while (performance.now() < deadline);
      return true;
    },
    missing() {
      let count = 0;
      for (let row = near.top; row <= near.bottom; row++) {
        for (let column = near.left; column <= near.right; column++) if (!isFresh(column, row)) count++;
      }
      return count;
    },
    isMissingInSight() {
      for (let row = seen.top; row <= seen.bottom; row++) {
        for (let column = seen.left; column <= seen.right; column++) if (!entries.has(keyOf(column, row))) return true;
      }
      return false;
    },
    repaint(place) {
      job = null;
      if (!place) {
        generation++;
        return;
      }
      for (const entry of entries.values()) if (rectsOverlap(entry, place)) entry.generation = OUTDATED;
    },
    release() {
      job = null;
      if (layer.shows) {
        forgetFarPieces(LEFT_BEHIND_BYTES);
        for (const [key, entry] of entries) {
          if (entry.generation === generation) entry.generation = 0;
          else {
            entries.delete(key);
            letGo(entry.canvas);
          }
        }
        leaveBehind({ shows: layer.shows(), scale: layer.scale, entries: new Map(entries) });
      } else for (const { canvas } of entries.values()) if (canvas) canvas.width = 0;
      for (const canvas of spare) canvas.width = 0;
      entries.clear();
      spare.length = 0;
      bytes = 0;
    },
  };
}
