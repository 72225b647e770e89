/** What settlements spend their treasuries on: building, soldiers and drill, by the player's order or their lord's. */
import { TOWN_IMPROVEMENTS, TOWN_STARTS, WORK_MATERIALS } from '../../data/province/town-works';
import { clampBetween, round } from '../base/rng';
import type { TownEconomy, TownWork } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { statureOf } from '../world/village';
import { HIGHEST_WORK_LEVEL } from './domain-record';
import { relationKey } from './relations';
import { ensureEconomy, ensureTownEconomy, isOwnTown, townFoodDays } from './town-record';

const NOT_YOURS = 'This settlement does not answer to you.';
export const CONTRIBUTION = 500;
export const DRILL_COST = 120;
const DRILL_TRAINING = 5;
const DRILL_FOOD_DAYS = 10;
const FULL_TRAINING = 95;

/** What a lord leaves in the treasury when he builds. */
const BUILDING_RESERVE = 250;
const RECRUITS_A_WEEK = 4;
const RECRUIT_COST = 20;
const RECRUITING = { foodDays: 25, gold: 500, population: 150 };
const LORDS_DRILL = { foodDays: 15, gold: 300, cost: 40, training: 2, ceiling: 70, perBarracks: 5, highest: 90 };

/** Mon for the next level. */
export function improvementCost(town: Pick<TownEconomy, 'works'>, kind: TownWork): number {
  return TOWN_IMPROVEMENTS[kind].cost * (town.works[kind] + 1);
}

const MATERIALS = ['timber', 'ore', 'cloth'] as const;

function materialsFor(
  { works }: Pick<TownEconomy, 'works'>,
  kind: TownWork,
): Record<(typeof MATERIALS)[number], number> {
  const level = works[kind] + 1;
  const { timber, ore, cloth } = WORK_MATERIALS;
  return { timber: timber * level, ore: ore * level, cloth: cloth * level };
}

/** Why the next level cannot be begun; nothing when it can. */
function improvementRefusal(town: TownEconomy, kind: TownWork): string | undefined {
  if (town.project) return 'Builders are already working here.';
  if (town.works[kind] >= HIGHEST_WORK_LEVEL) return 'This improvement has reached level 3.';
  const cost = improvementCost(town, kind);
  if (town.gold < cost) return `The local treasury needs ${cost} mon.`;
  const needed = materialsFor(town, kind);
  if (MATERIALS.every((good) => town.goods[good] >= needed[good])) return undefined;
  return `Construction needs ${needed.timber} timber, ${needed.ore} ore and ${needed.cloth} cloth. Arrange imports first.`;
}

/** `force` is for lords who build in their own settlements. Returns what to tell the player. */
export function startImprovement(state: GameState, villageId: string, kind: TownWork, force = false): string {
  if (!force && !isOwnTown(state, villageId)) return NOT_YOURS;
  const town = ensureTownEconomy(state, villageId);
  const refusal = improvementRefusal(town, kind);
  if (refusal) return refusal;
  const cost = improvementCost(town, kind);
  const needed = materialsFor(town, kind);
  for (const good of MATERIALS) town.goods[good] -= needed[good];
  town.gold -= cost;
  const { name, days } = TOWN_IMPROVEMENTS[kind];
  town.project = { kind, due: state.day + days };
  return `${name} commissioned from the local treasury; ${cost} mon, ${days} days.`;
}

/** Why the garrison cannot be drilled; nothing when it can. */
function drillRefusal(town: TownEconomy): string | undefined {
  if (town.gold < DRILL_COST || townFoodDays(town) < DRILL_FOOD_DAYS || town.troops <= 0) {
    return 'Training needs 120 mon, soldiers and ten days of food.';
  }
  return town.training >= FULL_TRAINING ? 'The garrison has completed its training.' : undefined;
}

export function drillGarrison(state: GameState, villageId: string): string {
  if (!isOwnTown(state, villageId)) return 'This garrison does not answer to you.';
  const town = ensureTownEconomy(state, villageId);
  const refusal = drillRefusal(town);
  if (refusal) return refusal;
  town.gold -= DRILL_COST;
  town.training = Math.min(FULL_TRAINING, town.training + DRILL_TRAINING);
  return `Garrison training rises to ${round(town.training)}/100.`;
}

export function fundTownTreasury(state: GameState, villageId: string): string {
  if (!isOwnTown(state, villageId)) return NOT_YOURS;
  if (state.coin < CONTRIBUTION) return 'Your purse cannot cover this contribution.';
  state.coin -= CONTRIBUTION;
  ensureTownEconomy(state, villageId).gold += CONTRIBUTION;
  return `${CONTRIBUTION} mon transferred from your purse to the village treasury.`;
}

/** Closes or opens the border between the player's domain and another house. */
export function setEmbargo(state: GameState, factionId: string, closed: boolean): string {
  const { ownedFaction } = state;
  const exists = state.factions.some(({ id }) => id === factionId);
  if (ownedFaction === null || factionId === ownedFaction || !exists) return 'Choose another faction.';
  const economy = ensureEconomy(state);
  const key = relationKey(ownedFaction, factionId);
  economy.embargoes = economy.embargoes.filter((embargo) => embargo !== key);
  if (!closed) return 'Your trade embargo is lifted; relations and road security still determine passage.';
  economy.embargoes.push(key);
  return 'The border is closed to trade with this faction. Existing cargo waits for passage.';
}

/** Weekly, for every settlement that the player does not rule. */
export function aiDevelopTown(state: GameState, node: WorldNode, town: TownEconomy): void {
  if (!town.project) {
    const kind = wantedWork(town);
    const canPay = town.gold > improvementCost(town, kind) + BUILDING_RESERVE;
    if (canPay && (kind === 'fields' || !savesForFields(state, town)))
      startImprovement(state, node.villageId, kind, true);
  }
  recruitGarrison(node, town);
  const drill = LORDS_DRILL;
  const ceiling = drill.ceiling + drill.perBarracks * town.works.barracks;
  const canDrill = town.troops > 0 && town.gold > drill.gold && townFoodDays(town) > drill.foodDays;
  if (canDrill && town.training < ceiling) {
    town.gold -= drill.cost;
    town.training = clampBetween(town.training + drill.training, 0, drill.highest);
  }
}

function recruitGarrison(node: WorldNode, town: TownEconomy): void {
  const garrison = TOWN_STARTS[statureOf(node)].troops;
  const { foodDays, gold, population } = RECRUITING;
  if (town.troops < garrison && townFoodDays(town) > foodDays && town.gold > gold && town.population > population) {
    const recruits = Math.min(RECRUITS_A_WEEK, garrison - town.troops);
    town.population -= recruits;
    town.troops += recruits;
    town.gold -= recruits * RECRUIT_COST;
  }
}

function wantedWork(town: TownEconomy): TownWork {
  if (townFoodDays(town) < 30) return 'fields';
  if (town.security < 60) return 'roads';
  if (town.works.granary === 0) return 'granary';
  return town.works.market < 2 ? 'market' : 'barracks';
}

/** Of so many settlements at least one must cut timber, or the others can buy none. */
const SETTLEMENTS_A_WOODCUTTER = 8;

/** Where hardly anybody cuts timber, the first store is all there will ever be: without it for fields, whole settlements starve. */
function savesForFields({ overworld: { nodes } }: GameState, { works }: TownEconomy): boolean {
  const woodcutters = nodes.filter(({ archetype }) => archetype === 'farming-hamlet').length;
  return works.fields === 0 && woodcutters < Math.floor(nodes.length / SETTLEMENTS_A_WOODCUTTER);
}
