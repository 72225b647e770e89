/** Who may take a posted job, what kind of work it is, how well it went and what it pays. */
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { JOB_PAY_FACTORS, type JobPosting } from '../../data/venues/jobs';
import type { GateResult } from '../base/answers';
import { formatMon } from '../base/money';
import { clampBetween, type Rng, round } from '../base/rng';
import { woundPlayer } from '../family/deaths';
import { GRIEVOUS_WOUND_TEXT } from '../people/mortality';
import type { BoutResult } from '../records/duel';
import type { OutcomeTier, Person, SkillKey } from '../records/people';
import type { ParleySummary } from '../records/scenes';
import type { GameState } from '../state';

/** Decides which scene of skill the work is played in. */
export function statCategory(skill: SkillKey): 'combat' | 'social' | 'labor' {
  // Only kenjutsu is played as combat and only charisma and politics as social; any other skill
  // falls through to labor, so a skill added to SkillKey becomes labor without a type error.
  if (skill === 'kenjutsu') return 'combat';
  return skill === 'charisma' || skill === 'politics' ? 'social' : 'labor';
}

/** In mon. */
export function jobPay(job: JobPosting, tier: OutcomeTier): number {
  // Rounds once here; payJob multiplies this whole number by its trust share and rounds again.
  return Math.round(job.pay * JOB_PAY_FACTORS[tier]);
}

/**
 * Honor is tested before renown, so a person short of both is told only of honor. Exactly the
 * minimum is enough.
 */
export function checkJobRequirement(job: JobPosting, person: Pick<Person, 'honor' | 'renown'>): GateResult {
  // Compared with undefined rather than by truth, so a minimum of 0 still counts as a condition.
  if (job.minHonor !== undefined && person.honor < job.minHonor) {
    return { ok: false, reason: `Needs honor ${job.minHonor} (yours ${person.honor}).` };
  }
  if (job.minRenown !== undefined && person.renown < job.minRenown) {
    return { ok: false, reason: `Needs renown ${job.minRenown} (yours ${person.renown}).` };
  }
  return { ok: true };
}

/** How often something is lifted in so many days of work. */
export const heavesIn = (days: number): number => clampBetween(3 + round(days / 1.5), 4, 8);

/**
 * An exclusive limit: a winner hurt by exactly 0.25 gets a plain success.
 */
const LIGHTLY_HURT = 0.25;
/**
 * Both parley limits are inclusive, and this one is read only for a parley that was won.
 */
const WELL_ARGUED = 0.6;
const NEARLY_ARGUED = 0.4;

/**
 * Gives neither 'mixed' nor 'disaster', so work settled by a duel never reaches the wounding
 * branch of payJob.
 */
export function tierFromDuel({ winner, winnerHurtFrac }: BoutResult): OutcomeTier {
  if (winner !== 'player') return 'failure';
  return winnerHurtFrac < LIGHTLY_HURT ? 'critical-success' : 'success';
}

/**
 * The same degree weighs differently by outcome: 0.5 is 'success' when won and 'mixed' when lost,
 * while a won 0.6 is 'critical-success'.
 */
export function tierFromParley({ won, degree }: ParleySummary): OutcomeTier {
  if (won) return degree >= WELL_ARGUED ? 'critical-success' : 'success';
  return degree >= NEARLY_ARGUED ? 'mixed' : 'failure';
}

/**
 * Trust may grow to 20, but the pay stops rising at 10, where 10 × 0.025 reaches MOST_TRUSTED_PAY.
 */
const TRUST_LIMIT = 20;
const PAY_PER_TRUST = 0.025;
const MOST_TRUSTED_PAY = 0.25;

interface PaidJob {
  /** What is read of it. */
  note: string;
  /**
   * Empty when hurtAtWork leaves the head alive, since payJob puts the line of the job in front.
   */
  journal: string[];
}

/** The pay goes by the trust that was there before the work; then the trust grows. `mayHarm` where the work itself can hurt. */
export function payJob(
  state: GameState,
  job: JobPosting,
  tier: OutcomeTier,
  { employerId, mayHarm, rng }: { employerId?: string | undefined; mayHarm: boolean; rng: Rng },
): PaidJob {
  // No employer, no reputation record and no entry for this employer all count as trust 0.
  const trust = (employerId && state.employerReputation?.[employerId]) || 0;
  // With a jobPay of 100, trust 4 gives 100 × 1.1 = 110, and trust 15 is held at 125.
  const pay = Math.round(jobPay(job, tier) * (1 + Math.min(MOST_TRUSTED_PAY, trust * PAY_PER_TRUST)));
  if (employerId && (tier === 'success' || tier === 'critical-success')) {
    // A new record is spread because employerReputation may still be undefined; `trust` keeps its
    // old value for the note below.
    state.employerReputation = { ...state.employerReputation, [employerId]: Math.min(TRUST_LIMIT, trust + 1) };
  }
  state.coin += pay;
  const line = `${job.name}: ${TIER_LABELS[tier]}${pay > 0 ? ` (+${pay})` : ''}`;
  // A disaster without harm, or in work that cannot hurt, ends in the ordinary note below.
  if (mayHarm && tier === 'disaster' && job.disasterHarm > 0) {
    const { note, journal } = hurtAtWork(state, job.disasterHarm, rng);
    return { note, journal: [line, ...journal] };
  }
  const trusted = trust > 0 ? ' Your employer’s trust improves the rate.' : '';
  return {
    note: pay > 0 ? `The work is done. Paid ${formatMon(pay)}.${trusted}` : 'Nothing to show for it.',
    journal: [line],
  };
}

/**
 * woundPlayer does the harm and decides on death; here the outcome is only put into words. On
 * death the first of lastWords is dropped and a line about the job stands in its place.
 */
function hurtAtWork(state: GameState, harm: number, rng: Rng): PaidJob {
  const { died, grievous, lastWords } = woundPlayer(state, harm, rng);
  if (died) {
    return {
      note: `It goes badly wrong — the wound is mortal. Health −${harm}.`,
      journal: [`${state.person.name} dies of wounds taken on a job gone wrong.`, ...lastWords.slice(1)],
    };
  }
  const how = grievous ? 'you are carried home' : 'no pay, and you limp home';
  return {
    note: `It goes badly wrong — ${how}. Health −${harm}.${grievous ? ` ${GRIEVOUS_WOUND_TEXT}` : ''}`,
    journal: [],
  };
}
