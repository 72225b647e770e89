/**
 * Serves the built site to all tests, from a subfolder as on a shared host.
 * SITE names a folder that is built already; without it the site is built afresh beside the others.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';
import { findChromium } from '../tools/chromium';
import { serveFolder } from '../tools/static-site';

declare module 'vitest' {
  export interface ProvidedContext {
    site: string;
  }
}

export default async function setup(project: TestProject): Promise<() => void> {
  // Found or installed once, before several tests look for it at the same time.
  findChromium();
  const root = resolve(import.meta.dirname, '..');
  const built = process.env.SITE;
  const folder = built ? resolve(root, built) : mkdtempSync(join(tmpdir(), 'site-'));
  const remove = () => built || rmSync(folder, { recursive: true, force: true });
  try {
    if (!built) await build({ root, logLevel: 'warn', build: { outDir: folder, emptyOutDir: true } });
    const site = await serveFolder(folder, '/shared/host/');
    project.provide('site', site.address);
    return () => {
      site.close();
      remove();
    };
  } catch (fault) {
    remove();
    throw fault;
  }
}
