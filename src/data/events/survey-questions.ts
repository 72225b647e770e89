/** How a quarrel over water is settled: from the sluice to what blocks the second bend, and a mark that both sides can read. */
import type { Quiz } from './quiz-question';

/**
 * Holds five tellings of the same ditch quarrel, each a run of three questions with three options,
 * a correct index and a line saying why. The questions of a set form one story: the first sends
 * the player to the sluice, the second to the bend, the third to a post with a mark. Each later
 * prompt takes the right answer before it as done, so a set makes sense only when asked whole and
 * from the top. The sets do not refer to one another, so any one of them can stand alone. The
 * array is plain data, built once when the module loads.
 */
export const SURVEY_QUESTIONS: readonly Quiz[] = [
  [
    {
      prompt: 'The lower fields are cracking; each bank blames the other.',
      options: [
        'Find for the headman with the louder voice.',
        'Walk up to the sluice and see how much water sets out.',
        'Measure the driest field and go home.',
      ],
      answer: 1,
      explanation: 'Until you know what enters the channel, you cannot say what has gone missing.',
    },
    {
      prompt: 'Plenty goes through the sluice, but below the second bend the channel runs thin.',
      options: [
        'Climb down at the bend and feel for what is in the way.',
        'Open the sluice wider and hope.',
        'Fine the upper village for the look of its rice.',
      ],
      answer: 0,
      explanation: 'The fault lies where the flow changes, so that is where to put your arm in.',
    },
    {
      prompt: 'A fallen stake and a winter of silt are out, and both headmen want it remembered their way.',
      options: [
        'Have each of them write it down at home.',
        'Trust everyone to recall what was said.',
        'Cut the agreed depth into a post that stands in the water.',
      ],
      answer: 2,
      explanation: 'Either side can walk out to the post and read the mark for itself.',
    },
  ],
  [
    {
      prompt: 'There are two villages, one ditch, and eleven witnesses who were all asleep.',
      options: [
        'Hear all eleven, in order of age.',
        'Begin at the top, and see for yourself what comes through the sluice.',
        'Ask which village gives the better lunch.',
      ],
      answer: 1,
      explanation: 'The sluice has no cousins in either village.',
    },
    {
      prompt: 'The water goes in brown and quick, but only a trickle leaves the second bend.',
      options: [
        'Get down into the bend, and find out what it is keeping.',
        'Stand over the trickle, and look at it severely.',
        'Have the sluice painted.',
      ],
      answer: 0,
      explanation: 'Between a good flow and a poor one there is always something, and it is mostly mud.',
    },
    {
      prompt: 'It was mud round a lost stake, and now both villages remember the ditch as deeper.',
      options: [
        'Let the two oldest men remember it in turn.',
        'Write down the depth, and take it home with you.',
        'Set a post in the bend, and cut the agreed depth into it.',
      ],
      answer: 2,
      explanation: 'Paper gets wet and old men get tired, but a notch can be felt in the dark.',
    },
  ],
  [
    {
      prompt: 'The lower village has brought you a basket of dust, as evidence.',
      options: [
        'Accept the basket, and put a seal on it.',
        'Thank them, and follow the ditch up to its sluice.',
        'Ask the upper village for a basket too.',
      ],
      answer: 1,
      explanation: 'Dust tells you that the water is missing, but not where it was last seen.',
    },
    {
      prompt: 'The water was last seen at the second bend, in good health.',
      options: [
        'Take a pole, and feel along the bottom there.',
        'Question the heron.',
        'Dig a new ditch, and leave this one to its secrets.',
      ],
      answer: 0,
      explanation: 'Where water has to turn, it drops whatever it was carrying.',
    },
    {
      prompt: 'You have dragged out a stake and a cartload of silt, and both sides begin to bow to you.',
      options: [
        'Bow back, and go while it lasts.',
        'Make them promise to be reasonable.',
        'Drive in a post, marked where the water ought to stand.',
      ],
      answer: 2,
      explanation: 'They will need something to look at when you are no longer there to be bowed to.',
    },
  ],
  [
    {
      prompt: 'Each headman offers to show you the one place that proves him right.',
      options: [
        'Go with the one who has brought a horse.',
        'Go to the sluice, which neither of them has mentioned.',
        'Go with both, and agree with each.',
      ],
      answer: 1,
      explanation: 'Whatever reaches either of them has to pass there first.',
    },
    {
      prompt: 'The sluice stands open as agreed, and the ditch is full as far as the second bend.',
      options: [
        'Wade in at the bend, and clear away what you find.',
        'Open the sluice twice as far, and let the bend see to itself.',
        'Fine the bend.',
      ],
      answer: 0,
      explanation: "More water behind a plug only makes a pond among somebody's beans.",
    },
    {
      prompt: 'The silt is out, and each headman would like it in writing that he was right.',
      options: [
        'Write it twice, once for each.',
        'Write that it was a dragon.',
        'Cut the proper level into a post, and stand it in the ditch for both.',
      ],
      answer: 2,
      explanation: 'A mark says how high the water is, and takes no interest in who said so first.',
    },
  ],
  [
    {
      prompt: 'A fist fight at the ditch has been put off until you have given your opinion.',
      options: [
        'Give it, so that they can get on.',
        'Tell them that it is up at the sluice, and go to look.',
        'Offer to hold their hats.',
      ],
      answer: 1,
      explanation: 'An opinion about water is worth little with dry feet.',
    },
    {
      prompt: 'The sluice lets in plenty, and past the second bend a hen could cross without hurrying.',
      options: [
        'Search the bend, because something is sitting in it.',
        'Find out whose hen it is.',
        'Shut the sluice, so that nobody has any and it is fair.',
      ],
      answer: 0,
      explanation: 'Between plenty and next to nothing lie ten paces, and the reason is in one of them.',
    },
    {
      prompt: 'Out came a stake with a whole bank of silt behind it, and nobody has ever seen that stake before.',
      options: [
        'Find its owner, if it takes all year.',
        'Believe everybody, and call it a day.',
        'Put in a post of your own, notched at the proper depth.',
      ],
      answer: 2,
      explanation: 'Next time they can argue with the notch, which does not hit back.',
    },
  ],
];
