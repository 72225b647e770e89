/**
 * What people of the household say, or show, when the head of the house stops to listen.
 * Written of a man; where a woman speaks, the same words speak of her.
 * A child of 13 or more may long be grown. One of 2 or less cannot talk yet and has lines of its own.
 */
export const HOUSEHOLD_TALK = {
  nobody: 'There is time to listen before discussing the day’s work.',
  /** The person is badly ill or hurt. */
  ailing: {
    spouse: 'He tries to sit up when you come in. “Stay a little,” he says. “The hard matters can have tomorrow.”',
    child: 'He shifts over to make room beside the bedding. Going out can wait, he says. He would like a story.',
    infant: 'He is hot and quiet, and has gone to sleep holding your sleeve. You stay where you are.',
    retainer:
      'He asks for the news from the courtyard before you have sat down. Somebody else is standing his watch, and ' +
      'he finds that hard to lie still for.',
  },
  /** The head of the house is badly hurt or ill. */
  headAiling: {
    spouse: '“You may come home hurt,” he says. “You need not pretend as well.” He pulls a cushion closer.',
    child:
      'He begins on his news, sees how you lower yourself to the mat, and stops. After a while he asks whether it ' +
      'hurts to laugh.',
    infant: 'He holds up both arms to be lifted. You manage it with one, slowly.',
    retainer:
      'He had a report ready. It goes back into the sleeve; he brings you a seat, and offers to fetch the physician.',
  },
  /** On any other day: three things for each, and for each thing several ways to say it. */
  everyDay: {
    spouse: [
      [
        'He pushes the accounts aside and asks what is going on beyond the gate. The price of salt will do to begin with.',
        'He puts the needle through the cloth and leaves it there. “Now. Who has fallen out with whom?”',
        'He has the lamp trimmed and the brush washed before you sit. “Begin with the road,” he says. “I never see it.”',
        'He lays the list face down. Somebody in the market had it that there is a bear two valleys over. He wants it confirmed.',
        'He wants the whole road from you, puddle by puddle. He gives you the street in return.',
        '“Somebody said that you had been seen,” he says, and waits to hear by whom, and doing what.',
        'He asks what people are wearing, out there. You find that you have not looked. He puts down his bowl.',
        'He tells from the mud where you have been. He is right about the village, and nearly right about the inn.',
      ],
      [
        'There is something he wants to say before the household needs him again. He looks down the passage, hears ' +
          'nobody coming, and begins.',
        'He takes you by the sleeve into the store-room, where nobody asks anybody for anything, and talks fast.',
        '“Before I am asked where the ladle is,” he says, and tells you in four sentences what he has thought about for four days.',
        'He shuts the door on the household with one foot, says it quickly, and opens the door again.',
        'He has written it on his palm, so as not to forget. It says “roof”, and something that has come off in the rice.',
        'He has waited since the morning to ask you something, and has answered it himself meanwhile. You agree with him.',
        'He walks with you as far as the well, where people think that one is only fetching water.',
      ],
      [
        'You heard about the day at the gate on your way in. His account has the same people in it, and somebody else ' +
          'is to blame.',
        'He tells you about the roof, which did not leak, and about the man who came to mend it, who did.',
        'You had been told that nothing happened today. It takes him until the second pot to come to the end of it.',
        'The neighbour’s hen is back. So is the neighbour. You are given both voices.',
        'He has given supper to somebody who asked for you by name. It has turned out since that it was another name.',
        'The cat has had words with the fish seller. He was a witness, and will not take sides.',
        'He has sold the old mat to the neighbour, and bought it back. He explains this to you twice.',
        'All day he was right, he says, and nobody was there. You ask him to be right again.',
      ],
    ],
    youngChild: [
      [
        'He has been saving a question for you all morning. It comes out before the greeting, in case it gets lost.',
        'He wants to know who lived in this house before it was a house.',
        'He asks whether you were ever small, and looks at your feet while you answer.',
        'He has one question, he says. It has eleven parts, and the last is about frogs.',
        'He wants to know who is stronger, you or the ox. He has asked the ox.',
        'He asks what you do all day, and is sorry for you.',
        'He would like to know why the moon walked home with you, and not with the neighbours.',
      ],
      [
        'He holds up something made of straw and string, and explains which part went wrong. It was the part that was ' +
          'meant to move.',
        'He has built a castle of kindling. The kitchen took the east wing at noon.',
        'He shows you a drawing of yourself. You have very many fingers, and a good horse.',
        'It was going to be a boat, he says. Now it is a hat.',
        'He has made you a sword out of a radish. It must be eaten before it goes soft.',
        'You are shown a hole. It is a very good one, and there will be more.',
        'He has tied a knot that nobody can undo. It is in your sash.',
      ],
      [
        'The story of his day sets out for the well, meets a dog, loses its way among the bean rows, and arrives ' +
          'somewhere near supper.',
        'He tells you what the cat did, and then what the cat would have done.',
        'A great many things happened today, all of them next. You nod in the pauses for breath.',
        'He was a horse until noon. After that he was tired, and was a cart.',
        'Somebody hit somebody, and somebody cried, and then there was a dog. He asks whether that is fair.',
        'It was a good day, he says. It had a cart in it, with the wheel off.',
      ],
    ],
    olderChild: [
      [
        '“Hear all of it first,” he says, “and then tell me what you would do.” He waits until you have put down what ' +
          'you were holding.',
        'He asks you not to say anything yet. You do not, and it is the longest talk you have had this month.',
        'He has written it down, so as to get it in the right order, and then does not look at the paper once.',
        'He begins in the middle, so that you will not know how it started. By the end you do.',
        '“It is not about me,” he says. It is about somebody of exactly his size.',
      ],
      [
        'He mentions a name you do not know, from the part of his life that goes on outside the gate. You are told ' +
          'that much today.',
        'He came home by the long way, he says. It is left to you to think about what lies on it.',
        'He knows a song that was not learnt in this house. He stops at the second verse and says that he has forgotten it.',
        'He has learnt a trick with a rope from a carter. It is shown to you, and takes some time to untie.',
        'He has been to look at the river, he says, and it is still there. He has been gone since noon.',
      ],
      [
        'He has been thinking about what you said yesterday. He still does not agree, and now he can say why.',
        'He has asked three other people whether you were right. It stands at two to one, and he will not say for whom.',
        '“I would have done it differently,” he says of something you did before he was born. He may have a point.',
        'He says that you said the opposite last month. He has the day.',
        'You were right about the ladder, he says. He says it to the wall, but you are in the room.',
      ],
    ],
    infant: [
      [
        'He takes hold of one of your fingers and looks at it for a long time.',
        'He has found his own foot, and offers it to you.',
        'He has got hold of your ear, and is in no hurry.',
        'He looks at you, and then past you, at somebody who is not there, and smiles at both.',
      ],
      [
        'He has a great deal to tell you, and no words for any of it yet.',
        'He says the same thing eleven times, with great feeling, and then waits for your answer.',
        'He tells the lamp about you.',
        'He has found out how to make one sound today, and makes it.',
      ],
      [
        'He is wide awake, and sees no reason why anyone should not be.',
        'He is asleep at last. You both stay exactly as you are.',
        'He sneezes, and looks round to see who it was.',
        'He is awake and content. It will not last, and both of you know it.',
      ],
    ],
    retainer: [
      [
        'He talks about the years before he came to your gate: other walls, another name on the lanterns. You had ' +
          'not heard this part.',
        'He had a brother, it turns out, and a boat. He tells you about the boat.',
        'He says that his first master counted the arrows after every shower of rain. He still does it.',
        'He was a cook once, for nine days, in a war. He does not say for whom.',
        'He learnt to write from a man who only ever wrote bills. It still shows.',
      ],
      [
        'He asks whether you would walk as far as the wall with him. It will not take long, and it is not for the ' +
          'others to hear.',
        'He waits until the yard is empty. It is only a matter of a letter, he says, and of somebody to read it aloud.',
        'He would like one evening to himself before the month is out. He has polished everything twice before asking.',
        'He asks which of the two gates you would sooner lose. He is only asking. He would like to know.',
        'He has a cousin who wants a place, he says, and then tells you, honestly, about the cousin.',
      ],
      [
        'The report is finished, and he is still standing there. You straighten the papers, which did not need it, and wait.',
        'All is well at the gate, he says. Then he says it again, more slowly, and you ask what is wrong.',
        'He has got as far as the door, and turns round, and looks at the hinge while he speaks.',
        'There was a noise by the wall, and it was a cat. He reports it at full length, for the sake of the cat.',
        'He counts the spears aloud for you, and at the end stands looking at the last one.',
      ],
    ],
  },
  /** The household ate together today. */
  sharedMeal: {
    spouse: 'You ate together today. When the second pot of tea was made, the rest of the household found errands.',
    child: 'Everyone ate together today. He can tell you who took seconds, and who only spoke of it.',
    retainer: 'He thanks you for the place on the mat today. He always does, and nobody has managed to stop him.',
  },
  /** An estate improvement is being built. */
  building: {
    child:
      'He has been watching work on {improvement}. His proposed improvements are ambitious enough to require a ' +
      'second estate.',
    other:
      'Work on {improvement} comes up in conversation. He cares less about its size than whether it will make the ' +
      'household’s days easier.',
  },
  /** The newest story about this person. */
  story: {
    done: 'The conversation returns to {tale}. {outcome}',
    active:
      'There is still something unresolved in {tale}. He asks what you have learned, without pressing you to have an ' +
      'answer yet.',
  },
  season: {
    Spring: [
      'The door stands open to let the spring air through the house. Neither of you is in any hurry to close it.',
      'A frog has come in out of the rain, and sits there listening, too.',
      'Plum petals have blown in as far as the inner room. You both talk round them.',
      'Somebody is burning off the banks between the fields, and the smoke goes by while you talk.',
    ],
    Summer: [
      'You sit on the shaded side of the room. It is too hot to tell the news quickly, so it is told slowly.',
      'Halfway through you both stop fanning yourselves, to hear how it ends.',
      'The wind bell says something each time you stop.',
      'The rain comes down so hard that you both wait for it to finish.',
    ],
    Autumn: [
      'Evening comes earlier now. He has moved his work nearer the light, and talks without looking up.',
      'Somebody is burning leaves beyond the wall. When the talk is over, both of you smell of it.',
      'There are chestnuts bursting in the ashes. You both talk with one eye on the hearth.',
      'There is a cricket under the floor. It stops when you do.',
    ],
    Winter: [
      'The talk slows as the light goes. One of you will have to see to the lamps.',
      'You talk with your hands in your sleeves, and nod a good deal.',
      'Snow slides off the roof in the middle of it, and you both have to begin again.',
      'You can see what you are saying. It hangs there for a moment before it goes.',
    ],
  },
  /** Only for two who share a roof and a quilt. */
  seasonOfSpouse: {
    Spring: [
      'There is a swallow in the rafters. He has moved the tea chest out from under it, and talks more quietly than usual.',
      'He has had the winter bedding beaten, and sneezes all through your news.',
      'Something is flowering behind the bathhouse. He has been out three times to see whether he planted it.',
      'The first bamboo shoots are in the pot. He lets you talk, and counts how many you take.',
      'He has pulled up something from between the stones of which you were both fond. You plant it again together, in the rain.',
    ],
    Summer: [
      'He fans himself for four strokes and you for one. You call it a fair share, and go on listening.',
      'A cicada has got into the house and agrees with everything that either of you says.',
      'He has hung a wet cloth in the doorway. You sit on either side of the drip, and he tells you who has had words at the well.',
      'He has poured water over the step to cool it. You sit down there, and for the rest of the evening you both know it.',
      'He has carried the mats out to the veranda. The talk outlasts the lamp, until one of you does not answer.',
    ],
    Autumn: [
      'He is threading persimmons on a string. You get every eleventh, and the gossip with all of them.',
      'The wind is trying the shutters one by one. He names each of them before it rattles.',
      'There are leaves on the step again. He says that he will sweep when the tree has made up its mind.',
      'He has put on your old jacket against the evening, and finds a letter in the sleeve. It is from him.',
      'The moon is up before supper is. He has set out dumplings for it, and there is one fewer each time you look.',
    ],
    Winter: [
      'You share the brazier, feet to feet. He tells you the news in the order in which his toes come back.',
      'It has snowed on the washing. He has brought in the sleeves by themselves, and stands them up against the wall.',
      'He has counted the charcoal, and then the days, and says that it will do if neither of you is polite about the quilt.',
      'He warms your sandals over the brazier while you talk, and forgets them there. You both notice at the same moment.',
      'It is too cold for anything new, he says, and so you are told an old one.',
    ],
  },
} as const;
