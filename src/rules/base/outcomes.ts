/** A scene of skill stands in for a roll: how well it was played decides the result. */
import type { OutcomeTier } from '../records/people';

/** The score is 0..1. */
export function tierFromScore(score: number): OutcomeTier {
  if (score >= 0.85) return 'critical-success';
  if (score >= 0.6) return 'success';
  if (score >= 0.35) return 'mixed';
  return score >= 0.15 ? 'failure' : 'disaster';
}
