/** The dark cover over a scene that is still loading its pictures and preparing its land. */
import { clampBetween } from '../../rules/base/rng';
import { EMBLEM } from './emblem';
import { allImagesSettled, loadImage, preloadImages, settledFraction } from './image-cache';

/** One unit of work done behind the cover; the note stands under the bar while it runs. */
export interface WarmStep {
  run: () => void;
  note?: string;
}

export type WarmWork = WarmStep | (() => void);

interface RevealOverlay {
  /** `isBare`: something that would be seen at once is still missing; as long as it says so the cover stays. */
  begin(
    images: readonly string[],
    steps?: readonly WarmWork[] | WarmWork,
    label?: string,
    isBare?: () => boolean,
  ): void;
  /** Advances one frame and paints the cover over the finished picture; false once it has gone. */
  cover(ctx: CanvasRenderingContext2D, dt: number, w: number, h: number): boolean;
  active(): boolean;
  /** True until the land first shows through: nothing may happen to a player who cannot see. */
  opaque(): boolean;
}

const BACKGROUND = '#14110d';
const INK = '#e8e0d0';
const ACCENT = '#b8452f';
const LETTERING = "Alegreya, 'Iowan Old Style', Georgia, 'Times New Roman', serif";

const LONGEST_IMAGE_WAIT_S = 45;
const WARMUP_BUDGET_MS = 9000;
/** Even a very slow machine shows the scene after this. */
const LONGEST_WARMUP_MS = 40_000;
const SLICE_MS = 10;
const FADE_PER_SECOND = 4;
const LONGEST_FADE_FRAME_S = 0.05;
const USUAL_FRAME_S = 0.016;

const ARC_GAP = 0.5;
const ARC_SEGMENTS = 24;

function nowMs(): number {
  return typeof performance === 'undefined' ? 0 : performance.now();
}

/** Drawing a picture once, however small, makes the browser unpack it before it is seen. */
function warmDecodeImages(paths: readonly string[]): void {
  const scratch = document.createElement('canvas');
  scratch.width = 4;
  scratch.height = 4;
  const ctx = scratch.getContext('2d');
  if (!ctx) return;
  for (const path of paths) {
    const image = loadImage(path);
    if (image) ctx.drawImage(image, 0, 0, 4, 4);
  }
}

export function createRevealOverlay(): RevealOverlay {
  let images: readonly string[] = [];
  let steps: WarmStep[] = [];
  let label = 'Loading…';
  let isBare = (): boolean => false;
  let nextStep = 0;
  let note = '';
  let warmedUp = false;
  let gone = false;
  let alpha = 1;
  let elapsed = 0;
  let shown = 0;
  let readyFrames = 0;
  let warmupStart = 0;

  const logFailure = (error: unknown) =>
    console.warn('[reveal] scene warmup step failed — continuing with lazy per-frame baking', error);

  const warmUpOneSlice = () => {
    const sliceStart = nowMs();
    if (warmupStart === 0) warmupStart = sliceStart;
    const spent = sliceStart - warmupStart;
    if (spent > LONGEST_WARMUP_MS || (spent > WARMUP_BUDGET_MS && !isBare())) {
      warmedUp = true;
      console.warn(
        `[reveal] warmup took ${Math.round(spent)}ms (${nextStep}/${steps.length} steps) — streaming the rest in`,
      );
      return;
    }
    if (nextStep === 0) {
      try {
        warmDecodeImages(images);
      } catch (error) {
        logFailure(error);
      }
    }
    do {
      const step = steps[nextStep];
      if (step) {
        if (step.note !== undefined) note = step.note;
        try {
          step.run();
        } catch (error) {
          logFailure(error);
        }
      }
      nextStep++;
    } while (nextStep < steps.length && nowMs() - sliceStart < SLICE_MS);
    if (nextStep >= steps.length) warmedUp = true;
  };

  const progressTarget = (ready: boolean): number => {
    const imageShare = steps.length > 4 ? 0.35 : 0.99;
    if (!ready) return settledFraction(images) * imageShare;
    if (warmedUp) return 1;
    return imageShare + (0.99 - imageShare) * (steps.length > 0 ? nextStep / steps.length : 0);
  };

  return {
    begin(newImages, newSteps = [], newLabel = 'Loading…', newIsBare = () => false) {
      images = newImages;
      const list = Array.isArray(newSteps) ? (newSteps as readonly WarmWork[]) : [newSteps as WarmWork];
      steps = list.map((step) => (typeof step === 'function' ? { run: step } : step));
      label = newLabel;
      isBare = newIsBare;
      nextStep = 0;
      note = '';
      warmedUp = false;
      gone = false;
      alpha = 1;
      elapsed = 0;
      shown = 0;
      readyFrames = 0;
      warmupStart = 0;
      preloadImages(images);
    },
    cover(ctx, dt, w, h) {
      if (gone) return false;
      const frame = dt || USUAL_FRAME_S;
      elapsed += frame;
      const ready = elapsed > LONGEST_IMAGE_WAIT_S || allImagesSettled(images);
      // The first ready frame only shows the full bar; the work starts on the next.
      if (ready && !warmedUp && ++readyFrames >= 2) warmUpOneSlice();
      shown = Math.max(shown, progressTarget(ready));
      if (warmedUp) alpha = Math.max(0, alpha - Math.min(frame, LONGEST_FADE_FRAME_S) * FADE_PER_SECOND);
      if (alpha <= 0) {
        gone = true;
        return false;
      }
      ctx.save();
      ctx.globalAlpha = Math.min(1, alpha);
      drawRevealCover(ctx, w, h, shown, label, note);
      ctx.restore();
      return true;
    },
    active: () => !gone,
    opaque: () => !gone && alpha >= 1,
  };
}

