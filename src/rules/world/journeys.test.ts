/*
 * Checks route finding and the day's travellers on a small hand-made map whose answers can be
 * worked out on paper. One graph serves both groups of tests: routes are searched in it directly,
 * and sixty days of journeys from settlement 0 are drawn over it once and then compared with the
 * same path functions. The last test needs no graph and passes a bare state object, whose list of
 * ids is replaced on each call.
 */
import { describe, expect, it } from 'vitest';
import type { Point, WorldRoute } from '../records/world';
import {
  buildRouteGraph,
  consumeJourney,
  findRoute,
  headingAlongRoute,
  isJourneyActive,
  journeyPositionAt,
  planJourneys,
  pointAlongRoute,
  TRAVELLER_SPEEDS,
} from './journeys';

const road = (a: number, b: number, ...points: [number, number][]): WorldRoute => ({
  a,
  b,
  points: points.map(([x, y]) => ({ x, y })),
});
/** A long way round from 0 to 3 by two roads, and a short one by three. */
const ROADS = [
  road(0, 1, [0, 0], [100, 0]),
  road(2, 1, [200, 0], [100, 0.3]),
  road(2, 3, [200, 0], [300, 0]),
  road(0, 4, [0, 0], [0, 5000]),
  road(4, 3, [0, 5000], [300, 0]),
  road(5, 0, [7, 7]),
];
/**
 * The road from 5 has a single point, so it gives no link in either direction and settlement 5
 * stays out of the graph.
 */
const graph = buildRouteGraph(ROADS);
const ends = (points: Point[]) => [points[0], points[points.length - 1]];

describe('routes', () => {
  it('take the fewest roads, walked in the direction of travel', () => {
    // By way of 4 it is two roads and some 10000 pixels, by way of 2 and 1 three roads and some
    // 300; the search counts roads, so the long way wins.
    const path = findRoute(graph, 3, 0)!;
    expect(path.points).toEqual([
      { x: 300, y: 0 },
      { x: 0, y: 5000 },
      { x: 0, y: 0 },
    ]);
    expect(findRoute(graph, 1, 3)!.points).toEqual([
      { x: 100, y: 0.3 },
      { x: 200, y: 0 },
      { x: 300, y: 0 },
    ]);
    // The two roads meet at (100, 0) and (100, 0.3); a gap of at most 0.5 counts as the same
    // point, so four points become three.
    expect(findRoute(graph, 0, 2)!.points).toHaveLength(3);
    expect(findRoute(graph, 2, 2)).toBeNull();
    expect(findRoute(graph, 0, 5)).toBeNull();
  });

  it('can be walked point by point', () => {
    const path = findRoute(graph, 0, 1)!;
    expect([-5, 0, 25, 100, 900].map((d) => pointAlongRoute(path, d).x)).toEqual([0, 0, 25, 100, 100]);
    // At the very end the look ahead stops at 100 and the look behind at 96, which still leaves 4
    // pixels to take a direction from.
    expect(headingAlongRoute(path, 100)).toEqual({ x: 1, y: 0 });
    expect(headingAlongRoute(findRoute(graph, 1, 0)!, 3)).toEqual({ x: -1, y: 0 });
  });
});

describe('journeys of a day', () => {
  const info = [0, 1, 2, 3, 4].map((i) => ({ seat: i === 0, shrine: i === 4 }));
  const days = Array.from({ length: 60 }, (_, day) => planJourneys(9, 0, day, graph, info));
  const all = days.flat();

  it('are the same whenever they are asked for', () => {
    expect(planJourneys(9, 0, 17, graph, info)).toEqual(days[17]);
    expect(planJourneys(10, 0, 17, graph, info)).not.toEqual(days[17]);
    expect(planJourneys(9, 5, 17, graph, info)).toEqual([]);
  });

  it('lead monks to shrines, and give only caravans an escort', () => {
    for (const journey of all) {
      if (journey.kind === 'monk') expect(journey.dest).toBe(4);
      expect(journey.guards > 0 && journey.packs > 0).toBe(journey.kind === 'caravan');
      expect(ends(journey.route.points)).toEqual(ends(findRoute(graph, 0, journey.dest)!.points));
    }
    expect(new Set(all.map((journey) => journey.kind)).size).toBe(4);
    // The neighbours of 1 are 0 and 2, neither with a shrine, so whoever is drawn as a monk there
    // sets out as a peasant.
    const fromLoneTown = Array.from({ length: 40 }, (_, day) => planJourneys(9, 1, day, graph, info)).flat();
    expect(fromLoneTown.some((journey) => journey.kind === 'monk')).toBe(false);
  });

  it('take as long as the road at the traveller’s pace', () => {
    for (const journey of all) {
      const arrival = journey.depart + journey.durationDays;
      const halfway = journeyPositionAt(journey, journey.depart + journey.durationDays / 2)!.pos;
      const middle = pointAlongRoute(journey.route, journey.route.length / 2);
      expect(Math.hypot(halfway.x - middle.x, halfway.y - middle.y)).toBeLessThan(0.01);
      expect(journey.durationDays).toBe(journey.route.length / TRAVELLER_SPEEDS[journey.kind]);
      // The moment of arrival still counts as on the road, hence the small step beyond it.
      expect(isJourneyActive(journey, arrival + 0.001)).toBe(false);
    }
  });
});

it('forgets travellers met more than three days ago', () => {
  // On day 20 the oldest day kept is 20 - 3 = 17, so the id of day 16 goes. An id without a day
  // gives NaN, which is never smaller, and stays.
  const state = { day: 20.4, consumedJourneys: ['jny:1:16:0', 'jny:1:17:3', 'odd'] };
  consumeJourney(state, 'jny:2:20:1');
  consumeJourney(state, 'jny:2:20:1');
  expect(state.consumedJourneys).toEqual(['jny:1:17:3', 'odd', 'jny:2:20:1']);
});
