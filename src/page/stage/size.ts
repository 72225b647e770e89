/** The stage on which duels, talks, games and drills are drawn, and how it lies on the page. */
import { clampBetween } from '../../rules/base/rng';

export const STAGE = { width: 960, height: 640 } as const;

/** An upright phone may show only the middle of the stage, and larger. */
export interface StageFit {
  /** Shown width of the canvas by its drawn width. */
  scale: number;
  /** Canvas pixels that are seen from left to right. */
  seen: number;
  /** Canvas pixels that a low screen hides at the top. */
  above: number;
}

/** Asked on opening and when the window changes, not in every frame. */
export function stageFit(canvas: HTMLCanvasElement, frame: HTMLElement): StageFit {
  const scale = canvas.clientWidth / STAGE.width || 1;
  return {
    scale,
    seen: Math.min(STAGE.width, frame.clientWidth / scale || STAGE.width),
    above: Math.max(0, canvas.clientHeight - frame.clientHeight) / scale,
  };
}

let density = 1;

/** Pixels of the canvas to one of the stage: more than one where the screen is finer than the pictures. */
export const stageDensity = (): number => density;

/** Gives the canvas as many pixels as the screen shows of it, so that words are sharp; everybody draws on as before. */
export function fitStageCanvas(ctx: CanvasRenderingContext2D): void {
  const { canvas } = ctx;
  const shown = ((canvas.clientWidth || STAGE.width) * (globalThis.devicePixelRatio || 1)) / STAGE.width;
  density = clampBetween(Math.ceil(shown - 0.1), 1, 3);
  canvas.width = STAGE.width * density;
  canvas.height = STAGE.height * density;
  canvas.style.imageRendering = shown < density ? 'auto' : '';
  ctx.setTransform(density, 0, 0, density, 0, 0);
}

/** The factor by which words grow on a stage that is shown small. */
export const wordScale = (shownScale: number, most = 2): number => clampBetween(1 / shownScale, 1, most);

/** As in the styles, which show them there. */
let upright: MediaQueryList | undefined;

/** On an upright phone the words stand below the picture, on paper. */
export function wordsOnPaper(): boolean {
  upright ??= matchMedia('(max-width: 700px) and (orientation: portrait)');
  return upright.matches;
}

/** The same where only the middle may be seen: words have less room there, and begin to grow later. */
export const wordScaleIn = ({ scale }: StageFit, most = 2): number => wordScale(scale / 0.82, most);
