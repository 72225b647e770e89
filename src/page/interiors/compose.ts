/** One frame of a building's inside, from the floor to what is written over it. */
import { isInfant } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { Point } from '../../rules/records/world';
import type { InteriorOccupant, PeopleInside } from '../../rules/towns/interior/people-inside';
import type { InteriorVisit } from '../../rules/towns/interior/visit';
import { cameraOrigin } from '../../rules/view/viewport';
import type { WalkPhaseTracker } from '../kit/character-motion';
import { FEET } from '../kit/character-sprites';
import { nightFactor } from '../kit/night';
import type { PlayerLooks } from '../kit/player-figure';
import { softenWhereCheap, type Vignette } from '../kit/vignette';
import { type Backdrop, type BakedRoom, bakeRoom, makeBackdrop, type WallSprite } from './bake';
import { type DustMote, drawDustMotes, drawPropEffects, makeDust } from './paint/effects';
import { drawPiece, type Piece, standingPieces } from './paint/furniture';
import {
  type Darkness,
  drawLightGlows,
  drawWindowShafts,
  type LightSource,
  lightSources,
  makeDarkness,
  windowShafts,
} from './paint/light';
import {
  drawOccupant,
  drawPlayerInside,
  FIGURE_HEIGHT,
  hasTheWord,
  headHeight,
  type Pose,
  poseAt,
  type Seating,
  seatingOf,
} from './paint/people';
import { INNER_WALL_HEIGHT } from './projection';
import type { Room } from './room';

type Ctx = CanvasRenderingContext2D;

/** Somebody in the order of depth; `occupant` is null for the player. */
interface Standing {
  depth: number;
  occupant: InteriorOccupant | null;
  pose: Pose;
  /** World pixels. */
  tall: number;
  /** With the hands, to whoever is near. */
  speaks: boolean;
}

export interface InteriorPicture {
  readonly ctx: Ctx;
  readonly room: Room;
  readonly pieces: readonly Piece[];
  /** Walls and furniture from the back to the front. */
  order: (WallSprite | Piece)[];
  baked: BakedRoom | null;
  readonly backdrop: Backdrop;
  sources: LightSource[];
  readonly shafts: Path2D[];
  readonly seating: Seating;
  readonly dust: DustMote[];
  readonly darkness: Darkness;
  readonly soften: Vignette;
  readonly looks: PlayerLooks;
  readonly steps: WalkPhaseTracker;
  /** Everybody in this frame, from the back to the front; records beyond `count` wait for more people. */
  readonly people: Standing[];
  count: number;
  /** The part of the room's picture that is seen, and the pixels of the screen for one of it. */
  w: number;
  h: number;
  zoom: number;
  /** The canvas has fewer pixels than the picture; then they are mixed. */
  isCoarse: boolean;
  cam: Point;
  time: number;
}

export function openPicture(ctx: Ctx, room: Room, looks: PlayerLooks, steps: WalkPhaseTracker): InteriorPicture {
  return {
    ctx,
    room,
    pieces: standingPieces(room),
    order: [],
    baked: null,
    backdrop: makeBackdrop(ctx, room),
    sources: [],
    shafts: windowShafts(room),
    seating: seatingOf(room),
    dust: makeDust(room),
    darkness: makeDarkness(),
    soften: softenWhereCheap(),
    looks,
    steps,
    people: [],
    count: 0,
    w: 960,
    h: 640,
    zoom: 1,
    isCoarse: false,
    cam: { x: 0, y: 0 },
    time: 0,
  };
}

/** Paints what never moves; again whenever more pictures have arrived. */
export function bakePicture(picture: InteriorPicture): void {
  const { room, pieces } = picture;
  picture.baked = bakeRoom(room, pieces);
  picture.sources = lightSources(room, pieces);
  // Sorting keeps equal ones in order: walls before what stands at them.
  picture.order = [...picture.baked.walls, ...pieces].sort((a, b) => a.depth - b.depth);
}

/** People at the front of a room are never smaller on the screen, in its own pixels. */
const SMALLEST_FIGURE = 72;
const WIDEST_VIEW = 1.7;

