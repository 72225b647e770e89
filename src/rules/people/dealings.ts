/** What one can have to do with somebody at all: children, the wary and one's own spouse are spared a good deal of it. */
import { shunsInfamousPlayer } from '../crime/crime-record';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { ADULT_AGE } from './bonds';
import { isChildAge, isInfant } from './npc-stats';

/** In the order in which they are offered. */
export const DEEDS_WITH_PEOPLE = [
  'work',
  'talk',
  'gift',
  'invite',
  'gomoku',
  'match',
  'court',
  'propose',
  'affair',
  'rob',
  'murder',
  'steel',
] as const;

export type DeedWithPeople = (typeof DEEDS_WITH_PEOPLE)[number];

/** `kept-away`: they would see it coming, and step back. */
type Dealing = 'open' | 'kept-away' | 'none';

/** For people of 18 and more on both sides. */
const OF_LOVE: readonly DeedWithPeople[] = ['match', 'court', 'propose', 'affair'];
const AMONG_GROWN: readonly DeedWithPeople[] = ['work', 'invite', 'rob', 'steel'];
const WITH_SPEECH: readonly DeedWithPeople[] = ['talk', 'gomoku'];
const UNFRIENDLY: readonly DeedWithPeople[] = ['rob', 'murder', 'steel'];
/** Those who fear the head refuse these openly; of love and work there is no word. */
const KINDNESSES: readonly DeedWithPeople[] = ['talk', 'gift', 'invite', 'gomoku'];

export function dealingWith(state: GameState, npc: Npc, deed: DeedWithPeople): Dealing {
  if (!npc.alive) return 'none';
  if (OF_LOVE.includes(deed) && Math.min(npc.age, state.person.ageYears) < ADULT_AGE) return 'none';
  if (AMONG_GROWN.includes(deed) && isChildAge(npc)) return 'none';
  if (WITH_SPEECH.includes(deed) && isInfant(npc)) return 'none';
  if (deed === 'murder' && !isChildAge(npc)) return 'none';
  if (UNFRIENDLY.includes(deed)) return npc.spouse ? 'none' : 'open';
  if (!shunsInfamousPlayer(npc, state.crime.infamy)) return 'open';
  return KINDNESSES.includes(deed) ? 'kept-away' : 'none';
}
