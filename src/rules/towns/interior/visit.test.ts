/*
 * Plays visits frame by frame in rooms built from seeds, without drawing anything. The first group
 * moves the player with visitStep, by held keys or by a goal, and looks at the encounter that
 * comes back. The second moves the people with syncOccupants and stepOccupants. visitStep only
 * reads the people, so they stand still in the first group unless a test moves them itself.
 */
import { describe, expect, it } from 'vitest';
import { createRng } from '../../base/rng';
import { makeStandInNpc } from '../../people/npc-factory';
import type { InteriorKind } from '../../records/interior';
import type { Npc } from '../../records/people';
import type { Point } from '../../records/world';
import { buildInteriorLayout } from './layout';
import { atTable } from './occupants';
import { type PeopleInside, stepOccupants, syncOccupants } from './people-inside';
import { walkedFloor } from './reach';
import { encounterInReach, type InteriorEncounter, type InteriorGoal, setGoal, startVisit, visitStep } from './visit';
import { surveyFloor } from './ways';

const FRAME = 1 / 60;
const person = (id: string, role: Npc['role'] = 'peasant', age = 30): Npc => makeStandInNpc(id, id, role, 30, age);

/**
 * A room with everybody already in their places. The spawn is copied because visitStep changes pos
 * in place, and the tests still compare with the layout's own spawn.
 */
function open(kind: InteriorKind, people: Npc[], grand = false) {
  const layout = buildInteriorLayout(7, 'v1', kind, kind, { name: 'Here', grand });
  const floor = surveyFloor(layout);
  const inside: PeopleInside = new Map();
  syncOccupants(inside, floor, people, true);
  return { layout, floor, inside, pos: { ...layout.spawn }, visit: startVisit() };
}

/** Plays until something happens; null after half a minute. */
function walk(room: ReturnType<typeof open>, goal: InteriorGoal | null): InteriorEncounter | null {
  // Without a goal the keys set on the visit decide; they stay held for the whole walk.
  if (goal) setGoal(room.visit, goal);
  for (let i = 0; i < 1800; i++) {
    const met = visitStep(room.visit, room.pos, room.floor, room.inside, FRAME);
    if (met) return met;
  }
  return null;
}

const smith = person('smith', 'blacksmith');
const monk = person('monk', 'monk');
const merchant = person('merchant', 'merchant');

