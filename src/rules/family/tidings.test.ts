/*
 * Checks that `nextToMourn` hands out each recent death once, in the order of `ancestors`, and
 * passes over heads and old losses.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { killHouseholdMember } from './deaths';
import { samplePerson, sampleState } from './sample-house';
import { nextToMourn } from './tidings';

it('tells the head once of everybody who has died lately, and never of an earlier head', () => {
  const children = ['ren', 'mai'].map((id) => samplePerson({ id, name: `Sato ${id}` }));
  const state = sampleState({ children });
  for (const child of children) killHouseholdMember(state, child, 'illness', createRng(1));
  // Copied before anybody is told, so only the relation can keep it out.
  state.ancestors.push({ ...state.ancestors[0]!, id: 'father', relation: 'head' });
  expect([nextToMourn(state), nextToMourn(state), nextToMourn(state)].map((loss) => loss?.dead.id)).toEqual([
    'ren',
    'mai',
    undefined,
  ]);
  // With the marks gone, only the 90 days that have passed can silence these deaths.
  for (const dead of state.ancestors) delete dead.told;
  state.day += 90;
  expect(nextToMourn(state)).toBeNull();
});
