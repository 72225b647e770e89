/** Castles to steal into: halls, rooms and doors, and the guards who watch them. The same seed builds the same castle. */
import { clampBetween, type Rng } from '../base/rng';
import type { Point, Rect } from '../records/world';

/** What a tile of a castle is. Walls stop feet and eyes; nothing else does. */
export const CASTLE = { wall: 0, hall: 1, room: 2, door: 3 } as const;
/** Pixels. */
export const CASTLE_TILE = 32;
/**
 * In tiles, for both sides of a region. The wall ring takes one tile from each side, so the
 * smallest room is 5 by 5. LARGEST_REGION is 7 + 2 + 7: a cut always leaves this much on both
 * sides of the new hall.
 */
const CASTLE_MIN_REGION = 7;

/** From this length on a region is cut in two. */
const LARGEST_REGION = 16;
/** From this length on a room may be split. */
const SPLIT_FROM = 11;

interface CastleGuardSpec {
  id: number;
  /** One place for a sentry, the turning points of a patrol. */
  route: Point[];
  /** Pixels a second. */
  speed: number;
  /**
   * Seconds of standing at each end of a round; 0 for a sentry, who stands anyway.
   */
  pauseSec: number;
  /** How far the eyes wander to both sides while standing, in radians. */
  sweep: number;
  facing: number;
  /**
   * Pixels already walked on a round, but for a sentry the seconds that his sweep has already run,
   * so that guards do not move in step.
   */
  startDist: number;
}

export interface CastleMap {
  tilesX: number;
  tilesY: number;
  /**
   * Row by row, one CASTLE value a tile, at ty * tilesX + tx. A new array is all zeros and
   * therefore all wall; building means carving.
   */
  grid: Uint8Array;
  /** In tiles. */
  rooms: Rect[];
  /**
   * In tiles, both the doors between split rooms and those to the halls.
   */
  doorways: Rect[];
  /** In pixels. */
  entrance: Rect;
  spawn: Point;
  lordRoom: Rect;
  lordPos: Point;
  guards: CastleGuardSpec[];
  lanterns: Point[];
}

type Grid = Pick<CastleMap, 'grid' | 'tilesX' | 'tilesY'>;

/** East, west, south, north: the order in which ways are tried. */
const WAYS = [
  [1, 0, 0],
  [-1, 0, Math.PI],
  [0, 1, Math.PI / 2],
  [0, -1, -Math.PI / 2],
] as const;

const middleOf = (tx: number, ty: number): Point => ({
  x: tx * CASTLE_TILE + CASTLE_TILE / 2,
  y: ty * CASTLE_TILE + CASTLE_TILE / 2,
});

/**
 * Everything outside the grid counts as wall, so callers may ask about neighbours of a border tile
 * without checking bounds.
 */
export function castleTileAt({ grid, tilesX, tilesY }: Grid, tx: number, ty: number): number {
  return tx < 0 || ty < 0 || tx >= tilesX || ty >= tilesY ? CASTLE.wall : grid[ty * tilesX + tx]!;
}

/**
 * Steps from one tile to each other tile, breadth first; -1 stays where no way leads, and
 * everywhere if the start is a wall. The loop runs over the queue while it grows, which array
 * iteration allows.
 */
export function floodDistances(grid: Uint8Array, tilesX: number, tilesY: number, tx: number, ty: number): Int32Array {
  const steps = new Int32Array(grid.length).fill(-1);
  const plan = { grid, tilesX, tilesY };
  if (castleTileAt(plan, tx, ty) === CASTLE.wall) return steps;
  const queue = [ty * tilesX + tx];
  steps[queue[0]!] = 0;
  for (const at of queue) {
    const [x, y] = [at % tilesX, Math.floor(at / tilesX)];
    for (const [dx, dy] of WAYS) {
      // East of the last column this index is already the first tile of the next row. The check by
      // coordinates below has to come first, as it turns such a step into a wall.
      const next = (y + dy) * tilesX + x + dx;
      if (castleTileAt(plan, x + dx, y + dy) === CASTLE.wall || steps[next] !== -1) continue;
      steps[next] = steps[at]! + 1;
      queue.push(next);
    }
  }
  return steps;
}

