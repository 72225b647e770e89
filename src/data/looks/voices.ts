/** Who speaks aloud to the head of the house, and what they say. */
import type { Gender } from '../../rules/records/people';

/**
 * The three ages a voice can be cast for. Each gender has at least two voices in the cast for
 * every one of them, so dropping a voice or an age from the cast can thin a pairing: male elders
 * have just 52 and 53, female children just 8 and 14.
 */
type VoiceAge = 'child' | 'adult' | 'elder';

/**
 * One member of the cast. A voice has one gender but may cover several ages, so the same speaker
 * can serve a child and a grandparent.
 */
interface Voice {
  /**
   * Unique within the cast and unrelated to the place in the list. BATTLE_VOICES refers to voices
   * by this number, so a changed id has to be changed there too.
   */
  id: number;
  /** The speaker of the speech tool. */
  name: string;
  /**
   * Has to agree with the list in BATTLE_VOICES that names this id: 11, 52, 53 and 100 are male
   * here and stand under male there. The compiler does not compare the two.
   */
  gender: Gender;
  /**
   * Ages the voice may speak for, in no order of preference that the type expresses. Voice 12 is
   * the one entry with no age but child, and it is also the one that BATTLE_VOICES leaves out.
   */
  ages: readonly VoiceAge[];
}

/**
 * The credits line is built from this list in this order, so it begins “Kokoro: Kumo · Kokoro:
 * Yunxia”. A voice added here is credited at once, but shouts in a fight only when its id is also
 * put into BATTLE_VOICES.
 */
export const VOICE_CAST: readonly Voice[] = [
  { id: 11, name: 'Kumo', gender: 'male', ages: ['adult'] },
  { id: 12, name: 'Yunxia', gender: 'male', ages: ['child'] },
  { id: 52, name: 'Michael', gender: 'male', ages: ['adult', 'elder'] },
  { id: 53, name: 'Fable', gender: 'male', ages: ['elder'] },
  { id: 100, name: 'Yunxi', gender: 'male', ages: ['child', 'adult'] },
  { id: 8, name: 'Alpha', gender: 'female', ages: ['child', 'adult'] },
  { id: 14, name: 'Gongitsune', gender: 'female', ages: ['child', 'adult', 'elder'] },
  { id: 9, name: 'Emma', gender: 'female', ages: ['adult', 'elder'] },
];

/** Who spoke the clips, and the tool that made them speak. */
export const VOICE_CREDITS_LINE = VOICE_CAST.map(({ name }) => `Kokoro: ${name}`).join(' · ');

/** Who shouts in a fight. */
export const BATTLE_VOICES: Readonly<Record<Gender, readonly number[]>> = {
  male: [11, 52, 53, 100],
  female: [8, 14, 9],
};

/** One spoken line and what it says. */
interface VoiceLine {
  /**
   * The words as they are spoken; a change here leaves the recorded clip behind until it is made
   * again.
   */
  ja: string;
  /**
   * The meaning for the reader, not a literal translation: the child's cry at seeing the head
   * becomes “You are from the big house!”. It can be reworded without touching the sound.
   */
  en: string;
}

/**
 * What people call out to the head of the house, and in a fight: voices/<voice>/<category>-<place of the line>.mp3.
 * Whoever changes a line records it again with voices/record.ts.
 */
export const VOICE_LINES = {
  ordinary: [
    { ja: '道中、いかがでしたか。', en: 'How was the road?' },
    { ja: '今日はどちらまで。', en: 'How far today?' },
    { ja: '少し、話していきませんか。', en: 'Stay and talk a little.' },
  ],
  lord: [
    { ja: 'よく参った。話を聞こう。', en: 'You are welcome here. Speak.' },
    { ja: '用向きは何だ。', en: 'What is your business?' },
    { ja: '領内の様子はどうだ。', en: 'What news of the domain?' },
  ],
  retainer: [
    { ja: 'お話、うかがいます。', en: 'I am listening.' },
    { ja: '何をいたしましょう。', en: 'How can I serve?' },
    { ja: '道中、お気をつけて。', en: 'A safe road to you.' },
  ],
  merchant: [
    { ja: '何をお探しで。', en: 'What are you looking for?' },
    { ja: 'どうぞ、見ていってください。', en: 'Please, have a look.' },
    { ja: '今日の品は、いいですよ。', en: 'Good wares today.' },
  ],
  monk: [
    { ja: 'まあ、少し休んでいきなさい。', en: 'Come, rest a little.' },
    { ja: 'しばらく、静かに座りましょう。', en: 'Let us sit quietly a while.' },
    { ja: '何か、気がかりですか。', en: 'Is something on your mind?' },
  ],
  familiar: [
    { ja: 'おかえりなさい。無事でよかった。', en: 'Welcome home. I am glad you are safe.' },
    { ja: '少し休んでくださいね。', en: 'Do rest a little.' },
    { ja: '旅の話、聞かせてください。', en: 'Tell me how it was.' },
  ],
  child: [
    { ja: '今日は、どこへ行くの。', en: 'Where are you going today?' },
    { ja: '旅のお話、聞かせて！', en: 'Tell me about your travels!' },
    { ja: '見て、少しうまくなったよ！', en: 'Look, I am a bit better at it now!' },
  ],
  elder: [
    { ja: 'よう来てくださった。', en: 'How good that you came.' },
    { ja: '無理をしてはいけませんよ。', en: 'You must not overdo it.' },
    { ja: 'ゆっくり、長話でもしましょう。', en: 'Let us have a good long talk.' },
  ],
  wary: [
    { ja: '何の用です。', en: 'What do you want?' },
    { ja: '手短に願います。', en: 'Keep it short.' },
    { ja: '話だけなら、聞きましょう。', en: 'I will hear you. No more than that.' },
  ],
  ruler: [
    { ja: 'お館さま、お帰りなさいませ。', en: 'Welcome back to your hall.' },
    { ja: 'お館さま、お指図を。', en: 'We await your orders.' },
    { ja: 'お館さま、ご無事で何よりです。', en: 'It is good to see you home safe.' },
  ],
  'ruler-child': [
    { ja: 'あ、お館さまだ！', en: 'Oh! You are from the big house!' },
    { ja: 'お館さま、おかえりなさい！', en: 'Welcome back!' },
    { ja: 'お館さま、こんにちは！', en: 'Good day to you!' },
  ],
  'battle-pain': [
    { ja: 'ぐっ！', en: 'Ngh!' },
    { ja: 'うあっ！', en: 'Aah!' },
    { ja: 'くうっ！', en: 'Kh!' },
  ],
  'battle-shout': [
    { ja: 'かかれ！', en: 'At them!' },
    { ja: '押せ、押せ！', en: 'Push!' },
    { ja: '引くな！', en: 'Hold your ground!' },
  ],
} as const satisfies Record<string, readonly [VoiceLine, VoiceLine, VoiceLine]>;

/**
 * Taken from the keys, so a new category joins the type by itself. This works because the table
 * uses “as const satisfies”; annotated as a Record of string, its keys would widen to plain
 * string. The key is also part of the clip's file name, so renaming one means renaming its clips.
 */
export type VoiceCategory = keyof typeof VOICE_LINES;

/**
 * Equals the length of the tuple that VOICE_LINES must satisfy. The compiler holds each category
 * to three lines but does not tie this number to them, so a fourth line means changing the tuple,
 * this number and the recordings together.
 */
export const LINES_PER_CATEGORY = 3;
