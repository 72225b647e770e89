/** The dark of a room and what lightens it: daylight at the windows and the door, lamps and fires. */
import { clampBetween } from '../../../rules/base/rng';
import type { Point, Rect } from '../../../rules/records/world';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';
import type { DioramaProjection } from '../projection';
import { BACK_FOOT, INNER_WALL_HEIGHT } from '../projection';
import { type Room, WINDOWS } from '../room';
import { lightOrigin, type Piece } from './furniture';

/**
 * Turns the burning pieces of a room into light sources and paints with them in two ways: a layer
 * of darkness has holes erased from it and is laid over the screen, and glows are added to the
 * picture. A separate pair of functions builds and fills the bars of sunlight. Night runs from 0
 * by day to 1 and sets the strength of nearly everything. The darkness expects a canvas in screen
 * coordinates and shifts by the camera itself; glows and shafts draw in the pixels of the room's
 * picture, so the caller must have shifted the canvas before.
 */
type Ctx = CanvasRenderingContext2D;

export interface LightSource extends Point {
  /** In pixels of the room's picture. */
  radius: number;
  /**
   * The projection's scale at the foot of the piece; it sizes the bright core and the flame in
   * drawLightGlows.
   */
  scale: number;
  isFire: boolean;
  /** The light of a lantern does not flicker. */
  isSteady: boolean;
  /** How far the air around it glimmers, in pixels of the room's picture. */
  glimmer: number;
  /** Keeps flames from moving together. */
  phase: number;
  /** Behind a wall between rooms: its light is seen, the flame is not. */
  isHidden: boolean;
}

/**
 * Used for erasing, so only the alpha counts: it says how much of the dark goes at each distance
 * from the middle.
 */
const HOLE: Fading = [
  [0, 'rgb(0, 0, 0)'],
  [0.35, 'rgba(0, 0, 0, 0.72)'],
  [0.65, 'rgba(0, 0, 0, 0.24)'],
  [1, 'rgba(0, 0, 0, 0)'],
];
const WARM: Fading = [
  [0, 'rgb(226, 146, 52)'],
  [1, 'rgba(226, 146, 52, 0)'],
];
const BRIGHT: Fading = [
  [0, 'rgb(255, 226, 170)'],
  [1, 'rgba(255, 226, 170, 0)'],
];
/** The air around an open flame, and the flame itself. */
const GLIMMER: Fading = [
  [0.12, 'rgb(224, 169, 74)'],
  [0.5, 'rgba(224, 160, 60, 0.4)'],
  [1, 'rgba(224, 150, 40, 0)'],
];
const FLAME: Fading = [
  [0.12, 'rgb(255, 200, 80)'],
  [1, 'rgba(224, 150, 40, 0)'],
];
const DAYLIGHT: Fading = [
  [0, 'rgb(150, 180, 220)'],
  [1, 'rgba(150, 180, 220, 0)'],
];
const SUNLIGHT: Fading = [
  [0, 'rgb(255, 236, 200)'],
  [1, 'rgba(255, 236, 200, 0)'],
];

/** World pixels. */
const GLIMMERS: Readonly<Record<string, number>> = { hearth: 96, forge: 96, lantern: 72, brazier: 64 };

export function lightSources(room: Room, pieces: readonly Piece[]): LightSource[] {
  const { view } = room;
  return pieces
    .filter(({ light }) => light > 0)
    .map((piece) => {
      const { prop, light } = piece;
      const origin = lightOrigin(piece);
      const foot = prop.y + prop.h;
      const scale = view.s(foot);
      const x = view.X(origin.x, foot);
      // The picture stands upright, so the height of the flame is scaled from the row of its foot
      // and not projected as a row of the floor. With the foot at 100, the flame at 80 and a scale
      // of 0.9 it sits 18 pixels above the foot.
      const y = view.Y(foot) - (foot - origin.y) * scale;
      return {
        x,
        y,
        radius: light * scale,
        scale,
        isFire: prop.kind === 'hearth' || prop.kind === 'forge',
        isSteady: prop.kind === 'lantern',
        glimmer: (GLIMMERS[prop.kind] ?? 0) * scale,
        phase: prop.x,
        isHidden: room.innerWalls.some((wall) => foot < wall.y + wall.h && coversPoint(view, wall, x, y)),
      };
    });
}

