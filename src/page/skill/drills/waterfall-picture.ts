/** The breath under the falls: a gorge, the water that comes down, the one who sits in it, and the closing ring. */
import { type BreathGrade, GOOD_WITHIN, HELD_RING } from '../../../rules/hands/falls';
import { drawLabelPlate, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { readPixels } from '../../kit/read-pixels';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';
import { type Picture, pictureHeight, pictureWidth, tintedImage } from '../../kit/surface-tint';
import { layBackdrop } from '../../stage/backdrop';
import { drawCloud, drawCorners, drawLamplight, drawShafts } from '../../stage/light';
import { drawGroundShadow, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { fadeImageEdges } from './fade-edges';
import { paintGorge } from './plain-places';

type Ctx = CanvasRenderingContext2D;

const WATERFALL_PALETTE = {
  ink: '#14110f',
  washi: '#e8e0d0',
  washiDim: 'rgba(232,224,208,0.7)',
  target: '#c9a227',
  ring: '#7a8db0',
  ringHot: '#e0a94a',
  good: '#7bbf6a',
  perfect: '#c9a227',
  miss: '#c1362f',
} as const;

const WATERFALL_FIGURE_HEIGHT = 168;
/**
 * Centre of the breath rings, set apart from the seat so that they lie over the upper body and the
 * water above it.
 */
const CIRCLE = { x: 480, y: 310 } as const;

/**
 * `pace` is in pixels a second. The plain gorge leaves its gap at the same left and right edge.
 */
const FALLS = { left: 388, width: 184, bottom: 580, pace: 900 } as const;
const SEAT = { x: 480, y: 586 } as const;
/**
 * Height of the crown on the stage, about 448; spray and drops are measured from it, so they
 * follow a change of the seat or the figure's height.
 */
const HEAD = SEAT.y - 0.82 * WATERFALL_FIGURE_HEIGHT;

/**
 * Read for the word on the plate as well as for the ring that spreads after a grade.
 */
const GRADES: Readonly<Record<BreathGrade, readonly [word: string, colour: string]>> = {
  perfect: ['Perfect', WATERFALL_PALETTE.perfect],
  good: ['Good', WATERFALL_PALETTE.good],
  shallow: ['Shallow', WATERFALL_PALETTE.washiDim],
  miss: ['Missed', WATERFALL_PALETTE.miss],
};

/** Body and breath rise and sink a little. */
const waterfallSway = (t: number, offset: number): number => 0.7 * Math.sin(1.7 * t + offset);

interface WaterfallView {
  title: string;
  rounds: number;
  /** Breaths already taken. */
  finished: number;
  /**
   * The closing ring is drawn in `breathe`, and the word of a grade disappears in `result`.
   */
  phase: 'breathe' | 'beat' | 'result';
  /** Seconds into this breath. */
  breath: number;
  /** Radius of the closing ring. */
  ring: number;
  /** Seconds since the scene began. */
  clock: number;
  grade: BreathGrade | null;
  /** 1 at the moment of a grade, then falling to 0. */
  flash: number;
  /** How far the water is held back, 0 to 1. */
  still: number;
}

/** Prepared once for each scene; undefined what has not arrived. */
export interface FallsPictures {
  gorge: Picture | undefined;
  /**
   * To come from `prepareColumn` and `prepareFoam`, with soft edges; the other three are drawn as
   * pictures. Without a column the fall is painted plain, without foam the foot stays bare.
   */
  column: HTMLCanvasElement | undefined;
  foam: HTMLCanvasElement | undefined;
  lantern: Picture | undefined;
  torii: Picture | undefined;
}

/**
 * Works on a canvas of its own, so the fading and recolouring that follow leave the loaded picture
 * as it was. `under` is laid first and shows through wherever the picture is transparent.
 */
const copyOf = (picture: Picture, under?: string): HTMLCanvasElement => {
  const canvas = document.createElement('canvas');
  canvas.width = pictureWidth(picture);
  canvas.height = pictureHeight(picture);
  const ctx = canvas.getContext('2d');
  if (ctx && under) {
    ctx.fillStyle = under;
    ctx.fillRect(0, 0, canvas.width, canvas.height);
  }
  ctx?.drawImage(picture, 0, 0);
  return canvas;
};

/** Water in the shade of a gorge is blue-grey, not black: dark strands are drawn towards that. */
export function prepareColumn(picture: Picture): HTMLCanvasElement {
  // The pale ground fills the gaps between the strands, which would otherwise let the rock
  // through.
  const canvas = copyOf(picture, 'rgba(214,230,236,0.92)');
  const pixels = readPixels(canvas);
  if (pixels) {
    const { data } = pixels;
    for (let at = 0; at < data.length; at += 4) {
      // Brightness is taken before the channels are changed, as all three shares depend on it.
      // From 170 up a pixel stays as it is. Below that the pull grows with the darkness, from
      // nothing to 0.9, so no edge shows at the limit: black becomes about (155, 175, 185), a grey
      // of 85 is drawn 0.45 of the way. Alpha is left alone.
      const luma = 0.299 * data[at]! + 0.587 * data[at + 1]! + 0.114 * data[at + 2]!;
      if (luma >= 170) continue;
      const share = 0.9 * (1 - luma / 170);
      data[at] = data[at]! + (172 - data[at]!) * share;
      data[at + 1] = data[at + 1]! + (194 - data[at + 1]!) * share;
      data[at + 2] = data[at + 2]! + (205 - data[at + 2]!) * share;
    }
    canvas.getContext('2d')?.putImageData(pixels, 0, 0);
  }
  // Has to come after the pixels are put back, since they were read before the fade and would undo
  // it.
  fadeImageEdges(canvas, { left: 0.14, right: 0.14 });
  return canvas;
}

export function prepareFoam(picture: Picture): HTMLCanvasElement {
  const canvas = copyOf(picture);
  // The top fades furthest, so the spray thins out into the fall above it.
  fadeImageEdges(canvas, { left: 0.16, right: 0.16, top: 0.34, bottom: 0.2 });
  return canvas;
}

function drawColumn(ctx: Ctx, column: HTMLCanvasElement, clock: number): void {
  // Height of one tile once the picture is scaled to the width of the fall.
  const high = Math.round((column.height * FALLS.width) / column.width);
  // The first tile starts above the stage, and the loop adds more until the foot is reached. With
  // tiles of 400 at half a second: 450 leaves 50, so they lie at -350, 50 and 450. The place
  // follows from `clock` alone, which lets the veil over the sitter run in step with the water
  // behind.
  const start = Math.round((FALLS.pace * clock) % high) - high;
  for (let y = start; y < FALLS.bottom; y += high) ctx.drawImage(column, FALLS.left, y, FALLS.width, high);
}

function drawPlainFalls(ctx: Ctx, clock: number): void {
  const water = ctx.createLinearGradient(FALLS.left, 0, FALLS.left + FALLS.width, 0);
  water.addColorStop(0, 'rgba(200,218,224,0.2)');
  water.addColorStop(0.5, 'rgba(232,241,241,0.95)');
  water.addColorStop(1, 'rgba(200,218,224,0.2)');
  ctx.fillStyle = water;
  ctx.fillRect(FALLS.left, 0, FALLS.width, FALLS.bottom);
  ctx.fillStyle = 'rgba(255,255,255,0.55)';
  for (let n = 0; n < 22; n++) {
    // Each streak wraps after 670 pixels and is drawn 90 higher, so it comes in from above the
    // stage instead of popping up at its edge.
    const y = (620 * clock + 137 * n) % (FALLS.bottom + 90);
    ctx.fillRect(FALLS.left + 10 + ((n * 53) % 164), y - 90, 2, 60 + ((n * 29) % 30));
  }
}

function drawFalls(ctx: Ctx, { column, foam }: FallsPictures, clock: number): void {
  // The clip cuts off tiles and streaks that run past the foot. It is lifted before the foam,
  // which spreads wider than the fall and lies below its end too.
  ctx.save();
  ctx.beginPath();
  ctx.rect(380, 0, 200, FALLS.bottom);
  ctx.clip();
  if (column) drawColumn(ctx, column, clock);
  else drawPlainFalls(ctx, clock);
  // The lip of the rock shades the water under it; the foot is lost in spray.
  const shade = ctx.createLinearGradient(0, 0, 0, FALLS.bottom);
  shade.addColorStop(0, 'rgba(40,62,76,0.42)');
  shade.addColorStop(0.5, 'rgba(60,84,96,0.16)');
  shade.addColorStop(1, 'rgba(60,84,96,0)');
  ctx.fillStyle = shade;
  ctx.fillRect(392, 0, 176, FALLS.bottom);
  ctx.restore();
  if (!foam) return;
  const high = Math.round((foam.height * 350) / foam.width);
  ctx.globalAlpha = 0.78 + 0.14 * Math.sin(5 * clock);
  // Centred on the fall at 480, with 0.62 of its height above 570: foam 200 high starts at 446.
  ctx.drawImage(foam, 305, Math.round(570 - 0.62 * high), 350, high);
  ctx.globalAlpha = 1;
}

/** Rock, water at rest, and the dark towards the corners. */
function paintStillness(ctx: Ctx, { gorge, lantern, torii }: FallsPictures): void {
  if (gorge) ctx.drawImage(gorge, 0, 0, STAGE.width, STAGE.height);
  else {
    paintGorge(ctx);
    ctx.fillStyle = '#31525e';
    ctx.fillRect(0, 570, STAGE.width, 70);
  }
  const depth = ctx.createLinearGradient(0, 554, 0, STAGE.height);
  depth.addColorStop(0, 'rgba(16,30,40,0)');
  depth.addColorStop(1, 'rgba(16,30,40,0.5)');
  ctx.fillStyle = depth;
  ctx.fillRect(0, 554, STAGE.width, STAGE.height - 554);
  if (torii) {
    const high = Math.round((118 * pictureHeight(torii)) / pictureWidth(torii));
    // Falls back on the untinted picture when no tint can be made. Its foot stays at 426 whatever
    // its proportions.
    ctx.drawImage(tintedImage(torii, '#46586a', 0.24) ?? torii, 763, 426 - high, 118, high);
  }
  if (lantern) {
    const wide = Math.round((104 * pictureWidth(lantern)) / pictureHeight(lantern));
    drawGroundShadow(ctx, 108, 574, 0.5 * wide, 6, 0.3);
    // Always 104 high, with its foot at 574 and its middle at 108; `drawPool` puts the flicker of
    // the lamp over the same middle.
    ctx.drawImage(lantern, Math.round(108 - wide / 2), 470, wide, 104);
  }
  drawShafts(ctx, [330, 560, 790], 56, 560, 0.05);
  drawCorners(ctx, 0.6);
}

function drawPool(ctx: Ctx, { lantern }: FallsPictures, clock: number): void {
  ctx.lineWidth = 2;
  for (let n = 0; n < 3; n++) {
    // Three ripples a third of a life apart, each lasting about 3 seconds. They have faded to
    // nothing at their widest, so the jump back to the start is not seen.
    const t = (0.32 * clock + n / 3) % 1;
    ctx.strokeStyle = `rgba(226,238,236,${(0.5 * (1 - t)).toFixed(3)})`;
    ctx.beginPath();
    ctx.ellipse(480, 596, 70 + 150 * t, 10 + 24 * t, 0, 0, 2 * Math.PI);
    ctx.stroke();
  }
  for (let n = 0; n < 26; n++) {
    const t = (0.11 * clock + 0.618 * n) % 1;
    const x = 360 + ((n * 97) % 240) + 40 * (t - 0.5);
    // The sine makes a puff invisible at both ends of its life, which hides its return.
    drawCloud(ctx, 'mist', x, 566 - 26 * t - (n % 5) * 4, 26 + 30 * t, 0.26 * Math.sin(Math.PI * t), 0.6);
  }
  if (lantern) drawLamplight(ctx, 108, 506, 74, 0.42 + 0.08 * Math.sin(7.3 * clock) + 0.05 * Math.sin(17 * clock));
}

const LEE: Fading = [
  [0, 'rgba(58,88,104,1)'],
  [0.3, 'rgba(64,94,110,0.8)'],
  [0.65, 'rgba(76,108,122,0.3)'],
  [1, 'rgba(90,122,134,0)'],
];

/** Behind whoever sits there the fall is thin and dark; against that his outline and the spray are seen. */
function drawPartedWater(ctx: Ctx): void {
  ctx.save();
  ctx.translate(SEAT.x, SEAT.y - 0.42 * WATERFALL_FIGURE_HEIGHT);
  // Squeezes the round spot into an upright oval, nearer to the shape of a sitter.
  ctx.scale(0.86, 1);
  drawSpot(ctx, softSpot(LEE), 0, 0, 128, 0.85);
  ctx.restore();
}

/**
 * Half the width and half the height of the veil. Canvas size, shift and placing all use it, so
 * they stay in agreement.
 */
const VEIL = { rx: 54, ry: Math.round(0.52 * WATERFALL_FIGURE_HEIGHT) } as const;
const VEILED: Fading = [
  [0, '#000'],
  [0.6, 'rgba(0,0,0,0.8)'],
  [1, 'rgba(0,0,0,0)'],
];
/**
 * One canvas serves all frames; what `veilOver` returns holds good until its next call.
 */
let veilCanvas: HTMLCanvasElement | undefined;

/** Water that runs over the sitter, without an edge of its own. */
function veilOver(column: HTMLCanvasElement, clock: number): HTMLCanvasElement | undefined {
  veilCanvas ??= document.createElement('canvas');
  // Setting the size also wipes the canvas and resets its state. Without that the `destination-in`
  // of the last frame would still apply when the water is drawn.
  veilCanvas.width = 2 * VEIL.rx;
  veilCanvas.height = 2 * VEIL.ry;
  const pen = veilCanvas.getContext('2d');
  if (!pen) return undefined;
  // Moves the stage so that the middle of the veil falls on the middle of this small canvas.
  // `drawBreakingWater` lays it back at the same point, so its strands meet those of the fall
  // behind.
  pen.translate(VEIL.rx - SEAT.x, VEIL.ry - SEAT.y + 0.45 * WATERFALL_FIGURE_HEIGHT);
  drawColumn(pen, column, clock);
  // The mask is placed by the canvas, not by the stage. `destination-in` then keeps the water just
  // as far as the mask is opaque.
  pen.resetTransform();
  pen.globalCompositeOperation = 'destination-in';
  pen.drawImage(softSpot(VEILED), 0, 0, veilCanvas.width, veilCanvas.height);
  return veilCanvas;
}

/** The water breaks on the crown of the head, runs off the shoulders and is thrown aside. */
function drawBreakingWater(ctx: Ctx, { column }: FallsPictures, clock: number): void {
  const { x, y } = SEAT;
  const high = WATERFALL_FIGURE_HEIGHT;
  const veil = column && veilOver(column, clock);
  if (veil) {
    ctx.globalAlpha = 0.34;
    ctx.drawImage(veil, x - VEIL.rx, y - 0.45 * high - VEIL.ry);
    ctx.globalAlpha = 1;
  }
  // Short strokes that follow the way of the water: over the crown, out, and down past the shoulders.
  for (let n = 0; n < 64; n++) {
    const side = n % 2 ? 1 : -1;
    // Between 16 and 70 pixels. Multiplying by an uneven fraction and keeping the remainder
    // scatters the strokes without chance, so each keeps its own path from frame to frame.
    const reach = 16 + 54 * ((0.7549 * n) % 1);
    const t = (2.2 * clock + 0.5698 * n) % 1;
    // Point of the path at a share of its life: it starts near the crown, lifts by less than a
    // pixel, then falls faster and faster to 102 below the start of the head while it moves out to
    // `reach`.
    const way = (at: number) =>
      [x + 4 + side * reach * (0.2 + 0.8 * at ** 0.8), HEAD + 2 - 18 * at + 118 * at * at] as const;
    ctx.lineWidth = n % 3 ? 2 : 3;
    ctx.strokeStyle = `rgba(252,253,248,${(0.9 * (1 - t * t)).toFixed(3)})`;
    ctx.beginPath();
    ctx.moveTo(...way(t));
    // The tail end is a second point on the same path, so the stroke bends with it; it shortens
    // from 0.14 to 0.06 of the way.
    ctx.lineTo(...way(t + 0.06 + 0.08 * (1 - t)));
    ctx.stroke();
  }
  drawCloud(ctx, 'mist', x + 4, HEAD - 4, 30, 0.62 + 0.1 * Math.sin(9 * clock), 0.42);
  for (const side of [-1, 1]) {
    drawCloud(ctx, 'mist', x + 6 + 27 * side, HEAD + 50, 20, 0.5 + 0.12 * Math.sin(11 * clock + side), 0.5);
  }
  ctx.fillStyle = '#fbfaf2';
  for (let n = 0; n < 12; n++) {
    const side = n % 2 ? 1 : -1;
    const t = (1.7 * clock + 0.29 * n) % 1;
    const size = n % 3 ? 3 : 5;
    const dx = side * (16 + (44 + 11 * (n % 6)) * t);
    ctx.globalAlpha = 0.95 * (1 - t);
    // A thrown drop rises about 7.5 pixels in the first quarter of its life, then comes down to 54
    // below the crown, fading as it goes.
    ctx.fillRect(Math.round(x + dx), Math.round(HEAD - 12 - 62 * t + 128 * t * t), size, size);
  }
  // The drops leave their own alpha behind; the shadow under the sitter would be drawn too faint
  // without this.
  ctx.globalAlpha = 1;
  ctx.fillStyle = 'rgba(24,40,50,0.28)';
  ctx.beginPath();
  ctx.ellipse(x, y - 2, 62, 8, 0, 0, 2 * Math.PI);
  ctx.fill();
  // Nine puffs from 66 left to 66 right of the seat, laid over the shadow to hide where body and
  // water meet.
  for (let n = 0; n < 9; n++) {
    const bob = Math.sin(3.1 * clock + 1.9 * n);
    drawCloud(ctx, 'mist', x - 66 + 16.5 * n, y + 1 + bob, 17 + 3 * bob, 0.72, 0.5);
  }
  ctx.strokeStyle = `rgba(250,252,248,${(0.5 + 0.2 * Math.sin(6 * clock)).toFixed(3)})`;
  ctx.beginPath();
  ctx.ellipse(x, y + 3, 76 + 3 * Math.sin(4 * clock), 11, 0, 0, 2 * Math.PI);
  ctx.stroke();
}

function drawMist(ctx: Ctx, clock: number): void {
  for (const [y, pace, wide] of [
    [510, 7, 250],
    [464, 10, 200],
    [418, 13, 170],
  ] as const) {
    for (const start of [120, 620]) {
      // The middle of a cloud wanders from `wide` beyond the left edge to `wide` beyond the right
      // before it returns. The higher bands drift faster.
      const x = ((start + pace * clock + y) % (STAGE.width + 2 * wide)) - wide;
      drawCloud(ctx, 'mist', x, y, wide, 0.3, 0.16);
    }
  }
}

/** For a moment there is nothing but the one who breathes. */
function drawHush(ctx: Ctx, still: number): void {
  if (still <= 0) return;
  const { x } = SEAT;
  const y = SEAT.y - 0.5 * WATERFALL_FIGURE_HEIGHT;
  const dusk = ctx.createRadialGradient(x, y, 70, x, y, 520);
  dusk.addColorStop(0, 'rgba(8,20,30,0)');
  // Squared, so the hush comes on slowly: half of `still` gives 0.18 of darkness, the whole 0.72.
  // Within 70 pixels of the sitter it stays clear.
  dusk.addColorStop(1, `rgba(8,20,30,${(0.72 * still * still).toFixed(3)})`);
  ctx.fillStyle = dusk;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  drawLamplight(ctx, x, y, 150, 0.34 * still * still);
}

/** On white water a coloured line needs ink on both sides. */
function strokeRing(ctx: Ctx, radius: number, colour: string, width: number, alpha = 1): void {
  const { x, y } = CIRCLE;
  ctx.globalAlpha = 0.5 * alpha;
  ctx.strokeStyle = WATERFALL_PALETTE.ink;
  // Four wider than the line itself, so 2 pixels of ink are left on either side.
  ctx.lineWidth = width + 4;
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
  ctx.stroke();
  ctx.globalAlpha = alpha;
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  // Strokes the same circle again; the path is still there, as no new one was begun.
  ctx.stroke();
  ctx.globalAlpha = 1;
}

function drawBreathRings(ctx: Ctx, { phase, breath, ring, grade, flash }: WaterfallView): void {
  const { x, y } = CIRCLE;
  ctx.fillStyle = 'rgba(201,162,39,0.1)';
  ctx.beginPath();
  ctx.arc(x, y, HELD_RING, 0, 2 * Math.PI);
  ctx.fill();
  // The target breathes by 2 in 100 around `HELD_RING`. The test below uses the fixed radius, not
  // this moving one.
  strokeRing(ctx, HELD_RING * (1 + 0.02 * Math.sin(4 * breath)), WATERFALL_PALETTE.target, 3);
  if (phase === 'breathe') {
    const isNear = Math.abs(ring - HELD_RING) <= GOOD_WITHIN;
    // The radius is held at 2 or more, because `arc` throws on a negative one. Colour and width
    // change as soon as a release would fall within `GOOD_WITHIN`.
    strokeRing(
      ctx,
      Math.max(2, ring),
      isNear ? WATERFALL_PALETTE.ringHot : WATERFALL_PALETTE.ring,
      isNear ? 5 : 3,
      0.9,
    );
  }
  // Spreads from the target to 40 pixels beyond it while `flash` falls, and fades with it.
  if (grade && flash > 0) strokeRing(ctx, HELD_RING + 40 * (1 - flash), GRADES[grade][1], 4, flash);
}

function drawWords(ctx: Ctx, view: WaterfallView, fit: StageFit): void {
  const { title, rounds, finished, phase, grade } = view;
  const k = wordScaleIn(fit, 1.5);
  const titleFont = taleFont(22 * k, 700);
  // Set ahead of the fitting below, which is given no font of its own.
  ctx.font = titleFont;
  // After the last breath `finished` equals `rounds`; the cap keeps it from counting one too many.
  const step = `Breath ${Math.min(finished + 1, rounds)} of ${rounds}`;
  drawLabelPlate(ctx, 480, 20 + 22 * k, [
    { text: fitTextEllipsis(ctx, title, fit.seen - 60), font: titleFont, color: WATERFALL_PALETTE.washi },
    { text: step, font: textFont(14 * wordScaleIn(fit)), color: WATERFALL_PALETTE.washiDim },
  ]);
  if (!grade || phase === 'result') return;
  const [text, color] = GRADES[grade];
  drawLabelPlate(ctx, 480, 198, [{ text, font: taleFont(22 * k, 700), color }]);
}

/**
 * Order carries the picture: the dark lee goes behind the sitter, the breaking water over him,
 * then mist and hush, and rings and words last so that nothing dims them.
 */
export function drawWaterfall(
  ctx: Ctx,
  view: WaterfallView,
  pictures: FallsPictures,
  person: StagePerson,
  fit: StageFit,
): void {
  const { clock, breath } = view;
  const { gorge, lantern, torii } = pictures;
  // Names which of the three still pictures are there, so the key of the backdrop changes when one
  // arrives late.
  const arrived = [gorge, lantern, torii].map(Boolean).join();
  layBackdrop(ctx, `falls ${arrived}`, (pen) => paintStillness(pen, pictures));
  drawFalls(ctx, pictures, clock);
  drawPool(ctx, pictures, clock);
  drawPartedWater(ctx);
  // Rounded to whole pixels, the sway moves him by one at most, between 585 and 587.
  drawStagePerson(ctx, person, SEAT.x, Math.round(SEAT.y + waterfallSway(breath, 0)), WATERFALL_FIGURE_HEIGHT);
  drawBreakingWater(ctx, pictures, clock);
  drawMist(ctx, clock);
  drawHush(ctx, view.still);
  drawBreathRings(ctx, view);
  drawWords(ctx, view, fit);
}
