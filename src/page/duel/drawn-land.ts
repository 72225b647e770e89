/** A land of plain shapes, for an arena whose picture has not come: a road, the court of a shrine, or a hall. */
import type { ArenaId } from '../../data/combat/duel-arenas';
import type { SeasonName } from '../../rules/base/calendar';
import { box } from '../kit/brush';
import { sealFont } from '../kit/lettering';
import { STAGE } from '../stage/size';
import { DUEL_PALETTE } from './looks';

/**
 * Paints a complete backdrop from fixed measures: sky, then whatever stands in the arena, then the
 * ground over the feet of it all. The season colours sky and ground only; buildings, hills and
 * trees keep their own colours. Places come from constants and loop counters, never from chance,
 * so an arena and a season give the same land at each drawing.
 */
type Ctx = CanvasRenderingContext2D;

const SEASONS: Readonly<Record<SeasonName, readonly [skyTop: string, skyLow: string, ground: string, lit: string]>> = {
  Spring: ['#2b2430', '#4a3644', '#3b3226', '#4a3d2c'],
  Summer: ['#1f2a33', '#33454a', '#3b3226', '#4a3f2b'],
  Autumn: ['#2e2419', '#54402a', '#3d3122', '#4c3d29'],
  Winter: ['#232830', '#3d4750', '#33373d', '#434a52'],
};
/**
 * Where the ground begins. Things may reach a little below it, as the hall's wall does down to
 * 366, because the ground is painted over them afterwards.
 */
const HORIZON = 356;

function peak(ctx: Ctx, colour: string, x: number, foot: number, width: number, top: number): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.moveTo(x, foot);
  ctx.lineTo(x + width / 2, top);
  ctx.lineTo(x + width, foot);
  ctx.fill();
}

function drawRoad(ctx: Ctx): void {
  // The 3 is added because the remainder of a negative number is negative in JavaScript. The tops
  // repeat as 238, 190, 214.
  for (let k = -1; k < 5; k++) peak(ctx, '#242a2c', 320 * k, HORIZON, 320, 190 + 24 * ((k + 3) % 3));
  // The nearer, darker row is shifted by 90, so its peaks do not line up with those behind.
  for (let k = -1; k < 6; k++) peak(ctx, '#1c2122', 260 * k + 90, HORIZON, 260, 240 + 30 * ((k + 2) % 2));
  for (let x = 60; x < 1080; x += 300) {
    box(ctx, '#161a17', x + 26, 260, 8, 96);
    // Each tier is 10 narrower and starts 5 further in, so all four stay centred over the trunk.
    for (let tier = 0; tier < 4; tier++) box(ctx, '#161a17', x + 5 * tier, 268 - 22 * tier, 60 - 10 * tier, 10);
  }
  const gate = 640;
  box(ctx, '#2a1e1c', gate, 250, 10, 106);
  box(ctx, '#2a1e1c', gate + 96, 250, 10, 106);
  // Both beams reach past the posts equally, 14 on each side here and 4 below; moving `gate` moves
  // the whole gate.
  box(ctx, '#2a1e1c', gate - 14, 240, 134, 12);
  box(ctx, '#2a1e1c', gate - 4, 264, 114, 8);
}

function drawShrine(ctx: Ctx): void {
  for (let x = 0; x < 1080; x += 220) {
    box(ctx, '#1d2320', x, 210, 14, 150);
    box(ctx, '#1d2320', x - 30, 200, 74, 22);
    box(ctx, '#1d2320', x - 22, 226, 58, 16);
  }
  const gate = 440;
  box(ctx, '#7e2a24', gate, 150, 16, 210);
  box(ctx, '#7e2a24', gate + 190, 150, 16, 210);
  box(ctx, '#7e2a24', gate - 26, 136, 258, 18);
  box(ctx, '#93342c', gate - 26, 136, 258, 5);
  box(ctx, '#7e2a24', gate - 10, 172, 226, 12);
  for (let x = 0; x < 1080; x += 150) box(ctx, '#5a4f3d', x, 316, 6, 44);
  box(ctx, '#8a7a58', 0, 324, 1080, 6);
  // The strips begin at 330, exactly where the cord above them ends.
  for (let x = 20; x < 1080; x += 74) box(ctx, DUEL_PALETTE.washi, x, 330, 4, 10);
  for (const x of [180, 880]) {
    box(ctx, '#565e5c', x, 300, 14, 60);
    box(ctx, '#565e5c', x - 10, 284, 34, 20);
    box(ctx, '#565e5c', x - 16, 276, 46, 8);
    // Painted last, inside the lantern's box, or the stone would cover the glow.
    box(ctx, 'rgba(224,169,74,0.8)', x + 1, 288, 12, 12);
  }
}

