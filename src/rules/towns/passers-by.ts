/** Strangers who come in at one end of a street and leave at another. */
import { PASSER_KINDS, type PasserKind, TRAFFIC } from '../../data/towns/passers-by';
import { STREET_WORDS } from '../../data/towns/street-words';
import type { SeasonName } from '../base/calendar';
import type { Npc } from '../records/people';
import type { Archetype, Point } from '../records/world';
import { isWalkable } from '../world/collision';
import type { TownGround } from './ground';
import { turnToward, walkToward } from './strolling';
import { type StreetMoment, standingVillager, type Townsfolk, type Villager } from './villagers';

/** Pixels from the map's edge at which they come and go. */
const STREET_END = 24;
const ARRIVED = 12;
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
  /** What the player has heard from them. */
  said: Set<string>;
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
    said: new Set(),
  };
}

/** The streets empty toward the night. */
function wanted({ kind }: Passage, { slot }: StreetMoment): number {
  const share = { morning: 0.8, midday: 1, evening: 0.6, night: 0 }[slot];
  return Math.round(TRAFFIC[kind].count * share);
}

/** Those who are about already when the player comes stand somewhere along the streets. */
export function fillStreets(passage: Passage, folk: Townsfolk, moment: StreetMoment): void {
  while (passage.ends.length > 1 && passage.here.length < wanted(passage, moment)) {
    const passer = comeIn(passage, folk, moment);
    const { x, y } = passer.pos;
    let least = Infinity;
    // Of a few places on the way the one nearest to the player: streets look full where somebody looks.
    for (let look = 0; look < 4; look++) {
      const along = moment.random();
      const spot = { x: x + (passer.exit.x - x) * along, y: y + (passer.exit.y - y) * along };
      const distance = Math.abs(Math.hypot(spot.x - moment.player.x, spot.y - moment.player.y) - 150);
      if (distance >= least || !isWalkable(spot, folk.ground.map)) continue;
      least = distance;
      passer.pos = spot;
    }
  }
}

function comeIn(passage: Passage, folk: Townsfolk, { random }: StreetMoment): PasserBy {
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const kind: PasserKind = PASSER_KINDS[pick(TRAFFIC[passage.kind].kinds)];
  const from = pick(passage.ends);
  const exit = pick(passage.ends.filter((end) => end !== from));
  const { name, role, gender, age, pace } = kind;
  const npc = { id: `passer-${passage.count++ % 50}`, name, role, gender, age, alive: true, spouse: false } as Npc;
  const passer: PasserBy = {
    ...standingVillager(npc, from),
    pace,
    kind,
    exit,
    stop: random() < STOP_CHANCE && folk.errands.length > 0 ? pick(folk.errands).point : null,
  };
  passage.here.push(passer);
  return passer;
}

export function stepPassersBy(passage: Passage, folk: Townsfolk, moment: StreetMoment, dt: number): void {
  if (passage.ends.length < 2) return;
  passage.wait -= dt;
  if (passage.wait <= 0 && passage.here.length < wanted(passage, moment)) {
    comeIn(passage, folk, moment);
    passage.wait = 2 + 6 * moment.random();
  }
  for (const passer of passage.here) goOn(passer, folk, moment, dt);
  if (passage.here.some(({ exit, pos }) => isNear(exit, pos))) {
    passage.here = passage.here.filter(({ exit, pos }) => !isNear(exit, pos));
  }
}

const isNear = (a: Point, b: Point): boolean => Math.hypot(a.x - b.x, a.y - b.y) < ARRIVED;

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

/** They stop for a moment, turn round and say something of their trade, or of this place in this season. */
export function greetPasser(
  { kind, said }: Passage,
  passer: PasserBy,
  player: Point,
  season: SeasonName,
  random: () => number,
): string {
  passer.idle = passer.pace > 1.5 ? 0 : 3.5;
  turnToward(passer, player.x - passer.pos.x, player.y - passer.pos.y);
  passer.looksAway = false;
  const sayings = [passer.kind.says, passer.npc.age < GROWN ? [] : STREET_WORDS[kind][season]];
  if (random() < 0.5) sayings.reverse();
  const unheard = sayings.map((words) => words.filter((word) => !said.has(word)));
  const words = unheard.find(({ length }) => length > 0) ?? passer.kind.says;
  const saying = words[Math.floor(random() * words.length)]!;
  said.add(saying);
  return saying;
}
