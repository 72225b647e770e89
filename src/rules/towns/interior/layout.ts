/** Builds the inside of a building from the world seed alone: never stored, and the same on every visit. */
import { INTERIOR_SIZES } from '../../../data/towns/interior-furnishings';
import { PROP_BLOCKS } from '../../../data/towns/prop-blocks';
import { TILE, tileRect } from '../../base/geometry';
import { makeSeededRng, type Rng, seedForText } from '../../base/rng';
import type { HouseTier, InteriorKind, InteriorLayout, Opulence, SingleRoomKind } from '../../records/interior';
import type { MapProp, Point, Rect } from '../../records/world';
import { furnishBuilding } from './furnish/buildings';
import { furnishRoom } from './furnish/rooms';
import { isFree, piece } from './furnish/scatter';
import { doorColumn, type FloorPlan, planHallAndWings, planRoomStrips, roomRect } from './plans';
import { isInReach, personBox, walkedFloor } from './reach';

/**
 * Part of every interior's seed: another value would rearrange all buildings in all running games.
 */
const INTERIOR_SEED_MIX = 523124044;

export interface InteriorLayoutOptions {
  name: string;
  /**
   * Falls back to "Enter".
   */
  verb?: string;
  /** Houses only. */
  tier?: HouseTier;
  /** Houses only: infants who need a crib. */
  cribs?: number;
  /** The emperor's palace instead of a lord's manor. */
  grand?: boolean;
}

/**
 * What the furnishing functions are told about the building, with the verb already filled in.
 */
interface Building {
  key: string;
  kind: InteriorKind;
  name: string;
  verb: string;
}

/**
 * The village is part of the text because keys such as "house-0" can occur in more than one. Kind
 * and options are not, so a house that changes its tier keeps its seed.
 */
function interiorLayoutSeed(worldSeed: number, villageId: string, key: string): number {
  return seedForText(worldSeed ^ INTERIOR_SEED_MIX, `${villageId}/${key}`);
}

/**
 * One generator runs through planning and furnishing, so the order of draws decides the result: a
 * draw added early changes everything after it. Cribs come last and draw nothing, so a birth adds
 * a crib and leaves the other furniture where it was.
 */
export function buildInteriorLayout(
  worldSeed: number,
  villageId: string,
  key: string,
  kind: InteriorKind,
  options: InteriorLayoutOptions,
): InteriorLayout {
  const rng = makeSeededRng(interiorLayoutSeed(worldSeed, villageId, key));
  const building: Building = { key, kind, name: options.name, verb: options.verb ?? 'Enter' };
  switch (kind) {
    case 'house':
      return placeCribs(buildHouse(rng, building, options.tier ?? 'modest'), options.cribs ?? 0);
    case 'manor':
      return options.grand ? buildPalace(rng, building) : buildManor(rng, building);
    case 'inn':
      // The wings start at row 6, behind a lobby of 4 rows and its wall. Up to the front wall in
      // row 10 that leaves exactly the 4 rows given for the bedrooms.
      return assembleRoomedLayout(
        rng,
        building,
        18,
        11,
        planHallAndWings(18, 11, {
          primary: 'lobby',
          primaryH: 4,
          left: [{ type: 'bedroom', h: 4 }],
          right: [{ type: 'bedroom', h: 4 }],
        }),
        0,
      );
    default:
      return buildSingleRoomLayout(rng, building, kind);
  }
}

function buildHouse(rng: Rng, building: Building, tier: HouseTier): InteriorLayout {
  if (tier === 'fine') {
    // 0 gives two bedrooms, 2 a bath on the left and a bedroom on the right, anything else the
    // reverse. There is thus a bedroom in every case.
    const arrangement = rng.int(0, 3);
    const plan = planHallAndWings(18, 12, {
      primary: 'reception',
      primaryH: 4,
      left: [{ type: arrangement === 2 ? 'bath' : 'bedroom', h: 5 }],
      right: [{ type: arrangement === 0 || arrangement === 2 ? 'bedroom' : 'bath', h: 5 }],
    });
    return assembleRoomedLayout(rng, building, 18, 12, plan, 1);
  }
  // A hut stops at the first condition and draws no number here. Modest houses that miss the
  // chance share the single room below.
  if (tier === 'modest' && rng.chance(0.6)) {
    // The heights have to fill the building: 3 + 4 rows and the wall between them make 8, which is
    // 10 less the outer walls.
    const plan = planRoomStrips(14, 10, [
      { h: 3, rooms: [{ type: 'bedroom' }] },
      { h: 4, rooms: [{ type: 'living' }] },
    ]);
    return assembleRoomedLayout(rng, building, 14, 10, plan, 0);
  }
  return buildSingleRoomLayout(rng, building, 'house');
}

function buildManor(rng: Rng, building: Building): InteriorLayout {
  const plan = planHallAndWings(20, 15, {
    primary: 'audience',
    primaryH: 5,
    left: [
      { type: 'bedroom', h: 3 },
      { type: 'bath', h: 3 },
    ],
    right: [{ type: 'reception', h: 7 }],
  });
  return assembleRoomedLayout(rng, building, 20, 15, plan, 1);
}

/**
 * The layout's kind stays "manor"; the opulence of 2 is what tells a palace from a lord's house.
 */
function buildPalace(rng: Rng, building: Building): InteriorLayout {
  const plan = planHallAndWings(34, 24, {
    primary: 'audience',
    primaryH: 7,
    left: [
      { type: 'bedroom', h: 4 },
      { type: 'bedroom', h: 4 },
      { type: 'bath', h: 4 },
    ],
    right: [
      { type: 'banquet', h: 7 },
      { type: 'reception', h: 6 },
    ],
  });
  return assembleRoomedLayout(rng, building, 34, 24, plan, 2);
}

