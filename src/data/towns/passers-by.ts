/** Strangers on their way through a settlement. They belong to no house here; they answer a greeting and go on. */
import type { Gender, NpcRole } from '../../rules/records/people';
import type { Archetype } from '../../rules/records/world';

/** What somebody has on the back, over the shoulder or on a string. */
export type Burden = 'bales' | 'chest' | 'letters' | 'greens' | 'fish' | 'noodles' | 'kite';

/**
 * Describes a type of stranger, not one person, so two people of the same kind share all of this.
 * The pace is a ratio: a courier at 1.9 covers twice the ground of a needle pedlar at 0.95 in the
 * same time, and the man on his way home is the slowest at 0.6.
 */
export interface PasserKind {
  /**
   * A description with its article and a small first letter, so that it can stand in the middle of
   * a sentence. Text that begins with it has to raise the first letter itself, and nothing should
   * put another article in front: one of them already begins with 'the'. It is not the key of the
   * kind, which is the property name in PASSER_KINDS.
   */
  name: string;
  /**
   * Borrowed from the roles of the townspeople, and much coarser than the kind. Porter, fish
   * seller, fire watch and both children are all 'peasant', so the kind cannot be found again from
   * the role. Code that needs to know who is speaking has to keep the key. A child is likewise
   * told by the age and not by the role.
   */
  role: NpcRole;
  /**
   * Fixed for each kind and not drawn, because the name and the lines count on it: the pilgrim
   * speaks of his wife, and the widow is a lady in her name as well as in her talk. Changing it
   * means reading through the lines again.
   */
  gender: Gender;
  /** Years; children are drawn smaller. */
  age: number;
  /** Against the pace of a villager. */
  pace: number;
  /**
   * Left out where there is no burden to show, which is so for fourteen of the twenty-three kinds;
   * readers must be ready for undefined. Two kinds may share a burden: the porter and the charcoal
   * burner both have 'bales', the pedlar and the medicine seller both have 'chest'. The name does
   * not set it, so the girl with a ball has none.
   */
  carries?: Burden;
  /**
   * Four to six lines, depending on the kind, so an index has to be bounded by this very list: 5
   * is the porter's last line but gives undefined for the girl. The quotation marks are in the
   * text. Lines are not sorted by hour, although the courier, the pilgrim and the guard stand in
   * day lists and night lists alike; what they say can be heard at either time.
   */
  says: readonly string[];
}

/**
 * The ending 'as const satisfies' does two jobs. It checks each entry against PasserKind, and it
 * keeps the exact keys, which KindName is made from; with a plain Record<string, PasserKind>
 * annotation the keys would widen to string and a misspelt kind in TRAFFIC would compile. The
 * price is that an entry without a burden has no 'carries' in its type at all. Code that looks up
 * an arbitrary kind should therefore take the result as a PasserKind before it reads that field.
 */
