/** Gates, walls, towers and the stone lanterns of the capital. */
import { VILLAGE_PALETTE as INK, PROP_DRAW_HEIGHTS } from '../../../data/towns/village-palette';
import { rectsOverlap } from '../../../rules/base/geometry';
import type { Point, Rect, Village } from '../../../rules/records/world';
import {
  blockedByWalls,
  capitalLanternPosts,
  type VillageGate,
  villageGates,
  WALL_DIMENSIONS,
  type WallSegment,
  wallSegments,
} from '../../../rules/towns/forts-layout';
import { BANNER_PATHS } from '../../kit/banner-cloth';
import { box } from '../../kit/brush';
import { glow } from '../../kit/soft-spot';
import { pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { bannerColour, drawBanner } from './banners';
import { drawTiledRoof } from './building-kit';
import { drawPlainGate, drawPlainGateEnd } from './plain-gates';
import { lanternGlow } from './props';
import { seasonPath, seasonPicture } from './season-pictures';
import { drawFenceAway, drawGateLintel, drawSideWall } from './side-walls';
import { drawSprite } from './sprites';
import type { TownPicture } from './town-picture';

/** Something to be drawn with everything else that stands, by the row of its foot. */
export interface FortPiece {
  row: number;
  /** All that the piece may paint, to leave it out when nothing of it is seen. */
  box: Rect;
  /** In world pixels at the scale of its row, unless it projects itself. */
  draw(town: TownPicture): void;
  projectsItself?: boolean;
  /** It gets thin over the player: how high and how far to each side of its middle it would hide somebody. */
  hides?: Readonly<{ height: number; aside: number }>;
}

/** Roofs and banners rise this much above the masonry and stand out this much at its sides. */
const ROOFS = 48;

/** Everything that encloses the settlement; asked once when the scene begins. */
export function fortPieces({ village, stature, switches }: TownPicture): FortPiece[] {
  const pieces: FortPiece[] = [];
  if (switches.gates) {
    for (const gate of villageGates(village)) pieces.push(...gatePieces(village, gate));
  }
  for (const post of capitalLanternPosts(village, stature)) {
    pieces.push({
      row: post.y,
      box: { x: post.x - 14, y: post.y - 84, w: 28, h: 88 },
      draw: (town) => drawStoneLantern(town, post),
    });
  }
  for (const segment of wallSegments(village, stature)) {
    const { x, y, w, topY, role } = segment;
    pieces.push({
      row: y,
      box: { x: x - ROOFS, y: topY - ROOFS, w: w + 2 * ROOFS, h: y - topY + ROOFS },
      draw: (town) => SEGMENT_PAINTERS[role](town, segment),
      projectsItself: role === 'wall-v',
      hides: role === 'gate-h' ? UNDER_GATEHOUSE : undefined,
    });
  }
  return pieces;
}

const UNDER_GATEHOUSE = { height: 120, aside: 100 } as const;
const UNDER_GATE = { height: 100, aside: 80 } as const;

const SEGMENT_PAINTERS = {
  tower: drawTower,
  'wall-h': drawWallRun,
  'wall-v': drawSideWall,
  'gate-h': drawGatehouse,
} as const;

/** What walkers cannot pass: it matches the walls that are drawn and leaves the streets open. */
export const fortWalls = ({ village, stature }: TownPicture): Rect[] => blockedByWalls(village, stature);

type Masonry = 'wall' | 'tower' | 'gatehouse';
const CASTLE = { wall: 'props/wall-castle', tower: 'props/tower-castle', gatehouse: 'props/gatehouse-castle' } as const;
const COURT = { wall: 'props/wall-court', tower: 'props/tower-court', gatehouse: 'props/gatehouse-court' } as const;

const masonry = (town: TownPicture, part: Masonry): HTMLImageElement | undefined =>
  seasonPicture(town, (town.stature === 'capital' ? COURT : CASTLE)[part]);

const FRONT_GATES = ['props/gate-0', 'props/gate-1', 'props/gate-2', 'props/gate-3', 'props/gate-4'] as const;
const GATE_ENDS = [
  'props/gate-end-0',
  'props/gate-end-1',
  'props/gate-end-2',
  'props/gate-end-3',
  'props/gate-end-4',
] as const;
const COURT_LANTERN = 'props/lantern-court';
const FENCE = 'props/fence';

/** Pictures for the loading cover. */
export function fortPaths(town: TownPicture): string[] {
  const { village, stature, switches } = town;
  const names: string[] = [];
  for (const { variant } of switches.gates ? villageGates(village).slice(0, 1) : []) {
    names.push(FRONT_GATES[variant], GATE_ENDS[variant]);
    if (isFenced(variant)) names.push(FENCE);
  }
  if (stature !== 'town') names.push(...Object.values(stature === 'capital' ? COURT : CASTLE));
  if (stature === 'capital') names.push(COURT_LANTERN);
  return [...names.map((name) => seasonPath(town, name)), ...(stature === 'town' ? [] : BANNER_PATHS)];
}

const isFenced = (variant: number): boolean => variant === 0 || variant === 3;

const FENCE_PIECE = 48;
const FENCE_PIECES = 3;
const FENCE_HEIGHT = 30;
/** From the northern edge of a gate over the main street to its two posts. */
const FAR_POST = 28;
const NEAR_POST = 106;
/** The far post stands this much further inside, so that the gate is seen a little from the front. */
const TURN = 30;

/** Pieces of a fence that leads away from a gate, until something stands in its way. */
function freePieces({ structures, props }: Village, pieceAt: (index: number) => Rect): Rect[] {
  const pieces: Rect[] = [];
  const isFree = (piece: Rect) =>
    !structures.some((building) => rectsOverlap(piece, building, 14)) &&
    !props.some((prop) => prop.kind !== 'tree' && rectsOverlap(piece, prop, prop.kind === 'house' ? 14 : 2));
  for (let i = 0; i < FENCE_PIECES; i++) {
    const piece = pieceAt(i);
    if (!isFree(piece)) break;
    pieces.push(piece);
  }
  return pieces;
}

/** Where a house stands right behind it, a gate over the main street is set this much further out. */
const FURTHER_OUT = [0, 28, 56] as const;

function roomBefore({ structures, props }: Village, { rect }: VillageGate, inward: number): number {
  const houses = [...structures, ...props.filter(({ kind }) => kind === 'house')];
  const isFree = (out: number) => {
    const post = { x: rect.x + rect.w / 2 + inward * (TURN / 2 - out) - 16, y: rect.y - 52, w: 32, h: 72 };
    return !houses.some((house) => rectsOverlap(post, house, 6));
  };
  return FURTHER_OUT.find(isFree) ?? FURTHER_OUT[2];
}

/** The gate, and on farms and at the inns of the highroad a fence on each side of it. */
function gatePieces(village: Village, gate: VillageGate): FortPiece[] {
  const { rect, edge, variant } = gate;
  const { x, y, w, h } = rect;
  if (edge === 'N' || edge === 'S') {
    const pieces: FortPiece[] = [
      {
        row: y + h,
        box: { x: x - 16, y: y - 80, w: w + 32, h: h + 84 },
        draw: (town) => drawFrontGate(town, gate),
        hides: UNDER_GATE,
      },
    ];
    if (!isFenced(variant)) return pieces;
    const fenceAt = (left: number): Rect => ({ x: left, y: y + h - 12, w: FENCE_PIECE, h: 12 });
    for (const fence of [
      ...freePieces(village, (i) => fenceAt(x - (i + 1) * FENCE_PIECE)),
      ...freePieces(village, (i) => fenceAt(x + w + i * FENCE_PIECE)),
    ]) {
      const seen = { x: fence.x, y: y + h - FENCE_HEIGHT, w: fence.w, h: FENCE_HEIGHT };
      pieces.push({ row: y + h, box: seen, draw: (town) => drawFence(town, fence) });
    }
    return pieces;
  }

  const inward = edge === 'W' ? 1 : -1;
  const middle = x + w / 2 - inward * roomBefore(village, gate, inward);
  const far = { x: middle + (inward * TURN) / 2, y: y + FAR_POST };
  const near = { x: middle - (inward * TURN) / 2, y: y + NEAR_POST };
  const post = (foot: Point): FortPiece => ({
    row: foot.y,
    box: { x: foot.x - 20, y: foot.y - 90, w: 40, h: 94 },
    draw: (town) => drawGatePost(town, gate, foot),
  });
  const pieces: FortPiece[] = [
    post(far),
    {
      row: near.y,
      box: { x: middle - 2 * TURN, y: y - 90, w: 4 * TURN, h: h + 90 },
      draw: (town) => drawGateLintel(town, variant, far, near),
      projectsItself: true,
    },
    post(near),
  ];
  if (!isFenced(variant)) return pieces;
  const fenceAt = (line: number, top: number): Rect => ({ x: line - 3, y: top, w: 6, h: FENCE_PIECE });
  for (const fence of [
    ...freePieces(village, (i) => fenceAt(far.x, far.y - (i + 1) * FENCE_PIECE)),
    ...freePieces(village, (i) => fenceAt(near.x, near.y + i * FENCE_PIECE)),
  ]) {
    pieces.push({
      row: fence.y + fence.h,
      box: { x: fence.x - 16, y: fence.y - FENCE_HEIGHT, w: 38, h: fence.h + FENCE_HEIGHT },
      draw: (town) => drawFenceAway(town, fence),
      projectsItself: true,
    });
  }
  return pieces;
}

function drawFrontGate(town: TownPicture, gate: VillageGate): void {
  const picture = seasonPicture(town, FRONT_GATES[gate.variant]);
  if (picture) drawSprite(town, picture, gate.rect, PROP_DRAW_HEIGHTS.gate);
  else drawPlainGate(town, gate.rect, gate.variant);
}

function drawGatePost(town: TownPicture, { variant }: VillageGate, { x, y }: Point): void {
  const picture = seasonPicture(town, GATE_ENDS[variant]);
  const ground = { x: x - 16, y: y - 32, w: 32, h: 32 };
  if (picture) drawSprite(town, picture, ground, pictureHeight(picture) / 2);
  else drawPlainGateEnd(town, ground, variant);
}

function drawFence(town: TownPicture, fence: Rect): void {
  const picture = seasonPicture(town, FENCE);
  if (picture) {
    drawSprite(town, picture, fence, FENCE_HEIGHT);
    return;
  }
  const { ctx } = town;
  const { x, y, w, h } = fence;
  const foot = y + h;
  box(ctx, INK.woodDark, x, foot - 20, w, 3);
  ctx.fillRect(x, foot - 11, w, 3);
  ctx.fillStyle = INK.woodWall;
  for (let picket = x + 2; picket < x + w; picket += 15) ctx.fillRect(picket, foot - 24, 2, 24);
}

/** A wall is one picture, repeated along the map's own rhythm so that its pieces join. */
function drawWallRun(town: TownPicture, { x, y, w, worldH }: Pick<WallSegment, 'x' | 'y' | 'w' | 'worldH'>): void {
  const picture = masonry(town, 'wall');
  if (!picture) {
    drawRampart(town, x, y, w, worldH, town.stature === 'capital' ? 12 : 10);
    return;
  }
  const { ctx } = town;
  const period = pictureWidth(picture) / 2;
  const tall = pictureHeight(picture) / 2;
  for (let at = x; at < x + w; ) {
    const from = at % period;
    const length = Math.min(period - from, x + w - at);
    ctx.drawImage(picture, 2 * from, 0, 2 * length, 2 * tall, at, y - tall, length, tall);
    at += length;
  }
}

function drawRampart({ ctx }: TownPicture, x: number, base: number, w: number, worldH: number, merlon: number): void {
  const top = base - worldH + merlon;
  box(ctx, INK.rampart, x, top, w, base - top);
  box(ctx, 'rgba(0, 0, 0, 0.2)', x, base - 0.28 * (base - top), w, 0.28 * (base - top));
  ctx.fillStyle = INK.crenel;
  for (let course = 0; top + 9 * course < base; course++) {
    ctx.fillRect(x, top + 9 * course, w, 1);
    for (let joint = (course % 2) * 13; joint < w; joint += 26) ctx.fillRect(x + joint, top + 9 * course, 1, 9);
  }
  box(ctx, INK.rampartLit, x, top, w, 2);
  for (let at = Math.ceil(x / 20) * 20; at + 13 <= x + w; at += 20) {
    box(ctx, INK.rampart, at, base - worldH, 13, merlon);
    box(ctx, INK.rampartLit, at, base - worldH, 13, 2);
  }
}

function drawTower(town: TownPicture, { x, y, w, worldH }: WallSegment): void {
  const picture = masonry(town, 'tower');
  if (picture) {
    const wide = pictureWidth(picture) / 2;
    const tall = pictureHeight(picture) / 2;
    town.ctx.drawImage(picture, x + w / 2 - wide / 2, y - tall, wide, tall);
  } else drawPlainTower(town, x, y, w, worldH);
  // Those that guard a street show whose town it is.
  const isCorner = y < 100 || y > town.height - 20;
  if (!isCorner) drawBanner(town, x + w / 2 - 9, y - TOWER_BANNER - 14, TOWER_BANNER, bannerColour(town));
}

const TOWER_BANNER = 28;

function drawPlainTower(town: TownPicture, x: number, base: number, w: number, worldH: number): void {
  const { ctx, stature } = town;
  const isCapital = stature === 'capital';
  const roof = base - worldH + 5;
  const top = roof + (isCapital ? 12 : 10);
  box(ctx, INK.rampart, x, top, w, base - top);
  box(ctx, 'rgba(0, 0, 0, 0.2)', x, base - 0.3 * (base - top), w, 0.3 * (base - top));
  ctx.fillStyle = INK.crenel;
  for (let course = top + 9; course < base; course += 9) ctx.fillRect(x, course, w, 1);
  box(ctx, INK.rampartLit, x, top, 3, base - top);
  box(ctx, INK.window, x + w / 2 - 2, top + 12, 4, 9);
  if (isCapital) drawTiledRoof(town, x - 3, roof, w + 6, 12, INK.roof, INK.roofLit);
  else drawTiledRoof(town, x - 3, roof, w + 6, 10, INK.slate, INK.slateLit);
  if (isCapital) box(ctx, INK.goldLit, x + w / 2 - 2, roof - 5, 4, 5);
}

const GATE_BANNER = 32;
/** From the middle of a gatehouse to the far side of its piers. */
const PIERS = 82;

function drawGatehouse(town: TownPicture, { x, y, w, worldH }: WallSegment): void {
  const { ctx, stature } = town;
  const { towerW } = WALL_DIMENSIONS[stature === 'capital' ? 'capital' : 'castle-seat'];
  const middle = x + w / 2;
  const picture = masonry(town, 'gatehouse');
  if (picture) {
    const wide = pictureWidth(picture) / 2;
    const tall = pictureHeight(picture) / 2;
    // The wall runs on to the piers of the gatehouse.
    const gap = w / 2 - PIERS;
    if (gap > 0) {
      drawWallRun(town, { x, y, w: gap, worldH });
      drawWallRun(town, { x: x + w - gap, y, w: gap, worldH });
    }
    ctx.drawImage(picture, middle - wide / 2, y - tall, wide, tall);
  } else {
    const inner = w - 2 * towerW;
    const top = y - 0.56 * worldH;
    box(ctx, INK.rampart, x + towerW, top, inner, 0.12 * worldH);
    drawTiledRoof(town, x + towerW - 4, top - 12, inner + 8, 12, INK.tileDark, INK.tileDarkLit);
    drawPlainTower(town, x, y, towerW, worldH);
    drawPlainTower(town, x + w - towerW, y, towerW, worldH);
  }
  // The guards' huts hide the piers of a castle's northern gate; there the banners hang over the passage.
  const isHidden = stature !== 'capital' && y < town.height / 2;
  const reach = isHidden ? 22 : PIERS - towerW / 2;
  const tall = isHidden ? 24 : GATE_BANNER;
  const top = y - (isHidden ? 62 : GATE_BANNER + 8);
  for (const aside of [-reach, reach]) drawBanner(town, middle + aside - 9, top, tall, bannerColour(town));
}

function drawStoneLantern(town: TownPicture, { x, y }: Point): void {
  const { ctx, night, time } = town;
  const picture = seasonPicture(town, COURT_LANTERN);
  if (picture) {
    const wide = pictureWidth(picture) / 2;
    const tall = pictureHeight(picture) / 2;
    ctx.drawImage(picture, x - wide / 2, y - tall, wide, tall);
    glow(ctx, x, y - 54, 28, (0.5 + 0.5 * night) * lanternGlow(time, x));
    return;
  }
  const head = y - 76;
  glow(ctx, x, head + 6, 20, night * lanternGlow(time, x));
  box(ctx, INK.shadow, x - 10, y - 2, 20, 3);
  box(ctx, INK.rampart, x - 8, y - 62, 16, 62);
  box(ctx, INK.rampartLit, x - 8, y - 62, 3, 62);
  box(ctx, INK.roadStone, x - 11, y - 8, 22, 8);
  box(ctx, INK.lantern, x - 10, head, 20, 12);
  box(ctx, INK.lanternLit, x - 10, head + 4, 20, 4);
  box(ctx, INK.door, x - 2, head + 3, 4, 5);
  box(ctx, INK.roadStone, x - 12, head - 6, 24, 5);
}

const FOOTING = '#68625a';
const SHADE = 'rgba(16, 20, 38, 0.3)';

/** Ground painter: the stones on which the walls stand, and the shade at their feet. Streets stay free. */
export function paintWallFootings({ ctx, village, stature }: TownPicture): void {
  if (stature === 'town') return;
  const { footing, wallDepth } = WALL_DIMENSIONS[stature];
  for (const { role, x, y, w, y0, y1 } of wallSegments(village, stature)) {
    if (role === 'wall-v') {
      const line = x < wallDepth ? wallDepth : x + 3;
      box(ctx, FOOTING, line - footing / 2, y0, footing, y1 - y0);
      box(ctx, SHADE, line + footing / 2, y0, 7, y1 - y0);
    } else if (role !== 'gate-h') {
      const reach = role === 'tower' ? 12 : 0;
      box(ctx, FOOTING, x - reach, y - 4, w + 2 * reach, 7);
      box(ctx, SHADE, x - reach, y + 3, w + 2 * reach, 7);
    }
  }
}
