import type { Canvas } from '@napi-rs/canvas';
import { LINEN } from '../figures/people/person';
import { Brush, inked } from '../figures/rig/brush';
import { type Hat, paintHat } from '../figures/rig/hats';
import {
  type Dress,
  type HatForm,
  type Head,
  type Look,
  type Placing,
  type Pose,
  paintFigure,
  type View,
} from '../figures/rig/index';
import { type Point, plus, times, turned } from '../figures/rig/shape';
import { solve } from '../figures/rig/skeleton';
import { type Pen, pixelPicture } from '../kit/picture';
import type { Fighter } from './models';
import { beaten, type Fallen, fighting, lying, type Standing } from './stances';
import { type CutLine, withStroke, withTread } from './strokes';

/**
 * Every standing picture has this size, with the place between the feet in the same spot. Below the row on which the
 * soles rest there is room for a foot that steps towards the viewer.
 */
export const FRAME = { width: 296, height: 230, anchor: 130, ground: 228, figure: 176 } as const;
/** The game draws kneeling fighters at 0.74 and lying ones at 0.42 of the standing height, centred. */
const KNEEL = { width: 190, height: Math.round(FRAME.figure * 0.74) };
const DEAD = { width: 290, height: Math.round(FRAME.figure * 0.42) };

const SCALE = 1.03;
/** From the ground of the figure down to the ink line under its soles. */
const SOLES = 3;
const VIEW: View = { turn: -26 };

/** Robes tucked up, sleeves tied back, nothing that hides the arms. */
function girded(dress: Dress): Dress {
  const { robe, over = [] } = dress;
  const long = robe.hem === 'floor';
  const kept = over.filter((piece) => piece.kind !== 'straw' && !(piece.kind === 'coat' && piece.hem === 'floor'));
  const wrapped = dress.legs.cut === 'bare' && (long || robe.hem === 'ankle');
  return {
    ...dress,
    // What a lunge bares is decently white.
    legs: wrapped ? { cut: 'hose', colour: LINEN } : dress.legs,
    robe: { ...robe, hem: long ? 'ankle' : robe.hem, sleeve: robe.sleeve === 'trailing' ? 'deep' : robe.sleeve },
    over: long ? [...kept, { kind: 'cords', colour: '#efe6d2' }] : kept,
  };
}

/** What falls off with the fighter, and the height of its brim over the middle of the head. */
const LOOSE_HATS: Partial<Record<HatForm, number>> = { cone: 3, dome: 3, deep: -7 };

const fallsOff = (hat?: Hat) => hat && LOOSE_HATS[hat.form] !== undefined;

function face(head: Head, pose: Standing | Fallen): Head {
  const fierce: Head = {
    ...head,
    eyes: head.eyes === 'narrow' ? 'narrow' : 'keen',
    brows: head.brows === 'plain' || !head.brows ? 'heavy' : head.brows,
    mouth: 'stern',
  };
  if (pose.startsWith('swing')) return { ...fierce, mouth: 'shout' };
  if (pose === 'hit') return { ...head, eyes: 'closed', mouth: 'shout' };
  if (pose === 'kneel' || pose === 'dead') {
    return {
      ...head,
      eyes: 'closed',
      mouth: 'set',
      hat: fallsOff(head.hat) ? undefined : head.hat,
    };
  }
  return fierce;
}

/** Dressed and armed for the fight: nothing on the back or in the hands but the weapon. */
function ready({ person, weapon }: Fighter, pose: Standing | Fallen): Look {
  const { gear } = person;
  const back = gear?.back?.kind === 'sword' ? gear.back : undefined;
  return {
    ...person,
    head: face(person.head, pose),
    dress: girded(person.dress),
    gear: { blades: gear?.blades, back, right: weapon },
  };
}

function picture(
  width: number,
  height: number,
  look: Look,
  pose: Pose,
  placing: Pick<Placing, 'at' | 'tip' | 'floor'>,
  before?: (pen: Pen) => void,
): Canvas {
  return pixelPicture(width, height, (pen) => {
    before?.(pen);
    paintFigure(pen, look, pose, VIEW, { facing: 'right', scale: SCALE, ...placing });
  });
}

/** The hat of a beaten fighter, on the ground where it rolled to. */
const lostHat =
  ({ person }: Fighter, at: Point) =>
  (pen: Pen): void => {
    const { hat } = person.head;
    if (!hat || !fallsOff(hat)) return;
    const size = SCALE * person.build.head;
    inked(pen, (layer) => {
      layer.translate(...at);
      layer.scale(size, size);
      layer.translate(0, LOOSE_HATS[hat.form]!);
      paintHat(new Brush(layer), hat, true);
    });
  };

export function standing(fighter: Fighter, pose: Standing): Canvas {
  const { width, height, anchor, ground } = FRAME;
  const { build } = fighter.person;
  const poses = fighting(build, fighter.weapon.hands, fighter.school);
  const place = { at: [anchor, ground - SOLES] as Point, scale: SCALE, view: VIEW };
  const figure = withTread(picture(width, height, ready(fighter, pose), poses[pose], place), build, poses[pose], place);
  if (!pose.startsWith('swing')) return figure;
  const line = pose.slice('swing-'.length) as CutLine;
  return withStroke(figure, build, line, [poses[`windup-${line}`], poses[pose]], place);
}

/** Kneeling bodies reach further forward than back; this centres them. */
const KNEEL_BACK = 4;

const kneeling = ({ person, weapon }: Fighter) => beaten(person.build, weapon.hands);

export function kneel(fighter: Fighter, unarmed = false): Canvas {
  const { width, height } = KNEEL;
  const look = ready(fighter, 'kneel');
  const at: Point = [width / 2 - KNEEL_BACK, height - SOLES - 1];
  const hat = lostHat(fighter, [36, height - SOLES]);
  return picture(
    width,
    height,
    unarmed ? { ...look, gear: {} } : look,
    kneeling(fighter),
    { at, floor: height - 2 },
    hat,
  );
}

export function dead(fighter: Fighter): Canvas {
  const { width, height } = DEAD;
  const look = ready(fighter, 'dead');
  const placing = { at: [width / 2 + 86, height - SOLES - 19], tip: -90, floor: height - SOLES } as const;
  const hat = lostHat(fighter, [38, height - SOLES - 6]);
  return picture(width, height, { ...look, gear: { right: look.gear?.right } }, lying(look.build), placing, hat);
}

/** Where the nape and the chin of a kneeling fighter are on the picture. */
export function neckline(fighter: Fighter): { nape: Point; chin: Point } {
  const { build } = fighter.person;
  const { head, nod } = solve(build, kneeling(fighter), VIEW);
  const at = (place: Point) => {
    const [x, y] = times(plus(head, turned(times(place, build.head), nod)), SCALE);
    return plus([x, y], [KNEEL.width / 2 - KNEEL_BACK, KNEEL.height - SOLES - 1]);
  };
  return { nape: at([-11, 14.5]), chin: at([7, 17.5]) };
}
