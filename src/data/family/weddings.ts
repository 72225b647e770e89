/** How the three cups went round at a wedding, by season. */
import type { SeasonName } from '../../rules/base/calendar';

/**
 * Entries are functions, unlike the tables further down, whose {one}, {other} and {them} have to
 * be replaced as text. Each season has one line that uses the name and one that ignores it;
 * TypeScript accepts the version without a parameter, so all of them can be called alike with the
 * name. For example, the first Winter entry called with 'Aki' yields "The sake is hot, and the
 * room is not. Aki holds the cup longer than the rite asks, and passes it to you warm." Store the
 * finished string rather than the entry, since a function does not survive JSON.
 */
export const WEDDING_DAYS: Record<SeasonName, readonly ((name: string) => string)[]> = {
  Spring: [
    (name) =>
      `A petal comes down in the second cup, and ${name} drinks it rather than stop. Nine sips in all. Nobody in the room has ever counted so carefully.`,
    () => 'It rains on the procession, which the old women call lucky, and on their good sleeves, which they do not.',
  ],
  Summer: [
    () =>
      'The shutters stand open for air, and half the street watches the cups go round. At the third the frogs begin, and somebody’s uncle takes it for a toast.',
    (name) =>
      `${name} kneels very straight for as long as the cups take, and is the first to laugh when your foot turns out to be asleep.`,
  ],
  Autumn: [
    (name) =>
      `The guests come from the fields with straw on them still. ${name} sees a stalk on your collar at the first cup, and leaves it there until the third.`,
    () =>
      'The lantern bearer loses his way between two houses that can see each other. By the time the door opens, the whole street is carrying lights.',
  ],
  Winter: [
    (name) =>
      `The sake is hot, and the room is not. ${name} holds the cup longer than the rite asks, and passes it to you warm.`,
    () =>
      'Snow has closed the road, so half the guests are neighbours who only came to look. They are given cups too, and nobody goes home before the charcoal does.',
  ],
};

/** Who is in the room. {one} and {other} are guests, {them} is the one who is wed to the head. */
export const GUEST_WORDS = {
  parents: [
    '{one} and {other} sit where the parents sit, and take great care not to look at each other.',
    '{one} has been told twice not to give advice. {other} did the telling, and is giving it now.',
    '{other} has brought the good mats from home. {one} carried them, and says so.',
  ],
  parent: [
    '{one} sits beside an empty cushion, and has laid a fan on it.',
    '{one} has come alone, early, and has already mended a hinge.',
  ],
  noParents: [
    'Nobody sits where {them}’s parents would sit. Two cushions lie there all the same.',
    'Somebody’s old aunt has taken the parents’ place, and plays it with some severity.',
  ],
  friend: [
    '{one} has been here since the morning, and has moved the screens three times.',
    '{one} was asked to say a few words, and is seen counting them on the fingers.',
    '{one} has come in borrowed sleeves and cannot lower the arms.',
  ],
  child: [
    '{one} has been promised a rice cake for sitting still, and is owed two by now.',
    '{one} asks aloud when it begins. It has begun.',
  ],
  retainer: [
    '{one} keeps the door, and has let everybody in.',
    '{one} has left the sword outside, and keeps reaching for it to have something to hold.',
  ],
  nobody: ['Of your own people nobody is here. The neighbours have moved up, so that it does not show.'],
} as const satisfies Record<string, readonly string[]>;

/** After the last cup, by how the match was made. */
export const LAST_CUP = {
  courted: [
    '“I counted the outings,” says {them}, when the others have begun to eat. “You were late to every one.”',
    '{them} turns the empty cup over to see who made it, and then puts it into your sleeve. Nobody is meant to have seen.',
    '“So that is done,” says {them}, very low, and does not let go of your hand to take the chopsticks.',
  ],
  introduced: [
    '{them} has known you since this morning. “I am told that you snore,” {them} says. “By whom?” It is a beginning.',
    'You and {them} reach for the same dish, and both draw back, and both reach again. The go-between writes something down.',
  ],
  arranged: [
    '{them} bows to the hall, to the guests, and last to you, and there is a little more in the last one than was asked for.',
    '“They say that you keep your word,” says {them}. “That will do to begin with.”',
  ],
  command: [
    '{them} sets the cup down full. Nobody in the room says anything about it, and nobody will.',
    '{them} drinks, because it was written that they would. The place beside you stays as wide as it can be made.',
  ],
} as const satisfies Record<string, readonly string[]>;

/** Where one of the two was not asked. */
export const WED_BY_DECREE = {
  room: 'The room is full. Everybody in it was told to come.',
  cups: 'Three cups go round, three sips from each. It is very quiet, and one hears every one of them.',
} as const;

/** What the head remembers of a child's wedding. {child} is of the house, {them} marries into it. */
export const CHILDREN_WED: readonly string[] = [
  'You had prepared something to say, and said “Eat, eat” instead.',
  '{child} looked round once at the door, as on the first day of lessons.',
  '{them} called you by the name that only family uses, and went red to the ears.',
  'The cups were the ones from your own wedding. One has a new chip, and nobody has confessed.',
  'It was a short walk between two gates. You carried the lantern, and were in no hurry.',
  'Late in the evening somebody put a blanket round you. You had only closed your eyes to listen.',
];
