/** Lays out a settlement: streets, service buildings, houses, wells and stalls, then everything that dresses them. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import {
  MIN_BUILDING_ROW,
  PALACE_NAME,
  STRUCTURE_KINDS,
  STRUCTURE_SLOTS,
  type Stature,
  type StructureKind,
} from '../../data/towns/settlements';
import { TILE, tileRect } from '../base/geometry';
import { clampBetween, type Rng } from '../base/rng';
import type { Archetype, Rect, StructureId, Village } from '../records/world';
import {
  dressSettlement,
  dressShore,
  hangBanners,
  plantTrees,
  raiseShrineGate,
  scatterDecorativeProps,
  setLanterns,
} from './dressing';
import {
  addProp,
  breakGround,
  doorApron,
  findFreeRect,
  type Ground,
  grown,
  isClear,
  isInside,
  takenGround,
} from './ground';
import { buildLanes, buildShore, layMainStreets, outwardOffsets, roadsInUse } from './streets';

/** Settlements of an older plan are laid out anew when a save is loaded. */
const MAP_VERSION = 17;

/** Houses and buildings keep this many pixels between each other. */
const BUILDING_GAP = 32;
/**
 * Pixels added around each road to form the verges, which houses along a street must leave clear.
 */
const ROAD_VERGE = 8;
/**
 * A house placed away from the street fronts must have a road within this many pixels.
 */
const FURTHEST_FROM_ROAD = 128;

/**
 * The id, name and lord are passed on to the village. The stature only steers the layout, and
 * counts as 'town' when absent.
 */
interface SettlementIdentity {
  id: string;
  name: string;
  lordId: string;
  stature?: Stature;
}

/** Every draw comes from the given generator in a fixed order: the same seed gives the same settlement for good. */
export function generateSettlementLayout(archetype: Archetype, rng: Rng, identity: SettlementIdentity): Village {
  const ground = breakGround(archetype, identity.stature ?? 'town', rng);
  const { tilesX, tilesY, midX, midY, row } = ground;

  layMainStreets(ground);
  const shore = row.hasShore ? buildShore(ground) : undefined;
  const { lanes, rows: laneRows } = buildLanes(ground, shore);
  // The lanes must be among the roads before any building is placed, since placeStructure tests
  // its candidates against ground.roads.
  ground.roads.push(...lanes);
  const approach = placeStructures(ground, [...laneRows, midY]);
  // Taken after the buildings, so that the way to the shrine, which placeStructure adds to the
  // roads, gets its verge too.
  ground.verges.push(...ground.roads.map((road) => grown(road, ROAD_VERGE)), ...(shore?.avoid ?? []));

  for (let i = 0; i < row.rice; i++) {
    const field = findFreeRect(ground, rng.int(3, 5), 2, takenGround(ground), 4);
    if (field) addProp(ground, 'rice', field);
  }
  placeHouses(ground, laneRows);
  placeWellsAndStalls(ground);

  dressSettlement(ground, approach);
  if (shore) dressShore(ground, shore);
  plantTrees(ground);
  raiseShrineGate(ground);
  setLanterns(ground);
  hangBanners(ground);
  scatterDecorativeProps(ground);

  // Comes after all dressing, because a prop set down late can still close the way to a house. The
  // roads in use are worked out after this, from the houses that remain.
  removeUnreachableHouses(ground);
  return {
    id: identity.id,
    name: identity.name,
    archetype,
    tilesX,
    tilesY,
    structures: ground.structures,
    props: ground.props,
    roads: roadsInUse(ground, approach),
    spawn: { x: TILE * midX + TILE, y: TILE * midY + 3 * TILE },
    lordId: identity.lordId,
    npcs: [],
    mapVersion: MAP_VERSION,
  };
}

/**
 * A wished position as fractions of the map's width and height: fx 0.25 on a map 60 tiles wide
 * means column 15.
 */
interface Slot {
  fx: number;
  fy: number;
}

/** The largest buildings choose first. Returns the way that leads to the shrine, where there is one. */
function placeStructures(ground: Ground, streetRows: readonly number[]): Rect | undefined {
  // Object.values gives a new array, so the shuffle leaves the shared table alone.
  const shuffled = Object.values(STRUCTURE_SLOTS);
  for (let i = shuffled.length - 1; i >= 1; i--) {
    const j = ground.rng.int(0, i);
    [shuffled[i], shuffled[j]] = [shuffled[j]!, shuffled[i]!];
  }
  const area = ({ w, h }: StructureKind) => w * h;
  // Slots are dealt out in table order and wrap around if there are more buildings than slots.
  // Sorting comes afterwards, so size decides who is placed first but not who gets which slot.
  const wanted = ground.row.structures
    .map((id, i) => ({ id, slot: shuffled[i % shuffled.length]! }))
    .sort((a, b) => area(STRUCTURE_KINDS[b.id]) - area(STRUCTURE_KINDS[a.id]));
  let approach: Rect | undefined;
  for (const { id, slot } of wanted) {
    // The drawn slot is tried first, then the building's usual one, then all the others. Each try
    // draws a new jitter, so a repeated slot can still give another place. A building that fits
    // nowhere is left out.
    for (const candidate of [slot, STRUCTURE_SLOTS[id], ...shuffled]) {
      const placed = placeStructure(ground, id, candidate, streetRows);
      if (!placed) continue;
      approach ??= placed.approach;
      break;
    }
  }
  return approach;
}

