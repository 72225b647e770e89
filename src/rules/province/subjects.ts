/** How the people of the head's own towns receive their ruler, and a ruler the one who wars on him. */
import {
  FIRST_WORDS_TO_RULER,
  SUBJECTS,
  type Subject,
  WORDS_OF_THE_TOWN,
  WORDS_TO_RULER,
} from '../../data/province/subjects-words';
import { hashMixed32 } from '../base/rng';
import { wordsUnder } from '../lords/ruler-words';
import { isChildAge, isInfant } from '../people/npc-stats';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { ruledDomain } from './domain-record';
import { factionsAtWar } from './relations';
import { ensureTownEconomy } from './town-record';

/** Null from everybody else. The same all day; draws nothing. */
export function greetingToRuler(state: GameState, npc: Npc): string | null {
  const domain = ruledDomain(state);
  const house = domain && state.factions.find(({ lordNpcId }) => lordNpcId === npc.id);
  if (house && factionsAtWar(state, domain.id, house.id)) {
    return '“Our soldiers are burying each other, and you walk in here with clean sleeves. Speak.”';
  }
  if (!domain || state.villages[state.currentVillageId]?.lordId !== domain.id || isInfant(npc) || npc.spouse)
    return null;
  const turn = hashMixed32(`${npc.id}#${state.day}#${state.seed}`);
  const wordings = wordingsOf(state, domain.id, npc, turn % 2 === 0);
  return wordsUnder(state.person.gender, wordings[(turn >>> 4) % wordings.length]!);
}

function wordingsOf(state: GameState, domainId: string, npc: Npc, speaksOfTown: boolean): readonly string[] {
  const subject: Subject = SUBJECTS[npc.role] ?? 'people';
  const { unrestUntil, hunger, project } = ensureTownEconomy(state, state.currentVillageId);
  if (isChildAge(npc)) return WORDS_TO_RULER.child;
  if (unrestUntil > state.day) return [FIRST_WORDS_TO_RULER[npc.grudge ? 'grudge' : subject]];
  if (npc.grudge) return WORDS_TO_RULER.grudge;
  if (speaksOfTown && hunger > 0) return WORDS_OF_THE_TOWN.hungry;
  if (
    speaksOfTown &&
    state.factions.some(({ id, settlementIds }) => settlementIds.length > 0 && factionsAtWar(state, domainId, id))
  )
    return WORDS_OF_THE_TOWN.war;
  if (speaksOfTown && project) return WORDS_OF_THE_TOWN.building;
  return WORDS_TO_RULER[subject];
}
