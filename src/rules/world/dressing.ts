/** What makes a settlement of one kind look unlike another: stalls, racks, gates, boats, trees, lanterns and clutter. */
import { ARCHETYPE_PROPS, COMMON_PROPS, PROP_SIZES, type Stature } from '../../data/towns/settlements';
import { TILE, tileRect } from '../base/geometry';
import { clampBetween } from '../base/rng';
import type { Point, Rect, StructureId } from '../records/world';
import {
  addProp,
  findFreeRect,
  fits,
  type Ground,
  grown,
  isClear,
  isInside,
  type SettlementPropKind,
  takenGround,
} from './ground';
import type { Shore } from './streets';

/**
 * These three sizes are in pixels, as sizedAt expects. tilesAt takes its width and height in tiles
 * instead, though its x and y are pixels too.
 */
const LANTERN = { w: 10, h: 20 };
const BANNER = { w: 10, h: 26 };
const TREE = { w: 16, h: 16 };

const sizedAt = (x: number, y: number, size: { w: number; h: number }): Rect => ({ x, y, w: size.w, h: size.h });
const tilesAt = (x: number, y: number, wide: number, high: number): Rect => ({ x, y, w: TILE * wide, h: TILE * high });
const structureOf = (ground: Ground, id: StructureId) => ground.structures.find((structure) => structure.id === id);
/**
 * The taken ground is asked for again on every call, whereas scatterDecorativeProps asks once and
 * extends its list by hand.
 */
const freeAnywhere = (ground: Ground, wide: number, high: number) =>
  findFreeRect(ground, wide, high, takenGround(ground), 4);

/**
 * Works through the settlement's dressing row, where a missing flag or count means none of that
 * thing. The stalls draw from ground.rng, which dressShore, plantTrees and scatterDecorativeProps
 * share, so changing the order of these steps changes what the same generator yields. The main
 * street must be roads[0] and the cross street roads[1].
 */
export function dressSettlement(ground: Ground, approach?: Rect): void {
  const { dressing } = ground.row;
  if (!dressing) return;
  if (dressing.marketRows) placeMarketRows(ground);
  for (let i = 0; i < (dressing.hasa ?? 0); i++) placeByField(ground, 'hasa', 3, 1);
  for (let i = 0; i < (dressing.shed ?? 0); i++) placeByField(ground, 'shed', 2, 2);
  for (let i = 0; i < (dressing.haystack ?? 0); i++) placeByField(ground, 'haystack', 1, 1);
  for (let i = 0; i < (dressing.scarecrow ?? 0); i++) placeByField(ground, 'scarecrow', 1, 1);
  if (dressing.sando && approach) lineApproach(ground, approach);
  if (dressing.temizuya) {
    const shrine = structureOf(ground, 'shrine');
    // The basin is two tiles high, so this y puts its foot level with the foot of the shrine. Both
    // wanted places leave one tile between basin and wall, the right side being tried first.
    // Without a shrine the list is empty and placeFirst looks anywhere.
    const y = shrine ? shrine.y + shrine.h - 2 * TILE : 0;
    const beside = shrine ? [tilesAt(shrine.x + shrine.w + TILE, y, 2, 2), tilesAt(shrine.x - 3 * TILE, y, 2, 2)] : [];
    placeFirst(ground, 'temizuya', 2, 2, beside);
  }
  if (dressing.ema) {
    const shrine = structureOf(ground, 'shrine');
    placeFirst(ground, 'ema', 1, 1, shrine ? [tilesAt(shrine.x + shrine.w + TILE, shrine.y, 1, 1)] : []);
  }
  if (dressing.milestones) {
    // One tile above the main street, but not higher than the second row of the map.
    const y = Math.max(TILE, ground.roads[0]!.y - TILE);
    // On a map 40 tiles wide the stones stand in columns 1 and 38, one tile in from either edge. A
    // stone whose place is blocked is left out, with no search for another.
    for (const x of [TILE, TILE * ground.tilesX - 2 * TILE]) {
      const stone = tilesAt(x, y, 1, 1);
      if (isInside(ground, stone, TILE) && isClear(stone, ground.blockers, 2)) addProp(ground, 'milestone', stone);
    }
  }
  if (dressing.noticeboard) placeBeside(ground, 'noticeboard', 'inn', 1);
  if (dressing.hitching) placeBeside(ground, 'hitching', 'stable', dressing.hitching);
  if (dressing.guardposts) postGuards(ground);
}

/** The first of the wanted places that is free, else anywhere. */
function placeFirst(
  ground: Ground,
  kind: SettlementPropKind,
  wide: number,
  high: number,
  wanted: readonly Rect[],
): void {
  // The order of the wanted places is their order of preference. If the search of the whole ground
  // fails as well, the thing is silently left out.
  const spot = wanted.find((rect) => fits(ground, rect)) ?? freeAnywhere(ground, wide, high);
  if (spot) addProp(ground, kind, spot);
}

