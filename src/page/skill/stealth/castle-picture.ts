/** A castle with its roofs taken off, painted once: floors, walls, doors, the gate and the lanterns. */
import { WALL_LOOKS } from '../../../data/towns/interior-looks';
import type { Point, Rect } from '../../../rules/records/world';
import { CASTLE, type CastleMap, castleTileAt, CASTLE_TILE as TILE } from '../../../rules/undertakings/castle-plan';
import {
  drawFloorLightPatches,
  drawInteriorFloor,
  drawPlankWash,
  drawWallContactShadows,
} from '../../interiors/paint/floor';
import { drawTatami } from '../../interiors/paint/tatami';
import { drawWallStrip } from '../../interiors/paint/walls';
import { toned } from '../../interiors/paint/wood';
import { makeDioramaProjection } from '../../interiors/projection';
import type { Room } from '../../interiors/room';
import { box } from '../../kit/brush';
import { hashPair } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';

type Ctx = CanvasRenderingContext2D;

const INK = '#100c0a';
const VOID = '#0b0a0e';
const { rail } = WALL_LOOKS.manor;

/** What stands along the wall of a chamber, from the left: where one sleeps, writes, is armed, dresses or is received. */
const FURNISHED = [
  ['screen-3q-manor', 'armorstand-3q', 'katanakake-3q', 'hibachi-3q'],
  ['bed-3q-manor', 'chest-3q-manor', 'bed-3q-manor'],
  ['writingdesk-3q', 'tsuitate-3q', 'hibachi-3q'],
  ['spearrack-3q', 'katanakake-3q', 'spearrack-3q', 'chest-3q-manor'],
  ['kimonorack-3q', 'chest-3q-manor', 'futon-3q', 'bonsai-3q'],
  ['lowtable-3q-manor', 'screen-3q-manor', 'bonsai-3q'],
] as const;
const pathOf = (thing: string): string => `interior/${thing}.png`;

/**
 * These should be loaded before paintCastle runs. The castle is painted once, and a piece of
 * furniture whose picture is not there is simply left out of it.
 */
export const CASTLE_PICTURES: readonly string[] = [
  'tiles/floor-wood.png',
  'tiles/floor-tatami-v3.png',
  'tiles/floor-tatami-grand.png',
  'interior/wall-manor.png',
  'interior/lantern-v2.png',
  ...new Set(FURNISHED.flat().map(pathOf)),
];

/** Tiles in a row that pass the test, in pixels. */
function runs(map: CastleMap, isIn: (x: number, y: number) => boolean): Rect[] {
  // Joins neighbours within a row but not across rows, so a block two tiles high becomes two
  // strips. If tiles 3, 4 and 5 of a row pass, the strip starts at 3 tiles and is 3 tiles wide.
  const found: Rect[] = [];
  for (let y = 0; y < map.tilesY; y++) {
    for (let x = 0; x < map.tilesX; x++) {
      if (!isIn(x, y)) continue;
      const from = x;
      // Moves the outer x along as well, so that tiles already taken are not looked at again.
      while (x + 1 < map.tilesX && isIn(x + 1, y)) x++;
      found.push({ x: from * TILE, y: y * TILE, w: (x + 1 - from) * TILE, h: TILE });
    }
  }
  return found;
}

/** The castle as the painters of rooms know their houses. */
function asRoom(map: CastleMap, faces: readonly Rect[]): Room {
  const [width, height] = [map.tilesX * TILE, map.tilesY * TILE];
  // The floor and wall painters ask for a whole Room. What the castle does not have is given as
  // empty lists, and the faces of its walls go in as back walls.
  return {
    layout: {
      key: 'castle',
      kind: 'manor',
      name: '',
      opulence: 1,
      tilesX: map.tilesX,
      tilesY: map.tilesY,
      structures: [],
      props: [],
      door: map.entrance,
      spawn: map.spawn,
      stations: [],
      anchors: [],
      paths: { rooms: [], exit: map.spawn },
      gaps: [],
      rooms: [],
    },
    look: 'manor',
    view: makeDioramaProjection(width, height, false),
    width,
    height,
    front: height - TILE,
    backWalls: faces,
    sideWalls: [],
    innerWalls: [],
    partitions: [],
    furniture: [],
    hasWindows: false,
  };
}

