/** People of the game in talk, each in a strip of moments that a scene picks from. */
import { type Picture, pixelPicture, strip } from '../kit/picture';
import { fewColours } from './colours';
import { type Family, PEOPLE } from './people/index';
import type { Person } from './people/person';
import { kneeling, type Pose, paintFigure, standing, VIEWS } from './rig/index';
import { atRest } from './sheets';

/** Like the other sheets of people, so that the game gives them the same size. */
const [WIDTH, HEIGHT, GROUND] = [160, 192, 189];
/** Seated people are drawn larger, and a little to the right. */
const SEAT = { x: 96, scale: 1.34 } as const;

/** The left hand is free in every bearing; what the right one carries stays where it is. */
const speaking = (pose: Pose): Pose => ({ ...pose, lean: 4, nod: 3, nearArm: { reach: [29, 10, 28] } });
const putOff = (pose: Pose): Pose => ({ ...pose, lean: -5, nod: -7, nearArm: { reach: [13, 3, 13] } });

interface Moment {
  pose: Pose;
  isSeated?: boolean;
  eyes?: Person['head']['eyes'];
}

/** On their feet: speaking, and put off. On the mat: listening, speaking, and put off. */
function momentsOf({ bearing, build }: Person): Moment[] {
  const [upright, seated] = [standing(bearing), kneeling(build)];
  return [
    { pose: speaking(upright) },
    { pose: putOff(upright), eyes: 'narrow' },
    { pose: seated, isSeated: true },
    { pose: speaking(seated), isSeated: true },
    { pose: putOff(seated), isSeated: true, eyes: 'narrow' },
  ];
}

export function talker(key: string, person: Person): Picture {
  const paint = ({ pose, isSeated = false, eyes = person.head.eyes }: Moment) => {
    const { head, ...rest } = isSeated ? atRest(person) : person;
    const [x, scale] = isSeated ? [SEAT.x, SEAT.scale] : [WIDTH / 2, 1];
    return pixelPicture(WIDTH, HEIGHT, (pen) =>
      paintFigure(pen, { ...rest, head: { ...head, eyes } }, pose, VIEWS.front, {
        at: [x, GROUND],
        facing: 'left',
        scale,
      }),
    );
  };
  return { path: `characters/${key}-talk.png`, draw: () => fewColours(strip(momentsOf(person).map(paint))) };
}

/** Children hop about instead, and brigands do not talk. */
const SILENT: readonly Family[] = ['child-m', 'child-f', 'bandit-m'];

export function pictures(): Picture[] {
  return Object.entries(PEOPLE).flatMap(([family, members]) =>
    SILENT.includes(family as Family)
      ? []
      : members.map((person, i) => talker(i ? `${family}${i + 1}` : family, person)),
  );
}
