/** The three lines on which blades cut and are met. */
export type CutLine = 'high' | 'mid' | 'low';

/** From the top down, as every gauge shows them. */
export const CUT_LINES = ['high', 'mid', 'low'] as const satisfies readonly CutLine[];
export const DUEL_LINE_GLYPHS: Readonly<Record<CutLine, string>> = { high: '上', mid: '中', low: '下' };
/** Heights above the ground on which a fighter stands, at depth scale 1. */
export const DUEL_LINE_OFFSETS: Readonly<Record<CutLine, number>> = { high: -66, mid: -42, low: -16 };
