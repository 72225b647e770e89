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
/** Of one kind, before the same one comes again: of the seasons about a year's. */
const EVENTS_BETWEEN = 3;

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

function eligibleEvents(catalogue: readonly GameEvent[], { state }: ChoiceContext): GameEvent[] {
  return catalogue.filter((event) => event.eligible?.(state) ?? true);
}

/** One draw; what has happened lately comes again only where nothing else can. Null when nothing can happen at all. */
export function pickEvent(catalogue: readonly GameEvent[], context: ChoiceContext): GameEvent | null {
  const { state, rng } = context;
  const earlier = state.recentEvents ?? [];
  const isOfThese = (id: string): boolean => catalogue.some((event) => event.id === id);
  const events = eligibleEvents(catalogue, context);
  const others = events.filter(({ id }) => !earlier.includes(id));
  if (events.length === 0) return null;
  const event = pickWeighted(others.length > 0 ? others : events, rng);
  const lately = [...earlier.filter(isOfThese), event.id].slice(-EVENTS_BETWEEN);
  state.recentEvents = [...earlier.filter((id) => !isOfThese(id)), ...lately];
  return event;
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
