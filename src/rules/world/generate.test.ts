/*
 * Tests the generated world over many seeds: everything can be reached on foot, roads join the
 * settlements, names are unique, and a seed gives the same land each time. For speed, a map is
 * turned once into a lattice of standable points, which is flooded from the spawn; each question
 * about reaching a place is then a single lookup. Faults are gathered as sentences, so a failing
 * run shows all of them with their seeds.
 */
import { describe, expect, it } from 'vitest';
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import { TOWN_ARCHETYPES } from '../../data/towns/settlements';
import { distanceBetween, TILE } from '../base/geometry';
import { hashString32 } from '../base/rng';
import type { MapProp, Overworld, Point } from '../records/world';
import { bridgeDeck, playerBox } from './collision';
import { foundProvince } from './founding';
import { generateWorld } from './generate';
import { makeOverworld, restoreTerrain } from './terrain';
import { buildVillage } from './village';

/**
 * Must be a multiple of TOGETHER, or the seeds left over are not tested: 200 by 25 gives 8 tests.
 */
const PROVINCES = 200;
/** Walked in one test, so that a busy machine does not run out of time. */
const TOGETHER = 25;
/**
 * In pixels. It must divide the map's width and height evenly, since the lattice is stored row by
 * row in one array.
 */
const STRIDE = 16;

/** Which points of a fine lattice a walker can stand on, found thing by thing instead of point by point. */
function standingGround(map: Overworld): Uint8Array {
  const columns = (map.tilesX * TILE) / STRIDE;
  const ground = new Uint8Array(columns * ((map.tilesY * TILE) / STRIDE)).fill(1);
  // Sets the lattice points from one corner to the other, both included, and cuts off what lies
  // outside: from x 20 to 50 it takes columns 2 and 3, at 32 and 48 pixels.
  const fill = (x0: number, y0: number, x1: number, y1: number, value: number) => {
    const first = Math.max(0, Math.ceil(x0 / STRIDE));
    const last = Math.min(columns - 1, Math.floor(x1 / STRIDE));
    for (let y = Math.max(0, Math.ceil(y0 / STRIDE)); y * STRIDE <= y1; y++) {
      if (first <= last) ground.fill(value, y * columns + first, y * columns + last + 1);
    }
  };
  const box = playerBox({ x: 0, y: 0 });
  // Widens a thing by the walker's box, so that one point can stand for the whole walker. The same
  // offset serves for opposite sides, which relies on a box centred on that point.
  const block = ({ x, y, w, h }: MapProp) => {
    // The walker's box must overlap, not only touch.
    fill(x + box.x + 0.01, y + box.y + 0.01, x + w - box.x - 0.01, y + h - box.y - 0.01, 0);
  };
  const solid = map.props.filter((prop) => PROP_BLOCKS.has(prop.kind));
  const isWater = (prop: MapProp) => prop.kind === 'water' || prop.kind === 'pond';
  // The order matters: water closes the ground, bridge decks open it again, and other solid things
  // come last so that they still block when they stand on a deck.
  solid.filter(isWater).forEach(block);
  for (const prop of map.props) {
    if (prop.kind !== 'bridge') continue;
    const deck = bridgeDeck(prop);
    fill(deck.x, deck.y, deck.x + deck.w, deck.y + deck.h, 1);
  }
  solid.filter((prop) => !isWater(prop)).forEach(block);
  return ground;
}

/** Tells whether a place can be walked to from a start. */
function walkFrom(start: Point, map: Overworld): (p: Point) => boolean {
  const columns = (map.tilesX * TILE) / STRIDE;
  const at = (p: Point) => Math.round(p.y / STRIDE) * columns + Math.round(p.x / STRIDE);
  const ground = standingGround(map);
  // Room for every lattice point is enough, because visit marks a point with 2 before queueing it
  // and so takes it only once.
  const open = new Int32Array(ground.length);
  let tail = 0;
  const visit = (i: number) => {
    // Steps above or below the map read undefined here and are turned away as well.
    if (ground[i] !== 1) return;
    ground[i] = 2;
    open[tail++] = i;
  };
  visit(at(start));
  for (let head = 0; head < tail; head++) {
    const i = open[head]!;
    for (const step of [1, -1, columns, -columns]) visit(i + step);
  }
  return (p) => ground[at(p)] === 2;
}