export const PASSER_KINDS = {
  porter: {
    name: 'a salt porter',
    role: 'peasant',
    gender: 'male',
    age: 33,
    pace: 0.85,
    carries: 'bales',
    says: [
      '“Eight ri with this on my back, and the price fell while I was walking.”',
      '“If I set it down I shall never get it up again.”',
      '“Salt is honest. It weighs the same at both ends of the road.”',
      '“You could carry one side of it. No? Nobody ever does.”',
      '“Two men wanted to help me lift it. Neither wanted to help me carry it.”',
      '“Every hill has a bench at the top. They might have thought of the bottom.”',
    ],
  },
  driver: {
    name: 'a pack-horse driver',
    role: 'peasant',
    gender: 'male',
    age: 41,
    pace: 1,
    says: [
      '“Have you seen a bay with one white ear? She was behind me at the ford.”',
      '“They hire the horse, and the man comes free.”',
      '“The pass is mud to the knee. Mine, not the horse’s.”',
      '“I am only stopping to look at the inn. From the outside.”',
      '“She stops at every shrine. I thought that it was faith, until I saw what they leave there to eat.”',
      '“I talk to her all day. She has never once repeated it.”',
    ],
  },
  courier: {
    name: 'a courier',
    role: 'talvo',
    gender: 'male',
    age: 24,
    pace: 1.9,
    carries: 'letters',
    says: [
      '“Cannot stop! Well met!”',
      '“Letters! Mind the letters!”',
      '“Ask me on the way back!”',
      '“Late! Not you! Me!”',
      '“Left, left! Mind the duck!”',
    ],
  },
  pilgrim: {
    name: 'a pilgrim',
    role: 'monk',
    gender: 'male',
    age: 58,
    pace: 0.8,
    says: [
      '“Thirty-one shrines, and my sandals have been to none of them. These are new.”',
      '“I promised my wife the whole round. She promised to be here when I am back.”',
      '“It is not far to the next one. It is never far to the next one.”',
      '“I will light a stick for you, if you tell me what for.”',
      '“I have prayed for dry socks in eleven places. It is not for that, they tell me.”',
      '“There was another pilgrim, who snored in verse. I have left him a day behind.”',
    ],
  },
  widow: {
    name: 'a widow on pilgrimage',
    role: 'lady',
    gender: 'female',
    age: 46,
    pace: 0.8,
    says: [
      '“He always meant to see the sea. So I am showing it to his name.”',
      '“My knees count the steps so that I need not.”',
      '“People are kind on the road. It surprised me as well.”',
      '“I talk to him as I walk. He answers more than he used to.”',
      '“At home they set out my cushion and look at me. Here nobody knows where I sit.”',
    ],
  },
  pedlar: {
    name: 'a needle pedlar',
    role: 'merchant',
    gender: 'male',
    age: 37,
    pace: 0.95,
    carries: 'chest',
    says: [
      '“Needles, thread, and the news from two towns away. The news is free.”',
      '“Everyone has one needle, and nobody can find it.”',
      '“I sold a thimble to a lord’s cook once. He still nods to me.”',
      '“Your sleeve wants a stitch. I say so as a friend.”',
      '“A comb for your sister? You have none? Then you cannot know how she would have liked it.”',
      '“I know every back door from here to the coast. The front doors are prettier.”',
    ],
  },
  clothier: {
    name: 'a cloth trader',
    role: 'merchant',
    gender: 'female',
    age: 40,
    pace: 0.9,
    says: [
      '“Indigo is up again. Wear what you have.”',
      '“Feel that. No, with the back of the hand.”',
      '“I was told the market is busy here. I was told that in an empty street.”',
      '“They asked for blue, and I showed them blue. It turned out that they had meant cheap.”',
      '“That is a good robe. I can see that it has been three.”',
    ],
  },
  healer: {
    name: 'a medicine seller',
    role: 'physician',
    gender: 'male',
    age: 52,
    pace: 0.9,
    carries: 'chest',
    says: [
      '“Bear gall for the stomach, toad for the heart, and patience for the rest.”',
      '“Put out your tongue. Yes. Eat less pickle.”',
      '“I leave the box and come back in a year. Then I see who is honest.”',
      '“I drew a tooth in this street last year. I am going round by the other one.”',
      '“It helps against everything but the price.”',
    ],
  },
  fishwife: {
    name: 'a fish seller',
    role: 'peasant',
    gender: 'female',
    age: 34,
    pace: 1.15,
    carries: 'fish',
    says: [
      '“Sardines! They were swimming when the cock crowed!”',
      '“If you can smell it, it is not mine.”',
      '“Two for the price of one, but only of the small one.”',
      '“If it looks at you, it is very fresh!”',
      '“My voice goes by noon, and then I have to sell them by waving.”',
    ],
  },
  greengrocer: {
    name: 'a farmer’s wife with greens',
    role: 'peasant',
    gender: 'female',
    age: 29,
    pace: 1,
    carries: 'greens',
    says: [
      '“Radishes as long as your arm, and I have measured.”',
      '“If I am home before dark, he will have let the rice burn.”',
      '“The rain did us good. Do not tell the tax man.”',
      '“That one is bent, that one is short, and that one is like the headman. All one price.”',
      '“I carry the greens in and the gossip home. It is heavier going home.”',
    ],
  },
  charcoal: {
    name: 'a charcoal burner',
    role: 'peasant',
    gender: 'male',
    age: 49,
    pace: 0.85,
    carries: 'bales',
    says: [
      '“Up there you hear the snow land. Down here you hear everybody.”',
      '“Three days I sat by the kiln, and the smith says it is damp.”',
      '“That is not dirt. That is trade.”',
      '“I came down for salt. I shall tell the trees that you are all still here.”',
      '“You wash, you go home, you touch the door, and you are where you were.”',
    ],
  },
  retainer: {
    name: 'a retainer on an errand',
    role: 'samurai',
    gender: 'male',
    age: 27,
    pace: 1.1,
    says: [
      '“You wear that sword as if you had met somebody with it.”',
      '“My lord wants persimmons. In this, too, one serves.”',
      '“Keep to the side for the lord’s baggage. It comes after noon, or it does not.”',
      '“I am to buy a present for a man whom my lord cannot bear. It must look costly from the front.”',
      '“Be quick, be discreet, and bring back the change, he said. I have managed to be quick.”',
    ],
  },
  guard: {
    name: 'an officer of the watch',
    role: 'officer',
    gender: 'male',
    age: 38,
    pace: 0.9,
    says: [
      '“Quiet today. I write that down, too.”',
      '“Swords stay in their sheaths inside the walls. You knew that.”',
      '“Somebody took a lantern from the south gate. Who takes a lantern?”',
      '“Move along. Or stand there. It is only that I have to say something.”',
      '“There is a new order. It puts an end to the old one, which nobody had read.”',
    ],
  },
  attendant: {
    name: 'a lady of the court',
    role: 'lady',
    gender: 'female',
    age: 23,
    pace: 0.75,
    says: [
      '“I am sent for a certain shade of violet. They will know it when it is wrong.”',
      '“One hears that the provinces have weather. How brave of you.”',
      '“Please do not bow so low. Then I have to, and it is a heavy robe.”',
      '“I have been lost since the second bridge. Please go on as if I had not.”',
      '“I was to bring back something rustic. Would you stand by that fence for a moment?”',
    ],
  },
  beggar: {
    name: 'a begging monk',
    role: 'monk',
    gender: 'male',
    age: 44,
    pace: 0.7,
    says: [
      '“A handful of rice, and I will forget whose it was. That is the merit of it.”',
      '“Nothing today? Nothing is also something. It is lighter, too.”',
      '“The bowl is empty and the day is long. I have heard sermons with less in them.”',
      '“You have a generous face. I have been wrong about faces all my life.”',
      '“I was a merchant once. I gave it all away, and was given this bowl for it. I still think that I won.”',
    ],
  },
  fisher: {
    name: 'a fisherman',
    role: 'peasant',
    gender: 'male',
    age: 45,
    pace: 0.95,
    says: [
      '“Wind from the cape. We stay in and lie to each other.”',
      '“The sea gives. Then it wants to talk about it.”',
      '“My father’s net, my grandfather’s net. The holes are mine.”',
      '“There is a big one out by the rocks. We know each other.”',
      '“On land I always feel that somebody has stopped rocking me.”',
    ],
  },
  child: {
    name: 'a child with a kite',
    role: 'peasant',
    gender: 'male',
    age: 8,
    pace: 1.6,
    carries: 'kite',
    says: [
      '“It flies if you run! It only flies if you run!”',
      '“Is that a real sword?”',
      '“I am not lost. My mother is.”',
      '“I am faster than you. You have to say so if you are running.”',
      '“My kite can see your house.”',
    ],
  },
  girl: {
    name: 'a girl with a ball',
    role: 'peasant',
    gender: 'female',
    age: 7,
    pace: 1.4,
    says: [
      '“Ninety-eight, ninety-nine … now you made me forget!”',
      '“My grandmother says not to stare. So I am only looking.”',
      '“You are standing in the river. That line is the river.”',
      '“I have a secret. It is in this hand. No, in this one.”',
    ],
  },
  fireWatch: {
    name: 'the fire watch',
    role: 'peasant',
    gender: 'male',
    age: 61,
    pace: 0.7,
    says: [
      '“Mind your fires! … Yes, yours too. It is nothing personal.”',
      '“Forty years I have walked this at night, and never once seen it burn. You are welcome.”',
      '“Clack, clack, and everybody turns over. That is how they know they are asleep.”',
      '“The house on the corner leaves a candle for the cat. I have spoken to the cat.”',
      '“I was young when I started out along this street.”',
    ],
  },
  noodles: {
    name: 'a noodle seller',
    role: 'merchant',
    gender: 'male',
    age: 43,
    pace: 0.8,
    carries: 'noodles',
    says: [
      '“Hot noodles! And if it is the wife who sends you, I have not seen you.”',
      '“By day they want them thin. By night they want them now.”',
      '“The broth is older than my son, and better behaved.”',
      '“One end is the fire and the other end is the water. I walk in between and hope.”',
      '“Eat standing. If you sit down I am an inn, and there is a tax on it.”',
    ],
  },
  reveller: {
    name: 'a man on his way home',
    role: 'merchant',
    gender: 'male',
    age: 36,
    pace: 0.6,
    says: [
      '“I know exactly where I live. It is the street that has been moved.”',
      '“I had one cup. I had it several times.”',
      '“Walk beside me for a little. Then it looks as if we had been working.”',
      '“If my wife asks, you are a very old friend, and you were ill.”',
      '“I am not singing. I am finding my way by the echo.”',
    ],
  },
  midwife: {
    name: 'a midwife',
    role: 'physician',
    gender: 'female',
    age: 54,
    pace: 1.4,
    says: [
      '“They never come at noon. Not one, in thirty years.”',
      '“It is the third house, with the light on and the husband outside.”',
      '“Out of the way, dear. Somebody is in a hurry to get here.”',
      '“I have pulled half of this street into the world. They never greet first.”',
    ],
  },
  squidBoats: {
    name: 'a squid fisher',
    role: 'peasant',
    gender: 'male',
    age: 39,
    pace: 1,
    says: [
      '“Squid come to a light. So does my brother-in-law, if there is a cup beside it.”',
      '“No moon. Good for us, and bad for shins.”',
      '“You sleep when it is dark? On land they have everything.”',
      '“My hands are black until the New Year. People think that I can write.”',
    ],
  },
} as const satisfies Record<string, PasserKind>;

