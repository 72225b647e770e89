/** What a shrine does for the head of the house: prayer, and the monk's blessing for the devout. */
import { BLESSING, PRAYER_HONOR, PRAYER_OFFERING } from '../../data/venues/shrine';
import { type ActResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { adjustClamped } from '../people/person';
import { activeBoon, addPiety, grantBoon } from '../people/pursuits';
import { pietyTraits } from '../people/trait-growth';
import type { OutcomeTier } from '../records/people';
import type { GameState } from '../state';

interface Prayer {
  /** What honour gained, or lost. */
  honor: number;
  /** What is read of it. */
  told: string;
}

/** An offering that can no longer be paid is a plain prayer. */
export function settlePrayer(state: GameState, tier: OutcomeTier, withOffering: boolean): Prayer {
  const isLaid = withOffering && spendCoin(state, PRAYER_OFFERING.coin).ok;
  if (isLaid) addPiety(state, PRAYER_OFFERING.piety);
  const honor = PRAYER_HONOR[tier];
  adjustClamped(state.person, 'honor', honor);
  const laid = isLaid ? `The offering is laid — the kami mark it (Piety +${PRAYER_OFFERING.piety}). ` : '';
  const answer =
    honor > 0
      ? `Honor rises by ${honor}.`
      : honor < 0
        ? `Hollow words. Honor falls by ${-honor}.`
        : 'The kami are silent.';
  return { honor, told: [laid + answer, ...pietyTraits(state)].join(' ') };
}

export const isDevout = ({ piety }: Pick<GameState, 'piety'>): boolean => piety >= BLESSING.piety;

/** Null when the monk would speak it now. */
export function blessingRefusal(state: GameState): string | null {
  if (!isDevout(state)) return `The monk blesses the devout — piety ${BLESSING.piety}+.`;
  const boon = activeBoon(state);
  if (boon) return `${boon.label} already rides with you.`;
  return state.coin < BLESSING.coin ? 'Not enough mon for the offering.' : null;
}

export function receiveBlessing(state: GameState): ActResult {
  const refusal = blessingRefusal(state);
  if (refusal) return refuse(refusal);
  const { coin, id, label, modifier, days } = BLESSING;
  state.coin -= coin;
  grantBoon(state, id, label, modifier, days);
  return {
    ok: true,
    note:
      'The monk chants over your bowed head and ties a paper charm at your wrist. ' +
      `His blessing rides with you (+${modifier} to your rolls, ${days} days). Mon −${coin}.`,
  };
}
