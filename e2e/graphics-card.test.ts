/** The land drawn by the graphics card looks like the land of the flat canvas, which goes on when the card is taken away. */
import type { Page } from 'playwright-core';
import { expect, shot, test } from './harness';

interface Preview {
  state: { worldPos: { x: number; y: number }; day: number };
  nodes: { pos: { x: number; y: number } }[];
  props: { kind: string; x: number; y: number; w: number; h: number }[];
  hour: number;
  ready: boolean;
}
interface PreviewPage {
  __wm: Preview;
  /** Written by the map, which thereby tells who draws and whether it still paints. */
  __wmProf: { gl: number; bake: number; fN: number };
  cards: WEBGL_lose_context[];
}

/** Each province has three places, because the card is taken back only twice. */
const PLACES = [
  [
    '7',
    [
      ['settlement', 0.5],
      ['mountain', 0.5],
      ['water', 0.95],
    ],
  ],
  [
    '12',
    [
      ['forest', 0.3],
      ['bridge', 0.78],
      ['pond', 0.6],
    ],
  ],
] as const;

/** Collects what can take the card away from the page. */
const rememberCards = () => {
  const { getContext } = HTMLCanvasElement.prototype;
  const cards: WEBGL_lose_context[] = [];
  Object.assign(window, { cards, __wmProf: {} });
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...asked: [string]) {
    const context = getContext.apply(this, asked);
    if (context instanceof WebGL2RenderingContext) cards.push(context.getExtension('WEBGL_lose_context')!);
    return context;
  } as typeof getContext;
};

async function goTo(page: Page, kind: string, hour: number): Promise<void> {
  await page.evaluate(
    ([kind, hour]) => {
      const { __wm } = window as unknown as PreviewPage;
      const { x, y, w, h } = __wm.props.filter((prop) => prop.kind === kind)[8] ?? {
        ...__wm.nodes[3]!.pos,
        w: 0,
        h: 0,
      };
      Object.assign(__wm.state.worldPos, { x: x + w / 2, y: y + h / 2 });
      __wm.hour = hour;
    },
    [kind, hour] as const,
  );
}

/** Waits until the land in sight is painted and drawn by the card, or by the canvas. */
async function untilDrawnBy(page: Page, who: 'card' | 'canvas'): Promise<void> {
  await page.waitForFunction(
    (gl) => {
      const { __wmProf } = window as unknown as PreviewPage;
      if (!(__wmProf.fN > 2)) return false;
      const isSettled = __wmProf.gl === gl && __wmProf.bake < 1;
      Object.assign(__wmProf, { fN: 0, bake: 0 });
      return isSettled;
    },
    who === 'card' ? 1 : 0,
    { polling: 100 },
  );
}

/** The picture in squares of 16 pixels: what moves, and single grains, count for little. */
const squares = (page: Page): Promise<number[]> =>
  page.evaluate(() => {
    const picture = document.querySelector<HTMLCanvasElement>('#wm')!;
    const small = document.createElement('canvas').getContext('2d')!;
    small.canvas.width = picture.width / 16;
    small.canvas.height = picture.height / 16;
    small.imageSmoothingQuality = 'high';
    small.drawImage(picture, 0, 0, small.canvas.width, small.canvas.height);
    return [...small.getImageData(0, 0, small.canvas.width, small.canvas.height).data];
  });

for (const [seed, places] of PLACES) {
  test(`province ${seed} looks the same with the card and without it`, async ({ visit }) => {
    const page = await visit(`wmpreview.html?seed=${seed}&gl=1`, { before: rememberCards });
    await page.waitForFunction(() => (window as unknown as PreviewPage).__wm?.ready);
    // A small picture: here the processor plays the graphics card. This one no slow machine makes coarser halfway.
    await page.setViewportSize({ width: 640, height: 400 });
    for (const [i, [kind, hour]] of places.entries()) {
      await goTo(page, kind, hour);
      if (i > 0) {
        await untilDrawnBy(page, 'canvas');
        await page.evaluate(() => (window as unknown as PreviewPage).cards.at(-1)!.restoreContext());
      }
      await untilDrawnBy(page, 'card');
      const byCard = await squares(page);
      await shot(page, `card-${seed}-${kind}`);
      await page.evaluate(() => (window as unknown as PreviewPage).cards.at(-1)!.loseContext());
      await untilDrawnBy(page, 'canvas');
      const byCanvas = await squares(page);
      const apart = byCard.map((value, i) => Math.abs(value - byCanvas[i]!));
      const mean = apart.reduce((sum, value) => sum + value, 0) / apart.length;
      expect(mean, `${kind}: mean difference of 255`).toBeLessThan(1.5);
      expect(apart.filter((value) => value > 24).length / apart.length, `${kind}: other squares`).toBeLessThan(0.01);
    }
    // Taken away for the third time, the card is not asked again.
    await page.evaluate(() => (window as unknown as PreviewPage).cards.at(-1)!.restoreContext());
    await page.waitForTimeout(500);
    await untilDrawnBy(page, 'canvas');
  });
}
