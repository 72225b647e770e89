import type { Picture } from '../kit/picture';
import { drawHouse, type House, type Wing } from './houses';
import { THINGS } from './props';
import { type Cover, type Roof, underSnow } from './roofs';
import { type Finish, PLASTER, WOOD } from './walls';

interface Home {
  wings: readonly Wing[];
  /** What stands at the two corners of its front. */
  yard?: readonly [left: string, right: string];
  finish?: Partial<Finish>;
}

/** The manner of building that tells one kind of settlement from another at first sight. */
interface Manner {
  finish: Partial<Finish>;
  sm: readonly Home[];
  md: readonly Home[];
  lg: readonly Home[];
}

/** Pictures are twice as wide as the ground a home covers. */
const WIDTHS = { sm: 192, md: 256, lg: 320 } as const;
/** The player's own house stands on wider ground. */
const MANSION_WIDTH = 384;

const under = (form: Roof['form'], cover: Cover, rise: number, more: Partial<Roof> = {}): Roof => ({
  form,
  cover,
  rise,
  ...more,
});
const whole = (storeys: readonly string[], roof: Roof, more: Partial<Wing> = {}): Wing => ({
  span: [0, 1],
  storeys,
  roof,
  ...more,
});
const part = (from: number, to: number, storeys: readonly string[], roof: Roof, more: Partial<Wing> = {}): Wing => ({
  span: [from, to],
  storeys,
  roof,
  ...more,
});

const DRIFTWOOD = '#8d8676';
const TARRED = '#5f5a55';

