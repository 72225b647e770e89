/** The night in a castle: lantern light, the eyes of the guards, and what shows the way. */
import type { WatchGuard } from '../../../rules/records/undertakings';
import type { Point } from '../../../rules/records/world';
import type { CastleMap } from '../../../rules/undertakings/castle-plan';
import { sightAlong, WATCH_CLOSE_RANGE, type WatchState } from '../../../rules/undertakings/castle-watch';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;

export interface CastleView {
  cam: Point;
  w: number;
  h: number;
  /** Seconds. */
  time: number;
}

const NIGHT = 'rgba(7, 9, 20, 0.55)';
const LAYER_SCALE = 0.25;
const HOLE: Fading = [
  [0, 'rgb(0, 0, 0)'],
  [0.05, 'rgb(0, 0, 0)'],
  [1, 'rgba(0, 0, 0, 0)'],
];
const WARM: Fading = [
  [0, 'rgb(255, 196, 110)'],
  [0.35, 'rgba(232, 150, 62, 0.5)'],
  [1, 'rgba(210, 110, 40, 0)'],
];

type CastleNight = (ctx: Ctx, view: CastleView, map: CastleMap, player: Point) => void;

export function makeCastleNight(): CastleNight {
  const layer = document.createElement('canvas').getContext('2d');
  return (ctx, { cam, w, h, time }, map, player) => {
    if (!layer) return;
    const { canvas } = layer;
    const [lw, lh] = [Math.ceil(w * LAYER_SCALE), Math.ceil(h * LAYER_SCALE)];
    if (canvas.width !== lw || canvas.height !== lh) [canvas.width, canvas.height] = [lw, lh];
    layer.setTransform(LAYER_SCALE, 0, 0, LAYER_SCALE, 0, 0);
    layer.globalAlpha = 1;
    layer.globalCompositeOperation = 'copy';
    layer.fillStyle = NIGHT;
    layer.fillRect(0, 0, w + 4, h + 4);
    layer.globalCompositeOperation = 'destination-out';
    const hole = softSpot(HOLE);
    const open = ({ x, y }: Point, radius: number, strength: number) => {
      if (x + radius < cam.x || x - radius > cam.x + w || y + radius < cam.y || y - radius > cam.y + h) return;
      drawSpot(layer, hole, x - cam.x, y - cam.y, radius, strength);
    };
    for (const [i, lantern] of map.lanterns.entries()) {
      open(lantern, 88 * (1 + 0.06 * Math.sin(5 * time + 1.7 * i)), 0.9);
    }
    open(player, 92, 0.85);
    open(map.lordPos, 96, 0.9);

    ctx.save();
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(canvas, 0, 0, lw / LAYER_SCALE, lh / LAYER_SCALE);
    ctx.globalCompositeOperation = 'lighter';
    const warm = softSpot(WARM);
    for (const { x, y } of map.lanterns) {
      drawSpot(ctx, warm, x - cam.x, y - cam.y, 26, 0.5);
      drawSpot(ctx, warm, x - cam.x, y - cam.y, 84, 0.13);
    }
    ctx.restore();
  };
}

const RAYS = 22;

/** All that a guard overlooks: his cone up to the walls, and the few steps around him. */
function sightShape({ map, visionRange, coneHalf }: WatchState, { pos, facing }: WatchGuard): Path2D {
  const shape = new Path2D();
  for (let ray = 0; ray < RAYS; ray++) {
    const angle = facing - coneHalf + (2 * coneHalf * ray) / (RAYS - 1);
    const reach = sightAlong(map, pos, angle, visionRange);
    const [x, y] = [pos.x + Math.cos(angle) * reach, pos.y + Math.sin(angle) * reach];
    if (ray === 0) shape.moveTo(pos.x, pos.y);
    shape.lineTo(x, y);
  }
  shape.closePath();
  return shape;
}

const UNAWARE = { rgb: '255, 190, 74', fill: [0.46, 0.2], line: 0.62 } as const;
const AWARE = { rgb: '232, 54, 40', fill: [0.66, 0.38], line: 1 } as const;

/** In the coordinates of the castle. Strongest at the eyes, with a clear border where sight ends. */
export function drawSight(ctx: Ctx, watch: WatchState, guard: WatchGuard): void {
  const { x, y } = guard.pos;
  const { rgb, fill, line } = guard.sees ? AWARE : UNAWARE;
  const shape = sightShape(watch, guard);
  const light = ctx.createRadialGradient(x, y, 12, x, y, watch.visionRange);
  light.addColorStop(0, `rgba(${rgb}, ${fill[0]})`);
  light.addColorStop(1, `rgba(${rgb}, ${fill[1]})`);
  ctx.fillStyle = light;
  ctx.fill(shape);
  ctx.lineJoin = 'round';
  ctx.lineWidth = guard.sees ? 2.5 : 1.5;
  ctx.strokeStyle = `rgba(${rgb}, ${line})`;
  ctx.stroke(shape);
  // Whoever comes as near as this is heard from behind.
  ctx.setLineDash([4, 4]);
  ctx.lineWidth = 1.5;
  ctx.beginPath();
  ctx.arc(x, y, WATCH_CLOSE_RANGE, 0, 2 * Math.PI);
  ctx.stroke();
  ctx.setLineDash([]);
}

/** Under the feet of the player, who is hard to find among so many people. */
export function drawOwnMark(ctx: Ctx, { x, y }: Point): void {
  ctx.lineWidth = 2;
  ctx.strokeStyle = 'rgba(255, 250, 240, 0.9)';
  ctx.beginPath();
  ctx.ellipse(x, y + 12, 16, 6, 0, 0, 2 * Math.PI);
  ctx.stroke();
}

/** Over a guard who has seen something. */
export function drawAlarm(ctx: Ctx, x: number, y: number): void {
  const bar = (grow: number, colour: string) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x - 2 - grow, y - 14 - grow, 5 + 2 * grow, 10 + 2 * grow);
    ctx.fillRect(x - 2 - grow, y - 1 - grow, 5 + 2 * grow, 4 + 2 * grow);
  };
  bar(2, '#14110f');
  bar(0, '#f0452f');
}

/** The way out of the castle, once there is a reason to leave. */
export function drawWayOut(ctx: Ctx, { x, y }: Point): void {
  ctx.lineWidth = 2;
  ctx.strokeStyle = '#f0dca0';
  ctx.beginPath();
  ctx.ellipse(x, y, 22, 12, 0, 0, 2 * Math.PI);
  ctx.stroke();
}

const FAR = 120;
const ARROW = 46;

/** Points from the player to a goal that is not beside him. */
export function drawGoalArrow(ctx: Ctx, from: Point, goal: Point): void {
  const [dx, dy] = [goal.x - from.x, goal.y - from.y];
  if (Math.hypot(dx, dy) <= FAR) return;
  ctx.save();
  ctx.translate(from.x, from.y);
  ctx.rotate(Math.atan2(dy, dx));
  ctx.translate(ARROW, 0);
  for (const [grow, colour] of [
    [2.5, '#14110f'],
    [0, '#f8efd4'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(9 + 1.6 * grow, 0);
    ctx.lineTo(-6 - grow, -8 - 1.3 * grow);
    ctx.lineTo(-2 - grow, 0);
    ctx.lineTo(-6 - grow, 8 + 1.3 * grow);
    ctx.fill();
  }
  ctx.restore();
}
