/** What is heard of a wild place: its air, its water, and whatever wakes in it. */
import type { SiteKind } from '../../rules/records/sites';
import { openAmbience, type Sound } from '../audio/ambience';
import { NATURE } from '../audio/nature';
import { ROOM_SOUNDS } from '../audio/room-sounds';
import { noise, reed } from '../audio/strands';

const { drip, farDrip, chirp, cuckoo, leaves, wind, lapping, cricket, owl } = NATURE;
const { beam, crackle } = ROOM_SOUNDS;

const BY_DAY: Readonly<Record<SiteKind, readonly Sound[]>> = {
  cave: [drip, farDrip, farDrip],
  mine: [farDrip, beam, drip],
  grove: [chirp, cuckoo, leaves],
  camp: [crackle, crackle, leaves],
  temple: [chirp, leaves, cuckoo],
  pass: [wind, chirp],
  river: [lapping, lapping, chirp],
};
const BY_NIGHT: Readonly<Record<SiteKind, readonly Sound[]>> = {
  ...BY_DAY,
  grove: [cricket, cricket, owl],
  camp: [crackle, cricket, crackle],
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
  const { listen, play, stop } = openAmbience(LOUDNESS, PAUSE);
  return {
    listen: (dt, isNight) => listen(dt, (isNight ? BY_NIGHT : BY_DAY)[kind]),
    wake: (isBeast) => play(isBeast ? GROWL : SHOUT, WOKEN),
    stop,
  };
}
