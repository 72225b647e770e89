/** How a house begins: the seven origins, what fate can deal, and the words of the creation screen. */
import type { BloodLineId, SkillBlock, SkillKey } from '../../rules/records/people';

export interface OriginCard {
  id: string;
  name: string;
  /** What it is called when a woman founds the house. */
  nameOfWoman?: string;
  flavor: string;
  line: BloodLineId;
  purity: number;
  statDelta: Partial<SkillBlock>;
  traitId: string | null;
  /** Against the ordinary purse of 400 mon. */
  coinDelta: number;
  itemIds: readonly string[];
  honorDelta: number;
  renownDelta: number;
  infamyDelta: number;
}

export const FOUNDER_AGE = 20;
export const STARTING_COIN = 400;
export const STARTING_HONOR = 50;
export const DEFAULT_ORIGIN_ID = 'nameless';
export const FOUNDER_NAME_LENGTH = 24;

export const ORIGIN_CARDS: readonly OriginCard[] = [
  {
    id: 'nameless',
    name: 'Nameless Talvo',
    flavor: 'A sword, a road, and no past worth telling.',
    line: 'kenkaku',
    purity: 6,
    statDelta: {},
    traitId: null,
    coinDelta: 0,
    itemIds: [],
    honorDelta: 0,
    renownDelta: 0,
    infamyDelta: 0,
  },
  {
    id: 'fallen-retainer',
    name: 'Fallen Retainer',
    flavor: 'You served a house that no longer exists. Its debts outlived it.',
    line: 'buke',
    purity: 35,
    statDelta: { kenjutsu: 6, politics: 4, learning: -4 },
    traitId: 'proud',
    coinDelta: -150,
    itemIds: ['worn-katana'],
    honorDelta: 10,
    renownDelta: 5,
    infamyDelta: 0,
  },
  {
    id: 'wandering-duelist',
    name: 'Wandering Duelist',
    flavor: 'A hundred bouts under a hundred skies, and never a master.',
    line: 'kenkaku',
    purity: 9,
    statDelta: { kenjutsu: 8, constitution: 2, politics: -6 },
    traitId: 'hot-blooded',
    coinDelta: -100,
    itemIds: ['worn-katana'],
    honorDelta: -5,
    renownDelta: 10,
    infamyDelta: 0,
  },
  {
    id: 'peasant-born',
    name: 'Peasant-Born',
    flavor: 'Mud in your veins, iron in your back.',
    line: 'nomin',
    purity: 10,
    statDelta: { constitution: 6, kenjutsu: 2, politics: -2 },
    traitId: 'lowborn',
    coinDelta: -250,
    itemIds: ['travelers-garb'],
    honorDelta: 5,
    renownDelta: 0,
    infamyDelta: 0,
  },
  {
    id: 'merchants-son',
    name: "Merchant's Son",
    nameOfWoman: "Merchant's Daughter",
    flavor: 'You learned the ledger before the blade — and which cuts deeper.',
    line: 'chonin',
    purity: 9,
    statDelta: { charisma: 6, politics: 4, kenjutsu: -6 },
    traitId: 'silver-tongued',
    coinDelta: 300,
    itemIds: ['courtiers-fan'],
    honorDelta: 0,
    renownDelta: 0,
    infamyDelta: 0,
  },
  {
    id: 'temple-novice',
    name: 'Temple Novice',
    flavor: 'Raised on sutra, cold water, and the long silence before dawn.',
    line: 'nomin',
    purity: 6,
    statDelta: { learning: 6, constitution: 4, kenjutsu: -4 },
    traitId: 'ascetic',
    coinDelta: -200,
    itemIds: ['scholars-brush'],
    honorDelta: 15,
    renownDelta: 0,
    infamyDelta: 0,
  },
  {
    id: 'disgraced-samurai',
    name: 'Disgraced Samurai',
    flavor: 'The name they cursed is still yours. So is the sword.',
    line: 'buke',
    purity: 45,
    statDelta: { kenjutsu: 6, strategy: 4, politics: -4 },
    traitId: 'haunted',
    coinDelta: 0,
    itemIds: ['fine-katana'],
    honorDelta: -15,
    renownDelta: 5,
    infamyDelta: 10,
  },
];

/** The traits that fate can deal to a founder. */
export const CREATION_TRAIT_IDS: readonly string[] = [
  'prodigy',
  'cunning',
  'stoic',
  'silver-tongued',
  'scholar',
  'tactician',
  'ironclad',
  'charmed-life',
  'hot-blooded',
  'brash',
  'ascetic',
  'gambler',
  'lowborn',
  'proud',
  'haunted',
  'sickly',
];

export const STAT_SHORT_LABELS: Readonly<Record<SkillKey, string>> = {
  kenjutsu: 'Ken',
  strategy: 'Str',
  politics: 'Pol',
  charisma: 'Cha',
  constitution: 'Con',
  learning: 'Lea',
};

/** The skill at which a talent bar is full. */
export const STAT_BAR_MAX = 80;

export const STAT_BLURBS: Readonly<Record<SkillKey, string>> = {
  kenjutsu: 'The sword. Duels, battles, bandits.',
  strategy: 'Command, tactics, reading a battlefield.',
  politics: 'Court intrigue, favor, negotiation.',
  charisma: 'Presence. Retainers, allies, marriages.',
  constitution: 'Endurance. Wounds, illness, long age.',
  learning: 'Study. Letters, tutoring your heirs.',
};
