/*
 * Runs `wayByRoad` and `wayAcross` over small maps whose obstacles are plain conditions on
 * coordinates. The results must be read with care: an empty list from `wayByRoad` means that no
 * road leads there, from `wayAcross` that the straight line is open, while null means that there
 * is no way at all.
 */
import { expect, it } from 'vitest';
import type { Overworld, Point, WorldNode } from '../records/world';
import { wayAcross, wayByRoad } from './way-by-road';

const at = (x: number, y: number): Point => ({ x, y });
const node = (villageId: string, pos: Point) => ({ villageId, pos }) as WorldNode;

/** a — b — c on a line, with d in the mountains where no road goes. */
const land: Pick<Overworld, 'nodes' | 'routes'> = {
  nodes: [node('a', at(0, 0)), node('b', at(100, 0)), node('c', at(200, 0)), node('d', at(900, 900))],
  routes: [
    { a: 0, b: 1, points: [at(0, 0), at(50, 20), at(100, 0)] },
    { a: 2, b: 1, points: [at(200, 0), at(150, -20), at(100, 0)] },
  ],
};

it('joins the nearest road and takes its shorter end', () => {
  const xs = (from: Point, to: string) => [...new Set(wayByRoad(land, from, to).map(({ x }) => x))];
  // The second road is stored from c to b, so it has to be walked backwards. Shared junctions may
  // come twice, hence the set of x values.
  expect(xs(at(0, 5), 'c')).toEqual([0, 50, 100, 150, 200]);
  // The nearest spot is (50, 20), in the middle of a road: from there one end leads to c and the
  // other to a.
  expect(xs(at(55, 40), 'c')).toEqual([50, 100, 150, 200]);
  expect(xs(at(55, 40), 'a')).toEqual([50, 0]);
  expect(xs(at(0, 5), 'd')).toEqual([]);
});

it('goes around a mountain to a road that can be reached', () => {
  // The spot (50, 20) is nearer, about 45 against 67, but the line to it runs into the rock at x
  // 40, so the road is joined at a.
  const isFree = ({ x, y }: Point) => x < 40 || x > 60 || y < 30;
  expect(wayByRoad(land, at(30, 60), 'c', isFree)[0]).toEqual(at(0, 0));
});

it('leaves the road where it touches a pond, and goes around one that lies on the way across country', () => {
  const road = { a: 0, b: 2, points: Array.from({ length: 51 }, (_, i) => at(4 * i, 0)) };
  // The pond covers x 80 to 120 and y -4 to 60, so it lies across the road at y 0 and the straight
  // line at y 30, but not the one at y 90.
  const isFree = ({ x, y }: Point) => x < 80 || x > 120 || y < -4 || y > 60;
  const ways = [
    wayByRoad({ ...land, routes: [road] }, at(0, 0), 'c', isFree),
    wayAcross(at(0, 30), at(200, 30), isFree),
  ];
  for (const way of ways) {
    expect(way!.at(-1)!.x).toBeGreaterThan(150);
    expect(way!.filter((spot) => !isFree(spot))).toEqual([]);
  }
  expect(wayAcross(at(0, 90), at(200, 90), isFree)).toEqual([]);
});

it('feels its way out of a fold of the mountains to the road, and says where there is none', () => {
  // A roof with two sides hanging down to y 120: from (100, 60) the road above is reached only by
  // first going down, away from it.
  const isRoof = ({ x, y }: Point) => y > 30 && y < 40 && x > -40 && x < 240;
  const isSide = ({ x, y }: Point) => y > 30 && y < 120 && ((x > -50 && x <= -40) || (x >= 240 && x < 250));
  const isFree = (spot: Point) => !isRoof(spot) && !isSide(spot);
  const way = wayByRoad(land, at(100, 60), 'c', isFree);
  expect(way.at(-1)).toEqual(at(200, 0));
  expect(way.filter((spot) => !isFree(spot))).toEqual([]);
  expect(Math.max(...way.map(({ y }) => y))).toBeGreaterThan(115);
  // The barrier spans every x, so no detour helps.
  expect(wayAcross(at(100, 60), at(100, -200), ({ y }) => y > 30 || y < -100)).toBeNull();
});
