/*
 * Checks how graphics choices are read, clamped and written, against a map in place of the
 * browser's storage. The settings module remembers what it has read, so each test begins with
 * fresh modules and imports them only after the store is in place.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const stored = new Map<string, string>();

beforeEach(async () => {
  stored.clear();
  vi.resetModules();
  const { useSettingsStore } = await import('../../rules/base/settings-store');
  useSettingsStore({ getItem: (key) => stored.get(key) ?? null, setItem: (key, text) => void stored.set(key, text) });
});

test('stored choices are held to their ranges, and nonsense gives the default', async () => {
  stored.set('talvo.gfx.forest', '3');
  stored.set('talvo.gfx.shadow', 'dark');
  // Only '0' counts as off, so this text reads as true.
  stored.set('talvo.gfx.godrays', 'false');
  const { getGfxSettings } = await import('./gfx-settings');
  expect(getGfxSettings()).toMatchObject({ forestDensity: 1.6, shadowStrength: 1, godrays: true });
});

test('only what changed is written, and the map knows when it has to be rebuilt', async () => {
  const { saveGfxSettings, tiltSettingsChanged, getGfxSettings } = await import('./gfx-settings');
  expect(tiltSettingsChanged({ tiltZoom: 1.2 })).toBe(true);
  // 1 is already the current zoom, and `godrays` is not among the fields compared.
  expect(tiltSettingsChanged({ godrays: false, tiltZoom: 1 })).toBe(false);
  saveGfxSettings({ shadowStrength: 2 });
  expect([...stored]).toEqual([['talvo.gfx.shadow', '1.5']]);
  expect(getGfxSettings().shadowStrength).toBe(1.5);
});
