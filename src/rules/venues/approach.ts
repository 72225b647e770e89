/** A test that is played instead of rolled: what the scene's score counts for. */
import { tierFromScore } from '../base/outcomes';
import type { CheckResult } from '../records/house';
import type { OutcomeTier, SkillKey } from '../records/people';
import type { ParleySummary } from '../records/scenes';

const MARGINS: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 45,
  success: 20,
  mixed: 0,
  failure: -20,
  disaster: -45,
};
/** What a die would show that neither helps nor harms. */
const EVEN_ROLL = 50;

/** Threats are talk too: nobody draws steel for them. */
export const isTalkedOut = (stat: SkillKey): boolean =>
  stat === 'charisma' || stat === 'politics' || stat === 'kenjutsu';

/** 0..1: however well a lost talk went, it is a failure. */
export const scoreOfTalk = ({ won, degree }: Pick<ParleySummary, 'won' | 'degree'>): number =>
  won ? 0.6 + 0.4 * degree : 0.3 * degree;

export function checkFromScore(score: number, difficulty: number): CheckResult {
  const tier = tierFromScore(score);
  const margin = MARGINS[tier];
  return { tier, roll: EVEN_ROLL, total: difficulty + margin, margin };
}
