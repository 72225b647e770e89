/** What a lord says from the high seat to whoever comes into the hall. {name} is a foe, or the field of a battle. */
import type { DeedKind } from '../../rules/records/house';

/**
 * The lord's remarks on one piece of work, split by how it ended. The table below is keyed by the
 * id of the work: all seven ids of SERVICE_DUTIES are there, and three commissions besides. Its
 * key type is plain string, so the compiler notices neither a misspelt id nor a new duty that has
 * no words yet. There are just two sides here, while DUTY_REWARDS grades an outcome in five tiers,
 * so whoever picks a line has to fold the tiers into done or undone first.
 */
interface WordsOnWork {
  /**
   * Said when the work succeeded, and the lines take that for granted: the rice is in, the hill is
   * quiet, the debt is paid. Each duty has three of them and each commission two, so a choice
   * among them must go by the length of the list, not by a fixed number. The type would allow an
   * empty list, which would leave nothing to say; every entry below is filled. The curly quotation
   * marks are part of the text, so whatever shows a line need not add its own.
   */
  readonly done: readonly string[];
  /**
   * Said when the work came to nothing. For the duties the lines speak of an attempt that went
   * wrong, such as a patrol that was seen and robbed all the same. For the commissions they also
   * fit work that was never done: the day set for the village has gone, or the other house has
   * heard nothing. Each entry has two. Unlike some of the lines on deeds, neither these nor the
   * done ones contain {name}, so they can be shown as they stand.
   */
  readonly undone: readonly string[];
}

/** To a sworn sword who has come back from a duty or from a commission. */
export const WORDS_ON_WORK: Readonly<Record<string, WordsOnWork>> = {
  'duty-patrol': {
    done: [
      '“Nothing happened on the roads. I am told that this is what you did there.”',
      '“The ferryman no longer asks me for a guard. I gather that you walked past him slowly enough.”',
      '“Somebody has been sleeping with his door open. I have it from him in writing.”',
    ],
    undone: [
      '“The patrol was seen at three places. So were the thieves, and they were punctual.”',
      '“I have a complaint here from the ferry. It is mostly about the silence.”',
    ],
  },
  'duty-message': {
    done: [
      '“The border post has answered. They write that you were wet and my letter was not.”',
      '“I had the reply before I had thought of the next question. I shall have to think faster.”',
      '“The captain praises your feet. He has never praised my handwriting.”',
    ],
    undone: [
      '“My letter has come back to me by another road, with mud on it and other people’s opinions.”',
      '“They ask me politely whether I have forgotten how to write.”',
    ],
  },
  'duty-ceremony': {
    done: [
      '“You stood for an hour and nobody remembers you. That is exactly how it is done.”',
      '“The abbot asks who it was that I sent. He asks it as one asks after a cook.”',
      '“The priests have written about your back, and how straight it was. Four lines, on good paper.”',
    ],
    undone: [
      '“The abbot has forgiven me. Until his letter came I did not know that I needed it.”',
      '“You bowed, I hear. To whom is still being discussed.”',
    ],
  },
  'duty-taxes': {
    done: [
      '“The rice is in, and only one headman has complained to me in verse. Usually it is three.”',
      '“My clerk has weighed it all again and is sulking. It is right to the cup.”',
      '“In the last village you ate what they ate, I hear. I noticed it in the sum. I did not mind.”',
    ],
    undone: [
      '“I own forty sacks that I have been told about and cannot find.”',
      '“The headmen send you their regards, all of them, and warmly. That worries me.”',
    ],
  },
  'duty-bandits': {
    done: [
      '“Two carters have been singing in my yard since noon, and I am told that it is your doing. Teach them another song.”',
      '“The hill is quiet. My hunters complain that it is full of other people’s pots.”',
      '“One of your bandits has asked whether I am hiring. I said that the place was taken.”',
    ],
    undone: [
      '“The bandits have sent a boy with your hat. They say that you left it.”',
      '“That road is still theirs. They have begun to mend it, and I find that insulting.”',
    ],
  },
  'duty-drill': {
    done: [
      '“I watched them from the gallery. They turned all at once, and the pigeons left.”',
      '“Forty men and one footstep. The plaster has come down in the tea room.”',
      '“One of the spearmen has saluted my gardener. They mean it now.”',
    ],
    undone: [
      '“I watched them from the gallery. I have had the gallery closed.”',
      '“Nobody was hurt, I am assured. They say it as one says it after an earthquake.”',
    ],
  },
  'duty-command': {
    done: [
      '“I slept on the road. I have not done that since I was carried in a basket.”',
      '“You took us round by the long way. I was angry until I heard who had been waiting on the short one.”',
      '“An arrow reached my bedding, and I was not in it. I call that planning.”',
    ],
    undone: [
      '“So now I have seen the marsh. I had been content to own it.”',
      '“The bearers ask whether they may choose the road next time. I said that I would put it to you.”',
    ],
  },
  'clear-bandits': {
    done: [
      '“The headman has sent dried persimmons. Half of them are yours, and the stalks are his idea of a joke.”',
      '“They have hung the village gate again, and they leave it open. Three people have told me so, and one of them was crying.”',
    ],
    undone: [
      '“I gave you a village to look after, and a day to do it by. The day has gone. Some of the village has, too.”',
      '“They have paid the bandits off themselves. They sent me the account, and your name is written under the sum.”',
    ],
  },
  'deliver-dispatch': {
    done: [
      '“The answer is friendly, and a little frightened. You must have handed it over with the right face.”',
      '“The seal was whole, they write, and you would not sit down. Good on both counts.”',
    ],
    undone: [
      '“They write to ask whether I am ill, having heard nothing. I have let somebody else carry the answer.”',
      '“That letter said something clever about the autumn. It is not autumn any more, in that letter.”',
    ],
  },
  'collect-debt': {
    done: [
      '“They have paid, and thanked me for the reminder. What did you do? No. Do not tell me.”',
      '“The chest is in, and my clerk has gone in after it. We shall see him at supper.”',
    ],
    undone: [
      '“They still owe me the money. Now they owe it to me with confidence.”',
      '“The clerk has moved that debt to another page. It is the page with the floods.”',
    ],
  },
};