/**
 * Tests the upright face of the wall, from its foot up to its height at that row. The caller first
 * checks that the wall's foot is nearer to the viewer than the lamp's. In the flat view nothing is
 * hidden.
 */
function coversPoint(view: DioramaProjection, wall: Rect, x: number, y: number): boolean {
  const foot = wall.y + wall.h;
  const top = view.Y(foot) - INNER_WALL_HEIGHT * view.s(foot);
  return view.enabled && y > top && y < view.Y(foot) && x > view.X(wall.x, foot) && x < view.X(wall.x + wall.w, foot);
}

/** The dark is soft everywhere, so a small picture of it is enough. */
const LAYER_SCALE = 0.25;

const between = (day: number, night: number, n: number): number => day + (night - day) * n;

/** What the dark has to know of the picture that it lies over. */
interface Lit {
  readonly room: Room;
  sources: readonly LightSource[];
  cam: Point;
  w: number;
  h: number;
  time: number;
}

export type Darkness = (ctx: Ctx, lit: Lit, night: number) => void;

export function makeDarkness(): Darkness {
  // The layer and its hole are made once and reused by each call of the returned function. Without
  // a context that function paints nothing.
  const layer = document.createElement('canvas').getContext('2d');
  const hole = softSpot(HOLE);
  return (ctx, { room, sources, cam, w, h, time }, night) => {
    if (!layer) return;
    const { view, width, height, layout } = room;
    const lw = Math.ceil(w * LAYER_SCALE);
    const lh = Math.ceil(h * LAYER_SCALE);
    // Setting the size of a canvas clears it and resets its state, so it happens only on a change,
    // and the state is set anew below.
    if (layer.canvas.width !== lw || layer.canvas.height !== lh) {
      layer.canvas.width = lw;
      layer.canvas.height = lh;
    }
    layer.setTransform(1, 0, 0, 1, 0, 0);
    layer.globalAlpha = 1;
    // Replaces whatever the last frame left. Painted normally, the half-clear dark would pile up
    // and the old holes would show through.
    layer.globalCompositeOperation = 'copy';
    layer.fillStyle = darkColour(night);
    layer.fillRect(0, 0, lw, lh);
    // From here on, positions are in the room's picture: with the camera at 200, a point at 400
    // lands on 50 in the layer.
    layer.setTransform(LAYER_SCALE, 0, 0, LAYER_SCALE, -cam.x * LAYER_SCALE, -cam.y * LAYER_SCALE);
    // Each hole takes away a share of the dark that is left, so overlapping lights approach clear
    // without passing it.
    layer.globalCompositeOperation = 'destination-out';
    const open = (x: number, y: number, radius: number, strength: number) => {
      const isSeen = x + radius > cam.x && x - radius < cam.x + w && y + radius > cam.y && y - radius < cam.y + h;
      if (isSeen) drawSpot(layer, hole, x, y, radius, strength);
    };
    const middle = (BACK_FOOT + height) / 2;
    const across = Math.max(width, height) * 0.62 * view.s(middle);
    // A broad lightening of the whole room, 0.46 by day and about 0.055 at full night.
    open(view.X(width / 2, middle), view.Y(middle), across, 0.46 * (1 - 0.88 * night));
    if (room.hasWindows) {
      for (const share of WINDOWS) {
        open(view.X(width * share, WINDOW_LIGHT), view.Y(WINDOW_LIGHT), 84 * view.s(WINDOW_LIGHT), 0.58 * (1 - night));
      }
    }
    for (const { x, y, radius, isSteady, phase } of sources) {
      const flicker = isSteady ? 1 : 1 + 0.03 * Math.sin(3.1 * time + 0.05 * phase);
      open(x, y, radius * flicker * (1 + 0.22 * night), 0.92);
    }
    const { door } = layout;
    const threshold = door.y + door.h / 2;
    const doorX = view.X(door.x + door.w / 2, threshold);
    // At full night the doorway still lets in a little: its radius shrinks from 130 to about 86
    // and its strength from 0.85 to 0.32, before scaling.
    open(doorX, view.Y(threshold), 130 * view.s(threshold) * (1 - 0.34 * night), 0.85 * (1 - 0.62 * night));
    // Has to come last, since it drops the camera's transform and goes back to adding dark.
    dimCorners(layer, lw, lh, night);

    // Smoothing blurs the small layer as it is stretched to the screen; it is turned off again at
    // the end.
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(layer.canvas, 0, 0, w, h);
    // Beyond this, at most 0.008 of the light would remain, so the work is skipped.
    if (night < 0.98) {
      ctx.save();
      ctx.translate(-cam.x, -cam.y);
      ctx.globalCompositeOperation = 'lighter';
      const day = 1 - night;
      const daylight = softSpot(DAYLIGHT);
      drawSpot(ctx, daylight, view.X(door.x + door.w / 2, height), view.Y(height), 150 * view.s(height), 0.09 * day);
      if (room.hasWindows) {
        const sunlight = softSpot(SUNLIGHT);
        const scale = view.s(BACK_FOOT);
        for (const share of WINDOWS) {
          drawSpot(
            ctx,
            sunlight,
            view.X(width * share, BACK_FOOT),
            view.Y(BACK_FOOT) - 22 * scale,
            46 * scale,
            0.4 * day,
          );
        }
      }
      ctx.restore();
    }
    ctx.imageSmoothingEnabled = false;
  };
}

