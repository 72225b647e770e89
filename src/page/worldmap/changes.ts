/** What changes about the land while the player is in it: its coat with the season, and its shadows with the hours. */
import { seasonName } from '../../rules/base/calendar';
import type { GameState } from '../../rules/state';
import { allImagesSettled, preloadImages } from '../kit/image-cache';
import type { MapPicture } from './compose';
import { shadowStrengthNow } from './daylight';
import type { GroundMood } from './ground';
import { settlementPaths } from './settlements';
import { treePaths } from './standing-land';

/** The ground left on the last visit shows these, and is painted anew once the player sees it. */
let lastShadows: number | undefined;

export function moodOnArrival({ day }: GameState, dayFraction: number): GroundMood {
  lastShadows ??= shadowStrengthNow(dayFraction);
  return { season: seasonName(day), shadows: lastShadows };
}

/** In every frame. The land changes its coat once the pictures of the new season are there. */
export function turnSeasonAndHour({ state, day, mood, ground, standing }: MapPicture): void {
  const season = seasonName(state.day);
  if (season !== mood.season) {
    const paths = [...treePaths(season), ...settlementPaths(season)];
    preloadImages(paths);
    if (allImagesSettled(paths)) {
      mood.season = season;
      ground.repaint();
      standing.repaint();
    }
  }
  const shadows = shadowStrengthNow(day);
  if (shadows !== mood.shadows) {
    mood.shadows = shadows;
    lastShadows = shadows;
    ground.repaint();
  }
}
