/**
 * Cuts the characters that the game itself writes out of the carver's typeface into one small file, so that
 * the first screen needs none of its large slices. Run it again when new characters have come in:
 *   npx tsx tools/seals.ts
 * It needs pyftsubset of fonttools, with brotli.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const FACE = 'node_modules/@fontsource/yuji-syuku/files/yuji-syuku-japanese-400-normal.woff2';
const STYLES = 'src/page/styles';
/** What the brush writes; letters and ornaments come from other faces. */
const BRUSHED = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}↑↓]/gu;

function writtenCharacters(): number[] {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.(ts|css)$/.test(file) && !file.endsWith('.test.ts'),
  );
  const written = files.flatMap((file) => readFileSync(join('src', file), 'utf8').match(BRUSHED) ?? []);
  return [...new Set(written)].map((character) => character.codePointAt(0)!).sort((a, b) => a - b);
}

/** Written as style sheets want it: single codes and runs of them. */
function unicodeRange(codes: readonly number[]): string {
  const runs: [number, number][] = [];
  for (const code of codes) {
    const run = runs.at(-1);
    if (run?.[1] === code - 1) run[1] = code;
    else runs.push([code, code]);
  }
  const hex = (code: number) => code.toString(16).toUpperCase().padStart(4, '0');
  return runs.map(([from, to]) => `U+${hex(from)}${to > from ? `-${hex(to)}` : ''}`).join(', ');
}

const out = join(STYLES, 'seals.woff2');
const wanted = writtenCharacters();
const range = unicodeRange(wanted);
const options = ['--layout-features=', '--no-hinting', '--desubroutinize', '--flavor=woff2', `--output-file=${out}`];
execFileSync('pyftsubset', [FACE, `--unicodes=${range.replaceAll(' ', '')}`, ...options]);

const sheet = join(STYLES, 'seals.css');
const css = readFileSync(sheet, 'utf8').replace(
  /(unicode-range:)[^;]+;/,
  `$1\n    ${range.replace(/(.{90,110},) /g, '$1\n    ')};`,
);
writeFileSync(sheet, css);
console.log(`${wanted.length} characters, ${Math.round(statSync(out).size / 1000)} KB`);
