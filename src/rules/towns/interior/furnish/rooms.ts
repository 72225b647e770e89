/**
 * Furnishes the rooms of inns, manors and larger houses by what they are for.
 * The draws are made in the order in which the pieces are listed.
 */
import type { Rng } from '../../../base/rng';
import type { InteriorFixture, Opulence } from '../../../records/interior';
import type { MapProp, Rect } from '../../../records/world';
import { type PlanRoom, roomRect } from '../plans';
import { type Furnishing, isFree, keeperAt, piece, placeClutter, placeWallHangings, spotsAt } from './scatter';

/** What a service building is called and what is done there. */
export interface Signage {
  verb: string;
  /**
   * Ends up as the label of the room's fixture.
   */
  name: string;
}

/** A room in pixels, with its middle. */
interface Room extends Rect {
  cx: number;
  cy: number;
}

/**
 * Only the living room, the bedroom and the bath heed `keepouts`; the other layouts are fixed by
 * the size of the room. A bedroom counts as fine from opulence 1, while banquet rooms and audience
 * halls are grand only at 2.
 */
export function furnishRoom(
  rng: Rng,
  planned: PlanRoom,
  opulence: Opulence,
  signage: Signage,
  keepouts: readonly Rect[],
): Furnishing {
  const rect = roomRect(planned);
  // Rounded down, so that pieces placed from the middle stay on whole pixels in rooms of odd size.
  const room = { ...rect, cx: rect.x + Math.floor(rect.w / 2), cy: rect.y + Math.floor(rect.h / 2) };
  switch (planned.type) {
    case 'living':
      return furnishLivingRoom(rng, room, keepouts);
    case 'reception':
      return furnishReception(rng, room, opulence);
    case 'bedroom':
      return furnishBedroom(rng, room, opulence >= 1, keepouts);
    case 'bath':
      return furnishBath(rng, room, keepouts);
    case 'banquet':
      return furnishBanquet(room, opulence === 2);
    case 'audience':
      return furnishAudienceHall(rng, room, opulence === 2, signage);
    case 'lobby':
      return furnishLobby(rng, room, signage);
  }
}

function fixtureAt(x: number, y: number, w: number, h: number, { verb, name }: Signage): InteriorFixture {
  return { x, y, w, h, verb, label: name };
}

function furnishLivingRoom(rng: Rng, room: Room, keepouts: readonly Rect[]): Furnishing {
  const { x: x0, y: y0, w, cx, cy } = room;
  // The table stands in the middle, or else 64 pixels to the left or right of it. If all three
  // places are taken it goes to the middle after all. Mats, stool and two of the anchors are
  // measured from `t` and move along.
  const t = [cx, cx - 64, cx + 64].find((x) => isFree({ x: x - 18, y: cy - 10, w: 36, h: 22 }, keepouts)) ?? cx;
  const props = [
    piece('hearth', x0 + 8 + rng.int(0, 6), cy - 18, 52, 36),
    piece('lowtable', t - 22, cy - 12, 44, 26),
    piece('mat', t - 30, cy + 16, 22, 16),
    piece('mat', t + 8, cy + 16, 22, 16),
    piece('chest', x0 + w - 30, y0 + 6, 24, 20, rng.int(0, 1)),
    piece('altar', x0 + w - 62, y0 + 4, 20, 16, 1),
    piece('stool', t - 44, y0 + 10, 16, 16),
  ];
  return { props, anchors: spotsAt({ x: t - 19, y: cy + 24 }, { x: t + 19, y: cy + 24 }, { x: x0 + 21, y: cy + 36 }) };
}

