/*
 * Checks the words for a child's place in the house and the summary of family and service. The
 * summary test changes one state step by step, so the later expectations build on the earlier
 * changes.
 */
import { expect, it } from 'vitest';
import { childRelationLabel, houseSummary } from './house-summary';
import { recordBirth } from './lineage';
import { samplePerson, sampleState } from './sample-house';

it('an heir’s children are grandchildren until the heir heads the house', () => {
  const [heir, wife] = [samplePerson({ id: 'heir' }), samplePerson({ id: 'wife' })];
  const child = samplePerson({ id: 'gchild-90-1' });
  const state = sampleState({ children: [heir, child] });
  recordBirth(state, child, heir, wife);
  expect(childRelationLabel(state, child)).toBe('Grandchild');
  // Neither child nor lineage changes here, only the head, so the label must be worked out from
  // who heads the house at the moment.
  state.person = heir;
  expect(childRelationLabel(state, child)).toBe('Child');
});

it('tells who is at home, whom the head serves and what is paid', () => {
  const state = sampleState();
  expect(houseSummary(state)).toBe(
    'You are yet unwed. Find a match in the village to begin a line. You are sworn to no lord — a masterless sword. Assign each kin a discipline — stats grow as time flows.',
  );
  // The spread changes the age for this call alone; the state used below keeps its adult head.
  expect(houseSummary({ ...state, person: samplePerson({ ageYears: 17 }) })).not.toContain('match');
  // Owning a domain that cannot be found does not count as ruling one, so the masterless line
  // stays.
  state.ownedFaction = 'domain-without-a-town';
  expect(houseSummary(state)).toContain('sworn to no lord');
  state.spouse = samplePerson({ id: 'wife', name: 'Ota Sen', gender: 'female' });
  state.children = [samplePerson({ id: 'child-1' })];
  state.pregnancy = { conceivedDay: 0 };
  state.service = { factionId: 'hojo', rank: 1, favor: 34 };
  expect(houseSummary(state)).toContain(
    'Wed to Ota Sen. 1 child. Ota Sen is with child. Sworn to House Hojo as Ashigaru — favor 34, stipend 120/season.',
  );
});
