/** A day in every settlement of the province: it works, eats, pays its soldiers, builds and trades. */
import { TOWN_IMPROVEMENTS } from '../../data/province/town-works';
import { DAYS_PER_SEASON, DAYS_PER_WEEK, seasonIndex } from '../base/calendar';
import { clampBetween, type Rng } from '../base/rng';
import { counted } from '../base/words';
import { buryResident } from '../family/deaths';
import type { DomainWork, TownEconomy, TownEvent, TownWork } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { HIGHEST_WORK_LEVEL, ownedDomain } from './domain-record';
import { applyTownEvent, changeSecurity } from './town-events';
import {
  ensureEconomy,
  ensureTownEconomy,
  isOwnTown,
  RESIDENT_RATION,
  SOLDIER_RATION,
  townFoodDays,
} from './town-record';
import { deliverShipments, importGoods } from './town-trade';
import { aiDevelopTown } from './town-works';

const IMPORT_RHYTHM = 3;
const KEPT_REPORTS = 40;

/** What the fields yield from spring to winter, against what the residents eat. */
const SEASON_YIELD = [1, 0.85, 1.15, 0.3] as const;
/**
 * The place of autumn in SEASON_YIELD, whose order must match what seasonIndex returns.
 */
const AUTUMN = 2;
const HAMLET_YIELD = 1.5;
const YIELD_PER_FIELDS = 0.25;
/**
 * Caps the daily yield. The autumn harvest is added after the cap, so a store may stand above it
 * until the next day's yield cuts it back.
 */
const FOOD_STORE = 20_000;
/** The autumn harvest, in rations for each resident. */
const HARVEST = 0.6;
const HARVEST_PER_FIELDS = 0.15;

/** Days of hunger in a row before people die of it. */
const DEADLY_HUNGER = 3;
const STARVING_HEALTH_LOSS = 6;

/** Mon a day. */
const TAX_PER_RESIDENT = 0.055;
const TAX_PER_MARKET = 6;
/**
 * The share of the taxes that still comes in during unrest.
 */
const UNREST_TAX = 0.55;
const SOLDIER_PAY = 0.12;

const MATERIAL_STORE = 1000;

/** The chance of each event in one month, and of any before it in the list. */
const MONTHLY_EVENTS: readonly (readonly [number, TownEvent])[] = [
  [0.025, 'flood'],
  [0.045, 'fire'],
  [0.08, 'poor-harvest'],
  [0.15, 'harvest-boon'],
];

/**
 * On the left the work as the domain records it, on the right the one it counts as in a town:
 * irrigation raises fields.
 */
const DOMAIN_WORKS: readonly (readonly [DomainWork, TownWork])[] = [
  ['irrigation', 'fields'],
  ['market', 'market'],
  ['barracks', 'barracks'],
];

/** A settlement on one day. */
interface TownDay {
  state: GameState;
  rng: Rng;
  node: WorldNode;
  town: TownEconomy;
  /**
   * One list shared by all settlements of the day; the steps append to it in place.
   */
  notes: string[];
}

/** At most once a day. Returns what is told of it. */
export function tickEconomy(state: GameState, rng: Rng): string[] {
  const { nodes } = state.overworld;
  if (nodes.length === 0) return [];
  const economy = ensureEconomy(state);
  if (economy.lastDay >= state.day) return [];
  // From here on a second call on the same day returns nothing, so no settlement eats or pays
  // twice.
  economy.lastDay = state.day;
  const notes: string[] = [];
  for (const node of nodes) {
    liveTownDay({ state, rng, node, town: ensureTownEconomy(state, node.villageId), notes });
  }
  // Every settlement has eaten by now, so food that arrives today feeds nobody before tomorrow.
  deliverShipments(state, notes);
  if (state.day % IMPORT_RHYTHM === 0) importGoods(state);
  // The newest day stands first, so the cut drops the oldest reports.
  economy.reports = [...notes, ...economy.reports].slice(0, KEPT_REPORTS);
  return notes;
}

function isWeekly({ state }: TownDay): boolean {
  return state.day % DAYS_PER_WEEK === 0;
}