function furnishReception(rng: Rng, room: Room, opulence: Opulence): Furnishing {
  const { x: x0, y: y0, w, cx, cy } = room;
  const props = [
    piece('lowtable', cx - 22, cy - 13, 44, 26),
    piece('mat', cx - 34, cy + 14, 22, 16),
    piece('mat', cx + 12, cy + 14, 22, 16),
    piece('lantern', x0 + 6, y0 + 6, 10, 20),
    piece('lantern', x0 + w - 16, y0 + 6, 10, 20),
  ];
  // Opulence 0 and 1 have the hearth and the altar, and 1 adds a screen. At 2 a pair of hibachi
  // takes the place of the hearth, with scrolls and two screens besides.
  if (opulence <= 1) {
    props.push(piece('hearth', x0 + 10, cy - 16, 52, 36), piece('altar', x0 + w - 34, y0 + 4, 20, 16, 1));
  }
  if (opulence === 1) props.push(piece('screen', cx - 64, y0 + 4, 56, 22, rng.int(0, 1)));
  if (opulence === 2) {
    props.push(
      piece('hibachi', x0 + 12, cy + 20, 22, 22),
      piece('hibachi', x0 + w - 36, cy + 20, 22, 22),
      piece('kakemono', cx - 60, y0, 16, 42, rng.int(0, 2)),
      piece('kakemono', cx + 44, y0, 16, 42, rng.int(0, 2)),
      piece('screen', x0 + 40, y0 + 4, 64, 22, 2),
      piece('screen', x0 + w - 104, y0 + 4, 64, 22, 2),
    );
  }
  // Two places on the mats, and one on the far side of the table, 9 pixels above its edge.
  return { props, anchors: spotsAt({ x: cx - 23, y: cy + 22 }, { x: cx + 23, y: cy + 22 }, { x: cx, y: cy - 22 }) };
}

function furnishBedroom(rng: Rng, room: Room, isFine: boolean, keepouts: readonly Rect[]): Furnishing {
  const { x: x0, y: y0, w, h, cx } = room;
  // Narrower rooms take no draw here. Two beds need 64 + 72 = 136 pixels, and 6 more to the wall.
  const bedCount = w >= 192 ? 1 + rng.int(0, 1) : 1;
  // A negative step fills the row from the right wall inwards: in a room 192 wide the beds start
  // at 122 and 50 from the left edge.
  const bedsFrom = (x: number, step: number): Rect[] =>
    Array.from({ length: bedCount }, (_, i) => ({ x: x + step * i, y: y0 + 6, w: 64, h: 36 }));
  const left = bedsFrom(x0 + 6, 72);
  const right = bedsFrom(x0 + w - 70, -72);
  // A row is taken whole or not at all. When both are blocked, the left one is used regardless.
  const beds = [left, right].find((row) => row.every((bed) => isFree(bed, keepouts))) ?? left;
  const props: MapProp[] = beds.map((bed) => piece('bed', bed.x, bed.y, bed.w, bed.h, rng.int(0, 1)));

  // The first corner clear of keepouts and beds gets the chest; with none clear there is no chest.
  const corner = [
    { x: x0 + w - 30, y: y0 + 4, w: 24, h: 20 },
    { x: x0 + 6, y: y0 + h - 26, w: 24, h: 20 },
    { x: x0 + 6, y: y0 + 4, w: 24, h: 20 },
    { x: x0 + w - 30, y: y0 + h - 26, w: 24, h: 20 },
  ].find((chest) => isFree(chest, keepouts) && isFree(chest, beds));
  // Drawn even if no corner was found, so that the later draws don't depend on whether the chest
  // fits.
  const chestLook = rng.int(0, 1);
  if (corner) props.push(piece('chest', corner.x, corner.y, corner.w, corner.h, chestLook));

  props.push(piece('lantern', x0 + w - 14, y0 + h - 26, 10, 20), piece('mat', cx - 12, y0 + h - 24, 24, 16));
  // The chance is drawn last, so plain or narrow rooms use up no draw.
  if (isFine && w >= 160 && rng.chance(0.7)) {
    props.push(piece('screen', x0 + w - 44, y0 + h - 46, 40, 18, rng.int(0, 1)));
  }
  const clutter = ['andon', 'katanakake', 'kimonorack', 'futon', 'trays', 'basin', 'luggage'];
  // Lantern, mat and screen are already in `props`, which keeps the clutter off them. Kinds early
  // in the list choose their places first.
  placeClutter(rng, room, props, keepouts, clutter);
  placeWallHangings(rng, room, props, ['kakemono', 'print', 'mask']);
  // This must come after the clutter: it covers nearly the whole floor, and with it in `props` no
  // slot along the edges would count as free.
  props.push(piece('tatami', x0 + 2, y0 + 2, w - 4, h - 4));
  return { props, anchors: spotsAt({ x: cx, y: y0 + h - 16 }) };
}

