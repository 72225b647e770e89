/*
 * Holds the table of house designs by manner of building and turns it into pictures. A design
 * travels from `MANNERS` through `pictures`, which gives it a name and a width, to `houseOf`,
 * which fills in the finish and places the things in the yard; the resulting `House` goes to
 * `drawHouse`. Nothing is painted until a picture's `draw` is called, so listing the pictures is
 * cheap. The table holds 66 designs, and each becomes two pictures, a plain one and a snowy one.
 */
import type { Picture } from '../kit/picture';
import { drawHouse, type House, type Wing, whole } from './houses';
import { THINGS } from './props';
import { type Roof, roofOf, underSnow } from './roofs';
import { type Finish, PLASTER, WOOD } from './walls';

/**
 * One design without a name or a width of its own: both follow from where it stands in `MANNERS`.
 * Moving it to another size or position changes the path of its pictures.
 */
interface Home {
  wings: readonly Wing[];
  /** What stands at the two corners of its front. */
  yard?: readonly [left: string, right: string];
  /**
   * Just what differs from the manner's finish. It is merged field by field, so naming `cloth`
   * alone keeps the manner's plaster, wood and goods.
   */
  finish?: Partial<Finish>;
}

/** The manner of building that tells one kind of settlement from another at first sight. */
interface Manner {
  /**
   * Shared by the designs of the manner. Fields left out here, such as `cloth` for the farm, fall
   * back on the defaults in `houseOf` unless a design sets them.
   */
  finish: Partial<Finish>;
  /**
   * The position in each of these lists becomes the number in the picture's name. Add new designs
   * at the end: one put in front shifts the others, and `house-farm-sm-0` would then show a
   * different house.
   */
  sm: readonly Home[];
  md: readonly Home[];
  lg: readonly Home[];
}

/** Pictures are twice as wide as the ground a home covers. */
const WIDTHS = { sm: 192, md: 256, lg: 320 } as const;
/** The player's own house stands on wider ground. */
const MANSION_WIDTH = 384;

/**
 * Builds a wing over a stretch of the front, with `from` and `to` as shares between 0 and 1, the
 * smaller first. `more` is spread last, so besides extras such as `porch` or `back` it could also
 * replace the span, storeys or roof; the calls below use it for extras only.
 */
const part = (from: number, to: number, storeys: readonly string[], roof: Roof, more: Partial<Wing> = {}): Wing => ({
  span: [from, to],
  storeys,
  roof,
  ...more,
});

/**
 * The usual wood of the shore, set in that manner's finish. The second design of each shore size
 * replaces it with the tarred tone through its own finish.
 */
const DRIFTWOOD = '#8d8676';
const TARRED = '#5f5a55';

/**
 * The keys are more than labels: each becomes part of the picture names, and `pictures` compares
 * against `estate` to pick the wider ground. The type accepts any string as a key, so a misspelt
 * one compiles and merely yields other paths. The order of the entries is also the order in which
 * `pictures` lists them.
 */
