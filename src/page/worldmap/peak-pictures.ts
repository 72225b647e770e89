/** The three painted mountains: their outlines, their coats for each season and the haze of distance. */
import type { Season } from '../../data/world/world-palette';
import { ridgeNoise } from '../../rules/base/hash';
import type { Peak, PeakShape } from '../../rules/world/massifs';
import { loadImage } from '../kit/image-cache';
import { readPixels } from '../kit/read-pixels';
import { type Picture, tintedImage } from '../kit/surface-tint';

export const PEAK_PATHS = ['worldmap/peak-a.png', 'worldmap/peak-b.png', 'worldmap/peak-c.png'] as const;

/** Of a peak whose picture is missing: drawn as a plain cone of this width to its height. */
const PLAIN_ASPECT = 1.3;
const SOLID_ALPHA = 32;
const MEASURED_HEIGHTS = [0, 0.25, 0.5, 0.75] as const;

export function peakShapes(): PeakShape[] {
  return PEAK_PATHS.map((path) => {
    const picture = loadImage(path);
    if (!picture) return { aspect: PLAIN_ASPECT };
    return { aspect: picture.naturalWidth / picture.naturalHeight, profile: peakWidthProfile(picture) };
  });
}

/** Half the solid width, in picture widths, at four heights above the foot. */
function peakWidthProfile(picture: HTMLImageElement): PeakShape['profile'] {
  const width = picture.naturalWidth;
  const height = picture.naturalHeight;
  const pixels = readPixels(picture);
  if (!pixels) return undefined;
  const middle = Math.round((width - 1) / 2);
  const widths = MEASURED_HEIGHTS.map((fraction) => {
    const row = Math.round((1 - fraction) * (height - 1));
    const isSolid = (column: number) => pixels.data[(row * width + column) * 4 + 3]! > SOLID_ALPHA;
    if (!isSolid(middle)) return 0;
    let left = middle;
    let right = middle;
    while (left > 0 && isSolid(left - 1)) left--;
    while (right < width - 1 && isSolid(right + 1)) right++;
    return Math.max((width - 1) / 2 - left, right - (width - 1) / 2) / width;
  });
  return widths as unknown as PeakShape['profile'];
}

const coats = new Map<string, Picture>();

/** The peak as it looks in the season, paler the farther back it stands in its range. */
export function peakPicture(peak: Pick<Peak, 'picture' | 't'>, season: Season): Picture | undefined {
  const path = PEAK_PATHS[peak.picture]!;
  const picture = loadImage(path);
  if (!picture) return undefined;
  const key = `${path}:${season}`;
  let coat = coats.get(key);
  if (!coat) {
    coat = seasonCoat(picture, season);
    coats.set(key, coat);
  }
  if (peak.t > 0.6) return coat;
  return peak.t > 0.3 ? tintedImage(coat, 'rgb(196,204,214)', 0.1) : tintedImage(coat, 'rgb(200,208,218)', 0.2);
}

/** Makes the coats of a season before they are needed in the middle of a walk. */
export function prepareCoats(season: Season): void {
  for (let picture = 0; picture < PEAK_PATHS.length; picture++) {
    for (const t of [0, 0.5, 1]) peakPicture({ picture, t }, season);
  }
}

/** The woods on the slopes turn with the year; in winter snow lies from the top downward. */
function seasonCoat(picture: HTMLImageElement, season: Season): Picture {
  if (season === 'Summer') return picture;
  const pixels = readPixels(picture);
  const canvas = document.createElement('canvas');
  canvas.width = picture.naturalWidth;
  canvas.height = picture.naturalHeight;
  const ctx = canvas.getContext('2d');
  if (!pixels || !ctx) return picture;
  const { data, width, height } = pixels;
  for (let i = 0; i < data.length; i += 4) {
    if (data[i + 3] === 0) continue;
    const r = data[i]!;
    const g = data[i + 1]!;
    const b = data[i + 2]!;
    const light = (r * 3 + g * 6 + b) / 10;
    const isWood = g > r + 6 && g > b;
    const altitude = 1 - Math.floor(i / 4 / width) / height;
    if (season === 'Winter') {
      // The inked outlines stay.
      if (light < 34) continue;
      const snow = (isWood ? 0.46 : 0.55) + 0.4 * altitude;
      const lit = Math.min(244, 92 + light * 1.3);
      data[i] = r + (lit - r) * snow;
      data[i + 1] = g + (lit + 4 - g) * snow;
      data[i + 2] = b + (lit + 12 - b) * snow;
    } else if (isWood && season === 'Autumn') {
      // Maple and oak in broad stands among the cedars, brighter toward the valley.
      const x = (i / 4) % width;
      const y = Math.floor(i / 4 / width);
      const stand = ridgeNoise(x * 0.8 + 31 * Math.floor(y / 26)) - 0.28 + 0.2 * (1 - altitude);
      const turned = Math.min(0.78, Math.max(0.3, stand * 1.5));
      data[i] = r + (light * 1.5 + 16 - r) * turned;
      data[i + 1] = g + (light * 0.98 - g) * turned;
      data[i + 2] = b + (light * 0.5 - b) * turned;
    } else if (isWood && season === 'Spring') {
      data[i] = r + 10;
      data[i + 1] = g + 14;
    }
  }
  ctx.putImageData(pixels, 0, 0);
  return canvas;
}
