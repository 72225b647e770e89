/** Work in a storehouse yard at dusk: bales, the one who lifts them, and the striker that gives the beat. */
import type { HeaveGrade } from '../../../rules/hands/heaving';
import { drawLabelPlate, drawParchmentPanel, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { pixelStamp } from '../../kit/pixel-stamp';
import type { Picture } from '../../kit/surface-tint';
import { layBackdrop } from '../../stage/backdrop';
import { drawCloud } from '../../stage/light';
import { drawDeed, drawGroundShadow, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { paintYard } from './plain-places';

type Ctx = CanvasRenderingContext2D;

const HEAVE_PALETTE = {
  ink: '#14110f',
  washi: '#e8e0d0',
  washiDim: 'rgba(232,224,208,0.72)',
  sky0: '#4a3f52',
  sky1: '#c98a4a',
  sun: '#f0cf7e',
  hills: '#6a5240',
  ground: '#54402c',
  groundLit: '#6b5238',
  wall: '#d6c9ac',
  roof: '#463c34',
  roofLit: '#5a4e42',
  wood: '#6a4f30',
  woodLit: '#82623b',
  lantern: '#e8a94a',
  track: '#2a2118',
  zone: '#4a6b3e',
  sweet: '#c9a227',
  marker: '#f2ead8',
  good: '#7bbf6a',
  perfect: '#e0a94a',
  miss: '#c1362f',
  bale: '#c7a24e',
  baleLit: '#d8b662',
} as const;

const WORDS: Readonly<Record<HeaveGrade, string>> = { perfect: 'CLEAN!', good: 'good', miss: 'wasted' };

interface HeaveView {
  title: string;
  subtitle?: string | undefined;
  reps: number;
  /** One for each heave that is done. */
  grades: readonly HeaveGrade[];
  /** Sum of their worth; a bale lies in the pile for each whole one. */
  load: number;
  /** Half of each window, as a share of the track. */
  perfectHalf: number;
  goodHalf: number;
  striker: number;
  /** 1 at the moment of a heave, then falling to 0. */
  flash: number;
  /** Seconds since the last heave; it never comes to an end before the first. */
  since: number;
  /** The last heave has filled up a bale, which goes over to the pile. */
  isThrown: boolean;
}

/** The track lies over the lower yard; people and bales stand above it, where they can be seen. */
const GROUND = 508;
const MAN = { x: 346, height: 150 } as const;
const TRACK = { x: 183, y: 557, wide: 595, high: 30 } as const;
const P = HEAVE_PALETTE;

function bale(w: number, h: number): HTMLCanvasElement {
  const tones = [P.bale, P.baleLit, '#a17f38', '#5d4524'];
  return pixelStamp(
    `bale ${w}`,
    [w, h],
    tones,
    (pen) => {
      // Straw rolled tight: round ends, light above, shade below.
      pen.beginPath();
      pen.roundRect(0, 0, w, h, [6, 6, 7, 7]);
      pen.clip();
      pen.fillStyle = P.bale;
      pen.fillRect(0, 0, w, h);
      pen.fillStyle = P.baleLit;
      pen.fillRect(0, 0, w, Math.max(6, 0.3 * h));
      pen.fillStyle = '#a17f38';
      pen.fillRect(0, h - 8, w, 8);
      pen.fillRect(0, 0, 4, h);
      pen.fillRect(w - 4, 0, 4, h);
      for (let x = 6; x < w; x += 6) pen.fillRect(x, 8 + (x % 4) * 2, 2, 4);
      pen.fillStyle = '#5d4524';
      for (const third of [1, 2]) pen.fillRect(Math.round((third * w) / 6) * 2 - 2, 0, 4, h);
    },
    P.ink,
  );
}

/** From the heave on: the bale is overhead, leaves the hands, and lies on the pile. */
const UP_S = 0.07;
const THROWN_S = 0.26;
export const LANDED_S = 0.5;
const DUST_S = 0.45;
/** Where the hands are at the end of a lift. */
const HANDS = { x: MAN.x + 24, y: GROUND - 98 } as const;

const placeInPile = (n: number): readonly [x: number, y: number] => {
  const [column, row] = [n % 3, Math.floor(n / 3)];
  return [556 + 48 * column - 7 * row, GROUND - 26 - 24 * row];
};

function drawPile(ctx: Ctx, { load, isThrown, since }: HeaveView): void {
  const count = Math.floor(load);
  const lying = isThrown && since < LANDED_S ? count - 1 : count;
  if (lying > 0) {
    const wide = Math.min(3, lying);
    drawGroundShadow(ctx, 556 + 24 * wide, GROUND, 26 * wide + 6, 6);
  }
  for (let n = 0; n < lying; n++) ctx.drawImage(bale(44, 24), ...placeInPile(n));
  if (!isThrown || count === 0) return;
  const [x, y] = placeInPile(count - 1);
  if (since >= LANDED_S) drawDust(ctx, x + 22, y + 24, since - LANDED_S);
  else if (since >= THROWN_S) {
    const way = (since - THROWN_S) / (LANDED_S - THROWN_S);
    ctx.save();
    ctx.translate(HANDS.x + (x + 22 - HANDS.x) * way, HANDS.y + (y + 12 - HANDS.y) * way - 150 * way * (1 - way));
    ctx.rotate(0.9 * Math.sin(Math.PI * way));
    ctx.drawImage(bale(44, 24), -22, -12);
    ctx.restore();
  }
}

function drawDust(ctx: Ctx, x: number, y: number, age: number): void {
  const t = age / DUST_S;
  if (t >= 1) return;
  for (const side of [-1, 1]) {
    drawCloud(ctx, 'smoke', x + side * (16 + 26 * t), y - 4 - 8 * t, 16 + 18 * t, 0.95 * (1 - t), 0.5);
  }
}

/** A clean heave ends with empty hands; a weak one sinks back, and a wasted one never leaves the ground. */
function drawLabourer(ctx: Ctx, person: StagePerson, { grades, isThrown, since }: HeaveView): void {
  const grade = since < LANDED_S ? grades.at(-1) : undefined;
  const strain = grade === 'miss' ? Math.round(3 * Math.sin(60 * since) * (1 - since / LANDED_S)) : 0;
  const x = MAN.x + strain;
  drawGroundShadow(ctx, x, GROUND, 24, 6);
  if (grade === 'miss') drawDust(ctx, x, GROUND, since);
  const hasThrown = grade !== undefined && isThrown && since >= THROWN_S;
  const isUp = grade !== undefined && grade !== 'miss' && since < THROWN_S;
  const moment = !isUp ? 0 : since < UP_S || grade === 'good' ? 1 : 2;
  if (!hasThrown && drawDeed(ctx, person, 'heave', moment, x, GROUND, MAN.height, true)) return;
  drawStagePerson(ctx, person, x, GROUND, MAN.height, true);
  if (isUp) ctx.drawImage(bale(44, 24), HANDS.x - 22, HANDS.y - 12);
}

function drawTrack(ctx: Ctx, view: HeaveView): void {
  const { perfectHalf, goodHalf, striker, flash, grades, reps } = view;
  const { x, y, wide, high } = TRACK;
  drawParchmentPanel(ctx, 171, 519, 619, 78);
  ctx.fillStyle = P.track;
  ctx.fillRect(180, 554, 601, 36);
  ctx.fillStyle = 'rgba(232,224,208,0.08)';
  ctx.fillRect(x, y, wide, high);
  const zone = (colour: string, half: number, least = 0) => {
    const w = Math.max(least, 2 * half * wide);
    ctx.fillStyle = colour;
    ctx.fillRect(480 - w / 2, y, w, high);
  };
  zone('rgba(74,107,62,0.55)', goodHalf);
  zone('rgba(201,162,39,0.85)', perfectHalf, 3);

  const last = grades.at(-1);
  const at = x + striker * wide;
  ctx.fillStyle = last && flash > 0.4 ? P[last] : P.marker;
  ctx.fillRect(at - 2, 549, 4, 46);
  ctx.fillStyle = P.ink;
  ctx.fillRect(at - 1, 551, 2, 42);

  for (let n = 0; n < reps; n++) {
    const grade = grades[n];
    ctx.fillStyle = grade ? P[grade] : 'rgba(232,224,208,0.28)';
    ctx.beginPath();
    ctx.arc(480 - 8 * reps + 16 * n + 8, 531, 4, 0, 2 * Math.PI);
    ctx.fill();
  }
}

function drawFlashWord(ctx: Ctx, { grades, flash }: HeaveView, fit: StageFit): void {
  const grade = grades.at(-1);
  if (!grade || flash <= 0.05) return;
  ctx.globalAlpha = Math.min(1, flash);
  drawLabelPlate(ctx, 480, 507, [{ text: WORDS[grade], font: textFont(20 * wordScaleIn(fit), 700), color: P[grade] }]);
  ctx.globalAlpha = 1;
}

function drawTitle(ctx: Ctx, { title, subtitle }: HeaveView, fit: StageFit): void {
  const k = wordScaleIn(fit);
  ctx.save();
  ctx.translate((STAGE.width - fit.seen) / 2, 0);
  ctx.scale(k, k);
  const most = fit.seen / k - 44;
  const [titleFont, subFont] = [taleFont(18, 700), textFont(13)];
  ctx.textAlign = 'left';
  ctx.font = titleFont;
  const head = fitTextEllipsis(ctx, title, most);
  let wide = ctx.measureText(head).width;
  ctx.font = subFont;
  const sub = subtitle && fitTextEllipsis(ctx, subtitle, most);
  if (sub) wide = Math.max(wide, ctx.measureText(sub).width);
  drawParchmentPanel(ctx, 12, 12, wide + 20, sub ? 48 : 28);
  ctx.font = titleFont;
  ctx.fillStyle = P.washi;
  ctx.fillText(head, 20, 32);
  if (sub) {
    ctx.font = subFont;
    ctx.fillStyle = P.washiDim;
    ctx.fillText(sub, 20, 52);
  }
  ctx.restore();
}

export function drawHeaving(
  ctx: Ctx,
  view: HeaveView,
  yard: Picture | undefined,
  person: StagePerson,
  fit: StageFit,
): void {
  layBackdrop(ctx, `yard ${!!yard}`, (pen) => {
    if (yard) pen.drawImage(yard, 0, 0, STAGE.width, STAGE.height);
    else paintYard(pen, HEAVE_PALETTE);
  });
  drawPile(ctx, view);
  drawLabourer(ctx, person, view);
  drawTrack(ctx, view);
  drawFlashWord(ctx, view, fit);
  drawTitle(ctx, view, fit);
}
