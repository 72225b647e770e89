/** What a role gives a resident, and which roles people and keep a settlement. */
import type { NpcRole, NpcStats } from '../../rules/records/people';
import type { Archetype, StructureId } from '../../rules/records/world';

export const FEMALE_ONLY_ROLES: readonly NpcRole[] = ['lady', 'courtesan'];

/** Places of the morning, midday, evening and night. */
type DayPlan = readonly [string, string, string, string];

export interface RoleWays {
  readonly title: string;
  readonly likes: readonly string[];
  readonly dislikes: readonly string[];
  readonly schedules: readonly DayPlan[];
}

/** Rulers are absent: whoever has no row lives like a peasant. */
export const NPC_ROLES: Partial<Record<NpcRole, RoleWays>> & { readonly peasant: RoleWays } = {
  peasant: {
    title: 'A villager of the fields',
    likes: ['rice wine', 'fair weather'],
    dislikes: ['taxes', 'bandits'],
    schedules: [
      ['roam', 'roam', 'tavern', 'home'],
      ['roam', 'store', 'tavern', 'home'],
      ['roam', 'tavern', 'roam', 'home'],
    ],
  },
  merchant: {
    title: 'A trader with a keen eye',
    likes: ['coin', 'gossip'],
    dislikes: ['haggling', 'threats'],
    schedules: [
      ['store', 'store', 'tavern', 'home'],
      ['store', 'roam', 'store', 'home'],
    ],
  },
  talvo: {
    title: 'A masterless sword passing through',
    likes: ['duels', 'sake'],
    dislikes: ['boasting', 'cowardice'],
    schedules: [
      ['dojo', 'roam', 'tavern', 'home'],
      ['blacksmith', 'dojo', 'tavern', 'home'],
      ['roam', 'dojo', 'roam', 'home'],
    ],
  },
  samurai: {
    title: 'A retainer of steady blade',
    likes: ['duty', 'skill'],
    dislikes: ['cowardice', 'disorder'],
    schedules: [
      ['manor', 'dojo', 'manor', 'home'],
      ['dojo', 'manor', 'tavern', 'home'],
      ['manor', 'stable', 'dojo', 'home'],
    ],
  },
  officer: {
    title: "An officer of the lord's guard",
    likes: ['discipline', 'loyalty'],
    dislikes: ['idleness', 'talvo'],
    schedules: [
      ['manor', 'manor', 'tavern', 'home'],
      ['manor', 'dojo', 'manor', 'home'],
    ],
  },
  monk: {
    title: 'A monk of the local shrine',
    likes: ['meditation', 'charity'],
    dislikes: ['violence', 'greed'],
    schedules: [
      ['shrine', 'shrine', 'roam', 'shrine'],
      ['shrine', 'roam', 'shrine', 'shrine'],
    ],
  },
  physician: {
    title: 'An herb-doctor of the province',
    likes: ['learning', 'herbs'],
    dislikes: ['quackery', 'filth'],
    schedules: [
      ['bookshop', 'roam', 'shrine', 'home'],
      ['roam', 'bookshop', 'tavern', 'home'],
    ],
  },
  lady: {
    title: 'A woman of gentle standing',
    likes: ['poetry', 'kindness'],
    dislikes: ['crudeness', 'dishonor'],
    schedules: [
      ['home', 'store', 'shrine', 'home'],
      ['shrine', 'roam', 'home', 'home'],
      ['roam', 'shrine', 'tavern', 'home'],
    ],
  },
  courtesan: {
    title: 'A beauty of the quarter',
    likes: ['poetry', 'silk'],
    dislikes: ['rudeness', 'stinginess'],
    schedules: [
      ['home', 'roam', 'tavern', 'home'],
      ['home', 'shrine', 'tavern', 'home'],
    ],
  },
  blacksmith: {
    title: 'A smith of the village forge',
    likes: ['steel', 'craft'],
    dislikes: ['haggling', 'rust'],
    schedules: [
      ['blacksmith', 'blacksmith', 'tavern', 'home'],
      ['blacksmith', 'blacksmith', 'blacksmith', 'home'],
    ],
  },
};

/** Ages in years, both included. */
export const ROLE_AGE_RANGES: Readonly<Record<NpcRole, readonly [number, number]>> = {
  peasant: [18, 58],
  merchant: [24, 54],
  talvo: [20, 44],
  samurai: [20, 44],
  officer: [26, 50],
  monk: [30, 68],
  physician: [36, 64],
  lady: [18, 32],
  courtesan: [18, 30],
  blacksmith: [26, 56],
  lord: [40, 60],
  emperor: [30, 65],
};

