/** Money: how it is written, and what the purse can bear. */
import type { GameState } from '../state';
import { type GateResult, refuse } from './answers';

const MON_PER_RYO = 4000;

/** "2 両 2,000 文" */
export function formatMon(amount: number): string {
  const total = Math.max(0, Math.floor(amount));
  const ryo = Math.floor(total / MON_PER_RYO);
  const mon = total % MON_PER_RYO;
  if (ryo === 0) return `${grouped(mon)} 文`;
  return mon === 0 ? `${grouped(ryo)} 両` : `${grouped(ryo)} 両 ${grouped(mon)} 文`;
}

const { format: grouped } = new Intl.NumberFormat('en-US');

/** Null while the purse covers it. */
export const purseShortReason = ({ coin }: Pick<GameState, 'coin'>, amount: number): string | null =>
  coin < amount ? 'Not enough mon.' : null;

export function spendCoin(state: Pick<GameState, 'coin'>, amount: number): GateResult {
  const short = purseShortReason(state, amount);
  if (short) return refuse(short);
  state.coin -= amount;
  return { ok: true };
}
