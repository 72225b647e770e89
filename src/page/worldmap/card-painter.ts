/**
 * The slanted land drawn by the graphics card, out of the same painted pieces that the flat canvas copies. One canvas
 * holds the ground on top and below it the standing rows in bands, between which the figures are drawn.
 * Fetched only where it is used.
 */
import type { Chunk } from '../kit/chunk-cache';
import { piecesInSight } from '../kit/lay-ground';
import type { MapView } from '../kit/view';
import type { GroundLayer } from './ground';
import { middleOf, placeOnRow, rowsInSight } from './lay-rows';
import type { StandingLayer } from './standing-land';

export interface CardPainter {
  /** Draws the land as it is seen now; `isCut`: something that is drawn later stands in this row. False: not this time. */
  paint(view: MapView, density: number, ground: GroundLayer, standing: StandingLayer, isCut: RowTest): boolean;
  layGround(ctx: CanvasRenderingContext2D): void;
  /** False when there was no room for the row: then the canvas has to copy it. */
  layRow(ctx: CanvasRenderingContext2D, row: number): boolean;
  height(): number;
  release(): void;
}

type RowTest = (row: number) => boolean;

const PLACE_A_PIECE = `#version 300 es
uniform vec2 canvasSize;
uniform vec4 box;
out vec2 inPiece;
void main() {
  vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  vec2 place = mix(box.xy, box.zw, corner) / canvasSize;
  inPiece = corner;
  gl_Position = vec4(2.0 * place.x - 1.0, 1.0 - 2.0 * place.y, 0.0, 1.0);
}`;

/** A piece of the ground asks for every pixel which point of the world is seen there: the slant of `tilt.ts`, backwards. */
const COLOUR_A_PIECE = `#version 300 es
precision highp float;
uniform sampler2D piece;
uniform vec2 canvasSize;
uniform bool isGround;
/** The view's size, and canvas pixels for each of its pixels. */
uniform vec3 view;
/** S and K of the slant. */
uniform vec2 slant;
/** Where the piece begins, right of the camera and beyond the near edge, and its size. */
uniform vec4 land;
in vec2 inPiece;
out vec4 colour;
void main() {
  vec2 at = inPiece;
  if (isGround) {
    vec2 seen = vec2(gl_FragCoord.x, canvasSize.y - gl_FragCoord.y) / view.z;
    float e = exp((view.y - seen.y) * slant.y / slant.x);
    vec2 world = vec2((seen.x - view.x / 2.0) * e / slant.x, (e - 1.0) / slant.y);
    at = vec2(world.x - land.x, land.y - world.y) / land.zw;
    if (at.x < 0.0 || at.y < 0.0 || at.x >= 1.0 || at.y >= 1.0) discard;
  }
  colour = texture(piece, at);
}`;

/** The canvas is this many times as high as the view. */
const ROOM = 3;
/** More new pieces than this in one frame would make it stutter. */
const NEW_PIECES = 8;
/** Pieces that were not seen for this many frames are given up. */
const FORGET_AFTER = 90;

interface Band {
  last: number;
  /** Canvas pixels: where the band lies on the screen, and where on the card's canvas. */
  top: number;
  height: number;
  from: number;
}

