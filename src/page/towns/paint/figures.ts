/** The people in the streets. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { isFeatureOn } from '../../../rules/base/flags';
import { hashString32 } from '../../../rules/base/rng';
import { modelKeyFallbacks, spriteKeysForNpc } from '../../../rules/looks/sprite-keys';
import { isChildAge } from '../../../rules/people/npc-stats';
import { carrierLine } from '../../../rules/people/rare-blood';
import type { Npc, NpcRole } from '../../../rules/records/people';
import type { Point } from '../../../rules/records/world';
import type { GameState } from '../../../rules/state';
import { workOf } from '../../../rules/towns/strolling';
import type { TownWalk } from '../../../rules/towns/town-walk';
import type { Villager } from '../../../rules/towns/villagers';
import { STRIDE_OF_CHILD, STRIDE_ON_FOOT, type WalkPhaseTracker } from '../../kit/character-motion';
import {
  CHARACTER_HEIGHT,
  CHILD_SCALE,
  drawCharacterStill,
  drawCharacterTalk,
  drawCharacterWalk,
  FEET,
  TALK,
} from '../../kit/character-sprites';
import { drawHandLantern, needsLantern } from '../../kit/hand-lantern';
import { drawTool } from '../../kit/held-things';
import { drawPlayerBody, type PlayerLooks } from '../../kit/player-figure';
import { drawFigure, type FigureStyle, figureStyle } from '../../kit/procedural-figure';
import { drawBurden, drawUmbrella, isOnBack, umbrellaOf } from './burdens';
import { drawGroundShadow } from './shadows';
import type { TownPicture } from './town-picture';

const CHILD_HEIGHT = 32;
const SEATED_HEIGHT = 40;
/** How high above the ground a bench is sat on. */
const BENCH_HEIGHT = 16;
const RIDER_SHADOW = 1.7;
const CARRIER_COLOUR = '#e6cf8a';
/** Everybody has a spot over the head, the player's wife or husband a red one. */
const SPOT = 'rgba(232,224,208,0.5)';

const HATTED: ReadonlySet<NpcRole> = new Set(['peasant', 'officer', 'talvo']);
/** These shield their hair from snow, too. */
const WELL_DRESSED: ReadonlySet<NpcRole> = new Set(['lady', 'courtesan']);
const DRIZZLE = 0.1;
const UMBRELLA_RISE = 8;

interface Looks {
  /** Of the person, when the rest was chosen: children grow up and hair turns white. */
  age: number;
  isChild: boolean;
  front: readonly string[];
  back: readonly string[];
  seated: readonly string[];
  kneeling: readonly string[];
  style: FigureStyle;
  /** Null for whoever has a hat. */
  umbrella: number | null;
}

const looks = new WeakMap<Npc, Looks>();

function looksOf(npc: Npc): Looks {
  const isChild = isChildAge(npc);
  const known = looks.get(npc);
  if (known?.age === npc.age) return known;
  const keys = (suffix: string) =>
    isChild
      ? modelKeyFallbacks(npc.gender === 'female' ? 'child-f' : 'child-m', npc.id, suffix)
      : spriteKeysForNpc(npc, suffix);
  const front = keys('');
  const back = [...keys('-back'), ...front];
  const style = figureStyle(npc, false, 0);
  const made: Looks = {
    age: npc.age,
    isChild,
    front,
    back,
    seated: isChild ? front : keys('-sit'),
    kneeling: isChild ? back : keys('-sit-back'),
    umbrella: isChild || HATTED.has(npc.role) ? null : umbrellaOf(hashString32(npc.id)),
    style: isChild
      ? { ...style, swords: 0, hat: 'none', robe: 'plain', bald: false, ornament: false, sash: undefined }
      : style,
  };
  looks.set(npc, made);
  return made;
}

/** Pictures of everybody who lives here, for the loading cover. */
export function figurePaths(npcs: readonly Npc[]): string[] {
  return npcs.flatMap((npc) => {
    const { front, back } = looksOf(npc);
    return [front[0]!, back[0]!].flatMap((key) => [`characters/${key}.png`, `characters/${key}-walk.png`]);
  });
}

/** Whoever carries one of the rare lines of blood has a mark that the player can see. */
export const isMarkedCarrier = (state: GameState, npc: Npc): boolean =>
  isFeatureOn('talvo.rareblood') && carrierLine(state, npc.id) !== null;

