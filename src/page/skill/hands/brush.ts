/** Three strokes of the brush on one sheet: 土, the earth. */
import { BRUSH_STROKES, type Stroke, type Writing } from '../../../rules/hands/brush';
import { lay, oval, type Thing } from './cut-out';
import { DARK, drawPlace, type Loaded, SEAL } from './picture-frame';

/**
 * Draws the writing sheet as it stands at one moment of a Writing. The scene is laid from back to
 * front: felt, paper with its quarter lines, tools, pale guides, finished strokes, then the stroke
 * now under the brush. Its step says which stroke that is and its progress how far it has gone,
 * and drawStroke paints guides and ink alike, asking pressure for the width at each slice.
 */
type Ctx = CanvasRenderingContext2D;

const brush: Thing = {
  w: 34,
  h: 190,
  cut(c) {
    c.fill('#c9a25f', 'M11 4h12v116h-12Z');
    c.fill('#e3c483', 'M13 4h3v116h-3Z');
    c.line('#8c6a38', 2, 'M11 34h12M11 70h12');
    c.fill('#7a2c1e', 'M10 114h14v12h-14Z');
    c.fill('#efe6d2', 'M9 126h16q3 16 -2 30l-5 14l-6 -14q-6 -16 -3 -30Z');
    c.fill('#25201d', 'M9 146q8 5 17 0q-1 16 -8 40q-9 -20 -9 -40Z');
  },
};

const inkstone: Thing = {
  w: 96,
  h: 132,
  cut(c) {
    c.fill('#3a3a44', 'M8 2h80q6 0 6 6v116q0 6 -6 6h-80q-6 0 -6 -6v-116q0 -6 6 -6Z');
    c.fill('#2b2b34', 'M14 12h68v108h-68Z');
    c.fill('#121217', oval(48, 38, 28, 20));
    c.fill('#4a4a57', 'M22 72h52v40h-52Z');
    c.line('#6d6e7c', 2, 'M34 32q12 -10 26 -2');
  },
};

const paperweight: Thing = {
  w: 220,
  h: 18,
  cut(c) {
    c.fill('#4a3c30', 'M2 2h216v14h-216Z');
    c.fill('#7d6650', 'M2 2h216v4h-216Z');
    c.fill('#e2bd62', oval(110, 9, 5));
  },
};

/** Half the width of a stroke at each tenth of its way: pressed, drawn, and pressed again to stop. */
const PRESSURE = [8, 10, 8, 7, 6.5, 6.5, 6.5, 7, 8, 10.5, 9];

function pressure(share: number): number {
  // Kept just under 10 so that i + 1 still finds the last entry. A share of 0.25 gives at = 2.5,
  // halfway between 8 and 7, so 7.5.
  const at = Math.min(9.999, Math.max(0, share * 10));
  const i = Math.floor(at);
  return PRESSURE[i]! + (PRESSURE[i + 1]! - PRESSURE[i]!) * (at - i);
}

/** As much of the stroke as the brush has gone, with the grain of the hair in it. */
function drawStroke(ctx: Ctx, { from, to }: Stroke, share: number, colour: string, grain: boolean): void {
  // The loop below runs 4 past both ends, so a share of zero would still leave a blot.
  if (share <= 0) return;
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  ctx.save();
  ctx.translate(...from);
  ctx.rotate(Math.atan2(to[1] - from[1], to[0] - from[0]));
  ctx.fillStyle = colour;
  const end = length * share;
  for (let x = -4; x < end + 4; x += 2) {
    const tip = Math.min(1, Math.min(x + 6, end + 6 - x) / 10);
    // The width is looked up against the full length, so ink already laid keeps its shape while
    // the stroke grows; only the last few slices round off behind the moving end.
    const half = pressure(x / length) * Math.sqrt(Math.max(0.1, tip));
    const ragged = grain && x > length * 0.5 ? (Math.floor(x / 6) % 3) * 0.7 : 0;
    ctx.fillRect(x, -half + ragged, 2, 2 * half - ragged);
  }
  if (grain) {
    ctx.fillStyle = 'rgba(243,234,214,0.4)';
    for (let i = 0; i < 5; i++) {
      const start = length * (0.42 + 0.07 * ((i * 3) % 5));
      // A streak stops 8 short of the brush, so run stays below zero, and nothing is drawn, until
      // the brush is well past its start.
      const run = Math.min(end - 8, start + length * (0.2 + 0.04 * i)) - start;
      if (run > 0) ctx.fillRect(start, -5 + 2.4 * i, run, 1);
    }
  }
  ctx.restore();
}

export function drawBrushScene(ctx: Ctx, place: Loaded, { step, progress }: Writing, down: boolean): void {
  drawPlace(ctx, place, 110);
  // The felt that drinks what goes through.
  ctx.fillStyle = DARK;
  ctx.fillRect(228, 26, 444, 390);
  ctx.fillStyle = '#24304a';
  ctx.fillRect(230, 28, 440, 386);
  ctx.fillStyle = 'rgba(20,17,15,0.35)';
  ctx.fillRect(256, 51, 400, 350);
  ctx.fillStyle = '#f3ead6';
  ctx.fillRect(250, 45, 400, 350);
  ctx.fillStyle = 'rgba(178,60,39,0.16)';
  for (const at of [0.25, 0.5, 0.75]) {
    ctx.fillRect(250 + 400 * at, 45, 2, 350);
    ctx.fillRect(250, 45 + 350 * at, 400, 2);
  }
  lay(ctx, paperweight, 450, 54);
  lay(ctx, inkstone, 742, 300);

  // Laid from the last back to the present one, so that the next guide to be written lies on top
  // where they cross.
  for (let i = BRUSH_STROKES.length - 1; i >= step; i--) drawStroke(ctx, BRUSH_STROKES[i]!, 1, '#d3c6a8', false);
  for (let i = 0; i < step; i++) drawStroke(ctx, BRUSH_STROKES[i]!, 1, '#25201d', true);
  const stroke = BRUSH_STROKES[step];
  // With step past the last stroke the sheet is done, and the brush rests on the inkstone.
  if (!stroke) {
    lay(ctx, brush, 742, 270, { turn: -0.5 });
    return;
  }
  drawStroke(ctx, stroke, progress, '#25201d', true);
  const [x, y] = stroke.from;
  ctx.fillStyle = '#f3ead6';
  ctx.beginPath();
  ctx.arc(x, y, 12, 0, 2 * Math.PI);
  ctx.fill();
  ctx.fillStyle = SEAL;
  ctx.beginPath();
  ctx.arc(x, y, 9, 0, 2 * Math.PI);
  ctx.fill();
  const tipX = x + (stroke.to[0] - x) * progress;
  const tipY = y + (stroke.to[1] - y) * progress;
  const lift = down ? 0 : 26;
  // The point 18, 184 is the inked tip, so the turn leaves it on the end of the stroke; a raised
  // brush stands 26 up and to the right.
  lay(ctx, brush, tipX + lift, tipY - lift, { turn: 0.42, at: [18, 184] });
}
