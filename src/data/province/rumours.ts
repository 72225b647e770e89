/** What the journal hears of other people's lands on the first day of a season. {towns} and {place} are names. */
import type { SeasonName } from '../../rules/base/calendar';
import type { TownEvent } from '../../rules/records/province';

interface MarketRumour {
  readonly opens: string;
  readonly says: Readonly<Record<TownEvent, string>>;
}

export const MARKET_RUMOURS: Readonly<Record<SeasonName, readonly MarketRumour[]>> = {
  Spring: [
    {
      opens: "New Year's callers bring the news in with the snow on their sandals.",
      says: {
        'harvest-boon': 'In {towns} they were made to eat everything twice.',
        'poor-harvest': 'In {towns} they were given tea, and then more tea.',
        flood: 'In {towns} they had not planned to arrive by boat.',
        fire: 'In {towns} they were received next door.',
      },
    },
    {
      opens: "Nobody speaks of bad luck on New Year's Day, so one has to go by how people put it.",
      says: {
        'harvest-boon': 'From {towns} one hears that there is enough.',
        'poor-harvest': 'From {towns} one hears that they have never been so slim.',
        flood: 'From {towns} one hears that the wells are full.',
        fire: 'From {towns} one hears that it has been a warm winter.',
      },
    },
    {
      opens: 'The first pedlar of the year reads out of his order book.',
      says: {
        'harvest-boon': 'Lacquer bowls, the large ones, for {towns}.',
        'poor-harvest': 'Nothing, with kind regards, for {towns}.',
        flood: 'Floor mats, and quickly, for {towns}.',
        fire: 'Nails for {towns}.',
      },
    },
    {
      opens: 'A monk with a collecting list tells the market what he was given for his roof.',
      says: {
        'harvest-boon': 'In {towns} it was a bale of rice, and a boy to carry it.',
        'poor-harvest': 'In {towns} it was their blessing.',
        flood: 'In {towns} it was a place on their own roof.',
        fire: 'In {towns} it was a bucket, which he was to hold.',
      },
    },
    {
      opens: 'The shrine has sold its New Year charms, and knows who bought which.',
      says: {
        'harvest-boon': 'Pilgrims from {towns} wanted the one for the stomach.',
        'poor-harvest': 'Pilgrims from {towns} wanted the one for next year.',
        flood: 'Pilgrims from {towns} wanted the one for sailors.',
        fire: 'Pilgrims from {towns} wanted the one for the kitchen, and said that it was late.',
      },
    },
    {
      opens: 'The lion dancers have been round the province, and are paid in whatever there is.',
      says: {
        'harvest-boon': 'In {towns} the lion can no longer get into its skin.',
        'poor-harvest': 'In {towns} they gave it a bow, and it gave them one back.',
        flood: 'In {towns} the hind legs refused to go in any deeper.',
        fire: 'In {towns} it was asked to bring water next time.',
      },
    },
    {
      opens: 'The letters of good wishes are in, and the post-master weighs them in his hand.',
      says: {
        'harvest-boon': 'Those from {towns} have a rice cake in them.',
        'poor-harvest': 'Those from {towns} ask after everybody’s health, and then after everybody’s rice.',
        flood: 'Those from {towns} must be hung up before they can be read.',
        fire: 'Those from {towns} are written in charcoal.',
      },
    },
    {
      opens: 'The old men have thrown their beans at the demons, and are working out where the demons went.',
      says: {
        'harvest-boon': 'None were seen in {towns}, where there were beans enough for a second round.',
        'poor-harvest': 'In {towns} the beans were picked up again, and eaten.',
        flood: 'In {towns} they came up through the floor.',
        fire: 'In {towns} they sat down on the thatch.',
      },
    },
  ],
  Summer: [
    {
      opens: 'Two women at the well have it from a cousin, and disagree only about the cousin.',
      says: {
        'harvest-boon': 'In {towns} they are feeding rice to the hens.',
        'poor-harvest': 'In {towns} they are eating the hens.',
        flood: 'In {towns} the hens are on the roof.',
        fire: 'In {towns} there are hens, and no roof.',
      },
    },
    {
      opens: 'The rice dealer writes up his price with the reasons beside it.',
      says: {
        'harvest-boon': 'Down, because of {towns}.',
        'poor-harvest': 'Up, because of {towns}.',
        flood: 'Up, and damp, because of {towns}.',
        fire: 'Up, and slightly smoked, because of {towns}.',
      },
    },
    {
      opens: 'A blind singer has come to the market with new ballads, and charges by the misfortune.',
      says: {
        'harvest-boon': 'The one about {towns} is short and cheerful, and nobody asks for it.',
        'poor-harvest': 'The one about {towns} has fourteen verses, and no supper in any of them.',
        flood: 'The one about {towns} has a brave ox in it, and people weep.',
        fire: 'At the one about {towns} people get up quietly and go home to look at the hearth.',
      },
    },
    {
      opens: 'The ferryman knows the country by what he carries across.',
      says: {
        'harvest-boon': 'From {towns} come carts that sit low in the water.',
        'poor-harvest': 'From {towns} come large families with small bundles.',
        flood: 'From {towns} come doors, by themselves.',
        fire: 'From {towns} come carpenters, going the other way.',
      },
    },
    {
      opens: 'The innkeeper reads the news off the row of sandals at his door.',
      says: {
        'harvest-boon': 'From {towns}: new ones.',
        'poor-harvest': 'From {towns}: the soles of the old ones.',
        flood: 'From {towns}: left ones only, the river having the right.',
        fire: 'From {towns}: wooden ones, a little shorter than they were.',
      },
    },
    {
      opens: 'A juggler who has walked the whole coast road tells the market what was thrown to him.',
      says: {
        'harvest-boon': 'In {towns}: plums.',
        'poor-harvest': 'In {towns}: a look.',
        flood: 'In {towns}: a rope.',
        fire: 'In {towns}: a bucket, and then they wanted it thrown back.',
      },
    },
    {
      opens: 'The fan seller can tell from his tray what kind of summer it is.',
      says: {
        'harvest-boon': 'In {towns} they bought the ones with gold on.',
        'poor-harvest': 'In {towns} they had the old ones mended.',
        flood: 'In {towns} they were bailing with theirs.',
        fire: 'In {towns} nobody wished to hear of a breeze.',
      },
    },
    {
      opens: 'The men who measure the fields are back with their ropes, and are washing down the dust.',
      says: {
        'harvest-boon': 'Round {towns} they lost the rope in the barley.',
        'poor-harvest': 'Round {towns} there was nothing to hide the rope.',
        flood: 'Round {towns} they measured downward.',
        fire: 'Round {towns} they were done by noon, nothing being in the way.',
      },
    },
  ],
  Autumn: [
    {
      opens: 'The tax collectors are back, and have been sat down and given a drink.',
      says: {
        'harvest-boon': 'Those who went to {towns} had to hire a second cart.',
        'poor-harvest': 'Those who went to {towns} were shown the empty storehouse, and then asked to lend something.',
        flood: 'Those who went to {towns} are still drying the ledgers.',
        fire: 'Those who went to {towns} were told that the ledgers had burned, and had burned first.',
      },
    },
    {
      opens: 'No farmer will say how the harvest was, so the market goes by the sparrows.',
      says: {
        'harvest-boon': 'They have all gone to {towns}.',
        'poor-harvest': 'They have all left {towns}.',
        flood: 'Over {towns} they are ducks.',
        fire: 'The ones from {towns} are black, and cough.',
      },
    },
    {
      opens: 'The go-betweens are settling the autumn weddings, and talk of nothing else.',
      says: {
        'harvest-boon': 'In {towns} every daughter is suddenly a great beauty.',
        'poor-harvest': 'In {towns} the couples are to wait, and to eat separately until then.',
        flood: 'In {towns} the presents were delivered, though to people further down the river.',
        fire: 'In {towns} two families are marrying sooner than they had meant, there being one roof.',
      },
    },
    {
      opens: 'The sake brewer has sent a man round to taste the new rice.',
      says: {
        'harvest-boon': 'From {towns} he sent for the big vats.',
        'poor-harvest': 'From {towns} he sent his regrets.',
        flood: 'From {towns} he sent word that it has been watered already.',
        fire: 'From {towns} he sent word that it has been warmed already.',
      },
    },
    {
      opens: 'The harvest carts come in singing, or else they just come in.',
      says: {
        'harvest-boon': 'Those from {towns} have got to the verses that one leaves out in front of children.',
        'poor-harvest': 'Those from {towns} are humming.',
        flood: 'Those from {towns} have learned a rowing song.',
        fire: 'Those from {towns} are too hoarse for it.',
      },
    },
    {
      opens: 'The miller says that he needs no news, since he has ears.',
      says: {
        'harvest-boon': 'The stones of {towns} have not stood still since the moon was full.',
        'poor-harvest': 'The stones of {towns} are grinding each other.',
        flood: 'The wheels of {towns} are going round backwards.',
        fire: 'From {towns} he hears hammers.',
      },
    },
    {
      opens: 'The mushroom women hear everything, because nobody minds what he says before a basket.',
      says: {
        'harvest-boon': 'In {towns} they are paid in rice, and wish that it were lighter.',
        'poor-harvest': 'In {towns} half the street came up the hill with them, and took the small ones, too.',
        flood: 'In {towns} there are mushrooms on the mats.',
        fire: 'In {towns} they found them ready roasted.',
      },
    },
    {
      opens: 'The priests have set out the first rice for the kami, each as his fields would let him.',
      says: {
        'harvest-boon': 'At {towns} the kami had to make room.',
        'poor-harvest': 'At {towns} the kami were asked to share.',
        flood: 'At {towns} the kami had it as gruel.',
        fire: 'At {towns} the kami had the smoke, and are said to like it.',
      },
    },
  ],
  Winter: [
    {
      opens: 'The carters compare what they were given to eat on the road.',
      says: {
        'harvest-boon': 'In {towns} it was rice, three times a day.',
        'poor-harvest': 'In {towns} it was barley, and an apology.',
        flood: 'In {towns} it was fish, out of the fields.',
        fire: 'In {towns} everything was well done.',
      },
    },
    {
      opens: 'The carpenter has work until the spring, and reads out the list to annoy the other carpenter.',
      says: {
        'harvest-boon': 'A larger storehouse for {towns}.',
        'poor-harvest': 'For {towns}, nothing; they are leaning on theirs.',
        flood: 'Everything below the knee for {towns}.',
        fire: 'Everything for {towns}.',
      },
    },
    {
      opens: 'The courier warms his hands at the tavern, and knows every letter in his bag from the outside.',
      says: {
        'harvest-boon': 'Those from {towns} are invitations.',
        'poor-harvest': 'Those from {towns} begin with the weather, and take a long time to get to it.',
        flood: 'Those from {towns} have run.',
        fire: 'Those from {towns} can be told by the smell.',
      },
    },
    {
      opens: 'The temple pins up thanks and petitions on the same board.',
      says: {
        'harvest-boon': 'Thanks, from {towns}.',
        'poor-harvest': 'A question, from {towns}.',
        flood: 'Thanks for the rain, which may now stop, from {towns}.',
        fire: 'A request for rain, if it is not too late, from {towns}.',
      },
    },
    {
      opens: 'Whoever comes in out of the snow gets the place by the fire, and pays for it in news.',
      says: {
        'harvest-boon': 'In {towns} the storehouse doors have to be leaned on.',
        'poor-harvest': 'In {towns} they have begun to count beans, aloud.',
        flood: 'In {towns} the river went through the stores without wiping its feet.',
        fire: 'In {towns} they have lost a street to one pair of drying socks.',
      },
    },
    {
      opens: 'The bathhouse is full, and one can tell from the tubs whose year it was.',
      says: {
        'harvest-boon': 'Those from {towns} take up more room than last winter.',
        'poor-harvest': 'Those from {towns} go in three to a tub.',
        flood: 'Those from {towns} will not have it above the knee.',
        fire: 'Those from {towns} ask for it lukewarm.',
      },
    },
    {
      opens: 'The women who plait sandals know who will have to walk.',
      says: {
        'harvest-boon': 'Nobody in {towns} has ordered any.',
        'poor-harvest': 'In {towns} they want them strong, and small ones with them.',
        flood: 'In {towns} they want the kind that floats.',
        fire: 'In {towns} they want them by tonight.',
      },
    },
    {
      opens: 'The charcoal burners come down to the market once a month, and are told everything at once.',
      says: {
        'harvest-boon': 'In {towns} they are heating rooms in which nobody sits.',
        'poor-harvest': 'In {towns} they are burning the fence.',
        flood: 'In {towns} they are burning what the river brought.',
        fire: 'In {towns} they have charcoal of their own.',
      },
    },
  ],
};

