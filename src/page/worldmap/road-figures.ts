/** Travellers, caravans, beasts and bandits on the map, in world coordinates. */
import { FIGURE_PALETTE } from '../../data/looks/figure-looks';
import { modelKeys } from '../../rules/looks/sprite-keys';
import type { Point, RoadActor } from '../../rules/records/world';
import { isBeastKind } from '../../rules/world/actor-motion';
import type { RoadTraveller } from '../../rules/world/road-life';
import { looksOnRoad } from '../../rules/world/road-people';
import type { WalkPhaseTracker } from '../kit/character-motion';
import { drawCharacterWalk } from '../kit/character-sprites';
import { drawHandLantern, needsLantern } from '../kit/hand-lantern';
import { loadImage } from '../kit/image-cache';
import { drawFigure, type FigureStyle } from '../kit/procedural-figure';

/**
 * Height in pixels at which each kind is drawn. The names also form the picture paths below and
 * the kinds drawBeast accepts, so a new kind needs its own picture under worldmap.
 */
const BEAST_HEIGHTS = { wolf: 40, boar: 44, bear: 52 } as const;
const PACKHORSE = 'worldmap/packhorse.png';
export const FIGURE_PATHS = [PACKHORSE, ...Object.keys(BEAST_HEIGHTS).map((kind) => `worldmap/beast-${kind}.png`)];

const PEACEFUL = 'rgba(232,224,208,0.5)';

/**
 * Base that the other styles spread and override, and itself the look of travellers who are
 * neither monk, samurai nor talvo.
 */
const plain: FigureStyle = {
  body: '#5a4632',
  bodyLit: '#725a40',
  female: false,
  moving: true,
  phase: 0,
  hat: 'kasa',
  swords: 0,
  robe: 'plain',
  bald: false,
  ornament: false,
};
const GUARD: FigureStyle = { ...plain, body: '#2f4a38', bodyLit: '#3f6249', hat: 'eboshi', swords: 2, robe: 'hakama' };
const MERCHANT: FigureStyle = { ...plain, body: '#2f5a57', bodyLit: '#3f746f', hat: 'none' };
const BANDIT: FigureStyle = { ...plain, body: '#3a2f28', bodyLit: '#4a3c30', hat: 'none', swords: 1 };
const SWORDSMAN: FigureStyle = {
  ...plain,
  body: '#3a4a63',
  bodyLit: '#4d6284',
  hat: 'none',
  swords: 2,
  robe: 'hakama',
};
const MONK: FigureStyle = { ...plain, body: '#7a5a2a', bodyLit: '#9a7538', hat: 'none', bald: true };

const GUARD_KEYS = ['talvo-m', 'samurai-m'];
const MERCHANT_KEYS = ['merchant-m'];
const BANDIT_KEYS = ['bandit-m', 'talvo-m'];

interface Looks {
  keys: string[];
  style: FigureStyle;
}

/** How each traveller of the day looks; emptied with the map. */
const looks = new Map<string, Looks>();

/**
 * The looks are held at module level and outlive a scene. Without this call, an actor with the
 * same id on the next map would get the earlier one's looks.
 */
export function forgetTravellers(): void {
  looks.clear();
}

/**
 * Chooses the looks at the first sight of an id and returns the same object from then on. A male
 * monk gives the family 'monk-m'; if his sprite key is something else, that key comes first and
 * the family second.
 */
function travellerLooks(actor: RoadActor): Looks {
  const known = looks.get(actor.id);
  if (known) return known;
  const { role, gender, spriteKey } = looksOnRoad(actor);
  const style = role === 'monk' ? MONK : role === 'samurai' || role === 'talvo' ? SWORDSMAN : plain;
  const family = `${role}-${gender === 'male' ? 'm' : 'f'}`;
  // The style is copied because drawWalker writes the phase into whatever it is given.
  const made = { keys: spriteKey === family ? [family] : [spriteKey, family], style: { ...style } };
  looks.set(actor.id, made);
  return made;
}

/** Pictures of everybody who may come along the road. */
export function travellerKeys(): string[] {
  const families = ['peasant-m', 'peasant-f', 'monk-m', 'samurai-m', 'samurai-f'];
  return [...families.flatMap(modelKeys), 'merchant-m', 'talvo-m', 'bandit-m'];
}

/**
 * Draws the sprite if drawCharacterWalk manages it, else a figure painted from the style. The feet
 * stand 12 pixels below the actor's position, and the shadow goes first so that it lies under
 * either.
 */
function drawWalker(
  ctx: CanvasRenderingContext2D,
  keys: readonly string[],
  style: FigureStyle,
  x: number,
  y: number,
  face: number,
  phase: number,
): void {
  const left = Math.round(x);
  const foot = Math.round(y) + 12;
  ctx.fillStyle = FIGURE_PALETTE.shadow;
  ctx.beginPath();
  ctx.ellipse(left, foot, 9, 3.2, 0, 0, Math.PI * 2);
  ctx.fill();
  if (drawCharacterWalk(ctx, keys, left, foot, face > 0, true, phase)) return;
  // Several guards share one style object within a frame, so the phase has to be set right before
  // each is drawn.
  style.phase = phase;
  drawFigure(ctx, left, foot - 12, foot - 24, style);
}

/**
 * A mark two pixels wide, 44 above the position and so 56 above a walker's feet; its colour tells
 * bandits, caravans and peaceful travellers apart.
 */
function drawDot(ctx: CanvasRenderingContext2D, x: number, y: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.fillRect(Math.round(x) - 1, Math.round(y) - 44, 2, 2);
}

/**
 * Sorts by kind; whoever is neither beast, caravan nor bandit is drawn as a traveller with looks
 * of his own. Beasts get no dot.
 */
