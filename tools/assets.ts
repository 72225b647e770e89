/**
 * The files that the page loads by their address: drawn pictures, the film of the menu, recorded music and voices.
 * They are gathered in one folder, from which they are served in development and copied into the build.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, readdirSync, statSync } from 'node:fs';
import { join, resolve, sep } from 'node:path';
import type { Plugin } from 'vite';
import { outdated } from '../art/stock.ts';

const ROOT = resolve(import.meta.dirname, '..');
export const ASSETS = join(ROOT, '.cache/public');

/** Finished files that are kept in the project, and where the page looks for them. */
const KEPT: Record<string, string> = {
  'music/files': 'music',
  'voices/files': 'voices',
  'art/scenes/film/journey-v2.mp4': 'menu/journey-v2.mp4',
};

/** Draws what is missing or has changed, and adds the kept files. */
function gatherAssets(): void {
  if (outdated(ASSETS).length) {
    const render = ['--import', 'tsx', join(ROOT, 'art/render.ts'), '--out', ASSETS];
    const { status } = spawnSync(process.execPath, render, { cwd: ROOT, stdio: 'inherit' });
    if (status !== 0) throw new Error('The pictures could not be drawn.');
  }
  for (const [from, to] of Object.entries(KEPT)) {
    cpSync(join(ROOT, from), join(ASSETS, to), { recursive: true, preserveTimestamps: true, filter: hasChanged });
  }
}

function hasChanged(from: string, to: string): boolean {
  const [kept, copy] = [statSync(from), statSync(to, { throwIfNoEntry: false })];
  return kept.isDirectory() || copy?.size !== kept.size || copy.mtimeMs < Math.floor(kept.mtimeMs);
}

/** Addresses of such files as they stand in code: whole, or as a template whose first hole comes after `start`. */
const ADDRESS = /["'`](?:\.?\/)?([a-z][\w-]*\/[^"'`$\s]*)(\$\{[^"'`]*)?\.(png|mp3|mp4)\b/g;

/** The addresses in `code` that none of `files` answers; of a template, its fixed beginning and its ending must fit one. */
export function unanswered(code: string, files: readonly string[]): string[] {
  return [...code.matchAll(ADDRESS)].flatMap(([, start, hole, ending]) => {
    const fits = hole
      ? files.some((file) => file.startsWith(start!) && file.endsWith(`.${ending}`))
      : files.includes(`${start}.${ending}`);
    return fits ? [] : [`${start}${hole ? '...' : ''}.${ending}`];
  });
}

export function assets(): Plugin {
  return {
    name: 'assets',
    config(_, { command, isPreview }) {
      if (isPreview) return;
      try {
        gatherAssets();
      } catch (fault) {
        if (command === 'build') throw fault;
        // Half-written drawing code should not keep anybody from working on the rest.
        console.error(fault);
      }
    },

    // A picture whose code changes is drawn again while the page is open.
    hotUpdate({ file, server }) {
      if (!file.endsWith('.ts')) return;
      try {
        if (!outdated(ASSETS).length) return;
        gatherAssets();
        server.ws.send({ type: 'full-reload' });
      } catch (fault) {
        console.error(fault);
      }
    },

    /** What the code asks for and nobody drew stops the build, not the player. */
    generateBundle(_, bundle) {
      const gathered = readdirSync(ASSETS, { recursive: true, encoding: 'utf8' });
      const files = [...gathered.map((file) => file.replaceAll(sep, '/')), ...Object.keys(bundle)];
      const missing = Object.values(bundle).flatMap((part) =>
        part.type === 'chunk' ? unanswered(part.code, files) : [],
      );
      if (missing.length) this.error(`No such pictures or sounds: ${[...new Set(missing)].join(', ')}`);
    },
  };
}