/** Three for each kind of news in each season. */
export const TOWN_RUMOURS: Readonly<Record<SeasonName, Readonly<Record<TownEvent, readonly string[]>>>> = {
  Spring: {
    'harvest-boon': [
      'A wedding party in {place} has been throwing rice. Throwing it.',
      'In {place} the stores have come through the winter still full to the window, and people go in only to look.',
      'They have had rice cakes for breakfast in {place} for a month, and have started to speak well of turnips.',
    ],
    'poor-harvest': [
      'From {place} comes a New Year greeting with a request on the back.',
      'They are eating the seed rice in {place}, and nobody there will talk about the summer.',
      'The last storehouse in {place} has been opened. It held more mice than rice, and the mice were leaving.',
    ],
    flood: [
      'A barrel of pickles has arrived from {place} by the river, without a carter.',
      'In {place} people are wishing each other a happy new year from roof to roof.',
      'The snow above {place} melted in one night, and took the lower fields along to see the sea.',
    ],
    fire: [
      'In {place} they had just taken down the old charm against fire, and not yet put up the new one.',
      'A New Year candle in {place} fell against a paper tiger. It has cost them two workshops, and the tiger.',
      'A storehouse burned in {place}, and people came from three villages to help, and to get warm.',
    ],
  },
  Summer: {
    'harvest-boon': [
      'The barley stands so thick round {place} that a boy was lost in it from breakfast until noon.',
      'In {place} there is so much barley that the hens have become particular.',
      'They have had to prop up the beans in {place}, and then to prop up the props.',
    ],
    'poor-harvest': [
      'The rain has been going round {place} since the spring, like a man who owes money there.',
      'There was hail in {place}, for as long as it takes to say so. Before that there was barley.',
      'The caterpillars were served first in {place}, and have not got up from the table.',
    ],
    flood: [
      'The river came into {place} in the night, and has not said how long it is staying.',
      'The bridge at {place} has gone down to look at the sea.',
      'In {place} they are weeding the rice by boat, from memory.',
    ],
    fire: [
      'Somebody in {place} was smoking out wasps. The wasps are well. The storehouse is gone.',
      'It is so dry in {place} that a row of workshops caught fire from a quarrel.',
      'Lightning came in at the smoke hole of the forge in {place}. The smith says that it was a very good heat.',
    ],
  },
  Autumn: {
    'harvest-boon': [
      'The harvest in {place} is so good that the farmers do not know what to say.',
      'They have run out of sacks in {place}, and are using trousers with the legs tied.',
      'In {place} the storehouse door will not shut, and the headman has been seen with his back against it.',
    ],
    'poor-harvest': [
      'In {place} they have set the sheaves well apart, so that it will look like more.',
      'The harvest in {place} was finished on the day on which it began.',
      'The rice round {place} is gold from the road, and straw in the hand.',
    ],
    flood: [
      'In {place} they are catching eels where the rice was, and are trying to be glad of it.',
      'They had sharpened the sickles in {place} for the next morning. The river came the night before, and did it all.',
      'The rice has sprouted in the sheaf at {place}. They are drying it indoors, on the beds, and sleeping in the shed.',
    ],
    fire: [
      'A store of new rice has burned in {place}. The whole street smelled of supper, and nobody could eat.',
      'They stacked the new straw beside the kiln in {place}. It was a short evening, and a very bright one.',
      'They lit the lanterns early in {place}, and one of them did not care to hang.',
    ],
  },
  Winter: {
    'harvest-boon': [
      'In {place} they have counted the stores and found more than they put in. Nobody wants to count again.',
      'They are brewing in {place}, with the rice that would not fit.',
      'In {place} even the poor relations have been sent home with a sack, so that there is room to move.',
    ],
    'poor-harvest': [
      'In {place} the storehouse echoes.',
      'They have put the fattest man in {place} in charge of the stores, so that it will show.',
      'In {place} they all go to bed at sunset, to save the lamp, and the supper.',
    ],
    flood: [
      'The river has frozen at {place}, with the lower fields inside it.',
      'The ice jammed under the bridge at {place}, and the river went round by the storehouse.',
      'There was a night of warm rain on the snow, and in {place} the winter rice is soup.',
    ],
    fire: [
      'Somebody in {place} took a brazier to bed.',
      'A workshop burned down in {place} on the coldest night of the year. People are ashamed of having enjoyed it.',
      'A spark got into the thatch in {place}. There was snow everywhere, except where it was wanted.',
    ],
  },
};

