/** What tells people apart on the field: ground marks, health, names, banners, sparks. */
import { clampBetween } from '../../rules/base/rng';
import { capital } from '../../rules/base/words';
import type { BattleUnit, FieldBattle } from '../../rules/records/combat';
import { bannerCloth, NOBORI } from '../kit/banner-cloth';
import { sealFont, textFont } from '../kit/lettering';

type Ctx = CanvasRenderingContext2D;

const SIDE_COLOURS = { ally: '#e6c877', enemy: '#b23c27' } as const;
const NAME_FONT = textFont(13, 700);

function ground(ctx: Ctx, x: number, y: number, rx: number, paint: 'fill' | 'stroke', colour: string): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, 0.36 * rx, 0, 0, 2 * Math.PI);
  ctx[paint === 'fill' ? 'fillStyle' : 'strokeStyle'] = colour;
  ctx[paint]();
}

const shadows = new Map<number, HTMLCanvasElement>();
const SHADOW_FINENESS = 2;

/** Everybody has one, so it is painted once for each size. */
export function drawGroundShadow(ctx: Ctx, x: number, y: number, rx: number): void {
  let shadow = shadows.get(rx);
  if (!shadow) {
    shadow = document.createElement('canvas');
    shadow.width = 2 * rx * SHADOW_FINENESS;
    shadow.height = Math.ceil(0.72 * rx * SHADOW_FINENESS);
    const pen = shadow.getContext('2d');
    pen?.scale(SHADOW_FINENESS, SHADOW_FINENESS);
    if (pen) ground(pen, rx, 0.36 * rx, rx, 'fill', 'rgba(18,20,12,0.36)');
    shadows.set(rx, shadow);
  }
  ctx.drawImage(shadow, x - rx, y - 0.36 * rx, 2 * rx, 0.72 * rx);
}

/** Under the feet: a shadow for all, a ring for the player, a dot in the colour of the side for the others. */
export function drawFooting(ctx: Ctx, { x, y, kind, side, hp, beast }: BattleUnit): void {
  drawGroundShadow(ctx, x + 3, y, beast ? 24 : 17);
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

/** Two names with their bars take so much room, in pixels. */
const NAME_ROOM = { w: 62, h: 24 };

/** How much higher each name is written, so that none lies on another. `units` stand from the farthest to the nearest. */
export function partNames(units: readonly BattleUnit[], raised: Map<BattleUnit, number>): void {
  raised.clear();
  for (let i = units.length - 1; i >= 0; i--) {
    const unit = units[i]!;
    let foot = unit.y;
    for (const [other, by] of raised) {
      const place = other.y - by;
      if (Math.abs(other.x - unit.x) < NAME_ROOM.w && Math.abs(place - foot) < NAME_ROOM.h) foot = place - NAME_ROOM.h;
    }
    raised.set(unit, unit.y - foot);
  }
}

export function drawOverhead(ctx: Ctx, unit: BattleUnit, height: number, named: boolean): void {
  const { x, y, hp, maxHp, kind, side } = unit;
  if (hp <= 0 || (kind === 'soldier' && hp >= maxHp)) return;
  // Among many a thin line is enough.
  const [wide, thick] = kind === 'soldier' ? [24, 3] : [36, 4];
  const [left, top] = [Math.round(x) - wide / 2, Math.round(y - height) - 12];
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(left - 1, top - 1, wide + 2, thick + 2);
  ctx.fillStyle = side === 'ally' ? SIDE_COLOURS.ally : '#d3513f';
  ctx.fillRect(left, top, Math.round(wide * clampBetween(hp / maxHp, 0, 1)), thick);
  if (!named) return;
  const name = capital(unit.name);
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

/** Above the bar of health, and above the name of whoever has one. */
const THREAT_HEIGHT = { soldier: 92, named: 114, beast: 84 };

/** Above a foe whose blow is on its way to the player: there is still time to guard, or to be elsewhere. */
export function drawThreat(ctx: Ctx, { x, y, kind, beast }: BattleUnit): void {
  const top = Math.round(y - THREAT_HEIGHT[beast ? 'beast' : kind === 'soldier' ? 'soldier' : 'named']);
  ctx.beginPath();
  ctx.moveTo(x - 6, top - 14);
  ctx.lineTo(x + 6, top - 14);
  ctx.lineTo(x, top);
  ctx.closePath();
  ctx.lineWidth = 4;
  ctx.strokeStyle = '#1b1512';
  ctx.stroke();
  ctx.fillStyle = '#ff5a3c';
  ctx.fill();
}

const ORDER_SIGNS: Readonly<Record<FieldBattle['order'], string>> = { advance: '進', hold: '守', follow: '従' };
const CALL_LASTS = 1.2;
const CALL_FONT = sealFont(17);

/** The word of an order goes through the ranks; `age` in seconds since it was given. */
export function drawCall(ctx: Ctx, { x, y }: BattleUnit, order: FieldBattle['order'], age: number): void {
  if (age > CALL_LASTS) return;
  const top = Math.round(y - 88 - 8 * Math.min(1, age * 4));
  ctx.save();
  ctx.globalAlpha = Math.min(1, (CALL_LASTS - age) * 3);
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(x - 12, top - 12, 24, 24);
  ctx.fillStyle = SIDE_COLOURS.ally;
  ctx.font = CALL_FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillText(ORDER_SIGNS[order], x, top + 1);
  ctx.restore();
}
