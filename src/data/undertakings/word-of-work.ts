/**
 * What is said about work over the counter. `{place}` is the settlement, `{target}` where the way leads, `{giver}` who asks,
 * `{goods}` what is asked for.
 */

/** What a newcomer can be sent to at once. */
export type ErrandKind = 'deliver-letter' | 'escort-pilgrim' | 'gather-goods';
type Words = readonly string[];

/** From the keeper of the store, whose wall the board hangs on. */
export const STORE_HINTS: Readonly<Record<ErrandKind, Words>> = {
  'deliver-letter': [
    '“There is a letter for {target} on my board, and it is beginning to fade.”',
    '“Take the letter for {target} off my wall, and I can hang a hat there.”',
    '“The letter for {target} has hung here so long that customers ask after it.”',
    '“Nobody has taken the letter for {target}. The spider has, a little.”',
    '“There is a letter for {target} over there. It was urgent, once.”',
  ],
  'escort-pilgrim': [
    '“If you are going to {target}, there is a pilgrim on my board who would go with you.”',
    '“Somebody comes in every morning to ask whether anybody is walking to {target}.”',
    '“There is a pilgrim for {target} on the board. I have sold the sandals already.”',
    '“One for {target}, on foot, with prayers. The paper hangs under the fish prices.”',
    '“Do you snore? The pilgrim for {target} would like to know before anything is settled.”',
  ],
  'gather-goods': [
    '“There is a call for {goods} on the board, and yes, I know what I sell.”',
    '“Whoever wants {goods} could buy it here, but then it would have to be carried.”',
    '“That paper about {goods} has been read by everybody who has none.”',
    '“They want {goods}, it says there. They want it as if it grew on my board.”',
  ],
};

/** At the inn and in the tavern, where people ask who has time. */
export const TABLE_HINTS: Readonly<Record<ErrandKind, Words>> = {
  'deliver-letter': [
    '“If it is work you want, {giver} has a letter for {target}; it hangs in the store.”',
    '“Two carters have refused the letter for {target}, and they were going there.”',
    '“{giver} has been in again about the letter for {target}. The whole bench said no.”',
    '“There is a purse in the store for whoever takes a letter to {target}. It is the walk that people mind.”',
  ],
  'escort-pilgrim': [
    '“There is a pilgrim about who asks every guest whether they are going to {target}.”',
    '“Read the board in the store; somebody needs company as far as {target}.”',
    '“Somebody here is praying for company to {target}. You could save the kami the trouble; it is on the board in the store.”',
    '“Good sandals. There is a pilgrim for {target} on the store’s board who looks at nothing else.”',
  ],
  'gather-goods': [
    '“You would do {giver} a kindness with some {goods}, and yourself one with the price.”',
    '“There is a paper about {goods} on the store’s board, and nobody has taken it down.”',
    '“If {giver} asks, I have no {goods}. If you have, the paper is in the store.”',
    '“They are short of {goods} here. One can tell by how they speak of it.”',
  ],
};
