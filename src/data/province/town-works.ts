/** The households of settlements: what they begin with, what they build and trade, and what can befall them. */
import type { TownEvent, TownGood, TownWork } from '../../rules/records/province';
import type { Stature } from '../towns/settlements';

interface TownStart {
  /** Up to 119 more live there. */
  readonly population: number;
  /** Also the garrison that its lord wants to keep there. */
  readonly troops: number;
  readonly training: number;
}

export const TOWN_STARTS: Readonly<Record<Stature, TownStart>> = {
  capital: { population: 1600, troops: 260, training: 78 },
  'castle-seat': { population: 800, troops: 118, training: 58 },
  town: { population: 300, troops: 46, training: 44 },
};

interface TownImprovement {
  readonly name: string;
  /** Mon for the first level; each further level costs as much again. */
  readonly cost: number;
  readonly days: number;
  readonly benefit: string;
}

export const TOWN_IMPROVEMENTS: Readonly<Record<TownWork, TownImprovement>> = {
  fields: { name: 'Fields and irrigation', cost: 600, days: 8, benefit: 'Food production +25% per level' },
  granary: { name: 'Raised granaries', cost: 450, days: 6, benefit: 'Protects food from floods and poor harvests' },
  market: { name: 'Market workshops', cost: 800, days: 10, benefit: 'More tax revenue and trade goods' },
  barracks: {
    name: 'Garrison drill yard',
    cost: 700,
    days: 8,
    benefit: 'Faster troop training and a larger reserve',
  },
  roads: { name: 'Road patrol posts', cost: 500, days: 7, benefit: 'Restores security and protects trade access' },
};

export const TOWN_WORKS = Object.keys(TOWN_IMPROVEMENTS) as TownWork[];

/** For the first level of any work; each further level takes as much again. */
export const WORK_MATERIALS = { timber: 20, ore: 8, cloth: 5 } as const;

/** Mon for one unit between settlements. */
export const TOWN_GOOD_PRICES: Readonly<Record<TownGood, number>> = { food: 2, timber: 4, ore: 7, cloth: 6 };

interface TownDisaster {
  /** The share of the food that is lost without granaries. */
  readonly foodLoss: number;
  readonly treasuryFactor: number;
  readonly security: number;
  readonly productionFactor: number;
  readonly days: number;
}

export const TOWN_DISASTERS: Readonly<Record<Exclude<TownEvent, 'harvest-boon'>, TownDisaster>> = {
  flood: { foodLoss: 0.3, treasuryFactor: 0.95, security: -18, productionFactor: 0.75, days: 10 },
  fire: { foodLoss: 0.2, treasuryFactor: 0.85, security: -18, productionFactor: 0.75, days: 10 },
  'poor-harvest': { foodLoss: 0.12, treasuryFactor: 0.95, security: -5, productionFactor: 0.6, days: 20 },
};

export const TOWN_EVENT_TEXTS: Readonly<Record<TownEvent, string>> = {
  flood: 'Floodwater ruined fields and unprotected rice.',
  fire: 'A fire damaged workshops and stores.',
  'poor-harvest': 'A poor harvest threatens the coming season.',
  'harvest-boon': 'A generous harvest filled the stores.',
};
