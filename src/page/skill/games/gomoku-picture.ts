/** A game of five in a row seen from above: wood, slate and shell, and the hand of the one across the board. */
import type { Point } from '../../../rules/records/world';
import { drawLabelPlate, drawParchmentPanel, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { pixelStamp } from '../../kit/pixel-stamp';
import { type Picture, tintedImage } from '../../kit/surface-tint';
import { drawCloud } from '../../stage/light';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { paintGameRoom } from './plain-rooms';

type Ctx = CanvasRenderingContext2D;

const GOMOKU_PALETTE = {
  board: '#c9a25f',
  boardEdge: '#b98f4a',
  line: 'rgba(20,14,8,0.7)',
  black: '#20242a',
  blackLit: '#40464e',
  white: '#efe9dd',
  whiteShade: '#b9b2a2',
  win: '#c1362f',
  active: '#c9a227',
} as const;

/**
 * Column and row on a board of nine lines; drawBoard leaves them out for other sizes.
 */
const GOMOKU_STAR_POINTS = [
  [2, 2],
  [6, 2],
  [4, 4],
  [2, 6],
  [6, 6],
] as const;

/**
 * The lines alone, from first to last, without the wooden margin. Their middle is 480, 344.
 */
const GRID = { x: 260, y: 124, side: 440 } as const;
/**
 * Size at which a stone is painted; drawStone scales it to the radius it needs.
 */
const STONE_SIZE = 54;

export interface GomokuView {
  title: string;
  you: string;
  them: string;
  /** 0 empty, 1 black, 2 white; row by row. */
  board: readonly number[];
  size: number;
  winLine: readonly number[] | null;
  phase: 'play' | 'thinking' | 'result';
  /**
   * Cell of the latest stone, the one popIn applies to and which carries the small mark.
   */
  last: number | null;
  /** Where the player's next stone would lie. */
  aimed: number | null;
  /** It covers the place: both lines through it are drawn out. */
  isFingerDown: boolean;
  /** Growth of the last stone, 0 to 1. */
  popIn: number;
  clock: number;
  /** Fingertips of the opponent, from `opponentHand`. */
  hand: Point | null;
  /** Any number; it chooses what the opponent wears. */
  sleeve: number;
}

/**
 * There is one gap fewer than there are lines: nine lines lie 55 apart. The size must be at least
 * 2, or this divides by zero.
 */
const gomokuStep = (size: number): number => GRID.side / (size - 1);

/**
 * Cells count row by row from the top left. On nine lines, cell 40 is column 4, row 4, and lies at
 * 480, 344.
 */
function stonePlace(cell: number, size: number): Point {
  const step = gomokuStep(size);
  return { x: GRID.x + (cell % size) * step, y: GRID.y + Math.floor(cell / size) * step };
}

/** The intersection nearest to a point of the stage; null off the board and half way between two. */
export function cellNear({ x, y }: Point, size: number): number | null {
  const step = gomokuStep(size);
  const [column, row] = [Math.round((x - GRID.x) / step), Math.round((y - GRID.y) / step)];
  // Has to come before the cell is worked out: column 9 of row 0 would otherwise pass for the
  // first place of row 1.
  if (Math.min(column, row) < 0 || Math.max(column, row) >= size) return null;
  const cell = row * size + column;
  const place = stonePlace(cell, size);
  return Math.hypot(x - place.x, y - place.y) > step / 2 ? null : cell;
}

/**
 * Starts and stops gently: 0.25 becomes about 0.16 and 0.5 stays. It holds for 0 to 1 only, so
 * between clamps first.
 */
const smooth = (t: number) => t * t * (3 - 2 * t);
/**
 * Above the upper edge of the stage, where the arm comes from and goes back to.
 */
const AWAY: Point = { x: 640, y: -110 };
const HOVER: Point = { x: 600, y: 96 };

/**
 * Where the opponent's fingertips are. `since` counts seconds from the beginning of his thought, and after it
 * from the moment his stone was laid on `cell`. Half a second later the board is free of his arm.
 */
export function opponentHand(since: number, cell: number | null, size: number): Point | null {
  const between = (from: Point, to: Point, t: number): Point => {
    const f = smooth(Math.min(1, Math.max(0, t)));
    return { x: from.x + (to.x - from.x) * f, y: from.y + (to.y - from.y) * f };
  };
  // While he thinks, the hand comes in and waits at HOVER from 0.45 s on. The next leg starts
  // there, so a shorter thought would make the hand jump.
  if (cell === null) return between(AWAY, HOVER, since / 0.45);
  const stone = stonePlace(cell, size);
  // Down in 0.1 s, then at rest until 0.16 s because the share below is still negative and is
  // clamped to 0, then up and away by 0.5 s.
  if (since < 0.1) return between(HOVER, stone, since / 0.1);
  return since < 0.5 ? between(stone, { x: stone.x + 60, y: AWAY.y }, (since - 0.16) / 0.34) : null;
}

const BOARD_TONES = ['#c9a25f', '#d6b16e', '#b98f4a', '#c19853', '#8a6632', '#6b4b26', '#e3c383'];

/**
 * Wood only; drawBoard rules the lines on top. The size belongs in the name because it sets the
 * number of grain strokes, 15 for nine lines.
 */
function boardStamp(size: number): HTMLCanvasElement {
  return pixelStamp(`gomoku board ${size}`, [500, 504], BOARD_TONES, (pen) => {
    // The block shows its side towards the player.
    pen.fillStyle = '#6b4b26';
    pen.fillRect(0, 0, 484, 500);
    pen.fillStyle = '#8a6632';
    pen.fillRect(2, 486, 480, 10);
    pen.fillStyle = GOMOKU_PALETTE.boardEdge;
    pen.fillRect(2, 2, 480, 482);
    pen.fillStyle = GOMOKU_PALETTE.board;
    pen.fillRect(6, 6, 472, 472);
    const lines = size + 6;
    for (let n = 0; n < lines; n++) {
      // One stroke in the middle of each equal strip. The bends come from sines of n, so the grain
      // is the same each time.
      const x = 6 + (472 * (n + 0.5)) / lines;
      pen.strokeStyle = n % 3 ? '#c19853' : '#d6b16e';
      pen.lineWidth = n % 4 ? 2 : 6;
      pen.beginPath();
      pen.moveTo(x, 6);
      pen.bezierCurveTo(x + 9 * Math.sin(n), 160, x - 11 * Math.cos(2 * n), 320, x + 6 * Math.sin(3 * n), 478);
      pen.stroke();
    }
    pen.fillStyle = '#e3c383';
    pen.fillRect(4, 4, 476, 2);
    pen.fillRect(4, 4, 2, 476);
  });
}

function stoneStamp(colour: 1 | 2): HTMLCanvasElement {
  const isBlack = colour === 1;
  const { black, blackLit, white, whiteShade } = GOMOKU_PALETTE;
  const tones = isBlack ? [black, blackLit, '#2e333a', '#6a727b'] : [white, whiteShade, '#d9d2c3', '#fffdf6'];
  return pixelStamp(
    isBlack ? 'slate stone' : 'shell stone',
    [STONE_SIZE, STONE_SIZE],
    tones,
    (pen) => {
      const half = STONE_SIZE / 2;
      // The light falls from the upper left, away from the shadow that drawStone puts at the lower
      // right.
      const light = pen.createRadialGradient(half - 9, half - 10, 2, half - 4, half - 5, half + 4);
      light.addColorStop(0, isBlack ? blackLit : white);
      // Slate darkens by half way out, shell stays bright to 0.72 and shades only at the rim.
      light.addColorStop(isBlack ? 0.5 : 0.72, isBlack ? '#2e333a' : white);
      light.addColorStop(1, isBlack ? black : whiteShade);
      pen.fillStyle = light;
      pen.beginPath();
      pen.arc(half, half, half - 1, 0, 2 * Math.PI);
      pen.fill();
      pen.fillStyle = isBlack ? '#6a727b' : '#fffdf6';
      pen.beginPath();
      pen.ellipse(half - 9, half - 11, 6, 3.5, -0.7, 0, 2 * Math.PI);
      pen.fill();
      // The rest is for shell alone.
      if (isBlack) return;
      // Growth lines of the shell.
      pen.strokeStyle = '#d9d2c3';
      pen.lineWidth = 2;
      for (const dx of [4, 12]) {
        pen.beginPath();
        pen.arc(half - 30 + dx, half + 8, 30, -0.5, 0.62);
        pen.stroke();
      }
    },
    isBlack ? '#0e0f12' : '#7d7566',
  );
}

/**
 * Any colour but 1 comes out as shell, so the caller has to skip empty places.
 */
function drawStone(ctx: Ctx, colour: number, x: number, y: number, radius: number): void {
  ctx.fillStyle = 'rgba(20,12,6,0.28)';
  ctx.beginPath();
  ctx.arc(x + 1.5, y + 2, radius + 1, 0, 2 * Math.PI);
  ctx.fill();
  // Whole pixels for size and corner: a radius of 23.1 gives a side of 46.
  const side = Math.round(2 * radius);
  ctx.drawImage(stoneStamp(colour === 1 ? 1 : 2), Math.round(x - radius), Math.round(y - radius), side, side);
}

/** Turned from one dark block, heaped with fourteen stones. */
function drawBowl(ctx: Ctx, colour: 1 | 2, x: number, y: number): void {
  const tones = ['#5c2f22', '#7c4632', '#a2644a', '#2a1512', '#3d2019'];
  const bowl = pixelStamp(
    'stone bowl',
    [112, 112],
    tones,
    (pen) => {
      for (const [radius, tone, shift] of [
        [54, '#5c2f22', 0],
        [50, '#7c4632', -2],
        [46, '#a2644a', -3],
        [43, '#3d2019', 0],
        [40, '#2a1512', 2],
      ] as const) {
        pen.fillStyle = tone;
        pen.beginPath();
        pen.arc(56 + shift, 56 + shift, radius, 0, 2 * Math.PI);
        pen.fill();
      }
    },
    '#1b1512',
  );
  ctx.fillStyle = 'rgba(20,12,6,0.3)';
  ctx.beginPath();
  ctx.arc(x + 6, y + 8, 54, 0, 2 * Math.PI);
  ctx.fill();
  ctx.drawImage(bowl, x - 56, y - 56);
  for (let n = 0; n < 14; n++) {
    // Nine stones in a ring of 25, four in a ring of 11, and the last in the middle on top of
    // them.
    const reach = n < 9 ? 25 : n < 13 ? 11 : 0;
    const turn = n < 9 ? (2 * Math.PI * n) / 9 : (2 * Math.PI * n) / 4 + 0.4;
    drawStone(ctx, colour, x + reach * Math.cos(turn), y + reach * Math.sin(turn), 13);
  }
}

/** Drawn around the fingertips, the arm running up and away over the far edge. */
const HAND = { wide: 220, high: 620, tipX: 92, tipY: 596 } as const;

/** Cloth, its light and its folds. */
const SLEEVES = [
  ['#6b5138', '#86684a', '#4a3524'],
  ['#34466a', '#4c638e', '#222d47'],
  ['#743b36', '#95544b', '#4d2522'],
  ['#56604f', '#737f69', '#393f35'],
] as const;

function handStamp(sleeve: number): HTMLCanvasElement {
  // The remainder picks the cloth, so 6 wears the same as 2. The stamp's name uses it as well, and
  // both share one picture.
  const [cloth, lit, fold] = SLEEVES[sleeve % SLEEVES.length]!;
  const tones = ['#d9a878', '#c08d60', '#eec396', '#9a6a45', cloth, lit, fold, '#e8e0d0', '#74543a'];
  return pixelStamp(
    `hand over the board ${sleeve % SLEEVES.length}`,
    [HAND.wide, HAND.high],
    tones,
    (pen) => {
      const { tipX, tipY } = HAND;
      pen.lineCap = 'round';
      pen.lineJoin = 'round';
      // Points are measured from the fingertips, with negative y running up the arm. The first
      // lineTo only sets the start.
      const limb = (tone: string, width: number, ...points: readonly Point[]) => {
        pen.strokeStyle = tone;
        pen.lineWidth = width;
        pen.beginPath();
        for (const { x, y } of points) pen.lineTo(tipX + x, tipY + y);
        pen.stroke();
      };
      const at = (x: number, y: number): Point => ({ x, y });
      // Folded fingers lie behind, the stone is held between the first two.
      limb('#9a6a45', 25, at(56, -78), at(50, -46), at(36, -40));
      limb('#c08d60', 21, at(56, -80), at(51, -48), at(38, -43));
      limb('#9a6a45', 25, at(38, -84), at(30, -42), at(20, -33));
      limb('#c08d60', 21, at(38, -86), at(31, -44), at(22, -36));
      // The palm covers the roots of the folded fingers, and the two that hold the stone are laid
      // over the palm.
      limb('#9a6a45', 66, at(34, -112), at(44, -150));
      limb('#d9a878', 60, at(33, -113), at(43, -152));
      limb('#9a6a45', 26, at(18, -92), at(8, -48), at(6, -4));
      limb('#d9a878', 21, at(18, -94), at(8, -49), at(6, -6));
      limb('#9a6a45', 26, at(2, -98), at(-14, -54), at(-9, -10));
      limb('#d9a878', 21, at(2, -100), at(-14, -55), at(-9, -12));
      limb('#eec396', 6, at(-3, -98), at(-18, -56));
      limb('#9a6a45', 25, at(8, -130), at(-24, -104), at(-32, -72));
      limb('#d9a878', 20, at(8, -131), at(-24, -105), at(-32, -74));
      pen.fillStyle = '#eec396';
      pen.fillRect(tipX - 14, tipY - 14, 8, 8);
      pen.fillRect(tipX + 3, tipY - 9, 7, 8);
      // The forearm has to be there before the cuff and cloth, which hide its upper end.
      limb('#d9a878', 44, at(44, -150), at(56, -230));
      limb('#c08d60', 8, at(66, -150), at(76, -220));
      // The sleeve hangs wide.
      pen.fillStyle = '#e8e0d0';
      pen.beginPath();
      for (const [x, y] of [
        [6, -196],
        [104, -176],
        [110, -190],
        [8, -212],
      ] as const)
        pen.lineTo(tipX + x, tipY + y);
      pen.fill();
      pen.fillStyle = cloth;
      pen.beginPath();
      for (const [x, y] of [
        [0, -206],
        [112, -182],
        [128, -600],
        [14, -600],
      ] as const)
        pen.lineTo(tipX + x, tipY + y);
      pen.fill();
      limb(lit, 10, at(12, -216), at(26, -600));
      limb(fold, 6, at(58, -214), at(74, -420), at(70, -600));
      limb(fold, 4, at(94, -206), at(104, -380));
      limb(fold, 4, at(34, -300), at(44, -600));
    },
    '#1b1512',
  );
}

function drawHand(ctx: Ctx, { x, y }: Point, sleeve: number): void {
  const hand = handStamp(sleeve);
  // The fingertips are drawn 8 above the point, so that they do not cover the middle of the stone
  // being laid.
  const [left, top] = [Math.round(x - HAND.tipX), Math.round(y - HAND.tipY - 8)];
  ctx.globalAlpha = 0.3;
  // The hand's own outline as a shadow, shifted down and right. If no tinted copy is to be had,
  // the hand itself serves, just as faint.
  ctx.drawImage(tintedImage(hand, '#140c06', 1) ?? hand, left + 14, top + 18);
  // Back to full before the hand itself, or it would be as faint as its shadow.
  ctx.globalAlpha = 1;
  ctx.drawImage(hand, left, top);
}

function drawBoard(ctx: Ctx, size: number): void {
  ctx.fillStyle = 'rgba(24,16,8,0.34)';
  ctx.fillRect(250, 118, 486, 488);
  // Places the stamp so that its light face leaves a margin of 16 around the grid on all four
  // sides.
  ctx.drawImage(boardStamp(size), 238, 102);
  const step = gomokuStep(size);
  ctx.strokeStyle = GOMOKU_PALETTE.line;
  ctx.lineWidth = 1.5;
  // All lines go into one path with a single stroke. Their colour is see-through, and separate
  // strokes would show darker spots at the crossings.
  ctx.beginPath();
  for (let n = 0; n < size; n++) {
    ctx.moveTo(GRID.x, GRID.y + n * step);
    ctx.lineTo(GRID.x + GRID.side, GRID.y + n * step);
    ctx.moveTo(GRID.x + n * step, GRID.y);
    ctx.lineTo(GRID.x + n * step, GRID.y + GRID.side);
  }
  ctx.stroke();
  if (size !== 9) return;
  ctx.fillStyle = '#2a1c10';
  for (const [column, row] of GOMOKU_STAR_POINTS) {
    ctx.beginPath();
    ctx.arc(GRID.x + column * step, GRID.y + row * step, 3.5, 0, 2 * Math.PI);
    ctx.fill();
  }
}

function drawTea(ctx: Ctx, clock: number): void {
  const cup = pixelStamp(
    'tea from above',
    [48, 48],
    ['#5a6f64', '#7f9788', '#3c4c44', '#7f8f3e', '#98a750'],
    (pen) => {
      for (const [radius, tone, shift] of [
        [22, '#5a6f64', 0],
        [19, '#7f9788', -1],
        [16, '#3c4c44', 0],
        [14, '#7f8f3e', 1],
        [7, '#98a750', -2],
      ] as const) {
        pen.fillStyle = tone;
        pen.beginPath();
        pen.arc(24 + shift, 24 + shift, radius, 0, 2 * Math.PI);
        pen.fill();
      }
    },
    '#1b1512',
  );
  ctx.drawImage(cup, 40, 530);
  // Swings between 0.04 and 0.16 and drives both the wisps and the mist, so they thicken and thin
  // together.
  const steam = 0.1 + 0.06 * Math.sin(2 * clock);
  ctx.strokeStyle = `rgba(255,255,255,${(2.4 * steam).toFixed(3)})`;
  ctx.lineWidth = 5;
  for (const [x, turn] of [
    [58, 0],
    [72, 1.7],
  ] as const) {
    ctx.beginPath();
    // Eleven points climbing 60, each a little further along the wave, so the wisp seems to curl
    // upwards as the clock runs.
    for (let n = 0; n <= 10; n++) ctx.lineTo(x + 6 * Math.sin(0.8 * n + 1.6 * clock + turn), 546 - 6 * n);
    ctx.stroke();
  }
  drawCloud(ctx, 'mist', 64, 500, 30, steam, 1);
}

/**
 * Stones first, then the place aimed at, the mark on the last stone and the winning line, each
 * over what came before.
 */
function drawStones(ctx: Ctx, view: GomokuView): void {
  const { board, size, last, aimed, popIn, winLine, phase } = view;
  const radius = 0.42 * gomokuStep(size);
  for (const [cell, colour] of board.entries()) {
    if (!colour) continue;
    const { x, y } = stonePlace(cell, size);
    // The newest stone grows from two fifths of its size to the whole: on nine lines from a radius
    // of 9.2 to 23.1.
    drawStone(ctx, colour, x, y, cell === last ? radius * (0.4 + 0.6 * popIn) : radius);
  }
  // Compared with null because 0 is the top left place. Over a stone nothing is shown.
  if (aimed !== null && !board[aimed]) {
    const { x, y } = stonePlace(aimed, size);
    if (view.isFingerDown) {
      ctx.fillStyle = GOMOKU_PALETTE.win;
      ctx.fillRect(GRID.x, y - 2, GRID.side, 4);
      ctx.fillRect(x - 2, GRID.y, 4, GRID.side);
    }
    ctx.globalAlpha = 0.4;
    // Slate, because the player has black, and faint because it is not laid yet.
    drawStone(ctx, 1, x, y, radius);
    ctx.globalAlpha = 1;
  }
  if (last !== null && phase !== 'result') {
    const { x, y } = stonePlace(last, size);
    // A light dot on slate and a dark one on shell, so it shows on both.
    ctx.fillStyle = board[last] === 1 ? '#e8e0d0' : 'rgba(20,20,20,0.5)';
    ctx.beginPath();
    ctx.arc(x, y, 2.5, 0, 2 * Math.PI);
    ctx.fill();
  }
  if (!winLine?.length) return;
  // Only the ends are used, so the cells have to be listed in order along the line.
  const [from, to] = [stonePlace(winLine[0]!, size), stonePlace(winLine.at(-1)!, size)];
  ctx.strokeStyle = GOMOKU_PALETTE.win;
  ctx.lineWidth = 4;
  ctx.lineCap = 'round';
  ctx.beginPath();
  ctx.moveTo(from.x, from.y);
  ctx.lineTo(to.x, to.y);
  ctx.stroke();
}

function drawNames(ctx: Ctx, view: GomokuView, fit: StageFit): void {
  const { title, you, them, phase } = view;
  const k = wordScaleIn(fit, 1.3);
  const [titleFont, statusFont, nameFont] = [taleFont(20 * k, 700), textFont(13 * k, 500), textFont(15 * k, 700)];
  ctx.font = titleFont;
  // At most 912, which is the stage less 24 on each side, and less where a narrower part of it is
  // seen.
  const head = fitTextEllipsis(ctx, title, Math.min(912, fit.seen - 48));
  ctx.font = statusFont;
  // At the result there is no status, and the plate holds the title alone.
  const status =
    phase === 'thinking' ? `${them} considers the board…` : phase === 'play' ? 'Your move (black)' : undefined;
  drawLabelPlate(ctx, 480, 10 + 20 * k, [
    { text: head, font: titleFont, color: '#e8e0d0' },
    ...(status
      ? [{ text: fitTextEllipsis(ctx, status, fit.seen - 48), font: statusFont, color: 'rgba(232,224,208,0.8)' }]
      : []),
  ]);

  // What is cut off on each side: with 600 of 960 seen, 180. The names move in by that much to
  // stay in view.
  const edge = (STAGE.width - fit.seen) / 2;
  // Each name gets less than half of the seen width, so the two cannot meet: 256 when 600 is seen.
  const most = Math.min(440, fit.seen / 2 - 44);
  const name = (text: string, isRight: boolean, isActive: boolean) => {
    ctx.font = nameFont;
    const shown = fitTextEllipsis(ctx, text, most);
    // Measured in nameFont, which was set just above, with 10 of padding at either end of the
    // text.
    const wide = ctx.measureText(shown).width + 20;
    const x = isRight ? STAGE.width - edge - 24 : edge + 24;
    drawParchmentPanel(ctx, isRight ? x - wide + 10 : x - 10, 618 - 17 * k, wide, 24 * k);
    ctx.textAlign = isRight ? 'right' : 'left';
    ctx.fillStyle = isActive ? GOMOKU_PALETTE.active : 'rgba(232,224,208,0.7)';
    ctx.fillText(shown, x, 618);
  };
  name(`● ${you}`, false, phase === 'play');
  name(`${them} ○`, true, phase === 'thinking');
}

/**
 * Painted from the room upwards. The arm passes over bowls, tea and stones, and the names come
 * last so that it cannot cover them.
 */
export function drawGomoku(ctx: Ctx, view: GomokuView, room: Picture | undefined, fit: StageFit): void {
  if (room) ctx.drawImage(room, 0, 0, STAGE.width, STAGE.height);
  else paintGameRoom(ctx);
  // Centred on the grid: a warm tint within 123, turning to half black at 418 and beyond. Painted
  // before the board, it dims the room and not the game.
  const warmth = ctx.createRadialGradient(480, 344, 0.28 * GRID.side, 480, 344, 0.95 * GRID.side);
  warmth.addColorStop(0, 'rgba(255,210,140,0.1)');
  warmth.addColorStop(1, 'rgba(0,0,0,0.5)');
  ctx.fillStyle = warmth;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  drawBoard(ctx, view.size);
  drawBowl(ctx, 1, 148, 530);
  drawBowl(ctx, 2, 818, 494);
  drawTea(ctx, view.clock);
  drawStones(ctx, view);
  if (view.hand) drawHand(ctx, view.hand, view.sleeve);
  drawNames(ctx, view, fit);
}