function drawHall(ctx: Ctx): void {
  box(ctx, '#241c15', 0, 140, 1080, 226);
  box(ctx, '#31261c', 0, 140, 1080, 4);
  for (let x = 0; x < 1080; x += 130) {
    box(ctx, '#191410', x - 12, 144, 12, 222);
    // Between two pillars 118 are free, so a panel of 92 leaves 13 on either side.
    box(ctx, '#c9a86a', x + 13, 168, 92, 156);
    for (let bar = 0; bar < 4; bar++) box(ctx, 'rgba(20,17,15,0.85)', x + 13 + 23 * bar, 168, 3, 156);
    for (let bar = 0; bar < 5; bar++) box(ctx, 'rgba(20,17,15,0.85)', x + 13, 168 + 32 * bar, 92, 3);
  }
  box(ctx, '#3d4a2c', 0, 118, 1080, 26);
  for (let x = 0; x < 1080; x += 16) box(ctx, '#2c3820', x, 118, 2, 26);
  // Hung after the panels so that it covers them. The sign is centred on `scroll + 22`, half the
  // paper's width.
  const scroll = 518;
  box(ctx, DUEL_PALETTE.washi, scroll, 170, 44, 120);
  box(ctx, '#191410', scroll - 4, 166, 52, 5);
  box(ctx, '#191410', scroll - 4, 288, 52, 5);
  ctx.fillStyle = DUEL_PALETTE.ink;
  ctx.font = sealFont(34);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.fillText('武', scroll + 22, 242);
}

function drawGround(ctx: Ctx, arena: ArenaId, ground: string, lit: string): void {
  box(ctx, ground, 0, HORIZON, 1080, STAGE.height - HORIZON);
  if (arena === 'dojo') {
    // Seven mats are laid; the last starts at 1044 and runs past the edge so that no gap is left.
    for (let k = 0; 174 * k < 1080; k++) {
      box(ctx, k % 2 ? '#75754b' : '#6a6a42', 174 * k, 380, 174, 260);
      box(ctx, 'rgba(20,17,15,0.5)', 174 * k, 380, 3, 260);
    }
    for (let y = 420; y < STAGE.height; y += 44) box(ctx, 'rgba(20,17,15,0.35)', 0, y, 1080, 2);
    // The floor of mats takes neither stripes nor specks, so the season's ground shows only
    // between 356 and 380.
    return;
  }
  for (let k = 0; 380 + 26 * k < STAGE.height; k++) box(ctx, k % 2 ? lit : ground, 0, 380 + 26 * k, 1080, 26);
  // Multiplying and wrapping scatters the specks without chance, so they do not flicker between
  // drawings: number 12 lies at x 84, y 400.
  for (let k = 0; k < 160; k++) box(ctx, 'rgba(0,0,0,0.16)', (97 * k) % 1080, 388 + ((61 * k) % 240), 3, 2);
}

/** As wide and high as the pictures. */
export function drawPlainLand(ctx: Ctx, arena: ArenaId, season: SeasonName): void {
  const [top, low, ground, lit] = SEASONS[season];
  // The sky runs down to 400, below the horizon, so no bare strip can show where the ground
  // begins.
  const sky = ctx.createLinearGradient(0, 0, 0, 400);
  sky.addColorStop(0, top);
  sky.addColorStop(1, low);
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, 1080, 400);
  // Any arena other than road and shrine gets the hall, while `drawGround` lays mats only for
  // 'dojo'.
  if (arena === 'road') drawRoad(ctx);
  else if (arena === 'shrine') drawShrine(ctx);
  else drawHall(ctx);
  drawGround(ctx, arena, ground, lit);
}
