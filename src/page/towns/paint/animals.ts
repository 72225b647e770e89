/** Chickens by a house, a cat by the inn, a dog by the stable, and gulls over the sea. */
import type { Point, Rect } from '../../../rules/records/world';
import type { Anchor } from '../../../rules/view/tilt';
import { hashPair } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { anchorAt } from '../../kit/view';
import { drawGroundShadow } from './shadows';
import { propPath, spriteBox } from './sprites';
import type { TownPicture } from './town-picture';

type AnimalKind = 'chicken' | 'cat' | 'dog';

/**
 * villageAnimals makes these once; moveAnimal then writes at from home and the clock, and
 * drawAnimal reads it, so an animal has to be moved before it is drawn in a frame.
 */
export interface Animal {
  kind: AnimalKind;
  /** It roams about this point. */
  home: Point;
  /**
   * Greatest distance from home to either side, in world pixels; up and down it goes half as far.
   */
  range: number;
  speed: number;
  /**
   * Shifts the animal's place in its round, so that neighbours do not move in step.
   */
  phase: number;
  /** By day it hardly stirs. */
  isNocturnal: boolean;
  /** Written in every frame. */
  at: Point;
}

const HEIGHTS: Readonly<Record<AnimalKind, number>> = { chicken: 16, cat: 13, dog: 20 };
/**
 * Four farm chickens, a cat and a dog just fill this. The dog is added last, so with one more
 * chicken it would be the one left out.
 */
const MOST_ANIMALS = 6;
const FARM_CHICKENS = 4;
const TOWN_CHICKENS = 2;

/**
 * Each place and phase comes from the layout of the settlement by way of hashPair, not from
 * chance.
 */
export function villageAnimals({ village, width, height, switches }: TownPicture): Animal[] {
  if (!switches.life) return [];
  const animals: Animal[] = [];
  const add = (kind: AnimalKind, x: number, y: number, range: number, speed: number, whim: number) => {
    if (animals.length >= MOST_ANIMALS) return;
    const home = { x, y };
    // A whim of 250 gives 50 / 16 = 3.125; the greatest remainder, 99, gives 6.19, just short of a
    // full turn.
    const phase = (whim % 100) / 16;
    // The point in at is a second object, because moveAnimal overwrites it and home must stay put.
    animals.push({ kind, home, range, speed, phase, isNocturnal: kind === 'cat', at: { x, y } });
  };
  const houses = village.props.filter(({ kind }) => kind === 'house');
  // Without houses the divisor is 1 instead of 0, the lookup gives undefined, and the loop below
  // adds nothing.
  const house = houses[hashPair(width, height) % Math.max(1, houses.length)];
  const chickens = village.archetype === 'farming-hamlet' ? FARM_CHICKENS : TOWN_CHICKENS;
  for (let i = 0; house && i < chickens; i++) {
    const whim = hashPair(house.x + 13 * i, house.y + 7 * i);
    // Right of the house and below it: a whim of 250 puts the chicken 8 + 10 = 18 pixels beside
    // the wall and 6 + 7 = 13 below.
    add('chicken', house.x + house.w + 8 + (whim % 12), house.y + house.h + 6 + (whim % 9), 12, 0.9, whim);
  }
  const find = (id: string) => village.structures.find((structure) => structure.id === id);
  const warmPlace = find('inn') ?? find('store');
  if (warmPlace) {
    const { x, y, w, h } = warmPlace;
    add('cat', x + w / 2, y + h + 12, 22, 0.5, hashPair(x, y + 3));
  }
  const stable = find('stable');
  if (stable) {
    const { x, y, w, h } = stable;
    add('dog', x + w + 10, y + h + 8, 10, 0.7, hashPair(x + 5, y));
  }
  return animals;
}

/**
 * The place follows from the time alone and nothing adds up from frame to frame, so a slow frame
 * cannot make an animal drift from home. The second sine runs at 0.73 of the first one's pace,
 * which bends the path into a wandering loop.
 */
export function moveAnimal({ time, night }: TownPicture, animal: Animal): void {
  const { home, range, speed, phase, isNocturnal, at } = animal;
  // A cat with a range of 22 strays 2.6 pixels at most by day and the full 22 when night is 1.
  const activity = isNocturnal ? 0.12 + 0.88 * night : 1;
  const angle = time * speed + phase;
  at.x = home.x + Math.sin(angle) * range * activity;
  at.y = home.y + Math.sin(0.73 * angle + phase) * range * 0.5 * activity;
}

