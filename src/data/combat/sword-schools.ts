/** The four schools of the sword: what each teaches the body, and how far a licence has come. */
import type { FighterStats } from '../../rules/records/duel';
import type { OutcomeTier } from '../../rules/records/people';

export interface SwordSchool {
  id: string;
  name: string;
  blurb: string;
  styleNote: string;
  /** By what the full licence multiplies a fighter. */
  style: Partial<FighterStats>;
}

export const SWORD_SCHOOLS: readonly SwordSchool[] = [
  {
    id: 'itto-ryu',
    name: 'Ittō-ryū',
    blurb: 'One sword, one cut. Everything is staked on the decisive stroke — close fast and finish.',
    styleNote: 'Heavier cuts, quicker feet — a thinner guard',
    style: { damage: 1.15, moveSpeed: 1.08, parry: 0.96 },
  },
  {
    id: 'shinkage-ryu',
    name: 'Shinkage-ryū',
    blurb: 'The sword of stillness. Let the enemy cut at shadow; the turned blade is the victory.',
    styleNote: 'A surer parry, composure when turned — shorter measure',
    style: { parry: 1.12, parriedStagger: 0.88, reach: 0.94 },
  },
  {
    id: 'niten-ichi-ryu',
    name: 'Niten Ichi-ryū',
    blurb: 'Two heavens as one. The second blade is always ready to answer — nothing is wasted.',
    styleNote: 'Far faster recovery after every stroke — slightly lighter cuts',
    style: { recover: 0.8, whiffRecover: 0.85, damage: 0.95 },
  },
  {
    id: 'hozoin-ryu',
    name: 'Hōzōin-ryū',
    blurb: 'Born of the spear halls. Distance is the first weapon; the point arrives before the man.',
    styleNote: 'Longer measure and a quicker point — lighter cuts',
    style: { reach: 1.12, windup: 0.95, damage: 0.92 },
  },
];

/** From the beginner to the full licence. */
export const LICENCE_RANKS = ['Nyūmon', 'Shoden', 'Chūden', 'Okuden', 'Menkyo Kaiden'] as const;

/** What a showing of the forms adds to the way towards the next licence. */
export const SCHOOL_XP_BY_TIER: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 40,
  success: 28,
  mixed: 16,
  failure: 8,
  disaster: 0,
};
