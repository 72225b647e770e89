/*
 * Checks how traits are gained, replaced and passed on, for the people of the house and for the
 * residents. The early tests grant single traits and then run the steps that move a person along:
 * latent traits, sickness, talent, honour and counted deeds. The later ones give residents their
 * traits by role and parentage and age them. Most of these functions change the trait lists they
 * are handed and report through notes or a return value, so the tests look at both.
 */
import { describe, expect, test } from 'vitest';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Npc } from '../records/people';
import { assignNpcTraits, npcTraitsByRole, onsetForTraitLists, yearlyNpcTraitOnset } from './npc-traits';
import {
  bumpTally,
  type GrantMode,
  grantTrait,
  honorStandingTraits,
  latentOnsetForPerson,
  recordVillageVisit,
  sicknessChainStep,
  talentChainStep,
} from './trait-growth';

describe('granting a trait', () => {
  // Columns: the name, the traits held, the trait granted, the mode, and the list expected
  // afterwards. A replaced stage leaves its place to the new one, while a trait that pushes out a
  // deed goes to the end of the list.
  const cases: [string, string[], string, GrantMode, string[]][] = [
    ['a later stage is not acquired out of the blue', ['stoic'], 'frail', 'acquired', ['stoic']],
    ['but it may come on with the years', ['stoic'], 'frail', 'onset', ['stoic', 'frail']],
    ['the held stage gives up its place', ['promising', 'stoic'], 'prodigy', 'onset', ['prodigy', 'stoic']],
    ['two inborn traits are all', ['proud', 'gentle'], 'comely', 'onset', ['proud', 'gentle']],
    [
      'four deeds are all',
      ['cunning', 'stoic', 'brash', 'scholar'],
      'gambler',
      'acquired',
      ['cunning', 'stoic', 'brash', 'scholar'],
    ],
    [
      'the years push out the least deed',
      ['cunning', 'widowed', 'brash', 'haunted'],
      'palsied',
      'onset',
      ['cunning', 'brash', 'haunted', 'palsied'],
    ],
    ['nothing is held twice', ['cunning'], 'cunning', 'acquired', ['cunning']],
  ];
  test.each(cases)('%s', (_, held, id, mode, result) => {
    // The copy keeps the row's own list intact, because grantTrait changes its holder and the next
    // line still compares against held.
    const holder = { traitIds: [...held] };
    // The return value has to be true exactly when the list changed.
    expect(grantTrait(holder, id, mode)).toBe(held.join() !== result.join());
    expect(holder.traitIds).toEqual(result);
  });
});

test('a latent trait shows at its age, makes room, or is spared', () => {
  const onset = (traitIds: string[], latentTraitIds: string[]) => {
    const person = Object.assign(samplePerson({ ageYears: 40, traitIds }), { latentTraitIds });
    const notes: string[] = [];
    latentOnsetForPerson(person, notes);
    return [notes, person.latentTraitIds];
  };
  // At 40 one trait shows, palsied stays latent for later, and an id that no trait has is dropped
  // without a note.
  expect(onset([], ['palsied', 'weather-boned', 'unknown'])).toEqual([
    ['The years show on Sato Ichiro — Weather-Boned.'],
    ['palsied'],
  ]);
  // Four traits are held already, so the least deed gives way to the newcomer.
  expect(onset(['proud', 'cunning', 'brash', 'widowed'], ['weather-boned'])).toEqual([
    ['The years show on Sato Ichiro — Weather-Boned; Widowed is left behind.'],
    [],
  ]);
  // Inborn traits do not give way. The spared trait still leaves the latent list, so it is not
  // tried again another year.
  expect(onset(['proud', 'gentle'], ['weather-boned'])).toEqual([
    ['The years spare Sato Ichiro — the blood holds only so much.'],
    [],
  ]);
});

test('the sick mend or sink one stage a year', () => {
  // Only the first trait is returned, which is enough because each stage takes the place of the
  // one before.
  const step = (trait: string, ageYears: number, constitution: number, health: number) => {
    const person = samplePerson({ ageYears, health, traitIds: [trait] });
    person.baseStats.constitution = constitution;
    sicknessChainStep(person, []);
    return person.traitIds[0];
  };
  expect(step('invalid', 70, 40, 95)).toBe('frail');
  expect(step('frail', 70, 40, 95)).toBe('sickly');
  // Full health does not save a weak constitution of 34 at 65.
  expect(step('frail', 65, 34, 100)).toBe('invalid');
  expect(step('sickly', 70, 20, 50)).toBe('frail');
  // The same body as in the line above, but at 49 the sickness stands still: age decides here.
  expect(step('sickly', 49, 20, 50)).toBe('sickly');
});

test('a promise is kept in two steps', () => {
  const person = samplePerson({ traitIds: ['promising'], level: 10 });
  Object.assign(person.baseStats, { learning: 50, kenjutsu: 70 });
  const notes: string[] = [];
  // One call takes one step, although these skills and this level already satisfy both; hence the
  // second call and two notes.
  talentChainStep(person, notes);
  expect(person.traitIds).toEqual(['gifted']);
  talentChainStep(person, notes);
  expect(person.traitIds).toEqual(['prodigy']);
  expect(notes).toHaveLength(2);
});

