/** What is heard of a wild place: its air, its water, and whatever wakes in it. */
import type { SiteKind } from '../../rules/records/sites';
import { openSounding } from '../audio/effects';
import { NATURE } from '../audio/nature';
import { noise, reed, type Strand } from '../audio/strands';

type Sound = readonly Strand[];

const CREAK: Sound = [reed(128, 96, 0.12, 0.18, 0.5), noise(300, 240, 0.2, 0.1, 0.4)];
const CRACKLE: Sound = [noise(2800, 1500, 0.5, 0.001, 0.04), noise(900, 500, 0.3, 0.001, 0.07)];

const { drip, farDrip, chirp, cuckoo, leaves, wind, lapping, cricket, owl } = NATURE;

const BY_DAY: Readonly<Record<SiteKind, readonly Sound[]>> = {
  cave: [drip, farDrip, farDrip],
  mine: [farDrip, CREAK, drip],
  grove: [chirp, cuckoo, leaves],
  camp: [CRACKLE, CRACKLE, leaves],
  temple: [chirp, leaves, cuckoo],
  pass: [wind, chirp],
  river: [lapping, lapping, chirp],
};
const BY_NIGHT: Readonly<Record<SiteKind, readonly Sound[]>> = {
  ...BY_DAY,
  grove: [cricket, cricket, owl],
  camp: [CRACKLE, cricket, CRACKLE],
  temple: [cricket, owl, leaves],
  pass: [wind, owl],
  river: [lapping, cricket, lapping],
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

interface SiteSounds {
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
