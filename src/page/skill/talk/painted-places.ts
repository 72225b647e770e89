/** The places of talk painted by hand, for as long as their pictures have not come. */
import type { SeasonName } from '../../../rules/base/calendar';
import { pixelBox } from '../../kit/brush';
import { sealFont } from '../../kit/lettering';
import { softSpot } from '../../kit/soft-spot';
import { STAGE } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

const LAMPLIGHT = [
  [0, 'rgb(240,190,110)'],
  [1, 'rgba(240,190,110,0)'],
] as const;

/**
 * `beginPath` drops the path of the previous shape, which would otherwise be filled again in this
 * colour.
 */
function disc(ctx: Ctx, colour: string, x: number, y: number, r: number): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.arc(x, y, r, 0, 2 * Math.PI);
  ctx.fill();
}

/**
 * The gradient ends at `foot`, so `below` is reached exactly where the land begins.
 */
function sky(ctx: Ctx, above: string, below: string, foot: number): void {
  const air = ctx.createLinearGradient(0, 0, 0, foot);
  air.addColorStop(0, above);
  air.addColorStop(1, below);
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, STAGE.width, foot);
}

/**
 * `x` and `y` are the middle of the lantern, and `pool` is the height on the floor where its light
 * falls; 0 means no such light. The glow is drawn first, at an opacity of 0.22 to 0.38, and
 * opacity returns to 1 before the solid box goes over it.
 */
function lantern(ctx: Ctx, x: number, y: number, clock: number, pool = 0): void {
  const flicker = 0.3 + 0.08 * Math.sin(7 * clock + x);
  ctx.globalAlpha = flicker;
  ctx.drawImage(softSpot(LAMPLIGHT), x - 90, y - 90, 180, 180);
  if (pool) ctx.drawImage(softSpot(LAMPLIGHT), x - 130, pool - 30, 260, 60);
  ctx.globalAlpha = 1;
  pixelBox(ctx, '#14110f', x - 1, 0, 2, y - 24);
  pixelBox(ctx, '#14110f', x - 14, y - 26, 28, 52);
  pixelBox(ctx, '#e8b468', x - 12, y - 20, 24, 40);
  for (let n = 0; n < 4; n++) pixelBox(ctx, '#b9803e', x - 12, y - 14 + 10 * n, 24, 1);
}

/** Boards that run towards the far wall. */
function boards(ctx: Ctx, top: number, colour: string, seam: string): void {
  pixelBox(ctx, colour, 0, top, STAGE.width, STAGE.height - top);
  ctx.strokeStyle = seam;
  ctx.lineWidth = 2;
  ctx.beginPath();
  // The seams are 60 apart at the wall and 130 at the lower edge, which gives the depth. Nine to
  // each side of the middle reach from -60 to 1020 at the top, past both edges of the stage.
  for (let n = -9; n <= 9; n++) {
    ctx.moveTo(480 + 60 * n, top);
    ctx.lineTo(480 + 130 * n, STAGE.height);
  }
  ctx.stroke();
}

/** A thread of steam that sways as it rises and thins out. */
export function drawSteam(ctx: Ctx, x: number, y: number, clock: number): void {
  for (let up = 0; up < STEAM_HIGH; up += 2) {
    const t = up / STEAM_HIGH;
    // The sway widens from 1 pixel at the cup to nearly 6 at the top. The x in the phase keeps two
    // threads from moving alike.
    const sway = Math.sin(6 * t - 1.8 * clock + x) * (1 + 5 * t);
    ctx.fillStyle = `rgba(246,243,234,${(0.7 * (1 - t)).toFixed(2)})`;
    // Halving, rounding and doubling moves the thread in steps of two pixels, to match its
    // two-pixel rows.
    ctx.fillRect(2 * Math.round((x + sway) / 2) - 1, Math.round(y) - up - 2, t > 0.2 && t < 0.7 ? 4 : 2, 2);
  }
}

/**
 * Read when steam is drawn, after the module has loaded, so it may stand below the function.
 */
const STEAM_HIGH = 44;

const LEAF: Readonly<Record<SeasonName, string>> = {
  Spring: '#e59ab8',
  Summer: '#3a5f3d',
  Autumn: '#e0a63e',
  Winter: '#c9d3da',
};

/**
 * Painted from back to front: wall, screens, window with its branch, lanterns, floor, table, cups.
 * Later boxes cover earlier ones, so the order matters.
 */