// Columns: honour, traits before, traits after. Low honour turns redeemed into disgraced and high
// honour turns it back in the same place, without doubling a redeemed already held. At 40, between
// the two, nothing changes.
test.each([
  [10, ['redeemed'], ['disgraced']],
  [75, ['disgraced', 'cunning'], ['redeemed', 'cunning']],
  [75, ['disgraced', 'redeemed'], ['redeemed']],
  [40, ['disgraced'], ['disgraced']],
])('honour %d turns %j into %j', (honor, traitIds, result) => {
  const state = sampleState({ person: samplePerson({ honor, traitIds }) });
  honorStandingTraits(state);
  expect(state.person.traitIds).toEqual(result);
});

test('deeds are counted together where they tell of the same gift', () => {
  const state = sampleState();
  expect(bumpTally(state, 'parleyWins', 7)).toEqual(['Sato Ichiro earns a name: Cunning.']);
  // Without an amount the tally rises by 1. That single court win joins the 7 parley wins, and the
  // 8 together earn the second name.
  expect(bumpTally(state, 'courtWins')).toEqual(['Sato Ichiro earns a name: Silver-Tongued.']);
  for (let i = 0; i < 7; i++) recordVillageVisit(state, `v${i}`);
  // A village seen before does not count. If it did, this eighth call would earn the name, and not
  // the visit to v7.
  expect(recordVillageVisit(state, 'v0')).toEqual([]);
  expect(recordVillageVisit(state, 'v7')).toEqual(['Sato Ichiro earns a name: World-Wise.']);
});

function resident(id: string, changes: Partial<Npc>): Npc {
  // Fills in the fields these tests depend on; changes come last and override them, and the cast
  // covers the rest.
  return { id, name: id, role: 'peasant', gender: 'male', age: 30, alive: true, parentIds: [], ...changes } as Npc;
}

test('residents are born with traits as often as they should be, and always with the same', () => {
  const lists = Array.from({ length: 4000 }, (_, i) => npcTraitsByRole('peasant', `n${i}`, 10));
  const share = (has: (one: (typeof lists)[number]) => boolean) => lists.filter(has).length / lists.length;
  // One decimal of precision accepts anything within 0.05 of the share, so 4000 residents leave
  // ample room for chance.
  expect(share(({ traitIds }) => traitIds.length > 0)).toBeCloseTo(0.25, 1);
  expect(share(({ latentTraitIds }) => latentTraitIds.length > 0)).toBeCloseTo(0.08, 1);
  // Asked again after thousands of others, n7 gets the same lists: they depend on the arguments
  // and not on the order of calls.
  expect(npcTraitsByRole('peasant', 'n7', 10)).toEqual(lists[7]);
});

test('children take after their parents, whatever the order of the list, and a circle of parents does no harm', () => {
  const father = resident('father', { traitIds: ['shirako', 'hirsute'], latentTraitIds: ['long-lived'] });
  const mother = resident('mother', { gender: 'female', traitIds: ['shirako', 'long-lived'], latentTraitIds: [] });
  const children = Array.from({ length: 200 }, (_, i) =>
    resident(`child-${i}`, { parentIds: ['mother', 'father'], age: 5 }),
  );
  const spouse = resident('spouse', { spouse: true });
  // Here a and b are each other's parents and also their own, so a walk up the family tree that
  // did not stop itself would never end.
  const circle = [resident('a', { parentIds: ['a', 'b'] }), resident('b', { gender: 'female', parentIds: ['a', 'b'] })];
  // The children stand before their parents on purpose: parents must have their traits settled
  // first, wherever they are in the list.
  assignNpcTraits([...children, ...circle, spouse, father, mother]);
  const share = (id: string) => children.filter((npc) => npc.traitIds!.includes(id)).length / children.length;
  // Precision 0 accepts anything within 0.5, so the line below adds the comparison that matters: a
  // trait of both parents is passed on more often than a trait of one.
  expect(share('shirako')).toBeCloseTo(0.75, 0);
  expect(share('shirako')).toBeGreaterThan(share('hirsute'));
  // At 5 the children carry it latent, though the mother shows it openly.
  expect(children.some((npc) => npc.latentTraitIds!.includes('long-lived'))).toBe(true);
  expect(spouse.traitIds).toEqual([]);
  expect(circle.every((npc) => npc.traitIds)).toBe(true);
});

test('residents sicken by their years, and only neighbours are spoken of', () => {
  const lists = { traitIds: ['sickly'], latentTraitIds: [] };
  // At 66 a single call goes through two stages, sickly to frail to invalid, with a note for each.
  expect(onsetForTraitLists(lists, 'Old Kichi', 66)).toHaveLength(2);
  expect(lists.traitIds).toEqual(['invalid']);
  const here = [resident('here', { age: 50, traitIds: ['sickly'] })];
  const there = [resident('there', { age: 50, traitIds: ['sickly'] })];
  // Both towns are aged, but notes come just from the list passed as the second argument; the
  // change in the other town is silent.
  expect(yearlyNpcTraitOnset([here, there], here)).toEqual(['The old sickness deepens in here.']);
  expect(there[0]!.traitIds).toEqual(['frail']);
});
