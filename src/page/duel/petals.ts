/** What the season lets fall over a duel: petals, leaves or snow, some of it close to the eye. */
import type { SeasonName } from '../../rules/base/calendar';
import { STAGE } from '../stage/size';

type Ctx = CanvasRenderingContext2D;

interface Falling {
  colours: readonly [string, string];
  count: number;
  /** Pixels in a second. */
  speed: number;
  wind: number;
  /** Snow does not turn. */
  flutters: boolean;
}

const FALLING: Readonly<Partial<Record<SeasonName, Falling>>> = {
  Spring: { colours: ['#f7d0e2', '#e59ab8'], count: 26, speed: 12, wind: -8, flutters: true },
  Autumn: { colours: ['#e0a63e', '#b5732a'], count: 26, speed: 12, wind: -8, flutters: true },
  Winter: { colours: ['#f2f6f8', '#c9d3da'], count: 64, speed: 12, wind: -3, flutters: false },
};

interface Petal {
  x: number;
  y: number;
  /** 1 far away to 3 close to the eye. */
  near: number;
  turn: number;
  colour: string;
}

export interface Petals {
  readonly kind: Falling | undefined;
  readonly all: readonly Petal[];
}

export function createPetals(season: SeasonName, isIndoors: boolean): Petals {
  const kind = isIndoors ? undefined : FALLING[season];
  const all = Array.from({ length: kind?.count ?? 0 }, () => ({
    x: STAGE.width * Math.random(),
    y: STAGE.height * Math.random(),
    near: 1 + 2 * Math.random() ** 2,
    turn: 2 * Math.PI * Math.random(),
    colour: kind!.colours[Math.random() < 0.5 ? 0 : 1],
  }));
  return { kind, all };
}

export function movePetals({ kind, all }: Petals, height: number, dt: number): void {
  if (!kind) return;
  for (const petal of all) {
    const { near } = petal;
    petal.turn += (1.2 + near) * dt;
    petal.x += (kind.wind + 12 * Math.sin(petal.turn)) * near * dt;
    petal.y += kind.speed * near * dt;
    if (petal.y > height + 8) {
      petal.y = -8;
      petal.x = STAGE.width * 1.15 * Math.random();
    } else if (petal.x < -8) petal.x = STAGE.width + 8;
  }
}

export function drawPetals(ctx: Ctx, { kind, all }: Petals): void {
  if (!kind) return;
  for (const { x, y, near, turn, colour } of all) {
    const side = 2.5 * near;
    ctx.fillStyle = colour;
    // Seen from its edge, a petal is a line.
    if (kind.flutters) ctx.fillRect(x, y, Math.max(1, side * Math.abs(Math.cos(turn))), side * 0.7);
    else ctx.fillRect(x, y, 0.8 * side, 0.8 * side);
  }
}
