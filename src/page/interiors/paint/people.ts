/** People inside: at their work, at the tables, on the cushions, in the cradle. */
import { hashString32 } from '../../../rules/base/rng';
import { childModelKeys, spriteKeysForNpc } from '../../../rules/looks/sprite-keys';
import { isChildAge, isInfant } from '../../../rules/people/npc-stats';
import type { Npc } from '../../../rules/records/people';
import type { MapProp, Point } from '../../../rules/records/world';
import type { InteriorOccupant } from '../../../rules/towns/interior/people-inside';
import type { InteriorVisit } from '../../../rules/towns/interior/visit';
import { STRIDE_OF_CHILD, type WalkPhaseTracker } from '../../kit/character-motion';
import { drawCharacterStill, drawCharacterTalk, drawCharacterWalk, FEET, TALK } from '../../kit/character-sprites';
import { loadImage } from '../../kit/image-cache';
import type { PlayerLooks } from '../../kit/player-figure';
import { drawFigure, type FigureStyle, figureStyle } from '../../kit/procedural-figure';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';
import type { Room } from '../room';
import { isDais } from './tatami';

type Ctx = CanvasRenderingContext2D;

/** World pixels from head to foot, and the share of it that is left of others. */
export const FIGURE_HEIGHT = 55;
const CHILD = 0.66;
const SEATED = 0.72;
const SEATED_PLAYER = 0.85;
/** The height of figures drawn by hand. */
const HAND_DRAWN = 36;
const BUNDLE = { w: 12, h: 17 };
const BUNDLE_PATH = 'interior/child.png';
/** How far below its place a bundle lies: only the head shows over the quilt of a cradle. */
const TUCKED_IN = 2;
/** The part of their pictures that people fill, standing and seated. */
const FILLED = 0.95;
const FILLED_SEATED = 0.8;

/** World pixels from the feet to the top of the head. */
export function headHeight(npc: Npc, isSeated: boolean): number {
  if (isInfant(npc)) return BUNDLE.h;
  return FIGURE_HEIGHT * (isChildAge(npc) ? CHILD * FILLED : isSeated ? SEATED * FILLED_SEATED : FILLED);
}

/** The pictures of one body, each a list for the painter of characters. */
interface Body {
  /** Of the person, when it was chosen: children grow up and hair turns white. */
  age: number;
  front: string[];
  back: string[];
  seated: string[];
  seatedBack: string[];
}

const bodyOfKey = (key: string, age: number): Body => ({
  age,
  front: [key],
  back: [`${key}-back`],
  seated: [`${key}-sit`],
  seatedBack: [`${key}-sit-back`],
});

const bodies = new WeakMap<Npc, Body>();

function bodyOf(npc: Npc): Body {
  let body = bodies.get(npc);
  if (body?.age !== npc.age) {
    body = bodyOfKey((isChildAge(npc) ? childModelKeys(npc) : spriteKeysForNpc(npc))[0]!, npc.age);
    bodies.set(npc, body);
  }
  return body;
}

export function bodyPaths(npc: Npc): string[] {
  if (isInfant(npc)) return [BUNDLE_PATH];
  const { front, back, seated, seatedBack } = bodyOf(npc);
  const steps = [front, back].flatMap(([key]) => [key!, `${key}-walk`]);
  const keys = isChildAge(npc) ? steps : [...steps, ...seated, ...seatedBack];
  return keys.map((key) => `characters/${key}.png`);
}

const SEATS = new Set(['lowtable', 'feast', 'stool']);

export interface Seating {
  /** Tables, stools and the ruler's platform. */
  seats: MapProp[];
  cushions: MapProp[];
  /** The keeper's row: whoever kneels before it turns that way. */
  keeperRow: number;
}

export function seatingOf({ layout, furniture }: Room): Seating {
  return {
    seats: furniture.filter((prop) => SEATS.has(prop.kind) || isDais(prop)),
    cushions: furniture.filter(({ kind }) => kind === 'mat'),
    keeperRow: layout.anchors.find(({ role }) => role === 'keeper')?.pos.y ?? -1,
  };
}

/** Where somebody's feet or knees are, and how they are seen. */
export interface Pose extends Point {
  isSeated: boolean;
  isBack: boolean;
}

const isAt = ({ x, y, w, h }: MapProp, { x: px, y: py }: Point): boolean =>
  px >= x - 12 && px <= x + w + 12 && py >= y - 14 && py <= y + h + 20;

const isOn = ({ x, y, w, h }: MapProp, { x: px, y: py }: Point): boolean =>
  px >= x - 4 && px <= x + w + 4 && py >= y - 6 && py <= y + h + 8;

