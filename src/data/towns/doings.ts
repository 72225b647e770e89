/** What somebody is doing when the player speaks to them, by the place and by who they are. */
import type { NpcRole } from '../../rules/records/people';
import type { StructureId } from '../../rules/records/world';

/**
 * Lines for some roles only. A role without an entry reads as undefined rather than as an empty
 * list, so a lookup needs a fallback before it takes a length or an element. An empty array would
 * pass the compiler and still count as present, which is why a role with nothing to say is left
 * out altogether.
 */
type ByRole = Partial<Record<NpcRole, readonly string[]>>;

/**
 * One shape serves three tables: the insides of buildings, homes and the street. It runs from the
 * narrowest to the widest: the keeper of the place, then somebody of a known role, then anybody.
 * Only the last is required, so a place may leave out the first two and still have something for
 * whoever is met there. The lines are written without a subject and without a closing full stop,
 * starting with a capital, and a new one should follow that so that it can stand wherever the
 * others do.
 */
export interface Doings {
  /** Whoever keeps the place. */
  keeper?: readonly string[];
  /**
   * Missing as a whole where no role has lines of its own, as in the store and the inn, so both
   * the map and the entry in it can be undefined. For a samurai, roles?.samurai gives one line in
   * the stable and undefined in the inn. These lines are for people who are at the place without
   * keeping it: the shrine has lines for its keeper and a separate one for a monk.
   */
  roles?: ByRole;
  /**
   * Required, because it is what remains when neither the keeper nor a role fits. The type accepts
   * an empty list, so at least one line has to be kept by hand; the dojo has exactly one. The
   * wording must suit any role, since nothing is known here of who will be given it.
   */
  others: readonly string[];
}

/**
 * Complete by type: a new StructureId does not compile until it has an entry here, so a lookup by
 * a valid id finds one. All nine places give their keeper five lines, yet the annotation still
 * makes keeper optional for whoever reads it. The outer keys are buildings and the keys under
 * roles are people, even where the word is the same: the outer blacksmith is the smithy, while in
 * the tables below it is the smith. A merchant in the tavern has 'Settling a sale over warm sake',
 * but in the inn, which has no roles, only the three general lines are left.
 */
export const DOINGS_INDOORS: Readonly<Record<StructureId, Doings>> = {
  store: {
    keeper: [
      'Weighing out lamp oil, a thumb well away from the scale',
      'Writing up the day’s debts in a small, sure hand',
      'Telling a customer that it will not shrink',
      'Up the ladder, asking what it was again',
      'Cutting one candle into two for somebody who has money for half',
    ],
    others: ['Comparing two kinds of salt as if it mattered', 'Asking for credit until the harvest'],
  },
  blacksmith: {
    keeper: [
      'Drawing out a bar before it loses its colour',
      'Listening to a blade by flicking it with a nail',
      'Quenching something that screams',
      'Sending the bellows boy for water, and doing the bellows',
      'Explaining to a farmer what he has done to his hoe',
    ],
    roles: {
      samurai: ['Waiting for a sword and pretending not to hurry the smith'],
      talvo: ['Asking what a new edge would cost, and then what half of one would'],
    },
    others: ['Having a sickle straightened', 'Watching the sparks, from further off than last time'],
  },
  bookshop: {
    keeper: [
      'Dusting a shelf that nobody has bought from since the New Year',
      'Mending a torn cover with rice paste',
      'Reading the end first, to see whether it can be recommended',
      'Asking somebody for the third volume, kindly, for the third time',
      'Copying a page that a mouse has been at',
    ],
    roles: { physician: ['Copying a remedy for the coughing sickness, character by character'] },
    others: ['Reading a whole tale standing up, to save buying it', 'Looking at the pictures first'],
  },
  stable: {
    keeper: [
      'Picking a stone out of a patient hoof',
      'Telling a mare about the weather',
      'Forking hay, with a foal in the way',
      'Leaning on a horse that is leaning back',
      'Working out who has had the good brush',
    ],
    roles: { samurai: ['Checking a girth strap twice'] },
    others: ['Bargaining over the hire of a pack horse', 'Feeding a stolen carrot to the bay'],
  },
  tavern: {
    keeper: [
      'Pouring with one hand and keeping count with the other',
      'Wiping the same place until a certain guest goes home',
      'Tasting the new cask, for the second time, to be sure',
      'Knowing what you will have before you do',
      'Settling a quarrel by turning the lamp up',
    ],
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
    keeper: [
      'Airing quilts and counting guests',
      'Keeping the bath hot and the gossip hotter',
      'Finding a corner for one more',
      'Matching sandals to feet by the door',
      'Promising somebody that the snoring will be moved',
    ],
    others: [
      'Resting swollen feet after the road',
      'Asking whether the pass is as steep as they say',
      'Mending a straw sandal by the hearth',
    ],
  },
  shrine: {
    keeper: [
      'Sweeping the steps, which are already clean',
      'Trimming the lamp before the altar',
      'Writing a charm against something that is going round',
      'Untangling paper fortunes from the pine',
      'Explaining to a child that the bell is not for that',
    ],
    roles: {
      monk: ['Halfway through a sutra and in no hurry to reach the end'],
      lady: ['Praying for somebody she does not name'],
    },
    others: ['Asking for rain, but not too much of it', 'Drawing a fortune and folding it small'],
  },
  dojo: {
    keeper: [
      'Correcting a stance with the tip of a fan',
      'Watching the beginners and saying nothing, which is worse',
      'Oiling the wooden swords, one by one',
      'Asking for it again, slower',
      'Listening to the footwork with closed eyes',
    ],
    roles: {
      samurai: ['Cutting the same cut for the hundredth time'],
      talvo: ['Looking for somebody worth crossing wood with'],
    },
    others: ['Rubbing a bruise and calling it instruction'],
  },
  manor: {
    keeper: [
      'Hearing petitions with half-closed eyes',
      'Setting a seal to what was decided yesterday',
      'Having a letter read aloud, and then once more',
      'Looking at a map as at a chessboard with too few pieces',
      'Asking who let the heron into the garden',
    ],
    roles: {
      samurai: ['Standing guard and thinking of supper'],
      officer: ['Reading reports from the border, twice'],
      lady: ['Arranging three branches in a bowl, and taking one away'],
    },
    others: ['Waiting to be heard since morning', 'Kneeling where petitioners kneel'],
  },
};

