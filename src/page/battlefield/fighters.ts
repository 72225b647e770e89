/** Those who fight in the open, on their feet or fallen: in the field, in an encounter and in the wilds. */
import { chooseDuelSpriteKey, DUEL_POSE_HEIGHTS } from '../../rules/looks/duel-sprites';
import { duelPicture, fieldUnitModel, fieldUnitPose } from '../../rules/looks/field-sprites';
import type { BattleUnit } from '../../rules/records/combat';
import { loadImage } from '../kit/image-cache';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';
import { placeDuelSprite } from '../kit/sprite-placement';
import { tintedImage } from '../kit/surface-tint';
import { castShadow } from './cast-shadow';
import { drawFooting, drawOverhead, drawReach } from './marks';

type Ctx = CanvasRenderingContext2D;

/** Pixels from crown to sole. */
export const STANDING = 72;
const BEAST_STANDING = 46;
const FELLED = 0.6;
/** Whoever has fallen takes on the colour of the ground. */
const EARTHEN = ['#4b4230', 0.42] as const;
/** How far a blow leans somebody, and for how long, in seconds. */
const FLINCH = { lean: 0.06, lasts: 0.16 };

function bodyHeight({ beast, hp }: BattleUnit): number {
  if (beast) return BEAST_STANDING * (hp > 0 ? 1 : FELLED);
  return STANDING * (hp > 0 ? 1 : DUEL_POSE_HEIGHTS.dead!);
}

/** Nothing else than the body and, where `sun` is above 0, its shadow. `heroKey` is the player's as the streets know it. */
export function drawFieldBody(
  ctx: Ctx,
  unit: BattleUnit,
  heroKey: string,
  moving: boolean,
  time: number,
  sun = 0,
): void {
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
  const shown = unit.hp > 0 ? image : tintedImage(image, ...EARTHEN)!;
  ctx.save();
  ctx.translate(whole(unit.x), whole(unit.y));
  const isMirrored = Math.cos(unit.angle) < 0;
  if (unit.hp > 0 && sun > 0) {
    const { picture, place } = castShadow(image, { x, y, w, h }, isMirrored, density);
    ctx.globalAlpha *= sun;
    ctx.drawImage(picture, whole(place.x), whole(place.y), picture.width / density, picture.height / density);
    ctx.globalAlpha /= sun;
  }
  if (isMirrored) ctx.scale(-1, 1);
  if (unit.hp > 0 && unit.hit > 0) ctx.transform(1, 0, (FLINCH.lean * unit.hit) / FLINCH.lasts, 1, 0, 0);
  ctx.drawImage(reducedPicture(shown, w, h, density), whole(x), whole(y), whole(w), whole(h));
  ctx.restore();
}

/** With the marks that tell who they are and how they fare. */
export function drawFieldUnitSprite(
  ctx: Ctx,
  unit: BattleUnit,
  heroKey: string,
  moving: boolean,
  time: number,
  /** How much higher than usual the name is written; none when absent. */
  name?: number,
  sun = 0,
): void {
  drawFooting(ctx, unit);
  drawFieldBody(ctx, unit, heroKey, moving, time, sun);
  if (unit.kind === 'player' && (unit.guard || unit.swing > 0)) drawReach(ctx, unit);
  drawOverhead(ctx, unit, bodyHeight(unit) + (name ?? 0), name !== undefined);
}
