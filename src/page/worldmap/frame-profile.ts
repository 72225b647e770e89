/** What a frame of the map costs, told to the frame meter while it is shown. */
import type { FrameProfile } from '../kit/fps-meter';

type FramePart = Exclude<keyof FrameProfile, 'fSum' | 'fN' | 'gl' | 'vh' | 'fh'>;

export function noteFramePart(part: FramePart, amount: number): void {
  const profile = window.__wmProf;
  if (profile) profile[part] = Math.max(profile[part] ?? 0, amount);
}

/** Runs one part of the frame and notes how long it took. */
export function timed<Result>(part: FramePart, work: () => Result): Result {
  if (!window.__wmProf) return work();
  const start = performance.now();
  const result = work();
  noteFramePart(part, performance.now() - start);
  return result;
}

/** `cardHeight`: of the canvas on which the graphics card has drawn the land, 0 when it has not. */
export function noteFrame(ms: number, viewHeight: number, isCovered: boolean, cardHeight: number): void {
  const profile = window.__wmProf;
  if (!profile) return;
  noteFramePart('frame', ms);
  noteFramePart('reveal', isCovered ? 1 : 0);
  profile.fSum = (profile.fSum ?? 0) + ms;
  profile.fN = (profile.fN ?? 0) + 1;
  profile.gl = cardHeight > 0 ? 1 : 0;
  profile.vh = viewHeight;
  profile.fh = cardHeight;
}
