/** Shops, halls and shrines built by hand, for as long as their pictures are missing. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Rect, Structure, StructureId } from '../../../rules/records/world';
import { box, faintly, oval, sway } from '../../kit/brush';
import { bannerColour, drawBanner } from './banners';
import {
  drawNamakoWall,
  drawPlankWall,
  drawPlasterWall,
  drawShojiWindow,
  drawThatchRoof,
  drawTiledRoof,
  windowsLit,
} from './building-kit';
import { drawKanbanSign, drawNoren, drawShrineLantern } from './dressing';
import type { TownPicture } from './town-picture';

/**
 * The rect is the ground the building covers: y grows downwards, so `y + h` is the floor line on
 * which doors, posts and goods stand. Bodies may paint outside it, as roofs and banners do.
 */
type Body = (town: TownPicture, rect: Rect) => void;

/**
 * The two guest houses sit behind arrow functions because `TAVERN` and `INN` are constants set
 * further down: naming them directly here would read them before they exist and throw while the
 * module loads. The other entries are function declarations, which are hoisted.
 */
const BODIES: Readonly<Record<StructureId, Body>> = {
  manor: drawManor,
  dojo: drawDojo,
  store: drawStore,
  blacksmith: drawForge,
  bookshop: drawBookshop,
  stable: drawStable,
  tavern: (town, rect) => drawGuestHouse(town, rect, TAVERN),
  inn: (town, rect) => drawGuestHouse(town, rect, INN),
  shrine: drawShrine,
};

/**
 * The shadow goes down first, so that the body covers all but what sticks out: 4 pixels to the
 * right and 4 below the floor. An id that the table lacks at run time gets the shrine's body.
 */
export function drawTradeHouse(town: TownPicture, structure: Structure): void {
  const { x, y, w, h, id } = structure;
  box(town.ctx, INK.shadow, x + 4, y + h - 6, w, 10);
  (BODIES[id] ?? drawShrine)(town, structure);
}

/**
 * Centred on the front and standing on the floor line, with a frame one pixel wide at the sides
 * and top. A door 14 wide in a front of 100 starts at `x + 43`. Call it after the wall, which
 * would otherwise cover it.
 */
function drawDoor({ ctx }: TownPicture, { x, y, w, h }: Rect, width: number, height: number): void {
  box(ctx, INK.timber, x + (w - width) / 2 - 1, y + h - height - 1, width + 2, height + 1);
  box(ctx, INK.door, x + (w - width) / 2, y + h - height, width, height);
}

/**
 * `y` is the row handed to the roof, not the floor: the wall starts 8 rows lower, and the roof
 * comes last to cover the wall's upper edge.
 */
function drawStorey(town: TownPicture, cx: number, y: number, width: number, windows: number): void {
  const x = Math.round(cx - width / 2);
  drawPlasterWall(town, x, y + 8, width, 14, INK.plaster);
  // Splits the width into equal parts and centres a window 8 wide on each division: two windows on
  // a width of 60 have their middles at 20 and 40, so they start at 16 and 36.
  for (let i = 0; i < windows; i++) drawShojiWindow(town, x + ((i + 1) * width) / (windows + 1) - 4, y + 10, 8, 8);
  drawTiledRoof(town, x - 5, y, width + 10, 10, INK.slate, INK.slateLit);
  box(town.ctx, INK.gold, x - 4, y - 4, 3, 5);
  // The second ridge end has no colour of its own: it relies on the fill that `box` has just left
  // on the context. The bare `fillRect` calls in the bodies below do the same, so a call put
  // between such a pair can change the colour of the second.
  town.ctx.fillRect(x + width + 1, y - 4, 3, 5);
}

/**
 * Built from the back to the front: the highest storey, the one below it, then the main wall and
 * roof, each overlapping what was painted before. Only a capital has the top storey and the
 * paving, which reaches 56 pixels beyond the footprint.
 */
