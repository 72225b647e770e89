/** Three strokes of the brush, on a sheet of 900 by 440: how far each is drawn, and how straight. */
import { clampBetween } from '../base/rng';
import type { Point } from '../records/world';

export interface Stroke {
  from: readonly [number, number];
  to: readonly [number, number];
}

/** 土, the earth. */
export const BRUSH_STROKES: readonly Stroke[] = [
  { from: [310, 125], to: [590, 125] },
  { from: [450, 85], to: [450, 345] },
  { from: [320, 330], to: [585, 330] },
];

/** A brush this far from the stroke leaves no ink. */
const REACH = 65;
/** Of the stroke: nobody leaps over a part of it. */
const LONGEST_LEAP = 0.2;
const WRITTEN = 0.97;
const GUIDED_PER_SECOND = 0.35;
/** From this mean distance on a stroke is worth nothing. */
const ASTRAY = 75;

export interface Writing {
  /** The stroke under the brush; 3 when all are written. */
  step: number;
  /** 0..1 along it. */
  progress: number;
  /** Summed over `touches`. */
  deviation: number;
  touches: number;
  /** Of the strokes that are written. */
  marks: number[];
}

export const newWriting = (): Writing => ({ step: 0, progress: 0, deviation: 0, touches: 0, marks: [] });

export function isAtStart({ step }: Writing, { x, y }: Point): boolean {
  const stroke = BRUSH_STROKES[step];
  return stroke !== undefined && Math.hypot(x - stroke.from[0], y - stroke.from[1]) <= REACH;
}

/** The brush moves on the paper. True when that completed the stroke. */
export function traceTo(writing: Writing, { x, y }: Point): boolean {
  const stroke = BRUSH_STROKES[writing.step];
  if (!stroke) return false;
  const [fromX, fromY] = stroke.from;
  const [dx, dy] = [stroke.to[0] - fromX, stroke.to[1] - fromY];
  const length = Math.hypot(dx, dy);
  const along = ((x - fromX) * dx + (y - fromY) * dy) / length ** 2;
  const aside = Math.abs((x - fromX) * dy - (y - fromY) * dx) / length;
  if (along > writing.progress + LONGEST_LEAP || aside >= REACH) return false;
  writing.progress = Math.max(writing.progress, clampBetween(along, 0, 1));
  writing.deviation += aside;
  writing.touches++;
  return writing.progress > WRITTEN && completeStroke(writing);
}

/** Somebody guides the brush: slow, and never astray. */
export function guideBrush(writing: Writing, seconds: number): boolean {
  if (writing.step >= BRUSH_STROKES.length) return false;
  writing.progress += seconds * GUIDED_PER_SECOND;
  writing.touches++;
  return writing.progress >= 1 && completeStroke(writing);
}

function completeStroke(writing: Writing): true {
  const astray = writing.deviation / Math.max(1, writing.touches);
  writing.marks.push(clampBetween(1 - astray / ASTRAY, 0, 1));
  Object.assign(writing, { step: writing.step + 1, progress: 0, deviation: 0, touches: 0 });
  return true;
}