/** To a sworn sword of whom something else has been heard. */
export const WORDS_ON_DEEDS: Readonly<Partial<Record<DeedKind, readonly string[]>>> = {
  oath: [
    '“So you are mine. The clerk will show you your peg. It is the one in the draught; people move up.”',
    '“You knelt well. Now get up. The work in this house does not come to people on their knees.”',
  ],
  rank: [
    '“It suits you. Wear it out of doors for a while, until it stops creaking.”',
    '“They will bow lower to you now, and tell you less. I was not warned of that, so I warn you.”',
  ],
  duel: [
    '“You have beaten {name}. My guards were out in the yard at dawn with wooden swords. I did not know that they knew about dawn.”',
    '“{name} lost to one of my people. I have had it told to me twice, and I intend to ask for it at supper.”',
  ],
  defeat: ['“{name} had the better of you. It is written down nowhere in this house. I have looked.”'],
  tournament: ['“You won, and they shouted for my house. I had forgotten what that sounds like.”'],
  battle: [
    '“At {name} you were in front, they tell me. Be there the next time, too, and come back like this.”',
    '“I have had {name} painted on the screen behind me. You are the one with the sword. So is everybody.”',
  ],
  'battle-missed': [
    '“We fought at {name}. They looked for you on the left, and then they looked for you on the right.”',
    '“Your spear was at {name}. It stood in the ground and did nothing. I had hoped for more from the two of you.”',
  ],
  fire: ['“You carried water with all the others. All the others have been here to tell me so, one by one.”'],
  killing: [
    '“Somebody is dead, and people see my crest on your sleeve before they look away. Think of that, the next time.”',
  ],
  robbery: ['“There is talk of a purse. I ask nothing. I only mention that I hear well.”'],
  wedding: ['“You have married. You will want to be at home at night. I shall try to have my wars by day.”'],
  birth: ['“A child! Bring it. It may cry in here if it likes; the clerks do.”'],
  'lost-child': ['“Sit down. Whatever lies on that table can go on lying there.”'],
  'lost-spouse': ['“Sit down. Nobody will come in. I have told them that I am busy, and I am.”'],
};

/** As things stand between the two of them; the first that holds is said. */
export const WORDS_IN_THE_HALL = {
  wanted: [
    '“You are on a list of mine. It is not the one for tea.”',
    '“I admire your nerve. My guards admire the price.”',
  ],
  elsewhere: [
    '“That is not my crest on your sleeve. Say at home that I was courteous.”',
    '“You serve a neighbour of mine. Sit where I can see both your hands, and have some tea.”',
  ],
  welcome: [
    '“I have heard your name, and not from anybody who owes me money. Whom do you serve?”',
    '“There is a peg free by the door. I mention it to people who stand up straight.”',
  ],
  heardOf: [
    '“Your name has been up these steps before you. It was better dressed.”',
    '“My clerk has your name in three letters this month, and spelt three ways. Which of them came through the door?”',
    '“They talk of you at my gate. I am told that it is mostly praise, by the people who do the praising.”',
  ],
  stranger: [
    '“I do not know you. That is no reproach. I do not know most people.”',
    '“Everybody who kneels there wants something. Surprise me, or be quick.”',
    '“They announced you, and I did not catch it. Do something, and I shall catch it the next time.”',
  ],
  war: [
    '“My spears are on the road, and you are in my hall. One of us has not heard the drums.”',
    '“Eat something, and then go where the banner went.”',
  ],
  finished: [
    '“You have the face of somebody who has finished something. Well?”',
    '“Do not stand there being modest. Is it done?”',
  ],
  pressing: [
    '“I have been counting the days that you have left. I did not need the other hand.”',
    '“Why are you here? What I asked of you is not here.”',
  ],
  offered: [
    '“There is a paper on that table with your name on it. Read it first, and ask how I am afterwards.”',
    '“Good, you were told. I have something that wants doing by somebody who comes back.”',
  ],
  carried: [
    '“My business is still up your sleeve, I see. It will not grow any shorter in this room.”',
    '“Have you lost your way? You are holding the charge, and this is where you were given it.”',
  ],
  ripe: [
    '“I have been reading the list of ranks, and then I looked at you. We shall speak when the season turns.”',
    '“My clerk has bought new ink. He only does that before he has to write down a new title.”',
  ],
  missed: [
    '“There you are. I had begun to describe you to people.”',
    '“You are still on my rolls. I have just had the clerk look.”',
  ],
  idle: [
    '“My roof is dry and my neighbours are polite. Something is wrong. Go and walk the roads.”',
    '“The clerk has a list of things that nobody wants to do. You are welcome to read it.”',
    '“Come nearer. From back there you look like somebody who wants money.”',
    '“I have been read to since breakfast. Tell me something that is not a number.”',
    '“If the clerk says that nothing is wanted, he has lost the list again.”',
  ],
} as const;