/** Farm things stand next to a rice field. */
function placeByField(ground: Ground, kind: SettlementPropKind, wide: number, high: number): void {
  // The rice must already be among the props, or the list is empty and the thing may stand
  // anywhere. Each field offers its right, left, lower and upper side, one tile off, before the
  // next field is tried.
  const besideFields = ground.props
    .filter((prop) => prop.kind === 'rice')
    .flatMap(({ x, y, w, h }) => [
      tilesAt(x + w + TILE, y, wide, high),
      tilesAt(x - TILE * wide - TILE, y, wide, high),
      tilesAt(x, y + h + TILE, wide, high),
      tilesAt(x, y - TILE * high - TILE, wide, high),
    ]);
  placeFirst(ground, kind, wide, high, besideFields);
}

/** Gates across the way to the shrine, lanterns along it. */
function lineApproach(ground: Ground, way: Rect): void {
  // The last row that still holds a thing one tile high. On a way eight tiles long, gates stand in
  // rows 1, 4 and 7 and lanterns in rows 2 and 5, so the two never share a row.
  const lastY = way.y + way.h - TILE;
  for (let y = way.y + TILE; y <= lastY; y += 3 * TILE) {
    // Half the way's width less one tile centres a gate two tiles wide. Gates are added without a
    // check for free ground.
    addProp(ground, 'torii', tilesAt(way.x + way.w / 2 - TILE, y, 2, 1));
  }
  for (let y = way.y + 2 * TILE; y <= lastY; y += 3 * TILE) {
    // Both offsets count from way.x, whatever the way's width: the left lantern, 10 pixels wide,
    // ends 4 pixels before the way, and the right one starts 36 pixels from its left edge.
    for (const x of [way.x - 14, way.x + 36]) {
      const lantern = sizedAt(x, y, LANTERN);
      if (isInside(ground, lantern, TILE) && isClear(lantern, ground.roads, 2)) addProp(ground, 'lantern', lantern);
    }
  }
}

/** One-tile things that belong to a building stand at its corners. */
function placeBeside(ground: Ground, kind: SettlementPropKind, id: StructureId, count: number): void {
  // Without the building nothing is placed at all; the search elsewhere further down only serves
  // buildings that exist but have too few free corners.
  const building = structureOf(ground, id);
  if (!building) return;
  const { x, y, w, h } = building;
  // A thing one tile wide then keeps 8 pixels from the wall on either side.
  const left = x - TILE - 8;
  const right = x + w + 8;
  let standing = 0;
  // The two places just below the building's foot come first, then the two beside its top.
  for (const corner of [
    tilesAt(left, y + h, 1, 1),
    tilesAt(right, y + h, 1, 1),
    tilesAt(right, y, 1, 1),
    tilesAt(left, y, 1, 1),
  ]) {
    if (standing === count) return;
    if (!fits(ground, corner)) continue;
    addProp(ground, kind, corner);
    standing++;
  }
  // Corners that were taken are made up for elsewhere. Each round either places one thing or
  // returns, so the loop ends even on full ground.
  while (standing < count) {
    const spot = freeAnywhere(ground, 1, 1);
    if (!spot) return;
    addProp(ground, kind, spot);
    standing++;
  }
}

/** Two posts at each end of the cross street. */
function postGuards(ground: Ground): void {
  const crossStreet = ground.roads[1]!;
  // Both rows keep two tiles clear of the map's edge: on 40 tiles they are rows 2 and 37.
  for (const y of [2 * TILE, TILE * ground.tilesY - 3 * TILE]) {
    // With tiles of 32 pixels, 58 is one post plus a gap of 26, so the posts stand equally far
    // from both sides of the street.
    for (const x of [crossStreet.x - 58, crossStreet.x + crossStreet.w + 26]) {
      const post = tilesAt(x, y, 1, 1);
      if (fits(ground, post)) addProp(ground, 'guardpost', post);
    }
  }
}

/** Stalls face each other across the main street. */
function placeMarketRows(ground: Ground): void {
  const { rng, tilesX } = ground;
  const street = ground.roads[0]!;
  // Starts are four or five tiles apart and a stall is two tiles wide, so even with 4 pixels of
  // shift each way neighbours in a row keep more than a tile between them.
  for (let column = 6; column < tilesX - 6; column += rng.int(4, 5)) {
    // Either row leaves one tile free between the stalls and the street.
    for (const y of [street.y - 2 * TILE, street.y + street.h + TILE]) {
      const stall = tilesAt(TILE * column + rng.int(-4, 4), y, 2, 1);
      const isOnMap = stall.x >= TILE && stall.x + stall.w <= TILE * tilesX - TILE;
      // The shift has been drawn by now, but the variant is drawn only for a stall that is really
      // placed, so a change in what blocks the ground also changes the later draws.
      if (!isOnMap || !isClear(stall, ground.blockers, 4) || !isClear(stall, ground.roads, 2)) continue;
      addProp(ground, 'stall', stall, rng.int(0, 2));
    }
  }
}

