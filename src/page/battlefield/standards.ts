/** By what an army is read from afar: the small flags on the soldiers' backs, the head's own standard, and the ranks that still wait. */
import { duelPicture, fieldUnitModel } from '../../rules/looks/field-sprites';
import type { BattleSide, BattleUnit, FieldBattle } from '../../rules/records/combat';
import { loadImage } from '../kit/image-cache';
import { sealFont } from '../kit/lettering';
import { pixelStamp } from '../kit/pixel-stamp';
import { reducedPicture } from '../kit/reduced-picture';
import { sceneDensity } from '../kit/scene-density';
import { placeDuelSprite } from '../kit/sprite-placement';
import { STANDING } from './fighters';
import { drawGroundShadow } from './marks';

type Ctx = CanvasRenderingContext2D;

const INK = '#1b1512';
const CLOTH = { ally: ['#e6c877', '#b8934a'], enemy: ['#b23c27', '#7d2414'] } as const;

interface Flag {
  /** Of the cloth. */
  w: number;
  h: number;
  /** How far the pole reaches above the ground. */
  tall: number;
}
const SOLDIERS: Flag = { w: 10, h: 22, tall: STANDING + 20 };
const OFFICERS: Flag = { w: 14, h: 34, tall: STANDING + 36 };
/** The foot of the pole is hidden by whoever carries it. */
const POLE_FROM = 34;
const SWAYS = [0, 2, 4, 2] as const;
const SWAYS_PER_SECOND = 4;

/** Its pole stands at `behind` > 0 on the left edge, otherwise on the right one. */
function flagStamp(side: BattleSide, flag: Flag, behind: 1 | -1, sway: number): HTMLCanvasElement {
  const { w, h, tall } = flag;
  const [wide, high] = [w + 8, tall - POLE_FROM];
  return pixelStamp(`flag ${side} ${tall} ${behind} ${sway}`, [wide, high], [INK, ...CLOTH[side]], (pen) => {
    if (behind < 0) pen.setTransform(-0.5, 0, 0, 0.5, wide / 2, 0);
    pen.fillStyle = INK;
    pen.fillRect(0, 0, 2, high);
    pen.fillRect(0, 0, w + 4, h + 4);
    pen.fillRect(w - 2, 2, 6, h + sway - 2);
    pen.fillStyle = CLOTH[side][0];
    pen.fillRect(2, 2, w, h);
    pen.fillRect(w - 2, 4, 4, h + sway - 6);
    pen.fillStyle = CLOTH[side][1];
    pen.fillRect(2, 2 + 2 * Math.round(h / 6), w, 4);
  });
}

/** A flag on somebody's back; it sways with the time, in seconds. */
function drawBackFlag(
  ctx: Ctx,
  { x, y, angle, side, kind }: Pick<BattleUnit, 'x' | 'y' | 'angle' | 'side' | 'kind'>,
  time: number,
): void {
  const behind = Math.cos(angle) < 0 ? 1 : -1;
  const flag = kind === 'soldier' ? SOLDIERS : OFFICERS;
  const stamp = flagStamp(side, flag, behind, SWAYS[Math.floor(SWAYS_PER_SECOND * time) % SWAYS.length]!);
  const pole = x + 7 * behind;
  ctx.drawImage(stamp, Math.round(behind > 0 ? pole : pole - stamp.width), Math.round(y - flag.tall));
}

/** White cloth with the crest of the house: nobody else on the field has one. */
function drawHeadStandard(ctx: Ctx, { x, y, angle }: BattleUnit, crest: string, time: number): void {
  const behind = Math.cos(angle) < 0 ? 1 : -1;
  const pole = Math.round(x + 8 * behind);
  const top = Math.round(y - STANDING - 52);
  const [w, h] = [24, 40];
  const left = behind > 0 ? pole : pole - w;
  const sway = Math.round(Math.sin(2.6 * time));
  ctx.fillStyle = INK;
  ctx.fillRect(pole - 1, top - 5, 3, STANDING + 20);
  ctx.fillRect(left - 2, top - 2, w + 4, h + 4 + sway);
  ctx.fillStyle = '#fffaf0';
  ctx.fillRect(left, top, w, h + sway);
  ctx.fillStyle = '#c1362f';
  ctx.fillRect(left, top, w, 4);
  ctx.font = sealFont(20);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillText(crest, left + w / 2, top + 4 + (h - 2) / 2);
  ctx.textBaseline = 'alphabetic';
}

