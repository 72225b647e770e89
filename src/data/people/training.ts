/** How the people of the house spend their days learning, the books that help, and what deeds teach. */
import type { NpcRole, SkillKey } from '../../rules/records/people';

/**
 * The optional fields follow `kind`, though the type does not enforce it. Entries of kind 'drill'
 * and 'study' name a `book` and cost nothing; entries of kind 'tutor' have `costPerSeason`,
 * `tutorRoles` and `minBond` together and no book; 'idle' has none of the four. A half-filled
 * tutor would still compile, so check all three fields when adding one.
 */
export interface TrainingActivity {
  /**
   * Apart from 'idle', an id is the first three letters of the stat and then the kind, as in
   * 'ken-drill' or 'lea-tutor'. The idle entry has to keep the exact text of `IDLE_ACTIVITY_ID`,
   * because the two are separate strings that the compiler does not compare.
   */
  id: string;
  name: string;
  /**
   * Required even for rest, which is why the idle entry names 'constitution' although it trains
   * nothing.
   */
  stat: SkillKey;
  /**
   * The difference between 'drill' and 'study' is one of body and mind: kenjutsu and constitution
   * are drilled, the other four skills are studied.
   */
  kind: 'idle' | 'drill' | 'study' | 'tutor';
  /**
   * Runs from 0 for rest to 10 for the lord's teaching. A tutor always gives more than learning
   * alone in the same skill, but the gap varies: 9 against 5 in kenjutsu, 4 against 3 in charisma.
   */
  baseXpPerDay: number;
  /** The book that helps, when the house owns it. */
  book?: string;
  /** Mon. */
  costPerSeason?: number;
  /**
   * A list, because a skill may be taught by more than one calling, and a calling may teach more
   * than one skill: 'samurai' stands under both kenjutsu and strategy.
   */
  tutorRoles?: readonly NpcRole[];
  /** How well the tutor must think of the head. */
  minBond?: number;
  blurb: string;
}

/** What a member of the house does without an assignment of their own. */
export const IDLE_ACTIVITY_ID = 'idle';

/**
 * Each of the six skills has one activity without a teacher and one with a tutor, and rest comes
 * on top of these. The fee does not follow the gain: the charisma tutor costs 500 mon a season for
 * 1 point a day more than 'cha-study', while the learning tutor costs 250 for 4 more than
 * 'lea-study'. A `book` here must be the id of an entry in `BOOKS`; it is a plain string, so a
 * misspelling compiles and simply matches no book.
 */
export const TRAINING_ACTIVITIES: readonly TrainingActivity[] = [
  {
    id: 'idle',
    name: 'Rest',
    stat: 'constitution',
    kind: 'idle',
    baseXpPerDay: 0,
    blurb: 'No training. The body and mind rest.',
  },
  {
    id: 'ken-drill',
    name: 'Sword drills',
    stat: 'kenjutsu',
    kind: 'drill',
    baseXpPerDay: 5,
    book: 'book-gorin',
    blurb: 'Cut and stance, a thousand times over at the dojo.',
  },
  {
    id: 'ken-tutor',
    name: 'Spar with a swordmaster',
    stat: 'kenjutsu',
    kind: 'tutor',
    baseXpPerDay: 9,
    costPerSeason: 400,
    tutorRoles: ['samurai', 'talvo'],
    minBond: 55,
    blurb: 'A seasoned retainer tests your blade — for a fee.',
  },
  {
    id: 'str-study',
    name: 'Study tactics',
    stat: 'strategy',
    kind: 'study',
    baseXpPerDay: 5,
    book: 'book-stratagems',
    blurb: 'Maps, formations, and the reading of ground.',
  },
  {
    id: 'str-tutor',
    name: 'Counsel of a captain',
    stat: 'strategy',
    kind: 'tutor',
    baseXpPerDay: 9,
    costPerSeason: 350,
    tutorRoles: ['officer', 'samurai'],
    minBond: 55,
    blurb: 'A veteran officer drills you in command.',
  },
  {
    id: 'pol-study',
    name: 'Read the court',
    stat: 'politics',
    kind: 'study',
    baseXpPerDay: 5,
    book: 'book-court',
    blurb: 'Precedent, faction, and the shape of favour.',
  },
  {
    id: 'pol-tutor',
    name: 'Attend the lord',
    stat: 'politics',
    kind: 'tutor',
    baseXpPerDay: 10,
    costPerSeason: 800,
    tutorRoles: ['lord'],
    minBond: 70,
    blurb: 'Statecraft learned at the lord’s side — few are admitted.',
  },
  {
    id: 'cha-study',
    name: 'Poetry & manners',
    stat: 'charisma',
    kind: 'study',
    baseXpPerDay: 3,
    book: 'book-poems',
    blurb: 'Verse, tea, and the graces of company.',
  },
  {
    id: 'cha-tutor',
    name: 'A salon of the quarter',
    stat: 'charisma',
    kind: 'tutor',
    baseXpPerDay: 4,
    costPerSeason: 500,
    tutorRoles: ['courtesan', 'lady'],
    minBond: 60,
    blurb: 'A famed beauty schools you in charm.',
  },
  {
    id: 'con-drill',
    name: 'Bodywork',
    stat: 'constitution',
    kind: 'drill',
    baseXpPerDay: 3,
    book: 'book-regimen',
    blurb: 'Hauling, running, breath — the tempering of flesh.',
  },
  {
    id: 'con-tutor',
    name: 'A healer’s regimen',
    stat: 'constitution',
    kind: 'tutor',
    baseXpPerDay: 4,
    costPerSeason: 350,
    tutorRoles: ['physician', 'blacksmith'],
    minBond: 50,
    blurb: 'A physician prescribes a hard, healthful discipline.',
  },
  {
    id: 'lea-study',
    name: 'Read & copy',
    stat: 'learning',
    kind: 'study',
    baseXpPerDay: 5,
    book: 'book-analects',
    blurb: 'Letters, sums, and the classics by lamplight.',
  },
  {
    id: 'lea-tutor',
    name: 'Sit with a monk',
    stat: 'learning',
    kind: 'tutor',
    baseXpPerDay: 9,
    costPerSeason: 250,
    tutorRoles: ['monk'],
    minBond: 50,
    blurb: 'A monk teaches letters and stillness.',
  },
];

