/** Work that is posted for whoever can do it: by the door of the store, and for hired blades in the tavern. */
import { html, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { GIG_JOBS, JOB_HEADINGS, type JobPosting, MERC_JOBS } from '../../data/venues/jobs';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { jobEnergyCost, spendEnergy } from '../../rules/holdings/energy';
import type { GameState } from '../../rules/state';
import { checkJobRequirement, payJob } from '../../rules/venues/jobs';
import { conclude } from '../shell/conclude';
import { grantStatXp, grantXpForDeed } from '../shell/experience';
import type { PlaySitting, Redraw, Section } from '../shell/installed';
import { sitDown } from '../shell/sittings';
import { keeperHere } from '../shell/venues';
import { energyCostBadge, energyShortReason, settled, shopRow } from './rows';
import { playWork } from './work';

/**
 * Shows two boards of paid work and carries a job from posting to payment. Both boards draw their
 * rows through `jobRow`. Its button calls `runJob`, which checks the requirement, spends the
 * energy and hands the job to `sitDown` as ids. `playJob` takes those ids, finds the posting again
 * and plays the work, and its `settle` callback grants experience and pays.
 */
export const workWanted: Section = (state, redraw) =>
  html`<h3 class="shop-group" data-way="Work">Notice board — work wanted</h3>
    ${GIG_JOBS.map((job) => jobRow(state, job, redraw))}`;

export const bladesWanted: Section = (state, redraw) =>
  html`<h3 class="shop-group" data-way="Work">The mercenary board</h3>
    <p class="hint">Sword-for-hire work, posted by patrons who would rather pay than bleed.</p>
    ${MERC_JOBS.map((job) => jobRow(state, job, redraw))}`;

function jobRow(state: GameState, job: JobPosting, redraw: Redraw): TemplateResult {
  const { id, name, stat, days, pay, blurb } = job;
  const gate = checkJobRequirement(job, state.person);
  // The energy follows from the pay, so changing what a job pays can also change what it costs to
  // take.
  const cost = jobEnergyCost(pay);
  // Shown only if the requirement is met. An unmet requirement takes precedence, and the button
  // gives way to "Closed".
  const weary = energyShortReason(state, cost);
  return shopRow({
    name,
    mods: `${STAT_LABELS[stat]} · ${daysText(days)} · pays ${formatMon(pay)}`,
    desc: blurb,
    why: gate.ok ? weary : gate.reason,
    action: gate.ok
      ? html`<button class="buy" data-gig=${id} ?disabled=${weary !== null} @click=${() => runJob(state, job, redraw)}>
          Take ${energyCostBadge(cost)}
        </button>`
      : settled('Closed'),
    owned: !gate.ok,
  });
}

function runJob(state: GameState, job: JobPosting, redraw: Redraw): void {
  // The order matters: when the requirement fails, `||` stops before `spendEnergy`, so a refused
  // job costs nothing.
  if (!checkJobRequirement(job, state.person).ok || !spendEnergy(state, jobEnergyCost(job.pay))) return;
  const employerId = keeperHere(state)?.id;
  // The energy is already spent at this point, and `playJob` charges none. Without a keeper,
  // `employerId` is left out of the record altogether instead of being stored as undefined.
  sitDown(state, 'job', { jobId: job.id, ...(employerId && { employerId }) }, redraw);
}

export const playJob: PlaySitting<'job'> = (state, { jobId, employerId }, onDone) => {
  // The id may come from either board, so both lists are searched. An unknown id ends quietly,
  // without calling `onDone`.
  const job = [...GIG_JOBS, ...MERC_JOBS].find(({ id }) => id === jobId);
  if (!job) return;
  playWork(job, {
    escort: job.id === 'gig-escort' && 'guard',
    // Runs once the work has an outcome. Experience in the job's own skill does not depend on the
    // tier, while the payment does.
    settle(tier, mayHarm) {
      grantStatXp(state.person, job.stat, BASE_STAT_XP);
      grantXpForDeed('gig-done');
      const { note, journal } = withChance(state, (rng) => payJob(state, job, tier, { employerId, mayHarm, rng }));
      conclude({ journal });
      return { heading: JOB_HEADINGS[tier], lines: [note] };
    },
    onDone,
  });
};
