/**
 * Whether the graphics card draws the land. The flat canvas always can, so the card has to be there, to be faster in
 * the first frames, and to stay; whenever it fails the canvas draws the very same frame.
 */
import type { MapView } from '../kit/view';
import type { CardPainter } from './card-painter';
import { cardUse } from './settings';
import { type Contest, startContest } from './two-ways';

const MOST_REBUILDS = 2;

export interface GraphicsCard {
  /** Null: the flat canvas draws this frame alone. */
  painter(): CardPainter | null;
  /** Told what a frame has cost: milliseconds of drawing, and seconds since the frame before. */
  noteFrame(byCard: boolean, ms: number, seconds: number): void;
  release(): void;
}

const NO_CARD: GraphicsCard = { painter: () => null, noteFrame() {}, release() {} };

/** Known after the first visit to the map, for as long as the page is open. */
let contest: Contest | undefined;
let isThere: boolean | undefined;

/** Where the processor plays the graphics card, everything takes many times as long. */
function hasGraphicsCard(): boolean {
  const gl = document.createElement('canvas').getContext('webgl2', { failIfMajorPerformanceCaveat: true });
  if (!gl) return false;
  const known = gl.getExtension('WEBGL_debug_renderer_info');
  const name = String(gl.getParameter(known ? known.UNMASKED_RENDERER_WEBGL : gl.RENDERER));
  gl.getExtension('WEBGL_lose_context')?.loseContext();
  return !/swiftshader|llvmpipe|softpipe|software|basic render/i.test(name);
}

/** Only the slanted land is worth it: seen from above, copying it costs next to nothing. */
export function takeGraphicsCard(view: MapView): GraphicsCard {
  const use = cardUse();
  if (!view.tilt.enabled || use === 'never') return NO_CARD;
  const isForced = use === 'always';
  if (!isForced) {
    isThere ??= hasGraphicsCard();
    contest ??= startContest();
    if (!isThere || contest.winner() === 'canvas') return NO_CARD;
  }

  let painter: CardPainter | null = null;
  let isOver = false;
  let rebuilds = 0;

  const begin = async () => {
    try {
      const { makeCardPainter } = await import('./card-painter');
      if (isOver) return;
      painter = makeCardPainter(onLost, onRestored);
    } catch (error) {
      console.warn('[worldmap] GL init failed — falling back to 2D terrain', error);
    }
    const { w, h } = view;
    console.debug(`[worldmap] GL terrain ${painter ? 'ACTIVE' : 'INACTIVE → 2D fallback'} (viewport ${w}x${h})`);
  };
  const onLost = () => {
    if (rebuilds < MOST_REBUILDS) return;
    painter = null;
    if (isOver) return;
    console.warn(
      '[worldmap] GL context lost and rebuild cap reached — STRANDED on 2D fallback (the heavy path). This is a prime native-FPS suspect.',
    );
  };
  const onRestored = () => {
    if (rebuilds === MOST_REBUILDS) return;
    rebuilds++;
    painter?.release();
    painter = null;
    void begin();
  };
  void begin();

  return {
    painter: () => (isForced || contest!.next() === 'card' ? painter : null),
    noteFrame(byCard, ms, seconds) {
      if (isForced || !painter || contest!.winner()) return;
      contest!.note(byCard ? 'card' : 'canvas', ms, seconds);
      const winner = contest!.winner();
      if (!winner) return;
      console.debug(`[worldmap] the land is drawn by the ${winner}`);
      if (winner === 'card') return;
      painter.release();
      painter = null;
    },
    release() {
      isOver = true;
      painter?.release();
      painter = null;
    },
  };
}
