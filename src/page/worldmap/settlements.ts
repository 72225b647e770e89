/** Settlements as they stand in the land: their picture, their banners and the light in their windows. */
import { WORLD_PALETTE as INK, type Season, UNAFFILIATED_NODE_COLOR } from '../../data/world/world-palette';
import type { Faction, WorldNode } from '../../rules/records/world';
import { isAnchorScale } from '../../rules/view/tilt';
import { hasCastle, NODE_BASE, nodeHalfSize, nodeHubs, nodePictureWidth } from '../../rules/world/node-sizes';
import { loadImage } from '../kit/image-cache';
import { nightFactor } from '../kit/night';
import { readPixels } from '../kit/read-pixels';
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';
import { drawAtAnchor, type MapView, scaleAt, screenX, screenY } from '../kit/view';
import { drawNobori, drawPennant, drawPlainFlag } from './banners';
import { mapSwitches } from './settings';
import { softSprite } from './soft-sprite';

/**
 * Turns a world node into a picture, or into plain blocks while that picture is missing, and adds
 * flags and lights. Rank decides the picture, and the height of the bare one sets the box shared
 * by drawing, tapping and the window light. Drawing a settlement works in world coordinates, while
 * lighting the windows goes over all nodes through the view and adds light to what is already on
 * the canvas. The window layers are worked out from the pictures' pixels once and kept for each
 * image.
 */
const KINDS = ['hamlet', 'town', 'castle', 'capital'] as const;

/** Under snow, the bare pictures stay at hand for as long as the others are missing. */
export function settlementPaths(season: Season): string[] {
  const bare = KINDS.map((kind) => `worldmap/node-${kind}.png`);
  return season === 'Winter' ? [...bare, ...KINDS.map((kind) => `worldmap/node-${kind}-snow.png`)] : bare;
}

/**
 * Tells a town from a hamlet only after capital and castle are ruled out, since a castle may have
 * as many hubs.
 */
const isTown = (node: WorldNode) => nodeHubs(node) >= 4;

/**
 * The highest rank wins: a capital that also has a castle is shown as a capital. In winter the
 * bare picture stands in until the snowy one is there; without a season the bare one is always
 * taken.
 */
function settlementPicture(node: WorldNode, season?: Season): HTMLImageElement | undefined {
  const kind = node.isCapital ? 'capital' : hasCastle(node) ? 'castle' : isTown(node) ? 'town' : 'hamlet';
  const snowy = season === 'Winter' ? loadImage(`worldmap/node-${kind}-snow.png`) : undefined;
  return snowy ?? loadImage(`worldmap/node-${kind}.png`);
}

/** World pixels from the foot of the settlement to its highest roof. */
export function settlementHeight(node: WorldNode): number {
  const picture = settlementPicture(node);
  // Without a picture the height reaches from the foot, NODE_BASE below the node's position, to 40
  // above it, so the place can still be tapped.
  if (!picture) return 40 + NODE_BASE;
  // Keeps the picture's proportions: one of 60 by 40 pixels shown 120 wide is 80 high.
  return (picture.naturalHeight * nodePictureWidth(node)) / picture.naturalWidth;
}

/** A tap on its roofs, or on the name over them: whoever went to the ground behind would not be seen there. */
export function isOnSettlement(view: MapView, node: WorldNode, x: number, y: number): boolean {
  const base = node.pos.y + NODE_BASE;
  const scale = scaleAt(view, base);
  const foot = screenY(view, base);
  // The tap is in screen pixels, so the world width is scaled first: at scale 0.5 a picture 100
  // wide takes taps up to 25 pixels from its middle.
  const isBeside = Math.abs(x - screenX(view, node.pos.x, base)) > (nodePictureWidth(node) / 2) * scale;
  return isAnchorScale(scale) && !isBeside && y < foot && y > foot - settlementHeight(node) * scale;
}

export function factionColours(factions: readonly Faction[]): Map<string, string> {
  return new Map(factions.map((faction) => [faction.id, faction.color]));
}

/**
 * A lord without an entry in the map gets the colour of the unaffiliated.
 */
export const bannerColour = (node: WorldNode, colours: ReadonlyMap<string, string>): string =>
  colours.get(node.lordId) ?? UNAFFILIATED_NODE_COLOR;