/** Before the one who carries it is drawn. */
export function drawStandard(ctx: Ctx, unit: BattleUnit, crest: string, time: number): void {
  if (unit.hp <= 0 || unit.beast) return;
  if (unit.kind === 'player') drawHeadStandard(ctx, unit, crest, time);
  else drawBackFlag(ctx, unit, time);
}

/** Two files at each edge of the field, as far as it reaches. */
const RANKS = { most: 44, edge: 20, between: 27, top: 168, down: 37 };

/** What they cover of the field, in its pixels. */
const STRIP = { w: 134, top: 60, h: 960 };

interface Waiting {
  picture: HTMLCanvasElement;
  /** How many, and how finely they are painted. */
  shown: string;
}
const strips: Partial<Record<BattleSide, Waiting>> = {};

/** Those who have not been sent in stand where they will come from; from the front they are the first to go. */
export function drawReserves(ctx: Ctx, { reserves, w }: Pick<FieldBattle, 'reserves' | 'w'>): void {
  for (const side of ['ally', 'enemy'] as const) {
    const waiting = Math.min(RANKS.most, reserves[side]);
    if (waiting === 0) continue;
    const { picture } = waitingRanks(side, waiting);
    ctx.drawImage(picture, side === 'ally' ? 0 : w - STRIP.w, STRIP.top, STRIP.w, STRIP.h);
  }
}

/** They stand still: painted anew only when one of them has been called. */
function waitingRanks(side: BattleSide, waiting: number): Waiting {
  const density = sceneDensity();
  const shown = `${waiting} ${density}`;
  const known = strips[side];
  if (known?.shown === shown) return known;
  const picture = known?.picture ?? document.createElement('canvas');
  picture.width = Math.round(STRIP.w * density);
  picture.height = Math.round(STRIP.h * density);
  const pen = picture.getContext('2d');
  pen?.setTransform(density, 0, 0, density, 0, -STRIP.top * density);
  let isWhole = true;
  for (let i = RANKS.most - waiting; pen && i < RANKS.most; i++) {
    const inward = RANKS.edge + RANKS.between * (i % 2) + ((i * 7) % 5);
    const y = RANKS.top + RANKS.down * Math.floor(i / 2) + 13 * (i % 2);
    isWhole = drawWaiting(pen, side === 'ally' ? inward : STRIP.w - inward, y, side, i) && isWhole;
  }
  const strip = { picture, shown: isWhole ? shown : '' };
  strips[side] = strip;
  return strip;
}

/** False as long as the picture is missing. */
function drawWaiting(ctx: Ctx, x: number, y: number, side: BattleSide, i: number): boolean {
  const angle = side === 'ally' ? 0 : Math.PI;
  const soldier = { id: `waiting-${(i * 5) % 7}`, x, y, angle, side, kind: 'soldier', gender: 'male' } as const;
  const key = `${fieldUnitModel(soldier, '')}-idle`;
  const image = loadImage(duelPicture(key));
  if (!image) return false;
  const box = placeDuelSprite(key, image.naturalWidth, image.naturalHeight, STANDING);
  const density = sceneDensity();
  drawGroundShadow(ctx, x + 3, y, 17);
  if (i % 4 === 0) drawBackFlag(ctx, soldier, 0);
  ctx.save();
  ctx.translate(x, y);
  if (side === 'enemy') ctx.scale(-1, 1);
  ctx.drawImage(reducedPicture(image, box.w, box.h, density), Math.round(box.x), Math.round(box.y), box.w, box.h);
  ctx.restore();
  return true;
}
