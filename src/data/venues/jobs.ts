/** Paid work: the store's notice board and the tavern's board for hired blades. */
import type { OutcomeTier, SkillKey } from '../../rules/records/people';
import type { ArenaId } from '../combat/duel-arenas';

export interface JobPosting {
  id: string;
  name: string;
  /** The skill that the work asks for. */
  stat: SkillKey;
  difficulty: number;
  days: number;
  /** Mon for a plain success. */
  pay: number;
  /** Health lost in a disaster. */
  disasterHarm: number;
  blurb: string;
  minHonor?: number;
  minRenown?: number;
}

export const GIG_JOBS: readonly JobPosting[] = [
  {
    id: 'gig-errand',
    name: 'Errand Running',
    stat: 'charisma',
    difficulty: 40,
    days: 1,
    pay: 60,
    disasterHarm: 0,
    blurb: 'Fetch, carry, and smile for the shopkeepers of the town.',
  },
  {
    id: 'gig-labour',
    name: 'Warehouse Labour',
    stat: 'constitution',
    difficulty: 35,
    days: 2,
    pay: 90,
    disasterHarm: 6,
    blurb: 'Haul rice bales from the canal barges until your back sings.',
  },
  {
    id: 'gig-courier',
    name: 'Courier Run',
    stat: 'constitution',
    difficulty: 48,
    days: 3,
    pay: 160,
    disasterHarm: 8,
    blurb: 'Run a sealed letter to the next post station, rain or no.',
  },
  {
    id: 'gig-guard',
    name: 'Night Watch',
    stat: 'kenjutsu',
    difficulty: 50,
    days: 5,
    pay: 260,
    disasterHarm: 12,
    minHonor: 20,
    blurb: "Stand guard over a merchant's storehouse through the dark hours.",
  },
  {
    id: 'gig-escort',
    name: 'Caravan Escort',
    stat: 'strategy',
    difficulty: 56,
    days: 7,
    pay: 420,
    disasterHarm: 14,
    minRenown: 5,
    blurb: 'Plan the road and walk it beside a cloth caravan.',
  },
  {
    id: 'gig-bounty',
    name: 'Bandit Bounty',
    stat: 'kenjutsu',
    difficulty: 65,
    days: 7,
    pay: 700,
    disasterHarm: 20,
    minRenown: 12,
    minHonor: 30,
    blurb: 'Bring in a hillside bandit with a price on his head.',
  },
];

export const MERC_JOBS: readonly JobPosting[] = [
  {
    id: 'merc-muscle',
    name: "Collector's Muscle",
    stat: 'kenjutsu',
    difficulty: 46,
    days: 3,
    pay: 300,
    disasterHarm: 10,
    blurb: 'Lean on a merchant behind on his dues — a show of steel, usually no more.',
  },
  {
    id: 'merc-road',
    name: 'Road Muscle',
    stat: 'kenjutsu',
    difficulty: 55,
    days: 5,
    pay: 500,
    disasterHarm: 14,
    minHonor: 15,
    blurb: 'Ride guard on a silk caravan through bandit country.',
  },
  {
    id: 'merc-vendetta',
    name: "A Patron's Vendetta",
    stat: 'strategy',
    difficulty: 60,
    days: 6,
    pay: 640,
    disasterHarm: 16,
    minRenown: 8,
    blurb: "A slighted merchant wants a rival's warehouse watched and his carters cowed.",
  },
  {
    id: 'merc-warband',
    name: 'Sign On With a Warband',
    stat: 'kenjutsu',
    difficulty: 68,
    days: 10,
    pay: 950,
    disasterHarm: 24,
    minRenown: 15,
    minHonor: 20,
    blurb: 'A captain hires blades for a border skirmish — a season of hard campaigning.',
  },
];

export const JOB_PAY_FACTORS: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 1.5,
  success: 1,
  mixed: 0.5,
  failure: 0,
  disaster: 0,
};

/** What is read over the end of the work. */
export const JOB_HEADINGS: Readonly<Record<OutcomeTier, string>> = {
  'critical-success': 'Handsomely done',
  success: 'A job finished',
  mixed: 'Half a job',
  failure: 'Botched',
  disaster: 'It went wrong',
};

/** Where work that is done with a blade leads; to the open road when it is not in here. */
export const JOB_ARENAS: { readonly [jobId: string]: ArenaId } = {
  'gig-guard': 'night',
  'gig-bounty': 'pass',
  'merc-muscle': 'street',
  'duty-bandits': 'pass',
};

/** Work that is done in words, where it is not done with just anybody in the street. */
export const JOB_TALKS: {
  readonly [jobId: string]: { party: string; setting: 'shrine' | 'paddy'; about: 'rite' | 'tax' };
} = {
  'duty-ceremony': { party: 'the elder of the parish', setting: 'shrine', about: 'rite' },
  'duty-taxes': { party: 'the eldest headman', setting: 'paddy', about: 'tax' },
};

/** On the seal of work for the back or the head. */
export const STAT_KANJI: { readonly [skill in SkillKey]?: string } = {
  constitution: '力',
  strategy: '略',
  learning: '学',
};

/** Two ways to ask for protection money. */
interface NoiseApproach {
  id: 'loud' | 'quiet';
  label: string;
  detail: string;
  /** Added to the roll. */
  modifier: number;
}

export const NOISE_APPROACHES: readonly NoiseApproach[] = [
  {
    id: 'loud',
    label: 'Fast & loud',
    detail: '+6 to the roll — steel out, voices raised. Word spreads (Infamy +2).',
    modifier: 6,
  },
  {
    id: 'quiet',
    label: 'Quiet & careful',
    detail: '−4 to the roll, but the tale stays small (Infamy −1).',
    modifier: -4,
  },
];
