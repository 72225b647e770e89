/** The rooms of the tavern's games in a few strokes, where their paintings have not arrived. */
import { sealFont } from '../../kit/lettering';
import { drawCloud, drawLamplight } from '../../stage/light';
import { STAGE } from '../../stage/size';

/**
 * Fills the whole stage with one of three rooms, back to front, so whatever belongs in front must
 * be drawn afterwards. The two wooden rooms share a plank wall and a hanging lantern, and the
 * clock moves only lamplight and smoke. Nothing is remembered between calls, but the context keeps
 * the last fill style and, after the tavern, its font and centred text.
 */
type Ctx = CanvasRenderingContext2D;

export function paintGameRoom(ctx: Ctx): void {
  const dusk = ctx.createLinearGradient(0, 0, 0, STAGE.height);
  dusk.addColorStop(0, '#2c231c');
  dusk.addColorStop(1, '#17110d');
  ctx.fillStyle = dusk;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  ctx.fillStyle = '#6f7a4c';
  ctx.fillRect(90, 78, 780, 490);
  ctx.fillStyle = 'rgba(30,36,16,0.22)';
  for (let y = 78; y < 568; y += 6) ctx.fillRect(90, y, 780, 1);
}

function planks(ctx: Ctx, colour: string, gap: string, step: number): void {
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  ctx.fillStyle = gap;
  for (let x = 0; x < STAGE.width; x += step) ctx.fillRect(x, 0, 3, STAGE.height);
}

/**
 * Light goes down first, so that cord and paper lie over it. The flicker swings between 0.42 and
 * 0.58, and adding `x` to the phase keeps two lanterns from pulsing together.
 */
function paperLantern(ctx: Ctx, x: number, y: number, clock: number): void {
  drawLamplight(ctx, x, y, 190, 0.5 + 0.08 * Math.sin(6 * clock + x));
  ctx.fillStyle = '#14110f';
  ctx.fillRect(x - 1, 0, 2, y - 26);
  ctx.fillStyle = '#c1462f';
  ctx.beginPath();
  ctx.ellipse(x, y, 24, 30, 0, 0, 2 * Math.PI);
  ctx.fill();
  ctx.fillStyle = 'rgba(255,214,140,0.5)';
  ctx.fillRect(x - 14, y - 12, 28, 24);
}

export function paintDen(ctx: Ctx, clock: number): void {
  planks(ctx, '#3a2a20', '#241913', 84);
  ctx.fillStyle = '#4a3426';
  ctx.fillRect(0, 280, STAGE.width, 360);
  paperLantern(ctx, 480, 60, clock);
}

export function paintTavern(ctx: Ctx, clock: number): void {
  planks(ctx, '#4a3526', '#2c1d15', 60);
  for (const x of [70, 770]) {
    ctx.fillStyle = '#2f3a58';
    ctx.fillRect(x, 190, 120, 110);
    ctx.fillStyle = '#1b1512';
    for (let n = 0; n <= 6; n++) ctx.fillRect(x + 20 * n - 2, 190, 4, 110);
  }
  ctx.fillStyle = '#221712';
  for (const x of [250, 480, 720]) {
    ctx.beginPath();
    // Head and shoulders share one path and one fill, so they merge into a single silhouette.
    ctx.arc(x, 350, 18, 0, 2 * Math.PI);
    ctx.ellipse(x, 410, 44, 46, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  ctx.fillStyle = '#6b4429';
  ctx.fillRect(300, 262, 360, 8);
  for (let n = 0; n < 14; n++) {
    ctx.fillStyle = ['#d8cfb4', '#6a7f74', '#7c4a34'][n % 3]!;
    ctx.fillRect(310 + 25 * n, 234, 12, 28);
  }
  ctx.fillStyle = '#8c2b1a';
  ctx.fillRect(410, 96, 140, 54);
  ctx.fillStyle = '#e8e0d0';
  ctx.font = sealFont(36);
  ctx.textAlign = 'center';
  ctx.fillText('酒 場', 480, 136);
  paperLantern(ctx, 200, 90, clock);
  paperLantern(ctx, 760, 90, clock);
  // Each puff starts 230 further on and wraps at 1260: for n = 4 at clock 30, 920 + 360 = 1280
  // leaves 20, drawn at -130.
  for (let n = 0; n < 5; n++)
    drawCloud(ctx, 'smoke', ((230 * n + 12 * clock) % 1260) - 150, 150 + 30 * n, 150, 0.2, 0.2);
}
