/** Those who fight in a site, on their feet or fallen. */
import type { BattleUnit } from '../../rules/records/combat';
import * as marks from '../battlefield/marks';
import { placeDuelSprite } from '../duel/sprite-placement';
import { loadImage } from '../kit/image-cache';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';

type Ctx = CanvasRenderingContext2D;

/** Pixels from crown to sole; what lies or kneels is lower. */
const STANDING = 72;
const BEAST = 46;
const FALLEN = 30;

/** `key` names the picture of model and pose. */
export function drawSiteFighter(ctx: Ctx, unit: BattleUnit, key: string): void {
  const image = loadImage(`duel/${key}.png`);
  if (!image) return;
  const isDown = unit.hp <= 0;
  const tall = unit.beast ? BEAST : isDown ? FALLEN : STANDING;
  const box = placeDuelSprite(key, image.naturalWidth, image.naturalHeight, tall);
  marks.drawFooting(ctx, unit);
  ctx.save();
  ctx.translate(Math.round(unit.x), Math.round(unit.y));
  if (Math.cos(unit.angle) < 0) ctx.scale(-1, 1);
  if (isDown) ctx.globalAlpha = 0.45;
  const [x, y, w, h] = [box.x, box.y, box.w, box.h].map(Math.round) as [number, number, number, number];
  ctx.drawImage(reducedPicture(image, w, h, sceneDensity()), x, y, w, h);
  ctx.restore();
  if (unit.kind === 'player' && (unit.guard || unit.swing > 0)) marks.drawReach(ctx, unit);
  marks.drawOverhead(ctx, unit, tall, false);
}
