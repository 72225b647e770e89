/** The places of the drills in a few strokes, where their paintings have not arrived. */
import { STAGE } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

/**
 * Colours are spread evenly from the top to `down`: three of them lie at 0, 0.5 and 1. At least
 * two are needed, since a single one would divide by zero and give no valid stop. Below `down` the
 * last colour goes on.
 */
function sky(ctx: Ctx, down: number, ...colours: string[]): void {
  const air = ctx.createLinearGradient(0, 0, 0, down);
  for (const [n, colour] of colours.entries()) air.addColorStop(n / (colours.length - 1), colour);
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
}

/** Everything under a wavy line. */
function hills(ctx: Ctx, colour: string, y: number, rough: number, pace: number): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.moveTo(0, STAGE.height);
  // The second, faster wave keeps the ridge from looking regular. Together they stay within 1.5
  // times `rough` of `y`: 190 with 26 gives 151 to 229. Steps of 16 come out exactly at a width of
  // 960, so the ridge meets the right edge.
  for (let x = 0; x <= STAGE.width; x += 16) {
    ctx.lineTo(x, y + rough * Math.sin(x * pace) + 0.5 * rough * Math.sin(x * pace * 2.7 + 1));
  }
  ctx.lineTo(STAGE.width, STAGE.height);
  ctx.fill();
}

/**
 * Points go round the outline in order. On an empty path the first `lineTo` merely sets the start,
 * and `fill` closes the shape.
 */
function block(ctx: Ctx, colour: string, ...points: readonly (readonly [number, number])[]): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  for (const [x, y] of points) ctx.lineTo(x, y);
  ctx.fill();
}

export function paintGorge(ctx: Ctx): void {
  sky(ctx, 420, '#7f98a0', '#b9c6c0');
  hills(ctx, '#8ba0a4', 190, 26, 0.008);
  hills(ctx, '#6f868c', 270, 30, 0.011);
  for (const side of [-1, 1]) {
    // Mirrors a distance from the middle to both sides, so one set of numbers builds both cliffs.
    // Their inner edges at 92 fall on 388 and 572, just where the waterfall begins and ends.
    const at = (x: number, y: number) => [480 + side * x, y] as const;
    block(ctx, '#47555a', at(92, 570), at(92, 180), at(150, 60), at(190, 0), at(490, 0), at(490, 640), at(92, 640));
    block(ctx, '#39464c', at(92, 570), at(92, 200), at(132, 120), at(140, 570));
    for (const [x, y] of [
      [250, 90],
      [330, 150],
      [410, 80],
    ] as const) {
      // Four tiers of a fir, each 30 high and set 24 lower, so they overlap by 6. The half width
      // grows from 22 to 49.
      for (let n = 0; n < 4; n++) {
        block(
          ctx,
          n % 2 ? '#2f4a40' : '#1c2f2e',
          at(x, y + 24 * n - 30),
          at(x - 22 - 9 * n, y + 24 * n),
          at(x + 22 + 9 * n, y + 24 * n),
        );
      }
    }
  }
  block(ctx, '#33525f', [0, 560], [960, 560], [960, 640], [0, 640]);
  for (const [x, w] of [
    [290, 60],
    [664, 66],
    [830, 74],
  ] as const) {
    ctx.fillStyle = '#56646a';
    ctx.beginPath();
    // From the left round over the top to the right: the upper half of a stone, flat at the
    // waterline.
    ctx.ellipse(x, 592, w, 22, 0, Math.PI, 0);
    ctx.fill();
  }
}

export function paintGrove(ctx: Ctx, clock: number): void {
  sky(ctx, 544, '#93a788', '#d3d9b4');
  for (let n = 0; n < 40; n++) {
    // The remainder shifts each stalk by 0 to 12 pixels. It looks scattered but comes out the same
    // in every frame, so the stalks do not jump; `clock` moves their tops alone.
    const x = n * 24.6 + ((n * 37) % 13);
    const sway = 3 * Math.sin(0.7 * clock + n);
    block(ctx, n % 3 ? '#a3b489' : '#8ca070', [x, 540], [x + sway, 0], [x + sway + 7, 0], [x + 7, 540]);
  }
  ctx.fillStyle = 'rgba(226,228,196,0.5)';
  ctx.fillRect(0, 394, STAGE.width, 90);
  // Laid over the stalks, which reach down to 540, to hide their cut ends.
  block(ctx, '#4c6338', [0, 524], [960, 524], [960, 640], [0, 640]);
  ctx.fillStyle = '#6c8450';
  for (let n = 0; n < 90; n++) ctx.fillRect((n * 137) % 960, 532 + ((n * 61) % 104), 5, 2);
}

