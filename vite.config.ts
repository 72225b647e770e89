import { readdirSync } from 'node:fs';
import { type CSSOptions, defineConfig, type Plugin } from 'vite';
import { ASSETS, assets } from './tools/assets.ts';

type StylesPlugin = NonNullable<Exclude<CSSOptions['postcss'], string | undefined>['plugins']>[number];

/** Typefaces come in two formats; every browser that runs the game reads the smaller one. */
const smallerTypefaces = {
  postcssPlugin: 'smaller-typefaces',
  Declaration: {
    src: (source: { value: string }) => {
      source.value = source.value.replace(/,\s*url\([^)]+\.woff\) format\('woff'\)/, '');
    },
  },
};

/**
 * A finger hovers over nothing, yet what it has pressed would stay marked until it presses something else: what is
 * written for a pointer that hovers holds only there, and for a finger while it presses.
 */
const hoverOnlyByPointer: StylesPlugin = {
  postcssPlugin: 'hover-only-by-pointer',
  Once(styles, { AtRule }) {
    styles.walkRules(/:hover/, (rule) => {
      if (rule.parent?.toString().startsWith('@media (hover')) return;
      const hovering = new AtRule({ name: 'media', params: '(hover: hover)' });
      hovering.append(rule.clone({ selectors: rule.selectors.filter((selector) => selector.includes(':hover')) }));
      rule.after(hovering);
      rule.selector = rule.selector.replaceAll(':hover', ':active');
    });
  },
};

/** The faces of the first words are fetched beside the code that writes them, and not after it. */
const earlyTypefaces: Plugin = {
  name: 'early-typefaces',
  transformIndexHtml: (_, { bundle = {} }) =>
    Object.keys(bundle)
      .filter((file) => /(seals|alegreya-latin-800-normal|alegreya-sans-latin-500-normal)-[^/]+\.woff2$/.test(file))
      .map((file) => ({
        tag: 'link',
        attrs: { rel: 'preload', as: 'font', type: 'font/woff2', crossorigin: true, href: `./${file}` },
      })),
};

export default defineConfig({
  base: './',
  publicDir: ASSETS,
  plugins: [assets(), earlyTypefaces],
  css: { postcss: { plugins: [smallerTypefaces, hoverOnlyByPointer] } },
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
