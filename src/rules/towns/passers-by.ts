/** Strangers who come in at one end of a street and leave at another. */
import { HOUR_WORDS, RAIN_WORDS } from '../../data/towns/hour-words';
import { PASSER_KINDS, type PasserKind, TRAFFIC } from '../../data/towns/passers-by';
import { STREET_WORDS } from '../../data/towns/street-words';
import { seasonName } from '../base/calendar';
import { clampBetween } from '../base/rng';
import type { Npc } from '../records/people';
import type { Archetype, Point } from '../records/world';
import { isWalkable } from '../world/collision';
import { isWithinReach, type TownGround } from './ground';
import { turnToward, walkToward } from './strolling';
import { type StreetMoment, standingVillager, type Townsfolk, type Villager } from './villagers';

/** Pixels from the map's edge at which they come and go. */
const STREET_END = 24;
const ARRIVED = 12;
/** From the player: where the streets are filled, where others come from, and where nobody misses them. */
const NEAR = 420;
const ROUND_THE_CORNER = 860;
const FORGOTTEN = 900;
const GROWN = 16;
const STOP_CHANCE = 0.4;
const PATIENCE_S = 3;

export interface PasserBy extends Villager {
  kind: PasserKind;
  /** Something that is looked at on the way; then only the way out is left. */
  stop: Point | null;
  exit: Point;
}

export interface Passage {
  here: PasserBy[];
  ends: readonly Point[];
  kind: Archetype | 'capital';
  /** Seconds until the next one comes. */
  wait: number;
  count: number;
}

export function openPassage(ground: TownGround, isCapital: boolean): Passage {
  const { width, height, map, village } = ground;
  const [main, cross] = village.roads;
  const ends: Point[] = [];
  if (main && cross) {
    const y = main.y + main.h / 2;
    const x = cross.x + cross.w / 2;
    ends.push({ x: STREET_END, y }, { x: width - STREET_END, y }, { x, y: STREET_END }, { x, y: height - STREET_END });
  }
  return {
    here: [],
    ends: ends.filter((end) => isWalkable(end, map)),
    kind: isCapital ? 'capital' : village.archetype,
    wait: 0,
    count: 0,
  };
}

/** The streets empty toward the night, and then belong to a few others. */
function wanted({ kind }: Passage, { slot }: StreetMoment): number {
  const { count, night } = TRAFFIC[kind];
  if (slot === 'night') return night.count;
  return Math.round(count * { morning: 0.8, midday: 1, evening: 0.6 }[slot]);
}

/** In the evening the children are called in, and the first of the night are about. No two of a trade come if others can. */
function whoComes({ kind, here }: Passage, { slot, random }: StreetMoment): PasserKind {
  const { kinds, night } = TRAFFIC[kind];
  const isLate = slot === 'night' || (slot === 'evening' && random() < 0.4);
  const comers: readonly PasserKind[] = (isLate ? night : { kinds }).kinds.map((name) => PASSER_KINDS[name]);
  const grown = slot === 'evening' ? comers.filter(({ age }) => age >= GROWN) : comers;
  const others = grown.filter((comer) => !here.some((passer) => passer.kind === comer));
  const choice = others.length > 0 ? others : grown;
  return choice[Math.floor(random() * choice.length)]!;
}

/** Somewhere on the streets, no farther than `reach` from the player; null when chance finds nothing. */
function streetSpot({ ground }: Townsfolk, { player, random }: StreetMoment, reach: number): Point | null {
  const { roads } = ground.village;
  for (let look = 0; look < 8 && roads.length > 0; look++) {
    const { x, y, w, h } = roads[Math.floor(random() * roads.length)]!;
    const along = reach * (2 * random() - 1);
    const spot = {
      x: w > h ? clampBetween(player.x + along, x + STREET_END, x + w - STREET_END) : x + w / 2,
      y: w > h ? y + h / 2 : clampBetween(player.y + along, y + STREET_END, y + h - STREET_END),
    };
    const isFar = Math.hypot(spot.x - player.x, spot.y - player.y) > reach;
    if (!isFar && isWithinReach(spot, ground) && isWalkable(spot, ground.map)) return spot;
  }
  return null;
}

/** Those who are about already when the player comes stand along the streets: full where somebody looks. */
export function fillStreets(passage: Passage, folk: Townsfolk, moment: StreetMoment): void {
  while (passage.ends.length > 1 && passage.here.length < wanted(passage, moment)) {
    const spot = streetSpot(folk, moment, NEAR);
    comeIn(passage, folk, moment, spot ?? undefined);
  }
}

