/** The things in the streets and yards, each drawn by its kind. */
import { VILLAGE_PALETTE as INK, PROP_DRAW_HEIGHTS } from '../../../data/towns/village-palette';
import { VILLAGE_SEASONS } from '../../../data/towns/village-seasons';
import type { MapProp } from '../../../rules/records/world';
import { BANNER_PATHS } from '../../kit/banner-cloth';
import { box, oval } from '../../kit/brush';
import { hashCell, hashPair } from '../../kit/hashes';
import { glow } from '../../kit/soft-spot';
import { type Picture, pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { scaleAt } from '../../kit/view';
import { bannerColour, drawBanner } from './banners';
import { streetLantern } from './building-styles';
import { drawHouse } from './houses';
import { POND_PATHS } from './pond';
import { FARM_FORMS } from './props-farm';
import { drawBoat, SHORE_FORMS } from './props-shore';
import { STREET_FORMS } from './props-street';
import { boatPicture, seasonPath, seasonPicture } from './season-pictures';
import { SHORE_PATHS } from './shore';
import { drawSprite, drawSwaying, treePathsOf, treeSprite } from './sprites';
import type { Form, TownPicture } from './town-picture';

type Pair = readonly [body: string, lit: string];
const GREEN: Pair = [INK.leaf, INK.leafLit];
const STONE: Pair = ['#6f6a5c', '#847e6e'];
const WOOD: Pair = ['#5a4632', '#7a5f3f'];

/** Small things that are only a block without their picture. */
const BLOCKS: Readonly<Partial<Record<string, Pair>>> = {
  hachiue: GREEN,
  flowerbed: GREEN,
  wildflowers: GREEN,
  asagao: GREEN,
  kiku: GREEN,
  ajisai: GREEN,
  vegpatch: GREEN,
  topiary: GREEN,
  komainu: STONE,
  monument: STONE,
  rock: STONE,
  barrels: WOOD,
  firewood: WOOD,
  bench: WOOD,
  watertrough: WOOD,
  strawbags: WOOD,
  oxcart: WOOD,
  plow: WOOD,
  offeringbox: WOOD,
  hangingwares: WOOD,
  producesacks: WOOD,
  palanquin: WOOD,
  crabpots: WOOD,
  buoys: WOOD,
  handcart: WOOD,
};

/**
 * The first table that knows the kind wins, so a kind entered twice would take its form from the
 * streets.
 */
const formOf = (kind: string): Form | undefined => STREET_FORMS[kind] ?? FARM_FORMS[kind] ?? SHORE_FORMS[kind];

/** Kinds with a painter of their own; every other one is its picture, or the form in its place. */
const PAINTERS: Readonly<Partial<Record<string, Form>>> = {
  tree: drawTree,
  house: drawHouse,
  stall: drawStall,
  lantern: drawLantern,
  banner: drawStreetBanner,
  boat: drawBoat,
};

/** Every kind but rice, water, ponds and piers, which belong to the ground. */
export function drawVillageProp(town: TownPicture, prop: MapProp): void {
  // A painter of its own goes first and looks for its picture itself; the tables below are not
  // asked for such a kind.
  const paint = PAINTERS[prop.kind];
  if (paint) {
    paint(town, prop);
    return;
  }
  const form = formOf(prop.kind);
  const block = BLOCKS[prop.kind];
  // A kind in neither table is left out even if a picture of it exists. A new kind therefore needs
  // a form or a block before its picture can show, and `propPaths` follows the same rule.
  if (!form && !block) return;
  const sprite = seasonPicture(town, propName(prop.kind));
  if (sprite) drawSprite(town, sprite, prop, PROP_DRAW_HEIGHTS[prop.kind] ?? prop.h);
  else if (form) form(town, prop);
  else drawPropBlock(town, prop, block!);
}

/** Names of pictures without their ending, put together only once. */
const names = new Map<string, string>();

function propName(kind: string): string {
  let name = names.get(kind);
  if (!name) {
    name = `props/${kind}`;
    names.set(kind, name);
  }
  return name;
}

function drawPropBlock({ ctx }: TownPicture, { x, y, w, h }: MapProp, [body, lit]: Pair): void {
  // A deep footprint does not make a tall block: with h = 30 it is 18 high, starts at y + 12 and
  // still stands on the lower edge.
  const tall = Math.min(h, 18);
  const top = y + h - tall;
  box(ctx, body, x + 3, top, w - 6, tall);
  // The wider part starts 3 pixels lower than the narrow one, which cuts steps into the upper
  // corners.
  ctx.fillRect(x + 1, top + 3, w - 2, tall - 3);
  box(ctx, lit, x + 4, top, w - 8, 2);
  ctx.fillRect(x + 2, top + 3, 2, tall - 6);
}

/** At a height of its own, standing on row `baseY` whatever ground it covers. */
function drawSpriteAtHeight({ ctx }: TownPicture, image: Picture, x: number, baseY: number, height: number): void {
  // The width follows from the proportions of the picture: one of 48 by 32 at height 24 becomes 36
  // wide.
  const w = Math.round((pictureWidth(image) * height) / pictureHeight(image));
  ctx.drawImage(image, Math.round(x - w / 2), Math.round(baseY - height), w, Math.round(height));
}

function drawTree(town: TownPicture, tree: MapProp): void {
  const sprite = treeSprite(town, tree);
  if (sprite) {
    drawSwaying(town, sprite, tree, PROP_DRAW_HEIGHTS.tree!);
    return;
  }
  const { ctx, season } = town;
  const { x, y, w, h } = tree;
  const cx = x + w / 2;
  const foot = y + h;
  const [dark, mid, lit] = VILLAGE_SEASONS[season].litter;
  oval(ctx, INK.shadow, cx, foot, 11, 4);
  box(ctx, INK.trunk, cx - 3, foot - 20, 6, 20);
  box(ctx, 'rgba(0, 0, 0, 0.25)', cx + 1, foot - 20, 2, 20);
  // The crown is measured from y and the trunk from the foot; being drawn later, the crown hides
  // the trunk wherever they meet.
  box(ctx, dark, x - 9, y - 15, w + 18, 21);
  box(ctx, mid, x - 6, y - 19, w + 8, 14);
  ctx.fillRect(x + 2, y - 12, w + 4, 12);
  box(ctx, lit, x - 3, y - 17, 8, 4);
  ctx.fillRect(x + 6, y - 10, 7, 3);
  box(ctx, 'rgba(0, 0, 0, 0.2)', x - 9, y + 4, w + 18, 2);
  // The column of the tree moves this spot, so that trees in a row differ: x = 100 gives 12 % 5 =
  // 2, hence x + 4.
  box(ctx, lit, x + 2 + (Math.floor(x / 8) % 5), y - 6, 2, 2);
}

const STALLS = ['props/stall-0', 'props/stall-1', 'props/stall-2', 'props/stall-3'] as const;
const CRATES = 'props/crates';
const PLAIN_STALL = 'props/stall';

/** Each kind of settlement sells something else. */
function stallSprite(town: TownPicture, { variant = 0 }: MapProp): Picture | undefined {
  const { village, switches } = town;
  if (!switches.life) return seasonPicture(town, PLAIN_STALL);
  // The shift gives the same variant other goods by settlement: variant 3 in a fishing village is
  // (3 + 2) % 4 = 1. While that picture is missing, the plain stall steps in.
  const shift = village.archetype === 'fishing-village' ? 2 : village.archetype === 'market-town' ? 1 : 0;
  return seasonPicture(town, STALLS[(variant + shift) % STALLS.length]!) ?? seasonPicture(town, PLAIN_STALL);
}

function drawStall(town: TownPicture, stall: MapProp): void {
  const sprite = stallSprite(town, stall);
  if (sprite) drawSprite(town, sprite, stall, PROP_DRAW_HEIGHTS.stall);
  else drawPlainStall(town, stall);
  if (!town.switches.life) return;
  drawStallCrates(town, stall);
  if (town.village.archetype === 'market-town') drawStallBanner(town, stall);
}

const SHOP_CLOTHS = ['#b8452f', '#35578a', '#d9a441', '#4f7a5a', '#8a4f7a', '#e0d6c2'] as const;
const SHOP_BANNER = 50;

/** On market streets every stall calls out with a banner of its own, on the side that the crates leave free. */
function drawStallBanner(town: TownPicture, { x, y, w, h }: MapProp): void {
  // Has to be the same hash as in `drawStallCrates`: odd puts the large pile on the left and the
  // banner on the right, even the other way round. With two different hashes the banner could
  // stand in the large pile.
  const hash = hashPair(x, y);
  const left = hash % 2 === 1 ? x + w - 2 : x - 16;
  drawBanner(town, left, y + h - SHOP_BANNER, SHOP_BANNER, SHOP_CLOTHS[hashCell(x, y) % SHOP_CLOTHS.length]!);
}

function drawStallCrates(town: TownPicture, { x, y, w, h }: MapProp): void {
  const crates = seasonPicture(town, CRATES);
  if (!crates) return;
  const hash = hashPair(x, y);
  const isLeft = hash % 2 === 1;
  const foot = y + h + 2;
  // About one stall in three gets a second, smaller pile on its other side, set 3 pixels further
  // back. A hash of 9 is odd and divides by 3, so it has the large pile on the left and the small
  // one on the right.
  if (hash % 3 === 0) drawSpriteAtHeight(town, crates, isLeft ? x + w + 7 : x - 7, foot - 3, 20);
  drawSpriteAtHeight(town, crates, isLeft ? x - 6 : x + w + 6, foot, 24);
}

function drawPlainStall({ ctx }: TownPicture, { x, y, w, h, variant }: MapProp): void {
  const foot = y + h;
  const isRed = variant === 1;
  box(ctx, INK.shadow, x + 2, foot - 3, w, 5);
  box(ctx, INK.trunk, x + 1, foot - 34, 2, 34);
  ctx.fillRect(x + w - 3, foot - 34, 2, 34);
  box(ctx, '#5a4632', x, foot - 10, w, 10);
  box(ctx, '#6d5840', x, foot - 10, w, 2);
  box(ctx, isRed ? INK.gold : '#a85f4a', x + 8, foot - 13, 5, 3);
  ctx.fillRect(x + 18, foot - 13, 5, 3);
  for (let at = 0; at < w; at += 8) {
    // Every other stripe has `at % 16` equal to 0 and takes the stall's colour. The last one is
    // cut at the edge: for w = 36 it starts at 32 and is 4 wide.
    box(ctx, at % 16 ? INK.text : isRed ? INK.sash : INK.jadeAwning, x + at, foot - 38, Math.min(8, w - at), 6);
  }
}

/** How strongly a lantern shines on its surroundings from one moment to the next. */
const LANTERN_GLOW_STEPS = [0.14, 0.2, 0.26, 0.32] as const;

export function lanternGlow(time: number, x: number): number {
  // The sine is stretched to 0 to 4 and cut to whole steps: a sine of 0.3 gives 2.6, step 2, a
  // strength of 0.26. Only the very peak reaches 4, which the limit below brings back to 3. The
  // share of x keeps neighbouring lanterns out of step.
  const flicker = Math.floor((Math.sin(5 * time + 0.7 * x) + 1) * 2);
  return LANTERN_GLOW_STEPS[Math.min(3, Math.max(0, flicker))]!;
}

function drawLantern(town: TownPicture, lantern: MapProp): void {
  const { ctx, time } = town;
  const { x, y, w, h } = lantern;
  const sprite = seasonPicture(town, streetLantern(town));
  if (sprite) {
    const tall = PROP_DRAW_HEIGHTS.lantern!;
    drawSprite(town, sprite, lantern, tall);
    // The light is laid over the picture, at 0.68 of its height above the foot. Without a picture
    // the glow comes first and the lantern is drawn on top of it.
    glow(ctx, x + w / 2, y + h - 0.68 * tall, 17, lanternGlow(time, x));
    return;
  }
  glow(ctx, x + w / 2, y + 4, 14, lanternGlow(time, x));
  const cx = x + w / 2;
  box(ctx, INK.trunk, cx - 1, y + 8, 2, h - 8);
  box(ctx, INK.timber, cx - 4, y + h - 2, 8, 2);
  box(ctx, INK.lantern, x, y, w, 8);
  box(ctx, INK.lanternLit, x + 2, y + 2, w - 4, 4);
  box(ctx, INK.door, cx - 0.5, y + 2, 1, 4);
}

const BANNER_HEIGHT = 54;
/** A banner that would be smaller than this on the screen is left out. */
const LEAST_BANNER = 15;

function drawStreetBanner(town: TownPicture, { x, y, w, h }: MapProp): void {
  const foot = y + h;
  // The scale is taken at the foot, where the banner stands. With 54 against 15, it disappears
  // below a scale of about 0.28.
  if (BANNER_HEIGHT * scaleAt(town.view, foot) < LEAST_BANNER) return;
  // The second road counts as the cross street, and banners move 5 pixels away from its middle
  // line. In a village with a single road they all move to the right.
  const crossStreet = town.village.roads[1];
  const isWest = crossStreet !== undefined && x + w / 2 < crossStreet.x + crossStreet.w / 2;
  drawBanner(town, isWest ? x - 5 : x + 5, foot - BANNER_HEIGHT, BANNER_HEIGHT, bannerColour(town));
}

/** Pictures for the loading cover. */
export function propPaths(town: TownPicture): string[] {
  const { props, season, switches } = town;
  // The set drops repeats, as many props share a picture. Names given to `add` still need
  // `seasonPath`, whereas the lists for trees, shore, ponds and banners go in as they are.
  const paths = new Set<string>(switches.life ? BANNER_PATHS : []);
  const add = (...pictures: readonly string[]) => {
    for (const name of pictures) paths.add(seasonPath(town, name));
  };
  // These branches have to ask for the same pictures as the painters above. A picture that a
  // painter uses but that is not named here would be absent from the list for the loading cover.
  for (const { kind, variant } of props) {
    if (kind === 'tree') for (const path of treePathsOf(season)) paths.add(path);
    else if (kind === 'stall') add(...(switches.life ? [...STALLS, CRATES] : [PLAIN_STALL]));
    else if (kind === 'boat') add(boatPicture(variant));
    else if (kind === 'pier') for (const path of SHORE_PATHS) paths.add(path);
    else if (kind === 'pond') for (const path of POND_PATHS) paths.add(path);
    else if (kind === 'lantern') add(streetLantern(town));
    else if (formOf(kind) || kind in BLOCKS) add(propName(kind));
  }
  return [...paths];
}
