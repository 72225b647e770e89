/** Crimes and what they cost, what people carry in their purses, and who is met on the road. */
import type { NpcRole } from '../../rules/records/people';

export type CrimeKind = 'robbery' | 'extortion' | 'brigandage' | 'murder';

interface CrimeRow {
  readonly infamy: number;
  /** Mon on the head of whoever was seen. */
  readonly bounty: number;
  /** Lost with the house in whose lands it happened. */
  readonly standing: number;
  readonly label: string;
}

export const CRIME_KINDS: Readonly<Record<CrimeKind, CrimeRow>> = {
  robbery: { infamy: 8, bounty: 150, standing: 4, label: 'robbery' },
  extortion: { infamy: 5, bounty: 100, standing: 3, label: 'extortion' },
  brigandage: { infamy: 10, bounty: 200, standing: 5, label: 'brigandage on the road' },
  murder: { infamy: 20, bounty: 500, standing: 10, label: 'murder' },
};

/** The least and the most mon that somebody carries. */
export const PURSE_BY_ROLE: Readonly<Record<NpcRole, readonly [number, number]>> = {
  peasant: [10, 50],
  talvo: [20, 80],
  officer: [60, 160],
  lady: [40, 120],
  lord: [300, 700],
  emperor: [600, 1200],
  merchant: [120, 350],
  monk: [10, 40],
  blacksmith: [50, 140],
  physician: [50, 140],
  samurai: [60, 160],
  courtesan: [40, 120],
};

export const GUARD_ROLES: readonly NpcRole[] = ['samurai', 'officer'];

/** The share of every bounty that is forgotten in a season, once a season has passed without a crime. */
export const BOUNTY_DECAY_RATE = 0.25;
/** That somebody sees a robbery that went well, and one that went perfectly. */
export const ROBBERY_WITNESS_CHANCE = 0.55;
export const ROBBERY_WITNESS_CHANCE_CRITICAL = 0.25;

export const ROAD_MERCHANT_NAMES = ['Kihei', 'Zenroku', 'Matsukichi', 'Tokubei', 'Ohatsu'] as const;
export const ROAD_BANDIT_NAMES = ['Kuma', 'Tessai', 'Genta', 'Sasuke', 'Heigo'] as const;
export const BOUNTY_HUNTER_NAMES = ['Gonshiro', 'Kazuma', 'Rokubei', 'Tatsuya'] as const;
