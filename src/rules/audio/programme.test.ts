/*
 * Checks how a request for music becomes a recording's name or the settings for improvising, and
 * how themes are stacked. Expected roots, scales and paces are literal, so a change to the music
 * data or to the string hash shows up here.
 */
import { expect, test } from 'vitest';
import { themes } from '../../../music/catalogue';
import { type MusicTheme, RECORDED_THEMES } from '../../data/music';
import {
  type MusicStack,
  type MusicThemeOptions,
  musicFileKey,
  popOverlayTheme,
  scaleDegreeToMidi,
  setBaseTheme,
  themeSettings,
} from './programme';

const request = (theme: MusicTheme, opts: MusicThemeOptions = {}) => ({ theme, opts });

// The season counts for the world map alone, the kind for villages, interiors and battles; a
// parley drops its kind, and a seed never enters the name.
test.each([
  ['worldmap', { season: 'autumn' }, 'worldmap-autumn'],
  ['worldmap', {}, 'worldmap'],
  ['village', { seed: 'home', kind: 'capital' }, 'village-capital'],
  ['battle', { kind: 'beast' }, 'battle-beast'],
  ['battle', {}, 'battle'],
  ['parley', { kind: 'teahouse' }, 'parley'],
] as const)('%s %o plays the recording %s', (theme, opts, key) => {
  expect(musicFileKey(request(theme, opts))).toBe(key);
});

test('the game knows every recording there is', () => {
  expect([...RECORDED_THEMES].sort()).toEqual(themes.map(({ key }) => key).sort());
});

// Without a seed the hash is 0, which picks the first root and scale and adds nothing to the pace
// of 90.
test('a village has a tune of its own', () => {
  expect(themeSettings(request('village', { seed: 'home' }))).toMatchObject({ root: 57, scale: 'hirajoshi', bpm: 92 });
  expect(themeSettings(request('village'))).toMatchObject({ root: 55, scale: 'yo', bpm: 90 });
});

// This scale has five steps. Degree -6 is step 4 two octaves down: 50 - 24 + 8 = 34.
test('scales go on in both directions', () => {
  expect([-6, -5, -1, 0, 4, 5, 9].map((degree) => scaleDegreeToMidi(50, 'in', degree))).toEqual([
    34, 38, 46, 50, 58, 62, 70,
  ]);
});

// The second pop finds only the base theme and must leave it.
test('the scene may change its theme under a scene of skill, which is heard until it ends', () => {
  const stack: MusicStack = [];
  setBaseTheme(stack, request('worldmap'));
  stack.push(request('parley'));
  setBaseTheme(stack, request('village'));
  expect(stack.at(-1)?.theme).toBe('parley');
  popOverlayTheme(stack);
  popOverlayTheme(stack);
  expect(stack.map(({ theme }) => theme)).toEqual(['village']);
});
