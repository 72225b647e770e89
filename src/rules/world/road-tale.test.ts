/*
 * Checks the tales told of journeys in a world generated from seed 7: first one trip from the
 * first settlement to each node, then forty trips to and fro between two of them. The tales are
 * compared with the travel time, the phrase lists and the weather of the same seed.
 */
import { expect, test } from 'vitest';
import { ROAD_DAYS } from '../../data/world/road-days';
import type { Overworld } from '../records/world';
import type { GameState } from '../state';
import { rainAt } from '../towns/weather';
import { generateWorld } from './generate';
import { tileDistance, travelDays } from './places';
import { roadTale } from './road-tale';

const { overworld } = generateWorld(7) as { overworld: Overworld };
const { nodes } = overworld;
const state = { seed: 7, overworld } as GameState;

test('a journey is told by the days that it took, in their order and their weather', () => {
  const from = nodes[0]!.pos;
  let wetDays = 0;
  for (const [i, goal] of nodes.entries()) {
    const length = travelDays(tileDistance(from, goal.pos));
    // Setting out a week later for each goal spreads the trips over different weather.
    const setOut = 7 * i;
    const tale = roadTale(state, from, goal, setOut, length);
    expect(tale.stations).not.toContain(goal);
    const days = tale.days.map(({ day }) => day);
    // Equal to its own sorted set means strictly rising: seven days, for example, are split into 1
    // to 2, 3 to 4 and 5 to 7, with one day told from each.
    expect(days).toEqual([...new Set(days)].sort((a, b) => a - b));
    expect(days[0]).toBeGreaterThanOrEqual(1);
    expect(days.at(-1)).toBeLessThanOrEqual(length);
    for (const { day, text } of tale.days) {
      expect(text).not.toMatch(/[{}]|undefined/);
      const isRain = ROAD_DAYS.rain.some((words) => words.split('{place}').every((part) => text.includes(part)));
      if (!isRain) continue;
      wetDays++;
      // Day 1 is the day of setting out itself, hence the minus one.
      expect([0.3, 0.45, 0.6].some((hour) => rainAt(7, setOut + day - 1, hour) > 0)).toBe(true);
    }
  }
  // Without a wet day the weather check above would have proved nothing.
  expect(wetDays).toBeGreaterThan(0);
});

test('a trader who goes to and fro hears nothing twice in a row', () => {
  const [home, market] = [
    nodes[0]!,
    nodes.toSorted((a, b) => tileDistance(a.pos, nodes[0]!.pos) - tileDistance(b.pos, nodes[0]!.pos))[2]!,
  ];
  // Names are taken out so that one sentence told of either end counts as a repeat.
  const bare = (text: string) => text.replaceAll(home.name, '').replaceAll(market.name, '');
  let last: string[] = [];
  for (let trip = 0; trip < 40; trip++) {
    const [from, to] = trip % 2 ? [market, home] : [home, market];
    const texts = roadTale(state, from.pos, to, 2 * trip, 2).days.map(({ text }) => bare(text));
    for (const text of texts) expect(last).not.toContain(text);
    last = texts;
  }
});
