/*
 * Runs the improvised music against a simulated clock, so nothing sounds and no real time passes.
 * `listen` asks `notesDue` tick by tick and stamps each note with the moment it was handed over,
 * which the tests compare with the note's own time. The players carry their beat along, so a
 * second `listen` continues the same tune.
 */
import { expect, test } from 'vitest';
import type { MusicTheme } from '../../data/music';
import { createRng } from '../base/rng';
import { gatherPlayers, type LivePlayers, MUSIC_LOOKAHEAD_S, type Note, notesDue, walkDegree } from './live-players';

/**
 * Shorter than MUSIC_LOOKAHEAD_S, so steady looks leave no gap between their windows.
 */
const TICK = 0.025;

/** All notes of a stretch of time, with the clock at which each was handed over. */
function listen(players: LivePlayers, from: number, to: number): (Note & { told: number })[] {
  const heard: (Note & { told: number })[] = [];
  for (let now = from; now < to; now += TICK) {
    heard.push(...notesDue(players, now).map((note) => ({ ...note, told: now })));
  }
  return heard;
}

const THEMES: MusicTheme[] = ['worldmap', 'village', 'interior', 'battle', 'parley', 'menu', 'court'];

test.each(THEMES)('%s is played in time, however the page stumbles', (theme) => {
  const players = gatherPlayers({ theme, opts: {} }, 0, 10);
  // The clock jumps from 70 to 75, as on a page that hung.
  const notes = [...listen(players, 10, 70), ...listen(players, 75, 135)];
  expect(notes.length).toBeGreaterThan(10);
  for (const { time, told, instrument, hertz, gain } of notes) {
    expect(time).toBeGreaterThanOrEqual(told);
    expect(time).toBeLessThan(told + MUSIC_LOOKAHEAD_S);
    expect(gain).toBeGreaterThan(0);
    // Drums carry 0 hertz.
    if (!instrument.endsWith('Drum')) expect(hertz).toBeGreaterThan(50);
  }
  // The first look after the gap moves the next eighth to 75.05, and its window ends at 75.12: one
  // eighth fits, though several instruments may share it.
  const caughtUp = notes.filter(({ told }) => told === 75);
  expect(new Set(caughtUp.map(({ time }) => time)).size).toBeLessThanOrEqual(1);
});

test('the drums of battle keep an even beat', () => {
  const notes = listen(gatherPlayers({ theme: 'battle', opts: {} }, 0, 0), 0, 20);
  const deep = notes.filter(({ instrument }) => instrument === 'deepDrum').map(({ time }) => time);
  expect(deep[0]).toBeCloseTo(0.18);
  // Four eighths of 30 / 138 s, about 0.87 s.
  for (let i = 1; i < deep.length; i++) expect(deep[i]! - deep[i - 1]!).toBeCloseTo((4 * 30) / 138);
});

test('a theme is not played twice in the same way', () => {
  const tune = (serial: number) =>
    listen(gatherPlayers({ theme: 'menu', opts: {} }, serial, 0), 0, 30).map(({ hertz }) => hertz);
  expect(tune(0)).toEqual(tune(0));
  expect(tune(0)).not.toEqual(tune(1));
});

test('a melody wanders over its whole range and turns back at the ends', () => {
  const players = { rng: createRng(5), deg: 3 };
  const degrees = new Set(Array.from({ length: 2000 }, () => walkDegree(players, 2, 7)));
  expect([...degrees].sort()).toEqual([2, 3, 4, 5, 6, 7]);
  // From 12 even a leap down to 10 is above the range, so any draw lands on high - 1.
  players.deg = 12;
  expect(walkDegree(players, 2, 7)).toBe(6);
});
