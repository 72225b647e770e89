/** People in the midst of something, each in a strip of moments that a scene picks from. */
import { type Picture, pixelPicture, strip } from '../kit/picture';
import { fewColours } from './colours';
import { type Family, PEOPLE } from './people/index';
import type { Person } from './people/person';
import { type Held, type Pose, paintFigure, VIEWS } from './rig/index';
import { atRest } from './sheets';

/** Like the other sheets of people, so that the game gives them the same size. */
const [HEIGHT, GROUND] = [192, 189];

interface Moment {
  pose: Pose;
  holds: Held;
  eyes?: 'closed';
}

const planted = { nearLeg: { reach: [13, 8, 6] }, farLeg: { reach: [-13, -8, 6] } } satisfies Partial<Pose>;
const BALE = { thing: 'bale' } as const;
const CUP = { thing: 'cup' } as const;

/** Bent over the load, with the load before the belly, and up at the breast. */
const HEAVING: readonly Moment[] = [
  {
    pose: {
      ...planted,
      hips: [-12, -36],
      lean: 46,
      nod: -14,
      nearArm: { reach: [42, 12, -21], tilt: 0 },
      farArm: { reach: [46, -8, -21] },
    },
    holds: BALE,
  },
  {
    pose: {
      ...planted,
      hips: [-8, -20],
      lean: 16,
      nod: -6,
      nearArm: { reach: [30, 12, -2], tilt: -6 },
      farArm: { reach: [34, -8, -2] },
    },
    holds: BALE,
  },
  {
    pose: {
      ...planted,
      hips: [4, -4],
      lean: -13,
      nod: -6,
      nearArm: { reach: [24, 12, 27], tilt: -14 },
      farArm: { reach: [28, -8, 27] },
    },
    holds: BALE,
  },
];

const atEase = { nearLeg: { swing: -3, bend: 2 }, farLeg: { swing: 6, bend: 5 } };

/** The cup before the breast, on its way, and turned up. */
const DRINKING: readonly Moment[] = [
  { pose: { ...atEase, nearArm: { reach: [20, 10, 20], tilt: 0 }, farArm: { reach: [15, -8, 8] } }, holds: CUP },
  {
    pose: { ...atEase, lean: -2, nearArm: { reach: [21, 10, 40], tilt: -10 }, farArm: { reach: [15, -8, 8] } },
    holds: CUP,
  },
  {
    pose: { ...atEase, lean: -7, nod: -20, nearArm: { reach: [18, 9, 55], tilt: -64 }, farArm: { reach: [12, -8, 6] } },
    holds: CUP,
    eyes: 'closed',
  },
];

/** Free for work: the long sword waits by the wall. */
const unburdened = (person: Person): Person => ({
  ...person,
  gear: { blades: { ...person.gear?.blades, long: undefined } },
});

function moments(path: string, width: number, person: Person, list: readonly Moment[]): Picture {
  return {
    path: `characters/${path}.png`,
    draw: () =>
      fewColours(
        strip(
          list.map(({ pose, holds, eyes = person.head.eyes }) =>
            pixelPicture(width, HEIGHT, (pen) =>
              paintFigure(
                pen,
                { ...person, head: { ...person.head, eyes }, gear: { ...person.gear, left: holds } },
                pose,
                VIEWS.front,
                { at: [width / 2, GROUND], facing: 'left' },
              ),
            ),
          ),
        ),
      ),
  };
}

const drinking = (key: string, person: Person): Picture => moments(`${key}-drink`, 128, atRest(person), DRINKING);

/** Whatever a player's body is seen to do. */
export const playing = (key: string, person: Person): Picture[] => [
  moments(`${key}-heave`, 160, unburdened(person), HEAVING),
  drinking(key, person),
];

const PLAYERS: readonly Family[] = ['hero', 'hero-f'];
/** Who sits in taverns and takes a wager. */
const REGULARS: readonly Family[] = ['peasant-m', 'samurai-m', 'merchant-m', 'monk-m', 'blacksmith-m'];

export function pictures(): Picture[] {
  const players = PLAYERS.flatMap((family) =>
    PEOPLE[family].map((person, i) => ({ key: i ? `${family}${i + 1}` : family, person })),
  );
  const regulars = REGULARS.map((family) => ({ key: family, person: PEOPLE[family][0]! }));
  return [
    ...players.flatMap(({ key, person }) => playing(key, person)),
    ...regulars.map(({ key, person }) => drinking(key, person)),
  ];
}
