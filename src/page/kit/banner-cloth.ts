/** The undyed cloth of which every house's banners are made. */
import { loadImage } from './image-cache';
import { dyedImage, type Picture } from './surface-tint';

export const NOBORI = 'props/nobori-neutral.png';
export const PENNANT = 'props/pennant-neutral.png';
export const BANNER_PATHS = [NOBORI, PENNANT] as const;

/** The cloth in the colour of a house, once its picture has arrived. */
export function bannerCloth(path: (typeof BANNER_PATHS)[number], colour: string): Picture | undefined {
  const cloth = loadImage(path);
  return cloth && dyedImage(cloth, colour);
}
