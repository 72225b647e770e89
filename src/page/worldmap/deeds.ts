/** What the player can do where they stand on the map: the action does it, the sign over their head and the button say it. */
import { distanceBetween } from '../../rules/base/geometry';
import type { WildSite } from '../../rules/records/sites';
import type { RoadLife } from '../../rules/world/road-life';
import { KEY_MARK } from '../kit/prompt';
import { NO_DEED } from '../kit/scene-input';
import type { MapPicture } from './compose';

const ESTATE_REACH = 70;
const SITE_REACH = 65;

type MapDeed = { kind: 'estate'; name: string } | { kind: 'site'; site: WildSite } | RoadLife['prompt'];

export const isAtEstate = ({ estate, state }: MapPicture): boolean =>
  estate !== undefined && distanceBetween(estate, state.worldPos) < ESTATE_REACH;

export const isAtSite = ({ state }: MapPicture, { pos }: WildSite): boolean =>
  distanceBetween(pos, state.worldPos) < SITE_REACH;

export function deedHere(picture: MapPicture, sites: readonly WildSite[]): MapDeed {
  const { prompt } = picture.roads;
  const { homestead } = picture.state;
  if (homestead && isAtEstate(picture)) return { kind: 'estate', name: homestead.name };
  // Nobody walks past an outlaw into the cave behind him.
  const site = prompt.kind === 'questbandit' ? undefined : sites.find((each) => isAtSite(picture, each));
  return site ? { kind: 'site', site } : prompt;
}

/** For the action button, which has room for a word. */
const WORDS = { node: 'Enter', actor: 'Meet', beast: 'Hunt', questbandit: 'Fight', pan: 'Pan' } as const;

/** The sign is empty where nothing can be done; the button has a word, and more of them for whoever cannot see it. */
export function wordsOfDeed(deed: MapDeed): { sign: string; button: string; told: string } {
  switch (deed.kind) {
    case 'none':
      return { sign: '', button: NO_DEED, told: 'Interact with nearby people or places' };
    case 'estate':
      return { sign: `${KEY_MARK}Enter ${deed.name}`, button: 'Enter', told: `Enter ${deed.name}` };
    case 'site': {
      const { name } = deed.site;
      return { sign: `${name} · tap Enter or the entrance`, button: 'Enter', told: `Enter ${name}` };
    }
    default:
      return { sign: deed.label, button: WORDS[deed.kind], told: deed.label.replace(KEY_MARK, '') };
  }
}
