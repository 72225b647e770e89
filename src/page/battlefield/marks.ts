/** What tells people apart on the field: ground marks, health, names, banners, sparks. */

import { clampBetween } from '../../rules/base/rng';
import type { BattleUnit } from '../../rules/records/combat';
import { bannerCloth, NOBORI } from '../kit/banner-cloth';
import { textFont } from '../kit/lettering';

type Ctx = CanvasRenderingContext2D;

export const SIDE_COLOURS = { ally: '#e6c877', enemy: '#b23c27' } as const;
const NAME_FONT = textFont(13, 700);

function ground(ctx: Ctx, x: number, y: number, rx: number, paint: 'fill' | 'stroke', colour: string): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, 0.36 * rx, 0, 0, 2 * Math.PI);
  ctx[paint === 'fill' ? 'fillStyle' : 'strokeStyle'] = colour;
  ctx[paint]();
}

/** Under the feet: a shadow for all, a ring for the player, a dot in the colour of the side for the others. */
export function drawFooting(ctx: Ctx, { x, y, kind, side, hp, beast }: BattleUnit): void {
  ground(ctx, x + 3, y, beast ? 24 : 17, 'fill', 'rgba(18,20,12,0.36)');
  if (hp <= 0) return;
  if (kind === 'player') {
    ctx.lineWidth = 2;
    ground(ctx, x, y, 23, 'stroke', '#fffaf0');
    return;
  }
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(Math.round(x) - 5, Math.round(y) + 4, 10, 5);
  ctx.fillStyle = SIDE_COLOURS[side];
  ctx.fillRect(Math.round(x) - 4, Math.round(y) + 5, 8, 3);
}

export function drawOverhead(ctx: Ctx, unit: BattleUnit, height: number, named: boolean): void {
  const { x, y, hp, maxHp, kind, side, name } = unit;
  if (hp <= 0 || (kind === 'soldier' && hp >= maxHp)) return;
  const [left, top] = [Math.round(x) - 18, Math.round(y - height) - 12];
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(left - 1, top - 1, 38, 6);
  ctx.fillStyle = side === 'ally' ? SIDE_COLOURS.ally : '#d3513f';
  ctx.fillRect(left, top, Math.round(36 * clampBetween(hp / maxHp, 0, 1)), 4);
  if (!named) return;
  ctx.font = NAME_FONT;
  ctx.textAlign = 'center';
  ctx.fillStyle = 'rgba(10,8,7,0.85)';
  for (const [dx, dy] of [
    [1, 1],
    [-1, 1],
    [0, 2],
    [0, -1],
  ] as const)
    ctx.fillText(name, x + dx, top - 6 + dy);
  ctx.fillStyle = '#f8f2e2';
  ctx.fillText(name, x, top - 6);
}

/** The arc before the player: thick while guarding, thin while swinging. */
export function drawReach(ctx: Ctx, { x, y, angle, guard }: BattleUnit): void {
  ctx.lineWidth = guard ? 5 : 2;
  ctx.strokeStyle = guard ? 'rgba(185,198,211,0.85)' : 'rgba(240,220,160,0.85)';
  ctx.beginPath();
  ctx.ellipse(x, y - 26, 44, 34, 0, angle - 0.7, angle + 0.7);
  ctx.stroke();
}

export function drawSpark(ctx: Ctx, x: number, y: number, age: number, blocked: boolean): void {
  ctx.strokeStyle = blocked ? '#f0dca0' : '#c1362f';
  ctx.lineWidth = 2;
  ctx.beginPath();
  for (let ray = 0; ray < 4; ray++) {
    const angle = Math.PI / 4 + (ray * Math.PI) / 2;
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    const from = 3 + 70 * age;
    ctx.moveTo(x + dx * from, y + dy * from);
    ctx.lineTo(x + dx * (from + 7), y + dy * (from + 7));
  }
  ctx.stroke();
}

/** Each side's colours, planted where it came onto the field. */
export function drawFieldBanner(ctx: Ctx, x: number, side: BattleUnit['side']): void {
  const top = 145;
  const foot = top + 125;
  const colour = side === 'ally' ? '#dcc48a' : '#8c2b1a';
  ground(ctx, x + 6, foot, 16, 'fill', 'rgba(18,20,12,0.36)');
  const cloth = bannerCloth(NOBORI, colour);
  if (cloth) {
    ctx.drawImage(cloth, x - 16, top, 32, 125);
    return;
  }
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(x - 2, top, 4, 125);
  ctx.fillStyle = colour;
  ctx.fillRect(x + 2, top + 5, 24, 72);
}
