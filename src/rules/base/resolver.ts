/** The one check behind every uncertain deed that is not played out: skill against difficulty, moved by a d100. */
import { statsWithTraits, type TraitLookup } from '../people/person';
import type { CheckResult } from '../records/house';
import type { OutcomeTier, Person, SkillKey } from '../records/people';
import type { Rng } from './rng';

/** The least margin of each result; anything worse is a disaster. */
const TIER_MARGINS: readonly (readonly [OutcomeTier, number])[] = [
  ['critical-success', 40],
  ['success', 10],
  ['mixed', -10],
  ['failure', -40],
];

export function tierOfMargin(margin: number): OutcomeTier {
  return TIER_MARGINS.find(([, least]) => margin >= least)?.[0] ?? 'disaster';
}

interface CheckInput {
  /** The effective skill, as it comes: traits may push it below 0 or above 255. */
  base: number;
  difficulty: number;
  modifier?: number;
}

/** Costs exactly one draw. */
function rollCheck({ base, difficulty, modifier = 0 }: CheckInput, rng: Rng): CheckResult {
  const roll = rng.d100();
  const total = base + modifier + (roll - 50);
  const margin = total - difficulty;
  return { tier: tierOfMargin(margin), total, margin, roll };
}

export function resolveStatCheck(
  person: Person,
  skill: SkillKey,
  difficulty: number,
  rng: Rng,
  traitLookup: TraitLookup,
  options: { modifier?: number } = {},
): CheckResult {
  return rollCheck({ base: statsWithTraits(person, traitLookup)[skill], difficulty, ...options }, rng);
}

/** How far past the difficulty a scene of skill is held to have come. */
const PLAYED_MARGINS: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 45,
  success: 20,
  mixed: 0,
  failure: -20,
  disaster: -45,
};
/** What a die would show that neither helps nor harms. */
const EVEN_ROLL = 50;

/** The same check where the deed was played out instead. */
export function playedCheck(tier: OutcomeTier, difficulty: number): CheckResult {
  const margin = PLAYED_MARGINS[tier];
  return { tier, roll: EVEN_ROLL, total: difficulty + margin, margin };
}
