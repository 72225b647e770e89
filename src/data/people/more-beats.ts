/** Further lines for the rounds of a talk, by who is spoken to. They are read like those of `PARLEY_BEATS`. */
import type { ParleyModeId } from './parley';

export interface Beats {
  readonly countered: readonly string[];
  readonly neutral: readonly string[];
  readonly punished: readonly string[];
}

export const MORE_BEATS: Readonly<Partial<Record<ParleyModeId, Beats>>> = {
  talk: {
    countered: [
      '{them} puts down what they were carrying.',
      'They had been about to go, and have stopped being about to.',
      'They laugh, and look surprised that it was them.',
      'It reminds them of somebody, and you get to hear of whom.',
      '{them} moves over, so that you can have the shade as well.',
      'They ask you a question back, the first today.',
      'They say “exactly”, and tap you on the arm with it.',
    ],
    neutral: [
      'They say that it is so, or that it may be.',
      'A cart goes by, and you both wait for the end of it.',
      '{them} has heard something like that, about somebody else.',
      'You agree about the price of salt.',
      'They shift from one foot to the other, and stay.',
      'It is neither here nor there. So, for the moment, are you.',
      'They say “hm”, the short one.',
    ],
    punished: [
      '{them} looks at you as at a dish that was not ordered.',
      'They find a stone in their sandal, and give it their attention.',
      'They say that it is getting late. It is not.',
      'You hear yourself finish the sentence. Nobody else seems to.',
      '{them} greets somebody behind you. There is nobody behind you.',
      'They take that as it was said, which is a pity.',
      'Something that had been open closes, quietly.',
    ],
  },
  tea: {
    countered: [
      'Their shoulders come down by the width of a finger.',
      '{them} closes both eyes over the first sip, and forgets to open them.',
      'You set down the scoop and it makes no sound at all. It is seen.',
      'They ask for the name of the bowl. Somebody has taught you to have one ready.',
    ],
    neutral: [
      'The cloth is folded, and unfolded, and folded.',
      '{them} looks at the scroll for as long as one looks at a scroll.',
      'A drop falls from the ladle; you both decide that it did not.',
      'They turn the bowl twice, drink, and turn it back twice.',
    ],
    punished: [
      'A little tea goes over the rim, and the silence goes with it.',
      '{them} bends to study the mat, where there is nothing to study.',
      'You have turned the bowl the wrong way. They turn it the right way for you.',
      'The kettle has gone off the boil, and they are too polite to have noticed.',
    ],
  },
  court: {
    countered: [
      '{them} looks down, and it does not hide the smile.',
      'They repeat your last word, softly, to see how it goes.',
      'You both reach for the pot. Neither hand is in a hurry to leave it.',
      'They ask how long you are staying, as if it were about the weather.',
      '{them} has stopped watching the door.',
    ],
    neutral: [
      'They smooth a sleeve that was smooth.',
      '{them} says that you say that to everybody. It is still an open question.',
      'They let you pour, and look at how you do it.',
      'Somebody laughs in the next room. You both listen, as if it were polite to.',
      'They count something on the beams, and come back to you.',
    ],
    punished: [
      '{them} asks what the time is. You are the last to know it.',
      'The fan opens, and you are on the other side of it.',
      'They thank you. It is the kind that one says in a shop.',
      'They had begun to lean forward, and now they have not.',
      '{them} finishes the cup in one go.',
    ],
  },
};

/** Children of 3 to 15. */
export const BEATS_WITH_CHILDREN: Beats = {
  countered: [
    '{them} takes you by the sleeve, to show you something.',
    'They hop on one leg until you have finished, and then on the other.',
    'You are told a secret, loudly.',
    'They laugh so hard that they have to sit down.',
    'They ask you to say it again, the same way.',
  ],
  neutral: [
    'They scratch a knee and think about it.',
    '{them} says “why”.',
    'They look at your swords, then at you, then at your swords.',
    'They draw a line in the dust with a toe. It may be part of the answer.',
    'They say that their uncle can do that too.',
  ],
  punished: [
    '{them} looks round for the others.',
    'They say “I know that”, and they do.',
    'They put the stick between the two of you.',
    'Their lower lip comes forward.',
    'They have found a snail, and it is more interesting.',
  ],
};

/** Lords and their betters. */
export const BEATS_WITH_RULERS: Beats = {
  countered: [
    '{them} waves away somebody who had come with papers.',
    'A page who was to count to a hundred and interrupt has been told to count again.',
    'They walk on, and it is understood that you walk beside them.',
    'The corner of the mouth moves. Two retainers look at each other.',
    'They ask for your opinion, and then wait for it.',
  ],
  neutral: [
    '{them} inclines the head by the width of a coin.',
    'They have been told so already, and by people who are paid for it.',
    'A retainer coughs. The talk steps round it.',
    'They hear you as one hears a petition: to the end.',
    'They look past you, at something that belongs to them.',
  ],
  punished: [
    '{them} says nothing. Everybody near you stops doing what they were doing.',
    'They ask a retainer what your name was.',
    'The fan snaps shut. It sounds like a gate.',
    'They repeat what you said, slowly, so that you can hear it.',
    'You notice how many people are standing behind them.',
  ],
};
