/**
 * Prints one table of how fast and how large the game is:
 *   npm run bench               everything
 *   npm run bench -- first      the modules whose names contain "first"
 *
 * Each area adds a module to this folder that exports `measure`; its name heads its rows:
 *
 *   import { type Measure, milliseconds, walkingFrames } from './measure';
 *
 *   export const measure: Measure = async (visit) => [
 *     ['founding a province', milliseconds(() => foundProvince(7)), 'ms'],
 *     ['a frame of the map', (await walkingFrames(await visit('wmpreview.html'), ['w', 'd'], 4))[0], 'ms'],
 *   ];
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { closeBrowser, visitor } from '../e2e/browser';
import { serveFolder } from '../tools/static-site';
import type { Measure, Row } from './measure';

const wanted = process.argv[2] ?? '';
const areas = readdirSync(import.meta.dirname)
  .map((file) => file.replace(/\.ts$/, ''))
  .filter((name) => !['run', 'measure'].includes(name) && name.includes(wanted));

const digits = (value: number) => value.toFixed(value < 10 ? 2 : value < 100 ? 1 : 0);

function print(area: string, rows: readonly Row[]): void {
  console.log(`\n${area.replaceAll('-', ' ')}`);
  for (const [what, value, unit] of rows) console.log(`  ${what.padEnd(44)}${digits(value).padStart(9)} ${unit}`);
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'));
await build({ logLevel: 'warn', build: { outDir: folder, emptyOutDir: true } });
const site = await serveFolder(folder, '/');
const { visit, leave } = visitor(site.address);
try {
  // One after the other: they would slow each other down.
  for (const area of areas) {
    try {
      const { measure }: { measure: Measure } = await import(`./${area}.ts`);
      print(area, await measure(visit));
    } catch (fault) {
      process.exitCode = 1;
      console.log(`\n${area}\n  ! ${fault instanceof Error ? fault.stack : fault}`);
    }
    for (const fault of await leave()) console.log(`  ! ${fault}`);
  }
} finally {
  await closeBrowser();
  site.close();
  rmSync(folder, { recursive: true, force: true });
}