/** From the end of a street, or from just round the corner, and then past the player. */
function wayIn({ ends }: Passage, folk: Townsfolk, moment: StreetMoment): Point {
  const corner = streetSpot(folk, moment, ROUND_THE_CORNER);
  return corner && !moment.isSeen(corner) ? corner : ends[Math.floor(moment.random() * ends.length)]!;
}

function comeIn(passage: Passage, folk: Townsfolk, moment: StreetMoment, from = wayIn(passage, folk, moment)): void {
  const { random, player } = moment;
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const kind = whoComes(passage, moment);
  const ahead = passage.ends.filter((end) => distanceOf(end, from) > distanceOf(end, player));
  const exit = pick(ahead.length > 0 ? ahead : passage.ends.filter((end) => end !== from));
  const { name, role, gender, age, pace } = kind;
  const npc = { id: `passer-${passage.count++ % 50}`, name, role, gender, age, alive: true, spouse: false } as Npc;
  const passer: PasserBy = {
    ...standingVillager(npc, from),
    pace,
    burden: kind.carries ?? null,
    kind,
    exit,
    stop: random() < STOP_CHANCE && folk.errands.length > 0 ? pick(folk.errands).point : null,
  };
  passage.here.push(passer);
}

export function stepPassersBy(passage: Passage, folk: Townsfolk, moment: StreetMoment, dt: number): void {
  if (passage.ends.length < 2) return;
  passage.wait -= dt;
  if (passage.wait <= 0 && passage.here.length < wanted(passage, moment)) {
    comeIn(passage, folk, moment);
    passage.wait = 1 + 4 * moment.random();
  }
  for (const passer of passage.here) goOn(passer, folk, moment, dt);
  const isGone = ({ exit, pos }: PasserBy) =>
    isNear(exit, pos) || (distanceOf(pos, moment.player) > FORGOTTEN && !moment.isSeen(pos));
  if (passage.here.some(isGone)) passage.here = passage.here.filter((passer) => !isGone(passer));
}

const distanceOf = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);
const isNear = (a: Point, b: Point): boolean => distanceOf(a, b) < ARRIVED;

function goOn(passer: PasserBy, folk: Townsfolk, moment: StreetMoment, dt: number): void {
  passer.moving = false;
  passer.route.rest -= dt;
  if (passer.idle > 0) {
    passer.idle -= dt;
    return;
  }
  const goal = passer.stop ?? passer.exit;
  const left = Math.hypot(goal.x - passer.pos.x, goal.y - passer.pos.y);
  if (passer.stop && left < ARRIVED) {
    passer.stop = null;
    passer.idle = 3 + 6 * moment.random();
    passer.looksAway = true;
    return;
  }
  if (walkToward(folk, passer, goal, left, moment, dt, false)) {
    passer.stalled = 0;
    return;
  }
  passer.stalled += dt;
  if (passer.stalled < PATIENCE_S) return;
  // Whoever cannot get there gives up the stop, and then turns back.
  passer.stalled = 0;
  if (passer.stop) passer.stop = null;
  else passer.exit = wayBack(folk, passer);
}

/** The other end of the street. */
function wayBack({ ground }: Townsfolk, { exit }: PasserBy): Point {
  return { x: ground.width - exit.x, y: ground.height - exit.y };
}

/** The share of grown strangers who would rather speak of the player than of anything else. */
const CURIOUS = 0.35;

/** They stop for a moment, turn round and say something of their trade, the hour, this place in this season, or the player. */
export function greetPasser(
  { kind }: Passage,
  passer: PasserBy,
  { player, day, slot, random }: StreetMoment,
  { isRaining, fame, isNew }: { isRaining: boolean; fame: readonly string[]; isNew(words: string): boolean },
): string {
  passer.idle = passer.pace > 1.5 ? 0 : 3.5;
  turnToward(passer, player.x - passer.pos.x, player.y - passer.pos.y);
  passer.looksAway = false;
  const small = [STREET_WORDS[kind][seasonName(day)], isRaining ? RAIN_WORDS : HOUR_WORDS[slot]];
  if (random() < 0.5) small.reverse();
  const sayings = passer.npc.age < GROWN ? [] : small;
  sayings.splice(random() < 0.5 ? 0 : 2, 0, passer.kind.says);
  if (passer.npc.age >= GROWN && random() < CURIOUS) sayings.unshift([...fame]);
  const unheard = sayings.map((words) => words.filter(isNew));
  const words = unheard.find(({ length }) => length > 0) ?? passer.kind.says;
  return words[Math.floor(random() * words.length)]!;
}