/**
 * Shared by all calls of drawAnimal, which set x and y just before use. Width and height stay 0,
 * as an animal stands on a point.
 */
const footing: Rect = { x: 0, y: 0, w: 0, h: 0 };

export function drawAnimal(town: TownPicture, { kind, at, phase, speed }: Animal): void {
  const height = HEIGHTS[kind];
  const { ctx, time } = town;
  drawGroundShadow(town, at.x, at.y, height / 34);
  const picture = loadImage(propPath(kind));
  // Until there is a picture, a plain block of half the height stands in.
  if (!picture) {
    ctx.fillStyle = { chicken: '#c9a45a', cat: '#c98a4a', dog: '#7a5638' }[kind];
    ctx.fillRect(at.x - 4, at.y - height / 2, 8, height / 2);
    return;
  }
  footing.x = at.x;
  footing.y = at.y;
  const { w, h, x, y } = spriteBox(picture, footing, height);
  // The cosine of the same angle whose sine moves the animal in moveAnimal: above 0, x is growing.
  // If one formula changes, the other must too.
  const goesRight = Math.cos(time * speed + phase) > 0;
  // Chickens peck, the others breathe.
  const nod = kind === 'chicken' && Math.sin(3.1 * time + phase) > 0.55 ? 1 : 0;
  ctx.save();
  ctx.translate(x + w / 2, y);
  if (goesRight) ctx.scale(-1, 1);
  // The top sinks by the nod and the height shrinks by as much, so the feet stay on the ground.
  ctx.drawImage(picture, -w / 2, nod, w, h - nod);
  ctx.restore();
}

interface GullOrbit {
  /** Share of the map's width. */
  radius: number;
  /**
   * Depth of the orbit as a share of its reach: on a map 1000 wide, the first gull swings 130 to
   * the sides and 54.6 up and down.
   */
  ratio: number;
  speed: number;
  phase: number;
  altitude: number;
}

const GULL_ORBITS: readonly GullOrbit[] = [
  { radius: 0.13, ratio: 0.42, speed: 0.34, phase: 0, altitude: 64 },
  { radius: 0.09, ratio: 0.5, speed: 0.5, phase: 2.3, altitude: 92 },
  { radius: 0.17, ratio: 0.36, speed: 0.27, phase: 4.1, altitude: 48 },
];

/** The middle of the water; null where there is none, and no gulls. */
export function gullCentre({ village }: TownPicture): Point | null {
  // Each water counts the same whatever its size, so between two ponds the centre may lie on land.
  const waters = village.props.filter(({ kind }) => kind === 'water');
  if (waters.length === 0) return null;
  const sum = { x: 0, y: 0 };
  for (const { x, y, w, h } of waters) {
    sum.x += x + w / 2;
    sum.y += y + h / 2;
  }
  return { x: sum.x / waters.length, y: sum.y / waters.length };
}

/**
 * Reused for every gull; the loop takes the numbers out before the next call.
 */
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** On the screen, after everything that stands on the ground. */
export function drawGulls({ ctx, view, width, time }: TownPicture, centre: Point): void {
  ctx.strokeStyle = 'rgba(246,247,250,0.92)';
  for (const { radius, ratio, speed, phase, altitude } of GULL_ORBITS) {
    const angle = time * speed + phase;
    const reach = radius * width;
    const x = centre.x + Math.cos(angle) * reach;
    const y = centre.y + Math.sin(angle) * reach * ratio;
    const { sx, sy, sc } = anchorAt(view, x, y, place);
    // The height is taken off on the screen, after the point on the ground has been projected, and
    // scaled with the distance.
    const flight = sy - altitude * sc;
    if (sx < -12 || sx > view.w + 12 || flight < -12 || flight > view.h + 12) continue;
    // Six beats to a unit of time. A positive wing lifts the body above the tips, a negative one
    // drops it below them.
    const wing = (Math.floor(6 * time + phase) % 2 === 0 ? 1.7 : -1.1) * sc;
    ctx.lineWidth = Math.max(1, 1.3 * sc);
    ctx.beginPath();
    ctx.moveTo(sx - 5 * sc, flight);
    ctx.lineTo(sx, flight - wing);
    ctx.lineTo(sx + 5 * sc, flight);
    ctx.stroke();
  }
}
