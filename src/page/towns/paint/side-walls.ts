/** The walls along the western and eastern edge, which run away from the viewer. */
import type { WallSegment } from '../../../rules/towns/forts-layout';
import { scaleAt, screenX, screenY } from '../../worldmap/view';
import type { TownPicture } from './target';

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
export function drawSideWall(town: TownPicture, { role, x, w, y0, y1, worldH }: WallSegment): void {
  const { ctx, width, stature, season } = town;
  const look = stature === 'capital' ? COURT : CASTLE;
  const isWest = x < width / 2;
  const line = isWest ? x + w : x;
  const edge = isWest ? x : x + w;
  place(town, north, line, edge, y0);
  place(town, south, line, edge, y1);
  const eave = look.roofShare * worldH;
  if (role === 'gate-v') {
    // The street passes below: only the room over it is there.
    slab(ctx, INK, 0.56 * worldH, eave);
    slab(ctx, look.plaster, 0.6 * worldH, eave);
  } else {
    const foot = look.stoneShare * worldH;
    slab(ctx, look.stone, 0, foot);
    slab(ctx, look.plaster, foot, eave);
    const step = (eave - foot) / (look.stripes + 1);
    for (let i = 1; i <= look.stripes; i++) slab(ctx, look.stripe, foot + i * step - 1, foot + i * step + 1);
    slab(ctx, look.stoneLine, foot - 1, foot + 1);
  }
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
