/** What is heard over a counter and at the armour stand. */
import type { Strand } from './effects';

/** Thin bronze on bronze: each coin rings on two tones that make no chord. */
const coin = (pitch: number, share: number, rise: number): Strand[] => [
  { of: 'sine', from: pitch, to: pitch * 0.995, share, rise, fade: rise + 0.16 },
  { of: 'sine', from: pitch * 1.53, to: pitch * 1.52, share: share * 0.6, rise, fade: rise + 0.1 },
];

export const COUNTER_SOUNDS = {
  coins: [
    ...coin(3150, 0.09, 0.002),
    ...coin(3720, 0.07, 0.07),
    ...coin(2880, 0.06, 0.13),
    { of: 'noise', from: 5200, to: 3600, share: 0.3, rise: 0.002, fade: 0.03 },
  ],
  steel: [
    { of: 'noise', from: 5000, to: 2400, share: 0.5, rise: 0.1, fade: 0.22 },
    { of: 'sine', from: 3100, to: 3040, share: 0.08, rise: 0.02, fade: 0.3 },
    { of: 'sine', from: 240, to: 150, share: 0.4, rise: 0.2, fade: 0.27 },
  ],
  cloth: [
    { of: 'noise', from: 1400, to: 700, share: 0.8, rise: 0.08, fade: 0.26 },
    { of: 'noise', from: 900, to: 1500, share: 0.5, rise: 0.24, fade: 0.4 },
  ],
} as const satisfies Record<string, readonly Strand[]>;
