/** What the sounds of the game are woven from. */

/** A tone, or noise that is heard around one pitch: cloth, gravel, air. */
export interface Strand {
  of: 'sine' | 'triangle' | 'noise';
  /** Hertz, from the first moment to the last. */
  from: number;
  to: number;
  share: number;
  /** Seconds until it begins. */
  after?: number;
  /** Seconds until it is loudest, and until nothing is left of it. */
  rise: number;
  fade: number;
}

const strand =
  (of: Strand['of']) =>
  (from: number, to: number, share: number, rise: number, fade: number): Strand => ({
    of,
    from,
    to,
    share,
    rise,
    fade,
  });

export const tone = strand('sine');
/** With more wood in it, or more throat. */
export const reed = strand('triangle');
export const noise = strand('noise');

/** The same strands, heard that many seconds on. */
export const later = (seconds: number, ...strands: readonly Strand[]): Strand[] =>
  strands.map((one) => ({ ...one, after: seconds + (one.after ?? 0) }));