/** `density` pixels of the picture stand for one of the castle. */
export function paintCastle(map: CastleMap, density: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(map.tilesX * TILE * density);
  canvas.height = Math.round(map.tilesY * TILE * density);
  const ctx = canvas.getContext('2d');
  // Without a context the canvas is returned with its size but blank.
  if (!ctx) return canvas;
  // From here on everything is painted in pixels of the castle, whatever the density.
  ctx.scale(density, density);
  ctx.imageSmoothingQuality = 'high';
  const isWall = (x: number, y: number) => castleTileAt(map, x, y) === CASTLE.wall;
  // A wall tile with no wall below it shows its front; the other wall tiles are seen from above.
  const isFace = (x: number, y: number) => isWall(x, y) && !isWall(x, y + 1);
  const faces = runs(map, isFace);
  const room = asRoom(map, faces);

  drawInteriorFloor(ctx, room);
  drawPlankWash(ctx, room);
  drawFloorLightPatches(ctx, room);
  const grand: Room = { ...room, look: 'palace' };
  for (const chamber of map.rooms) {
    const { x, y, w, h } = chamber;
    const mats = { kind: 'tatami', x: x * TILE, y: y * TILE, w: w * TILE, h: h * TILE };
    // Compared as an object, so lordRoom has to be the very entry of map.rooms and not a copy, or
    // no chamber gets the grand mats.
    drawTatami(ctx, chamber === map.lordRoom ? grand : room, mats);
  }
  // After the mats, so that the shadows of the walls fall on them too.
  drawWallContactShadows(ctx, room);
  for (const { x, y, w, h } of map.doorways) {
    box(ctx, toned(rail, 0.62), x * TILE, y * TILE, w * TILE, h * TILE);
    for (let at = 8; at < Math.min(w, h) * TILE; at += 8) {
      if (h > w) box(ctx, 'rgba(0, 0, 0, 0.25)', x * TILE + at, y * TILE, 1, h * TILE);
      else box(ctx, 'rgba(0, 0, 0, 0.25)', x * TILE, y * TILE + at, w * TILE, 1);
    }
    box(ctx, 'rgba(0, 0, 0, 0.4)', x * TILE, y * TILE, w * TILE, 4);
  }
  // The tops come first, then the faces, and then the furniture, which stands before the faces and
  // reaches up over them.
  paintWallTops(ctx, map, isWall, isFace);
  for (const face of faces) drawWallStrip(ctx, room, face, TILE);
  for (const chamber of map.rooms) furnish(ctx, map, chamber);
  paintGate(ctx, map.entrance);
  for (const lantern of map.lanterns) paintLantern(ctx, lantern);
  return canvas;
}

/** Pictures of furniture hold so many pixels for one of the castle. */
const FURNITURE_FINENESS = 2.4;
/**
 * Between one thing and the next; after a door half of it is left free.
 */
const FURNITURE_GAP = 20;

/** Against the far wall, and not before a door. */
function furnish(ctx: Ctx, { lordRoom, doorways }: CastleMap, chamber: Rect): void {
  const { x, y, w } = chamber;
  // The first row is kept for the lord. Other chambers choose among the remaining five by their
  // position, so a chamber looks the same whenever it is painted: a hash of 12 gives 1 + 2 = 3,
  // the fourth row.
  const things = FURNISHED[chamber === lordRoom ? 0 : 1 + (hashPair(x, y) % (FURNISHED.length - 1))]!;
  // Keeps the doors in the upper wall, which begin above the chamber and reach its edge. With y =
  // 5, a door at 4 that is 1 high counts, since 4 < 5 and 4 + 1 >= 5.
  const doors = doorways.filter((door) => door.y < y && door.y + door.h >= y);
  let left = x * TILE + 12;
  for (const thing of things) {
    const image = loadImage(pathOf(thing));
    if (!image) continue;
    const [wide, tall] = [image.naturalWidth / FURNITURE_FINENESS, image.naturalHeight / FURNITURE_FINENESS];
    // Finds a door whose width overlaps the place where this thing would stand; the thing then
    // moves to the right of it.
    const door = doors.find((each) => each.x * TILE < left + wide && (each.x + each.w) * TILE > left);
    if (door) left = (door.x + door.w) * TILE + FURNITURE_GAP / 2;
    // The row ends at the first thing that does not fit; narrower ones after it are not tried.
    if (left + wide > (x + w) * TILE - 12) return;
    // Taller things stand further into the room, up to 24 pixels: one 30 tall has its foot at 21,
    // one 60 tall at 24.
    const foot = y * TILE + Math.min(24, 6 + tall / 2);
    box(ctx, 'rgba(0, 0, 0, 0.35)', left + 1, foot - 3, wide + 2, 5);
    ctx.drawImage(image, Math.round(left), Math.round(foot - tall), Math.round(wide), Math.round(tall));
    left += wide + FURNITURE_GAP;
  }
}

type TileTest = (x: number, y: number) => boolean;

