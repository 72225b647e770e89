import { SWORDSMAN_PALETTE } from '../kit/swordsman';

/** The colours of the duel. */
export const DUEL_PALETTE = {
  ...SWORDSMAN_PALETTE,
  vermillionBright: '#e04a3a',
  gold: '#c9a227',
  stamina: '#7a8db0',
  staminaLow: '#b0763a',
} as const;