const MANNERS: Record<string, Manner> = {
  /** Earth walls under deep straw; harvest and firewood at the door. */
  farm: {
    finish: { plaster: PLASTER[1], wood: WOOD[0] },
    sm: [
      { wings: [whole(['ede'], roofOf('hip', 'thatch', 96))], yard: ['', 'hachiue'] },
      { wings: [whole(['edb'], roofOf('hipGable', 'oldThatch', 80))], yard: ['barrels', ''] },
      { wings: [whole(['bde'], roofOf('hip', 'oldThatch', 88, { vent: true }))], yard: ['', 'crates'] },
    ],
    md: [
      {
        wings: [whole(['eedke'], roofOf('hip', 'thatch', 122, { vent: true }))],
        yard: ['haystack', 'plow'],
      },
      {
        wings: [
          part(0.62, 1, ['eb'], roofOf('hip', 'oldThatch', 64)),
          part(0, 0.76, ['ekde'], roofOf('hipGable', 'thatch', 88), { porch: 6 }),
        ],
        yard: ['', 'producesacks'],
      },
      { wings: [whole(['esdse'], roofOf('hipGable', 'oldThatch', 100), { porch: 8 })], yard: ['firewood', ''] },
    ],
    lg: [
      {
        wings: [whole(['eksdske'], roofOf('hip', 'thatch', 144, { vent: true }), { porch: 8 })],
        yard: ['strawbags', 'haystack'],
      },
      {
        wings: [
          part(0, 0.4, ['nn'], roofOf('gable', 'umber', 58)),
          part(0.26, 1, ['kdske'], roofOf('hipGable', 'thatch', 106), { porch: 6 }),
        ],
        yard: ['producesacks', ''],
      },
      {
        wings: [
          part(0.6, 1, ['beb'], roofOf('hip', 'oldThatch', 92)),
          part(0, 0.74, ['eekde'], roofOf('hip', 'thatch', 138, { vent: true })),
        ],
        yard: ['vegpatch', 'watertrough'],
      },
    ],
  },
  /** Boards grey with salt, shingles held down by stones, nets and pots before the door. */
  shore: {
    finish: { plaster: PLASTER[3], wood: DRIFTWOOD },
    sm: [
      { wings: [whole(['bdb'], roofOf('gable', 'shingle', 50))], yard: ['', 'barrels'] },
      { wings: [whole(['wdb'], roofOf('gable', 'shingle', 58))], yard: ['buoys', ''], finish: { wood: TARRED } },
      { wings: [whole(['bdw'], roofOf('hip', 'oldThatch', 82))], yard: ['crates', ''] },
    ],
    md: [
      { wings: [whole(['bbdwb'], roofOf('gable', 'shingle', 60))], yard: ['', 'fishrack'] },
      {
        wings: [
          part(0, 0.42, ['bb'], roofOf('gable', 'shingle', 44)),
          part(0.28, 1, ['bdkbb'], roofOf('gable', 'shingle', 70)),
        ],
        yard: ['buoys', 'barrels'],
        finish: { wood: TARRED },
      },
      {
        wings: [
          part(0.56, 1, ['ww'], roofOf('front', 'shingle', 52)),
          part(0, 0.7, ['bbkdb'], roofOf('hip', 'oldThatch', 92)),
        ],
        yard: ['crabpots', ''],
      },
    ],
    lg: [
      {
        wings: [whole(['mmmmm', 'bkkdwbb'], roofOf('gable', 'shingle', 62), { pent: 'shingle' })],
        yard: ['barrels', 'fishrack'],
      },
      {
        wings: [
          part(0, 0.46, ['bbb'], roofOf('front', 'shingle', 64)),
          part(0.34, 1, ['kdbwbb'], roofOf('gable', 'shingle', 70)),
        ],
        yard: ['buoys', 'crabpots'],
        finish: { wood: TARRED },
      },
      { wings: [whole(['bwbdbkb'], roofOf('hip', 'oldThatch', 110))], yard: ['fishrack', ''] },
    ],
  },
  /** Merchants: two storeys close to the street, dark lattices, storehouse walls and bright curtains. */
  market: {
    finish: { plaster: PLASTER[2], wood: WOOD[1], cloth: '#35578a', goods: 'cloth' },
    sm: [
      { wings: [whole(['mm', 'kNk'], roofOf('gable', 'slate', 52))], yard: ['crates', ''] },
      { wings: [whole(['r', 'nNk'], roofOf('gable', 'umber', 52))], finish: { cloth: '#8c3b2e' } },
      {
        wings: [whole(['mm', 'nNn'], roofOf('front', 'black', 62))],
        yard: ['', 'barrels'],
        finish: { cloth: '#5c6b45' },
      },
    ],
    md: [
      { wings: [whole(['kwk', 'kkNok'], roofOf('gable', 'slate', 62))], yard: ['', 'producesacks'] },
      {
        wings: [
          part(0, 0.4, ['mm', 'nn'], roofOf('front', 'black', 60)),
          part(0.3, 1, ['rr', 'oNkok'], roofOf('gable', 'umber', 62)),
        ],
        yard: ['', 'crates'],
        finish: { cloth: '#8c3b2e', goods: 'jars' },
      },
      {
        wings: [whole(['mmmm', 'oONok'], roofOf('hipGable', 'slate', 72))],
        yard: ['strawbags', ''],
        finish: { cloth: '#8a5a32', goods: 'food' },
      },
    ],
    lg: [
      { wings: [whole(['kwwwk', 'okkNkko'], roofOf('gable', 'slate', 72))], yard: ['strawbags', ''] },
      {
        wings: [
          part(0.66, 1, ['mm', 'nnn'], roofOf('front', 'black', 66)),
          part(0, 0.76, ['rrr', 'okoNk'], roofOf('gable', 'umber', 66)),
        ],
        yard: ['crates', ''],
        finish: { cloth: '#8c3b2e', goods: 'lamps' },
      },
      {
        wings: [
          whole(['kkkkk', 'koNNNok'], roofOf('gable', 'slate', 78)),
          part(0.32, 0.68, ['mm', 'kNk'], roofOf('front', 'slate', 52)),
        ],
        yard: ['', 'producesacks'],
        finish: { cloth: '#5c4a78' },
      },
    ],
  },
  /** Along the highroad: low shingled roofs over deep lattices, a curtain and a bench for whoever comes. */
  post: {
    finish: { plaster: PLASTER[0], wood: '#6e4d39', cloth: '#7a3b2c', goods: 'food' },
    sm: [
      { wings: [whole(['kNk'], roofOf('gable', 'shingle', 50))], yard: ['', 'barrels'] },
      {
        wings: [whole(['mm', 'kNk'], roofOf('gable', 'umber', 44), { pent: 'shingle' })],
        finish: { cloth: '#3f5d8a' },
      },
      { wings: [whole(['bNw'], roofOf('gable', 'shingle', 56))], yard: ['crates', ''], finish: { cloth: '#5c6b45' } },
    ],
    md: [
      {
        wings: [whole(['mmmm', 'kkNkk'], roofOf('gable', 'shingle', 52), { pent: 'shingle' })],
        yard: ['bench', ''],
      },
      {
        wings: [
          part(0.58, 1, ['hh'], roofOf('gable', 'shingle', 44)),
          part(0, 0.74, ['kkkNk'], roofOf('gable', 'umber', 60)),
        ],
        yard: ['', 'watertrough'],
        finish: { cloth: '#3f5d8a' },
      },
      {
        wings: [whole(['rrr', 'kkNok'], roofOf('gable', 'umber', 54), { pent: 'shingle' })],
        yard: ['hitching', ''],
        finish: { cloth: '#5c6b45' },
      },
    ],
    lg: [
      {
        wings: [whole(['mmmmmm', 'kkkNkko'], roofOf('gable', 'shingle', 58), { pent: 'shingle' })],
        yard: ['bench', 'hitching'],
      },
      {
        wings: [
          part(0, 0.36, ['hhh'], roofOf('gable', 'shingle', 48)),
          part(0.22, 1, ['rrrr', 'kNkkk'], roofOf('gable', 'umber', 58), { pent: 'shingle' }),
        ],
        yard: ['watertrough', ''],
        finish: { cloth: '#3f5d8a' },
      },
      {
        wings: [whole(['kkkkkk', 'okkNkko'], roofOf('gable', 'umber', 62), { pent: 'shingle' })],
        yard: ['', 'bench'],
        finish: { cloth: '#5c6b45' },
      },
    ],
  },
  /** Lodgings of priests and pilgrims: bark roofs, white walls, vermilion posts and flowers. */
  temple: {
    finish: { plaster: PLASTER[2], wood: WOOD[3], cloth: '#6a3a63' },
    sm: [
      { wings: [whole(['sds'], roofOf('hipGable', 'bark', 74, { lift: 8 }), { porch: 8 })], yard: ['kiku', ''] },
      { wings: [whole(['pdc'], roofOf('hip', 'green', 62, { lift: 8 }), { porch: 8 })], yard: ['', 'lantern'] },
      { wings: [whole(['wds'], roofOf('gable', 'bark', 60, { lift: 6 }))], yard: ['asagao', ''] },
    ],
    md: [
      {
        wings: [whole(['ssdss'], roofOf('hipGable', 'bark', 88, { lift: 9 }), { porch: 12 })],
        yard: ['lantern', 'kiku'],
      },
      {
        wings: [
          part(0.58, 1, ['pc'], roofOf('hip', 'green', 50, { lift: 6 })),
          part(0, 0.74, ['sssds'], roofOf('hipGable', 'green', 78, { lift: 9 }), { porch: 10 }),
        ],
        yard: ['', 'ajisai'],
      },
      { wings: [whole(['rr', 'psNsp'], roofOf('hipGable', 'bark', 70, { lift: 8 }))], yard: ['hachiue', ''] },
    ],
    lg: [
      {
        wings: [whole(['sssdsss'], roofOf('hipGable', 'bark', 104, { lift: 12, bow: true }), { porch: 14 })],
        yard: ['lantern', 'lantern'],
      },
      {
        wings: [
          part(0, 0.34, ['pc'], roofOf('hip', 'green', 54, { lift: 7 }), { porch: 8 }),
          part(0.2, 1, ['ssdssp'], roofOf('hipGable', 'green', 92, { lift: 10 }), { porch: 12 }),
        ],
        yard: ['ajisai', ''],
      },
      {
        wings: [whole(['rrrr', 'pssNssp'], roofOf('hipGable', 'bark', 80, { lift: 10 }), { porch: 8 })],
        yard: ['', 'kiku'],
      },
    ],
  },
  /** Retainers of a lord: white walls, black tiles, a closed gate and a clipped pine. */
  castle: {
    finish: { plaster: PLASTER[2], wood: WOOD[1], cloth: '#2f3f63' },
    sm: [
      { wings: [whole(['pgp'], roofOf('gable', 'black', 54))], yard: ['', 'topiary'] },
      { wings: [whole(['mm', 'ndn'], roofOf('hipGable', 'black', 56))] },
      { wings: [whole(['pdw'], roofOf('hipGable', 'slate', 66))], yard: ['', 'hachiue'] },
    ],
    md: [
      {
        wings: [
          part(0.1, 0.9, ['pwwp'], roofOf('hipGable', 'black', 78), { back: 46 }),
          whole(['ppgpp'], roofOf('gable', 'black', 28)),
        ],
        yard: ['', 'topiary'],
      },
      { wings: [whole(['mmmm', 'npdpn'], roofOf('hipGable', 'black', 66))], yard: ['lantern', ''] },
      {
        wings: [whole(['pwdwp'], roofOf('hipGable', 'slate', 80, { bow: true, lift: 7 }), { porch: 8 })],
        yard: ['topiary', ''],
      },
    ],
    lg: [
      {
        wings: [
          part(0.08, 0.92, ['pwswp'], roofOf('hipGable', 'black', 92, { lift: 7 }), { back: 52 }),
          whole(['nppgppn'], roofOf('gable', 'black', 30)),
        ],
        yard: ['', 'topiary'],
      },
      {
        wings: [
          part(0, 0.32, ['mm', 'nn'], roofOf('front', 'black', 62)),
          part(0.2, 1, ['pwdwwp'], roofOf('hipGable', 'slate', 92, { bow: true, lift: 8 }), { porch: 10 }),
        ],
        yard: ['', 'lantern'],
      },
      { wings: [whole(['wwwww', 'npwdwpn'], roofOf('hipGable', 'black', 78, { lift: 7 }))], yard: ['topiary', ''] },
    ],
  },
  /** The capital: raised floors, green and blue tiles, bamboo blinds and balconies. */
  court: {
    finish: { plaster: PLASTER[2], wood: '#8a5540', cloth: '#6a3a63', rich: true },
    sm: [
      { wings: [whole(['r', 'sNs'], roofOf('hipGable', 'green', 58, { lift: 7 }))], yard: ['', 'hachiue'] },
      {
        wings: [whole(['c', 'kNs'], roofOf('hip', 'slate', 56, { lift: 7 }))],
        yard: ['kiku', ''],
        finish: { cloth: '#a07a2c' },
      },
      {
        wings: [whole(['sds'], roofOf('hipGable', 'green', 78, { lift: 9, gilt: true }), { porch: 10 })],
        yard: ['lantern', ''],
      },
    ],
    md: [
      { wings: [whole(['rr', 'ssNss'], roofOf('hipGable', 'green', 72, { lift: 9 }))], yard: ['', 'lantern'] },
      {
        wings: [whole(['ssdss'], roofOf('hipGable', 'slate', 92, { lift: 10, bow: true, gilt: true }), { porch: 12 })],
        yard: ['topiary', 'kiku'],
      },
      {
        wings: [
          part(0, 0.36, ['r', 'ps'], roofOf('hip', 'slate', 48, { lift: 6 })),
          part(0.24, 1, ['sss', 'kNsk'], roofOf('hipGable', 'green', 64, { lift: 8 })),
        ],
        finish: { cloth: '#8c3b2e' },
      },
    ],
    lg: [
      {
        wings: [
          part(0, 0.32, ['ps'], roofOf('hip', 'green', 60, { lift: 7 }), { porch: 8 }),
          part(0.68, 1, ['sp'], roofOf('hip', 'green', 60, { lift: 7 }), { porch: 8 }),
          part(0.16, 0.84, ['rr', 'ssdss'], roofOf('hipGable', 'green', 78, { lift: 10, gilt: true }), { porch: 10 }),
        ],
      },
      {
        wings: [whole(['rrrr', 'kssNssk'], roofOf('hipGable', 'slate', 80, { lift: 9 }))],
        yard: ['kiku', ''],
        finish: { cloth: '#a07a2c' },
      },
      {
        wings: [
          whole(['sssdsss'], roofOf('hipGable', 'green', 110, { lift: 13, bow: true, gilt: true }), { porch: 14 }),
        ],
        yard: ['lantern', 'topiary'],
      },
    ],
  },
  /** What the player builds on land of his own: a guest house, a first home, a family seat. */
  estate: {
    finish: { plaster: PLASTER[2], wood: WOOD[0], cloth: '#3f5a4a', rich: true },
    sm: [{ wings: [whole(['cds'], roofOf('hip', 'thatch', 92), { porch: 8 })], yard: ['hachiue', ''] }],
    md: [
      {
        wings: [whole(['ksdss'], roofOf('hipGable', 'thatch', 100), { porch: 10 })],
        yard: ['', 'hachiue'],
      },
    ],
    lg: [
      {
        wings: [
          part(0, 0.34, ['mm', 'nnn'], roofOf('front', 'slate', 70)),
          part(0.66, 1, ['r', 'wss'], roofOf('hipGable', 'slate', 64, { lift: 7 })),
          part(0.16, 0.84, ['ssss', 'ssdss'], roofOf('hipGable', 'slate', 100, { bow: true, lift: 9 }), { porch: 14 }),
        ],
        yard: ['topiary', 'lantern'],
      },
    ],
  },
};

