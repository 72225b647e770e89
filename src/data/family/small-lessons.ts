/** What a small child learns, seen from where the grown people sit. `{name}` is the child. */
import type { SkillKey } from '../../rules/records/people';

/** Years: from the first on there is something to see, from the second on it can be counted. */
export const LESSONS_SEEN_FROM = 2;
/**
 * Ages 2 to 6 lie between the two limits: there is something to tell of the child, but nothing yet
 * to count. Keep this above LESSONS_SEEN_FROM, or that span disappears.
 */
export const LESSONS_COUNT_FROM = 7;

/**
 * Each line opens with {name} inside plain quotes, not a template literal, so TypeScript fills in
 * nothing and the braces show up in the text unless the reader of the table replaces them. The
 * Record type demands a list for every SkillKey, though it would accept an empty one. Kenjutsu has
 * four lines and the other skills three, so an index drawn for one skill may run past the end for
 * another.
 */
export const SMALL_LESSONS: Readonly<Record<SkillKey, readonly string[]>> = {
  kenjutsu: [
    '{name} has found the ladle, and the dog has gone to live under the house.',
    '{name} cuts down the whole row of radishes, and bows to it.',
    '{name} will not sleep without a stick, and will not say why.',
    '{name} asks to hold the sword. You let the scabbard be held, at both ends.',
  ],
  strategy: [
    '{name} has learnt that grandmothers can be asked after mothers have said no.',
    '{name} hides behind the screen, and sends the cat out first.',
    '{name} has lined up the sake cups in two armies. One of them is waiting for yours.',
  ],
  politics: [
    '{name} has ended a war between two neighbours’ children, and kept the ball.',
    '{name} tells each of you that you are the favourite.',
    '{name} bows to the steward lower than to you. The steward has sweets.',
  ],
  charisma: [
    '{name} laughed at the tax collector until he did, too.',
    '{name} is carried home by a stranger, who asks whether he may come again.',
    '{name} sings in the bath, and the street listens for the end.',
  ],
  constitution: [
    '{name} has fallen out of the persimmon tree, and gone up again to see how.',
    '{name} has eaten a beetle, and asks for the other one.',
    '{name} runs through the cold ford barefoot, twice, because you said once.',
  ],
  learning: [
    '{name} has written a first character. It is on the wall, and rather large.',
    '{name} asks where the river was yesterday.',
    '{name} reads to the cat. The book is upside down, and the cat does not mind.',
  ],
};