/** When people starve in another town. */
export const FAMINE_RUMOURS: readonly string[] = [
  'People have come down the road from {place} with all that they own. It was not heavy.',
  'In {place} they no longer ask after each other’s health.',
  'A pedlar who meant to stop at {place} went on. Too many people had looked at his horse.',
  'The garrison of {place} still has rice. It eats with the shutters closed.',
  'There is no dog left in {place}, they say, and then they speak of something else.',
  'A woman from {place} is going from door to door. She does not want money. She asks what is in the pot.',
  'They have stopped ringing the evening bell in {place}. The bell-ringer is saving his strength.',
  'A cart of turnips set out for {place}, and was empty before it saw the roofs.',
];

/**
 * When other houses have come to terms. {signed} is what was agreed: "one agreement on trade and four alliances", or
 * "an alliance between House Ii and House Mori". It never begins a sentence, and no verb depends on it.
 */
export const ENVOY_NEWS: readonly string[] = [
  'The great houses have discovered {signed}, and what good friends they always were.',
  'After eleven days of poetry the envoys of the great houses got round to {signed}.',
  'Three hawks, nine horses and a nephew have changed hands between the great houses, against {signed}.',
  'There was a great deal of bowing among the great houses, and at the end of it {signed}. They say that the sake was good.',
  'The clerks of the great houses have put their seals to {signed}, and the price of red ink has gone up.',
  'Presents have been going from castle to castle, a good many of them the same presents, and have brought {signed}.',
  'The envoys are riding home, and the inns on the post road can breathe. They leave the great houses {signed}, and some debts for candles.',
  'An heir was admired, a garden was praised, and a bad flute was listened to. The great houses have {signed} to show for it.',
];

/**
 * For people whom age or illness has taken in other settlements, together in one line. {count} is a number above one.
 * Those who die here, kin, friends, matches and rulers keep their own lines.
 */
export const DISTANT_DEATHS: readonly string[] = [
  'Word comes of {count} deaths in other towns. They were old, most of them, and somebody’s.',
  'At the inn they drink to the {count} who have died in other towns since the last season, and then look round the table.',
  'The pilgrims have brought {count} names from other towns, to have a stick of incense lit for each.',
  'In the temples of the province {count} names have been read out. In every one of them somebody looked up.',
  'A courier has gone through with {count} letters for the province that nobody is in a hurry to open.',
  'Elsewhere in the province {count} doors have a white lantern this season. The road goes past them, and the people on it lower their voices.',
];
