/** A real browser that visits the built site, and hands to play it with. */
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { findChromium } from '../tools/chromium';

const SCREENS = {
  desktop: { viewport: { width: 1280, height: 800 } },
  wide: { viewport: { width: 1920, height: 1080 } },
  phone: { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true },
  /** A small one held sideways, under the bar of its browser. */
  sideways: { viewport: { width: 667, height: 331 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true },
} satisfies Record<string, BrowserContextOptions>;

interface VisitOptions {
  screen?: keyof typeof SCREENS;
  /** What the browser remembers from an earlier visit, as local storage. */
  stored?: Record<string, string>;
  reducedMotion?: boolean;
  /** Runs in the page before anything of the game. */
  before?: () => void;
}

/** Opens a page of the site ("index.html?seed=7") in a browser profile of its own. */
export type Visit = (address?: string, options?: VisitOptions) => Promise<Page>;

let browser: Promise<Browser> | undefined;

function openBrowser(): Promise<Browser> {
  browser ??= chromium.launch({
    executablePath: findChromium(),
    args: ['--mute-audio'],
  });
  return browser;
}

export async function closeBrowser(): Promise<void> {
  await (await browser)?.close();
  browser = undefined;
}

/** Writes down everything that a player would never be told but that is broken all the same. */
function watch(page: Page, site: string, faults: string[]): void {
  page.on('console', (message) => {
    // A missing file is reported below, with its name.
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) {
      faults.push(`console: ${message.text()}`);
    }
  });
  page.on('pageerror', (error) => faults.push(`thrown: ${error.stack ?? error}`));
  page.on('request', (request) => {
    const url = request.url();
    if (url.startsWith('http') && !url.startsWith(site)) faults.push(`asked outside of the site: ${url}`);
  });
  page.on('response', (response) => {
    if (response.status() >= 400) faults.push(`${response.status()}: ${response.url()}`);
  });
  page.on('requestfailed', (request) => {
    // The page itself breaks off a request when it stops a film or leaves.
    const why = request.failure()?.errorText;
    if (why !== 'net::ERR_ABORTED') faults.push(`${why}: ${request.url()}`);
  });
}

/** Visits pages of `site`; `leave` closes them and tells what was wrong with them. */
export function visitor(site: string): { visit: Visit; leave: () => Promise<string[]> } {
  const faults: string[] = [];
  const open: Page[] = [];
  return {
    async visit(address = 'index.html', { screen = 'desktop', stored = {}, reducedMotion = false, before } = {}) {
      const localStorage = Object.entries(stored).map(([name, value]) => ({ name, value }));
      const context = await (await openBrowser()).newContext({
        ...SCREENS[screen],
        reducedMotion: reducedMotion ? 'reduce' : 'no-preference',
        storageState: { cookies: [], origins: [{ origin: new URL(site).origin, localStorage }] },
      });
      const page = await context.newPage();
      page.setDefaultTimeout(30_000);
      open.push(page);
      watch(page, site, faults);
      if (before) await page.addInitScript(before);
      await page.goto(new URL(address, site).href);
      return page;
    },
    async leave() {
      await Promise.all(open.splice(0).map((page) => page.context().close()));
      return faults.splice(0);
    },
  };
}

/** Keeps a key down for a while, as for walking: `hold(page, 'ArrowUp', 500)`. */
export async function hold(page: Page, key: string, milliseconds: number): Promise<void> {
  await page.keyboard.down(key);
  await page.waitForTimeout(milliseconds);
  await page.keyboard.up(key);
}

type Point = readonly [x: number, y: number];

/** Draws a finger across a touch screen and lifts it after `rest` milliseconds at the end. */
export async function swipe(page: Page, from: Point, to: Point, rest = 0): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: points.map(([x, y]) => ({ x, y })) });
  const steps = 8;
  await touch('touchStart', [from]);
  for (let step = 1; step <= steps; step++) {
    const along = (a: number, b: number) => a + ((b - a) * step) / steps;
    await touch('touchMove', [[along(from[0], to[0]), along(from[1], to[1])]]);
    await page.waitForTimeout(16);
  }
  await page.waitForTimeout(rest);
  await touch('touchEnd', []);
  await finger.detach();
}

/** Waits until the player can walk: the clock stands still as long as a scene lies under its loading cover. */
export async function untilTimeFlows(page: Page): Promise<void> {
  const before = await page.locator('#game-clock').textContent();
  await page.waitForFunction((hour) => document.getElementById('game-clock')?.textContent !== hour, before, {
    timeout: 60_000,
  });
}

/** Waits for a scene without a clock to come out from under its loading cover. */
export async function untilLandIsSeen(page: Page): Promise<void> {
  // The cover is nearly black everywhere; grass, snow and sea are not.
  await page.waitForFunction(
    () => {
      const canvas = document.querySelector<HTMLCanvasElement>('.stage canvas');
      const pixels = canvas?.getContext('2d')?.getImageData(0, canvas.height / 2, canvas.width, 1).data;
      return pixels !== undefined && pixels.reduce((sum, value) => sum + value, 0) / pixels.length > 80;
    },
    undefined,
    { timeout: 60_000, polling: 500 },
  );
}

/** Keeps the picture of what is seen now as shots/NAME.png. */
export async function shot(page: Page, name: string): Promise<void> {
  const folder = join(import.meta.dirname, '../shots');
  mkdirSync(folder, { recursive: true });
  await page.screenshot({ path: join(folder, `${name}.png`) });
}
