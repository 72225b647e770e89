/**
 * Draws provinces as small map pictures, to judge seeds at a glance:
 *   npx tsx tools/province-map.ts <folder> <seed> [<seed> ...]
 * A range such as 1-12 stands for all its seeds. Each becomes <folder>/province-<seed>.png.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createCanvas } from '@napi-rs/canvas';
import { drawProvinceMap, type MapInk } from '../src/page/devtools/province-map';
import { foundProvince } from '../src/rules/world/founding';
import { makeOverworld } from '../src/rules/world/terrain';

const WIDTH = 1440;
const HEIGHT = (WIDTH * 340) / 480;

function seedsOf(word: string): number[] {
  const [first, last] = word.split('-').map(Number) as [number, number?];
  return Array.from({ length: (last ?? first) - first + 1 }, (_, i) => first + i);
}

const [folder, ...words] = process.argv.slice(2);
if (!folder || words.length === 0 || words.flatMap(seedsOf).some(Number.isNaN)) {
  console.error('Usage: npx tsx tools/province-map.ts <folder> <seed or first-last> ...');
  process.exit(1);
}
mkdirSync(folder, { recursive: true });
for (const seed of words.flatMap(seedsOf)) {
  const { factions, nodes } = foundProvince(seed);
  const canvas = createCanvas(WIDTH, HEIGHT);
  drawProvinceMap(canvas.getContext('2d') as unknown as MapInk, makeOverworld(seed, nodes), factions, WIDTH);
  const file = join(folder, `province-${seed}.png`);
  writeFileSync(file, canvas.toBuffer('image/png'));
  console.log(file);
}
