import { generateWorld } from '../src/rules/world/generate';
import { restoreTerrain } from '../src/rules/world/terrain';
import { type Measure, milliseconds } from './measure';

/** Provinces differ in how long their roads and rivers take, so each run takes another one. */
export const measure: Measure = () => {
  const start = performance.now();
  const { overworld } = generateWorld(7);
  const first = performance.now() - start;
  let seed = 0;
  return [
    ['a new province, the first since the start', first, 'ms'],
    ['a new province', milliseconds(() => generateWorld(seed++), 25), 'ms'],
    ['its land and roads again, as on every load', milliseconds(() => restoreTerrain(7, overworld)), 'ms'],
  ];
};
