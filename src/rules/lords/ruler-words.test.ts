/*
 * Checks that texts written for a man come out right for a woman, and that halls take their names
 * from whoever rules them. The sentence cases run through both genders, since the male form has to
 * come back unchanged.
 */
import { expect, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { nameHalls, wordsOf, wordsUnder } from './ruler-words';

// The last row guards the matching of whole words: "landlord" and the verb "lords" stay as they
// are, while "He" changes and keeps its capital.
test.each([
  ['Your lord hears his own retainers more warmly.', 'Your lady hears her own retainers more warmly.'],
  ["Command the Lord's Escort", "Command the Lady's Escort"],
  ['The emperor takes no sworn swords', 'The empress takes no sworn swords'],
  ['The landlord reads this. He lords it over them.', 'The landlord reads this. She lords it over them.'],
])('%s', (his, hers) => {
  expect(wordsOf('female', his)).toBe(hers);
  expect(wordsOf('male', his)).toBe(his);
});

test('an officer keeps his own name under a lady', () => {
  expect(wordsUnder('female', 'An officer of the lord’s guard, at his post')).toBe(
    'An officer of the lady’s guard, at his post',
  );
});

test('a hall is named after whoever rules from it, and anew after the next', () => {
  const state = sampleRealm(7, 8);
  const seat = Object.values(state.villages).find(({ structures }) => structures.some(({ id }) => id === 'manor'))!;
  const hall = seat.structures.find(({ id }) => id === 'manor')!;
  const house = state.factions.find(({ id }) => id === seat.lordId)!;
  const before = hall.name;
  // The title at the front of the name is what tells the ruler's gender, so changing that one word
  // is enough to put a woman in the hall.
  house.lordName = house.lordName.replace(/^\w+/, house.kind === 'court' ? 'Empress' : 'Lady');
  nameHalls(state);
  expect(hall.name).toMatch(/^(Lady|Empress)/);
  // Any title but Lady or Empress reads as a man's, so "Lord" would serve for an emperor as well.
  house.lordName = house.lordName.replace(/^\w+/, 'Lord');
  nameHalls(state);
  // The old name returns because each naming starts from the fixed wording and not from the name
  // the hall bears now.
  expect(hall.name).toBe(before);
});
