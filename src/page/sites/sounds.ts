/** What is heard of a wild place: its air, its water, and whatever wakes in it. */
import type { SiteKind } from '../../rules/records/sites';
import { openSounding } from '../audio/effects';
import { noise, reed, type Strand, tone } from '../audio/strands';

type Sound = readonly Strand[];

const DRIP: Sound = [tone(1500, 2300, 0.16, 0.002, 0.09), tone(900, 1250, 0.1, 0.002, 0.16)];
const FAR_DRIP: Sound = [tone(1100, 1700, 0.07, 0.002, 0.12), tone(620, 820, 0.05, 0.002, 0.3)];
const CREAK: Sound = [reed(128, 96, 0.12, 0.18, 0.5), noise(300, 240, 0.2, 0.1, 0.4)];
const CHIRP: Sound = [tone(2700, 3400, 0.07, 0.03, 0.12)];
const CUCKOO: Sound = [tone(760, 740, 0.09, 0.04, 0.26)];
const LEAVES: Sound = [noise(1500, 2300, 0.18, 0.6, 1.6)];
const WIND: Sound = [noise(260, 520, 0.5, 1, 2.6)];
const CRICKET: Sound = [tone(4100, 4200, 0.035, 0.01, 0.07), tone(4300, 4180, 0.03, 0.09, 0.14)];
const OWL: Sound = [tone(410, 360, 0.12, 0.08, 0.42)];
const LAPPING: Sound = [noise(480, 300, 0.4, 0.3, 0.9), tone(330, 250, 0.04, 0.1, 0.4)];
const CRACKLE: Sound = [noise(2800, 1500, 0.5, 0.001, 0.04), noise(900, 500, 0.3, 0.001, 0.07)];

const BY_DAY: Readonly<Record<SiteKind, readonly Sound[]>> = {
  cave: [DRIP, FAR_DRIP, FAR_DRIP],
  mine: [FAR_DRIP, CREAK, DRIP],
  grove: [CHIRP, CUCKOO, LEAVES],
  camp: [CRACKLE, CRACKLE, LEAVES],
  temple: [CHIRP, LEAVES, CUCKOO],
  pass: [WIND, CHIRP],
  river: [LAPPING, LAPPING, CHIRP],
};
const BY_NIGHT: Readonly<Record<SiteKind, readonly Sound[]>> = {
  ...BY_DAY,
  grove: [CRICKET, CRICKET, OWL],
  camp: [CRACKLE, CRICKET, CRACKLE],
  temple: [CRICKET, OWL, LEAVES],
  pass: [WIND, OWL],
  river: [LAPPING, CRICKET, LAPPING],
};

const GROWL: Sound = [reed(92, 58, 0.55, 0.06, 0.6), noise(240, 150, 1.6, 0.08, 0.55)];
const SHOUT: Sound = [
  reed(240, 180, 0.3, 0.03, 0.26),
  noise(900, 620, 0.8, 0.03, 0.24),
  noise(2200, 5200, 0.5, 0.2, 0.42),
];

const LOUDNESS = 0.1;
const WOKEN = 0.16;
/** Seconds from one sound of the place to the next. */
const PAUSE = { least: 1.6, more: 4.2 };

export interface SiteSounds {
  listen(dt: number, isNight: boolean): void;
  /** Somebody has noticed the player. */
  wake(isBeast: boolean): void;
  stop(): void;
}

export function openSiteSounds(kind: SiteKind): SiteSounds {
  const sounding = openSounding();
  let quiet = PAUSE.least;
  return {
    listen(dt, isNight) {
      quiet -= dt;
      if (quiet > 0) return;
      quiet = PAUSE.least + PAUSE.more * Math.random();
      const sounds = (isNight ? BY_NIGHT : BY_DAY)[kind];
      sounding.play(sounds[Math.floor(Math.random() * sounds.length)]!, LOUDNESS * (0.6 + 0.4 * Math.random()));
    },
    wake: (isBeast) => sounding.play(isBeast ? GROWL : SHOUT, WOKEN),
    stop: sounding.stop,
  };
}