/** Steps back until the whole room is seen, as far as its people can still be made out. */
export function fitView(picture: InteriorPicture, w: number, h: number, screenWidth: number): void {
  const { view } = picture.room;
  const whole = Math.min(w / view.Wd, h / view.Hd);
  const figure = (FIGURE_HEIGHT * view.s(picture.room.height) * screenWidth) / w;
  picture.zoom = view.enabled ? Math.min(1, Math.max(whole, 1 / WIDEST_VIEW, SMALLEST_FIGURE / figure)) : 1;
  picture.w = w / picture.zoom;
  picture.h = h / picture.zoom;
}

/** The camera follows the player's feet. */
export function followPlayer(picture: InteriorPicture, pos: Point): void {
  const { view } = picture.room;
  const row = view.enabled ? pos.y + FEET : pos.y;
  const focus = { x: view.X(pos.x, row), y: view.Y(row) };
  picture.cam = cameraOrigin(focus, view.Wd, view.Hd, picture.w, picture.h);
}

export interface Moment {
  pos: Point;
  visit: InteriorVisit;
  inside: PeopleInside;
  /** Where the player sits in the ruler's place. */
  seat: Point | null;
  /** 0 to 0.999 from midnight. */
  day: number;
  dt: number;
  isPaused: boolean;
}

export function drawRoom(picture: InteriorPicture, moment: Moment): void {
  const { ctx, room, baked, pieces, cam, w, h, time } = picture;
  const { view } = room;
  const night = nightFactor(moment.day);
  if (!baked) return;
  ctx.save();
  ctx.scale(picture.zoom, picture.zoom);
  ctx.imageSmoothingEnabled = picture.isCoarse;
  ctx.save();
  ctx.translate(-cam.x, -cam.y);
  drawSurroundings(picture, baked);
  ctx.drawImage(baked.canvas, 0, baked.top);
  drawWindowShafts(ctx, picture.shafts, night);
  drawStanding(picture, moment);
  ctx.restore();

  if (view.enabled) picture.darkness(ctx, picture, night);
  ctx.save();
  ctx.translate(-cam.x, -cam.y);
  drawPropEffects(ctx, room, pieces, time);
  drawLightGlows(ctx, picture, night);
  drawDustMotes(ctx, room, picture.dust, moment.dt, moment.isPaused);
  ctx.restore();
  ctx.restore();
  if (view.enabled) picture.soften(ctx, w * picture.zoom, h * picture.zoom, (view.Y(moment.pos.y) - cam.y) / h, 0.35);
}

/** Pixels of the dark that lie under the edge of the room's picture, so that no seam is seen. */
const SEAM = 2;

/** The dark on those sides where the room's picture ends. */
function drawSurroundings({ ctx, backdrop, cam, w, h }: InteriorPicture, { canvas, top }: BakedRoom): void {
  const right = canvas.width - SEAM;
  const bottom = top + canvas.height - SEAM;
  backdrop(ctx, cam.x, cam.y, SEAM - cam.x, h);
  backdrop(ctx, right, cam.y, cam.x + w - right, h);
  backdrop(ctx, 0, cam.y, canvas.width, top + SEAM - cam.y);
  backdrop(ctx, 0, bottom, canvas.width, cam.y + h - bottom);
}

/** Everything upright, from the back to the front. */
function drawStanding(picture: InteriorPicture, moment: Moment): void {
  const { ctx, room, order, people, time } = picture;
  gatherPeople(picture, moment);
  const { count } = picture;
  let next = 0;
  for (const thing of order) {
    while (next < count && people[next]!.depth < thing.depth) drawPerson(picture, moment, people[next++]!);
    if ('canvas' in thing) {
      ctx.drawImage(thing.canvas, thing.x, thing.y);
    } else drawPiece(ctx, room, thing, time);
  }
  while (next < count) drawPerson(picture, moment, people[next++]!);
  ctx.globalAlpha = SEEN_THROUGH;
  for (let i = 0; i < count; i++) if (isHidden(picture, people[i]!)) drawPerson(picture, moment, people[i]!);
  ctx.globalAlpha = 1;
}

