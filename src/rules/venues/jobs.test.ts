/*
 * Follows posted jobs from the requirement through the result to the pay, the trust and the
 * wounds. The pure functions are checked on their own values, while payJob works on a sample state
 * that it changes, so within a test the order of the calls matters.
 */
import { expect, it } from 'vitest';
import { GIG_JOBS } from '../../data/venues/jobs';
import { DAYS_PER_YEAR, isSeasonStart } from '../base/calendar';
import { tierFromScore } from '../base/outcomes';
import { createRng } from '../base/rng';
import { sampleState } from '../family/sample-house';
import { jobEnergyCost, refillEnergy, spendEnergy } from '../holdings/energy';
import type { GameState } from '../state';
import { checkJobRequirement, jobPay, payJob, tierFromDuel, tierFromParley } from './jobs';

const job = (id: string) => GIG_JOBS.find((posting) => posting.id === id)!;

it('pays by how well the work went', () => {
  expect(jobPay(job('gig-errand'), 'mixed')).toBe(30);
  expect(jobPay(job('gig-bounty'), 'critical-success')).toBe(1050);
  expect(jobPay(job('gig-bounty'), 'failure')).toBe(0);
});

it('asks for honor before renown', () => {
  // The first case falls short in both, and only honor is named; renown is spoken of once honor
  // suffices.
  const reasonFor = (honor: number, renown: number) => checkJobRequirement(job('gig-bounty'), { honor, renown }).reason;
  expect(reasonFor(10, 0)).toBe('Needs honor 30 (yours 10).');
  expect(reasonFor(30, 0)).toBe('Needs renown 12 (yours 0).');
  expect(reasonFor(30, 12)).toBeUndefined();
});

it('gives the better result at the very edge of a score', () => {
  // Each threshold belongs to the better tier: 0.15 is still a failure, 0.149 a disaster.
  expect([0.85, 0.6, 0.35, 0.15, 0.149].map(tierFromScore)).toEqual([
    'critical-success',
    'success',
    'mixed',
    'failure',
    'disaster',
  ]);
});

/**
 * A new generator with the same seed for each call, so one job's draws never shift those of the
 * next.
 */
const work = (state: GameState, id: string, tier: Parameters<typeof payJob>[2], mayHarm = true): string =>
  payJob(state, job(id), tier, { employerId: 'sen', mayHarm, rng: createRng(3) }).note;

it('pays by the trust that was there before the work, and only work well done earns more of it', () => {
  const state = sampleState({ employerReputation: { sen: 4 } });
  expect(work(state, 'gig-guard', 'success')).toBe(
    'The work is done. Paid 286 文. Your employer’s trust improves the rate.',
  );
  // The success before has raised the trust from 4 to 5, so this pay is reckoned at 5. Neither the
  // mixed result nor the failure moves it further.
  expect(work(state, 'gig-guard', 'mixed')).toContain('Paid 146 文');
  expect(work(state, 'gig-guard', 'failure')).toBe('Nothing to show for it.');
  expect(state).toMatchObject({ coin: 286 + 146, employerReputation: { sen: 5 } });
});

it('feeds whoever runs letters for a whole year, better from month to month', () => {
  const state = sampleState({ day: 0 });
  const letters = job('gig-courier');
  for (let day = 0; day < DAYS_PER_YEAR; day++) {
    // Refilled before the work of the day, so that a run on the first day of a season can draw on
    // the new energy.
    if (isSeasonStart(day)) refillEnergy(state);
    // The day is tested first: energy is spent only on days when a run can begin, one every
    // letters.days, and a run that cannot be afforded is left out.
    if (day % letters.days === 0 && spendEnergy(state, jobEnergyCost(letters.pay))) work(state, letters.id, 'success');
  }
  // Ten runs on the way from 160 to 200 mon, and thirty that are fully trusted.
  expect(state).toMatchObject({ coin: 1780 + 30 * 200, energy: 0, employerReputation: { sen: 20 } });
});

it('hurts in a disaster, unless blades have already told who is hurt', () => {
  const state = sampleState();
  // The same disaster without mayHarm leaves the health alone; the 6 points are lost in the second
  // call.
  expect(work(state, 'gig-labour', 'disaster', false)).toBe('Nothing to show for it.');
  expect(work(state, 'gig-labour', 'disaster')).toContain('you limp home. Health −6.');
  expect(state.person.health).toBe(94);
  // So little health and no constitution make the next wound a mortal one.
  state.person.health = 2;
  state.person.baseStats.constitution = 0;
  const { note, journal } = payJob(state, job('gig-bounty'), 'disaster', { mayHarm: true, rng: createRng(3) });
  expect(note).toContain('the wound is mortal');
  expect(journal).toEqual(['Bandit Bounty: Disaster', 'Sato Ichiro dies of wounds taken on a job gone wrong.']);
  // The death is fully carried out inside payJob: when it returns, the head is already among the
  // ancestors.
  expect(state.ancestors).toHaveLength(1);
});

it('judges a fight by the blood it cost, and a talk by how clearly it ended', () => {
  // Held the same for all three bouts, so that only the winner and his own wounds decide: below
  // 0.25 is critical, and a loss is a failure even against an unhurt foe.
  const bout = { reason: 'yielded', overkill: 1, loserHurtFrac: 1, riposte: false } as const;
  expect(tierFromDuel({ ...bout, winner: 'player', winnerHurtFrac: 0.24 })).toBe('critical-success');
  expect(tierFromDuel({ ...bout, winner: 'player', winnerHurtFrac: 0.25 })).toBe('success');
  expect(tierFromDuel({ ...bout, winner: 'foe', winnerHurtFrac: 0 })).toBe('failure');
  const talk = (won: boolean, degree: number) => tierFromParley({ won, degree, rounds: 4, alarmed: !won });
  // A clear end counts for the winner from somewhere above 0.5, and a talk lost at 0.4 still earns
  // a mixed result.
  expect([talk(true, 0.6), talk(true, 0.5), talk(false, 0.4), talk(false, 0.3)]).toEqual([
    'critical-success',
    'success',
    'mixed',
    'failure',
  ]);
});
