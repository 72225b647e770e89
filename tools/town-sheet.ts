/**
 * Photographs settlements through the year and the day, as one sheet for each kind, to judge them side by side.
 *   npx tsx tools/town-sheet.ts <folder>              every kind
 *   npx tsx tools/town-sheet.ts <folder> post-town    one kind
 * A sheet has a row for each season; in each row morning, noon and night.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { build } from 'vite';
import { closeBrowser, untilLandIsSeen, visitor } from '../e2e/browser';
import { lifeIn } from '../e2e/saved-life';
import { DAYS_PER_SEASON } from '../src/rules/base/calendar';
import { serveFolder } from './static-site';

const KINDS = [
  'market-town',
  'post-town',
  'shrine-town',
  'fishing-village',
  'farming-hamlet',
  'castle-town',
  'capital',
  'estate',
] as const;
const HOURS = [0.27, 0.5, 0.95];
const SEASONS = 4;
const WIDTH = 640;
const HEIGHT = 360;
/** The loading cover fades away, and somebody has come out of a door. */
const SETTLED = 2500;

const [folder = 'shots/towns', only] = process.argv.slice(2);
const built = mkdtempSync(join(tmpdir(), 'town-sheet-'));
await build({ logLevel: 'warn', build: { outDir: built, emptyOutDir: true } });
const site = await serveFolder(built, '/');
const { visit, leave } = visitor(site.address);

async function photograph(kind: (typeof KINDS)[number], season: number, hour: number): Promise<Buffer> {
  const { stored } = lifeIn(kind, hour, ({ state }) => {
    state.day = season * DAYS_PER_SEASON + 3;
  });
  const page = await visit('index.html', { stored });
  await untilLandIsSeen(page);
  await page.waitForTimeout(SETTLED);
  const picture = await page.locator('.stage canvas').screenshot();
  await page.close();
  return picture;
}

mkdirSync(folder, { recursive: true });
try {
  for (const kind of KINDS.filter((name) => !only || name === only)) {
    const sheet = createCanvas(WIDTH * HOURS.length, HEIGHT * SEASONS);
    const ctx = sheet.getContext('2d');
    for (let season = 0; season < SEASONS; season++) {
      const pictures = await Promise.all(HOURS.map((hour) => photograph(kind, season, hour)));
      for (const [column, picture] of pictures.entries()) {
        ctx.drawImage(await loadImage(picture), column * WIDTH, season * HEIGHT, WIDTH, HEIGHT);
      }
    }
    writeFileSync(join(folder, `${kind}.png`), sheet.toBuffer('image/png'));
    for (const fault of await leave()) console.log(`${kind}: ${fault}`);
  }
} finally {
  await closeBrowser();
  site.close();
  rmSync(built, { recursive: true, force: true });
}
