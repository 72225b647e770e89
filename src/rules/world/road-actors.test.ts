/*
 * Checks the actors met on the road, from where they stand and how they pace to how they fight and
 * what they yield. The block on a day's actors builds one straight road and one settlement, spawns
 * 400 days once, and compares later spawns with that shared result. The seed and inputs are fixed,
 * so each run sees the same actors. The other cases call the motion, hunting and label helpers
 * directly with small hand-made values.
 */
import { describe, expect, it } from 'vitest';
import { distanceBetween } from '../base/geometry';
import { createRng } from '../base/rng';
import type { Point, Rect, RoadActor } from '../records/world';
import {
  actorPositionAt,
  banditStrength,
  distanceToNearestNode,
  isBeastKind,
  pingPongPhase,
  roadActorLabel,
} from './actor-motion';
import { beastFoeStats, huntLoot } from './hunting';
import { indexRects } from './rect-index';
import { isNearRoad, makeTravellerActor, type RoadActorSpawnInput, spawnRoadActors } from './road-actors';

/**
 * By default a walk of 100 pixels eastward with a period of 10 and phase 0, so time 2.5 is a
 * quarter of the round and lies halfway out.
 */
const actor = (over: Partial<RoadActor>): RoadActor => ({
  id: 'a',
  kind: 'traveler',
  a: { x: 0, y: 0 },
  b: { x: 100, y: 0 },
  period: 10,
  phase: 0,
  pos: { x: 0, y: 0 },
  face: 1,
  guards: 0,
  packs: 0,
  menace: 0,
  ...over,
});

describe('a patrol', () => {
  it('goes there and back, looking ahead', () => {
    // Phases wrap round, so -0.25 counts as 0.75 and gives 0.5 on the way back.
    expect([0, 0.25, 0.5, 0.75, 1, -0.25].map(pingPongPhase)).toEqual([0, 0.5, 1, 0.5, 0, 0.5]);
    expect(actorPositionAt(actor({}), 2.5)).toEqual({ pos: { x: 50, y: 0 }, face: 1 });
    expect(actorPositionAt(actor({}), 7.5)).toEqual({ pos: { x: 50, y: 0 }, face: -1 });
    // A patrol due south has no sideways movement to look along, so the actor keeps the face it
    // was given.
    expect(actorPositionAt(actor({ b: { x: 0, y: 80 }, face: -1 }), 2.5).face).toBe(-1);
  });
});