/** A building stands north of its street, as near to the slot as there is room. */
function placeStructure(
  ground: Ground,
  id: StructureId,
  slot: Slot,
  streetRows: readonly number[],
): { approach?: Rect } | undefined {
  const { rng, row, tilesX, tilesY } = ground;
  const kind = STRUCTURE_KINDS[id];
  const hasApproach = id === 'shrine' && row.dressing?.sando === true;
  const approachLength = hasApproach ? rng.int(5, 8) : 0;
  const jitter = rng.int(-2, 2);

  const distance = (street: number) => Math.abs(street - slot.fy * tilesY);
  const nearestFirst = [...streetRows].sort((a, b) => distance(a) - distance(b));
  // Centres the building on the slot and keeps one tile free at either side of the map. With 60
  // tiles, fx 0.5, width 5 and jitter 1 this is 30 - 2 + 1 = 29, within 1 to 54.
  const firstColumn = clampBetween(
    Math.round(slot.fx * tilesX) - Math.floor(kind.w / 2) + jitter,
    1,
    tilesX - kind.w - 1,
  );
  // Free rows between building and street, in order of preference. A wider gap is tried on all
  // streets before a narrower one is accepted.
  let gaps = [1, 0];
  if (hasApproach) gaps = [1];
  else if (id === 'shrine' && row.hasTorii) gaps = [2, 1, 0];

  for (const gap of gaps) {
    for (const street of nearestFirst) {
      // The nearest street further up. Without one, Math.max of nothing is -Infinity, and the room
      // is measured from MIN_BUILDING_ROW instead.
      const above = Math.max(...streetRows.filter((other) => other < street));
      const room = street - (above > 0 ? above + 2 : MIN_BUILDING_ROW);
      if (room < kind.h + (hasApproach ? 3 : gap)) continue;
      // The way to the shrine is shortened to fit, but never below three rows. For street 30, the
      // next street up at 18 and height 4, the room is 10, so a drawn length of 8 becomes 6 and
      // the top is row 20.
      const depth = hasApproach ? clampBetween(approachLength, 3, room - kind.h) : gap;
      const top = street - kind.h - depth;
      if (top < MIN_BUILDING_ROW) continue;
      for (const offset of outwardOffsets(tilesX)) {
        const column = firstColumn + offset;
        if (column < 1 || column > tilesX - kind.w - 1) continue;
        const building = tileRect(column, top, kind.w, kind.h);
        // Other buildings and their aprons need the full gap. Roads need only not be covered,
        // since with gap 0 a building stands right against its street.
        if (!isClear(building, ground.blockers, BUILDING_GAP) || !isClear(building, ground.roads)) continue;

        const name = id === 'manor' && ground.stature === 'capital' ? PALACE_NAME : kind.name;
        ground.structures.push({ id, name, verb: kind.verb, ...building });
        ground.blockers.push(building, doorApron(building));
        if (!hasApproach) return {};
        const bottom = building.y + building.h;
        // A strip one tile wide from the middle of the lower wall down to the street. As a road,
        // it also keeps later buildings and houses off.
        const approach = { x: building.x + building.w / 2 - TILE / 2, y: bottom, w: TILE, h: TILE * street - bottom };
        ground.roads.push(approach);
        return { approach };
      }
    }
  }
  return undefined;
}

