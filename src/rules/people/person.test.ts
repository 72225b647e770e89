/*
 * Checks how members of the player's house are made, how traits alter their skills, and how skills
 * and attributes grow. Each test takes a sample person whose skills start at 50 and compares exact
 * numbers, so the expected values follow the formulas step by step. Feature flags are state shared
 * by all tests here, which is why they are reset after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { loadFeatureOverrides } from '../base/flags';
import { samplePerson } from '../family/sample-house';
import {
  addAttributePoints,
  addSkillPoints,
  attributeCeiling,
  attributeXpCost,
  bloodTrainingRate,
  createPerson,
  getAttributes,
  statsWithTraits,
} from './person';
import { getTrait } from './traits';

afterEach(() => loadFeatureOverrides(() => null));

test('a person is made living, with copies of everything but the blood', () => {
  const blood = { lines: { buke: 50 }, genes: null };
  // These three extras must not come through: a person starts alive, and latent traits and tallies
  // are not copied.
  const model = { ...samplePerson({ blood }), alive: false, latentTraitIds: ['palsied'], tally: { duels: 1 } };
  const person = createPerson(model);
  expect(person).toMatchObject({ alive: true, honor: 50, health: 100 });
  expect(person.blood).toBe(blood);
  expect(person.baseStats).not.toBe(model.baseStats);
  expect(person).not.toHaveProperty('latentTraitIds');
  expect(person).not.toHaveProperty('tally');
});

test('traits change the skills that checks read, without clamping, and unknown ones do nothing', () => {
  const person = samplePerson({ traitIds: ['sickly', 'ironclad', 'left-handed'] });
  person.baseStats.constitution = 1;
  const stats = statsWithTraits(person, getTrait);
  // Constitution comes to -2, below zero on purpose, so a clamp slipped into the sum would fail
  // here.
  expect([stats.constitution, stats.kenjutsu]).toEqual([1 - 18 + 15, 50 - 5 + 3]);
  expect(person.baseStats.constitution).toBe(1);
});

test('a skill that is an attribute grows at the price its blood sets', () => {
  const person = samplePerson({ blood: { lines: { kenkaku: 100 }, genes: null } });
  const limit = attributeCeiling(person, 'constitution');
  // The ceiling is 80 for this blood, so the bump of 35 takes 50 to 85, five points above it.
  addAttributePoints(person, 'constitution', limit + 5 - 50, 'bump');
  expect(person.baseStats.constitution).toBe(85);
  // Above the ceiling by less than ten, a point costs 2: the first unit is only saved up, the
  // second buys the step to 86.
  expect([addSkillPoints(person, 'constitution', 1), addSkillPoints(person, 'constitution', 1)]).toEqual([0, 1]);
  expect([person.baseStats.constitution, getAttributes(person).constitution]).toEqual([86, 86]);
  addAttributePoints(person, 'constitution', -3, 'bump');
  expect(person.baseStats.constitution).toBe(83);
  expect([addSkillPoints(person, 'kenjutsu', 3), addSkillPoints(person, 'kenjutsu', -2)]).toEqual([3, 0]);
});

test('training follows the attributes and slows once a skill has outrun them', () => {
  const attributes = { strength: 50, agility: 50, constitution: 50, intelligence: 50, charm: 50 };
  const person = samplePerson({ attributes });
  const rateAt = (kenjutsu: number) => {
    person.baseStats.kenjutsu = kenjutsu;
    return bloodTrainingRate(person, 'kenjutsu');
  };
  // Attributes of 50 give a base rate of 1 and a blended skill of 50, so 109 is 59 ahead and 110
  // is 60 ahead, where the rate halves; 140 is 90 ahead.
  expect([109, 110, 139, 140].map(rateAt)).toEqual([1, 0.5, 0.5, 0.25]);
  person.attributes!.strength = 200;
  expect(attributeXpCost(person, 'strength')).toBe(4);
  loadFeatureOverrides((key) => (key === 'talvo.bloodrates' ? '0' : 'off'));
  // With strength at 200 the rate would be 0.5 + 1.25 = 1.75, so the 1 shows that the flag is off.
  expect([rateAt(140), attributeXpCost(person, 'strength')]).toEqual([1, 1]);
});
