/** What runs away from the viewer: the walls, gates and fences along the western and eastern edge. */
import type { GateVariant, WallSegment } from '../../../rules/towns/forts-layout';
import { scaleAt, screenX, screenY } from '../../kit/view';
import type { TownPicture } from './town-picture';

interface WallLook {
  stone: string;
  stoneLine: string;
  plaster: string;
  /** Lines along the plaster. */
  stripe: string;
  stripes: number;
  roof: string;
  roofLit: string;
  roofLine: string;
  /** Shares of the height that are stone, and that lie under the roof. */
  stoneShare: number;
  roofShare: number;
}

/** The same walls as in the pictures of those that face the viewer. */
const CASTLE: WallLook = {
  stone: '#7c766b',
  stoneLine: '#4d4850',
  plaster: '#d6ccb8',
  stripe: '#b7ab96',
  stripes: 1,
  roof: '#4b4d5c',
  roofLit: '#6b6c7a',
  roofLine: '#373849',
  stoneShare: 0.38,
  roofShare: 0.78,
};
const COURT: WallLook = {
  stone: '#7c766b',
  stoneLine: '#4d4850',
  plaster: '#bd9a6c',
  stripe: '#efe6d2',
  stripes: 5,
  roof: '#5c7a6e',
  roofLit: '#84997f',
  roofLine: '#425a55',
  stoneShare: 0.27,
  roofShare: 0.82,
};
const SNOW = '#e9eef2';
const SNOW_SHADE = '#cbd7e2';
const INK = '#1b1512';

/** Pixels of the world between two lines of tiles or stones. */
const TILE_STEP = 8;

/** The two ends of the piece on the screen; filled anew for each one. */
const north = { x: 0, outer: 0, y: 0, scale: 1 };
const south = { x: 0, outer: 0, y: 0, scale: 1 };

/** A slab between two heights above the ground, at the wall's inner (0) to its outer side (1). */
function slab(
  ctx: CanvasRenderingContext2D,
  colour: string,
  low: number,
  high: number,
  lowSide = 0,
  highSide = lowSide,
): void {
  const at = (end: typeof north, side: number) => end.x + (end.outer - end.x) * side;
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.moveTo(at(north, lowSide), north.y - low * north.scale);
  ctx.lineTo(at(south, lowSide), south.y - low * south.scale);
  ctx.lineTo(at(south, highSide), south.y - high * south.scale);
  ctx.lineTo(at(north, highSide), north.y - high * north.scale);
  ctx.fill();
}

function place({ view }: TownPicture, end: typeof north, line: number, edge: number, y: number): void {
  end.scale = scaleAt(view, y);
  end.x = screenX(view, line, y);
  end.outer = screenX(view, edge, y);
  end.y = screenY(view, y);
}

/** Draws on the screen, not on a row: both ends of the piece have a scale of their own. */
export function drawSideWall(town: TownPicture, { x, w, y0, y1, worldH }: WallSegment): void {
  const { ctx, width, stature, season } = town;
  const look = stature === 'capital' ? COURT : CASTLE;
  const isWest = x < width / 2;
  const line = isWest ? x + w : x;
  const edge = isWest ? x : x + w;
  // A pixel over the next piece, so that no seam shows.
  place(town, north, line, edge, y0 - 1);
  place(town, south, line, edge, y1);
  const eave = look.roofShare * worldH;
  const foot = look.stoneShare * worldH;
  slab(ctx, look.stone, 0, foot);
  slab(ctx, look.plaster, foot, eave);
  const step = (eave - foot) / (look.stripes + 1);
  for (let i = 1; i <= look.stripes; i++) slab(ctx, look.stripe, foot + i * step - 1, foot + i * step + 1);
  slab(ctx, look.stoneLine, foot - 1, foot + 1);
  const isWhite = season === 'Winter';
  slab(ctx, INK, eave - 2, eave - 2, -0.3, 1.25);
  slab(ctx, isWhite ? SNOW : isWest ? look.roof : look.roofLit, eave, worldH, -0.25, 0.5);
  slab(ctx, isWhite ? SNOW_SHADE : isWest ? look.roofLit : look.roof, worldH, eave, 0.5, 1.2);
  if (!isWhite) drawTileLines(town, look.roofLine, line, edge, y0, y1, eave, worldH);
  slab(ctx, INK, worldH - 1, worldH + 2, 0.4, 0.6);
  slab(ctx, isWhite ? SNOW : look.roofLit, worldH, worldH + 1.5, 0.44, 0.56);
}

