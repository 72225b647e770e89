/** The frames of a scene, from its first to its last. */

/** A longer pause is no time in which somebody could have walked. */
const LONGEST_FRAME_S = 0.05;
const LOGGED_ERRORS = 3;

/** `dt` is the time that the scene lives through, `passed` the true time since the last frame; in seconds. */
type Frame = (dt: number, passed: number, now: number) => void;

/** Layers that hide all that lies beneath them. */
let covers = 0;

/** The scenes that run now rest until the returned function is called; those begun later do not. */
export function restBeneath(): () => void {
  covers++;
  return () => {
    covers--;
  };
}

/** Runs until the returned function is called. A frame that fails is skipped; `mend` puts the canvas in order after it. */
export function runFrames(scene: string, frame: Frame, mend: () => void): () => void {
  let isOver = false;
  let last = 0;
  let errors = 0;
  const level = covers;
  const loop = (now: number) => {
    if (level < covers) {
      last = 0;
      request = requestAnimationFrame(loop);
      return;
    }
    const passed = last === 0 ? 0 : (now - last) / 1000;
    last = now;
    try {
      frame(Math.min(passed, LONGEST_FRAME_S), passed, now);
    } catch (error) {
      if (errors++ < LOGGED_ERRORS) console.error(`[${scene}] frame error — skipping frame, loop continues`, error);
      mend();
    }
    if (!isOver) request = requestAnimationFrame(loop);
  };
  let request = requestAnimationFrame(loop);
  return () => {
    isOver = true;
    cancelAnimationFrame(request);
  };
}
