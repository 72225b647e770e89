/*
 * Checks where residents are at a given time of day, once their plans meet the limited room of
 * each place. Small crowds are made with the same plan, sent out together and counted by place, so
 * each limit shows up as a number. The last test covers the board that keeps a worked-out result
 * and must notice when it has gone stale.
 */
import { describe, expect, it } from 'vitest';
import { createRng } from '../base/rng';
import type { DaySlot, Npc } from '../records/people';
import { createRandomNpc } from './npc-factory';
import { createLocationBoard, makeSchedule, npcLocations, npcScheduledPlace } from './schedules';

type Plan = Parameters<typeof makeSchedule>;

/**
 * Everyone is 30, so the rule for infants stays out of the counts. The id is made of plan, home
 * and index, so groups mixed in one case must differ in plan or home.
 */
function people(count: number, plan: Plan, homeId: string | null = 'house-0'): Npc[] {
  return Array.from({ length: count }, (_, index) => {
    const npc = createRandomNpc(createRng(index), 'post-town', 'v', `${plan.join('')}${homeId}${index}`);
    return { ...npc, age: 30, homeId, schedule: makeSchedule(...plan) };
  });
}

/**
 * A place of null means out in the open and is counted as the street.
 */
function crowd(npcs: readonly Npc[], slot: DaySlot, day = 3, villageId = 'v'): Record<string, number> {
  const count: Record<string, number> = {};
  for (const place of npcLocations(npcs, slot, day, villageId).values()) {
    count[place ?? 'street'] = (count[place ?? 'street'] ?? 0) + 1;
  }
  return count;
}

/**
 * The four entries run from morning to night, so the tavern is the place for the night.
 */
const inTavern: Plan = ['home', 'home', 'home', 'tavern'];

describe('who is where', () => {
  // Each case sends more people than a place takes, and those left over turn up at their own home.
  // Residents without a home are not counted against the room: with two of them, the tavern holds
  // 4 + 2 = 6.
  it.each([
    { who: 'four guests of five fit the tavern', npcs: people(5, inTavern), is: { tavern: 4, 'house-0': 1 } },
    {
      who: 'whoever sleeps there for want of a bed takes no room from the guests',
      npcs: [...people(5, inTavern), ...people(2, inTavern, null)],
      is: { tavern: 6, 'house-0': 1 },
    },
    {
      who: 'a shop is for its keeper',
      npcs: [...people(1, ['store', 'store', 'store', 'store'], null), ...people(2, ['home', 'home', 'home', 'store'])],
      is: { store: 1, 'house-0': 2 },
    },
    {
      who: 'six of nine may roam; the others go home',
      npcs: people(9, ['home', 'home', 'home', 'roam']),
      is: { street: 6, 'house-0': 3 },
    },
    {
      who: 'a seat holds eight besides its ruler',
      npcs: [
        ...people(1, ['manor', 'manor', 'manor', 'manor'], null),
        ...people(15, ['home', 'home', 'home', 'manor']),
      ],
      is: { manor: 9, 'house-0': 7 },
    },
  ])('$who', ({ npcs, is }) => {
    expect(crowd(npcs, 'night')).toEqual(is);
  });

  it('lets twelve into the palace of the capital', () => {
    // The same plan in the capital has more room: 12 of 15 get in, where another seat takes 8
    // besides its ruler.
    expect(crowd(people(15, ['home', 'home', 'home', 'manor']), 'night', 3, 'capital').manor).toBe(12);
  });

  it('keeps infants at home, and others to their plan on more than half of all days', () => {
    const [npc] = people(1, ['dojo', 'roam', 'tavern', 'home']) as [Npc];
    const mornings = Array.from({ length: 200 }, (_, day) => npcScheduledPlace(npc, 'morning', day));
    // Over 200 days the plan must win more than 100 mornings, yet the next check wants at least
    // one spent elsewhere.
    expect(mornings.filter((place) => place === 'dojo').length).toBeGreaterThan(100);
    expect(new Set(mornings).size).toBeGreaterThan(1);
    expect(npcScheduledPlace({ ...npc, age: 2 }, 'morning', 0)).toBe('home');
  });
});

it('works a settlement out anew only when something has changed', () => {
  const npcs = people(5, inTavern);
  const board = createLocationBoard();
  const before = board(npcs, 'night', 3, 'v');
  // Compares the map object itself, so an equal but newly built result would fail.
  expect(board(npcs, 'night', 3, 'v')).toBe(before);
  const guest = npcs.find((npc) => before.get(npc.id) === 'tavern')!;
  // Changed in place within the same array, so the board cannot go by the identity of the list
  // alone.
  guest.alive = false;
  const after = board(npcs, 'night', 3, 'v');
  // The fifth guest, turned away before, takes the free seat, and four living guests are there
  // again.
  expect(npcs.filter((npc) => npc.alive && after.get(npc.id) === 'tavern')).toHaveLength(4);
  expect(board(npcs, 'night', 4, 'v')).not.toBe(after);
});
