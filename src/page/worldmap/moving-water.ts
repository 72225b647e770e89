/** What moves on the water: surf along the beaches, swell and waves on the open sea, foam drifting down the rivers. */
import type { SeasonLook } from '../../data/world/world-palette';
import { OCTANT_STEPS, TILE } from '../../rules/base/geometry';
import { cellHash } from '../../rules/base/hash';
import type { MapProp } from '../../rules/records/world';
import { rectsIn } from '../../rules/world/rect-index';
import { type MapView, scaleAt, screenX, screenY } from '../kit/view';
import { CHUNK_HEIGHT, CHUNK_WIDTH, type GroundLayer } from './ground';
import { type Land, OPEN_WATER, waterTileAt } from './land';
import { isInPond } from './lowland';
import { SURF_LEVELS } from './shore';

/** Seconds for the surf to run up the beach and back. */
const SURF_PERIOD = 4.2;

/** Bright lines that follow the coast; the brightest one travels from the sea to the sand and back. */
export function drawSurf(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  layer: GroundLayer,
  look: SeasonLook,
  time: number,
): void {
  const { ground } = view;
  const front = (0.5 - 0.5 * Math.cos((time / SURF_PERIOD) * 2 * Math.PI)) * (SURF_LEVELS.length - 1);
  ctx.strokeStyle = look.water.foam;
  ctx.lineCap = 'round';
  for (let level = 0; level < SURF_LEVELS.length; level++) {
    let drawn = false;
    ctx.beginPath();
    for (let row = Math.floor(ground.y / CHUNK_HEIGHT); row <= (ground.y + ground.h) / CHUNK_HEIGHT; row++) {
      for (let column = Math.floor(ground.x / CHUNK_WIDTH); column <= (ground.x + ground.w) / CHUNK_WIDTH; column++) {
        const lines = layer.at(column, row)?.note.surf?.[level];
        if (!lines) continue;
        for (let i = 0; i < lines.length; i += 4) {
          ctx.moveTo(screenX(view, lines[i]!, lines[i + 1]!), screenY(view, lines[i + 1]!));
          ctx.lineTo(screenX(view, lines[i + 2]!, lines[i + 3]!), screenY(view, lines[i + 3]!));
          drawn = true;
        }
      }
    }
    if (!drawn) continue;
    const nearness = Math.max(0, 1 - Math.abs(level - front));
    ctx.globalAlpha = 0.28 + 0.45 * nearness;
    ctx.lineWidth = 1 + 1.4 * nearness;
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

/** Three families of lines: pixels between two of them, how many they come nearer a second, how high and long they are. */
const SWELL = [
  { ink: 'deep', alpha: 0.22, apart: 46, speed: 5, height: 3, length: 150 },
  { ink: 'lit', alpha: 0.16, apart: 62, speed: 8, height: 4, length: 190 },
  { ink: 'foam', alpha: 0.12, apart: 150, speed: 12, height: 5, length: 240 },
] as const;
/** Between two points of open water so near to each other there is no land. */
const SWELL_STEP = 2 * TILE;

/** Long wavy lines that drift slowly over the open sea, toward the eye. */
export function drawSwell(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  land: Land,
  look: SeasonLook,
  time: number,
): void {
  const { x, y, w, h } = view.ground;
  const left = Math.floor(x / SWELL_STEP) * SWELL_STEP;
  ctx.lineWidth = 1;
  for (const { ink, alpha, apart, speed, height, length } of SWELL) {
    const run = (speed * time) % apart;
    ctx.beginPath();
    for (let row = Math.floor((y - height - run) / apart) * apart + run; row < y + h + height; row += apart) {
      const scale = scaleAt(view, row);
      const startX = screenX(view, left, row);
      const middle = screenY(view, row);
      let goesOn = false;
      for (let wx = left; wx < x + w + SWELL_STEP; wx += SWELL_STEP) {
        const isSea = waterTileAt(land, wx, row) === OPEN_WATER;
        if (isSea) {
          const sx = startX + (wx - left) * scale;
          const sy = middle + height * Math.sin(wx / length + 0.03 * row) * scale;
          if (goesOn) ctx.lineTo(sx, sy);
          else ctx.moveTo(sx, sy);
        }
        goesOn = isSea;
      }
    }
    ctx.strokeStyle = look.water[ink];
    ctx.globalAlpha = alpha;
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

const WAVE_STEP_X = 96;
const WAVE_STEP_Y = 44;
/** A wave lives for this many seconds, rising and sinking. */
const WAVE_LIFE = 7;
const WAVE_SHADES = 3;

/** Small crests that rise on the open sea, drift a little and sink again. */
export function drawWaves(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  land: Land,
  look: SeasonLook,
  time: number,
): void {
  const { x, y, w, h } = view.ground;
  ctx.lineCap = 'round';
  ctx.strokeStyle = look.water.foam;
  for (let shade = 1; shade <= WAVE_SHADES; shade++) {
    ctx.beginPath();
    for (let row = Math.floor(y / WAVE_STEP_Y); row * WAVE_STEP_Y < y + h; row++) {
      for (let column = Math.floor(x / WAVE_STEP_X) - 1; column * WAVE_STEP_X < x + w; column++) {
        const hash = cellHash(column, row);
        const age = (time / WAVE_LIFE + (hash & 1023) / 1024) % 1;
        if (Math.ceil(Math.sin(age * Math.PI) * WAVE_SHADES) !== shade) continue;
        const wx = column * WAVE_STEP_X + ((hash >>> 10) % WAVE_STEP_X) + age * 16;
        const wy = row * WAVE_STEP_Y + ((hash >>> 18) % WAVE_STEP_Y);
        if (waterTileAt(land, wx - 14, wy) !== OPEN_WATER || waterTileAt(land, wx + 26, wy) !== OPEN_WATER) continue;
        crest(ctx, screenX(view, wx, wy), screenY(view, wy), scaleAt(view, wy), hash);
      }
    }
    ctx.globalAlpha = 0.13 * shade;
    ctx.lineWidth = 1.4;
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

function crest(ctx: CanvasRenderingContext2D, x: number, y: number, scale: number, hash: number): void {
  const arcs = 1 + ((hash >>> 4) % 3);
  const half = 7 * scale;
  for (let i = 0; i < arcs; i++) {
    const left = x + i * 2 * half;
    ctx.moveTo(left - half, y);
    ctx.quadraticCurveTo(left, y - 7 * scale, left + half, y);
  }
  if (hash & 64) {
    ctx.moveTo(x, y + 5 * scale);
    ctx.quadraticCurveTo(x + half, y - scale, x + 2 * half, y + 5 * scale);
  }
}

/** On every reach of a river: one of foam, the others of light. */
const FLECKS = 4;
const FLECK_RUN = 52;
/** World pixels a second. */
const CURRENT = 40;
const reaches: MapProp[] = [];

/** Short strokes of foam and light, carried along by the current. */
export function drawRiverFlecks(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  land: Land,
  look: SeasonLook,
  time: number,
): void {
  const { x, y, w, h } = view.ground;
  rectsIn(land.waters, x, y, w, h, reaches);
  ctx.lineCap = 'round';
  ctx.lineWidth = 1.3;
  const drawFlecks = (colour: string, alpha: number, first: number, end: number): void => {
    ctx.strokeStyle = colour;
    ctx.globalAlpha = alpha;
    ctx.beginPath();
    for (const prop of reaches) {
      if (prop.flow === undefined || prop.kind !== 'water') continue;
      const step = OCTANT_STEPS[prop.flow & 7]!;
      const length = Math.hypot(step.x, step.y);
      const dx = step.x / length;
      const dy = step.y / length;
      for (let n = first; n < end; n++) {
        const hash = cellHash(prop.x + 131 * n, prop.y + 57 * n);
        const run = (time * CURRENT + (hash % FLECK_RUN)) % FLECK_RUN;
        // Long while it is swift in the middle of its run, gone at both ends.
        const stroke = 9 * Math.sin((run / FLECK_RUN) * Math.PI);
        if (stroke < 2) continue;
        const aside = ((hash >>> 12) % 36) - 18;
        const wx = prop.x + prop.w / 2 + dx * (run - FLECK_RUN / 2) - dy * aside;
        const wy = prop.y + prop.h / 2 + dy * (run - FLECK_RUN / 2) + dx * aside;
        ctx.moveTo(screenX(view, wx, wy), screenY(view, wy));
        ctx.lineTo(screenX(view, wx + dx * stroke, wy + dy * stroke), screenY(view, wy + dy * stroke));
      }
    }
    ctx.stroke();
  };
  drawFlecks(look.water.lit, 0.9, 1, FLECKS);
  drawFlecks(look.water.foam, 0.7, 0, 1);
  ctx.globalAlpha = 1;
}

const GLINTS = 6;
/** Seconds for a glint to light up and fade. */
const GLINT_LIFE = 4.5;
const ponds: MapProp[] = [];

const RIPPLES = 3;
const RIPPLE_STEP = 4;

/** Broad ripples that wander up and down a pond. */
function drawRipples(ctx: CanvasRenderingContext2D, view: MapView, pond: MapProp, time: number): void {
  const { x, y, w, h } = pond;
  for (let n = 0; n < RIPPLES; n++) {
    const wy = y + h / 2 + 0.3 * h * Math.sin(0.6 * time + 2.1 * n + x);
    let left = x + w / 2;
    let right = left;
    while (isInPond(pond, left - RIPPLE_STEP, wy)) left -= RIPPLE_STEP;
    while (isInPond(pond, right + RIPPLE_STEP, wy)) right += RIPPLE_STEP;
    const scale = scaleAt(view, wy);
    ctx.fillRect(screenX(view, left, wy), screenY(view, wy), (right - left) * scale, 2 * scale);
  }
}

/** Light that plays on the ponds; under ice there is none. */
export function drawPondGlints(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  land: Land,
  look: SeasonLook,
  time: number,
): void {
  if (look.pond.frozen) return;
  const { x, y, w, h } = view.ground;
  ctx.fillStyle = look.water.foam;
  for (const pond of rectsIn(land.waters, x, y, w, h, ponds)) {
    if (pond.kind !== 'pond') continue;
    ctx.globalAlpha = 0.13;
    drawRipples(ctx, view, pond, time);
    for (let n = 0; n < GLINTS; n++) {
      const hash = cellHash(pond.x + 61 * n, pond.y + 29 * n);
      const age = (time / GLINT_LIFE + (hash & 1023) / 1024) % 1;
      const angle = ((hash >>> 10) % 628) / 100;
      const out = 0.12 + 0.2 * (((hash >>> 20) & 255) / 255);
      const wx = pond.x + pond.w * (0.5 + out * Math.cos(angle)) + 5 * age;
      const wy = pond.y + pond.h * (0.5 + out * Math.sin(angle));
      const scale = scaleAt(view, wy);
      ctx.globalAlpha = 0.6 * Math.sin(age * Math.PI);
      ctx.fillRect(screenX(view, wx, wy), screenY(view, wy), (4 + (hash & 3) * 2) * scale, 1.4 * scale);
    }
  }
  ctx.globalAlpha = 1;
}
