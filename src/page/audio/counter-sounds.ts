/** What is heard over a counter and at the armour stand. */
import { noise, type Strand, tone } from './strands';

/** Thin bronze on bronze: each coin rings on two tones that make no chord. */
const coin = (pitch: number, share: number, rise: number): Strand[] => [
  { of: 'sine', from: pitch, to: pitch * 0.995, share, rise, fade: rise + 0.16 },
  tone(pitch * 1.53, pitch * 1.52, share * 0.6, rise, rise + 0.1),
];

export const COUNTER_SOUNDS = {
  coins: [
    ...coin(3150, 0.09, 0.002),
    ...coin(3720, 0.07, 0.07),
    ...coin(2880, 0.06, 0.13),
    noise(5200, 3600, 0.3, 0.002, 0.03),
  ],
  steel: [noise(5000, 2400, 0.5, 0.1, 0.22), tone(3100, 3040, 0.08, 0.02, 0.3), tone(240, 150, 0.4, 0.2, 0.27)],
  cloth: [noise(1400, 700, 0.8, 0.08, 0.26), noise(900, 1500, 0.5, 0.24, 0.4)],
} as const satisfies Record<string, readonly Strand[]>;
