/*
 * Checks that chosen keys survive a new visit, that keys with another meaning are refused and that
 * damaged settings fall back to the defaults. A visit is played by loading the modules afresh over
 * one shared map of stored texts. What passes from one visit to the next must therefore have gone
 * through storage.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

/**
 * Outlives the module resets, as browser storage outlives a page.
 */
const stored = new Map<string, string>();

/** The bindings as a freshly opened page finds them. */
async function openPage() {
  // Drops the loaded modules, so the bindings kept in `current` are gone. The settings store is
  // imported after this and given its storage before the bindings are read.
  vi.resetModules();
  const { useSettingsStore } = await import('../base/settings-store');
  useSettingsStore({ getItem: (key) => stored.get(key) ?? null, setItem: (key, text) => void stored.set(key, text) });
  return import('./key-bindings');
}

beforeEach(() => stored.clear());
afterEach(() => vi.resetModules());

it('keeps a new key for the next visit and frees the old one', async () => {
  const keys = await openPage();
  expect(keys.rebindKey('up', 'I')).toBe('ok');
  const later = await openPage();
  expect(later.actionForKey('i')).toBe('up');
  // The chosen key is replaced, not added to, while the arrow key goes on working beside it.
  expect(later.actionForKey('w')).toBeUndefined();
  expect(later.actionForKey('ArrowUp')).toBe('up');
  later.resetKeyBindings();
  expect((await openPage()).actionForKey('w')).toBe('up');
});

it('refuses keys that have another meaning', async () => {
  const keys = await openPage();
  expect(keys.rebindKey('up', 'ArrowUp')).toBe('reserved');
  expect(keys.rebindKey('up', ' ')).toBe('reserved');
  // The capital is lowered before comparing, so it meets the 's' of 'down'.
  expect(keys.rebindKey('up', 'S')).toEqual({ conflict: 'down' });
  // An action may be given the key it has already; that is no conflict with itself.
  expect(keys.rebindKey('up', 'w')).toBe('ok');
});

// Three ways to fail: text that does not parse, JSON that is not an object, and values that are
// too long or not strings.
it.each(['{', 'null', '{"up":"long","interact":7}'])(
  'falls back to the usual keys for the stored text %s',
  async (text) => {
    stored.set('talvo.keys.v1', text);
    const keys = await openPage();
    expect(keys.getKeyBindings()).toEqual({ up: 'w', down: 's', left: 'a', right: 'd', interact: 'e' });
    expect([keys.isInteractKey('Enter'), keys.isInteractKey('E'), keys.isInteractKey('w')]).toEqual([
      true,
      true,
      false,
    ]);
  },
);
