/** Frames per second in a corner of the page, with the parts of a frame while the world map tells of them. */
import { readSetting, writeSetting } from '../../rules/base/settings-store';

/** Milliseconds, the largest since the last reading. The world map writes it while it is there. */
export interface FrameProfile {
  frame?: number;
  /** From the frame's time stamp to its first work. */
  lat?: number;
  cmp?: number;
  str?: number;
  std?: number;
  lgt?: number;
  bake?: number;
  /** Rows of trees and mountains that the flat canvas has copied. */
  bandBlits?: number;
  /** 1 while the loading cover shows. */
  reveal?: number;
  /**
   * A sum, unlike the largest values above: `fpsText` divides it by `fN` for the mean, then sets
   * both back to 0.
   */
  fSum?: number;
  fN?: number;
  gl?: number;
  vh?: number;
  fh?: number;
}

declare global {
  interface Window {
    __wmProf?: FrameProfile;
  }
}

const SETTING = 'talvo.fps';
const READING_MS = 500;
const STEPS = ['cmp', 'str', 'std', 'lgt', 'bake'] as const;
const STEP_TAGS = { cmp: 'cmp', str: 'str', std: 'std', lgt: 'lgt', bake: 'bk' } as const;

/**
 * The handle of the pending frame request, and 0 while the meter is stopped. Browsers never give
 * out 0 as a handle, so `start` can test it and not begin a second loop.
 */
let frameRequest = 0;
let lowestFps = Number.POSITIVE_INFINITY;
let lowestSteps: string | null = null;

export const isFpsMeterOn = (): boolean => readSetting(SETTING) === '1';

export function startFpsMeterIfOn(): void {
  if (isFpsMeterOn()) start();
}

export function setFpsMeterOn(on: boolean): void {
  writeSetting(SETTING, on ? '1' : '0');
  if (on) start();
  else stop();
}

function resetLow(): void {
  lowestFps = Number.POSITIVE_INFINITY;
  lowestSteps = null;
}

function meterElement(): HTMLElement {
  const there = document.querySelector<HTMLElement>('.fps-meter');
  // Taking up the hidden element again keeps one meter with one click listener, however often it
  // is switched on.
  if (there) return there;
  const meter = document.createElement('div');
  meter.className = 'fps-meter';
  meter.textContent = '– fps';
  meter.addEventListener('click', resetLow);
  document.body.append(meter);
  return meter;
}

function start(): void {
  if (frameRequest) return;
  const meter = meterElement();
  meter.hidden = false;
  window.__wmProf ??= {};
  resetLow();
  let since = performance.now();
  let frames = 0;
  frameRequest = requestAnimationFrame(function count(now) {
    // Asked for before the early return below, or the loop would end after one frame; `stop`
    // cancels whichever handle is newest.
    frameRequest = requestAnimationFrame(count);
    frames += 1;
    if (now - since < READING_MS) return;
    // Divided by the time that truly passed, which runs a little over the interval: 31 frames in
    // 517 ms give 60.
    const fps = Math.round((frames * 1000) / (now - since));
    meter.textContent = fpsText(fps);
    meter.style.color = fps >= 55 ? '#8fd18f' : fps >= 30 ? '#e6c34d' : '#e06b5a';
    frames = 0;
    since = now;
  });
}

function stop(): void {
  cancelAnimationFrame(frameRequest);
  frameRequest = 0;
  const meter = document.querySelector<HTMLElement>('.fps-meter');
  if (meter) meter.hidden = true;
  delete window.__wmProf;
}

/**
 * Also ends the reading: it updates the low and empties the profile, so a second call for the same
 * reading would find `fN` at 0 and give the short text.
 */
function fpsText(fps: number): string {
  const profile = window.__wmProf;
  if (!profile?.fN) return `${fps} fps`;
  const ms = (field: keyof FrameProfile): number => Math.round(profile[field] ?? 0);
  // What the named steps leave of the frame: 20 with steps of 8, 5, 3, 2 and 1 leaves 1. The
  // largest values may stem from different frames and add up to more than `frame`, hence the floor
  // of 0.
  const other = Math.max(
    0,
    STEPS.reduce((rest, step) => rest - ms(step), ms('frame')),
  );
  const steps = `${STEPS.map((step) => ` ${STEP_TAGS[step]}${ms(step)}`).join('')} oth${other}`;
  // Slow frames under the loading cover would otherwise stay as the low for good.
  if (profile.reveal) resetLow();
  else if (fps < lowestFps) {
    lowestFps = fps;
    lowestSteps = `${steps} ${ms('frame')}ms`;
  }
  const mean = Math.round((profile.fSum ?? 0) / profile.fN);
  const lines = [
    `${fps} fps    min ${Number.isFinite(lowestFps) ? lowestFps : '—'}`,
    `${profile.gl === 1 ? 'GL:on' : 'GL:OFF·2D'} vh${ms('vh')} f${mean}/${ms('frame')}ms lat${ms('lat')}`,
    `now${steps}`,
  ];
  if (lowestSteps) lines.push(`low${lowestSteps}`);
  // Cleared in place, so whoever holds the object goes on writing to the right one. `gl`, `vh` and
  // `fh` keep their values.
  Object.assign(profile, {
    frame: 0,
    fSum: 0,
    fN: 0,
    cmp: 0,
    str: 0,
    std: 0,
    lgt: 0,
    bake: 0,
    bandBlits: 0,
    reveal: 0,
    lat: 0,
  });
  return lines.join('\n');
}
