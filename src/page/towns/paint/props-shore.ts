/** What lies on the strand of a fishing village. */
import { PROP_DRAW_HEIGHTS } from '../../../data/towns/village-palette';
import type { MapProp } from '../../../rules/records/world';
import { box, shape } from '../../kit/brush';
import { boatPicture, seasonPicture } from './season-pictures';
import { drawSprite } from './sprites';
import type { Form, TownPicture } from './town-picture';

const SPAR = '#5a4632';
const HULL = '#3d2f22';

export const SHORE_FORMS: Readonly<Record<string, Form>> = {
  netframe({ ctx }, prop) {
    drawFrame(ctx, prop);
    const cx = prop.x + prop.w / 2;
    const foot = prop.y + prop.h;
    // Half the height is where `drawFrame` puts its bar, so the strands hang from it and end 4
    // pixels above the ground. Changing the bar there means changing this too.
    const half = PROP_DRAW_HEIGHTS.netframe! / 2;
    ctx.fillStyle = 'rgba(210, 210, 190, 0.5)';
    for (let strand = 0; strand < 4; strand++) ctx.fillRect(cx - 0.35 * prop.w + 3 * strand, foot - half, 1, half - 4);
  },
  fishrack({ ctx }, prop) {
    drawFrame(ctx, prop);
  },
};

/** Two legs that lean together, with a bar between them. */
function drawFrame(ctx: CanvasRenderingContext2D, { kind, x, y, w, h }: MapProp): void {
  const cx = x + w / 2;
  const foot = y + h;
  // A kind without a height of its own is drawn as tall as its footprint is deep.
  const tall = PROP_DRAW_HEIGHTS[kind] ?? h;
  ctx.strokeStyle = SPAR;
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.moveTo(cx - 0.4 * w, foot);
  ctx.lineTo(cx, foot - tall);
  ctx.lineTo(cx + 0.4 * w, foot);
  // At half height the legs are 0.2 of the width from the middle, so the bar sticks out by 0.15 on
  // either side.
  ctx.moveTo(cx - 0.35 * w, foot - tall / 2);
  ctx.lineTo(cx + 0.35 * w, foot - tall / 2);
  ctx.stroke();
}

export function drawBoat(town: TownPicture, boat: MapProp): void {
  const tall = PROP_DRAW_HEIGHTS.boat!;
  const sprite = seasonPicture(town, boatPicture(boat.variant));
  if (sprite) {
    drawSprite(town, sprite, boat, tall);
    return;
  }
  const { ctx } = town;
  const { x, y, w, h } = boat;
  const cx = x + w / 2;
  const foot = y + h;
  // The hull takes up the lower 0.4 of the height: with a height of 30 the rim lies 12 above the
  // foot.
  const rim = foot - 0.4 * tall;
  shape(ctx, HULL, x, rim, x + w, rim, cx + 0.34 * w, foot, cx - 0.34 * w, foot);
  box(ctx, SPAR, cx - 0.4 * w, rim, 0.8 * w, 3);
}
