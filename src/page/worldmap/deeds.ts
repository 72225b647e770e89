/** What the player can do where they stand on the map: the action does it, the sign over their head and the button say it. */
import { distanceBetween } from '../../rules/base/geometry';
import type { WildSite } from '../../rules/records/sites';
import { getKeyBindings } from '../../rules/view/key-bindings';
import type { RoadLife } from '../../rules/world/road-life';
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
  // Nobody walks past an outlaw into the cave behind him, nor home.
  if (prompt.kind === 'questbandit') return prompt;
  const { homestead } = picture.state;
  if (homestead && isAtEstate(picture)) return { kind: 'estate', name: homestead.name };
  const site = sites.find((each) => isAtSite(picture, each));
  return site ? { kind: 'site', site } : prompt;
}

/** The sign is empty where nothing can be done; the button has a word, and more of them for whoever cannot see it. */
export function wordsOfDeed(deed: MapDeed): { sign: string; button: string; told: string } {
  const entering = (name: string, sign: string) => ({ sign, button: 'Enter', told: `Enter ${name}` });
  switch (deed.kind) {
    case 'estate':
      return entering(deed.name, `Enter ${deed.name} · ${getKeyBindings().interact.toUpperCase()} / action`);
    case 'site':
      return entering(deed.site.name, `${deed.site.name} · tap Enter or the entrance`);
    default: {
      const sign = deed.kind === 'none' ? '' : deed.label;
      return { sign, button: NO_DEED, told: 'Interact with nearby people or places' };
    }
  }
}
