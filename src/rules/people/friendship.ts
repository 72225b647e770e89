/** A word in the street, a gift, an hour together: what each costs, and what it does to somebody's regard. */
import { TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { clampBetween, round } from '../base/rng';
import { capital, signed } from '../base/words';
import { findGiftGood } from '../holdings/counter-goods';
import { energyCost, spendEnergy } from '../holdings/energy';
import type { Npc } from '../records/people';
import type { ParleySummary, SceneResultText } from '../records/scenes';
import type { GameState } from '../state';
import { ADULT_AGE, adjustBond, giftBondGain, type TopicReaction, topicReaction } from './bonds';
import { npcPrefixedName } from './npc-stats';

/** The bond at which people go anywhere with the head. */
export const OUTING_BOND = 40;
/** Mon. */
const TEA_OUTING_COST = 15;

/** A parley that goes at least as well as the first is spoken of afterwards; one that fails as nearly as the second is forgiven. */
const WELL = 0.6;
const NEARLY = 0.25;
const TOPIC_BIAS = 8;
/** What a second talk on one day can still win. */
const REPEATED_GAIN = 1;
const DELIGHTED = 8;

/** What a meeting comes to: the scene tells it, and the journal keeps a line. */
export interface MeetingEnd {
  text: SceneResultText;
  journal: string;
}

const lostBond = ({ degree }: ParleySummary): number => (degree >= NEARLY ? -1 : -4);

interface Talk {
  topic: string;
  reaction: TopicReaction;
  /** They have spoken today already. */
  isRepeat: boolean;
  subtitle: string;
  bias: number;
}

/** Null for whoever is too weary to begin. */
export function beginTalk(state: GameState, npc: Npc, topic: string): Talk | null {
  if (!spendEnergy(state, energyCost('talk'))) return null;
  const isRepeat = npc.lastTalkDay === state.day;
  npc.lastTalkDay = state.day;
  return talkAbout(npc, topic, isRepeat);
}

export function talkAbout(npc: Npc, topic: string, isRepeat: boolean): Talk {
  const reaction = topicReaction(npc, topic);
  const subtitle = {
    like: `${topic} — a subject dear to them.`,
    dislike: `${topic} — thin ice; they have no love for it.`,
    neutral: `You fall in beside them and turn the talk to ${topic}.`,
  }[reaction];
  const bias = { like: TOPIC_BIAS, dislike: -TOPIC_BIAS, neutral: 0 }[reaction];
  return { topic, reaction, isRepeat, subtitle: capital(subtitle), bias };
}

export function endTalk(
  state: GameState,
  npc: Npc,
  { topic, reaction, isRepeat }: Talk,
  end: ParleySummary,
): MeetingEnd {
  const name = npcPrefixedName(npc, state);
  const earned = end.won ? 4 + round(2 * end.degree) : lostBond(end);
  const bond = isRepeat ? Math.min(REPEATED_GAIN, earned) : earned;
  adjustBond(npc, bond);
  const dear = reaction === 'like' ? ` — ${topic} ${/[^s]s$/.test(topic) ? 'are' : 'is'} dear to them` : '';
  const line = end.won
    ? `${name} warms to the subject${dear}. Bond ${signed(bond)}.`
    : `${name}'s patience wears through before the talk of ${topic} catches. Bond ${signed(bond)}.`;
  const lines = [line];
  if (isRepeat) lines.push('The day’s novelty was already spent — words only carry so far twice.');
  const heading = end.won ? (end.degree >= WELL ? 'The talk flows' : 'A good chat') : 'The talk runs dry';
  return {
    text: { heading, lines },
    journal: `Talked with ${name} of ${topic}: ${end.won ? 'won them over' : 'fell flat'} (bond ${signed(bond)})`,
  };
}

/** The words for the head, and those for the journal. */
export function giveGift(state: GameState, npc: Npc, goodId: string): { text: string; journal: string[] } {
  const good = findGiftGood(goodId);
  const place = state.gifts.indexOf(goodId);
  if (!good || place < 0) return { text: 'You no longer carry that.', journal: [] };
  if (!spendEnergy(state, energyCost('gift'))) return { text: TOO_WEARY_TEXT, journal: [] };
  state.gifts.splice(place, 1);
  const gain = giftBondGain(npc, good.tag, state.day);
  adjustBond(npc, gain);
  npc.lastGiftDay = state.day;
  const name = npcPrefixedName(npc, state);
  const gift = good.name.toLowerCase();
  const text =
    gain >= DELIGHTED
      ? `${name}'s eyes light up at the ${gift}. Bond ${signed(gain)}.`
      : gain > 0
        ? `${name} accepts the ${gift} politely. Bond ${signed(gain)}.`
        : `${name} sets the ${gift} aside, unimpressed. Bond ${signed(gain)}.`;
  return { text, journal: [`Gave ${good.name} to ${name} (bond ${signed(gain)}).`] };
}

export type Outing = 'tea' | 'walk';

const OUTINGS = {
  tea: {
    price: TEA_OUTING_COST,
    title: (name: string) => `Tea with ${name}`,
    subtitle: 'An hour of chadō at the roadside stall — bearing over words.',
    perfect: 'Perfect harmony',
    failed: 'The room cools',
    won: (name: string) => `The ceremony flows to its close in easy harmony. ${name} bows over the last bowl.`,
    lost: (name: string) => `A breach of form breaks the spell; ${name} makes a courtesy of leaving.`,
  },
  walk: {
    price: 0,
    title: (name: string) => `A walk with ${name}`,
    subtitle: 'A slow walk along the river path — talk finds its own pace.',
    perfect: 'A day to remember',
    failed: 'The walk falls quiet',
    won: (name: string, areGrown: boolean) =>
      areGrown
        ? `The river carries the talk along; ${name} lingers at the parting.`
        : `The river carries the talk along; ${name} skips a stone for every story.`,
    lost: (name: string) => `The talk runs dry before the path does; ${name} turns back early.`,
  },
} as const;

export const outingPrice = (outing: Outing): number => OUTINGS[outing].price;

/** False for whoever is too weary to set out, or short of the price. */
export function setOut(state: GameState, npc: Npc, outing: Outing): boolean {
  const price = outingPrice(outing);
  if (npc.bond < OUTING_BOND || state.coin < price || !spendEnergy(state, energyCost('outing'))) return false;
  state.coin -= price;
  return true;
}

/** Of its scene. */
export const outingWords = (state: GameState, npc: Npc, outing: Outing): { title: string; subtitle: string } => ({
  title: OUTINGS[outing].title(npcPrefixedName(npc, state)),
  subtitle: OUTINGS[outing].subtitle,
});

/** How much of a lesson in manners the hour was, 0 to 1. */
export const outingLesson = ({ won, degree }: ParleySummary): number =>
  clampBetween(won ? 0.4 + 0.6 * degree : 0.4 * degree, 0, 1);

export function endOuting(state: GameState, npc: Npc, outing: Outing, end: ParleySummary): MeetingEnd {
  const words = OUTINGS[outing];
  const name = npcPrefixedName(npc, state);
  const bond = end.won ? 5 + round(3 * end.degree) : lostBond(end);
  adjustBond(npc, bond);
  const areGrown = Math.min(npc.age, state.person.ageYears) >= ADULT_AGE;
  return {
    text: {
      heading: end.won ? (end.degree >= WELL ? words.perfect : 'Time well spent') : words.failed,
      lines: [`${end.won ? words.won(name, areGrown) : words.lost(name)} Bond ${signed(bond)}.`],
    },
    journal: `${words.title(name)}: ${end.won ? 'went well' : 'fell flat'} (bond ${signed(bond)})`,
  };
}
