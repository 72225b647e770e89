/*
 * Follows scars from the wound to their fading. Each check builds its own small house with a
 * seeded generator, inflicts wounds through `inflictScar`, and reads the results from the person,
 * the notes and the stored scars. The day is moved by hand, since `healScars` compares it with the
 * day of healing set when the scar was made.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { createPerson, zeroSkillBlock } from '../people/person';
import type { WoundOutcome } from '../records/duel';
import { healScars, inflictScar, scarsOf } from './scars';

function wounded(constitution = 40) {
  const baseStats = { ...zeroSkillBlock(), constitution, kenjutsu: 50 };
  const person = createPerson({ id: 'h', name: 'Ota Sen', gender: 'female', ageYears: 30, baseStats });
  return {
    state: { person, spouse: null, children: [], retainers: [], scars: {}, day: 100 },
    person,
    rng: createRng(1),
  };
}

// The two rows at 0.49 and 0.5 pin the threshold as inclusive, and the last shows that a grievous
// wound marks however little health it took.
it.each<{ wound: WoundOutcome; hurt: number; scar: 'none' | 'fading' | 'permanent' }>([
  { wound: 'unhurt', hurt: 0.9, scar: 'none' },
  { wound: 'wounded', hurt: 0.49, scar: 'none' },
  { wound: 'wounded', hurt: 0.5, scar: 'fading' },
  { wound: 'grievous', hurt: 0.1, scar: 'permanent' },
])('$wound with $hurt of health lost: $scar', ({ wound, hurt, scar }) => {
  const { state, person, rng } = wounded();
  const mark = inflictScar(state, person, wound, hurt, rng);
  expect(mark === null ? 'none' : mark.permanent ? 'permanent' : 'fading').toBe(scar);
  // A wound without a mark must not draw from the generator, or later random results would shift.
  expect(rng.getState() === createRng(1).getState()).toBe(scar === 'none');
  expect(person.traitIds).toEqual(scar === 'permanent' ? ['battle-scarred'] : []);
});

it('costs a point of constitution for life, down to a floor, and earns a name', () => {
  const { state, person, rng } = wounded(6);
  const notes: string[] = [];
  for (let scars = 0; scars < 2; scars++) {
    inflictScar(state, person, 'grievous', 1, rng, notes);
    // The first scar takes constitution from 6 to 5; the second finds it at the floor and takes
    // nothing.
    expect(person.baseStats).toMatchObject({ constitution: 5, kenjutsu: 50 });
  }
  expect(person.traitIds).toEqual(['battle-scarred']);
  expect(notes).toHaveLength(1);
  // Both scars fall on one day, so only the count of earlier scars in the id keeps them apart.
  expect(new Set(scarsOf(state, 'h').map((scar) => scar.id)).size).toBe(2);
  for (let scars = 2; scars < 5; scars++) inflictScar(state, person, 'grievous', 1, rng);
  expect(new Set(scarsOf(state, 'h').map((scar) => scar.label)).size).toBe(5);
});

it('fades after sixty days, told once however many there are', () => {
  const { state, person, rng } = wounded();
  inflictScar(state, person, 'wounded', 0.6, rng);
  inflictScar(state, person, 'wounded', 0.6, rng);
  // Made on day 100, the scars heal on day 160. Day 159 still keeps them, and one day later both
  // go with a single note.
  state.day += 59;
  expect(healScars(state)).toEqual([]);
  state.day += 1;
  expect(healScars(state)).toEqual(["Ota Sen's wound has knit — the scar fades."]);
  expect(state.scars).toEqual({});
});
