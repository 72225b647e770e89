/** The home on the player's own land: what it is called, what it is worth, and what can be built next. */
import { HOMESTEAD_PLOT_VALUE, HOMESTEAD_TIERS, type HomesteadTier } from '../../data/holdings/homestead-tiers';
import { round } from '../base/rng';
import type { Homestead } from '../records/house';

/** The share of its worth that a buyer pays. */
const SALE_SHARE = 0.55;

type Built = Pick<Homestead, 'tier'>;

export function nextHomesteadTier({ tier }: Built): HomesteadTier | undefined {
  return HOMESTEAD_TIERS.find((next) => next.tier === tier + 1);
}

/** How well its rooms are built. */
export function homesteadQuality({ tier }: Built): 'hut' | 'modest' | 'fine' {
  if (tier >= 2) return 'fine';
  return tier === 1 ? 'modest' : 'hut';
}

export function homesteadTierLabel(tier: number): string {
  return HOMESTEAD_TIERS.findLast((built) => built.tier <= tier)?.name ?? 'a bare plot';
}

/** Mon. */
export function homesteadWorth({ tier }: Built): number {
  const built = HOMESTEAD_TIERS.filter((step) => step.tier <= tier);
  return built.reduce((sum, { costMon }) => sum + costMon, HOMESTEAD_PLOT_VALUE);
}

export function homesteadSalePrice(homestead: Built): number {
  return round(homesteadWorth(homestead) * SALE_SHARE);
}
