/** A hand in somebody's purse: four moments, each timed, and a mark who grows suspicious. */
import { type LiftGrade, PICKPOCKET_STAGES } from '../../data/crime/pickpocket';
import { clampBetween, type Rng } from '../base/rng';
import type { RoadEncounter } from '../records/combat';
import type { Npc, OutcomeTier } from '../records/people';
import type { GameState } from '../state';
import { npcVigilance } from './crime-record';
import { type RobberyResult, resolveRobbery } from './crimes';
import { type RoadRobberyResult, resolveRoadRobbery } from './road-encounters';

/**
 * The running record of one lift. resolvePickpocketStage changes it in place, and it takes touches
 * only while the status is ongoing.
 */
export interface PickpocketState {
  /** The hand against the mark's eye, -40..40. */
  edge: number;
  /** The moment that comes next. */
  stageIndex: number;
  /** At 100 the mark turns. */
  suspicion: number;
  /**
   * One grade for each moment played, in order.
   */
  qualities: LiftGrade[];
  status: 'ongoing' | 'clean' | 'blown';
}

/** Half-widths around the middle of the bar, whose length is 1. */
interface LiftWindows {
  clean: number;
  graze: number;
}

interface PickpocketSummary extends Readonly<Record<LiftGrade, number>> {
  suspicion: number;
  /** 0..1 */
  degree: number;
  /**
   * True when suspicion reached 100 before the lift was through.
   */
  turned: boolean;
}

const WIDEST_EDGE = 40;
/** Of the bar, where the purse hangs. */
const MIDDLE = 0.5;
const CAUGHT_AT = 100;
/**
 * The highest suspicion that still allows a critical success.
 */
const UNNOTICED = 20;

/**
 * Skill less vigilance, held to ±40: skill 90 against vigilance 20 gives 40, not 70.
 */
export const pickpocketEdge = (skill: number, mark: Npc): number =>
  clampBetween(skill - npcVigilance(mark), -WIDEST_EDGE, WIDEST_EDGE);

export const createPickpocket = (skill: number, mark: Npc): PickpocketState => ({
  edge: pickpocketEdge(skill, mark),
  stageIndex: 0,
  suspicion: 0,
  qualities: [],
  status: 'ongoing',
});

/**
 * The windows narrow with each moment and widen with the edge. At edge 0 the first moment has
 * clean 0.16 and graze 0.30, the fourth clean 0.106 and graze 0.246.
 */
export function pickpocketWindows(edge: number, stageIndex: number): LiftWindows {
  const clean = clampBetween(0.16 + 0.0028 * edge - 0.018 * stageIndex, 0.07, 0.34);
  // The lower bound keeps a graze at least 0.06 wider than a clean touch, so that grade can always
  // be earned.
  return { clean, graze: clampBetween(clean + 0.14 + 0.0008 * edge, clean + 0.06, 0.55) };
}

/** Suspicion that every moment adds, and what a grade adds to it. */
export function pickpocketCosts(edge: number): Record<LiftGrade | 'drift', number> {
  // At edge 0 these are 7, 0, 16 and 32. At edge −40 drift is 9, while graze and miss stop at
  // their caps of 20 and 36. Drift is charged even for a clean touch.
  return {
    drift: clampBetween(7 - 0.05 * edge, 3, 10),
    clean: 0,
    graze: clampBetween(16 - 0.12 * edge, 6, 20),
    miss: clampBetween(32 - 0.16 * edge, 16, 36),
  };
}

/**
 * Both limits are inclusive, and a marker off the bar counts as standing at its end.
 */
export function gradeMarker(position: number, target: number, { clean, graze }: LiftWindows): LiftGrade {
  const distance = Math.abs(clampBetween(position, 0, 1) - target);
  if (distance <= clean) return 'clean';
  return distance <= graze ? 'graze' : 'miss';
}