/**
 * The order matters: a work finished today already helps today's yield, the yield is in store
 * before anybody eats, and the hunger that eating leaves decides whether the town grows.
 */
function liveTownDay(today: TownDay): void {
  const { state, rng, node, town, notes } = today;
  build(today);
  harvest(today);
  eat(today);
  if (town.hunger === 0 && townFoodDays(town) > 30 && isWeekly(today)) {
    // Growth is 0.2% a week but at least one: 1200 residents gain 2, and 300 gain 1.
    town.population += Math.max(1, Math.floor(town.population * 0.002));
  }
  keepTreasury(today);
  const inUnrest = town.unrestUntil > state.day;
  // Roads can outweigh unrest: at level 2 the day brings −0.1 + 0.16 = +0.06. Taxes were already
  // gathered at the security before this change.
  changeSecurity(town, (inUnrest ? -0.1 : 0.25) + 0.08 * town.works.roads);
  const material = node.archetype === 'farming-hamlet' ? 'timber' : node.archetype === 'castle-town' ? 'ore' : 'cloth';
  town.goods[material] = Math.min(MATERIAL_STORE, town.goods[material] + 0.8 + 0.4 * town.works.market);
  if (isWeekly(today) && node.lordId !== state.ownedFaction) aiDevelopTown(state, node, town);
  if (state.day % DAYS_PER_SEASON !== 0) return;
  // One roll picks at most one event, since the table holds running totals: 0.03 is past flood and
  // falls to fire, 0.5 brings nothing.
  const fate = rng.next();
  const event = MONTHLY_EVENTS.find(([below]) => fate < below)?.[1];
  if (event) notes.push(applyTownEvent(state, node.villageId, event));
}

/** The domain's own works count in the town's books. */
function build({ state, node, town, notes }: TownDay): void {
  const { works, project } = town;
  const improvements = state.domainLife?.towns[node.villageId];
  if (improvements) {
    // The higher level counts, not the sum: fields 2 with irrigation 3 makes 3. A project due
    // today comes on top of that, hence the limit below.
    for (const [domainWork, work] of DOMAIN_WORKS) works[work] = Math.max(works[work], improvements[domainWork]);
  }
  if (!project || project.due > state.day) return;
  works[project.kind] = Math.min(HIGHEST_WORK_LEVEL, works[project.kind] + 1);
  delete town.project;
  if (isOwnTown(state, node.villageId)) notes.push(`${node.name}: ${TOWN_IMPROVEMENTS[project.kind].name} completed.`);
}

function harvest({ state, node, town }: TownDay): void {
  if (town.disasterUntil <= state.day) town.productionFactor = 1;
  const { population, works } = town;
  const season = seasonIndex(state.day);
  const soil = (node.archetype === 'farming-hamlet' ? HAMLET_YIELD : 1) * (1 + YIELD_PER_FIELDS * works.fields);
  // A plain town without field works grows 0.85 of its need in summer and 0.3 in winter, and lives
  // on its store for the rest.
  const yielded = population * RESIDENT_RATION * soil * SEASON_YIELD[season] * town.productionFactor;
  town.food = Math.min(FOOD_STORE, town.food + yielded);
  // Falls on one day of autumn. Neither the hamlet bonus nor productionFactor touches this part;
  // fields at level 3 give 0.6 × 1.45 = 0.87 for each resident.
  if (season === AUTUMN && state.day % DAYS_PER_SEASON === 0) {
    town.food += population * HARVEST * (1 + HARVEST_PER_FIELDS * works.fields);
  }
}

/** Soldiers first. The player's standing army eats at the seat of the domain. */
function eat(today: TownDay): void {
  const { state, node, town } = today;
  const levies = ownedDomain(state)?.seatId === node.villageId ? Math.max(0, state.levies) : 0;
  const armyNeed = (town.troops + levies) * SOLDIER_RATION;
  const armyShare = Math.min(town.food, armyNeed);
  town.food -= armyShare;
  const need = town.population * RESIDENT_RATION;
  const share = Math.min(town.food, need);
  town.food -= share;
  town.hunger = countHunger(town.hunger, need - share);
  town.armyHunger = countHunger(town.armyHunger, armyNeed - armyShare);
  // The floor of 1 avoids dividing by zero in a town without residents.
  if (town.hunger >= DEADLY_HUNGER) starveResidents(today, share / Math.max(1, need));
  if (town.armyHunger < DEADLY_HUNGER) return;
  if (levies > 0) starveLevies(today, levies);
  starveGarrison(today);
}