/**
 * Follows the table by itself: a new entry above can be used in TRAFFIC at once, and renaming or
 * removing one makes each list that still mentions it fail to compile. The check goes one way
 * only. A kind that stands in no list is not reported, and no settlement's traffic would name it.
 */
type KindName = keyof typeof PASSER_KINDS;

/**
 * The counts and the lists are independent of each other. The capital has 14 people by day but
 * only nine kinds, so at least five of them must repeat a kind already in the street. A farming
 * hamlet has 3 people and five kinds, so some kinds are absent at any one time. The night has a
 * count of its own and is not a share of the noon figure.
 */
interface Traffic {
  /** How many are about at noon. */
  count: number;
  /**
   * A list and not a set, so a kind may stand in it twice. The fishing village names 'fisher' at
   * both ends: when each entry is equally likely, he comes up two times in five and the others one
   * time in five. Removing the repeat would change that balance. The type allows an empty list,
   * but a settlement with a count above zero needs at least one kind to draw from.
   */
  kinds: readonly KindName[];
  /** Those who are out when others sleep, and how many of them. */
  night: { count: number; kinds: readonly KindName[] };
}

/**
 * The capital has a key of its own beside the archetypes, and a lookup for it must use that key to
 * get the court's people. A new Archetype needs an entry here before the code compiles. The fire
 * watch is in each night list, while some kinds belong to one place: the squid fisher to the
 * fishing village, the lady of the court to the capital. Before adding a kind to a settlement,
 * read its lines. The guard speaks of the walls and the south gate, and he is listed only for the
 * capital and the castle town.
 */
