/*
 * Drives one pair of hands through overlapping key presses and releases and checks the guard that
 * results.
 */
import { expect, test } from 'vitest';
import { emptyHands, pressKey, releaseKey } from './hands';

/**
 * `repeat` and `shiftKey` stay undefined, so each press counts as a first one.
 */
const key = (letter: string): KeyboardEvent => ({ key: letter, code: `Key${letter.toUpperCase()}` }) as KeyboardEvent;

test('of several guards that are held, the latest counts', () => {
  const hands = emptyHands();
  pressKey(hands, key('a'));
  pressKey(hands, key('s'));
  expect(hands.guard).toBe('mid');
  releaseKey(hands, key('s'));
  expect(hands.guard).toBe('high');
  releaseKey(hands, key('a'));
  expect(hands.guard).toBeNull();
});
