/*
 * Puts each activity instruction through `withoutKeys` and checks that no word about keys remains
 * and that it still reads as a sentence.
 */
import { expect, test } from 'vitest';
import { ACTIVITY_INSTRUCTIONS } from '../../data/events/activity-texts';
import { withoutKeys } from './thumb-hint';

test('a screen without keys is told of none, and the sentences stay whole', () => {
  for (const hint of Object.values(ACTIVITY_INSTRUCTIONS)) {
    expect(withoutKeys(hint)).not.toMatch(/Space|\bkeys?\b|Keyboard/);
    expect(withoutKeys(hint)).toMatch(/^[A-Z].{20,}\.$/);
  }
});
