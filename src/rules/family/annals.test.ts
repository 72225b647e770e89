/*
 * Plays one change of heads through the real birth, death and succession code and then reads the
 * annals back. The order of the steps matters, because each call stamps its record with the day
 * that the state holds at that moment.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { annalsOfHouse } from './annals';
import { killHouseholdMember } from './deaths';
import { recordBirth, recordLineageMember } from './lineage';
import { remember } from './remembered';
import { samplePerson, sampleState } from './sample-house';
import { succeedByHeir } from './succession';

it('tells each head’s years, their own deeds among them, and leaves out what the journal still holds', () => {
  const state = sampleState({ day: 0 });
  const founder = state.person;
  const wife = samplePerson({ id: 'wife', name: 'Ota Sen', gender: 'female' });
  const son = samplePerson({ id: 'son', name: 'Sato Ren', ageYears: 20 });
  state.house.foundedDay = 0;
  state.spouse = wife;
  state.children = [son];
  recordLineageMember(state, founder, 'head');
  recordLineageMember(state, wife, 'spouse', { spouseOfId: founder.id });
  state.day = 130;
  recordBirth(state, son, founder, wife);
  state.day = 2600;
  remember(state, 'took Narai by force');
  state.day = 2700;
  killHouseholdMember(state, founder, 'combat', createRng(1));
  succeedByHeir(state, 'son');
  state.day = 2800;
  remember(state, 'wed Mori Nami');

  const texts = (before?: number) =>
    annalsOfHouse(state, before).map(({ head, from, to, entries }) => [
      head,
      from,
      to,
      entries.map(({ text }) => text),
    ]);
  // Latest first: the death on day 2700, the deed on day 2600, the birth on day 130. The death
  // falls on the day the son takes over and still counts for his father.
  const late = [
    `${founder.name}, head of the house, died of wounds, aged ${founder.ageYears}.`,
    `${founder.name} took Narai by force.`,
    `Sato Ren was born, the first child of ${founder.name.split(' ')[1]} and Sen.`,
  ];
  expect(texts()).toEqual([
    ['Sato Ren', 2700, null, ['Sato Ren wed Mori Nami.']],
    [founder.name, 0, 2700, late],
  ]);
  // Before day 2650 neither the death nor the wedding has happened. The son's reign is left empty
  // and drops out, while the father's still shows its end in 2700.
  expect(texts(2650)).toEqual([[founder.name, 0, 2700, late.slice(1)]]);
});
