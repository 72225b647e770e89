/** Switches of the towns, in the page's address or in its storage; read whenever a town opens. */
import { readSetting, writeSetting } from '../../rules/core/settings-store';
import { makeTiltProjection, TILT_FAR_SCALE, TILT_ZOOM, type TiltProjection } from '../../rules/world/tilt';

export interface TownSwitches {
  /** Dark nights with lit windows, mist, the shadows of clouds and shafts of light. */
  light: boolean;
  /** Animals, smoke, signs and lanterns at the shops. */
  life: boolean;
  /** Gates where the streets leave the settlement. */
  gates: boolean;
}

/** What the address asks for holds for later visits too. */
function kept(parameter: string, key: string): string | null {
  const asked = new URLSearchParams(location.search).get(parameter);
  if (asked === null) return readSetting(key);
  writeSetting(key, asked);
  return asked;
}

const isOn = (parameter: string): boolean => kept(parameter, `talvo.${parameter}`) !== '0';

export const townSwitches = (): TownSwitches => ({
  light: isOn('villagelight'),
  life: isOn('villagelife'),
  gates: isOn('villagegates'),
});

export function townTiltProjection(): TiltProjection {
  const far = Number.parseFloat(kept('far', 'talvo.vtilt.far') ?? '');
  const zoom = Number.parseFloat(kept('vzoom', 'talvo.vzoom') ?? '');
  return makeTiltProjection(
    isOn('vtilt'),
    Number.isFinite(far) ? far : TILT_FAR_SCALE,
    Number.isFinite(zoom) ? zoom : TILT_ZOOM,
  );
}