function placeHouses(ground: Ground, laneRows: readonly number[]): void {
  const { rng, row, tilesX, tilesY } = ground;
  const wanted = rng.int(...row.houses) + ground.rank.houses;
  let standing = 0;
  // Widths 3, 4 and 5 give heights 2, 2 and 3.
  const heightOf = (width: number) => Math.max(2, Math.round(0.6 * width));
  const build = (house: Rect) => {
    addProp(ground, 'house', house, rng.int(0, 2));
    ground.blockers.push(doorApron(house));
    standing++;
  };

  const fronts = [...laneRows].sort((a, b) => a - b);
  // The main street is filled before the lanes, which follow from top to bottom. With market rows
  // it gets no houses in this pass.
  if (!row.dressing?.marketRows) fronts.unshift(ground.midY);
  for (const street of fronts) {
    let column = 3;
    while (column < tilesX - 3 && standing < wanted) {
      const width = rng.int(3, 5);
      // Leaves one row free before the street: for street 30 and height 3 the house covers rows 26
      // to 28.
      const top = street - heightOf(width) - 1;
      const house = tileRect(column, top, width, heightOf(width));
      if (
        top >= 2 &&
        isInside(ground, house, 2 * TILE) &&
        isClear(house, ground.blockers, BUILDING_GAP) &&
        isClear(house, ground.verges)
      ) {
        build(house);
        column += width + rng.int(1, 2);
      } else {
        // The next column draws a new width, so a narrower house may fit where this one did not.
        column++;
      }
    }
  }

  const taken = takenGround(ground);
  // Makes up for houses the street fronts had no room for. The limits on rounds and attempts end
  // the search on a crowded map, even if fewer houses stand than wanted.
  for (let round = 0; round < 2 * wanted && standing < wanted; round++) {
    for (let attempt = 0; attempt < 120; attempt++) {
      const width = rng.int(3, 5);
      const x = rng.int(2, tilesX - width - 2);
      const y = rng.int(2, tilesY - heightOf(width) - 2);
      const house = tileRect(x, y, width, heightOf(width));
      // The second test is reversed on purpose: being clear of all roads by that distance means
      // the house lies too far out.
      if (!isClear(house, taken, BUILDING_GAP) || isClear(house, ground.roads, FURTHEST_FROM_ROAD)) continue;
      build(house);
      // The list was gathered before the loop, so each new house and its apron are added by hand
      // for later attempts.
      taken.push(house, doorApron(house));
      break;
    }
  }
}

function placeWellsAndStalls(ground: Ground): void {
  const { rng, row, rank } = ground;
  const wells = rng.int(...row.wells) + rank.wells;
  for (let i = 0; i < wells; i++) {
    const spot = findFreeRect(ground, 1, 1, takenGround(ground), 16);
    if (spot) addProp(ground, 'well', spot);
  }
  if (row.dressing?.marketRows) return;
  const stalls = rng.int(...row.stalls) + rank.stalls;
  for (let i = 0; i < stalls; i++) {
    const spot = findFreeRect(ground, 2, 1, takenGround(ground), 6);
    if (spot) addProp(ground, 'stall', spot, rng.int(0, 2));
  }
}

/** A house that is boxed in, so that nobody could walk from the crossing to its walls, is not built. */
function removeUnreachableHouses(ground: Ground): void {
  const { tilesX, tilesY, midX, midY } = ground;
  const solid = new Uint8Array(tilesX * tilesY);
  for (const thing of [...ground.structures, ...ground.props.filter((prop) => PROP_BLOCKS.has(prop.kind))]) {
    // A tile that is only partly covered counts as solid: a thing from 2.5 to 4.25 tiles marks
    // columns 2, 3 and 4. The limits keep things that stick out over the edge inside the array.
    const right = Math.min(tilesX, Math.ceil((thing.x + thing.w) / TILE));
    const bottom = Math.min(tilesY, Math.ceil((thing.y + thing.h) / TILE));
    for (let y = Math.max(0, Math.floor(thing.y / TILE)); y < bottom; y++) {
      for (let x = Math.max(0, Math.floor(thing.x / TILE)); x < right; x++) solid[y * tilesX + x] = 1;
    }
  }

  const reached = new Uint8Array(tilesX * tilesY);
  // The fill starts at the crossing, which must be free: were it solid, nothing would be reached
  // and every house would be removed.
  const open = [midY * tilesX + midX];
  while (open.length > 0) {
    const tile = open.pop()!;
    if (solid[tile] || reached[tile]) continue;
    reached[tile] = 1;
    const x = tile % tilesX;
    // The edge tests stop a step from wrapping round: with 60 columns, tile 59 plus 1 is the first
    // tile of the next row.
    if (x > 0) open.push(tile - 1);
    if (x < tilesX - 1) open.push(tile + 1);
    if (tile >= tilesX) open.push(tile - tilesX);
    if (tile < tilesX * (tilesY - 1)) open.push(tile + tilesX);
  }

  const isReached = (house: Rect): boolean => {
    // Bounds of the ring of tiles just outside the walls. A house on columns 10 to 12 and rows 5
    // to 6 has its ring at columns 9 and 13 and rows 4 and 7.
    const left = Math.round(house.x / TILE) - 1;
    const right = Math.round((house.x + house.w) / TILE);
    const top = Math.round(house.y / TILE) - 1;
    const bottom = Math.round((house.y + house.h) / TILE);
    for (let y = Math.max(0, top); y <= Math.min(tilesY - 1, bottom); y++) {
      for (let x = Math.max(0, left); x <= Math.min(tilesX - 1, right); x++) {
        // Compares with the unclamped bounds, so at the map's edge a tile of the house itself is
        // not mistaken for the ring. Corners count as well.
        const isRing = x === left || x === right || y === top || y === bottom;
        if (isRing && reached[y * tilesX + x]) return true;
      }
    }
    return false;
  };
  ground.props = ground.props.filter((prop) => prop.kind !== 'house' || isReached(prop));
}