/** The turning points of a shortest way, or null when there is none. */
export function findGridPath(grid: Uint8Array, tilesX: number, tilesY: number, from: Point, to: Point): Point[] | null {
  const tileOf = ({ x, y }: Point) => Math.floor(y / CASTLE_TILE) * tilesX + Math.floor(x / CASTLE_TILE);
  const plan = { grid, tilesX, tilesY };
  const [start, goal] = [tileOf(from), tileOf(to)];
  const before = new Int32Array(grid.length).fill(-1);
  // The start is its own predecessor. That marks it as visited and tells it apart from the -1 of
  // tiles not reached.
  before[start] = start;
  const queue = [start];
  for (const at of queue) {
    if (at === goal) break;
    const [x, y] = [at % tilesX, Math.floor(at / tilesX)];
    for (const [dx, dy] of WAYS) {
      const next = (y + dy) * tilesX + x + dx;
      if (castleTileAt(plan, x + dx, y + dy) === CASTLE.wall || before[next] !== -1) continue;
      before[next] = at;
      queue.push(next);
    }
  }
  // The search stops at the goal or when the queue runs dry; in the second case the goal has no
  // predecessor.
  if (before[goal] === -1) return null;
  const chain: Point[] = [];
  for (let at = goal; ; at = before[at]!) {
    chain.unshift(middleOf(at % tilesX, Math.floor(at / tilesX)));
    if (at === start) break;
  }
  const turns = [chain[0]!];
  for (let i = 1; i < chain.length; i++) {
    // A cross product of the way so far and the next step: it is zero while they run straight on.
    // From (16, 16) over (48, 16) to (48, 48) it compares 32 * 32 with 0 * 0, so the middle point
    // is kept. The last point has no next one and is kept as well.
    const [last, here, next] = [turns.at(-1)!, chain[i]!, chain[i + 1]];
    const bends = next && (here.x - last.x) * (next.y - here.y) !== (here.y - last.y) * (next.x - here.x);
    if (!next || bends) turns.push(here);
  }
  return turns;
}

/**
 * The open tile nearest to the middle, counted in steps across and along. In a room 6 wide two
 * columns are equally near; the first one found wins. Null if the whole area is wall.
 */
export function roomCentreTile(grid: Uint8Array, tilesX: number, room: Rect): Point | null {
  const [cx, cy] = [room.x + (room.w - 1) / 2, room.y + (room.h - 1) / 2];
  let best: Point | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (let y = room.y; y < room.y + room.h; y++) {
    for (let x = room.x; x < room.x + room.w; x++) {
      const away = Math.abs(x - cx) + Math.abs(y - cy);
      if (grid[y * tilesX + x] === CASTLE.wall || away >= least) continue;
      best = { x, y };
      least = away;
    }
  }
  return best;
}

/**
 * A route of one point has length 0, by which stepPatrol knows that there is nothing to walk.
 */
export function pathLength(points: readonly Point[]): number {
  let sum = 0;
  for (let i = 1; i < points.length; i++) {
    sum += Math.hypot(points[i]!.x - points[i - 1]!.x, points[i]!.y - points[i - 1]!.y);
  }
  return sum;
}

