/** The men who follow the head's own banner, and what it costs to raise more. */
import { livingRetainers } from '../family/household';
import { equipmentStatMods } from '../holdings/equipment';
import { currentServiceRank } from '../lords/service';
import { statsWithTraits } from '../people/person';
import { getTrait } from '../people/traits';
import type { GameState } from '../state';
import { type ArmyStrength, composeArmy } from './armies';
import { isRetainerAway } from './domain-record';

/** Standing levies under one banner. */
export const MAX_LEVIES = 300;
/** Mon a head. */
export const LEVY_COST = 120;
/** Without so many nobody assaults an ordinary town. */
export const MIN_SIEGE_TROOPS = 25;

export function headStrategy({ person, equipped }: Pick<GameState, 'person' | 'equipped'>): number {
  return statsWithTraits(person, getTrait).strategy + equipmentStatMods(equipped).strategy;
}

/** Retainers on an errand of the domain, and their followers, are not with the army. */
export function playerArmyStrength(state: GameState): ArmyStrength {
  const present = livingRetainers(state).filter(({ id }) => !isRetainerAway(state, id));
  const command = headStrategy(state) + (state.domainLife?.training ?? 0);
  return composeArmy(currentServiceRank(state).retinue, present.length, state.levies, command, state.person);
}

/** As many of the wanted as the purse and the banner allow. Returns the line for the journal; nothing when nobody came. */
export function musterLevies(state: GameState, wanted: number): string | undefined {
  const raised = Math.min(wanted, MAX_LEVIES - state.levies, Math.floor(state.coin / LEVY_COST));
  if (raised <= 0) return undefined;
  state.coin -= LEVY_COST * raised;
  state.levies += raised;
  return `Mustered ${raised} ${raised === 1 ? 'levy' : 'levies'} (${state.levies} under your banner).`;
}
