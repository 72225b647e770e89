/** Work for others: who takes which report, and the outlaws and their hunters' texts. */
import type { NpcRole } from '../../rules/records/people';
import type { QuestKind } from '../../rules/records/undertakings';

/** They go on when the head comes to where they lead. */
export const ARRIVAL_QUEST_KINDS: readonly QuestKind[] = [
  'clear-bandits',
  'bounty-outlaw',
  'deliver-letter',
  'escort-pilgrim',
  'forge-blade',
];

export const FOE_QUEST_KINDS: readonly QuestKind[] = ['clear-bandits', 'bounty-outlaw'];

/** Whoever is found first is reported to, when the one who asked is not there. */
export const QUEST_REPORT_ROLES: Readonly<Record<QuestKind, readonly NpcRole[]>> = {
  'clear-bandits': ['lord', 'emperor', 'officer', 'samurai'],
  'bounty-outlaw': ['officer', 'lord', 'samurai', 'merchant'],
  'deliver-letter': ['merchant', 'officer', 'lady'],
  'escort-pilgrim': ['monk', 'lady', 'peasant'],
  'gather-goods': ['merchant', 'blacksmith', 'monk'],
  'forge-blade': ['blacksmith', 'monk', 'peasant'],
  'explore-site': ['peasant', 'officer', 'monk'],
};

export const OUTLAW_NAMES = ['Onikuma', 'Kurotobi', 'Manji the Scarred', 'Hyakume', 'Garan the Knife'] as const;

/** Who is wanted when those have met the head already. */
export const LATER_OUTLAW_NAMES: readonly string[] = [
  'Tetsuzaru',
  'Gonta of the Ferry',
  'Mukade',
  'Denbei One-Ear',
  'Yokokaze',
  'Kamakiri',
  'Sabi the Cooper',
  'Toragoro',
  'Aobozu',
  'Kyuhei the Hammer',
  'Nue',
  'Jizo the Lender',
  'Hayate',
  'Old Madara',
  'Kichi Nine-Lives',
  'Kurozuka',
];

export const BANDIT_CHIEF_NAMES = ['Nokizaru Danzō', 'Akagumo Heita', 'Yamaarashi Gorō', 'Kurohebi Jinnai'] as const;

/** Who leads the bands when those are gone. */
export const LATER_CHIEF_NAMES: readonly string[] = [
  'Hagetaka Densuke',
  'Doromizu Kansuke',
  'Onibi Matahachi',
  'Yotaka Sangoro',
  'Kamaitachi Rihei',
  'Aragiri Tobei',
  'Jigumo Yasuke',
  'Hitokui Sadaji',
  'Karasuba Ginji',
  'Sunabokori Kinta',
];
