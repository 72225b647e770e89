/** Pictures of things that stand outside all year; in winter they lie under snow. */
import { loadImage } from '../../kit/image-cache';
import type { TownPicture } from './town-picture';

interface Addresses {
  plain: string;
  snowy: string;
}

/** Asked for in every frame, so they are put together only once. */
const addresses = new Map<string, Addresses>();

function addressesOf(name: string): Addresses {
  let both = addresses.get(name);
  if (!both) {
    both = { plain: `${name}.png`, snowy: `${name}-snow.png` };
    addresses.set(name, both);
  }
  return both;
}

/** The address of a picture such as 'props/well' in the season that is shown. */
export function seasonPath({ season }: Pick<TownPicture, 'season'>, name: string): string {
  const { plain, snowy } = addressesOf(name);
  return season === 'Winter' ? snowy : plain;
}

/** Until the snow has arrived the thing stands there without it. */
export function seasonPicture(town: TownPicture, name: string): HTMLImageElement | undefined {
  const { plain, snowy } = addressesOf(name);
  return (town.season === 'Winter' && loadImage(snowy)) || loadImage(plain);
}

export const boatPicture = (variant = 0): string => (variant ? 'props/boat-1' : 'props/boat-0');
