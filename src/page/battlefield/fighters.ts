/** Those who fight in the open, on their feet or fallen: in the field, in an encounter and in the wilds. */

import { chooseDuelSpriteKey, DUEL_POSE_HEIGHTS } from '../../rules/looks/duel-sprites';
import { duelPicture, fieldUnitModel, fieldUnitPose } from '../../rules/looks/field-sprites';
import type { BattleUnit } from '../../rules/records/combat';
import { placeDuelSprite } from '../duel/sprite-placement';
import { loadImage } from '../kit/image-cache';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';
import { drawFooting, drawOverhead, drawReach } from './marks';

type Ctx = CanvasRenderingContext2D;

/** Pixels from crown to sole. */
export const STANDING = 72;
const BEAST_STANDING = 46;
const FELLED = 0.6;
const FALLEN_ALPHA = 0.55;
/** How far a blow leans somebody, and for how long, in seconds. */
const FLINCH = { lean: 0.06, lasts: 0.16 };

function bodyHeight({ beast, hp }: BattleUnit): number {
  if (beast) return BEAST_STANDING * (hp > 0 ? 1 : FELLED);
  return STANDING * (hp > 0 ? 1 : DUEL_POSE_HEIGHTS.dead!);
}

/** Nothing else than the body. `heroKey` is the player's as the streets know it. */
export function drawFieldBody(ctx: Ctx, unit: BattleUnit, heroKey: string, moving: boolean, time: number): void {
  const model = fieldUnitModel(unit, heroKey);
  let key = chooseDuelSpriteKey(unit, model, fieldUnitPose(unit, moving, time));
  let image = loadImage(duelPicture(key));
  if (!image) {
    key = `${model}-idle`;
    image = loadImage(duelPicture(key));
  }
  if (!image) return;
  const { x, y, w, h } = placeDuelSprite(key, image.naturalWidth, image.naturalHeight, bodyHeight(unit));
  const density = sceneDensity();
  const whole = (length: number): number => Math.round(length * density) / density;
  ctx.save();
  ctx.translate(whole(unit.x), whole(unit.y));
  if (Math.cos(unit.angle) < 0) ctx.scale(-1, 1);
  if (unit.hp <= 0) ctx.globalAlpha = FALLEN_ALPHA;
  else if (unit.hit > 0) ctx.transform(1, 0, (FLINCH.lean * unit.hit) / FLINCH.lasts, 1, 0, 0);
  ctx.drawImage(reducedPicture(image, w, h, density), whole(x), whole(y), whole(w), whole(h));
  ctx.restore();
}

/** With the marks that tell who they are and how they fare. */
export function drawFieldUnitSprite(
  ctx: Ctx,
  unit: BattleUnit,
  heroKey: string,
  moving: boolean,
  time: number,
  named = false,
): void {
  drawFooting(ctx, unit);
  drawFieldBody(ctx, unit, heroKey, moving, time);
  if (unit.kind === 'player' && (unit.guard || unit.swing > 0)) drawReach(ctx, unit);
  drawOverhead(ctx, unit, bodyHeight(unit), named);
}
