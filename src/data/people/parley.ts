/** The four kinds of parley: what can be said in them, and the moods that answer it. */
import type { SkillKey } from '../../rules/records/people';

/**
 * The keys of both `PARLEY_MODES` and `PARLEY_INTROS`. As each is a full `Record` over this union,
 * a fifth kind added here stops the build until it has its approaches, stances and meters in the
 * one and an opening line in the other. The union guards only the mode itself; the ids of
 * approaches and stances inside a mode are ordinary strings.
 */
export type ParleyModeId = 'court' | 'talk' | 'tea' | 'contest';

/**
 * One of the four things that the player can do in a mode. It is not exported, so other modules
 * reach the type through `ParleyMode['approaches']`. An approach does not record what it is good
 * or bad against; that stands on the side of the stances, in `counter` and `punish`. To find the
 * mood that an approach answers, one has to search the stances of the same mode: `listen` is found
 * as the `counter` of `weary`, and as the `punish` of `chatty`.
 */
interface ParleyApproach {
  /**
   * The value that `counter` and `punish` of the stances in the same mode refer to. Because it is
   * typed as a plain string, a renamed id still compiles while the stances go on naming the old
   * one, and the approach would then match no mood at all. Rename it in all three places: here, in
   * one `counter` and in one `punish`. All sixteen approach ids in `PARLEY_MODES` differ, across
   * modes too.
   */
  id: string;
  /**
   * The wording for the player, kept apart from `id` because the two need not agree: `common` is
   * labelled “Common ground”. It can be reworded freely, whereas changing the id breaks the links
   * from the stances.
   */
  label: string;
  /**
   * The part before the dash describes the approach, the part after it points at the mood that it
   * answers, in other words than that mood's label. This repeats in prose what `counter` says in
   * data, so the two must be changed together: “rests the weary” holds because `weary` has
   * `listen` as its `counter`. What the approach offends is not mentioned. Beware of the word in
   * the hint for `press`, “punishes the cautious”: there it means that `press` is the `counter` of
   * `cautious`, and not its `punish`.
   */
  hint: string;
}

/**
 * A mood of the other side, with its two special answers. As a mode has four approaches and a
 * stance names two different ones, the remaining two are neither right nor wrong. For `haughty`,
 * `wit` is the answer and `boldness` the offence, while `charm` and `sincerity` are neutral. These
 * three cases have the same names as the lists `countered`, `neutral` and `punished` in the beats
 * of parley-company.ts.
 */
export interface ParleyStance {
  /**
   * Names the mood itself. It is not what `counter` and `punish` hold; those are ids of
   * approaches, and no id in `PARLEY_MODES` is used for both a stance and an approach. Keeping the
   * two sets apart means that a mix-up finds nothing instead of finding the wrong entry.
   */
  id: string;
  /**
   * Gives the mood away outright, where `tell` only describes how it looks. It should not be
   * derived from `id` by capitalising it: that works for fifteen of the sixteen stances, but
   * `closed` is labelled “Closed-off”.
   */
  label: string;
  /** One character. */
  glyph: string;
  /** How it shows. */
  tell: string;
  /** The approach that answers it, and the one that it takes badly. */
  counter: string;
  /**
   * Must be the id of an approach in the same mode and must differ from `counter`, or one choice
   * would both please and offend. The type is a plain string, so neither rule is checked by the
   * compiler. Within a mode no two stances share a `punish`: in `talk` they are `jest`, `praise`,
   * `listen` and `common`, each once. Changing a single one therefore leaves one approach that
   * offends twice and another that never does; swap two instead.
   */
  punish: string;
}

/**
 * Everything that sets one kind of parley apart from another, as data: the same four-by-four shape
 * is filled with other words and another skill. The lists are typed as arrays of any length, so
 * the number four is kept by the entries and by the keys they are bound to, not by the type. A
 * fifth approach would compile, but no fifth stance would have it as an answer unless one were
 * added along with it.
 */
export interface ParleyMode {
  /** The skill that plays it. */
  stat: SkillKey;
  /**
   * Captions only; no amounts are kept here. The two keys stay the same in all modes, so that code
   * can speak of `warmth` and `guard` without knowing which parley is on, and just the words
   * change. `warmth` names what the player is trying to gain, and `guard` what goes against them.
   * That is why most of the second captions are worded as a loss that grows: “Patience worn”,
   * “Awkwardness”, “Ground lost”. A new caption should keep that direction, or a filling meter
   * would read as good news.
   */
  meters: { warmth: string; guard: string };
  /** In the order of the keys 1 to 4. */
  approaches: readonly ParleyApproach[];
  /** Every approach answers one of them and offends another. */
  stances: readonly ParleyStance[];
}

/**
 * In each mode the four `counter` values are the four approaches, each once, and so are the four
 * `punish` values. Whatever approach the player repeats, it is thus right for one stance, wrong
 * for one and neutral for two: `charm` answers `playful`, offends `guarded`, and does neither to
 * `coy` and `haughty`. No choice is better than the rest without reading the mood. Links go by id
 * and not by position. In `tea` the first approach happens to answer the first stance, and so on
 * down, but in `court` the first approach, `charm`, answers the last stance. Reordering approaches
 * moves their keys, while reordering stances leaves the links intact.
 */
