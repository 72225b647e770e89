/** Switches of the towns, in the page's address or in its storage; read whenever a town opens. */
import { makeTiltProjection, TILT_FAR_SCALE, TILT_ZOOM, type TiltProjection } from '../../rules/view/tilt';
import { keptNumber, keptSwitch } from '../kit/address-switch';

export interface TownSwitches {
  /** Dark nights with lit windows, mist, the shadows of clouds and shafts of light. */
  light: boolean;
  /** Animals, smoke, signs and lanterns at the shops. */
  life: boolean;
  /** Gates where the streets leave the settlement. */
  gates: boolean;
}

const isOn = (parameter: string): boolean => keptSwitch(parameter, `talvo.${parameter}`) !== '0';

export const townSwitches = (): TownSwitches => ({
  light: isOn('villagelight'),
  life: isOn('villagelife'),
  gates: isOn('villagegates'),
});

export function townTiltProjection(): TiltProjection {
  return makeTiltProjection(
    isOn('vtilt'),
    keptNumber('far', 'talvo.vtilt.far', TILT_FAR_SCALE),
    keptNumber('vzoom', 'talvo.vzoom', TILT_ZOOM),
  );
}
