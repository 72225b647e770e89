/** When a guard parries, when a cut may follow, what each costs: the reckoning behind a duel's moves. */
import type { CutLine } from '../../data/combat/cut-lines';
import {
  BLOCK_TUNING,
  CHAIN_TUNING,
  CUT_BREATH,
  EXHAUSTION_TUNING,
  FLANK_TUNING,
  HEAVY_CUT,
  RIPOSTE_TUNING,
} from '../../data/combat/duel-tuning';
import { clampBetween, round } from '../base/rng';
import type { FighterStats } from '../records/duel';
import type { DuelAct, DuelFighter } from './duel-bout';

const chained = (factors: readonly number[], depth: number): number =>
  factors[clampBetween(depth, 0, CHAIN_TUNING.maxDepth)]!;

export const chainDamageFactor = (depth: number): number => chained(CHAIN_TUNING.damage, depth);

export const attackStaminaCost = (depth: number): number => round(CUT_BREATH * chained(CHAIN_TUNING.breath, depth));

/** How late a guard may come, and how early, to parry; in seconds before the blow. */
export function parryWindow({ parry }: FighterStats, exhausted = false): number {
  return clampBetween((0.1 + 0.2 * parry) * (exhausted ? EXHAUSTION_TUNING.parry : 1), 0.08, 0.34);
}

/** Against a cut that was drawn back only shortly there is less time. */
export function effectiveParryWindow(stats: FighterStats, windupUsed: number, exhausted: boolean): number {
  const readable = windupUsed * (0.35 + 0.35 * clampBetween(stats.parry, 0, 1));
  return Math.min(parryWindow(stats, exhausted), Math.max(0.06, readable));
}

/** The last part of a recovery, in which whoever has struck blade or body may act again. */
export const recoverCancelTail = ({ recover }: FighterStats): number =>
  recover * clampBetween(0.25 + ((0.34 - recover) / 0.17) * 0.3, 0.25, 0.55);

/** The share of a blow that comes through a held guard. */
export const blockChipFraction = ({ parry }: FighterStats): number =>
  clampBetween(
    BLOCK_TUNING.chipUntrained - 0.5 * clampBetween(parry, 0, 1),
    BLOCK_TUNING.chipMaster,
    BLOCK_TUNING.chipUntrained,
  );

interface StrikeConditions {
  heavy: boolean;
  riposting: boolean;
  /** Of the first strike of the bout, where somebody has one. */
  firstStrike: number | null;
  exposed: boolean;
  depth: number;
  exhausted: boolean;
}

/** Of first strike, riposte and flank only the best counts. */
export function strikeDamageMultiplier(strike: StrikeConditions): number {
  const opening = Math.max(
    1,
    strike.firstStrike ?? 1,
    strike.riposting ? RIPOSTE_TUNING.damage : 1,
    strike.exposed ? FLANK_TUNING.damage : 1,
  );
  const weight = (strike.heavy ? HEAVY_CUT.damage : 1) * (strike.exhausted ? EXHAUSTION_TUNING.damage : 1);
  return opening * weight * chainDamageFactor(strike.depth);
}

type Acting = Pick<DuelFighter, 'act' | 'actT' | 'p' | 'connected' | 'chain'>;

/** Free to guard or to step. */
export const isFree = ({ act, actT, p, connected }: Acting): boolean =>
  act === 'idle' || (act === 'recover' && connected && actT <= recoverCancelTail(p));

export const mayAttack = (fighter: Acting): boolean =>
  isFree(fighter) && (fighter.act === 'idle' || fighter.chain < CHAIN_TUNING.maxDepth);

export const tempoOf = ({ exhausted }: Pick<DuelFighter, 'exhausted'>): number =>
  exhausted ? EXHAUSTION_TUNING.tempo : 1;

export const reachOf = ({ p, spec }: Pick<DuelFighter, 'p' | 'spec'>): number => p.reach + (spec.reachBonus ?? 0);

export interface ComingCut {
  line: CutLine;
  heavy: boolean;
  /** 0 when the blade begins to rise, 1 when it falls. */
  progress: number;
}

type Threat = Pick<DuelFighter, 'act' | 'actT' | 'line' | 'feint' | 'heavy' | 'windupUsed'>;

/** What can be seen of a cut before it falls. Feints show nothing. */
export function comingCut({ act, actT, line, feint, heavy, windupUsed }: Threat): ComingCut | null {
  if (act !== 'windup' || !line || feint) return null;
  return { line, heavy, progress: clampBetween(1 - actT / Math.max(0.05, windupUsed), 0, 1) };
}

const LASTING: ReadonlySet<DuelAct> = new Set(['idle', 'bow', 'grievous', 'yield', 'dead']);
export const isTimed = (act: DuelAct): boolean => !LASTING.has(act);