function furnishBath(rng: Rng, room: Room, keepouts: readonly Rect[]): Furnishing {
  const { x: x0, y: y0, w, h, cx, cy } = room;
  // A copy, since the places chosen below are added to it and the caller's keepouts must stay as
  // they are.
  const taken: Rect[] = [...keepouts];
  // Takes the first free place, or the first of the list when none is free, and marks it as taken
  // for the pieces that follow.
  const choose = (width: number, height: number, places: readonly [number, number][]): Rect => {
    const rects = places.map(([x, y]) => ({ x, y, w: width, h: height }));
    const chosen = rects.find((rect) => isFree(rect, taken)) ?? rects[0]!;
    taken.push(chosen);
    return chosen;
  };
  const tub = choose(48, 36, [
    [x0 + 6, y0 + 6],
    [x0 + w - 54, y0 + 6],
    [x0 + 6, y0 + h - 42],
    [x0 + w - 54, y0 + h - 42],
  ]);
  // The trough stays 8 pixels from the tub, on the side towards the room: below a tub at the top
  // (36 + 8 = 44), above one at the bottom (14 + 8 = 22).
  const trough = { x: tub.x + 4, y: tub.y <= y0 + 6 ? tub.y + 44 : tub.y - 22, w: 26, h: 14 };
  taken.push(trough);
  const props = [
    piece('tub', tub.x, tub.y, tub.w, tub.h),
    piece('trough', trough.x, trough.y, trough.w, trough.h),
    piece('mat', cx - 14, cy - 8, 28, 16),
  ];
  if (w >= 160) {
    const look = rng.int(0, 1);
    const screen = choose(38, 18, [
      [x0 + w - 44, y0 + 4],
      [x0 + 4, y0 + 4],
      [x0 + w - 44, y0 + h - 24],
    ]);
    props.push(piece('screen', screen.x, screen.y, screen.w, screen.h, look));
  }
  return { props, anchors: spotsAt({ x: cx, y: cy }) };
}

/** Long tables with seats along their front. */
function furnishBanquet(room: Room, isGrand: boolean): Furnishing {
  const { x: x0, y: y0, w, h } = room;
  const length = w - 72;
  // One seat for every 56 pixels of table, and at least two. A room 240 wide has a table of 168
  // with 3 seats, 138 / 2 = 69 apart, at 42, 111 and 180 from the left edge.
  const seats = Math.max(2, Math.floor(length / 56));
  const seatStep = Math.floor((length - 30) / Math.max(1, seats - 1));
  // Deep rooms get two tables; otherwise a single one is set near the middle, 40 pixels down in a
  // room 128 high.
  const tops = h >= 160 ? [y0 + 32, y0 + 96] : [y0 + Math.floor((h - 64) / 2) + 8];
  const props: MapProp[] = [];
  const anchors = [];
  for (const y of tops) {
    props.push(piece('feast', x0 + 32, y, length, 22));
    for (let j = 0; j < seats; j++) {
      const x = x0 + 42 + j * seatStep;
      props.push(piece('mat', x - 11, y + 26, 22, 14));
      // Every seat has a mat, but only the first three at each table are places for people.
      if (j < 3) anchors.push(...spotsAt({ x, y: y + 33 }));
    }
  }
  props.push(piece('lantern', x0 + 6, y0 + 4, 10, 20), piece('lantern', x0 + w - 16, y0 + 4, 10, 20));
  if (isGrand) props.push(piece('screen', x0 + w - 60, y0 + h - 26, 48, 18, 2));
  return { props, anchors };
}

