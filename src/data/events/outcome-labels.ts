/** What results and skills are called on every screen. */
import type { OutcomeTier, SkillKey } from '../../rules/records/people';

/**
 * Turns the internal keys for result tiers and skills into display words, through two constant
 * lookup tables with no logic. `Record` over `OutcomeTier` makes the compiler demand exactly one
 * label per tier, so a tier added to that union breaks the build here until it is named. Outcome
 * keys in the event texts that are not tiers, such as `done` and `steel`, have no entry, so a
 * lookup by one of those would give undefined at run time.
 */
export const TIER_LABELS: Readonly<Record<OutcomeTier, string>> = {
  'critical-success': 'Critical Success',
  success: 'Success',
  mixed: 'Mixed',
  failure: 'Failure',
  disaster: 'Disaster',
};

/**
 * The keys must match `SkillKey` exactly: a missing skill or an extra one is a compile error, so a
 * label can be reworded freely but a key can't be changed here alone. `Readonly` blocks assignment
 * at compile time only; the object is not frozen at run time.
 */
export const STAT_LABELS: Readonly<Record<SkillKey, string>> = {
  kenjutsu: 'Kenjutsu',
  strategy: 'Strategy',
  politics: 'Politics',
  charisma: 'Charisma',
  constitution: 'Constitution',
  learning: 'Learning',
};
