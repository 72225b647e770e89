/** How the events of the village, the road and the festivals are drawn, put to the test and paid out. */
import { playedCheck, resolveStatCheck } from '../base/resolver';
import type { Rng } from '../base/rng';
import { statBonus } from '../holdings/stat-bonus';
import { adjustBond } from '../people/bonds';
import type { ChoiceContext, GameEvent } from '../records/events';
import type { CheckResult } from '../records/house';
import type { OutcomeTier, SkillKey } from '../records/people';
import type { GameState } from '../state';

/** That a new season brings anything at all. */
const MONTHLY_EVENT_CHANCE = 0.6;

export const TIER_ADVERBS: Readonly<Record<OutcomeTier, string>> = {
  'critical-success': 'flawlessly',
  success: 'well',
  mixed: 'passably',
  failure: 'poorly',
  disaster: 'disastrously',
};

export function isSuccessTier(tier: OutcomeTier): boolean {
  return tier === 'critical-success' || tier === 'success';
}

/** One draw; the list must not be empty. */
function pickWeighted<T extends { readonly weight: number }>(list: readonly T[], rng: Rng): T {
  let rest = rng.next() * list.reduce((sum, { weight }) => sum + weight, 0);
  for (const item of list) {
    rest -= item.weight;
    if (rest < 0) return item;
  }
  return list.at(-1)!;
}

/** One draw, or none and null where nothing can happen. */
export function pickEvent(catalogue: readonly GameEvent[], { state, rng }: ChoiceContext): GameEvent | null {
  const events = catalogue.filter((event) => event.eligible?.(state) ?? true);
  return events.length > 0 ? pickWeighted(events, rng) : null;
}

/** At a season start. The chance is drawn also when nothing could happen. */
export function pickMonthlyEvent(catalogue: readonly GameEvent[], context: ChoiceContext): GameEvent | null {
  return context.rng.chance(MONTHLY_EVENT_CHANCE) ? pickEvent(catalogue, context) : null;
}

/** The one check behind every event: as a scene of skill went, or else as the dice fall. */
export function eventCheck(context: ChoiceContext, stat: SkillKey, difficulty: number): CheckResult {
  const { state, rng, traitLookup, performanceTier: tier } = context;
  if (tier) return playedCheck(tier, difficulty);
  const modifier = statBonus(state, stat);
  return resolveStatCheck(state.person, stat, difficulty, rng, traitLookup, { modifier });
}

/** Everybody who lives here thinks better of the player; returns how many they are. */
export function warmVillage(state: Pick<GameState, 'npcs'>, delta: number): number {
  const living = state.npcs.filter((npc) => npc.alive);
  for (const npc of living) adjustBond(npc, delta);
  return living.length;
}
