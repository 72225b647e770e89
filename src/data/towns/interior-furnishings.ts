/** What stands in the buildings that are one room: pixels from the building's top-left corner. */
import type { InteriorStation, SingleRoomKind } from '../../rules/records/interior';
import type { Point, Rect } from '../../rules/records/world';

/** Variants are fixed, or drawn from a span. */
interface FurnitureRow extends Rect {
  /**
   * A plain string, so a misspelt kind still compiles. The same names are keys in the tables of
   * interior-looks.ts: 'lantern' finds a light radius of 88 there and 'hearth' one of 150. Those
   * tables are partial, so a name that is not in them gives undefined and no error.
   */
  kind: string;
  /**
   * A single number is the same in each building of the kind, while a pair gives the bounds of a
   * span. The kakemono rows use [0, 2], which matches the first and last index of the three
   * kakemono pictures in HANGING_PICTURES. Widen a span only together with the pictures it picks
   * from.
   */
  variant?: number | readonly [number, number];
  /** Below 1: the piece is not in every building of its kind. */
  chance?: number;
}

/**
 * One layout serves all buildings of a kind, and its fields depend on each other only through
 * their coordinates. Nothing ties a seat, a keeper or a usable area to the piece it belongs to, so
 * moving a piece means moving those by hand.
 */
interface BuildingFurnishing {
  /**
   * Pieces may overlap on purpose: in the tavern the feast at 106, 201 lies inside the low table
   * that spans x 96 to 140 and y 198 to 222, and it has to move with that table. A y below zero is
   * allowed as well, as the tavern's sakeshelf at -42 shows.
   */
  pieces: readonly FurnitureRow[];
  /**
   * Chosen to fit the pieces around it. In the store the keeper is at y 76, above the counter that
   * begins at y 104, and at x 192, the middle of a counter that runs from 96 to 288.
   */
  keeper: Point;
  /**
   * Places for people other than the keeper, two to four in each building. Many follow a piece:
   * the store's first mat covers x 134 to 158 and y 168 to 186, and its centre is the spot 146,
   * 177. Move the mat and the spot must follow.
   */
  spots: readonly Point[];
  /** What the player uses to call on the building's service. */
  fixture: Rect;
  /**
   * Extra things to use besides the fixture; only the tavern has them. Their rectangles repeat
   * those of the two low tables number for number, so a table and its station have to be changed
   * together.
   */
  stations?: readonly InteriorStation[];
  /**
   * Names without positions, so their places cannot be read from this table. The field is
   * required, and a building without loose things says so with an empty list, as the stable does.
   */
  clutter: readonly string[];
  /**
   * Each name needs an entry in HANGING_SIZES below and in HANGING_PICTURES in interior-looks.ts.
   * Both are partial tables keyed by string, so the compiler does not report a name that is
   * missing from them.
   */
  hangings: readonly string[];
}

/** Tiles, outer walls included. */
export const INTERIOR_SIZES: Readonly<Record<SingleRoomKind, { tilesX: number; tilesY: number }>> = {
  store: { tilesX: 12, tilesY: 9 },
  dojo: { tilesX: 14, tilesY: 10 },
  shrine: { tilesX: 12, tilesY: 9 },
  blacksmith: { tilesX: 12, tilesY: 8 },
  bookshop: { tilesX: 10, tilesY: 8 },
  stable: { tilesX: 14, tilesY: 9 },
  tavern: { tilesX: 14, tilesY: 10 },
  house: { tilesX: 10, tilesY: 8 },
};

/**
 * A house has a size above but no layout here, so code that holds any SingleRoomKind must rule out
 * 'house' before it looks one up. Any other kind added to that type needs an entry in both tables.
 * The fixture need not equal one piece: in the store it is exactly the counter, but at the
 * blacksmith it spans x 128 to 256 and y 64 to 128 and so takes in both the anvil and the trough.
 */
