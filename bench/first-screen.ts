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
  const { fetched, paint } = await page.evaluate(() => {
    const visit = performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming;
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // What is asked for later is fetched while the player already looks and reads.
    const first = resources.filter(({ startTime }) => startTime < visit.loadEventStart);
    return {
      fetched: [visit, ...first].map(({ name, transferSize: bytes }) => ({ file: new URL(name).pathname, bytes })),
      paint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
    };
  });
  return [
    ...KINDS.map(([kind, files]): Row => {
      const bytes = fetched.filter(({ file }) => files.test(file)).reduce((sum, entry) => sum + entry.bytes, 0);
      return [kind, bytes / 1000, 'KB'];
    }),
    ['first paint', paint, 'ms'],
  ];
};
