/** The last words on what nobody can finish any more. {name} is the one it was about, {head} who had promised it. */
import type { StoryKind } from '../../rules/records/stories';

/**
 * The Record over StoryKind makes the compiler demand an entry for each kind, so a new kind of
 * story cannot be added without its farewell. The value is a list even where it holds one line,
 * which lets a caller treat all kinds alike: for 'chronicle' the valid indexes are 0 to 2, for
 * 'granary' only 0. A fixed index of 1 would thus give undefined for the four fixed stories.
 * Chronicle lines name no object, as that kind covers many different matters, whereas the others
 * can mention the seal, the letters or the weir. Each line needs {name}, and none uses {head}.
 */
export const DIED_BEFORE_THE_END: Readonly<Record<StoryKind, readonly string[]>> = {
  chronicle: [
    '{name} did not live to hear the end of this. You keep the notes, and the place in them.',
    '{name} has died. The last thing either of you said about it was that there was time.',
    'There is nobody left to bring the answer to. {name} died before it was found.',
  ],
  granary: ['{name} died with the inquiry open. Somebody has moved the broken seal to a lower shelf.'],
  letters: ['{name} died with an answer begun. It lies in the box with the others, unsealed.'],
  'child-path': ['{name} did not live to choose. The brush and the wooden sword are kept in one chest.'],
  water: ['{name} died while both banks were still counting stones. The weir stands where it stood.'],
};

/**
 * Here the one who died is the head who gave the promise, not the person the story is about, so
 * {head} is the only placeholder and there is no place for {name}. The text speaks of what was
 * found out as kept among the papers of the house, which makes it fit any kind of story: it names
 * no object and no chapter. Keep it that general when rewording it.
 */
export const PROMISED_BY_THE_DEAD =
  '{head} had given a word in this, and died with it still to keep. What was found out lies with the papers of the house.';

/**
 * For somebody who is alive but no longer within reach of the story. It must not speak of a death,
 * which is what sets it apart from the lines in DIED_BEFORE_THE_END. Only {name} has to be filled
 * in, and as the text mentions no subject matter it can stand for any kind of story.
 */
export const LIVES_ELSEWHERE = '{name} lives another life now, and the matter was left where it lay.';

/**
 * The vow lines get constants of their own because they speak of a convoy and a bell, which would
 * make no sense in the general farewells above. In this one the giver of the vow is dead and the
 * vow unfulfilled, so {name} is the dead person and {head} does not occur. Using it for the death
 * of the head would bury the wrong one; VOW_OUTLIVED covers that case.
 */
export const VOW_GIVER_DIED =
  '{name} has died with the vow unfulfilled. Nobody else at the inn had heard of a convoy, or of a bell.';

/**
 * The giver is alive in this ending and has joined the house before the vow was fulfilled. The
 * matter closes because the wish behind it has been given up, not because anybody died or failed,
 * and the wording should keep that difference from the lines before and after it. {name} is the
 * only placeholder.
 */
export const VOW_GIVER_SWORN =
  '{name} has sworn to your house without waiting for the names of the dead, and does not speak of the convoy again.';

/**
 * This is the reverse of VOW_GIVER_DIED: the head who promised is dead and the giver lives on,
 * free to ask another. It is the one text in this file that uses both placeholders, and {name}
 * occurs in it twice. The filling must therefore replace every occurrence: a plain
 * replace('{name}', ...) changes the first and would leave the second sentence beginning with a
 * literal {name}.
 */
export const VOW_OUTLIVED =
  '{head} had promised {name} to follow the convoy, and is dead. {name} will have to ask somebody else.';
