/*
 * Checks the player's estate from two sides: that its buildings can be reached on foot inside the
 * estate map, and that findEstateSite chooses a fitting place on the world map. The site tests
 * mostly use a bare land with one village, to which single stretches of water are added, so the
 * expected spot can be worked out by hand. The last test uses a generated world and tries every
 * settlement in it as the home village.
 */
import { describe, expect, it } from 'vitest';
import { distanceBetween } from '../base/geometry';
import type { Homestead } from '../records/house';
import type { MapProp, Overworld, WorldNode } from '../records/world';
import { findPath } from '../towns/paths';
import { listWildSites } from '../undertakings/site-list';
import { buildEstateMap, findEstateSite } from './estate';
import { generateWorld } from './generate';

const homestead = (tier = 1): Homestead => ({ name: 'Kawanishi', tier, villageId: 'v1', factionId: 'lord-mori' });

describe.each([0, 1, 2, 3])('an estate of rank %i', (tier) => {
  it('can be walked from the gate to every door', () => {
    const estate = buildEstateMap({ homestead: homestead(tier) })!;
    const house = estate.props.find((prop) => prop.kind === 'house');
    // At rank 0 a noticeboard stands in place of the house, so only the other buildings are walked
    // to.
    expect(house === undefined).toBe(tier === 0);
    for (const building of [...estate.structures, ...(house ? [house] : [])]) {
      // The door is taken to be 16 pixels below the middle of the building's foot.
      const door = { x: building.x + building.w / 2, y: building.y + building.h + 16 };
      const end = findPath(estate, estate.spawn, door)?.at(-1);
      // The path may end up to 32 pixels from the door. Without a path, end is undefined and the
      // comparison fails the test.
      expect(end && Math.hypot(end.x - door.x, end.y - door.y)).toBeLessThan(32);
    }
  });
});

describe('the site of an estate', () => {
  const node: WorldNode = {
    villageId: 'v1',
    name: 'Ina',
    archetype: 'farming-hamlet',
    lordId: 'lord-mori',
    isCapital: false,
    isCastleSeat: false,
    pos: { x: 1600, y: 1600 },
  };
  const land = (...props: MapProp[]): Overworld => ({
    tilesX: 100,
    tilesY: 100,
    structures: [],
    roads: [],
    props,
    nodes: [node],
    routes: [],
    spawn: { x: 0, y: 0 },
  });
  const siteOn = (overworld: Overworld) => findEstateSite({ homestead: homestead(), overworld, seed: 7 });

  it('lies south of its village, or further west when a river is in the way', () => {
    // The first direction tried is straight down and the shortest distance is 280, hence 1600 +
    // 280.
    expect(siteOn(land())).toEqual({ x: 1600, y: 1880 });
    // This water lies across the straight way south. The next direction turns an eighth of a half
    // circle towards the west, which still leads south.
    const river: MapProp = { kind: 'water', x: 1590, y: 1700, w: 20, h: 20 };
    const site = siteOn(land(river))!;
    expect(site.x).toBeLessThan(1600);
    expect(site.y).toBeGreaterThan(1600);
  });

  it('does not exist on an island without room, or without an estate', () => {
    // Four strips form a closed ring around the village. Even the nearest candidates, 280 pixels
    // away, lie in or beyond it, and the way is sampled at most 24 pixels apart, so no line can
    // step over 40 pixels of water.
    const moat: MapProp[] = [
      { kind: 'water', x: 1400, y: 1400, w: 400, h: 40 },
      { kind: 'water', x: 1400, y: 1760, w: 400, h: 40 },
      { kind: 'water', x: 1400, y: 1400, w: 40, h: 400 },
      { kind: 'water', x: 1760, y: 1400, w: 40, h: 400 },
    ];
    expect(siteOn(land(...moat))).toBeUndefined();
    expect(findEstateSite({ homestead: null, overworld: land(), seed: 7 })).toBeUndefined();
  });

  it('is never so near to a camp or a cave that one could not go into both', () => {
    const seed = 7;
    const { overworld } = generateWorld(seed);
    for (const { villageId } of overworld.nodes) {
      // The homestead is moved to each settlement in turn, since findEstateSite starts from its
      // villageId.
      const site = findEstateSite({ homestead: { ...homestead(), villageId }, overworld, seed })!;
      for (const { pos, name } of listWildSites({ seed, overworld })) {
        // The clearance asked for is 140, but a site that breaks it may still be returned as a
        // last resort. This shows that no village of this world needs that.
        expect(distanceBetween(pos, site), `${villageId}: ${name}`).toBeGreaterThan(135);
      }
    }
  });
});