describe('the actors of a day', () => {
  // One road from west to east, made of overlapping pieces as on the map.
  const pieces: Rect[] = Array.from({ length: 900 }, (_, i) => ({ x: i * 16, y: 5000, w: 32, h: 32 }));
  const roads = indexRects(pieces);
  const nodes: Point[] = [{ x: 7000, y: 5000 }];
  const input = (over: Partial<RoadActorSpawnInput> = {}): RoadActorSpawnInput => ({
    seed: 3,
    day: 5.5,
    center: { x: 7100, y: 5100 },
    roads,
    nodes,
    world: { w: 15360, h: 10880 },
    // Everything from y 4000 northward is closed ground, while the road at y 5000 stays well
    // inside the open part.
    isWalkable: (p) => p.y > 4000,
    traveler: { blood: { lines: {}, genes: null } },
    ...over,
  });
  // The index doubles as the day, so `days[5]` holds the actors of day 5.
  const days = Array.from({ length: 400 }, (_, day) => spawnRoadActors(input({ day })));
  const all = days.flat();

  it('put beasts far from settlements, bandits nearer, and nobody hostile on a road', () => {
    expect(new Set(all.map((a) => a.kind))).toEqual(new Set(['traveler', 'caravan', 'wolf', 'bear', 'boar', 'bandit']));
    for (const { kind, a, b } of all) {
      if (kind === 'traveler' || kind === 'caravan') {
        expect(isNearRoad(a, roads) && isNearRoad(b, roads) && a.y === b.y).toBe(true);
        continue;
      }
      const distance = distanceToNearestNode(a, nodes);
      // From 660 pixels on there must be no bandit; nearer than that there must be nothing but
      // bandits, and none within 400. The distance is taken at `a`, the spot where a wild actor
      // was spawned.
      expect(distance >= 660 ? kind !== 'bandit' : kind === 'bandit' && distance >= 400).toBe(true);
      expect([a, b].some((p) => p.y <= 4000 || isNearRoad(p, roads))).toBe(false);
      // The roaming radius reaches at most 90; the small excess allows for rounding in the sine
      // and cosine.
      expect(distanceBetween(a, b)).toBeLessThanOrEqual(90.001);
    }
  });

  it('stay the same through the day and while the player keeps to one square', () => {
    // Day 5.9 is floored to 5, and both centres have to fall in the same square for the lists to
    // match.
    expect(spawnRoadActors(input({ day: 5.9, center: { x: 6810, y: 5430 } }))).toEqual(days[5]);
  });

  it('shun a head of house who is at home in the mountains, if they are beasts', () => {
    const traveler = { blood: { lines: { yamabito: 80 }, genes: null } };
    const met = days.flatMap((_, day) => spawnRoadActors(input({ day, traveler })));
    const count = (actors: RoadActor[], isWanted: (a: RoadActor) => boolean) => actors.filter(isWanted).length;
    const isBeast = (a: RoadActor) => isBeastKind(a.kind);
    // The avoidance roll comes after a spot has proved to be beast country, and each square has
    // its own generator, so travellers and bandits are unaffected.
    expect(count(met, (a) => !isBeast(a))).toBe(count(all, (a) => !isBeast(a)));
    // One decimal place means within 0.05 of a half. Counts are compared because the extra roll
    // also shifts the later draws of the beasts that remain.
    expect(count(met, isBeast) / count(all, isBeast)).toBeCloseTo(0.5, 1);
  });

  it('leave a cleared square empty until a whole day has passed', () => {
    const day = days.findIndex((actors) => actors.some((a) => a.kind === 'bandit'));
    const bandit = days[day]!.find((a) => a.kind === 'bandit')!;
    // The id reads `a-column-row-day`; a negative column or row would add a dash and break this
    // split.
    const [, cx, cy] = bandit.id.split('-');
    const isBack = (clearedAt: number) =>
      spawnRoadActors(input({ day, clearedSpots: { [`${cx},${cy}`]: clearedAt } })).some((a) => a.id === bandit.id);
    // A square stays empty while the day is below the clearing time plus 1: cleared at day - 0.4
    // it still is, at day - 1 it no longer is.
    expect([day, day - 0.4, day - 1].map(isBack)).toEqual([false, false, true]);
  });

  it('pace at most 220 pixels of road to each side', () => {
    const spot = { x: 7005, y: 5010 };
    // Piece 437 starts at x 6992 and so lies under the spot. Its sides are equal, so the direction
    // comes from probing the road around it.
    const { a, b } = makeTravellerActor(createRng(1), 'a', spot, pieces[437]!, roads);
    expect([a, b]).toEqual([
      { x: 6785, y: 5010 },
      { x: 7225, y: 5010 },
    ]);
    const stub = indexRects([{ x: 0, y: 0, w: 32, h: 200 }]);
    const short = makeTravellerActor(createRng(1), 'a', { x: 16, y: 100 }, stub.items[0]!, stub);
    // Steps of 10 from y 100 reach 200; the next, 210, lies beyond the 6 pixel margin.
    expect([short.a.y, short.b.y]).toEqual([0, 200]);
  });
});

it('counts a point 6 pixels beside a road as near it, but no further', () => {
  const roads = indexRects([{ x: 96, y: 96, w: 32, h: 32 }]);
  expect([134, 135].map((x) => isNearRoad({ x, y: 100 }, roads))).toEqual([true, false]);
  expect([90, 89].map((y) => isNearRoad({ x: 100, y }, roads))).toEqual([true, false]);
});

it('measures foes by their menace', () => {
  // Rows are menace 0 and 1, columns wolf, bear and boar.
  expect([0, 1].map((m) => ['wolf', 'bear', 'boar'].map((kind) => beastFoeStats(kind, m).kenjutsu))).toEqual([
    [20, 35, 10],
    [35, 50, 20],
  ]);
  expect([banditStrength(0, 0), banditStrength(100, 1), banditStrength(40, 0)]).toEqual([10, 60, 32]);
});

it('lets a slain beast yield its pelt and meat', () => {
  const rng = createRng(4);
  // With 200 hunts, both ends of each range turn up.
  const hunts = (kind: string, menace: number) => Array.from({ length: 200 }, () => huntLoot(kind, menace, rng));
  const range = (lines: ReturnType<typeof hunts>, id: string) => {
    const counts = lines.map((loot) => loot.find((line) => line.id === id)!.qty);
    return [Math.min(...counts), Math.max(...counts)];
  };
  expect(range(hunts('wolf', 0.2), 'hunt-meat')).toEqual([1, 2]);
  expect(range(hunts('boar', 1), 'hunt-meat')).toEqual([4, 5]);
  expect(range(hunts('bear', 1), 'hunt-meat')).toEqual([5, 6]);
  expect(range(hunts('bear', 1), 'hunt-bear-pelt')).toEqual([1, 2]);
});

it('tells what is ahead', () => {
  expect(roadActorLabel(actor({ kind: 'caravan', guards: 1, packs: 2 }))).toBe(
    'a trade caravan — a merchant, 1 guard, 2 pack horses',
  );
  expect(roadActorLabel(actor({ kind: 'bear' }))).toBe('a great bear');
});
