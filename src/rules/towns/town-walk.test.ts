/*
 * Walks residents and the player through a small village in fixed steps of 0.05 seconds and checks
 * where they end up. The two halves use different clocks: `pass` moves the residents,
 * `walkUntilMet` moves only the player, so in the player's tests the others stand where they were
 * put. Both work by changing shared objects in place, and the tests steer them the same way, by
 * writing to `places`, `moment`, `walk` or a villager's `pos` between steps. Each test surveys its
 * own ground, so walls or people changed in one do not reach the next.
 */
import { describe, expect, test } from 'vitest';
import type { Npc } from '../records/people';
import type { Point, Village } from '../records/world';
import { surveyTown } from './ground';
import { type Encounter, encounterInReach, setGoal, startTownWalk, type TownWalk, townStep } from './town-walk';
import { gatherTownsfolk, stepTownsfolk } from './townsfolk';
import { isOutdoors, type StreetMoment, type Townsfolk } from './villagers';

/** 20 x 16 tiles with an inn in the middle and two houses under it. */
const village = {
  tilesX: 20,
  tilesY: 16,
  structures: [{ id: 'inn', name: 'Inn', verb: 'Rest', x: 256, y: 64, w: 192, h: 128 }],
  props: [
    { kind: 'house', x: 64, y: 288, w: 96, h: 64 },
    { kind: 'house', x: 448, y: 288, w: 96, h: 64 },
  ],
  roads: [],
  spawn: { x: 320, y: 400 },
} as unknown as Village;

const resident = (id: string): Npc => ({ id, alive: true, role: 'peasant' }) as Npc;

/**
 * `places` gives for each resident the key of the door behind which they belong, or null for the
 * streets. The people are gathered before this returns, so they start where `places` has them; a
 * later change to it is a call to go elsewhere.
 */
function streetOf(places: Record<string, string | null>, player: Point = { x: 320, y: 480 }) {
  const ground = surveyTown(village);
  let draw = 0;
  const moment: StreetMoment = {
    npcs: Object.keys(places).map(resident),
    // Looked up afresh at every call, which is what lets a test change the schedule halfway by
    // writing to `places`.
    doorOf: (npc) => ground.doorByKey.get(places[npc.id] ?? '') ?? null,
    day: 3,
    slot: 'midday',
    time: 0,
    player,
    // While everything is seen, people have to walk to a door; out of sight they would be put
    // behind it at once.
    isSeen: () => true,
    // A fixed sequence instead of chance: 0.381966, 0.763932, 0.145898 and so on. Every run takes
    // the same course, and the values stay below 1.
    random: () => (draw = (draw + 0.381966) % 1),
  };
  const folk = gatherTownsfolk(ground, moment);
  const pass = (seconds: number, look?: () => void) => {
    for (let t = 0; t < seconds; t += 0.05) {
      // The clock goes first, since the release of a villager is compared with `moment.time`
      // during the step.
      moment.time += 0.05;
      stepTownsfolk(folk, moment, 0.05);
      look?.();
    }
  };
  return { folk, moment, places, pass };
}

/**
 * Changes `pos` in place, so a test can read afterwards how far the player came. At 150 pixels a
 * second a step is at most 7.5 pixels. Null means that nothing was met in the time given, which is
 * also the result of arriving at a spot.
 */
function walkUntilMet(walk: TownWalk, pos: Point, folk: Townsfolk, seconds = 20): Encounter | null {
  for (let t = 0; t < seconds; t += 0.05) {
    const met = townStep(walk, pos, folk, 150, 0.05, true);
    if (met) return met;
  }
  return null;
}