/** In world coordinates; `night` is 1 in the dark. */
export function drawSettlement(
  ctx: CanvasRenderingContext2D,
  node: WorldNode,
  colour: string,
  season: Season,
  time: number,
  night: number,
): void {
  const { x, y } = node.pos;
  const picture = settlementPicture(node, season);
  const h = settlementHeight(node);
  // Blocks have their own foot, 4 below the node's position; the banners are planted on whichever
  // foot is chosen here.
  const base = picture ? y + NODE_BASE : y + 4;
  if (picture) {
    const w = nodePictureWidth(node);
    // The snowy picture is fitted into the box measured from the bare one, so a settlement keeps
    // its size when the season changes.
    ctx.drawImage(mapSwitches().softSprites ? softSprite(picture) : picture, x - w / 2, base - h, w, h);
  } else drawPlainSettlement(ctx, node);
  if (!mapSwitches().nodeDressing) {
    drawPlainFlag(ctx, x + 2 * nodeHalfSize(node) + 1, y, colour, time);
    return;
  }
  drawWindows(ctx, node, base - h, h, time, night);
  drawBanners(ctx, node, base, colour, time);
}

function drawWindows(
  ctx: CanvasRenderingContext2D,
  node: WorldNode,
  top: number,
  h: number,
  time: number,
  night: number,
): void {
  const { x } = node.pos;
  // The capital's three glints shimmer by day as well, their opacity swinging between 0.4 and
  // 0.95. A castle's single light needs darkness; in full night it flickers between 0.575 and
  // 0.85. Towns and hamlets get nothing here.
  if (node.isCapital) {
    const ridge = top + Math.round(0.12 * h);
    ctx.fillStyle = `rgba(242,214,120,${(0.4 + 0.55 * (0.5 + 0.5 * Math.sin(3 * time))).toFixed(3)})`;
    ctx.fillRect(x - 5, ridge + 1, 2, 2);
    ctx.fillRect(x, ridge, 2, 2);
    ctx.fillRect(x + 4, ridge + 1, 2, 2);
  } else if (hasCastle(node) && night > 0.12) {
    ctx.fillStyle = `rgba(255,206,120,${(0.3 + 0.55 * night * (0.75 + 0.25 * Math.sin(2.2 * time))).toFixed(3)})`;
    ctx.fillRect(x - 1, top + Math.round(0.42 * h), 3, 3);
  }
}

function drawBanners(ctx: CanvasRenderingContext2D, node: WorldNode, base: number, colour: string, time: number): void {
  const { x, y } = node.pos;
  const side = 2 * nodeHalfSize(node);
  let flown: boolean;
  if (node.isCapital) {
    const left = drawNobori(ctx, x - side + 4, base - 84, 84, colour, true, time);
    // The right banner is drawn before `left` is tested; the other way round, a failed left one
    // would keep the right one from being drawn at all.
    flown = drawNobori(ctx, x + side - 4, base - 84, 84, colour, true, time) && left;
  } else if (hasCastle(node)) flown = drawNobori(ctx, x + side + 6, base - 70, 70, colour, false, time);
  else if (isTown(node)) flown = drawNobori(ctx, x + side + 6, base - 56, 56, colour, false, time);
  else flown = drawPennant(ctx, x + side - 4, base - 30, colour);
  // One failed banner is enough to bring out the plain flag, even if the capital's other banner is
  // flying.
  if (!flown) drawPlainFlag(ctx, x + side + 1, y, colour, time);
}

/** The colour in which lamplit paper is painted in every picture of a settlement. */
const LIT_PAPER = [224, 180, 104] as const;
const WINDOW_GLOW: Fading = [
  [0, 'rgba(255,190,96,0.55)'],
  [1, 'rgba(255,170,80,0)'],
];
/**
 * A missing entry means not yet tried, null that the picture gave no layer. Held weakly, so an
 * entry does not keep its image alive.
 */
const windows = new WeakMap<HTMLImageElement, HTMLCanvasElement | null>();