export const TRAFFIC: Readonly<Record<Archetype | 'capital', Traffic>> = {
  capital: {
    count: 14,
    kinds: ['attendant', 'retainer', 'guard', 'clothier', 'courier', 'pedlar', 'pilgrim', 'beggar', 'girl'],
    night: { count: 4, kinds: ['fireWatch', 'noodles', 'guard', 'reveller', 'midwife'] },
  },
  'castle-town': {
    count: 10,
    kinds: ['retainer', 'guard', 'pedlar', 'clothier', 'porter', 'courier', 'greengrocer', 'child'],
    night: { count: 3, kinds: ['guard', 'fireWatch', 'noodles', 'reveller'] },
  },
  'market-town': {
    count: 7,
    kinds: ['porter', 'pedlar', 'clothier', 'greengrocer', 'driver', 'fishwife', 'healer', 'charcoal', 'child', 'girl'],
    night: { count: 3, kinds: ['noodles', 'fireWatch', 'reveller', 'midwife'] },
  },
  'post-town': {
    count: 6,
    kinds: ['driver', 'courier', 'porter', 'pilgrim', 'widow', 'pedlar', 'retainer'],
    night: { count: 3, kinds: ['courier', 'noodles', 'reveller', 'fireWatch'] },
  },
  'shrine-town': {
    count: 5,
    kinds: ['pilgrim', 'widow', 'beggar', 'healer', 'pedlar', 'girl'],
    night: { count: 2, kinds: ['fireWatch', 'pilgrim', 'midwife'] },
  },
  'fishing-village': {
    count: 4,
    kinds: ['fisher', 'fishwife', 'porter', 'child', 'fisher'],
    night: { count: 2, kinds: ['squidBoats', 'fireWatch'] },
  },
  'farming-hamlet': {
    count: 3,
    kinds: ['greengrocer', 'charcoal', 'healer', 'child', 'girl'],
    night: { count: 1, kinds: ['fireWatch', 'midwife'] },
  },
};