describe('people of a settlement', () => {
  test('come out when the hour calls, never more than six at once, and end where they belong', () => {
    const { folk, places, pass } = streetOf(Object.fromEntries([...'abcdefghij'].map((id) => [id, 'house-0'])));
    expect(folk.all.some(isOutdoors)).toBe(false);
    for (const id of Object.keys(places)) places[id] = 'inn';
    let most = 0;
    pass(120, () => {
      most = Math.max(most, folk.all.filter(isOutdoors).length);
    });
    // The lower bound shows that people overlap in the streets; without it, walking over one at a
    // time would pass as well.
    expect(most).toBeGreaterThan(2);
    expect(most).toBeLessThanOrEqual(6);
    expect(folk.all.map(({ mode, door }) => `${mode} ${door?.key}`)).toEqual(Array(10).fill('in inn'));
  });

  test('are inside at once where nobody looks, but do not leave a house before their time', () => {
    const { folk, moment, places, pass } = streetOf({ a: 'inn', b: null });
    const doors = () => folk.all.map(({ mode, door }) => `${mode} ${door?.key}`);
    // Out of sight, `b` is in the street and goes inside in the first step. `a` is behind a door
    // and has to wait for the release time first, then appears in the other house without a walk.
    moment.isSeen = () => false;
    places.a = 'house-1';
    places.b = 'inn';
    pass(0.1);
    expect(doors()).toEqual(['in inn', 'in inn']);
    pass(18);
    expect(doors()).toEqual(['in house-1', 'in inn']);
  });

  test('wander on while six are about, though they are due inside', () => {
    const { folk, places, pass } = streetOf(Object.fromEntries([...'abcdef'].map((id) => [id, null])));
    // With six outdoors the limit is reached, so nobody is let go to set out for the inn, and as
    // they are seen nobody is put inside either. The limit thus holds people in the streets as
    // well as in the houses.
    for (const id of Object.keys(places)) places[id] = 'inn';
    pass(60);
    expect(folk.all.every(({ mode }) => mode === 'out')).toBe(true);
  });

  test('are gone from the streets as soon as they live there no more', () => {
    const { folk, moment, pass } = streetOf({ a: null, b: null });
    const [a, b] = folk.all;
    moment.npcs = moment.npcs.slice(1);
    pass(0.05);
    expect(folk.all).toEqual([b]);
    // Somebody else or a building may be in reach of that place, so only `a` is ruled out.
    expect(encounterInReach(folk, a!.pos)).not.toMatchObject({ npc: { id: 'a' } });
  });

  test('keep out of walls and out of each other while they stroll', () => {
    const { folk, pass } = streetOf({ a: null, b: null, c: null, d: null, e: null });
    let closest = Infinity;
    pass(60, () => {
      for (const one of folk.all) {
        for (const other of folk.all) {
          // Two who both stand still are passed over; the distance counts while at least one of
          // them walks.
          if (one !== other && (one.moving || other.moving)) {
            closest = Math.min(closest, Math.hypot(one.pos.x - other.pos.x, one.pos.y - other.pos.y));
          }
        }
      }
    });
    expect(closest).toBeGreaterThan(10);
  });
});