export function generateCastle(rng: Rng, ward: number): CastleMap {
  const watch = clampBetween(ward, 0, 100);
  // Ward 45 adds 2 columns and ward 100 adds 8, so the width runs from 46 to 60. Both sizes stay
  // even.
  const tilesX = 46 + 2 * rng.int(0, 3) + 2 * Math.floor(watch / 25);
  const tilesY = 32 + 2 * rng.int(0, 2) + 2 * Math.floor(watch / 34);
  const grid = new Uint8Array(tilesX * tilesY);
  const rooms: Rect[] = [];
  const doorways: Rect[] = [];
  const fill = ({ x, y, w, h }: Rect, what: number) => {
    for (let row = y; row < y + h; row++) grid.fill(what, row * tilesX + x, row * tilesX + x + w);
  };

  // Two columns of hall from top to bottom. The range leaves at least 7 columns on each side
  // between the hall and the outer wall, enough for a region.
  const spine = 8 + rng.int(0, tilesX - 18);
  fill({ x: spine, y: 1, w: 2, h: tilesY - 2 }, CASTLE.hall);
  const partition = (region: Rect): void => {
    const { x, y, w, h } = region;
    if (w < CASTLE_MIN_REGION || h < CASTLE_MIN_REGION) return;
    if (w < LARGEST_REGION && h < LARGEST_REGION) {
      furnishRegion(rng, region, fill, rooms, doorways);
      return;
    }
    // The longer side is cut. The coin is thrown for large squares alone, so other regions use up
    // no draw here. Whichever side is chosen has at least 16 tiles, which keeps the ranges below
    // from turning negative.
    const isUpright = w >= LARGEST_REGION && h >= LARGEST_REGION ? (w === h ? rng.chance(0.5) : w > h) : w > h;
    if (isUpright) {
      // With w = 16 the range is 0 to 0: 7 columns to the left, 2 of hall, 7 to the right.
      const c = x + CASTLE_MIN_REGION + rng.int(0, w - LARGEST_REGION);
      fill({ x: c, y, w: 2, h }, CASTLE.hall);
      partition({ x, y, w: c - x, h });
      partition({ x: c + 2, y, w: x + w - c - 2, h });
    } else {
      const r = y + CASTLE_MIN_REGION + rng.int(0, h - LARGEST_REGION);
      fill({ x, y: r, w, h: 2 }, CASTLE.hall);
      partition({ x, y, w, h: r - y });
      partition({ x, y: r + 2, w, h: y + h - r - 2 });
    }
  };
  partition({ x: 1, y: 1, w: spine - 1, h: tilesY - 2 });
  partition({ x: spine + 2, y: 1, w: tilesX - 3 - spine, h: tilesY - 2 });

  const plan = { grid, tilesX, tilesY };
  // Doors come after both partitions, because a door needs a finished hall behind the wall.
  const posts = rooms.flatMap((room) => openDoors(rng, plan, room, fill, doorways));
  // On the line between the two columns of the hall, in its lowest row. Rounded down, this x
  // belongs to column spine + 1, where the flood below starts.
  const spawn = { x: (spine + 1) * CASTLE_TILE, y: (tilesY - 2) * CASTLE_TILE + CASTLE_TILE / 2 };
  const steps = floodDistances(grid, tilesX, tilesY, spine + 1, tilesY - 2);

  let lordRoom = rooms[0] ?? { x: spine, y: 1, w: 2, h: 2 };
  let lordPos = middleOf(spine, 1);
  let highest = Number.NEGATIVE_INFINITY;
  for (const room of rooms) {
    const centre = roomCentreTile(grid, tilesX, room);
    const away = centre ? steps[centre.y * tilesX + centre.x]! : -1;
    // Distance decides, and size counts for at most five steps. A room of 25 tiles at 30 steps
    // scores 265 and beats one of 49 tiles at 28 steps with 264.
    const score = 8 * away + Math.min(40, room.w * room.h);
    if (!centre || away < 0 || score <= highest) continue;
    [lordRoom, lordPos, highest] = [room, middleOf(centre.x, centre.y), score];
  }

  const lanterns = doorways.map(({ x, y, w, h }) => ({
    x: (x + w / 2) * CASTLE_TILE,
    y: (y + h / 2) * CASTLE_TILE,
  }));
  for (let ty = 1; ty <= tilesY - 2; ty++) {
    for (let tx = 1; tx <= tilesX - 2; tx++) {
      // A lantern hangs on the wall above a hall tile. The chance is drawn for such tiles alone,
      // so a changed layout also shifts the draws of the guards, who are posted afterwards.
      if (castleTileAt(plan, tx, ty) !== CASTLE.hall || castleTileAt(plan, tx, ty - 1) !== CASTLE.wall) continue;
      if (rng.chance(0.06)) lanterns.push({ x: tx * CASTLE_TILE + 16, y: ty * CASTLE_TILE + 6 });
    }
  }

  return {
    ...plan,
    rooms,
    doorways,
    entrance: { x: spine * CASTLE_TILE, y: (tilesY - 1) * CASTLE_TILE, w: 2 * CASTLE_TILE, h: CASTLE_TILE },
    spawn,
    lordRoom,
    lordPos,
    guards: postGuards(rng, plan, posts, lordRoom, lordPos, watch),
    lanterns,
  };
}

type Fill = (area: Rect, what: number) => void;

