/** How the head of the house notices the years, from fifty on: in the knees, at the table, and in what people are kind enough not to say. */
import type { Wording } from '../../rules/records/events';

export const GROWING_OLD: readonly Wording[] = [
  'You let a neighbour’s boy carry the bucket from the well. Neither of you has mentioned it.',
  'The hill behind the shrine has been made steeper. Everybody of your age has noticed.',
  'You hold a letter at arm’s length now, and could do with a longer arm.',
  'You woke before the cock again, and lay there going through the names of people who are dead.',
  'The young ones at the dojo bow a little lower this year, and strike a little softer.',
  'You knew two of those who were buried this winter, and all of the songs.',
  'You stopped on the way up to look at the view. There is no view there.',
  'The cold has found a way into your left hand, and has sent for the rest of its family.',
  'You told the one about the ferryman at supper. Around the table, lips were moving along.',
  { when: 'scarred', text: 'The old wound knew of the rain a day before the frogs did.' },
  { when: 'scarred', text: 'A stranger in the bath asked about the scar. You had to think which year it was.' },
  { when: 'scarred', text: 'The scar pulls in the cold. You favour the other side, and think that nobody sees it.' },
  { when: 'old', text: 'You are given the seat by the brazier now, without having looked at it.' },
  { when: 'old', text: 'You rose from the mat in three movements. It used to be one.' },
  {
    when: 'old',
    text: 'Somebody’s grandchild asked whether you had known the old lord. You are older than he ever was.',
  },
  { when: 'old', text: 'The physician held your wrist, listened for a long time, and spoke about the weather.' },
  { when: 'old', text: 'You have begun to give things away. Those who get them thank you without looking up.' },
  {
    when: 'old',
    text: 'The sword has grown heavier over the winter. The smith weighed it for you, and was very polite.',
  },
  { when: 'old', text: 'You asked for the rice to be boiled softer, and said that it was for the guest.' },
  { when: 'spouse', text: 'The two of you said nothing all evening, and agreed about everything.' },
];
