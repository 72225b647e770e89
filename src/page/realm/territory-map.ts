/** The province as a coloured print: whose land is whose, and where armies march. */
import { UNAFFILIATED_NODE_COLOR } from '../../data/world/world-palette';
import { TILE } from '../../rules/base/geometry';
import type { Campaign } from '../../rules/records/province';
import type { MapProp, Point, Rect, WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { isSea } from '../../rules/world/coast';
import { nodeOf } from '../../rules/world/places';
import { rgbOf } from '../kit/pixel-brush';

/** World pixels in one pixel of the picture. */
const SCALE = 16;
/** A cell of land has one owner; it is so many picture pixels wide. */
const CELL = 4;
/** How much of a house's colour lies on the paper. */
const WASH = 0.62;

/**
 * INK and PAPER are also split into channels by `rgbOf` for the land, besides being used as canvas
 * colours, so they have to stay in a form that it reads.
 */
const INK = '#1b1512';
const PAPER = '#efe6d2';
const SEA = '#a9bcc0';
const SEAL = '#b23c27';
const GOLD = '#d9b55f';

/** Land, sea and borders. This is the slow part; it holds until a settlement changes hands. */
export function paintTerritories({ overworld, factions }: GameState): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  // World pixels are divided by SCALE, so everything placed on this sheet later must be divided in
  // the same way.
  canvas.width = (overworld.tilesX * TILE) / SCALE;
  canvas.height = (overworld.tilesY * TILE) / SCALE;
  const ctx = canvas.getContext('2d')!;
  // The land comes first because it covers the whole sheet; mountains, rivers and sea are laid
  // over it.
  paintLand(ctx, overworld.nodes, new Map(factions.map(({ id, color }) => [id, color])));
  ctx.save();
  // From here to `restore`, coordinates are world pixels, so the props can be drawn with their own
  // measures. Margins are in world pixels too.
  ctx.scale(1 / SCALE, 1 / SCALE);
  const paint = (colour: string, wanted: (prop: MapProp) => boolean, margin = 0): void => {
    ctx.fillStyle = colour;
    for (const prop of overworld.props) {
      if (wanted(prop)) ctx.fillRect(prop.x - margin, prop.y - margin, prop.w + 2 * margin, prop.h + 2 * margin);
    }
  };
  paint('rgb(27 21 18 / 16%)', ({ kind }) => kind === 'mountain');
  paint(SEA, ({ kind, flow }) => kind === 'water' && flow !== undefined);
  // All the sea is first painted in ink, 24 world pixels too wide, and then again in its own
  // colour, 8 too wide. What stays visible is a shoreline one picture pixel thick. Doing both for
  // each piece in turn would leave ink lines between adjoining pieces of sea.
  paint(INK, isSea, 1.5 * SCALE);
  paint(SEA, isSea, SCALE / 2);
  ctx.restore();
  return canvas;
}

/** One pixel for each cell, enlarged. */
function paintLand(ctx: CanvasRenderingContext2D, nodes: readonly WorldNode[], colours: Map<string, string>): void {
  const { width, height } = ctx.canvas;
  // Rounded up, so that a last cell that only partly fits still covers the edge of the sheet.
  const across = Math.ceil(width / CELL);
  const down = Math.ceil(height / CELL);
  // Filled row by row, so the cell at a row and column has the index `row * across + column`; the
  // border test and the image data rely on this.
  const owners: string[] = [];
  for (let row = 0; row < down; row++) {
    for (let column = 0; column < across; column++) {
      // The centre of the cell in world pixels: column 2 gives 2.5 × 4 × 16 = 160.
      const place = { x: (column + 0.5) * CELL * SCALE, y: (row + 0.5) * CELL * SCALE };
      owners.push(nearestNode(nodes, place).lordId);
    }
  }
  const small = document.createElement('canvas');
  small.width = across;
  small.height = down;
  const smallCtx = small.getContext('2d')!;
  const image = smallCtx.createImageData(across, down);
  const paper = rgbOf(PAPER);
  const border = [...rgbOf(INK), 255];
  // Mixed once for each owner and then reused for all their cells.
  const washes = new Map<string, number[]>();
  for (const owner of new Set(owners)) {
    const ink = rgbOf(colours.get(owner) ?? UNAFFILIATED_NODE_COLOR);
    // Each channel is mixed with the paper below it: a red of 200 over the paper's 239 gives 124 +
    // 90.82, about 215. The last value makes the cell opaque.
    washes.set(owner, [...ink.map((channel, i) => channel * WASH + paper[i]! * (1 - WASH)), 255]);
  }
  owners.forEach((owner, i) => {
    // Only later cells are compared, the next one and the one a row further on, so a border is
    // drawn on one side of the line and stays one cell thick. Indexes past the end give undefined
    // and do not count as a neighbour.
    const isBorder = [owners[i + 1], owners[i + across]].some((other) => other !== undefined && other !== owner);
    // Four bytes for each cell, hence the index times four.
    image.data.set(isBorder ? border : washes.get(owner)!, i * 4);
  });
  smallCtx.putImageData(image, 0, 0);
  // Smoothing would blur the enlarged cells into one another; without it they keep hard edges.
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(small, 0, 0, across * CELL, down * CELL);
}