/**
 * A book says which skill it belongs to but not how much it helps; the link to an activity is made
 * from the other side, by `TrainingActivity.book`.
 */
export interface Book {
  /**
   * Referred to by plain string from `TRAINING_ACTIVITIES`, so renaming a book means changing both
   * tables together.
   */
  id: string;
  name: string;
  /**
   * The same skill as that of the activity which names the book. The two are stated separately, so
   * they have to be kept in step by hand.
   */
  stat: SkillKey;
  /** Mon. */
  price: number;
  blurb: string;
}

/**
 * One book for each skill, and each is named by exactly one drill or study. 'book-gorin', for
 * example, goes with 'ken-drill', and both have the stat 'kenjutsu'. Books for kenjutsu, strategy
 * and politics cost 600 mon, the other three 450.
 */
export const BOOKS: readonly Book[] = [
  {
    id: 'book-gorin',
    name: 'The Book of Five Rings',
    stat: 'kenjutsu',
    price: 600,
    blurb: 'The classic work on the way of the sword, thinner than its reputation.',
  },
  {
    id: 'book-stratagems',
    name: 'The Art of War',
    stat: 'strategy',
    price: 600,
    blurb: 'The classic work on the ordering of armies, and on feeding them.',
  },
  {
    id: 'book-court',
    name: 'Chronicle of the Court',
    stat: 'politics',
    price: 600,
    blurb: 'The manoeuvres and precedents of the great houses.',
  },
  {
    id: 'book-poems',
    name: 'A Hundred Poems',
    stat: 'charisma',
    price: 450,
    blurb: 'Verses to sharpen wit and warm a cold hall.',
  },
  {
    id: 'book-regimen',
    name: 'The Herbal Regimen',
    stat: 'constitution',
    price: 450,
    blurb: 'Diet, breath, and the tempering of the body.',
  },
  {
    id: 'book-analects',
    name: 'The Analects',
    stat: 'learning',
    price: 450,
    blurb: 'The sayings of the sage, read and re-read.',
  },
];

/** What one deed of a kind adds to the head's level experience. */
export const XP_AWARDS = {
  'duel-won': 25,
  'duel-lost': 8,
  'tournament-round': 15,
  'tournament-title': 60,
  'court-session': 20,
  'parley-win': 10,
  'quest-done': 20,
  'commission-done': 25,
  'gig-done': 10,
  'art-rank': 30,
  'school-rank': 40,
  'road-kill': 8,
} as const;

/**
 * Taken from the keys of `XP_AWARDS`, so a deed added there becomes a valid name at once, and a
 * deed removed there turns every typed use of it into a compile error. These names are not those
 * of `DeedKind`, by which `WORDS_OF_DEEDS` is keyed: 'duel-won' and 'duel-lost' have their
 * experience here, while the talk about them is filed under 'duel' and 'defeat'.
 */
export type AwardedDeed = keyof typeof XP_AWARDS;
