/*
 * Checks how likely death is, what wounds and illness do, and what a death sets off in the
 * household, the villages and the ruling houses. The formulas are tested as plain tables.
 * Everything random runs on a rigged generator that makes each possible event happen or none, so
 * whole lists of notes can be compared word for word. Many tests change their people and state
 * step by step, and there the order of the calls matters.
 */
import { describe, expect, it } from 'vitest';
import { createRng, type Rng } from '../base/rng';
import { rollIllness, rollOldAgeDeaths } from '../family/deaths';
import { recordBirth } from '../family/lineage';
import { welcomeSpouse } from '../family/marriage';
import { sampleNpc, samplePerson, sampleState } from '../family/sample-house';
import {
  grievousSurvivalChance,
  illnessChance,
  killNpc,
  npcConstitution,
  oldAgeDeathChance,
  woundNpc,
  woundPerson,
} from './mortality';
import { getTrait } from './traits';

/** Every chance above 0 comes true, or none does; whole numbers are their lowest. */
function fate(comesTrue: boolean): Rng {
  // The test for p > 0 keeps impossible events impossible even when fate says yes; several tests
  // rely on it to spare the young from old age. `int` gives the lower bound, so damage is the
  // least that can be rolled.
  return { ...createRng(1), chance: (p) => comesTrue && p > 0, int: (lo) => lo, pick: (list) => list[0]! };
}

describe('the chances of death, by constitution 10, 50 and 90', () => {
  const CONSTITUTIONS = [10, 50, 90];
  // Rounding hides floating-point noise, which `toEqual` would not forgive.
  const fourDigits = (chance: number): number => Number(chance.toFixed(4));

  // Frailty multiplies the chance: at 80 a constitution of 10 has about 1.85 times the chance of
  // one of 50. At 90 that would come to about 1.36, so the 1 in the last row shows the upper
  // limit.
  it.each([
    [45, [0, 0, 0]],
    [60, [0.0135, 0.0073, 0.0039]],
    [80, [0.2921, 0.1578, 0.0853]],
    [90, [1, 0.7351, 0.3973]],
  ])('of old age within the year at %i', (age, chances) => {
    expect(CONSTITUTIONS.map((con) => fourDigits(oldAgeDeathChance(age, con)))).toEqual(chances);
  });

  // Here constitution adds or subtracts 0.048 instead. For the robust at 30 that would leave
  // 0.002, and the expected 0.01 is the lower limit.
  it.each([
    [0, [0.188, 0.14, 0.092]],
    [30, [0.098, 0.05, 0.01]],
    [80, [0.223, 0.175, 0.127]],
  ])('of illness within the season at %i', (age, chances) => {
    expect(CONSTITUTIONS.map((con) => fourDigits(illnessChance(age, con)))).toEqual(chances);
  });

  it.each([
    [0.5, [0.35, 0.55, 0.75]],
    [2, [0.175, 0.275, 0.375]],
    [3, [0, 0, 0]],
  ])('of outliving a killing blow of %f times the health left', (overkill, chances) => {
    expect(CONSTITUTIONS.map((con) => fourDigits(grievousSurvivalChance(con, overkill)))).toEqual(chances);
  });
});

it('kills by a blow that takes all the health left, unless fate is kind', () => {
  // All four blows fall on the same person in turn. 99 leaves a last point of health, which the
  // third blow takes under an unkind fate. The fourth finds somebody already slain, so even a kind
  // fate yields `unhurt` and not `grievous`.
  const blows = [0, 99, 1, 1].map((damage, i) => [damage, i === 3] as const);
  const person = samplePerson();
  expect(blows.map(([damage, isKind]) => woundPerson(person, damage, fate(isKind)))).toEqual([
    'unhurt',
    'wounded',
    'slain',
    'unhurt',
  ]);
  const npc = sampleNpc();
  expect(woundNpc(npc, 100, fate(true))).toBe('grievous');
  expect([npc.health, npc.alive]).toEqual([1, true]);
  // With 1 health left, a blow of 1000 is far past the overkill at which the chance of survival is
  // 0, and a kind fate cannot help.
  expect(woundNpc(npc, 1000, fate(true))).toBe('slain');
});

