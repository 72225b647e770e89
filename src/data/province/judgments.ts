/** The first hour in a seat that has been won, by what became of its lord. `{lord}` sat there, `{seat}` is the town. */
import type { LordFate } from '../../rules/records/province';

export const FIRST_HOURS: Readonly<Record<LordFate, readonly string[]>> = {
  banish: [
    '{lord} leaves by the east gate with one horse and a bird cage. The street bows as far as the corner, out of habit, and then looks round for somebody else to bow to.',
    'The keys of {seat} are handed over one by one, and with each of them {lord} tells you whether it sticks. Then there is nothing left to hand over, and the horse is brought.',
    'The clerks have drawn up a list of what {lord} may take along. It is returned to them with two combs crossed out, and a line of thanks for the ink.',
  ],
  recruit: [
    '{lord} kneels on the side of the hall where the petitioners kneel, and remarks that there is a draught. You say that it will be seen to. It is the first order that you give in {seat}.',
    'By evening the two of you are bent over a map of the district. {lord} points out three fords and a mill that are not on it, and does not say why they were left out.',
    'Nobody has told the cook. Two trays are carried in, the better one is set down before {lord}, who turns it round and pushes it across the mats.',
  ],
  execute: [
    'It is done in the outer court before noon, and nobody raises his voice. Somebody has strewn fresh sand. From the kitchen they send to ask how many will be eating.',
    'All over {seat} the shutters are closed, and behind each of them somebody is looking out. The drummer on the tower beats the hour, late, and a little too softly.',
    'The priest is asked whether he needs anything, and asks for a lamp. You sit in the hall of {lord} until it is dark, and nobody comes in with a petition.',
  ],
};
