/** A test that is played instead of rolled: what the scene's score counts for. */
import { tierFromScore } from '../base/outcomes';
import { playedCheck } from '../base/resolver';
import type { CheckResult } from '../records/house';
import type { SkillKey } from '../records/people';
import type { ParleySummary } from '../records/scenes';

/** Threats are talk too: nobody draws steel for them. */
export const isTalkedOut = (stat: SkillKey): boolean =>
  stat === 'charisma' || stat === 'politics' || stat === 'kenjutsu';

/** 0..1: however well a lost talk went, it is a failure. */
export const scoreOfTalk = ({ won, degree }: Pick<ParleySummary, 'won' | 'degree'>): number =>
  won ? 0.6 + 0.4 * degree : 0.3 * degree;

export const checkFromScore = (score: number, difficulty: number): CheckResult =>
  playedCheck(tierFromScore(score), difficulty);
