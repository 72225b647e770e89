/*
 * Checks how school experience turns into licences, what a change of school costs, and how a
 * showing of forms is told. The first test calls addSchoolXp on a bare membership, while the
 * others go through enrollInSchool and showForms and then look at the school left in the state.
 */
import { expect, test } from 'vitest';
import { sampleState } from '../family/sample-house';
import { addSchoolXp, enrollInSchool, licenceRankName, showForms } from './sword-schools';

test('experience carries over several licences at once, and is dropped at the top', () => {
  const { person } = sampleState();
  const school = { id: 'itto-ryu', rank: 0, xp: 0 };
  const level = [person.level ?? 1, person.levelXp ?? 0];
  // The first licence takes 60 and the second 105, so 200 leaves 35, short of the 150 for the
  // third.
  expect(addSchoolXp(school, 200, person)).toBe(2);
  expect(school).toMatchObject({ rank: 2, xp: 35 });
  expect([person.level ?? 1, person.levelXp]).toEqual([level[0]! + 1, level[1]]);
  // Without a person no level experience is given. 935 pays for 150 and 195, and the remainder is
  // wiped at the top.
  expect([addSchoolXp(school, 900), addSchoolXp(school, 900)]).toEqual([2, 0]);
  expect(school).toMatchObject({ rank: 4, xp: 0 });
  expect([-1, 9].map(licenceRankName)).toEqual(['Nyūmon', 'Menkyo Kaiden']);
});

test('who changes schools begins again at the door', () => {
  const state = sampleState({ school: null });
  expect(enrollInSchool(state, 'no-such-ryu')).toBeNull();
  expect(enrollInSchool(state, 'itto-ryu')).toContain('You enter the Ittō-ryū. One sword, one cut.');
  expect(enrollInSchool(state, 'itto-ryu')).toBeNull();
  // Raised by hand, so that the fall back to rank 0 shows.
  state.school!.rank = 3;
  expect(enrollInSchool(state, 'hozoin-ryu')).toContain('You leave the Ittō-ryū and enter the Hōzōin-ryū');
  expect(state.school).toEqual({ id: 'hozoin-ryu', rank: 0, xp: 0 });
});

test('forms shown well lead to the full licence, told in order', () => {
  const state = sampleState({ school: { id: 'shinkage-ryu', rank: 3, xp: 155 } });
  expect(showForms(state, 5).lines).toEqual(['Only 5 stalks; the forms refuse you today. Nothing sticks.']);
  // 35 stalks reach the best tier. 155 and 40 make 195, exactly what rank 3 asks, and an exact
  // match is enough.
  const { lines, journal } = showForms(state, 35);
  expect(lines.slice(0, 3)).toEqual([
    'You fell 35 stalks — the forms sink a little deeper (+40 toward the next licence).',
    'The master watches the last cut and nods — you are advanced to Menkyo Kaiden.',
    'Menkyo kaiden — the full licence. There is nothing left to teach you.',
  ]);
  expect(journal[0]).toBe('Shinkage-ryū: advanced to Menkyo Kaiden.');
  expect(journal.at(-1)).toBe('Trained the Shinkage-ryū forms: 35 cuts (+40 xp)');
  expect(state.school).toEqual({ id: 'shinkage-ryu', rank: 4, xp: 0 });
});
