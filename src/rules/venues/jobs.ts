/** Who may take a posted job, what kind of work it is and what it pays. */
import { JOB_PAY_FACTORS, type JobPosting } from '../../data/venues/jobs';
import type { GateResult } from '../base/answers';
import type { OutcomeTier, Person, SkillKey } from '../records/people';

/** Decides which scene of skill the work is played in. */
export function statCategory(skill: SkillKey): 'combat' | 'social' | 'labor' {
  if (skill === 'kenjutsu') return 'combat';
  return skill === 'charisma' || skill === 'politics' ? 'social' : 'labor';
}

/** In mon. */
export function jobPay(job: JobPosting, tier: OutcomeTier): number {
  return Math.round(job.pay * JOB_PAY_FACTORS[tier]);
}

export function checkJobRequirement(job: JobPosting, person: Pick<Person, 'honor' | 'renown'>): GateResult {
  if (job.minHonor !== undefined && person.honor < job.minHonor) {
    return { ok: false, reason: `Needs honor ${job.minHonor} (yours ${person.honor}).` };
  }
  if (job.minRenown !== undefined && person.renown < job.minRenown) {
    return { ok: false, reason: `Needs renown ${job.minRenown} (yours ${person.renown}).` };
  }
  return { ok: true };
}
