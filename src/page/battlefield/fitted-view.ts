/** Keeps the picture of a field as wide and as fine as the canvas that shows it. */
import { fitSceneCanvas } from '../kit/scene-density';
import { fieldScale } from './field-picture';

const LEAST_VIEW = { w: 320, h: 230 };
const FINEST = 2;

interface FittedView {
  /** Pixels of the page for one of the field. */
  scale: number;
  /** Before each frame: measures anew after the canvas has changed. */
  fit(): void;
  /** The canvas may have changed. */
  remeasure(): void;
  stop(): void;
}

/** `onFit` hears the scale whenever the view has changed. */
export function fitView(
  ctx: CanvasRenderingContext2D,
  view: { w: number; h: number },
  outlook: Parameters<typeof fieldScale>[2],
  onFit: (scale: number) => void,
): FittedView {
  const { canvas } = ctx;
  let isMeasured = false;
  const fitted: FittedView = {
    scale: 1,
    fit() {
      if (isMeasured) return;
      isMeasured = true;
      const width = Math.max(LEAST_VIEW.w, canvas.clientWidth);
      const height = Math.max(LEAST_VIEW.h, canvas.clientHeight);
      const scale = fieldScale(width, height, outlook);
      fitted.scale = scale;
      view.w = width / scale;
      view.h = height / scale;
      fitSceneCanvas(ctx, view.w, view.h, scale * Math.min(FINEST, devicePixelRatio));
      onFit(scale);
    },
    remeasure() {
      isMeasured = false;
    },
    stop: () => sizes.disconnect(),
  };
  const sizes = new ResizeObserver(fitted.remeasure);
  sizes.observe(canvas);
  fitted.fit();
  return fitted;
}