export function drawVillager(town: TownPicture, villager: Villager, isCarrier: boolean, steps: WalkPhaseTracker): void {
  const { ctx, time } = town;
  const { npc, pos, moving, looksRight, looksAway, burden, partner } = villager;
  const { isChild, front, back, seated, kneeling, style, umbrella } = looksOf(npc);
  const x = Math.round(2 * pos.x) / 2;
  const feet = Math.round(2 * pos.y) / 2 + FEET;
  const height = isChild ? CHILD_HEIGHT : CHARACTER_HEIGHT;
  const work = workOf(villager);
  const isSeated = work?.sits === true && !isChild;
  if (!isSeated) drawGroundShadow(town, x, feet, isChild ? CHILD_SCALE : 1);
  // People are drawn in larger pixels than they are shown in, and keep their outlines when blended.
  ctx.imageSmoothingEnabled = true;
  const phase = steps.sample(npc.id, pos, moving, time, isChild ? STRIDE_OF_CHILD : STRIDE_ON_FOOT);
  const carry = () => burden && drawBurden(ctx, burden, x, feet, villager, phase, time);
  const hidesBack = burden !== null && looksAway && isOnBack(burden);
  if (!hidesBack) carry();
  const talks = !moving && !isChild && (partner !== null || town.speaker === npc);
  let top = feet - height;
  if (isSeated && drawCharacterStill(ctx, seated, x, feet - BENCH_HEIGHT, looksRight, SEATED_HEIGHT)) {
    top = feet - BENCH_HEIGHT - SEATED_HEIGHT;
  } else if (work?.kneels && !isChild && drawCharacterStill(ctx, kneeling, x, feet, looksRight, SEATED_HEIGHT)) {
    top = feet - SEATED_HEIGHT;
  } else if (
    !(talks && drawTalker(ctx, front[0]!, x, feet, looksRight, time)) &&
    !drawCharacterWalk(ctx, looksAway ? back : front, x, feet, looksRight, moving, phase, height)
  ) {
    top = drawByHand(ctx, style, x, feet, isChild, moving, phase);
  }
  if (hidesBack) carry();
  if (work?.tool && !isChild) drawTool(ctx, work.tool, x, feet, looksRight, time);
  else if (umbrella !== null && !burden && !work && needsUmbrella(town, npc.role)) {
    drawUmbrella(ctx, umbrella, x, top, looksRight);
    top -= UMBRELLA_RISE;
  }
  ctx.imageSmoothingEnabled = false;
  if (needsLantern(town.night) && !isChild) drawHandLantern(town.ctx, x, feet, looksRight, town.night, town.time);
  if (partner) drawTalk(ctx, x, top, looksRight, time);
  ctx.fillStyle = npc.spouse && !isChild ? INK.sash : SPOT;
  ctx.fillRect(x - 1, top - 5, 2, 2);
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
  style.moving = moving;
  style.phase = phase;
  const scale = isChild ? CHILD_SCALE : 1;
  ctx.save();
  ctx.translate(x, feet);
  ctx.scale(scale, scale);
  drawFigure(ctx, 0, -FEET, -2 * FEET + (moving ? Math.round(Math.sin(phase)) : 0), style);
  ctx.restore();
  return feet - 2 * FEET * scale;
}

const needsUmbrella = ({ rain, season }: TownPicture, role: NpcRole): boolean =>
  rain > DRIZZLE || (season === 'Winter' && WELL_DRESSED.has(role));

/** Two who talk take turns. */
const turnOfTalk = (isRight: boolean, time: number): number => time / 2.4 + (isRight ? 0 : 0.5);
const SPEAKS = 0.42;

/** Whoever has the word uses their hands; now and then the other cannot believe it. False while they just listen. */
function drawTalker(
  ctx: CanvasRenderingContext2D,
  key: string,
  x: number,
  feet: number,
  isRight: boolean,
  time: number,
): boolean {
  const turn = turnOfTalk(isRight, time);
  const share = turn % 1;
  if (share < SPEAKS) return drawCharacterTalk(ctx, key, TALK.speaks, x, feet, isRight);
  const isPutOff = Math.floor(turn) % 4 === 3 && share > 0.6;
  return isPutOff && drawCharacterTalk(ctx, key, TALK.isPutOff, x, feet, isRight);
}

/** Three strokes rise from whoever has the word. */
function drawTalk(ctx: CanvasRenderingContext2D, x: number, top: number, isRight: boolean, time: number): void {
  const share = turnOfTalk(isRight, time) % 1;
  if (share > SPEAKS) return;
  const side = isRight ? 1 : -1;
  ctx.fillStyle = INK.text;
  ctx.globalAlpha = 0.85 * Math.sin((share / SPEAKS) * Math.PI);
  for (let i = 0; i < 3; i++) ctx.fillRect(x + side * (9 + 3 * i) - 1, top + 9 - 3 * i, 2, 1 + i);
  ctx.globalAlpha = 1;
}

function drawCarrierMarker(ctx: CanvasRenderingContext2D, x: number, top: number): void {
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
    drawHandLantern(town.ctx, pos.x, pos.y + FEET, walk.facing.x > 0, town.night, town.time);
  }
}