function drawManor(town: TownPicture, rect: Rect): void {
  const { ctx, stature } = town;
  const { x, y, w, h } = rect;
  const cx = x + w / 2;
  const isCapital = stature === 'capital';
  if (isCapital) {
    box(ctx, INK.pave, cx - 32, y + h, 64, 56);
    drawStorey(town, cx, y - 34, Math.max(20, 0.3 * w), 1);
  }
  drawStorey(town, cx, y - 16, Math.max(28, 0.46 * w), 2);
  box(ctx, INK.plaster, x, y + 30, w, h - 30);
  ctx.fillStyle = isCapital ? INK.shrineRed : INK.timber;
  for (let post = x; post < x + w; post += 24) ctx.fillRect(post, y + 30, isCapital ? 4 : 2, h - 30);
  box(ctx, INK.timber, x, y + 46, w, 3);
  box(ctx, INK.plasterShade, x, y + h - 7, w, 7);
  drawTiledRoof(town, x - 8, y + 8, w + 16, 26, INK.slate, INK.slateLit);
  drawDoor(town, rect, 22, 22);
  box(ctx, INK.gold, cx - 12, y + h - 25, 24, 3);
  ctx.fillRect(cx - 5, y + h - 12, 2, 2);
  ctx.fillRect(cx + 3, y + h - 12, 2, 2);
  const plaque = isCapital ? 8 : 10;
  ctx.fillRect(cx - plaque / 2, y + h - 38, plaque, plaque);
  // Leaves a rim of 2 pixels of the gold plaque, which is 10 wide here. In a capital the plaque is
  // 8 wide and stays plain gold.
  if (!isCapital) box(ctx, bannerColour(town), cx - 3, y + h - 36, 6, 6);
  if (stature === 'town') return;
  const tall = isCapital ? 32 : 28;
  for (const side of [-34, 18]) drawBanner(town, cx + side, y + h - tall, tall, bannerColour(town));
}

function drawDojo(town: TownPicture, rect: Rect): void {
  const { ctx, time, wind } = town;
  const { x, y, w, h } = rect;
  const cx = x + w / 2;
  drawPlankWall(town, x, y + 26, w, h - 26, INK.woodWall, INK.woodWallLit);
  // The limit keeps a whole window, 10 wide, inside the right edge; a narrow front simply gets
  // fewer.
  for (let at = x + 6; at < x + w - 10; at += 13) drawShojiWindow(town, at, y + 32, 10, 14);
  drawTiledRoof(town, x - 10, y + 2, w + 20, 24, INK.tileDark, INK.tileDarkLit);
  box(ctx, INK.timber, cx - 14, y + h - 24, 2, 24);
  ctx.fillRect(cx + 12, y + h - 24, 2, 24);
  drawDoor(town, rect, 16, 18);
  drawNoren(town, cx, y + h - 18, 8, 7, INK.norenB);
  drawTiledRoof(town, cx - 15, y + h - 29, 30, 6, INK.tileDark, INK.tileDarkLit);
  box(ctx, INK.trunk, x - 14, y + h - 46, 2, 46);
  box(ctx, INK.sash, x - 12, y + h - 44, 8, 14);
  // Only the lower part of the cloth moves. It begins at the row where the fixed upper part ends,
  // so the two stay joined while it swings.
  ctx.fillRect(x - 12 + sway(2 * wind, 1.8 * time + 0.03 * x), y + h - 30, 8, 12);
}