/**
 * A single table for homes, sorted by who lives there and not by building, and with no keeper
 * lines. Eight roles are covered. A monk, an officer, a lord or an emperor has no entry, so only
 * the three lines under others are there for them, and those are kept to hearth, rest and mending
 * for that reason. The lists differ in length, six for a peasant and four for a physician, so an
 * index has to be taken from the list at hand and not from a fixed number.
 */
export const DOINGS_AT_HOME: Doings = {
  roles: {
    peasant: [
      'Sorting seed beans by the light of the door',
      'Plaiting rope from last year’s straw',
      'Splitting kindling thinner than it needs to be',
      'Salting radishes under a heavy stone',
      'Mending a roof from the inside, with a bowl',
      'Counting what is left in the rice chest',
    ],
    merchant: [
      'Going over the accounts once more, as if they might improve',
      'Airing stock that smells of the road',
      'Writing a friendly letter to a man who owes money',
      'Testing the scales against each other',
      'Packing and unpacking a sample box',
    ],
    samurai: [
      'Oiling a blade that is not needed today',
      'Writing home, very evenly',
      'Airing the armour, which has been growing something',
      'Practising a bow before nobody',
      'Teaching the cat to sit. It was sitting already',
    ],
    talvo: [
      'Patching a sleeve, badly',
      'Looking through a very small bundle for something',
      'Making soup out of what there is',
      'Carving a spoon with too good a knife',
      'Counting the days that are paid for',
    ],
    physician: [
      'Grinding roots that smell of wet earth',
      'Trying something on the tongue, and writing that down',
      'Nodding over a page of symptoms',
      'Boiling needles',
    ],
    lady: [
      'Writing a letter and starting it again',
      'Putting robes away between leaves against the moths',
      'Choosing between two greys',
      'Playing a game of shells against herself, and losing',
      'Reading, with a finger on the line for whoever interrupts',
    ],
    courtesan: [
      'Tuning a samisen for nobody in particular',
      'Just up, in the middle of the day',
      'Doing sums, with painted eyebrows',
      'Reading old letters, and keeping the good paper',
    ],
    blacksmith: [
      'Resting burnt hands on cool clay',
      'Sharpening the kitchen knives, at last',
      'Saying nothing in a loud voice, as people do who work beside a hammer',
      'Looking for a tool that is behind one ear',
    ],
  },
  others: ['Stirring the pot over the hearth', 'Taking the weight off tired legs', 'Mending what can still be mended'],
};

/**
 * The same shape as at home, again without a keeper, but with more roles: officer, monk, lord and
 * emperor have lines here that they lack indoors at home. The emperor has a single line, so any
 * choice from that list gives the same one, and code that looks for a different line than last
 * time would find none. Some lines speak of 'his' or 'her' and belong to the role they stand
 * under; those under others avoid that, since they may be said of anybody.
 */