function paintTeahouse(ctx: Ctx, season: SeasonName, clock: number): void {
  pixelBox(ctx, '#8f8358', 0, 0, STAGE.width, 400);
  for (const x of [40, 650]) {
    pixelBox(ctx, '#3b2a22', x - 6, 100, 282, 300);
    pixelBox(ctx, '#ece3c4', x, 106, 270, 288);
    // Five uprights 45 apart and seven rails 36 apart divide the 270 by 288 paper into equal
    // panes.
    for (let n = 1; n < 6; n++) pixelBox(ctx, '#7a6248', x + 45 * n, 106, 2, 288);
    for (let n = 1; n < 8; n++) pixelBox(ctx, '#7a6248', x, 106 + 36 * n, 270, 2);
  }
  disc(ctx, '#3b2a22', 480, 250, 110);
  // The smaller disc leaves a rim of 10 pixels from the dark one beneath.
  disc(ctx, '#c6d0c4', 480, 250, 100);
  ctx.strokeStyle = '#4a3428';
  ctx.lineWidth = 6;
  ctx.beginPath();
  ctx.moveTo(402, 300);
  ctx.quadraticCurveTo(470, 262, 556, 214);
  ctx.stroke();
  // The leaves climb with the branch, 6.4 up for 12 across, and the sine scatters them up to 14
  // pixels off that line.
  for (let n = 0; n < 12; n++) disc(ctx, LEAF[season], 412 + 12 * n, 290 - 6.4 * n + 14 * Math.sin(2.4 * n), 7);
  for (const x of [150, 810]) lantern(ctx, x, 66, clock);
  pixelBox(ctx, '#a89c60', 0, 400, STAGE.width, 240);
  for (let y = 400; y < STAGE.height; y += 80) pixelBox(ctx, '#3f4a38', 0, y, STAGE.width, 4);
  for (let x = 160; x < STAGE.width; x += 160) pixelBox(ctx, '#7d7446', x, 400, 2, 240);
  pixelBox(ctx, '#14110f', 416, 514, 128, 14);
  pixelBox(ctx, '#6a2c24', 418, 516, 124, 10);
  for (const x of [426, 526]) pixelBox(ctx, '#4a1f1a', x, 526, 8, 32);
  for (const x of [450, 500]) {
    pixelBox(ctx, '#7fa08c', x, 504, 12, 12);
    drawSteam(ctx, x + 5, 502, clock);
  }
}

/** Light on the river, also on its picture. */
export function drawRiverGlints(ctx: Ctx, clock: number): void {
  for (let i = 0; i < 20; i++) {
    ctx.fillStyle = `rgba(255,238,224,${Math.max(0, 0.05 + 0.04 * Math.sin(1.5 * clock + i))})`;
    // Each glint drifts right at 22 pixels a second and wraps after 1080. It runs from -60 to 1020
    // and is 40 wide, so the jump happens out of sight. At clock 0, glint 1 lies at x = 77, y =
    // 437.
    ctx.fillRect(Math.round(((137 * i + 22 * clock) % 1080) - 60), 384 + ((53 * i) % 104), 40, 2);
  }
}

function paintRiverbank(ctx: Ctx, season: SeasonName, clock: number): void {
  if (season === 'Winter') sky(ctx, '#8b9bb0', '#d5d9d8', 300);
  else if (season === 'Autumn') sky(ctx, '#6f86a0', '#ecc99a', 300);
  else sky(ctx, '#6d97b4', '#dfe3cc', 300);
  for (const [colour, base, swell] of [
    ['#7d8fa3', 232, 30],
    ['#6b8070', 272, 18],
  ] as const) {
    for (let x = 0; x < STAGE.width; x += 6) {
      // Even at its lowest a ridge stays above 310: the nearer one reaches at most 272 + 18 + 9 =
      // 299. The column height is therefore positive, and the river, painted next from 300 down,
      // hides the straight lower edge.
      const top = base - swell * Math.sin(x / 110 + base) - 0.5 * swell * Math.sin(x / 47);
      pixelBox(ctx, colour, x, top, 6, 310 - top);
    }
  }
  pixelBox(ctx, '#53788c', 0, 300, STAGE.width, 150);
  drawRiverGlints(ctx, clock);
  // The bank comes after the glints and covers those that fall below the river.
  pixelBox(ctx, season === 'Winter' ? '#b9bfb8' : '#6f7d4a', 0, 442, STAGE.width, 198);
  pixelBox(ctx, '#a88f68', 0, 536, STAGE.width, 44);
  ctx.lineWidth = 2;
  ctx.strokeStyle = '#56653a';
  ctx.beginPath();
  for (let i = 0; i < 22; i++) {
    const x = 700 + 12 * i;
    ctx.moveTo(x, 500);
    // Roots stay at 500 while the tips sway by 4 pixels; the remainder varies their height between
    // 429 and 448.
    ctx.lineTo(x + 4 * Math.sin(1.4 * clock + i), 448 - ((i * 7) % 20));
  }
  ctx.stroke();
  pixelBox(ctx, '#4a382c', 96, 180, 22, 370);
  // Summer has a green of its own here; the other seasons share the leaf colours of the teahouse.
  ctx.strokeStyle = season === 'Summer' ? '#5f7d42' : LEAF[season];
  ctx.lineWidth = 4;
  ctx.beginPath();
  for (let i = 0; i < 14; i++) {
    const x = 8 + 15 * i;
    const sway = 8 * Math.sin(clock + i);
    ctx.moveTo(107, 176);
    // The strands leave the top of the trunk together, and only their lower ends swing, by up to 8
    // pixels.
    ctx.quadraticCurveTo(x, 150, x + sway, 330 + ((i * 23) % 60));
  }
  ctx.stroke();
}

