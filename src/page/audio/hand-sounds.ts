/** What quiet work sounds like: rope on straw, a drum, water in a bowl. */
import { noise, type Strand, tone } from './strands';

export const HAND_SOUNDS = {
  straw: [noise(900, 2400, 0.7, 0.14, 0.3), tone(190, 120, 0.3, 0.3, 0.42), noise(1500, 900, 1.4, 0.3, 0.42)],
  clatter: [noise(900, 2000, 0.6, 0.14, 0.3), noise(700, 380, 1.6, 0.34, 0.44), noise(900, 500, 0.9, 0.46, 0.56)],
  stoop: [noise(700, 3400, 1.2, 0.44, 0.56), tone(2900, 2100, 0.1, 0.03, 0.36), noise(500, 300, 1.6, 0.48, 0.62)],
  wings: [noise(420, 700, 1.2, 0.05, 0.16), noise(420, 700, 0.8, 0.2, 0.32), tone(2600, 1900, 0.07, 0.03, 0.3)],
  drum: [
    tone(150, 74, 1.3, 0.002, 0.7),
    tone(226, 140, 0.4, 0.002, 0.3),
    noise(700, 300, 1.4, 0.001, 0.06),
    noise(2600, 1200, 0.5, 0.001, 0.03),
  ],
  rim: [tone(840, 700, 0.3, 0.001, 0.07), noise(1800, 1100, 1, 0.001, 0.05)],
  breath: [noise(420, 210, 1.5, 0.22, 1.5), tone(392, 392, 0.07, 0.4, 2.2), tone(588, 588, 0.04, 0.5, 2)],
  gasp: [noise(900, 1500, 0.8, 0.1, 0.3)],
  footfall: [tone(95, 55, 0.4, 0.004, 0.09), noise(800, 420, 1.2, 0.004, 0.08), noise(2200, 1500, 0.3, 0.02, 0.12)],
  /** Straw and rice, set down hard. */
  bale: [tone(88, 46, 0.9, 0.003, 0.2), noise(520, 260, 2, 0.004, 0.16), noise(1900, 1100, 0.7, 0.05, 0.24)],
  /** A blade through green wood: air, a hollow crack, and leaves coming down. */
  bamboo: [
    noise(900, 3400, 1.6, 0.035, 0.12),
    tone(640, 410, 0.5, 0.001, 0.09),
    tone(1130, 940, 0.24, 0.001, 0.07),
    noise(2600, 1500, 1.4, 0.001, 0.05),
    noise(4200, 2600, 0.4, 0.22, 0.6),
  ],
  /** The same, but the stalk holds. */
  notch: [noise(900, 2400, 1, 0.03, 0.09), tone(420, 300, 0.6, 0.001, 0.08), noise(1900, 900, 1.6, 0.001, 0.06)],
  /** A moment of falling water; many of them run together. */
  falls: [noise(520, 460, 0.5, 0.9, 2.6), noise(1500, 1300, 0.26, 0.8, 2.4), tone(58, 54, 0.16, 0.9, 2.4)],
  splash: [tone(120, 60, 0.4, 0.004, 0.1), noise(1400, 500, 1.8, 0.02, 0.36), noise(3600, 2200, 0.6, 0.05, 0.26)],
  pour: [noise(1100, 1900, 0.6, 0.3, 1.1), tone(520, 940, 0.06, 0.2, 0.9), tone(700, 1180, 0.04, 0.4, 1)],
  whisk: [0, 1, 2, 3, 4].map((i) => noise(3000 + 300 * (i % 2), 2600, 0.7, 0.05 + 0.13 * i, 0.12 + 0.13 * i)),
  bowl: [tone(1240, 1230, 0.18, 0.001, 0.5), tone(2960, 2950, 0.08, 0.001, 0.25), noise(900, 500, 0.7, 0.001, 0.05)],
  brush: [noise(2400, 3200, 0.4, 0.12, 0.4), noise(900, 1300, 0.3, 0.08, 0.3)],
  cloth: [noise(1200, 700, 0.8, 0.1, 0.34)],
  water: [noise(500, 900, 0.8, 0.3, 1), tone(300, 420, 0.06, 0.2, 0.6)],
  bronze: [tone(1830, 1822, 0.22, 0.001, 0.4), tone(4270, 4262, 0.1, 0.001, 0.24), noise(1600, 900, 0.6, 0.001, 0.03)],
  screw: [noise(2100, 1700, 0.7, 0.01, 0.06), tone(640, 600, 0.08, 0.001, 0.05)],
  level: [tone(880, 880, 0.14, 0.004, 1), tone(1320, 1320, 0.08, 0.004, 0.8)],
  /** A small standing bell, when the work is done. */
  bell: [
    tone(523, 523, 0.3, 0.003, 2.8),
    tone(1411, 1409, 0.14, 0.003, 1.9),
    tone(2640, 2636, 0.06, 0.002, 1),
    noise(3000, 2000, 0.2, 0.001, 0.03),
  ],
} as const satisfies Record<string, readonly Strand[]>;

export type HandSound = keyof typeof HAND_SOUNDS;