export function drawRoadActor(
  ctx: CanvasRenderingContext2D,
  actor: RoadActor,
  traveller: RoadTraveller | undefined,
  steps: WalkPhaseTracker,
  time: number,
  night: number,
): void {
  const { x, y } = actor.pos;
  const phase = steps.sample(actor.id, actor.pos, true, time);
  if (isBeastKind(actor.kind)) drawBeast(ctx, actor, actor.kind, time);
  else if (actor.kind === 'caravan') drawCaravan(ctx, actor, traveller?.train ?? [], phase, time);
  else if (actor.kind === 'bandit') {
    drawWalker(ctx, BANDIT_KEYS, BANDIT, x, y, actor.face, phase);
    drawDot(ctx, x, y, '#d23a2a');
  } else {
    const look = travellerLooks(actor);
    drawWalker(ctx, look.keys, look.style, x, y, actor.face, phase);
    drawDot(ctx, x, y, PEACEFUL);
  }
  // Whoever lies in wait has none.
  if (traveller && needsLantern(night)) drawHandLantern(ctx, x, y + 12, actor.face > 0, night, time);
}

/** The merchant leads; horses and guards follow on the road, whichever way it turns. */
function drawCaravan(
  ctx: CanvasRenderingContext2D,
  { pos, face, packs }: RoadActor,
  train: readonly Point[],
  phase: number,
  time: number,
): void {
  const drawMerchant = () => drawWalker(ctx, MERCHANT_KEYS, MERCHANT, pos.x, pos.y, face, phase);
  // Only the first follower is compared. If it stands higher on the screen than the merchant, the
  // caravan comes toward the eye and he is drawn last. An empty train leaves him drawn first and
  // alone.
  const headsSouth = train.length > 0 && train[0]!.y < pos.y;
  if (!headsSouth) drawMerchant();
  // Whoever is nearer to the eye is drawn later.
  for (let i = 0; i < train.length; i++) {
    // Turns only the order of drawing: four followers heading south are drawn as 3, 2, 1, 0. Since
    // n stays the place in the train, nobody changes between horse and guard when the road turns.
    const n = headsSouth ? train.length - 1 - i : i;
    const { x, y } = train[n]!;
    // The first places belong to the horses. With 2 packs and a train of 4, places 0 and 1 are
    // horses, 2 and 3 guards whose phases run 8 and 11 ahead of the merchant's, so they do not
    // step together.
    if (n < packs) drawPackhorse(ctx, x, y, face, time + n);
    else drawWalker(ctx, GUARD_KEYS, GUARD, x, y, face, phase + 3 * n + 2);
  }
  if (headsSouth) drawMerchant();
  drawDot(ctx, pos.x, pos.y, '#c9a227');
}

function drawPackhorse(ctx: CanvasRenderingContext2D, x: number, y: number, face: number, time: number): void {
  const bob = Math.round(Math.abs(Math.sin(time * 5)));
  // Mirrored when facing left, whereas drawBeast mirrors when facing right: the horse's picture
  // has to look right and those of the beasts left.
  drawAnimal(ctx, PACKHORSE, 46, x, y + 13 - bob, face < 0) || drawBlockBeast(ctx, x, y, face, time, '#5a4030', 24);
}

function drawBeast(
  ctx: CanvasRenderingContext2D,
  actor: RoadActor,
  kind: keyof typeof BEAST_HEIGHTS,
  time: number,
): void {
  const { x, y } = actor.pos;
  const bob = Math.round(Math.abs(Math.sin(time * 6)));
  drawAnimal(ctx, `worldmap/beast-${kind}.png`, BEAST_HEIGHTS[kind], x, y + 9 - bob, actor.face > 0) ||
    drawBlockBeast(ctx, x, y, actor.face, time, kind === 'wolf' ? '#6b6d70' : '#4a3626', kind === 'bear' ? 30 : 24);
}

/**
 * Returns false before anything is painted if the picture is not there, so the caller can draw
 * blocks instead without a stray shadow.
 */
function drawAnimal(
  ctx: CanvasRenderingContext2D,
  path: string,
  height: number,
  x: number,
  foot: number,
  mirrored: boolean,
): boolean {
  const picture = loadImage(path);
  if (!picture) return false;
  // Keeps the picture's proportions: 92 by 80 drawn 40 high becomes 46 wide.
  const width = (picture.naturalWidth * height) / picture.naturalHeight;
  ctx.fillStyle = FIGURE_PALETTE.shadow;
  ctx.beginPath();
  ctx.ellipse(x, foot - 1, Math.max(12, 0.42 * width), 4, 0, 0, Math.PI * 2);
  ctx.fill();
  ctx.save();
  // The origin moves to the foot before the flip, so the animal turns about its own middle;
  // restore keeps the flip from whatever is drawn next.
  ctx.translate(Math.round(x), Math.round(foot));
  if (mirrored) ctx.scale(-1, 1);
  ctx.drawImage(picture, -width / 2, -height, width, height);
  ctx.restore();
  return true;
}

function drawBlockBeast(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  face: number,
  time: number,
  colour: string,
  length: number,
): void {
  // Up to two pixels either way; the legs take it with opposite signs and so move against each
  // other.
  const swing = Math.round(Math.sin(time * 8) * 2);
  ctx.fillStyle = colour;
  ctx.fillRect(x - length / 2, y - 8, length, 11);
  ctx.fillRect(x + face * (length / 2 + 2) - 5, y - 13, 10, 10);
  ctx.fillRect(x - length / 2 + 2 + swing, y + 2, 3, 7);
  ctx.fillRect(x + length / 2 - 5 - swing, y + 2, 3, 7);
}
