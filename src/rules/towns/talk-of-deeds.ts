/** What people say to the head about what he has done: the day after, and years later where it happened. Draws nothing. */
import { WORDS_OF_A_SLAYER, WORDS_OF_DEEDS, WORDS_OF_GIFTS, WORDS_TO_AN_HEIR } from '../../data/people/words-of-deeds';
import { DAYS_PER_YEAR } from '../base/calendar';
import { hashWithSeed } from '../base/rng';
import { capital } from '../base/words';
import { livingChildren, livingSpouse } from '../family/household';
import { liegeFaction } from '../lords/service';
import { isChildAge } from '../people/npc-stats';
import type { DeedKind, KnownDeed } from '../records/house';
import type { Npc, NpcRole } from '../records/people';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { hear, somethingNew } from './heard';

/** So long it is news. */
const NEWS_DAYS = 40;
/** After so long people tell it as a story. */
const STORY_DAYS = 3 * DAYS_PER_YEAR;
/** Of so many who could speak of it, one does. */
const SELDOM = { news: 2, story: 7 };
const SHAMEFUL: readonly DeedKind[] = ['killing', 'robbery', 'defeat', 'oath-broken', 'duty-undone', 'battle-missed'];
/** Nobody bears these in mind to an heir. */
const OWN_AFFAIRS: readonly DeedKind[] = [
  'wedding',
  'birth',
  'lost-child',
  'lost-spouse',
  'headship',
  'defeat',
  'duty',
  'duty-undone',
  'battle-missed',
];
/** From then on nobody speaks of the cradle. */
const GROWN_UP = 14;
/** To remember it as a grown person. */
const OLD_ENOUGH = 12;
const ALOOF: readonly NpcRole[] = ['lord', 'emperor'];
/** From this bond on somebody is glad of what they were given. */
const GLAD_BOND = 20;

/** Nobody speaks of a marriage to a widower, nor of an oath that has ended. */
function isStillSo(state: GameState, { kind, name, by }: KnownDeed): boolean {
  if (by !== state.person.id) return !OWN_AFFAIRS.includes(kind);
  if (kind === 'wedding') return livingSpouse(state)?.name === name;
  if (kind === 'birth') return livingChildren(state).some(({ id, ageYears }) => id === name && ageYears < GROWN_UP);
  if (kind === 'oath' || kind === 'rank' || kind === 'duty') return state.service.factionId !== null;
  return kind !== 'oath-broken' || liegeFaction(state)?.name !== name;
}

function wordingsOf(state: GameState, { kind, day, place, by }: KnownDeed): readonly string[] {
  const age = state.day - day;
  const isHere = place === state.currentVillageId;
  const { near, far = [], later } = WORDS_OF_DEEDS[kind];
  if (by !== state.person.id) {
    return isHere ? WORDS_TO_AN_HEIR[SHAMEFUL.includes(kind) ? 'ashamed' : 'proud'] : [];
  }
  // It takes a night until everybody has heard; behind a bier the whole street walks.
  if ((age > 0 || kind === 'headship') && age <= NEWS_DAYS) return isHere ? near : far;
  return isHere && age >= STORY_DAYS ? later : [];
}

function fillIn(state: GameState, words: string, { name, place, by }: KnownDeed): string {
  const values: Readonly<Record<string, string>> = {
    name,
    place: nodeNameOrId(state, place),
    late: state.lineage[by]?.name ?? 'the old head',
  };
  return words.replace(/(^|[.!?“] ?)?\{(\w+)\}/g, (_, start: string | undefined, key: string) =>
    start === undefined ? values[key]! : start + capital(values[key]!),
  );
}

/** Nobody tells of their own defeat, nor of what they were too small to see. */
const couldTell = ({ day }: GameState, deed: KnownDeed, { name, age }: Npc): boolean =>
  !deed.name.includes(name) && age - (day - deed.day) / DAYS_PER_YEAR >= OLD_ENOUGH;

/**
 * One saying for each deed of which this speaker has something to say now that the head has not heard; the latest deed
 * first.
 */
function sayings(state: GameState, isNews: boolean, resident?: Npc): string[] {
  return (state.deeds ?? []).toReversed().flatMap((deed) => {
    const isFresh = state.day - deed.day <= NEWS_DAYS;
    const isTheirs = !resident || couldTell(state, deed, resident);
    if (isFresh !== isNews || !isTheirs || !isStillSo(state, deed)) return [];
    const ways = wordingsOf(state, deed).map((words) => fillIn(state, words, deed));
    return somethingNew(state, ways, resident?.id) ?? [];
  });
}

/** From strangers in the street. */
export const wordsOfDeeds = (state: GameState): string[] => [...sayings(state, true), ...sayings(state, false)];

/** From somebody who lives here, if today it is on their mind; the same all day. */
export function residentOnDeeds(state: GameState, npc: Npc): string | null {
  if (isChildAge(npc) || npc.grudge || npc.spouse || ALOOF.includes(npc.role)) return null;
  const mood = hashWithSeed(`${npc.id}#${state.day}`, state.seed);
  const isTurn = (seldom: number): boolean => mood % seldom === 0;
  const pools = [
    ofTheLateHead(state, npc),
    ...(isTurn(SELDOM.news) ? [gladOfGift(state, npc, true), sayings(state, true, npc)] : []),
    ...(isTurn(SELDOM.story) ? [sayings(state, false, npc), gladOfGift(state, npc, false)] : []),
  ];
  const words = pools.map((ways) => somethingNew(state, ways, npc.id)).find((one) => one !== null);
  if (!words) return null;
  hear(state, words, npc.id);
  return words;
}

/** Whoever killed a head of this house has that to say first. */
function ofTheLateHead({ ancestors }: GameState, npc: Npc): readonly string[] {
  const late = ancestors.findLast(({ relation, slayer }) => relation === 'head' && slayer?.includes(npc.name));
  return late ? WORDS_OF_A_SLAYER.map((words) => words.replace('{late}', late.name)) : [];
}

function gladOfGift({ day }: GameState, { lastGiftDay, bond }: Npc, isNews: boolean): readonly string[] {
  const age = day - lastGiftDay;
  if (bond < GLAD_BOND || lastGiftDay < 0 || age <= 0) return [];
  if (isNews) return age <= NEWS_DAYS ? WORDS_OF_GIFTS.near : [];
  return age >= STORY_DAYS ? WORDS_OF_GIFTS.later : [];
}
