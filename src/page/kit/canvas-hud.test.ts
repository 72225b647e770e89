/*
 * Draws on a context that writes down rectangles and words instead of painting them, then reads
 * the record. Torn edges must repeat, bars keep to their share, plates fit their lines and long
 * words end in an ellipsis.
 */
import { expect, it } from 'vitest';
import { drawLabelPlate, drawParchmentPanel, drawRaggedBar, fitTextEllipsis } from './canvas-hud';

interface Mark {
  colour: string;
  rect: number[];
}

/** Writes down what is drawn; every letter is ten pixels wide. */
function pen() {
  const rects: Mark[] = [];
  const texts: { text: string; y: number }[] = [];
  const ctx = {
    fillStyle: '',
    font: '',
    textAlign: '',
    // The colour is read at the moment of the call, so each mark keeps its own.
    fillRect: (...rect: number[]) => rects.push({ colour: ctx.fillStyle, rect }),
    fillText: (text: string, _: number, y: number) => texts.push({ text, y }),
    measureText: (text: string) => ({ width: 10 * text.length }),
  };
  return { ctx: ctx as unknown as CanvasRenderingContext2D, rects, texts };
}

it('tears a panel the same way in the same place, also beyond the left edge', () => {
  const torn = [40, 40, -30].map((x) => {
    const { ctx, rects } = pen();
    drawParchmentPanel(ctx, x, 12, 100, 40, { seal: true });
    return rects.map(({ rect }) => rect);
  });
  expect(torn[0]).toEqual(torn[1]);
  expect(torn[0]!.length).toBeGreaterThan(3);
  // Remainders of negative numbers are negative, so left of the edge a step can fall below -2; no
  // such step may be drawn.
  for (const [, , , height] of torn[2]!) expect(height).toBeGreaterThan(0);
});

it.each([
  { fraction: 1.2, filled: 100, tip: false },
  { fraction: 0.5, filled: 50, tip: true },
  { fraction: 0.02, filled: 5, tip: false },
  { fraction: -1, filled: 0, tip: false },
])('fills a bar to $fraction', ({ fraction, filled, tip }) => {
  const { ctx, rects } = pen();
  drawRaggedBar(ctx, 0, 0, 100, fraction, 'red');
  // Strokes are 6 to 8 high, which tells them from the tip with its 4.
  const strokes = rects.filter(({ colour, rect }) => colour === 'red' && rect[3]! > 4);
  // A stroke stands for five pixels: 0.02 fills two, yet takes one whole stroke, and is too short
  // for a tip.
  expect(5 * strokes.length).toBe(filled);
  expect(rects.some(({ colour, rect }) => colour === 'red' && rect[3] === 4)).toBe(tip);
});

it('makes a plate as high as its lines', () => {
  const { ctx, rects, texts } = pen();
  const lines = [20, 14].map((size) => ({ text: `${size}`, font: `${size}px serif`, color: 'white' }));
  drawLabelPlate(ctx, 100, 50, lines);
  expect(texts).toEqual([
    { text: '20', y: 50 },
    { text: '14', y: 72 },
  ]);
  // Left 100 - 10 - 14, top 50 - 20 - 5, width 20 + 28, height 42 + 14.
  expect(rects[0]!.rect).toEqual([76, 25, 48, 56]);
});

it.each([
  ['Kurosawa', 80, 'Kurosawa'],
  ['Lord of Narai', 80, 'Lord of…'],
  ['Kurosawa', 12, '…'],
])('cuts %s to %i pixels', (text, width, shown) => {
  // Eight characters fit into 80, the ellipsis among them, and the space before it is trimmed.
  expect(fitTextEllipsis(pen().ctx, text, width)).toBe(shown);
});
