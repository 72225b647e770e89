/** What is done for a traveler who can go no further: shelter and an ear, gruel and a healer, and a neighbor who comes after. */
import type { Quiz } from './quiz-question';

/**
 * Each inner list is one whole story in three steps, and the steps must stay together and in
 * order: first a roof and an ear, then food and a healer, then somebody to look in later. The
 * later prompts lean on the earlier ones, as "The foot is bound" does on the foot that had turned
 * bad. `answer` counts from zero: in the first question 1 means 'Bring them in out of the wind',
 * the second option. Whoever reorders the options must move `answer` too, and a fourth option
 * would not fit the instruction that speaks of keys 1–3.
 */
export const CARE_QUESTIONS: readonly Quiz[] = [
  [
    {
      prompt: 'A traveler has sat down at the roadside and cannot get up again.',
      options: [
        'Ask what they can pay, and who will vouch for them.',
        'Bring them in out of the wind and let them tell it in their own time.',
        'Call out some good advice and walk on.',
      ],
      answer: 1,
      explanation: 'Warm and listened to, people say what is wrong with them.',
    },
    {
      prompt: 'You learn of two days without food and a foot that has turned bad.',
      options: [
        'Send for gruel, clean cloth and the healer.',
        'Speak to them of patience.',
        'Go through their bundle while they sleep.',
      ],
      answer: 0,
      explanation: 'Gruel can be had this minute, and a bad foot needs someone who knows feet.',
    },
    {
      prompt: 'The foot is bound, the healer has gone, and you are expected elsewhere by dark.',
      options: [
        'Wake them to settle the price of the gruel.',
        'Slip out quietly; somebody is sure to look in.',
        'Ask the widow next door to come at dawn, and tell the traveler so.',
      ],
      answer: 2,
      explanation: 'One neighbor who has promised an hour is worth a street that means well.',
    },
  ],
  [
    {
      prompt: 'A stranger has got as far as your step, and sat down on it.',
      options: [
        'Ask for papers, and hold them up to the light.',
        'Fetch a quilt, sit down too, and let the stranger begin.',
        'Sweep round the stranger, a little loudly.',
      ],
      answer: 1,
      explanation: 'People who are cold say that it is nothing, and people who are warm say what it is.',
    },
    {
      prompt: 'It was the pass on foot, then a dog, and nothing eaten since either.',
      options: [
        'Bring gruel and a bandage, and have the healer look at the bite.',
        'Ask what color the dog was.',
        'Say that dogs have always liked you.',
      ],
      answer: 0,
      explanation: 'Gruel takes no skill, but a bite should be seen by someone who has seen many.',
    },
    {
      prompt: 'The bite is clean, the bowl is empty, and you leave at first light.',
      options: [
        'Leave a long letter, for a stranger who cannot read.',
        'Leave the gate open, and trust in the road.',
        'Ask the woman across the way to look in at noon and at dusk.',
      ],
      answer: 2,
      explanation: 'One person with a name, at an hour with a name, does more than kindness in general.',
    },
  ],
  [
    {
      prompt: 'A traveler by the road tells you that there is no need to stop.',
      options: [
        'Take that for an answer.',
        'Stop, find a roof and a quilt, and listen.',
        'Stop, and describe your own bad back.',
      ],
      answer: 1,
      explanation: 'Those who could walk on would have done so, and not discussed it.',
    },
    {
      prompt: 'What comes out is a fever, an open blister, and a rice bag empty since the pass.',
      options: [
        'Thin gruel, salve and clean cloth, and a boy sent running for the healer.',
        'A few words on the right sort of sandal.',
        'A dinner of nine dishes, with a song.',
      ],
      answer: 0,
      explanation: 'After days of nothing, gruel stays down and nine dishes do not.',
    },
    {
      prompt: 'The traveler is asleep at last, and you have a house of your own to see to.',
      options: [
        'Wake the traveler, to ask whether the sleep is good.',
        'Tell the whole street, and leave it to the street.',
        'Fetch the neighbor, and settle that she looks in before dawn.',
      ],
      answer: 2,
      explanation: 'What a whole street has been asked to do is done by nobody.',
    },
  ],
  [
    {
      prompt: 'A porter has put down his load, and cannot think of a reason to pick it up.',
      options: [
        'Make him an offer for the load.',
        'Sit him down in the warm, and ask nothing until he starts.',
        'Remind him that the rest is nearly all uphill.',
      ],
      answer: 1,
      explanation: 'The load on his back was not the only one, and the other takes longer to put down.',
    },
    {
      prompt: 'The straps have cut his shoulder open, and he has been living on pickles.',
      options: [
        'Get him gruel, clean cloth, and a healer for the shoulder.',
        'Loosen the straps by a finger, and wish him a good day.',
        'Eat the last of the pickles, so that he is not tempted.',
      ],
      answer: 0,
      explanation: 'Gruel costs a handful of rice, and that shoulder is all that he owns.',
    },
    {
      prompt: 'He is fed and bandaged, and means to be off as soon as you turn your back.',
      options: [
        'Turn your back.',
        'Hide his sandals, and say nothing.',
        'Have the neighbor come early with his breakfast, and change the cloth.',
      ],
      answer: 2,
      explanation: 'A man who will not wait to be well will wait for a breakfast.',
    },
  ],
  [
    {
      prompt: 'Somebody has sat down in the wet at the roadside, and seems content to stay there.',
      options: [
        'Go by on the dry side.',
        'Help them in, wrap them up, and hear it from the beginning.',
        'Inquire whether they are anybody.',
      ],
      answer: 1,
      explanation: 'To be content in a puddle is a bad sign.',
    },
    {
      prompt: 'From the beginning, it is a burned hand, no money for an inn, and three days of river water.',
      options: [
        'Salve and a bandage, warm gruel, and word to the healer.',
        'A verse on the shortness of life.',
        'A bill for the use of the quilt.',
      ],
      answer: 0,
      explanation: 'Burns and empty stomachs get worse while people are being wise about them.',
    },
    {
      prompt: 'The healer says that the cloth must be changed tomorrow, when you will be away.',
      options: [
        'Say "certainly", and be away.',
        'Say that tomorrow is in the hands of the gods.',
        'Fetch the woman from the house behind, and have the healer show her how.',
      ],
      answer: 2,
      explanation: 'Now two people know how it is done, and one of them will be there.',
    },
  ],
];
