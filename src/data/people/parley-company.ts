/** Lines for the rounds of a parley with somebody of whom more is known. `{them}` is their name. */
import type { Beats } from './parley-beats';

/** Everyday talk between people who are something to each other, or far apart. */
export const TIE_BEATS: Readonly<Record<'spouse' | 'friend' | 'stranger' | 'above' | 'below', Beats>> = {
  spouse: {
    countered: [
      '{them} straightens your collar without stopping the sentence.',
      'You are told what the neighbours said, and what was said back.',
    ],
    neutral: [
      'It is an old subject between you, and finds its own way home.',
      '{them} finishes your sentence, nearly as you would have.',
    ],
    punished: [
      '{them} says that it is nothing. It is not nothing.',
      'You are reminded of the last time, with the date.',
    ],
  },
  friend: {
    countered: ['{them} tells it as it was, and not as it is told.', 'You laugh before the end, since you were there.'],
    neutral: ['You have had this talk before, and will have it again.', '{them} lets it pass, as friends may.'],
    punished: ['{them} calls you by your whole name.', 'There are three things you may not joke about. That was one.'],
  },
  stranger: {
    countered: [
      '{them} puts the load down, to have both hands for talking.',
      'You are looked at properly, for the first time.',
    ],
    neutral: [
      'Two people are careful of each other, and get by.',
      '{them} says what one says to those passing through.',
    ],
    punished: ['{them} answers the road behind you.', 'You are wished a good journey, rather soon.'],
  },
  above: {
    countered: [
      '{them} forgets for a moment to be waited upon.',
      'You are asked a second question, which is not usual.',
    ],
    neutral: ['You are heard from the proper distance.', '{them} inclines the head by as much as is owed to you.'],
    punished: ['Somewhere behind {them} an attendant coughs.', 'You have spoken to the rank and missed the person.'],
  },
  below: {
    countered: [
      '{them} forgets to bow, and neither of you minds.',
      'For once you are contradicted, and it does you both good.',
    ],
    neutral: ['{them} agrees with you, as one does with your kind.', 'Yes, they say, and yes; it may even be meant.'],
    punished: ['{them} bows, and takes the rest of the answer home.', 'You are called by your rank from there on.'],
  },
};

/**
 * One flat set of beats for children, without the further key that `TIE_BEATS` and `MATTER_BEATS`
 * have. Its three lists hold eight lines each, against two in each list of `TIE_BEATS` and five in
 * those of `RULER_BEATS` and `MATTER_BEATS`, so an index drawn for one set does not fit another:
 * the length has to come from the list in hand. The tone carries the outcome. In `countered` the
 * child comes closer or shares something, in `neutral` the talk wanders, in `punished` the child
 * turns away. Some lines name the child with `{them}` and others only say “they”, so replacing the
 * marker must tolerate lines without one.
 */
export const CHILD_BEATS: Beats = {
  countered: [
    '{them} opens the other hand for you. It is a beetle.',
    'You are told who hides where, and may tell nobody.',
    '{them} laughs, and wants the same again.',
    '{them} takes you by the sleeve, to show you something.',
    'They hop on one leg until you have finished, and then on the other.',
    'You are told a secret, loudly.',
    'They laugh so hard that they have to sit down.',
    'They ask you to say it again, the same way.',
  ],
  neutral: [
    '{them} would like to know whether you have ever met a bear.',
    'A stick is drawn through the dust while you speak; it may be a river.',
    '{them} says yes to the question, and no to the same one.',
    'They scratch a knee and think about it.',
    '{them} says “why”.',
    'They look at your swords, then at you, then at your swords.',
    'They draw a line in the dust with a toe. It may be part of the answer.',
    'They say that their uncle can do that too.',
  ],
  punished: [
    '{them} has somewhere to run to, and begins with the feet.',
    'You are looked at as one looks at medicine.',
    '{them} was told not to talk for long, and remembers it now.',
    '{them} looks round for the others.',
    'They say “I know that”, and they do.',
    'They put the stick between the two of you.',
    'Their lower lip comes forward.',
    'They have found a snail, and it is more interesting.',
  ],
};

