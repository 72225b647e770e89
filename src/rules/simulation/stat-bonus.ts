/** What lifts the head's skills beyond their own: gear, horse, food and the favour of the gods. */

import { zeroSkillBlock } from '../core/person';
import { boonModifier } from '../core/pursuits';
import type { Buff } from '../records/house';
import type { SkillBlock, SkillKey } from '../records/people';
import type { GameState } from '../state';
import { equipmentStatMods } from '../undertakings/equipment';
import { mountStatMods } from './horses';

export function activeBuffs(buffs: readonly Buff[], day: number): Buff[] {
  return buffs.filter((buff) => day < buff.untilDay);
}

export function activeBuffBonuses(buffs: readonly Buff[], day: number): SkillBlock {
  const sum = zeroSkillBlock();
  for (const buff of activeBuffs(buffs, day)) sum[buff.stat] += buff.amount;
  return sum;
}

type Favoured = Pick<GameState, 'equipped' | 'mount' | 'buffs' | 'boon' | 'day'>;

/** A boon helps with everything. */
export function statBonus(state: Favoured, stat: SkillKey): number {
  return (
    equipmentStatMods(state.equipped)[stat] +
    mountStatMods(state.mount)[stat] +
    activeBuffBonuses(state.buffs, state.day)[stat] +
    boonModifier(state)
  );
}
