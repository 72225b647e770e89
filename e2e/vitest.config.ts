import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  cacheDir: '../node_modules/.vite',
  test: {
    root: import.meta.dirname,
    include: ['**/*.test.ts'],
    globalSetup: './site.ts',
    // Each file has a browser of its own, which draws without a graphics card: half the cores are its due.
    maxWorkers: Math.max(1, Math.floor(availableParallelism() / 2)),
    testTimeout: 120_000,
    // Foes do not wait for a busy machine: whoever was too slow once may try again.
    retry: 2,
  },
});