/** Lords and their betters. */
export const RULER_BEATS: Beats = {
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

/** Said where more hangs on it than talk or love: a sworn sword, a match for somebody of the house, a secret, money. */
export const MATTER_BEATS: Readonly<
  Record<'oath' | 'match' | 'tryst' | 'debt' | 'protection' | 'petition' | 'tax' | 'rite', Beats>
> = {
  oath: {
    countered: [
      '{them} lays the sword down on the right, where it is slow to draw.',
      'You are asked where a man would sleep, which is half an answer.',
      'They look at the gift, then at your hands, and nod at the hands.',
      '{them} tries the name of your house in the mouth, and it goes.',
      'They pour for you, which a guest does not do.',
    ],
    neutral: [
      '{them} asks after the roof, the rice, and whoever served you last.',
      'Years are long, they say; you say that they are also warm in winter.',
      'You speak of the house, and they of the one they were born in.',
      'They would want to think about it, and are thinking.',
      '{them} says that the last lord was a good man, and stops there.',
    ],
    punished: [
      '{them} pushes the gift back by the width of a hand.',
      'A horse is fed too, they remark.',
      'One thumb comes to rest on the hilt. It only rests there.',
      '{them} asks what became of the man before.',
      'You spoke of wages. They had been speaking of years.',
    ],
  },
  match: {
    countered: [
      '{them} asks for the name again, this time to remember it.',
      'The matter of the settlement is put aside, to be agreed on later.',
      'You are asked what the one you speak for laughs at.',
      '{them} smiles at the floor, which has done nothing.',
      'They ask how far it is to your house, in an ordinary winter.',
    ],
    neutral: [
      '{them} counts the generations on both hands, and finds them enough.',
      'You speak of fields, and they speak of fields.',
      'It is remarked that spring would be early, and autumn late.',
      'The tea is praised, and so are both families.',
      '{them} says what one says before saying anything.',
    ],
    punished: [
      '{them} wonders aloud why so fine a match is still to be had.',
      'They would have liked to hear it from the one concerned.',
      'The list of your ancestors is handed back, folded as it came.',
      'The word “suitable” is used, and not as praise.',
      '{them} sits a little straighter, and a little further off.',
    ],
  },
  tryst: {
    countered: [
      '{them} moves the lantern behind the post, where it tells less.',
      'Steps go by in the lane; you both hold the same breath.',
      'The answer is whispered, though nobody is near.',
      'They say that this is madness, and stay.',
      '{them} has counted the watchmen too, and gets the same number.',
    ],
    neutral: [
      '{them} listens, half to you and half to the street.',
      'A shutter closes somewhere. It was only a shutter.',
      'They fold your note smaller, and have not yet thrown it away.',
      'Neither of you says what you have both come to say.',
      'A cat looks at the two of you, and promises nothing.',
    ],
    punished: [
      '{them} steps back into the light, where anybody may see.',
      'That was one word too loud, and you both heard it.',
      'They ask who else has had such a note.',
      '{them} looks up at a window, and so do you.',
      'The hood goes up again.',
    ],
  },
  debt: {
    countered: [
      '{them} opens the ledger at a page that was not to be opened.',
      'A key is looked for, and turns out to be in the first sleeve.',
      'They count under their breath, and it is the right sum.',
      'The third excuse trips over the first.',
      '{them} sends the boy out for the small box, and then for the other one.',
    ],
    neutral: [
      '{them} pours more tea. The tea is not the debt.',
      'The roof leaked, it seems, and then the cousin fell ill.',
      'You name the sum, and they agree that it is a sum.',
      'They would pay at once, if only it were next month.',
      'Your patron’s health is asked after, with some hope.',
    ],
    punished: [
      '{them} is hurt that you should mention it, and looks hurt.',
      'Two porters have come in, and stay to listen.',
      'They have known your patron for longer than you have, they say.',
      'The ledger closes, and a hand remains on top of it.',
      'By the reckoning of {them}, something is owed to them.',
    ],
  },
  protection: {
    countered: [
      '{them} moves the cash box to your side of the abacus.',
      'The boy is sent to the back, to count rice that has been counted.',
      'They ask what the last shop paid, which is half a yes.',
      'A customer looks in, looks at you, and remembers an errand.',
      'A string of coins is untied, without a glance at the string.',
    ],
    neutral: [
      '{them} wipes the same piece of counter for the third time.',
      'Protection from what, they ask. You let the door creak.',
      'Business is poor, it seems, between two customers.',
      'Neither of you has named a sum, and both are thinking of one.',
      'The scales tip a little, though nobody has touched them.',
    ],
    punished: [
      '{them} pushes up the shutter, so that the street can see in.',
      'A neighbour has come to borrow salt, and does not go.',
      'You are asked to say it louder, for the people upstairs.',
      'The abacus comes down flat. It sounds like a bar across a door.',
      '{them} knows your name, and uses it.',
    ],
  },
  petition: {
    countered: [
      'The brush that had been resting behind {them} begins to write.',
      '{them} asks an adviser whether this is so. The adviser finds that it is.',
      'The fan, which had been counting your sentences, lies still.',
      'Those who knelt before you today look up, and wish that they had said it.',
      '{them} leaves the armrest. In this hall that is a long way.',
    ],
    neutral: [
      'Your words are received like all the others, and put with them.',
      '{them} has heard of the matter, and hears of it again.',
      'An adviser leans over to say something, and {them} goes on looking at you.',
      'The hall waits for your next sentence. It has had practice.',
      'Somebody pours water. It is the loudest thing said for a while.',
    ],
    punished: [
      'The clerk lays down the brush and blows on his fingers.',
      '{them} asks what the next one wants.',
      'A cough at the back is passed from sleeve to sleeve until it reaches the front.',
      'You are thanked, in the middle of a sentence.',
      '{them} turns to the garden. The garden has asked for nothing.',
    ],
  },
  tax: {
    countered: [
      'A sack that was not on the list is remembered, and brought out.',
      '{them} levels the measure with the stick, and this time not with the thumb.',
      'The bad harvest turns out to have been in the next village.',
      'You name the field behind the wood. Nobody had mentioned a field behind the wood.',
      'The headmen look at one another, and one of them goes for the key.',
    ],
    neutral: [
      'The scales come to rest, and two people read them differently.',
      '{them} speaks of rain. There was rain; it is written down.',
      'Every ear of rice is accounted for, by name, it seems.',
      'They offer tea, and the tea is entered as an expense.',
      'A child is sent away who had begun to count along.',
    ],
    punished: [
      'Somebody’s grandmother is led past, slowly, for the second time.',
      '{them} says that the last collector could read.',
      'The granary door sticks. It did not stick when they went in.',
      'You are told what was eaten here in the spring, and it was bark.',
      'The crowd has grown, and stands closer to the scales.',
    ],
  },
  rite: {
    countered: [
      'You bow as low as the oldest pine, and {them} waits for you to rise first.',
      'The sleeves fall as sleeves should. A priest forgets to correct you.',
      '{them} moves your house’s offering one place nearer to the altar.',
      'The silence was yours to keep, and you kept it to the end.',
      'An old woman in the third row nods, and the rows behind her nod too.',
    ],
    neutral: [
      'The drum is struck; everybody is where they should be.',
      'You hold the branch as it is held. So does everybody else.',
      '{them} goes on with the names of the ancestors. There are many.',
      'Smoke drifts across the steps, and nobody blinks.',
      'It is a long rite, and it is going on.',
    ],
    punished: [
      'You clap a third time. The rite has two.',
      '{them} looks at your left foot until it has moved.',
      'A whisper runs along the rows and ends in the name of your house.',
      'The branch was to be turned the other way, as the child beside you knows.',
      '{them} waits. You had thought that it was over.',
    ],
  },
};
