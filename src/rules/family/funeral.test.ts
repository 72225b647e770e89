/*
 * Plays a succession through from the death of the head to the funeral, and checks the texts and
 * guests that come of it. The order matters: the bonds are taken between the death and the
 * succession.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { killHouseholdMember } from './deaths';
import { dayOfFuneral, ownBonds } from './funeral';
import { recordBirth, recordLineageMember } from './lineage';
import { sampleNpc, samplePerson, sampleState } from './sample-house';
import { succeedByHeir } from './succession';

it('tells who has come, what is left to the heir, and who leaves the house', () => {
  const wife = samplePerson({ id: 'spouse-yae', name: 'Sato Yae', gender: 'female', ageYears: 58 });
  const [heir, sister, boy] = [28, 25, 9].map((ageYears) =>
    samplePerson({ id: `child-${ageYears}`, name: `Sato Ren${ageYears}`, ageYears }),
  );
  const state = sampleState({
    coin: 5000,
    spouse: wife,
    children: [heir!, sister!, boy!],
    npcs: [
      sampleNpc({ id: 'goro', name: 'Maki Goro', bond: 90 }),
      sampleNpc({ id: 'foe', name: 'Abe Jin', grudge: true }),
    ],
    homestead: { name: 'Sato estate', tier: 1, villageId: 'ise', factionId: 'hojo' },
  });
  recordLineageMember(state, state.person, 'head');
  recordLineageMember(state, wife, 'spouse', { spouseOfId: state.person.id });
  // Those who leave are looked up in the lineage, not in `state.children`, so the family must be
  // recorded first.
  for (const child of state.children) recordBirth(state, child, state.person, wife);
  killHouseholdMember(state, state.person, 'illness', createRng(1));
  // `ownBonds` reads `state.person`, so after the succession it would no longer describe the dead.
  const bonds = ownBonds(state);
  succeedByHeir(state, heir!.id);

  const { guests, procession, left, farewell } = dayOfFuneral(state, bonds);
  // A grudge keeps Abe Jin off the guest list, though the procession still names him.
  expect(guests.map(({ id }) => id)).toEqual(['goro']);
  for (const name of ['Maki Goro', 'Abe Jin']) expect(procession).toContain(name);
  for (const name of ['Sato estate', 'Sato Yae', 'Sato Ren25', 'Sato Ren9']) expect(left).toContain(name);
  // Catches placeholders left unfilled and missing names.
  expect(procession + left).not.toMatch(/[{}]|undefined/);
  // The widow is sorted to the front.
  expect(farewell).toBe('Sato Yae, Sato Ren25 and Sato Ren9 leave the house to its new head.');
});
