/** How gifts are taken. */

/** What a gift is to those who have another word for it, by its own. */
export const OTHER_WORDS_FOR_GIFTS: Readonly<Record<string, readonly string[]>> = {
  sake: ['rice wine'],
  kindness: ['sweets'],
};