it('judges residents by their traits too, within bounds', () => {
  const frail = sampleNpc({ con: 30, traitIds: ['sickly', 'invalid'] });
  // The two traits would push 30 down further; 10 is the floor.
  expect(npcConstitution(frail)).toBe(10);
  expect(npcConstitution(sampleNpc({ con: 50, traitIds: ['ironclad'] }))).toBe(65);
});

it('lets a dead spouse go in house and village at once, and tells it once', () => {
  const npc = sampleNpc({ spouse: true });
  const spouse = samplePerson({ id: 'spouse-sen', name: 'Ota Sen', gender: 'female', ageYears: 80 });
  const state = sampleState({ npcs: [npc], spouse, pregnancy: { conceivedDay: 1 } });
  // The spouse of 80 exists twice, as a member of the house and as a resident, and a single note
  // must cover both. The head is too young to have any chance of dying of old age, so `headDied`
  // stays false although every real chance comes true.
  const { notes, headDied } = rollOldAgeDeaths(state, fate(true), getTrait);
  expect(notes).toEqual(['Ota Sen dies of old age, aged 80.', 'Sato Ichiro earns a name: Widowed.']);
  expect([headDied, npc.alive, npc.spouse, state.pregnancy]).toEqual([false, false, false, null]);
  expect(state.ancestors).toMatchObject([{ id: 'spouse-sen', relation: 'spouse', ageAtDeath: 80, cause: 'old age' }]);
});

it('sickens house and village, and tells when it took the head', () => {
  const npc = sampleNpc({ health: 8 });
  const state = sampleState({ npcs: [npc] });
  // The least damage is 8, exactly the health this resident has left. They die although fate is
  // kind: illness offers no escape like that from a grievous wound.
  expect(rollIllness(state, fate(true), getTrait)).toEqual({
    notes: ['Sato Ichiro falls ill — health −8.', 'Ota Sen succumbs to illness, aged 25.'],
    headDied: false,
  });
  // The resident is dead by now, so the second roll tells of the head alone.
  state.person.health = 5;
  expect(rollIllness(state, fate(true), getTrait)).toEqual({
    notes: ['Sato Ichiro succumbs to illness, aged 20.'],
    headDied: true,
  });
});

it('tells of strangers in other settlements only what follows from their deaths', () => {
  const old = (id: string, fields = {}) => sampleNpc({ id, name: `Ota ${id}`, age: 80, bond: 20, ...fields });
  const state = sampleState({ npcs: [old('Neighbour')], ownedFaction: null });
  // Of those who die in the other settlement, the friend, the mother and the lord are told of, and
  // the stranger is passed over. The neighbour has the same low bond as the stranger but lives at
  // home, and is named.
  state.villages.ise!.npcs = [
    old('Stranger'),
    old('Friend', { bond: 60 }),
    old('Mother'),
    old('asano-lord', { name: 'Asano Naga', role: 'lord' }),
  ];
  const { lineage, person } = state;
  recordBirth(state, person, samplePerson({ id: 'Mother' }), samplePerson({ id: 'father' }));
  // Makes sure the parentage really was recorded; otherwise the mother would count as one more
  // stranger.
  expect(lineage[person.id]?.parentIds).toContain('Mother');
  const { notes } = rollOldAgeDeaths(state, fate(true), getTrait);
  const told = notes.filter((note) => note.includes('dies of old age')).map((note) => note.split(' dies')[0]);
  expect(told).toEqual(['Ota Friend', 'Ota Mother', 'Asano Naga', 'Ota Neighbour']);
  expect(state.villages.ise!.npcs.some(({ alive }) => alive)).toBe(false);
});

