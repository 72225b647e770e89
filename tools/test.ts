/** All checks of the project, from types to the built game in a browser. Every check runs, whatever became of the others. */
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';

const bin = (name: string, ...words: string[]) => [`node_modules/${name}`, ...words];

interface Check {
  name: string;
  program: string[];
  /** Where the test runner writes its counts. */
  counts?: string;
  /** The check without which this one would say nothing. */
  needs?: string;
}

function tests(file: string, ...words: string[]) {
  const counts = resolve('.cache', file);
  const reports = ['--reporter=default', '--reporter=json', `--outputFile=${counts}`];
  return { program: bin('vitest/vitest.mjs', 'run', ...reports, ...words), counts };
}

const CHECKS: Check[] = [
  { name: 'Types of the rules', program: bin('typescript/bin/tsc', '-p', 'tsconfig.rules.json') },
  { name: 'Types', program: bin('typescript/bin/tsc') },
  { name: 'Lint', program: bin('@biomejs/biome/bin/biome', 'check', '--error-on-warnings') },
  { name: 'Unit tests', ...tests('unit.json') },
  { name: 'Build', program: bin('vite/bin/vite.js', 'build', '--logLevel', 'warn') },
  { name: 'Browser tests', ...tests('browser.json', '--config', 'e2e/vitest.config.ts'), needs: 'Build' },
];

const seconds = (since: number) => `${((performance.now() - since) / 1000).toFixed(1)} s`;

let [passed, failed] = [0, 0];
const results: string[] = [];
const down = new Set<string>();
for (const { name, program, counts, needs } of CHECKS) {
  if (needs && down.has(needs)) {
    results.push(`- ${name}: left out, as they need the ${needs.toLowerCase()}`);
    continue;
  }
  console.log(`\n── ${name}`);
  const start = performance.now();
  if (counts) rmSync(counts, { force: true });
  const { status } = spawnSync(process.execPath, program, {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, SITE: 'dist' },
  });
  let broken = 0;
  if (counts) {
    try {
      const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(counts, 'utf8'));
      passed += numPassedTests;
      broken = numFailedTests;
    } catch {
      console.log('The tests did not run to their end.');
    }
  } else if (status === 0) passed++;
  if (status !== 0) {
    // A runner may also fail without a failed test, as when a file does not load.
    failed += Math.max(1, broken);
    down.add(name);
  }
  results.push(`${status === 0 ? '✓' : '✗'} ${name}, ${seconds(start)}`);
}
console.log(`\n${results.join('\n')}\n${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
