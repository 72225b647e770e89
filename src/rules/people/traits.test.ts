/*
 * Checks the trait helpers against the real trait table: first that the table agrees with its
 * companion lists, then inheritance, sorting, fertility, epithets and forms of address. Expected
 * values are literals, so changing a trait's numbers or epithets in the data can fail these tests
 * without any change to the helpers.
 */
import { expect, test } from 'vitest';
import {
  CHAIN_ONLY_TRAITS,
  INHERITABLE_CONGENITAL_TRAITS,
  LATENT_ONSET_TRAITS,
  RARE_MUTATION_TRAITS,
  TRAIT_TABLE,
} from '../../data/people/traits';
import { samplePerson, sampleState } from '../family/sample-house';
import { fertilityFactor, getTrait, personEpithet, personFullName, sortTraitIds, traitInheritWeight } from './traits';

test('the lists beside the table say what the rows say', () => {
  const rows = Object.entries(TRAIT_TABLE);
  expect(rows.every(([id, row]) => row.id === id)).toBe(true);
  // With `sets`, only rows that carry their own inheritWeight count. The lists must also follow
  // table order, since toEqual compares positions.
  const idsOf = (categories: string, sets: boolean) =>
    rows
      .filter(([, row]) => categories.includes(row.category) && (!sets || row.inheritWeight !== undefined))
      .map(([id]) => id)
      .filter((id) => !CHAIN_ONLY_TRAITS.includes(id) && !RARE_MUTATION_TRAITS.includes(id));
  expect(INHERITABLE_CONGENITAL_TRAITS).toEqual(idsOf('cp ct', true));
  expect(LATENT_ONSET_TRAITS).toEqual(idsOf('ao', false));
  // A chain is walked both ways when a trait is granted, so each next stage must name this one as
  // its prev.
  for (const [id, { chain }] of rows) {
    if (chain?.next) expect(TRAIT_TABLE[chain.next]!.chain!.prev).toBe(id);
  }
});

test('later stages and deeds do not pass to children, being haunted does', () => {
  // 0.2 and 0.75 match no category default, so they come from the rows' own inheritWeight.
  const weights = ['gifted', 'frail', 'cunning', 'haunted', 'shirako'].map((id) => traitInheritWeight(getTrait(id)!));
  expect(weights).toEqual([0, 0, 0, 0.2, 0.75]);
  // 'toString' exists on every plain object, but the own-key lookup treats it as unknown, hence
  // last; the second 'stoic' is dropped.
  expect(sortTraitIds(['stoic', 'sickly', 'stoic', 'toString', 'ironclad'])).toEqual([
    'sickly',
    'ironclad',
    'stoic',
    'toString',
  ]);
  // The null person leaves the product alone; two bearers at 0.4 each give 0.16.
  expect(fertilityFactor(samplePerson({ traitIds: ['barren'] }), null, { traitIds: ['barren'] })).toBeCloseTo(0.16);
});

test.each([
  [['scholar', 'sickly'], 'the Withered'],
  [['stoic', 'cunning'], 'the Fox'],
  [[], undefined],
])('people with %j go by %s', (traitIds, epithet) => {
  expect(personEpithet(samplePerson({ traitIds }))).toBe(epithet);
});

test('rulers are addressed by their seat, a woman of the house by her rank', () => {
  const named = (gender: 'male' | 'female', changes: Parameters<typeof sampleState>[0] = {}, lordOf?: string) => {
    const person = samplePerson({ gender, traitIds: ['cunning'] });
    const state = sampleState({ person, ...changes });
    // Without `lordOf` no id matches, so the sample factions keep their lords.
    for (const faction of state.factions) if (faction.id === lordOf) faction.lordNpcId = person.id;
    return personFullName(person, state);
  };
  expect(named('male')).toBe('Sato Ichiro, the Fox');
  expect(named('male', {}, 'hojo')).toBe('Lord Sato Ichiro, the Fox');
  expect(named('female', {}, 'court')).toBe('Empress Sato Ichiro, the Fox');
  expect(named('female', { court: { rank: 1, favor: 0 } })).toBe('Lady Sato Ichiro, the Fox');
  // The same court rank that makes a woman a lady gives a man no title.
  expect(named('male', { court: { rank: 1, favor: 0 } })).toBe('Sato Ichiro, the Fox');
});
