/** The maple in the round window of the teahouse: painted in autumn, dyed for the other seasons. */
import { type SeasonName, seasonName } from '../../../rules/base/calendar';
import { arrivedImage } from '../../kit/image-cache';
import { live } from '../../shell/live';

export const TEAHOUSE = 'scene-bg/parley-teahouse.png';
/** The crown, in pixels of the picture. */
const CROWN = { x: 388, y: 142, w: 200, h: 108 } as const;

type Leaf = readonly [r: number, g: number, b: number];
/** In the shade, between, in the light. */
const LEAVES: Readonly<Partial<Record<SeasonName, readonly [Leaf, Leaf, Leaf]>>> = {
  Spring: [
    [168, 99, 124],
    [217, 147, 172],
    [243, 198, 210],
  ],
  Summer: [
    [53, 80, 47],
    [79, 114, 56],
    [124, 154, 74],
  ],
  Winter: [
    [141, 156, 171],
    [197, 208, 218],
    [238, 242, 243],
  ],
};

const dyed = new Map<SeasonName, HTMLCanvasElement>();

/** Over the picture, whose left upper corner lies at `x`, `y`. */
export function drawTeahouseTree(ctx: CanvasRenderingContext2D, picture: HTMLImageElement, x: number, y: number): void {
  const season = seasonName(live.gameState?.day ?? 0);
  const leaves = LEAVES[season];
  if (!leaves || picture !== arrivedImage(TEAHOUSE)) return;
  let crown = dyed.get(season);
  if (!crown) {
    crown = dye(picture, leaves);
    dyed.set(season, crown);
  }
  ctx.drawImage(crown, x + CROWN.x, y + CROWN.y);
}

function dye(picture: HTMLImageElement, leaves: readonly [Leaf, Leaf, Leaf]): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = CROWN.w;
  canvas.height = CROWN.h;
  const ctx = canvas.getContext('2d')!;
  ctx.drawImage(picture, -CROWN.x, -CROWN.y);
  const painted = ctx.getImageData(0, 0, CROWN.w, CROWN.h);
  const { data } = painted;
  for (let i = 0; i < data.length; i += 4) {
    const red = data[i]!;
    // Only leaves are so red.
    if (red < 95 || red < 1.6 * data[i + 1]!) continue;
    data.set(leaves[red < 140 ? 0 : red < 190 ? 1 : 2], i);
  }
  ctx.putImageData(painted, 0, 0);
  return canvas;
}
