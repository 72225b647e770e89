/** A debt that the head collects for his patron, against tea, a ledger and excuses. */
import { capital } from '../../rules/base/words';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { OutcomeTier } from '../../rules/records/people';
import type { ParleySummary } from '../../rules/records/scenes';
import type { Commission } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { canCollectDebt, resolveDebtCollection } from '../../rules/undertakings/commission-work';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting, Redraw } from '../shell/installed';
import { afterNews } from '../shell/matters';
import { sitDown } from '../shell/sittings';
import { playParley } from '../skill/enter';
import { energyShortReason } from '../venues/rows';

/**
 * The degree must lie above this, not on it: a win at 0.6 is a plain success, one at 0.61 a
 * critical one.
 */
const CLEAR_WIN = 0.6;
/**
 * Shared by all debtors, who differ from one another in name and role but not in these figures.
 */
const DEBTOR = { kenjutsu: 18, age: 44 };

/** Null while the head's strength suffices. */
export const canPressDebt = (state: GameState): string | null => energyShortReason(state, energyCost('job-modest'));

/**
 * `degree` matters just for a win and `alarmed` just for a loss, so a debtor who was alarmed and
 * yet won over still counts as a success.
 */
function tierOf({ won, degree, alarmed }: ParleySummary): OutcomeTier {
  if (won) return degree > CLEAR_WIN ? 'critical-success' : 'success';
  return alarmed ? 'disaster' : 'failure';
}

/** `after` shows what lies beneath once the day has passed. */
export function pressDebt(state: GameState, commission: Commission, after: Redraw): void {
  // The order matters: `spendEnergy` is reached only when the debt can be collected, so a refused
  // attempt costs nothing. The strength is gone before the talk begins, however it ends.
  if (!canCollectDebt(state, commission).ok || !spendEnergy(state, energyCost('job-modest'))) return;
  // The sitting is given the id and not the commission itself; `playDebt` finds the commission
  // again in the state.
  sitDown(state, 'debt', { commissionId: commission.id }, after);
}

export const playDebt: PlaySitting<'debt'> = (state, { commissionId }, after) => {
  // Looked up afresh from the id that `pressDebt` handed over. If no commission has it, no parley
  // is opened.
  const commission = state.commissions.find(({ id }) => id === commissionId);
  if (!commission) return;
  const debtor = commission.debtorName ?? 'The debtor';
  const name = capital(debtor);
  // The court is owed by its magistrates, a lord by his headmen.
  const role = commission.track === 'court' ? 'officer' : 'merchant';
  // The parley reports back in two steps: `settle` applies the outcome and supplies the closing
  // words, and `onClose` lets the day pass once the player leaves.
  playParley({
    mode: 'talk',
    npc: makeStandInNpc(`debtor-${commission.id}`, name, role, DEBTOR.kenjutsu, DEBTOR.age),
    title: 'Press the Debt',
    about: 'debt',
    subtitle: `${name} meets you with tea and a ledger of excuses. Your patron wants the sum.`,
    setting: 'street',
    settle(summary) {
      // The tier is handed to the rules, and their `done` decides both the journal line and the
      // heading. The words thus follow the state of the debt and not merely whether the talk was
      // won.
      const { note, done } = resolveDebtCollection(state, commission, tierOf(summary));
      // Granted for the attempt, whatever its outcome.
      grantStatXp(state.person, 'charisma', BASE_STAT_XP);
      conclude({ journal: [`${commission.title}: ${done ? 'the sum is in hand' : 'the debt stands'}.`] });
      return { heading: done ? 'The sum is pried loose' : 'The debt stands', lines: [note] };
    },
    onClose() {
      // The day is spent before `afterNews` is given the way back, so what `after` draws belongs
      // to the new day.
      spendDays(1);
      afterNews(after);
    },
  });
};
