/** What is written over the duel: who fights, how much life and breath they have, which line is guarded. */
import { CUT_LINES, type CutLine, DUEL_LINE_GLYPHS } from '../../data/combat/cut-lines';
import { capital } from '../../rules/base/words';
import { drawEdgeVignette, drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from '../kit/canvas-hud';
import { sealFont, taleFont, textFont, washi } from '../kit/lettering';
import { STAGE, wordScale } from '../stage/size';
import { DUEL_PALETTE } from './looks';

type Ctx = CanvasRenderingContext2D;

interface HudFighter {
  spec: { name: string };
  hp: number;
  /** Life as it was a moment ago: it runs after `hp`. */
  hpGhost: number;
  /** The life of the same fighter unhurt. */
  fullMax: number;
  st: number;
  p: { maxStamina: number };
  exhausted: boolean;
  guard: CutLine | null;
  act: string;
}

interface DuelHudView {
  player: HudFighter;
  foe: HudFighter;
  /** The guard asked for by hand, which the fighter may not have taken yet. */
  heldGuard: CutLine | null;
  clock: number;
  /** Width of the stage on the screen, as a share of its 960 pixels. */
  displayScale: number;
}

const EDGE = 12;
const PLATE_HEIGHT = 62;
const BAR = { track: washi(0.14), tip: false };
const NAME_FONT = taleFont(17, 800);
const GLYPH_FONT = sealFont(14);

function drawVital(
  ctx: Ctx,
  glyph: string,
  x: number,
  y: number,
  width: number,
  fraction: number,
  colour: string,
  mirrored: boolean,
  ghost = 0,
): void {
  ctx.font = GLYPH_FONT;
  ctx.textAlign = mirrored ? 'left' : 'right';
  ctx.fillStyle = washi(0.86);
  ctx.fillText(glyph, mirrored ? x + width + 7 : x - 7, y + 9);
  drawRaggedBar(ctx, x, y, width, fraction, colour, mirrored, BAR);
  if (ghost - fraction <= 0.004) return;

  // What the last blow took stays pale for a moment.
  const left = Math.round(width * fraction);
  const lost = Math.max(2, Math.round(width * (ghost - fraction)));
  const from = mirrored ? x + width - left - lost : x + left;
  ctx.fillStyle = washi(0.38);
  ctx.fillRect(from, y + 1, lost, 7);
  ctx.fillStyle = DUEL_PALETTE.vermillionBright;
  ctx.fillRect(mirrored ? from : from + lost - 3, y - 1, 3, 11);
}

function drawVitals(ctx: Ctx, fighter: HudFighter, x: number, width: number, mirrored: boolean): void {
  const { hp, hpGhost, fullMax, st, p, exhausted } = fighter;
  const breath = exhausted ? DUEL_PALETTE.staminaLow : DUEL_PALETTE.stamina;
  drawVital(ctx, '命', x, 40, width, hp / fullMax, DUEL_PALETTE.vermillion, mirrored, hpGhost / fullMax);
  drawVital(ctx, '息', x, 56, width, st / p.maxStamina, breath, mirrored);
}

/** The three lines, with the held one stamped; hollow until the blade has got there. */
function drawGuardPlaque(ctx: Ctx, x: number, held: CutLine | null, taken: CutLine | null): void {
  ctx.fillStyle = 'rgba(16,13,11,0.55)';
  ctx.fillRect(x, 13, 30, 60);
  ctx.fillStyle = washi(0.2);
  ctx.fillRect(x, 17, 1, 52);
  ctx.font = GLYPH_FONT;
  ctx.textAlign = 'center';
  for (const [row, line] of CUT_LINES.entries()) {
    const y = 19 + 16 * row;
    if (line === held) {
      ctx.fillStyle = line === taken ? DUEL_PALETTE.vermillion : 'rgba(193,54,47,0.28)';
      ctx.fillRect(x + 5, y, 21, 15);
      if (line !== taken) {
        ctx.strokeStyle = DUEL_PALETTE.vermillion;
        ctx.lineWidth = 1;
        ctx.strokeRect(x + 5.5, y + 0.5, 20, 14);
      }
    }
    ctx.fillStyle = line === held ? DUEL_PALETTE.washi : washi(0.6);
    ctx.fillText(DUEL_LINE_GLYPHS[line], x + 15, y + 12);
  }
}

function drawNotices(ctx: Ctx, { player, foe, clock }: DuelHudView, width: number): void {
  if (player.exhausted) {
    const words = 'Winded — your guard softens';
    ctx.font = textFont(13, 800);
    drawParchmentPanel(ctx, EDGE, 82, ctx.measureText(words).width + 20, 22);
    ctx.textAlign = 'left';
    ctx.fillStyle = DUEL_PALETTE.staminaLow;
    ctx.fillText(words, 22, 98);
  }
  if (foe.act === 'parried') {
    const words = 'An opening — strike!';
    ctx.font = textFont(15, 800);
    const plate = ctx.measureText(words).width + 24;
    drawParchmentPanel(ctx, (width - plate) / 2, 82, plate, 24);
    ctx.textAlign = 'center';
    ctx.fillStyle = DUEL_PALETTE.gold;
    ctx.globalAlpha = 0.6 + 0.4 * Math.sin(12 * clock);
    ctx.fillText(words, width / 2, 99);
    ctx.globalAlpha = 1;
  }
}

/** Where there is little room a byname is left out before a name is cut, and then a title. */
function fitName(ctx: Ctx, { spec }: HudFighter, room: number): string {
  const name = capital(spec.name);
  const plain = name.split(',')[0]!;
  const untitled = plain.replace(/^(Emperor|Empress|Lord|Lady) (?=\S+ )/, '');
  const fits = (words: string): boolean => ctx.measureText(words).width <= room;
  return [name, plain].find(fits) ?? fitTextEllipsis(ctx, untitled, room);
}

export function drawDuelHud(ctx: Ctx, view: DuelHudView): void {
  const { player, foe, heldGuard } = view;
  const k = wordScale(view.displayScale);
  const width = STAGE.width / k;
  const plate = Math.min(300, Math.round(0.44 * width));
  const foePlate = plate - 30;
  const bar = plate - 72;

  ctx.save();
  drawEdgeVignette(ctx, STAGE.width, STAGE.height, Math.round(90 * k), 0);
  ctx.scale(k, k);
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, EDGE, EDGE, plate, PLATE_HEIGHT, { seal: true });
  drawParchmentPanel(ctx, width - EDGE - foePlate, EDGE, foePlate, PLATE_HEIGHT);

  ctx.font = NAME_FONT;
  ctx.fillStyle = DUEL_PALETTE.washi;
  ctx.textAlign = 'left';
  ctx.fillText(fitName(ctx, player, plate - 56), 26, 34);
  ctx.textAlign = 'right';
  ctx.fillText(fitName(ctx, foe, foePlate - 26), width - 26, 34);

  drawVitals(ctx, player, 42, bar, false);
  drawVitals(ctx, foe, width - 42 - bar, bar, true);
  drawGuardPlaque(ctx, EDGE + plate - 30, heldGuard, player.guard);
  drawNotices(ctx, view, width);
  ctx.restore();
}
