/*
 * Covers growth by practice and growth by level. The first tests follow a day's training from its
 * yield through the cost of a point to the choice of activity and the tutor's gate. The later ones
 * take level experience through to the skill and attribute gains that blood brings, and to the
 * notes that report them. Several tests change one person from call to call, so the order of their
 * calls matters.
 */
import { afterEach, expect, test } from 'vitest';
import { loadFeatureOverrides } from '../base/flags';
import { samplePerson } from '../family/sample-house';
import type { Npc } from '../records/people';
import { addLevelXp, levelUpGains, skillXpToLevelXp } from './levels';
import { addSkillXp, checkTutor, dailyTrainingXp, defaultActivityFor, findActivity } from './training';

// The level test switches the features off; the override has to be lifted before the next test.
afterEach(() => loadFeatureOverrides(() => null));

test('each point costs more than the last, and 255 is the end', () => {
  const person = samplePerson();
  person.baseStats.kenjutsu = 10;
  // From 10 a point costs 40 + 9 × 10 = 130: the first 100 is only kept, and 30 more pays for it
  // exactly, leaving 0.
  expect([addSkillXp(person, 'kenjutsu', 100), addSkillXp(person, 'kenjutsu', 30)]).toEqual([0, 1]);
  expect(person.statXp.kenjutsu).toBe(0);
  person.baseStats.kenjutsu = 254;
  // The last point costs 40 + 9 × 254 = 2326. What is left of the 9000 is wiped at 255, and the
  // second call returns before it adds anything.
  expect([addSkillXp(person, 'kenjutsu', 9000), addSkillXp(person, 'kenjutsu', 9000)]).toEqual([1, 0]);
  expect([person.baseStats.kenjutsu, person.statXp.kenjutsu]).toEqual([255, 0]);
});

test('a day of study is worth more with a book, a quiet house and scholars’ blood', () => {
  const attributes = { strength: 50, agility: 50, constitution: 50, intelligence: 50, charm: 50 };
  const scholar = samplePerson({ attributes, blood: { lines: { tojin: 80 }, genes: null } });
  const study = findActivity('lea-study')!;
  // Learning 40 multiplies the base by 1 + 40 / 200 = 1.2.
  expect(dailyTrainingXp(study, 40, false)).toBeCloseTo(6);
  // Book, scholars' blood and homestead multiply each other. Purity 80 has the technique but not
  // its full potency, hence 1.3 and not 1.45.
  expect(dailyTrainingXp(study, 40, true, scholar, true)).toBeCloseTo(6 * 1.25 * 1.3 * 1.1);
  // Learning 0 makes that factor 1, and studyMult is applied to activities of kind study alone.
  expect(dailyTrainingXp(findActivity('lea-tutor')!, 0, true, scholar)).toBeCloseTo(9);
});

test('left to themselves people follow their best skill, until there is nothing left to learn', () => {
  const person = samplePerson();
  expect(defaultActivityFor(person).id).toBe('ken-drill');
  person.baseStats.kenjutsu = 255;
  expect(defaultActivityFor(person).id).toBe('con-drill');
  // A for-in key is a plain string, so the cast names one valid skill to satisfy the type checker.
  for (const skill in person.baseStats) person.baseStats[skill as 'learning'] = 255;
  expect(defaultActivityFor(person).name).toBe('Rest');
});

test('the best disposed tutor decides', () => {
  // Just the fields that the tutor check reads; the cast covers the rest.
  const monk = (name: string, bond: number, alive = true) => ({ name, role: 'monk', bond, alive }) as Npc;
  const lesson = findActivity('lea-tutor')!;
  // The dead are filtered out before bonds are compared, so a bond of 90 does not help.
  expect(checkTutor(lesson, [monk('Kukai', 90, false)]).reason).toBe('No such tutor in this town.');
  // The refusal names the highest bond, whatever the order of the list.
  expect(checkTutor(lesson, [monk('Kukai', 20), monk('Saicho', 40)]).reason).toBe(
    'Needs bond 50 with Saicho (now 40).',
  );
  expect(checkTutor(lesson, [monk('Kukai', 20), monk('Saicho', 50)]).ok).toBe(true);
});

test('levels tell by the blood', () => {
  const kuge = samplePerson({ blood: { lines: { kuge: 60 }, genes: null } });
  expect(levelUpGains(kuge, 2)).toEqual(['The years of kuge tell: learning +1, politics +2.']);
  // Far ahead of its attributes, a skill rises by halves, and half a point is kept as experience.
  kuge.attributes = { strength: 40, agility: 40, constitution: 40, intelligence: 40, charm: 40 };
  // Politics gets 1 instead of 2. Learning gets half a point, kept as half the cost at 100: (40 +
  // 900) / 2 = 470.
  Object.assign(kuge.baseStats, { politics: 100, learning: 100 });
  expect(levelUpGains(kuge, 4)).toEqual(['The years of kuge tell: politics +1.']);
  expect(kuge.statXp.learning).toBe(470);
});

test('two levels at once bring two sets of gains; twenty is the last', () => {
  const person = samplePerson({ blood: { lines: { kuge: 100 }, genes: null } });
  const notes = addLevelXp(person, 200);
  expect([person.level, person.levelXp]).toEqual([3, 0]);
  expect(notes.filter((note) => note.includes('rises to level'))).toHaveLength(2);
  expect(notes.at(-1)).toBe('The blood tells: intelligence rises to 37.');
  // Experience beyond level 20 is dropped, not stored.
  addLevelXp(person, 1e6);
  expect([person.level, person.levelXp]).toEqual([20, 0]);
  loadFeatureOverrides(() => '0');
  expect(addLevelXp(samplePerson(), 1000)).toEqual([]);
  expect([10, 0, -5].map(skillXpToLevelXp)).toEqual([4, 0, 0]);
});

test('an attribute at its limit leaves its turn to the other', () => {
  const attributes = { strength: 0, agility: 0, constitution: 0, intelligence: 95, charm: 89 };
  const person = samplePerson({ attributes, blood: { lines: { kuge: 100 }, genes: null } });
  // Both calls work on the same person: the first lifts charm from 89 to its limit of 90, so the
  // second finds no room in either attribute.
  const last = () => levelUpGains(person, 3).at(-1);
  expect(last()).toBe('intelligence is already all the blood can give — the strength goes to charm instead (90).');
  expect(last()).toBe('The blood has nothing left to give — intelligence and charm are both at their limit.');
});