describe('the player in a building', () => {
  // A keeper near the keeper's anchor is spoken to over the fixture: the walk then aims at the
  // fixture's box, not at the person.
  it.each<[InteriorKind, Npc, boolean]>([
    ['blacksmith', smith, false],
    ['store', merchant, false],
    ['tavern', merchant, false],
    ['inn', merchant, false],
    ['shrine', monk, false],
    ['bookshop', person('scribe', 'merchant'), false],
    ['manor', person('lord', 'lord'), false],
    ['manor', person('emperor', 'emperor'), true],
  ])('walks to the keeper of the %s around everything in between', (kind, keeper, grand) => {
    const room = open(kind, [keeper], grand);
    expect(walk(room, { kind: 'person', id: keeper.id })).toEqual({ kind: 'speak', npc: keeper });
    const { fixture } = room.layout;
    // The player has to end up in front of the counter, not behind it. Manors are left out of this
    // check.
    if (fixture && kind !== 'manor') expect(room.pos.y).toBeGreaterThan(fixture.y);
  });

  it('gets to every station and fixture that was tapped, and calls the keeper there', () => {
    const room = open('tavern', [merchant]);
    // The same room serves all the walks, so each one starts where the last ended.
    for (const station of room.layout.stations) {
      expect(walk(room, { kind: 'station', station })).toEqual({ kind: 'station', station });
    }
    expect(walk(room, { kind: 'fixture' })).toEqual({ kind: 'fixture', keeper: merchant });
  });

  it('plays at a table although somebody sits there, and speaks to them at their side of it', () => {
    const guest = person(atTable('guest', 'gomoku'), 'monk');
    const room = open('tavern', [merchant, guest]);
    const table = room.layout.stations.find(({ id }) => id === 'gomoku')!;
    const { pos } = room.inside.get(guest.id)!;
    // A station wins over a person only when its gap is strictly smaller. Just below the table the
    // table is nearer; above the guest's head the guest is.
    const from = (x: number, y: number) => encounterInReach(room.layout, room.inside, { x, y })?.kind;
    expect([from(pos.x, table.y + table.h + 12), from(pos.x, pos.y - 14)]).toEqual(['station', 'speak']);
  });

  it('walks by keys past a guest who sits between the door and the counter', () => {
    const room = open('tavern', [merchant, person('ambient-guest')]);
    const seat = { x: room.layout.spawn.x, y: 118 };
    // All three offsets are under the 15 pixels people keep free, so walking straight up is
    // blocked each time. With the guest at +12 the player is led left, at -12 right, and at 0,
    // where neither side is nearer, right as well.
    for (const beside of [-12, 0, 12]) {
      room.inside.get('ambient-guest')!.pos = { x: seat.x + beside, y: seat.y };
      Object.assign(room.pos, room.layout.spawn);
      room.visit.up = true;
      walk(room, null);
      expect(room.pos.y, `${beside} beside`).toBeLessThan(seat.y);
    }
  });

  it('leaves by the door', () => {
    const room = open('shrine', [monk]);
    // With a key held no goal is followed, so leaving is the only encounter that visitStep can
    // return.
    room.visit.down = true;
    expect(walk(room, null)).toEqual({ kind: 'leave' });
  });

  it('gives up what cannot be reached, and drops a tap for a key', () => {
    const room = open('shrine', []);
    // An id that is not inside clears the goal in the first frame.
    expect(walk(room, { kind: 'person', id: 'gone' })).toBe(null);
    // Here a way is found to the nearest open point, then the player pushes straight at the spot
    // until more than half a second of standing still drops the goal.
    expect(walk(room, { kind: 'spot', point: { x: 5, y: 5 } })).toBe(null);
    expect(room.visit.goal).toBe(null);
    setGoal(room.visit, { kind: 'spot', point: { x: 200, y: 200 } });
    room.visit.left = true;
    visitStep(room.visit, room.pos, room.floor, room.inside, FRAME);
    expect(room.visit.goal).toBe(null);
  });

  it('comes to every place in a house that was tapped, one after another', () => {
    const rng = createRng(5);
    const missed: Point[] = [];
    for (let seed = 0; seed < 12; seed++) {
      const layout = buildInteriorLayout(seed, 'v1', 'house-1', 'house', { name: 'Here', grand: false });
      const floor = surveyFloor(layout);
      // Points level with the door or below it are left out: stepping into the door returns an
      // encounter, which the loop below ignores.
      const places = walkedFloor(layout).filter(({ y }) => y < layout.spawn.y);
      const visit = startVisit();
      const pos = { ...layout.spawn };
      for (let taps = 0; taps < 20; taps++) {
        const point = rng.pick(places);
        setGoal(visit, { kind: 'spot', point });
        // This ends either way, since arriving and giving up both clear the goal. Only the
        // distance afterwards tells them apart.
        while (visit.goal) visitStep(visit, pos, floor, new Map(), rng.next() / 20);
        if (Math.hypot(pos.x - point.x, pos.y - point.y) > 5) missed.push(point);
      }
    }
    expect(missed).toEqual([]);
  });

  it('is let through by a crowd without a long wait, at whatever pace the pictures come', () => {
    const rng = createRng(5);
    const missed: string[] = [];
    for (let evening = 0; evening < 12; evening++) {
      const guests = Array.from({ length: 14 }, (_, k) => person(`ambient-${evening}-${k}`));
      const { layout, floor, inside, pos, visit } = open('tavern', [merchant, ...guests]);
      for (let taps = 0; taps < 12; taps++) {
        const station = rng.pick(layout.stations);
        // Each tap starts from some reachable point, so the player may begin right among the
        // guests.
        Object.assign(pos, rng.pick(walkedFloor(layout)));
        setGoal(visit, { kind: 'station', station });
        let met: InteriorEncounter | null = null;
        let seconds = 0;
        // After 0.2 seconds of standing still people no longer block. The stall is not reset while
        // the player is still squeezing past somebody, otherwise they would block again at the
        // next frame.
        while (visit.goal && !met) {
          const dt = 0.01 + rng.next() / 10;
          met = visitStep(visit, pos, floor, inside, dt);
          seconds += dt;
        }
        // Giving up, meeting something else and taking over five seconds all count as missed.
        if (met?.kind !== 'station' || seconds > 5) missed.push(`${station.id} after ${seconds} s`);
      }
    }
    expect(missed).toEqual([]);
  });

  it('does not walk through people, nor offers to speak with guests who are only company', () => {
    const guest = person('ambient-guest');
    const room = open('shrine', [guest]);
    const { pos } = room.inside.get(guest.id)!;
    Object.assign(room.pos, { x: pos.x - 40, y: pos.y });
    room.visit.right = true;
    // Keys reset the stall each frame, so the player never gets to squeeze through as with a goal.
    // Steps that come closer than 15 pixels are refused, which keeps the distance over 14.
    for (let i = 0; i < 60; i++) {
      visitStep(room.visit, room.pos, room.floor, room.inside, FRAME);
      expect(Math.hypot(room.pos.x - pos.x, room.pos.y - pos.y)).toBeGreaterThan(14);
      expect(encounterInReach(room.layout, room.inside, room.pos)).toBe(null);
    }
  });
});

