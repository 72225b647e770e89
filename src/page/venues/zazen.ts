/** An hour of counting breaths, in the hall of a shrine or wherever one is. */
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { SHRINE_HALL_BONUS, ZAZEN_DAYS } from '../../data/venues/shrine';
import { tierFromScore } from '../../rules/base/outcomes';
import { duelXp } from '../../rules/game/experience';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import { meditationOutcome } from '../../rules/people/pursuits';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { closeModals } from '../shell/modals';
import { sitDown } from '../shell/sittings';
import { openActivity } from '../skill/enter';

/** Every dialog is left for it. */
export function startZazen(atShrine: boolean): void {
  const state = runningGame();
  // Energy is paid before the dialogs close, so a refusal leaves them standing.
  if (!spendEnergy(state, energyCost('zen'))) return;
  closeModals();
  sitDown(state, 'zazen', { atShrine });
}

/**
 * Takes no energy itself, as `startZazen` has already done so. The shrine adds its bonus to the
 * skill that goes into the activity, not to the score that comes out.
 */
export const playZazen: PlaySitting<'zazen'> = (state, { atShrine }) => {
  openActivity({
    kind: 'breath',
    title: atShrine ? 'Zazen — the Shrine Hall' : 'Zazen — Counting the Breath',
    skill: headEffectiveStats(state).learning + (atShrine ? SHRINE_HALL_BONUS : 0),
    day: state.day,
    onEnd(score) {
      // The tier decides the text and the journal entry, while experience is taken from the raw
      // score.
      const tier = tierFromScore(score);
      const text = meditationOutcome(state, tier);
      grantStatXp(state.person, 'learning', duelXp(score));
      conclude({ journal: [`Sat zazen: ${TIER_LABELS[tier]}`] });
      return { heading: TIER_LABELS[tier], lines: [text] };
    },
    // The days pass only on closing, so the outcome in `onEnd` is still worked out from the state
    // before them.
    onClose: () => void spendDays(ZAZEN_DAYS),
  });
};
