import { expect, it } from 'vitest';
import type { GameState } from '../state';
import { tendAncestorTablets } from './ancestors';
import {
  closeLineageRecord,
  lineageChildrenOf,
  personFromLineageRecord,
  pruneLineage,
  recordAdoption,
  recordBirth,
  recordLineageMember,
} from './lineage';
import { samplePerson, sampleState } from './sample-house';

it('freezes what somebody had become, once', () => {
  const state = sampleState({ ownedFaction: 'hojo' });
  const head = Object.assign(state.person, { level: 7, traitIds: ['stoic'] });
  Object.assign(state.duelRecord, { wins: 3, losses: 1, kills: 2 });
  state.tournaments.titles = 2;
  closeLineageRecord(state, head, { status: 'dead', cause: 'illness' });
  expect(state.lineage).toEqual({});

  recordLineageMember(state, head, 'head');
  closeLineageRecord(state, head, { status: 'dead', cause: 'illness' });
  const closed = structuredClone(state.lineage.head!);
  expect(closed.snapshot!.deeds).toEqual([
    'Formal duels: 3 won, 1 lost, 2 slain.',
    'Champion of the grand tournament, 2 times.',
    'Ruled House Hojo — 1 settlement(s) held.',
  ]);
  head.traitIds.push('cunning');
  head.baseStats.kenjutsu = 99;
  state.day += 5;
  closeLineageRecord(state, head, { status: 'retired' });
  expect(state.lineage.head).toEqual(closed);

  const remembered = personFromLineageRecord(closed);
  expect(remembered).toMatchObject({ alive: false, level: 7, traitIds: ['stoic'], ageYears: 20 });
  remembered.baseStats.kenjutsu = 1;
  expect(closed.snapshot!.skills.kenjutsu).toBe(50);
});

it('lists children by birth and adoption, the eldest first', () => {
  const state = sampleState();
  const [wife, foundling, younger, elder] = ['wife', 'foundling', 'younger', 'elder'].map((id) => samplePerson({ id }));
  recordAdoption(state, foundling!, [state.person]);
  recordBirth(state, elder!, state.person, wife!);
  state.day += 400;
  recordBirth(state, younger!, state.person, wife!);
  expect(lineageChildrenOf(state, 'head').map(({ id }) => id)).toEqual(['elder', 'younger', 'foundling']);
});

it('knows the mother of a child born before the wedding as the wife she is now', () => {
  const state = sampleState();
  const [child, lover, wife] = ['child', 'affair-sen', 'spouse-sen'].map((id) => samplePerson({ id }));
  recordLineageMember(state, lover!, 'kin', { status: 'retired' });
  recordBirth(state, child!, state.person, lover!);
  recordLineageMember(state, wife!, 'spouse', { spouseOfId: 'head' });
  expect(lineageChildrenOf(state, 'spouse-sen').map(({ id }) => id)).toEqual(['child']);
  expect(Object.keys(state.lineage)).toEqual(['child', 'spouse-sen']);
});

/** Heads "h0" (the founder) to "h7" (today's), each with a wife and a childless brother, and unrelated others. */
function longLine(records: number): GameState {
  const state = sampleState({ person: samplePerson({ id: 'h7' }) });
  const wifeOf = (generation: number) => samplePerson({ id: `wife${generation}` });
  for (let generation = 0; generation <= 7; generation++) {
    const head = samplePerson({ id: `h${generation}` });
    const brother = samplePerson({ id: `brother${generation}` });
    if (generation > 0) {
      const parents = [samplePerson({ id: `h${generation - 1}` }), wifeOf(generation - 1)] as const;
      for (const child of [head, brother]) recordBirth(state, child, ...parents);
    }
    recordLineageMember(state, head, 'head');
    recordLineageMember(state, wifeOf(generation), 'spouse', { spouseOfId: head.id });
  }
  const missing = records - Object.keys(state.lineage).length;
  for (let i = 0; i < missing; i++) recordLineageMember(state, samplePerson({ id: `far${i}` }), 'kin');
  return state;
}

it('forgets only distant childless kin, and only in a long book', () => {
  const short = longLine(400);
  expect(pruneLineage(short)).toBe(0);
  const long = longLine(401);
  const before = Object.keys(long.lineage);
  expect(pruneLineage(long)).toBe(1);
  expect(before.filter((id) => !long.lineage[id])).toEqual(['brother1']);
});

it('tends the tablets of the dead', () => {
  const state = sampleState({ piety: 100 });
  expect(tendAncestorTablets(state)).toBeNull();
  const stone = { id: 'a', gender: 'male', relation: 'head', diedDay: 1, cause: 'illness' } as const;
  state.ancestors.push({ ...stone, name: 'Sato Gen' }, { ...stone, name: 'Sato Mine' });
  expect(tendAncestorTablets(state)).toBe(
    'You tend the tablets of the 2 who came before — Sato Mine not least. Honor +1, Piety +1.',
  );
  expect([state.person.honor, state.piety]).toEqual([51, 100]);
});
