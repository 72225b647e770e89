/** Names that begin with an article, where a sentence has begun before them. */
const ARTICLE_WITHIN = /(?<=[\p{Ll},] )The (?=\S+ Domain\b|Imperial Court\b)/gu;

/** Quotation marks, minus signs, articles and sums of money as a printer sets them. */
export function typeset(text: string): string {
  return text
    .replace(/(^|[\s(—“‘])"/g, '$1“')
    .replace(/"/g, '”')
    .replace(/(^|[\s(—“])'/g, '$1‘')
    .replace(/'/g, '’')
    .replace(/(^|\s)-(?=\d)/g, '$1−')
    .replace(/(?<=\d) (?=[文両])/g, '\u00a0')
    .replace(ARTICLE_WITHIN, 'the ');
}

/** The same for what may be marked up already. */
export const printed = (words: unknown): unknown => (typeof words === 'string' ? typeset(words) : words);
