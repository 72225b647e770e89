/** What is drawn over a fight in the open: the small map, and the pain of a blow. */
import type { BattleUnit, FieldBattle } from '../../rules/records/combat';
import { drawParchmentPanel } from '../kit/canvas-hud';

type Ctx = CanvasRenderingContext2D;

const ALLY = '#e6c877';
const ENEMY = '#d3513f';

/** A blow that was taken is felt at the edges of sight. */
export function drawPain(ctx: Ctx, width: number, height: number, { hit }: BattleUnit): void {
  if (hit <= 0) return;
  const edge = Math.min(width, height) / 9;
  ctx.save();
  ctx.globalAlpha = Math.min(0.6, 4 * hit);
  ctx.lineWidth = edge;
  ctx.strokeStyle = 'rgba(178,34,22,0.5)';
  ctx.strokeRect(0, 0, width, height);
  ctx.lineWidth = edge / 2;
  ctx.strokeRect(0, 0, width, height);
  ctx.restore();
}

const MAP = { w: 84, h: 58, edge: 10 };

export function drawFieldMap(ctx: Ctx, width: number, { units, w, h }: Pick<FieldBattle, 'units' | 'w' | 'h'>): void {
  const [left, top] = [width - MAP.edge - MAP.w, MAP.edge];
  drawParchmentPanel(ctx, left, top, MAP.w, MAP.h, { alpha: 0.86 });
  const dot = ({ x, y }: BattleUnit, size: number, colour: string) => {
    ctx.fillStyle = colour;
    ctx.fillRect(
      Math.round(left + 3 + (x / w) * (MAP.w - 6) - size / 2),
      Math.round(top + 3 + (y / h) * (MAP.h - 6) - size / 2),
      size,
      size,
    );
  };
  const standing = units.filter((unit) => unit.hp > 0);
  for (const unit of standing) if (unit.kind !== 'player') dot(unit, 3, unit.side === 'ally' ? ALLY : ENEMY);
  const player = standing.find((unit) => unit.kind === 'player');
  if (player) dot(player, 5, '#fffaf0');
}
