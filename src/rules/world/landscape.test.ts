/*
 * Holds the generated land to what drawing and walking both rely on: pieces worked out separately
 * must agree at their borders, and roads and settlements must stay passable. The world of seed 7
 * is generated once before the tests and shared by them, so they should read it and not change it.
 * Each test picks props by kind, puts them in rectangle indexes and then samples points along
 * borders, roads or trees.
 */
import { beforeAll, expect, test } from 'vitest';
import type { MapProp, Overworld, Rect } from '../records/world';
import { collidesAt, sceneHeight, sceneWidth } from './collision';
import { generateWorld } from './generate';
import { mountainBlocks, obstaclesBesidePeaks, raiseRanges } from './massifs';
import { indexRects, isNearRect, overlapsAny, rectsIn } from './rect-index';
import { SHORE_CELL, shoreField } from './shoreline';
import { type ClearGround, dedupeTrees, scatterForestTrees, type Tree } from './trees';

let overworld: Overworld;
/**
 * Reads the shared world when called, so it works only inside a test, after beforeAll has filled
 * it.
 */
const ofKind = (...kinds: string[]): MapProp[] => overworld.props.filter(({ kind }) => kinds.includes(kind));

beforeAll(() => {
  overworld = generateWorld(7).overworld;
});

test('the shore is the same, whichever piece of the map it is worked out for', () => {
  const waters = indexRects(ofKind('water'));
  const map = { width: sceneWidth(overworld), height: sceneHeight(overworld) };
  // Still water has no flow, which sets the sea apart from the rivers; this piece also touches the
  // western edge of the map.
  const coast = ofKind('water').find(({ x, y, flow }) => flow === undefined && x === 0 && y > 2000)!;
  const heightAt = (region: Rect, x: number, y: number) => {
    const field = shoreField(waters, region, map)!;
    return field.height[((y - field.y) / SHORE_CELL) * field.columns + (x - field.x) / SHORE_CELL]!;
  };
  // Rounds down to a multiple of 384, so a right edge at 1000 would give 768. That line is the
  // border between the two regions compared below.
  const left = Math.floor((coast.x + coast.w) / 384) * 384;
  const top = Math.floor(coast.y / 384) * 384;
  for (let y = top; y < top + 384; y += 48) {
    // The same points are the right edge of the western region and the left edge of the eastern
    // one; a difference would show as a seam in the shore.
    const west = heightAt({ x: left - 384, y: top, w: 384, h: 384 }, left, y);
    expect(heightAt({ x: left, y: top, w: 384, h: 384 }, left, y)).toBeCloseTo(west, 4);
  }
});

test('trees stand in the same places for every painter, off the roads and out of the water', () => {
  const clear: ClearGround = {
    paths: indexRects(ofKind('path')),
    waters: indexRects(ofKind('water', 'pond')),
    mountains: indexRects(ofKind('mountain')),
    fields: indexRects(ofKind('paddy')),
    entrances: indexRects([]),
  };
  const forests = ofKind('forest');
  const treesOf = (region: Rect): Tree[] => {
    const trees: Tree[] = [];
    for (const forest of forests) scatterForestTrees(forest, 1, clear, region, trees);
    return dedupeTrees(trees);
  };
  const { x, y } = overworld.nodes[0]!.pos;
  const whole = treesOf({ x: x - 500, y: y - 500, w: 1000, h: 1000 });
  // Lies wholly within the larger square, so each tree expected here must turn up in both results.
  const part = { x: x - 100, y: y - 300, w: 256, h: 256 };
  // Leaves out a rim of 10 pixels, so that trees right at the border do not decide the comparison.
  const isInside = ({ cx, fy }: Tree) =>
    cx > part.x + 10 && cx < part.x + part.w - 10 && fy > part.y + 10 && fy < part.y + part.h - 10;
  const places = (trees: readonly Tree[]) => trees.filter(isInside).map(({ cx, fy }) => `${cx},${fy}`);
  // Without trees in the part, the comparison of two empty lists would pass and prove nothing.
  expect(places(whole).length).toBeGreaterThan(5);
  // Sorted because only the places matter here, not the order in which the trees were scattered.
  expect(places(treesOf(part)).sort()).toEqual(places(whole).sort());
  for (const { cx, fy } of whole) {
    expect(overlapsAny(clear.paths, cx, fy, 0, 0, 10)).toBe(false);
    expect(overlapsAny(clear.waters, cx, fy, 0, 0, 2)).toBe(false);
    // Nor is a road lost behind a crown.
    expect(overlapsAny(clear.paths, cx, fy - 28, 0, 0, 2)).toBe(false);
  }
});

test('mountains bar the way, but no road and no settlement lies under one', () => {
  const paths = indexRects(ofKind('path'));
  const shapes = Array.from({ length: 3 }, () => ({ aspect: 1.3, profile: [0.48, 0.36, 0.24, 0.12] as const }));
  const ranges = raiseRanges(ofKind('mountain'), shapes);
  const isOnPath = ({ x, y }: { x: number; y: number }) => isNearRect(paths, x, y, 6);
  const blocks = (x: number, y: number) => mountainBlocks(ranges, isOnPath, x, y);
  // A peak at least 200 pixels from the roads, so that the exception for paths, which reaches 6
  // pixels, cannot open the spot tested.
  const peak = ranges.peaks.find(({ cx, feetY }) => !isNearRect(paths, cx, feetY, 200))!;
  expect(blocks(peak.cx, peak.feetY - 10)).toBe(true);
  for (const { points } of overworld.routes) {
    for (let i = 0; i < points.length; i += 25) expect(blocks(points[i]!.x, points[i]!.y)).toBe(false);
  }
  for (const { pos } of overworld.nodes) expect(blocks(pos.x, pos.y + 20)).toBe(false);
});

test('nobody runs into a mountain that is not there: roads along a range are free', () => {
  const obstacles = obstaclesBesidePeaks(overworld.props);
  const solid = indexRects(obstacles);
  const waters = indexRects(ofKind('water', 'pond'));
  const mountains = indexRects(ofKind('mountain'));
  // With no structures on the map, a collision can come only from the props handed in for each
  // point.
  const map = { ...overworld, structures: [] };
  let besideRanges = 0;
  for (const { points } of overworld.routes) {
    for (const point of points) {
      // Points near water are passed over, since this test is about mountains and a river or pond
      // would block for its own reasons.
      if (isNearRect(waters, point.x, point.y, 40)) continue;
      if (isNearRect(mountains, point.x, point.y, 10)) besideRanges++;
      const props = rectsIn(solid, point.x - 40, point.y - 40, 80, 80, []);
      expect(collidesAt(point, { ...map, props })).toBe(false);
    }
  }
  // Proves that some of the points tested did run within 10 pixels of a mountain; otherwise the
  // loop could pass without touching the case.
  expect(besideRanges).toBeGreaterThan(0);
});
