/** A talk that can be won or lost: the other one's mood is hidden behind a tell, and every approach answers one mood. */
import { PARLEY_MODES, type ParleyMode, type ParleyModeId, type ParleyStance } from '../../data/people/parley';
import { clampBetween, type Rng, round } from '../base/rng';
import { equipmentStatMods } from '../holdings/equipment';
import { currentServiceRank } from '../lords/service';
import type { Npc } from '../records/people';
import type { ParleySummary } from '../records/scenes';
import type { GameState } from '../state';
import { ADULT_AGE, socialRankGap } from './bonds';
import { npcEffectiveStats } from './npc-stats';

export type Matchup = 'countered' | 'neutral' | 'punished';

export interface ParleyState {
  mode: ParleyModeId;
  skill: number;
  /** The other party's charisma. */
  resist: number;
  /** Positive when they stand higher. */
  stationGap: number;
  /** 0 to `threshold`, which wins. */
  warmth: number;
  threshold: number;
  /** Patience spent, 0 to 100, which loses. */
  guard: number;
  /** What every round costs of it. */
  guardRise: number;
  round: number;
  /** The mood that they are in; empty until it is drawn. */
  stance: string;
  /** The mood that they show. */
  hint: string;
  status: 'ongoing' | 'won' | 'lost';
}

export interface ParleyRound {
  matchup: Matchup;
  /** The mood that they were in. */
  stance: ParleyStance;
  hintWasTrue: boolean;
  /** Before the meters end. */
  warmthDelta: number;
  guardDelta: number;
  warmth: number;
  guard: number;
  status: ParleyState['status'];
}

interface ParleyOptions {
  /** In place of the head's own skill with what they wear. */
  skill?: number;
  /** How they lean before the first word, -12 to 12. */
  bias?: number;
  /** The rest of somebody's life hangs on it: as hard to win as a courtship. */
  forLife?: boolean;
}

const LOST_GUARD = 100;

type Standing = Pick<GameState, 'person' | 'equipped' | 'factions' | 'service' | 'court'>;

/** The stakes by how far they stand above the player: warmth to win, patience spent already, and what a round costs. */
function courtStakes(gap: number, courtStage: number) {
  return {
    threshold: clampBetween(55 + 6 * gap + 4 * courtStage, 35, 160),
    guard: clampBetween(30 + 5 * gap, 5, 70),
    guardRise: clampBetween(6 + Math.max(0, gap), 6, 12),
  };
}

function talkStakes(gap: number) {
  return {
    threshold: clampBetween(30 + 3 * gap, 20, 80),
    guard: clampBetween(25 + 3 * gap, 5, 60),
    guardRise: clampBetween(7 + Math.ceil(Math.max(0, gap) / 2), 7, 11),
  };
}

export function createParley(
  mode: ParleyModeId,
  state: Standing,
  npc: Npc,
  { skill, bias = 0, forLife = mode === 'court' }: ParleyOptions = {},
): ParleyState {
  if (mode === 'court' && Math.min(npc.age, state.person.ageYears) < ADULT_AGE) {
    throw new Error('nobody below 18 woos or is wooed');
  }
  const { stat } = PARLEY_MODES[mode];
  const gap = socialRankGap(npc, state);
  const lean = clampBetween(bias, -12, 12);
  const rankHelps = forLife ? currentServiceRank(state).marriageMod : 0;
  const { threshold, guard, guardRise } = forLife ? courtStakes(gap, npc.courtStage) : talkStakes(gap);
  return {
    mode,
    skill: (skill ?? state.person.baseStats[stat] + equipmentStatMods(state.equipped)[stat]) + rankHelps,
    resist: npcEffectiveStats(npc).charisma,
    stationGap: gap,
    warmth: Math.max(0, lean),
    threshold,
    guard: clampBetween(guard + Math.max(0, -lean), 0, LOST_GUARD - 1),
    guardRise,
    round: 0,
    stance: '',
    hint: '',
    status: 'ongoing',
  };
}

export const parleySkillEdge = ({ skill, resist }: ParleyState): number => clampBetween(skill - resist, -35, 35);

/** Whoever is better at this is harder to fool. */
export const tellTruthChance = (parley: ParleyState): number =>
  clampBetween(0.78 + 0.006 * parleySkillEdge(parley), 0.6, 0.97);

export const stanceOf = ({ stances }: ParleyMode, id: string): ParleyStance | undefined =>
  stances.find((stance) => stance.id === id);

/** The mood of the next round, and the one that they show. */
export function parleyStance(parley: ParleyState, rng: Rng): { stance: ParleyStance; hint: ParleyStance } {
  const { stances } = PARLEY_MODES[parley.mode];
  const stance = rng.pick(stances);
  const isHonest = rng.chance(tellTruthChance(parley));
  const hint = isHonest ? stance : rng.pick(stances.filter((other) => other !== stance));
  parley.stance = stance.id;
  parley.hint = hint.id;
  return { stance, hint };
}

function matchupOf(stance: ParleyStance, hint: ParleyStance, approach: string): Matchup {
  if (approach === stance.counter) return 'countered';
  if (approach !== stance.punish) return 'neutral';
  // Whoever answers a false tell rightly is never worse off for it.
  return hint !== stance && approach === hint.counter ? 'neutral' : 'punished';
}

function changesOf(matchup: Matchup, parley: ParleyState, rng: Rng): { warmthDelta: number; guardDelta: number } {
  const { guardRise } = parley;
  const edge = parleySkillEdge(parley);
  if (matchup === 'punished') return { warmthDelta: -4, guardDelta: guardRise + 14 };
  if (matchup === 'neutral') {
    return { warmthDelta: Math.max(1, 5 + round(edge / 6) + rng.int(-3, 3)), guardDelta: guardRise };
  }
  return { warmthDelta: Math.max(2, 14 + round(edge / 4) + rng.int(-4, 6)), guardDelta: guardRise - 6 };
}

/** Plays one round, and draws the mood of the next. */
export function resolveParleyApproach(parley: ParleyState, approach: string, rng: Rng): ParleyRound {
  const mode = PARLEY_MODES[parley.mode];
  if (parley.status !== 'ongoing') throw new Error('parley already settled');
  const stance = stanceOf(mode, parley.stance);
  const hint = stanceOf(mode, parley.hint);
  if (!stance || !hint) throw new Error('no stance drawn — call parleyStance first');
  if (!mode.approaches.some(({ id }) => id === approach)) throw new Error(`unknown approach ${approach}`);

  const matchup = matchupOf(stance, hint, approach);
  const { warmthDelta, guardDelta } = changesOf(matchup, parley, rng);
  parley.warmth = clampBetween(parley.warmth + warmthDelta, 0, parley.threshold);
  parley.guard = clampBetween(parley.guard + guardDelta, 0, LOST_GUARD);
  parley.round++;
  if (parley.warmth >= parley.threshold) parley.status = 'won';
  else if (parley.guard >= LOST_GUARD) parley.status = 'lost';
  else parleyStance(parley, rng);
  const { warmth, guard, status } = parley;
  return { matchup, stance, hintWasTrue: hint === stance, warmthDelta, guardDelta, warmth, guard, status };
}

export function parleySummary({ status, warmth, threshold, guard, round: rounds }: ParleyState): ParleySummary {
  if (status === 'ongoing') throw new Error('parley not settled');
  const won = status === 'won';
  const reached = threshold > 0 ? warmth / threshold : 0;
  return { won, degree: won ? 1 - guard / LOST_GUARD : reached, rounds, alarmed: !won };
}
