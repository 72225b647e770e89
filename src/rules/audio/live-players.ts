/** The players who improvise a theme that has no recording, eighth by eighth. */
import { type Instrument, type Melody, type Phrase, THEME_PATTERNS } from '../../data/music';
import { createRng, hashString32, type Rng } from '../base/rng';
import { type MusicThemeRequest, midiToHz, musicLayerKey, scaleDegreeToMidi, themeSettings } from './programme';

const BAR_EIGHTHS = 8;
/** Notes are given to the sound card this many seconds before they are due, so that a busy page never drags the beat. */
export const MUSIC_LOOKAHEAD_S = 0.12;
const FIRST_NOTE_S = 0.18;
/** Players who were held up come in again after this time; what they missed is left out. */
const CATCH_UP_S = 0.05;
const GOLDEN = 2654435769;

export interface LivePlayers {
  request: MusicThemeRequest;
  rng: Rng;
  /** The next eighth, counted from 0, and when it is due in seconds of the audio clock. */
  beat: number;
  nextTime: number;
  /** Where on the scale the melody is. */
  deg: number;
}

export interface Note {
  instrument: Instrument;
  /** Seconds of the audio clock. */
  time: number;
  /** 0 for drums. */
  hertz: number;
  seconds: number;
  gain: number;
}

/** `serial` counts the themes begun on this page: none is played twice in the same way. */
export function gatherPlayers(request: MusicThemeRequest, serial: number, now: number): LivePlayers {
  const seed = (hashString32(musicLayerKey(request)) ^ Math.imul(serial, GOLDEN)) >>> 0;
  return { request, rng: createRng(seed), beat: 0, nextTime: now + FIRST_NOTE_S, deg: 3 };
}

/** The notes that fall due until the next look at the clock. */
export function notesDue(players: LivePlayers, now: number): Note[] {
  if (players.nextTime < now) players.nextTime = now + CATCH_UP_S;
  const notes: Note[] = [];
  const eighth = 30 / themeSettings(players.request).bpm;
  while (players.nextTime < now + MUSIC_LOOKAHEAD_S) {
    playEighth(players, eighth, notes);
    players.beat++;
    players.nextTime += eighth;
  }
  return notes;
}

function playEighth(players: LivePlayers, eighth: number, notes: Note[]): void {
  const { request, rng, beat, nextTime: time } = players;
  const { root, scale } = themeSettings(request);
  const place = beat % BAR_EIGHTHS;
  const bar = Math.floor(beat / BAR_EIGHTHS);
  for (const { at, bars, chance, play } of THEME_PATTERNS[request.theme]) {
    if (!at.includes(place) || (bars && bar % bars.every !== bars.rest)) continue;
    if (chance !== undefined && rng.next() >= chance) continue;
    const phrase = drawOne(rng, play);
    const { instrument, melody, octave = 0, gain } = phrase;
    const seconds = lengthOf(phrase, rng) * eighth;
    const degree = melody && nextDegree(players, melody, place);
    const hertz = degree === undefined ? 0 : midiToHz(scaleDegreeToMidi(root + 12 * octave, scale, degree));
    notes.push({ instrument, time, hertz, seconds, gain });
  }
}

/** What leaves no choice costs no draw. */
function drawOne<T>(rng: Rng, choices: readonly T[]): T {
  return choices[choices.length > 1 ? Math.floor(choices.length * rng.next()) : 0]!;
}

function lengthOf({ length = 0 }: Phrase, rng: Rng): number {
  return typeof length === 'number' ? length : drawOne(rng, length);
}

function nextDegree(players: LivePlayers, melody: Melody, place: number): number {
  if (melody === 'same') return players.deg;
  if ('tune' in melody) return melody.tune[place % melody.tune.length]!;
  return walkDegree(players, ...melody.walk);
}

/** Mostly stays or moves to a neighbour, seldom leaps, and turns back at the ends of its range. */
export function walkDegree(players: Pick<LivePlayers, 'rng' | 'deg'>, low: number, high: number): number {
  const { rng } = players;
  const draw = rng.next();
  const step = draw < 0.4 ? 0 : draw < 0.7 ? 1 : draw < 0.9 ? -1 : rng.next() < 0.5 ? 2 : -2;
  const degree = players.deg + step;
  players.deg = degree < low ? low + 1 : degree > high ? high - 1 : degree;
  return players.deg;
}
