/**
 * Installs the packages that are missing, then runs one of the project's programs:
 *   node tools/run.mjs tools/start.ts
 * It works in a fresh copy of the project and therefore uses nothing but Node itself.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

/** @param {string} file @returns {Record<string, { version?: string, optional?: boolean }>} */
function packagesIn(file) {
  try {
    return JSON.parse(readFileSync(join(root, file), 'utf8')).packages;
  } catch {
    return {};
  }
}

const installed = packagesIn('node_modules/.package-lock.json');
const complete = Object.entries(packagesIn('package-lock.json')).every(
  ([place, { version, optional }]) =>
    place === '' || (installed[place] ? installed[place].version === version : optional),
);

if (!complete) {
  console.log('Installing packages ...');
  // npm tells where it lies when it has started this program.
  const npm = process.env.npm_execpath;
  const words = ['ci', '--no-fund', '--no-audit', '--loglevel=error'];
  const { status } = npm
    ? spawnSync(process.execPath, [npm, ...words], { cwd: root, stdio: 'inherit' })
    : spawnSync('npm', words, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}

const [, , program, ...words] = process.argv;
process.chdir(root);
process.argv = [process.execPath, join(root, program ?? ''), ...words];
const { register } = await import('tsx/esm/api');
register();
await import(pathToFileURL(join(root, program ?? '')).href);
