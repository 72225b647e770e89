/** Small turns of phrase that many texts need. */

/** For names such as "the caravan guard", where a sentence begins with them. */
export const capital = (words: string): string => words.charAt(0).toUpperCase() + words.slice(1);
