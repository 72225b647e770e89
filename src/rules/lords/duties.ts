/** What a lord's duty brings, once it has been played. */
import { TIER_LABELS } from '../../data/events/outcome-labels';
import type { ServiceDuty } from '../../data/lords/service';
import type { Rng } from '../base/rng';
import { woundPlayer } from '../family/deaths';
import { GRIEVOUS_WOUND_TEXT } from '../people/mortality';
import type { OutcomeTier } from '../records/people';
import type { GameState } from '../state';
import { genderOfRuler, wordsOf } from './ruler-words';
import { liegeFaction, resolveDuty } from './service';

interface SettledDuty {
  /** What is read of it. */
  note: string;
  journal: string[];
}

/** `mayHarm` where the duty itself can still hurt: blades have left their own wounds. */
export function settleDuty(
  state: GameState,
  duty: ServiceDuty,
  tier: OutcomeTier,
  { mayHarm, rng }: { mayHarm: boolean; rng: Rng },
): SettledDuty {
  const { note, pay, favor, harm } = resolveDuty(state, duty, tier);
  const line = `${duty.name}: ${TIER_LABELS[tier]}${pay > 0 ? ` (+${pay}, favor +${favor})` : ''}`;
  if (!mayHarm || harm === 0) return { note, journal: [line] };

  const { died, grievous, lastWords } = woundPlayer(state, harm, rng);
  const hurt = `${note} Health −${harm}.`;
  if (died) {
    const death = `${state.person.name} dies of wounds taken in ${wordsOf(genderOfRuler(liegeFaction(state)), "the lord's")} service.`;
    return { note: `${hurt} The wound is mortal.`, journal: [line, death, ...lastWords.slice(1)] };
  }
  return { note: grievous ? `${hurt} ${GRIEVOUS_WOUND_TEXT}` : hurt, journal: [line] };
}