describe('the player', () => {
  test('walks around the inn to somebody who strolls behind it, and speaks', () => {
    const { folk } = streetOf({ a: null });
    folk.all[0]!.pos = { x: 350, y: 40 };
    const walk = startTownWalk();
    const pos = { x: 350, y: 300 };
    setGoal(walk, { kind: 'person', id: 'a' });
    expect(walkUntilMet(walk, pos, folk)).toMatchObject({ kind: 'speak', npc: { id: 'a' } });
    // The inn reaches from y 64 to 192 and the player starts below it. Ending above 80 shows that
    // the talk began near its upper side and not through the building.
    expect(pos.y).toBeLessThan(80);
  });

  test('walks to a house and goes in', () => {
    const { folk } = streetOf({});
    const walk = startTownWalk();
    setGoal(walk, { kind: 'door', door: folk.ground.doorByKey.get('house-1')! });
    expect(walkUntilMet(walk, { x: 40, y: 40 }, folk)).toMatchObject({ kind: 'enter', door: { key: 'house-1' } });
  });

  test('is not held up by the corner of a house that is only just in the way', () => {
    const { folk } = streetOf({});
    const walk = startTownWalk();
    const pos = { x: 30, y: 353 };
    setGoal(walk, { kind: 'spot', point: { x: 220, y: 368 } });
    // The way is about 191 pixels, or 1.3 seconds at full pace. Three seconds leave room for a
    // slide along the corner, but not for a crawl.
    expect(walkUntilMet(walk, pos, folk, 3)).toBeNull();
    expect(pos.x).toBeGreaterThan(214);
  });

  test('goes around a stall that is nearly beside the way, and does not tremble before it', () => {
    const stall = { kind: 'stall', x: 319, y: 128, w: 64, h: 32 };
    const spawn = { x: 944, y: 240 };
    const ground = surveyTown({ ...village, tilesX: 32, structures: [], props: [stall], spawn });
    const walk = startTownWalk();
    const pos = { ...spawn };
    // The straight line to this spot passes the stall's lower edge, y 160, at about y 170 on its
    // right and y 162 on its left. That is clear for a point but tight for a body.
    setGoal(walk, { kind: 'spot', point: { x: 176, y: 144 } });
    walkUntilMet(walk, pos, { ground, all: [], byId: new Map() }, 8);
    // Giving up clears the goal too, so the place has to be checked along with it.
    expect(walk.goal).toBeNull();
    expect(pos.x).toBeLessThan(182);
  });

  test('goes in by walking up to a door, not past it', () => {
    const { folk } = streetOf({});
    // Walking left keeps `facing.y` at 0, and keys lead through a door only when it is below -0.3.
    const walk = { ...startTownWalk(), left: true };
    const pos = { x: 300, y: 206 };
    expect(walkUntilMet(walk, pos, folk, 0.5)).toBeNull();
    const up = { ...startTownWalk(), up: true };
    expect(walkUntilMet(up, { x: 352, y: 260 }, folk, 2)).toMatchObject({ kind: 'enter', door: { key: 'inn' } });
  });

  test('a held key ends a walk to a goal; the edge of the map leads out', () => {
    const { folk } = streetOf({});
    const walk = startTownWalk();
    const pos = { x: 320, y: 400 };
    setGoal(walk, { kind: 'spot', point: { x: 40, y: 400 } });
    // A held key clears the goal in every step, so x stays at 320 instead of moving toward 40.
    walk.down = true;
    expect(walkUntilMet(walk, pos, folk)).toEqual({ kind: 'leave' });
    expect(walk.goal).toBeNull();
    expect(pos.x).toBe(320);

    setGoal(walk, { kind: 'door', door: folk.ground.doorByKey.get('house-1')! });
    // The key has to be let go first, or it would drop the new goal and count as walking out. With
    // a door as goal the edge does not end the visit, and a step of 0.15 pixels keeps the player
    // where the check matters.
    walk.down = false;
    expect(townStep(walk, { x: 320, y: 500 }, folk, 150, 0.001, true)).toBeNull();
  });

  test.for([-8, 0, 8])('walks around somebody who stands in the way, %i pixels off it', (off) => {
    const { folk } = streetOf({ a: null });
    // The sign of the offset picks the side. Heading right, somebody 8 pixels lower gives side 1
    // and a way around above; 8 pixels higher gives -1 and a way below. Straight ahead is a tie
    // that falls to 1.
    folk.all[0]!.pos = { x: 300, y: 430 + off };
    const pos = { x: 200, y: 430 };
    const walk = startTownWalk();
    setGoal(walk, { kind: 'spot', point: { x: 420, y: 430 } });
    expect(walkUntilMet(walk, pos, folk, 3)).toBeNull();
    expect(pos.x).toBeGreaterThan(414);
  });

  test('gives up where somebody fills a lane, and on a spot inside a wall', () => {
    const { folk } = streetOf({ a: null });
    // Leaves a lane 28 pixels high, from y 386 to 414, with somebody in its middle. Both sides
    // fail, so the walk looks for another way after 0.3 seconds without progress and drops the
    // goal after 0.3 more.
    folk.ground.map.walls = [
      { x: 0, y: 380, w: 640, h: 6 },
      { x: 0, y: 414, w: 640, h: 6 },
    ];
    folk.all[0]!.pos = { x: 320, y: 400 };
    const pos = { x: 250, y: 400 };
    const walk = startTownWalk();
    setGoal(walk, { kind: 'spot', point: { x: 400, y: 400 } });
    walkUntilMet(walk, pos, folk, 4);
    expect(walk.goal).toBeNull();
    expect(pos.x).toBeLessThan(310);
    // A new goal resets the patience, so this walk gets both tries again.
    setGoal(walk, { kind: 'spot', point: { x: 400, y: 383 } });
    walkUntilMet(walk, pos, folk, 3);
    expect(walk.goal).toBeNull();
  });

  test('people in reach go before buildings in reach', () => {
    const { folk } = streetOf({ a: null });
    const beforeDoor = { x: 352, y: 214 };
    // The place is in reach of this person and of the inn at once, so the order of the two
    // searches decides.
    folk.all[0]!.pos = { x: 352, y: 240 };
    expect(encounterInReach(folk, beforeDoor)).toMatchObject({ kind: 'speak' });
    folk.all[0]!.pos = { x: 40, y: 40 };
    expect(encounterInReach(folk, beforeDoor)).toMatchObject({ kind: 'enter', door: { key: 'inn' } });
    expect(encounterInReach(folk, { x: 320, y: 480 })).toBeNull();
  });
});
