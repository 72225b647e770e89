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
  /** On any other day: three things for each, and for each thing several ways to say it. */
  everyDay: {
    spouse: [
      [
        'They push the accounts aside and ask what is going on beyond the gate. The price of salt will do to begin with.',
        'They put the needle through the cloth and leave it there. “Now. Who has fallen out with whom?”',
        'They have the lamp trimmed and the brush washed before you sit. “Begin with the road,” they say. “I never see it.”',
        'They lay the list face down. Somebody in the market had it that there is a bear two valleys over. They want it confirmed.',
      ],
      [
        'There is something they want to say before the household needs them again. They look down the passage, hear ' +
          'nobody coming, and begin.',
        'They take you by the sleeve into the store-room, where nobody asks anybody for anything, and talk fast.',
        '“Before I am asked where the ladle is,” they say, and tell you in four sentences what they have thought about for four days.',
      ],
      [
        'You heard about the day at the gate on your way in. Their account has the same people in it, and somebody else ' +
          'is to blame.',
        'They tell you about the roof, which did not leak, and about the man who came to mend it, who did.',
        'You had been told that nothing happened today. It takes them until the second pot to come to the end of it.',
        'The neighbour’s hen is back. So is the neighbour. They do both voices.',
      ],
    ],
    youngChild: [
      [
        'They have been saving a question for you all morning. It comes out before the greeting, in case it gets lost.',
        'They want to know who lived in this house before it was a house.',
        'They ask whether you were ever small, and look at your feet while you answer.',
        'They have one question, they say. It has eleven parts, and the last is about frogs.',
      ],
      [
        'They hold up something made of straw and string, and explain which part went wrong. It was the part that was ' +
          'meant to move.',
        'They have built a castle of kindling. The kitchen took the east wing at noon.',
        'They show you a drawing of yourself. You have very many fingers, and a good horse.',
        'It was going to be a boat, they say. Now it is a hat.',
      ],
      [
        'The story of their day sets out for the well, meets a dog, loses its way among the bean rows, and arrives ' +
          'somewhere near supper.',
        'They tell you what the cat did, and then what the cat would have done.',
        'A great many things happened today, all of them next. You nod in the pauses for breath.',
      ],
    ],
    olderChild: [
      [
        '“Hear all of it first,” they say, “and then tell me what you would do.” They wait until you have put down what ' +
          'you were holding.',
        'They ask you not to say anything yet. You do not, and it is the longest talk you have had this month.',
        'They have written it down, so as to get it in the right order, and then do not look at the paper once.',
      ],
      [
        'They mention a name you do not know, from the part of their life that goes on outside the gate. You are told ' +
          'that much today.',
        'They came home by the long way, they say. It is left to you to think about what lies on it.',
        'They know a song that was not learnt in this house. They stop at the second verse and say that they have forgotten it.',
      ],
      [
        'They have been thinking about what you said yesterday. They still do not agree, and now they can say why.',
        'They have asked three other people whether you were right. It stands at two to one, and they will not say for whom.',
        '“I would have done it differently,” they say of something you did before they were born. They may have a point.',
      ],
    ],
    infant: [
      [
        'They take hold of one of your fingers and look at it for a long time.',
        'They have found their own foot, and offer it to you.',
      ],
      [
        'They have a great deal to tell you, and no words for any of it yet.',
        'They say the same thing eleven times, with great feeling, and then wait for your answer.',
      ],
      [
        'They are wide awake, and see no reason why anyone should not be.',
        'They are asleep at last. You both stay exactly as you are.',
      ],
    ],
    retainer: [
      [
        'They talk about the years before they came to your gate: other walls, another name on the lanterns. You had ' +
          'not heard this part.',
        'They had a brother, it turns out, and a boat. They tell you about the boat.',
        'They say that their first master counted the arrows after every shower of rain. They still do it.',
      ],
      [
        'They ask whether you would walk as far as the wall with them. It will not take long, and it is not for the ' +
          'others to hear.',
        'They wait until the yard is empty. It is only a matter of a letter, they say, and of somebody to read it aloud.',
        'They would like one evening to themselves before the month is out. They have polished everything twice before asking.',
      ],
      [
        'The report is finished, and they are still standing there. You straighten the papers, which did not need it, and wait.',
        'All is well at the gate, they say. Then they say it again, more slowly, and you ask what is wrong.',
        'They have got as far as the door, and turn round, and look at the hinge while they speak.',
      ],
    ],
  },
  /** The spouse, while a child is awaited: carrying it, or waiting beside the head who does. */
  expecting: {
    female: [
      'They put your hand where something is kicking. “There,” they say. “An opinion.”',
      'They have been told by four women what it will be. It stands even.',
      'They want plums. It is not the time of year for plums, they know that, they only mention it.',
    ],
    male: [
      'They have carved a horse for the cradle. It is a fine horse, with a leg to spare.',
      'They ask whether you ought to be carrying that. It is a letter.',
      'They have tried the cradle with a sack of rice in it, and rocked it for some time.',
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
