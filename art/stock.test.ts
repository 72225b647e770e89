import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { fingerprint } from './stock';

let folder: string;

function write(name: string, code: string): void {
  const file = join(folder, name);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, code);
}

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'stock-'));
  write('roofs.ts', "import { INK } from './kit';\nexport { tile } from './tiles/tile.ts';");
  write('kit/index.ts', "import { roof } from '../roofs';\nexport const INK = 1;");
  write('tiles/tile.ts', 'export const tile = 1;');
  // The trees reach the roofs too, through the kit.
  write('trees.ts', "import type { Ink } from './kit';");
});
afterEach(() => rmSync(folder, { recursive: true }));

test.each([
  ['roofs.ts', true, true],
  ['kit/index.ts', true, true],
  ['tiles/tile.ts', true, true],
  ['trees.ts', false, true],
])('a change to %s draws roofs again: %s, trees: %s', (file, roofs, trees) => {
  const prints = () => [fingerprint(join(folder, 'roofs')), fingerprint(join(folder, 'trees'))];
  const before = prints();
  write(file, 'export const changed = 1;');
  const after = prints();
  expect([before[0] !== after[0], before[1] !== after[1]]).toEqual([roofs, trees]);
});

test('a module that is gone is told', () => {
  rmSync(join(folder, 'tiles/tile.ts'));
  expect(() => fingerprint(join(folder, 'roofs'))).toThrow('no module');
});
