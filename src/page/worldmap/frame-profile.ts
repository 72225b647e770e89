/** What a frame of the map costs, told to the frame meter while it is shown. */
import type { FrameProfile } from '../kit/fps-meter';

export type FramePart = Exclude<keyof FrameProfile, 'fSum' | 'fN' | 'gl' | 'vh' | 'fh'>;

export function noteFramePart(part: FramePart, ms: number): void {
  const profile = window.__wmProf;
  if (profile) profile[part] = Math.max(profile[part] ?? 0, ms);
}

/** Runs one part of the frame and notes how long it took. */
export function timed(part: FramePart, work: () => void): void {
  if (!window.__wmProf) {
    work();
    return;
  }
  const start = performance.now();
  work();
  noteFramePart(part, performance.now() - start);
}

export function noteFrame(ms: number, viewHeight: number, isCovered: boolean): void {
  const profile = window.__wmProf;
  if (!profile) return;
  noteFramePart('frame', ms);
  noteFramePart('reveal', isCovered ? 1 : 0);
  profile.fSum = (profile.fSum ?? 0) + ms;
  profile.fN = (profile.fN ?? 0) + 1;
  profile.gl = 0;
  profile.vh = viewHeight;
  profile.fh = 0;
}
