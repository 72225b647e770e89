/** What is noticed in the house when somebody of it has died. */
import type { HouseholdRelation } from '../../rules/records/people';

/**
 * Because the key is every relation except 'head', a relation newly added to HouseholdRelation
 * stops this from compiling until it has lines here. The head is the "you" of the texts, so the
 * key 'head' has no list and has to be ruled out before a lookup. The lines hold no placeholders.
 * Kin has two of them and the others three, so a pick goes by the length of its own list.
 */
export const MOURNING: Readonly<Record<Exclude<HouseholdRelation, 'head'>, readonly string[]>> = {
  spouse: [
    'Two cups stand on the tray in the morning. Nobody knows whether to take one away, and so they both stay.',
    'Somebody has put the other bedding into the chest. In the evening you take it out again.',
    'You have kept a thing to tell them all day. It was about a heron.',
  ],
  child: [
    'Nobody has moved the sandals from the step. They can stay there.',
    'The neighbours say what one says. You thank every one of them, and remember none of it.',
    'In the store-room there is a name on the door, at half your height. You have the door left as it is.',
  ],
  retainer: [
    'The others have cleaned the sword, and ask you where it should lie.',
    'For nine nights a lantern stands where they used to stand. It is relieved at dawn.',
    'Their things fit into one box. At the bottom lies every letter that you ever sent by them.',
  ],
  kin: [
    'A place in the row before the tablets has been kept free, and now you know for whom.',
    'You had meant to visit when the roads were dry.',
  ],
};
