/** The names of the buildings, written over their roofs after dark and weather so that they can always be read. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Point } from '../../../rules/records/world';
import type { Anchor } from '../../../rules/view/tilt';
import { pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { anchorAt } from '../../kit/view';
import { buildingSprite } from './buildings';
import type { TownPicture } from './town-picture';

const FONT = "600 15px 'Alegreya', 'Yuji Syuku', serif";
/** World pixels from the player within which a name is quite clear, and where it has faded away. */
const CLEAR = 240;
const GONE = 620;

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** On the screen. */
export function drawBuildingNames(town: TownPicture, player: Point): void {
  const { ctx, view, village } = town;
  ctx.font = FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 3;
  ctx.strokeStyle = 'rgba(16,12,10,0.72)';
  ctx.fillStyle = INK.text;
  for (const structure of village.structures) {
    const { x, y, w, h, name } = structure;
    const distance = Math.hypot(x + w / 2 - player.x, y + h - player.y);
    if (distance >= GONE) continue;
    const { sx, sy, sc } = anchorAt(view, x + w / 2, y + h, place);
    if (sx < -80 || sx > view.w + 80) continue;
    const sprite = buildingSprite(town, structure);
    const height = sprite ? (pictureHeight(sprite) * w) / pictureWidth(sprite) : 1.3 * h;
    const line = Math.round(sy - height * sc) - 6;
    if (line < 12 || line > view.h) continue;
    ctx.globalAlpha = Math.min(1, (GONE - distance) / (GONE - CLEAR));
    ctx.strokeText(name, Math.round(sx), line);
    ctx.fillText(name, Math.round(sx), line);
  }
  ctx.globalAlpha = 1;
}
