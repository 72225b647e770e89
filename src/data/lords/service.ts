/** The ranks a sworn sword climbs in a lord's house and at court, and the duties on the way. */
import type { BloodLineId, OutcomeTier, SkillKey } from '../../rules/records/people';

/** Skills asked for, in the order in which they are tested. */
export type StatGates = readonly (readonly [SkillKey, number])[];

export interface ServiceRank {
  name: string;
  favor: number;
  statGates: StatGates;
  /** Mon a season. */
  stipend: number;
  /** Speaks for the head when they court. */
  marriageMod: number;
  /** Men who march with the head. */
  retinue: number;
  perk: string;
}

export const SERVICE_RANKS: readonly ServiceRank[] = [
  {
    name: 'Talvo',
    favor: 0,
    statGates: [],
    stipend: 0,
    marriageMod: 0,
    retinue: 0,
    perk: "A sworn sword with a foot in the lord's door. No stipend yet — prove yourself.",
  },
  {
    name: 'Ashigaru',
    favor: 20,
    statGates: [['kenjutsu', 25]],
    stipend: 120,
    marriageMod: 2,
    retinue: 0,
    perk: 'A foot soldier of the house: a small seasonal stipend, and a name that opens doors.',
  },
  {
    name: 'Kachi',
    favor: 60,
    statGates: [
      ['kenjutsu', 40],
      ['politics', 25],
    ],
    stipend: 300,
    marriageMod: 4,
    retinue: 0,
    perk: "A samurai on foot in the lord's guard: a proper stipend, and standing in the town.",
  },
  {
    name: 'Hirazamurai',
    favor: 130,
    statGates: [
      ['kenjutsu', 50],
      ['politics', 40],
    ],
    stipend: 650,
    marriageMod: 6,
    retinue: 0,
    perk: 'A full samurai of the house: a fine stipend — and rank enough for a court recommendation.',
  },
  {
    name: 'Umamawari',
    favor: 240,
    statGates: [
      ['kenjutsu', 60],
      ['strategy', 50],
    ],
    stipend: 1200,
    marriageMod: 8,
    retinue: 10,
    perk: "A mounted guard at the lord's side: a rich stipend, and ten men at your back.",
  },
  {
    name: 'Karō',
    favor: 400,
    statGates: [
      ['politics', 65],
      ['strategy', 60],
    ],
    stipend: 2400,
    marriageMod: 10,
    retinue: 50,
    perk: 'An elder of the house, its affairs in your hands: fifty men, and a stipend to match.',
  },
];

export interface ServiceDuty {
  id: string;
  name: string;
  stat: SkillKey;
  difficulty: number;
  days: number;
  /** Mon. */
  pay: number;
  favor: number;
  minRank: number;
  /** Health lost when it goes as badly as it can. */
  disasterHarm: number;
  blurb: string;
}

export const SERVICE_DUTIES: readonly ServiceDuty[] = [
  {
    id: 'duty-patrol',
    name: 'Walk the Patrol',
    stat: 'kenjutsu',
    difficulty: 45,
    days: 2,
    pay: 80,
    favor: 4,
    minRank: 0,
    disasterHarm: 8,
    blurb: "Walk the lord's roads at dusk and let your presence be seen.",
  },
  {
    id: 'duty-message',
    name: "Carry the Lord's Letter",
    stat: 'constitution',
    difficulty: 42,
    days: 3,
    pay: 90,
    favor: 4,
    minRank: 0,
    disasterHarm: 6,
    blurb: 'A sealed letter to a border post, and no delays on the road.',
  },
  {
    id: 'duty-ceremony',
    name: 'Stand at Ceremony',
    stat: 'charisma',
    difficulty: 50,
    days: 2,
    pay: 100,
    favor: 5,
    minRank: 1,
    disasterHarm: 0,
    blurb: 'Represent the house at a shrine rite — bearing is everything.',
  },
  {
    id: 'duty-taxes',
    name: 'Collect the Rice Tax',
    stat: 'politics',
    difficulty: 52,
    days: 4,
    pay: 160,
    favor: 6,
    minRank: 1,
    disasterHarm: 0,
    blurb: 'Weigh the koku and hear the village headmen without losing either.',
  },
  {
    id: 'duty-bandits',
    name: 'Quell the Bandits',
    stat: 'kenjutsu',
    difficulty: 58,
    days: 5,
    pay: 320,
    favor: 9,
    minRank: 1,
    disasterHarm: 14,
    blurb: "Root a bandit nest out of the hills in the lord's name.",
  },
  {
    id: 'duty-drill',
    name: 'Drill the Ashigaru',
    stat: 'strategy',
    difficulty: 55,
    days: 5,
    pay: 220,
    favor: 8,
    minRank: 2,
    disasterHarm: 0,
    blurb: 'Take a block of spearmen and teach them to move as one.',
  },
  {
    id: 'duty-command',
    name: "Command the Lord's Escort",
    stat: 'strategy',
    difficulty: 62,
    days: 6,
    pay: 420,
    favor: 12,
    minRank: 3,
    disasterHarm: 12,
    blurb: "Plan and lead the guard on the lord's own progress.",
  },
];

/** What share of a duty's pay and favour its outcome earns. */
export const DUTY_REWARDS: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 1.5,
  success: 1,
  mixed: 0.5,
  failure: 0,
  disaster: 0,
};

/** Mon for each step of the rank, once per head, house and rank. */
export const APPOINTMENT_GRANT = 300;

/** What the lord hands over with each rank. */
export const RANK_ITEMS: Readonly<Record<number, string>> = {
  1: 'travelers-garb',
  2: 'fine-katana',
  3: 'lamellar',
  4: 'o-yoroi',
  5: 'courtiers-fan',
};

export interface CourtRank {
  name: string;
  favor: number;
  statGates: StatGates;
  /** Mon a season. */
  stipend: number;
}

/** The first is rank 1; without a rank the head is nobody at court. */
export const COURT_RANKS: readonly CourtRank[] = [
  { name: 'Courtier of the Sixth Rank', favor: 40, statGates: [['politics', 50]], stipend: 500 },
  {
    name: 'Courtier of the Fifth Rank',
    favor: 110,
    statGates: [
      ['politics', 62],
      ['charisma', 45],
    ],
    stipend: 1200,
  },
  {
    name: 'Jijū — Imperial Chamberlain',
    favor: 220,
    statGates: [
      ['politics', 74],
      ['learning', 50],
    ],
    stipend: 2600,
  },
  {
    name: 'Sangi — Imperial Counselor',
    favor: 400,
    statGates: [
      ['politics', 85],
      ['strategy', 60],
    ],
    stipend: 5000,
  },
];

/** Lines whose pure blood opens the palace gate by itself. */
export const GREAT_HOUSE_LINES: readonly BloodLineId[] = ['kuge', 'buke'];
