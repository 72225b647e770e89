/** How keepers receive the head, and what they say of work that is to be had. */
import { RULER_GREETINGS } from '../../data/towns/keeper-greetings';
import { type ErrandKind, STORE_HINTS, TABLE_HINTS } from '../../data/undertakings/word-of-work';
import { hashWithSeed } from '../base/rng';
import { findGood } from '../holdings/prices';
import { genderOfLordIn, wordsUnder } from '../lords/ruler-words';
import { isOwnTown } from '../province/town-record';
import type { InteriorLayout } from '../records/interior';
import type { Npc } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { keeperGreeting } from '../towns/interior/greeting';
import { purseTalk } from '../venues/purse-talk';
import { nodeNameOrId } from '../world/places';
import { villageQuestOffers } from './quest-board';

/** For so many days nobody knows yet how a newcomer lives. */
const NEWCOMER_DAYS = 10;
/** Whoever has taken up something, or has lived without it so far, hears of more only now and then. */
const SELDOM = 3;
/** How often a keeper speaks of what the head could pay for. */
const RARELY = 6;

function say(state: GameState, quest: Quest, wordings: readonly string[], when: string): string | null {
  const words = wordings[hashWithSeed(`${quest.id}#${when}`, state.seed) % wordings.length];
  return words ? fillIn(state, quest, words) : null;
}

function fillIn(state: GameState, quest: Quest, words: string): string {
  const { giver, goodId, targetVillageId } = quest;
  return words
    .replaceAll('{place}', nodeNameOrId(state, state.currentVillageId))
    .replaceAll('{target}', nodeNameOrId(state, targetVillageId ?? quest.originVillageId))
    .replaceAll('{giver}', giver)
    .replaceAll('{goods}', findGood(goodId ?? '')?.name.toLowerCase() ?? 'parcel');
}

/** An errand that anybody with two feet can do, as it is spoken of; null when there is none here. */
function errandHint(
  state: GameState,
  hints: Readonly<Record<ErrandKind, readonly string[]>>,
  when: string,
  speakerId?: string,
): string | null {
  const errands = villageQuestOffers(state).filter(
    ({ kind, giverNpcId }) => kind in hints && (!speakerId || giverNpcId !== speakerId),
  );
  const errand = errands[hashWithSeed(when, state.seed) % errands.length];
  return errand ? say(state, errand, hints[errand.kind as ErrandKind], when) : null;
}

/**
 * How the keeper of a room receives the player. A newcomer with nothing to do hears first where there is something, but
 * nobody speaks of their own errand as of somebody else's.
 */
export function keeperWords(
  state: GameState,
  layout: InteriorLayout,
  fraction: number,
  keeperId: string,
): string | null {
  const hints = { store: STORE_HINTS, inn: TABLE_HINTS, tavern: TABLE_HINTS }[layout.kind as string];
  const when = `${layout.key}#${state.day}#${Math.floor(12 * fraction)}`;
  if (isOwnTown(state, state.currentVillageId)) {
    // Nobody sends their ruler on errands.
    const words = RULER_GREETINGS[hashWithSeed(when, state.seed) % (2 * RULER_GREETINGS.length)];
    return words ? wordsUnder(state.person.gender, words) : keeperGreeting(layout, state.day, fraction);
  }
  const isIdle = state.quests.length === 0 && state.day < NEWCOMER_DAYS;
  const hint =
    hints && (isIdle || hashWithSeed(when, state.seed) % SELDOM === 0) && errandHint(state, hints, when, keeperId);
  if (hint) return hint;
  const wares = hashWithSeed(when, state.seed) % RARELY === 1 && purseTalk(state, layout.kind, state.day);
  if (wares) return wordsUnder(genderOfLordIn(state, state.currentVillageId), wares);
  const keeper = state.npcs.find(({ id }) => id === keeperId);
  return keeperGreeting(layout, state.day, fraction, isKnownTo(state, layout, keeper));
}

/** Everybody begins at 30; from here they are cordial. */
const CORDIAL_BOND = 40;

/** In the hall a name counts, elsewhere a face. */
function isKnownTo(
  { service, villages, currentVillageId }: GameState,
  { kind }: InteriorLayout,
  keeper?: Npc,
): boolean {
  const isSwornHere = service.factionId !== null && service.factionId === villages[currentVillageId]?.lordId;
  return kind === 'manor' ? isSwornHere : (keeper?.bond ?? 0) >= CORDIAL_BOND;
}
