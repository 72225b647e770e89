/** The people in the streets. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { isFeatureOn } from '../../../rules/base/flags';
import { childModelKeys, spriteKeysForNpc } from '../../../rules/looks/sprite-keys';
import { isChildAge } from '../../../rules/people/npc-stats';
import { carrierLine } from '../../../rules/people/rare-blood';
import type { Npc } from '../../../rules/records/people';
import type { Point } from '../../../rules/records/world';
import type { GameState } from '../../../rules/state';
import type { TownWalk } from '../../../rules/towns/town-walk';
import type { Villager } from '../../../rules/towns/villagers';
import { STRIDE_OF_CHILD, STRIDE_ON_FOOT, type WalkPhaseTracker } from '../../kit/character-motion';
import { CHARACTER_HEIGHT, CHILD_SCALE, drawCharacterWalk, FEET } from '../../kit/character-sprites';
import { drawHandLantern, needsLantern } from '../../kit/hand-lantern';
import { drawPlayerBody, type PlayerLooks } from '../../kit/player-figure';
import { drawFigure, type FigureStyle, figureStyle } from '../../kit/procedural-figure';
import { drawGroundShadow } from './shadows';
import type { TownPicture } from './town-picture';

const CHILD_HEIGHT = 32;
const RIDER_SHADOW = 1.7;
const CARRIER_COLOUR = '#e6cf8a';
/** Everybody has a spot over the head, the player's wife or husband a red one. */
const SPOT = 'rgba(232,224,208,0.5)';

interface Looks {
  /** Of the person, when the rest was chosen: children grow up and hair turns white. */
  age: number;
  isChild: boolean;
  front: readonly string[];
  back: readonly string[];
  style: FigureStyle;
}

const looks = new WeakMap<Npc, Looks>();

/**
 * Kept for each person and made anew once the age differs, which is also how a child comes to be
 * drawn as an adult. The style is one shared object, and `drawByHand` writes the current step into
 * it.
 */
function looksOf(npc: Npc): Looks {
  const isChild = isChildAge(npc);
  const known = looks.get(npc);
  if (known?.age === npc.age) return known;
  const keys = (suffix: string) => (isChild ? childModelKeys : spriteKeysForNpc)(npc, suffix);
  const front = keys('');
  // The front pictures follow those from behind as further choices.
  const back = [...keys('-back'), ...front];
  const style = figureStyle(npc, false, 0);
  const made: Looks = {
    age: npc.age,
    isChild,
    front,
    back,
    style: isChild
      ? { ...style, swords: 0, hat: 'none', robe: 'plain', bald: false, ornament: false, sash: undefined }
      : style,
  };
  looks.set(npc, made);
  return made;
}

/** Pictures of everybody who lives here, for the loading cover. */
export function figurePaths(npcs: readonly Npc[]): string[] {
  // Only the first choice of each side is listed, standing and walking, which makes four paths a
  // person. Paths that occur twice are not sorted out.
  return npcs.flatMap((npc) => {
    const { front, back } = looksOf(npc);
    return [front[0]!, back[0]!].flatMap((key) => [`characters/${key}.png`, `characters/${key}-walk.png`]);
  });
}

/** Whoever carries one of the rare lines of blood has a mark that the player can see. */
export const isMarkedCarrier = (state: GameState, npc: Npc): boolean =>
  isFeatureOn('talvo.rareblood') && carrierLine(state, npc.id) !== null;

/**
 * Draws from the ground up: shadow, body, lantern, then the spot and the mark over the head. Both
 * ways of drawing the body yield `top`, from which the spot and the mark are placed.
 */
