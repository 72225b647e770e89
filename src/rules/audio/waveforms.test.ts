/*
 * Measures the plucked strings as a listener would: pitch by comparing the sound with itself
 * shifted, loudness as the root mean square over a tenth of a second.
 */
import { expect, test } from 'vitest';
import { PLUCK_BASE_HZ, pluckSamples } from './waveforms';

const RATE = 48_000;

function loudness(samples: Float32Array, second: number): number {
  const part = samples.subarray(second * RATE, (second + 0.1) * RATE);
  return Math.sqrt(part.reduce((sum, value) => sum + value * value, 0) / part.length);
}

test.each(['soft', 'bright'] as const)('the %s string is in tune, rings on and ends without a click', (kind) => {
  const samples = pluckSamples(kind, RATE);
  const alike = (lag: number) =>
    samples.subarray(RATE / 2, RATE).reduce((sum, value, i) => sum + value * samples[RATE / 2 + i + lag]!, 0);
  // The true period is near 48,000 / 220 = 218 samples; stopping at 319 keeps the double period
  // from winning.
  const periods = Array.from({ length: 200 }, (_, i) => 120 + i);
  const period = periods.reduce((best, lag) => (alike(lag) > alike(best) ? lag : best));
  // In cents, hundredths of a semitone; one sample of lag is about 8.
  expect(Math.abs(1200 * Math.log2(RATE / period / PLUCK_BASE_HZ))).toBeLessThan(10);

  // Both moments lie before the closing fade, which starts at 1.8 s, so only the string's own
  // decay counts.
  expect(loudness(samples, 1)).toBeGreaterThan(0.15 * loudness(samples, 0.1));
  expect(loudness(samples, 1)).toBeLessThan(0.8 * loudness(samples, 0.1));
  expect(Math.abs(samples.at(-1)!)).toBeLessThan(1e-4);
});
