/** A merchant's balance between two tables, its pans on cords. */
import { drawParchmentPanel } from '../../kit/canvas-hud';
import { taleFont } from '../../kit/lettering';
import { lay, oval, type Thing } from './cut-out';
import { DARK, drawPlace, GOLD, type Loaded, PALE, readableSize, SEAL } from './picture-frame';

/**
 * Draws one frame of a weighing from the stage, the weights laid on and the angle of the beam. The
 * parts are cut-outs with their own small coordinates, each laid on the canvas by a chosen point.
 * The angle is turned once into offsets for the beam's ends, from which pans, loads and captions
 * all hang, so they move together. Whether the balance counts as level is told by the caller and
 * not worked out here.
 */
type Ctx = CanvasRenderingContext2D;

/** What of the weighing is seen. */
interface Weighing {
  /** 0 while the balance is set, then the parcel on the pan. */
  stage: number;
  /**
   * From stage 1 on, each value must be a key of `BLOCKS`. An empty list leaves the right pan bare
   * and reads as 0 units.
   */
  weights: readonly number[];
}

const PIVOT = [450, 135] as const;
/**
 * Must agree with the beam's cut-out, whose end knobs sit 222 from its middle; otherwise the cords
 * would part from the beam.
 */
const ARM = 220;
const CORD = 130;

const post: Thing = {
  w: 220,
  h: 304,
  cut(c) {
    c.fill('#6b3a24', 'M98 24h24v246h-24Z');
    c.fill('#8a5236', 'M101 24h6v246h-6Z');
    c.fill('#b98a3e', 'M94 60h32v8h-32ZM94 236h32v8h-32Z');
    c.fill('#5a2f1e', 'M64 266h92l12 16h-116Z');
    c.fill('#7a4630', 'M12 280h196v20h-196Z');
    c.fill('#9c6444', 'M12 280h196v5h-196Z');
    c.fill('#3b2118', 'M20 298h30v4h-30ZM170 298h30v4h-30Z');
  },
};

const beam: Thing = {
  w: 468,
  h: 46,
  cut(c) {
    c.fill('#b98a3e', 'M10 20Q120 12 214 8h40Q348 12 458 20v8Q348 32 254 36h-40Q120 32 10 28Z');
    c.fill('#e2bd62', 'M14 20Q120 14 214 10h40Q348 14 454 20v2Q348 17 254 15h-40Q120 17 14 22Z');
    c.fill('#8a6428', `${oval(12, 24, 8)}${oval(456, 24, 8)}`);
    c.fill('#f0d58c', oval(234, 22, 13));
    c.fill('#5a2f1e', oval(234, 22, 5));
  },
};

const pan: Thing = {
  w: 188,
  h: 32,
  cut(c) {
    c.fill('#a87b34', 'M4 6h180q-16 24 -90 24t-90 -24Z');
    c.fill('#e2bd62', 'M2 3h184v6h-184Z');
    c.fill('#c99a48', 'M26 13h136q-20 6 -68 6t-68 -6Z');
  },
};

function sack(cloth: string, lit: string, dim: string, cord: string): Thing {
  return {
    w: 112,
    h: 96,
    // Painted in order: the cord comes after body and neck because it covers the place where they
    // meet.
    cut(c) {
      c.fill(cloth, 'M20 92Q2 90 6 66Q12 38 42 34L70 34Q100 38 106 66Q110 90 92 92Z');
      c.fill(lit, 'M16 64Q20 46 42 40L48 44Q30 54 26 74Z');
      c.fill(dim, 'M78 88Q98 84 96 62L104 66Q108 90 92 92L40 92Z');
      c.fill(cloth, 'M44 34L30 8L46 14L56 4L66 14L84 8L68 34Z');
      c.line(dim, 2, 'M50 30L44 16M62 30L66 16');
      c.fill(cord, 'M40 29h32v8h-32Z');
      c.line(cord, 4, 'M66 36l10 14M60 36l2 16');
    },
  };
}

/** Rice, tea and salt. */
const PARCELS = [
  sack('#3d5078', '#6a80aa', '#2a3856', '#efe6d2'),
  sack('#6c7d44', '#98a866', '#4c5a30', '#c9a25f'),
  sack('#e4d7ba', '#f8f2e2', '#b3a27c', '#b23c27'),
] as const;

