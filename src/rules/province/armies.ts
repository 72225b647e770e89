/** Soldiers of the houses: how many can march, how hard they strike, and who comes home. */
import { TOWN_STARTS } from '../../data/province/town-works';
import { clampBetween, round } from '../base/rng';
import { armyStrengthMult } from '../people/techniques';
import type { Person } from '../records/people';
import type { CampaignForce } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { neighboursOf } from './neighbours';
import { ensureTownEconomy, SOLDIER_RATION, townFoodDays, townLordId } from './town-record';

export interface ArmyStrength {
  troops: number;
  command: number;
}

/** A retainer brings followers. */
export const MEN_PER_RETAINER = 3;
const SEAT_GARRISON = { troops: 90, troopsPerLevel: 28, command: 55, commandPerLevel: 3 };

/** Mean training for one point of power, and the most it can add to a soldier. */
const COMMAND_PER_POWER = 15;
const HIGHEST_COMMAND_POWER = 8;

/** What never marches: the guard of a seat, and of any other place. */
const SEAT_GUARD = 45;
const TOWN_GUARD = 15;
const MARCHING_SHARE = 0.7;
/** A place with less food or mon than this sends nobody. */
const MARCH_FOOD_DAYS = 12;
const MARCH_TREASURY = 100;
/** Mon a soldier for the road. */
const MARCH_COST = 2;
/** Days of rations that the soldiers carry. */
const MARCH_RATIONS = 7;
/** Neighbours that a settlement borders on. */
const NEIGHBOURS = 3;

export function composeArmy(
  retinue: number,
  retainers: number,
  levies: number,
  command: number,
  person: Person,
): ArmyStrength {
  const men = retinue + MEN_PER_RETAINER * retainers + levies;
  return { troops: Math.max(1, round(men * armyStrengthMult(person))), command };
}

/** What trained leaders add to the power of each soldier. */
export const commandPower = (command: number): number => Math.min(HIGHEST_COMMAND_POWER, command / COMMAND_PER_POWER);

/** For battles in a province that keeps no books of its settlements. */
export function defaultSeatGarrison(level: number, isCapital: boolean): ArmyStrength {
  if (isCapital) {
    const { troops, training } = TOWN_STARTS.capital;
    return { troops, command: training };
  }
  const { troops, troopsPerLevel, command, commandPerLevel } = SEAT_GARRISON;
  return {
    troops: troops + troopsPerLevel * level,

    command: command + commandPerLevel * level,
  };
}

export function defaultTownGarrison(): ArmyStrength {
  const { troops, training } = TOWN_STARTS.town;
  return { troops, command: training };
}

export function sumTroops(forces: readonly CampaignForce[]): number {
  return forces.reduce((sum, { troops }) => sum + troops, 0);
}

export function forcePower(forces: readonly CampaignForce[]): number {
  return forces.reduce((sum, { troops, command }) => sum + troops * (0.6 + command / 150), 0);
}

function nodesOf(state: Pick<GameState, 'overworld'>, factionId: string): WorldNode[] {
  return state.overworld.nodes.filter(({ lordId }) => lordId === factionId);
}

export function mobilizableForces(state: GameState, factionId: string): CampaignForce[] {
  return nodesOf(state, factionId).flatMap(({ villageId, isCastleSeat }) => {
    const town = ensureTownEconomy(state, villageId);
    if (townFoodDays(town) < MARCH_FOOD_DAYS || town.gold < MARCH_TREASURY) return [];
    const spare = Math.floor((town.troops - (isCastleSeat ? SEAT_GUARD : TOWN_GUARD)) * MARCHING_SHARE);
    const troops = Math.min(spare, Math.floor((town.gold - MARCH_TREASURY) / MARCH_COST));
    return troops > 0 ? [{ townId: villageId, factionId, troops, command: town.training }] : [];
  });
}

export function townGarrisonForce(state: GameState, villageId: string): CampaignForce {
  const { troops, training } = ensureTownEconomy(state, villageId);
  return { townId: villageId, factionId: townLordId(state, villageId), troops: Math.floor(troops), command: training };
}

/** The soldiers leave their town with rations; those who march for somebody else are paid for the road as well. */
export function sendForceOut(state: GameState, { townId, troops }: CampaignForce, isPaid: boolean): void {
  const town = ensureTownEconomy(state, townId);
  town.troops = Math.max(0, town.troops - troops);
  town.food = Math.max(0, town.food - troops * SOLDIER_RATION * MARCH_RATIONS);
  if (isPaid) town.gold = Math.max(0, town.gold - troops * MARCH_COST);
}

/** Home, or to whatever place the house still holds; without one the soldiers are lost. */
export function returnForceToTown(state: GameState, { townId, factionId, troops }: CampaignForce): void {
  const isHome = townLordId(state, townId) === factionId;
  const refuge = isHome ? nodeOf(state, townId) : nodesOf(state, factionId)[0];
  if (refuge) ensureTownEconomy(state, refuge.villageId).troops += troops;
}

/** Spreads the dead over the contingents by their size; exactly so many fall. */
export function splitCasualties(forces: readonly CampaignForce[], count: number): void {
  let standing = sumTroops(forces);
  let remaining = clampBetween(Math.floor(count), 0, standing);
  for (const force of forces) {
    const fallen = Math.min(force.troops, round((remaining * force.troops) / Math.max(1, standing)));
    standing -= force.troops;
    force.troops -= fallen;
    remaining -= fallen;
  }
}

/** The settlements of other houses that a house can march on. */
export function frontierTargets(state: Pick<GameState, 'overworld'>, factionId: string): string[] {
  const targets = new Set<string>();
  for (const node of nodesOf(state, factionId)) {
    let left = NEIGHBOURS;
    for (const { villageId, lordId } of neighboursOf(state.overworld, node)) {
      if (lordId === factionId) continue;
      targets.add(villageId);
      if (--left === 0) break;
    }
  }
  return [...targets];
}

/** What a house holds besides its seat; none of the player's own. */
export function borderTownsOf(state: Pick<GameState, 'factions' | 'ownedFaction'>, factionId: string): string[] {
  const faction = state.factions.find(({ id }) => id === factionId);
  if (!faction || factionId === state.ownedFaction) return [];
  return faction.settlementIds.filter((villageId) => villageId !== faction.seatId);
}
