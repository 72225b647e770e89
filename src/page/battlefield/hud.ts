/** What is drawn over a fight in the open: the small map, the pain of a blow, and the words that begin and end it. */
import { clampBetween } from '../../rules/base/rng';
import type { BattleUnit, FieldBattle } from '../../rules/records/combat';
import { drawParchmentPanel } from '../kit/canvas-hud';
import { taleFont } from '../kit/lettering';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#e8e0d0';
const ALLY = '#e6c877';
const ENEMY = '#d3513f';
/** Narrower pictures get smaller words. */
const NARROW = 520;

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

/** A band of words across the field. */
function drawWords(
  ctx: Ctx,
  width: number,
  height: number,
  words: string,
  colours: Words,
  alpha: number,
  below = '',
): void {
  const size = width < NARROW ? 26 : 40;
  ctx.save();
  ctx.globalAlpha = clampBetween(alpha, 0, 1);
  // Upright, the fight itself is there.
  // What stays to be read covers nobody.
  const middle = height * (height > width ? (below ? 0.45 : 0.2) : below ? 0.13 : 0.36);
  ctx.fillStyle = colours.band;
  ctx.fillRect(0, middle - size, width, (below ? 2.8 : 2) * size);
  ctx.font = taleFont(size, 800);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = colours.ink;
  ctx.fillText(words, width / 2, middle);
  ctx.font = taleFont(Math.max(17, size / 2), 500);
  ctx.fillStyle = PAPER;
  ctx.fillText(below, width / 2, middle + size);
  ctx.restore();
}

interface Words {
  band: string;
  ink: string;
}
const YOUR_MOVE = 'Nobody moves before you do';
const CALM: Words = { band: 'rgba(20,17,13,0.78)', ink: ALLY };
const GRIM: Words = { band: 'rgba(74,14,10,0.78)', ink: PAPER };

/** What the fight begins with; `left` counts the seconds until the first step, which may wait for the player's. */
export function drawFieldStart(
  ctx: Ctx,
  width: number,
  height: number,
  { campaign, units }: FieldBattle,
  encounter: boolean,
  left: number,
  isAwaited: boolean,
): void {
  const isDefense = campaign?.side === 'defense';
  const called = isDefense ? 'Hold the town' : 'The drums call';
  const met = units.some(({ beast }) => beast) ? 'It has seen you' : 'Steel is drawn';
  drawWords(ctx, width, height, encounter ? met : called, CALM, 4 * left, isAwaited ? YOUR_MOVE : '');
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
  const won = status === 'won';
  const words = ENDS[encounter ? 'encounter' : 'battle'][won ? 'won' : 'lost'];
  drawWords(ctx, width, height, words, won ? CALM : GRIM, (1.8 - left) * 4);
}

const MAP = { w: 84, h: 58, edge: 10 };

export function drawFieldMap(ctx: Ctx, width: number, { units, w, h }: Pick<FieldBattle, 'units' | 'w' | 'h'>): void {
  const [left, top] = [width - MAP.edge - MAP.w, MAP.edge];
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