function paintStreet(ctx: Ctx, season: SeasonName, clock: number): void {
  sky(ctx, season === 'Winter' ? '#1f2440' : '#3a3c66', season === 'Winter' ? '#7a5568' : '#d98a66', 360);
  for (let n = 0; n < 6; n++) {
    ctx.fillStyle = '#2c2a40';
    ctx.beginPath();
    ctx.moveTo(170 * n - 40, 230);
    // The remainder gives the roofs uneven peaks: 168, 185, 172 for the first three.
    ctx.lineTo(170 * n + 50, 168 + ((n * 17) % 30));
    ctx.lineTo(170 * n + 140, 230);
    ctx.fill();
    pixelBox(ctx, '#2c2a40', 170 * n - 20, 230, 140, 130);
  }
  pixelBox(ctx, '#4a3428', 300, 206, 380, 22);
  pixelBox(ctx, '#d9954e', 312, 228, 356, 132);
  for (const x of [300, 420, 548, 668]) pixelBox(ctx, '#33231c', x, 206, 12, 154);
  // Four cloths, 72 wide and 86 apart, so gaps of about 14 show the lit front behind them.
  for (let n = 0; n < 4; n++) pixelBox(ctx, '#2f3f63', 322 + 86 * n + 2 * Math.sin(1.3 * clock + n), 228, 72, 54);
  pixelBox(ctx, '#e6cd9c', 456, 176, 48, 48);
  ctx.font = sealFont(38);
  ctx.textAlign = 'center';
  ctx.fillStyle = '#1b1512';
  ctx.fillText('茶', 480, 214);
  pixelBox(ctx, '#7a5f50', 0, 360, STAGE.width, 280);
  for (let y = 384; y < STAGE.height; y += 40) pixelBox(ctx, '#6b5246', 0, y, STAGE.width, 14);
}

const throne = (ctx: Ctx, x: number, y: number, w: number, h: number) => {
  pixelBox(ctx, '#2f3f63', x, y, w, h);
  disc(ctx, '#c9a227', x + w / 2, y + 34, 18);
};

/**
 * The season goes unused, but keeps the signature that `PLACES` asks of its painters.
 */
function paintCourt(ctx: Ctx, _season: SeasonName, clock: number): void {
  pixelBox(ctx, '#2a211d', 0, 0, STAGE.width, 400);
  boards(ctx, 400, '#4a3226', '#38251c');
  pixelBox(ctx, '#5f4430', 300, 350, 360, 56);
  throne(ctx, 420, 210, 120, 140);
  for (const x of [70, 854]) pixelBox(ctx, '#6e2f28', x, 0, 36, 430);
  for (const x of [180, 780]) lantern(ctx, x, 150, clock, 470);
}

const PLACES: Readonly<Record<string, typeof paintCourt>> = {
  teahouse: paintTeahouse,
  riverbank: paintRiverbank,
  court: paintCourt,
};

/** Any place that is not known is a street. */
export function paintParleyPlace(ctx: Ctx, setting: string, season: SeasonName, clock: number): void {
  (PLACES[setting] ?? paintStreet)(ctx, season, clock);
}

/**
 * Stands in for the hall's picture until that has loaded. The lanterns bring their own glow.
 */
export function paintAudienceHall(ctx: Ctx, clock: number): void {
  pixelBox(ctx, '#231a18', 0, 0, STAGE.width, 400);
  boards(ctx, 400, '#3a2720', '#2a1b16');
  pixelBox(ctx, '#5f4430', 310, 322, 340, 90);
  throne(ctx, 400, 120, 160, 202);
  pixelBox(ctx, '#8c2b1a', 430, 270, 100, 52);
  ctx.fillStyle = '#8c2f26';
  ctx.beginPath();
  ctx.moveTo(430, 322);
  ctx.lineTo(530, 322);
  // The carpet widens from 100 pixels at the throne to 340 at the lower edge; `fill` closes the
  // shape itself.
  ctx.lineTo(650, STAGE.height);
  ctx.lineTo(310, STAGE.height);
  ctx.fill();
  for (const x of [70, 854]) pixelBox(ctx, '#6e2f28', x, 0, 36, 430);
  for (const x of [190, 770]) lantern(ctx, x, 150, clock);
}