function drawStore(town: TownPicture, rect: Rect): void {
  const { ctx, time, wind } = town;
  const { x, y, w, h } = rect;
  const floor = y + h;
  drawPlasterWall(town, x, y + 20, w, h - 20, INK.plaster);
  // The colours alternate because `at % 20` is 0 at every second stripe. The last stripe is cut to
  // what remains: a front of 96 has an awning of 104, which ends in a stripe 4 wide.
  for (let at = 0; at < w + 8; at += 10) {
    box(ctx, at % 20 ? INK.text : INK.sash, x - 4 + at, y, Math.min(10, w + 8 - at), 14);
  }
  box(ctx, 'rgba(0, 0, 0, 0.22)', x - 4, y + 12, w + 8, 2);
  // The two cloths take the same swing with opposite signs, so the gap between them is 4 pixels
  // less twice the swing.
  const swing = sway(1.5 * wind, 2.2 * time + 0.05 * x);
  box(ctx, '#3f6d8a', x + 12 + swing, y + 22, 10, 20);
  box(ctx, INK.jadeAwning, x + 26 - swing, y + 22, 10, 20);
  box(ctx, INK.woodDark, x + w - 50, floor - 24, 26, 16);
  for (let i = 0; i < 6; i++) box(ctx, i % 2 ? INK.gold : INK.cloth1, x + w - 48 + 4 * i, floor - 20, 3, 5);
  drawDoor(town, rect, 14, 16);
  drawNoren(town, x + w / 2, floor - 16, 8, 7, INK.noren);
  box(ctx, INK.crate, x + 6, floor - 12, 12, 12);
  box(ctx, INK.barrel, x + 20, floor - 13, 9, 13);
  oval(ctx, INK.sack, x + 36, floor - 5, 6, 6);
  drawKanbanSign(town, x + w - 10, y + 16, '店');
}

function drawForge(town: TownPicture, rect: Rect): void {
  const { ctx, time } = town;
  const { x, y, w, h } = rect;
  const floor = y + h;
  box(ctx, INK.stoneBase, x + w - 22, y - 14, 12, 18);
  for (let i = 0; i < 3; i++) {
    // Each puff climbs for two seconds and then starts again, a third of the way apart from its
    // neighbours. Its opacity reaches zero just as `rise` wraps, which hides the jump back. At
    // half way it is 8 pixels up, 3.25 in radius and 0.15 opaque.
    const rise = (0.5 * time + 0.33 * i) % 1;
    faintly(ctx, 0.3 * (1 - rise), () =>
      oval(ctx, '#9a9690', x + w - 16, y - 16 - 16 * rise, 2 + 2.5 * rise, 2 + 2.5 * rise),
    );
  }
  drawPlankWall(town, x, y + 18, w, h - 18, INK.woodDark, INK.woodWall);
  drawTiledRoof(town, x - 6, y, w + 12, 18, INK.tileDark, INK.tileDarkLit);
  drawDoor(town, rect, 14, 15);
  box(ctx, INK.door, x + 10, floor - 24, 24, 20);
  // The fire flickers between 0.3 and 0.8 opacity. The position is part of the phase, so forges at
  // different places need not pulse together.
  faintly(ctx, 0.55 + 0.25 * Math.sin(6 * time + 0.1 * x), () => {
    box(ctx, 'rgb(224, 120, 40)', x + 13, floor - 16, 18, 10);
    box(ctx, 'rgb(250, 214, 110)', x + 18, floor - 12, 8, 5);
  });
  box(ctx, INK.slate, x + w - 36, floor - 7, 14, 4);
  ctx.fillRect(x + w - 32, floor - 4, 6, 4);
  box(ctx, INK.blade, x + w - 32, y + 26, 18, 1);
  ctx.fillRect(x + w - 32, y + 31, 18, 1);
  box(ctx, INK.trunk, x - 12, floor - 16, 10, 2);
  ctx.fillRect(x - 11, floor - 14, 2, 14);
  ctx.fillRect(x - 5, floor - 14, 2, 14);
}

const BINDINGS = ['#7a5a2a', '#3f5d8a', '#a83a30'];