/** Boards on top of the walls, with a beam along every floor; what lies deeper is dark. */
function paintWallTops(ctx: Ctx, map: CastleMap, isWall: TileTest, isFace: TileTest): void {
  const isTop = (x: number, y: number) => isWall(x, y) && !isFace(x, y);
  // Everything is darkened first. The loop below then lays boards where a floor is near, so the
  // depth of a thick wall stays dark.
  for (const { x, y, w, h } of runs(map, isTop)) box(ctx, VOID, x, y, w, h);
  for (let ty = 0; ty < map.tilesY; ty++) {
    for (let tx = 0; tx < map.tilesX; tx++) {
      if (!isTop(tx, ty)) continue;
      const [x, y] = [tx * TILE, ty * TILE];
      // Looks at the eight tiles around as well, so a wall that meets a floor only at its corner
      // gets boards too.
      const isNear = [-1, 0, 1].some((dx) => [-1, 0, 1].some((dy) => !isWall(tx + dx, ty + dy)));
      if (isNear) {
        box(ctx, toned(rail, 0.44), x, y, TILE, TILE);
        for (const [at, colour] of GRAIN) box(ctx, colour, x, y + at, TILE, 1);
      }
      const [west, east, north] = [!isWall(tx - 1, ty), !isWall(tx + 1, ty), !isWall(tx, ty - 1)];
      // Paints an upright beam of BEAM pixels. `isLeft` says on which side the floor lies: the
      // thick dark edge and the light line go there, the thin edge goes to the inner side.
      const beamX = (left: number, isLeft: boolean) => {
        box(ctx, toned(rail, 0.74), left, y, BEAM, TILE);
        box(ctx, toned(rail, 1.05), isLeft ? left + 2 : left + BEAM - 4, y, 2, TILE);
        box(ctx, INK, isLeft ? left : left + BEAM - 2, y, 2, TILE);
        box(ctx, INK, isLeft ? left + BEAM : left - 1, y, 1, TILE);
        if (ty % 4 === 0) box(ctx, 'rgba(0, 0, 0, 0.45)', left, y + 10, BEAM, 1);
      };
      if (west) beamX(x, true);
      if (east) beamX(x + TILE - BEAM, false);
      // Just the upper side is left to close. A floor below cannot occur here, because such a tile
      // is a face and was passed over above.
      if (!north) continue;
      box(ctx, toned(rail, 0.74), x, y, TILE, BEAM);
      box(ctx, toned(rail, 1.12), x, y + 2, TILE, 2);
      box(ctx, INK, x, y, TILE, 2);
      box(ctx, INK, x, y + BEAM, TILE, 1);
      if (tx % 4 === 0) box(ctx, 'rgba(0, 0, 0, 0.45)', x + 10, y, 1, BEAM);
    }
  }
}

/** Of the beam that closes a wall. */
const BEAM = 9;
/**
 * Distance from the top of the tile and colour of the lines that make the boards. A light line
 * directly below a dark one looks like a joint.
 */
const GRAIN = [
  [5, 'rgba(0, 0, 0, 0.3)'],
  [6, 'rgba(255, 236, 206, 0.06)'],
  [15, 'rgba(0, 0, 0, 0.22)'],
  [23, 'rgba(0, 0, 0, 0.3)'],
  [24, 'rgba(255, 236, 206, 0.06)'],
] as const;

/** Closed behind whoever came in. */
function paintGate(ctx: Ctx, { x, y, w, h }: Rect): void {
  // Reaches 4 pixels beyond the opening on either side as a dark frame; the wood laid on it leaves
  // 2 pixels above and below.
  box(ctx, INK, x - 4, y, w + 8, h);
  box(ctx, '#3b2a1d', x, y + 2, w, h - 4);
  box(ctx, '#503a28', x, y + 2, w, 3);
  box(ctx, INK, x + w / 2 - 1, y + 2, 2, h - 4);
  // Shares of the width, placed evenly about the middle, so that both leaves carry two studs
  // however wide the gate is.
  for (const share of [0.14, 0.38, 0.62, 0.86]) {
    box(ctx, INK, Math.round(x + share * w) - 3, y + 12, 6, 6);
    box(ctx, '#d8b45c', Math.round(x + share * w) - 2, y + 13, 4, 4);
  }
}

/** Burns at its point and stands a little below. */
function paintLantern(ctx: Ctx, { x, y }: Point): void {
  const image = loadImage('interior/lantern-v2.png');
  // The picture is 22 tall and starts 12 above the point, so its foot is 10 below it.
  const [left, top] = [Math.round(x - 6), Math.round(y + 10 - 22)];
  box(ctx, 'rgba(0, 0, 0, 0.4)', left, top + 20, 14, 4);
  // Without the picture a plain light of 6 by 12 marks the spot.
  if (image) ctx.drawImage(image, left, top, 12, 22);
  else box(ctx, '#e0a94a', x - 3, y - 2, 6, 12);
}
