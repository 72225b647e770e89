/** The work of the shadow network: contracts, and the ranks they lead to. */
import type { NpcRole } from '../../rules/records/people';

/**
 * Holds the contracts of the shadow network and the ladder of ranks that opens them. A contract is
 * either an errand, with an objective, or a killing, with the role and kenjutsu of the victim. Its
 * minRank is a position in the rank table, and completed contracts are what the thresholds there
 * count. The type does not enforce the split between errand and killing, so the entries have to
 * keep it themselves.
 */
export interface ShadowContract {
  id: string;
  /**
   * A thing or a person, written in lower case with its article, so that it fits into the middle
   * of a sentence.
   */
  mark: string;
  /** How well the mark's walls are watched. */
  ward: number;
  rewardMon: number;
  /**
   * Errands carry 1 to 3 and killings 6 to 22. At the same ward of 45, freeing the courier costs 1
   * and killing the toll-clerk 6.
   */
  infamy: number;
  /**
   * Rank 0 is missing from the type because it stands for those outside the network. A member with
   * five contracts has passed the threshold of 3 but not that of 8, which makes rank 2 and covers
   * a minRank of 1 or 2.
   */
  minRank: 1 | 2 | 3;
  blurb: string;
  /** What is to be done; absent when somebody is to die. */
  objective?: 'documents' | 'sabotage' | 'rescue';
  /** Of the mark, for killings. */
  role?: NpcRole;
  /**
   * Set together with role on each killing, from 30 to 70, and on none of the errands.
   */
  kenjutsu?: number;
}

/**
 * Errands first, then killings; ward and pay rise within each group. The wards also keep to bands
 * by rank: up to 58 for rank 1, 60 to 70 for rank 2, and 80 or more for rank 3.
 */
export const SHADOW_CONTRACTS: readonly ShadowContract[] = [
  {
    id: 'sh-ledger',
    mark: 'the toll-house ledger',
    objective: 'documents',
    ward: 32,
    rewardMon: 450,
    infamy: 1,
    minRank: 1,
    blurb: 'Enter the storehouse, take the duplicate toll ledger and return to the entry gate unseen.',
  },
  {
    id: 'sh-signal',
    mark: 'the watch’s signal stores',
    objective: 'sabotage',
    ward: 40,
    rewardMon: 600,
    infamy: 2,
    minRank: 1,
    blurb: 'Disable the signal stores before the patrol change, then find your way back out.',
  },
  {
    id: 'sh-captive',
    mark: 'a captive courier',
    objective: 'rescue',
    ward: 45,
    rewardMon: 750,
    infamy: 1,
    minRank: 1,
    blurb: 'Find the courier and lead them past the watch to the entry gate. No killing is required.',
  },
  {
    id: 'sh-orders',
    mark: 'the garrison’s sealed orders',
    objective: 'documents',
    ward: 60,
    rewardMon: 1500,
    infamy: 2,
    minRank: 2,
    blurb: 'Recover the next month’s deployments and extract them from the guarded compound.',
  },
  {
    id: 'sh-prisoner',
    mark: 'a captured network scout',
    objective: 'rescue',
    ward: 65,
    rewardMon: 1900,
    infamy: 2,
    minRank: 2,
    blurb: 'Recover a fellow operative before the magistrate moves them. Escort them all the way out.',
  },
  {
    id: 'sh-armory',
    mark: 'the border signal armory',
    objective: 'sabotage',
    ward: 70,
    rewardMon: 2300,
    infamy: 3,
    minRank: 2,
    blurb: 'Ruin the signal mechanism and withdraw through the same watch you passed on the way in.',
  },
  {
    id: 'sh-treaty',
    mark: 'the secret treaty draft',
    objective: 'documents',
    ward: 82,
    rewardMon: 3800,
    infamy: 2,
    minRank: 3,
    blurb: 'The network needs the terms, not another corpse. Take the draft and escape the inner keep.',
  },
  {
    id: 'sh-clerk',
    mark: 'a corrupt toll-clerk',
    role: 'merchant',
    kenjutsu: 30,
    ward: 45,
    rewardMon: 600,
    infamy: 6,
    minRank: 1,
    blurb: 'A clerk skimming the road-tolls has made the wrong enemy. Quiet him.',
  },
  {
    id: 'sh-usurer',
    mark: 'a cruel money-lender',
    role: 'merchant',
    kenjutsu: 38,
    ward: 52,
    rewardMon: 900,
    infamy: 8,
    minRank: 1,
    blurb: 'A usurer ruining honest houses. His ledgers close tonight.',
  },
  {
    id: 'sh-informer',
    mark: "a magistrate's informer",
    role: 'peasant',
    kenjutsu: 42,
    ward: 58,
    rewardMon: 1200,
    infamy: 10,
    minRank: 1,
    blurb: 'An informer feeding names to the magistrate. Cut the thread.',
  },
  {
    id: 'sh-guard',
    mark: 'a captain of the watch',
    role: 'officer',
    kenjutsu: 58,
    ward: 66,
    rewardMon: 2200,
    infamy: 14,
    minRank: 2,
    blurb: 'A watch-captain too honest to bribe. His patrols end.',
  },
  {
    id: 'sh-retainer',
    mark: "a rival lord's retainer",
    role: 'samurai',
    kenjutsu: 64,
    ward: 70,
    rewardMon: 3000,
    infamy: 16,
    minRank: 2,
    blurb: 'A retainer who knows too much of his lord’s enemies. Silence him.',
  },
  {
    id: 'sh-envoy',
    mark: 'a visiting court envoy',
    role: 'lord',
    kenjutsu: 70,
    ward: 80,
    rewardMon: 5000,
    infamy: 22,
    minRank: 3,
    blurb: 'An envoy carrying a treaty that must never be signed. The highest work.',
  },
];

/**
 * The position in the table is the rank itself, so entries cannot be reordered or inserted without
 * shifting every minRank. The first two share a threshold of 0, which means that a count of
 * contracts cannot tell an outsider from a new member.
 */
interface ShinobiRank {
  name: string;
  kanji: string;
  /** Contracts completed. */
  threshold: number;
}

/** By rank; the first is for those who do not belong. */
export const SHINOBI_RANKS: readonly ShinobiRank[] = [
  { name: '—', kanji: '', threshold: 0 },
  { name: 'Genin', kanji: '下忍', threshold: 0 },
  { name: 'Chūnin', kanji: '中忍', threshold: 3 },
  { name: 'Jōnin', kanji: '上忍', threshold: 8 },
];
