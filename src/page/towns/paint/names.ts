/** The names of the buildings, written over their roofs after dark and weather so that they can always be read. */
import { VILLAGE_PALETTE as INK } from '../../../data/village-palette';
import type { Point, Structure } from '../../../rules/records/world';
import type { Anchor } from '../../../rules/world/tilt';
import { anchorAt } from '../../worldmap/view';
import type { TownPicture } from './target';

const FONT = "600 15px 'Alegreya', 'Yuji Syuku', serif";
/** World pixels from the player within which a name is quite clear, and where it has faded away. */
const CLEAR = 240;
const GONE = 620;

interface Label {
  structure: Structure;
  /** The row of the roof's top. */
  top: number;
}

const labels: Label[] = [];
let count = 0;

/** Notes a building that is being drawn, whose picture begins at the row `top`. */
export function drawNameLabel(town: TownPicture, structure: Structure, top: number): void {
  if (town.isCinematic) return;
  labels[count] ??= { structure, top };
  const label = labels[count++]!;
  label.structure = structure;
  label.top = top;
}

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Writes what was noted in this frame, on the screen. */
export function writeNames({ ctx, view }: TownPicture, player: Point): void {
  ctx.font = FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 3;
  ctx.strokeStyle = 'rgba(16,12,10,0.72)';
  ctx.fillStyle = INK.text;
  for (let i = 0; i < count; i++) {
    const { structure, top } = labels[i]!;
    const { x, y, w, h, name } = structure;
    const distance = Math.hypot(x + w / 2 - player.x, y + h - player.y);
    if (distance >= GONE) continue;
    const { sx, sy, sc } = anchorAt(view, x + w / 2, y + h, place);
    const line = Math.round(sy - (y + h - top) * sc) - 6;
    if (line < 12 || line > view.h) continue;
    ctx.globalAlpha = Math.min(1, (GONE - distance) / (GONE - CLEAR));
    ctx.strokeText(name, Math.round(sx), line);
    ctx.fillText(name, Math.round(sx), line);
  }
  ctx.globalAlpha = 1;
  count = 0;
}
