/** What is heard of deeds that have no scene of their own: paper, doors, money, a die, and the bells that mark the time. */
import { COUNTER_SOUNDS } from './counter-sounds';
import { hearOnce } from './effects';
import { later, noise, reed, type Strand, tone } from './strands';
import { TAVERN_SOUNDS } from './tavern-sounds';

/** A string that is plucked once. */
const pluck = (pitch: number, share: number): Strand[] => [
  reed(pitch, pitch * 0.998, share, 0.003, 0.9),
  tone(pitch * 2, pitch * 1.997, share * 0.5, 0.002, 0.4),
  noise(pitch * 4, pitch * 3, share * 0.8, 0.001, 0.025),
];

/** Bronze as tall as a man, struck with a swinging log; its low tones beat against each other. */
const greatBell: readonly Strand[] = [
  tone(98, 98, 0.5, 0.012, 5),
  tone(99.4, 99.4, 0.4, 0.012, 5),
  tone(211, 210, 0.3, 0.008, 3.2),
  tone(297, 296, 0.16, 0.006, 2.2),
  tone(523, 521, 0.07, 0.004, 1.1),
  noise(240, 160, 0.9, 0.004, 0.12),
];

const knock = (after: number, share: number): Strand[] =>
  later(
    after,
    tone(430, 330, share, 0.001, 0.07),
    reed(215, 170, share * 0.7, 0.002, 0.1),
    noise(1300, 700, share, 0.001, 0.03),
  );

const dieKnock = (after: number, pitch: number, share: number): Strand[] =>
  later(after, tone(pitch, pitch * 0.86, share * 0.5, 0.001, 0.05), noise(pitch * 2, pitch * 1.4, share, 0.001, 0.035));

const suzu = Array.from({ length: 9 }, (_, n) =>
  later(
    0.06 * n,
    tone(3150 + 370 * (n % 4), 3120 + 370 * (n % 4), 0.13, 0.002, 0.18),
    noise(6100, 5200, 0.2, 0.001, 0.03),
  ),
).flat();

const palms = (after: number): Strand[] =>
  later(after, noise(1150, 820, 1.5, 0.001, 0.05), noise(2600, 1900, 0.8, 0.001, 0.035));

/** The die comes to rest. */
const landing: readonly Strand[] = [...dieKnock(0, 760, 1), tone(240, 180, 0.5, 0.002, 0.12)];

interface PageSound {
  strands: readonly Strand[];
  loudness: number;
}

const PAGE_SOUNDS = {
  /** A sheet is laid before the player. */
  sheet: { strands: [noise(1700, 3100, 0.6, 0.05, 0.17), noise(900, 560, 0.5, 0.12, 0.24)], loudness: 0.18 },
  /** Paper and a light frame run in their groove, and stop. */
  door: {
    strands: [
      noise(420, 620, 0.9, 0.12, 0.36),
      noise(1500, 1900, 0.25, 0.1, 0.34),
      reed(92, 84, 0.2, 0.1, 0.34),
      ...later(0.3, tone(190, 120, 0.7, 0.002, 0.12), noise(900, 480, 1.1, 0.001, 0.06)),
    ],
    loudness: 0.16,
  },
  coins: { strands: COUNTER_SOUNDS.coins, loudness: 0.5 },
  steel: { strands: COUNTER_SOUNDS.steel, loudness: 0.2 },
  cloth: { strands: COUNTER_SOUNDS.cloth, loudness: 0.35 },
  cup: { strands: [...TAVERN_SOUNDS.gulp, ...later(0.35, ...TAVERN_SOUNDS.emptied)], loudness: 0.2 },
  /** A cord of small bells is shaken before the altar, and two palms meet twice. */
  rite: { strands: [...suzu, ...palms(0.75), ...palms(1.15)], loudness: 0.24 },
  /** A girth is drawn tight, and the horse has something to say about it. */
  saddle: {
    strands: [
      reed(150, 210, 0.3, 0.12, 0.24),
      noise(700, 1100, 0.7, 0.1, 0.26),
      ...later(0.4, noise(620, 380, 1.2, 0.05, 0.42), reed(118, 84, 0.3, 0.04, 0.4)),
    ],
    loudness: 0.2,
  },
  /** Somebody stands at the gate, or something has come to pass. */
  knock: { strands: [...knock(0, 0.8), ...knock(0.19, 0.6)], loudness: 0.14 },
  die: {
    strands: [
      ...dieKnock(0, 1180, 0.8),
      ...dieKnock(0.09, 1320, 0.7),
      ...dieKnock(0.2, 1090, 0.6),
      ...dieKnock(0.33, 1250, 0.5),
      ...dieKnock(0.47, 1130, 0.4),
    ],
    loudness: 0.16,
  },
  landed: { strands: landing, loudness: 0.18 },
  fortune: {
    strands: [...landing, ...later(0.08, ...pluck(880, 0.2)), ...later(0.2, ...pluck(1175, 0.2))],
    loudness: 0.18,
  },
  misfortune: {
    strands: [...landing, ...later(0.1, tone(104, 56, 0.9, 0.004, 0.6), reed(147, 78, 0.2, 0.004, 0.3))],
    loudness: 0.18,
  },
  level: {
    strands: [...pluck(587, 0.5), ...later(0.13, ...pluck(880, 0.5)), ...later(0.28, ...pluck(1175, 0.45))],
    loudness: 0.12,
  },
  bell: { strands: greatBell, loudness: 0.14 },
  /** The same bell, from the temple beyond the fields. */
  farBell: { strands: greatBell, loudness: 0.05 },
} as const satisfies Record<string, PageSound>;

export type PageSoundName = keyof typeof PAGE_SOUNDS;

export function hearPage(sound: PageSoundName): void {
  const { strands, loudness } = PAGE_SOUNDS[sound];
  hearOnce(strands, loudness);
}
