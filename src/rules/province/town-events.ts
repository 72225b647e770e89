/** What befalls whole settlements: floods, fires, good and bad harvests, and the unrest after a ruler's death. */
import { TOWN_DISASTERS, TOWN_EVENT_TEXTS } from '../../data/province/town-works';
import { clampBetween, round } from '../base/rng';
import type { TownEconomy, TownEvent } from '../records/province';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { ensureEconomy, ensureTownEconomy } from './town-record';

/** The share of a food loss that each level of the granary prevents. */
const GRANARY_PROTECTION = 0.2;

interface Unrest {
  readonly days: number;
  readonly security: number;
  /** Shares of the treasury and of the garrison that are lost. */
  readonly treasury: number;
  readonly desertion: number;
}

const VIOLENT_UNREST: Unrest = { days: 30, security: 28, treasury: 0.12, desertion: 0.1 };
const QUIET_UNREST: Unrest = { days: 9, security: 10, treasury: 0.04, desertion: 0 };
/** How much of it a settlement feels that the dead emperor did not hold himself. */
const DISTANT_UNREST = 0.4;

/** Returns the line to report. */
export function applyTownEvent(state: GameState, villageId: string, event: TownEvent): string {
  const town = ensureTownEconomy(state, villageId);
  if (event === 'harvest-boon') {
    town.food += round(town.population * 0.5 * (1 + 0.2 * town.works.fields));
  } else {
    const disaster = TOWN_DISASTERS[event];
    town.food *= 1 - disaster.foodLoss * (1 - GRANARY_PROTECTION * town.works.granary);
    town.gold *= disaster.treasuryFactor;
    changeSecurity(town, disaster.security);
    town.productionFactor = disaster.productionFactor;
    town.disasterUntil = state.day + disaster.days;
  }
  town.lastEvent = TOWN_EVENT_TEXTS[event];
  return `${nodeNameOrId(state, villageId)}: ${town.lastEvent}`;
}

export function changeSecurity(town: TownEconomy, delta: number): void {
  town.security = clampBetween(town.security + delta, 0, 100);
}

/** Once for each ruler, whoever reports the death first. Returns at most one line. */
export function rulerDeathUnrest(
  state: GameState,
  factionId: string,
  rulerNpcId: string,
  violent: boolean,
  imperial = false,
  extraVillageIds: readonly string[] = [],
): string[] {
  const economy = ensureEconomy(state);
  if (economy.rulerDeaths.includes(rulerNpcId)) return [];
  economy.rulerDeaths.push(rulerNpcId);
  const unrest = violent ? VIOLENT_UNREST : QUIET_UNREST;
  let unsettled = 0;
  for (const { villageId, lordId } of state.overworld.nodes) {
    const isHolding = lordId === factionId || extraVillageIds.includes(villageId);
    if (!isHolding && !imperial) continue;
    unsettled++;
    unsettle(state, ensureTownEconomy(state, villageId), unrest, isHolding ? 1 : DISTANT_UNREST);
  }
  if (unsettled === 0) return [];
  const report = imperial
    ? `The imperial succession unsettles ${unsettled} settlements across the country. Revenue falls, trade routes ` +
      `grow less safe${violent ? ' and troops desert' : ''}.`
    : `Succession unrest spreads through ${unsettled} ${unsettled === 1 ? 'holding' : 'holdings'}. Revenue and road security fall` +
      `${violent ? '; soldiers desert the uncertain command' : ''}.`;
  economy.reports.unshift(report);
  return [report];
}

function unsettle(state: GameState, town: TownEconomy, unrest: Unrest, weight: number): void {
  town.unrestUntil = Math.max(town.unrestUntil, state.day + Math.ceil(unrest.days * weight));
  changeSecurity(town, -unrest.security * weight);
  town.gold *= 1 - unrest.treasury * weight;
  const deserters = Math.floor(town.troops * unrest.desertion * weight);
  town.troops -= deserters;
  town.deserters += deserters;
}