/**
 * The colours `paintYard` needs; a larger palette that holds them can be passed as it is.
 */
type YardInk =
  | 'sky0'
  | 'sky1'
  | 'hills'
  | 'wall'
  | 'roof'
  | 'roofLit'
  | 'wood'
  | 'woodLit'
  | 'ground'
  | 'groundLit'
  | 'bale'
  | 'baleLit'
  | 'lantern';

function hangLantern(ctx: Ctx, colour: string, x: number, y: number): void {
  const glow = ctx.createRadialGradient(x, y, 0, x, y, 40);
  glow.addColorStop(0, 'rgba(255,214,140,0.6)');
  glow.addColorStop(1, 'rgba(255,176,92,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(x - 40, y - 40, 80, 80);
  // The dark body is taller than the coloured one laid over it, which leaves a cap of 3 pixels
  // above and below.
  ctx.fillStyle = '#14110f';
  ctx.fillRect(x - 1, y - 20, 2, 10);
  ctx.fillRect(x - 6, y - 11, 12, 22);
  ctx.fillStyle = colour;
  ctx.fillRect(x - 7, y - 8, 14, 16);
}

/**
 * Everything hangs on the horizon at 384: the sky ends there, the storehouse, its door and the
 * small bales stand on it, and the ground starts from it. Moving one means moving them all. The
 * order is from back to front.
 */
export function paintYard(ctx: Ctx, ink: Readonly<Record<YardInk, string>>): void {
  sky(ctx, 384, ink.sky0, '#8a5f48', ink.sky1);
  const sun = ctx.createRadialGradient(230, 354, 0, 230, 354, 190);
  sun.addColorStop(0, 'rgba(240,207,126,0.7)');
  sun.addColorStop(1, 'rgba(240,207,126,0)');
  ctx.fillStyle = sun;
  ctx.fillRect(0, 160, 440, 224);
  hills(ctx, ink.hills, 358, 12, 0.02);
  ctx.fillStyle = ink.wall;
  ctx.fillRect(58, 258, 230, 126);
  ctx.fillStyle = 'rgba(20,17,15,0.16)';
  for (let x = 58; x < 288; x += 22) ctx.fillRect(x, 258, 2, 126);
  ctx.fillStyle = '#14110f';
  ctx.fillRect(151, 306, 44, 78);
  block(ctx, ink.roof, [44, 262], [173, 234], [302, 262]);
  block(ctx, ink.roofLit, [44, 262], [302, 262], [302, 267], [44, 267]);
  ctx.fillStyle = ink.ground;
  ctx.fillRect(0, 384, STAGE.width, STAGE.height - 384);
  ctx.fillStyle = ink.groundLit;
  for (let n = 0; n < 70; n++) ctx.fillRect((n * 173) % 960, 392 + ((n * 67) % 240), 18 + (n % 4) * 9, 2);
  for (const [x, y] of [
    [206, 370],
    [232, 370],
    [219, 356],
  ] as const) {
    ctx.fillStyle = ink.bale;
    ctx.fillRect(x, y, 24, 14);
    ctx.fillStyle = ink.baleLit;
    ctx.fillRect(x, y, 24, 3);
    ctx.fillStyle = 'rgba(20,17,15,0.5)';
    for (const band of [7, 15]) ctx.fillRect(x + band, y, 2, 14);
  }
  hangLantern(ctx, ink.lantern, 262, 286);
  ctx.fillStyle = ink.wood;
  for (const x of [544, 678]) ctx.fillRect(x, 358, 4, 36);
  ctx.fillStyle = ink.woodLit;
  ctx.fillRect(538, 346, 150, 12);
  ctx.strokeStyle = ink.wood;
  ctx.lineWidth = 4;
  for (const x of [564, 656]) {
    ctx.beginPath();
    ctx.arc(x, 380, 18, 0, 2 * Math.PI);
    for (let n = 0; n < 6; n++) {
      // Starting anew at the hub keeps each spoke apart from the rim and from the spoke before it.
      ctx.moveTo(x, 380);
      ctx.lineTo(x + 18 * Math.cos((n * Math.PI) / 3), 380 + 18 * Math.sin((n * Math.PI) / 3));
    }
    ctx.stroke();
  }
}
