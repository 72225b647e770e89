/** Furnishes the buildings that are one room: the hut, the shops, the dojo, the shrine and the tavern. */
import { BUILDING_FURNISHINGS, INTERIOR_SIZES } from '../../../../data/towns/interior-furnishings';
import { tileRect } from '../../../base/geometry';
import type { Rng } from '../../../base/rng';
import type { SingleRoomKind } from '../../../records/interior';
import type { Signage } from './rooms';
import { type Furnishing, keeperAt, piece, placeClutter, placeWallHangings, spotsAt } from './scatter';

/**
 * The hut has a layout of its own and uses neither the table nor the signage; the other kinds are
 * read from BUILDING_FURNISHINGS. Pieces, clutter and hangings draw from `rng` one after another,
 * so a step that is moved or added shifts the draws after it.
 */
export function furnishBuilding(rng: Rng, kind: SingleRoomKind, { verb, name }: Signage): Furnishing {
  if (kind === 'house') return furnishHut(rng);
  const { pieces, keeper, spots, fixture, stations, clutter, hangings } = BUILDING_FURNISHINGS[kind];
  // A piece that fails its chance takes no draw for its look. A variant given as a pair is a range
  // to draw from; a plain number is used as it is.
  const props = pieces.flatMap(({ chance, variant, ...row }) => {
    if (chance !== undefined && !rng.chance(chance)) return [];
    const look = typeof variant === 'object' ? rng.int(...variant) : variant;
    return [piece(row.kind, row.x, row.y, row.w, row.h, look)];
  });
  const { tilesX, tilesY } = INTERIOR_SIZES[kind];
  const floor = tileRect(1, 1, tilesX - 2, tilesY - 2);
  // The fixed pieces must be in `props` by now, because clutter goes only where it overlaps none
  // of them.
  placeClutter(rng, floor, props, [], clutter);
  placeWallHangings(rng, floor, props, hangings);
  return {
    props,
    anchors: [keeperAt(keeper.x, keeper.y), ...spotsAt(...spots)],
    fixture: { ...fixture, verb, label: name },
    stations: stations?.map((station) => ({ ...station })),
  };
}

function furnishHut(rng: Rng): Furnishing {
  // Two or three beds at x 36, 100 and 164, each 44 wide, which leaves gaps of 20.
  const beds = Array.from({ length: 2 + rng.int(0, 1) }, (_, i) =>
    piece('bed', 36 + 64 * i, 38, 44, 50, rng.int(0, 1)),
  );
  const hearthX = 64 + rng.int(-6, 6);
  const props = [
    ...beds,
    piece('chest', 256, 40, 24, 20, rng.int(0, 1)),
    piece('altar', 262, 128, 20, 16, 1),
    piece('hearth', hearthX, 134, 52, 36),
    piece('lowtable', 166, 136, 36, 22),
    piece('mat', 136, 170, 22, 16),
    piece('mat', 228, 170, 22, 16),
    piece('stool', 196, 114, 12, 10),
  ];
  if (rng.chance(0.5)) props.push(piece('screen', 230, 80, 42, 18, rng.int(0, 1)));
  // The first two are the middles of the mats (136 + 22 / 2 = 147); the third moves with the
  // hearth.
  const anchors = spotsAt(
    { x: 147, y: 178 },
    { x: 239, y: 178 },
    { x: hearthX + 13, y: 202 },
    { x: 202, y: 108 },
    { x: 74, y: 96 },
  );
  return { props, anchors };
}
