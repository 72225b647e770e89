/** What pure blood shows in a face and what it can do. */
import type { BloodLineId, GeneSlot } from '../../rules/records/people';

/** A part of the face fixed to a piece of the portrait set, or to a variant of the slot. */
export type SignatureMark = { slot: GeneSlot; word: string } & ({ part: string } | { value: number });

/**
 * A mark's place in its triple matters, because `MARK_ORDERS` holds indices into it and
 * `MARK_PURITIES` goes by position in that order. With the order [1, 2, 0], a `kuge` face shows
 * 'court pallor' at 75, 'the painted bow' at 87 and 'hikimayu brow' at 100, so at purity 90 it has
 * the first two. The three marks of a line sit in three different slots, so none covers another.
 * Tell the two forms apart by whether `part` is there, not by a truthy `value`: the skin marks of
 * `kuge` and `miya` use variant 0.
 */
export const SIGNATURE_MARKS: Readonly<Record<BloodLineId, readonly [SignatureMark, SignatureMark, SignatureMark]>> = {
  kuge: [
    { slot: 'brows', part: 'sig-kuge-hikimayu', word: 'hikimayu brow' },
    { slot: 'skin', value: 0, word: 'court pallor' },
    { slot: 'mouth', part: 'sig-kuge-bow', word: 'the painted bow' },
  ],
  buke: [
    { slot: 'hair', part: 'sig-buke-warcord', word: 'war-cord' },
    { slot: 'brows', part: 'sig-buke-scowl', word: 'the iron scowl' },
    { slot: 'mouth', part: 'sig-buke-set', word: 'the set jaw' },
  ],
  kenkaku: [
    { slot: 'hairColor', value: 5, word: 'grey streak' },
    { slot: 'eyes', part: 'sig-kenkaku-stare', word: 'the flat stare' },
    { slot: 'mouth', part: 'sig-kenkaku-line', word: 'the thin line' },
  ],
  chonin: [
    { slot: 'mouth', part: 'sig-chonin-merchant', word: 'merchant mouth' },
    { slot: 'eyes', part: 'sig-chonin-crease', word: 'the smile crease' },
    { slot: 'brows', part: 'sig-chonin-round', word: 'the round brow' },
  ],
  yamabito: [
    { slot: 'hair', part: 'sig-yamabito-mane', word: 'wild mane' },
    { slot: 'brows', part: 'sig-yamabito-thicket', word: 'the thicket brow' },
    { slot: 'skin', value: 2, word: 'weather-burn' },
  ],
  nomin: [
    { slot: 'eyes', value: 3, word: 'sun-squint' },
    { slot: 'skin', value: 2, word: 'field-burn' },
    { slot: 'brows', part: 'sig-nomin-heavy', word: 'the heavy brow' },
  ],
  miya: [
    { slot: 'brows', part: 'sig-miya-court', word: 'court brow' },
    { slot: 'skin', value: 0, word: 'the pallor' },
    { slot: 'eyes', part: 'sig-miya-still', word: 'the still eye' },
  ],
  tojin: [
    { slot: 'eyes', part: 'sig-tojin-round', word: 'round eye' },
    { slot: 'nose', part: 'sig-tojin-bridge', word: 'the high bridge' },
    { slot: 'hairColor', value: 2, word: 'chestnut cast' },
  ],
  emishi: [
    { slot: 'hair', part: 'sig-emishi-braid', word: 'northern braid' },
    { slot: 'brows', part: 'sig-emishi-ridge', word: 'the brow ridge' },
    { slot: 'nose', part: 'sig-emishi-broad', word: 'the broad nose' },
  ],
  tengusuji: [
    { slot: 'eyes', part: 'sig-tengusuji-hawk', word: 'hawk eye' },
    { slot: 'nose', part: 'sig-tengusuji-beak', word: 'the raptor nose' },
    { slot: 'brows', part: 'sig-tengusuji-rake', word: 'the raked brow' },
  ],
};

/** The purities at which the first, second and third mark appear. */
export const MARK_PURITIES = [75, 87, 100] as const;

/** In which order a line's marks appear, by the face gene `marks`. */
export const MARK_ORDERS = [
  [0, 1, 2],
  [0, 2, 1],
  [0, 1, 2],
  [1, 0, 2],
  [1, 2, 0],
  [2, 0, 1],
] as const;