function drawBookshop(town: TownPicture, rect: Rect): void {
  const { ctx, time, wind } = town;
  const { x, y, w, h } = rect;
  const floor = y + h;
  drawPlankWall(town, x, y + 18, w, h - 18, INK.woodWall, INK.woodWallLit);
  drawTiledRoof(town, x - 6, y, w + 12, 18, INK.slate, INK.slateLit);
  box(ctx, INK.door, x + 8, floor - 34, 38, 26);
  // Each value is the top row of a board. Books 8 high stand on it, and nine of them at steps of 4
  // take 35 pixels, which fits the recess of 38.
  for (const shelf of [floor - 23, floor - 10]) {
    for (let i = 0; i < 9; i++) box(ctx, BINDINGS[i % 3]!, x + 10 + 4 * i, shelf - 8, 3, 8);
    box(ctx, INK.woodWallLit, x + 8, shelf, 38, 2);
  }
  drawDoor(town, rect, 12, 14);
  drawNoren(town, x + w / 2, floor - 14, 7, 6, INK.norenB);
  drawShojiWindow(town, x + w - 30, floor - 32, 16, 16);
  ctx.fillStyle = windowsLit(town) ? INK.signDark : INK.timber;
  ctx.font = '9px "Yuji Syuku", serif';
  ctx.textAlign = 'center';
  ctx.fillText('本', x + w - 22, floor - 21);
  drawKanbanSign(town, x - 10 + sway(wind, 1.6 * time + 0.04 * x), y + 20, '書');
}

/**
 * The building takes the left half and the open pen the rest. The fence is painted last so that
 * the horse stands behind it.
 */
function drawStable(town: TownPicture, { x, y, w, h }: Rect): void {
  const { ctx, time } = town;
  const half = Math.round(0.5 * w);
  const floor = y + h;
  drawPlankWall(town, x, y + 18, half, h - 18, INK.woodWall, INK.woodWallLit);
  box(ctx, INK.door, x + half / 2 - 14, floor - 30, 28, 30);
  box(ctx, INK.thatch, x + half / 2 - 14, floor - 4, 28, 4);
  drawThatchRoof(town, x - 4, y, half + 8, 18);
  const right = x + half + 6;
  // Added to neck, head and mane alike, so they move as one while body and legs keep still. The
  // neck reaches 6 rows into the body, which leaves room for the nod without a gap.
  const nod = sway(1, 1.2 * time + 0.02 * x);
  const coat = '#5a4030';
  box(ctx, coat, right + 24, floor - 32, 30, 12);
  for (const leg of [26, 32, 46, 51]) ctx.fillRect(right + leg, floor - 20, 3, 18);
  ctx.fillRect(right + 18, floor - 42 + nod, 8, 16);
  ctx.fillRect(right + 10, floor - 42 + nod, 12, 6);
  box(ctx, INK.hair, right + 25, floor - 42 + nod, 3, 12);
  box(ctx, INK.thatch, x + w - 18, floor - 12, 14, 12);
  ctx.fillStyle = INK.woodWallLit;
  for (let post = right; post < x + w; post += 12) ctx.fillRect(post, floor - 22, 2, 22);
  ctx.fillRect(right, floor - 18, x + w - right, 2);
  ctx.fillRect(right, floor - 10, x + w - right, 2);
}

interface GuestHouse {
  noren: string;
  norenHeight: number;
  /**
   * Offsets of the left edges: the first from the front's left side, the second back from its
   * right side. As a window is 16 wide, 10 and 26 leave the same margin of 10 on both sides.
   */
  windows: readonly [number, number];
  lantern: string;
  glow: string;
  /** How brightly the lantern burns at its faintest hour, on average. */
  light: number;
  sign: string;
  /**
   * Paints what stands before the left part of the front, upwards from the `floor` row. It runs
   * after walls, door and lantern, so it covers them where they meet.
   */
  front(ctx: CanvasRenderingContext2D, x: number, floor: number): void;
}

const TAVERN: GuestHouse = {
  noren: INK.shrineRed,
  norenHeight: 9,
  windows: [10, 26],
  lantern: INK.shrineRed,
  glow: 'rgb(240, 150, 96)',
  light: 0.55,
  sign: '酒',
  front(ctx, x, floor) {
    box(ctx, INK.barrel, x + 6, floor - 13, 9, 13);
    ctx.fillRect(x + 17, floor - 13, 9, 13);
    oval(ctx, INK.sack, x + 34, floor - 5, 6, 6);
  },
};
const INN: GuestHouse = {
  noren: '#2f4a6b',
  norenHeight: 8,
  windows: [12, 28],
  lantern: '#c98a3a',
  glow: 'rgb(245, 196, 120)',
  light: 0.6,
  sign: '宿',
  front(ctx, x, floor) {
    box(ctx, INK.woodWallLit, x + 10, floor - 8, 30, 3);
    box(ctx, INK.woodDark, x + 12, floor - 5, 2, 5);
    ctx.fillRect(x + 36, floor - 5, 2, 5);
  },
};

