import { readdirSync } from 'node:fs';
import { defineConfig } from 'vite';
import { ASSETS, assets } from './tools/assets.ts';

export default defineConfig({
  base: './',
  publicDir: ASSETS,
  plugins: [assets()],
  // A missing file must be missing, not answered with the game page.
  appType: 'mpa',
  build: {
    target: 'es2023',
    // Every HTML page beside this file is a page of the site.
    rolldownOptions: { input: readdirSync('.').filter((file) => file.endsWith('.html')) },
  },
  // STEADY=1 keeps an open page as it is while files change: for scripted play.
  server: process.env.STEADY ? { hmr: false, watch: null } : {},
});