/**
 * The tolerance keeps rounding in the rations from counting as hunger. A fed day takes back two:
 * after 6 hungry days one full meal leaves 4, which is still deadly.
 */
function countHunger(days: number, shortfall: number): number {
  return shortfall > 0.000001 ? days + 1 : Math.max(0, days - 2);
}

/** The news comes when the dying begins, and every week after that. */
function isNews(today: TownDay, hungerDays: number): boolean {
  return hungerDays === DEADLY_HUNGER || isWeekly(today);
}

function starveResidents(today: TownDay, fedShare: number): void {
  const { state, rng, node, town, notes } = today;
  // 1200 residents without food lose ceil(7.2) = 8, half fed ceil(3.6) = 4. At least one dies, but
  // never more than live there.
  const deaths = Math.min(town.population, Math.max(1, Math.ceil(town.population * 0.006 * (1 - fedShare))));
  town.population -= deaths;
  town.deaths += deaths;
  changeSecurity(town, -2);
  // Walks a copy, so that a burial may change the list without the loop skipping anybody.
  for (const npc of [...(state.villages[node.villageId]?.npcs ?? [])]) {
    // The player's spouse eats in the player's house.
    if (!npc.alive || npc.spouse || npc.role !== 'peasant') continue;
    npc.health = Math.max(0, npc.health - STARVING_HEALTH_LOSS);
    if (npc.health === 0) notes.push(...buryResident(state, npc, 'starvation', rng));
  }
  if (!isNews(today, town.hunger)) return;
  notes.push(
    `${node.name}: peasants are starving; ${counted(deaths, 'resident')} died today. The garrison receives rations first.`,
  );
}

function starveLevies(today: TownDay, levies: number): void {
  const { state, node, town, notes } = today;
  const lost = Math.min(levies, Math.max(1, Math.ceil(levies * 0.025)));
  state.levies -= lost;
  town.deaths += lost;
  if (isNews(today, town.armyHunger)) {
    notes.push(`${node.name}: supply shortages cost your standing army ${counted(lost, 'soldier')}.`);
  }
}

function starveGarrison(today: TownDay): void {
  const { node, town, notes } = today;
  // 100 soldiers lose 4. With no garrison the result is 0, which happens when hungry levies alone
  // brought the day here; then there is no news.
  const lost = Math.min(town.troops, Math.max(1, Math.ceil(town.troops * 0.035)));
  town.troops -= lost;
  town.deaths += lost;
  town.training = clampBetween(town.training - 2, 0, 100);
  if (lost > 0 && isNews(today, town.armyHunger)) {
    notes.push(`${node.name}: the garrison has no rations; ${counted(lost, 'soldier')} died today.`);
  }
}

/** Soldiers who see an empty treasury go home. */
function keepTreasury(today: TownDay): void {
  const { state, town } = today;
  const calm = town.unrestUntil > state.day ? UNREST_TAX : 1;
  const taxes = (town.population * TAX_PER_RESIDENT + TAX_PER_MARKET * town.works.market) * calm;
  // 1000 residents with a level 2 market owe 55 + 12 = 67; at security 80 that brings 53.6, and
  // 100 soldiers cost 12. Pay that cannot be met leaves no debt.
  town.gold = Math.max(0, town.gold + (taxes * town.security) / 100 - town.troops * SOLDIER_PAY);
  if (town.gold > 0 || town.troops <= 0 || !isWeekly(today)) return;
  // Rounded up, so even a single soldier leaves. Deserters are counted but do not join the
  // residents.
  const deserters = Math.ceil(town.troops * 0.04);
  town.troops -= deserters;
  town.deserters += deserters;
}
