/** What the journal hears of other people's lands. */

/**
 * For people whom age or illness has taken in other settlements, together in one line. {count} is a number above one.
 * Those who die here, kin, friends, matches and rulers keep their own lines.
 */
export const DISTANT_DEATHS: readonly string[] = [
  'Word comes of {count} deaths in other towns. They were old, most of them, and somebody’s.',
  'At the inn they drink to the {count} who have died in other towns since the last season, and then look round the table.',
  'The pilgrims have brought {count} names from other towns, to have a stick of incense lit for each.',
  'In the temples of the province {count} names have been read out. In every one of them somebody looked up.',
  'A courier has gone through with {count} letters for the province that nobody is in a hurry to open.',
  'Elsewhere in the province {count} doors have a white lantern this season. The road goes past them, and the people on it lower their voices.',
];