export const DOINGS_IN_THE_STREET: Doings = {
  roles: {
    peasant: [
      'Carrying a bundle of brushwood home',
      'Out to see whether the fence is still standing',
      'Leading an ox that has its own opinion',
      'Taking a hen to somebody who has a cock',
      'Off to return a borrowed sieve, by the long way',
      'Looking at the neighbour’s field while seeming to look at the sky',
    ],
    merchant: [
      'Looking for somebody who owes money',
      'On the way to look at a cart of indigo',
      'Counting other people’s customers',
      'Out to hear what salt costs today',
      'Going round by the back lane, to avoid a creditor',
    ],
    talvo: [
      'Walking slowly, the way people do who have nowhere to be',
      'Measuring everybody who wears a sword',
      'Following the smell of somebody’s supper',
      'Asking whether there is work, of any sort',
      'Reading the road by its ruts',
    ],
    samurai: [
      'Making the rounds for the lord',
      'Carrying an order that cannot wait, though it does',
      'Keeping to the dry side of the street, by right',
      'Looking stern at a dog',
      'On the way to a meeting about meetings',
    ],
    officer: [
      'Seeing what the guards do when nobody sees them',
      'Counting spears, and coming to one too few',
      'Having somebody’s cart moved',
      'Walking exactly down the middle',
    ],
    monk: [
      'Begging for rice, bowl in hand',
      'On the way to bless a new well',
      'Stepping over a sleeping dog',
      'Carrying somebody’s grandmother’s shopping',
      'Late for a silence',
    ],
    physician: [
      'Visiting the sick, satchel on the shoulder',
      'Picking something from between the stones, and smelling it',
      'On the way to a birth, walking fast and looking calm',
      'Being told about a knee, in passing',
    ],
    lady: [
      'Taking the air, with an eye on the weather',
      'Out to be seen not buying anything',
      'Walking slowly, so that the maid can finish the story',
      'On the way back from a visit that was too long',
    ],
    courtesan: [
      'Out for combs and hair oil',
      'Keeping her hems out of the mud and her name out of the talk',
      'Being greeted by some, and not by their wives',
      'Taking a pair of tall clogs for a walk',
    ],
    blacksmith: [
      'Fetching charcoal, black to the elbows',
      'Delivering a kettle, and staying to see it boil',
      'Looking at every hinge on the way',
      'Taking the heat of the forge for a walk',
    ],
    lord: [
      'Walking the streets that pay his taxes',
      'Looking at a wall, while others look at him looking',
      'Stopping for a child who has not been told to bow',
      'Asking the price of an egg, and remembering the answer',
    ],
    emperor: ['Taking the air, as far as the court allows it'],
  },
  others: [
    'Out on an errand',
    'Trying to remember what it was',
    'Going the same way as you, and a little embarrassed by it',
  ],
};

/**
 * Children are sorted by place and age instead of by role, so this is not a Doings and has no
 * general list to fall back on. The age has to be looked at before the place: a child of two
 * belongs to infants wherever it is, and one of three to outdoors or indoors. Asked the other way
 * round, a baby in the street could be chasing a hen. With 'as const' the lists are read-only
 * tuples of nine, seven and four exact strings, so they cannot be passed where a changeable string
 * array is wanted.
 */
export const CHILD_DOINGS = {
  outdoors: [
    'Chasing a hen with a split bamboo',
    'Being a samurai, with a radish for a sword',
    'Late with the water, and not sorry',
    'Walking along a wall with both arms out',
    'Following a cat, to see where it lives',
    'Hiding from somebody who has stopped looking',
    'Carrying a smaller one on the back, and being steered by the ears',
    'Selling leaves, at a good price',
    'Playing funeral with a beetle',
  ],
  indoors: [
    'Building a castle out of firewood',
    'Supposed to be helping',
    'Learning to count with chestnuts',
    'Under the table, on business',
    'Drawing a horse in the ashes',
    'Telling a doll how it is going to be',
    'Minding the pot, and tasting whether it is minded enough',
  ],
  /** Whoever is two at most. */
  infants: [
    'Asleep, with both fists up',
    'Considering one foot, and whether it would fit into the mouth',
    'Held up to see who has come',
    'Talking to a spoon',
  ],
} as const;

/**
 * Two finished lines that need nothing added, unlike the one below. They name no role and no
 * building, so they fit whoever is heading home. The array is one shared object for all who import
 * it: read from it, and copy it before changing anything.
 */
export const ON_THE_WAY_HOME = ['On the way home', 'Going home before the soup is cold'];
/**
 * The beginning of a line, to be completed with the name of a place. The article and the space at
 * the end are part of it, so the name goes on directly, without an article of its own: with
 * 'tavern' it becomes 'On the way to the tavern'. Trimming the space would run the two words
 * together.
 */
export const ON_THE_WAY_IN = 'On the way to the ';