/** The floor that the windows light. */
const WINDOW_LIGHT = 77;

/**
 * Filled on demand and kept. The step only chooses the slot; the colour comes from the first night
 * value that reaches it. At 0.5 that is slot 32 with rgba(15, 14, 32, 0.705).
 */
const darkColours: string[] = [];

/** From a violet dusk by day to a deep blue at night, in 64 steps. */
function darkColour(night: number): string {
  const step = Math.round(night * 64);
  darkColours[step] ??=
    `rgba(${Math.round(between(24, 6, night))}, ${Math.round(between(18, 9, night))}, 32, ${between(0.54, 0.87, night).toFixed(3)})`;
  return darkColours[step]!;
}

/** Clear in the middle, black at the corners of the screen. */
const CLEAR = 0.55;
const CORNERS: Fading = [
  [0, 'rgba(0, 0, 0, 0)'],
  [CLEAR, 'rgba(0, 0, 0, 0)'],
  [1, 'rgb(0, 0, 0)'],
];
const cornerShade = (night: number): number => between(0.32, 0.5, night);

function dimCorners(ctx: Ctx, w: number, h: number, night: number): void {
  const corners = softSpot(CORNERS);
  // Its rim lies on the corners of the screen.
  const radius = Math.hypot(w, h) / 2;
  // The width and height are those of the small layer, so the camera's transform must not apply
  // here.
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = cornerShade(night);
  ctx.drawImage(corners, w / 2 - radius, h / 2 - radius, 2 * radius, 2 * radius);
}