const MANNERS: Record<string, Manner> = {
  /** Earth walls under deep straw; harvest and firewood at the door. */
  farm: {
    finish: { plaster: PLASTER[1], wood: WOOD[0] },
    sm: [
      { wings: [whole(['ede'], under('hip', 'thatch', 96))], yard: ['', 'hachiue'] },
      { wings: [whole(['edb'], under('hipGable', 'oldThatch', 80))], yard: ['barrels', ''] },
      { wings: [whole(['bde'], under('hip', 'oldThatch', 88, { vent: true }))], yard: ['', 'crates'] },
    ],
    md: [
      {
        wings: [whole(['eedke'], under('hip', 'thatch', 122, { vent: true }))],
        yard: ['haystack', 'plow'],
      },
      {
        wings: [
          part(0.62, 1, ['eb'], under('hip', 'oldThatch', 64)),
          part(0, 0.76, ['ekde'], under('hipGable', 'thatch', 88), { porch: 6 }),
        ],
        yard: ['', 'producesacks'],
      },
      { wings: [whole(['esdse'], under('hipGable', 'oldThatch', 100), { porch: 8 })], yard: ['firewood', ''] },
    ],
    lg: [
      {
        wings: [whole(['eksdske'], under('hip', 'thatch', 144, { vent: true }), { porch: 8 })],
        yard: ['strawbags', 'haystack'],
      },
      {
        wings: [
          part(0, 0.4, ['nn'], under('gable', 'umber', 58)),
          part(0.26, 1, ['kdske'], under('hipGable', 'thatch', 106), { porch: 6 }),
        ],
        yard: ['producesacks', ''],
      },
      {
        wings: [
          part(0.6, 1, ['beb'], under('hip', 'oldThatch', 92)),
          part(0, 0.74, ['eekde'], under('hip', 'thatch', 138, { vent: true })),
        ],
        yard: ['vegpatch', 'watertrough'],
      },
    ],
  },
  /** Boards grey with salt, shingles held down by stones, nets and pots before the door. */
  shore: {
    finish: { plaster: PLASTER[3], wood: DRIFTWOOD },
    sm: [
      { wings: [whole(['bdb'], under('gable', 'shingle', 50))], yard: ['', 'barrels'] },
      { wings: [whole(['wdb'], under('gable', 'shingle', 58))], yard: ['buoys', ''], finish: { wood: TARRED } },
      { wings: [whole(['bdw'], under('hip', 'oldThatch', 82))], yard: ['crates', ''] },
    ],
    md: [
      { wings: [whole(['bbdwb'], under('gable', 'shingle', 60))], yard: ['', 'fishrack'] },
      {
        wings: [
          part(0, 0.42, ['bb'], under('gable', 'shingle', 44)),
          part(0.28, 1, ['bdkbb'], under('gable', 'shingle', 70)),
        ],
        yard: ['buoys', 'barrels'],
        finish: { wood: TARRED },
      },
      {
        wings: [
          part(0.56, 1, ['ww'], under('front', 'shingle', 52)),
          part(0, 0.7, ['bbkdb'], under('hip', 'oldThatch', 92)),
        ],
        yard: ['crabpots', ''],
      },
    ],
    lg: [
      {
        wings: [whole(['mmmmm', 'bkkdwbb'], under('gable', 'shingle', 62), { pent: 'shingle' })],
        yard: ['barrels', 'fishrack'],
      },
      {
        wings: [
          part(0, 0.46, ['bbb'], under('front', 'shingle', 64)),
          part(0.34, 1, ['kdbwbb'], under('gable', 'shingle', 70)),
        ],
        yard: ['buoys', 'crabpots'],
        finish: { wood: TARRED },
      },
      { wings: [whole(['bwbdbkb'], under('hip', 'oldThatch', 110))], yard: ['fishrack', ''] },
    ],
  },
  /** Merchants: two storeys close to the street, dark lattices, storehouse walls and bright curtains. */
  market: {
    finish: { plaster: PLASTER[2], wood: WOOD[1], cloth: '#35578a', goods: 'cloth' },
    sm: [
      { wings: [whole(['mm', 'kNk'], under('gable', 'slate', 52))], yard: ['crates', ''] },
      { wings: [whole(['r', 'nNk'], under('gable', 'umber', 52))], finish: { cloth: '#8c3b2e' } },
      {
        wings: [whole(['mm', 'nNn'], under('front', 'black', 62))],
        yard: ['', 'barrels'],
        finish: { cloth: '#5c6b45' },
      },
    ],
    md: [
      { wings: [whole(['kwk', 'kkNok'], under('gable', 'slate', 62))], yard: ['', 'producesacks'] },
      {
        wings: [
          part(0, 0.4, ['mm', 'nn'], under('front', 'black', 60)),
          part(0.3, 1, ['rr', 'oNkok'], under('gable', 'umber', 62)),
        ],
        yard: ['', 'crates'],
        finish: { cloth: '#8c3b2e', goods: 'jars' },
      },
      {
        wings: [whole(['mmmm', 'oONok'], under('hipGable', 'slate', 72))],
        yard: ['strawbags', ''],
        finish: { cloth: '#8a5a32', goods: 'food' },
      },
    ],
    lg: [
      { wings: [whole(['kwwwk', 'okkNkko'], under('gable', 'slate', 72))], yard: ['strawbags', ''] },
      {
        wings: [
          part(0.66, 1, ['mm', 'nnn'], under('front', 'black', 66)),
          part(0, 0.76, ['rrr', 'okoNk'], under('gable', 'umber', 66)),
        ],
        yard: ['crates', ''],
        finish: { cloth: '#8c3b2e', goods: 'lamps' },
      },
      {
        wings: [
          whole(['kkkkk', 'koNNNok'], under('gable', 'slate', 78)),
          part(0.32, 0.68, ['mm', 'kNk'], under('front', 'slate', 52)),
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
      { wings: [whole(['kNk'], under('gable', 'shingle', 50))], yard: ['', 'barrels'] },
      { wings: [whole(['mm', 'kNk'], under('gable', 'umber', 44), { pent: 'shingle' })], finish: { cloth: '#3f5d8a' } },
      { wings: [whole(['bNw'], under('gable', 'shingle', 56))], yard: ['crates', ''], finish: { cloth: '#5c6b45' } },
    ],
    md: [
      {
        wings: [whole(['mmmm', 'kkNkk'], under('gable', 'shingle', 52), { pent: 'shingle' })],
        yard: ['bench', ''],
      },
      {
        wings: [
          part(0.58, 1, ['hh'], under('gable', 'shingle', 44)),
          part(0, 0.74, ['kkkNk'], under('gable', 'umber', 60)),
        ],
        yard: ['', 'watertrough'],
        finish: { cloth: '#3f5d8a' },
      },
      {
        wings: [whole(['rrr', 'kkNok'], under('gable', 'umber', 54), { pent: 'shingle' })],
        yard: ['hitching', ''],
        finish: { cloth: '#5c6b45' },
      },
    ],
    lg: [
      {
        wings: [whole(['mmmmmm', 'kkkNkko'], under('gable', 'shingle', 58), { pent: 'shingle' })],
        yard: ['bench', 'hitching'],
      },
      {
        wings: [
          part(0, 0.36, ['hhh'], under('gable', 'shingle', 48)),
          part(0.22, 1, ['rrrr', 'kNkkk'], under('gable', 'umber', 58), { pent: 'shingle' }),
        ],
        yard: ['watertrough', ''],
        finish: { cloth: '#3f5d8a' },
      },
      {
        wings: [whole(['kkkkkk', 'okkNkko'], under('gable', 'umber', 62), { pent: 'shingle' })],
        yard: ['', 'bench'],
        finish: { cloth: '#5c6b45' },
      },
    ],
  },
  /** Lodgings of priests and pilgrims: bark roofs, white walls, vermilion posts and flowers. */
  temple: {
    finish: { plaster: PLASTER[2], wood: WOOD[3], cloth: '#6a3a63' },
    sm: [
      { wings: [whole(['sds'], under('hipGable', 'bark', 74, { lift: 8 }), { porch: 8 })], yard: ['kiku', ''] },
      { wings: [whole(['pdc'], under('hip', 'green', 62, { lift: 8 }), { porch: 8 })], yard: ['', 'lantern'] },
      { wings: [whole(['wds'], under('gable', 'bark', 60, { lift: 6 }))], yard: ['asagao', ''] },
    ],
    md: [
      {
        wings: [whole(['ssdss'], under('hipGable', 'bark', 88, { lift: 9 }), { porch: 12 })],
        yard: ['lantern', 'kiku'],
      },
      {
        wings: [
          part(0.58, 1, ['pc'], under('hip', 'green', 50, { lift: 6 })),
          part(0, 0.74, ['sssds'], under('hipGable', 'green', 78, { lift: 9 }), { porch: 10 }),
        ],
        yard: ['', 'ajisai'],
      },
      { wings: [whole(['rr', 'psNsp'], under('hipGable', 'bark', 70, { lift: 8 }))], yard: ['hachiue', ''] },
    ],
    lg: [
      {
        wings: [whole(['sssdsss'], under('hipGable', 'bark', 104, { lift: 12, bow: true }), { porch: 14 })],
        yard: ['lantern', 'lantern'],
      },
      {
        wings: [
          part(0, 0.34, ['pc'], under('hip', 'green', 54, { lift: 7 }), { porch: 8 }),
          part(0.2, 1, ['ssdssp'], under('hipGable', 'green', 92, { lift: 10 }), { porch: 12 }),
        ],
        yard: ['ajisai', ''],
      },
      {
        wings: [whole(['rrrr', 'pssNssp'], under('hipGable', 'bark', 80, { lift: 10 }), { porch: 8 })],
        yard: ['', 'kiku'],
      },
    ],
  },
  /** Retainers of a lord: white walls, black tiles, a closed gate and a clipped pine. */
  castle: {
    finish: { plaster: PLASTER[2], wood: WOOD[1], cloth: '#2f3f63' },
    sm: [
      { wings: [whole(['pgp'], under('gable', 'black', 54))], yard: ['', 'topiary'] },
      { wings: [whole(['mm', 'ndn'], under('hipGable', 'black', 56))] },
      { wings: [whole(['pdw'], under('hipGable', 'slate', 66))], yard: ['', 'hachiue'] },
    ],
    md: [
      {
        wings: [
          part(0.1, 0.9, ['pwwp'], under('hipGable', 'black', 78), { back: 46 }),
          whole(['ppgpp'], under('gable', 'black', 28)),
        ],
        yard: ['', 'topiary'],
      },
      { wings: [whole(['mmmm', 'npdpn'], under('hipGable', 'black', 66))], yard: ['lantern', ''] },
      {
        wings: [whole(['pwdwp'], under('hipGable', 'slate', 80, { bow: true, lift: 7 }), { porch: 8 })],
        yard: ['topiary', ''],
      },
    ],
    lg: [
      {
        wings: [
          part(0.08, 0.92, ['pwswp'], under('hipGable', 'black', 92, { lift: 7 }), { back: 52 }),
          whole(['nppgppn'], under('gable', 'black', 30)),
        ],
        yard: ['', 'topiary'],
      },
      {
        wings: [
          part(0, 0.32, ['mm', 'nn'], under('front', 'black', 62)),
          part(0.2, 1, ['pwdwwp'], under('hipGable', 'slate', 92, { bow: true, lift: 8 }), { porch: 10 }),
        ],
        yard: ['', 'lantern'],
      },
      { wings: [whole(['wwwww', 'npwdwpn'], under('hipGable', 'black', 78, { lift: 7 }))], yard: ['topiary', ''] },
    ],
  },
  /** The capital: raised floors, green and blue tiles, bamboo blinds and balconies. */
  court: {
    finish: { plaster: PLASTER[2], wood: '#8a5540', cloth: '#6a3a63', rich: true },
    sm: [
      { wings: [whole(['r', 'sNs'], under('hipGable', 'green', 58, { lift: 7 }))], yard: ['', 'hachiue'] },
      {
        wings: [whole(['c', 'kNs'], under('hip', 'slate', 56, { lift: 7 }))],
        yard: ['kiku', ''],
        finish: { cloth: '#a07a2c' },
      },
      {
        wings: [whole(['sds'], under('hipGable', 'green', 78, { lift: 9, gilt: true }), { porch: 10 })],
        yard: ['lantern', ''],
      },
    ],
    md: [
      { wings: [whole(['rr', 'ssNss'], under('hipGable', 'green', 72, { lift: 9 }))], yard: ['', 'lantern'] },
      {
        wings: [whole(['ssdss'], under('hipGable', 'slate', 92, { lift: 10, bow: true, gilt: true }), { porch: 12 })],
        yard: ['topiary', 'kiku'],
      },
      {
        wings: [
          part(0, 0.36, ['r', 'ps'], under('hip', 'slate', 48, { lift: 6 })),
          part(0.24, 1, ['sss', 'kNsk'], under('hipGable', 'green', 64, { lift: 8 })),
        ],
        finish: { cloth: '#8c3b2e' },
      },
    ],
    lg: [
      {
        wings: [
          part(0, 0.32, ['ps'], under('hip', 'green', 60, { lift: 7 }), { porch: 8 }),
          part(0.68, 1, ['sp'], under('hip', 'green', 60, { lift: 7 }), { porch: 8 }),
          part(0.16, 0.84, ['rr', 'ssdss'], under('hipGable', 'green', 78, { lift: 10, gilt: true }), { porch: 10 }),
        ],
      },
      {
        wings: [whole(['rrrr', 'kssNssk'], under('hipGable', 'slate', 80, { lift: 9 }))],
        yard: ['kiku', ''],
        finish: { cloth: '#a07a2c' },
      },
      {
        wings: [
          whole(['sssdsss'], under('hipGable', 'green', 110, { lift: 13, bow: true, gilt: true }), { porch: 14 }),
        ],
        yard: ['lantern', 'topiary'],
      },
    ],
  },
  /** What the player builds on land of his own: a guest house, a first home, a family seat. */
  estate: {
    finish: { plaster: PLASTER[2], wood: WOOD[0], cloth: '#3f5a4a', rich: true },
    sm: [{ wings: [whole(['cds'], under('hip', 'thatch', 92), { porch: 8 })], yard: ['hachiue', ''] }],
    md: [
      {
        wings: [whole(['ksdss'], under('hipGable', 'thatch', 100), { porch: 10 })],
        yard: ['', 'hachiue'],
      },
    ],
    lg: [
      {
        wings: [
          part(0, 0.34, ['mm', 'nnn'], under('front', 'slate', 70)),
          part(0.66, 1, ['r', 'wss'], under('hipGable', 'slate', 64, { lift: 7 })),
          part(0.16, 0.84, ['ssss', 'ssdss'], under('hipGable', 'slate', 100, { bow: true, lift: 9 }), { porch: 14 }),
        ],
        yard: ['topiary', 'lantern'],
      },
    ],
  },
};

function houseOf(
  name: string,
  width: number,
  common: Partial<Finish>,
  { wings, yard = ['', ''], finish }: Home,
): House {
  return {
    width,
    wings,
    finish: { plaster: PLASTER[0], wood: WOOD[0], cloth: '#3f5d8a', goods: 'jars', ...common, ...finish, name },
    yard: yard.flatMap((name, side) => {
      const thing = THINGS[name];
      const inset = thing ? (thing.width / 2 + 4) / width : 0;
      return thing ? [[thing.paint, side ? 1 - inset : inset] as const] : [];
    }),
  };
}

export function pictures(): Picture[] {
  return Object.entries(MANNERS).flatMap(([manner, { finish, ...homes }]) =>
    (['sm', 'md', 'lg'] as const).flatMap((size) =>
      homes[size].flatMap((home, i) => {
        const name = `house-${manner}-${size}-${i}`;
        const width = manner === 'estate' && size === 'lg' ? MANSION_WIDTH : WIDTHS[size];
        const house = houseOf(name, width, finish, home);
        return [
          { path: `buildings/${name}.png`, draw: () => drawHouse(house) },
          { path: `buildings/${name}-snow.png`, draw: () => underSnow(() => drawHouse(house)) },
        ];
      }),
    ),
  );
}
