/** The three lines on which blades cut and are met. */
export type CutLine = 'high' | 'mid' | 'low';

/** From the top down, as every gauge shows them. */
export const CUT_LINES = ['high', 'mid', 'low'] as const satisfies readonly CutLine[];
export const DUEL_LINE_GLYPHS: Readonly<Record<CutLine, string>> = { high: '上', mid: '中', low: '下' };
