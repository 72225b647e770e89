/*
 * Covers what people say and what is heard of a fight. Both keep their state in an object the
 * caller passes in, a memory of greetings or a pair of ears, and take the time as an argument.
 * Within a test the calls therefore build on each other, and their order matters.
 */
import { expect, test } from 'vitest';
import { type BattleCry, battleCry, effectLoudness, openEars } from './combat-hearing';
import { type Greeter, type GreetingMemory, greetingCategory, nextGreeting, voiceIdForNpc } from './voices';

const somebody: Greeter = { id: 'haru1', age: 30, gender: 'male', role: 'peasant', bond: 20, spouse: false };

// Several rows set rival traits to fix which wins: a grudge over being the ruler, ruler over
// spouse, spouse over trade, and a role over old age.
test.each([
  ['ordinary', {}],
  ['elder', { age: 60 }],
  ['monk', { role: 'monk', age: 70 }],
  ['retainer', { role: 'samurai' }],
  ['wary', { role: 'samurai', grudge: true, addressesLord: true }],
  ['ruler-child', { age: 16, addressesLord: true }],
  ['ruler', { addressesLord: true, spouse: true }],
  ['familiar', { spouse: true, role: 'merchant' }],
] as const)('a greeting is %s for %o', (category, traits) => {
  expect(greetingCategory({ ...somebody, ...traits })).toBe(category);
});

test('people speak with a voice of their own age and sex', () => {
  // Sixty ids are enough here for the hash to reach each voice of the group.
  const voices = (gender: 'male' | 'female', age: number) =>
    new Set(Array.from({ length: 60 }, (_, i) => voiceIdForNpc({ id: `resident-${i}`, age, gender })));
  expect(voices('male', 70)).toEqual(new Set([52, 53]));
  expect(voices('female', 9)).toEqual(new Set([8, 14]));
  // One person under the ids used at home and in the street.
  const ofSen = ['sen', 'family-spouse-sen', 'family-adopt-sen', 'retainer-retainer-sen'].map((id) =>
    voiceIdForNpc({ id, age: 30, gender: 'female' }),
  );
  expect(new Set(ofSen).size, 'at home as in the street').toBe(1);
});

test('nobody greets twice in a breath, and then says something else', () => {
  const memory: GreetingMemory = new Map();
  // The refusal at 11,900 does not restart the 12 seconds, so 12,100 is answered. Each later
  // greeting takes the next line, and the fourth is back at the first.
  const lines = [0, 11_900, 12_100, 24_200, 36_300].map((now) => nextGreeting(memory, somebody, now)?.line);
  expect(lines[1]).toBeUndefined();
  expect(new Set([lines[0], lines[2], lines[3]]).size).toBe(3);
  expect(lines[4]).toBe(lines[0]);
  expect(nextGreeting(memory, { ...somebody, id: 'baby', age: 2 }, 0)).toBeNull();
});

test('near blows are louder, far ones silent, and two at once are one', () => {
  const ears = openEars();
  // 0.18 * (1 - 300 / 600) = 0.09.
  expect(effectLoudness(ears, 300, 0)).toBeCloseTo(0.09);
  expect(effectLoudness(ears, 300, 40)).toBe(0);
  expect(effectLoudness(ears, 480, 100)).toBeCloseTo(0.036);
  expect(effectLoudness(ears, 520, 200)).toBe(0);
});

test('one of many who fall cries out; soldiers and beasts do not shout', () => {
  const ears = openEars();
  const soldier = { kind: 'soldier', gender: 'male' } as const;
  // The ears are shared: refused cries leave their clock alone, while the one heard at 0 silences
  // the next for 1,100 ms.
  const cry = (kind: 'swing' | 'down', unit: Parameters<typeof battleCry>[2], now: number, crying = 0) =>
    battleCry(ears, { kind, unitId: 'ally-3' }, unit, 0, now, crying);
  expect(cry('swing', soldier, 0)).toBeNull();
  expect(cry('down', { ...soldier, beast: 'wolf' }, 0)).toBeNull();
  expect(cry('down', soldier, 0)).toMatchObject<Partial<BattleCry>>({ category: 'battle-pain', loudness: 1 });
  expect(cry('down', soldier, 900)).toBeNull();
  // Two voices already sound, so this is refused; the same shout at the same instant passes once
  // nobody is crying.
  expect(cry('swing', { kind: 'lord', gender: 'female' }, 1200, 2)).toBeNull();
  expect(cry('swing', { kind: 'lord', gender: 'female' }, 1200)?.category).toBe('battle-shout');
});