export const BUILDING_FURNISHINGS: Readonly<Record<Exclude<SingleRoomKind, 'house'>, BuildingFurnishing>> = {
  store: {
    pieces: [
      { kind: 'counter', x: 96, y: 104, w: 192, h: 22 },
      { kind: 'goods', x: 32, y: 32, w: 128, h: 26, variant: [0, 2] },
      { kind: 'goods', x: 224, y: 32, w: 128, h: 26, variant: [0, 2] },
      { kind: 'shelf', x: 32, y: 128, w: 24, h: 64 },
      { kind: 'chest', x: 296, y: 160, w: 26, h: 22, variant: 1 },
      { kind: 'mat', x: 134, y: 168, w: 24, h: 18 },
      { kind: 'mat', x: 226, y: 168, w: 24, h: 18 },
      { kind: 'lantern', x: 187, y: 58, w: 10, h: 20 },
    ],
    keeper: { x: 192, y: 76 },
    spots: [
      { x: 146, y: 177 },
      { x: 238, y: 177 },
      { x: 80, y: 200 },
    ],
    fixture: { x: 96, y: 104, w: 192, h: 22 },
    clutter: ['cask', 'ricetub', 'luggage', 'waterjar', 'basin'],
    hangings: ['signboard', 'print'],
  },
  dojo: {
    pieces: [
      { kind: 'tatami', x: 96, y: 96, w: 256, h: 128, variant: 0 },
      { kind: 'rack', x: 160, y: 32, w: 128, h: 18 },
      { kind: 'mat', x: 212, y: 56, w: 24, h: 18 },
      { kind: 'stool', x: 384, y: 128, w: 12, h: 10 },
      { kind: 'stool', x: 384, y: 168, w: 12, h: 10 },
      { kind: 'kakemono', x: 328, y: 32, w: 16, h: 42, variant: [0, 2] },
      { kind: 'lantern', x: 64, y: 64, w: 10, h: 20 },
      { kind: 'lantern', x: 368, y: 64, w: 10, h: 20 },
    ],
    keeper: { x: 224, y: 68 },
    spots: [
      { x: 144, y: 144 },
      { x: 304, y: 144 },
      { x: 192, y: 176 },
      { x: 272, y: 192 },
    ],
    fixture: { x: 160, y: 32, w: 128, h: 40 },
    clutter: ['katanakake', 'tsuitate', 'basin', 'broom'],
    hangings: ['kamidana', 'kakemono', 'mask'],
  },
  shrine: {
    pieces: [
      { kind: 'altar', x: 128, y: 34, w: 128, h: 36, variant: 0 },
      { kind: 'offering', x: 170, y: 92, w: 40, h: 20 },
      { kind: 'hibachi', x: 64, y: 72, w: 22, h: 22 },
      { kind: 'hibachi', x: 298, y: 72, w: 22, h: 22 },
      { kind: 'kakemono', x: 68, y: 32, w: 16, h: 42, variant: [0, 2] },
      { kind: 'kakemono', x: 300, y: 32, w: 16, h: 42, variant: [0, 2] },
      { kind: 'mat', x: 134, y: 144, w: 22, h: 16 },
      { kind: 'mat', x: 208, y: 144, w: 22, h: 16 },
      { kind: 'lantern', x: 64, y: 200, w: 10, h: 20 },
      { kind: 'lantern', x: 304, y: 200, w: 10, h: 20 },
    ],
    keeper: { x: 116, y: 80 },
    spots: [
      { x: 145, y: 160 },
      { x: 224, y: 160 },
      { x: 272, y: 176 },
    ],
    fixture: { x: 128, y: 32, w: 128, h: 96 },
    clutter: ['censer', 'waterjar', 'bonsai', 'trays'],
    hangings: ['kamidana', 'signboard', 'kakemono'],
  },
  blacksmith: {
    pieces: [
      { kind: 'forge', x: 36, y: 36, w: 64, h: 56 },
      { kind: 'anvil', x: 138, y: 76, w: 22, h: 18 },
      { kind: 'trough', x: 200, y: 78, w: 44, h: 16 },
      { kind: 'rack', x: 288, y: 34, w: 64, h: 16 },
      { kind: 'chest', x: 300, y: 164, w: 24, h: 20, variant: [0, 1] },
      { kind: 'lantern', x: 256, y: 128, w: 10, h: 20 },
    ],
    keeper: { x: 118, y: 66 },
    spots: [
      { x: 256, y: 148 },
      { x: 80, y: 160 },
    ],
    fixture: { x: 128, y: 64, w: 128, h: 64 },
    clutter: ['cask', 'basin', 'luggage', 'broom'],
    hangings: ['signboard', 'mask'],
  },
  bookshop: {
    pieces: [
      { kind: 'bookshelf', x: 32, y: 32, w: 256, h: 24, variant: [0, 2] },
      { kind: 'bookshelf', x: 32, y: 64, w: 22, h: 96, variant: [0, 2] },
      { kind: 'bookshelf', x: 266, y: 64, w: 22, h: 96, variant: [0, 2] },
      { kind: 'lowtable', x: 128, y: 128, w: 64, h: 22, variant: 1 },
      { kind: 'stool', x: 148, y: 108, w: 12, h: 10 },
      { kind: 'stool', x: 148, y: 166, w: 12, h: 10 },
      { kind: 'lantern', x: 200, y: 96, w: 10, h: 20 },
    ],
    keeper: { x: 160, y: 110 },
    spots: [
      { x: 160, y: 174 },
      { x: 80, y: 192 },
    ],
    fixture: { x: 128, y: 128, w: 64, h: 22 },
    clutter: ['bonsai', 'tea', 'luggage', 'basin'],
    hangings: ['kakemono', 'print', 'signboard'],
  },
  stable: {
    pieces: [
      { kind: 'stallrail', x: 40, y: 46, w: 96, h: 16 },
      { kind: 'stallrail', x: 168, y: 46, w: 96, h: 16 },
      { kind: 'horse', x: 46, y: 72, w: 48, h: 30, variant: 0 },
      { kind: 'horse', x: 174, y: 72, w: 48, h: 30, variant: 1 },
      { kind: 'hay', x: 300, y: 72, w: 40, h: 26 },
      { kind: 'trough', x: 104, y: 160, w: 64, h: 18 },
      { kind: 'lantern', x: 224, y: 122, w: 10, h: 20 },
      { kind: 'lantern', x: 352, y: 64, w: 10, h: 20 },
      { kind: 'hay', x: 360, y: 168, w: 32, h: 22, chance: 0.5 },
    ],
    keeper: { x: 208, y: 144 },
    spots: [
      { x: 336, y: 176 },
      { x: 64, y: 192 },
    ],
    fixture: { x: 104, y: 138, w: 64, h: 16 },
    clutter: [],
    hangings: [],
  },
  tavern: {
    pieces: [
      { kind: 'counter', x: 96, y: 64, w: 224, h: 24 },
      { kind: 'sakeshelf', x: 136, y: -42, w: 128, h: 16 },
      { kind: 'goods', x: 128, y: 10, w: 44, h: 14 },
      { kind: 'stool', x: 102, y: 98, w: 12, h: 10 },
      { kind: 'stool', x: 166, y: 98, w: 12, h: 10 },
      { kind: 'stool', x: 230, y: 98, w: 12, h: 10 },
      { kind: 'stool', x: 294, y: 98, w: 12, h: 10 },
      { kind: 'lowtable', x: 96, y: 198, w: 44, h: 24 },
      { kind: 'feast', x: 106, y: 201, w: 22, h: 10 },
      { kind: 'stool', x: 68, y: 224, w: 12, h: 10 },
      { kind: 'stool', x: 168, y: 224, w: 12, h: 10 },
      { kind: 'lowtable', x: 288, y: 198, w: 44, h: 24 },
      { kind: 'goods', x: 300, y: 201, w: 20, h: 10 },
      { kind: 'stool', x: 264, y: 224, w: 12, h: 10 },
      { kind: 'stool', x: 358, y: 224, w: 12, h: 10 },
      { kind: 'hearth', x: 348, y: 136, w: 56, h: 38 },
      { kind: 'lantern', x: 64, y: 32, w: 10, h: 20 },
      { kind: 'lantern', x: 360, y: 32, w: 10, h: 20 },
    ],
    keeper: { x: 192, y: 62 },
    spots: [
      { x: 128, y: 194 },
      { x: 320, y: 194 },
      { x: 128, y: 102 },
      { x: 256, y: 102 },
    ],
    fixture: { x: 64, y: 64, w: 288, h: 20 },
    stations: [
      { id: 'chohan', x: 96, y: 198, w: 44, h: 24, verb: 'Play', label: 'Chō-han' },
      { id: 'gomoku', x: 288, y: 198, w: 44, h: 24, verb: 'Play', label: 'Gomoku' },
    ],
    clutter: ['cask', 'luggage', 'basin', 'broom'],
    hangings: ['signboard', 'print', 'kakemono'],
  },
};

/** What can hang on a back wall, in pixels. */
export const HANGING_SIZES: Readonly<Partial<Record<string, { w: number; h: number }>>> = {
  kakemono: { w: 16, h: 42 },
  print: { w: 28, h: 18 },
  mask: { w: 13, h: 15 },
  signboard: { w: 30, h: 15 },
  kamidana: { w: 30, h: 20 },
};
