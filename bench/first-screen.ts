import type { Measure, Row } from './measure';

const KINDS: readonly (readonly [kind: string, files: RegExp])[] = [
  ['code and styles', /\.(html|js|css)$|\/$/],
  ['typefaces', /\.woff2?$/],
  ['pictures', /\.(png|svg)$/],
  ['sound and film', /\.mp[34]$/],
];

/** What a new player's browser fetches until the first screen stands, compressed as hosts send it. */
export const measure: Measure = async (visit) => {
  const page = await visit('');
  await page.waitForLoadState('networkidle');
  const { fetched, paint } = await page.evaluate(() => ({
    fetched: [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')].map(
      (entry) => ({ file: new URL(entry.name).pathname, bytes: (entry as PerformanceResourceTiming).transferSize }),
    ),
    paint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  }));
  return [
    ...KINDS.map(([kind, files]): Row => {
      const bytes = fetched.filter(({ file }) => files.test(file)).reduce((sum, entry) => sum + entry.bytes, 0);
      return [kind, bytes / 1000, 'KB'];
    }),
    ['first paint', paint, 'ms'],
  ];
};
