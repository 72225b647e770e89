/** Sounds worked out sample by sample: hiss, and strings that are plucked once and then only replayed. */

/** The pitch of both strings; other notes replay them faster or slower. */
export const PLUCK_BASE_HZ = 220;
const PLUCK_SECONDS = 2.4;
const LOUDEST = 0.9;
/** The last part of a string's sound in which it fades: high notes run through it before they are let go. */
const FADING_SHARE = 0.25;

/** The soft string is stroked with the finger, the bright one struck with a plectrum. */
const STRINGS = {
  soft: { seed: 220081968, decay: 0.995, smoothed: true },
  bright: { seed: 439041101, decay: 0.9965, smoothed: false },
} as const;

export type PluckedString = keyof typeof STRINGS;

function hiss(length: number, seed: number): Float32Array<ArrayBuffer> {
  const samples = new Float32Array(length);
  let state = seed;
  for (let i = 0; i < length; i++) {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    samples[i] = state / 2 ** 31 - 1;
  }
  return samples;
}

/** One second of white noise. */
export function noiseSamples(sampleRate: number): Float32Array<ArrayBuffer> {
  return hiss(sampleRate, 625341585);
}

/** A burst of noise runs round a loop as long as one swing of the string, and loses its edges on the way. */
export function pluckSamples(kind: PluckedString, sampleRate: number): Float32Array<ArrayBuffer> {
  const { seed, decay, smoothed } = STRINGS[kind];
  const period = Math.max(2, Math.round(sampleRate / PLUCK_BASE_HZ));
  const string = hiss(period, seed);
  if (smoothed) for (let k = 0; k < period; k++) string[k] = (string[k]! + string[(k + 1) % period]!) / 2;
  const samples = new Float32Array(Math.floor(sampleRate * PLUCK_SECONDS));
  let peak = 0;
  for (let i = 0, at = 0; i < samples.length; i++) {
    const value = string[at]!;
    samples[i] = value;
    peak = Math.max(peak, Math.abs(value));
    const next = (at + 1) % period;
    string[at] = ((value + string[next]!) / 2) * decay;
    at = next;
  }
  for (let i = 0; i < samples.length; i++) {
    const left = 1 - i / samples.length;
    samples[i]! *= (LOUDEST / peak) * Math.min(1, left / FADING_SHARE);
  }
  return samples;
}