/** Asked for every cell of the land. */
function nearestNode(nodes: readonly WorldNode[], { x, y }: Point): WorldNode {
  // At least one settlement is needed, since the first stands in until a nearer one is found.
  let nearest = nodes[0]!;
  let least = Number.POSITIVE_INFINITY;
  for (const node of nodes) {
    // The squared distance is enough for comparing and spares a root for each settlement.
    const distance = (node.pos.x - x) ** 2 + (node.pos.y - y) ** 2;
    // At equal distance the earlier settlement in the list keeps the place, so the same point
    // gives the same answer each time.
    if (distance >= least) continue;
    least = distance;
    nearest = node;
  }
  return nearest;
}

/**
 * Layers go from the bottom up: the finished land, the marches, the settlements and last the
 * names. The slow land picture is only copied, so another choice can be drawn without painting it
 * again.
 */
export function drawRealmMap(
  canvas: HTMLCanvasElement,
  territories: HTMLCanvasElement,
  { overworld, politics }: GameState,
  chosen: string,
): void {
  // Setting the size also wipes the canvas and resets its context, so nothing of the last drawing
  // remains.
  canvas.width = territories.width;
  canvas.height = territories.height;
  const ctx = canvas.getContext('2d')!;
  ctx.drawImage(territories, 0, 0);
  // Turns a settlement's id into a point on the picture. The id has to exist in the overworld;
  // there is no fallback for an unknown one.
  const at = (villageId: string): Point => {
    const { x, y } = nodeOf({ overworld }, villageId)!.pos;
    return { x: x / SCALE, y: y / SCALE };
  };
  for (const campaign of politics?.campaigns ?? []) if (campaign.status !== 'resolved') drawMarch(ctx, campaign, at);
  for (const node of overworld.nodes) drawSettlement(ctx, node, at(node.villageId), node.villageId === chosen);
  // Castle seats are named, and the chosen place whatever it is. The filter makes a new list, so
  // the sorting below leaves the order of the world's own nodes alone.
  const named = overworld.nodes.filter(({ isCastleSeat, villageId }) => isCastleSeat || villageId === chosen);
  // The chosen place and the capital take the best spots.
  const weight = ({ villageId, isCapital }: WorldNode) => (villageId === chosen ? 2 : Number(isCapital));
  // Names placed early find the most free room. The chosen place weighs 2, a capital 1 and the
  // rest 0; equal weights keep their order in the list.
  named.sort((a, b) => weight(b) - weight(a));
  // The squares of all settlements count as taken from the start, with 2 added for their ink rim,
  // so names without a square of their own to label also keep clear of them.
  const taken: Rect[] = overworld.nodes.map((node) => squareAt(at(node.villageId), halfSize(node) + 2));
  // Each name is placed against what is taken so far, and its own room is added afterwards, so the
  // next one avoids it.
  for (const node of named) taken.push(drawName(ctx, node, at(node.villageId), taken));
}

