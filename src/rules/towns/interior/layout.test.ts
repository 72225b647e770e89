/*
 * Builds interiors from many seeds and checks rules that hold whatever the dice say, then pins
 * exact results for a few. The table of buildings drives both: a block of tests runs for each
 * entry, over layouts built once and shared, so no test may alter them. Reach is judged with the
 * same floor walk that places the cribs. The pinned hashes cover positions and order, so they also
 * notice a change that breaks no other rule.
 */
import { describe, expect, it } from 'vitest';
import { PROP_BLOCKS } from '../../../data/towns/prop-blocks';
import { rectsOverlap } from '../../base/geometry';
import { hashString32 } from '../../base/rng';
import type { InteriorKind, InteriorLayout } from '../../records/interior';
import { buildInteriorLayout, type InteriorLayoutOptions } from './layout';
import { isInReach, personBox, walkedFloor } from './reach';

const SEEDS = 40;
/**
 * The order counts: the pinned hashes further down are matched to these entries by position, so a
 * new building belongs at the end, with its hash.
 */
const BUILDINGS: [InteriorKind, Omit<InteriorLayoutOptions, 'name'>][] = [
  ['house', { tier: 'hut', cribs: 2 }],
  ['house', { tier: 'modest', cribs: 3 }],
  ['house', { tier: 'fine', cribs: 1 }],
  ['manor', {}],
  ['manor', { grand: true }],
  ['inn', {}],
  ['store', {}],
  ['dojo', {}],
  ['shrine', {}],
  ['blacksmith', {}],
  ['bookshop', {}],
  ['stable', {}],
  ['tavern', {}],
];

/**
 * The kind doubles as the building's key, so all three house entries draw from the same seeds and
 * differ only by their options. Options are spread last and may replace the name.
 */
const build = (seed: number, kind: InteriorKind, options: Partial<InteriorLayoutOptions> = {}): InteriorLayout =>
  buildInteriorLayout(seed * 7919, 'v3', kind, kind, { name: 'Here', ...options });

/** Trays on tables, armour before a folding screen, goods on the tavern's wall. */
const STANDS_ON_OR_BEFORE: Record<string, string> = {
  feast: 'lowtable',
  armorstand: 'screen',
  spearrack: 'screen',
};
/**
 * The table is read in both directions, since a pair comes in whichever order the props are
 * listed. Goods may overlap anything.
 */
const belongTogether = (a: string, b: string): boolean =>
  STANDS_ON_OR_BEFORE[a] === b || STANDS_ON_OR_BEFORE[b] === a || a === 'goods' || b === 'goods';

describe.each(BUILDINGS)('the inside of a %s %o', (kind, options) => {
  const layouts = Array.from({ length: SEEDS }, (_, seed) => build(seed, kind, options));

  it('lets the player reach everybody and everything that can be used', () => {
    for (const layout of layouts) {
      const walked = walkedFloor(layout);
      const people = layout.anchors.map((anchor) => personBox(anchor.pos));
      // Only the first bed has to be reachable; cribs, people and stations must be so without
      // exception. Without a fixture the door takes its place in the list.
      const beds = layout.props.filter((prop) => prop.kind === 'bed').slice(0, 1);
      const cribs = layout.props.filter((prop) => prop.kind === 'crib');
      expect(cribs.length).toBe(options.cribs ?? 0);
      for (const place of [...people, ...beds, ...cribs, ...layout.stations, layout.fixture ?? layout.door]) {
        expect(isInReach(walked, place), `at ${place.x}, ${place.y}`).toBe(true);
      }
      // Some walked point must lie strictly inside each room, so a room whose doorway is blocked
      // fails even if it holds nothing to use. Layouts of a single room list no rooms and skip
      // this.
      for (const rect of layout.rooms) {
        expect(walked.some(({ x, y }) => x > rect.x && x < rect.x + rect.w && y > rect.y && y < rect.y + rect.h)).toBe(
          true,
        );
      }
    }
  });

  it('keeps solid things apart, and doorways free', () => {
    for (const layout of layouts) {
      const solid = layout.props.filter((prop) => PROP_BLOCKS.has(prop.kind));
      solid.forEach((a, i) => {
        // Starting after the current index compares each pair once and no prop with itself.
        for (const b of solid.slice(i + 1)) {
          if (!belongTogether(a.kind, b.kind)) expect(rectsOverlap(a, b), `${a.kind} and ${b.kind}`).toBe(false);
        }
        for (const gap of [...layout.gaps, layout.door]) expect(rectsOverlap(a, gap), a.kind).toBe(false);
      });
      const hangings = layout.props.filter((prop) => ['kakemono', 'print', 'mask', 'signboard'].includes(prop.kind));
      hangings.forEach((a, i) => {
        for (const b of hangings.slice(i + 1)) expect(rectsOverlap(a, b)).toBe(false);
      });
    }
  });

  it('is the same on every visit', () => {
    expect(build(5, kind, options)).toEqual(build(5, kind, options));
    // Without this, a builder that ignored its seed would pass the check above.
    expect(layouts.some((layout) => JSON.stringify(layout.props) !== JSON.stringify(layouts[0]!.props))).toBe(true);
  });
});

/** Everything in its place: what stands where, in which order, and where people do. */
const plotOf = ({ props, anchors, stations, gaps }: InteriorLayout): string =>
  [
    ...props.map(({ kind, x, y, w, h, variant }) => [kind, x, y, w, h, variant]),
    ...anchors.map(({ role, pos }) => [role, pos.x, pos.y]),
    ...[...stations, ...gaps].map(({ x, y, w, h }) => [x, y, w, h]),
  ].join('|');

/**
 * Interiors are not saved but built anew on every visit. When this fails, every player finds the rooms of a running
 * life rearranged: mend the change, not the numbers.
 */
it('has not moved a stool since the first games were saved', () => {
  // Twelve seeds for each building go into one hash. An extra or missing draw from the generator
  // shifts what is drawn after it, so even a harmless-looking reordering can show up here.
  const prints = BUILDINGS.map(([kind, options]) =>
    hashString32(Array.from({ length: 12 }, (_, seed) => plotOf(build(seed, kind, options))).join()),
  );
  expect(prints).toEqual([
    2625471674, 1566619258, 3249174044, 4293309748, 1306679705, 386894852, 1910810468, 2804409492, 3766791236,
    466232676, 1324394553, 3448603416, 2148510872,
  ]);
});

it('depends on the settlement and the building', () => {
  const hut = (villageId: string, key: string) =>
    JSON.stringify(buildInteriorLayout(9, villageId, key, 'house', { name: 'A house', tier: 'hut' }).props);
  const huts = ['v1', 'v2', 'v3'].flatMap((village) =>
    ['house-0', 'house-1', 'house-2'].map((key) => hut(village, key)),
  );
  // Nine combinations of village and key share one world seed. A few may look alike by chance, so
  // six different ones are enough.
  expect(new Set(huts).size).toBeGreaterThan(5);
});

it('gives a household the house it can afford', () => {
  const sizes = (options: Partial<InteriorLayoutOptions>) =>
    new Set(Array.from({ length: 30 }, (_, seed) => build(seed, 'house', options).tilesX));
  expect(sizes({ tier: 'hut' })).toEqual(new Set([10]));
  expect(sizes({ tier: 'fine' })).toEqual(new Set([18]));
  // Without a tier the house is a modest one, which is either a single room 10 tiles wide or two
  // rooms in 14.
  expect(sizes({})).toEqual(new Set([10, 14]));
});
