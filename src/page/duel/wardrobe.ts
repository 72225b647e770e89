/** The pictures of one fighter, each made ready once: placed on its feet, in the light of the place. */
import type { ArenaLayout } from '../../data/combat/duel-arenas';
import type { DuelFighter } from '../../rules/combat/duel-bout';
import {
  BEAST_POSES,
  chooseDuelSpriteKey,
  DUEL_POSE_HEIGHTS,
  DUEL_POSES,
  type DuelPose,
  drawnDuelModels,
} from '../../rules/looks/duel-sprites';
import { duelPicture } from '../../rules/looks/field-sprites';
import type { Rect } from '../../rules/records/world';
import { isImageSettled, loadImage } from '../kit/image-cache';
import { placeDuelSprite } from '../kit/sprite-placement';
import { type Picture, pictureHeight, pictureWidth } from '../kit/surface-tint';

type Ctx = CanvasRenderingContext2D;

/** Pixels laid down for one of the picture, so that they stay square at any size. */
const FINENESS = 2;

/** Lays the light of the place over whatever is opaque. */
export type Lighting = (ctx: Ctx, width: number, height: number) => void;

export interface Garb extends Rect {
  picture: HTMLCanvasElement;
  /** The same in one colour. */
  readonly shapes: Map<string, HTMLCanvasElement>;
}

export interface Wardrobe {
  readonly fighter: DuelFighter;
  readonly models: readonly string[];
  readonly garbs: Map<string, Garb>;
  readonly baseH: number;
  /** Of this body, from the ground to the crown or the back. */
  readonly tall: number;
  readonly light: Lighting;
}

export function openWardrobe(fighter: DuelFighter, { baseH }: ArenaLayout, light: Lighting): Wardrobe {
  const beast = fighter.spec.beast;
  const models = beast ? [`beast-${beast}`] : drawnDuelModels(fighter);
  const tall = beast ? (BEAST_SPRITE_HEIGHTS[beast] * baseH) / DRAWN_FOR : baseH;
  return { fighter, models, garbs: new Map(), baseH, tall, light };
}

export type BeastPose = (typeof BEAST_POSES)[number];
const BEAST_SPRITE_HEIGHTS = { wolf: 118, bear: 158, boar: 108 } as const;
const FELLED_HEIGHT = 0.6;
/** The standing height of people for which the beasts were drawn. */
const DRAWN_FOR = 176;

/** The stand-ins of a body are asked for only when it is missing. */
export function wardrobePaths({ fighter, models: [model] }: Wardrobe): string[] {
  if (!model) return [];
  const poses = fighter.spec.beast ? BEAST_POSES : DUEL_POSES.filter((pose) => pose !== 'hit');
  return poses.map((pose) => duelPicture(`${model}-${pose}`));
}

/** A copy with square pixels, to be drawn smoothly at any size. */
export function enlarged(picture: Picture, times: number, light?: Lighting): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = pictureWidth(picture) * times;
  canvas.height = pictureHeight(picture) * times;
  const ctx = canvas.getContext('2d');
  if (ctx) {
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(picture, 0, 0, canvas.width, canvas.height);
    ctx.globalCompositeOperation = 'source-atop';
    light?.(ctx, canvas.width, canvas.height);
  }
  return canvas;
}

function placed({ fighter, baseH, tall }: Wardrobe, key: string, pose: string, image: HTMLImageElement): Rect {
  const { naturalWidth: width, naturalHeight: height } = image;
  if (fighter.spec.beast) return placeDuelSprite(key, width, height, tall * (pose === 'felled' ? FELLED_HEIGHT : 1));
  return placeDuelSprite(key, width, height, baseH * (DUEL_POSE_HEIGHTS[pose as DuelPose] ?? 1));
}

function tailor(wardrobe: Wardrobe, pose: string): Garb | undefined {
  for (const model of wardrobe.models) {
    for (const shown of pose === 'idle' ? [pose] : [pose, 'idle']) {
      const key = `${model}-${shown}`;
      const image = loadImage(duelPicture(key));
      if (image) {
        const picture = enlarged(image, FINENESS, wardrobe.light);
        return { picture, shapes: new Map(), ...placed(wardrobe, key, shown, image) };
      }
      if (!isImageSettled(duelPicture(key))) return undefined;
    }
  }
  return undefined;
}

/** The picture of a stance; nothing while or where there is none. */
export function garbFor(wardrobe: Wardrobe, pose: DuelPose | BeastPose): Garb | undefined {
  const [model] = wardrobe.models;
  if (!model) return undefined;
  const key = chooseDuelSpriteKey(wardrobe.fighter, model, pose);
  let garb = wardrobe.garbs.get(key);
  if (!garb) {
    garb = tailor(wardrobe, key.slice(model.length + 1));
    if (garb) wardrobe.garbs.set(key, garb);
  }
  return garb;
}

/** Makes one more picture ready, so that none is missing when it is needed; false when all are. */
export function layOut(wardrobe: Wardrobe): boolean {
  const [model] = wardrobe.models;
  if (!model) return false;
  for (const pose of wardrobe.fighter.spec.beast ? BEAST_POSES : DUEL_POSES) {
    const key = `${model}-${pose}`;
    if (pose === 'hit' || wardrobe.garbs.has(key)) continue;
    const garb = tailor(wardrobe, pose);
    if (garb) wardrobe.garbs.set(key, garb);
    return true;
  }
  return false;
}

export function shapeOf({ picture, shapes }: Garb, colour: string): HTMLCanvasElement {
  let shape = shapes.get(colour);
  if (shape) return shape;
  shape = enlarged(picture, 1, (ctx, width, height) => {
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, width, height);
  });
  shapes.set(colour, shape);
  return shape;
}
