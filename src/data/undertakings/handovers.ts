/** How a letter that the head has carried comes into the right hands. `{place}` is where, `{lord}` has sent it. */
import type { Commission } from '../../rules/records/undertakings';

/**
 * Supplies the closing scene for a delivered letter, chosen by the track of the commission: edicts
 * under court, a lord’s letters under service. Each track has five interchangeable texts, and the
 * record type demands a list for every track. The placeholders differ from text to text: the court
 * ones never name {lord}, the one about rain has no placeholder at all, and the burned letter uses
 * both. Filling them in must therefore accept a missing placeholder, and a new court text that
 * used {lord} would need a name that the present ones do without.
 */
export const HANDOVERS: Readonly<Record<Commission['track'], readonly string[]>> = {
  court: [
    'The headman of {place} washes his hands before he touches the edict, and then once more, because people are watching. He reads it out from the first character to the seal. Somebody asks what it means. He reads it out again.',
    'They spread a mat for the edict, and another one for you, a little lower. It is four lines long. The answer of {place} is one deep bow, which begins in the front row and reaches the back some time later.',
    'Three men, one after the other, compare the seal with that on an older letter. It is the same seal. {place} breathes out, and only now does anybody think of offering you tea.',
    'At {place} they have kept a lacquered box for an edict since their grandfathers’ day. It is too short. The edict is folded once more than is proper, and while it is done everybody looks at the clouds.',
    'It has rained on the last part of the road, and so the edict is received in the rain, on both knees, by a man in his only good robe. You are allowed to stand under the eaves.',
  ],
  service: [
    'The steward at {place} breaks the seal with his thumb, reads, and looks up to see how much you know. You know the state of the road, and tell him that.',
    '“From {lord},” you say, and the door opens a good deal faster than it did for your knock. The letter is read standing. The answer, it seems, is yes.',
    'The man for whom it is meant is having a tooth pulled. He takes the letter of {lord} in one hand, and reads it with great attention until it is over.',
    'They ask you into the kitchen, which is warm, and carry the letter into the hall, which is not. After a bowl of soup somebody comes to say that {place} has understood.',
    'The seal of {lord} is cut out and kept for the children. The letter itself goes into the fire, and the steward of {place} stands there until the last corner has burned.',
  ],
};
