import { defineConfig } from 'vitest/config';

export default defineConfig({
  base: './',
  publicDir: '.cache/public',
  build: { target: 'es2023' },
  // STEADY=1 keeps an open page as it is while files change: for scripted play.
  server: process.env.STEADY ? { hmr: false, watch: null } : {},
  test: { include: ['src/**/*.test.ts', 'art/**/*.test.ts', 'tools/**/*.test.ts'], environment: 'node' },
});
