/** What keepers say when something has changed hands. */
export const COUNTER_WORDS = {
  weapon: [
    '“Oil it tonight, not tomorrow.”',
    '“If it chips, bring me the chip as well.”',
    '“Try it on something that does not hit back.”',
    '“It has never been dropped. I would like to hear the same of it next year.”',
    '“Wipe it before you put it away, whatever it was and however late.”',
  ],
  armor: [
    '“Walk in it for a day before you fight in it.”',
    '“Mind the cords. Mice get through them quicker than swords do.”',
    '“Bend. Turn. If it pinches now, it will scream by noon.”',
    '“Air it after rain, or nobody will stand beside you.”',
  ],
  steelBack: [
    '“I remember this one. I hit it often enough.”',
    '“Half is what steel is worth once it has been somewhere.”',
    '“Lay it down there. It will be a ploughshare by the new moon.”',
    '“You kept it dry, at least.”',
  ],
  charm: [
    '“Wear it where you can feel it.”',
    '“My mother had one, and she buried three physicians.”',
    '“It does nothing in a drawer, so do not keep it in a drawer.”',
    '“No, I cannot tell you how it works. Does it matter?”',
  ],
  food: [
    '“Eat it here, and I need not ask for the dish back.”',
    '“Slowly. It is paid for, and nobody will take it from you.”',
    '“You had the look of somebody counting their ribs.”',
  ],
  gift: [
    '“I will wrap it so that it looks like more.”',
    '“Say that you were passing, and that it was nothing.”',
    '“If it is not liked, I have never seen you before.”',
    '“Carry it upright, and do not sit down on the way.”',
  ],
  book: [
    '“Dry hands, please, and no lamp oil.”',
    '“The last owner wrote in the margins. He was mostly wrong, but neat.”',
    '“Read it aloud once. It was written by somebody who was listening.”',
    '“If you get stuck, go on. So did I.”',
  ],
  horse: [
    '“Walk the first ri beside your horse. You are being thought over.”',
    '“Oats first, then talk, then the saddle.”',
    '“Never quarrel on the way home. That road is known to one of you.”',
    '“Look at the feet every evening, even when you cannot look at your own.”',
  ],
} as const;

/**
 * The eight kinds of trade that have words of their own, taken from the keys of `COUNTER_WORDS`,
 * so a new list there widens this type without a second edit, and renaming one makes code that
 * still uses the old name fail to compile. The lists differ in length: `weapon` has five lines,
 * `food` three and the others four. An index therefore has to come from the length of the list it
 * is used on; 4 reaches the last line for `weapon`, but gives undefined for `food`. The quotation
 * marks are part of the lines, so whoever shows one must not add more.
 */
export type CounterWords = keyof typeof COUNTER_WORDS;
