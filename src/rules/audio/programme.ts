/** Which music is wanted: the scene's theme, and those that scenes of skill lay over it. */
import {
  MUSIC_SCALES,
  type MusicTheme,
  THEME_SETTINGS,
  type ThemeSettings,
  VILLAGE_PACES,
  VILLAGE_ROOTS,
  VILLAGE_SCALES,
} from '../../data/music';
import { hashString32 } from '../base/rng';

export interface MusicThemeOptions {
  /** In lower case. */
  season?: string;
  /** Whose hall, what kind of town or which foe. */
  kind?: string;
  /** A village's id, which gives it a tune of its own. */
  seed?: string;
}

export interface MusicThemeRequest {
  theme: MusicTheme;
  opts: MusicThemeOptions;
}

/** The scene's own theme comes first; only the last one is heard. */
export type MusicStack = MusicThemeRequest[];

export function setBaseTheme(stack: MusicStack, request: MusicThemeRequest): void {
  stack[0] = request;
}

/** The scene's own theme stays. */
export function popOverlayTheme(stack: MusicStack): void {
  if (stack.length > 1) stack.pop();
}

/** A theme goes on while this stays the same, whatever the season or the kind. */
export function musicLayerKey({ theme, opts }: MusicThemeRequest): string {
  return `${theme}:${opts.seed ?? ''}`;
}

/** The name of the recording. */
export function musicFileKey({ theme, opts }: MusicThemeRequest): string {
  const detail = theme === 'worldmap' ? opts.season : ['village', 'interior', 'battle'].includes(theme) && opts.kind;
  return detail ? `${theme}-${detail}` : theme;
}

export function themeSettings({ theme, opts }: MusicThemeRequest): ThemeSettings {
  const settings = THEME_SETTINGS[theme];
  if (theme !== 'village') return settings;
  const hash = opts.seed ? hashString32(opts.seed) : 0;
  return {
    ...settings,
    root: VILLAGE_ROOTS[hash % VILLAGE_ROOTS.length]!,
    scale: VILLAGE_SCALES[(hash >>> 3) % VILLAGE_SCALES.length]!,
    bpm: settings.bpm + (hash % VILLAGE_PACES),
  };
}

/** Degrees go on past the octave in both directions. */
export function scaleDegreeToMidi(root: number, scale: keyof typeof MUSIC_SCALES, degree: number): number {
  const steps = MUSIC_SCALES[scale];
  const octave = Math.floor(degree / steps.length);
  return root + 12 * octave + steps[degree - octave * steps.length]!;
}

export function midiToHz(note: number): number {
  return 440 * 2 ** ((note - 69) / 12);
}