function drawTileLines(
  { ctx, view }: TownPicture,
  colour: string,
  line: number,
  edge: number,
  y0: number,
  y1: number,
  eave: number,
  ridge: number,
): void {
  ctx.strokeStyle = colour;
  ctx.lineWidth = scaleAt(view, y1);
  ctx.beginPath();
  for (let y = Math.ceil(y0 / TILE_STEP) * TILE_STEP; y < y1; y += TILE_STEP) {
    const scale = scaleAt(view, y);
    const row = screenY(view, y);
    const inner = screenX(view, line, y);
    const outer = screenX(view, edge, y);
    ctx.moveTo(inner - 0.25 * (outer - inner), row - eave * scale);
    ctx.lineTo((inner + outer) / 2, row - ridge * scale);
    ctx.lineTo(outer + 0.2 * (outer - inner), row - eave * scale);
  }
  ctx.stroke();
}

const BEAM_COLOURS: Readonly<Record<GateVariant, string>> = {
  0: '#8f7252',
  1: '#b1402f',
  2: '#8f7252',
  3: '#6d5446',
  4: '#938672',
};

/** A line of the world on the screen, at a height above the ground, with an inked edge. */
function beamAway(
  { ctx, view }: TownPicture,
  colour: string,
  thick: number,
  x: number,
  from: number,
  to: number,
  height: number,
): void {
  const scale = scaleAt(view, to);
  ctx.beginPath();
  ctx.moveTo(screenX(view, x, from), screenY(view, from) - height * scaleAt(view, from));
  ctx.lineTo(screenX(view, x, to), screenY(view, to) - height * scale);
  ctx.strokeStyle = INK;
  ctx.lineWidth = (thick + 1.5) * scale;
  ctx.stroke();
  ctx.strokeStyle = colour;
  ctx.lineWidth = thick * scale;
  ctx.stroke();
}

/** The beams that join the two ends of a gate over the street. */
export function drawGateBeams(town: TownPicture, variant: GateVariant, x: number, from: number, to: number): void {
  const colour = BEAM_COLOURS[variant];
  const isSacred = variant === 1 || variant === 4;
  if (isSacred) {
    beamAway(town, colour, 4, x, from, to, 57);
    beamAway(town, colour, 8, x, from, to, 72);
    return;
  }
  beamAway(town, colour, 4, x - 11, from, to, 52);
  beamAway(town, colour, 4, x + 11, from, to, 52);
  beamAway(town, colour, 6, x, from, to, 73);
}

const PICKET_STEP = 14;
const PICKET_HEIGHT = 24;

export function drawFenceAway(town: TownPicture, x: number, from: number, to: number): void {
  const { ctx, view } = town;
  beamAway(town, BEAM_COLOURS[3], 1.5, x, from, to, 17);
  beamAway(town, BEAM_COLOURS[3], 1.5, x, from, to, 7);
  for (let y = from + PICKET_STEP / 2; y < to; y += PICKET_STEP) {
    const scale = scaleAt(view, y);
    const left = screenX(view, x, y) - 2.5 * scale;
    const top = screenY(view, y) - PICKET_HEIGHT * scale;
    ctx.fillStyle = INK;
    ctx.fillRect(left - 0.5 * scale, top - 0.5 * scale, 6 * scale, (PICKET_HEIGHT + 0.5) * scale);
    ctx.fillStyle = BEAM_COLOURS[0];
    ctx.fillRect(left, top, 5 * scale, PICKET_HEIGHT * scale);
  }
}
