/** What somebody is doing when the player speaks to them, by the place and by who they are. */
import type { NpcRole } from '../../rules/records/people';
import type { StructureId } from '../../rules/records/world';

type ByRole = Partial<Record<NpcRole, readonly string[]>>;

export interface Doings {
  /** Whoever keeps the place. */
  keeper?: readonly string[];
  roles?: ByRole;
  others: readonly string[];
}

export const DOINGS_INDOORS: Readonly<Record<StructureId, Doings>> = {
  store: {
    keeper: [
      'Weighing out lamp oil, a thumb well away from the scale',
      'Writing up the day’s debts in a small, sure hand',
    ],
    others: ['Comparing two kinds of salt as if it mattered', 'Asking for credit until the harvest'],
  },
  blacksmith: {
    keeper: ['Drawing out a bar before it loses its colour', 'Listening to a blade by flicking it with a nail'],
    roles: {
      samurai: ['Waiting for a sword and pretending not to hurry the smith'],
      talvo: ['Asking what a new edge would cost, and then what half of one would'],
    },
    others: ['Having a sickle straightened', 'Warming both hands at the forge'],
  },
  bookshop: {
    keeper: ['Dusting a shelf that nobody has bought from since spring', 'Mending a torn cover with rice paste'],
    roles: { physician: ['Copying a remedy for the coughing sickness, character by character'] },
    others: ['Reading a whole tale standing up, to save buying it', 'Looking at the pictures first'],
  },
  stable: {
    keeper: ['Picking a stone out of a patient hoof', 'Telling a mare about the weather'],
    roles: { samurai: ['Checking a girth strap twice'] },
    others: ['Bargaining over the hire of a pack horse', 'Feeding a stolen carrot to the bay'],
  },
  tavern: {
    keeper: ['Pouring with one hand and keeping count with the other'],
    roles: {
      talvo: ['Drinking slowly, with a back to the wall', 'Telling of a duel that grows with every cup'],
      samurai: ['Off duty, and loud about it'],
      officer: ['Listening more than drinking'],
      courtesan: ['Laughing at a joke for the third time as if it were the first'],
      merchant: ['Settling a sale over warm sake'],
    },
    others: ['Making one cup last the evening', 'Arguing about whose ox it was that got into the beans'],
  },
  inn: {
    keeper: ['Airing quilts and counting guests', 'Keeping the bath hot and the gossip hotter'],
    others: [
      'Resting swollen feet after the road',
      'Asking when the pass will open',
      'Mending a straw sandal by the hearth',
    ],
  },
  shrine: {
    keeper: ['Sweeping the steps, which are already clean', 'Trimming the lamp before the altar'],
    roles: {
      monk: ['Halfway through a sutra and in no hurry to reach the end'],
      lady: ['Praying for somebody she does not name'],
    },
    others: ['Asking for rain, but not too much of it', 'Drawing a fortune and folding it small'],
  },
  dojo: {
    keeper: ['Correcting a stance with the tip of a fan', 'Watching the beginners and saying nothing, which is worse'],
    roles: {
      samurai: ['Cutting the same cut for the hundredth time'],
      talvo: ['Looking for somebody worth crossing wood with'],
    },
    others: ['Rubbing a bruise and calling it instruction'],
  },
  manor: {
    keeper: ['Hearing petitions with half-closed eyes', 'Setting a seal to what was decided yesterday'],
    roles: {
      samurai: ['Standing guard and thinking of supper'],
      officer: ['Reading reports from the border, twice'],
      lady: ['Arranging three branches in a bowl, and taking one away'],
    },
    others: ['Waiting to be heard since morning', 'Kneeling where petitioners kneel'],
  },
};

export const DOINGS_AT_HOME: Doings = {
  roles: {
    peasant: ['Sorting seed beans by the light of the door', 'Plaiting rope from last year’s straw'],
    merchant: ['Going over the accounts once more, as if they might improve'],
    samurai: ['Oiling a blade that is not needed today'],
    talvo: ['Patching a sleeve, badly'],
    physician: ['Grinding roots that smell of wet earth'],
    lady: ['Writing a letter and starting it again'],
    courtesan: ['Tuning a samisen for nobody in particular'],
    blacksmith: ['Resting burnt hands on cool clay'],
  },
  others: ['Stirring the pot over the hearth', 'Taking the weight off tired legs', 'Mending what can still be mended'],
};

export const DOINGS_IN_THE_STREET: Doings = {
  roles: {
    peasant: ['Carrying a bundle of brushwood home', 'Out to see whether the bean rows need water'],
    merchant: ['Looking for somebody who owes money', 'On the way to look at a cart of indigo'],
    talvo: ['Walking slowly, the way people do who have nowhere to be', 'Measuring everybody who wears a sword'],
    samurai: ['Making the rounds for the lord', 'Carrying an order that cannot wait, though it does'],
    officer: ['Seeing what the guards do when nobody sees them'],
    monk: ['Begging for rice, bowl in hand', 'On the way to bless a new well'],
    physician: ['Visiting the sick, satchel on the shoulder'],
    lady: ['Taking the air, with an eye on the weather'],
    courtesan: ['Out for combs and hair oil'],
    blacksmith: ['Fetching charcoal, black to the elbows'],
    lord: ['Walking the streets that pay his taxes'],
    emperor: ['Taking the air, as far as the court allows it'],
  },
  others: ['Out on an errand'],
};

export const CHILD_DOINGS = {
  outdoors: [
    'Chasing a cicada with a split bamboo',
    'Being a samurai, with a radish for a sword',
    'Late with the water, and not sorry',
  ],
  indoors: ['Building a castle out of firewood', 'Supposed to be helping', 'Learning to count with chestnuts'],
  /** Whoever is two at most. */
  infants: [
    'Asleep, with both fists up',
    'Considering one foot, and whether it would fit into the mouth',
    'Held up to see who has come',
    'Talking to a spoon',
  ],
} as const;

export const ON_THE_WAY_HOME = ['On the way home', 'Going home before the soup is cold'];
export const ON_THE_WAY_IN = 'On the way to the ';
export const TALKING_WITH = 'Deep in talk with ';