export const ROLE_BASE_STATS: Readonly<Record<NpcRole, Readonly<NpcStats>>> = {
  peasant: { kenjutsu: 8, charisma: 22, politics: 6 },
  merchant: { kenjutsu: 13, charisma: 40, politics: 31 },
  talvo: { kenjutsu: 68, charisma: 42, politics: 28 },
  samurai: { kenjutsu: 66, charisma: 44, politics: 48 },
  officer: { kenjutsu: 58, charisma: 44, politics: 58 },
  monk: { kenjutsu: 28, charisma: 56, politics: 34 },
  physician: { kenjutsu: 14, charisma: 50, politics: 40 },
  lady: { kenjutsu: 22, charisma: 68, politics: 52 },
  courtesan: { kenjutsu: 18, charisma: 78, politics: 56 },
  blacksmith: { kenjutsu: 42, charisma: 40, politics: 24 },
  lord: { kenjutsu: 50, charisma: 64, politics: 85 },
  emperor: { kenjutsu: 48, charisma: 64, politics: 83 },
};

/** How hard a role trains, against a swordsman's 1. */
export const ROLE_TRAINING_RATES: Readonly<Record<NpcRole, number>> = {
  peasant: 0.15,
  merchant: 0.4,
  talvo: 1,
  samurai: 1,
  officer: 0.85,
  monk: 0.5,
  physician: 0.5,
  lady: 0.45,
  courtesan: 0.5,
  blacksmith: 0.45,
  lord: 0.5,
  emperor: 0.35,
};

export const SOCIAL_RANKS: Readonly<Record<NpcRole, number>> = {
  peasant: 1,
  merchant: 3,
  talvo: 2,
  samurai: 5,
  officer: 6,
  monk: 2,
  physician: 4,
  lady: 6,
  courtesan: 4,
  blacksmith: 2,
  lord: 8,
  emperor: 10,
};

/** A role listed twice is drawn twice as often. */
export const ARCHETYPE_ROLES: Readonly<Record<Archetype, readonly NpcRole[]>> = {
  'castle-town': ['samurai', 'merchant', 'talvo', 'lady', 'peasant'],
  'market-town': ['merchant', 'peasant', 'talvo', 'blacksmith', 'courtesan'],
  'post-town': ['merchant', 'peasant', 'talvo', 'courtesan'],
  'shrine-town': ['monk', 'lady', 'peasant', 'physician'],
  'fishing-village': ['peasant', 'merchant', 'monk'],
  'farming-hamlet': ['peasant', 'peasant', 'monk', 'physician'],
};

/** Added once when the draw left them out. */
export const REQUIRED_ROLES: Readonly<Record<Archetype, readonly NpcRole[]>> = {
  'castle-town': ['merchant', 'blacksmith', 'monk', 'samurai'],
  'market-town': ['merchant', 'blacksmith', 'monk'],
  'post-town': ['merchant', 'peasant'],
  'shrine-town': ['monk', 'merchant'],
  'fishing-village': ['merchant', 'monk'],
  'farming-hamlet': ['merchant', 'monk'],
};

/** The manor has no keeper: its ruler lives there. */
export const KEEPER_VENUES: readonly StructureId[] = [
  'store',
  'blacksmith',
  'bookshop',
  'stable',
  'dojo',
  'shrine',
  'tavern',
  'inn',
];

/** Who may keep a venue, the likeliest first; also who is its host to a visitor. */
export const VENUE_KEEPER_ROLES: Readonly<Record<StructureId, readonly NpcRole[]>> = {
  manor: ['emperor', 'lord', 'officer', 'samurai'],
  store: ['merchant', 'peasant'],
  blacksmith: ['blacksmith'],
  shrine: ['monk', 'lady'],
  dojo: ['samurai', 'talvo', 'officer'],
  bookshop: ['merchant', 'physician', 'lady'],
  stable: ['peasant', 'merchant'],
  tavern: ['merchant', 'peasant'],
  inn: ['merchant', 'peasant'],
};

interface KeeperPost {
  readonly role: NpcRole;
  readonly title: string;
}

/** A keeper who has to be made from nothing. */
export const VENUE_KEEPERS: Partial<Record<StructureId, KeeperPost>> = {
  store: { role: 'merchant', title: 'Keeper of the general store, never far from the counter' },
  blacksmith: { role: 'blacksmith', title: 'The village smith, wed to the forge' },
  bookshop: { role: 'merchant', title: 'Keeper of the bookshop, ink-stained and precise' },
  stable: { role: 'peasant', title: 'The stablehand, who sleeps in the loft above the horses' },
  dojo: { role: 'samurai', title: 'Master of the dojo, first to bow and last to leave' },
  shrine: { role: 'monk', title: "The shrine's own monk, keeper of the altar" },
  inn: { role: 'merchant', title: 'The innkeeper, who keeps a warm hearth and a watchful eye' },
};

/** The tavern's, and that of any venue without a row. */
export const OTHER_KEEPER: KeeperPost = { role: 'merchant', title: 'A keeper of the trade' };