function drawGuestHouse(town: TownPicture, rect: Rect, look: GuestHouse): void {
  const { ctx, time, wind } = town;
  const { x, y, w, h } = rect;
  const cx = x + w / 2;
  const floor = y + h;
  drawNamakoWall(town, x, y + 22, w, h - 22);
  drawShojiWindow(town, x + look.windows[0], y + 30, 16, 16);
  drawShojiWindow(town, x + w - look.windows[1], y + 30, 16, 16);
  drawTiledRoof(town, x - 6, y, w + 12, 22, INK.kawara, INK.kawaraLit);
  drawDoor(town, rect, 16, 18);
  drawNoren(town, cx, floor - 18, 9, look.norenHeight, look.noren);
  const swing = sway(1.5 * wind, 1.8 * time + 0.03 * x);
  // The glow reaches 2 pixels beyond the lantern on every side and shares its swing, so it stays
  // centred behind it. The opacity moves 0.22 either way around `light`: 0.33 to 0.77 for the
  // tavern.
  faintly(ctx, look.light + 0.22 * Math.sin(3 * time), () => box(ctx, look.glow, cx - 25 + swing, floor - 32, 12, 15));
  box(ctx, look.lantern, cx - 23 + swing, floor - 30, 8, 11);
  look.front(ctx, x, floor);
  drawKanbanSign(town, x + w - 12, y + 22, look.sign);
}

/**
 * Also the body for ids without an entry in the table, so it must work from the rect alone. The
 * gate and the lanterns are placed below the floor line, outside the footprint.
 */
function drawShrine(town: TownPicture, rect: Rect): void {
  const { ctx, time } = town;
  const { x, y, w, h } = rect;
  const cx = x + w / 2;
  const floor = y + h;
  box(ctx, INK.plaster, x, y + 26, w, h - 26);
  box(ctx, INK.shrineRed, x, y + 26, 4, h - 26);
  ctx.fillRect(x + w - 4, y + 26, 4, h - 26);
  drawTiledRoof(town, x - 12, y + 2, w + 24, 24, INK.tileDark, INK.tileDarkLit);
  box(ctx, INK.shrineRed, x - 12, y + 6, w + 24, 3);
  ctx.fillRect(cx - 8, floor - 18, 16, 18);
  box(ctx, INK.door, cx - 6, floor - 16, 12, 16);
  box(ctx, INK.rope, x + 6, y + 28, w - 12, 2);
  ctx.fillStyle = INK.text;
  // The strips hang from the rope 14 pixels apart, and the limit keeps them off the right post: a
  // front of 96 gets six, the last at `x + 82` before it sways. Adding `1.7 * i` to the phase
  // keeps neighbours out of step.
  for (let i = 0; 14 * i < w - 20; i++) ctx.fillRect(x + 12 + 14 * i + sway(1, 2.4 * time + 1.7 * i), y + 30, 3, 7);
  box(ctx, INK.roadStone, cx - 24, floor - 6, 10, 6);
  ctx.fillRect(cx + 14, floor - 6, 10, 6);
  box(ctx, INK.torii, cx - 20, floor + 4, 3, 20);
  ctx.fillRect(cx + 17, floor + 4, 3, 20);
  ctx.fillRect(cx - 17, floor + 10, 34, 2);
  // Painted after the posts, so that the top beam covers their upper ends.
  box(ctx, INK.toriiLit, cx - 24, floor + 2, 48, 4);
  drawShrineLantern(town, cx - 36, floor + 8);
  drawShrineLantern(town, cx + 30, floor + 8);
}
