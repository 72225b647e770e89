/** Small turns of phrase that many texts need. */

/** For names such as "the caravan guard", where a sentence begins with them. */
export const capital = (words: string): string => words.charAt(0).toUpperCase() + words.slice(1);

/** "1 guard", "2 guards" */
export const counted = (count: number, thing: string): string => `${count} ${thing}${count === 1 ? '' : 's'}`;
