/** What the picture of a duel is drawn from, besides the bout. The scene keeps it; the drawing only reads. */
import type { CutLine } from '../../data/combat/cut-lines';

export interface DuelView {
  readonly title: string;
  /** True seconds since the scene was opened; it runs on in a pause. */
  clock: number;
  /** True seconds of this frame, 0 in a pause. What moves with the fighters follows `bout.step` instead. */
  dt: number;
  /** True seconds since the last frame, in a pause, too. */
  passed: number;
  /** Width of the stage on the page by its 960 pixels. */
  displayScale: number;
  /** Height of the stage in its own pixels: 640, and more on a phone held upright. */
  height: number;
  /** The guard asked for by hand, which the fighter may not have taken yet. */
  heldGuard: CutLine | null;
}

/**
 * Everything that is seen of one duel: arena, fighters, what flies about, the words over it and both gauges. It keeps
 * its own particles, stains, petals, blots and the flying head, and takes their beginnings from `bout.events`.
 */
export interface DuelPicture {
  /** All that will be drawn, by their paths; for the loading cover. */
  readonly pictures: readonly string[];
  /** Once per frame, after the bout has moved. It fits the canvas to the stage. */
  draw(ctx: CanvasRenderingContext2D, view: DuelView): void;
  drawGauges(distance: HTMLCanvasElement, bladeLine: HTMLCanvasElement, view: DuelView): void;
}
