/**
 * What is said about work for others: to strangers, over the counter, and afterwards to whoever has done it. `{place}` is the
 * settlement, `{target}` where the way leads, `{giver}` who asks, `{goods}` what is asked for, `{foe}` who is no more.
 */
import type { QuestKind } from '../../rules/records/undertakings';

/** What a newcomer can be sent to at once. */
export type ErrandKind = 'deliver-letter' | 'escort-pilgrim' | 'gather-goods';
type Words = readonly string[];

/** Called out to somebody who comes to a settlement for the first time. */
export const STREET_HINTS: Readonly<Record<ErrandKind, Words>> = {
  'deliver-letter': [
    '“New in {place}? Start at the general store. A letter for {target} has hung on its board so long that we have all read the outside.”',
    '“{place} pays nobody in advance, but it does pay. There is a letter for {target} on the board in the store.”',
    '“If you mean to leave {place} again, leave by way of the store. A letter for {target} hangs there, with a purse behind it.”',
  ],
  'escort-pilgrim': [
    '“Somebody in {place} wants to see {target} before the knees go. The board in the store says who, and what a companion is paid.”',
    '“Read the board in the general store of {place}. A pilgrim has to be walked to {target}, and everybody here has found a reason.”',
    '“Can you walk slowly? Then {place} has work for you: a pilgrim for {target}. Ask at the board in the store.”',
  ],
  'gather-goods': [
    '“You have a back, I see. In {place} that is a trade: there is a call for {goods} on the board in the store.”',
    '“In {place} it is {goods} this season. The one who wants it is {giver}, and the price is on the board in the store.”',
    '“Say {goods} in {place} and you will be sent to {giver}. It has been on the board in the store for days.”',
  ],
};

/** From the keeper of the store, whose wall the board hangs on. */
export const STORE_HINTS: Readonly<Record<ErrandKind, Words>> = {
  'deliver-letter': [
    '“There is a letter for {target} on my board, and it is beginning to fade.”',
    '“Take the letter for {target} off my wall, and I can hang a hat there.”',
  ],
  'escort-pilgrim': [
    '“If you are going to {target}, there is a pilgrim on my board who would go with you.”',
    '“Somebody comes in every morning to ask whether anybody is walking to {target}.”',
  ],
  'gather-goods': [
    '“There is a call for {goods} on the board, and yes, I know what I sell.”',
    '“Whoever wants {goods} could buy it here, but then it would have to be carried.”',
  ],
};

/** At the inn and in the tavern, where people ask who has time. */
export const TABLE_HINTS: Readonly<Record<ErrandKind, Words>> = {
  'deliver-letter': [
    '“If it is work you want, {giver} has a letter for {target}; it hangs in the store.”',
    '“Two carters have refused the letter for {target}, and they were going there.”',
  ],
  'escort-pilgrim': [
    '“There is a pilgrim about who asks every guest whether they are going to {target}.”',
    '“Read the board in the store; somebody needs company as far as {target}.”',
  ],
  'gather-goods': [
    '“You would do {giver} a kindness with some {goods}, and yourself one with the price.”',
    '“There is a paper about {goods} on the store’s board, and nobody has taken it down.”',
  ],
};

/** From whoever has taken in what the head brought to them from elsewhere. */
export const RECEIVED: Readonly<Record<'deliver-letter' | 'escort-pilgrim', Words>> = {
  'deliver-letter': [
    '“Your letter came with its seal whole. I looked twice, out of habit.”',
    '“It was bad news, but it was on time. I have written that back, too.”',
    '“I have read it four times now. You might have walked slower; I was happier not knowing.”',
  ],
  'escort-pilgrim': [
    '“The one you brought still asks after you, and gets your name nearly right.”',
    '“Not one blister on that pilgrim. I did not know that you could promise that.”',
    '“You waited at the foot of the steps until the prayer was over. It was noticed.”',
  ],
};

/** From whoever had asked for it. */
export const THANKS: Readonly<Record<QuestKind, Words>> = {
  'deliver-letter': [
    '“There has been an answer, and the answer has questions. But it arrived.”',
    '“I had begun a second letter, in case of you. I have used it to light the stove.”',
  ],
  'escort-pilgrim': [
    '“You walked at the pace of the slowest. People talk about that.”',
    '“Word has come from {target}: safe, and complaining. So all is well.”',
  ],
  'gather-goods': [
    '“We have been careful with what you brought. There is still some of it left.”',
    '“You came back with the right thing and the right amount. I have a brother who cannot do that.”',
    '“I had told everybody you would come, and then I had to look surprised.”',
  ],
  'bounty-outlaw': [
    '“We heard about {foe}. The children play it in the yard, and nobody wants to be him.”',
    '“The road has been quiet since {foe}. People have gone back to complaining about the mud.”',
  ],
  'clear-bandits': [
    '“The carts go out at dawn again. Nobody says why, but they bow in your direction.”',
    '“There is smoke from farms that had none. That is your doing, and it has been noted.”',
  ],
  'forge-blade': [
    '“Hoes, since then. Good ones. Do not let it rust.”',
    '“You wear it on the left. So it hangs well. I had wondered.”',
  ],
  'explore-site': [
    '“You went in and you came out again. Around here we count the second half.”',
    '“I have stopped looking up the hill at night. Thank you for that.”',
  ],
};

/** Called out in the street to whoever comes back to a settlement that has reason to remember them. */
export const REMEMBERED: Readonly<Record<QuestKind, Words>> = {
  'deliver-letter': [
    '“That is the one who carries letters and does not read them.”',
    '“Back in {place}? Wait, I have a cousin who writes.”',
  ],
  'escort-pilgrim': [
    '“I know you. You came in with the pilgrim, and carried the bundle.”',
    '“Welcome back to {place}. Slowly, as ever.”',
  ],
  'gather-goods': [
    '“Look, it is the {goods}! I mean the one who brought it.”',
    '“You are back in {place}. Did you bring anything this time?”',
  ],
  'bounty-outlaw': [
    '“Make room. That is the one who went after {foe}, and came back alone.”',
    '“You may leave your door open in {place} now. {foe} will not be coming.”',
  ],
  'clear-bandits': [
    '“Stand up straight, that is who cleared the road.”',
    '“They sleep at night in {place} again, thanks to that one there.”',
  ],
  'forge-blade': ['“Do not stare at the sword. All right, stare, but do not point.”'],
  'explore-site': ['“That is the one who went up there. Ask, go on. No, you ask.”'],
};