/**
 * Boats, net frames and racks are left out when findStrandSpot finds no room for them. The pier is
 * added last and without a check, so every shore gets one.
 */
export function dressShore(ground: Ground, shore: Shore): void {
  const { rng } = ground;
  for (let i = 0; i < 2; i++) {
    const boat = findStrandSpot(ground, shore, 2, 1);
    if (boat) addProp(ground, 'boat', boat, rng.int(0, 1));
  }
  const netFrames = rng.int(1, 2);
  for (let i = 0; i < netFrames; i++) {
    const frame = findStrandSpot(ground, shore, 2, 2);
    if (frame) addProp(ground, 'netframe', frame);
  }
  for (let i = 0; i < 2; i++) {
    const rack = findStrandSpot(ground, shore, 1, 1);
    if (rack) addProp(ground, 'fishrack', rack);
  }
  addProp(ground, 'pier', pierRect(ground, shore));
}

/** Somewhere along the water with one tile of strand before it. */
function findStrandSpot(ground: Ground, { edge, band }: Shore, wide: number, high: number): Rect | undefined {
  const { rng, tilesX, tilesY } = ground;
  // The band holds the depth of the water, in tiles, for each column or row along the shore. The
  // greatest depth under the whole width of the thing counts, or a corner would stand in the water
  // where the shore bends.
  const deepest = (start: number, length: number) =>
    Math.max(...Array.from({ length }, (_, i) => band[start + i] ?? 0));
  for (let attempt = 0; attempt < 60; attempt++) {
    let spot: Rect;
    if (edge === 'south') {
      const x = rng.int(2, tilesX - wide - 2);
      // On 40 rows with water 3 deep, the water begins at row 37. A thing one tile high goes to
      // row 35, and row 36 stays free as strand.
      spot = tileRect(x, tilesY - deepest(x, wide) - 1 - high, wide, high);
      if (spot.y < 2 * TILE) continue;
    } else {
      // Any edge other than south is treated as the east side, with depth measured from the right.
      const y = rng.int(2, tilesY - high - 2);
      spot = tileRect(tilesX - deepest(y, high) - 1 - wide, y, wide, high);
      if (spot.x < 2 * TILE) continue;
    }
    if (isInside(ground, spot, TILE) && isClear(spot, ground.blockers, 4) && isClear(spot, ground.roads, 4)) {
      return spot;
    }
  }
  return undefined;
}

/** It starts one tile inland and reaches at most four tiles. */
function pierRect({ tilesX, tilesY }: Ground, { edge, band }: Shore): Rect {
  const across = edge === 'south' ? tilesX : tilesY;
  // A little past the middle of the shore: 24 on a side of 40 tiles. The upper limit keeps both
  // tiles of the pier's width on the map.
  const place = clampBetween(Math.floor(across / 2) + 4, 2, across - 4);
  const depth = band[place] ?? 3;
  // Water 2 deep gives a length of 3, which ends exactly at the map's edge; water 6 deep gives 4,
  // of which 3 lie over water.
  const length = Math.min(4, depth + 1);
  return edge === 'south'
    ? tileRect(place, tilesY - depth - 1, 2, length)
    : tileRect(tilesX - depth - 1, place, length, 2);
}

export function plantTrees(ground: Ground): void {
  const { rng, tilesX, tilesY } = ground;
  const margins = ground.roads.map((road) => grown(road, 2));
  const plant = (x: number, y: number): boolean => {
    const tree = sizedAt(x, y, TREE);
    // Trees keep 8 pixels from the edge, 16 from whatever blocks and 2 from the roads.
    if (!isInside(ground, tree, 8) || !isClear(tree, ground.blockers, 16) || !isClear(tree, margins)) return false;
    addProp(ground, 'tree', tree, rng.int(0, 2));
    return true;
  };
  // Each band stands for 48 to 64 attempts, not trees: two bands give 96 to 128.
  const clumps = ground.row.treeBands * rng.int(48, 64);
  for (let i = 0; i < clumps; i++) {
    const x = TILE * rng.int(1, tilesX - 2);
    const y = TILE * rng.int(1, tilesY - 2);
    // When the first tree finds no room the whole clump is dropped, and its companions are not
    // drawn either. Companions are placed around the tile's corner and may fail one by one.
    if (!plant(x + rng.int(0, 14), y + rng.int(0, 14))) continue;
    const companions = rng.int(1, 4);
    for (let k = 0; k < companions; k++) plant(x + rng.int(-24, 34), y + rng.int(-24, 34));
  }
}