/** Only the windows of a settlement, alight. */
function windowsOf(picture: HTMLImageElement): HTMLCanvasElement | null {
  const known = windows.get(picture);
  if (known !== undefined) return known;
  const pixels = readPixels(picture);
  const ctx = document.createElement('canvas').getContext('2d');
  if (!pixels || !ctx) {
    windows.set(picture, null);
    return null;
  }
  const { data, width, height } = pixels;
  // Resizing clears a canvas and resets its context, so it has to come before any painting.
  ctx.canvas.width = width;
  ctx.canvas.height = height;
  const isLit = (i: number): boolean => LIT_PAPER.every((channel, n) => data[4 * i + n] === channel);
  // Starts in the second row, so that the look at the pixel above never falls outside the data.
  for (let i = width; i < width * height; i++) {
    if (!isLit(i)) continue;
    const x = i % width;
    const y = Math.floor(i / width);
    // One glow for each window, from its upper corner.
    if (!isLit(i - 1) && !isLit(i - width)) drawSpot(ctx, softSpot(WINDOW_GLOW), x + 3, y + 3, 15, 1);
    // The lit pixel itself is painted at full opacity, whatever the glow left set on the context.
    ctx.globalAlpha = 1;
    ctx.fillStyle = '#ffd890';
    ctx.fillRect(x, y, 1, 1);
  }
  windows.set(picture, ctx.canvas);
  return ctx.canvas;
}

/** Most people are in bed by then; the last light goes out toward morning. */
const BEDTIME = 0.9;

export function lightWindows(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  nodes: readonly WorldNode[],
  day: number,
): void {
  const night = nightFactor(day);
  // Leaves before the context is touched, so there is nothing to put back.
  if (night < 0.1) return;
  const isLate = day < 0.2 || day > BEDTIME;
  const { x, y, w, h } = view.ground;
  ctx.globalCompositeOperation = 'lighter';
  // In full night the opacity is 0.85 in the evening and 0.5 in the late hours.
  ctx.globalAlpha = night * (isLate ? 0.5 : 0.85);
  for (const node of nodes) {
    const wide = nodePictureWidth(node);
    const base = node.pos.y + NODE_BASE;
    // A foot below the lower edge still counts for one picture width, because the roofs may rise
    // into view.
    if (node.pos.x + wide < x || node.pos.x - wide > x + w || base < y || base > y + h + wide) continue;
    // No season is passed: the light is taken from the bare picture and laid into the box measured
    // from it, which the snowy one fills too.
    const picture = settlementPicture(node);
    const alight = picture && windowsOf(picture);
    if (!alight) continue;
    const high = settlementHeight(node);
    drawAtAnchor(ctx, view, base - 6, () => ctx.drawImage(alight, node.pos.x - wide / 2, base - high, wide, high));
  }
  // Without this reset, whatever is drawn next would also be faint and added as light.
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Walls and roofs in blocks, for as long as the painted settlement is missing. */
function drawPlainSettlement(ctx: CanvasRenderingContext2D, node: WorldNode): void {
  const { x, y } = node.pos;
  const half = 2 * nodeHalfSize(node);
  const tiers = node.isCapital ? 4 : hasCastle(node) ? 3 : 0;
  for (let tier = 0; tier < tiers; tier++) {
    // The storeys narrow upward, 56, 44, 32 and 20 wide, each 14 higher than the one below.
    const width = 56 - 12 * tier;
    ctx.fillStyle = INK.nodeWall;
    ctx.fillRect(x - width / 2 + 4, y - 30 - 14 * tier, width - 8, 10);
    ctx.fillStyle = INK.keep;
    ctx.fillRect(x - width / 2, y - 36 - 14 * tier, width, 6);
    ctx.fillStyle = INK.keepLit;
    ctx.fillRect(x - width / 2, y - 36 - 14 * tier, width, 2);
  }
  ctx.fillStyle = INK.nodeWall;
  ctx.fillRect(x - half, y - 4, 2 * half, 22);
  // One roof for every two hubs, rounded up and held between 1 and 4: five hubs give three roofs.
  const roofs = Math.min(4, Math.max(1, Math.ceil(nodeHubs(node) / 2)));
  // The roofs share the wall's width plus 6 of overhang on either side. With `half` at 20 and
  // three roofs each has 17, of which 15 are painted and 2 left as a gap.
  const width = Math.floor((2 * half + 12) / roofs);
  for (let i = 0; i < roofs; i++) {
    ctx.fillStyle = INK.nodeRoof;
    ctx.fillRect(x - half - 6 + i * width, y - 18, width - 2, 14);
    ctx.fillStyle = INK.nodeRoofLit;
    ctx.fillRect(x - half - 6 + i * width, y - 18, width - 2, 3);
  }
  ctx.fillStyle = '#221a15';
  // The door ends at y + 18, level with the bottom of the wall.
  ctx.fillRect(x - 4, y + 6, 8, 12);
}
