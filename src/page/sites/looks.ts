/** What a site is made of: its ground and what stands about it, by its kind, its name and the season. */
import type { SeasonName } from '../../rules/base/calendar';
import type { SiteKind, WildSite } from '../../rules/records/sites';
import { isCaveLike } from '../../rules/undertakings/site-map';

type SiteEdge = 'rock' | 'wood' | 'crag' | 'water';
export type Box = readonly [w: number, h: number];

/** A picture, and the box it must fit in. */
export interface Prop {
  path: string;
  box: Box;
  /** Between the props of a mine. */
  timber?: boolean;
}

interface Ground {
  floor: string;
  /** Laid over the floor's picture at the given strength. */
  tint: string;
  strength: number;
  /** Behind everything. */
  back: string;
  edge: SiteEdge;
}

export interface SiteLook extends Ground {
  /** Between the crowns of the trees around it. */
  shade: string;
  trees: readonly string[];
  /** Stand along the northern edge. */
  along: readonly Prop[];
  season: SeasonName;
  snow: boolean;
}

export const SITE_ROCK = 'tiles/cave-rock-v1.png';
export const SITE_DIRT = 'tiles/dirt-v2.png';
const SNOW = 'tiles/snow-0.png';

const GREEN = { tint: '#526038', strength: 0.3, back: '#293a29' } as const;
const DARK: Ground = {
  floor: 'tiles/floor-stone-v2.png',
  tint: '#696354',
  strength: 0.38,
  back: '#151714',
  edge: 'rock',
};
const WOOD: Ground = { floor: 'tiles/grass-1.png', ...GREEN, edge: 'wood' };

const GROUNDS: Readonly<Record<SiteKind, Ground>> = {
  cave: DARK,
  mine: DARK,
  grove: WOOD,
  camp: WOOD,
  temple: { ...WOOD, floor: 'tiles/cobble.png' },
  pass: { ...WOOD, edge: 'crag' },
  river: { floor: 'tiles/sand.png', tint: '#a2946e', strength: 0.3, back: '#2a4a56', edge: 'water' },
};

/** The colour of the grass, and of the shade under the leaves. */
const SEASONS: Readonly<Record<SeasonName, { tint: string; shade: string }>> = {
  Spring: { tint: '#68763a', shade: '#1c2a20' },
  Summer: { tint: GREEN.tint, shade: '#16241d' },
  Autumn: { tint: '#8a7238', shade: '#3a1f16' },
  Winter: { tint: '#dde5e9', shade: '#33424e' },
};
const WINTER_BACK = '#5d6c72';

/** Cherry, pine, maple, cedar, mulberry, bamboo, as the pictures of trees are numbered. */
const NAMED_AFTER: readonly (readonly [name: string, trees: readonly [number, number]])[] = [
  ['White Cedar', [3, 3]],
  ['Red Maple', [2, 4]],
  ['Crow’s Rest', [1, 3]],
  ['Fox Hollow', [5, 2]],
];
const MIXTURES = [
  [0, 2],
  [4, 2],
  [1, 4],
  [3, 2],
  [5, 4],
] as const;

const TREE: Box = [90, 115];
const ROCK: Prop = { path: 'props/rock', box: [55, 45] };
const STALAGMITES: Prop = { path: 'wilds/stalagmites', box: [52, 43] };
const PIT_FRAME: Prop = { ...ROCK, timber: true };

/** What people and time have left there, besides trees. */
const LEFT_BEHIND: Readonly<Record<SiteKind, readonly Prop[]>> = {
  cave: [ROCK, STALAGMITES, ROCK, STALAGMITES, ROCK],
  mine: [PIT_FRAME, PIT_FRAME, { path: 'props/timber', box: [62, 40] }, PIT_FRAME, ROCK],
  grove: [ROCK],
  camp: [
    { path: 'wilds/hut', box: [76, 60] },
    { path: 'props/strawbags', box: [50, 42] },
    { path: 'props/barrels', box: [50, 44] },
  ],
  temple: [
    { path: 'wilds/pillar', box: [56, 48] },
    { path: 'props/komainu', box: [40, 52] },
    { path: 'props/lantern-temple', box: [34, 56] },
  ],
  pass: [ROCK, ROCK, { path: 'props/milestone', box: [30, 44] }],
  river: [
    { path: 'props/boat-0', box: [80, 45] },
    { path: 'props/boat-1', box: [80, 45] },
    { path: 'props/netframe', box: [70, 56] },
  ],
};
/** They lie in the dark or hang over the water, where no snow stays. */
const SNOWLESS = new Set(['wilds/stalagmites', 'wilds/tracks', 'wilds/ore', 'wilds/spring', 'props/cavemoss']);

/** The address of a picture such as 'props/rock' at that site. */
export const pictureAt = ({ snow }: Pick<SiteLook, 'snow'>, name: string): string =>
  `${name}${snow && !SNOWLESS.has(name) ? '-snow' : ''}.png`;

export function siteLook({ kind, name, seed }: WildSite, season: SeasonName): SiteLook {
  const ground = GROUNDS[kind];
  const snow = season === 'Winter' && !isCaveLike(kind);
  const isGrass = ground.floor === WOOD.floor;
  const species = NAMED_AFTER.find(([prefix]) => name.startsWith(prefix))?.[1] ?? MIXTURES[seed % MIXTURES.length]!;
  const inSeason = species.map((tree) => `props/tree-${season.toLowerCase()}-${tree}.png`);
  // A wood in which every tree blossoms looks as if it had snowed.
  const greener = species.map((tree) => `props/tree-summer-${tree}.png`);
  const trees = season === 'Spring' ? [...greener, ...greener, ...inSeason] : inSeason;
  const left = LEFT_BEHIND[kind].map((prop) => ({ ...prop, path: pictureAt({ snow }, prop.path) }));
  const standing = inSeason.map((path): Prop => ({ path, box: TREE }));
  const isWooded = ground.edge === 'wood';
  return {
    ...ground,
    ...(isGrass && { tint: SEASONS[season].tint }),
    ...(snow && ground.edge === 'water' && { tint: SEASONS.Winter.tint, strength: 0.62 }),
    ...(snow && ground.edge !== 'water' && { floor: SNOW, back: WINTER_BACK, strength: 0.2 }),
    shade: SEASONS[season].shade,
    trees,
    along: isWooded ? [...standing, ...standing, ...left] : left,
    season,
    snow,
  };
}

/** All that may be seen there. */
export const sitePictures = (look: SiteLook, points: readonly string[]): string[] => [
  ...new Set([SITE_ROCK, SITE_DIRT, look.floor, ...look.trees, ...look.along.map(({ path }) => path), ...points]),
];
