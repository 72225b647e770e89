/*
 * Checks how a practice session is scored into experience and fame, and how company and art rank
 * shift the skill behind it. Each case builds its own sample state, because settling a session
 * changes the fame stored there.
 */
import { expect, test } from 'vitest';
import { CULTURAL_ARTS } from '../../data/people/arts';
import { sampleState } from '../family/sample-house';
import { practiceSkill, settlePractice } from './art-practice';

const [tea] = CULTURAL_ARTS;

// In the last row fame starts at 0 and stays there, although the line told still says −1.
test.each([
  [0.9, true, 5, 7, 'The session earns 40 art experience.|Cultural fame +2.'],
  [0.3, false, 5, 5, 'The session earns 8 art experience.'],
  [0.3, true, 5, 4, 'The session earns 8 art experience.|The company noticed the rough performance. Cultural fame −1.'],
  [0, true, 0, 0, 'The session earns 0 art experience.|The company noticed the rough performance. Cultural fame −1.'],
])('a session scored %f, in company: %s', (score, inCompany, fame, after, told) => {
  const state = sampleState({ culturalFame: fame });
  expect(settlePractice(state, tea!, score, inCompany).lines.join('|')).toBe(told);
  expect(state.culturalFame).toBe(after);
});

test('company helps, and every rank asks for more', () => {
  const state = sampleState({});
  const alone = practiceSkill(state, tea!, false);
  expect(practiceSkill(state, tea!, true)).toBe(alone + 6);
  // Rank 2 takes off 2 × 8 = 16.
  state.arts.chado = { rank: 2, xp: 0 };
  expect(practiceSkill(state, tea!, false)).toBe(alone - 16);
});
