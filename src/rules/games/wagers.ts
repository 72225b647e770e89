/** Money on a game: dice, stones and cups. Whatever is closed or loaded again, each wager is settled once. */
import { DRINKING_REGULARS } from '../../data/venues/tavern';
import { formatMon } from '../base/money';
import type { Rng } from '../base/rng';
import { duelXp } from '../game/experience';
import { energyCost, spendEnergy } from '../holdings/energy';
import { adjustBond } from '../people/bonds';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { GomokuOutcome, OpenWager } from '../records/games';
import type { NpcRole } from '../records/people';
import type { SceneResultText } from '../records/scenes';
import type { GameState } from '../state';

const WEARY_OF_PLAY = 'Too weary to play — rest first.';

/**
 * A purse that holds exactly the stake is enough.
 */
export const stakeShortReason = ({ coin }: Pick<GameState, 'coin'>, stake: number): string | null =>
  coin < stake ? `Needs ${formatMon(stake)} to wager.` : null;

export type ChohanSide = 'cho' | 'han';

/**
 * A throw that is already paid: `coinAfter` is the purse with the stake won or lost.
 */
export interface ChohanRound {
  d1: number;
  d2: number;
  won: boolean;
  coinAfter: number;
  journal: string;
}

/** Even money: the house keeps nothing. */
export function throwChohan(
  state: GameState,
  stake: number,
  side: ChohanSide,
  rng: Rng,
): ChohanRound | { blocked: string } {
  const short = stakeShortReason(state, stake);
  if (short) return { blocked: short };
  // Energy is spent only after the stake has been checked, so that a throw refused for want of
  // coin costs no strength.
  if (!spendEnergy(state, energyCost('gamble'))) return { blocked: WEARY_OF_PLAY };
  const d1 = rng.int(1, 6);
  const d2 = rng.int(1, 6);
  const isCho = (d1 + d2) % 2 === 0;
  // Won when the bet and the dice agree: 3 + 4 = 7 is odd, so `isCho` is false, and a bet on "han"
  // makes both sides false and wins.
  const won = (side === 'cho') === isCho;
  state.coin += won ? stake : -stake;
  const fell = `${d1}+${d2}=${d1 + d2} (${isCho ? 'Chō' : 'Han'})`;
  const journal = `Chō-han: ${fell} — ${won ? 'won' : 'lost'} ${formatMon(stake)}.`;
  return { d1, d2, won, coinAfter: state.coin, journal };
}

/** The stake must be in the purse now; it changes hands when the game is over. False when the head cannot sit down to it. */
export function openWager(state: GameState, wager: OpenWager): boolean {
  // `spendEnergy` stands last because it changes the state: with a wager open or too little coin,
  // it is not reached.
  if (state.wager || state.coin < wager.stake || !spendEnergy(state, energyCost('gamble'))) return false;
  state.wager = wager;
  return true;
}

interface Settled {
  journal: string;
  /** What the game has taught. */
  xp: number;
}

function payWager(state: GameState, { stake }: OpenWager, won: boolean): void {
  // The stake was not set aside at the opening, so the purse may hold less by now. With 100 left,
  // a lost stake of 150 leaves 0.
  state.coin = Math.max(0, state.coin + (won ? stake : -stake));
}

const GOMOKU_BONDS = { won: 4, draw: 2, lost: -1 } as const;

/** Null when nothing is open any more. */
export function settleGomoku(state: GameState, { won, draw }: GomokuOutcome): (Settled & SceneResultText) | null {
  const { wager } = state;
  if (wager?.game !== 'gomoku') return null;
  // Removed before anything is paid, so a second call finds no wager and returns null. The local
  // `wager` still holds what is needed below.
  delete state.wager;
  const { name, npcId, stake, board } = wager;
  const end = draw ? 'draw' : won ? 'won' : 'lost';
  // A regular without an id has no bond to change, and neither has somebody who can no longer be
  // found.
  const npc = npcId === null ? undefined : findNpcAnywhere(state, npcId);
  if (npc) adjustBond(npc, GOMOKU_BONDS[end]);
  if (end === 'draw') {
    return {
      xp: duelXp(0.4),
      journal: `Gomoku vs ${name}: a draw — the stake stands.`,
      heading: 'A drawn board',
      lines: ['The board fills with neither five — no coin changes hands.'],
    };
  }
  payWager(state, wager, won);
  const sum = formatMon(stake);
  // A win teaches more against a stronger player: at strength 0.55 the share is 0.6 + 0.4 × 0.55 =
  // 0.82. A defeat gives 0.2 whoever wins.
  return {
    xp: duelXp(won ? 0.6 + 0.4 * board.strength : 0.2),
    journal: `Gomoku vs ${name}: ${end} ${sum}.`,
    heading: won ? 'Five in a row — the board is yours' : 'Beaten to five',
    lines: [
      won
        ? `Your fifth stone closes the line before ${name} can answer. +${sum}.`
        : `${name} sets the fifth stone a move ahead of you. −${sum} — but a hard game teaches.`,
    ],
  };
}

interface DrinkingRegular {
  name: string;
  role: NpcRole;
  /** 0 to 1. */
  strength: number;
}

/** The same one, as hard to beat, on every visit. */
export function drinkingRegular(villageId: string): DrinkingRegular {
  let hash = 0;
  // `Math.imul` and `>>> 0` keep the hash a whole number of 32 bits that is not negative, so the
  // remainder below is a valid index.
  for (let i = 0; i < villageId.length; i++) hash = (Math.imul(hash, 31) + villageId.charCodeAt(i)) >>> 0;
  // The last two digits of the hash set the strength, from 0.25 up to about 0.92. Another hash or
  // a list of another length would give villages other rivals.
  return { ...DRINKING_REGULARS[hash % DRINKING_REGULARS.length]!, strength: 0.25 + ((hash % 100) / 100) * 0.68 };
}

/** Null when nothing is open any more. */
export function settleDrinking(state: GameState, won: boolean): Settled | null {
  const { wager } = state;
  if (wager?.game !== 'drinking') return null;
  delete state.wager;
  payWager(state, wager, won);
  // The wager carries no name for the rival, so he is worked out again from the village the head
  // is in at the settlement.
  const { name } = drinkingRegular(state.currentVillageId);
  const sum = formatMon(wager.stake);
  return {
    xp: duelXp(won ? 0.7 : 0.35),
    journal: won ? `Out-drank ${name} (+${sum}).` : `Drunk under the table by ${name} (−${sum}).`,
  };
}
