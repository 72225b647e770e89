/** What people say over a board of gomoku, by their temper. Most of the time they say nothing. */
import type { NpcRole } from '../../rules/records/people';

/**
 * Links the two tables below: `ROLE_TEMPERS` gives two of these for each role, and the one settled
 * on is the outer key into `GOMOKU_WORDS`. A monk, for example, comes out as `calm` from index 0
 * or `merry` from index 1. No role has `young` in its pair, so that temper is not reached by way
 * of a role and has to be chosen on other grounds. A temper added here must also get an entry in
 * `GOMOKU_WORDS` with all seven moments before the code compiles, whereas `ROLE_TEMPERS` goes on
 * compiling without using it.
 */
export type GomokuTemper = 'calm' | 'proud' | 'merry' | 'gruff' | 'sharp' | 'young';

/** `attacks`: four in a row stand. `stops`: the player's four are cut off. */
export type GomokuMoment = 'sits' | 'ponders' | 'attacks' | 'stops' | 'wins' | 'loses' | 'draws';

/** Two ways to be; which it is, is settled by who they are. */
export const ROLE_TEMPERS: Readonly<Record<NpcRole, readonly [GomokuTemper, GomokuTemper]>> = {
  emperor: ['proud', 'calm'],
  lord: ['proud', 'sharp'],
  monk: ['calm', 'merry'],
  officer: ['proud', 'sharp'],
  physician: ['calm', 'sharp'],
  samurai: ['proud', 'gruff'],
  talvo: ['merry', 'gruff'],
  merchant: ['sharp', 'merry'],
  lady: ['calm', 'sharp'],
  courtesan: ['merry', 'sharp'],
  blacksmith: ['gruff', 'merry'],
  peasant: ['gruff', 'merry'],
};

/**
 * Read by temper first, then by moment. The two nested records make the compiler insist on all 42
 * lists, but not on a line in each: an empty list would compile, and a pick from it would give
 * undefined. Every temper has four lines for `ponders`, one for `draws` and two for each other
 * moment, so index 3 is good only while pondering. The speaker is the player's opponent: `wins`
 * means that the speaker has made five, `loses` that the player has. Several lines take it that
 * the player has black and begins, and would be wrong with the colours changed over.
 */
export const GOMOKU_WORDS: Readonly<Record<GomokuTemper, Readonly<Record<GomokuMoment, readonly string[]>>>> = {
  calm: {
    sits: ['“Take your time. I have brought mine.”', '“White is what is left to me. I have made do with less.”'],
    ponders: [
      '“Your last stone is a good question. I am looking for a small answer.”',
      '“There was a fly on that point. I had taken it for a plan.”',
      '“My teacher lost to everybody, and learned from each of them.”',
      '“Listen. The rain has stopped. Or it was never raining.”',
    ],
    attacks: ['“You will want to look at this corner.”', '“Four. I mention it because you are a guest.”'],
    stops: ['“That door I would rather keep shut.”', '“Forgive me. Habit.”'],
    wins: [
      '“Five. It was closer than it looks from your side.”',
      '“Thank you. I shall play it again on the way home.”',
    ],
    loses: ['“Five, and I helped you with two of them.”', '“So that is what you were building. It is well made.”'],
    draws: ['“Nobody has won, and the tea is cold. A fair game.”'],
  },
  proud: {
    sits: ['“Black. By all means begin; somebody has to.”', '“I play quickly. Do not take it for politeness.”'],
    ponders: [
      '“Is that a plan, or did your sleeve catch?”',
      '“I once saw this position played well.”',
      '“Sit up. The board can tell.”',
      '“You may take longer. It will not help, but you may.”',
    ],
    attacks: ['“Four. I trust that you can count.”', '“I should look to that line, in your place.”'],
    stops: ['“Did you think that I was admiring the grain?”', '“No.”'],
    wins: ['“Five. You may tell people that it took some time.”', '“Again some day, when you have recovered.”'],
    loses: ['“The light was on your side.”', '“Five. We shall not speak of this in company.”'],
    draws: ['“Neither of us. It is what I had decided on.”'],
  },
  merry: {
    sits: ['“At home they think that I am at the temple. Begin!”', '“If I hum, I am losing. If I sing, you are.”'],
    ponders: [
      '“I had a plan a moment ago. It was round.”',
      '“Do not mind my face. It does that with good news, too.”',
      '“If you let me win, I shall deny it everywhere.”',
      '“I am told that one should think before one sets it down. Too late!”',
    ],
    attacks: ['“Look at them, standing in a queue!”', '“Four little ducks, and room for a fifth.”'],
    stops: ['“Sorry! Was somebody sitting there?”', '“And whose elbow is that in your row? Mine!”'],
    wins: ['“Five! Somebody write down the day!”', '“Ha! And I was aiming at the other row!”'],
    loses: ['“Well, I was only going to spend it on something sensible.”', '“Five? Where? … Oh. There.”'],
    draws: ['“Full! Not a seat left in the house!”'],
  },
  gruff: {
    sits: ['“Sit. Talk is for whoever is winning.”', '“I set stones as I set fence posts. One, then the next.”'],
    ponders: [
      '“Hm.”',
      '“My hands are too big for this. Yours are too quick.”',
      '“I play better after the third cup. Or I mind less.”',
      '“Rain by morning. My knee says so. Your turn.”',
    ],
    attacks: ['“That is four. I am not hiding it.”', '“Mind your side.”'],
    stops: ['“Saw that.”', '“There is a wall there now.”'],
    wins: ['“Five. I will not make a speech.”', '“Done. You were watching the wrong end of it.”'],
    loses: ['“Take it. I have lost more to hail.”', '“Show me how you did that. No. Do not.”'],
    draws: ['“All that timber, and nothing built.”'],
  },
  sharp: {
    sits: [
      '“I do not play for the money. I play for what it does to people’s faces.”',
      '“Do begin. I like to know early whom I am dealing with.”',
    ],
    ponders: [
      '“You touched your ear. You did that before your last good idea, too.”',
      '“There are two ways out of this, and you like the wrong one.”',
      '“I could name you the price of every stone on this side.”',
      '“Somebody behind you has just shaken his head. I should not turn round.”',
    ],
    attacks: ['“One more, and it is paid for.”', '“You are looking left. That is very kind of you.”'],
    stops: ['“I saw you not looking at it.”', '“That one was never for sale.”'],
    wins: ['“Five. You gave it away some time ago, and so politely.”', '“Always a pleasure to deal with you.”'],
    loses: [
      '“Then I have paid for a lesson. I mean to get my money’s worth.”',
      '“You hid that well. I shall remember how.”',
    ],
    draws: ['“Nothing gained and nothing owed. I dislike it.”'],
  },
  young: {
    sits: ['“I know all the rules. Grandmother knows only some.”', '“If I win, you have to tell everybody.”'],
    ponders: [
      '“I am not thinking. I am pretending to, so that you worry.”',
      '“Do the black ones taste of anything?”',
      '“You take ages. Are you old?”',
      '“That one is the captain. And that one is his horse.”',
    ],
    attacks: ['“Do not look over there!”', '“One, two, three, four …”'],
    stops: ['“Ha! I saw it! I saw it!”', '“You cannot go there. I live there.”'],
    wins: ['“I won! And I was only using this hand!”', '“Five! Can we do it again, so that I win again?”'],
    loses: ['“That does not count. I was scratching.”', '“You are big. It is easier when you are big.”'],
    draws: ['“There is no room left. Who has the most? I have the most.”'],
  },
};
