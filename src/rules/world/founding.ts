/** Who rules the province when the world begins, and where the settlements lie. */
import {
  HOME_LORD_GIVEN_NAME,
  HOME_LORD_ID,
  IMPERIAL_HOUSE_NAME,
  IMPERIAL_NAMES,
  LORD_GIVEN_NAMES,
} from '../../data/people/names';
import {
  CAPITAL_NAME,
  CLAN_NAMES,
  COURT_COLOUR,
  FACTION_COLOURS,
  HOME_SEAT_NAME,
  PLACE_NAMES,
  SETTLEMENT_ARCHETYPES,
} from '../../data/world/world-names';
import { distanceBetween, TILE } from '../base/geometry';
import { clampBetween, makeSeededRng, type Rng } from '../base/rng';
import type { Faction, Point, WorldNode } from '../records/world';
import { buildCoastline, type Coastline, isNearSea } from './coast';
import { COAST_SEED_MIX, WORLD_TILES_X, WORLD_TILES_Y } from './terrain';

/**
 * Mixed into the seed so that the draws here differ from those of the coast, which uses its own
 * number.
 */
const WORLD_SEED_MIX = 1542469173;

/** Tiles at the edges of the map where nobody settles. */
const EDGE_MARGIN = 6;
/**
 * In tiles, like all distances in this module until settle turns a place into pixels.
 */
const NODE_SPACING = 11;
/** The spacing when only a search of the whole map still finds a place. */
const CROWDED_SPACING = 8;
/** How far apart the seats should lie, and what is accepted in turn when they do not fit. */
const SEAT_SPACINGS = [64, 52, 40, 28];

interface FoundedProvince {
  /** The houses in order, the home house first, and the imperial court last. */
  factions: Faction[];
  /** Each house's seat followed by its villages; the capital last. */
  nodes: WorldNode[];
  /** The castle seat where the player's story begins. */
  start: WorldNode;
}

/**
 * Seats for all houses and the capital are drawn first, then each house is settled together with
 * its villages, and the court comes last. Everything but the coast draws from one generator, so an
 * added, removed or moved draw changes all that follows for the same seed.
 */
export function foundProvince(seed: number): FoundedProvince {
  // The exclusive or can give a negative number; the shift by zero turns it into an unsigned
  // 32-bit one.
  const rng = makeSeededRng((seed ^ WORLD_SEED_MIX) >>> 0);
  // The coast has a generator of its own, so the draws for houses and names cannot move the
  // shoreline.
  const coast = buildCoastline(makeSeededRng((seed ^ COAST_SEED_MIX) >>> 0), WORLD_TILES_X, WORLD_TILES_Y);
  const houseCount = rng.int(10, 12);
  const seats = placeFactionSeats(rng, houseCount + 1, coast, WORLD_TILES_X, WORLD_TILES_Y);

  // Copies, because takeName removes what it draws and the shared lists must stay whole for the
  // next province.
  const clanNames = [...CLAN_NAMES];
  const placeNames = [...PLACE_NAMES];
  // Removing the name keeps it from being given twice. The list must not run out: 12 houses with 3
  // villages each need 11 clan names and 47 place names.
  const takeName = (names: string[]) => names.splice(rng.int(0, names.length - 1), 1)[0]!;
  const factions: Faction[] = [];
  const nodes: WorldNode[] = [];
  const placed: Point[] = [];
  let villageCount = 0;

  // Places are remembered in tiles for the spacing checks, while the node gets its position in
  // pixels.
  const settle = (node: Omit<WorldNode, 'pos'>, seat: Point, minRadius: number, maxRadius: number) => {
    const tile = placeNodeNear(rng, seat, placed, coast, WORLD_TILES_X, WORLD_TILES_Y, minRadius, maxRadius);
    placed.push(tile);
    nodes.push({ ...node, pos: { x: TILE * tile.x, y: TILE * tile.y } });
  };

  for (let k = 0; k < houseCount; k++) {
    const isHome = k === 0;
    const clan = isHome ? HOME_LORD_GIVEN_NAME : takeName(clanNames);
    const id = isHome ? HOME_LORD_ID : `lord-${clan.toLowerCase()}`;
    // Seats and villages share one counter, so their ids cannot clash: a home house with two
    // villages gives home, v1 and v2, and the next seat is v3.
    const seatId = isHome ? 'home' : `v${++villageCount}`;
    const faction: Faction = {
      id,
      kind: 'house',
      name: `House ${clan}`,
      lordName: `Lord ${clan}`,
      lordNpcId: id,
      lordNpcName: isHome ? `Lord ${clan}` : `${clan} ${rng.pick(LORD_GIVEN_NAMES)}`,
      seatId,
      color: FACTION_COLOURS[k % FACTION_COLOURS.length]!,
      settlementIds: [seatId],
    };
    const seatName = isHome ? HOME_SEAT_NAME : takeName(placeNames);
    settle(
      {
        villageId: seatId,
        name: seatName,
        archetype: 'castle-town',
        lordId: id,
        isCapital: false,
        isCastleSeat: true,
      },
      seats[k]!,
      0,
      8,
    );
    // The number of villages is drawn once, before the loop. They lie around the spot drawn for
    // the seat, from which the seat itself may have been moved by a few tiles.
    for (let villages = rng.int(2, 3); villages > 0; villages--) {
      const villageId = `v${++villageCount}`;
      const name = takeName(placeNames);
      const archetype = rng.pick(SETTLEMENT_ARCHETYPES);
      settle({ villageId, name, archetype, lordId: id, isCapital: false, isCastleSeat: false }, seats[k]!, 10, 36);
      faction.settlementIds.push(villageId);
    }
    factions.push(faction);
  }

  const emperor = rng.pick(IMPERIAL_NAMES);
  factions.push({
    id: 'court',
    kind: 'court',
    name: 'The Imperial Court',
    lordName: `Emperor ${emperor}`,
    lordNpcId: 'emperor',
    lordNpcName: `${IMPERIAL_HOUSE_NAME} ${emperor}`,
    seatId: 'capital',
    color: COURT_COLOUR,
    settlementIds: ['capital'],
  });
  // The capital takes the extra seat at the end of the list and is placed after everything else,
  // so it has to keep its distance from all of them.
  settle(
    {
      villageId: 'capital',
      name: CAPITAL_NAME,
      archetype: 'castle-town',
      lordId: 'court',
      isCapital: true,
      isCastleSeat: true,
    },
    seats[houseCount]!,
    0,
    6,
  );
  // Any house's seat may be drawn, not only the home seat.
  const start = rng.pick(nodes.filter((node) => node.isCastleSeat && !node.isCapital));
  return { factions, nodes, start };
}