/** Light that adds to the picture around every lamp and fire; the corners of the screen dim it, too. */
export function drawLightGlows(ctx: Ctx, { room, sources, cam, w, h, time }: Lit, night: number): void {
  const warm = softSpot(WARM);
  const bright = softSpot(BRIGHT);
  const air = softSpot(GLIMMER);
  const flame = softSpot(FLAME);
  const corner = Math.hypot(w, h) / 2;
  const shade = room.view.enabled ? cornerShade(night) : 0;
  ctx.imageSmoothingEnabled = true;
  ctx.globalCompositeOperation = 'lighter';
  for (const { x, y, radius, scale, isFire, glimmer, phase, isHidden } of sources) {
    const aside = Math.hypot(x - cam.x - w / 2, y - cam.y - h / 2) / corner;
    // Follows the same curve as CORNERS, because the glows are not covered by that dimming.
    // Halfway from the clear zone to the corner, at 0.775, a shade of 0.5 leaves 0.75 of the glow.
    const seen = 1 - shade * clampBetween((aside - CLEAR) / (1 - CLEAR), 0, 1);
    const flicker = isFire
      ? 1 + 0.16 * Math.sin(5.3 * time + 0.09 * phase)
      : 1 + 0.08 * Math.sin(3.7 * time + 0.09 * phase);
    const wide = (isFire ? 0.13 : 0.1) * (1 + 0.6 * night) * flicker;
    drawSpot(ctx, warm, x, y, radius * (0.62 + 0.3 * night), wide * seen);
    const core = (isFire ? 0.42 : 0.3) * (1 + 0.25 * night) * flicker;
    // Behind a wall the core and the flame are left out, while the wide glow and the shimmer of
    // the air stay.
    if (!isHidden) drawSpot(ctx, bright, x, y, 11 * scale * flicker, core * seen);
    // Two waves of different speed drift in and out of step, so the flame's strength wanders
    // between 0.09 and 0.23 without an obvious beat.
    const slow = 0.04 * Math.sin(5.1 * time + 0.13 * phase + 1.7);
    const fast = 0.03 * Math.sin(7.3 * time + 0.1 * phase);
    drawSpot(ctx, air, x, y, glimmer, ((isFire ? 0.1 : 0.12) + slow) * seen);
    if (isFire && !isHidden) drawSpot(ctx, flame, x, y, 34 * scale, (0.16 + slow + fast) * seen);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  ctx.imageSmoothingEnabled = false;
}

/** Bars of sunlight that fall from the windows to the floor, fainter row by row. */
export function windowShafts({ view, width, hasWindows }: Room): Path2D[] {
  if (!view.enabled || !hasWindows) return [];
  // One path for each row, so that each can be filled with its own strength.
  return [0, 1, 2].map((row) => {
    const bars = new Path2D();
    const y = 42 + 24 * row;
    for (const share of WINDOWS) {
      for (let bar = 0; bar < 6; bar++) {
        // The bars are 6 wide and 7.3 apart. Each leans 7 to the right over 21 rows, and the next
        // row starts 8 further right and 24 lower, the same slope, so the bars run on straight
        // across the gaps.
        const x = width * share - 22 + 7.3 * bar + 8 * row;
        quadrilateral(bars, view, [x, y], [x + 6, y], [x + 13, y + 21], [x + 7, y + 21]);
      }
    }
    return bars;
  });
}

/**
 * Corners must come in order around the shape. Each is projected by itself, so a bar follows the
 * perspective, and closing it lets many bars share one path.
 */
function quadrilateral(path: Path2D, view: DioramaProjection, ...corners: [x: number, y: number][]): void {
  corners.forEach(([x, y], i) => {
    if (i === 0) path.moveTo(view.X(x, y), view.Y(y));
    else path.lineTo(view.X(x, y), view.Y(y));
  });
  path.closePath();
}

export function drawWindowShafts(ctx: Ctx, shafts: readonly Path2D[], night: number): void {
  if (shafts.length === 0 || night >= 1) return;
  ctx.globalCompositeOperation = 'screen';
  ctx.fillStyle = 'rgb(235, 222, 166)';
  shafts.forEach((bars, row) => {
    // By day the rows get 0.1, 0.076 and 0.052. The index is the place in the array, so the paths
    // must keep the order in which windowShafts returned them.
    ctx.globalAlpha = 0.1 * (1 - night) * (1 - 0.24 * row);
    ctx.fill(bars);
  });
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
