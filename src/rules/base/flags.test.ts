import { afterEach, expect, test } from 'vitest';
import { isFeatureOn, loadFeatureOverrides } from './flags';

// Overrides outlive a test; a reader that finds nothing clears them.
afterEach(() => loadFeatureOverrides(() => null));

test('only a stored "0" switches a family of rules off; a browser without storage keeps the defaults', () => {
  // The text 'false' still means on.
  loadFeatureOverrides((key) => (key === 'talvo.level' ? '0' : 'false'));
  expect([isFeatureOn('talvo.level'), isFeatureOn('talvo.nakodo')]).toEqual([false, true]);
  // The error counts as no stored text, which also removes the "0" loaded before.
  loadFeatureOverrides(() => {
    throw new Error('storage is forbidden');
  });
  expect(isFeatureOn('talvo.level')).toBe(true);
});