/** Tiles for the castle seats, inland and as far apart as the land allows. */
function placeFactionSeats(rng: Rng, count: number, coast: Coastline, tilesX: number, tilesY: number): Point[] {
  const first = 18;
  const lastX = tilesX - EDGE_MARGIN - 12;
  const lastY = tilesY - EDGE_MARGIN - 12;
  const seats: Point[] = [];
  const isFree = (tile: Point, spacing: number) =>
    !isNearSea(coast, tile.x, tile.y, 6) && seats.every((seat) => distanceBetween(seat, tile) >= spacing);

  // Each spacing gets 200 tries before the next smaller one is accepted.
  const drawSeat = (): Point | undefined => {
    for (const spacing of SEAT_SPACINGS) {
      for (let tries = 0; tries < 200; tries++) {
        const tile = { x: rng.int(first, lastX), y: rng.int(first, lastY) };
        if (isFree(tile, spacing)) return tile;
      }
    }
    return undefined;
  };
  // Without luck, a grid of every sixth tile is searched at a spacing of 24, below the smallest
  // one tried before.
  const scanForSeat = (): Point | undefined => {
    for (let y = first; y <= lastY; y += 6) {
      for (let x = first; x <= lastX; x += 6) if (isFree({ x, y }, 24)) return { x, y };
    }
    return undefined;
  };
  // The last resort lines seats up 10 tiles apart along the top and ignores both sea and spacing,
  // so the list always has the length asked for.
  for (let n = 0; n < count; n++) seats.push(drawSeat() ?? scanForSeat() ?? { x: first + 10 * n, y: first });
  return seats;
}

/** A tile for a settlement in a ring around a centre; wider rings follow when the first holds no free place. */
function placeNodeNear(
  rng: Rng,
  centre: Point,
  placed: readonly Point[],
  coast: Coastline,
  tilesX: number,
  tilesY: number,
  minRadius: number,
  maxRadius: number,
): Point {
  const first = 10;
  const lastX = tilesX - EDGE_MARGIN - 4;
  const lastY = tilesY - EDGE_MARGIN - 4;
  const isFree = (tile: Point, spacing: number) =>
    placed.every((other) => distanceBetween(other, tile) >= spacing) && !isNearSea(coast, tile.x, tile.y, 5);

  // The second ring reaches 30 tiles further, and the third drops the minimum radius and covers
  // 140 tiles around the centre.
  const rings = [
    [minRadius, maxRadius],
    [minRadius, maxRadius + 30],
    [0, 140],
  ] as const;
  for (const [lo, hi] of rings) {
    for (let tries = 0; tries < 240; tries++) {
      const angle = rng.next() * 2 * Math.PI;
      const radius = lo + rng.next() * Math.max(1, hi - lo);
      // A tile beyond the map is pulled back to its border, so it can end up nearer to the centre
      // than the ring's inner radius.
      const tile = {
        x: clampBetween(Math.round(centre.x + Math.cos(angle) * radius), first, lastX),
        y: clampBetween(Math.round(centre.y + Math.sin(angle) * radius), first, lastY),
      };
      if (isFree(tile, NODE_SPACING)) return tile;
    }
  }

  // Stays the answer if the search below finds nothing free either.
  let nearest = { x: first, y: first };
  let nearestDistance = Infinity;
  for (let y = first; y <= lastY; y += 3) {
    for (let x = first; x <= lastX; x += 3) {
      const distance = distanceBetween(centre, { x, y });
      // The cheap comparison comes first and spares the spacing check for tiles that could not
      // win. Of equally near tiles the first one found is kept.
      if (distance >= nearestDistance || !isFree({ x, y }, CROWDED_SPACING)) continue;
      nearest = { x, y };
      nearestDistance = distance;
    }
  }
  return nearest;
}