/** A brush ring that closes as the work is done, with title, bar and note. */
function drawRevealCover(
  ctx: CanvasRenderingContext2D,
  w: number,
  h: number,
  progress: number,
  label: string,
  note: string,
): void {
  ctx.fillStyle = BACKGROUND;
  ctx.fillRect(0, 0, w, h);
  const cx = w / 2;
  const cy = h / 2;
  const r = Math.max(26, Math.min(w, h) * 0.11);

  ctx.lineCap = 'round';
  ctx.strokeStyle = 'rgba(232,224,208,0.10)';
  ctx.lineWidth = 0.16 * r;
  ctx.beginPath();
  ctx.arc(cx, cy, r, 0, Math.PI * 2);
  ctx.stroke();

  const start = -Math.PI / 2 + ARC_GAP / 2;
  const sweep = Math.max(0.0001, progress) * (Math.PI * 2 - ARC_GAP);
  ctx.strokeStyle = INK;
  for (let k = 0; k < ARC_SEGMENTS; k++) {
    ctx.lineWidth = r * (0.2 - (0.12 * k) / ARC_SEGMENTS);
    ctx.beginPath();
    // The overlap of 0.02 hides the seams between the strokes.
    ctx.arc(cx, cy, r, start + (sweep * k) / ARC_SEGMENTS, start + (sweep * (k + 1)) / ARC_SEGMENTS + 0.02);
    ctx.stroke();
  }

  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  // The sign of the game stands in the ring, in the red of its seals.
  ctx.fillStyle = ACCENT;
  ctx.font = `${Math.round(1.06 * r)}px 'Yuji Syuku', serif`;
  ctx.fillText(EMBLEM, cx, cy + Math.round(0.38 * r));
  ctx.fillStyle = INK;
  ctx.font = `800 ${Math.round(0.46 * r)}px ${LETTERING}`;
  ctx.fillText('Talvo', cx, cy - r - Math.round(0.5 * r));

  const barWidth = Math.min(0.34 * w, 300);
  const barTop = cy + r + Math.round(0.55 * r);
  ctx.fillStyle = 'rgba(232,224,208,0.14)';
  ctx.fillRect(cx - barWidth / 2, barTop, barWidth, 4);
  ctx.fillStyle = ACCENT;
  ctx.fillRect(cx - barWidth / 2, barTop, Math.round(barWidth * Math.min(1, progress)), 4);

  const labelLine = barTop + 4 + Math.round(Math.max(18, 0.44 * r));
  if (label) {
    ctx.fillStyle = 'rgba(232,224,208,0.9)';
    ctx.font = `500 ${Math.round(Math.max(15, 0.24 * r))}px ${LETTERING}`;
    ctx.fillText(`${label} · ${Math.round(100 * clampBetween(progress, 0, 1))}%`, cx, labelLine);
  }
  if (note) {
    ctx.fillStyle = 'rgba(232,224,208,0.72)';
    ctx.font = `400 ${Math.round(Math.max(13, 0.2 * r))}px ${LETTERING}`;
    ctx.fillText(note, cx, labelLine + Math.round(Math.max(17, 0.3 * r)));
  }
}
