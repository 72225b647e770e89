/** What is written over a fight in the open: where, against how many, and how long one's own strength lasts. */
import type { BattleUnit, FieldBattle } from '../../rules/records/combat';
import { drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from '../kit/canvas-hud';
import { taleFont, textFont } from '../kit/lettering';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#e8e0d0';
const ALLY = '#e6c877';
const ENEMY = '#d3513f';
const EDGE = 10;
const PANEL_HEIGHT = 66;
/** The least room that keeps the numbers on the same line as the heading. */
const ONE_LINE = 520;

type Told = Pick<FieldBattle, 'campaign' | 'capital' | 'units' | 'reserves'>;

export function fieldHeading({ campaign, capital }: Told, encounter: boolean): string {
  if (encounter) return 'Encounter';
  if (campaign?.side === 'defense') return 'Defense of the town';
  return capital ? 'Assault on the capital' : 'Assault on the town';
}

export function fieldStanding({ campaign, units, reserves }: Told, encounter: boolean): string {
  if (encounter) return 'Stay on your feet';
  const left = (side: BattleUnit['side']) =>
    reserves[side] + units.filter((unit) => unit.side === side && unit.hp > 0).length;
  return `${left('ally')} allies  /  ${left('enemy')} ${campaign?.side === 'defense' ? 'attackers' : 'defenders'}`;
}

function drawStrength(
  ctx: Ctx,
  x: number,
  w: number,
  label: string,
  value: number,
  most: number,
  colour: string,
): void {
  ctx.font = textFont(12, 800);
  ctx.textAlign = 'left';
  ctx.fillStyle = PAPER;
  ctx.fillText(`${label}  ${Math.ceil(value)}`, x, 52);
  drawRaggedBar(ctx, x, 58, w, value / most, colour, false, { track: 'rgba(232,224,208,0.14)', tip: false });
}

export function drawFieldHud(ctx: Ctx, width: number, battle: Told, player: BattleUnit, encounter: boolean): void {
  const inner = width - 2 * EDGE;
  const gauge = Math.min(300, (inner - 42) / 2);
  ctx.save();
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, EDGE, EDGE, inner, PANEL_HEIGHT, { seal: true });

  const standing = fieldStanding(battle, encounter);
  ctx.font = textFont(inner < ONE_LINE ? 14 : 16, 800);
  ctx.textAlign = 'right';
  ctx.fillStyle = ALLY;
  ctx.fillText(standing, width - EDGE - 14, 33);
  const taken = ctx.measureText(standing).width;

  ctx.font = taleFont(inner < ONE_LINE ? 16 : 20, 800);
  ctx.textAlign = 'left';
  ctx.fillStyle = PAPER;
  ctx.fillText(fitTextEllipsis(ctx, fieldHeading(battle, encounter), inner - taken - 42), EDGE + 14, 33);

  drawStrength(ctx, EDGE + 14, gauge, 'HEALTH', player.hp, player.maxHp, '#c1362f');
  drawStrength(ctx, EDGE + 28 + gauge, gauge, 'STAMINA', player.stamina, 100, '#7a8db0');
  ctx.restore();
}

const MAP = { w: 84, h: 58 };

export function drawFieldMap(ctx: Ctx, width: number, { units, w, h }: Pick<FieldBattle, 'units' | 'w' | 'h'>): void {
  const [left, top] = [width - EDGE - MAP.w, EDGE + PANEL_HEIGHT + 10];
  drawParchmentPanel(ctx, left, top, MAP.w, MAP.h, { alpha: 0.7 });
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