describe('when a ruler dies', () => {
  // A function, because `killNpc` changes the people involved and each case needs a ruler of its
  // own; the heirs are cloned for the same reason.
  const ruler = () => sampleNpc({ id: 'hojo-lord', name: 'Hojo Naga', role: 'lord', gender: 'male', age: 60 });
  const heirs = [
    sampleNpc({ id: 'son', name: 'Hojo Taro', gender: 'male', age: 15 }),
    sampleNpc({ id: 'younger', name: 'Hojo Sen', age: 17 }),
    sampleNpc({ id: 'elder', name: 'Hojo Cho', age: 20 }),
  ];

  // All three young people live at the seat in every case, but they count as heirs only through
  // `childIds`. The first row lists the boy of 15 first and still the woman of 20 follows; in the
  // second he is the sole child and the widow goes before him.
  it.each([
    { who: 'a grown daughter before a boy', childIds: ['son', 'younger', 'elder'], heir: 'Hojo Cho, the heir' },
    { who: 'the widow', childIds: ['son'], spouseId: 'widow', heir: 'Hojo Yae, the surviving consort' },
    { who: 'the eldest warrior', childIds: [], heir: 'Kato Goro, the eldest retainer' },
  ])('$who follows', ({ childIds, spouseId = null, heir }) => {
    const lord = { ...ruler(), childIds, spouseId };
    // `&&` passes a null through, so the marriage is recorded on both sides or on neither.
    const widow = sampleNpc({ id: 'widow', name: 'Hojo Yae', age: 50, spouseId: spouseId && lord.id });
    const guard = sampleNpc({ id: 'guard', name: 'Kato Goro', role: 'samurai', gender: 'male', age: 30 });
    const state = sampleState();
    const seat = state.villages['hojo-seat']!;
    // With a manor standing, the successor must spend the nights there; the kinsman below has none
    // and sleeps at home.
    seat.structures.push({ id: 'manor' } as (typeof seat.structures)[number]);
    seat.npcs.push(lord, widow, guard, ...structuredClone(heirs));
    expect(killNpc(state, lord, 'illness', fate(false))).toEqual([
      'Hojo Naga succumbs to illness, aged 60.',
      `Hojo Naga is dead. House Hojo passes to ${heir}.`,
    ]);
    const faction = state.factions[0]!;
    const successor = state.npcs.find((npc) => npc.id === faction.lordNpcId)!;
    expect(successor).toMatchObject({ role: 'lord', schedule: { night: 'manor' } });
    const title = successor.gender === 'female' ? 'Lady' : 'Lord';
    // The family name comes first in a full name, so the first word follows the title.
    expect(faction.lordName).toBe(`${title} ${successor.name.split(' ')[0]}`);
    expect(widow.spouseId).toBeNull();
  });

  it.each(["The lord's wife, mistress of the keep", 'The wife of the former ruler'])(
    'his widow is not called the wife of a ruler any more: %s',
    (title) => {
      const lord = { ...ruler(), spouseId: 'widow' };
      const widow = sampleNpc({ id: 'widow', title, spouseId: lord.id });
      const state = sampleState({ npcs: [lord, widow] });
      // The faction holds no settlement here, and the widow's title has to change all the same.
      state.factions[0]!.settlementIds = [];
      killNpc(state, lord, 'combat', fate(false));
      expect(widow.title).toBe('The widow of the late ruler');
      welcomeSpouse(state, widow);
      expect(widow.title, 'nor a widow, once she is wed again').not.toContain('widow');
    },
  );

  it('a kinsman is called into an empty seat, under the family name of a lord known by one', () => {
    // The name is a title and a family name, so the kinsman must take `Hojo` from it and not the
    // first word, `Lord`.
    const lord = { ...ruler(), name: 'Lord Hojo' };
    const state = sampleState({ npcs: [lord] });
    state.factions[0]!.lordNpcName = 'Lord Hojo';
    expect(killNpc(state, lord, 'combat', fate(false))[1]).toBe(
      'Lord Hojo is dead. House Hojo passes to Hojo Aritane, a kinsman from a distant branch.',
    );
    expect(state.factions[0]).toMatchObject({ name: 'House Hojo', lordName: 'Lord Hojo' });
    // No manor stands there.
    expect(state.villages['hojo-seat']!.npcs).toMatchObject([{ id: 'hojo-succ-10', schedule: { night: 'home' } }]);
  });
});
