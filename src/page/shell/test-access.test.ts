/*
 * Checks that the gate opens for loopback hosts and for nothing that merely resembles them.
 */
import { expect, test } from 'vitest';
import { testAccessGate } from './test-access';

test.each([
  ['localhost', true],
  ['game.localhost', true],
  ['127.0.0.1', true],
  ['127.1.2.3', true],
  ['[::1]', true],
  ['localhost.example.org', false],
  ['127.0.0.1.example.org', false],
  ['192.168.1.5', false],
  ['', false],
])('developer pages on %j: %s', async (host, open) => {
  // An empty object will do for the element, since the gate never touches it.
  expect(await testAccessGate({} as Element, host)).toBe(open);
});
