import { expect, test } from 'vitest';
import { ROAD_DAYS } from '../../data/world/road-days';
import type { Overworld } from '../records/world';
import { rainAt } from '../towns/weather';
import { generateWorld } from './generate';
import { tileDistance, travelDays } from './places';
import { roadTale } from './road-tale';

const { overworld } = generateWorld(7) as { overworld: Overworld };
const { nodes } = overworld;

test('a journey is told by the days that it took, in their order and their weather', () => {
  const from = nodes[0]!.pos;
  let wetDays = 0;
  for (const [i, goal] of nodes.entries()) {
    const length = travelDays(tileDistance(from, goal.pos));
    const setOut = 7 * i;
    const tale = roadTale({ seed: 7, overworld }, from, goal, setOut, length);
    expect(tale.stations).not.toContain(goal);
    const days = tale.days.map(({ day }) => day);
    expect(days).toEqual([...new Set(days)].sort((a, b) => a - b));
    expect(days[0]).toBeGreaterThanOrEqual(1);
    expect(days.at(-1)).toBeLessThanOrEqual(length);
    for (const { day, text } of tale.days) {
      expect(text).not.toMatch(/[{}]|undefined/);
      const isRain = ROAD_DAYS.rain.some((words) => words.split('{place}').every((part) => text.includes(part)));
      if (!isRain) continue;
      wetDays++;
      expect([0.3, 0.45, 0.6].some((hour) => rainAt(7, setOut + day - 1, hour) > 0)).toBe(true);
    }
  }
  expect(wetDays).toBeGreaterThan(0);
});