/** What is wrong with a province, in words; nothing for a sound one. */
function complaintsAbout(seed: number): string[] {
  const { factions, nodes, start } = foundProvince(seed);
  // Built directly from the nodes, without the rest of generateWorld.
  const map = makeOverworld(seed, nodes);
  const complaints: string[] = [];
  const check = (isSound: boolean, complaint: string) => {
    if (!isSound) complaints.push(`province ${seed}: ${complaint}`);
  };
  const isReached = walkFrom(map.spawn, map);
  // Routes name their ends by index into nodes, hence the comparison with i.
  const joined = new Set(map.routes.flatMap((route) => [route.a, route.b]));
  nodes.forEach((node, i) => {
    check(isReached(node.pos), `no way to ${node.name}`);
    check(joined.has(i), `no road to ${node.name}`);
    // Eight tiles is the spacing that founding accepts at worst, when a place is found only by
    // searching the whole map.
    const isCrowded = nodes.some((other) => other !== node && distanceBetween(node.pos, other.pos) < 8 * TILE);
    check(!isCrowded, `${node.name} has no room`);
  });
  for (const { a, b, points } of map.routes) {
    const isWhole =
      distanceBetween(points[0]!, nodes[a]!.pos) < 2 * TILE &&
      distanceBetween(points[points.length - 1]!, nodes[b]!.pos) < 2 * TILE;
    check(isWhole, `the road from ${nodes[a]!.name} does not end in ${nodes[b]!.name}`);
    // Road points need not lie on the lattice, so it is enough that one of the nine places within
    // a stride can be reached.
    const isOpen = points.every(({ x, y }) =>
      [0, STRIDE, -STRIDE].some((dx) => [0, STRIDE, -STRIDE].some((dy) => isReached({ x: x + dx, y: y + dy }))),
    );
    check(isOpen, `the road from ${nodes[a]!.name} to ${nodes[b]!.name} is blocked`);
  }
  const names = [...nodes.map((node) => node.name), ...factions.map((faction) => faction.name)];
  check(new Set(names).size === names.length, 'two places or houses share a name');
  // Every node must be listed by exactly as many houses as there are nodes in total; the court
  // counts with its capital.
  check(nodes.length === factions.flatMap((faction) => faction.settlementIds).length, 'a settlement without a lord');
  check(start.isCastleSeat && !start.isCapital, `the story begins in ${start.name}`);
  return complaints;
}

describe('a province', () => {
  const firsts = Array.from({ length: PROVINCES / TOGETHER }, (_, i) => i * TOGETHER);

  it.each(firsts)(
    'can be walked from end to end, by roads between its settlements, whatever the seed: from %i on',
    (first) => {
      const seeds = Array.from({ length: TOGETHER }, (_, i) => first + i);
      expect(seeds.flatMap(complaintsAbout)).toEqual([]);
    },
  );

  // The seeds include 0 and the largest unsigned 32-bit number, the two ends of the range.
  it.each([0, 7, 4294967295])('is the same whenever seed %i is used, and when its land is restored', (seed) => {
    const world = generateWorld(seed);
    expect(generateWorld(seed)).toEqual(world);
    // Props and routes are emptied as in a saved game. The clone is needed because restoreTerrain
    // fills the object it is given, which must not be the world it is compared with.
    const loaded: Overworld = { ...structuredClone(world.overworld), props: [], routes: [] };
    restoreTerrain(seed, loaded);
    expect(loaded).toEqual(world.overworld);
    // The roads must not depend on which castles still stand. This second run also starts from a
    // filled map, so it must replace the routes and not add to them.
    for (const node of loaded.nodes) node.isCastleSeat = false;
    restoreTerrain(seed, loaded);
    expect(loaded.routes, 'the roads when castles have fallen').toEqual(world.overworld.routes);
  });

  it('has every building that its settlements need', () => {
    for (let seed = 0; seed < 8; seed++) {
      const { factions, nodes } = foundProvince(seed);
      for (const node of nodes) {
        // Each settlement is really built, and its structure ids are compared with those its
        // archetype asks for; further buildings are allowed.
        const built = buildVillage(seed, node, factions).structures.map((structure) => structure.id);
        for (const needed of TOWN_ARCHETYPES[node.archetype].structures) expect(built).toContain(needed);
      }
    }
  });
});

it('keeps the land of saved games as it is', () => {
  // Saves hold no terrain: when this number changes, mountains move under the feet of everybody who is playing.
  const { nodes } = foundProvince(7);
  // The hash covers the props with their order and exact numbers, but not the routes. It also
  // depends on foundProvince, whose nodes go into the terrain.
  expect(hashString32(JSON.stringify(makeOverworld(7, nodes).props))).toBe(1750453628);
});
