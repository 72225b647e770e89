/** What is heard out of doors besides the music: whatever sings in that season and at that hour. */
import type { Season } from '../../data/world/world-palette';
import { openSounding } from './effects';
import { NATURE, type NatureSound } from './nature';

type Singers = readonly NatureSound[];

const BY_DAY: Readonly<Record<Season, Singers>> = {
  Spring: ['sparrows', 'warbler', 'sparrows', 'chirp'],
  Summer: ['cicadas', 'cicadas', 'sparrows', 'cuckoo'],
  Autumn: ['crow', 'leaves', 'sparrows', 'crow'],
  Winter: ['crow', 'wind', 'sparrows', 'wind'],
};
const BY_NIGHT: Readonly<Record<Season, Singers>> = {
  Spring: ['frog', 'owl', 'leaves'],
  Summer: ['frog', 'cricket', 'frog', 'cricket'],
  Autumn: ['bellCricket', 'cricket', 'bellCricket', 'owl'],
  Winter: ['wind', 'owl', 'wind'],
};
const DARKNESS = 0.5;

/** Under the music, not beside it. */
const LOUDNESS = 0.25;
/** Of what is heard on a shore. */
const SEA_SHARE = 0.7;
/** Seconds from one voice to the next. */
const PAUSE = { least: 3, more: 8 };

const pickOne = (singers: Singers): NatureSound => singers[Math.floor(Math.random() * singers.length)]!;

interface AirSounds {
  /** By the sea it is mostly the sea that is heard. */
  listen(dt: number, season: Season, night: number, isBySea?: boolean): void;
  stop(): void;
}

export function openAirSounds(): AirSounds {
  const sounding = openSounding();
  let quiet = PAUSE.least;
  return {
    listen(dt, season, night, isBySea = false) {
      quiet -= dt;
      if (quiet > 0) return;
      quiet = PAUSE.least + PAUSE.more * Math.random();
      const singers = (night > DARKNESS ? BY_NIGHT : BY_DAY)[season];
      const singer = isBySea && Math.random() < SEA_SHARE ? 'lapping' : pickOne(singers);
      sounding.play(NATURE[singer], LOUDNESS * (0.6 + 0.4 * Math.random()));
    },
    stop: sounding.stop,
  };
}