interface Shell {
  props: MapProp[];
  door: Rect;
  spawn: Point;
}

/** The outer walls with a door two tiles wide in the front. */
function buildInteriorShell(tilesX: number, tilesY: number): Shell {
  // With 18 tiles d is 8: the door takes columns 8 and 9, and the front wall is left with 1 to 7
  // and 10 to 16. The corners belong to the side walls, so no two pieces overlap.
  const d = doorColumn(tilesX);
  const front = tilesY - 1;
  const walls = [
    tileRect(0, 0, tilesX, 1),
    tileRect(0, 1, 1, tilesY - 1),
    tileRect(tilesX - 1, 1, 1, tilesY - 1),
    tileRect(1, front, d - 1, 1),
    tileRect(d + 2, front, tilesX - d - 3, 1),
  ];
  // The spawn lies on the seam between the two door columns, 8 pixels into the last row before the
  // front wall.
  return {
    props: walls.map((wall) => ({ kind: 'wall', ...wall })),
    door: tileRect(d, front, 2, 1),
    spawn: { x: TILE * (d + 1), y: TILE * (tilesY - 2) + 8 },
  };
}

/**
 * There are no inner doorways, so gaps, rooms and path rooms stay empty and a route is just its
 * goal.
 */
function buildSingleRoomLayout(rng: Rng, building: Building, kind: SingleRoomKind): InteriorLayout {
  const { tilesX, tilesY } = INTERIOR_SIZES[kind];
  const shell = buildInteriorShell(tilesX, tilesY);
  const furnishing = furnishBuilding(rng, kind, building);
  return {
    key: building.key,
    kind,
    name: building.name,
    opulence: 0,
    tilesX,
    tilesY,
    structures: [],
    props: [...shell.props, ...furnishing.props],
    door: shell.door,
    spawn: shell.spawn,
    fixture: furnishing.fixture,
    stations: furnishing.stations ?? [],
    anchors: furnishing.anchors,
    paths: { rooms: [], exit: { ...shell.spawn } },
    gaps: [],
    rooms: [],
  };
}

/** The floor on both sides of an opening. */
function throughOpening({ x, y, w, h }: Rect): Rect {
  // A full tile is added on each side one walks through, and 8 pixels at each end of the opening.
  // A doorway of 64 by 32 at (256, 160) becomes 80 by 96 at (248, 128).
  return w >= h
    ? { x: x - 8, y: y - TILE, w: w + 16, h: h + 2 * TILE }
    : { x: x - TILE, y: y - 8, w: w + 2 * TILE, h: h + 16 };
}

function assembleRoomedLayout(
  rng: Rng,
  building: Building,
  tilesX: number,
  tilesY: number,
  plan: FloorPlan,
  opulence: Opulence,
): InteriorLayout {
  const shell = buildInteriorShell(tilesX, tilesY);
  const keepouts = [...[...plan.gaps, shell.door].map(throughOpening), ...plan.extraKeepouts];
  // Rooms draw from the shared generator in the order of the plan, so reordering the plan
  // refurnishes them.
  const furnishings = plan.rooms.map((room) => furnishRoom(rng, room, opulence, building, keepouts));
  // A second sieve after furnishing: blocking props that stand in a keepout are dropped, while
  // those one can walk over may stay.
  const furniture = furnishings
    .flatMap((furnishing) => furnishing.props)
    .filter((prop) => !PROP_BLOCKS.has(prop.kind) || isFree(prop, keepouts));
  // If several rooms bring a fixture, the one furnished last counts.
  return {
    key: building.key,
    kind: building.kind,
    name: building.name,
    opulence,
    tilesX,
    tilesY,
    structures: [],
    props: [...shell.props, ...plan.walls, ...furniture],
    door: shell.door,
    spawn: shell.spawn,
    fixture: furnishings.findLast((furnishing) => furnishing.fixture)?.fixture,
    stations: [],
    anchors: furnishings.flatMap((furnishing) => furnishing.anchors),
    paths: { rooms: plan.graphRooms, hall: plan.hall, exit: { ...shell.spawn } },
    gaps: plan.gaps.map((gap) => ({ ...gap })),
    rooms: plan.rooms.map(roomRect),
  };
}

/** As many cribs as are wanted and fit. None stands out of reach or cuts off a place where people stand. */
function placeCribs(layout: InteriorLayout, count: number): InteriorLayout {
  const door = doorColumn(layout.tilesX);
  const solid = layout.props.filter((prop) => PROP_BLOCKS.has(prop.kind));
  const spots = layout.anchors.map((anchor) => personBox(anchor.pos));
  const cribs: MapProp[] = [];
  for (let row = 1; row <= layout.tilesY - 2; row++) {
    for (let column = 1; column <= layout.tilesX - 2; column++) {
      // Leaves only the current row; the remaining rows then stop at their first column.
      if (cribs.length >= count) break;
      // Both door columns stay free over the whole depth of the house, not just at the door.
      if (column === door || column === door + 1) continue;
      // The crib sits within one tile: in column 1 of row 1 it starts at (33, 36) and ends at (63,
      // 60).
      const crib = piece('crib', TILE * column + 1, TILE * row + 4, 30, 24);
      const furniture = [...solid, ...cribs];
      // The cheap test goes first, as the next step walks the whole floor anew for each candidate.
      if (!isFree(crib, furniture)) continue;
      const walked = walkedFloor({ ...layout, props: [...furniture, crib] });
      // Earlier cribs are tested again because a new one could wall them in.
      if ([...cribs, crib, ...spots].every((place) => isInReach(walked, place))) cribs.push(crib);
    }
  }
  // Cribs are appended, so the order of the other props is unchanged, and the layout passed in is
  // left alone.
  return { ...layout, props: [...layout.props, ...cribs] };
}
