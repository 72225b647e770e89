/** Knows which pictures lie ready, and which must be drawn because what draws them has changed. */
import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { SERIES } from './catalogue.ts';

/** Kept beside the pictures and served with them: the gallery reads in it what there is. */
export const CONTENTS = 'pictures.json';

interface Drawn {
  /** Fingerprint of the code that drew the files. */
  from: string;
  files: string[];
}

export type Contents = Record<string, Drawn>;

export function readContents(folder: string): Contents {
  try {
    return JSON.parse(readFileSync(join(folder, CONTENTS), 'utf8'));
  } catch {
    return {};
  }
}

const IMPORT = /(?:\bfrom|\bimport)\s*\(?\s*'(\.[^']+)'/g;

function fileOf(module: string): string {
  const file = [module, `${module}.ts`, join(module, 'index.ts')].find(
    (name) => /\.\w+$/.test(name) && existsSync(name),
  );
  if (!file) throw new Error(`no module ${module}`);
  return file;
}

/** The module and all that it imports from this project, in a fixed order. */
function reach(entry: string, sources: Map<string, string>): string[] {
  const found = new Set([fileOf(entry)]);
  for (const file of found) {
    if (!sources.has(file)) sources.set(file, readFileSync(file, 'utf8'));
    for (const [, path] of sources.get(file)!.matchAll(IMPORT)) found.add(fileOf(resolve(dirname(file), path!)));
  }
  return [...found].sort();
}

/** A fingerprint of a module's code and of all that it reaches. */
export function fingerprint(module: string, sources = new Map<string, string>()): string {
  const hash = createHash('sha256');
  for (const file of reach(module, sources)) hash.update(sources.get(file)!).update('\0');
  return hash.digest('hex').slice(0, 16);
}

/** A fingerprint for each series: equal as long as the code, the file format and the canvas are the same. */
export function fingerprints(): Map<string, string> {
  const sources = new Map<string, string>();
  const canvas = readFileSync(join(import.meta.dirname, '../node_modules/@napi-rs/canvas/package.json'), 'utf8');
  const tools = `${JSON.parse(canvas).version}-${fingerprint(join(import.meta.dirname, 'kit/png'), sources)}`;
  return new Map(
    SERIES.map((series) => [series, `${tools}-${fingerprint(join(import.meta.dirname, series), sources)}`]),
  );
}

/** The series that must be drawn before everything in `folder` is there and up to date. */
export function outdated(folder: string): string[] {
  const contents = readContents(folder);
  return [...fingerprints()].flatMap(([series, from]) => {
    const drawn = contents[series];
    const ready = drawn?.from === from && drawn.files.every((file) => existsSync(join(folder, file)));
    return ready ? [] : [series];
  });
}
