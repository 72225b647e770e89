/*
 * Checks the spoken lines of a parley, both the tables they come from and the choice among them.
 * The first test walks the tables for gaps, repeats and form. The others let a teller speak twenty
 * times in a countered round of talk and compare the set of lines heard with the tables that
 * should apply. The lines are drawn at random, so the tests lean on the teller's memory, which
 * uses up fresh lines before one returns.
 */
import { expect, it } from 'vitest';
import { PARLEY_MODES } from '../../data/people/parley';
import { MOOD_BEATS, PARLEY_BEATS } from '../../data/people/parley-beats';
import * as company from '../../data/people/parley-company';
import type { Npc } from '../records/people';
import { createFounderNpc } from './npc-factory';
import { beginTelling } from './parley-tale';

const allLines = (table: unknown): string[] =>
  typeof table === 'string' ? [table] : Object.values(table as object).flatMap(allLines);

const someone = (changes: Partial<Npc> = {}): Npc => ({
  ...createFounderNpc('n', 'merchant', 'female', 'Ota Sen', 25, 'n', 'house-0'),
  ...changes,
});

it('has a line of its own for each mood of every mode, and names nobody twice in one', () => {
  const moods = Object.values(PARLEY_MODES).flatMap(({ stances }) => stances.map(({ id }) => id));
  // Sorting both sides also catches a mood id shared by two modes, which would stand twice on the
  // right.
  expect(Object.keys(MOOD_BEATS).sort()).toEqual(moods.sort());
  const lines = allLines({ PARLEY_BEATS, MOOD_BEATS, ...company });
  expect(new Set(lines).size).toBe(lines.length);
  for (const line of lines) {
    // Two pieces mean one placeholder. The teller replaces just the first, so a second would be
    // spoken as it stands.
    expect(line.split('{them}').length).toBeLessThanOrEqual(2);
    expect(line).toMatch(/[.]$/);
  }
});

const [stance] = PARLEY_MODES.talk.stances;
/**
 * Twenty tellings suffice only while no more than twenty lines fit; a longer table needs a higher
 * count here.
 */
const tellAll = (npc: Npc, more: { stationGap?: number; about?: 'oath'; name?: string } = {}): Set<string> => {
  const { stationGap = 0, about, name = 'Sen' } = more;
  const tell = beginTelling();
  const spoken = { mode: 'talk', npc, stationGap, about } as const;
  return new Set(Array.from({ length: 20 }, () => tell(spoken, name, { matchup: 'countered', stance: stance! })));
};
const named = (lines: readonly string[], name = 'Sen') => lines.map((line) => line.replace('{them}', name));
const { countered } = PARLEY_BEATS.talk;
const mood = MOOD_BEATS[stance!.id]!.countered;

// A bond of 30 lies between stranger and friend, so no tie adds lines. The child has a friend's
// bond, yet age is asked first and leaves the child lines alone.
it.each([
  { who: 'an acquaintance', npc: someone({ bond: 30 }), lines: [...countered, ...mood] },
  {
    who: 'a spouse',
    npc: someone({ spouse: true }),
    lines: [...countered, ...mood, ...company.TIE_BEATS.spouse.countered],
  },
  {
    who: 'a friend',
    npc: someone({ bond: 70 }),
    lines: [...countered, ...mood, ...company.TIE_BEATS.friend.countered],
  },
  { who: 'a child', npc: someone({ age: 7, bond: 70 }), lines: company.CHILD_BEATS.countered },
])('says all that fits $who before it repeats itself, and nothing else', ({ npc, lines }) => {
  expect([...tellAll(npc)].sort()).toEqual(named(lines).sort());
});

it('speaks of those above, of an oath, and of somebody without a name', () => {
  expect([...tellAll(someone({ bond: 30 }), { stationGap: 4 })]).toEqual(
    expect.arrayContaining(named(company.TIE_BEATS.above.countered)),
  );
  expect(tellAll(someone(), { about: 'oath' }).size).toBe(company.MATTER_BEATS.oath.countered.length);
  // The article turns to "the" and then gets its capital.
  expect([...tellAll(someone({ bond: 30 }), { name: 'a stubborn party' })]).toContain(
    'The stubborn party looks round for somewhere to sit.',
  );
});
