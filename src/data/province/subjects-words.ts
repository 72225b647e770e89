/** What the people of the head's own towns say to their ruler. Written of a lord; a lady hears the same of herself. */
import type { NpcRole } from '../../rules/records/people';

/** While a town is newly taken, one for each calling, and from those who bear a grudge. */
export const FIRST_WORDS_TO_RULER = {
  grudge: 'They bow stiffly to their new lord. Obedience has not yet become trust.',
  guard: '“My lord. The town guard stands ready for your orders.”',
  merchant: '“Welcome, my lord. May the roads remain safe under your banner.”',
  monk: '“My lord, may your rule bring peace to these households.”',
  people: '“My lord, welcome. Our town now looks to your house for protection.”',
} as const;

export type Subject = Exclude<keyof typeof FIRST_WORDS_TO_RULER, 'grudge'>;

export const SUBJECTS: Readonly<Partial<Record<NpcRole, Subject>>> = {
  officer: 'guard',
  samurai: 'guard',
  merchant: 'merchant',
  monk: 'monk',
};

export const WORDS_TO_RULER: Readonly<Record<Subject | 'child' | 'grudge', readonly string[]>> = {
  guard: [
    '“Two carts, a funeral and a goose, my lord. That was the gate today.”',
    '“Will you inspect the men, my lord? They have polished the side that you will see.”',
    '“Nobody has tried the wall this season, my lord. Some of us are a little hurt.”',
    '“I have put the new man on the cold corner, my lord. Somebody once did the same for me.”',
  ],
  merchant: [
    '“I have paid the toll, my lord, and I have the receipt, and I would like both to be noticed.”',
    '“Trade is fair, my lord. When it is good I shall deny it.”',
    '“There used to be four kinds of weights in this street, my lord. Now there are two, and we know which is yours.”',
    '“A buyer from over the border asked what you are like, my lord. I said that you read the small writing.”',
  ],
  monk: [
    '“We pray for you by name, my lord. The novices ask whether it could be shorter.”',
    '“You look tired, my lord. There is a bench under the cedar, and nobody has thought of taxing it.”',
    '“Somebody asked me whether a ruler can be good, my lord. I have asked for time.”',
    '“The bell has a crack in it, my lord. It has had it under five banners. I only mention it to each of them.”',
  ],
  people: [
    '“My lord! I was only sitting down. I have been standing since this morning.”',
    '“It rains on us just as it does beyond the border, my lord. We had hoped for something better.”',
    '“The collector was polite, my lord. None of us knew what to do with our faces.”',
    '“There is a dog here that is named after you, my lord. It is the good one.”',
    '“My mother says that the lords used to be taller, my lord, and the ditches not so deep.”',
    '“I have nothing to ask for, my lord. I have come out to see what that feels like.”',
  ],
  child: [
    '“Are you the lord? Does somebody send you to bed?”',
    '“I am to bow. Was that one?”',
    '“If I find a frog, is it yours?”',
  ],
  grudge: [
    'They bow exactly as low as they must, and have plainly measured it.',
    '“My lord,” they say, to your sandals.',
  ],
};

/** As long as it is so, more often than anything else. */
export const WORDS_OF_THE_TOWN = {
  hungry: [
    '“We boil the same radish twice, my lord. You are welcome to the second time.”',
    '“The little ones have stopped asking, my lord. I liked it better when they asked.”',
    '“There is rice beyond the hill, my lord, they say, and carts to put it on.”',
  ],
  war: [
    '“My son is on your wall, my lord. He is the one whose helmet turns round by itself.”',
    '“We have taken the buckets in from the gate, my lord. Somebody said that they would want the buckets first.”',
  ],
  building: [
    '“They hammer from first light, my lord. I have begun to cook to it.”',
    '“My brother is up there on the new beams, my lord. He waves to everybody. I wish that he would hold on.”',
  ],
} as const;
