/** The wild places beside the settlements: their names, and what lies in which of their chambers. */
import type { SiteKind, SitePoint, SitePointId } from '../../rules/records/sites';

export const SITE_KIND_NAMES: Readonly<Record<SiteKind, string>> = {
  cave: 'Cave',
  grove: 'Forest grove',
  camp: 'Bandit camp',
  temple: 'Ruined temple',
  mine: 'Abandoned mine',
  pass: 'Mountain pass',
  river: 'River landing',
};

/** Found near every settlement; a fourth kind changes from one to the next. */
export const BASE_SITE_KINDS: readonly SiteKind[] = ['cave', 'grove', 'camp'];
export const FOURTH_SITE_KINDS: readonly SiteKind[] = ['temple', 'mine', 'pass', 'river'];

export const SITE_NAME_PREFIXES: readonly string[] = [
  'White Cedar',
  'Crow’s Rest',
  'Fallen Bell',
  'Red Maple',
  'Cold Spring',
  'Moon Hollow',
  'Split Stone',
  'Moss Lantern',
  'Fox Hollow',
  'Thunder Ridge',
];

export const SITE_NAME_SUFFIXES: Readonly<Record<SiteKind, string>> = {
  cave: 'Cavern',
  grove: 'Grove',
  camp: 'Camp',
  temple: 'Temple Ruins',
  mine: 'Mine',
  pass: 'Pass',
  river: 'Landing',
};

/** What lies in a strongbox besides money, by the seed of the place. */
export const SITE_KEEPSAKES = ['omamori', 'worn-katana', 'travelers-garb', 'scholars-brush'] as const;

/** The middles of the seven chambers, in tiles. */
export const SITE_ANCHORS = [
  [18, 25],
  [9, 20],
  [27, 19],
  [8, 9],
  [19, 12],
  [28, 7],
  [18, 4],
] as const;

interface SitePointPlan {
  id: SitePointId;
  kind: SitePoint['kind'];
  anchor: number;
  /** From the middle of the chamber, in tiles. */
  offset: readonly [x: number, y: number];
  /** In caves and mines, in camps, and everywhere else. The person's name takes the place of an empty one. */
  names: readonly [dark: string, camp: string, open: string];
}

const same = (name: string) => [name, name, name] as const;

export const SITE_POINTS: readonly SitePointPlan[] = [
  { id: 'exit', kind: 'exit', anchor: 0, offset: [0, 0], names: same('Return to the road') },
  {
    id: 'tracks',
    kind: 'tracks',
    anchor: 1,
    offset: [0, 0],
    names: ['Tracks in the earth', 'Discarded patrol orders', 'Tracks in the earth'],
  },
  {
    id: 'herbs',
    kind: 'herbs',
    anchor: 1,
    offset: [-2, -1],
    names: ['Medicinal cave moss', 'Medicinal herbs', 'Medicinal herbs'],
  },
  {
    id: 'survey',
    kind: 'survey',
    anchor: 2,
    offset: [0, 0],
    names: ['Underground spring', 'Watchpost overlooking the road', 'Old boundary stones'],
  },
  {
    id: 'enemy',
    kind: 'enemy',
    anchor: 4,
    offset: [0, 0],
    names: ['A territorial bear', 'Camp lookout', 'A territorial boar'],
  },
  {
    id: 'cache',
    kind: 'cache',
    anchor: 5,
    offset: [0, 0],
    names: ['Weathered strongbox', 'Stolen supply chest', 'Weathered strongbox'],
  },
  {
    id: 'shrine',
    kind: 'shrine',
    anchor: 3,
    offset: [0, 0],
    names: ['Carved pilgrim tablet', 'Forgotten wayside shrine', 'Forgotten wayside shrine'],
  },
  { id: 'person', kind: 'person', anchor: 6, offset: [0, 0], names: same('') },
  {
    id: 'guardian',
    kind: 'enemy',
    anchor: 6,
    offset: [2, 2],
    names: ['A prowling wolf', 'Bandit captain', 'A prowling wolf'],
  },
  {
    id: 'herbs2',
    kind: 'herbs',
    anchor: 3,
    offset: [2, 1],
    names: ['Mineral samples', 'Rare mountain roots', 'Rare mountain roots'],
  },
];
