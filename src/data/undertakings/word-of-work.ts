/**
 * What is said about work for others: over the counter, and afterwards to whoever has done it. `{place}` is the
 * settlement, `{target}` where the way leads, `{giver}` who asks, `{goods}` what is asked for, `{foe}` who is no more.
 */
import type { QuestKind } from '../../rules/records/undertakings';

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

/** From whoever has taken in what the head brought to them from elsewhere. */
export const RECEIVED: Readonly<Record<'deliver-letter' | 'escort-pilgrim', Words>> = {
  'deliver-letter': [
    '“Your letter came with its seal whole. I looked twice, out of habit.”',
    '“It was bad news, but it was on time. I have written that back, too.”',
    '“I have read it four times now. You might have walked slower; I was happier not knowing.”',
    '“I have answered it, torn that up, and answered it. Thank you, I think.”',
    '“It was from my brother. He writes as he talks, so I am still reading.”',
    '“Not a corner bent. Who taught you to carry things?”',
  ],
  'escort-pilgrim': [
    '“The one you brought still asks after you, and gets your name nearly right.”',
    '“Not one blister on that pilgrim. I did not know that you could promise that.”',
    '“You waited at the foot of the steps until the prayer was over. It was noticed.”',
    '“The one you brought has lit a stick of incense for you. For your feet, to be exact.”',
    '“Whoever brings a pilgrim is asked in for tea. You had gone before it boiled.”',
    '“They say that you told jokes as far as the shrine gate, and not one step further.”',
  ],
};

/** From whoever had asked for it. */
export const THANKS: Readonly<Record<QuestKind, Words>> = {
  'deliver-letter': [
    '“There has been an answer, and the answer has questions. But it arrived.”',
    '“I had begun a second letter, in case of you. I have used it to light the stove.”',
    '“It arrived, and before the wedding that it was about. I had not counted on both.”',
    '“I hear that you knocked, bowed and went. Most of them stay until they are fed.”',
    '“Now I can stop composing the letter about the letter.”',
  ],
  'escort-pilgrim': [
    '“You walked at the pace of the slowest. People talk about that.”',
    '“Word has come from {target}: safe, and complaining. So all is well.”',
    '“You have been prayed for in {target}. By name, as far as it was known.”',
    '“I would not have walked all that way beside that cough. You did, and have never mentioned it.”',
  ],
  'gather-goods': [
    '“We have been careful with what you brought. There is still some of it left.”',
    '“You came back with the right thing and the right amount. I have a brother who cannot do that.”',
    '“I had told everybody you would come, and then I had to look surprised.”',
    '“It was the last thing wanting. Now something else is, but nobody blames you.”',
    '“I had meant to make it last. Then we had guests.”',
  ],
  'bounty-outlaw': [
    '“We heard about {foe}. The children play it in the yard, and nobody wants to be him.”',
    '“The road has been quiet since {foe}. People have gone back to complaining about the mud.”',
    '“My sister has walked to the next village alone, and back, only because she could.”',
    '“They have taken down the picture of {foe}. Was it like him? I suppose that you would know.”',
    '“{foe} owed me for a hat. I have decided to let it go.”',
  ],
  'clear-bandits': [
    '“The carts go out at dawn again. Nobody says why, but they bow in your direction.”',
    '“There is smoke from farms that had none. That is your doing, and it has been noted.”',
    '“We leave the gate open by day. The hinge had to be told what to do.”',
    '“My brother’s boy wants to be you. Last year he wanted to be a bandit, so that is something.”',
  ],
  'forge-blade': [
    '“Hoes, since then. Good ones. Do not let it rust.”',
    '“You wear it on the left. So it hangs well. I had wondered.”',
  ],
  'explore-site': [
    '“You went in and you came out again. Around here we count the second half.”',
    '“I have stopped looking up the hill at night. Thank you for that.”',
    '“So it is only a hill. I am a little sorry, and I sleep.”',
    '“I have told them what you found there. They keep asking me what you did not.”',
  ],
};