/** A stool or a cushion bears one: whoever else has this place stands beside it. */
const isInMiddle = ({ x, w }: MapProp, { x: px }: Point): boolean => Math.abs(x + w / 2 - px) < 12;

/** Whoever has come to rest at a table, on a cushion or on a stool sits down there. */
export function poseAt(
  { seats, cushions, keeperRow }: Seating,
  { pos, moving, npc }: InteriorOccupant,
  pose: Pose,
): void {
  const maySit = !moving && !isChildAge(npc);
  const seat = maySit
    ? seats.find((prop) => isAt(prop, pos) && (prop.kind !== 'stool' || isInMiddle(prop, pos)))
    : undefined;
  const cushion = maySit ? cushions.find((mat) => isOn(mat, pos) && isInMiddle(mat, pos)) : undefined;
  pose.x = pos.x;
  pose.y = pos.y + (isInfant(npc) ? TUCKED_IN : FEET);
  pose.isSeated = seat !== undefined || cushion !== undefined;
  pose.isBack = false;
  if (cushion) {
    pose.x = cushion.x + cushion.w / 2;
    pose.y = cushion.y + cushion.h - 1;
    pose.isBack = keeperRow >= 0 && keeperRow < pos.y - 20;
  }
  if (seat && !isDais(seat)) {
    pose.isBack = seat.y + seat.h / 2 < pos.y - 4;
    if (seat.kind === 'stool') {
      pose.isBack = false;
      pose.x = seat.x + seat.w / 2;
      pose.y = seat.y + seat.h + 1;
    }
  }
}

/** Draws around somebody's feet, in pixels of the room's picture. */
function atFeet(ctx: Ctx, { view }: Room, { x, y }: Point, draw: (scale: number) => void): void {
  ctx.save();
  ctx.translate(Math.round(view.X(x, y)), Math.round(view.Y(y)));
  draw(view.s(y));
  ctx.restore();
}

const FOOT_SHADOW: Fading = [
  [0, 'rgb(0, 0, 0)'],
  [1, 'rgba(0, 0, 0, 0)'],
];

function drawFootShadow(ctx: Ctx, scale: number): void {
  ctx.save();
  ctx.scale(1, 1 / 3);
  drawSpot(ctx, softSpot(FOOT_SHADOW), 0, 0, 9 * scale, 0.42);
  ctx.restore();
}

/** Blows a second, and the part of each in which the hammer comes down. */
const BLOWS = 0.9;
const DOWN = 0.78;

const isForging = ({ layout }: Room, { npc, moving }: InteriorOccupant): boolean =>
  layout.kind === 'blacksmith' && npc.role === 'blacksmith' && !moving;

/** The smith has the hammer in hand: back with the whole body, and down. Sparks fly where it lands. */
function swingHammer(ctx: Ctx, scale: number, isTurned: boolean, time: number): void {
  const side = isTurned ? 1 : -1;
  const beat = (BLOWS * time) % 1;
  ctx.fillStyle = 'rgb(255, 206, 110)';
  for (let i = 0; i < 6 && beat < 0.25; i++) {
    const x = side * 34 + (i - 2.5) * 46 * beat;
    const y = -9 - 70 * beat * (1.2 - 0.15 * i) + 260 * beat * beat;
    ctx.fillRect(x * scale, y * scale, 1.5 * scale, 1.5 * scale);
  }
  ctx.rotate(
    side * (beat < DOWN ? 0.14 * (1 - beat / DOWN) - 0.06 * (beat / DOWN) : -0.06 + (0.2 * (beat - DOWN)) / (1 - DOWN)),
  );
}

const words = new WeakMap<Npc, number>();
const WORD_S = 1.3;
/** Of so many moments one is somebody's turn to speak. */
const TURNS = 4;

/** People in a room speak by turns, each in an order of their own. */
export function hasTheWord(npc: Npc, time: number): boolean {
  let own = words.get(npc);
  if (own === undefined) {
    own = hashString32(npc.id) % 64;
    words.set(npc, own);
  }
  return (Math.floor(time / WORD_S + own / 16) + own) % TURNS === 0;
}