/** The ruler sits on a dais; those who come before him kneel in rows on both sides of the aisle. */
function furnishAudienceHall(rng: Rng, room: Room, isGrand: boolean, signage: Signage): Furnishing {
  const { x: x0, y: y0, w, cx } = room;
  // At least 32 pixels stay free on either side; from a width of 256 on, the dais is 192 wide.
  const dais = Math.min(192, w - 64);
  const l = cx - Math.floor(dais / 2);
  // Called once for each screen, so the two may differ. A grand hall takes no draw for them.
  const screenLook = () => (isGrand ? 2 : rng.int(0, 1));
  const props = [
    piece('tatami', l, y0, dais, 64, 1),
    piece('screen', l - 70, y0 + 4, 64, 24, screenLook()),
    piece('screen', l + dais + 6, y0 + 4, 64, 24, screenLook()),
    piece('kakemono', x0 + 10, y0, 16, 42, rng.int(0, 2)),
    piece('kakemono', x0 + w - 26, y0, 16, 42, rng.int(0, 2)),
    piece('hibachi', l - 4, y0 + 74, 22, 22),
    piece('hibachi', l + dais - 18, y0 + 74, 22, 22),
    piece('lantern', x0 + 6, y0 + 32, 10, 20),
    piece('lantern', x0 + w - 16, y0 + 32, 10, 20),
  ];
  const anchors = [keeperAt(cx, y0 + 26)];
  // Three rows of four mats in a grand hall, two rows of two otherwise. The offsets are left edges
  // of mats 26 wide, so -77 and 51 leave an aisle from -51 to 51 around the middle.
  for (let row = 0; row < (isGrand ? 3 : 2); row++) {
    const y = y0 + 96 + 38 * row;
    for (const offset of isGrand ? [-141, -77, 51, 115] : [-77, 51]) {
      props.push(piece('mat', cx + offset, y, 26, 20));
      anchors.push(...spotsAt({ x: cx + offset + 13, y: y + 10 }));
    }
  }
  if (isGrand) {
    props.push(
      piece('takamikura', cx - 36, y0 + 2, 72, 64),
      piece('censer', l - 30, y0 + 70, 18, 26),
      piece('censer', l + dais + 12, y0 + 70, 18, 26),
      piece('banner', l - 42, y0 - 30, 12, 28),
      piece('banner', l + dais + 30, y0 - 30, 12, 28),
      piece('hibachi', x0 + 10, y0 + 104, 22, 22),
      piece('hibachi', x0 + w - 32, y0 + 104, 22, 22),
    );
    anchors.push(...spotsAt({ x: x0 + 21, y: y0 + 42 }, { x: x0 + w - 21, y: y0 + 42 }));
  } else {
    props.push(
      piece('armorstand', l - 52, y0 + 2, 40, 64),
      piece('spearrack', l + dais + 6, y0 + 2, 32, 64),
      piece('writingdesk', x0 + 12, y0 + 96, 40, 22),
    );
  }
  // The fixture reaches 16 pixels beyond the front of the dais, which is 64 deep.
  return { props, anchors, fixture: fixtureAt(cx - 32, y0, 64, 80, signage) };
}

function furnishLobby(rng: Rng, room: Room, signage: Signage): Furnishing {
  const { x: x0, y: y0, w, h, cx } = room;
  const k = cx - 64;
  const c = y0 + 38;
  const props = [
    piece('counter', k, c, 128, 24),
    piece('shelf', x0 + 8, y0 + 6, 96, 16),
    piece('hearth', x0 + w - 66, y0 + 8, 56, 38),
    piece('lantern', cx - 5, y0 + 4, 10, 20),
    piece('lantern', x0 + w - 20, y0 + h - 26, 10, 20),
  ];
  // The strip behind the counter, where the keeper stands at `c - 22`. The counter is in `props`
  // already, but without this clutter could land on the keeper's place.
  const aroundCounter = { x: k, y: c - 26, w: 128, h: 48 };
  const clutter = ['sandals', 'ricetub', 'cask', 'waterjar', 'trays', 'bonsai', 'luggage'];
  placeClutter(rng, room, props, [aroundCounter], clutter);
  placeWallHangings(rng, room, props, ['kamidana', 'signboard', 'print']);
  return { props, anchors: [keeperAt(cx, c - 22)], fixture: fixtureAt(k, c, 128, 20, signage) };
}
