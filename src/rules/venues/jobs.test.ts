import { expect, it } from 'vitest';
import { GIG_JOBS } from '../../data/venues/jobs';
import { tierFromScore } from '../base/outcomes';
import { checkJobRequirement, jobPay } from './jobs';

const job = (id: string) => GIG_JOBS.find((posting) => posting.id === id)!;

it('pays by how well the work went', () => {
  expect(jobPay(job('gig-errand'), 'mixed')).toBe(30);
  expect(jobPay(job('gig-bounty'), 'critical-success')).toBe(1050);
  expect(jobPay(job('gig-bounty'), 'failure')).toBe(0);
});

it('asks for honor before renown', () => {
  const reasonFor = (honor: number, renown: number) => checkJobRequirement(job('gig-bounty'), { honor, renown }).reason;
  expect(reasonFor(10, 0)).toBe('Needs honor 30 (yours 10).');
  expect(reasonFor(30, 0)).toBe('Needs renown 12 (yours 0).');
  expect(reasonFor(30, 12)).toBeUndefined();
});

it('gives the better result at the very edge of a score', () => {
  expect([0.85, 0.6, 0.35, 0.15, 0.149].map(tierFromScore)).toEqual([
    'critical-success',
    'success',
    'mixed',
    'failure',
    'disaster',
  ]);
});
