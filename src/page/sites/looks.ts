/** What each kind of site is made of. */
import type { SiteKind } from '../../rules/records/sites';

export type SiteEdge = 'rock' | 'wood' | 'crag' | 'water';

export interface SiteLook {
  floor: string;
  /** Laid over the floor's picture at the given strength. */
  tint: string;
  strength: number;
  /** Behind everything. */
  back: string;
  edge: SiteEdge;
  /** Stands along the northern edge, and the box it must fit in. */
  wallProp: string;
  wallBox: readonly [w: number, h: number];
}

export const SITE_ROCK = 'tiles/cave-rock-v1.png';
export const SITE_DIRT = 'tiles/dirt-v2.png';

const ROCK = { wallProp: 'props/rock.png', wallBox: [55, 45] } as const;
const TREE = { wallProp: 'props/tree-summer-0.png', wallBox: [90, 115] } as const;
const GREEN = { tint: '#526038', strength: 0.3, back: '#293a29' } as const;
const dark: SiteLook = {
  floor: 'tiles/floor-stone-v2.png',
  tint: '#696354',
  strength: 0.38,
  back: '#151714',
  edge: 'rock',
  ...ROCK,
};
const wood: SiteLook = { floor: 'tiles/grass-1.png', ...GREEN, edge: 'wood', ...TREE };

export const SITE_LOOKS: Readonly<Record<SiteKind, SiteLook>> = {
  cave: dark,
  mine: dark,
  grove: wood,
  camp: wood,
  temple: { ...wood, floor: 'tiles/cobble.png' },
  pass: { ...wood, edge: 'crag', ...ROCK },
  river: {
    floor: 'tiles/sand.png',
    tint: '#a2946e',
    strength: 0.3,
    back: '#263f43',
    edge: 'water',
    wallProp: 'props/boat-0.png',
    wallBox: [80, 45],
  },
};

const PROPS = [
  'rock',
  'tree-summer-0',
  'tree-summer-2',
  'tree-summer-4',
  'crates',
  'lantern',
  'monument',
  'firewood',
  'boat-0',
  'wildflowers',
  'cavemoss',
];

/** Whatever the ground is made of and whatever can stand on it. */
export const SITE_PICTURES: readonly string[] = [
  SITE_ROCK,
  SITE_DIRT,
  ...new Set(Object.values(SITE_LOOKS).map(({ floor }) => floor)),
  ...PROPS.map((name) => `props/${name}.png`),
  'interior/chest-3q.png',
];
