/** Switches of the world map for testers, in the page's address or in its storage. Players have `GfxSettings`. */
import { readSetting } from '../../rules/base/settings-store';
import { makeTiltProjection, type TiltProjection, WORLD_TILT_FAR_SCALE, WORLD_TILT_ZOOM } from '../../rules/view/tilt';
import { keptNumber, keptSwitch } from '../kit/address-switch';

/** World pixels per second on foot. */
export const WORLD_WALK_SPEED = 140;
/** World pixels covered by one tile of grass or dirt. */
export const GROUND_TILE_SIZE = 64;

interface MapSwitches {
  /** Settlement pictures fade into the painted ground. */
  softSprites: boolean;
  /** Forest floor, worn earth, reeds and the cast shadows. */
  groundDetail: boolean;
  /** The night layer with its lamps, morning mist and the shadows of clouds. */
  lights: boolean;
  /** Worn earth, banners and lamps of settlements. */
  nodeDressing: boolean;
}

let switches: MapSwitches | undefined;

function isOn(parameter: string, key: string, offWord: string): boolean {
  const asked = new URLSearchParams(location.search).get(parameter);
  if (asked === '0' || asked === '1') return asked === '1';
  return readSetting(key) !== offWord;
}

/** Read once for the life of the page. */
export function mapSwitches(): MapSwitches {
  switches ??= {
    softSprites: isOn('soft', 'talvo.soft', 'off'),
    groundDetail: isOn('wmg', 'talvo.wmground', '0'),
    lights: isOn('wml', 'talvo.wmlight', '0'),
    nodeDressing: isOn('wmnodes', 'talvo.wmnodes', '0'),
  };
  return switches;
}

/** The slant that the player chose; read whenever the map opens. */
export function worldTiltProjection(): TiltProjection {
  return makeTiltProjection(
    keptSwitch('wmtilt', 'talvo.wmtilt') !== '0',
    keptNumber('wmfar', 'talvo.wmtilt.far', WORLD_TILT_FAR_SCALE),
    Math.max(1, keptNumber('wmzoom', 'talvo.wmzoom', WORLD_TILT_ZOOM)),
  );
}

/** Whether what was worked out of a world is kept for the next visit. */
export function keepsWorldCache(): boolean {
  return keptSwitch('wmcache', 'talvo.wmcache') !== '0';
}

type CardUse = 'never' | 'when faster' | 'always';

/** Whether the graphics card may draw the land; asked for in the page's address it does so even where it is slower. */
export function cardUse(): CardUse {
  if (!isOn('gl', 'talvo.gl', 'off') || keptSwitch('wmtiltgl', 'talvo.wmtiltgl') === '0') return 'never';
  return new URLSearchParams(location.search).get('gl') === '1' ? 'always' : 'when faster';
}
