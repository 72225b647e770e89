import { expect, test } from 'vitest';
import { emptyHands, keepHolding, pressKey, releaseKey } from './hands';

const key = (letter: string): KeyboardEvent => ({ key: letter, code: `Key${letter.toUpperCase()}` }) as KeyboardEvent;

test('a bout is left only by a key that is held, and only once', () => {
  const hands = emptyHands();
  pressKey(hands, key('f'));
  keepHolding(hands, 0.4);
  releaseKey(hands, key('f'));
  keepHolding(hands, 0.4);
  expect(hands.deeds).toEqual([]);

  pressKey(hands, key('c'));
  releaseKey(hands, key('f'));
  for (let n = 0; n < 10; n++) keepHolding(hands, 0.2);
  expect(hands.deeds).toEqual([{ kind: 'concede' }]);
});
