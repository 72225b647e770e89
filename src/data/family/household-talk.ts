/**
 * What people of the household say, or show, when the head of the house stops to listen.
 * A child of 13 or more may long be grown. One of 2 or less cannot talk yet and has lines of its own.
 */
export const HOUSEHOLD_TALK = {
  nobody: 'There is time to listen before discussing the day’s work.',
  /** The person is badly ill or hurt. */
  ailing: {
    spouse: 'They try to sit up when you come in. “Stay a little,” they say. “The hard matters can have tomorrow.”',
    child: 'They shift over to make room beside the bedding. Going out can wait, they say. They would like a story.',
    infant: 'They are hot and quiet, and have gone to sleep holding your sleeve. You stay where you are.',
    retainer:
      'They ask for the news from the courtyard before you have sat down. Somebody else is standing their watch, and ' +
      'they find that hard to lie still for.',
  },
  /** The head of the house is badly hurt or ill. */
  headAiling: {
    spouse: '“You may come home hurt,” they say. “You need not pretend as well.” They pull a cushion closer.',
    child:
      'They begin on their news, see how you lower yourself to the mat, and stop. After a while they ask whether it ' +
      'hurts to laugh.',
    infant: 'They hold up both arms to be lifted. You manage it with one, slowly.',
    retainer:
      'They had a report ready. It goes back into the sleeve; they bring you a seat, and offer to fetch the physician.',
  },
  /** On any other day, three for each. */
  everyDay: {
    spouse: [
      'They push the accounts aside and ask what is going on beyond the gate. The price of salt will do to begin with.',
      'There is something they want to say before the household needs them again. They look down the passage, hear ' +
        'nobody coming, and begin.',
      'You heard about the day at the gate on your way in. Their account has the same people in it, and somebody else ' +
        'is to blame.',
    ],
    youngChild: [
      'They have been saving a question for you all morning. It comes out before the greeting, in case it gets lost.',
      'They hold up something made of straw and string, and explain which part went wrong. It was the part that was ' +
        'meant to move.',
      'The story of their day sets out for the well, meets a dog, loses its way among the bean rows, and arrives ' +
        'somewhere near supper.',
    ],
    olderChild: [
      '“Hear all of it first,” they say, “and then tell me what you would do.” They wait until you have put down what ' +
        'you were holding.',
      'They mention a name you do not know, from the part of their life that goes on outside the gate. You are told ' +
        'that much today.',
      'They have been thinking about what you said yesterday. They still do not agree, and now they can say why.',
    ],
    infant: [
      'They take hold of one of your fingers and look at it for a long time.',
      'They have a great deal to tell you, and no words for any of it yet.',
      'They are wide awake, and see no reason why anyone should not be.',
    ],
    retainer: [
      'They talk about the years before they came to your gate: other walls, another name on the lanterns. You had ' +
        'not heard this part.',
      'They ask whether you would walk as far as the wall with them. It will not take long, and it is not for the ' +
        'others to hear.',
      'The report is finished, and they are still standing there. You straighten the papers, which did not need it, and wait.',
    ],
  },
  /** The household ate together today. */
  sharedMeal: {
    spouse: 'You ate together today. When the second pot of tea was made, the rest of the household found errands.',
    child: 'Everyone ate together today. They can tell you who took seconds, and who only said they would not.',
    retainer: 'They thank you for the place on the mat today. They always do, and nobody has managed to stop them.',
  },
  /** An estate improvement is being built. */
  building: {
    child:
      'They have been watching work on {improvement}. Their proposed improvements are ambitious enough to require a ' +
      'second estate.',
    other:
      'Work on {improvement} comes up in conversation. They care less about its size than whether it will make the ' +
      'household’s days easier.',
  },
  /** The newest story about this person. */
  story: {
    done: 'The conversation returns to {tale}. {outcome}',
    active:
      'There is still something unresolved in {tale}. They ask what you have learned, without pressing you to have an ' +
      'answer yet.',
  },
  season: {
    Spring: 'The door stands open to let the spring air through the house. Neither of you is in any hurry to close it.',
    Summer: 'You sit on the shaded side of the room. It is too hot to tell the news quickly, so it is told slowly.',
    Autumn: 'Evening comes earlier now. They have moved their work nearer the light, and talk without looking up.',
    Winter: 'The talk slows as the light goes. One of you will have to see to the lamps.',
  },
} as const;
