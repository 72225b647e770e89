/** The player on the map, on foot or on horseback. */
import { FIGURE_PALETTE } from '../../data/looks/figure-looks';
import { heroSpriteKey, spriteKeyCandidates } from '../../rules/looks/sprite-keys';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import type { WorldTravel } from '../../rules/world/travel';
import { STRIDE_MOUNTED, STRIDE_ON_FOOT, type WalkPhaseTracker } from './character-motion';
import { drawCharacterStill, drawCharacterWalk } from './character-sprites';
import { drawFigure, type FigureStyle } from './procedural-figure';

/**
 * Passed only with the horseback pictures; the on-foot call leaves the height to the default of
 * `drawCharacterWalk`.
 */
const MOUNTED_HEIGHT = 70;
/** Of figures drawn by hand. */
const STEPS_PER_SECOND = 12;

/**
 * The three lists hold sprite keys to try, while `style` serves the figure drawn by hand. That one
 * is mutable: `drawPlayerBody` writes `moving` and `phase` into it just before use, so their
 * starting values here never show.
 */
export interface PlayerLooks {
  front: readonly string[];
  back: readonly string[];
  mounted: readonly string[];
  style: FigureStyle;
}

export function playerLooks({ person, heroModel }: Pick<GameState, 'person' | 'heroModel'>): PlayerLooks {
  const key = heroSpriteKey(person, heroModel);
  return {
    front: spriteKeyCandidates(key, false),
    back: spriteKeyCandidates(key, true),
    mounted: [`${key}-mount`],
    style: {
      body: FIGURE_PALETTE.body,
      bodyLit: FIGURE_PALETTE.bodyLit,
      sash: FIGURE_PALETTE.sash,
      female: person.gender === 'female',
      moving: false,
      phase: 0,
      hat: 'none',
      swords: 2,
      robe: 'hakama',
      bald: false,
      ornament: false,
    },
  };
}

/**
 * `drawPlayerBody` falls back to the pictures on foot when the horse cannot be drawn, so a rider
 * needs those four as well as the mount.
 */
export function playerPaths(looks: PlayerLooks, isMounted: boolean): string[] {
  const key = looks.front[0]!;
  const views = ['', '-walk', '-back', '-back-walk'].map((view) => `characters/${key}${view}.png`);
  return isMounted ? [...views, `characters/${key}-mount.png`] : views;
}

/** In world coordinates. */
export function drawPlayer(
  ctx: CanvasRenderingContext2D,
  state: GameState,
  travel: WorldTravel,
  looks: PlayerLooks,
  steps: WalkPhaseTracker,
  time: number,
): void {
  // Snaps to half a world pixel: 10.3 becomes 20.6, then 21, then 10.5. `drawPlayerBody` must
  // round in the same way, or shadow and feet drift apart.
  const x = Math.round(2 * state.worldPos.x) / 2;
  const foot = Math.round(2 * state.worldPos.y) / 2 + 12;
  const isMounted = state.mount !== null;
  ctx.fillStyle = FIGURE_PALETTE.shadow;
  ctx.beginPath();
  ctx.ellipse(x, foot, isMounted ? 20 : 10, isMounted ? 5 : 3.5, 0, 0, Math.PI * 2);
  ctx.fill();
  drawPlayerBody(ctx, state.worldPos, travel, isMounted, looks, steps, time);
}

/** Without a shadow; the feet are 12 pixels below the position. */
export function drawPlayerBody(
  ctx: CanvasRenderingContext2D,
  at: Point,
  { facing, moving }: Pick<WorldTravel, 'facing' | 'moving'>,
  isMounted: boolean,
  looks: PlayerLooks,
  steps: WalkPhaseTracker,
  time: number,
): void {
  const x = Math.round(2 * at.x) / 2;
  const foot = Math.round(2 * at.y) / 2 + 12;
  // Sampled before any picture is tried, so the tracker hears of every draw whichever branch ends
  // up drawing.
  const phase = steps.sample('player', at, moving, time, isMounted ? STRIDE_MOUNTED : STRIDE_ON_FOOT);
  const flip = facing.x > 0;
  // Each call reports whether it drew. A horse without a walking picture stands still, and without
  // either the code goes on to the figure on foot.
  if (isMounted) {
    if (drawCharacterWalk(ctx, looks.mounted, x, foot, flip, moving, phase, MOUNTED_HEIGHT)) return;
    if (drawCharacterStill(ctx, looks.mounted, x, foot, flip, MOUNTED_HEIGHT)) return;
  }
  // An exact diagonal upwards counts as away: (0.7, -0.7) shows the back, (0.8, -0.6) the front.
  const isAway = facing.y < 0 && Math.abs(facing.y) >= Math.abs(facing.x);
  if (drawCharacterWalk(ctx, isAway ? looks.back : looks.front, x, foot, flip, moving, phase)) return;
  looks.style.moving = moving;
  looks.style.phase = STEPS_PER_SECOND * time;
  // Taking 12 off gives back the rounded position. The head starts 24 above the feet, which is
  // where the lowest rows of the legs end.
  drawFigure(ctx, x, foot - 12, foot - 24, looks.style);
}
