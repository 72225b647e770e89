/** What the ruler of a hall has to say to the head of the house who comes into it. The same all day; draws nothing. */
import { WORDS_IN_THE_HALL, WORDS_ON_DEEDS, WORDS_ON_WORK } from '../../data/lords/lords-words';
import { hashMixed32 } from '../base/rng';
import { statsWithGear } from '../holdings/stat-bonus';
import { callsToTheField } from '../province/campaign-battle';
import type { KnownDeed } from '../records/house';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { commissionDaysLeft, commissionOnTrack } from '../undertakings/commission-ledger';
import { previewCommission } from '../undertakings/commission-offers';
import { canPromoteInService, canSwearOath } from './service';

/** So long a deed is the first thing that comes to the lord's mind, and so long it comes to it at all. */
const FRESH_DAYS = 7;
const KNOWN_DAYS = 40;
/** Of somebody who has done nothing for so long people lose sight. */
const MISSED_DAYS = 90;
const PRESSING_DAYS = 5;
/** From here no lord says that he has never heard of the head. */
const HEARD_OF_RENOWN = 12;

type Standing = keyof typeof WORDS_IN_THE_HALL;

function wordsOnDeed({ kind, name }: KnownDeed): readonly string[] {
  if (kind === 'duty') return WORDS_ON_WORK[name]?.done ?? [];
  if (kind === 'duty-undone') return WORDS_ON_WORK[name]?.undone ?? [];
  return (WORDS_ON_DEEDS[kind] ?? []).map((words) => words.replace('{name}', name));
}

/** How a sworn sword stands with his lord, the most urgent first. */
function standingOfSworn(state: GameState): Standing {
  const carried = commissionOnTrack(state, 'service');
  if (carried?.status === 'ready') return 'finished';
  if (carried) return commissionDaysLeft(carried, state.day) < PRESSING_DAYS ? 'pressing' : 'carried';
  if (previewCommission(state, 'service')) return 'offered';
  return canPromoteInService(state, statsWithGear(state)).ok ? 'ripe' : 'idle';
}

function standingOfGuest(state: GameState, { id }: Faction): Standing {
  if (state.service.factionId !== null) return 'elsewhere';
  if (canSwearOath(state, id, statsWithGear(state)).ok) return 'welcome';
  return state.person.renown >= HEARD_OF_RENOWN ? 'heardOf' : 'stranger';
}

function wordingsFor(state: GameState, faction: Faction): readonly string[] {
  const { crime, service, person, day, deeds = [] } = state;
  if ((crime.bounties[faction.id] ?? 0) > 0) return WORDS_IN_THE_HALL.wanted;
  if (service.factionId !== faction.id) return WORDS_IN_THE_HALL[standingOfGuest(state, faction)];
  if (callsToTheField(state).length > 0) return WORDS_IN_THE_HALL.war;
  const last = deeds.findLast((deed) => deed.by === person.id && wordsOnDeed(deed).length > 0);
  const age = last ? day - last.day : Number.POSITIVE_INFINITY;
  if (last && age <= FRESH_DAYS) return wordsOnDeed(last);
  const standing = standingOfSworn(state);
  if (standing !== 'idle') return WORDS_IN_THE_HALL[standing];
  if (last && age <= KNOWN_DAYS) return wordsOnDeed(last);
  return WORDS_IN_THE_HALL[age <= MISSED_DAYS ? 'idle' : 'missed'];
}

export function lordsWords(state: GameState, faction: Faction): string {
  const wordings = wordingsFor(state, faction);
  return wordings[hashMixed32(`${faction.id}#${state.day}#${state.seed}`) % wordings.length]!;
}
