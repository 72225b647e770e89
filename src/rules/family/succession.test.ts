/*
 * Carries a house past the death of its head, by an heir or by a stranger, and checks who stays,
 * who leaves and what is wiped. Most tests start from the same family, which is built with the
 * lineage and betrothal calls of the game, because succession reads descent from the lineage and
 * marriages from the betrothals. Both ways of succession change the state and its residents in
 * place, so each test builds a family of its own and can look at the residents afterwards through
 * `npcs`.
 */
import { describe, expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { writeJournal } from '../game/journal';
import type { Betrothal, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { advanceBetrothals, createBetrothal } from './betrothals';
import { killHouseholdMember } from './deaths';
import { recordBirth, recordLineageMember } from './lineage';
import { marriageBlocker } from './marriage';
import { sampleNpc, samplePerson, sampleState } from './sample-house';
import { startNewHead, succeedByHeir } from './succession';

/** Head and wife, a married son with a daughter and another child on the way, a married daughter, and a boy of 15. */
function threeGenerations() {
  const wife = samplePerson({ id: 'spouse-yae', name: 'Sato Yae', gender: 'female', ageYears: 58 });
  const heir = samplePerson({ id: 'heir', name: 'Sato Ren', ageYears: 38 });
  const sister = samplePerson({ id: 'sister', name: 'Sato Aya', gender: 'female', ageYears: 30 });
  const boy = samplePerson({ id: 'boy', name: 'Sato Riku', ageYears: 15 });
  const grandchild = samplePerson({ id: 'grandchild', name: 'Sato Emi', gender: 'female', ageYears: 18 });
  const npcs: Record<string, Npc> = {
    yae: sampleNpc({ id: 'yae', age: 58, spouse: true }),
    heirsWife: sampleNpc({ id: 'kiyo', name: 'Ono Kiyo', age: 37 }),
    sistersHusband: sampleNpc({ id: 'jiro', name: 'Mori Jiro', gender: 'male', age: 31 }),
    grandsonInLaw: sampleNpc({ id: 'goro', name: 'Abe Goro', gender: 'male', age: 19 }),
  };
  const state = sampleState({
    coin: 5000,
    person: samplePerson({ id: 'player', ageYears: 60 }),
    spouse: wife,
    children: [heir, sister, boy, grandchild],
    npcs: Object.values(npcs),
    assignments: ['player', 'heir', 'grandchild', 'boy'].map((memberId) => ({ memberId, methodId: 'ken-drill' })),
  });
  // Descent is read from these records and not from `state.children`, which holds three children
  // and a grandchild side by side without telling them apart.
  recordLineageMember(state, state.person, 'head');
  recordLineageMember(state, wife, 'spouse', { spouseOfId: 'player' });
  for (const child of [heir, sister, boy]) recordBirth(state, child, state.person, wife);
  for (const [child, npc] of [
    [heir, npcs.heirsWife],
    [sister, npcs.sistersHusband],
  ] as [Person, Npc][]) {
    createBetrothal(state, child, npc);
  }
  // Only the two matches made so far are carried forward here. The grandchild's is made
  // afterwards, so it is still a promise when the head dies.
  advanceBetrothals(state);
  createBetrothal(state, grandchild, npcs.grandsonInLaw!);
  // The heir was betrothed first, so entry 0 is his. His wife as a member of the house is needed
  // as the mother of the grandchild, whose birth record is what later counts her among the heir's
  // descendants.
  const inLaw = state.betrothals[0]!.inLaw!;
  recordBirth(state, grandchild, heir, inLaw);
  // The day before the sample's day 10. It has to come out as the `conceivedDay` of the new head's
  // own pregnancy record.
  state.betrothals[0]!.pregnantSince = 9;
  return { state, heir, inLaw, grandchild, npcs };
}

describe('a child becomes head', () => {
  it('with spouse, children, their promises and the unborn; the others leave the story', () => {
    const { state, heir, inLaw, grandchild, npcs } = threeGenerations();
    state.duelRecord = { wins: 12, losses: 1, kills: 2, defeated: ['goro'] };
    // The sample starts with 20, so only an emptied store shows that the heir begins rested.
    state.energy = 0;
    // The death is recorded before the succession, which does not close the late head's record
    // itself; this is why 'player' is listed as dead below and not as retired.
    killHouseholdMember(state, state.person, 'illness', createRng(1));
    expect(succeedByHeir(state, 'heir')).toEqual([
      'Sato Ichiro is dead. Sato Ren, son of the house, now heads the house of Sato.',
    ]);
    expect(state).toMatchObject({
      person: heir,
      spouse: inLaw,
      children: [grandchild],
      pregnancy: { conceivedDay: 9 },
      duelRecord: { wins: 0, losses: 0, kills: 0 },
      energy: 20,
    });
    // The heir's own match is gone from the list because it has become `state.spouse`; his
    // sister's went with her.
    expect(state.betrothals.map((match: Betrothal) => match.childId)).toEqual(['grandchild']);
    // The late head and the boy had tasks as well. Those of people who are no longer of the house
    // are dropped.
    expect(state.assignments.map(({ memberId }) => memberId)).toEqual(['heir', 'grandchild']);
    const standing = Object.values(state.lineage).map(({ id, status, relation }) => [id, status, relation].join(' '));
    expect(standing.sort()).toEqual([
      'boy retired child',
      'grandchild living child',
      'heir living head',
      'player dead head',
      'sister retired child',
      'spouse-jiro retired in-law',
      'spouse-kiyo living spouse',
      'spouse-yae retired spouse',
    ]);
    // The mark is taken from every resident first and then given to the heir's wife, so the old
    // wife loses it and the new one keeps it. Jiro is freed because the sister he was wed to has
    // left.
    expect([npcs.yae!.spouse, npcs.heirsWife!.spouse, npcs.sistersHusband!.spouseId]).toEqual([false, true, null]);
  });

  it('not before 16', () => {
    const { state } = threeGenerations();
    // Taken before both refusals, so that neither the boy of 15 nor an unknown id may leave a
    // trace.
    const before = JSON.stringify(state);
    expect(succeedByHeir(state, 'boy')).toBeNull();
    expect(succeedByHeir(state, 'stranger')).toBeNull();
    expect(JSON.stringify(state)).toBe(before);
  });

  it('and rules what the late head ruled, under the right title', () => {
    const { state } = threeGenerations();
    // The heir takes over the domain that `ownedFaction` names. With the court and a daughter, the
    // title has to follow both, hence Empress.
    state.ownedFaction = 'court';
    succeedByHeir(state, 'sister');
    expect(state.factions.find(({ id }) => id === 'court')).toMatchObject({
      lordNpcId: 'sister',
      lordName: 'Empress Sato Aya',
    });
  });

  it('and leaves a widow who can marry again', () => {
    const { state, npcs } = threeGenerations();
    succeedByHeir(state, 'heir');
    state.children[0]!.ageYears = 18;
    // The second succession makes the first heir the late head, and his wife, who was
    // `state.spouse`, is left behind in the settlement.
    succeedByHeir(state, 'grandchild');
    const widow = npcs.heirsWife!;
    expect([widow.spouse, widow.spouseId]).toEqual([false, null]);
    // Asked on behalf of an unrelated man of 35, since the head is now the widow's own daughter.
    expect(marriageBlocker({ ...state, person: samplePerson({ id: 'other', ageYears: 35 }) }, widow)).toBeNull();
  });

  it('and never weds whom the late head had wed', () => {
    const { state } = threeGenerations();
    const stepmother = sampleNpc({ id: 'second', name: 'Abe Yuki', age: 30 });
    const late = samplePerson({ id: 'spouse-second', gender: 'female', ageYears: 30 });
    // The lineage knows her as 'spouse-second', the settlement as 'second'. The refusal below
    // depends on the two being recognised as one person.
    recordLineageMember(state, late, 'spouse', { spouseOfId: 'player' });
    state.npcs.push(stepmother);
    // Without a match the heir comes to the headship unmarried, so a wife of his own cannot be
    // what stands in the way.
    state.betrothals = [];
    succeedByHeir(state, 'heir');
    expect(marriageBlocker(state, stepmother)).toBe('This person is a close relative.');
  });
});

it('a stranger who follows a dead line owns nothing of it and is bound by nothing', () => {
  const { state, npcs } = threeGenerations();
  const { factions, villages, day } = state;
  // Each of these differs from what a fresh state holds, or the comparison below would prove
  // nothing. Several name 'player', the id which the founder bears as well, and would pass to her
  // if they were left.
  const leftovers: Partial<GameState> = {
    homestead: { name: 'Sato estate', tier: 2, villageId: 'ise', factionId: 'hojo' },
    farm: { fields: 2, plots: [null, null] },
    materials: { 'iron-sand': 3 },
    pantry: { rice: 4 },
    books: ['book-gorin'],
    serviceRewards: { 'player/hojo': [1] },
    marriageTerms: { headId: 'player', spouseNpcId: 'yae', mode: 'command', resentment: 80, since: 1 },
    fieldAssignments: [{ id: 'patrol', ownerId: 'player' }] as unknown as GameState['fieldAssignments'],
    shinobi: {} as GameState['shinobi'],
  };
  writeJournal(state, 'You beat Abe Jin.');
  // Marked with `false`, this entry outlives the change of head, while the late head's own duel is
  // forgotten.
  writeJournal(state, 'House Date marches on Ise.', false);
  Object.assign(state, leftovers, { energy: 0 });
  // The sample villages have no spawn point, and the founder is placed at the one of the current
  // village.
  state.villages['hojo-seat']!.spawn = { x: 5, y: 6 };
  const fresh = sampleState();
  const founder = samplePerson({ id: 'player', name: 'Mikura Uta', gender: 'female' });
  expect(startNewHead(state, founder)).toEqual(['A new talvo, Mikura Uta, walks into Odawara. The world goes on.']);
  for (const key of Object.keys(leftovers) as (keyof GameState)[]) {
    // The field assignments are checked separately below, as an empty list.
    if (key !== 'fieldAssignments') expect([key, state[key]]).toEqual([key, fresh[key]]);
  }
  expect(state).toMatchObject({
    coin: 400,
    energy: 20,
    children: [],
    fieldAssignments: [],
    pos: { x: 5, y: 6 },
    factions,
    day,
  });
  expect(state.journal).toEqual(['House Date marches on Ise.']);
  // The very same object, not an equal one: the world is carried on and not built anew.
  expect(state.villages).toBe(villages);
  // The founder is recorded after the old lineage has been emptied; the other way round she would
  // be wiped with it.
  expect(Object.keys(state.lineage)).toEqual(['player']);
  expect(state.house).toMatchObject({ name: 'Mikura', foundedDay: day, prestige: 0 });
  // They began with a bond of 100. To the stranger they are all strangers, and free to marry.
  for (const npc of Object.values(npcs)) expect(npc).toMatchObject({ bond: 30, spouse: false, spouseId: null });
});