/** A weight of bronze; heavier ones stand taller. */
const block = (height: number): Thing => ({
  w: 24,
  h: height + 8,
  // The parts follow from `height`: for 14 the body runs from 8 to 20, and the foot covers its
  // lowest five.
  cut(c) {
    c.fill('#8a6a34', 'M8 2h8v8h-8Z');
    c.fill('#b08844', `M2 8h20v${height - 2}h-20Z`);
    c.fill('#dcb766', `M4 8h4v${height - 2}h-4Z`);
    c.fill('#6f5226', `M2 ${height + 1}h20v5h-20Z`);
  },
});

const BLOCKS: Readonly<Record<number, Thing>> = {
  1: block(14),
  2: block(18),
  4: block(23),
  8: block(29),
  16: block(36),
  32: block(44),
};
/**
 * Kept out of `BLOCKS`, since ten is no weight to choose there; it stands on both pans while the
 * balance is set.
 */
const TEN = block(32);

function drawPan(ctx: Ctx, x: number, y: number, things: readonly Thing[]): void {
  ctx.strokeStyle = DARK;
  // The same cords twice, wide and dark and then narrow and pale, which leaves a dark edge on both
  // sides.
  for (const [width, colour] of [
    [5, DARK],
    [2, '#e4d7ba'],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.moveTo(x - 86, y + CORD);
    ctx.lineTo(x, y);
    ctx.lineTo(x + 86, y + CORD);
    ctx.stroke();
  }
  // Centres the row on the pan at 25 apart: three things stand at -25, 0 and 25. Blocks are 24
  // wide, so they do not overlap, and six reach 74.5 to either side, within the pan. The pan is
  // laid afterwards, over their feet.
  for (const [i, thing] of things.entries())
    lay(ctx, thing, x + 25 * (i - (things.length - 1) / 2), y + CORD + 2, { at: [thing.w / 2, thing.h] });
  lay(ctx, pan, x, y + CORD, { at: [94, 2] });
}

function drawGauge(ctx: Ctx, angle: number, level: boolean): void {
  drawParchmentPanel(ctx, 352, 20, 196, 48, { alpha: 0.8 });
  ctx.fillStyle = '#b8a678';
  ctx.fillRect(365, 46, 170, 2);
  for (let x = 365; x <= 535; x += 17) ctx.fillRect(x, 42, 1, 10);
  ctx.fillStyle = PALE;
  ctx.fillRect(448, 28, 4, 34);
  // The middle of the scale is 450, and its ends are reached at an angle of 0.2125 either way.
  // Nothing holds the pointer back beyond that, so the caller has to keep the swing small.
  const x = 450 + 400 * angle;
  ctx.fillStyle = level ? GOLD : SEAL;
  ctx.beginPath();
  ctx.moveTo(x, 47);
  ctx.lineTo(x - 9, 28);
  ctx.lineTo(x + 9, 28);
  ctx.fill();
  ctx.fillRect(x - 2, 44, 4, 18);
}

/** `angle` is that of the beam as it swings; below zero the reference side hangs lower. */
export function drawBalanceScene(
  ctx: Ctx,
  place: Loaded,
  { stage, weights }: Weighing,
  angle: number,
  level: boolean,
  shownWidth: number,
): void {
  drawPlace(ctx, place, 110, 0.72);
  const [px, py] = PIVOT;
  lay(ctx, post, px, py, { at: [110, 20] });
  // Canvas y grows downwards, so a positive angle lowers the left pan. At 0.1 `dy` is about 22:
  // the parcel sinks by that much and the weights rise by as much.
  const [dx, dy] = [ARM * Math.cos(angle), ARM * Math.sin(angle)];
  // Undefined at stage 0 and again past the last parcel; the first case shows the ten instead, the
  // second an empty pan.
  const parcel = PARCELS[stage - 1];
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  const loads = stage === 0 ? [TEN] : weights.map((weight) => BLOCKS[weight]!);
  drawPan(ctx, px - dx, py + dy, stage === 0 ? [TEN] : parcel ? [parcel] : []);
  drawPan(ctx, px + dx, py - dy, loads);
  // The sign is turned because a positive canvas rotation would lower the right end, against the
  // pans.
  lay(ctx, beam, px, py, { turn: -angle, at: [234, 22] });
  drawGauge(ctx, angle, level);

  // After the last parcel the balance still stands there, but without captions.
  if (stage > PARCELS.length) return;
  const size = readableSize(24, shownWidth);
  ctx.font = taleFont(size, 800);
  ctx.textAlign = 'center';
  ctx.fillStyle = PALE;
  ctx.fillText(stage === 0 ? '10 units' : 'Parcel', px - dx, py + dy + 192);
  ctx.fillText(stage === 0 ? '10 units' : `${total} units`, px + dx, py - dy + 192);
}