/** Null where the browser offers no context or refuses the programme. The callbacks tell of a card that was taken away. */
export function makeCardPainter(onLost: () => void, onRestored: () => void): CardPainter | null {
  const canvas = document.createElement('canvas');
  const gl = canvas.getContext('webgl2', { antialias: false, depth: false });
  const program = gl && linkProgram(gl);
  if (!program) return null;
  let isReleased = false;
  canvas.addEventListener('webglcontextlost', (event) => {
    // Only then does the browser give it back.
    event.preventDefault();
    if (!isReleased) onLost();
  });
  canvas.addEventListener('webglcontextrestored', () => {
    if (!isReleased) onRestored();
  });

  const settings = Object.fromEntries(
    ['canvasSize', 'box', 'isGround', 'view', 'slant', 'land'].map((name) => [
      name,
      gl.getUniformLocation(program, name),
    ]),
  );
  gl.useProgram(program);
  gl.enable(gl.BLEND);
  gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
  gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);

  const pictures = new Map<Chunk, { texture: WebGLTexture; seenAt: number }>();
  const bands = new Map<number, Band>();
  let frame = 0;
  let viewHeight = 0;

  const upload = (piece: Chunk) => {
    const texture = gl.createTexture()!;
    gl.bindTexture(gl.TEXTURE_2D, texture);
    for (const side of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T]) {
      gl.texParameteri(gl.TEXTURE_2D, side, gl.CLAMP_TO_EDGE);
    }
    for (const size of [gl.TEXTURE_MIN_FILTER, gl.TEXTURE_MAG_FILTER]) {
      gl.texParameteri(gl.TEXTURE_2D, size, gl.NEAREST);
    }
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, piece.canvas!);
    pictures.set(piece, { texture, seenAt: frame });
  };

  /** False while more is missing than one frame can take. */
  const fetchPieces = (pieces: readonly Chunk[]): boolean => {
    let fetched = 0;
    for (const piece of pieces) {
      const known = pictures.get(piece);
      if (known) known.seenAt = frame;
      else if (fetched++ < NEW_PIECES) upload(piece);
    }
    if (frame % FORGET_AFTER === 0) {
      for (const [piece, { texture, seenAt }] of pictures) {
        if (seenAt > frame - FORGET_AFTER) continue;
        gl.deleteTexture(texture);
        pictures.delete(piece);
      }
    }
    return fetched <= NEW_PIECES;
  };

  const draw = (piece: Chunk, left: number, top: number, right: number, bottom: number) => {
    gl.bindTexture(gl.TEXTURE_2D, pictures.get(piece)!.texture);
    gl.uniform4f(settings.box!, left, top, right, bottom);
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, 4);
  };

  const drawGround = (view: MapView, density: number, pieces: readonly Chunk[]) => {
    const { S, K, yNear, camCx } = view.tilt.params()!;
    gl.uniform1i(settings.isGround!, 1);
    gl.uniform3f(settings.view!, view.w, view.h, density);
    gl.uniform2f(settings.slant!, S, K);
    for (const piece of pieces) {
      const { x, y, w, h } = piece;
      gl.uniform4f(settings.land!, x - camCx, yNear - y, w, h);
      const { SX, SY } = view.tilt;
      const top = Math.max(0, Math.floor(SY(y) * density));
      const bottom = Math.min(viewHeight, Math.ceil(SY(y + h) * density));
      const left = Math.floor(Math.min(SX(x, y), SX(x, y + h)) * density);
      const right = Math.ceil(Math.max(SX(x + w, y), SX(x + w, y + h)) * density);
      if (top < bottom && left < canvas.width && right > 0) draw(piece, left, top, right, bottom);
    }
    gl.uniform1i(settings.isGround!, 0);
  };

  interface Placed {
    piece: Chunk;
    left: number;
    top: number;
    right: number;
    bottom: number;
  }

  const place = (view: MapView, density: number, row: number, piece: Chunk): Placed | null => {
    const at = placeOnRow(view, middleOf(row), density);
    if (!at) return null;
    const left = at.x(piece.x);
    const top = at.y(piece.y);
    const right = at.x(piece.x + piece.w);
    const bottom = at.y(piece.y + piece.h);
    return right <= 0 || left >= canvas.width || bottom <= 0 || top >= viewHeight
      ? null
      : { piece, left, top, right, bottom };
  };

  /** Draws rows into the next free band; without room nothing is noted, and the flat canvas copies them. */
  const drawBand = (first: number, last: number, placed: readonly Placed[], from: number): number => {
    const top = Math.max(0, Math.min(...placed.map((each) => each.top)));
    const bottom = Math.min(viewHeight, Math.max(...placed.map((each) => each.bottom)));
    const height = Math.max(0, bottom - top);
    if (from + height > canvas.height) return from;
    const band = { last, top, height, from };
    for (let row = first; row <= last; row++) bands.set(row, band);
    if (height === 0) return from;
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(0, canvas.height - from - height, canvas.width, height);
    const down = from - top;
    for (const each of placed) draw(each.piece, each.left, each.top + down, each.right, each.bottom + down);
    gl.disable(gl.SCISSOR_TEST);
    return from + height;
  };

  const copy = (ctx: CanvasRenderingContext2D, from: number, top: number, height: number) => {
    ctx.save();
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.drawImage(canvas, 0, from, canvas.width, height, 0, top, canvas.width, height);
    ctx.restore();
  };

  return {
    paint(view, density, ground, standing, isCut) {
      if (gl.isContextLost()) return false;
      frame++;
      const groundPieces = piecesInSight(view, ground);
      const rows = rowsInSight(view, standing);
      if (!fetchPieces([...groundPieces, ...rows.flatMap(({ pieces }) => pieces)])) return false;

      viewHeight = Math.round(view.h * density);
      const width = Math.round(view.w * density);
      if (canvas.width !== width || canvas.height !== ROOM * viewHeight) {
        canvas.width = width;
        canvas.height = ROOM * viewHeight;
      }
      gl.viewport(0, 0, canvas.width, canvas.height);
      gl.uniform2f(settings.canvasSize!, canvas.width, canvas.height);
      gl.clear(gl.COLOR_BUFFER_BIT);
      drawGround(view, density, groundPieces);

      bands.clear();
      let next = viewHeight;
      let first = rows[0]?.row ?? 0;
      let placed: Placed[] = [];
      for (const [i, { row, pieces }] of rows.entries()) {
        for (const piece of pieces) {
          const seen = place(view, density, row, piece);
          if (seen) placed.push(seen);
        }
        if (!isCut(row) && i < rows.length - 1) continue;
        next = drawBand(first, row, placed, next);
        first = row + 1;
        placed = [];
      }
      return !gl.isContextLost();
    },
    layGround: (ctx) => copy(ctx, 0, 0, viewHeight),
    layRow(ctx, row) {
      const band = bands.get(row);
      if (band?.last === row && band.height > 0) copy(ctx, band.from, band.top, band.height);
      return band !== undefined;
    },
    height: () => canvas.height,
    release() {
      isReleased = true;
      pictures.clear();
      gl.getExtension('WEBGL_lose_context')?.loseContext();
      canvas.width = 0;
    },
  };
}

function linkProgram(gl: WebGL2RenderingContext): WebGLProgram | null {
  const program = gl.createProgram();
  for (const [kind, text] of [
    [gl.VERTEX_SHADER, PLACE_A_PIECE],
    [gl.FRAGMENT_SHADER, COLOUR_A_PIECE],
  ] as const) {
    const shader = gl.createShader(kind)!;
    gl.shaderSource(shader, text);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  if (gl.getProgramParameter(program, gl.LINK_STATUS)) return program;
  const logs = [...gl.getAttachedShaders(program)!.map((shader) => gl.getShaderInfoLog(shader))];
  console.warn('[gl] program link failed:', gl.getProgramInfoLog(program), ...logs);
  return null;
}
