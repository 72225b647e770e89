/** Birds, insects, wind and water, for wherever the player is out of doors. */
import { later, noise, reed, type Strand, tone } from './strands';

/** The same few times over, each a little fainter. */
const again = (times: number, every: number, ...strands: Strand[]): Strand[] =>
  Array.from({ length: times }, (_, n) =>
    later(n * every, ...strands.map((strand) => ({ ...strand, share: strand.share * (1 - n / (2 * times)) }))),
  ).flat();

export const NATURE = {
  drip: [tone(1500, 2300, 0.16, 0.002, 0.09), tone(900, 1250, 0.1, 0.002, 0.16)],
  farDrip: [tone(1100, 1700, 0.07, 0.002, 0.12), tone(620, 820, 0.05, 0.002, 0.3)],
  chirp: [tone(2700, 3400, 0.1, 0.03, 0.12)],
  sparrows: [...again(3, 0.13, tone(3300, 4100, 0.1, 0.012, 0.07)), ...later(0.5, tone(3600, 3000, 0.08, 0.01, 0.06))],
  /** A long held tone, and then three quick ones at its end. */
  warbler: [
    tone(1480, 1500, 0.07, 0.35, 0.85),
    ...later(0.85, tone(2300, 2900, 0.08, 0.02, 0.12)),
    ...later(0.98, tone(3100, 1700, 0.07, 0.02, 0.22)),
  ],
  cuckoo: [tone(760, 740, 0.09, 0.04, 0.26)],
  crow: again(2, 0.46, reed(620, 480, 0.09, 0.03, 0.3), noise(1250, 980, 0.29, 0.03, 0.28)),
  /** Many wings in the heat, now louder and now less. */
  cicadas: again(4, 0.55, noise(4300, 4700, 0.22, 0.28, 0.62)),
  cricket: [tone(4100, 4200, 0.06, 0.01, 0.07), tone(4300, 4180, 0.05, 0.09, 0.14)],
  bellCricket: again(7, 0.09, tone(3900, 3880, 0.065, 0.02, 0.08)),
  frog: again(3, 0.17, reed(330, 410, 0.15, 0.02, 0.11), noise(900, 700, 0.24, 0.01, 0.09)),
  owl: [tone(410, 360, 0.12, 0.08, 0.42)],
  leaves: [noise(1500, 2300, 0.24, 0.6, 1.6)],
  wind: [noise(260, 520, 0.5, 1, 2.6)],
  lapping: [noise(480, 300, 0.52, 0.3, 0.9), tone(330, 250, 0.05, 0.1, 0.4)],
} as const satisfies Record<string, readonly Strand[]>;

export type NatureSound = keyof typeof NATURE;