/** From every settlement that sent soldiers, a red stroke to the one that is marched on. */
function drawMarch(ctx: CanvasRenderingContext2D, { attack, target }: Campaign, at: (id: string) => Point): void {
  const goal = at(target);
  ctx.lineCap = 'round';
  // All the paper strokes are drawn before the first red one, leaving a pale edge of 2.5 pixels on
  // both sides. In one pass, the edge of a later stroke would cut across the red of an earlier
  // one.
  for (const [colour, width] of [
    [PAPER, 11],
    [SEAL, 6],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    for (const { townId } of attack) {
      const from = at(townId);
      ctx.beginPath();
      ctx.moveTo(from.x, from.y);
      // The bend is steered by a point halfway across and 24 above the higher end: from a height
      // of 100 to one of 60 it lies at 36, since y grows downwards.
      ctx.quadraticCurveTo((from.x + goal.x) / 2, Math.min(from.y, goal.y) - 24, goal.x, goal.y);
      ctx.stroke();
    }
  }
  ctx.strokeStyle = SEAL;
  ctx.lineWidth = 5;
  // A frame of 32 by 32 around the goal; the settlement drawn later comes to lie inside it.
  ctx.strokeRect(goal.x - 16, goal.y - 16, 32, 32);
}

/**
 * The capital is tested first, so a capital that is also a castle seat gets 11 and not 9.
 */
const halfSize = ({ isCapital, isCastleSeat }: WorldNode): number => (isCapital ? 11 : isCastleSeat ? 9 : 5);

/**
 * Squares are laid on one another from the largest to the smallest, so each leaves only a rim of
 * the one before. For a chosen castle seat the half sizes are 18, 15, 11, 9 and 4.
 */
function drawSettlement(ctx: CanvasRenderingContext2D, node: WorldNode, { x, y }: Point, isChosen: boolean): void {
  const half = halfSize(node);
  const square = (size: number, colour: string): void => {
    ctx.fillStyle = colour;
    ctx.fillRect(x - size, y - size, 2 * size, 2 * size);
  };
  if (isChosen) square(half + 9, INK);
  if (isChosen) square(half + 6, GOLD);
  square(half + 2, INK);
  square(half, node.isCapital ? GOLD : PAPER);
  if (node.isCastleSeat) square(half - 5, INK);
}

const squareAt = ({ x, y }: Point, half: number): Rect => ({ x: x - half, y: y - half, w: 2 * half, h: 2 * half });

/**
 * Measured from the baseline up to the top of a name's room; the room itself reaches 5 further
 * down.
 */
const NAME_HEIGHT = 20;

/** Above, below or beside its settlement: wherever it covers least. Answers with the room that it takes. */
function drawName(ctx: CanvasRenderingContext2D, node: WorldNode, { x, y }: Point, taken: readonly Rect[]): Rect {
  const half = halfSize(node);
  // Set before measuring, because the width of the text depends on the font in force.
  ctx.font = '800 25px Alegreya, serif';
  ctx.textAlign = 'center';
  ctx.lineJoin = 'round';
  ctx.lineWidth = 7;
  ctx.strokeStyle = PAPER;
  ctx.fillStyle = INK;
  // The extra 8 leaves room for the pale outline, which reaches beyond the letters.
  const w = ctx.measureText(node.name).width + 8;
  const aside = half + w / 2 + 6;
  const beside = y + NAME_HEIGHT / 2 - 2;
  const above = y - half - 9;
  const below = y + half + 26;
  // Listed in order of preference. A later spot wins only by covering strictly less, so where all
  // are free the name goes above its settlement.
  const places: readonly (readonly [middle: number, line: number])[] = [
    [x, above],
    [x, below],
    [x + aside, beside],
    [x - aside, beside],
    [x + aside * 0.7, above],
    [x - aside * 0.7, above],
    [x + aside * 0.7, below],
    [x - aside * 0.7, below],
  ];
  const { width, height } = ctx.canvas;
  let best: Rect | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const [wanted, wantedLine] of places) {
    // Names stay on the sheet.
    const middle = Math.min(Math.max(wanted, w / 2 + 2), width - w / 2 - 2);
    // Keeps the baseline at least 24 below the top edge and 6 above the bottom one. A spot moved
    // in this way is judged where it ends up, not where it was wanted.
    const line = Math.min(Math.max(wantedLine, NAME_HEIGHT + 4), height - 6);
    const room = { x: middle - w / 2, y: line - NAME_HEIGHT, w, h: NAME_HEIGHT + 5 };
    // Overlaps are added up one by one, so a patch that lies under two taken rooms counts twice.
    const covered = taken.reduce((sum, other) => sum + sharedArea(room, other), 0);
    if (covered >= least) continue;
    least = covered;
    best = room;
  }
  // The first spot is accepted whatever it covers, because its sum is below infinity, so there is
  // a best one even on a crowded map.
  const { x: left, y: top } = best!;
  // The outline goes first, so that the letters lie on top of it. Half the width and NAME_HEIGHT
  // are added back to get from the corner of the room to the middle and baseline.
  ctx.strokeText(node.name, left + w / 2, top + NAME_HEIGHT);
  ctx.fillText(node.name, left + w / 2, top + NAME_HEIGHT);
  return best!;
}

/**
 * Both sides must be positive. For rectangles apart by 3 across and 4 down, the two negative
 * lengths would otherwise multiply to a shared area of 12.
 */
function sharedArea(a: Rect, b: Rect): number {
  const w = Math.min(a.x + a.w, b.x + b.w) - Math.max(a.x, b.x);
  const h = Math.min(a.y + a.h, b.y + b.h) - Math.max(a.y, b.y);
  return w > 0 && h > 0 ? w * h : 0;
}

/** The settlement next to where the map was pressed. */
export function settlementPressed(canvas: HTMLCanvasElement, { overworld }: GameState, event: PointerEvent): string {
  // The box is measured as shown on the page, which may differ from the canvas's own size. A press
  // 100 into a box 400 wide, on a canvas 800 wide, is picture pixel 200 and world pixel 3200.
  const box = canvas.getBoundingClientRect();
  const place = {
    x: ((event.clientX - box.left) / box.width) * canvas.width * SCALE,
    y: ((event.clientY - box.top) / box.height) * canvas.height * SCALE,
  };
  // There is no limit to the distance, so a press on open sea also chooses the nearest settlement.
  return nearestNode(overworld.nodes, place).villageId;
}
