/** What comes out of the loudspeaker, measured just before it. */
import type { Page } from 'playwright-core';
import { themes } from '../music/catalogue';
import { lengthOf } from '../music/kit/performance';
import type { Visit } from './browser';
import { expect, test } from './harness';

/**
 * Patches the Web Audio prototypes inside the page, so that a test can ask how loud the output is
 * and which sources have not been told to stop. The patch leaves its two readings on the window,
 * and small helpers fetch them from the test's side. A test opens the page through the helper that
 * installs the patch, sets off music by clicks, and then polls: first until the list of themes has
 * shrunk to the wanted one, then until there is real loudness. Silence is judged by loudness
 * alone.
 */
interface Ear {
  /** The loudest sample of the last moments. */
  level(): number;
  /** Seconds of each recording that plays, and held tones of live players as 0. */
  themes(): number[];
}

/** Puts an ear before the loudspeaker of every sound context that the page opens from now on. */
function listen(): void {
  // A source leaves this set only when stop is called on it, not when it runs out.
  const held = new Set<AudioScheduledSourceNode>();
  const ears: AnalyserNode[] = [];
  const { connect } = AudioNode.prototype;
  AudioNode.prototype.connect = function (this: AudioNode, to: never, ...rest: number[]) {
    const speaker: unknown = to;
    if (speaker instanceof AudioDestinationNode) {
      // The reading covers fftSize samples, about 0.68 seconds at 48 kHz. The array in level has
      // the same length, to take them all.
      const ear = new AnalyserNode(speaker.context, { fftSize: 32768 });
      connect.call(this, ear as never);
      ears.push(ear);
    }
    return connect.call(this, to, ...rest);
  } as typeof connect;
  // Whatever was begun without a word on its end is a theme: a recording, or the drone under live players.
  const { start, stop } = AudioScheduledSourceNode.prototype;
  // Buffer sources have a start of their own, with offset and duration, which hides the inherited
  // one. Their stop is inherited, so one patch covers it.
  const startBuffer = AudioBufferSourceNode.prototype.start;
  AudioScheduledSourceNode.prototype.start = function (when) {
    held.add(this);
    start.call(this, when);
  };
  AudioBufferSourceNode.prototype.start = function (...when) {
    held.add(this);
    startBuffer.apply(this, when);
  };
  AudioScheduledSourceNode.prototype.stop = function (when) {
    // A stop that is set for later takes the source out at once, so a note given its end when it
    // begins never counts as a theme.
    held.delete(this);
    stop.call(this, when);
  };
  (window as unknown as { ear: Ear }).ear = {
    level() {
      const samples = new Float32Array(32768);
      let peak = 0;
      for (const ear of ears) {
        // The analyser of a suspended context gets no new samples and would still report the last
        // sound. With no context running the peak stays 0.
        if (ear.context.state !== 'running') continue;
        ear.getFloatTimeDomainData(samples);
        for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
      }
      return peak;
    },
    themes: () => [
      ...new Set([...held].map((source) => (source instanceof AudioBufferSourceNode ? source.buffer!.duration : 0))),
    ],
  };
}

const level = (page: Page) => page.evaluate(() => (window as unknown as { ear: Ear }).ear.level());
const playing = (page: Page) => page.evaluate(() => (window as unknown as { ear: Ear }).ear.themes());

/** Recordings are told apart by their length, in tenths of a second. */
const tenths = (seconds: number): number => Math.round(10 * seconds);

/** Until this theme is heard, and nothing else. */
async function hears(page: Page, theme: string): Promise<void> {
  const length = theme === 'live players' ? 0 : tenths(lengthOf(themes.find(({ key }) => key === theme)!));
  // The list must match exactly: while the former theme is still held there are two entries, and
  // the poll goes on.
  await expect.poll(async () => (await playing(page)).map(tenths), { timeout: 20_000 }).toEqual([length]);
  await expect.poll(() => level(page), { timeout: 10_000 }).toBeGreaterThan(0.02);
}

const isSilent = (page: Page) => expect.poll(() => level(page), { timeout: 5_000 }).toBeLessThan(1e-4);

async function open(visit: Visit, address: string, stored: Record<string, string> = {}): Promise<Page> {
  const page = await visit(address, { stored });
  // An init script takes effect from the next load on, hence the reload. It also runs at later
  // reloads, with empty lists.
  await page.addInitScript(listen);
  await page.reload();
  return page;
}

test('a life has its music from the first touch on', async ({ visit }) => {
  const page = await open(visit, 'index.html');
  const fetched: string[] = [];
  page.on('request', (request) => void fetched.push(request.url()));
  await page.waitForTimeout(1000);
  expect(await level(page)).toBe(0);
  expect(fetched.filter((url) => url.includes('music'))).toEqual([]);
  await page.locator('#name').click();
  await hears(page, 'menu');
  await page.locator('[data-act="begin"]').click();
  await hears(page, 'village-castle');

  await page.locator('[data-act="settings"]').click();
  const music = page.locator('.set-row', { hasText: 'Music' }).locator('input');
  await music.uncheck();
  await isSilent(page);
  await music.check();
  await hears(page, 'village-castle');

  await page.reload();
  await page.locator('.who-name').click();
  await hears(page, 'village-castle');
});

test('themes give way to each other', async ({ visit }) => {
  const page = await open(visit, 'scenes.html');
  // The marker completes the attribute name: '-vil="town"' gives [data-music-vil="town"], and
  // '="menu"' gives [data-music="menu"].
  const cue = (marker: string) => page.locator(`[data-music${marker}]`).click();
  await cue('-vil="town"');
  await hears(page, 'village-town');
  await cue('-bat="beast"');
  await hears(page, 'battle-beast');
  await cue('-vil="town"');
  await hears(page, 'village-town');

  // Live players fill in for a recording that is long on its way.
  await page.route('**/menu.mp3', async (route) => {
    await page.waitForTimeout(5000);
    await route.continue();
  });
  await cue('="menu"');
  await hears(page, 'live players');
  await hears(page, 'menu');

  await cue('="parley"');
  await cue('="battle"');
  await cue('="menu"');
  // Time for the two overtaken themes to turn up late, which would add entries to the list.
  await page.waitForTimeout(3000);
  await hears(page, 'menu');
  await cue('-stop');
  await isSilent(page);
});

test('a hidden page is silent', async ({ visit }) => {
  const page = await open(visit, 'scenes.html');
  const show = (state: string) =>
    page.evaluate((visibility) => {
      // An own property hides the browser's getter. It has to be configurable to be defined a
      // second time, and the event is sent by hand because the change fires none.
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await page.locator('[data-music="menu"]').click();
  await hears(page, 'menu');
  await show('hidden');
  await isSilent(page);
  await show('visible');
  await hears(page, 'menu');
});
