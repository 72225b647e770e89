/** The heir before the tablet of the dead, when the guests have gone and the incense is lit. */
import type { StagePerson } from '../stage/people';
import type { Company } from '../stories/picture';
import { PLACES } from '../stories/places';
import { drawKneeling } from './wedding-picture';

/**
 * Paints the foreground of a mourning scene on a canvas: the kneeling heir on the left, the altar
 * on the right, and the smoke rising from its bowl. Everything is placed from the scene's middle
 * and ground line, and nothing is remembered between frames: flames and smoke follow from the
 * clock alone. Later shapes cover earlier ones, so the order of the calls is part of the picture.
 */
type Ctx = CanvasRenderingContext2D;

const { light } = PLACES.court;
const HEIR_AT = -70;
const ALTAR_AT = 62;
const SMOKE_HIGH = 128;
const SMOKE_STEP = 2;

export function beforeTheTablet(heir: StagePerson): Company {
  return {
    foreground: 40,
    draw(ctx, [x, ground], clock) {
      drawKneeling(ctx, heir, { x: x + HEIR_AT, ground, side: -1, light, clock });
      drawAltar(ctx, x + ALTAR_AT, ground, clock);
      // The bowl's rim lies 44 above the ground, so an ember two pixels high that starts at 46
      // rests right on it.
      drawSmoke(ctx, x + ALTAR_AT, ground - 46, clock);
    },
  };
}

/** A cloth of undyed hemp, a black tablet with its gold edge, two candles, and the bowl in front. */
function drawAltar(ctx: Ctx, x: number, feet: number, clock: number): void {
  // Measures from the altar's middle and upward from the ground, while the height runs down again:
  // half 50, top 36 and height 38 fill 100 pixels across and end 2 below the ground line.
  const box = (colour: string, middle: number, half: number, top: number, height: number): void => {
    ctx.fillStyle = colour;
    ctx.fillRect(x + middle - half, feet - top, 2 * half, height);
  };
  box('rgba(27,21,18,0.35)', 0, 54, 3, 6);
  box('#1b1512', 0, 50, 36, 38);
  box('#e6dcc6', 0, 48, 34, 34);
  box('#cbbd9f', 0, 48, 12, 2);
  for (const fold of [-30, -8, 16, 36]) box('#d5c8ad', fold, 1, 28, 28);
  box('#f6eedb', 0, 48, 34, 5);

  // Each smaller box leaves a rim of the one before, here two pixels of gold. The tablet ends 34
  // above the ground, where the cloth begins.
  box('#1b1512', 0, 15, 88, 54);
  box('#c79a45', 0, 13, 86, 42);
  box('#2a201b', 0, 11, 84, 40);
  box('#e2bf6d', 0, 2, 78, 27);
  box('#2a201b', 0, 2, 70, 2);
  box('#2a201b', 0, 2, 61, 2);
  box('#c79a45', 0, 18, 44, 4);
  box('#3a2a22', 0, 18, 40, 6);

  for (const side of [-34, 34]) {
    // The side shifts the phase, so the two candles do not flicker together.
    const flicker = Math.sin(clock * 9 + side) > 0.4 ? 2 : 0;
    const glow = ctx.createRadialGradient(x + side, feet - 66, 2, x + side, feet - 66, 40);
    glow.addColorStop(0, 'rgba(255,214,140,0.42)');
    glow.addColorStop(1, 'rgba(255,214,140,0)');
    ctx.fillStyle = glow;
    ctx.fillRect(x + side - 40, feet - 106, 80, 80);
    box('#1b1512', side, 5, 60, 26);
    box('#f3e7cd', side, 3, 58, 20);
    box('#6b4a2c', side, 6, 39, 5);
    // Top and height grow by the same amount, so the flame's foot stays 60 above the ground, on
    // the candle.
    box('#e07a2f', side, 2, 67 + flicker, 7 + flicker);
    box('#ffe7a6', side, 1, 65, 5);
  }

  box('#1b1512', 0, 13, 44, 14);
  box('#5d7f78', 0, 11, 42, 10);
  box('#86a69c', 0, 11, 42, 2);
}

/** One thread, which begins to waver halfway up. */
function drawSmoke(ctx: Ctx, x: number, from: number, clock: number): void {
  ctx.fillStyle = '#e0562a';
  ctx.fillRect(x - 1, from, 2, 2);
  for (let up = SMOKE_STEP; up < SMOKE_HIGH; up += SMOKE_STEP) {
    const share = up / SMOKE_HIGH;
    // The squared share keeps the foot of the thread still: halfway up it sways by at most 2.75
    // pixels, near the top by almost 11.
    const waver = Math.sin(up / 13 - clock * 1.3) * 11 * share * share;
    ctx.fillStyle = `rgba(240,236,226,${0.55 * (1 - share)})`;
    ctx.fillRect(Math.round((x + waver) / 2) * 2 - 1, from - up, 2 + 2 * Math.floor(share * 2.5), SMOKE_STEP);
  }
}
