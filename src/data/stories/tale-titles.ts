/** The tales by name, for lists and for talk: whom each is about, and what its work is played as. Their words stand apart. */

/** Whom a tale is about. Each role has eight tales. */
export type TaleRole =
  'lord' | 'emperor' | 'retainer' | 'spouse' | 'child' | 'merchant' | 'monk' | 'peasant' | 'traveler';

/** What the work chapter of a tale is played as. */
export type TaleActivity =
  'weigh' | 'mend' | 'target' | 'tea' | 'poetry' | 'care' | 'brush' | 'hawk' | 'rhythm' | 'pan' | 'breath' | 'escape';

/**
 * Nine lists of eight, so 72 tales, each a pair of title first and activity second. The record
 * type makes the compiler ask for a list for every role, but it does not count the entries, so
 * keeping eight in each is up to whoever edits here. A tale carries no id of its own: it is found
 * by role and position, as merchant[0] gives 'The Honest Counterweight' and 'weigh', and inserting
 * or reordering shifts the positions behind it. 'weigh', 'mend', 'poetry' and 'hawk' each stand
 * here once, so changing that one entry leaves the activity without a tale. Titles use the curved
 * apostrophe, which a straight one does not match.
 */
export const TALE_TITLES: Readonly<Record<TaleRole, readonly (readonly [title: string, activity: TaleActivity])[]>> = {
  lord: [
    ['The Winter Roll', 'brush'],
    ['A Bridge Without a Banner', 'pan'],
    ['The Borrowed Crest', 'target'],
    ['The Orchard Judgment', 'brush'],
    ['The General’s Empty Chair', 'breath'],
    ['The Festival Levy', 'rhythm'],
    ['The Surveyor’s Daughter', 'brush'],
    ['The Unlocked Granary', 'pan'],
  ],
  emperor: [
    ['Ink Beneath the Gold', 'brush'],
    ['The Bell of Two Reigns', 'rhythm'],
    ['A Map Without the North', 'brush'],
    ['The Emperor’s Plain Bowl', 'tea'],
    ['The Astronomer’s Cloud', 'brush'],
    ['The Silent Envoy', 'breath'],
    ['The Garden Gate at Dawn', 'hawk'],
    ['The Petition Sewn in Silk', 'brush'],
  ],
  retainer: [
    ['The Sword Left at Home', 'target'],
    ['A Soldier’s Letters', 'brush'],
    ['The Night Watch Debts', 'breath'],
    ['The Younger Recruit', 'target'],
    ['The Promise at the Ford', 'escape'],
    ['The Captain’s Small Hand', 'brush'],
    ['A Place on the Mat', 'rhythm'],
    ['The Shield That Returned', 'pan'],
  ],
  spouse: [
    ['The Room with Morning Light', 'brush'],
    ['The Name Before Marriage', 'brush'],
    ['The Festival We Missed', 'rhythm'],
    ['A Debt Never Mentioned', 'tea'],
    ['The Bowl with the Crack', 'mend'],
    ['The Letter Addressed to Both', 'brush'],
    ['The Guest Who Stayed', 'care'],
    ['Two Wishes for Spring', 'tea'],
  ],
  child: [
    ['The Kite Beyond the Wall', 'brush'],
    ['The Beetle in the Lacquer Box', 'care'],
    ['The Second-Best Poem', 'poetry'],
    ['The Smallest Practice Sword', 'target'],
    ['A Friend at the Servants’ Gate', 'escape'],
    ['The Missing Seedling', 'pan'],
    ['The Map of Home', 'brush'],
    ['The Apology Left on the Step', 'breath'],
  ],
  merchant: [
    ['The Honest Counterweight', 'weigh'],
    ['The Dye That Changed in Rain', 'brush'],
    ['The Empty Stall at Noon', 'rhythm'],
    ['The Ledger in Two Hands', 'brush'],
    ['Salt Before Silver', 'pan'],
    ['The Customer Who Cannot Read', 'brush'],
    ['The Apprentice’s First Bargain', 'tea'],
    ['The Stall Reserved for Tomorrow', 'target'],
  ],
  monk: [
    ['A Name Missing from the Bell', 'brush'],
    ['The Fox at the Offering Bowl', 'care'],
    ['The Novice Who Fell Asleep', 'breath'],
    ['The Buddha Behind the Screen', 'brush'],
    ['The Funeral without Incense', 'breath'],
    ['The Two Copies of the Sutra', 'brush'],
    ['The Pilgrim’s Last Hill', 'escape'],
    ['The Garden That Fed the Kitchen', 'pan'],
  ],
  peasant: [
    ['Seed Under the Floor', 'pan'],
    ['The Scarecrow’s Good Coat', 'brush'],
    ['The Rice Birds’ Share', 'target'],
    ['The Well That Tasted of Iron', 'pan'],
    ['The Borrowed Ox', 'care'],
    ['The Harvest Song without a Verse', 'rhythm'],
    ['The Daughter’s Account Book', 'brush'],
    ['The Last Strip of Common Ground', 'escape'],
  ],
  traveler: [
    ['The Name Hidden in the Hem', 'brush'],
    ['The Instrument with One Silent String', 'rhythm'],
    ['The Physician’s Red Thread', 'care'],
    ['The Map Folded Against the Rain', 'brush'],
    ['The Swordsmith’s Unfinished Mark', 'brush'],
    ['The Dancer at the Wrong Gate', 'breath'],
    ['The Heir Who Chose the Road', 'escape'],
    ['The Recipe Remembered by Scent', 'tea'],
  ],
};
