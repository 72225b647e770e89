/** People of the stage with a drawn blade, in the body in which they are known from the street. */
import { DUEL_POSE_HEIGHTS, type DuelPose } from '../../../rules/looks/duel-sprites';
import { loadImage } from '../../kit/image-cache';
import { placeDuelSprite } from '../../kit/sprite-placement';
import { drawGroundShadow, drawStageFigure, inLight, type StageFigure, type StagePerson } from '../../stage/people';

/**
 * Draws a stage figure with its blade out in a given pose, and lists the pictures that such
 * figures need so that they can be fetched beforehand. Both build their paths through `pathOf`, so
 * the listed names and the drawn ones agree. As long as `loadImage` has no picture to give, the
 * figure stands there in its ordinary body instead.
 */
type Ctx = CanvasRenderingContext2D;

/** "hero-f2" fights as "hero2-f", "samurai-m3" as "samurai3". */
function armedKey([key = '']: readonly string[]): string {
  // A key that does not fit the pattern stays whole, because `family` falls back to `key`; "-m" is
  // dropped and only "-f" is kept, behind the number.
  const [, family = key, gender = '', index = ''] = /^([a-z]+)(-[mf])?(\d*)$/.exec(key) ?? [];
  return family + index + (gender === '-f' ? gender : '');
}

const pathOf = ({ keys }: StagePerson, pose: DuelPose): string => `duel/${armedKey(keys)}-${pose}.png`;

export const armedPictures = (people: readonly StagePerson[], poses: readonly DuelPose[]): string[] =>
  people.flatMap((person) => poses.map((pose) => pathOf(person, pose)));

/** These pictures look right; a turned figure looks right, as in the street. */
export function drawArmedFigure(ctx: Ctx, figure: StageFigure, pose: DuelPose): void {
  const { x, y, height, turned = false, alpha = 1, light } = figure;
  const path = pathOf(figure, pose);
  const image = loadImage(path);
  if (!image) {
    drawStageFigure(ctx, figure);
    return;
  }
  const key = path.slice('duel/'.length, -'.png'.length);
  const tall = height * (DUEL_POSE_HEIGHTS[pose] ?? 1);
  const box = placeDuelSprite(key, image.naturalWidth, image.naturalHeight, tall);
  const [width, depth] = [Math.ceil(box.w) + 2, Math.ceil(box.h) + 2];
  const paint = (canvas: Ctx) => {
    canvas.imageSmoothingEnabled = true;
    canvas.imageSmoothingQuality = 'high';
    canvas.drawImage(image, 0, 0, box.w, box.h);
  };
  const picture = inLight(`${key} ${height}`, light ?? { air: '#ffffff' }, [x, y], [width, depth], paint);
  ctx.globalAlpha = alpha;
  drawGroundShadow(ctx, x, y - 1, 0.2 * height, 0.03 * height);
  if (picture) {
    ctx.save();
    ctx.translate(Math.round(x), Math.round(y));
    // The origin has just been moved to the figure's (x, y), so the mirroring turns the picture
    // about that point and not about the edge of the canvas.
    if (!turned) ctx.scale(-1, 1);
    ctx.drawImage(picture, Math.round(box.x), Math.round(box.y));
    ctx.restore();
  }
  ctx.globalAlpha = 1;
}
