/** How the insides of buildings look: colours, floors, walls, and which pictures their furniture has. */
import type { InteriorKind } from '../../rules/records/interior';

/** The emperor's palace is a manor with looks of its own. */
export type InteriorLook = InteriorKind | 'palace';
export type Rgb = readonly [red: number, green: number, blue: number];

export const INTERIOR_PALETTE = {
  wall: '#241c15',
  wallEdge: '#3a2d22',
  post: '#171108',
  paper: '#c9b98f',
  paperBar: '#2a2118',
  floorA: '#4a3a28',
  floorB: '#443525',
  plank: 'rgba(0, 0, 0, 0.16)',
  earthA: '#3a3228',
  earthB: '#352d24',
  stoneA: '#3a3a40',
  stoneB: '#34343a',
  tatami: '#6a7a4a',
  tatamiLit: '#7e8f58',
  tatamiSeam: '#4a5634',
  daisWood: '#8a6f42',
  daisLit: '#a0834f',
  wood: '#6a5236',
  woodLit: '#7e6543',
  woodDark: '#3f3121',
  lacquer: '#1f1712',
  gold: '#c9a227',
  goldLit: '#e6c65a',
  cushion: '#a83a30',
  cloth: '#3f5d8a',
  washi: '#e8e0d0',
  ink: '#14110f',
  blade: '#c8ccd4',
  ember: '#e0a94a',
  shadow: 'rgba(0, 0, 0, 0.35)',
  text: '#e8e0d0',
  sash: '#c1362f',
  hay: '#c9a35c',
  hayLit: '#dbb974',
  hide: '#5a4030',
  hideLit: '#6f523c',
} as const;

type Ground = 'boards' | 'stone' | 'earth';

export interface FloorLook {
  picture: string;
  ground: Ground;
  /** Laid over the picture at the given strength. */
  tint: string;
  strength: number;
  /** The pieces of the picture are turned about, so that it never repeats. */
  isShuffled?: boolean;
}

const boards = (picture: string): FloorLook => ({ picture, ground: 'boards', tint: '#a78d60', strength: 0.12 });

export const FLOOR_LOOKS: Readonly<Record<InteriorLook, FloorLook>> = {
  palace: boards('floor-hinoki'),
  manor: boards('floor-wood'),
  dojo: boards('floor-hinoki'),
  tavern: { ...boards('floor-tavern-v2'), isShuffled: true },
  inn: boards('floor-inn-v2'),
  house: boards('floor-house-v2'),
  store: boards('floor-wood'),
  bookshop: boards('floor-wood'),
  shrine: boards('floor-wood'),
  blacksmith: { picture: 'floor-stone-v2', ground: 'stone', tint: '#706653', strength: 0.2 },
  stable: { picture: 'floor-earth', ground: 'earth', tint: '#736046', strength: 0.12 },
};

export interface WallLook {
  picture: string;
  rail: Rgb;
  plaster: Rgb;
  wainscot: Rgb;
}

const SMITHY: WallLook = {
  picture: 'wall-smithy',
  rail: [104, 86, 68],
  plaster: [139, 121, 91],
  wainscot: [78, 68, 60],
};
const SHOP: WallLook = {
  picture: 'wall-shop',
  rail: [116, 86, 54],
  plaster: [166, 129, 77],
  wainscot: [107, 83, 57],
};

export const WALL_LOOKS: Readonly<Record<InteriorLook, WallLook>> = {
  palace: { picture: 'wall-palace', rail: [143, 112, 85], plaster: [186, 172, 144], wainscot: [133, 116, 88] },
  manor: { picture: 'wall-manor', rail: [120, 88, 58], plaster: [173, 138, 72], wainscot: [89, 60, 44] },
  dojo: { picture: 'wall-dojo-v2', rail: [112, 72, 42], plaster: [190, 168, 120], wainscot: [115, 66, 40] },
  tavern: { picture: 'wall-tavern-v2', rail: [118, 84, 50], plaster: [157, 112, 59], wainscot: [72, 48, 36] },
  inn: { picture: 'wall-inn', rail: [183, 147, 89], plaster: [225, 213, 174], wainscot: [106, 55, 25] },
  house: { picture: 'wall-house', rail: [150, 120, 85], plaster: [220, 199, 147], wainscot: [122, 97, 70] },
  shrine: { picture: 'wall-wood', rail: [150, 128, 92], plaster: [202, 187, 145], wainscot: [104, 84, 58] },
  blacksmith: SMITHY,
  stable: SMITHY,
  store: SHOP,
  bookshop: SHOP,
};

/** Furniture that looks different in some buildings; everything else has one picture for all. */
export const FURNITURE_OF_BUILDINGS: Readonly<Partial<Record<string, readonly InteriorKind[]>>> = {
  altar: ['shrine'],
  bed: ['house', 'inn', 'manor'],
  chest: ['manor'],
  counter: ['store', 'tavern'],
  feast: ['manor', 'tavern'],
  goods: ['store'],
  hibachi: ['shrine'],
  lowtable: ['bookshop', 'house', 'manor', 'tavern'],
  rack: ['dojo'],
  screen: ['manor'],
  shelf: ['store'],
  trough: ['blacksmith', 'stable'],
};

/** What hangs on walls, and its pictures by variant. */
export const HANGING_PICTURES: Readonly<Partial<Record<string, readonly string[]>>> = {
  kakemono: ['kakemono', 'kakemono-bamboo', 'kakemono-kanji'],
  print: ['print', 'print-actor'],
  mask: ['mask'],
  signboard: ['signboard'],
  kamidana: ['kamidana'],
};

/** The tallest that a piece of furniture is shown, in world pixels. */
export const FURNITURE_HEIGHTS: Readonly<Partial<Record<string, number>>> = {
  counter: 34,
  shelf: 40,
  sakeshelf: 30,
  lowtable: 22,
  feast: 26,
  trough: 22,
  bed: 26,
  chest: 34,
  stool: 26,
  tea: 18,
  goods: 40,
  stallrail: 44,
  bookshelf: 40,
  rack: 38,
  mat: 14,
  altar: 30,
  offering: 26,
  forge: 40,
  tub: 44,
  writingdesk: 22,
  takamikura: 74,
  armorstand: 74,
  spearrack: 74,
  censer: 46,
  hay: 26,
};
export const USUAL_FURNITURE_HEIGHT = 83.2;

/** How far things that burn light the room, in world pixels. */
export const LIGHT_RADIUS: Readonly<Partial<Record<string, number>>> = {
  hearth: 150,
  forge: 150,
  lantern: 88,
  brazier: 88,
  hibachi: 88,
  andon: 96,
  censer: 60,
};