function drawPerson(picture: InteriorPicture, moment: Moment, { occupant, pose, speaks }: Standing): void {
  const { ctx, room, looks, steps, time } = picture;
  if (occupant) drawOccupant(ctx, room, occupant, pose, speaks, steps, time);
  else drawPlayerInside(ctx, room, looks, moment.visit, moment.pos, moment.seat, steps, time);
}

/** The strength with which people behind a wall show through it. */
const SEEN_THROUGH = 0.45;

/** Nobody is lost from sight: whoever a wall between rooms hides is drawn over it once more, faintly. */
function isHidden({ baked, room: { view } }: InteriorPicture, { pose }: Standing): boolean {
  const x = view.X(pose.x, pose.y);
  return baked!.walls.some((wall) => {
    const behind = wall.depth - pose.y;
    return wall.isHigh && behind > 0 && behind < INNER_WALL_HEIGHT && x > wall.x && x < wall.x + wall.canvas.width;
  });
}

/** Fills the list of people in order of depth; its records are used again in every frame. */
function gatherPeople(picture: InteriorPicture, { inside, pos, seat }: Moment): void {
  const { people, seating } = picture;
  picture.count = 0;
  for (const occupant of inside.values()) {
    const standing = nextRecord(picture, occupant);
    poseAt(seating, occupant, standing.pose);
    standing.tall = headHeight(occupant.npc, standing.pose.isSeated);
    // A cradle stands around whoever lies in it.
    standing.depth = isInfant(occupant.npc) ? occupant.pos.y + FEET - 1 : standing.pose.y - 1;
    standing.speaks = hasTheWord(occupant.npc, picture.time) && hasCompany(inside, occupant);
  }
  const player = nextRecord(picture, null);
  player.pose.x = seat?.x ?? pos.x;
  player.pose.y = (seat?.y ?? pos.y) + FEET;
  player.depth = player.pose.y;
  player.tall = FIGURE_HEIGHT;
  for (let i = 1; i < picture.count; i++) {
    const standing = people[i]!;
    let k = i;
    for (; k > 0 && people[k - 1]!.depth > standing.depth; k--) people[k] = people[k - 1]!;
    people[k] = standing;
  }
}

/** World pixels over which people talk with one another. */
const EARSHOT = 96;

function hasCompany(inside: PeopleInside, { npc, pos }: InteriorOccupant): boolean {
  for (const other of inside.values()) {
    const isNear = Math.hypot(other.pos.x - pos.x, other.pos.y - pos.y) < EARSHOT;
    if (isNear && other.npc !== npc && !other.moving && !isInfant(other.npc)) return true;
  }
  return false;
}

function nextRecord(picture: InteriorPicture, occupant: InteriorOccupant | null): Standing {
  const { people } = picture;
  people[picture.count] ??= {
    depth: 0,
    occupant,
    pose: { x: 0, y: 0, isSeated: false, isBack: false },
    tall: 0,
    speaks: false,
  };
  const standing = people[picture.count++]!;
  standing.occupant = occupant;
  return standing;
}

/** Somebody on the screen: the middle, the top of the head and the feet. */
export interface Figure {
  x: number;
  head: number;
  foot: number;
}

export function figureOnScreen(
  { room: { view }, cam, zoom }: InteriorPicture,
  { pose: { x, y }, tall }: Pick<Standing, 'pose' | 'tall'>,
  out: Figure,
): Figure {
  out.x = (view.X(x, y) - cam.x) * zoom;
  out.head = (view.Y(y) - tall * view.s(y) - cam.y) * zoom;
  out.foot = (view.Y(y) - cam.y) * zoom;
  return out;
}

/** Somebody in the frame that was drawn last; null for the player. */
export function standingOf({ people, count }: InteriorPicture, npc: Npc | null): Standing | undefined {
  const at = people.findIndex(({ occupant }) => (occupant?.npc ?? null) === npc);
  return at < 0 || at >= count ? undefined : people[at];
}