describe('people inside', () => {
  const settle = (room: ReturnType<typeof open>) => {
    const trail: Point[] = [];
    // 1200 steps of a twentieth of a second make one minute.
    for (let i = 0; i < 1200; i++) {
      // These are the pos objects themselves, not copies: a move shows in the trail only if
      // stepOccupants puts a new object in place.
      const before = [...room.inside.values()].map(({ pos }) => pos);
      stepOccupants(room.inside, room.floor, 3 * FRAME);
      const after = [...room.inside.values()].map(({ pos }) => pos);
      // People are paired by their order in the map, so the trail holds only while nobody is
      // removed.
      after.forEach((pos, k) => {
        if (before[k]) trail.push({ x: pos.x - before[k].x, y: pos.y - before[k].y });
      });
    }
    return trail;
  };

  it.each<[InteriorKind, boolean]>([
    ['tavern', false],
    ['manor', false],
    ['manor', true],
    ['inn', false],
  ])('come into the %s by the door, without jumping', (kind, grand) => {
    const others = [...'abcdefghijkl'].map((id) => person(id));
    const room = open(kind, [], grand);
    // The last argument is false here and true in open: these people start at the door instead of
    // in their places.
    syncOccupants(room.inside, room.floor, [merchant, ...others], false);
    expect([...room.inside.values()].every(({ pos }) => pos.y === room.layout.spawn.y)).toBe(true);
    const longest = Math.max(...settle(room).map(({ x, y }) => Math.hypot(x, y)));
    expect(longest).toBeLessThan(24);

    // The same seed gives a room to compare with: whoever walked in must end exactly where they
    // would have been put at once.
    const arrived = open(kind, [merchant, ...others], grand);
    for (const [id, { pos }] of arrived.inside) expect(room.inside.get(id)!.pos).toEqual(pos);
  });

  it('are not spoken to once they are dead, whatever the hour', () => {
    const guest = person('guest');
    const room = open('store', [merchant, guest]);
    const { pos } = room.inside.get(guest.id)!;
    const met = () => encounterInReach(room.layout, room.inside, { x: pos.x, y: pos.y + 12 });
    expect(met()).toEqual({ kind: 'speak', npc: guest });
    guest.alive = false;
    stepOccupants(room.inside, room.floor, FRAME);
    // The counter or nothing at all may be in reach now, so only the guest is ruled out.
    expect(met()).not.toMatchObject({ npc: guest });
    expect([...room.inside.keys()]).toEqual([merchant.id]);
  });

  it('leave by the door and are gone; who comes back on the way stays', () => {
    const room = open('tavern', [merchant, smith]);
    syncOccupants(room.inside, room.floor, [], false);
    stepOccupants(room.inside, room.floor, FRAME);
    // After a single frame the smith is still on the way out, so he is called back rather than let
    // in anew.
    syncOccupants(room.inside, room.floor, [smith], false);
    settle(room);
    expect([...room.inside.keys()]).toEqual([smith.id]);
  });
});