/**
 * Joins a design with what its manner and size supply: `common` is the manner's finish, and
 * `width` is in the same measure as the widths of the things in the yard. A design without a yard
 * gets a pair of empty names, so the lookup needs no case of its own.
 */
function houseOf(
  name: string,
  width: number,
  common: Partial<Finish>,
  { wings, yard = ['', ''], finish }: Home,
): House {
  // The finish is built from weakest to strongest: fixed defaults, the manner, the design, then
  // the name, which nothing can override. The second small market house shows it: cloth starts as
  // #3f5d8a, the manner makes it #35578a and the design #8c3b2e, while goods goes from jars to
  // cloth and stays so. A later field wins by being present, so one set to undefined would wipe
  // out the value before it.
  return {
    width,
    wings,
    finish: { plaster: PLASTER[0], wood: WOOD[0], cloth: '#3f5d8a', goods: 'jars', ...common, ...finish, name },
    yard: yard.flatMap((name, side) => {
      // This `name` is a key of `THINGS` and hides the house's own name inside the callback. A key
      // that is not found leaves the corner empty without an error, so a misspelt thing simply
      // stays out of the picture.
      const thing = THINGS[name];
      // Half the thing's width plus a margin of 4, as a share of the house: a thing 40 wide at a
      // house of 192 gives 24 / 192 = 0.125. On a wider house the share shrinks, but the distance
      // from the edge stays the same.
      const inset = thing ? (thing.width / 2 + 4) / width : 0;
      // `flatMap` removes one level of brackets, so the outer pair is needed to keep painter and
      // place together, and an empty array drops the corner. `side` is the index in `yard`, 0 for
      // left and 1 for right, so a right thing keeps its side even when the left is empty: an
      // inset of 0.125 becomes 0.875.
      return thing ? [[thing.paint, side ? 1 - inset : inset] as const] : [];
    }),
  };
}

