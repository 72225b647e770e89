/** Work that can wait until the page has nothing better to do. */

/** For browsers that do not tell when they are idle. */
const NO_IDLE_WAIT_MS = 1200;

export function whenIdle(run: () => void): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run);
  else setTimeout(run, NO_IDLE_WAIT_MS);
}
