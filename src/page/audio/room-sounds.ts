/** What is heard indoors: the hearth, the trade of the house, and the beams that carry it. */
import type { InteriorKind } from '../../rules/records/interior';
import { openAmbience, type Sound } from './ambience';
import { later, noise, reed, type Strand, tone } from './strands';

export const ROOM_SOUNDS = {
  crackle: [
    noise(2800, 1500, 0.5, 0.001, 0.04),
    noise(900, 500, 0.3, 0.001, 0.07),
    ...later(0.19, noise(3300, 1900, 0.3, 0.001, 0.03)),
    ...later(0.31, noise(2200, 1300, 0.4, 0.001, 0.05)),
  ],
  kettle: [noise(2400, 3100, 0.14, 0.6, 1.8), noise(640, 760, 0.16, 0.4, 1.6)],
  beam: [reed(128, 96, 0.16, 0.18, 0.5), noise(300, 240, 0.24, 0.1, 0.4)],
  /** Somebody says something at the other end of the room, and somebody has heard it before. */
  murmur: [0, 0.21, 0.37, 0.62, 0.98, 1.13].flatMap((at, n) =>
    later(
      at,
      reed(n < 4 ? 168 : 236, n < 4 ? 140 : 198, 0.1, 0.04, 0.17),
      noise(620 + 130 * (n % 3), 480, 0.26, 0.04, 0.17),
    ),
  ),
  cups: [tone(1900, 1860, 0.12, 0.001, 0.14), ...later(0.12, tone(2240, 2200, 0.09, 0.001, 0.12))],
  /** Hammer on hot iron, and twice on the bare anvil while the smith looks at it. */
  anvil: [0, 0.52, 1.04, 1.24].flatMap((at, n) =>
    later(
      at,
      tone(n < 2 ? 1240 : 1710, n < 2 ? 1225 : 1700, n < 2 ? 0.16 : 0.1, 0.001, n < 2 ? 0.34 : 0.5),
      tone(3080, 3050, 0.05, 0.001, 0.22),
      noise(1500, 800, 0.5, 0.001, 0.04),
    ),
  ),
  bellows: [noise(420, 900, 0.5, 0.4, 0.9), ...later(0.95, noise(900, 360, 0.36, 0.3, 0.8))],
  snort: [noise(620, 360, 0.8, 0.05, 0.4), reed(118, 84, 0.2, 0.04, 0.36)],
  hoof: [0, 0.34].flatMap((at) => later(at, tone(150, 88, 0.42, 0.002, 0.09), noise(700, 420, 0.5, 0.002, 0.07))),
  straw: [noise(2300, 3200, 0.24, 0.12, 0.42), ...later(0.3, noise(1900, 2600, 0.2, 0.1, 0.36))],
  /** A leaf is turned. */
  page: [noise(1900, 3300, 0.34, 0.08, 0.2), ...later(0.14, noise(1200, 700, 0.24, 0.06, 0.2))],
  beads: [0, 0.09, 0.17, 0.4, 0.47].flatMap((at, n) =>
    later(at, tone(1650 + 90 * n, 1500, 0.12, 0.001, 0.04), noise(2900, 2000, 0.2, 0.001, 0.025)),
  ),
  /** A hollow wooden fish, struck to keep the words together. */
  woodenFish: [0, 0.42, 0.84, 1.26, 1.68].flatMap((at) =>
    later(at, tone(415, 392, 0.3, 0.001, 0.12), noise(900, 620, 0.2, 0.001, 0.03)),
  ),
  chime: [tone(2093, 2090, 0.08, 0.002, 1.6), tone(5230, 5215, 0.03, 0.002, 0.7)],
  bouts: [0, 0.3, 0.52].flatMap((at, n) =>
    later(at, reed(740 - 60 * n, 640, 0.28, 0.001, 0.08), noise(1900, 1200, 0.4, 0.001, 0.035)),
  ),
  stamp: [tone(92, 52, 0.8, 0.003, 0.16), noise(420, 260, 0.7, 0.003, 0.1)],
  /** Outside a pipe of bamboo fills, tips over and strikes its stone. */
  deerScarer: [
    noise(900, 1400, 0.16, 0.4, 0.9),
    ...later(0.95, tone(520, 470, 0.4, 0.001, 0.13), noise(1500, 900, 0.3, 0.001, 0.04)),
  ],
} as const satisfies Record<string, readonly Strand[]>;

const { crackle, kettle, beam, murmur, cups, anvil, bellows, snort, hoof, straw } = ROOM_SOUNDS;
const { page, beads, woodenFish, chime, bouts, stamp, deerScarer } = ROOM_SOUNDS;

const AT_WORK: Readonly<Record<InteriorKind, readonly Sound[]>> = {
  house: [crackle, kettle, crackle, beam],
  store: [beads, page, beads, beam],
  bookshop: [page, page, beam],
  blacksmith: [anvil, bellows, anvil, crackle],
  stable: [snort, hoof, straw, straw],
  inn: [murmur, crackle, kettle, beam],
  tavern: [murmur, cups, murmur, crackle],
  dojo: [bouts, stamp, bouts, beam],
  shrine: [woodenFish, chime, chime],
  manor: [deerScarer, beam, page],
};
const ASLEEP: readonly Sound[] = [crackle, beam, crackle];
/** They have company until late, or horses. */
const AWAKE: ReadonlySet<InteriorKind> = new Set(['tavern', 'inn', 'stable']);

/** Under the music, as the air outside is. */
const LOUDNESS = 0.24;
const PAUSE = { least: 2.4, more: 5 };

export function openRoomSounds(kind: InteriorKind) {
  const { listen, stop } = openAmbience(LOUDNESS, PAUSE);
  return {
    listen: (dt: number, isNight: boolean) => listen(dt, isNight && !AWAKE.has(kind) ? ASLEEP : AT_WORK[kind]),
    stop,
  };
}
