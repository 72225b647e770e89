/** What is heard of a wild place: its air, its water, and whatever wakes in it. */
import type { SiteKind } from '../../rules/records/sites';
import { openAmbience, type Sound } from '../audio/ambience';
import { NATURE } from '../audio/nature';
import { ROOM_SOUNDS } from '../audio/room-sounds';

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

const LOUDNESS = 0.1;
/** Seconds from one sound of the place to the next. */
const PAUSE = { least: 1.6, more: 4.2 };

interface SiteSounds {
  listen(dt: number, isNight: boolean): void;
  stop(): void;
}

export function openSiteSounds(kind: SiteKind): SiteSounds {
  const { listen, stop } = openAmbience(LOUDNESS, PAUSE);
  return {
    listen: (dt, isNight) => listen(dt, (isNight ? BY_NIGHT : BY_DAY)[kind]),
    stop,
  };
}
