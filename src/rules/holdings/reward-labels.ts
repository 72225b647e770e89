/** What an undertaking brings beside its pay, as it is shown before it is taken on. */
import type { SkillKey } from '../records/people';
import { findItem } from './equipment';

interface ExtraRewards {
  /** Level experience. */
  rewardXp?: number;
  /** The skill it trains. */
  rewardSkill?: SkillKey;
  /** An item id. */
  rewardItem?: string;
  rewardBond?: number;
}

/** What a quest gives beyond money, in words for its card. */
export function extraRewardLabels({ rewardXp, rewardSkill, rewardItem, rewardBond }: ExtraRewards): string[] {
  const labels: string[] = [];
  if (rewardXp) labels.push(`${rewardXp} experience`);
  if (rewardSkill) labels.push(`${rewardSkill} training`);
  if (rewardItem) labels.push(findItem(rewardItem)?.name ?? rewardItem);
  if (rewardBond) labels.push(`bond +${rewardBond}`);
  return labels;
}