export function drawVillager(town: TownPicture, villager: Villager, isCarrier: boolean, steps: WalkPhaseTracker): void {
  const { ctx, time } = town;
  const { npc, pos, moving, looksRight, looksAway } = villager;
  const { isChild, front, back, style } = looksOf(npc);
  // Snapped to half pixels: 10.3 becomes 10.5.
  const x = Math.round(2 * pos.x) / 2;
  const feet = Math.round(2 * pos.y) / 2 + FEET;
  const height = isChild ? CHILD_HEIGHT : CHARACTER_HEIGHT;
  drawGroundShadow(town, x, feet, isChild ? CHILD_SCALE : 1);
  // People are drawn in larger pixels than they are shown in, and keep their outlines when blended.
  ctx.imageSmoothingEnabled = true;
  // The tracker is asked under the person's id, with a stride of their own for children, and the
  // phase drives the picture as well as the figure drawn by hand.
  const phase = steps.sample(npc.id, pos, moving, time, isChild ? STRIDE_OF_CHILD : STRIDE_ON_FOOT);
  const isDrawn = drawCharacterWalk(ctx, looksAway ? back : front, x, feet, looksRight, moving, phase, height);
  const top = isDrawn ? feet - height : drawByHand(ctx, style, x, feet, isChild, moving, phase);
  // Must come after both ways of drawing the body, or whatever is drawn next on this canvas would
  // be smoothed too.
  ctx.imageSmoothingEnabled = false;
  if (needsLantern(town.night) && !isChild) drawHandLantern(town.ctx, x, feet, looksRight, town.night, town.time);
  ctx.fillStyle = npc.spouse && !isChild ? INK.sash : SPOT;
  ctx.fillRect(x - 1, top - (isChild ? 5 : 6), 2, 2);
  // Comes last, since the lower tip of the mark reaches over the spot. Cinematic views go without
  // it.
  if (isCarrier && !town.isCinematic) drawCarrierMarker(ctx, x, top);
}

function drawByHand(
  ctx: CanvasRenderingContext2D,
  style: FigureStyle,
  x: number,
  feet: number,
  isChild: boolean,
  moving: boolean,
  phase: number,
): number {
  // The style belongs to the looks kept for this person, so both values have to be set before
  // every drawing; otherwise those of the last one would remain.
  style.moving = moving;
  style.phase = phase;
  const scale = isChild ? CHILD_SCALE : 1;
  ctx.save();
  // With the origin at the feet, scaling shrinks a child toward the ground and not away from it.
  ctx.translate(x, feet);
  ctx.scale(scale, scale);
  drawFigure(ctx, 0, -FEET, -2 * FEET + (moving ? Math.round(Math.sin(phase)) : 0), style);
  ctx.restore();
  // The bob of one pixel while walking is left out, so the spot and the mark do not jump with each
  // step.
  return feet - 2 * FEET * scale;
}

function drawCarrierMarker(ctx: CanvasRenderingContext2D, x: number, top: number): void {
  // The diamond spans 4 pixels each way from its middle, so it ends 5 pixels above the head.
  const y = top - 9;
  ctx.fillStyle = CARRIER_COLOUR;
  ctx.strokeStyle = 'rgba(0,0,0,0.75)';
  ctx.lineWidth = 1;
  ctx.beginPath();
  ctx.moveTo(x, y - 4);
  ctx.lineTo(x + 4, y);
  ctx.lineTo(x, y + 4);
  ctx.lineTo(x - 4, y);
  ctx.closePath();
  ctx.fill();
  ctx.stroke();
}

export function drawPlayerFigure(
  town: TownPicture,
  pos: Point,
  walk: TownWalk,
  isMounted: boolean,
  playerLooks: PlayerLooks,
  steps: WalkPhaseTracker,
): void {
  drawGroundShadow(town, pos.x, pos.y + FEET, isMounted ? RIDER_SHADOW : 1);
  town.ctx.imageSmoothingEnabled = true;
  drawPlayerBody(town.ctx, pos, walk, isMounted, playerLooks, steps, town.time);
  town.ctx.imageSmoothingEnabled = false;
  if (needsLantern(town.night)) {
    // Someone who faces straight up or down has a `facing.x` of 0 and counts as looking left.
    drawHandLantern(town.ctx, pos.x, pos.y + FEET, walk.facing.x > 0, town.night, town.time);
  }
}
