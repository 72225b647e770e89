/** What a place sounds like by itself: now this, now that, never in time. */
import { openSounding } from './effects';
import type { Strand } from './strands';

export type Sound = readonly Strand[];

/** Seconds from one sound to the next. */
interface Pause {
  least: number;
  more: number;
}

interface Ambience {
  /** One of `sounds` is heard when the last is long enough ago. */
  listen(dt: number, sounds: readonly Sound[]): void;
  /** At once, whatever else is heard. */
  play(sound: Sound, loudness: number): void;
  stop(): void;
}

export function openAmbience(loudness: number, pause: Pause): Ambience {
  const { play, stop } = openSounding();
  let quiet = pause.least;
  return {
    listen(dt, sounds) {
      quiet -= dt;
      if (quiet > 0) return;
      quiet = pause.least + pause.more * Math.random();
      play(sounds[Math.floor(Math.random() * sounds.length)]!, loudness * (0.6 + 0.4 * Math.random()));
    },
    play,
    stop,
  };
}