/**
 * Lists the pictures by manner, then size, then design. Seven manners with three designs per size
 * give 63 and the estate 3, so 132 pictures come out, the plain one directly before its snowy
 * twin.
 */
export function pictures(): Picture[] {
  return Object.entries(MANNERS).flatMap(([manner, { finish, ...homes }]) =>
    (['sm', 'md', 'lg'] as const).flatMap((size) =>
      homes[size].flatMap((home, i) => {
        // For example `house-castle-md-1`, the second middle-sized castle house. Manner, size and
        // index together make it unique, which the paths rely on. The finish carries it along as
        // well.
        const name = `house-${manner}-${size}-${i}`;
        // A small or medium estate house keeps the 192 or 256 of its size; the large one gets 384
        // in place of 320. Spans stretch with it, so its middle wing from 0.16 to 0.84 covers
        // about 261.
        const width = manner === 'estate' && size === 'lg' ? MANSION_WIDTH : WIDTHS[size];
        // Built once and shared by both `draw` functions, so drawing has to leave it unchanged if
        // the two pictures are to show the same house. `underSnow` receives a function, not a
        // finished canvas, so the house is drawn afresh when that function runs.
        const house = houseOf(name, width, finish, home);
        return [
          { path: `buildings/${name}.png`, draw: () => drawHouse(house) },
          { path: `buildings/${name}-snow.png`, draw: () => underSnow(() => drawHouse(house)) },
        ];
      }),
    ),
  );
}