export const PARLEY_MODES: Readonly<Record<ParleyModeId, ParleyMode>> = {
  court: {
    stat: 'charisma',
    meters: { warmth: 'Affection', guard: 'Reserve' },
    approaches: [
      { id: 'charm', label: 'Charm', hint: 'Warm and easy — joins a merry mood' },
      { id: 'wit', label: 'Wit', hint: 'Clever and quick — pride respects it' },
      { id: 'sincerity', label: 'Sincerity', hint: 'Plain and honest — opens the wary' },
      { id: 'boldness', label: 'Boldness', hint: 'Daring — answers a tease in kind' },
    ],
    stances: [
      {
        id: 'coy',
        label: 'Coy',
        glyph: '媚',
        tell: 'a sidelong glance, half a smile',
        counter: 'boldness',
        punish: 'sincerity',
      },
      {
        id: 'haughty',
        label: 'Haughty',
        glyph: '傲',
        tell: 'chin high, weighing your worth',
        counter: 'wit',
        punish: 'boldness',
      },
      {
        id: 'guarded',
        label: 'Guarded',
        glyph: '壁',
        tell: 'polite words, and a wall behind them',
        counter: 'sincerity',
        punish: 'charm',
      },
      {
        id: 'playful',
        label: 'Playful',
        glyph: '戯',
        tell: 'laughing at everything and nothing',
        counter: 'charm',
        punish: 'wit',
      },
    ],
  },
  talk: {
    stat: 'charisma',
    meters: { warmth: 'Rapport', guard: 'Patience worn' },
    approaches: [
      { id: 'praise', label: 'Praise', hint: 'A kind word — feeds a proud mood' },
      { id: 'jest', label: 'Jest', hint: 'A light joke — disarms the closed-off' },
      { id: 'common', label: 'Common ground', hint: 'Trade tales — meets the talkative' },
      { id: 'listen', label: 'Listen', hint: 'Say little — rests the weary' },
    ],
    stances: [
      {
        id: 'boastful',
        label: 'Boastful',
        glyph: '誇',
        tell: 'full of their own doings today',
        counter: 'praise',
        punish: 'jest',
      },
      {
        id: 'weary',
        label: 'Weary',
        glyph: '疲',
        tell: 'shoulders low, short of breath for talk',
        counter: 'listen',
        punish: 'praise',
      },
      {
        id: 'chatty',
        label: 'Chatty',
        glyph: '喋',
        tell: 'brimming with the village’s doings',
        counter: 'common',
        punish: 'listen',
      },
      {
        id: 'closed',
        label: 'Closed-off',
        glyph: '黙',
        tell: 'clipped answers, eyes on the road',
        counter: 'jest',
        punish: 'common',
      },
    ],
  },
  tea: {
    stat: 'charisma',
    meters: { warmth: 'Harmony', guard: 'Awkwardness' },
    approaches: [
      { id: 'poise', label: 'Poise', hint: 'Calm and unhurried — settles a restless guest' },
      { id: 'grace', label: 'Grace', hint: 'Every gesture deliberate — meets a formal air' },
      { id: 'candor', label: 'Candor', hint: 'Plain and open — draws out the reserved' },
      { id: 'levity', label: 'Levity', hint: 'A light word — lifts a somber mood' },
    ],
    stances: [
      {
        id: 'restless',
        label: 'Restless',
        glyph: '逸',
        tell: 'fingers drumming, eyes on the door',
        counter: 'poise',
        punish: 'levity',
      },
      {
        id: 'formal',
        label: 'Formal',
        glyph: '礼',
        tell: 'back straight, every word measured',
        counter: 'grace',
        punish: 'candor',
      },
      {
        id: 'reserved',
        label: 'Reserved',
        glyph: '控',
        tell: 'polite, and giving nothing away',
        counter: 'candor',
        punish: 'poise',
      },
      {
        id: 'somber',
        label: 'Somber',
        glyph: '憂',
        tell: 'a shadow behind the courtesy',
        counter: 'levity',
        punish: 'grace',
      },
    ],
  },
  contest: {
    stat: 'strategy',
    meters: { warmth: 'Advantage', guard: 'Ground lost' },
    approaches: [
      { id: 'press', label: 'Press', hint: 'Force the pace — punishes the cautious' },
      { id: 'hold', label: 'Hold', hint: 'Solid shape — lets the aggressor overreach' },
      { id: 'probe', label: 'Probe', hint: 'Test for weakness — cracks a stiff defence' },
      { id: 'feint', label: 'Feint', hint: 'Misdirect — undoes the cunning' },
    ],
    stances: [
      {
        id: 'aggressive',
        label: 'Aggressive',
        glyph: '攻',
        tell: 'pushing hard, over-committed',
        counter: 'hold',
        punish: 'press',
      },
      {
        id: 'defensive',
        label: 'Defensive',
        glyph: '守',
        tell: 'walled up, giving no opening',
        counter: 'probe',
        punish: 'hold',
      },
      {
        id: 'cautious',
        label: 'Cautious',
        glyph: '慎',
        tell: 'hesitant, waiting to be led',
        counter: 'press',
        punish: 'feint',
      },
      {
        id: 'cunning',
        label: 'Cunning',
        glyph: '智',
        tell: 'laying a trap behind a smile',
        counter: 'feint',
        punish: 'probe',
      },
    ],
  },
};

/** What a parley is about, as it opens. */
export const PARLEY_INTROS: Readonly<Record<ParleyModeId, string>> = {
  court: 'Win their heart before their reserve closes — read the mood, answer it.',
  talk: 'Build rapport before their patience wears — read the mood, answer it.',
  tea: 'Keep harmony before the room turns awkward — match your bearing to their mood.',
  contest: 'Win the advantage before you lose your ground — read their line, answer it.',
};