export function raiseShrineGate(ground: Ground): void {
  const shrine = structureOf(ground, 'shrine');
  if (!ground.row.hasTorii || !shrine) return;
  // Centred on the shrine and one tile below its foot, with no check whether that ground is free.
  addProp(ground, 'torii', tilesAt(shrine.x + shrine.w / 2 - TILE, shrine.y + shrine.h + TILE, 2, 1));
}

/**
 * Full side length in pixels; setLanterns halves it around the crossing.
 */
const PLAZA_SIDES: Readonly<Record<Stature, number>> = { capital: 256, 'castle-seat': 192, town: 128 };

/**
 * One tile past midX and midY is the centre when both streets are two tiles wide and begin there,
 * as the offsets of lanterns and banners also assume.
 */
const crossing = ({ midX, midY }: Ground): Point => ({ x: TILE * (midX + 1), y: TILE * (midY + 1) });

/** Along both sides of the main street, and at the corners of the plaza. */
export function setLanterns(ground: Ground): void {
  const { tilesX, midY } = ground;
  const side = PLAZA_SIDES[ground.stature];
  const centre = crossing(ground);
  const plaza = { x: centre.x - side / 2, y: centre.y - side / 2, w: side, h: side };
  // The step must be greater than zero or this loop would not end. Lanterns that would touch the
  // plaza are skipped, because its corners get their own below.
  for (let column = 6; column < tilesX - 4; column += ground.rank.lanternStep) {
    for (const y of [TILE * midY - 26, TILE * midY + 68]) {
      const lantern = sizedAt(TILE * column, y, LANTERN);
      if (isClear(lantern, [plaza]) && isClear(lantern, ground.roads, 2)) addProp(ground, 'lantern', lantern);
    }
  }
  for (const y of [plaza.y - 6, plaza.y + side + 2]) {
    for (const x of [plaza.x - 12, plaza.x + side + 2]) {
      const lantern = sizedAt(x, y, LANTERN);
      if (isInside(ground, lantern, 2 * TILE) && isClear(lantern, ground.roads, 2)) {
        addProp(ground, 'lantern', lantern);
      }
    }
  }
}

/** Pairs of banners on the cross street, in the lords' towns only. */
export function hangBanners(ground: Ground): void {
  const { midX, midY, tilesY, rank } = ground;
  // Banners are hung without a check for free ground. The offsets leave 8 pixels between each
  // banner and a street two tiles wide.
  const hangPair = (y: number) => {
    for (const x of [TILE * midX - 18, TILE * midX + 72]) addProp(ground, 'banner', sizedAt(x, y, BANNER));
  };
  for (let r = 0; r < rank.bannerRows; r++) {
    // Row 0 hangs 128 pixels above the main street, row 1 at 288 and row 2 at 448. Rows that come
    // too near the edge are skipped.
    const north = TILE * midY - 128 - 160 * r;
    if (north >= 2 * TILE) hangPair(north);
    const south = TILE * (midY + 2) + 128 + 160 * r;
    if (ground.stature === 'capital' && south + BANNER.h <= TILE * (tilesY - 2)) hangPair(south);
  }
}

const MORE_DECOR: Readonly<Record<Stature, number>> = { capital: 8, 'castle-seat': 4, town: 0 };

export function scatterDecorativeProps(ground: Ground): void {
  const { rng, archetype, stature } = ground;
  const taken = takenGround(ground);
  // Each placed thing also goes into the list with 8 pixels around it; without that, the next
  // search would not know of it and could pick the same spot.
  const place = (kind: keyof typeof PROP_SIZES, rect: Rect) => {
    addProp(ground, kind, rect);
    taken.push(grown(rect, 8));
  };

  const shrine = structureOf(ground, 'shrine');
  if (archetype === 'shrine-town' && shrine) {
    for (const x of [shrine.x - 36, shrine.x + shrine.w + 4]) {
      const dog = tilesAt(x, shrine.y + shrine.h + TILE, 1, 2);
      if (isInside(ground, dog, 2 * TILE) && isClear(dog, taken, 4)) place('komainu', dog);
    }
  }

  const own = ARCHETYPE_PROPS[archetype];
  // Own props are listed twice, so each is drawn twice as often as a common one: with 4 common and
  // 3 own kinds, 6 draws in 10 are own.
  const pool = [...COMMON_PROPS, ...own, ...own];
  const count = rng.int(10, 14) + MORE_DECOR[stature];
  for (let i = 0; i < count; i++) {
    const kind = rng.pick(pool);
    // A kind that finds no room uses up its turn, so the count is an upper limit: 18 to 22 in a
    // capital, before any guardian dogs.
    const rect = findFreeRect(ground, PROP_SIZES[kind].w, PROP_SIZES[kind].h, taken, 4);
    if (rect) place(kind, rect);
  }
}
