/** The names of the buildings, written over their roofs after dark and weather so that they can always be read. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { rectsOverlap } from '../../../rules/base/geometry';
import { clampBetween } from '../../../rules/base/rng';
import type { Rect } from '../../../rules/records/world';
import type { Anchor } from '../../../rules/view/tilt';
import { inPagePixels, textWidth } from '../../kit/paper-signs';
import { hiddenSides } from '../../kit/scene-density';
import { pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { clearOfThumbs } from '../../kit/thumb-room';
import { anchorAt } from '../../kit/view';
import { widthBeside } from '../minimap';
import { buildingSprite } from './buildings';
import type { TownPicture } from './town-picture';

const FONT = "700 16px 'Alegreya', 'Yuji Syuku', serif";
const HEIGHT = 18;
/** From a name to the sides of the picture. */
const MARGIN = 6;

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/**
 * On the screen and beside the small map, as long as the middle of the house is, and beside the controls for the
 * thumbs. One that the sheet of the prompt would cut off is left out.
 */
export function drawBuildingNames(town: TownPicture, prompt: Rect | null): void {
  const { ctx, view, village } = town;
  inPagePixels(ctx, (scale) => {
    ctx.font = FONT;
    ctx.textAlign = 'left';
    ctx.textBaseline = 'alphabetic';
    ctx.lineJoin = 'round';
    ctx.lineWidth = 4;
    ctx.strokeStyle = 'rgba(16,12,10,0.8)';
    ctx.fillStyle = INK.text;
    for (const structure of village.structures) {
      const { x, y, w, h, name } = structure;
      const { sx, sy, sc } = anchorAt(view, x + w / 2, y + h, place);
      const sprite = buildingSprite(town, structure);
      const height = sprite ? (pictureHeight(sprite) * w) / pictureWidth(sprite) : 1.3 * h;
      const line = Math.round((sy - height * sc - 6) / scale);
      const free = widthBeside(town, line * scale - HEIGHT);
      if (sx < 0 || sx > free || line < 12 || line > view.h / scale) continue;
      const wide = textWidth(ctx, name);
      const least = MARGIN + hiddenSides.left / scale;
      const most = Math.min(free, view.w - hiddenSides.right) / scale - wide - MARGIN;
      const left = Math.round(clampBetween(sx / scale - wide / 2, least, most));
      const sheet = { x: left, y: line - HEIGHT + 4, w: wide, h: HEIGHT };
      Object.assign(sheet, clearOfThumbs(sheet, least, most));
      if (prompt && rectsOverlap(prompt, sheet)) continue;
      ctx.strokeText(name, sheet.x, sheet.y + HEIGHT - 4);
      ctx.fillText(name, sheet.x, sheet.y + HEIGHT - 4);
    }
  });
}
