/** What runs away from the viewer: the walls, gates and fences along the western and eastern edge. */
import type { Point, Rect } from '../../../rules/records/world';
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

/** A beam between two points of the world, each at the scale of its own row, with an inked edge and a lit top. */
function beamBetween(
  { ctx, view }: TownPicture,
  colour: string,
  thick: number,
  height: number,
  from: Point,
  to: Point,
  over: number,
): void {
  const a = scaleAt(view, from.y);
  const b = scaleAt(view, to.y);
  const ax = screenX(view, from.x, from.y);
  const ay = screenY(view, from.y) - height * a;
  const bx = screenX(view, to.x, to.y);
  const by = screenY(view, to.y) - height * b;
  const dx = (bx - ax) * over;
  const dy = (by - ay) * over;
  const stroke = (style: string, width: number, lift: number) => {
    ctx.strokeStyle = style;
    ctx.lineWidth = width * b;
    ctx.beginPath();
    ctx.moveTo(ax - dx, ay - dy - lift * a);
    ctx.lineTo(bx + dx, by + dy - lift * b);
    ctx.stroke();
  };
  stroke(INK, thick + 2, 0);
  stroke(colour, thick, 0);
  stroke('rgba(246, 231, 196, 0.3)', 0.2 * thick, 0.34 * thick);
}

const CAPS: Readonly<Record<GateVariant, string>> = {
  0: '#b5935a',
  1: '#3f3a48',
  2: '#56607a',
  3: '#6e5a50',
  4: '#7f745f',
};

/** The lintel from post to post over the street, and the tie below it. */
export function drawGateLintel(town: TownPicture, variant: GateVariant, far: Point, near: Point): void {
  const isSacred = variant === 1 || variant === 4;
  const top = isSacred ? 76 : 63;
  beamBetween(town, BEAM_COLOURS[variant], 5, top - 16, far, near, 0.04);
  beamBetween(town, BEAM_COLOURS[variant], 7, top - 5, far, near, 0.1);
  beamBetween(town, town.season === 'Winter' ? SNOW : CAPS[variant], 6, top, far, near, 0.14);
}

const FENCE_HEIGHT = 24;
const FENCE_THICKNESS = 4;
const BOARD_STEP = 8;

/** A fence of boards that leads away from the viewer: one slanting face, with its top seen from above. */
export function drawFenceAway(town: TownPicture, { x, y, w, h }: Rect): void {
  const { ctx, view, season } = town;
  const middle = x + w / 2;
  place(town, north, middle, middle + FENCE_THICKNESS, y);
  place(town, south, middle, middle + FENCE_THICKNESS, y + h);
  slab(ctx, INK, -1, FENCE_HEIGHT + 2, -0.4, -0.4);
  const isLeaningRight = north.x > south.x;
  const face = isLeaningRight ? 1 : 0;
  slab(ctx, BEAM_COLOURS[3], 0, FENCE_HEIGHT, face, face);
  ctx.strokeStyle = INK;
  ctx.lineWidth = 0.8 * south.scale;
  ctx.beginPath();
  for (let row = Math.ceil(y / BOARD_STEP) * BOARD_STEP; row < y + h; row += BOARD_STEP) {
    const scale = scaleAt(view, row);
    const at = screenX(view, middle + face * FENCE_THICKNESS, row);
    const foot = screenY(view, row);
    ctx.moveTo(at, foot);
    ctx.lineTo(at, foot - FENCE_HEIGHT * scale);
  }
  ctx.stroke();
  slab(ctx, INK, FENCE_HEIGHT, FENCE_HEIGHT, -0.5, 1.5);
  slab(ctx, season === 'Winter' ? SNOW : BEAM_COLOURS[0], FENCE_HEIGHT + 1, FENCE_HEIGHT + 1, -0.1, 1.1);
}
