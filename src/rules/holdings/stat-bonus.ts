/** What lifts the head's skills beyond their own: gear, horse, food and the favour of the gods. */
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { getAttributes, SKILL_KEYS, statsWithTraits, zeroSkillBlock } from '../people/person';
import { boonModifier } from '../people/pursuits';
import { getTrait } from '../people/traits';
import type { Buff } from '../records/house';
import type { AttributeKey, Person, SkillBlock, SkillKey } from '../records/people';
import type { GameState } from '../state';
import { equipmentStatMods } from './equipment';
import { mountStatMods } from './horses';

export function activeBuffs(buffs: readonly Buff[], day: number): Buff[] {
  return buffs.filter((buff) => day < buff.untilDay);
}

function activeBuffBonuses(buffs: readonly Buff[], day: number): SkillBlock {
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

type HeadAndGear = Pick<GameState, 'person' | 'equipped' | 'mount'>;

function addUp(...blocks: readonly SkillBlock[]): SkillBlock {
  const sum = zeroSkillBlock();
  for (const block of blocks) for (const skill of SKILL_KEYS) sum[skill] += block[skill];
  return sum;
}

/** The head's skills with traits, worn items and mount: what lasts beyond a good meal. */
export function statsWithGear(state: HeadAndGear): SkillBlock {
  return addUp(statsWithTraits(state.person, getTrait), equipmentStatMods(state.equipped), mountStatMods(state.mount));
}

/** The skills that parleys, duels and activities go by: gear and food count, a boon does not. */
export function headEffectiveStats(state: HeadAndGear & Pick<GameState, 'buffs' | 'day'>): SkillBlock {
  return addUp(statsWithGear(state), activeBuffBonuses(state.buffs, state.day));
}

/** One skill with everything that favours the head, the boon among it. */
export function headEffectiveStat(state: Favoured & Pick<GameState, 'person'>, stat: SkillKey): number {
  return statsWithTraits(state.person, getTrait)[stat] + statBonus(state, stat);
}

/** "Kenjutsu 50 against 65", for whoever weighs whether to try it. */
export const skillAgainst = (
  state: Favoured & Pick<GameState, 'person'>,
  { stat, difficulty }: { stat: SkillKey; difficulty: number },
): string => `${STAT_LABELS[stat]} ${headEffectiveStat(state, stat)} against ${difficulty}`;

/** What a person holds today, and what is their own of it: traits lift health and charm, and the head's gear does. */
export function attributesToday(
  state: Pick<GameState, 'person' | 'equipped'>,
  person: Person,
): Record<AttributeKey, { live: number; base: number }> {
  const { strength, agility, constitution, intelligence, charm } = getAttributes(person);
  const skills = statsWithTraits(person, getTrait);
  const gear = person.id === state.person.id ? equipmentStatMods(state.equipped) : zeroSkillBlock();
  return {
    strength: { live: strength, base: strength },
    agility: { live: agility, base: agility },
    constitution: { live: skills.constitution + gear.constitution, base: constitution },
    intelligence: { live: intelligence, base: intelligence },
    charm: { live: skills.charisma + gear.charisma, base: charm },
  };
}