/**
 * Leaves a ring of wall around the region and carves the inside as one room, or as two with a wall
 * and a door between them. The halls are not touched; openDoors breaks through the ring later.
 */
function furnishRegion(rng: Rng, region: Rect, fill: Fill, rooms: Rect[], doorways: Rect[]): void {
  const room = { x: region.x + 1, y: region.y + 1, w: region.w - 2, h: region.h - 2 };
  const { x, y, w, h } = room;
  fill(room, CASTLE.room);
  if ((w < SPLIT_FROM && h < SPLIT_FROM) || !rng.chance(0.55)) {
    rooms.push(room);
    return;
  }
  if (w >= SPLIT_FROM && (h < SPLIT_FROM || h <= w)) {
    // SPLIT_FROM is 5 + 1 + 5, so each half keeps at least five tiles: with w = 11 the wall can
    // stand only at x + 5.
    const k = x + 5 + rng.int(0, w - SPLIT_FROM);
    fill({ x: k, y, w: 1, h }, CASTLE.wall);
    const door = { x: k, y: y + rng.int(0, h - 2), w: 1, h: 2 };
    fill(door, CASTLE.door);
    doorways.push(door);
    rooms.push({ x, y, w: k - x, h }, { x: k + 1, y, w: x + w - k - 1, h });
  } else {
    const k = y + 5 + rng.int(0, h - SPLIT_FROM);
    fill({ x, y: k, w, h: 1 }, CASTLE.wall);
    const door = { x: x + rng.int(0, w - 2), y: k, w: 2, h: 1 };
    fill(door, CASTLE.door);
    doorways.push(door);
    rooms.push({ x, y, w, h: k - y }, { x, y: k + 1, w, h: y + h - k - 1 });
  }
}

/** A wall tile that could be a door, and the way out of the room through it. */
interface Opening extends Point {
  dx: number;
  dy: number;
}

/** Opens one or two doors to the halls; a guard may stand before each. */
function openDoors(rng: Rng, plan: Grid, room: Rect, fill: Fill, doorways: Rect[]): Point[] {
  // Openings grouped by direction. The map keeps the order in which sides were first found, and
  // the draws below pick by that order, so the order of the look calls is part of what a seed
  // builds.
  const sides = new Map<string, Opening[]>();
  const look = (x: number, y: number, dx: number, dy: number) => {
    // A wall is worth opening only with a hall right behind it. A half of a split room may have no
    // such side; it then gets no door here and relies on the one in the dividing wall.
    if (castleTileAt(plan, x, y) !== CASTLE.wall || castleTileAt(plan, x + dx, y + dy) !== CASTLE.hall) return;
    const side = `${dx} ${dy}`;
    sides.set(side, [...(sides.get(side) ?? []), { x, y, dx, dy }]);
  };
  for (let x = room.x; x < room.x + room.w - 1; x++) {
    look(x, room.y - 1, 0, -1);
    look(x, room.y + room.h, 0, 1);
  }
  for (let y = room.y; y < room.y + room.h - 1; y++) {
    look(room.x - 1, y, -1, 0);
    look(room.x + room.w, y, 1, 0);
  }

  const open = (openings: readonly Opening[]): Point => {
    const { x, y, dx, dy } = rng.pick(openings);
    const [alongX, alongY] = dy === 0 ? [0, 1] : [1, 0];
    // The door is two tiles wide if the next tile along the wall is an opening too, and one tile
    // otherwise, as at the last opening of a side.
    const isWide = openings.some((other) => other.x === x + alongX && other.y === y + alongY);
    const door = { x, y, w: isWide ? 1 + alongX : 1, h: isWide ? 1 + alongY : 1 };
    fill(door, CASTLE.door);
    doorways.push(door);
    return middleOf(x + dx, y + dy);
  };
  const left = [...sides.values()];
  if (left.length === 0) return [];
  // The chosen side is taken out of the list, so a second door opens on another side.
  const posts = [open(left.splice(rng.int(0, left.length - 1), 1)[0]!)];
  // From 42 tiles on, such as 6 by 7, a second door is certain and no chance is drawn.
  if (left.length > 0 && (room.w * room.h >= 42 || rng.chance(0.35))) {
    posts.push(open(left[rng.int(0, left.length - 1)]!));
  }
  return posts;
}