/**
 * The ids are written out as a union so that a misspelt one in `SIGNATURE_TECHNIQUES` fails to
 * compile. That table is keyed by blood line, so the compiler does not notice an id that is used
 * twice or left out. At present each id belongs to exactly one line, and the order here is not the
 * order of the table.
 */
export type TechniqueId =
  | 'saya-no-uchi'
  | 'voice-of-the-war-camp'
  | 'the-old-etiquette'
  | 'the-ledger-eye'
  | 'mountain-stride'
  | 'ox-blood'
  | 'imperial-regard'
  | 'continental-learning'
  | 'the-long-hunt'
  | 'tengu-leap';

/**
 * One technique as the table below holds it. The two purities are the only numbers in it; whatever
 * else the technique changes is told in words in `effect`.
 */
export interface SignatureTechnique {
  /**
   * Typed as `TechniqueId` rather than as a plain string, so a new technique needs its id in the
   * union first.
   */
  id: TechniqueId;
  name: string;
  /**
   * Two characters long in every entry but 鞘の内, which has three, so a layout has to leave room for
   * the longer one.
   */
  kanji: string;
  /**
   * A sentence for the player, with its figures inside the prose, such as ×1.15 or +10 favor. No
   * typed field repeats those figures, so a change of balance has to be carried into this text by
   * hand. It gives one set of figures and does not mention the stronger form that comes at
   * `potencyPurity`.
   */
  effect: string;
  /** The purity of the primary line that commands it. */
  purityThreshold: number;
  /** The purity from which it is half as strong again. */
  potencyPurity: number;
}

/**
 * Keyed by blood line, so a line added to `BloodLineId` does not compile until it has a technique
 * here. Every entry uses 75 and 90. Set beside `MARK_PURITIES`, a line rising in purity gets its
 * technique and first mark at 75, its second mark at 87, the stronger technique at 90 and its
 * third mark at 100. Nothing in the code ties the two 75s together: moving one leaves the other
 * where it is, and the face would then no longer show the moment at which the technique is gained.
 */
export const SIGNATURE_TECHNIQUES: Readonly<Record<BloodLineId, SignatureTechnique>> = {
  kuge: {
    id: 'the-old-etiquette',
    name: 'The Old Etiquette',
    kanji: '有職',
    effect: 'Court begins with every courtier known to you, and +10 favor.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  buke: {
    id: 'voice-of-the-war-camp',
    name: 'Voice of the War Camp',
    kanji: '陣声',
    effect: 'Field-army strength ×1.15 in battles and sieges.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  kenkaku: {
    id: 'saya-no-uchi',
    name: 'Saya-no-uchi',
    kanji: '鞘の内',
    effect: 'Your first strike in each steel duel cannot be parried and deals ×1.5.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  chonin: {
    id: 'the-ledger-eye',
    name: 'The Ledger Eye',
    kanji: '算勘',
    effect: 'Buy at ×0.9 and sell at ×1.1 in every market.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  yamabito: {
    id: 'mountain-stride',
    name: 'Mountain Stride',
    kanji: '山駆',
    effect: 'Overworld speed ×1.15; beast encounters halved.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  nomin: {
    id: 'ox-blood',
    name: 'Ox-Blood',
    kanji: '牛血',
    effect: 'You heal at twice the daily rate, and your duel stamina pool is +20%.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  miya: {
    id: 'imperial-regard',
    name: 'Imperial Regard',
    kanji: '綸旨',
    effect: 'The palace gate is never shut to you, and court favor you gain is ×1.25.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  tojin: {
    id: 'continental-learning',
    name: 'Continental Learning',
    kanji: '儒学',
    effect: 'Study and books teach you at ×1.3.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  emishi: {
    id: 'the-long-hunt',
    name: 'The Long Hunt',
    kanji: '狩魂',
    effect: 'Against beasts: +2 reach and ×1.2 damage.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
  tengusuji: {
    id: 'tengu-leap',
    name: 'Tengu Leap',
    kanji: '飛切',
    effect: 'Once per duel: close to measure in an instant, with a free strike window.',
    purityThreshold: 75,
    potencyPurity: 90,
  },
};

/** What a child may be born with when its blood runs too pure. */
export const FLAW_TRAIT_IDS: readonly string[] = [
  'sickly',
  'harelip',
  'weak-eyed',
  'club-footed',
  'slight',
  'barren',
  'ill-starred',
  'frail',
  'palsied',
  'moon-touched',
  'shirako',
];
