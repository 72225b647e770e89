/** A tray of river sand: the water runs to the lower side, and a bubble in a bamboo tube shows where it wants to be. */
import { lay, oval, type Thing } from './cut-out';
import { DARK, drawPlace, GOLD, type Loaded, PALE, SEAL } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

const tube: Thing = {
  w: 420,
  h: 52,
  cut(c) {
    c.fill('#8b9650', 'M4 8h412v36h-412Z');
    c.fill('#b3bd70', 'M4 8h412v6h-412Z');
    c.fill('#6a743a', 'M4 38h412v6h-412Z');
    c.fill('#2f4658', 'M25 14h370v24h-370Z');
    c.fill('#3f6075', 'M25 14h370v5h-370Z');
    c.line('#5a6330', 3, 'M14 9v34M406 9v34');
  },
};

const bead: Thing = {
  w: 20,
  h: 20,
  cut(c) {
    c.fill(SEAL, oval(10, 10, 8));
    c.fill('#d9604a', oval(8, 7, 3));
  },
};

const ripeBead: Thing = {
  w: 20,
  h: 20,
  cut(c) {
    c.fill(GOLD, oval(10, 10, 8));
    c.fill('#f7e6b4', oval(8, 7, 3));
  },
};

/** Pixels from the middle of the tube to a full tilt. */
export const MARK_WAY = 180;

interface Panning {
  /** -1 to 1. */
  tilt: number;
  /** Where the water wants it, in the same measure. */
  mark: number;
  /** What this moment scores. */
  near: number;
  clock: number;
}

/** Black grains go over the lower edge. */
function drawLost(ctx: Ctx, tilt: number, near: number, clock: number): void {
  const side = tilt < 0 ? -1 : 1;
  const count = Math.round(40 * (0.45 - near));
  for (let i = 0; i < count + 4; i++) {
    const fallen = (clock * (1.4 + (i % 4) / 5) + i * 0.37) % 1;
    ctx.fillStyle = i % 3 ? '#1b1a22' : '#cfc3a0';
    const x = 450 + side * (226 + 26 * fallen + 9 * (i % 3));
    ctx.fillRect(Math.round(x), Math.round(250 + ((i * 23) % 90) + 110 * fallen ** 2), 4, 4);
  }
}

export function drawPanScene(ctx: Ctx, place: Loaded, tray: Loaded, { tilt, mark, near, clock }: Panning): void {
  drawPlace(ctx, place, 196);
  const turn = tilt * 0.2;
  ctx.save();
  ctx.translate(450, 255);
  ctx.rotate(turn);
  ctx.fillStyle = 'rgba(20,17,15,0.35)';
  ctx.fillRect(-222, -138, 456, 304);
  if (tray) ctx.drawImage(tray, -240, -160, 480, 320);
  ctx.beginPath();
  ctx.roundRect(-192, -110, 384, 218, 30);
  ctx.clip();
  // The tray turns, its water does not.
  ctx.rotate(-turn);
  const low = 120 * Math.sin(turn);
  for (const [shift, colour] of [
    [0, 'rgba(127,168,184,0.26)'],
    [26, 'rgba(127,168,184,0.3)'],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(-260, -30 + shift - low * 2.4);
    for (let x = -260; x <= 260; x += 20) {
      const slope = -(x / 260) * low * 2.4;
      ctx.lineTo(x, 6 + shift + slope + 4 * Math.sin(x / 34 + clock * 2.4 + shift));
    }
    ctx.lineTo(260, 200);
    ctx.lineTo(-260, 200);
    ctx.fill();
  }
  ctx.fillStyle = 'rgba(248,242,226,0.8)';
  for (let i = 0; i < 14; i++) {
    const x = ((i * 83 + clock * 26 + tilt * 190) % 400) - 200;
    ctx.fillRect(Math.round(x / 2) * 2, -84 + ((i * 47) % 180), 12 + 6 * (i % 3), 2);
  }
  ctx.restore();

  if (near < 0.45) drawLost(ctx, tilt, near, clock);

  lay(ctx, tube, 450, 90);
  ctx.fillStyle = 'rgba(243,234,214,0.55)';
  ctx.fillRect(265, 89, 370, 2);
  for (const x of [-180, -90, 0, 90, 180]) ctx.fillRect(449 + x, 82, 2, 16);
  ctx.beginPath();
  ctx.arc(450 + MARK_WAY * mark, 90, 17, 0, 2 * Math.PI);
  ctx.fillStyle = 'rgba(185,214,224,0.35)';
  ctx.fill();
  ctx.strokeStyle = DARK;
  ctx.lineWidth = 9;
  ctx.stroke();
  ctx.strokeStyle = PALE;
  ctx.lineWidth = 5;
  ctx.stroke();
  lay(ctx, near > 0.8 ? ripeBead : bead, 450 + MARK_WAY * tilt, 90);
}
