/** How the three cups went round at a wedding, by season. */
import type { SeasonName } from '../../rules/base/calendar';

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