/** How a moment went, and what the mark makes of it. */
export interface PickpocketStageResult extends Pick<PickpocketState, 'stageIndex' | 'suspicion' | 'status'> {
  quality: LiftGrade;
  /**
   * Taken before suspicion is capped, so it can be more than the mark's suspicion really rose.
   */
  suspicionDelta: number;
}

export function resolvePickpocketStage(
  lift: PickpocketState,
  position: number,
  target = MIDDLE,
): PickpocketStageResult {
  // Without this a finished lift could gain more grades and change its outcome.
  if (lift.status !== 'ongoing') throw new Error('cutpurse already settled');
  // stageIndex is copied before the increment below, so windows and result both speak of the
  // moment just played.
  const { edge, stageIndex } = lift;
  const quality = gradeMarker(position, target, pickpocketWindows(edge, stageIndex));
  const costs = pickpocketCosts(edge);
  const suspicionDelta = costs.drift + costs[quality];
  lift.qualities.push(quality);
  lift.suspicion = clampBetween(lift.suspicion + suspicionDelta, 0, CAUGHT_AT);
  lift.stageIndex++;
  // Caught is tested first: a last moment that brings suspicion to 100 is blown, not clean.
  if (lift.suspicion >= CAUGHT_AT) lift.status = 'blown';
  else if (lift.stageIndex >= PICKPOCKET_STAGES.length) lift.status = 'clean';
  return { stageIndex, quality, suspicionDelta, suspicion: lift.suspicion, status: lift.status };
}

export function summarizePickpocket({ status, qualities, stageIndex, suspicion }: PickpocketState): PickpocketSummary {
  if (status === 'ongoing') throw new Error('cutpurse not settled');
  const count = (grade: LiftGrade) => qualities.filter((quality) => quality === grade).length;
  const turned = status === 'blown';
  // A blown lift earns at most 0.5, by how far it got: turned on the third of four moments gives
  // 0.375. A clean one with suspicion 28 gives 0.72.
  const degree = turned ? 0.5 * (stageIndex / PICKPOCKET_STAGES.length) : 1 - suspicion / CAUGHT_AT;
  return { clean: count('clean'), graze: count('graze'), miss: count('miss'), suspicion, degree, turned };
}

/**
 * The order matters: being caught outweighs everything, then a single miss spoils the lift.
 * Suspicion of exactly 20 without a graze is critical, 20.2 is not.
 */
export function pickpocketTier({ turned, miss, graze, suspicion }: PickpocketSummary): OutcomeTier {
  if (turned) return 'failure';
  if (miss > 0) return 'mixed';
  return graze === 0 && suspicion <= UNNOTICED ? 'critical-success' : 'success';
}

/** How a lift went, and what the law and the purse make of it. */
export interface SettledLift<Crime> {
  turned: boolean;
  tier: OutcomeTier;
  crime: Crime;
}

/**
 * The summary comes first and throws on an unsettled lift, so commit runs only once the outcome is
 * fixed.
 */
function settleLift<Crime>(lift: PickpocketState, commit: (tier: OutcomeTier) => Crime): SettledLift<Crime> {
  const summary = summarizePickpocket(lift);
  const tier = pickpocketTier(summary);
  return { turned: summary.turned, tier, crime: commit(tier) };
}

/**
 * The timing has already decided the tier; rng is only for what the robbery itself rolls.
 */
export const resolvePickpocketRobbery = (
  state: GameState,
  mark: Npc,
  factionId: string | null,
  lift: PickpocketState,
  rng: Rng,
): SettledLift<RobberyResult> => settleLift(lift, (tier) => resolveRobbery(state, mark, factionId, tier, rng));

export const resolvePickpocketWaylay = (
  state: GameState,
  encounter: RoadEncounter,
  lift: PickpocketState,
  rng: Rng,
): SettledLift<RoadRobberyResult> => settleLift(lift, (tier) => resolveRoadRobbery(state, encounter, tier, rng));