/** Nobody stands guard nearer than this to the lord's room. */
const QUIET = 80;
/**
 * In pixels, six tiles, measured straight between the two ends and not along the way.
 */
const SHORTEST_ROUND = 192;

/**
 * Sentries take the posts nearest to the lord that respect QUIET; then rounds are laid between
 * pairs of posts. Rounds may also end at the lord's own door: a post there is one and a half tiles
 * from the room, 48 pixels, too near for a sentry but not for them.
 */
function postGuards(
  rng: Rng,
  plan: Grid,
  allPosts: readonly Point[],
  lordRoom: Rect,
  lordPos: Point,
  watch: number,
): CastleGuardSpec[] {
  const [left, top] = [lordRoom.x * CASTLE_TILE, lordRoom.y * CASTLE_TILE];
  const [right, bottom] = [left + lordRoom.w * CASTLE_TILE, top + lordRoom.h * CASTLE_TILE];
  // Distance to the edge of the room, 0 inside. Of the three values for each axis at most one is
  // positive, on the side where the point lies outside.
  const fromRoom = ({ x, y }: Point) => Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
  const fromLord = ({ x, y }: Point) => Math.hypot(x - lordPos.x, y - lordPos.y);
  const posts = allPosts.filter((post) => fromRoom(post) > 0);

  // Ward 45 gives 1 + 1 sentries and up to 3 + 2 rounds, seven guards together. Filtering makes a
  // new array, so the sorting does not reorder the posts that are drawn by index below.
  const guards: CastleGuardSpec[] = posts
    .filter((post) => fromRoom(post) >= QUIET)
    .sort((a, b) => fromLord(a) - fromLord(b))
    .slice(0, 1 + Math.floor(watch / 40))
    .map((post, id) => ({
      id,
      route: [post],
      speed: 0,
      pauseSec: 0,
      sweep: 0.9 + 0.5 * rng.next(),
      facing: longestView(plan, post),
      startDist: 10 * rng.next(),
    }));

  // Without posts this is 0 and the loop does not run, so no index is drawn from an empty list.
  const wanted = Math.min(Math.max(0, posts.length - guards.length), 3 + Math.floor(watch / 22));
  const tried = new Set<string>();
  let rounds = 0;
  // Pairs can fail for several reasons, so the number of attempts is limited and a castle may end
  // up with fewer rounds than wanted.
  for (let attempt = 0; attempt < 4 * wanted && rounds < wanted; attempt++) {
    const i = rng.int(0, posts.length - 1);
    const j = rng.int(0, posts.length - 1);
    // The smaller index goes first, so that 2 to 5 and 5 to 2 count as the same round.
    const pair = `${Math.min(i, j)} ${Math.max(i, j)}`;
    if (i === j || tried.has(pair)) continue;
    tried.add(pair);
    const [from, to] = [posts[i]!, posts[j]!];
    if (Math.hypot(to.x - from.x, to.y - from.y) < SHORTEST_ROUND) continue;
    const route = findGridPath(plan.grid, plan.tilesX, plan.tilesY, from, to);
    if (!route || route.length < 2) continue;
    rounds++;
    guards.push({
      id: guards.length,
      route,
      speed: 62 + rng.int(0, 16),
      pauseSec: 1.2 + 1.4 * rng.next(),
      sweep: 0.7 + 0.5 * rng.next(),
      facing: 0,
      startDist: rng.next() * pathLength(route),
    });
  }
  return guards;
}

/**
 * Looks up to 12 tiles each way and returns the angle of the longest view. On a tie the earlier
 * entry of WAYS stays, because a later one has to be strictly longer.
 */
function longestView(plan: Grid, post: Point): number {
  const [tx, ty] = [Math.floor(post.x / CASTLE_TILE), Math.floor(post.y / CASTLE_TILE)];
  let [facing, farthest] = [0, -1];
  for (const [dx, dy, angle] of WAYS) {
    let run = 0;
    while (run < 12 && castleTileAt(plan, tx + dx * (run + 1), ty + dy * (run + 1)) !== CASTLE.wall) run++;
    if (run > farthest) [facing, farthest] = [angle, run];
  }
  return facing;
}
