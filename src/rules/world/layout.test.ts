/*
 * Lays out settlements from fixed seeds and checks rules that must hold whatever the coordinates
 * turn out to be: complete buildings, reachable doors, free ground between solid things and
 * repeatable results. For each pairing of archetype and stature, one batch of villages is built up
 * front and shared by the first two tests, which only read it. Doors are checked with a flood fill
 * over the walking grid, starting at the spawn. The fishing village has a further test with seeds
 * of its own.
 */
import { describe, expect, it } from 'vitest';
import { type Stature, TOWN_ARCHETYPES } from '../../data/towns/settlements';
import { rectsOverlap } from '../base/geometry';
import { makeSeededRng } from '../base/rng';
import type { Archetype, Point, Rect, Village } from '../records/world';
import { cellAt, makeWalkGrid } from '../towns/paths';
import { sceneHeight, sceneWidth } from './collision';
import { doorApron } from './ground';
import { generateSettlementLayout } from './layout';

const SEEDS = 40;
const KINDS: [Archetype, Stature][] = [
  ['castle-town', 'capital'],
  ['castle-town', 'castle-seat'],
  ['market-town', 'town'],
  ['post-town', 'town'],
  ['shrine-town', 'town'],
  ['fishing-village', 'town'],
  ['farming-hamlet', 'town'],
];

const lay = (archetype: Archetype, stature: Stature, seed: number): Village =>
  generateSettlementLayout(archetype, makeSeededRng(seed), { id: 'v1', name: 'Ina', lordId: 'lord-mori', stature });

/** Every cell that can be walked to from the spawn. */
function walkedGround(village: Village): (point: Point) => boolean {
  const grid = makeWalkGrid(village);
  const seen = new Set<number>();
  const open = [cellAt(village.spawn, grid)];
  while (open.length > 0) {
    const { cx, cy } = open.pop()!;
    // Several neighbours can push the same cell, so it is tested when taken out. The fill has no
    // bounds check of its own and relies on isOpen to refuse cells beyond the grid.
    if (seen.has(cy * grid.columns + cx) || !grid.isOpen(cx, cy)) continue;
    seen.add(cy * grid.columns + cx);
    open.push({ cx: cx + 1, cy }, { cx: cx - 1, cy }, { cx, cy: cy + 1 }, { cx, cy: cy - 1 });
  }
  return (point) => {
    const { cx, cy } = cellAt(point, grid);
    return seen.has(cy * grid.columns + cx);
  };
}

describe.each(KINDS)('%s (%s)', (archetype, stature) => {
  const villages = Array.from({ length: SEEDS }, (_, i) => lay(archetype, stature, i * 7919 + 1));

  it('has all its buildings, with doors that can be walked to', () => {
    for (const village of villages) {
      // Buildings are placed largest first, not in table order, so both lists are sorted; the
      // spread keeps the sort away from the shared table.
      expect(village.structures.map((s) => s.id).sort()).toEqual([...TOWN_ARCHETYPES[archetype].structures].sort());
      const isReached = walkedGround(village);
      const houses = village.props.filter((prop) => prop.kind === 'house');
      expect(houses.length).toBeGreaterThanOrEqual(5);
      for (const building of [...village.structures, ...houses]) {
        // The point 16 pixels below the middle of the lower wall: a building at 320, 160 that is
        // 128 wide and 96 high gives 384, 272.
        const doorstep = { x: building.x + building.w / 2, y: building.y + building.h + 16 };
        expect(isReached(doorstep), `door at ${building.x}, ${building.y}`).toBe(true);
      }
    }
  });

  it('keeps buildings and solid things apart, and buildings off the streets', () => {
    const solid = ['house', 'well', 'stall', 'shed', 'hasa', 'haystack', 'guardpost', 'temizuya', 'boat', 'netframe'];
    for (const village of villages) {
      const things = [...village.structures, ...village.props.filter((prop) => solid.includes(prop.kind))];
      const inside = ({ x, y, w, h }: Rect) =>
        x >= 0 && x + w <= sceneWidth(village) && y >= 0 && y + h <= sceneHeight(village);
      // Looks only at later things, so each pair is compared once and the earlier of the two is
      // reported. Roads are compared with everything.
      const isFree = (thing: Rect, i: number) =>
        inside(thing) && ![...things.slice(i + 1), ...village.roads].some((other) => rectsOverlap(thing, other));
      expect(things.filter((thing, i) => !isFree(thing, i))).toEqual([]);
      const isCramped = (building: Rect) =>
        village.structures.some(
          (other) =>
            other !== building && (rectsOverlap(building, other, 32) || rectsOverlap(building, doorApron(other))),
        );
      expect(village.structures.filter(isCramped)).toEqual([]);
    }
  });

  it('is the same whenever it is laid out', () => {
    expect(lay(archetype, stature, 77)).toEqual(lay(archetype, stature, 77));
    // A different seed has to change the result, or a layout that ignored its generator would pass
    // the line above.
    expect(lay(archetype, stature, 77)).not.toEqual(lay(archetype, stature, 78));
  });
});

it('ends the street of a fishing village before the water', () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    const village = lay('fishing-village', 'town', seed);
    const water = village.props.filter((prop) => prop.kind === 'water');
    // Without any water the loop below would compare nothing and pass.
    expect(water.length).toBeGreaterThan(0);
    for (const road of village.roads) for (const wave of water) expect(rectsOverlap(road, wave)).toBe(false);
    expect(village.props.filter((prop) => prop.kind === 'pier')).toHaveLength(1);
  }
});
