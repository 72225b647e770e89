/** What is written over a fight in the open: where, against how many, and how long one's own strength lasts. */
import type { BattleSide, BattleUnit, FieldBattle } from '../../rules/records/combat';
import { drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from '../kit/canvas-hud';
import { taleFont, textFont } from '../kit/lettering';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#e8e0d0';
const ALLY = '#e6c877';
const ENEMY = '#d3513f';
const EDGE = 10;
const PANEL_HEIGHT = 66;
/** On a phone held sideways everything stands in one line, for a field of less than so many pixels in height. */
const SHORT = { field: 330, panel: 30, edge: 4 };

/** With the room around it. */
export const hudHeight = (height: number): number =>
  height < SHORT.field ? 2 * SHORT.edge + SHORT.panel : EDGE + PANEL_HEIGHT + 12;
/** The least room that keeps the numbers on the same line as the heading. */
const ONE_LINE = 520;

type Told = Pick<FieldBattle, 'campaign' | 'capital' | 'units' | 'reserves'>;

function menLeft({ units, reserves }: Told, side: BattleSide): number {
  let men = reserves[side];
  for (const unit of units) if (unit.side === side && unit.hp > 0) men++;
  return men;
}

function fieldHeading({ campaign, capital }: Told, encounter: boolean): string {
  if (encounter) return 'Encounter';
  if (campaign?.side === 'defense') return 'Defense of the town';
  return capital ? 'Assault on the capital' : 'Assault on the town';
}

function fieldStanding(battle: Told, encounter: boolean): string {
  const { campaign } = battle;
  if (encounter) return 'Stay on your feet';
  const others = campaign?.side === 'defense' ? 'attackers' : 'defenders';
  return `${menLeft(battle, 'ally')} allies  /  ${menLeft(battle, 'enemy')} ${others}`;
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

/** How the armies stand to each other: where the colours meet, the battle is decided. */
function drawBalance(ctx: Ctx, x: number, w: number, battle: Told): void {
  const [ally, enemy] = [menLeft(battle, 'ally'), menLeft(battle, 'enemy')];
  const meet = Math.round((w * ally) / Math.max(1, ally + enemy));
  ctx.fillStyle = ALLY;
  ctx.fillRect(x, 58, meet, 9);
  ctx.fillStyle = ENEMY;
  ctx.fillRect(x + meet, 58, w - meet, 9);
  ctx.fillStyle = PAPER;
  ctx.fillRect(x + meet - 1, 55, 3, 15);
}

/** With room between them the town can be seen. */
const TWO_PLATES = 900;
const PLATES = { strength: 470, armies: 300 };

export function drawFieldHud(
  ctx: Ctx,
  width: number,
  height: number,
  battle: Told,
  player: BattleUnit,
  encounter: boolean,
): void {
  if (height < SHORT.field) {
    drawShortHud(ctx, width, battle, player, encounter);
    return;
  }
  const inner = width - 2 * EDGE;
  const isWide = inner >= TWO_PLATES;
  const plate = isWide ? PLATES.strength : inner;
  const gauge = Math.min(300, (plate - 42) / 2);
  ctx.save();
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, EDGE, EDGE, plate, PANEL_HEIGHT, { seal: true });

  const standing = fieldStanding(battle, encounter);
  if (isWide) {
    const left = width - EDGE - PLATES.armies;
    drawParchmentPanel(ctx, left, EDGE, PLATES.armies, encounter ? 38 : PANEL_HEIGHT);
    if (!encounter) drawBalance(ctx, left + 14, PLATES.armies - 28, battle);
  }
  ctx.font = textFont(inner < ONE_LINE ? 14 : 16, 800);
  ctx.textAlign = 'right';
  ctx.fillStyle = ALLY;
  ctx.fillText(standing, width - EDGE - 14, isWide ? 35 : 33);
  const taken = isWide ? 0 : ctx.measureText(standing).width;

  ctx.font = taleFont(inner < ONE_LINE ? 16 : 20, 800);
  ctx.textAlign = 'left';
  ctx.fillStyle = PAPER;
  ctx.fillText(fitTextEllipsis(ctx, fieldHeading(battle, encounter), plate - taken - 42), EDGE + 14, 33);

  drawStrength(ctx, EDGE + 14, gauge, 'HEALTH', player.hp, player.maxHp, '#c1362f');
  drawStrength(ctx, EDGE + 28 + gauge, gauge, 'STAMINA', player.stamina, 100, '#7a8db0');
  ctx.restore();
}

function drawShortHud(ctx: Ctx, width: number, battle: Told, player: BattleUnit, encounter: boolean): void {
  const { edge, panel } = SHORT;
  const line = edge + 20;
  ctx.save();
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, edge, edge, width - 2 * edge, panel, { seal: true });
  ctx.font = textFont(14, 800);
  ctx.textAlign = 'right';
  ctx.fillStyle = ALLY;
  const standing = fieldStanding(battle, encounter);
  ctx.fillText(standing, width - edge - 10, line);
  const gauge = (width - ctx.measureText(standing).width - 60) / 2;
  ctx.textAlign = 'left';
  const strengths = [
    ['HEALTH', player.hp, player.maxHp, '#c1362f'],
    ['STAMINA', player.stamina, 100, '#7a8db0'],
  ] as const;
  strengths.forEach(([label, value, most, colour], i) => {
    const x = edge + 12 + i * (gauge + 10);
    const words = `${label} ${Math.ceil(value)}`;
    ctx.font = textFont(12, 800);
    ctx.fillStyle = PAPER;
    ctx.fillText(words, x, line);
    const taken = ctx.measureText(words).width + 8;
    drawRaggedBar(ctx, x + taken, line - 9, gauge - taken, value / most, colour, false, {
      track: 'rgba(232,224,208,0.14)',
      tip: false,
    });
  });
  ctx.restore();
}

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

const ENDS = {
  battle: { won: 'The field is yours', lost: 'You are struck down' },
  encounter: { won: 'You keep your feet', lost: 'You go down' },
} as const;

/** What the last blow has decided; `left` counts the seconds until the scene is left. */
export function drawFieldEnd(
  ctx: Ctx,
  width: number,
  height: number,
  { status }: FieldBattle,
  encounter: boolean,
  left: number,
): void {
  const words = ENDS[encounter ? 'encounter' : 'battle'][status === 'won' ? 'won' : 'lost'];
  const size = width < ONE_LINE ? 26 : 40;
  ctx.save();
  ctx.globalAlpha = Math.min(1, (1.8 - left) * 4);
  const middle = height * 0.36;
  ctx.fillStyle = status === 'won' ? 'rgba(20,17,13,0.78)' : 'rgba(74,14,10,0.78)';
  ctx.fillRect(0, middle - size, width, 2 * size);
  ctx.font = taleFont(size, 800);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = status === 'won' ? ALLY : PAPER;
  ctx.fillText(words, width / 2, middle);
  ctx.restore();
}

const MAP = { w: 84, h: 58 };

export function drawFieldMap(
  ctx: Ctx,
  width: number,
  height: number,
  { units, w, h }: Pick<FieldBattle, 'units' | 'w' | 'h'>,
): void {
  const [left, top] = [width - EDGE - MAP.w, hudHeight(height) - 2];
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
