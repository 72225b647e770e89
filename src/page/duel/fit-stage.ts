/** The stage between its two margins, or above them where the screen is narrow. */
import { clampBetween } from '../../rules/base/rng';

interface DuelStageSize {
  w: number;
  h: number;
  /** Shown width by drawn width. */
  scale: number;
  /** Drawn height: the picture goes on upwards where there is room. */
  height: number;
}

/** What both thumbs need of an upright phone. */
const KEYS_HEIGHT = 535;
const TALLEST = 0.8;
/** A margin beside the stage that has room for its keys and for its gauge. */
const RAIL_HEIGHT = 320;

/** Every pixel of room is used: the picture is painted as fine as it is shown. */
function stageSize(width: number, height: number): DuelStageSize {
  const scale = Math.min(width / 960, height / 640);
  const w = Math.max(32, Math.round(960 * Math.max(0.05, scale)));
  return { w, h: Math.max(21, Math.round((w * 640) / 960)), scale: w / 960, height: 640 };
}

export function layoutDuelStage(
  frame: HTMLElement,
  stage: HTMLElement,
  rails: readonly HTMLElement[],
): DuelStageSize | null {
  const { clientWidth: width, clientHeight: height } = frame;
  if (width < 2 || height < 2) return null;
  const style = getComputedStyle(stage);
  const edges = (...sides: string[]) =>
    sides.reduce((sum, side) => sum + Number.parseFloat(style.getPropertyValue(`border-${side}-width`)), 0);
  const column = getComputedStyle(frame).display === 'grid';
  for (const rail of rails) if (column) rail.style.height = '';
  const { columnGap, rowGap } = getComputedStyle(frame);
  // Side by side below the stage, the margins together are as high as the higher one.
  const across = column ? 0 : rails.reduce((sum, rail) => sum + rail.offsetWidth + Number.parseFloat(columnGap), 0);
  const down = column ? 2 * Number.parseFloat(rowGap) : 0;
  const fit = stageSize(width - across - edges('left', 'right'), height - down - edges('top', 'bottom'));
  if (column) {
    fit.h = Math.round(clampBetween(height - KEYS_HEIGHT, fit.h, TALLEST * fit.w));
    fit.height = fit.h / fit.scale;
  }
  stage.style.width = `${fit.w + edges('left', 'right')}px`;
  stage.style.height = `${fit.h + edges('top', 'bottom')}px`;
  const tall = Math.max(fit.h + edges('top', 'bottom'), Math.min(height, RAIL_HEIGHT));
  for (const rail of rails) if (!column) rail.style.height = `${tall}px`;
  return fit;
}