export function drawOccupant(
  ctx: Ctx,
  room: Room,
  occupant: InteriorOccupant,
  pose: Pose,
  speaks: boolean,
  steps: WalkPhaseTracker,
  time: number,
): void {
  const { npc, pos, moving, path } = occupant;
  if (isInfant(npc)) {
    drawBabyBundle(ctx, room, pose);
    return;
  }
  const body = bodyOf(npc);
  const size = isChildAge(npc) ? CHILD : 1;
  const phase = steps.sample(npc.id, pos, moving, time, isChildAge(npc) ? STRIDE_OF_CHILD : undefined);
  atFeet(ctx, room, pose, (scale) => {
    drawFootShadow(ctx, scale * size);
    if (pose.isSeated) {
      const keys = pose.isBack ? body.seatedBack : body.seated;
      const isTurned = pose.x < room.width / 2;
      const height = FIGURE_HEIGHT * SEATED * scale;
      const gestures = speaks && !pose.isBack;
      if (gestures && drawCharacterTalk(ctx, body.front[0]!, TALK.sitsAndSpeaks, 0, 0, isTurned, height)) return;
      if (drawCharacterStill(ctx, keys, 0, 0, isTurned, height)) return;
    }
    const next = moving ? path[0] : undefined;
    const dx = next ? next.x - pos.x : room.width / 2 - pos.x;
    const isAway = next !== undefined && pos.y - next.y > Math.abs(dx);
    const keys = isAway ? body.back : body.front;
    const height = FIGURE_HEIGHT * size * scale;
    const gestures = speaks && !moving && !isChildAge(npc);
    if (gestures && drawCharacterTalk(ctx, body.front[0]!, TALK.speaks, 0, 0, dx > 0, height)) return;
    if (isForging(room, occupant)) swingHammer(ctx, scale, dx > 0, time);
    if (drawCharacterWalk(ctx, keys, 0, 0, dx > 0, moving, phase, height)) return;
    drawByHand(ctx, scale * size, { ...figureStyle(npc, moving, phase), ...(isChildAge(npc) ? PLAIN_CHILD : {}) });
  });
}

const PLAIN_CHILD: Partial<FigureStyle> = { swords: 0, hat: 'none', robe: 'plain', bald: false, ornament: false };

function drawByHand(ctx: Ctx, scale: number, style: FigureStyle): void {
  const size = (scale * FIGURE_HEIGHT) / HAND_DRAWN;
  ctx.scale(size, size);
  drawFigure(ctx, 0, -FEET, -2 * FEET, style);
}

/** Swaddled; in a cradle the quilt covers all but the head. */
function drawBabyBundle(ctx: Ctx, room: Room, pose: Point): void {
  const picture = loadImage(BUNDLE_PATH);
  atFeet(ctx, room, pose, (scale) => {
    const w = Math.round(BUNDLE.w * scale);
    const h = Math.round(BUNDLE.h * scale);
    if (picture) {
      // So small a face is lost when pixels are left out.
      ctx.imageSmoothingEnabled = true;
      ctx.drawImage(picture, -Math.round(w / 2), -h, w, h);
      return;
    }
    ctx.scale(scale, scale);
    for (const [colour, x, y, width, height] of PLAIN_BUNDLE) {
      ctx.fillStyle = colour;
      ctx.fillRect(x, y, width, height);
    }
  });
}

const PLAIN_BUNDLE: readonly (readonly [colour: string, x: number, y: number, w: number, h: number])[] = [
  ['#e7ddc6', -6, -10, 12, 10],
  ['#e8c6a2', -4, -16, 8, 7],
  ['#2a1c12', -4, -17, 8, 2],
];

export const seatedPlayerKey = ({ front }: PlayerLooks): string => `${front[0]}-sit`;

export function drawPlayerInside(
  ctx: Ctx,
  room: Room,
  looks: PlayerLooks,
  visit: InteriorVisit,
  pos: Point,
  seat: Point | null,
  steps: WalkPhaseTracker,
  time: number,
): void {
  const phase = steps.sample('player', pos, visit.moving, time);
  const place = seat ?? pos;
  atFeet(ctx, room, { x: place.x, y: place.y + FEET }, (scale) => {
    const seated = FIGURE_HEIGHT * SEATED_PLAYER * scale;
    if (seat && drawCharacterStill(ctx, [seatedPlayerKey(looks)], 0, 0, false, seated)) return;
    drawFootShadow(ctx, scale);
    const { facing, moving, isTurned } = visit;
    const isAway = facing.y < 0 && -facing.y >= Math.abs(facing.x);
    const keys = isAway ? looks.back : looks.front;
    if (drawCharacterWalk(ctx, keys, 0, 0, isTurned, moving, phase, FIGURE_HEIGHT * scale)) return;
    looks.style.moving = moving;
    looks.style.phase = phase;
    drawByHand(ctx, scale, looks.style);
  });
}
