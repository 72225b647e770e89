/** Small turns of phrase that many texts need. */

/** For names such as "the caravan guard", where a sentence begins with them. */
export const capital = (words: string): string => words.charAt(0).toUpperCase() + words.slice(1);

/** "1 guard", "2 guards" */
export const counted = (count: number, thing: string): string => `${count} ${thing}${count === 1 ? '' : 's'}`;

/** "+3", "−2" */
export const signed = (amount: number): string => `${amount < 0 ? '−' : '+'}${Math.abs(amount)}`;

/** The words themselves, or the next of the list that are not taken yet, if there are any. */
export function nextFree(list: readonly string[], wanted: string, isTaken: (words: string) => boolean): string {
  const next = list.indexOf(wanted) + 1;
  return [wanted, ...list.slice(next), ...list.slice(0, next)].find((words) => !isTaken(words)) ?? wanted;
}

const ONES =
  'no one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
    ' ',
  );
const TENS = 'twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');

/** "no", "seven", "twenty-three", and from a hundred on in figures: as people say it. */
export function inWords(count: number): string {
  if (count < ONES.length) return ONES[count]!;
  const ten = TENS[Math.floor(count / 10) - 2];
  const rest = count % 10;
  if (!ten) return String(count);
  return rest === 0 ? ten : `${ten}-${ONES[rest]}`;
}
